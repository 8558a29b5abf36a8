// The sizes and places, in pixels, on which several rooms must agree.
#pragma once

#include <QPoint>
#include <QSize>

namespace zarvo::common {

inline constexpr int kTitleStripHeight = 20;
inline constexpr int kColumnWidth = 165;  // the data boxes
inline constexpr QSize kFoldedLogbookMenu{101, 20};
inline constexpr int kGpsCheckWidth = 310;
inline constexpr int kZoomButtonOverlap = 4;  // the zoom buttons' frame over that of the find button

// From the column's left edge to what lies on it.
inline constexpr int kCursorPanelInset = 9, kColumnPanelInset = 10;
inline constexpr int kCursorPanelWidth = 145;
inline constexpr int kMenuTop = 125, kInfoPanelTop = 123;
inline constexpr int kModeBadgeOverlap = 3;
inline constexpr int kHelpLineOverlap = 10;  // over the foot of the menu or the file list
// Where the pointer is put, from the menu's corner.
inline constexpr QPoint kPointerInMenu{110, 90}, kPointerForFileList{100, 110};

inline constexpr int kRightButtonGap = 10;  // between the touch-screen RIGHT button and the chart's edge
inline constexpr int kAisWatchWidth = 236, kAisWatchWidthOnFullChart = 276;
inline constexpr int kProgressBarMargins = 140;  // both together

// The bottom row begins right of the corner that calls "man overboard", which is as wide as a fingertip.
inline constexpr int kBottomRowLeft = 32, kBottomRowHeight = 70;

// A narrower screen shows the pointer's position in a line on the chart, instead of the cursor panel.
inline constexpr int kLeastScreenForCursorPanel = 1000;

}  // namespace zarvo::common
