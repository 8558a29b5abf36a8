// Who moves the boat during a man-overboard search without a GPS, and after it.
#include <utility>

#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"
#include "program/settings/state.h"

namespace zarvo::navigation {
namespace {

void HandBoatToDeadReckoning(Program& p) {
    p.navigation.RunOnDeadReckoning();
    if (ShowMoveBoatButton(p)) common::ArrangeToolPanels(p);
    p.ui[ctl::VmgPanel].Hide();
    p.ui[ctl::DeadReckoningPanel].Show().Raise();
    common::ShowModeSwitch(p, true);
}

void HandBoatToSimulator(Program& p) {
    p.navigation.RunAsSimulator();
    RestoreMousePanelPlace(p);
    p.ui[ctl::DeadReckoningPanel].Hide();
    common::ShowModeSwitch(p, false);
}

}  // namespace

RunModeBeforeSearch TakeOverFromSimulator(Program& p) {
    State& boat = p.navigation;
    if (!boat.gbSimulator) return {};
    const bool gpsCheckRan = std::exchange(boat.gbGpsCheckRunning, false);
    HandBoatToDeadReckoning(p);
    boat.gnDrCourse %= common::kFullCircle;
    boat.gnBoatCog = boat.gnDrCourse;
    p.ui[ctl::SimSpeedBar].SetValue(text::RoundToInt(settings::kSimSpeedStepsPerKnot * boat.gnDrSpeed));
    boat.gnBoatSog = boat.gnDrSpeed;
    p.ui[ctl::SimSpeed].SetCaption(text::Format(boat.gnBoatSog, "#0.0"));
    ShowDrCourseAndSpeed(p);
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
