#include <gtest/gtest.h>

#include "platform/core/files.h"
#include "program/instruments/bearings/texts.h"
#include "program/instruments/boxes/config_files.h"
#include "program/instruments/boxes/quantities.h"
#include "program/instruments/dials/sailing.h"
#include "tests/support/support.h"

namespace zarvo::instruments {

TEST(TrueWind, FollowsTheWorkedValues) {
    const struct {
        int angle;
        float speed;
        float boat;
        TrueWindValue expected;
    } cases[] = {{45, 10, 5, {74, 7.37F}},    {-45, 10, 5, {-74, 7.37F}}, {90, 10, 5, {117, 11.18F}},
                 {10, 3, 6, {170, 3.09F}},    {0, 10, 5, {0, 5}},         {180, 10, 5, {-180, 15}},
                 {200, 10, 5, {-167, 14.8F}}, {0, 5, 5, {90, 0.01F}},     {-60, 12, 0, {-60, 12}}};
    for (const auto& c : cases) {
        const TrueWindValue wind = TrueWindOf(c.angle, c.speed, c.boat);
        EXPECT_EQ(wind.angle, c.expected.angle) << c.angle;
        EXPECT_NEAR(wind.speed, c.expected.speed, 0.006) << c.angle;
    }
}

TEST(Vmg, ComparesTheLastFifteenWithThoseBefore) {
    std::array<float, 30> samples{};
    VmgMeans means;
    for (int i = 0; i < 15; ++i) means = AddVmgSample(samples, 350, 10, 6);
    EXPECT_NEAR(means.recent, 5.64, 0.01);
    EXPECT_EQ(means.earlier, 0);
}

TEST(Quantities, ReadAsAHelmsmanExpects) {
    const struct {
        Quantity quantity;
        void (*given)(Readings&);
        const char* valueAndUnit;
    } cases[] = {
        {kDepth, [](Readings&) {}, "\r\nNo sounder |"},
        {kTimeToPoint, [](Readings& r) { r.routeCount = 0; }, "\r\nNo route   |"},
        {kGroundCourse, [](Readings& r) { r.cog = 1, r.magnetic = true, r.variationDegrees = 3; }, "358º|"},
        {kDistanceToPoint, [](Readings& r) { r.distanceUnit = 1, r.toPoint.distance = 0.49; }, "907| M"},
        {kDistanceToDestination, [](Readings& r) { r.distanceUnit = 1, r.toDestination.distance = 0.5; }, "0.9|Km"},
        {kDistanceToPoint, [](Readings& r) { r.toPoint.distance = 12.3; }, "12|Nm"},
        {kCrossTrackError, [](Readings& r) { r.xte = -12.3F, r.xteMargin = 12.3F; }, "12.3|Nm"},
        {kCrossTrackError, [](Readings& r) { r.xteMargin = 0.04F; }, "XTE is within    your safety margin|"},
        {kCourseLine, [](Readings& r) { r.nextPoint = 1, r.onDirectLine = true, r.courseLine = "045"; }, "45º|"},
        {kNextCourse, [](Readings& r) { r.nextPoint = 3; }, "\r\nNo data    |"},
        {kArrivalAtPoint, [](Readings& r) { r.twelveHours = true, r.toPoint = {.arrival = "12:05", .days = 2}; },
         "2d-12:05|PM"},
        {kArrivalAtPoint, [](Readings& r) { r.twelveHours = true, r.toPoint = {.arrival = "--- ", .days = 1}; },
         "--- |"},
        {kTimeToPoint, [](Readings& r) { r.toPoint = {.time = "5:30"}; }, "5:30|min"},
        {kTimeToDestination, [](Readings& r) { r.toDestination = {.time = "5:30", .inHours = true}; }, "5:30|h"},
        {kTimeToDestination, [](Readings& r) { r.toDestination = {.time = "--- ", .inHours = true}; }, "--- |"},
        {kBeaufort, [](Readings& r) { r.sog = 5, r.cog = 90, r.wind = {.trueAngle = 74, .trueSpeed = 7.4F}; },
         "SSE - 3|"},
        {kBeaufort,
         [](Readings& r) { r.hasHeading = true, r.trueHeading = 350, r.wind = {.trueAngle = 2, .trueSpeed = 3.5F}; },
         "  N - 2|"},
        {kBeaufort, [](Readings& r) { r.wind = {.trueAngle = 90, .trueSpeed = 20}; }, "5|"},
        {kTrueWindAngle, [](Readings& r) { r.wind = {.trueAngle = -90, .fromPort = true}; }, "90º|P"},
        {kApparentWindSpeed, [](Readings& r) { r.windInMs = true, r.wind = {.apparentSpeed = 10}; }, "5.1|m/s"},
        {kUtcTime, [](Readings& r) { r.utcText = "UTC - 09:41:07"; }, "09:41|utc"},
    };
    for (const auto& c : cases) {
        Readings readings{.distanceUnit = 5, .routeCount = 3, .nextPoint = 2};
        c.given(readings);
        DataBoxTypes types;
        WriteValues(readings, types);
        EXPECT_EQ(types[c.quantity].value + '|' + types[c.quantity].unit, c.valueAndUnit);
    }
}

TEST(TimeToGo, ChangesItsFormAtAnHourAndADay) {
    for (const auto& [minutes, text] : {std::pair(-1, ""),
                                        {1, " 1 minute"},
                                        {59, " 59 minutes"},
                                        {60, "1 hr 00 min"},
                                        {1771, "1 day 6 hr"},
                                        {2865, "1 day 23 hr"}})
        EXPECT_EQ(TimeToGoText(minutes, 5, false), text);
    EXPECT_EQ(TimeToGoText(125, 6.5, true), "2:05 min. at 6.5 kt");
}

TEST(DataBoxFiles, AreWrittenOnlyWhereTheyHaveChanged) {
    const test::TemporaryBase base;
    DataBoxConfig config;
    ASSERT_TRUE(WriteDataBoxFiles("C:\\", config).isEmpty());
    config.dataBoxColours[2][3] = "255";
    config.dataBoxTypes[kGroundSpeed].value = "6.5";
    const files::FailingDisk disk([](const QString& path) { return !path.contains("Insdata"); });
    EXPECT_EQ(WriteDataBoxFiles("C:\\", config), QStringList{"InsRekkeFarge"});
}

TEST(DataBoxFiles, CutWhatDoesNotFitAndSurviveNoise) {
    const test::TemporaryBase base;
    DataBoxConfig config, read;
    config.dataBoxSetNames[1][3] = QString(200, u'A');
    config.dataBoxSetNames[1][4] = "NEXT";
    ASSERT_TRUE(WriteDataBoxFiles("C:\\", config).isEmpty());
    base.Write("InsRekkeTall", QByteArray(300, '\x7F'));
    base.Write("Insdata", QByteArray(300, '\x7F'));
    ReadDataBoxFiles("C:\\", read);
    EXPECT_EQ(read.dataBoxSetNames[1][3].size(), 126);
    EXPECT_EQ(read.dataBoxSetNames[1][4], "NEXT");
    EXPECT_EQ(read.dataBoxRows[1].types[0], kNoQuantity);
}

}  // namespace zarvo::instruments
