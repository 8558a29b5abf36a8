#include "program/ais/ais.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

template <MenuState subMenu>
void Open(Program& p) {
    SwitchToMenu(p, subMenu);
    PointAtFirstButton(p);
}

void CloseSettings(Program& p) { p.ui.Hide({ctl::MessagePanel, ctl::SettingsNotice, ctl::SettingsPanel}); }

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

}  // namespace

Menu MainMenu(const MenuFacts& f) {
    return {
        .title = tr("Main Menu"),
        .buttons = {{.caption = tr("&CHART"), .help = tr("Open Chart Menu"), .action = Open<MenuState::Chart>},
                    {.caption = tr("&WAYPOINT"), .help = tr("Open Waypoint Menu"), .action = Open<MenuState::Waypoint>},
                    {.caption = tr("&ROUTE"),
                     .help = tr("Open Route Menu"),
                     .action = Open<MenuState::Route>,
                     .offer = When(!f.sarMode)},
                    {.caption = tr("LOG"),
                     .help = tr("Open Track Menu"),
                     .letters = {'L', 'T'},
                     .action = Open<MenuState::Log>,
                     .offer = When(!f.sarMode)},
                    {.caption = tr("AUTO&PILOT"),
                     .help = tr("Open Autopilot Menus"),
                     .action = Open<MenuState::Autopilot>,
                     .offer = When(!f.sarMode)},
                    {.caption = tr("&AIS"), .help = tr("Open AIS Menus"), .action = Open<MenuState::Ais>},
                    {.caption = tr("&SETTINGS"),
                     .help = f.settingsOpen ? tr("Close Settings Panel") : tr("Open Settings Panel"),
                     .action = ToggleSettings,
                     .command = Command::ToggleSettings},
                    {.caption = tr("&HELP"), .help = tr("Open Help Menu"), .action = Open<MenuState::Help>},
                    {.caption = tr("&Vkso"),
                     .help = tr("Start Pictures"),
                     .letters = {'N', 'N'},
                     .action = ShowOrganisationPictures,
                     .offer = When(f.vksoEdition)},
                    {.caption = tr("&Quit"), .help = tr("Quit Zarvo Pelagrim Mirel"), .action = Quit}},
        .ending = NudgePointer};
}

}  // namespace zarvo::menu
