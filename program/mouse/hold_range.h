// The range that a right hold zooms to, in nautical miles.
#pragma once

#include <cmath>
#include <optional>

namespace zarvo::mouse {

// Closer than this the hold zooms out instead, and has no use for the magnifier.
inline constexpr double kHoldZoomsOutBelow = 0.25;

// None from too far out.
inline std::optional<double> HoldZoomRange(double range) {
    constexpr double kWidest = 32, kWide = 16, kMiddle = 8;
    constexpr double kFromWide = 2, kFromMiddle = 1;
    constexpr int kTimesCloser = 8, kTimesCloserBelowAMile = 4;
    if (range > kWidest) return std::nullopt;
    if (range > kWide) return kFromWide;
    if (range >= kMiddle || range < kHoldZoomsOutBelow) return kFromMiddle;
    const double powerOfTwo = std::exp2(std::floor(std::log2(range)));
    return powerOfTwo / (powerOfTwo >= 1 ? kTimesCloser : kTimesCloserBelowAMile);
}

}  // namespace zarvo::mouse
