// The simulated boat on the active route.
#include <QScopeGuard>

#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/model/chart/state.h"
#include "program/model/common/arithmetic.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/own_ship.h"
#include "program/model/routes/leg.h"
#include "program/model/routes/simulated_way.h"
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

void SailRouteBack(Program& p) {
    common::ShowMessage(p,
                        {"Du har nådd eller passert siste rutepunkt.\n\nI simulator vil ruten bli reversert.",
                         "You have reached or passed the last route point.\n\nThe simulator will reverse the route."});
    p.routes.Reverse();
    p.routes.SetNext(1);
}

void ReachRoutePoint(Program& p) {
    if (p.routes.pointCount < 2) return;
    const bool last = p.routes.nextPoint >= p.routes.pointCount;
    const auto noted = qScopeGuard(
        [&p, before = routes::ActiveRoute(p.routes)] { p.Local<routes::SimulatedWay>().Note(before, p.routes); });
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
    MakeBoatTexts(nav);
    if (straight) {
        routes::FollowRoute(p);
    } else if (float(leg.distance) < p.routes.arrivalDistance) {
        ReachRoutePoint(p);
    }
}

routes::ActiveRoute RouteWithoutSimulator(Program& p) {
    return p.Local<routes::SimulatedWay>().AsUserLeft(UsersRoute(p));
}

void TakeBackSimulatedWay(Program& p) {
    routes::ActiveRoute& route = UsersRoute(p);
    const routes::ActiveRoute users = RouteWithoutSimulator(p);
    p.Local<routes::SimulatedWay>() = {};
    const bool turnedRound = users.turnedRound != route.turnedRound;
    if (!turnedRound && users.nextPoint == route.nextPoint) return;
    if (turnedRound && !p.marks.mobActive) p.routes.Reverse();  // with the selected point
    route.TakeBack(users);
    instruments::SetDataBoxTitles(p);
    RefreshDataBoxesWhenShown(p);
    p.chart.InvalidatePicture();
}

void TakeBackReckonedWay(Program& p) {
    routes::ActiveRoute& route = UsersRoute(p);
    const Position boat = p.navigation.Boat();
    if (p.Local<routes::SimulatedWay>().HasNewLine(route)) {
        route.KeepNextAhead(boat);
        p.chart.InvalidatePicture();
    }
    // Its end may have been reckoned too, and is told when she is there.
    if (!routes::IsInArrivalCircle(route, boat, p.routes.arrivalDistance) &&
        !routes::IsPastOnLeg(route, route.NextPlace(), boat))
        route.atEnd = false;
    const routes::ActiveRoute users = RouteWithoutSimulator(p);
    if (users.turnedRound != route.turnedRound || routes::IsStillOnLegOf(users, route, boat, p.routes.xteMargin)) {
        return TakeBackSimulatedWay(p);
    }
    p.Local<routes::SimulatedWay>() = {};
}

void AimAtNextRoutePoint(Program& p) {
    if (p.routes.HasPoint(p.routes.nextPoint)) p.navigation.boatCog = LegToNextPoint(p).WholeCourse();
}

}  // namespace zarvo::navigation
