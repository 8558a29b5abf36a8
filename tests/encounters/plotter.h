// What the program would say: its Model, which hears the sentences each second and judges them as the watch does.
#pragma once

#include <string>

#include "program/model/ais/state.h"
#include "program/model/ais/static_cache.h"
#include "program/model/navigation/nmea/reader.h"
#include "tests/encounters/vessel.h"

namespace zarvo::encounters {

class Plotter {
public:
    Plotter();
    ~Plotter();
    Plotter(const Plotter&) = delete;
    Plotter& operator=(const Plotter&) = delete;

    void WatchAnchor(QPointF anchor, double metres);

    /// One second of both. True when an alarm sounds.
    bool Hear(const std::string& gps, const std::string& ais);
    /// The crew answers the collision alarm.
    void Silence();

private:
    ManualClock clock_;
    navigation::State navigation_;
    navigation::NmeaReader reader_;
    ais::State ais_;
    ais::StaticCache names_{"Z:\\"};
};

}  // namespace zarvo::encounters
