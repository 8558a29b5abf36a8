// What every menu shows: title, captions and help lines in both languages, and which of its buttons
// are offered. Plain values, worked out from the facts of the moment.
#pragma once

#include <optional>
#include <vector>

#include "platform/core/types.h"
#include "program/model/menu/state.h"

namespace zarvo::menu {

// All that the menus depend on.
struct MenuFacts {
    bool sarMode = false;
    bool vksoEdition = false;
    bool settingsOpen = false;
    bool demoChart = false;
    bool withoutGps = false;  // simulator or dead reckoning
    bool windReceived = false;

    bool hasRoute = false;
    bool autopilotOn = false;
    int selectedRoutePoint = 0;
    int nextRoutePoint = 0;
    bool goToActive = false;
    bool goingToSelectedMark = false;
    bool selectedMarkHasPicture = false;

    bool tracking = false;
    bool trackShown = false;
    bool oldTrackLoaded = false;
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

struct MenuButton {
    TextPair caption;
    std::optional<TextPair> help = std::nullopt;  // without one, the help line stays as it is
    Offer offer = Offer::Shown;

    bool IsShown() const { return offer == Offer::Shown || offer == Offer::Greyed; }
};

struct Menu {
    TextPair title;
    std::vector<MenuButton> buttons;  // those in use, from button 1 on
};

Menu MenuFor(MenuState state, const MenuFacts& facts);

}  // namespace zarvo::menu
