// Shared state of the mouse help, the key help and the tutorial. Window places are in twips.
#pragma once

#include <array>

#include "platform/core/types.h"

namespace zarvo::help {

// The first page of each chapter of the tutorial.
inline constexpr std::array kTutorialChapterStarts{0, 2, 4, 16, 22, 26, 28};
constexpr int kLastTutorialPage = 30;

struct State {
    bool mouseHelpOn = false;
    int mouseHelpTop = 0;

    int keyHelpLeft = 0, keyHelpTop = 0;  // 0: not placed yet

    int tutorialPage = 0;
};

}  // namespace zarvo::help
