// The units that the user meets, and the factors between them.
#pragma once

#include <QChar>

namespace zarvo::common {

// The ordinal sign, which every caption and print-out uses for degrees.
inline constexpr QChar kDegreeSign(0xBA);

inline constexpr int kSecondsPerMinute = 60;
inline constexpr int kMinutesPerHour = 60;
inline constexpr int kHoursPerDay = 24;
inline constexpr int kSecondsPerHour = kSecondsPerMinute * kMinutesPerHour;
inline constexpr int kMinutesPerDay = kMinutesPerHour * kHoursPerDay;

// Degrees.
inline constexpr int kFullCircle = 360, kHalfCircle = 180, kRightAngle = 90;
inline constexpr int kMostLatitude = 90, kMostLongitude = 180;
inline constexpr int kMinutesPerDegree = 60;

// Knots. Added to a speed that the user sets, which is then never 0: times to go are divided by it.
inline constexpr float kLeastSetSpeed = 0.001F;

inline constexpr double kFeetPerMetre = 3.28;
inline constexpr double kKilometresPerNm = 1.852;
inline constexpr double kMsPerKnot = 0.514444444444444;
inline constexpr double kMetresPerNm = 1852;
inline constexpr double kStatuteMilesPerNm = 1.151;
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

}  // namespace zarvo::common
