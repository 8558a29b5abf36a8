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

// A leg between two points on one spot has none.
bool HasCourse(const ActiveRoute& route) { return HasLeg(route) && LegStart(route) != route.NextPlace(); }
common::Leg ActiveLeg(const ActiveRoute& route) { return CourseDistance(LegStart(route), route.NextPlace()); }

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
    const common::Leg toBoat = CourseDistance(LegStart(route), boat);
    const double offLeg = (toBoat.course - ActiveLeg(route).course) * common::kDegreesToRadians;
    const double sine = std::sin(toBoat.distance * common::kNmToRadians) * std::sin(offLeg);
    return float(common::ArcSin(sine) * common::kRadiansToNm);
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

bool HasPassedNextPoint(const ActiveRoute& route, Position boat) {
    return HasCourse(route) && AngleDifference(CourseDistance(boat, route.NextPlace()).WholeCourse(),
                                               ActiveLeg(route).WholeCourse()) > kAbeam;
}

bool IsStillOnLegOf(const ActiveRoute& before, const ActiveRoute& reckoned, Position boat, float margin) {
    const float off = std::abs(SignedCrossTrack(reckoned, boat));
    return HasLeg(before) && off > margin && std::abs(SignedCrossTrack(before, boat)) < off;
}

int TurnToFollowingPoint(const ActiveRoute& route, Position boat, int cog) {
    const int course = CourseDistance(boat, route.PlaceOf(FollowingPoint(route))).WholeCourse();
    const int turn = common::SignedAngleDifference(common::NormaliseAngle(cog), course);
    return turn == 0 ? 1 : turn;
}

bool LiesAstern(Position place, Position boat, int cog) {
    return AngleDifference(CourseDistance(boat, place).course, cog) > kAbeam;
}

int PointAhead(const ActiveRoute& route, Position boat, int cog) {
    int nearest = 1;
    for (int point = 2; point <= route.pointCount; ++point) {
        if (common::MilesBetween(boat, route.PlaceOf(point)) <= common::MilesBetween(boat, route.PlaceOf(nearest)))
            nearest = point;
    }
    return nearest < route.pointCount && LiesAstern(route.PlaceOf(nearest), boat, cog) ? nearest + 1 : nearest;
}

void KeepNextPointAhead(ActiveRoute& route, Position boat) {
    if (!HasLeg(route)) return;
    const common::Leg toNext = CourseDistance(boat, route.NextPlace());
    if (!HasCourse(route) || AngleDifference(toNext.course, ActiveLeg(route).course) > kWellAside)
        route.SteerFrom(boat, route.nextPoint);
}

bool InsertOnWay(ActiveRoute& route, int number, RoutePointRecord point, Position boat) {
    const Position start = LegStart(route);
    const bool passed = number == route.nextPoint && HasCourse(route) &&
                        AngleDifference(CourseDistance(boat, point.Place()).course, ActiveLeg(route).course) > kAbeam;
    if (!route.Insert(number, std::move(point))) return false;
    if (passed) route.SteerFrom(start, number + 1);
    return true;
}

}  // namespace zarvo::routes
