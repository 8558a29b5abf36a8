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
    const int number = ais.gnFollowedPointCount[slot] + 1;
    if (number >= std::ssize(ais.gaFollowedTracks[slot])) return;
    const Position where = target.Where();
    ais.gaFollowedTracks[slot][number] = {target.mmsi, where.lon, where.lat};
    ais.gnFollowedPointCount[slot] = number;
}

void MeasureFollowing(State& ais, int slot, const Clock& clock) {
    ais.gnFollowElapsed[slot] = clock.SecondsSince(ais.followBegan[slot]);
}

bool HasRunOut(State& ais, int slot, const Clock& clock) {
    MeasureFollowing(ais, slot, clock);
    return ais.gnFollowedPointCount[slot] >= ais.gnFollowCapacity[slot] ||
           ais.gnFollowElapsed[slot] >= ais.gnFollowDuration[slot];
}

}  // namespace

std::optional<int> FreeFollowSlot(const State& ais) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (!ais.gbFollowing[slot] && !ais.followEnded[slot]) return slot;
    }
    return std::nullopt;
}

std::optional<int> FollowSlotOf(const State& ais, int mmsi) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (ais.gbFollowing[slot] && ais.gnFollowedMmsi[slot] == mmsi) return slot;
    }
    return std::nullopt;
}

void StartFollowing(State& ais, int slot, int seconds, const Clock& clock) {
    const auto* sampling =
        std::ranges::find_if(kSamplings, [&](Sampling s) { return seconds <= s.upToHours * common::kSecondsPerHour; });
    if (sampling != std::end(kSamplings)) ais.gnFollowInterval[slot] = sampling->interval;
    const int capacity = seconds / ais.gnFollowInterval[slot];
    ais.gnFollowDuration[slot] = seconds;
    ais.gnFollowCapacity[slot] = capacity;
    ais.gnMaxAisTrackPoints = std::max(ais.gnMaxAisTrackPoints, capacity);
    ais.gaFollowedTracks[slot].assign(capacity + 1, {});
    ais.gnFollowedPointCount[slot] = 0;
    ais.gdFollowStart[slot] = clock.LocalTime();
    ais.followBegan[slot] = clock.Now();
    ais.gbFollowing[slot] = true;
}

void RecordFollowedPoints(State& ais, const AisTargetRecord& target, bool heardNow, const Clock& clock) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (!ais.gbFollowing[slot] || ais.gnFollowedMmsi[slot] != target.mmsi) continue;
        if (ais.gsFollowedName[slot].startsWith("MMSI") && !target.PlainName().isEmpty()) {
            ais.gsFollowedName[slot] = target.PlainName();
        }
        if (heardNow) MeasureFollowing(ais, slot, clock);
        const bool due =
            ais.gnFollowLastSample[slot] == Stamp{} || ais.gnFollowTicks[slot] >= ais.gnFollowInterval[slot];
        if (heardNow && due) {
            AddPoint(ais, slot, target);
            ais.gnFollowLastSample[slot] = clock.Now();
            ais.gnFollowTicks[slot] = 0;
        } else {
            ++ais.gnFollowTicks[slot];
        }
    }
}

void EndFollowing(State& ais, int slot, const Clock& clock) {
    MeasureFollowing(ais, slot, clock);
    ais.gbFollowing[slot] = false;
    ais.followEnded[slot] = true;
}

void EndFollowingsThatRanOut(State& ais, const Clock& clock) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (ais.gbFollowing[slot] && HasRunOut(ais, slot, clock)) EndFollowing(ais, slot, clock);
    }
}

void EmptyFollowSlot(State& ais, int slot) {
    ais.followEnded[slot] = false;
    ais.gnFollowCapacity[slot] = 1;
    ais.gaFollowedTracks[slot] = std::vector<AisTrackPoint>(2);
    ais.gnFollowedPointCount[slot] = 0;
    ais.gnFollowedMmsi[slot] = 0;
    ais.gsFollowedName[slot].clear();
    ais.gnFollowElapsed[slot] = 0;
}

}  // namespace zarvo::ais
