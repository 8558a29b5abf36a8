// The simulated boat on the active route.
#include "program/common/questions/message_panel.h"
#include "program/instruments/instruments.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/own_ship.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::navigation {
namespace {

common::Leg LegToNextPoint(const Program& p) {
    return common::CourseDistance(p.navigation.Boat(), p.routes.NextPlace());
}

// The user's, also while a man-overboard search steers by its own.
routes::ActiveRoute& UsersRoute(Program& p) { return p.marks.mobActive ? p.marks.routePutAside : p.routes; }

// A GPS takes over, and shows how far she has really come.
void GiveBack(Program& p, const std::function<void(routes::ActiveRoute&)>& change) {
    change(UsersRoute(p));
    instruments::SetDataBoxTitles(p);
    RefreshDataBoxesWhenShown(p);
    p.chart.InvalidatePicture();
}

void SailRouteBack(Program& p) {
    common::ShowMessage(
        p, tr("You have reached or passed the last route point.\n\nThe simulator will reverse the route."));
    p.routes.SailBack();
}

void ReachRoutePoint(Program& p) {
    if (p.routes.pointCount < 2) return;
    const bool last = p.routes.nextPoint >= p.routes.pointCount;
    p.routes.LeaveFix({.place = p.navigation.Boat()});
    routes::FollowRoute(p);
    if (!last) {
        BeginSimulatedTurn(p.navigation, LegToNextPoint(p).course);
    } else if (p.routes.autopilotOn) {
        return;
    } else {
        SailRouteBack(p);
    }
    instruments::SetDataBoxTitles(p);
    RefreshDataBoxesWhenShown(p);
}

}  // namespace

void SimulatorStep(Program& p, bool straight) {
    State& nav = p.navigation;
    const common::Leg leg = straight ? common::Leg{} : LegToNextPoint(p);
    const double direction = SteerSimulatedBoat(nav, straight ? std::nullopt : std::optional(leg.course));
    if (!AdvanceSimulatedBoat(nav, direction, p.clock.Now())) return;
    if (!nav.lastHeadingAt) {  // no real compass
        nav.compassHeading = common::NormaliseAngle(nav.boatCog - p.instruments.boatVariation.degrees);
        nav.headingIsMagnetic = true;
    }
    if (!nav.lastWaterSpeedAt) nav.waterSpeed = nav.boatSog;  // no real log
    MakeBoatTexts(nav);
    if (straight) {
        routes::FollowRoute(p);
    } else if (float(leg.distance) < p.routes.arrivalDistance) {
        ReachRoutePoint(p);
    }
}

routes::ActiveRoute RouteWithoutSimulator(Program& p) { return UsersRoute(p).AsUserLeft(); }

void TakeBackSimulatedWay(Program& p) {
    GiveBack(p, [](routes::ActiveRoute& route) { route.TakeBack(route.AsUserLeft()); });
}

void BeginRouteAfresh(Program& p) {
    GiveBack(p, [](routes::ActiveRoute& route) {
        route.TakeBack(route.AsUserLeft());
        route.SetNext(1);
    });
}

void TakeBackReckonedWay(Program& p) {
    const routes::Sighting boat = routes::BoatNow(p);
    GiveBack(p, [&](routes::ActiveRoute& route) { route.RegainFix(boat); });
}

void TakeCrewsFix(Program& p) {
    const routes::Sighting boat{.place = p.navigation.Boat(), .at = p.clock.Now()};
    GiveBack(p, [&](routes::ActiveRoute& route) { route.RegainFix(boat); });
}

void AimAtNextRoutePoint(Program& p) {
    if (p.routes.HasPoint(p.routes.nextPoint)) p.navigation.boatCog = LegToNextPoint(p).WholeCourse();
}

}  // namespace zarvo::navigation
