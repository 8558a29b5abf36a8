// Circular functions of angles in degrees, as the astronomical formulas are written.
#pragma once

#include <cmath>
#include <numbers>

namespace zarvo::engine::tides {

inline constexpr double kRadiansPerDegree = std::numbers::pi / 180;

inline constexpr double kDaysPerCentury = 36525;

inline double Sin(double degrees) { return std::sin(degrees * kRadiansPerDegree); }
inline double Cos(double degrees) { return std::cos(degrees * kRadiansPerDegree); }
inline double Asin(double value) { return std::asin(value) / kRadiansPerDegree; }
inline double Acos(double value) { return std::acos(value) / kRadiansPerDegree; }
inline double Atan2(double y, double x) { return std::atan2(y, x) / kRadiansPerDegree; }

/// Into 0 to below 360.
inline double WrapDegrees(double degrees) { return degrees - 360 * std::floor(degrees / 360); }

}  // namespace zarvo::engine::tides
