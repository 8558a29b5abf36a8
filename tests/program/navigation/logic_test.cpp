#include <gtest/gtest.h>

#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/navigation/own_ship.h"
#include "program/model/navigation/watches.h"
#include "tests/program/routes/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::navigation {
namespace {

TEST(Simulator, TurnsTheShortWayInStepsOfFourDegrees) {
    struct Case {
        int from;
        double to;
        std::vector<int> courses;
    };
    for (const Case& c : {Case{350, 10, {354, 358, 10}}, Case{2, 345, {358, 354, 345}}, Case{100, 80, {96, 92, 80}},
                          Case{90, 95, {}}}) {
        State nav;
        nav.boatCog = c.from;
        BeginSimulatedTurn(nav, c.to);
        std::vector<int> courses;
        while (nav.simulatedTurn != kNoTurn && courses.size() < 10) {
            SteerSimulatedBoat(nav, c.to);
            courses.push_back(nav.boatCog);
        }
        EXPECT_EQ(courses, c.courses);
        EXPECT_EQ(nav.ticksPerCycle, 2);
        SteerSimulatedBoat(nav, c.to);
        EXPECT_EQ(nav.boatCog, c.to);
        EXPECT_EQ(nav.ticksPerCycle, 4);
    }
}

TEST(Simulator, ATurnEndsWithItsRoute) {
    State nav;
    BeginSimulatedTurn(nav, 90);
    SteerSimulatedBoat(nav, std::nullopt);
    EXPECT_EQ(std::tuple(nav.simulatedTurn, nav.ticksPerCycle), std::tuple(kNoTurn, 4));
}

TEST(Simulator, AdvancesByTheTimeSinceItsLastStep) {
    ManualClock clock;
    State nav;
    nav.boatSog = 36;
    const auto secondsSailedAfter = [&](int seconds) {
        nav.SetBoat({10'000'000, 59'000'000});
        clock.Advance(std::chrono::seconds(seconds));
        AdvanceSimulatedBoat(nav, 0, clock.Now());
        return std::lround(ToDegrees(nav.boatLat - 59'000'000) * 60 * 100);
    };
    EXPECT_EQ(secondsSailedAfter(500), 1) << "the first step";
    EXPECT_EQ(secondsSailedAfter(7), 7);
    EXPECT_EQ(secondsSailedAfter(45), 30);
    EXPECT_EQ(secondsSailedAfter(0), 0);
    nav.simulatedTurn = kTurnToPort;
    EXPECT_EQ(secondsSailedAfter(6), 3);
}

TEST(DeadReckoning, EightHoursOfSecondsAddUp) {
    constexpr int kSeconds = 8 * common::kSecondsPerHour;
    ManualClock clock;
    for (const int course : {30, 90, 200}) {
        State nav;
        nav.SetBoat({10'000'000, 59'000'000});
        nav.boatSog = 5;
        nav.BeginReckoningAt(clock.Now());
        Position exact = nav.Boat();
        for (int second = 1; second <= kSeconds; ++second) {
            clock.Advance(std::chrono::seconds(1));
            AdvanceSimulatedBoat(nav, course, clock.Now());
            if (second % common::kSecondsPerHour == 0) exact = common::DestinationPoint(exact, course, 5);
        }
        EXPECT_LT(common::MilesBetween(nav.Boat(), exact), 0.1) << course;
    }
}

TEST(DeadReckoning, StepsStopAtTheirLimits) {
    State nav;
    constexpr int kWellington = 23;  // its variation, for a compass course
    for (const auto& [variation, north] : {std::pair(0, 0), {kWellington, kWellington}}) {
        nav.boatCog = common::NormaliseAngle(355 + variation);
        StepDeadReckoning(nav, ReckoningButton::CoursePlus, 8, variation);
        EXPECT_EQ(nav.reckonedCourse, north);
        StepDeadReckoning(nav, ReckoningButton::CoursePlus, 1, variation);
        EXPECT_EQ(nav.reckonedCourse, north + 1);
    }
    nav.boatSog = 69.95F;
    StepDeadReckoning(nav, ReckoningButton::SpeedPlus, 1, 0);
    StepDeadReckoning(nav, ReckoningButton::SpeedMinus, 1, 0);
    EXPECT_NEAR(nav.reckonedSpeed, 69.901, 0.0001);
    nav.boatSog = 0.05F;
    StepDeadReckoning(nav, ReckoningButton::SpeedMinus, 1, 0);
    EXPECT_FLOAT_EQ(nav.boatSog, 0.001F);
}

TEST(AnchorWatch, SoundsOnlyAfterMoreCyclesOutsideThanItsFilter) {
    State nav;
    nav.anchorWatchOn = true;
    nav.boatLon = nav.anchorLon = 10'500'000;
    nav.anchorLat = 59'000'000;
    nav.anchorRadius = 50 / common::kMetresPerNm;
    for (int round = 0; round < 2; ++round) {
        nav.boatLat = 59'000'500;
        for (int cycle = 1; cycle <= 22; ++cycle) {
            EXPECT_EQ(WatchAnchor(nav), cycle <= 20 ? AnchorVerdict::Holding : AnchorVerdict::Dragging) << cycle;
        }
        nav.boatLat = 59'000'400;
        EXPECT_EQ(WatchAnchor(nav), AnchorVerdict::Holding);
    }
    nav.RunOnDeadReckoning();
    EXPECT_EQ(WatchAnchor(nav), AnchorVerdict::NoFix);
}

TEST(DepthWarning, GoesAtTheFourthDeepCycle) {
    State nav;
    nav.depthReceived = true;
    for (const auto& [depth, shallow] :
         {std::pair(10, true), {11, true}, {11, true}, {9, true}, {11, true}, {11, false}}) {
        nav.depth = float(depth);
        WatchDepth(nav, {});
        EXPECT_EQ(nav.shallow, shallow);
    }
}

TEST(MobDistance, ChangesUnitAtAQuarterOfAMile) {
    EXPECT_EQ(MobDistanceText(0.25, common::kNauticalMetres), "463 Meter");
    EXPECT_EQ(MobDistanceText(0.26, common::kNauticalMetres), "0.3 N.m");
    EXPECT_EQ(MobDistanceText(0.1, common::kNauticalMiles), "0.10 N.m");
    EXPECT_EQ(MobDistanceText(2, common::kMilesFeet), "2.3 Miles");
    EXPECT_EQ(MobDistanceText(2, 9), "");
}

}  // namespace
}  // namespace zarvo::navigation
