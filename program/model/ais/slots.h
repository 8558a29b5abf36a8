// The ten slots for followed vessels, numbered from 0: starting one, recording its points, and seeing that it has run
// out.
#pragma once

#include "program/model/ais/state.h"
#include "program/model/common/units.h"

namespace zarvo::ais {

// The most that the duration window offers: 24 hours and 45 minutes.
inline constexpr int kLongestFollowSeconds = 24 * common::kSecondsPerHour + 45 * common::kSecondsPerMinute;

// False for a free slot, and for one whose track waits to be saved.
bool IsFollowed(const std::optional<Following>& slot);

// Chooses the interval for the duration and stamps the start; the vessel is the caller's.
Following& StartFollowing(State& ais, int slot, int seconds, const Clock& clock);

// The step of one AIS read for one target. A vessel that is heard in every read gets a point every interval + 1.
void RecordFollowedPoints(State& ais, const AisTargetRecord& target, bool heardNow, const Clock& clock);

// The track waits to be saved.
void EndFollowing(Following& following, const Clock& clock);
// Of the slots that are full, and of those whose time is up.
void EndFollowingsThatRanOut(State& ais, const Clock& clock);

// The lowest; nothing when all ten are taken.
std::optional<int> FreeFollowSlot(const State& ais);
// Nothing when the vessel is not being followed.
std::optional<int> FollowSlotOf(const State& ais, int mmsi);

}  // namespace zarvo::ais
