#include "engine/core/view/screen_transform.h"

#include <cmath>

namespace zarvo::engine {

ScreenRotation::ScreenRotation(double degrees, Pixel centre) : centre_(centre) {
    constexpr double kRadiansPerDegree = 0.017453292520882225;  // from the projection's rounded half turn
    const double angle = NormalizeAngle180(degrees) * kRadiansPerDegree;
    sine_ = static_cast<std::int64_t>(std::sin(angle) * kOne);
    cosine_ = static_cast<std::int64_t>(std::cos(angle) * kOne);
}

}  // namespace zarvo::engine
