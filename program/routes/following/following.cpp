// The watch's steps along the route: arrival at its points, the cross-track error with
// its warning, and the progress values.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/model/marks/state.h"
#include "program/model/routes/leg.h"
#include "program/model/routes/progress.h"
#include "program/model/routes/simulated_way.h"
#include "program/model/settings/state.h"
#include "program/routes/internal.h"
#include "program/routes/table/speed_box.h"

namespace zarvo::routes {
namespace {

constexpr float kSlowUpTo = 11;  // knots
constexpr int kCallsPerLookWhenSlow = 10;
constexpr int kCallsPerXte = 3;

struct CourseChange {
    Position towards;
    TextPair warning;
};

struct Following {
    int slowCalls = 0;
    int xteCalls = 0;
    bool warningShown = false;
    std::optional<Position> pointAstern;       // at the last look
    std::optional<CourseChange> courseChange;  // the latest that was warned of
};

// True once in `period` calls.
bool IsTurnOf(int& calls, int period) {
    calls = (calls + 1) % period;
    return calls == 0;
}

bool ShouldLook(Program& p) {
    // An autopilot must not be sent back to a point that the boat has passed.
    const bool steering = p.routes.autopilotOn && !p.navigation.simulating;
    auto& following = p.Local<Following>();
    return steering || p.navigation.boatSog > kSlowUpTo || following.pointAstern ||
           IsTurnOf(following.slowCalls, kCallsPerLookWhenSlow);
}

void WakeScreen(Program& p) {
    p.ui[ctl::PointerParkArea].Hide();
    common::NoteActivity(p);
}

void WarnOfCourseChange(Program& p) {
    WakeScreen(p);
    const int turn = TurnToFollowingPoint(p.routes, p.navigation.Boat(), p.navigation.MeanWay().course);
    const QString point = QString::number(FollowingPoint(p.routes));
    const QString degrees = QString::number(std::abs(turn)) + common::kDegreeSign;
    const TextPair warning =
        TextPair{"ADVARSEL!\r\nAutopiloten vil styre mot RP-" + point + " og endre kurs " + degrees + " mot ",
                 "WARNING!\r\nThe autopilot will head for RP-" + point + " and change course " + degrees + " to "} +
        (turn > 0 ? TextPair{"BABORD", "PORT"} : TextPair{"STYRBORD", "STARBOARD"});
    p.Local<Following>().courseChange = {p.routes.PlaceOf(FollowingPoint(p.routes)), warning};
    common::PlaySound(p, SoundName::Alarm);
    if (p.ui[ctl::MessagePanel].Visible())
        p.ui[ctl::MessageText].SetCaption(warning);
    else
        common::ShowMessage(p, warning);
    common::NoteActivity(p);
}

void EndRoute(Program& p) {
    State& route = p.routes;
    const bool simulator = p.navigation.simulating;
    WakeScreen(p);
    route.announcedEnd = route.pointCount;
    if (!route.autopilotOn) {
        const TextPair reached{"Du har nådd eller passert siste rutepunkt.\r\n",
                               "You have reached or passed the last route point.\r\n"};
        const TextPair reversal{"I simulator vil ruten bli reversert.", "The simulator will reverse the route."};
        return common::ShowMessage(p, simulator ? reached + reversal : reached);
    }
    StopAutopilotOutput(p);
    route.NoteArrival();
    chart::RedrawInFull(p);
    CallCrewToHelm(p, TextPair{"RUTEN ER SLUTT!\r\n", "END OF ROUTE!\r\n"} + TakeTheHelmText(),
                   simulator
                       ? TextPair{"Autopilot-simulatoren lukkes.\r\nRuten reverseres.",
                                  "Autopilot simulator will close.\r\nThe route will be reversed."}
                       : TextPair{"Zarvo's autopilotkontroll avsluttes.", "Zarvo's autopilot control is turned off."});
}

void ShowArrival(Program& p, bool withSound) {
    State& route = p.routes;
    chart::RedrawInFull(p);
    instruments::SetDataBoxTitles(p);
    if (withSound && !route.autopilotOn) common::PlaySound(p, SoundName::Notify);
    if (p.ui[ctl::MenuPanel].Visible())
        p.navigation.renewDataBoxesAfterMenu = true;
    else
        instruments::RefreshDataBoxes(p);
    if (p.ui[ctl::RouteTable].Visible() && route.tableStartsAtBoat) {
        ShowRouteTable(p, true, ReadSpeed(p.ui[ctl::RouteTableSpeed]));
    }
}

enum class Reached { ByDistance, ByPassing };

// False when following ends for this call.
bool Arrive(Program& p, Reached how) {
    State& route = p.routes;
    const int following = FollowingPoint(route);
    if (!route.HasPoint(following)) {
        route.SetNext(route.pointCount);
        EndRoute(p);
        return false;
    }
    if (route.autopilotOn) WarnOfCourseChange(p);
    const ActiveRoute before = route;
    route.SetNext(following);
    if (p.navigation.deadReckoning) p.Local<SimulatedWay>().Note(before, route);
    (how == Reached::ByDistance ? route.arrivalCircleEntered : route.perpendicularPassed) = true;
    ShowArrival(p, how == Reached::ByDistance);
    return true;
}

void HideOffCourseWarning(Program& p) {
    p.ui[ctl::OffCoursePanel].Hide();
    common::ArrangeTopPanels(p);
    chart::RedrawInFull(p);
}

void PointNeedleAtNextPoint(Program& p) {
    const int bearing = common::CourseDistance(p.navigation.Boat(), p.routes.NextPlace()).WholeCourse();
    instruments::DrawXteIndicator(p, common::SignedAngleDifference(p.navigation.boatCog, bearing));
}

void WatchMargin(Program& p) {
    bool& shown = p.Local<Following>().warningShown;
    if (std::abs(p.routes.xte) <= p.routes.xteMargin) {
        if (std::exchange(shown, false)) HideOffCourseWarning(p);
        return;
    }
    shown = true;
    const QString distance = OffCourseText(p.routes.xte, p.settings.distanceUnit);
    if (!distance.isEmpty()) {
        p.ui[ctl::OffCourseText].SetCaption(TextPair{"Ute av kurs\r\n", "XTE: \r\n"} + distance);
    }
    if (p.ui[ctl::OffCoursePanel].Visible()) return;
    p.ui[ctl::OffCoursePanel].Show();
    common::ArrangeTopPanels(p);
}

}  // namespace

void FollowRoute(Program& p) {
    State& route = p.routes;
    if (p.marks.mobActive || !ShouldLook(p) || route.pointCount == 0) return;
    if (route.announcedEnd == route.pointCount && route.nextPoint == route.pointCount) return;
    route.announcedEnd = 0;
    // The crew may have chosen another point meanwhile.
    const std::optional<CourseChange>& change = p.Local<Following>().courseChange;
    if (change && change->towards != route.NextPlace()) WithdrawCourseChangeWarning(p);

    if (!IsInArrivalCircle(route, p.navigation.Boat(), route.arrivalDistance)) {
        route.arrivalCircleEntered = false;
    } else if (!Arrive(p, Reached::ByDistance)) {
        return;
    }
    // A point counts as passed at the second look: one wild fix must not send the boat to the following one.
    const auto astern =
        HasPassedNextPoint(route, p.navigation.Boat()) ? std::optional(route.NextPlace()) : std::nullopt;
    const bool stillAstern = std::exchange(p.Local<Following>().pointAstern, astern) == astern;
    if (!astern)
        route.perpendicularPassed = false;
    else if (stillAstern)
        Arrive(p, Reached::ByPassing);
}

void SteerToNearestRoutePoint(Program& p) {
    const Position boat = p.navigation.Boat();
    p.routes.SetNext(PointAhead(p.routes, boat, p.navigation.boatCog));
    KeepNextPointAhead(p.routes, boat);
}

void LetGoOfRoutePoint(Program& p, Position place) {
    State& route = p.routes;
    const Position boat = p.navigation.Boat();
    const int number = route.selectedPoint, next = route.nextPoint;
    const bool isNew = route.pointIsNew;
    route.DropPoint();
    route.Move(number, place);
    if (isNew && route.HasPoint(number)) {
        const RoutePointRecord point = route.routePoints[number];
        route.Remove(number);
        InsertOnWay(route, number, point, boat);
    }
    const bool movesLeg = number == route.nextPoint || number + 1 == route.nextPoint;
    if (movesLeg && (route.autopilotOn || HasPassedNextPoint(route, boat))) KeepNextPointAhead(route, boat);
    if (route.nextPoint != next) instruments::RenewDataBoxes(p);
}

void RemoveRoutePoint(Program& p, int number) {
    State& route = p.routes;
    const bool wasNext = number == route.nextPoint;
    const bool wasLast = number == route.pointCount;
    route.Remove(number);
    if (!wasNext) return;
    if (!wasLast)
        KeepNextPointAhead(route, p.navigation.Boat());
    else if (route.autopilotOn)
        EndRoute(p);
}

void WithdrawCourseChangeWarning(Program& p) {
    if (const auto change = std::exchange(p.Local<Following>().courseChange, {}))
        common::WithdrawMessage(p, change->warning);
}

void ComputeXte(Program& p) {
    State& route = p.routes;
    if (p.marks.mobActive) {
        if (p.ui[ctl::OffCoursePanel].Visible()) HideOffCourseWarning(p);
        route.xte = 0;
        return PointNeedleAtNextPoint(p);
    }
    if (route.pointCount == 0) {
        route.xte = 0;
        p.ui[ctl::OffCoursePanel].Hide();
        return instruments::DrawXteIndicator(p, instruments::kNoSteering);
    }
    PointNeedleAtNextPoint(p);
    if (IsTurnOf(p.Local<Following>().xteCalls, kCallsPerXte)) {
        route.xte = CrossTrackError(route, p.navigation.Boat());
    }
    if (route.xteWarningOn) WatchMargin(p);  // after it, so that the data box says the same
}

void RefreshRouteProgress(Program& p, float speed) {
    State& route = p.routes;
    if (route.pointCount == 0) {
        route.distanceToEnd = 0;
        return;
    }
    static_cast<RouteProgress&>(route) = ProgressOf(route, p.navigation.Boat(), speed, p.clock.LocalTime());
    RenewPointInfo(p);
    RenewRouteTable(p);
}

}  // namespace zarvo::routes
