// The numbers of the charts' Mercator projection. The files are projected with these rounded values, so the exact ones
// would be off by metres.
#pragma once

#include <cstdint>

namespace zarvo::engine {

inline constexpr double kSphereRadius = 6378388.0;
inline constexpr double kLatitudeCoefficient = 1.0067642927;
inline constexpr double kRightAngle = 1.570796327;
inline constexpr double kDegreesPerRadian = 57.29577951308;

inline constexpr std::int32_t kMercatorXLimit = 20038300;
inline constexpr std::int32_t kMercatorYLimit = 15433198;  ///< Latitude 79.9.
inline constexpr std::int32_t kWorldWidth = 2 * kMercatorXLimit;

/// Metres on the ground, by which a cell's size becomes its range.
inline constexpr double kMetresPerDegree = 111136.2;
inline constexpr double kTwoNauticalMiles = 3704.54;

}  // namespace zarvo::engine
