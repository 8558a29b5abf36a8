#include "program/model/ais/slots.h"

#include <algorithm>

#include "program/model/common/units.h"

namespace zarvo::ais {
namespace {

struct Sampling {
    int upToHours;
    int interval;
};
// A longer following keeps the interval that the slot had.
constexpr Sampling kSamplings[] = {{3, 2}, {4, 4}, {6, 6}, {8, 8}, {24, 10}};

void AddPoint(State& ais, int slot, const AisTargetRecord& target) {
    const int number = ais.followedPointCount[slot] + 1;
    if (number >= std::ssize(ais.followedTracks[slot])) return;
    const Position where = target.Where();
    ais.followedTracks[slot][number] = {target.mmsi, where.lon, where.lat};
    ais.followedPointCount[slot] = number;
}

void MeasureFollowing(State& ais, int slot, const Clock& clock) {
    ais.followElapsed[slot] = clock.SecondsSince(ais.followBegan[slot]);
}

bool HasRunOut(State& ais, int slot, const Clock& clock) {
    MeasureFollowing(ais, slot, clock);
    return ais.followedPointCount[slot] >= ais.followCapacity[slot] ||
           ais.followElapsed[slot] >= ais.followDuration[slot];
}

}  // namespace

std::optional<int> FreeFollowSlot(const State& ais) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (!ais.following[slot] && !ais.followEnded[slot]) return slot;
    }
    return std::nullopt;
}

std::optional<int> FollowSlotOf(const State& ais, int mmsi) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (ais.following[slot] && ais.followedMmsi[slot] == mmsi) return slot;
    }
    return std::nullopt;
}

void StartFollowing(State& ais, int slot, int seconds, const Clock& clock) {
    const auto* sampling =
        std::ranges::find_if(kSamplings, [&](Sampling s) { return seconds <= s.upToHours * common::kSecondsPerHour; });
    if (sampling != std::end(kSamplings)) ais.followInterval[slot] = sampling->interval;
    const int capacity = seconds / ais.followInterval[slot];
    ais.followDuration[slot] = seconds;
    ais.followCapacity[slot] = capacity;
    ais.maxTrackPoints = std::max(ais.maxTrackPoints, capacity);
    ais.followedTracks[slot].assign(capacity + 1, {});
    ais.followedPointCount[slot] = 0;
    ais.followStartTime[slot] = clock.LocalTime();
    ais.followBegan[slot] = clock.Now();
    ais.following[slot] = true;
}

void RecordFollowedPoints(State& ais, const AisTargetRecord& target, bool heardNow, const Clock& clock) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (!ais.following[slot] || ais.followedMmsi[slot] != target.mmsi) continue;
        if (ais.followedName[slot].startsWith("MMSI") && !target.PlainName().isEmpty()) {
            ais.followedName[slot] = target.PlainName();
        }
        if (heardNow) MeasureFollowing(ais, slot, clock);
        const bool due = ais.followLastSample[slot] == Stamp{} || ais.followTicks[slot] >= ais.followInterval[slot];
        if (heardNow && due) {
            AddPoint(ais, slot, target);
            ais.followLastSample[slot] = clock.Now();
            ais.followTicks[slot] = 0;
        } else {
            ++ais.followTicks[slot];
        }
    }
}

void EndFollowing(State& ais, int slot, const Clock& clock) {
    MeasureFollowing(ais, slot, clock);
    ais.following[slot] = false;
    ais.followEnded[slot] = true;
}

void EndFollowingsThatRanOut(State& ais, const Clock& clock) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (ais.following[slot] && HasRunOut(ais, slot, clock)) EndFollowing(ais, slot, clock);
    }
}

void EmptyFollowSlot(State& ais, int slot) {
    ais.followEnded[slot] = false;
    ais.followCapacity[slot] = 1;
    ais.followedTracks[slot] = std::vector<AisTrackPoint>(2);
    ais.followedPointCount[slot] = 0;
    ais.followedMmsi[slot] = 0;
    ais.followedName[slot].clear();
    ais.followElapsed[slot] = 0;
}

}  // namespace zarvo::ais
