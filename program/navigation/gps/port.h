// Opening a receiver's serial port, and listening on it while the user sees the time go by.
#pragma once

#include <QString>
#include <functional>

namespace zarvo {
class Program;
class SerialPort;
}  // namespace zarvo

namespace zarvo::navigation {

// Opens the GPS port, with gpsPortSettings unless others are to be tried. What the reader has kept from before is
// forgotten.
bool OpenGpsPort(Program& p, int number);
bool OpenGpsPort(Program& p, int number, const QString& settings);

// Whether the open GPS port gives "$" with "RMC", "GLL" or "GGA" in time. Cancelling, or leaving the GPS set-up, ends
// it. `progress` is called every 0.4 seconds. `onSilence` is called in time, also when a question holds up the caller.
bool ListenForGps(
    Program& p, double limitSeconds, const std::function<void()>& progress,
    const std::function<void()>& onSilence = [] {});

}  // namespace zarvo::navigation
