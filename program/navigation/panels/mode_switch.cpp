// The two labels of the top strip that switch between the simulator and dead reckoning.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

// False when the simulator stays.
bool OfferDeadReckoning(Program& p) {
    State& nav = p.navigation;
    if (p.shell.searchAndRescueOn && p.chart.onDemoChart) return false;
    if (!common::Ask(p, tr("Do you want to\nenter DR mode and use dead reckoning?"),
                     tr("You must manually control boat speed and course."))) {
        return false;
    }
    LeaveFullChart(p);
    const bool steering = nav.boatSog >= kSpeedToAimAtPoint && p.routes.pointCount > 0;
    nav.boatCog = steering ? common::CourseDistance(nav.Boat(), p.routes.NextPlace()).WholeCourse() : 0;
    nav.boatSog = nav.reckonedSpeed;
    if (!nav.gpsFound && !p.chart.onDemoChart && !p.shell.searchAndRescueOn) {  // the start has done without one
        nav.lookingForGps = true;
        ais::OpenWaitingAisPort(p);
    }
    HandBoatToDeadReckoning(p);
    return true;
}

bool MayLeaveDeadReckoning(Program& p) {
    if (!p.navigation.Reckons()) return true;
    return common::Ask(p, tr("Do you want to stop dead reckoning \r\nand run the simulator?"),
                       tr("In simulator mode the boat mark will follow the route, also once the GPS is back."));
}

void ResumeSimulator(Program& p) {
    if (!p.navigation.Reckons()) return;
    p.navigation.gpsCheck = GpsCheck::Cancelled;
    HandBoatToSimulator(p);
}

void Release(Program& p, ControlId label) {
    if (p.ui.State() == WindowState::Normal) return;
    instruments::ShowDataBoxes(p);
    if (label == ctl::StopDeadReckoningLabel) {
        SwitchToSimulator(p);
    } else if (!p.navigation.Reckons() && !OfferDeadReckoning(p)) {
        return;
    }
    chart::DrawTheChart(p);
}

void Hover(Program& p, ControlId label) {
    if (common::IsPopupShown(p)) return;
    common::HideMousePanel(p);
    p.ui[ctl::PointerParkArea].Hide();
    p.ui[label].Light();
    common::SetPointerShape(p, common::kHandBlack);
    p.ui[ctl::ChartPicture].SetFocus();
}

}  // namespace

void SwitchToSimulator(Program& p) { chart::ClosePanel(p, ResumeSimulator, MayLeaveDeadReckoning); }

void ConnectModeSwitch(Program& p) {
    for (const ControlId label : {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel}) {
        p.ui[label].OnMouseUp([&p, label](const PointerState&) { Release(p, label); }).OnHover([&p, label] {
            Hover(p, label);
        });
    }
}

}  // namespace zarvo::navigation
