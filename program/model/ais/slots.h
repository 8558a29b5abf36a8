// The ten slots for followed vessels, numbered from 0: starting one, recording its points, and seeing that it has run
// out.
#pragma once

#include "program/model/ais/state.h"
#include "program/model/common/units.h"

namespace zarvo::ais {

// The most that the duration window offers: 24 hours and 45 minutes.
inline constexpr int kLongestFollowSeconds = 24 * common::kSecondsPerHour + 45 * common::kSecondsPerMinute;

// Chooses the interval for the duration, makes room for the points and stamps the start.
void StartFollowing(State& ais, int slot, int seconds, const Clock& clock);

// The step of one AIS read for one target. A vessel that is heard in every read gets a point every interval + 1.
void RecordFollowedPoints(State& ais, const AisTargetRecord& target, bool heardNow, const Clock& clock);

// The track waits to be saved. Also renews followElapsed.
void EndFollowing(State& ais, int slot, const Clock& clock);
// Of the slots that are full, and of those whose time is up.
void EndFollowingsThatRanOut(State& ais, const Clock& clock);

// Forgets the vessel and its points; following is the caller's.
void EmptyFollowSlot(State& ais, int slot);

// The lowest slot that is neither following nor waiting to be saved; nothing when all ten are taken.
std::optional<int> FreeFollowSlot(const State& ais);
// Nothing when the vessel is not being followed.
std::optional<int> FollowSlotOf(const State& ais, int mmsi);

}  // namespace zarvo::ais
