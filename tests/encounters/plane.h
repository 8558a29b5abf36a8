// The water round 59 N 10 E as a plane: metres east and north, and by the second.
#pragma once

#include <QPointF>
#include <cmath>

#include "program/model/common/arithmetic.h"

namespace zarvo::encounters {

/// Degrees, and knots.
struct Way {
    double course = 0;
    double knots = 0;
};

inline constexpr double kKnot = common::kMetresPerNm / common::kSecondsPerHour;

inline QPointF Towards(double degrees) {
    const double angle = degrees * common::kDegreesToRadians;
    return {std::sin(angle), std::cos(angle)};
}
inline QPointF Velocity(Way way) { return Towards(way.course) * way.knots * kKnot; }
inline double Length(QPointF way) { return std::hypot(way.x(), way.y()); }
/// 0 to 360.
inline double Course(QPointF way) {
    const double degrees = std::atan2(way.x(), way.y()) * common::kRadiansToDegrees;
    return degrees < 0 ? degrees + common::kFullCircle : degrees;
}

inline constexpr double kMetresPerDegree = common::kMetresPerNm * common::kMinutesPerDegree;
inline double Latitude(QPointF place) { return 59 + place.y() / kMetresPerDegree; }
inline double Longitude(QPointF place) {
    return 10 + place.x() / kMetresPerDegree / std::cos(59 * common::kDegreesToRadians);
}

}  // namespace zarvo::encounters
