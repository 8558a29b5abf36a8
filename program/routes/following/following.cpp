// The watch's steps along the route: arrival at its points, the cross-track error with
// its warning, and the progress values.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/instruments/instruments.h"
#include "program/model/routes/leg.h"
#include "program/model/routes/progress.h"
#include "program/routes/internal.h"
#include "program/routes/table/speed_box.h"

namespace zarvo::routes {
namespace {

constexpr float kSlowUpTo = 11;  // knots
constexpr int kCallsPerLookWhenSlow = 10;
constexpr int kCallsPerXte = 3;

constexpr double kLongAwaySeconds = 600;
constexpr std::chrono::seconds kMeanWay{10};
constexpr double kSameAnnouncementSeconds = 60;
constexpr double kTurnTakesSeconds = 300;
constexpr int kOtherCourse = 10;  // degrees

struct CourseChange {
    int course = 0;
    Stamp at;
    QString warning;
};

struct Following {
    int slowCalls = 0;
    int xteCalls = 0;
    bool warningShown = false;
    Boat seen;  // by the last two fixes
    Stamp jumpedAt;
    std::optional<Stamp> calledAt;             // each second, unless the PC sleeps or the simulator steers
    bool wasLongAway = false;                  // asleep or off, until a fix shows where she has got to
    std::optional<Position> steersTo;          // since the last look
    std::optional<CourseChange> courseChange;  // the latest that was warned of
};

// True once in `period` calls.
bool IsTurnOf(int& calls, int period) {
    calls = (calls + 1) % period;
    return calls == 0;
}

bool ShouldLook(Program& p) {
    // An autopilot must not be sent back to a point that the boat has passed.
    const bool steering = p.routes.autopilotOn && !p.navigation.Simulates();
    return steering || p.navigation.boatSog > kSlowUpTo ||
           IsTurnOf(p.Local<Following>().slowCalls, kCallsPerLookWhenSlow);
}

void NoteAbsence(Program& p) {
    auto& following = p.Local<Following>();
    const auto last = std::exchange(following.calledAt, p.clock.Now());
    const double seconds =
        last ? p.clock.SecondsSince(std::max(*last, p.navigation.simulatorSteppedAt)) : double(p.shell.secondsOff);
    if (seconds >= kLongAwaySeconds) following.wasLongAway = true;
}

// A restart is a silence of the GPS like any other.
Sighting SeenBeforeStart(const Program& p, Sighting first) {
    if (const auto& fix = p.shell.lastPosition.fix) {
        first.place = fix->place;
        first.at -= std::chrono::seconds(std::max<qint64>(p.shell.secondsOff, 0));
    }
    return first;
}

// Tells the route of each new fix.
Boat SeeBoat(Program& p) {
    const Sighting now = BoatNow(p);
    if (!p.navigation.InGpsMode() || now.at == Stamp()) return {now, now};
    Boat& seen = p.Local<Following>().seen;
    if (now.at == seen.now.at) return seen;
    seen = {now, seen.now.at == Stamp() ? SeenBeforeStart(p, now) : seen.now};
    Stamp& jumpedAt = p.Local<Following>().jumpedAt;
    if (seen.HasJumped()) jumpedAt = now.at;
    seen.wayIsKnown = now.at - jumpedAt >= kMeanWay;
    if (!seen.wayIsKnown) seen.now.knots = 0;
    if (p.marks.mobActive) return seen;
    p.routes.See(seen);
    if (std::exchange(p.Local<Following>().wasLongAway, false) && HasLeftRoute(p.routes, now, p.routes.xteMargin))
        p.routes.Join(now);
    return seen;
}

void WakeScreen(Program& p) {
    p.ui[ctl::PointerParkArea].Hide();
    common::NoteActivity(p);
}

// On a dense route there is always a next point, a few degrees aside.
void WarnOfCourseChange(Program& p) {
    std::optional<CourseChange>& last = p.Local<Following>().courseChange;
    // The leg's: on a dense route the next point lies anywhere from a boat that is a little aside.
    const int course = common::CourseDistance(LegStart(p.routes), p.routes.NextPlace()).WholeCourse();
    if (last && p.clock.SecondsSince(last->at) < kSameAnnouncementSeconds &&
        common::AngleDifference(last->course, course) < kOtherCourse)
        return;
    WakeScreen(p);
    const int turn = TurnToNextPoint(p.routes, p.navigation.Boat(), p.navigation.MeanWay().course);
    const QString point = QString::number(p.routes.nextPoint);
    const QString degrees = QString::number(std::abs(turn)) + common::kDegreeSign;
    const QString warning =
        tr("WARNING!\r\nThe autopilot will head for RP-%1 and change course %2 to ").arg(point, degrees) +
        (turn > 0 ? tr("PORT") : tr("STARBOARD"));
    last = {course, p.clock.Now(), warning};
    common::PlaySound(p, SoundName::Alarm);
    if (p.ui[ctl::MessagePanel].Visible())
        p.ui[ctl::MessageText].SetCaption(warning);
    else
        common::ShowMessage(p, warning);
    common::NoteActivity(p);
}

void EndRoute(Program& p) {
    State& route = p.routes;
    const bool simulator = p.navigation.Simulates();
    WakeScreen(p);
    if (!route.autopilotOn) {
        const QString reached = tr("You have reached or passed the last route point.\r\n");
        const QString reversal = tr("The simulator will reverse the route.");
        return common::ShowMessage(p, simulator ? reached + reversal : reached);
    }
    StopAutopilotOutput(p);
    route.NoteArrival();
    chart::RedrawInFull(p);
    CallCrewToHelm(p, tr("END OF ROUTE!\r\n") + TakeTheHelmText(),
                   simulator ? tr("Autopilot simulator will close.\r\nThe route will be reversed.")
                             : tr("Zarvo's autopilot control is turned off."));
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

void HideOffCourseWarning(Program& p) {
    p.ui[ctl::OffCoursePanel].Hide();
    chart::RedrawInFull(p);
}

void PointNeedleAtNextPoint(Program& p) {
    const int bearing = common::CourseDistance(p.navigation.Boat(), p.routes.NextPlace()).WholeCourse();
    instruments::DrawXteIndicator(p, common::SignedAngleDifference(p.navigation.boatCog, bearing));
}

void WatchMargin(Program& p) {
    bool& shown = p.Local<Following>().warningShown;
    if (p.routes.atEnd || std::abs(p.routes.xte) <= p.routes.xteMargin) {
        if (std::exchange(shown, false)) HideOffCourseWarning(p);
        return;
    }
    shown = true;
    const QString distance = OffCourseText(p.routes.xte, p.settings.distanceUnit);
    if (!distance.isEmpty()) {
        p.ui[ctl::OffCourseText].SetCaption(tr("XTE: \r\n") + distance);
    }
    p.ui[ctl::OffCoursePanel].Show();
}

}  // namespace

Sighting BoatNow(const Program& p) {
    const navigation::State& boat = p.navigation;
    const navigation::Motion way = boat.MeanWay();
    return {boat.Boat(), way.course, way.speed, boat.InGpsMode() ? boat.fix.heardAt : p.clock.Now()};
}

void FollowRoute(Program& p) {
    State& route = p.routes;
    NoteAbsence(p);
    std::optional<Position>& steersTo = p.Local<Following>().steersTo;
    const auto& change = p.Local<Following>().courseChange;
    const bool hasTurned = change && p.clock.SecondsSince(change->at) > kTurnTakesSeconds;
    // The crew may also have chosen another point.
    if (hasTurned || steersTo != route.NextPlace()) WithdrawCourseChangeWarning(p);
    const int next = route.nextPoint;
    const bool wasAtEnd = route.atEnd;
    const Boat boat = SeeBoat(p);
    if (p.marks.mobActive) return;
    if (p.navigation.Reckons()) route.LeaveFix(boat.now);  // it may have become the active one since
    Passed passed;
    if (ShouldLook(p)) {
        passed = route.PassPoints(boat, route.arrivalDistance, !route.autopilotOn);
        route.arrivalCircleEntered = passed.inCircle;
        route.perpendicularPassed = passed.abeam;
    }
    steersTo = route.NextPlace();
    if (route.atEnd && !wasAtEnd) return EndRoute(p);
    if (route.nextPoint == next) return;
    if (route.autopilotOn) WarnOfCourseChange(p);
    ShowArrival(p, passed.inCircle);
}

void SteerToNearestRoutePoint(Program& p) { p.routes.Join(BoatNow(p)); }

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
        route.InsertOnWay(number, point, boat);
        route.selectedPoint = number;
    }
    if (number == route.nextPoint || number + 1 == route.nextPoint) route.KeepNextAhead(boat);
    if (route.nextPoint != next) instruments::RenewDataBoxes(p);
}

void RemoveRoutePoint(Program& p, int number) {
    State& route = p.routes;
    const bool wasNext = number == route.nextPoint;
    const bool wasLast = number == route.pointCount;
    route.Remove(number);
    if (route.selectedPoint == 0) route.DropPoint();  // it may have been this one that is carried
    if (!wasNext) return;
    if (!wasLast) return route.KeepNextAhead(p.navigation.Boat());
    if (!route.autopilotOn) return;
    route.SetNext(route.pointCount + 1);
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
    if (!IsTurnOf(p.Local<Following>().xteCalls, kCallsPerXte)) return;
    route.xte = CrossTrackError(route, p.navigation.Boat());
    if (route.xteWarningOn) WatchMargin(p);  // never by an error of another leg
}

void RefreshRouteProgress(Program& p, float speed) {
    State& route = p.routes;
    RenewPointInfo(p);
    if (route.pointCount == 0) {
        route.distanceToEnd = 0;
        return;
    }
    static_cast<RouteProgress&>(route) = ProgressOf(route, p.navigation.Boat(), speed, p.clock.LocalTime());
    RenewRouteTable(p);
}

}  // namespace zarvo::routes
