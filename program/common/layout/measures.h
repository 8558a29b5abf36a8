// The sizes and places, in pixels, on which several subsystems must agree.
#pragma once

#include <QSize>

namespace zarvo::common {

inline constexpr int kTitleStripHeight = 20;
inline constexpr int kColumnWidth = 165;  // the data boxes
inline constexpr int kToolStripWidth = 212, kToolStripWidthWithAis = 259;
inline constexpr QSize kFoldedLogbookMenu{101, 20};
// How far beyond the screen's right edge the mouse help is put aside.
inline constexpr int kMouseHelpAside = 50;

}  // namespace zarvo::common
