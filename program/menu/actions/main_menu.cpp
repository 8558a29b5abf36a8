#include "program/ais/ais.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/actions/actions.h"
#include "program/menu/actions/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/shell/state.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

template <MenuState subMenu>
void Open(Program& p) {
    SwitchToMenu(p, subMenu);
    PointAtFirstButton(p);
}

void CloseSettings(Program& p) {
    p.ui.Hide({ctl::MessagePanel, ctl::SettingsNotice, ctl::SettingsPanel});
    common::ReturnCloseBearingsPanel(p);
    common::ShowLayerBarIfWanted(p);
    common::ShowTopStrip(p);
    common::WaitSeconds(p, common::kMomentSeconds);
    common::ArrangeRightPanels(p);
}

void ToggleSettings(Program& p) {
    if (p.ui[ctl::SettingsPanel].Visible()) return CloseSettings(p);
    OpenSettingsOn(p, settings::Tab::Chart);
    instruments::ShowDataBoxes(p);
    common::PointBesideColumn(p);
}

void ShowOrganisationPictures(Program& p) {
    if (p.ui[ctl::AisWatchPanel].Visible()) ais::CloseAisWatchPanel(p);
    CloseTutorial(p);
    const QString picture = p.panels.browserPicture;
    if (picture.isEmpty()) {
        panels::ClearViewerPicture(p);
    } else {
        panels::LoadViewerPicture(p, p.shell.vksoFolder + picture);
    }
    p.panels.browsesUserPictures = false;
    panels::ShowPictureBrowser(p, !picture.isEmpty(), false);
    instruments::ShowDataBoxes(p);
}

void Quit(Program& p) { p.upstairs.CloseProgram(p, shell::Close::Ask); }

// The organisation's edition has its pictures before Quit.
void PicturesOrQuit(Program& p) {
    if (p.shell.isVksoEdition)
        ShowOrganisationPictures(p);
    else
        Quit(p);
}

void QuitAfterPictures(Program& p) {
    if (p.shell.isVksoEdition) Quit(p);
}

constexpr Action kButtons[] = {
    Open<MenuState::Chart>, Open<MenuState::Waypoint>,  Open<MenuState::Route>,
    Open<MenuState::Log>,   Open<MenuState::Autopilot>, Open<MenuState::Ais>,
    ToggleSettings,         Open<MenuState::Help>,      PicturesOrQuit,
    QuitAfterPictures,
};

}  // namespace

MenuActions MainActions() { return {.buttons = kButtons, .ending = NudgePointer}; }

}  // namespace zarvo::menu
