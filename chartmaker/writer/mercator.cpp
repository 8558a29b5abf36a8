/*
 * Converts between degrees and Mercator metres on an ellipsoid, through logarithm and tangent.
 */
#include "chartmaker/writer/mercator.h"

#include <algorithm>
#include <cmath>

namespace zarvo::chartmaker {

using engine::kDegreesPerRadian;
using engine::kLatitudeCoefficient;
using engine::kRightAngle;
using engine::kSphereRadius;

XY Project(LonLat at) {
    // The clamp keeps y finite, as it would run to infinity at the pole.
    const double lat = std::clamp(at.lat, -89.0, 89.0) / kDegreesPerRadian;
    return {kSphereRadius * at.lon / kDegreesPerRadian,
            kSphereRadius * std::log(std::tan((std::atan(std::tan(lat) / kLatitudeCoefficient) + kRightAngle) / 2))};
}

LonLat Unproject(XY at) {
    // Undoes Project's steps in reverse order; a clamped latitude isn't recovered, so 89.5 comes
    // back as 89.
    const double lat =
        std::atan(std::tan(2 * std::atan(std::exp(at.y / kSphereRadius)) - kRightAngle) * kLatitudeCoefficient);
    return {at.x / kSphereRadius * kDegreesPerRadian, lat * kDegreesPerRadian};
}

Point ToMercator(LonLat at) {
    const XY exact = Project(at);
    return {static_cast<std::int32_t>(exact.x), static_cast<std::int32_t>(exact.y)};
}

}  // namespace zarvo::chartmaker
