// The range that a right hold zooms to, in nautical miles.
#pragma once

#include <algorithm>
#include <cmath>
#include <optional>

namespace zarvo::mouse {

// Closer than this the hold zooms out instead, and has no use for the magnifier.
inline constexpr double kHoldZoomsOutBelow = 0.25;

// None from too far out.
inline std::optional<double> HoldZoomRange(double range) {
    if (range > 32) return std::nullopt;
    if (range > 16) return 2;
    if (range >= 8 || range < kHoldZoomsOutBelow) return 1;
    const double powerOfTwo = std::exp2(std::floor(std::log2(range)));
    return powerOfTwo / (powerOfTwo >= 1 ? 8 : 4);
}

}  // namespace zarvo::mouse
