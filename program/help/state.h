// Shared state of the mouse help, the key help and the tutorial. Window places are in twips.
#pragma once

#include "platform/core/types.h"

namespace zarvo::help {

struct State {
    bool gbMouseHelpOn = false;
    bool gbMouseHelpShown = false;
    int gnMouseHelpLeft = 0, gnMouseHelpTop = 0;
    TextPair gsMouseHelpTitle, gsMouseHelpText;

    bool gbKeyHelpShown = false;
    int gnKeyHelpLeft = 0, gnKeyHelpTop = 0;  ///< 0: not placed yet

    int gnTutorialPage = 0;
};

}  // namespace zarvo::help
