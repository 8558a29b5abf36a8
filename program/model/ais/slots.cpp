#include "program/model/ais/slots.h"

#include <algorithm>

#include "program/model/common/units.h"

namespace zarvo::ais {
namespace {

struct Sampling {
    int upToHours;
    int interval;
};
constexpr Sampling kSamplings[] = {{3, 2}, {4, 4}, {6, 6}, {8, 8}};

void MeasureFollowing(Following& following, const Clock& clock) {
    following.elapsed = clock.SecondsSince(following.began);
}

bool HasRunOut(Following& following, const Clock& clock) {
    MeasureFollowing(following, clock);
    return std::ssize(following.points) >= following.capacity || following.elapsed >= following.duration;
}

}  // namespace

bool IsFollowed(const std::optional<Following>& slot) { return slot && !slot->ended; }

std::optional<int> FreeFollowSlot(const State& ais) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (!ais.following[slot]) return slot;
    }
    return std::nullopt;
}

std::optional<int> FollowSlotOf(const State& ais, int mmsi) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (IsFollowed(ais.following[slot]) && ais.following[slot]->mmsi == mmsi) return slot;
    }
    return std::nullopt;
}

Following& StartFollowing(State& ais, int slot, int seconds, const Clock& clock) {
    Following following{.startTime = clock.LocalTime(), .began = clock.Now(), .duration = seconds};
    const auto* sampling =
        std::ranges::find_if(kSamplings, [&](Sampling s) { return seconds <= s.upToHours * common::kSecondsPerHour; });
    if (sampling != std::end(kSamplings)) following.interval = sampling->interval;
    following.capacity = seconds / following.interval;
    ais.maxTrackPoints = std::max(ais.maxTrackPoints, following.capacity);
    return ais.following[slot].emplace(std::move(following));
}

void RecordFollowedPoints(State& ais, const AisTargetRecord& target, bool heardNow, const Clock& clock) {
    for (auto& slot : ais.following) {
        if (!IsFollowed(slot) || slot->mmsi != target.mmsi) continue;
        if (slot->name.startsWith("MMSI") && !target.PlainName().isEmpty()) slot->name = target.PlainName();
        if (heardNow) MeasureFollowing(*slot, clock);
        if (heardNow && (slot->points.empty() || slot->ticks >= slot->interval)) {
            const Position where = target.Where();
            if (std::ssize(slot->points) < slot->capacity) slot->points.push_back({target.mmsi, where.lon, where.lat});
            slot->lastSample = clock.Now();
            slot->ticks = 0;
        } else {
            ++slot->ticks;
        }
    }
}

void EndFollowing(Following& following, const Clock& clock) {
    MeasureFollowing(following, clock);
    following.ended = true;
}

void EndFollowingsThatRanOut(State& ais, const Clock& clock) {
    for (auto& slot : ais.following) {
        if (IsFollowed(slot) && HasRunOut(*slot, clock)) EndFollowing(*slot, clock);
    }
}

}  // namespace zarvo::ais
