// Every press of a menu button ends here, and goes to that button's action.
#include "program/common/questions/questions.h"
#include "program/menu/actions/actions.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

MenuActions ActionsOf(MenuState state) {
    switch (state) {
        case MenuState::Main: return MainActions();
        case MenuState::Chart: return ChartActions();
        case MenuState::Waypoint: return WaypointActions();
        case MenuState::Route: return RouteActions();
        case MenuState::Log: return LogActions();
        case MenuState::Autopilot: return AutopilotActions();
        case MenuState::Ais: return AisActions();
        case MenuState::Help: return HelpActions();
        case MenuState::RoutePointPopup: return RoutePointActions();
        case MenuState::MarkPopup: return MarkActions();
        case MenuState::Picture: return PictureActions();
        case MenuState::BoatPopup: return BoatActions();
    }
    return {};
}

}  // namespace

void Connect(Program& p) {
    ConnectPopupMenu(p);
    ConnectIconMenu(p);
    ConnectMenuPanel(p);
    ConnectMenuButtons(p);
    ConnectFileLists(p);
    ConnectFileListButtons(p);
    ConnectTutorialPanel(p);
    ConnectLogbookMenu(p);
    for (const ControlId tab : {ctl::MenuTab, ctl::MenuTabText}) p.ui[tab].OnHover([&p] { SlideInSidePanel(p); });
}

void ActOnMenuClick(Program& p, int index) { RunMenuAction(p, {p.menu.menuState, index}); }

void RunMenuAction(Program& p, MenuAction action) {
    if (common::IsQuestionShown(p)) return;
    if (action.menu != MenuState::Main) p.ui[ctl::MessagePanel].Hide();

    const MenuActions actions = ActionsOf(action.menu);
    if (actions.beginning) actions.beginning(p);
    const int index = action.index;
    if (index >= 0 && index < int(actions.buttons.size()) && actions.buttons[index](p) == Flow::Leave) return;
    if (actions.ending) actions.ending(p);
}

}  // namespace zarvo::menu
