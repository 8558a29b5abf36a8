// Who is in the target table: a vessel takes a slot when it is first heard and loses it when it has fallen silent.
// Its name, type and size outlive the slot in the cache.
#pragma once

#include "program/model/ais/state.h"
#include "program/model/ais/static_cache.h"

namespace zarvo::ais {

// The slot of a vessel that is being heard; the lowest free one for a new vessel. 0 for MMSI 0 and when the table is
// full.
int SlotForMmsi(State& ais, int mmsi, const StaticCache& cache, Stamp now);

// For a vessel at this place that finds the table full: frees the slot of a vessel without a position, or else of the
// farthest one if that is farther off. The selected vessel and the followed ones stay.
void MakeRoomFor(State& ais, Position place, Position ownShip, const StaticCache& cache);

// Frees the slots of those silent for longer than timeoutSeconds.
void DropSilentTargets(State& ais, const StaticCache& cache, Stamp now);
void DropAllTargets(State& ais, const StaticCache& cache);

// Fills listBeingBuilt and listRows, and gives the number of rows.
int BuildTargetList(State& ais);
// Between two builds: each row keeps its place and shows its vessel's present name, and vessels that have come get a
// row at the end. Gives the number of rows.
int RenewTargetList(State& ais);

}  // namespace zarvo::ais
