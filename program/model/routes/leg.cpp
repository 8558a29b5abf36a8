#include "program/model/routes/leg.h"

#include <algorithm>
#include <cmath>

#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"

namespace zarvo::routes {
namespace {

using common::AngleDifference;
using common::CourseDistance;

constexpr int kAbeam = 90;
constexpr float kSpeedToSailRoute = 0.5F;  // knots

common::Leg ActiveLeg(const ActiveRoute& route) { return CourseDistance(LegStart(route), route.NextPlace()); }

// Positive right of the leg.
double CrossTrack(const common::Leg& leg, const common::Leg& toBoat) {
    const double offLeg = (toBoat.course - leg.course) * common::kDegreesToRadians;
    const double sine = std::sin(toBoat.distance * common::kNmToRadians) * std::sin(offLeg);
    return common::ArcSin(sine) * common::kRadiansToNm;
}

// From the line itself, not from its extension.
double MilesOffLine(Position from, Position to, Position boat) {
    const common::Leg line = CourseDistance(from, to), toBoat = CourseDistance(from, boat);
    if (from == to || AngleDifference(toBoat.course, line.course) > kAbeam) return toBoat.distance;
    const common::Leg back = CourseDistance(to, boat);
    if (AngleDifference(back.course, CourseDistance(to, from).course) > kAbeam) return back.distance;
    return std::abs(CrossTrack(line, toBoat));
}

// The way she sails, as far as that can be told.
bool LeadsHerWay(Position from, Position to, const Sighting& boat) {
    return !MakesWay(boat) || AngleDifference(CourseDistance(from, to).course, boat.course) <= kAbeam;
}

}  // namespace

bool HasLeg(const RoutePlan& plan, const Way& way) {
    return plan.HasPoint(way.nextPoint) && (way.nextPoint > 1 || way.ownLegStart);
}

Position LegStart(const RoutePlan& plan, const Way& way) {
    if (way.ownLegStart) return *way.ownLegStart;
    int point = way.nextPoint - 1;
    while (point > 1 && plan.PlaceOf(point) == plan.PlaceOf(way.nextPoint)) --point;
    return plan.PlaceOf(point);
}

bool HasCourse(const ActiveRoute& route) { return HasLeg(route) && LegStart(route) != route.NextPlace(); }

int FollowingPoint(const ActiveRoute& route) {
    int point = route.nextPoint + 1;
    while (route.HasPoint(point) && route.PlaceOf(point) == route.NextPlace()) ++point;
    return point;
}

float SignedCrossTrack(const ActiveRoute& route, Position boat) {
    if (!HasCourse(route) || boat == LegStart(route)) return 0;
    return float(CrossTrack(ActiveLeg(route), CourseDistance(LegStart(route), boat)));
}

float CrossTrackError(const ActiveRoute& route, Position boat) {
    if (!HasCourse(route)) return 0;
    const common::Leg toNext = CourseDistance(boat, route.NextPlace());
    const bool past = AngleDifference(toNext.course, ActiveLeg(route).course) > kAbeam;
    return past ? float(toNext.distance) : SignedCrossTrack(route, boat);
}

QString OffCourseText(float error, int unit) {
    return common::DistanceStringRough(std::abs(error), unit, common::kSmallUnitBelow);
}

bool IsPastOnLeg(const ActiveRoute& route, Position place, Position boat) {
    return HasCourse(route) &&
           AngleDifference(CourseDistance(boat, place).WholeCourse(), ActiveLeg(route).WholeCourse()) > kAbeam;
}

bool HeadsForNext(const ActiveRoute& route, const Sighting& boat) {
    constexpr double kClose = 0.1;  // miles
    return MakesWay(boat) && common::MilesBetween(boat.place, route.NextPlace()) < kClose &&
           !LiesAstern(route.NextPlace(), boat.place, boat.course);
}

bool HasLeftRoute(const ActiveRoute& route, const Sighting& boat, float margin) {
    return HasLeg(route) && !route.isDirect && !route.atEnd && MakesWay(boat) &&
           std::abs(SignedCrossTrack(route, boat.place)) > margin &&
           LiesAstern(route.NextPlace(), boat.place, boat.course);
}

int TurnToNextPoint(const ActiveRoute& route, Position boat, int cog) {
    const int course = CourseDistance(boat, route.NextPlace()).WholeCourse();
    const int turn = common::SignedAngleDifference(common::NormaliseAngle(cog), course);
    return turn == 0 ? 1 : turn;
}

bool LiesAstern(Position place, Position boat, int cog) {
    return AngleDifference(CourseDistance(boat, place).course, cog) > kAbeam;
}

bool MakesWay(const Sighting& boat) { return boat.knots >= kSpeedToSailRoute; }

bool IsOnLeg(const ActiveRoute& route, const Sighting& boat, double aside) {
    const Position start = LegStart(route), end = route.NextPlace();
    return HasLeg(route) && !route.atEnd && MilesOffLine(start, end, boat.place) <= aside &&
           LeadsHerWay(start, end, boat);
}

double Misfit(Position from, Position to, const Sighting& boat) {
    const double off = MilesOffLine(from, to, boat.place);
    if (!MakesWay(boat)) return off;
    return off + kOffHerLeg * AngleDifference(CourseDistance(from, to).course, boat.course) / kAbeam;
}

std::optional<int> BestLeg(const RoutePlan& plan, const Sighting& boat, std::pair<int, int> legs, double misfit) {
    std::optional<int> best;
    for (int leg = std::max(legs.first, 2); leg <= legs.second; ++leg) {
        const Position start = plan.PlaceOf(leg - 1), end = plan.PlaceOf(leg);
        if (!LeadsHerWay(start, end, boat)) continue;
        if (const double its = Misfit(start, end, boat); its < misfit) misfit = its, best = leg;
    }
    return best;
}

}  // namespace zarvo::routes
