// Which route point comes next as she sails on.
#include <algorithm>

#include "program/model/common/arithmetic.h"
#include "program/model/routes/leg.h"

namespace zarvo::routes {
namespace {

using common::AngleDifference;
using common::CourseDistance;
using common::MilesBetween;

// On the circle itself she isn't in it yet.
bool IsInArrivalCircle(const ActiveRoute& route, Position boat, float radius) {
    return float(MilesBetween(boat, route.NextPlace())) < radius;
}

bool HasTurnedAway(const ActiveRoute& route, const Boat& boat) {
    const Position next = route.NextPlace();
    return route.headedForNext && HasCourse(route) && MakesWay(boat.now) &&
           LiesAstern(next, boat.now.place, boat.now.course) &&
           MilesBetween(next, boat.now.place) > MilesBetween(next, boat.before.place);
}

// The next point lies behind her, seen along the leg under way, or she has turned away after heading for it. A fix that
// lies far from the one before may be false.
bool HasPassedNext(const ActiveRoute& route, const Boat& boat) {
    const auto isPast = [&](const Sighting& seen) { return IsPastOnLeg(route, route.NextPlace(), seen.place); };
    if (boat.HasJumped()) return isPast(boat.now) && isPast(boat.before);
    return isPast(boat.now) || HasTurnedAway(route, boat);
}

// She sails for the point after the next one.
bool CutsCorner(const ActiveRoute& route, const Sighting& boat) {
    constexpr int kRoughly = 45;
    const int following = FollowingPoint(route);
    return HasLeftRoute(route, boat, 0) && route.HasPoint(following) &&
           AngleDifference(CourseDistance(boat.place, route.PlaceOf(following)).course, boat.course) <= kRoughly;
}

// She has the first point astern and sails along the first leg. That goes by where she left the point, for on a tack
// she is soon far off the leg. No other leg counts: it may lead back to the harbour, where she only fetches what was
// forgotten.
bool BeginsRoute(const ActiveRoute& route, const Sighting& boat) {
    const Sighting there{route.leavesNextFrom.value_or(boat.place), boat.course, boat.knots, boat.at};
    return MakesWay(boat) && LiesAstern(route.NextPlace(), boat.place, boat.course) && route.HasPoint(2) &&
           BestLeg(route, there, {2, 2}, kOnAnotherLeg);
}

// The point that she sails for when she has the next one astern.
std::optional<int> PointBeyond(const ActiveRoute& route, const Sighting& boat) {
    if (HasLeg(route)) return CutsCorner(route, boat) ? std::optional(FollowingPoint(route)) : std::nullopt;
    return BeginsRoute(route, boat) ? std::optional(2) : std::nullopt;
}

// On a beat the next point comes abaft the beam before it is time to tack.
bool HasWellAstern(Position place, const Sighting& boat) {
    constexpr int kWellAstern = 125;
    return AngleDifference(CourseDistance(boat.place, place).course, boat.course) > kWellAstern;
}

// By hand she may pass the next point far aside. She has passed it once she has come clearly nearer to the point
// beyond: to dodge a ship she turns that way, too, but comes hardly nearer.
void PassFarAside(ActiveRoute& route, const Sighting& boat) {
    const std::optional<int> beyond = PointBeyond(route, boat);
    if (!beyond) return route.leavesNextFrom.reset();
    if (!route.leavesNextFrom) route.leavesNextFrom = boat.place;
    const Position next = route.NextPlace(), end = route.PlaceOf(*beyond);
    const double nearer = MilesBetween(*route.leavesNextFrom, end) - MilesBetween(boat.place, end);
    // The first leg may end within the harbour.
    const double clearly = HasLeg(route) ? kOnAnotherLeg : std::min(kOnAnotherLeg, MilesBetween(next, end) / 2);
    if (HasWellAstern(next, boat) && nearer > clearly) route.GoOnTo(*beyond);
}

// While the GPS was silent or false she may have sailed on to another leg.
void FindLeg(ActiveRoute& route, const Sighting& boat) {
    // Just round a corner the old leg is as near as the new one: then the next fix is to look again.
    route.mayBeElsewhere = MakesWay(boat) && LiesAstern(route.NextPlace(), boat.place, boat.course);
    const double aside = MakesWay(boat) ? kOffHerLeg : kOnAnotherLeg;  // in a berth she may lie well off it
    if (!HasLeg(route) || route.isDirect || route.atEnd || IsOnLeg(route, boat, aside)) return;
    if (const auto leg = BestLeg(route, boat, {1, route.pointCount}, kOnAnotherLeg)) route.GoOnTo(*leg);
}

}  // namespace

Passed ActiveRoute::PassPoints(const Boat& boat, float radius, bool byHand) {
    if (byHand)
        PassFarAside(*this, boat.now);
    else
        leavesNextFrom.reset();
    Passed passed;
    while (pointCount > 0 && !atEnd) {
        const bool inCircle = IsInArrivalCircle(*this, boat.now.place, radius);
        if (!inCircle && !HasPassedNext(*this, boat)) break;
        (inCircle ? passed.inCircle : passed.abeam) = true;
        mayBeElsewhere &= !inCircle;  // there she is surely on the route
        GoOnTo(FollowingPoint(*this));
    }
    if (!mayBeElsewhere || !boat.wayIsKnown) return passed;
    if (byHand)
        FindLeg(*this, boat.now);
    else
        mayBeElsewhere = false;  // the autopilot leads her to the next point from anywhere
    return passed;
}

}  // namespace zarvo::routes
