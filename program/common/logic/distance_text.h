// Distances as texts in the user's unit. Every distance comes in as nautical miles.
#pragma once

#include <QString>

namespace zarvo::common {

inline constexpr double kKilometresPerNm = 1.852;
inline constexpr double kMsPerKnot = 0.514444444444444;
inline constexpr double kMetresPerNm = 1852;
inline constexpr double kMilesPerNm = 1.151;
inline constexpr double kYardsPerNm = 2025.372;
inline constexpr double kFeetPerNm = 6076.115;

// The values of the distance unit setting: a large unit, and a small one for short distances.
enum DistanceUnit : int {
    kKilometresMetres = 1,
    kMilesYards,
    kMilesFeet,
    kMilesMetres,
    kNauticalMiles,
    kNauticalMetres,
    kNauticalYards,
    kNauticalFeet,
};

// "370 Meter", "22.9 Km", "1.25 N.m."; empty for a unit that does not exist.
QString DistanceString(double distance, int unit);
// "370 m", "23 km", "1.3 Nm": the form for labels on the chart.
QString DistanceStringShort(double distance, int unit);
// "370 Meter", "0.3 N.m": the form of the warnings, with one decimal from `largeUnitFrom` on.
QString DistanceStringRough(double distance, int unit, double largeUnitFrom);

}  // namespace zarvo::common
