// A few of the encounters that bench_alarms counts.
#include "tests/encounters/encounters.h"

#include <gtest/gtest.h>

namespace zarvo::encounters {
namespace {

constexpr unsigned kSeeds = 2;

TEST(Alarms, WhoeverKeepsACollisionCourseIsCalledAMinuteBeforeTheTouch) {
    using enum OwnBoat;
    for (const Approach approach : {Approach::HeadOn, Approach::Crossing, Approach::Overtaking})
        for (const Hull& vessel : {kYacht, kShip})
            for (const OwnBoat own : {AtAnchor, Adrift, Slow, Sailing, Fast})
                for (const Sea sea : {Sea::Flat, Sea::High})
                    for (unsigned seed = 1; seed <= kSeeds; ++seed)
                        EXPECT_GE(Warning(approach, vessel, own, sea, seed), 60)
                            << int(approach) << ' ' << vessel.toBow << ' ' << int(own) << ' ' << int(sea);
}

TEST(Alarms, AShipThatDriftsOntoTheAnchoredBoatIsCalledByHerHull) {
    for (unsigned seed = 1; seed <= 10; ++seed)
        EXPECT_GE(Warning(Approach::DriftingDown, kShip, OwnBoat::AtAnchor, Sea::Flat, seed), 60) << seed;
}

TEST(Alarms, ABoatThatDragsOntoHerNeighbourIsCalledBeforeSheHasLeftHerCircle) {
    constexpr int kBoats = 10;
    int seconds = 0;
    for (unsigned seed = 1; seed <= kBoats; ++seed) seconds += WarningOfNeighbour(Weather::Gale, Sea::Flat, seed);
    EXPECT_GE(seconds / kBoats, 65);
}

TEST(Alarms, WhereNobodyComesCloseHardlyAnyIsCalled) {
    const auto calls = [](Place place, Sea sea, unsigned seeds = kSeeds) {
        int calls = 0;
        for (unsigned seed = 1; seed <= seeds; ++seed) calls += NeedlessCalls(place, sea, seed);
        return calls;
    };
    for (const Place place : {Place::Anchorage, Place::AmongShips, Place::Marina, Place::Strait})
        EXPECT_LE(calls(place, Sea::Flat), 3 * int(kSeeds)) << int(place);
    EXPECT_LE(calls(Place::AmongShips, Sea::High, 4), 4) << "she lies still, though she surges";
}

}  // namespace
}  // namespace zarvo::encounters
