// The menu: eleven buttons that lead to every function, the commands that menus, keys and panels
// share, and the OK of the name box.
#pragma once

#include "program/menu/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::menu {

// One button of one menu; the index counts from 0.
struct MenuAction {
    MenuState menu;
    int index;
};

// The buttons that keys and panels press without showing their menu.
namespace action {
constexpr MenuAction WaypointMode{MenuState::Waypoint, 0};
constexpr MenuAction FindWaypoints{MenuState::Waypoint, 1};
constexpr MenuAction NewWaypoint{MenuState::Waypoint, 2};
constexpr MenuAction FindRoutes{MenuState::Route, 1};
constexpr MenuAction FindTracks{MenuState::Log, 2};
constexpr MenuAction ReplayOldTrack{MenuState::Log, 4};
constexpr MenuAction ShowLogBooks{MenuState::Log, 7};
constexpr MenuAction AutopilotSettings{MenuState::Autopilot, 1};
constexpr MenuAction AisSettings{MenuState::Ais, 1};
constexpr MenuAction AisSimulator{MenuState::Ais, 2};
constexpr MenuAction Tutorial{MenuState::Help, 0};
constexpr MenuAction GpsSetup{MenuState::Help, 4};
constexpr MenuAction SelectNextRoutePoint{MenuState::RoutePointPopup, 1};
constexpr MenuAction MoveBoat{MenuState::BoatPopup, 4};
}  // namespace action

enum class Command {
    NewRoute = 0,
    RouteTable = 2,
    ReverseRoute = 3,
    OpenSettings = 16,
    EditRoute = 23,
    ToggleRecording = 26,
    ToggleOwnTrack = 27,
};

// What the name box is open for: the values of gsInputPurpose.
namespace purpose {
constexpr char ChangeNameOfRoute[] = "ChangeNameOfRoute";
constexpr char ChangeUserMarkName[] = "ChangeUserMarkName";
constexpr char ChangeFrameName[] = "ChangeFrameName";
constexpr char SaveRoute[] = "SaveRoute";
constexpr char SaveSearch[] = "SaveSearch";
constexpr char RenameWP[] = "RenameWP";
constexpr char ExportWpMarks[] = "ExportWpMarks";
}  // namespace purpose

void Connect(Program& p);

// Fills the panel for gnMenuState. Showing it is the caller's business.
void BuildMenu(Program& p);
// Shows the panel on the main menu.
void OpenMainMenu(Program& p);
// Hides the panel, its help line and the file list.
void HideMainMenu(Program& p);

// Runs button index + 1 of the menu in gnMenuState. Does nothing while a question is open.
void ActOnMenuClick(Program& p, int index);
// Sets gnMenuState and runs that button.
void RunMenuAction(Program& p, MenuAction action);
void DoCommand(Program& p, Command command);

// Opens the icon menu at a pixel of the chart picture.
void ShowIconMenuAt(Program& p, int x, int y);
// Opens the side panel and the main menu when the pointer is at the right screen edge.
void SlideInSidePanel(Program& p);

}  // namespace zarvo::menu
