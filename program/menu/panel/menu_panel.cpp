#include "program/menu/panel/menu_panel.h"

#include <algorithm>

#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/model/ais/state.h"
#include "program/model/chart/state.h"
#include "program/model/help/state.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/state.h"
#include "program/model/routes/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPointerLeftMargin = 2, kPointerMargins = 22;
constexpr int kSarPanelTop = 188;
constexpr int kRowHeight = 34;  // the panel has one row for its title and one for each button
constexpr int kButtonStep = 33;
constexpr Colour kDisabledButtonColour = 0xF0F0F0;

bool IsGoingTo(const routes::State& routes, const marks::MarkRecord& mark) {
    return routes.gbGoToActive && routes.gnRouteCount > 0 && routes.Points().back().Name == mark.Name;
}

// Captions the buttons and stacks those that are offered. Gives their number.
int StackButtons(Program& p, const Menu& menu) {
    const int firstTop = p.ui[ctl::MenuButton1].Top();
    int shown = 0;
    for (int index = 0; index < kMenuButtonCount; ++index) {
        Control& button = p.ui[ctl::Com_Menu[index + 1]];
        const bool inUse = index < int(menu.buttons.size());
        const bool offered = inUse && menu.buttons[index].IsShown();
        button.SetCaption(inUse ? menu.buttons[index].caption : TextPair{}).Enable(offered).Show(offered);
        if (offered) button.SetTop(firstTop + kButtonStep * shown++);
    }
    return shown;
}

void GreyFloatingButtons(Program& p, const Menu& menu) {
    for (int index = 0; index < int(menu.buttons.size()); ++index) {
        const bool greyed = menu.buttons[index].offer == Offer::GreyedInCopy;
        Control& copy = p.ui[ctl::FormFloatMenu::Com_Menu[index + 1]];
        if (greyed || copy.Loaded()) copy.Enable(!greyed);
    }
}

}  // namespace

MenuFacts GatherFacts(Program& p) {
    const marks::MarkRecord* mark = p.marks.CurrentMark();
    const auto& following = p.ais.gbFollowing;
    return {
        .sarMode = p.shell.gbSarMode,
        .vksoEdition = p.shell.gbVksoEdition,
        .settingsOpen = p.ui[ctl::SettingsPanel].Visible(),
        .demoChart = p.chart.gbDemoChart,
        .withoutGps = p.navigation.gbSimulator || p.navigation.gbDeadReckoning,
        .windReceived = p.navigation.gbWindReceived,
        .hasRoute = p.routes.gnRouteCount > 0,
        .autopilotOn = p.routes.gbAutopilotOn,
        .selectedRoutePoint = p.routes.gnSelectedRoutePoint,
        .nextRoutePoint = p.routes.gnNextRoutePoint,
        .goToActive = p.routes.gbGoToActive,
        .goingToSelectedMark = mark && IsGoingTo(p.routes, *mark),
        .selectedMarkHasPicture = mark && mark->HasPicture(),
        .tracking = p.tracks.gbTracking,
        .trackShown = p.tracks.gbShowTrack,
        .oldTrackLoaded = p.tracks.gbOldTrackLoaded,
        .oldTrackShown = p.tracks.gbShowOldTrack,
        .aisReceiving = p.ais.gbAisPortOn,
        .aisSimulator = p.ais.gbAisSimulator,
        .aisShown = p.ais.gbShowAisGraphics,
        .aisTrackShown = p.tracks.gbLoadedAisTrackShown,
        .followingVessel = std::find(following.begin(), following.end(), true) != following.end(),
        .tutorialShown = p.ui[ctl::TutorialPanel].Visible(),
        .mouseHelpOn = p.help.gbMouseHelpOn,
        .keyHelpShown = p.help.gbKeyHelpShown,
        .menuHelpOn = p.menu.gbMenuHelpOn,
    };
}

