#include "program/model/marks/person.h"

#include "platform/core/text.h"
#include "program/model/common/units.h"

namespace zarvo::marks {

Position ReckonPerson(State& search, int trackPointsPerMinute, Stamp now) {
    const double delay = search.mobDelayMinutes;
    search.mobFallPoint = std::max(text::RoundToInt(search.mobAlarmPoint - trackPointsPerMinute * delay), 1);
    const Seconds late{delay * common::kSecondsPerMinute};
    return search.mobDrift.Carry(search.MobTrackPosition(search.mobFallPoint),
                                 search.mobAlarmAt - std::chrono::round<Milliseconds>(late), now);
}

}  // namespace zarvo::marks
