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

constexpr int kAbeam = 90;
constexpr double kJump = 0.1, kOffHerLeg = 0.1, kOnAnotherLeg = 0.3, kClearlyNearer = 0.05;  // miles
constexpr double kWander = 0.25;                                                             // a mile, by hand
constexpr std::chrono::seconds kNoTimeToSailOn{30};
constexpr double kQuickest = 50;  // knots

// The way she sails, as far as that can be told.
bool LeadsHerWay(Position from, Position to, const Sighting& boat) {
    return !MakesWay(boat) || common::AngleDifference(common::CourseDistance(from, to).course, boat.course) <= kAbeam;
}

bool IsOnLeg(const ActiveRoute& route, const Sighting& boat, double aside = kOffHerLeg) {
    const Position start = LegStart(route), end = route.NextPlace();
    return HasLeg(route) && !route.atEnd && MilesOffLine(start, end, boat.place) <= aside &&
           LeadsHerWay(start, end, boat);
}

bool CouldHaveSailed(Position from, Stamp since, const Sighting& boat) {
    return MilesBetween(from, boat.place) <= kQuickest * Hours(boat.at - since).count();
}

// How badly the leg suits her, in miles: by her distance from it, and by how far she sails from its course. Where two
// legs cross, she is on both.
double Misfit(Position from, Position to, const Sighting& boat) {
    const double off = MilesOffLine(from, to, boat.place);
    if (!MakesWay(boat)) return off;
    return off + kOffHerLeg * common::AngleDifference(common::CourseDistance(from, to).course, boat.course) / kAbeam;
}

// Of the planned ones that lead the way she sails, if one suits her better than `least`. A leg's number is that of its
// end.
std::optional<int> BestLeg(const ActiveRoute& route, const Sighting& boat, std::pair<int, int> legs, double least) {
    std::optional<int> best;
    for (int leg = std::max(legs.first, 2); leg <= legs.second; ++leg) {
        const Position start = route.PlaceOf(leg - 1), end = route.PlaceOf(leg);
        if (!LeadsHerWay(start, end, boat)) continue;
        if (const double misfit = Misfit(start, end, boat); misfit < least) least = misfit, best = leg;
    }
    return best;
}

// The point that she sails for when she has the next one astern.
std::optional<int> PointBeyond(const ActiveRoute& route, const Sighting& boat) {
    if (HasLeg(route)) return CutsCorner(route, boat) ? std::optional(FollowingPoint(route)) : std::nullopt;
    if (!MakesWay(boat) || !LiesAstern(route.NextPlace(), boat.place, boat.course)) return std::nullopt;
    // Past the first point, by where she left it: on a tack she is soon far off the leg that she has begun. Any later
    // leg may lead back to the harbour, where she only fetches what was forgotten.
    const Sighting there{route.leavesNextFrom.value_or(boat.place), boat.course, boat.knots, boat.at};
    return BestLeg(route, there, {2, std::min(2, route.pointCount)}, kOnAnotherLeg);
}

// On a beat the next point comes abaft the beam before it is time to tack.
bool HasWellAstern(Position place, const Sighting& boat) {
    constexpr int kWellAstern = 125;
    return common::AngleDifference(common::CourseDistance(boat.place, place).course, boat.course) > kWellAstern;
}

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
    for (std::optional<KeptWay>* const kept : {&beforeJump, &atLastFix}) {
        if (!*kept) continue;
        std::swap<Way>(*this, **kept);
        change((*kept)->place);
        std::swap<Way>(*this, **kept);
    }
}

void ActiveRoute::SetNext(int number) {
    ChangeWays({}, [&](Position) { GoOnTo(number); });
}

void ActiveRoute::SteerFrom(Position start, int number) {
    ChangeWays(start, [&](Position place) {
        GoOnTo(number);
        ownLegStart = place;
        isDirect = true;
        headedForNext = atEnd = false;
    });
    if (atLastFix) atLastFix->chosenSince = true;
}

void ActiveRoute::ResumeWay(int next, std::optional<Position> directFrom) {
    ChangeWays({}, [&](Position) {
        GoOnTo(next);
        ownLegStart = directFrom;
        isDirect = directFrom.has_value();
    });
}

