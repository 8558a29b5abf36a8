#include "program/model/ais/table.h"

#include <algorithm>
#include <limits>

#include "program/model/ais/collision.h"
#include "program/model/ais/slots.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::ais {
namespace {

int TakeFreeSlot(State& ais, int mmsi) {
    if (std::ssize(ais.slotOfMmsi) >= kCapacity) return 0;
    int slot = 1;
    while (ais.mmsiIndex[slot].mmsi != 0) ++slot;
    ais.slotOfMmsi[mmsi] = ais.mmsiIndex[slot].slot = ais.targets[slot].slot = slot;
    ais.mmsiIndex[slot].mmsi = ais.targets[slot].mmsi = mmsi;
    return slot;
}

void Drop(State& ais, int slot, const StaticCache& cache) {
    cache.SaveAisStatic(ais.targets[slot]);
    ais.slotOfMmsi.erase(ais.mmsiIndex[slot].mmsi);
    ais.targets[slot] = {};
    ais.mmsiIndex[slot] = {};
    // The next vessel to take the slot must not answer for this one's row.
    for (AisListEntry& row : ais.listRows) {
        if (row.slot == slot) row.slot = 0;
    }
}

bool IsListed(const AisTargetRecord& target) {
    return target.mmsi != 0 && (target.longitude != kNoLongitude || target.HasPosition());
}

AisListEntry RowOf(const AisTargetRecord& target) {
    const QString name = target.PlainName();
    return {target.slot, name.isEmpty() ? "_No name MMSI: " + QString::number(target.mmsi) : name};
}

}  // namespace

int SlotForMmsi(State& ais, int mmsi, const StaticCache& cache, Stamp now) {
    if (mmsi == 0) return 0;
    int slot = ais.FindSlot(mmsi);
    if (slot == 0) slot = TakeFreeSlot(ais, mmsi);
    if (slot == 0) return 0;

    MmsiIndexEntry& entry = ais.mmsiIndex[slot];
    AisTargetRecord& target = ais.targets[slot];
    ais.vesselHeardAt = entry.lastHeard = now;
    if (target.name.isEmpty() && !entry.notCached) entry.notCached = !cache.LoadAisStatic(target);
    return slot;
}

void MakeRoomFor(State& ais, Position place, Position ownShip, const StaticCache& cache) {
    if (std::ssize(ais.slotOfMmsi) < kCapacity) return;
    int farthest = 0;
    double most = common::MilesBetween(ownShip, place);
    for (int slot = 1; slot <= kCapacity; ++slot) {
        const AisTargetRecord& target = ais.targets[slot];
        const double distance =
            target.HasPosition() ? common::MilesBetween(ownShip, target.Where()) : std::numeric_limits<double>::max();
        if (distance <= most || slot == ais.selectedTarget || FollowSlotOf(ais, target.mmsi)) continue;
        most = distance;
        farthest = slot;
    }
    if (farthest == 0) return;
    Drop(ais, farthest, cache);
    CountSilencedAlarms(ais);
}

void DropSilentTargets(State& ais, const StaticCache& cache, Stamp now) {
    for (int slot = 1; slot <= kCapacity; ++slot) {
        const MmsiIndexEntry& entry = ais.mmsiIndex[slot];
        if (entry.mmsi == 0 || Seconds(now - entry.lastHeard).count() <= ais.timeoutSeconds) continue;
        if (ais.selectedTarget == slot) ais.Deselect();
        Drop(ais, slot, cache);
    }
    CountSilencedAlarms(ais);
}

void DropAllTargets(State& ais, const StaticCache& cache) {
    for (int slot = 1; slot <= kCapacity; ++slot) {
        if (ais.mmsiIndex[slot].mmsi != 0) Drop(ais, slot, cache);
    }
    CountSilencedAlarms(ais);
}

int BuildTargetList(State& ais) {
    std::ranges::fill(ais.listBeingBuilt, AisListEntry{});
    int rows = 0;
    for (const AisTargetRecord& target : ais.targets) {
        if (IsListed(target)) ais.listBeingBuilt[rows++] = RowOf(target);
    }
    ais.listRows = ais.listBeingBuilt;
    std::stable_sort(ais.listRows.begin(), ais.listRows.begin() + rows,
                     [](const AisListEntry& a, const AisListEntry& b) { return a.text < b.text; });
    return rows;
}

int RenewTargetList(State& ais) {
    std::vector<bool> hasRow(ais.targets.size());
    auto row = ais.listRows.begin();
    for (; row != ais.listRows.end() && !row->text.isEmpty(); ++row) {
        if (row->slot == 0) continue;  // she is gone
        *row = RowOf(ais.targets[row->slot]);
        hasRow[row->slot] = true;
    }
    for (const AisTargetRecord& target : ais.targets) {
        if (row == ais.listRows.end()) break;
        if (IsListed(target) && !hasRow[target.slot]) *row++ = RowOf(target);
    }
    return int(row - ais.listRows.begin());
}

}  // namespace zarvo::ais
