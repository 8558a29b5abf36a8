// The track as a man-overboard search knows it: the points up to the alarm, and how many have been
// recorded since. The recording itself starts anew every day, so the search can't count on it.
#pragma once

#include <algorithm>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::marks {

class MobTrack {
public:
    MobTrack() = default;
    // At least one point; the last is that of the alarm, and point `recorded` of the running recording.
    MobTrack(std::vector<Position> points, int recorded)
        : points_(std::move(points)), earlierPoints_(AlarmPoint() - recorded) {}

    int AlarmPoint() const { return int(points_.size()); }
    // Points count from 1; a number outside is brought into the track.
    Position At(int number) const { return points_[std::clamp(number, 1, AlarmPoint()) - 1]; }

    // Both take the number of points that the running recording has.
    int NewestPoint(int recorded) const { return std::max(AlarmPoint(), earlierPoints_ + recorded); }
    void NoteRestart(int recorded) { earlierPoints_ = NewestPoint(recorded); }

private:
    std::vector<Position> points_{Position{}};
    int earlierPoints_ = 0;
};

}  // namespace zarvo::marks
