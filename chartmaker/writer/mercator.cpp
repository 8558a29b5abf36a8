#include "chartmaker/writer/mercator.h"

#include <algorithm>
#include <cmath>

namespace zarvo::chartmaker {
namespace {

// The engine's own constants, digit for digit, so that both cut a position to the same metre.
constexpr double kRadius = 6'378'388;
constexpr double kFlattening = 1.0067642927;
constexpr double kRightAngle = 1.570796327;
constexpr double kDegreesPerRadian = 57.29577951308;

}  // namespace

XY Project(LonLat at) {
    const double lat = std::clamp(at.lat, -89.0, 89.0) / kDegreesPerRadian;
    return {kRadius * at.lon / kDegreesPerRadian,
            kRadius * std::log(std::tan((std::atan(std::tan(lat) / kFlattening) + kRightAngle) / 2))};
}

LonLat Unproject(XY at) {
    const double lat = std::atan(std::tan(2 * std::atan(std::exp(at.y / kRadius)) - kRightAngle) * kFlattening);
    return {at.x / kRadius * kDegreesPerRadian, lat * kDegreesPerRadian};
}

Point ToMercator(LonLat at) {
    const XY exact = Project(at);
    return {static_cast<std::int32_t>(exact.x), static_cast<std::int32_t>(exact.y)};
}

}  // namespace zarvo::chartmaker