void ActiveRoute::Join(const Sighting& boat) {
    ChangeWays(boat.place, [&](Position place) {
        const Sighting there{place, boat.course, boat.knots, boat.at};
        // A round trip comes by here twice: hers is the leg that leads her way. In its harbour she turns any way.
        const bool underWay = MakesWay(boat) && MilesBetween(PlaceOf(1), place) > kOnAnotherLeg;
        const auto leg = underWay ? BestLeg(*this, there, {1, pointCount}, kOnAnotherLeg) : std::nullopt;
        const int nearest =
            leg ? NearestPoint(*this, place, *leg - 1, *leg) : NearestPoint(*this, place, 1, pointCount);
        const bool astern = MakesWay(boat) && LiesAstern(PlaceOf(nearest), place, boat.course);
        GoOnTo(std::min(nearest + astern, pointCount));
        KeepNextAhead(place);
    });
    if (!atLastFix) return;
    static_cast<Way&>(*atLastFix) = *this;
    atLastFix->chosenSince = true;
}

void ActiveRoute::TurnRound(const Sighting& boat) {
    beforeJump.reset();  // the crew knows where she is
    // On a way out and back beside it she is on the leg under way, though the other one may be a little nearer.
    const bool onOldLeg = IsOnLeg(*this, boat, kOnAnotherLeg);
    const double oldMisfit = onOldLeg ? Misfit(LegStart(*this), NextPlace(), boat) - kClearlyNearer : kOnAnotherLeg;
    // The simulator has turned it, too: its user then has his own order again.
    std::optional<KeptWay> users = turnedRound ? std::exchange(atLastFix, std::nullopt) : std::nullopt;
    std::reverse(routePoints.begin() + 1, routePoints.begin() + 1 + pointCount);
    ChangeWays(boat.place, [&](Position place) {
        const bool planned = nextPoint > 1 && !isDirect;
        const int next = planned ? pointCount + 2 - nextPoint : NearestPoint(*this, place, 1, pointCount);
        static_cast<Way&>(*this) = {.nextPoint = atEnd ? 1 : next};
        if (nextPoint == 1) ownLegStart = place, isDirect = true;
        KeepNextAhead(place);
    });
    if (MakesWay(boat)) {
        // Some turn the boat first, and the route only later.
        const double least = LiesAstern(NextPlace(), boat.place, boat.course) ? kOffHerLeg : 0;
        const double misfit = std::max(kWander * MilesBetween(NextPlace(), boat.place), least);
        if (const auto leg = BestLeg(*this, boat, {nextPoint, pointCount}, std::min(misfit, oldMisfit))) GoOnTo(*leg);
    }
    if (users) {
        users->nextPoint = pointCount + 1 - users->nextPoint;
        atLastFix = users;
    }
    turnedRound = false;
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
    if (HasLeg(*this) && !LiesAheadOnLeg(*this, boat)) ownLegStart = boat, isDirect = true;
}

void ActiveRoute::See(const Boat& boat) {
    headedForNext |= HeadsForNext(*this, boat.now);
    if (!boat.HasJumped()) return;
    const auto milesFromThere = [this](const Sighting& seen) { return MilesBetween(beforeJump->place, seen.place); };
    const bool couldBeBack = beforeJump && CouldHaveSailed(beforeJump->place, beforeJump->at, boat.now);
    if (couldBeBack && milesFromThere(boat.now) < milesFromThere(boat.before)) {
        const KeptWay kept = *std::exchange(beforeJump, std::nullopt);
        if (boat.now.at - kept.at < kNoTimeToSailOn) {
            static_cast<Way&>(*this) = kept;
            return;
        }
        Settle(kept, boat.now);
        // A false fix, unlike a silent GPS, may have led the autopilot away from all of them.
        const bool wasFalse = !CouldHaveSailed(boat.before.place, boat.before.at, boat.now);
        if (wasFalse && !atEnd && !IsOnLeg(*this, boat.now, kOnAnotherLeg)) static_cast<Way&>(*this) = kept;
    } else if (couldBeBack || !beforeJump) {
        beforeJump = KeptWay{*this, boat.before.place, boat.before.at};
    }
    mayBeElsewhere = true;
}

