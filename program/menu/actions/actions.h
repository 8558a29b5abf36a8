// What the buttons of each menu do: a table of actions for every menu, in the order of its buttons.
#pragma once

#include <span>

#include "program/menu/menu.h"

namespace zarvo::menu {

enum class Flow {
    GoOn,
    Leave,  // the action was refused or has given the screen away: the menu's ending is skipped
};

// A function that does a button's work, with or without a word on how to go on.
class Action {
public:
    constexpr Action(void (*plain)(Program&)) : plain_(plain) {}
    constexpr Action(Flow (*deciding)(Program&)) : deciding_(deciding) {}

    Flow operator()(Program& p) const {
        if (deciding_) return deciding_(p);
        plain_(p);
        return Flow::GoOn;
    }

private:
    void (*plain_)(Program&) = nullptr;
    Flow (*deciding_)(Program&) = nullptr;
};

template <Command command>
void Do(Program& p) {
    DoCommand(p, command);
}

struct MenuActions {
    std::span<const Action> buttons;
    // Both run for every index, also one without a button.
    void (*beginning)(Program&) = nullptr;
    void (*ending)(Program&) = nullptr;
};

MenuActions MainActions();
MenuActions ChartActions();
MenuActions WaypointActions();
MenuActions RouteActions();
MenuActions LogActions();
MenuActions AutopilotActions();
MenuActions AisActions();
MenuActions HelpActions();
MenuActions RoutePointActions();
MenuActions MarkActions();
MenuActions PictureActions();
MenuActions BoatActions();

// The tutorial's panel, which the help menu opens.
void ConnectTutorialPanel(Program& p);
// The small menu in the top strip while the voyage is recorded.
void ConnectLogbookMenu(Program& p);

}  // namespace zarvo::menu
