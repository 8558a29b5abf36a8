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
    while (ais.gaMmsiIndex[slot].mmsi != 0) ++slot;
    ais.slotOfMmsi[mmsi] = ais.gaMmsiIndex[slot].slot = ais.gaAisTargets[slot].slot = slot;
    ais.gaMmsiIndex[slot].mmsi = ais.gaAisTargets[slot].mmsi = mmsi;
    return slot;
}

void Drop(State& ais, int slot, const StaticCache& cache) {
    cache.SaveAisStatic(ais.gaAisTargets[slot]);
    ais.slotOfMmsi.erase(ais.gaMmsiIndex[slot].mmsi);
    ais.gaAisTargets[slot] = {};
    ais.gaMmsiIndex[slot] = {};
    // The next vessel to take the slot must not answer for this one's row.
    for (AisListEntry& row : ais.gaAisListRows) {
        if (row.slot == slot) row.slot = 0;
    }
}

bool IsListed(const AisTargetRecord& target) { return target.mmsi != 0 && target.longitude != kNoLongitude; }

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

    MmsiIndexEntry& entry = ais.gaMmsiIndex[slot];
    AisTargetRecord& target = ais.gaAisTargets[slot];
    entry.lastHeard = now;
    if (target.name.isEmpty() && !entry.notCached) entry.notCached = !cache.LoadAisStatic(target);
    return slot;
}

void MakeRoomFor(State& ais, Position place, Position ownShip, const StaticCache& cache) {
    if (std::ssize(ais.slotOfMmsi) < kCapacity) return;
    int farthest = 0;
    double most = common::DistanceNM(ownShip, place);
    for (int slot = 1; slot <= kCapacity; ++slot) {
        const AisTargetRecord& target = ais.gaAisTargets[slot];
        const double distance =
            target.HasPosition() ? common::DistanceNM(ownShip, target.Where()) : std::numeric_limits<double>::max();
        if (distance <= most || slot == ais.gnSelectedAisTarget || FollowSlotOf(ais, target.mmsi)) continue;
        most = distance;
        farthest = slot;
    }
    if (farthest == 0) return;
    Drop(ais, farthest, cache);
    CountSilencedAlarms(ais);
}

void DropSilentTargets(State& ais, const StaticCache& cache, Stamp now) {
    for (int slot = 1; slot <= kCapacity; ++slot) {
        const MmsiIndexEntry& entry = ais.gaMmsiIndex[slot];
        if (entry.mmsi == 0 || Seconds(now - entry.lastHeard).count() <= ais.gnAisTimeout) continue;
        if (ais.gnSelectedAisTarget == slot) ais.Deselect();
        Drop(ais, slot, cache);
    }
    CountSilencedAlarms(ais);
}

void DropAllTargets(State& ais, const StaticCache& cache) {
    for (int slot = 1; slot <= kCapacity; ++slot) {
        if (ais.gaMmsiIndex[slot].mmsi != 0) Drop(ais, slot, cache);
    }
    CountSilencedAlarms(ais);
}

int BuildTargetList(State& ais) {
    std::ranges::fill(ais.gaAisListBuild, AisListEntry{});
    int rows = 0;
    for (const AisTargetRecord& target : ais.gaAisTargets) {
        if (IsListed(target)) ais.gaAisListBuild[rows++] = RowOf(target);
    }
    ais.gaAisListRows = ais.gaAisListBuild;
    std::stable_sort(ais.gaAisListRows.begin(), ais.gaAisListRows.begin() + rows,
                     [](const AisListEntry& a, const AisListEntry& b) { return a.text < b.text; });
    return rows;
}

int RenewTargetList(State& ais) {
    std::vector<bool> hasRow(ais.gaAisTargets.size());
    auto row = ais.gaAisListRows.begin();
    for (; row != ais.gaAisListRows.end() && !row->text.isEmpty(); ++row) {
        if (row->slot == 0) continue;  // she is gone
        *row = RowOf(ais.gaAisTargets[row->slot]);
        hasRow[row->slot] = true;
    }
    for (const AisTargetRecord& target : ais.gaAisTargets) {
        if (row == ais.gaAisListRows.end()) break;
        if (IsListed(target) && !hasRow[target.slot]) *row++ = RowOf(target);
    }
    return int(row - ais.gaAisListRows.begin());
}

}  // namespace zarvo::ais
