// Which route point comes next by the crew's choice.
#include <algorithm>

#include "program/model/common/arithmetic.h"
#include "program/model/routes/leg.h"

namespace zarvo::routes {
namespace {

using common::CourseDistance;
using common::MilesBetween;

// Seen from her, the next point lies about the way that its leg leads.
bool IsNextAhead(const RoutePlan& plan, const Way& way, Position boat) {
    constexpr int kWellAside = 45;
    const Position start = LegStart(plan, way), next = plan.PlaceOf(way.nextPoint);
    const double legCourse = CourseDistance(start, next).course;
    return start != next && common::AngleDifference(CourseDistance(boat, next).course, legCourse) <= kWellAside;
}

// Else she would soon count as past that point.
void SteerDirectlyUnlessAhead(const RoutePlan& plan, Way& way, Position boat) {
    if (HasLeg(plan, way) && !IsNextAhead(plan, way, boat)) way.SteerDirectlyFrom(boat);
}

// Of several on one spot the first.
int NearestPoint(const RoutePlan& plan, Position boat, int first, int last) {
    int nearest = first;
    for (int point = first + 1; point <= last; ++point)
        if (MilesBetween(boat, plan.PlaceOf(point)) < MilesBetween(boat, plan.PlaceOf(nearest))) nearest = point;
    return nearest;
}

// A round trip comes by here twice, and only her course tells which of the two legs is hers. In its harbour, where she
// turns any way, and off every leg it is the nearest point of all.
int NearestPointOnHerLeg(const RoutePlan& plan, const Sighting& boat) {
    const bool isInHarbour = MilesBetween(plan.PlaceOf(1), boat.place) <= kOnAnotherLeg;
    if (MakesWay(boat) && !isInHarbour) {
        const auto leg = BestLeg(plan, boat, {1, plan.pointCount}, kOnAnotherLeg);
        if (leg) return NearestPoint(plan, boat.place, *leg - 1, *leg);
    }
    return NearestPoint(plan, boat.place, 1, plan.pointCount);
}

void JoinAtNearest(const RoutePlan& plan, Way& way, const Sighting& boat) {
    const int nearest = NearestPointOnHerLeg(plan, boat);
    const bool isAstern = MakesWay(boat) && LiesAstern(plan.PlaceOf(nearest), boat.place, boat.course);
    way.GoOnTo(std::min(nearest + isAstern, plan.pointCount), plan.pointCount);
    SteerDirectlyUnlessAhead(plan, way, boat.place);
}

// `plan` is in its new order, and `way` still by the old one.
void TurnBack(const RoutePlan& plan, Way& way, Position boat) {
    const bool hasPassedOne = way.atEnd || (way.nextPoint > 1 && !way.isDirect);
    const int lastPassed = way.atEnd ? plan.pointCount : way.nextPoint - 1;
    way = {.nextPoint = hasPassedOne ? plan.pointCount + 1 - lastPassed : NearestPoint(plan, boat, 1, plan.pointCount)};
    if (!IsNextAhead(plan, way, boat)) way.SteerDirectlyFrom(boat);
}

// Another leg is hers only if its misfit is less. Where a route leads out and back side by side, she is on the leg
// under way, though the other one may be a little nearer.
double MisfitToBeat(const ActiveRoute& route, const Sighting& boat) {
    constexpr double kClearlyNearer = 0.05;  // miles
    if (!IsOnLeg(route, boat, kOnAnotherLeg)) return kOnAnotherLeg;
    return Misfit(LegStart(route), route.NextPlace(), boat) - kClearlyNearer;
}

// Some turn the boat first, and the route only later: by then she may have passed the next point again, and be on a leg
// beyond it.
void FindLegHome(ActiveRoute& route, const Sighting& boat, double misfitToBeat) {
    constexpr double kWander = 0.25;  // how far aside she comes by hand, for each mile from that point
    if (!MakesWay(boat)) return;
    const Position next = route.NextPlace();
    const double atLeast = LiesAstern(next, boat.place, boat.course) ? kOffHerLeg : 0;
    const double wandered = std::max(kWander * MilesBetween(next, boat.place), atLeast);
    const auto leg = BestLeg(route, boat, {route.nextPoint, route.pointCount}, std::min(wandered, misfitToBeat));
    if (leg) route.GoOnTo(*leg);
}

}  // namespace

void ActiveRoute::SetNext(int number) {
    for (Way& way : Ways()) way.GoOnTo(number, pointCount);
}

void ActiveRoute::SteerFrom(Position start, int number) {
    for (const auto& [way, place] : Ways(start)) {
        way.GoOnTo(number, pointCount);
        way.SteerDirectlyFrom(place);
        way.headedForNext = way.atEnd = false;
    }
    if (atLastFix) atLastFix->chosenSince = true;
}

void ActiveRoute::ResumeWay(int next, std::optional<Position> directFrom) {
    for (Way& way : Ways()) {
        way.GoOnTo(next, pointCount);
        way.ownLegStart = directFrom;
        way.isDirect = directFrom.has_value();
    }
}

void ActiveRoute::Join(const Sighting& boat) {
    JoinAtNearest(*this, HerWay(), boat);
    if (beforeJump) JoinAtNearest(*this, *beforeJump, {beforeJump->place, boat.course, boat.knots, boat.at});
    if (atLastFix) atLastFix = KeptWay{*this, atLastFix->place, atLastFix->at, true};
}

void ActiveRoute::TurnRound(const Sighting& boat) {
    const double misfitToBeat = MisfitToBeat(*this, boat);
    beforeJump.reset();  // the crew knows where she is
    if (turnedRound) {
        Mirror();  // as the simulator did: its user has his own order again
    } else {
        ReversePoints();
        if (atLastFix) TurnBack(*this, *atLastFix, atLastFix->place);
    }
    TurnBack(*this, HerWay(), boat.place);
    FindLegHome(*this, boat, misfitToBeat);
    NoteEdit();
}

bool ActiveRoute::InsertOnWay(int number, RoutePointRecord point, Position boat) {
    const bool hasPassedIt = number == nextPoint && IsPastOnLeg(*this, point.Place(), boat);
    if (!Insert(number, std::move(point))) return false;
    for (Way& way : Ways()) {
        if (!hasPassedIt || way.nextPoint != number) continue;
        way.ownLegStart = LegStart(*this, way);
        ++way.nextPoint;
    }
    return true;
}

void ActiveRoute::KeepNextAhead(Position boat) { SteerDirectlyUnlessAhead(*this, HerWay(), boat); }

}  // namespace zarvo::routes
