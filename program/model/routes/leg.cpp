#include "program/model/routes/leg.h"

#include <cmath>

#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"

namespace zarvo::routes {
namespace {

using common::AngleDifference;
using common::CourseDistance;

constexpr int kAbeam = 90;
constexpr int kWellAside = 45;
constexpr double kClose = 0.1;        // miles
constexpr float kSteerageWay = 0.5F;  // knots

// A leg between two points on one spot has none.
bool HasCourse(const ActiveRoute& route) { return HasLeg(route) && LegStart(route) != route.NextPlace(); }
common::Leg ActiveLeg(const ActiveRoute& route) { return CourseDistance(LegStart(route), route.NextPlace()); }

// Positive right of the leg.
double CrossTrack(const common::Leg& leg, const common::Leg& toBoat) {
    const double offLeg = (toBoat.course - leg.course) * common::kDegreesToRadians;
    const double sine = std::sin(toBoat.distance * common::kNmToRadians) * std::sin(offLeg);
    return common::ArcSin(sine) * common::kRadiansToNm;
}

}  // namespace

Position LegStart(const ActiveRoute& route) {
    if (route.ownLegStart) return *route.ownLegStart;
    int point = route.nextPoint - 1;
    while (point > 1 && route.PlaceOf(point) == route.NextPlace()) --point;
    return route.PlaceOf(point);
}

bool HasLeg(const ActiveRoute& route) {
    return route.HasPoint(route.nextPoint) && (route.nextPoint > 1 || route.ownLegStart);
}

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

bool IsInArrivalCircle(const ActiveRoute& route, Position boat, float radius) {
    return float(common::MilesBetween(boat, route.NextPlace())) < radius;
}

bool IsPastOnLeg(const ActiveRoute& route, Position place, Position boat) {
    return HasCourse(route) &&
           AngleDifference(CourseDistance(boat, place).WholeCourse(), ActiveLeg(route).WholeCourse()) > kAbeam;
}

bool LiesAheadOnLeg(const ActiveRoute& route, Position boat) {
    return HasCourse(route) &&
           AngleDifference(CourseDistance(boat, route.NextPlace()).course, ActiveLeg(route).course) <= kWellAside;
}

bool HeadsForNext(const ActiveRoute& route, const Sighting& boat) {
    return MakesWay(boat) && common::MilesBetween(boat.place, route.NextPlace()) < kClose &&
           !LiesAstern(route.NextPlace(), boat.place, boat.course);
}

bool HasPassedNextPoint(const ActiveRoute& route, const Boat& boat) {
    const Position next = route.NextPlace();
    const bool sure = !boat.HasJumped();
    if (IsPastOnLeg(route, next, boat.now.place)) return sure || IsPastOnLeg(route, next, boat.before.place);
    return route.headedForNext && sure && HasCourse(route) && MakesWay(boat.now) &&
           LiesAstern(next, boat.now.place, boat.now.course) &&
           common::MilesBetween(next, boat.now.place) > common::MilesBetween(next, boat.before.place);
}

bool CutsCorner(const ActiveRoute& route, const Sighting& boat) {
    const int following = FollowingPoint(route);
    return HasLeftRoute(route, boat, 0) && route.HasPoint(following) &&
           AngleDifference(CourseDistance(boat.place, route.PlaceOf(following)).course, boat.course) <= kWellAside;
}

bool HasLeftRoute(const ActiveRoute& route, const Sighting& boat, float margin) {
    return HasLeg(route) && !route.isDirect && !route.atEnd && MakesWay(boat) &&
           std::abs(SignedCrossTrack(route, boat.place)) > margin &&
           LiesAstern(route.NextPlace(), boat.place, boat.course);
}

double MilesOffLine(Position from, Position to, Position boat) {
    const common::Leg line = CourseDistance(from, to), toBoat = CourseDistance(from, boat);
    if (from == to || AngleDifference(toBoat.course, line.course) > kAbeam) return toBoat.distance;
    const common::Leg back = CourseDistance(to, boat);
    if (AngleDifference(back.course, CourseDistance(to, from).course) > kAbeam) return back.distance;
    return std::abs(CrossTrack(line, toBoat));
}

int TurnToNextPoint(const ActiveRoute& route, Position boat, int cog) {
    const int course = CourseDistance(boat, route.NextPlace()).WholeCourse();
    const int turn = common::SignedAngleDifference(common::NormaliseAngle(cog), course);
    return turn == 0 ? 1 : turn;
}

bool LiesAstern(Position place, Position boat, int cog) {
    return AngleDifference(CourseDistance(boat, place).course, cog) > kAbeam;
}

bool MakesWay(const Sighting& boat) { return boat.knots >= kSteerageWay; }

int NearestPoint(const ActiveRoute& route, Position boat, int first, int last) {
    int nearest = first;
    for (int point = first + 1; point <= last; ++point) {
        if (common::MilesBetween(boat, route.PlaceOf(point)) < common::MilesBetween(boat, route.PlaceOf(nearest)))
            nearest = point;
    }
    return nearest;
}

}  // namespace zarvo::routes
