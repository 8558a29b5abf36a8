// What the replay's loop and its buttons share.
#pragma once

#include <QPoint>

#include "platform/core/canvas.h"

namespace zarvo {
class Program;
}

namespace zarvo::tracks {

inline constexpr int kForwards = 1;
inline constexpr int kBackwards = -1;

// The blue ring that stands for the boat.
void DrawReplayMark(Program& p, QPoint at, int width, MixMode mix = MixMode::Copy);
// Start, or else Pause, can be pressed; Pause reads "Pause" and Back is hidden.
void ShowReplayButtons(Program& p, bool running);

}  // namespace zarvo::tracks
