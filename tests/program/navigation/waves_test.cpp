// A yacht that runs before a sea of 3 metres: she yaws by 15 degrees, and surfs from 5 to 11 knots. Who looks at the
// screen sees no more of that than on flat water.
#include <set>

#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "program/helm/helm.h"
#include "tests/program/navigation/sailing.h"
#include "tests/program/routes/fixtures.h"

namespace zarvo::test {
namespace {

class Waves : public Sailing {
protected:
    static constexpr double kMeanKnots = 8;

    void Run(double yaw = 15, double knots = kMeanKnots, double surf = 3) {
        Sail([=, this](int t, int) {
            const double course = heading_ + yaw * std::sin(t * 2 * std::numbers::pi / 9);
            const double speed = knots + surf * std::sin(t * 2 * std::numbers::pi / 11);
            const double metres = speed * common::kMetresPerNm / common::kSecondsPerHour;
            north_ += metres * std::cos(course * std::numbers::pi / 180);
            east_ += metres * std::sin(course * std::numbers::pi / 180);
            Told told = By({double(t), north_, east_});
            told.motion = QByteArray::number(speed, 'f', 1) + "," +
                          QByteArray::number(course < 0 ? course + common::kFullCircle : course, 'f', 1);
            return Rmc(told);
        });
    }

    static constexpr double kMetresEast = 1000;
    double north_ = 0, east_ = kMetresEast;
    int heading_ = 0;
};

TEST_F(Waves, ShipsThatPassAtADistanceRaiseNoAlarm) {
    constexpr int kAisPort = 5, kMetresOff = 600;
    Run();
    d.serial[kAisPort];
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
    d.Run(2);
    int alarms = 0;
    for (double ahead = 4000; ahead > -1000; ahead -= 2 * kMeanKnots * common::kMetresPerNm / common::kSecondsPerHour) {
        const double latitude = 59 + (north_ + ahead) / common::kMetresPerNm / common::kMinutesPerDegree;
        const double longitude = 10 + (kMetresEast + kMetresOff) / kMetresPerNmEast / common::kMinutesPerDegree;
        d.serial[kAisPort].repeated =
            QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 1}, {latitude, longitude, 180, kMeanKnots}));
        d.Run(1);
        alarms += d[ctl::FormAISalarm::Window].Visible();
    }
    EXPECT_FALSE(d.P().ais.slotOfMmsi.empty());
    EXPECT_EQ(alarms, 0);
}

TEST_F(Waves, DeadReckoningGoesOnWithTheMeanWay) {
    Run();
    for (const int second : {0, 3, 5, 8}) {
        d.Run(30 + second);
        heading_ = heading_ == 0 ? 90 : 0;
        d.Run(11);
        const auto sail = std::exchange(d.eachSecond, nullptr);
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
        EXPECT_NEAR(Nav().boatSog, kMeanKnots, 1) << second;
        EXPECT_LT(common::AngleDifference(Nav().boatCog, heading_), 6) << second;
        d.eachSecond = sail;
        ASSERT_TRUE(d.RunUntil([this] { return Nav().InGpsMode(); }, 10));
    }
}

TEST_F(Waves, TimesOfArrivalStandStill) {
    Run();
    d.P().routes.Replace(
        std::array{routes::PointAt({10'000'000, 58'900'000}), routes::PointAt({10'000'000, 59'350'000})}, 2);
    d.Run(3);
    std::set<QString> times;
    for (int second = 0; second < 60; ++second) {
        d.Run(1);
        times.insert(d.P().routes.etaAtNext);
    }
    EXPECT_LE(times.size(), 16) << "of 2 hours and a half";
}

TEST_F(Waves, HoveToTheChartStandsStill) {
    Run(50, 1.5, 0.5);
    d.P().chart.viewAheadOn = true;
    for (const bool courseUp : {false, true}) {
        d.P().chart.courseUp = courseUp;
        d.Do([this] { chart::FindBoat(d.P()); });
        d.Run(2);
        std::set<std::pair<Micro, Micro>> centres;
        for (int second = 0; second < 60; ++second) {
            d.Run(1);
            const Position centre = chart::PixelToPosition(d.P(), {300, 300});
            centres.insert({centre.lon, centre.lat});
        }
        EXPECT_LE(centres.size(), courseUp ? 8 : 4);
    }
}

}  // namespace
}  // namespace zarvo::test
