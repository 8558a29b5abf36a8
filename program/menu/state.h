// What the menu owns: which menu is shown, how many of the eleven buttons it uses, and its help line.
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

// Pop-up menus open at a clicked chart object; the others stand in the data-box column.
constexpr bool IsPopup(MenuState menu) {
    return menu == MenuState::RoutePointPopup || menu == MenuState::MarkPopup || menu == MenuState::BoatPopup;
}

struct State {
    MenuState gnMenuState = MenuState::Main;
    int gnMenuButtonEnd = 10;  // one more than the number of buttons in use
    int gnMenuLostFocus = 0;   // the button, counted from 1, that last lost the focus
    bool gbMenuHelpOn = false;
    QString gsMenuHelpText;
};

}  // namespace zarvo::menu
