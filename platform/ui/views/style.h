// The one look of all controls: calm, flat and of high contrast, with room for a finger.
#pragma once

#include <QSize>

#include "platform/core/types.h"

class QApplication;

namespace zarvo {

namespace style {

constexpr Colour kPanel = 0xEEF1F4, kButton = 0xE0E0E0, kTitle = 0x12385C, kAccent = 0x0B63B8, kEdge = 0x8794A1,
                 kInk = 0x10161C;
constexpr int kButtonHeight = 30, kFieldHeight = 26, kTickHeight = 24, kTickIndent = 24, kTabHeight = 30,
              kCardHeadingHeight = 18;

constexpr int kTitleHeight = 26;
constexpr double kTitlePoints = 12;
/// Round the text of a title.
constexpr int kInset = 4;
/// The box that closes a panel, in its title bar.
constexpr QSize kCloseSize{30, 24};
constexpr double kClosePoints = 11.25;

/// A text colour that can be read on the ground.
constexpr Colour InkOn(Colour ground) {
    return qRed(ground) * 299 + qGreen(ground) * 587 + qBlue(ground) * 114 < 128'000 ? colours::kWhite : kInk;
}

}  // namespace style

void ApplyStyle(QApplication& application);

}  // namespace zarvo
