// Distances as texts in the user's unit. Every distance comes in as nautical miles.
#pragma once

#include <QString>

#include "program/model/common/units.h"

namespace zarvo::common {

// Nautical miles: a shorter distance is shown in the small unit.
inline constexpr double kSmallUnitBelow = 0.5;

// How many decimals suit a distance: two below 10 nautical miles, one below 100, else none.
int DistanceDecimals(double distance);

// "370 Meter", "22.9 Km", "1.25 N.m."; empty for a unit that does not exist.
QString DistanceString(double distance, int unit);
// "370 m", "23 km", "1.3 Nm": the form for labels on the chart.
QString DistanceStringShort(double distance, int unit);
// "370 Meter", "0.3 N.m": the form of the warnings, with one decimal from `largeUnitFrom` on.
QString DistanceStringRough(double distance, int unit, double largeUnitFrom);

}  // namespace zarvo::common
