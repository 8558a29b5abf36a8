// Every menu as a list of its buttons. A button is one row in its menu's file: what it shows, when it is offered, which
// letters press it, and what it does.
#pragma once

#include <optional>
#include <vector>

#include "platform/core/types.h"
#include "program/menu/menu.h"

namespace zarvo::menu {

// All that the menus depend on.
struct MenuFacts {
    bool sarMode = false;
    bool vksoEdition = false;
    bool settingsOpen = false;
    bool demoChart = false;
    bool withoutGps = false;  // simulator or dead reckoning
    bool hasWind = false;

    bool hasRoute = false;
    bool autopilotOn = false;
    int selectedRoutePoint = 0;
    int nextRoutePoint = 0;
    bool goingToSelectedMark = false;
    bool selectedMarkHasPicture = false;

    bool tracking = false;
    bool trackShown = false;
    bool oldTrackShown = false;

    bool aisReceiving = false;
    bool aisSimulator = false;
    bool aisShown = false;
    bool aisTrackShown = false;
    bool followingVessel = false;

    bool tutorialShown = false;
    bool mouseHelpOn = false;
    bool keyHelpShown = false;
    bool menuHelpOn = false;
};

enum class Offer {
    Shown,
    Hidden,    // the buttons below it move up
    ByLetter,  // never shown; its letter is the only way to it
    Greyed,    // of a pop-up menu: shown, but disabled
};
constexpr Offer When(bool shown) { return shown ? Offer::Shown : Offer::Hidden; }
constexpr Offer ByLetterWhen(bool works) { return works ? Offer::ByLetter : Offer::Hidden; }
constexpr Offer GreyedWhen(bool greyed) { return greyed ? Offer::Greyed : Offer::Shown; }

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

// Capitals or digits, beside the letter that a shown caption underlines.
struct Letters {
    char norwegian = 0;
    char english = 0;

    char Now() const { return GetLanguage() == Language::English ? english : norwegian; }
};

struct MenuButton {
    QString caption;
    std::optional<QString> help = std::nullopt;  // without one, the help line stays as it is
    Letters letters = {};
    Action action;
    Offer offer = Offer::Shown;
    std::optional<Command> command = std::nullopt;  // the name by which keys and panels press it

    bool IsShown() const { return offer == Offer::Shown || offer == Offer::Greyed; }
};

struct Menu {
    QString title;
    std::vector<MenuButton> buttons;  // always the same ones, offered or not
    // Both run with every button.
    void (*beginning)(Program&) = nullptr;
    void (*ending)(Program&) = nullptr;
};

Menu MainMenu(const MenuFacts& facts);
Menu ChartMenu(const MenuFacts& facts);
Menu WaypointMenu(const MenuFacts& facts);
Menu RouteMenu(const MenuFacts& facts);
Menu LogMenu(const MenuFacts& facts);
Menu AutopilotMenu(const MenuFacts& facts);
Menu AisMenu(const MenuFacts& facts);
Menu HelpMenu(const MenuFacts& facts);
Menu RoutePointMenu(const MenuFacts& facts);
Menu MarkMenu(const MenuFacts& facts);
Menu PictureMenu(const MenuFacts& facts);
Menu BoatMenu(const MenuFacts& facts);

Menu MenuFor(MenuState state, const MenuFacts& facts);

// The tutorial's panel, which the help menu opens.
void ConnectTutorialPanel(Program& p);
// The small menu in the top strip while the voyage is recorded.
void ConnectLogbookMenu(Program& p);

}  // namespace zarvo::menu
