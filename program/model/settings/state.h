// The units in which everything is shown.
#pragma once

#include <QString>
#include <optional>

#include "platform/core/types.h"
#include "program/model/common/units.h"

namespace zarvo::settings {

inline constexpr float kSimSpeedStepsPerKnot = 2;  // of the simulator's speed bar

// The tabs of the settings panel, in the order of its control table.
enum class Tab { Chart, Route, Instrument, Graphics, Simulator, Other, Gps, Track, Waypoint };

// The unit in which the distances of the collision alarm are shown, numbered as it is stored.
enum class CpaUnit { Feet = 1, Metres, NauticalMiles };

struct State {
    int distanceUnit = common::kNauticalMiles;  // a common::DistanceUnit
    std::optional<CpaUnit> cpaUnit;             // without one, it follows the distance unit
    bool bearingsAreMagnetic = false;
    bool use12HourClock = false;
    bool windInMs = false;
    bool depthInMetres = true;  // of the sounder
    QString depthUnitText = " m";
    double DepthPerMetre() const { return depthInMetres ? 1 : common::kFeetPerMetre; }
};

}  // namespace zarvo::settings
