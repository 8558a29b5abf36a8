#include "program/menu/panel/menu_panel.h"

#include <algorithm>

#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/model/ais/slots.h"
#include "program/program.h"
#include "program/routes/following/go_to.h"

namespace zarvo::menu {
namespace {

constexpr int kSarPanelTop = 188;
constexpr int kRowHeight = 34;  // the panel has one row for its title and one for each button
constexpr int kButtonStep = 33;
constexpr Colour kDisabledButtonColour = 0xF0F0F0;

}  // namespace

MenuFacts GatherFacts(Program& p) {
    const marks::MarkRecord* mark = p.marks.CurrentMark();
    return {
        .sarMode = p.shell.searchAndRescueOn,
        .vksoEdition = p.shell.isVksoEdition,
        .settingsOpen = p.ui[ctl::SettingsPanel].Visible(),
        .demoChart = p.chart.onDemoChart,
        .withoutGps = !p.navigation.InGpsMode(),
        .hasWind = p.navigation.windReceived || p.navigation.Simulates(),
        .hasRoute = p.routes.pointCount > 0,
        .autopilotOn = p.routes.autopilotOn,
        .selectedRoutePoint = p.routes.selectedPoint,
        .nextRoutePoint = p.routes.nextPoint,
        .goingToSelectedMark = mark && routes::IsGoingTo(p, *mark),
        .selectedMarkHasPicture = mark && mark->HasPicture(),
        .tracking = p.tracks.recording,
        .trackShown = p.tracks.showTrack,
        .oldTrackShown = p.tracks.showOldTrack,
        .aisReceiving = p.ais.ReceiverOn(),
        .aisSimulator = p.ais.demoFeedOn,
        .aisShown = p.ais.showOnChart,
        .aisTrackShown = p.tracks.loadedAisTrackShown,
        .followingVessel = std::ranges::any_of(p.ais.following, ais::IsFollowed),
        .tutorialShown = p.ui[ctl::TutorialPanel].Visible(),
        .mouseHelpOn = p.help.mouseHelpOn,
        .keyHelpShown = p.ui[ctl::FormKeyHelp::Window].Loaded(),
        .menuHelpOn = p.menu.menuHelpOn,
    };
}

int StackButtons(Program& p) {
    const Menu menu = MenuFor(p.menu.menuState, GatherFacts(p));
    const int firstTop = p.ui[ctl::MenuButton1].Top();
    int shown = 0;
    for (int index = 0; index < kMenuButtonCount; ++index) {
        Control& button = p.ui[ctl::MenuButtons[index + 1]];
        const bool inUse = index < int(menu.buttons.size());
        const bool offered = inUse && menu.buttons[index].IsShown();
        button.SetCaption(inUse ? menu.buttons[index].caption : QString()).Enable(offered).Show(offered);
        if (offered) button.SetTop(firstTop + kButtonStep * shown++);
    }
    return shown;
}

void BuildMenu(Program& p) {
    if (p.marks.waypointManagerOpen || p.ui.State() == WindowState::Normal) return;
    const MenuState state = p.menu.menuState;
    p.ui[ctl::MenuTab].Hide();
    p.ui[ctl::MenuTitle].SetCaption(MenuFor(state, GatherFacts(p)).title);
    const int shown = StackButtons(p);
    RestButtonColours(p);
    p.ui[ctl::MenuPanel]
        .Move(p.ui[ctl::DataBoxColumn].Left() + common::kCursorPanelInset,
              p.shell.searchAndRescueOn ? kSarPanelTop : common::kMenuTop)
        .SetHeight(kRowHeight * (shown + 1));

    PlaceHelpLine(p);
    if (state == MenuState::Main && GetLanguage() == Language::English) p.ui[ctl::MenuHelpLine].SetCaption("");
    if (p.menu.menuHelpOn && p.ui[ctl::MenuPanel].Visible()) p.ui[ctl::MenuHelpLine].Show().Raise();
    if (state == MenuState::Log) PointAtFirstButton(p);
}

void SwitchToMenu(Program& p, MenuState state) {
    p.menu.menuState = state;
    BuildMenu(p);
}

void RenewMenu(Program& p) {
    if (p.ui[ctl::MenuPanel].Visible()) BuildMenu(p);
}

void KeepCaptions(Program& p) {
    if (!p.ui[ctl::MenuPanel].Visible()) return;
    const Menu menu = MenuFor(p.menu.menuState, GatherFacts(p));
    for (std::size_t index = 0; index < menu.buttons.size(); ++index)
        p.ui[ctl::MenuButtons[int(index) + 1]].SetCaption(menu.buttons[index].caption);
}

void OpenMainMenu(Program& p) {
    instruments::HideDataBoxes(p);
    p.ui.Hide({ctl::DataBoxSetFrame, ctl::DataBoxHeaderLine});
    SwitchToMenu(p, MenuState::Main);
    p.ui[ctl::MenuPanel].Show().Raise();
    common::ShowCursorPanel(p, false);
    p.ui[ctl::MenuHelpLine].Show();
    p.chart.InvalidatePicture();
}

void HideMainMenu(Program& p) {
    p.ui.Hide({ctl::MenuPanel, ctl::FileListPanel});
    HideHelpLine(p);
}

void ShowMenuHelp(Program& p, int button) {
    Control& line = p.ui[ctl::MenuHelpLine];
    if (p.menu.menuState == MenuState::Main) {
        line.Hide();
    } else if (p.menu.menuHelpOn) {
        line.Show();
    }
    const Menu menu = MenuFor(p.menu.menuState, GatherFacts(p));
    if (button >= 1 && button <= int(menu.buttons.size()) && menu.buttons[button - 1].help) {
        p.menu.menuHelpText = *menu.buttons[button - 1].help;
    }
    line.SetCaption(p.menu.menuHelpText);
}

void RestButtonColours(Program& p) {
    for (Control* button : p.ui.Elements(ctl::MenuButtons)) {
        const bool usual = button->Enabled() || p.menu.menuState == MenuState::Main;
        button->SetBack(usual ? p.shell.menuButtonColour : kDisabledButtonColour);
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
    if (!under || !ctl::MenuButtons.Holds(under->Id())) return;
    p.ui[ctl::ChartPicture].SetFocus();
    under->SetFocus();
}

void PointIntoMenu(Program& p, QPoint place) { p.pointer.MoveTo(p.ui[ctl::MenuPanel].Place().topLeft() + place); }

void PointAtFirstButton(Program& p) {
    p.pointer.MoveTo({p.pointer.Position().x(), p.ui[ctl::MenuPanel].Top() + kRowHeight + kButtonStep / 2});
    const std::vector<Control*> buttons = p.ui.Elements(ctl::MenuButtons);
    const auto first = std::ranges::find_if(buttons, &Control::Shown);
    if (first != buttons.end()) (*first)->SetFocus();
}

}  // namespace zarvo::menu
