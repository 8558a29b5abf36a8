#include "program/model/marks/person.h"

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::marks {

Position ReckonPerson(State& search, const tracks::Recording& recording) {
    const double fall = search.gnMobStartTrackCount - recording.PointsPerMinute() * search.gnMobDelayMinutes;
    if (fall >= 2) search.gnMobTrackIndex = text::RoundToInt(fall);
    const int points = search.MobTrackCount(recording.gnTrackCount) - search.gnMobTrackIndex;
    return common::DestinationPoint(
        search.MobTrackPosition(search.gnMobTrackIndex), search.gnMobDriftDirection,
        points * recording.gnTrackInterval * search.gnMobDriftSpeed / common::kSecondsPerHour);
}

}  // namespace zarvo::marks
