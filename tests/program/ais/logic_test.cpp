#include <gtest/gtest.h>

#include "platform/core/files.h"
#include "program/ais/drawing/symbols.h"
#include "program/ais/follow/track_files.h"
#include "program/ais/input/settings_file.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/slots.h"
#include "program/model/ais/texts.h"
#include "program/model/common/distance_text.h"
#include "tests/support/support.h"

namespace zarvo::ais {
namespace {

TEST(VesselSymbol, TheVectorShowsWhereAHullGoesAlsoAstern) {
    const ViewScale scale{.pixelsPerMile = 1000, .vectorMinutes = 2};
    constexpr QPoint kAt{200, 200};
    const struct {
        double course;
        QPoint ahead;  // of the vessel's way, clear of her hull
    } cases[] = {{0, {0, -90}}, {180, {0, 90}}, {70, {60, -50}}};
    for (const auto& c : cases) {
        Canvas canvas({400, 400});
        AisTargetRecord target;
        target.toBow = target.toStern = 60;
        target.beam = 15;
        target.heading = 0;
        target.sog = 2.8F;
        target.cog = c.course;
        DrawTargetSymbol(canvas, scale, target, {.at = kAt});
        const auto inkAt = [&](QPoint offset) {
            const QRect around(kAt + offset - QPoint(6, 6), QSize(13, 13));
            const QImage part = canvas.Image().copy(around);
            for (int y = 0; y < part.height(); ++y)
                for (int x = 0; x < part.width(); ++x)
                    if (part.pixelColor(x, y) != Qt::white) return true;
            return false;
        };
        for (const auto& other : cases) EXPECT_EQ(inkAt(other.ahead), other.course == c.course) << c.course;
    }
}

AisTargetRecord AtSpeed(double knots) {
    AisTargetRecord target;
    target.sog = float(knots);
    return target;
}

TEST(Collision, ClosestApproachAndItsAlarmState) {
    struct Case {
        const char* what;
        Position where;
        Motion motion;
        Approach approach;
        AlarmState state;
    };
    using enum AlarmState;
    const Case cases[] = {
        {"crossing", {9'983'816, 59'008'333}, {90, 10}, {3, 0}, Danger},
        {"head-on", {10'000'000, 59'016'667}, {180, 10}, {3, 0}, Danger},
        {"passing", {10'004'855, 59'016'667}, {180, 8}, {3.333F, 278}, Danger},
        {"parallel", {10'000'000, 59'016'667}, {0, 10}, {0, 1852}, Clear},
        {"overtaking", {10'000'000, 58'983'333}, {0, 16}, {10, 0}, Near},
        {"left astern", {10'000'000, 58'983'333}, {180, 10}, {-3, 0}, Clear},
        {"stopped ahead", {10'000'000, 59'004'167}, {0, 0.29}, {1.545F, 0}, Danger},
        {"stopped, passed wide enough", {10'004'855, 59'004'167}, {0, 0}, {1.5F, 278}, Clear},
        {"as slow as still counts as moving", {10'004'855, 59'004'167}, {0, 0.3}, {1.546F, 278}, Danger},
    };
    for (const Case& c : cases) {
        const Approach approach = ClosestApproach({10'000'000, 59'000'000}, {0, 10}, c.where, c.motion);
        EXPECT_NEAR(approach.minutes, c.approach.minutes, 0.005) << c.what;
        EXPECT_NEAR(approach.metres, c.approach.metres, 2) << c.what;
        EXPECT_EQ(Evaluate(approach, LimitsFor(State{}, AtSpeed(c.motion.speed), {})), c.state) << c.what;
    }
    EXPECT_NEAR(ClosestApproach({179'990'000, 0}, {90, 6}, {-179'990'000, 0}, {270, 6}).minutes, 6, 0.01)
        << "the date line";
}

TEST(Collision, AMissingCourseIsNotNorth) {
    AisTargetRecord target;
    target.sog = 12;
    target.cog = kNoCourse;
    EXPECT_EQ(target.KnownMotion().speed, 0);
    target.heading = 95;
    EXPECT_EQ(std::tuple(target.KnownMotion().course, target.KnownMotion().speed), std::tuple(95, 12));
    target.sog = 102.3F;
    EXPECT_EQ(target.KnownMotion().speed, 0);
}

TEST(Collision, AnAlarmLastsFiveSecondsAndItsAcknowledgementFiveMinutesFromTheLastDanger) {
    ManualClock clock;
    State ais;
    AisTargetRecord& target = ais.targets[1];
    target.mmsi = 1;
    const auto pass = [&](int seconds, double course) {
        clock.Advance(std::chrono::seconds(seconds));
        target.latitude = 59.01;
        target.longitude = 10;
        target.cog = course;
        target.sog = 10;
        const int vessels = JudgeTargets(ais, {.place = {10'000'000, 59'000'000}}, clock.Now()).vessels;
        return std::tuple(vessels, target.alarmState, ais.silencedCount);
    };
    constexpr double kComing = 180, kGoing = 0;
    using enum AlarmState;
    EXPECT_EQ(pass(0, kComing), std::tuple(1, Danger, 0));
    EXPECT_EQ(pass(4, kGoing), std::tuple(1, Danger, 0));
    EXPECT_EQ(pass(1, kGoing), std::tuple(0, Clear, 0));
    EXPECT_EQ(pass(1, kComing), std::tuple(1, Danger, 0));
    EXPECT_EQ(pass(4, kGoing), std::tuple(1, Danger, 0));
    SilenceAlarms(ais);
    EXPECT_EQ(pass(900, kComing), std::tuple(0, Danger, 1));
    EXPECT_EQ(pass(300, kGoing), std::tuple(0, Silenced, 1));
    EXPECT_EQ(pass(1, kGoing), std::tuple(0, Silenced, 0));
    EXPECT_EQ(pass(1, kComing), std::tuple(1, Danger, 0));
}

TEST(Collision, BesideABoatThatLiesStillSlowVesselsHaveNarrowerLimits) {
    const State ais;
    for (const auto& [knots, underWay, lyingStill] :
         {std::tuple(0.2, 100, 0), {0.3, 370, 100}, {1.9, 370, 100}, {2.0, 370, 370}}) {
        EXPECT_EQ(LimitsFor(ais, AtSpeed(knots), {}).metres, underWay) << knots;
        EXPECT_EQ(LimitsFor(ais, AtSpeed(knots), {.liesStill = true}).metres, lyingStill) << knots;
    }
}

TEST(AisTexts, Forms) {
    AisTargetRecord ship;
    ship.toBow = 100;
    ship.toStern = 20;
    ship.beam = 15;
    const QDateTime morning({2026, 1, 5}, {9, 7});
    const std::pair<QString, const char*> cases[] = {
        {DistanceText(0.25, common::kNauticalMetres, false), "463 Meters"},
        {DistanceText(0.25, common::kNauticalMiles, false), "0.25 N.m."},
        {DistanceText(0.1, common::kMilesFeet, false), "608 Feet"},
        {DistanceText(12.34, common::kKilometresMetres, true), "12.3 Nm"},
        {TimeSpanText(0.75F, true), "45 sec"},
        {TimeSpanText(3.1167F, true), "3 min 07 sec"},
        {TimeSpanText(12.4F, true), "12 min"},
        {TimeSpanText(120, true), "2 hour 00 min"},
        {TimeSpanText(200, true), "> 3 hour "},
        {TimeSpanText(200, false), "3 hour 20 min"},
        {TimeStampText(morning), "Jan 5 '2026 09:07"},
        {SizeText(ship, common::kNauticalFeet), "394 x 49 F"},
        {SizeText({}, common::kNauticalMetres), ""},
        {RateOfTurnText(-999), ">10º\\min P"},
        {RateOfTurnText(-12), "-12º\\min P"},
        {ShipTypeText(59).value_or("kept"), "High Speed Craft"},
        {ShipTypeText(38).value_or("kept"), "WIG WingInGround"},
        {ShipTypeText(57).value_or("kept"), "kept"},
        {FollowSummary(75 * 60, 150 * 60, morning),
         "Tracked: 1 hr:15 min\n\nThis 2 hours/30 min. track started at 09:07"},
        {SavedTrackSummary("Jan 5 '2026 09:07", "Jan 6 '2026 01:00"), "\n   Jan 5  - 09:07\n   to Jan 6 - 01:00"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(Following, TheIntervalGrowsWithTheDuration) {
    for (const auto& [minutes, interval, capacity] :
         {std::tuple(15, 2, 450), {180, 2, 5400}, {195, 4, 2925}, {1440, 10, 8640}, {1470, 10, 8820}}) {
        State ais;
        const ManualClock clock;
        const Following& followed = StartFollowing(ais, 0, minutes * 60, clock);
        EXPECT_EQ(std::tuple(followed.interval, followed.capacity), std::tuple(interval, capacity));
        EXPECT_EQ(ais.maxTrackPoints, std::max(8640, capacity));
    }
}

TEST(Following, EndsWhenItsTimeHasPassedWhateverTheClockIsSetTo) {
    ManualClock clock;
    State ais;
    StartFollowing(ais, 0, 3600, clock);
    clock.SetLocalTime(clock.LocalTime().addYears(2));
    EndFollowingsThatRanOut(ais, clock);
    EXPECT_TRUE(IsFollowed(ais.following[0]));
    clock.SetLocalTime(clock.LocalTime().addYears(-3));
    clock.Advance(std::chrono::hours(1));
    EndFollowingsThatRanOut(ais, clock);
    EXPECT_TRUE(ais.following[0]->ended);

    Following& full = StartFollowing(ais, 1, 3600, clock);
    full.points.resize(full.capacity);
    EndFollowingsThatRanOut(ais, clock);
    EXPECT_TRUE(full.ended) << "it is full";
}

TEST(Following, TrackFilesComeInWholePairs) {
    const test::TemporaryBase base;
    const std::vector<AisTrackPoint> points(5, {265547250, 11'832'977, 57'660'353});
    const auto write = [&] {
        return WriteAisTrack("C:\\AisTracks\\", {2026, 1, 5}, points, {"start", "end", "A VERY LONG NAME FOR A SHIP"});
    };
    ASSERT_TRUE(write());
    const QByteArray positions = base.Read("AisTracks/2026_01_05_01.aix");
    EXPECT_EQ(positions.size(), 272);
    EXPECT_EQ(positions.left(16), QByteArray::fromHex("00000000F2EDD30F918EB400C1D36F03"));
    EXPECT_EQ(base.Read("AisTracks/2026_01_05_01.axx").mid(128, 5), QByteArray("\3\0end", 5));
    {
        const files::FailingDisk disk(".aix");
        EXPECT_FALSE(write());
    }
    EXPECT_EQ(files::List("AisTracks").size(), 2);

    ASSERT_TRUE(write());
    const std::optional<LoadedAisTrack> track = ReadAisTrack("C:\\AisTracks\\2026_01_05_02", 100);
    ASSERT_TRUE(track);
    EXPECT_EQ(std::tuple(std::ssize(track->points), track->points[2].lat, track->ends[1].lon),
              std::tuple(3, 57'660'353, 11'832'977));
    EXPECT_EQ(std::tuple(track->ends[0].name, track->ends[0].mmsi), std::tuple("A VERY LONG NAME FO", 265547250));
}

TEST(AisSettings, ComeBackWithoutTheAlarmLimits) {
    const test::TemporaryBase base;
    State saved;
    saved.port = 5;
    saved.ownMmsi = 257000111;
    saved.movingCpaMetres = 900;
    saved.predictVessels = false;
    ASSERT_TRUE(WriteAisSettings("Ais.rek", saved));
    EXPECT_EQ(base.Read("Ais.rek").left(3).toHex(), "010035");
    EXPECT_EQ(base.Read("Ais.rek").mid(768), QByteArray("\13\0"
                                                        "38400,N,8,1",
                                                        13));

    State read;
    EXPECT_TRUE(ReadAisSettings("Ais.rek", read));
    EXPECT_EQ(std::tuple(read.port, read.portConfigured, read.ownMmsi, read.predictVessels, read.movingCpaMetres),
              std::tuple(5, true, 257000111, false, 370));
}

}  // namespace
}  // namespace zarvo::ais
