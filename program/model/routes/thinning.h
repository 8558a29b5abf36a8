// Thins a recorded track into a route, in two passes: the first keeps the points where the track
// turns or has run far, the second keeps those of them that are corners.
#pragma once

#include <span>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::routes {

inline constexpr int kFinestFilter = 1;
inline constexpr int kCoarsestFilter = 6;

struct ThinnedTrack {
    std::vector<Position> points;  // begins and ends as the track does
    bool cut = false;              // a limit was reached, and the rest is one straight leg
};

// The track must have a point. The route stays below `pointLimit`.
ThinnedTrack ThinTrack(std::span<const Position> track, int filter, int trackCapacity, int pointLimit);

}  // namespace zarvo::routes
