// A sea that goes on whatever the user does, told only by sentences on the ports: the boat sails round a wide circle,
// so that any anchor drags, and one vessel after another comes on a collision course.
#pragma once

#include "platform/core/types.h"
#include "tests/driver/doubles.h"

namespace zarvo::test {

inline constexpr int kAutopilotPort = 1, kGpsPort = 2, kAisPort = 3;

class Sea {
public:
    /// Alarm limits of at least this size must catch each vessel while it is coming.
    static constexpr int kLeastCpaMetres = 200;
    static constexpr double kLeastTcpaMinutes = 1.5;

    explicit Sea(FakeSerialDevices& serial) : serial_(serial) { Advance(); }

    /// One second on: sets what the GPS and the AIS say next.
    void Advance();

    Position Boat() const { return boat_; }
    /// The MMSI of the vessel that is on a collision course now.
    std::optional<int> Coming() const { return coming_; }

private:
    FakeSerialDevices& serial_;
    int second_ = 0;
    Position boat_;
    std::optional<int> coming_;
};

}  // namespace zarvo::test
