// The keyboard hook that keeps Alt+Tab from leaving the program in full screen.
#pragma once
#include "platform/ui/input.h"

namespace zarvo::helm {

// A key going down or up anywhere on the desktop.
struct HookedKey {
    int key = 0;  // virtual-key code
    bool altHeld = false;
};

// Notes Alt+Tab and Alt+Esc in the two flags. True when the event is swallowed.
inline bool TaskSwitchHook(HookedKey event, bool& altTabPressed, bool& altEscPressed) {
    altEscPressed = event.altHeld && event.key == key::kEscape;
    const bool altTab = event.altHeld && event.key == key::kTab;
    altTabPressed = altTabPressed || altTab;
    return altTab;
}

}  // namespace zarvo::helm
