// The message panel. The navigation cycle takes a message away after 30 seconds.
#pragma once

#include <QString>

namespace zarvo {
class Program;
}

namespace zarvo::common {

inline constexpr double kMessageSeconds = 30;
// Shows a notice in the message panel and returns. It is heard, unless the one before is still new.
void ShowMessage(Program& p, const QString& text);
// What goes on by itself makes no sound, and never takes the place of a notice that is new.
void ShowQuietly(Program& p, const QString& text);
// Somebody may still be reading it.
bool IsMessageNew(const Program& p);
// Hides the message panel, unless another message has taken the place of this one.
void WithdrawMessage(Program& p, const QString& text);
// Puts the message panel at the top, its right edge at `right`.
void PlaceMessage(Program& p, int right);
// From where it has given way to, with the next layout.
void ReturnMessage(Program& p);
// Moves the message panel back inside the chart area.
void KeepMessageOnScreen(Program& p);

}  // namespace zarvo::common