Passed ActiveRoute::PassPoints(const Boat& boat, float radius, bool byHand) {
    // By hand she may cut a corner by far. To dodge a ship she turns, too, but comes hardly nearer to the point beyond.
    const std::optional<int> beyond = byHand ? PointBeyond(*this, boat.now) : std::nullopt;
    const Position from = leavesNextFrom.value_or(boat.now.place);
    leavesNextFrom = beyond ? std::optional(from) : std::nullopt;
    if (beyond && HasWellAstern(NextPlace(), boat.now)) {
        const int number = *beyond;
        const Position end = PlaceOf(number);
        // The first leg may end within the harbour.
        const double far = HasLeg(*this) ? kOnAnotherLeg : std::min(kOnAnotherLeg, MilesBetween(NextPlace(), end) / 2);
        if (MilesBetween(from, end) - MilesBetween(boat.now.place, end) > far) GoOnTo(number);
    }
    Passed passed;
    while (pointCount > 0 && !atEnd) {
        const bool inCircle = IsInArrivalCircle(*this, boat.now.place, radius);
        if (!inCircle && !HasPassedNextPoint(*this, boat)) break;
        (inCircle ? passed.inCircle : passed.abeam) = true;
        mayBeElsewhere &= !inCircle;
        GoOnTo(FollowingPoint(*this));
    }
    if (mayBeElsewhere && boat.wayIsKnown) {
        // Just round a corner the old leg is as near as the new one.
        mayBeElsewhere = byHand && MakesWay(boat.now) && LiesAstern(NextPlace(), boat.now.place, boat.now.course);
        if (byHand) FindLeg(boat.now);
    }
    return passed;
}

void ActiveRoute::FindLeg(const Sighting& boat) {
    const double aside = MakesWay(boat) ? kOffHerLeg : kOnAnotherLeg;  // in a berth that says little
    if (!HasLeg(*this) || isDirect || atEnd || IsOnLeg(*this, boat, aside)) return;
    if (const auto leg = BestLeg(*this, boat, {1, pointCount}, kOnAnotherLeg)) GoOnTo(*leg);
}

void ActiveRoute::Settle(const KeptWay& last, const Sighting& boat) {
    if (IsOnLeg(*this, boat)) return;
    const int reckoned = nextPoint;
    const bool hadEnded = atEnd;
    static_cast<Way&>(*this) = last;
    const double misfit = Misfit(HasLeg(*this) ? LegStart(*this) : last.place, NextPlace(), boat);
    // Turned round meanwhile, she has come less far by the reckoning than before.
    if (const auto leg = BestLeg(*this, boat, std::minmax({last.nextPoint, reckoned}), misfit)) GoOnTo(*leg);
    if (last.chosenSince && isDirect) ownLegStart = boat.place;
    // That has been told.
    atEnd |= hadEnded && nextPoint == pointCount && IsPastOnLeg(*this, NextPlace(), boat.place);
}

void ActiveRoute::LeaveFix(const Sighting& last) {
    if (!atLastFix) atLastFix = KeptWay{*this, last.place, last.at};
}

void ActiveRoute::RegainFix(const Sighting& boat) {
    if (turnedRound) *this = AsUserLeft();
    if (const auto last = std::exchange(atLastFix, std::nullopt)) Settle(*last, boat);
}

void ActiveRoute::SailBack() {
    Mirror();
    static_cast<Way&>(*this) = {};
}

ActiveRoute ActiveRoute::AsUserLeft() const {
    ActiveRoute route = *this;
    if (!atLastFix) return route;
    if (turnedRound) route.Mirror();
    const KeptWay last = *std::exchange(route.atLastFix, std::nullopt);
    static_cast<Way&>(route) = last;
    if (last.chosenSince && route.ownLegStart) route.ownLegStart = last.place;
    return route;
}

void ActiveRoute::Mirror() {
    turnedRound = !turnedRound;
    std::reverse(routePoints.begin() + 1, routePoints.begin() + 1 + pointCount);
    if (atLastFix) atLastFix->nextPoint = pointCount + 1 - atLastFix->nextPoint;
}

}  // namespace zarvo::routes
