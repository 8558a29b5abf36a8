// Course and speed from the fixes of the last half minute, for a receiver that tells neither.
#pragma once

#include <deque>
#include <optional>

#include "program/model/navigation/state.h"

namespace zarvo::navigation {

inline constexpr std::chrono::seconds kFixTrailSpan{30};

class FixTrail {
public:
    void Add(Stamp time, Position place);
    // Nothing for a wander of a few metres, which a receiver at rest shows too.
    std::optional<Motion> Way() const;

private:
    struct Fix {
        Stamp time;
        Position place;
    };
    std::deque<Fix> fixes_;
};

}  // namespace zarvo::navigation
