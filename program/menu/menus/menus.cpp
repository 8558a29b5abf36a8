#include "program/menu/menus/menus.h"

namespace zarvo::menu {

Menu MenuFor(MenuState state, const MenuFacts& facts) {
    switch (state) {
        case MenuState::Main: return MainMenu(facts);
        case MenuState::Chart: return ChartMenu(facts);
        case MenuState::Waypoint: return WaypointMenu(facts);
        case MenuState::Route: return RouteMenu(facts);
        case MenuState::Log: return LogMenu(facts);
        case MenuState::Autopilot: return AutopilotMenu(facts);
        case MenuState::Ais: return AisMenu(facts);
        case MenuState::Help: return HelpMenu(facts);
        case MenuState::RoutePointPopup: return RoutePointMenu(facts);
        case MenuState::MarkPopup: return MarkMenu(facts);
        case MenuState::Picture: return PictureMenu(facts);
        case MenuState::BoatPopup: return BoatMenu(facts);
    }
    return {};
}

}  // namespace zarvo::menu
