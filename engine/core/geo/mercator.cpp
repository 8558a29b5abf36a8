#include "engine/core/geo/mercator.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <limits>

namespace zarvo::engine {
namespace {

// Rounded as `kRightAngle` is.
constexpr double kHalfTurn = 3.141592654;
constexpr double kFullTurn = 6.283185308;
constexpr double kEpsilon = std::numeric_limits<double>::epsilon();
constexpr double kLatitudeLimit = 80.0;
constexpr double kLongitudeLimit = 180.0;

/// Not-a-number is beyond every limit.
bool Beyond(double value, double limit) { return !(std::abs(value) <= limit); }

Status CheckDegrees(GeoPosition a, GeoPosition b) {
    if (Beyond(a.latitude, kLatitudeLimit) || Beyond(b.latitude, kLatitudeLimit)) return status::kLatitudeOutOfRange;
    if (Beyond(a.longitude, kLongitudeLimit) || Beyond(b.longitude, kLongitudeLimit))
        return status::kLongitudeOutOfRange;
    return status::kOk;
}

Status BothToDegrees(MercatorPoint a, MercatorPoint b, GeoPosition& first, GeoPosition& second) {
    const Status result = MercatorToDegrees(a, first);
    return IsFailure(result) ? result : MercatorToDegrees(b, second);
}

double LatitudeOf(std::int32_t y) {
    if (y == 0) return 0;
    const double onSphere = std::atan(std::exp(y / kSphereRadius)) * 2.0 - kRightAngle;
    return std::atan(std::tan(onSphere) * kLatitudeCoefficient) * kDegreesPerRadian;
}

}  // namespace

GeoPosition::GeoPosition(MercatorPoint point) { MercatorToDegrees(point, *this); }

Status DegreesToMercator(GeoPosition position, MercatorPoint& point) {
    if (Beyond(position.latitude, kLatitudeLimit)) {
        point.y = 0;
        return status::kLatitudeOutOfRange;
    }
    const double onSphere = std::atan(std::tan(position.latitude / kDegreesPerRadian) / kLatitudeCoefficient);
    point.y = static_cast<std::int32_t>(kSphereRadius * std::log(std::tan((onSphere + kRightAngle) / 2.0)));
    if (Beyond(position.longitude, kLongitudeLimit)) {
        point.x = 0;
        return status::kLongitudeOutOfRange;
    }
    const auto x = static_cast<std::int32_t>(position.longitude * kSphereRadius / kDegreesPerRadian);
    point.x = std::clamp(x, -kMercatorXLimit, kMercatorXLimit);
    return status::kOk;
}

Status MercatorToDegrees(MercatorPoint point, GeoPosition& position) {
    if (Beyond(point.y, kMercatorYLimit)) {
        position.latitude = 0;
        return status::kLatitudeOutOfRange;
    }
    position.latitude = LatitudeOf(point.y);
    if (Beyond(point.x, kMercatorXLimit)) {
        position.longitude = 0;
        return status::kLongitudeOutOfRange;
    }
    position.longitude = std::clamp(point.x * kDegreesPerRadian / kSphereRadius, -kLongitudeLimit, kLongitudeLimit);
    return status::kOk;
}

int PositionToMercator(GeoPosition position, MercatorPoint& point) {
    const Status result = DegreesToMercator(position, point);
    return IsFailure(result) ? static_cast<int>(result) : 0;
}

MercatorPoint DegreesToMercatorPoint(GeoPosition position) {
    MercatorPoint point;
    DegreesToMercator(position, point);
    return point;
}

std::int32_t WrapMercatorX(std::int32_t x) {
    const std::int32_t rest = std::abs(x % kWorldWidth);
    return x >= 0 ? rest : kWorldWidth - rest;
}

double NormalizeAngle360(double angle) {
    const double rest = std::fmod(angle, 360.0);
    return rest < 0 ? rest + 360.0 : rest;
}

double NormalizeAngle180(double angle) {
    const double rest = std::fmod(angle, 360.0);
    if (rest > 180.0) return rest - 360.0;
    return rest < -180.0 ? rest + 360.0 : rest;
}

Status MercatorBearing(MercatorPoint from, MercatorPoint to, float& bearing) {
    bearing = 0;
    if (Beyond(from.y, kMercatorYLimit + 1) || Beyond(to.y, kMercatorYLimit + 1) || Beyond(from.x, kMercatorXLimit) ||
        Beyond(to.x, kMercatorXLimit))
        return status::kPointOutOfRange;

    std::int32_t east = to.x - from.x;
    if (std::abs(east) > kMercatorXLimit) east += east >= 0 ? -kWorldWidth : kWorldWidth;
    const std::int32_t north = to.y - from.y;
    if (north == 0) {
        if (east == 0) return status::kSamePoint;
        bearing = east > 0 ? 90.0f : 270.0f;
        return status::kOk;
    }
    double angle = std::atan(static_cast<double>(east) / north);
    if (north < 0)
        angle += kHalfTurn;
    else if (angle < kEpsilon)
        angle += kFullTurn;
    bearing = static_cast<float>(NormalizeAngle360(angle * kDegreesPerRadian));
    return status::kOk;
}

Status RhumbDistance(MercatorPoint from, MercatorPoint to, float& distance) {
    distance = 0;
    float bearing = 0;
    if (const Status result = MercatorBearing(from, to, bearing); IsFailure(result)) return result;
    GeoPosition a, b;
    if (const Status result = BothToDegrees(from, to, a, b); IsFailure(result)) return result;

    const double course = bearing / kDegreesPerRadian;
    // Near east and west the difference of latitude says too little; the departure is used instead.
    constexpr double kNearDegrees = 5;
    const bool nearEastOrWest = std::abs(std::abs(bearing - 180.0) - 90) <= kNearDegrees;
    if (nearEastOrWest) {
        const double longitudes = NormalizeAngle180(NormalizeAngle360(b.longitude) - NormalizeAngle360(a.longitude));
        const double departure =
            longitudes * kMilesPerDegree * std::cos((a.latitude + b.latitude) / 2 / kDegreesPerRadian);
        distance = static_cast<float>(std::abs(departure / std::sin(course)));
    } else {
        distance = static_cast<float>(std::abs((b.latitude - a.latitude) * kMilesPerDegree / std::cos(course)));
    }
    return status::kOk;
}

Status MidPointDegrees(GeoPosition a, GeoPosition b, GeoPosition& middle) {
    if (const Status check = CheckDegrees(a, b); IsFailure(check)) return check;
    const bool sameSide =
        (a.longitude > kEpsilon && b.longitude > kEpsilon) || (a.longitude < kEpsilon && b.longitude < kEpsilon);
    middle.latitude = (a.latitude + b.latitude) / 2;
    if (sameSide || std::abs(a.longitude) + std::abs(b.longitude) <= 180.0)
        middle.longitude = (a.longitude + b.longitude) / 2;
    else
        middle.longitude = NormalizeAngle180((NormalizeAngle360(a.longitude) + NormalizeAngle360(b.longitude)) / 2);
    return status::kOk;
}

Status MidPointMercator(MercatorPoint a, MercatorPoint b, MercatorPoint& middle) {
    GeoPosition first, second, between;
    if (const Status result = BothToDegrees(a, b, first, second); IsFailure(result)) return result;
    if (const Status result = MidPointDegrees(first, second, between); IsFailure(result)) return result;
    return DegreesToMercator(between, middle);
}

Status MeridianMetres(std::int32_t y1, std::int32_t y2, double& metres) {
    metres = 0;
    if (Beyond(y1, kMercatorYLimit) || Beyond(y2, kMercatorYLimit)) return status::kBadLatitude;
    metres = std::abs(LatitudeOf(y2) - LatitudeOf(y1)) * kMetresPerDegree;
    return status::kOk;
}

}  // namespace zarvo::engine
