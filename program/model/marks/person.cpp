#include "program/model/marks/person.h"

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::marks {

Position ReckonPerson(State& search, const tracks::Recording& recording) {
    const double fall = search.mobAlarmPoint - recording.PointsPerMinute() * search.mobDelayMinutes;
    search.mobFallPoint = std::max(text::RoundToInt(fall), 1);
    const int points = search.MobTrackCount(recording.pointCount) - search.mobFallPoint;
    return common::DestinationPoint(
        search.MobTrackPosition(search.mobFallPoint), search.mobDriftDirection,
        points * recording.pointIntervalSeconds * search.mobDriftSpeed / common::kSecondsPerHour);
}

}  // namespace zarvo::marks
