// Who moves the boat during a man-overboard search without a GPS, and after it.
#include <utility>

#include "program/model/common/units.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {

RunModeBeforeSearch TakeOverFromSimulator(Program& p) {
    State& boat = p.navigation;
    if (!boat.Simulates()) return {};
    const bool gpsCheckRan = std::exchange(boat.lookingForGps, false);
    boat.boatCog = boat.reckonedCourse %= common::kFullCircle;
    boat.boatSog = boat.reckonedSpeed;
    HandBoatToDeadReckoning(p);
    return {.simulator = true, .gpsCheckRan = gpsCheckRan};
}

void RestoreRunMode(Program& p, RunModeBeforeSearch before) {
    State& boat = p.navigation;
    if (boat.Simulates()) {
        HandBoatToDeadReckoning(p);
    } else if (boat.Reckons() && before.simulator) {
        HandBoatToSimulator(p);
    }
    if (before.simulator && !boat.InGpsMode()) boat.lookingForGps = before.gpsCheckRan;
}

}  // namespace zarvo::navigation
