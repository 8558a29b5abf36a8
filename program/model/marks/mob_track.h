// The track up to the alarm, as a man-overboard search knows it. The recording itself starts anew every day, so the
// search can't count on it.
#pragma once

#include <algorithm>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::marks {

class MobTrack {
public:
    MobTrack() = default;
    // At least one point; the last is that of the alarm.
    explicit MobTrack(std::vector<Position> points) : points_(std::move(points)) {}

    int AlarmPoint() const { return int(points_.size()); }
    // Points count from 1; a number outside is brought into the track.
    Position At(int number) const { return points_[std::clamp(number, 1, AlarmPoint()) - 1]; }

private:
    std::vector<Position> points_{Position{}};
};

}  // namespace zarvo::marks
