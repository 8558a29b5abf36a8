// Shared state of the mouse help, the key help and the tutorial. Window places are in twips.
#pragma once

#include <array>

#include "platform/core/types.h"

namespace zarvo::help {

// The first page of each chapter of the tutorial.
inline constexpr std::array kTutorialChapterStarts{0, 2, 4, 16, 22, 26, 28};
constexpr int kLastTutorialPage = 30;

struct State {
    bool gbMouseHelpOn = false;
    bool gbMouseHelpShown = false;
    int gnMouseHelpTop = 0;
    TextPair gsMouseHelpTitle, gsMouseHelpText;

    bool gbKeyHelpShown = false;
    int gnKeyHelpLeft = 0, gnKeyHelpTop = 0;  // 0: not placed yet

    int gnTutorialPage = 0;
};

}  // namespace zarvo::help
