// What the collision alarm makes of a marina, an anchorage and a rolling boat, all told by sentences on the ports. A
// crew switches off what calls for nothing.
#include <QPointF>
#include <QtMath>
#include <random>

#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "tests/encounters/plane.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {
namespace {

// Places are metres east and north of 59 N 10 E, by the second.
using Way = std::function<QPointF(double second)>;

using encounters::kKnot, encounters::Towards, encounters::Length;

double Wave(double second, double period) { return qSin(2 * M_PI * second / period); }

Way Moored(QPointF at) {
    return [=](double) { return at; };
}
Way AtAnchor(QPointF anchor, double period) {
    return [=](double second) { return anchor + Towards(25 * Wave(second, period)) * 40; };
}
Way UnderWay(QPointF from, double course, double knots) {
    return [=](double second) { return from + Towards(course) * knots * kKnot * second; };
}
Way Rolling(double knots) {
    return [=](double second) { return QPointF(0.5 * Wave(second, 6), knots * kKnot * second); };
}

class FalseAlarms : public Voyage {
protected:
    static constexpr int kAisPort = 5, kSlowInterval = 180;

    void Begin(Way boat, std::vector<Way> vessels) {
        boat_ = std::move(boat);
        vessels_ = std::move(vessels);
        StartWithGps();
        d.eachSecond = [this] { NextSecond(); };
        NextSecond();
        d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
        d.Run(15);
        ASSERT_EQ(Message(), "AIS data found on port 5");
        d.Click(ctl::CloseMessageButton);
    }
    void Anchor() {
        d.Do([this] { navigation::SetAnchorRadius(d.P(), false, 100); });
        d.Press(ctl::AnchorStartButton);
    }
    void Drag(double course, double knots) {
        boat_ = UnderWay(boat_(second_) - Towards(course) * knots * kKnot * second_, course, knots);
    }
    void Join(Way vessel) { vessels_.push_back(std::move(vessel)); }

    bool AlarmIsUp() { return d[ctl::FormAISalarm::Window].Visible(); }
    // The crew silences what stands for a while.
    int CallsIn(int minutes) {
        constexpr double kSecondsToAnswer = 8;
        int calls = 0;
        for (const Stamp start = d.Time().Now(); d.Time().SecondsSince(start) < minutes * 60; d.Run(1)) {
            if (!AlarmIsUp()) continue;
            ++calls;
            const Stamp came = d.Time().Now();
            if (!d.RunUntil([this] { return !AlarmIsUp(); }, kSecondsToAnswer))
                d.Click(ctl::FormAISalarm::SilenceButton);
            else
                EXPECT_GE(d.Time().SecondsSince(came), 4) << "the first second may have passed unseen";
        }
        return calls;
    }
    bool CallsLast() {
        return AlarmIsUp() &&
               d[ctl::FormAISalarm::NearestVessel].Caption().startsWith("MMSI " + QString::number(vessels_.size()));
    }
    double MetresToLast() const { return Length(vessels_.back()(second_) - boat_(second_)); }
    double Second() const { return second_; }

private:
    // What a receiver reads: at rest it makes up to 0.3 knots of its noise.
    aisdemo::Fix Read(const Way& way) {
        std::normal_distribution noise(0.0, 0.08);
        const QPointF place = way(second_);
        const double north = noise(random_), east = noise(random_);  // in this order with every compiler
        const QPointF speed = (way(second_ + 1) - place) / kKnot + QPointF(east, north);
        return {.latitude = encounters::Latitude(place),
                .longitude = encounters::Longitude(place),
                .course = encounters::Course(speed),
                .speed = Length(speed)};
    }
    void NextSecond() {
        ++second_;
        GpsSays(Read(boat_));
        std::string reports;
        for (int i = 0; i < std::ssize(vessels_); ++i) {
            const aisdemo::Fix fix = Read(vessels_[i]);
            const int interval = fix.speed < 2 ? kSlowInterval : 10;
            if ((second_ - i) % interval == 0) reports += aisdemo::PositionReport({.mmsi = i + 1}, fix);
        }
        d.serial[kAisPort].repeated = QByteArray::fromStdString(reports);
    }
    void GpsSays(const aisdemo::Fix& fix) {
        const auto field = [](double degrees) { return int(degrees) * 100 + (degrees - int(degrees)) * 60; };
        const QString text = QString::asprintf("GPRMC,120000,A,%09.4f,N,%010.4f,E,%.1f,%.1f,150626,,",
                                               field(fix.latitude), field(fix.longitude), fix.speed, fix.course);
        d.serial[kGpsPort].repeated = Sentence(text.toLatin1());
    }

    int second_ = 0;
    Way boat_;
    std::vector<Way> vessels_;
    std::mt19937 random_{1};
};

TEST_F(FalseAlarms, TheNeighboursInAMarinaRaiseNoneButTheOneSheDragsDownOnDoes) {
    std::vector<Way> neighbours;
    for (int i = 0; i < 20; ++i) neighbours.push_back(Moored(Towards(i * 77) * (10 + 5 * i)));
    Begin(Moored({}), neighbours);
    EXPECT_LE(CallsIn(20), 1);
    Anchor();
    Join(Moored({300, 0}));
    Drag(90, 1.2);
    ASSERT_TRUE(d.RunUntil([this] { return CallsLast(); }, 480));
    EXPECT_GT(MetresToLast(), 60);
}

TEST_F(FalseAlarms, AtAnchorOnlyWhatComesDownOnTheBoatIsCalled) {
    constexpr QPointF kMiddleOfSwing{0, 40};
    std::vector<Way> neighbours;
    for (int i = 0; i < 6; ++i) neighbours.push_back(AtAnchor(Towards(i * 60) * (150 + 20 * i), 200 + 30 * i));
    Begin(AtAnchor({}, 240), neighbours);
    Anchor();
    EXPECT_LE(CallsIn(20), 1);
    for (const auto& [knots, metresOff] : {std::pair(0.8, 40), {6, 800}}) {
        // A slow one comes down on the boat two and a half minutes after her last report.
        const int arrival = (int(Second()) / kSlowInterval + 2) * kSlowInterval + int(neighbours.size()) + 150;
        Join(UnderWay(kMiddleOfSwing + Towards(45) * knots * kKnot * arrival, 225, knots));
        ASSERT_TRUE(d.RunUntil([this] { return CallsLast(); }, 600)) << knots;
        EXPECT_GT(MetresToLast(), metresOff);
        d.Run(2);
        d.Click(ctl::FormAISalarm::SilenceButton);
        d.Run(2);
    }
}

TEST_F(FalseAlarms, ARollingBoatCallsOnceForEachVessel) {
    // Both pass at the edge of the limit.
    Begin(Rolling(6), {UnderWay({370, 6000}, 180, 10), UnderWay({-370, 9000}, 180, 10)});
    const int calls = CallsIn(20);
    EXPECT_TRUE(calls >= 1 && calls <= 2) << calls;
}

}  // namespace
}  // namespace zarvo::test
