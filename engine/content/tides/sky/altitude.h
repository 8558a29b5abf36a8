// How high the sun and the moon stand, by the low-precision formulas of the Astronomical Almanac.
#pragma once

#include "engine/content/tides/packed_time.h"

namespace zarvo::engine::tides {

enum class Body { Sun, Moon };

/// Degrees, north and east positive.
struct Observer {
    double latitude = 0;
    double longitude = 0;
};

double SecondsToJulianDay(Instant instant);
Instant JulianDayToSeconds(double julianDay);

/// Degrees above the horizon, without refraction.
double AltitudeAt(double julianDay, const Observer& observer, Body body);

}  // namespace zarvo::engine::tides
