// What the menu owns: which menus are shown, and the help line. Also the names by which other rooms ask for its
// commands.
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
    bool menuHelpOn = false;
    QString menuHelpText;
};

// What keys and panels ask for by name: commands of their own, and buttons that they press without showing the menu.
enum class Command {
    NewRoute,
    RouteTable,
    ReverseRoute,
    OpenSettings,
    EditRoute,
    ToggleRecording,
    ToggleOwnTrack,

    ToggleSettings,
    WaypointMode,
    FindWaypoints,
    NewWaypoint,
    FindRoutes,
    FindTracks,
    ReplayOldTrack,
    ShowLogBooks,
    AutopilotSettings,
    AisSettings,
    AisSimulator,
    Tutorial,
    GpsSetup,
    SelectNextRoutePoint,
    MoveBoat,
};

}  // namespace zarvo::menu
