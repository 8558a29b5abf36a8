// The last half minute of fixes. At sea a yacht yaws and surfs, and her aerial swings: the course and speed of one
// second are no way to go by for long.
#pragma once

#include <deque>
#include <optional>

#include "platform/core/clock.h"
#include "platform/core/types.h"

namespace zarvo::navigation {

struct Motion {
    int course = 0;
    float speed = 0;
};

inline constexpr std::chrono::seconds kFixTrailSpan{30};

class FixTrail {
public:
    // `told` is the course and speed that the receiver gives with the fix. A second fix of the same moment replaces the
    // first.
    void Add(Stamp time, Position place, std::optional<Motion> told);

    // As most of the fixes show it, whatever a wild one says. Nothing for a wander of a few metres, which a receiver at
    // rest shows too.
    std::optional<Motion> Way() const;
    // The mean of the velocities of the last ten seconds; nothing when none is told.
    std::optional<Motion> MeanWay() const;
    // The mean of the speeds of the half minute, also when she has turned back meanwhile.
    std::optional<float> MeanSpeed() const;

private:
    struct Fix {
        Stamp time;
        Position place;
        std::optional<Motion> told;
    };
    std::deque<Fix> fixes_;
};

}  // namespace zarvo::navigation
