#include <gtest/gtest.h>

#include "program/helm/window/task_switch_hook.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/placement.h"
#include "program/model/common/text_checks.h"
#include "tests/support/support.h"

namespace zarvo::common {
namespace {

TEST(Arithmetic, CourseAndDistanceLeadBackToTheDestination) {
    const struct {
        Position from, to;
        double distance, course;
    } cases[] = {
        {{5300000, 60400000}, {4900000, 60900000}, 32.224, 338.76},
        {{179900000, 0}, {-179900000, 0}, 12, 90},
        {{-179900000, 0}, {179900000, 0}, 12, 270},
        {{0, 0}, {0, 1000000}, 60, 360},
        {{0, 500000}, {0, -500000}, 60, 180},
        {{-500000, -500000}, {500000, 500000}, 84.852, 45},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.course);
        const Leg leg = CourseDistance(c.from, c.to);
        EXPECT_NEAR(leg.distance, c.distance, 0.001);
        EXPECT_NEAR(leg.course, c.course, 0.005);
        const Position reached = DestinationPoint(c.from, leg.course, leg.distance);
        EXPECT_NEAR(reached.lon, c.to.lon, 1);
        EXPECT_NEAR(reached.lat, c.to.lat, 1);
    }
}

TEST(Arithmetic, EqualPointsAndNoWayStillGiveUsableNumbers) {
    const Position here{5300000, 60400000};
    EXPECT_EQ(MilesBetween(here, here), 0.0001);
    EXPECT_EQ(CourseDistance(here, here).WholeCourse(), 0);

    const Position north{5300000, 61400000};
    EXPECT_EQ(CourseDistanceTime(here, north, 0.1F).minutes, 10);
    EXPECT_EQ(CourseDistanceTime(here, north, 8).course, 0);
    const HoursMinutes time = MinutesToHoursMinutes(CourseDistanceTime(here, north, 8).minutes);
    EXPECT_EQ(time.hours, 7);
    EXPECT_NEAR(time.minutes, 30, 0.01);
}

TEST(Arithmetic, AnglesGoTheShortWayRound) {
    EXPECT_EQ(NormaliseAngle(-30), 330);
    EXPECT_EQ(NormaliseAngle(720), 0);
    EXPECT_EQ(AngleDifference(0, 181), 179);
    EXPECT_EQ(AngleDifference(180, 359), 179);
    EXPECT_EQ(SignedAngleDifference(10, 350), 20);
    EXPECT_EQ(SignedAngleDifference(350, 10), -20);
    EXPECT_EQ(FloatMod(-4, 2), 2);
}

TEST(Arithmetic, ScreenBearingUndoesPolarOffset) {
    for (int bearing = -90; bearing < 360; ++bearing) {
        const ScreenLeg leg = ScreenBearing({100, 100}, QPoint(100, 100) + PolarOffset(bearing, 500));
        EXPECT_EQ(leg.bearing, NormaliseAngle(bearing));
        EXPECT_NEAR(leg.distance, 500, 1);
    }
    EXPECT_EQ(PolarOffset(90, 10), QPoint(10, 0));
    EXPECT_EQ(PolarOffset(0, 10), QPoint(0, -10));
    EXPECT_EQ(PolarOffset(45, -5), QPoint(0, 0));
}

TEST(DistanceText, FollowsTheUnitAndTheSizeInNauticalMiles) {
    const struct {
        double distance;
        int unit;
        const char *full, *brief;
    } cases[] = {
        {0.4999, kKilometresMetres, "926 Meter", "926 m"},
        {0.5, kKilometresMetres, "0.93 Km", "0.9 km"},
        {12.345, kKilometresMetres, "22.9 Km", "23 km"},
        {9.99, kMilesYards, "11.50 Miles", "11.5 miles"},
        {0.1, kMilesYards, "203 Yards", "203 yrd"},
        {150, kMilesFeet, "173 Miles", "173 miles"},
        {0.1, kNauticalFeet, "608 Feet", "608 ft"},
        {0.2, kNauticalMiles, "0.20 N.m.", "0.20 Nm"},
        {0.8, kNauticalMetres, "0.80 N.m.", "0.80 Nm"},
        {1, kNauticalMiles, "1.00 N.m.", "1.0 Nm"},
        {1, 0, "", ""},
        {1, 9, "", ""},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(DistanceString(c.distance, c.unit), c.full);
        EXPECT_EQ(DistanceStringShort(c.distance, c.unit), c.brief);
    }
}

TEST(TextChecks, NamesAndCommas) {
    QString bad = "x";
    EXPECT_FALSE(IsValidFileName("what? at 12:00", bad));
    EXPECT_EQ(bad, ":");
    EXPECT_FALSE(IsValidFileName("", bad));
    EXPECT_EQ(bad, "");
    EXPECT_TRUE(IsValidFileName("Round Wight 2", bad));

    EXPECT_TRUE(CheckIfValid("abø ", "Ø BA"));
    EXPECT_FALSE(CheckIfValid("ab", "a#"));
    EXPECT_EQ(DecimalCommaToPoint("1,5,2"), "1.5,2");
}

TEST(Placement, KeepsPanelsOnTheChart) {
    const ChartArea area{859, 730};
    EXPECT_EQ(PlaceAtPointer({900, 600}, {20, -140}, {286, 201}, area), QPoint(594, 460));
    EXPECT_EQ(PlaceAtPointer({200, 720}, {20, -140}, {286, 201}, area), QPoint(220, 529));
    EXPECT_EQ(PlaceAtPointer({200, 50}, {20, -140}, {286, 201}, area), QPoint(220, 40));

    EXPECT_EQ(PlaceAtChartPoint({850, 10}, {300, 400}, area), QPoint(549, 30));
    EXPECT_EQ(PlaceAtChartPoint({5, 725}, {300, 400}, area), QPoint(12, 330));
    EXPECT_EQ(KeepOnChart({-5, 700}, {310, 110}, area), QPoint(0, 620));
}

TEST(TaskSwitchHook, SwallowsAltTabAndNotesAltEsc) {
    bool altTab = false;
    bool altEsc = false;
    EXPECT_TRUE(helm::TaskSwitchHook({9, true}, altTab, altEsc));
    EXPECT_FALSE(helm::TaskSwitchHook({27, true}, altTab, altEsc));
    EXPECT_TRUE(altTab && altEsc);
    EXPECT_FALSE(helm::TaskSwitchHook({9, false}, altTab, altEsc));
    EXPECT_TRUE(altTab);
    EXPECT_FALSE(altEsc);
}

}  // namespace
}  // namespace zarvo::common
