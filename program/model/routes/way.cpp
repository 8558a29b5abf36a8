// Which route point comes next.
#include <algorithm>
#include <utility>

#include "program/model/common/arithmetic.h"
#include "program/model/routes/leg.h"
#include "program/model/routes/records.h"

namespace zarvo::routes {
namespace {

using common::MilesBetween;
using Hours = std::chrono::duration<double, std::ratio<3600>>;

constexpr double kJump = 0.1, kOffHerLeg = 0.1, kOnAnotherLeg = 0.3;  // miles
constexpr double kQuickest = 50;                                      // knots

}  // namespace

bool Boat::HasJumped() const { return MilesBetween(before.place, now.place) > kJump; }

void ActiveRoute::GoOnTo(int number) {
    const int next = std::clamp(number, 1, std::max(pointCount, 1));
    if (next != nextPoint || pointCount == 0)
        static_cast<Way&>(*this) = {.nextPoint = next, .mayBeElsewhere = mayBeElsewhere};
    atEnd = pointCount > 0 && number == pointCount + 1;
}

void ActiveRoute::ChangeWays(Position boat, const std::function<void(Position)>& change) {
    change(boat);
    if (!beforeJump) return;
    std::swap<Way>(*this, *beforeJump);
    change(beforeJump->place);
    std::swap<Way>(*this, *beforeJump);
}

void ActiveRoute::SetNext(int number) {
    ChangeWays({}, [&](Position) { GoOnTo(number); });
}

void ActiveRoute::SteerFrom(Position start, int number) {
    ChangeWays(start, [&](Position place) {
        GoOnTo(number);
        ownLegStart = place;
        headedForNext = atEnd = false;
    });
}

void ActiveRoute::Join(const Sighting& boat) {
    ChangeWays(boat.place, [&](Position place) {
        const int nearest = NearestPoint(*this, place);
        const bool astern = MakesWay(boat) && LiesAstern(PlaceOf(nearest), place, boat.course);
        GoOnTo(std::min(nearest + astern, pointCount));
        KeepNextAhead(place);
    });
}

void ActiveRoute::TurnRound(Position boat) {
    ChangeWays(boat, [&](Position place) {
        const bool planned = HasLeg(*this) && !ownLegStart;
        const int passed = atEnd ? pointCount : planned ? nextPoint - 1 : NearestPoint(*this, place);
        static_cast<Way&>(*this) = {.nextPoint = pointCount + 1 - passed};
    });
    std::reverse(routePoints.begin() + 1, routePoints.begin() + 1 + pointCount);
    ChangeWays(boat, [&](Position place) {
        if (nextPoint == 1) ownLegStart = place;
        KeepNextAhead(place);
    });
    turnedRound = false;
    ++orderChanges;
    needsSaving = true;
}

bool ActiveRoute::InsertOnWay(int number, RoutePointRecord point, Position boat) {
    const bool passed = number == nextPoint && IsPastOnLeg(*this, point.Place(), boat);
    if (!Insert(number, std::move(point))) return false;
    ChangeWays(boat, [&](Position) {
        if (!passed || nextPoint != number) return;
        ownLegStart = LegStart(*this);
        ++nextPoint;
    });
    return true;
}

void ActiveRoute::KeepNextAhead(Position boat) {
    if (HasLeg(*this) && !LiesAheadOnLeg(*this, boat)) ownLegStart = boat;
}

void ActiveRoute::See(const Boat& boat, bool byHand) {
    headedForNext |= HeadsForNext(*this, boat.now);
    if (!boat.HasJumped()) return;
    const auto milesFromThere = [this](const Sighting& seen) { return MilesBetween(beforeJump->place, seen.place); };
    const bool couldBeBack =
        beforeJump && milesFromThere(boat.now) <= kQuickest * Hours(boat.now.at - beforeJump->at).count();
    if (couldBeBack && milesFromThere(boat.now) < milesFromThere(boat.before)) {
        static_cast<Way&>(*this) = *std::exchange(beforeJump, std::nullopt);
        if (byHand) FindLeg(boat.now.place, nextPoint);
    } else if (couldBeBack || !beforeJump) {
        beforeJump = KeptWay{*this, boat.before.place, boat.before.at};
    }
    mayBeElsewhere = true;
}

Passed ActiveRoute::PassPoints(const Boat& boat, float radius, bool byHand) {
    Passed passed;
    while (pointCount > 0 && !atEnd) {
        const bool inCircle = IsInArrivalCircle(*this, boat.now.place, radius);
        if (!inCircle && !HasPassedNextPoint(*this, boat)) break;
        (inCircle ? passed.inCircle : passed.abeam) = true;
        GoOnTo(FollowingPoint(*this));
    }
    if (mayBeElsewhere && !boat.HasJumped()) {
        mayBeElsewhere = false;
        if (byHand) FindLeg(boat.now.place);
    }
    return passed;
}

void ActiveRoute::FindLeg(Position boat, int first) {
    if (!HasLeg(*this) || ownLegStart || atEnd) return;
    const auto milesOff = [&](int end) { return MilesOffLine(PlaceOf(end - 1), PlaceOf(end), boat); };
    if (milesOff(nextPoint) <= kOffHerLeg) return;
    int nearest = nextPoint;
    double least = kOnAnotherLeg;
    for (int end = std::max(first, 2); end <= pointCount; ++end) {
        if (const double off = milesOff(end); off < least) least = off, nearest = end;
    }
    GoOnTo(nearest);
}

}  // namespace zarvo::routes
