// What the menu owns: which menus are shown, and the help line. Also the names by
// which other rooms ask for its actions and commands.
#pragma once

#include <QString>

namespace zarvo::menu {

constexpr int kMenuButtonCount = 11;

enum class MenuState {
    Main = 0,
    Chart = 1,
    Waypoint = 2,
    Route = 3,
    Log = 4,
    Autopilot = 5,
    Ais = 6,
    Help = 8,
    RoutePointPopup = 11,
    MarkPopup = 12,
    Picture = 13,
    BoatPopup = 14,
};

struct State {
    MenuState menuState = MenuState::Main;   // in the data-box column
    MenuState popup = MenuState::BoatPopup;  // at a clicked object of the chart; both can be open
    int buttonThatLostFocus = 0;             // the button, counted from 1, that last lost the focus
    bool menuHelpOn = false;
    QString menuHelpText;
};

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

}  // namespace zarvo::menu
