// What the settings pages of the GPS, the autopilot and AIS have in common.
#pragma once

#include <array>
#include <functional>

#include "program/program.h"

namespace zarvo::navigation {

// Baud rate, parity, data bits and stop bits.
using SerialBoxes = std::array<ControlId, 4>;
inline constexpr SerialBoxes kGpsBoxes{ctl::GpsBaud, ctl::GpsParity, ctl::GpsDataBits, ctl::GpsStopBits};

// "4800,N,8,1"
QString SerialSettingsOf(const Program& p, const SerialBoxes& boxes);
// Puts the NMEA standard into the boxes, and gives it.
QString ChooseStandardSettings(Program& p, const SerialBoxes& boxes);
// Takes away the red that marks an unusual choice.
void MarkAsUsual(Control& box);
// The number that a box's text begins with, or 0.
int NumberIn(const Program& p, ControlId box);

// What a page's action has come to. Most end with the sound of a shutter.
enum class Outcome { Done, Silent };
void RunPageAction(Program& p, Outcome (*action)(Program&));
// The button also takes the focus, and shows its help, under the mouse.
void ConnectPageButton(Program& p, ControlId button, Outcome (*action)(Program&), const std::function<QString()>& help);
inline void ConnectPageButton(Program& p, ControlId button, Outcome (*action)(Program&), const QString& help) {
    ConnectPageButton(p, button, action, [help] { return help; });
}

// Tests the port that is chosen on the GPS page.
void CheckPortOfGpsPage(Program& p);

QString StandardSettingsHelp();
QString SaveSettingsHelp();

}  // namespace zarvo::navigation