void BuildMenu(Program& p) {
    if (p.marks.gbWaypointManagerOpen || p.ui.State() == WindowState::Normal) return;
    const MenuState state = p.menu.gnMenuState;
    const Menu menu = MenuFor(state, GatherFacts(p));

    p.ui[ctl::MenuTab].Hide();
    p.ui[ctl::MenuTitle].SetCaption(menu.title);
    p.menu.gnMenuButtonEnd = int(menu.buttons.size()) + 1;
    const int shown = StackButtons(p, menu);
    RestButtonColours(p);
    if (IsPopup(state)) GreyFloatingButtons(p, menu);
    p.ui[ctl::MenuPanel]
        .Move(p.ui[ctl::DataBoxColumn].Left() + common::kCursorPanelInset,
              p.shell.gbSarMode ? kSarPanelTop : common::kMenuTop)
        .SetHeight(kRowHeight * (shown + 1));

    PlaceHelpLine(p);
    if (state == MenuState::Main && p.ui.GetLanguage() == Language::English) p.ui[ctl::MenuHelpLine].SetCaption("");
    if (p.menu.gbMenuHelpOn && p.ui[ctl::MenuPanel].Visible()) p.ui[ctl::MenuHelpLine].Show().Raise();
    if (state == MenuState::Log) PointAtFirstButton(p);
}

void SwitchToMenu(Program& p, MenuState state) {
    p.menu.gnMenuState = state;
    BuildMenu(p);
}

void RenewMenu(Program& p) {
    if (p.ui[ctl::MenuPanel].Visible()) BuildMenu(p);
}

void OpenMainMenu(Program& p) {
    instruments::HideDataBoxes(p);
    p.ui.Hide({ctl::DataBoxSetFrame, ctl::DataBoxHeaderLine, ctl::CursorPositionPanel});
    SwitchToMenu(p, MenuState::Main);
    common::WaitSeconds(p, common::kMoment);
    p.ui.Hide({ctl::DepthWarningPanel, ctl::SmallDepthPanel, ctl::VmgPanel});
    p.ui[ctl::MenuPanel].Show().Raise();
    p.ui[ctl::MenuHelpLine].Show();
    p.chart.InvalidatePicture();
    common::ClipPointer(p, QRect(kPointerLeftMargin, 0, p.common.gnScreenWidth - kPointerMargins,
                                 p.common.gnScreenHeight + common::kPointerBelowChart));
    common::NoteActivity(p);
}

void HideMainMenu(Program& p) {
    p.ui.Hide({ctl::MenuPanel, ctl::FileListPanel});
    HideHelpLine(p);
}

void ShowMenuHelp(Program& p, int button) {
    Control& line = p.ui[ctl::MenuHelpLine];
    if (p.menu.gnMenuState == MenuState::Main) {
        line.Hide();
    } else if (p.menu.gbMenuHelpOn) {
        line.Show();
    }
    const Menu menu = MenuFor(p.menu.gnMenuState, GatherFacts(p));
    if (button >= 1 && button <= int(menu.buttons.size()) && menu.buttons[button - 1].help) {
        p.menu.gsMenuHelpText = p.Say(*menu.buttons[button - 1].help);
    }
    line.SetCaption(p.menu.gsMenuHelpText);
}

void RestButtonColours(Program& p) {
    for (Control* button : p.ui.Elements(ctl::Com_Menu)) {
        const bool usual = button->Enabled() || p.menu.gnMenuState == MenuState::Main;
        button->SetBack(usual ? p.shell.gnMenuButtonColour : kDisabledButtonColour);
    }
}

void PlaceHelpLine(Program& p) {
    p.ui[ctl::MenuHelpLine].SetTop(p.ui[ctl::MenuPanel].Bottom() - common::kHelpLineOverlap);
}

void HideHelpLine(Program& p) { p.ui[ctl::MenuHelpLine].SetCaption("").Hide(); }

void NudgePointer(Program& p) {
    const QPoint at = p.pointer.Position();
    p.pointer.MoveTo(at - QPoint(2, 0));
    p.pointer.MoveTo(at);
    // Not every desktop reports such a move, and the letter keys need the focus.
    Control* under = p.ui.At(at);
    if (!under || !ctl::Com_Menu.Holds(under->Id())) return;
    p.ui[ctl::ChartPicture].SetFocus();
    under->SetFocus();
}

void PointIntoMenu(Program& p, QPoint place) { p.pointer.MoveTo(p.ui[ctl::MenuPanel].Place().topLeft() + place); }

void PointAtFirstButton(Program& p) {
    p.pointer.MoveTo({p.pointer.Position().x(), p.ui[ctl::MenuPanel].Top() + kRowHeight + kButtonStep / 2});
    const std::vector<Control*> buttons = p.ui.Elements(ctl::Com_Menu);
    const auto first = std::ranges::find_if(buttons, &Control::Shown);
    if (first != buttons.end()) (*first)->SetFocus();
}

}  // namespace zarvo::menu
