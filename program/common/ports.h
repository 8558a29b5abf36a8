// Opening a receiver's serial port, showing its settings, and waiting on it while the user sees the time go by.
#pragma once

#include <QString>
#include <array>
#include <functional>

#include "platform/ui/control_id.h"
#include "platform/ui/serial.h"

namespace zarvo {
class Program;
}

namespace zarvo::common {

// Opens the port and writes the greeting that connected devices get on every opening.
bool OpenAndGreet(Program& p, SerialPort& port, int number, const QString& settings);
// Takes what the port has just received. When nobody has read it for a minute, since the PC slept or the simulator ran,
// all of that may be as old: it is dropped, and so is the line that was `unfinished` before.
QByteArray ReadNews(const Program& p, SerialPort& port, Stamp readBefore, QString& unfinished);
// What to add to a failure text when a device was refused, for want of permission or because another program uses it;
// else empty. Said only once, and no more when that port has opened since.
QString TakeRefusalNote(Program& p);
// Puts "4800,N,8,1" into the four lists of a settings page. A row may say more than the settings: NONE, for N.
void ShowSerialSettings(Program& p, const std::array<ControlId, 4>& lists, const QString& settings);
// Waits until `done` or the time limit, and calls `progress` every 0.4 seconds.
void WaitShowingProgress(Program& p, double limitSeconds, const std::function<bool()>& done,
                         const std::function<void()>& progress);

}  // namespace zarvo::common
