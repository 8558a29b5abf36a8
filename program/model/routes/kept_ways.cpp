// What becomes of her way along the route when the GPS jumps or falls silent, or the simulator takes over. What moves
// her on from there may prove false. So a copy of her way is kept, to go back to.
#include <algorithm>
#include <utility>

#include "program/model/common/arithmetic.h"
#include "program/model/routes/leg.h"

namespace zarvo::routes {
namespace {

using common::MilesBetween;

bool CouldHaveSailed(Position from, Stamp since, const Sighting& boat) {
    using Hours = std::chrono::duration<double, std::ratio<3600>>;
    constexpr double kQuickest = 50;  // knots
    return MilesBetween(from, boat.place) <= kQuickest * Hours(boat.at - since).count();
}

bool ComesNearer(Position place, const Boat& boat) {
    return MilesBetween(place, boat.now.place) < MilesBetween(place, boat.before.place);
}

// A fix shows where she is, and not where she was thought to be. Her leg stays if she is on it. Else it is that of
// `last`, or a leg since then that suits her better.
void FindLegSince(ActiveRoute& route, const KeptWay& last, const Sighting& boat) {
    if (IsOnLeg(route, boat)) return;
    const Way thought = route;
    route.HerWay() = last;
    const double misfit = Misfit(HasLeg(route) ? LegStart(route) : last.place, route.NextPlace(), boat);
    // If the crew has turned the route round meanwhile, she was thought to have come less far than at `last`.
    const auto legsSince = std::minmax({last.nextPoint, thought.nextPoint});
    if (const auto leg = BestLeg(route, boat, legsSince, misfit)) route.GoOnTo(*leg);
    // The crew has sent her directly from where she was thought to be.
    if (last.chosenSince && route.isDirect) route.ownLegStart = boat.place;
    // The crew has been told of the end, and isn't told again.
    if (thought.atEnd && route.nextPoint == route.pointCount && IsPastOnLeg(route, route.NextPlace(), boat.place))
        route.atEnd = true;
}

// The GPS shows her back near where she was on that way, after a silence or a false place.
void ComeBack(ActiveRoute& route, const KeptWay& kept, const Boat& boat) {
    constexpr std::chrono::seconds kNoTimeToSailOn{30};
    if (boat.now.at - kept.at < kNoTimeToSailOn) {
        route.HerWay() = kept;
        return;
    }
    FindLegSince(route, kept, boat.now);
    // A false fix, unlike a silent GPS, may have led the autopilot away from every leg.
    const bool wasFalse = !CouldHaveSailed(boat.before.place, boat.before.at, boat.now);
    if (wasFalse && !route.atEnd && !IsOnLeg(route, boat.now, kOnAnotherLeg)) route.HerWay() = kept;
    route.mayBeElsewhere = true;
}

}  // namespace

bool Boat::HasJumped() const {
    constexpr double kJump = 0.1;  // miles
    return MilesBetween(before.place, now.place) > kJump;
}

std::vector<ActiveRoute::OneWay> ActiveRoute::Ways(Position boat) {
    std::vector<OneWay> ways{{HerWay(), boat}};
    for (std::optional<KeptWay>* const kept : {&beforeJump, &atLastFix})
        if (*kept) ways.push_back({**kept, (*kept)->place});
    return ways;
}

void ActiveRoute::See(const Boat& boat) {
    headedForNext |= HeadsForNext(*this, boat.now);
    if (!boat.HasJumped()) return;
    const bool isOutOfReach = beforeJump && !CouldHaveSailed(beforeJump->place, beforeJump->at, boat.now);
    const bool isBack = beforeJump && !isOutOfReach && ComesNearer(beforeJump->place, boat);
    if (isBack) return ComeBack(*this, *std::exchange(beforeJump, std::nullopt), boat);
    // A place out of reach is false, and the way to go back to stays.
    if (!isOutOfReach) beforeJump = KeptWay{*this, boat.before.place, boat.before.at};
    mayBeElsewhere = true;
}

void ActiveRoute::LeaveFix(const Sighting& last) {
    if (!atLastFix) atLastFix = KeptWay{*this, last.place, last.at};
}

void ActiveRoute::RegainFix(const Sighting& boat) {
    if (turnedRound)
        *this = AsUserLeft();  // the simulator's way back says nothing of hers
    else if (const auto last = std::exchange(atLastFix, std::nullopt))
        FindLegSince(*this, *last, boat);
}

void ActiveRoute::SailBack() {
    Mirror();
    HerWay() = {};
}

ActiveRoute ActiveRoute::AsUserLeft() const {
    ActiveRoute route = *this;
    if (!atLastFix) return route;
    if (turnedRound) route.Mirror();
    const KeptWay last = *std::exchange(route.atLastFix, std::nullopt);
    route.HerWay() = last;
    if (last.chosenSince && route.ownLegStart) route.ownLegStart = last.place;
    return route;
}

void ActiveRoute::Mirror() {
    turnedRound = !turnedRound;
    ReversePoints();
    if (atLastFix) atLastFix->nextPoint = pointCount + 1 - atLastFix->nextPoint;
}

}  // namespace zarvo::routes
