// Who moves the boat during a man-overboard search without a GPS, and after it.
#include <utility>

#include "program/model/common/units.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {

RunModeBeforeSearch TakeOverFromSimulator(Program& p) {
    State& boat = p.navigation;
    if (!boat.gbSimulator) return {};
    const bool gpsCheckRan = std::exchange(boat.gbGpsCheckRunning, false);
    boat.gnBoatCog = boat.gnDrCourse %= common::kFullCircle;
    boat.gnBoatSog = boat.gnDrSpeed;
    HandBoatToDeadReckoning(p);
    return {.simulator = true, .gpsCheckRan = gpsCheckRan};
}

void RestoreRunMode(Program& p, RunModeBeforeSearch before) {
    State& boat = p.navigation;
    if (boat.gbSimulator) {
        HandBoatToDeadReckoning(p);
    } else if (boat.gbDeadReckoning && before.simulator) {
        HandBoatToSimulator(p);
    }
    if (before.simulator && !boat.InGpsMode()) boat.gbGpsCheckRunning = before.gpsCheckRan;
}

}  // namespace zarvo::navigation
