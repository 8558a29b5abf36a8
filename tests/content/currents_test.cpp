#include <numbers>

#include "engine/content/tides/stations/harmonic_prediction.h"
#include "tests/content/fixture.h"

namespace zarvo::test {
namespace {

using namespace chartmaker;

constexpr int kFlooding = 4, kEbbing = 5;
constexpr double kDegree = std::numbers::pi / 180;

// The flood is strongest at 04:00 and 16:00.
Harmonics Solar(double amplitude, double phase = 120) { return {0, {{"S2", {amplitude, phase}}}}; }

double Turn(double from, double to) { return std::abs(std::remainder(to - from, 360)); }

class Currents : public ContentTest {
protected:
    /// The stations are named "2", "3" and so on, which are also their codes. "1" is a standard port.
    void OpenStations(const std::vector<Station>& stations) {
        Directory directory;
        directory.Add("1", PlaceKind::TideStation, {-1.1, 50.8}).station = EncodeStation(port);
        for (const Station& station : stations) {
            directory.Add(std::to_string(directory.places.size() + 1), PlaceKind::CurrentStation, {-1.15, 50.75})
                .station = station;
        }
        ASSERT_EQ(Open(ChartWith(directory)), KL_OK);
    }

    static void ExpectStrongest(int which, bool flood, double minute, double speed, double direction, int slack) {
        SCOPED_TRACE(testing::Message() << (flood ? "flood " : "ebb ") << which);
        Text kind, time, slackTime;
        double gotDirection = 0, gotSpeed = 0;
        ASSERT_EQ(klGetStrongestCurrent(which, flood, kind, time, &gotDirection, slackTime, &gotSpeed), KL_OK);
        EXPECT_NEAR(MinuteOf(*time), minute, 1);
        EXPECT_NEAR(gotSpeed, speed, 0.01);
        EXPECT_LT(Turn(gotDirection, direction), 1);
        EXPECT_EQ(*slackTime, std::to_string(slack));
    }

    StandardPort port{{3, 3, 1, 1}, {2}, {{{}, {1, 345}}}};
};

TEST_F(Currents, RunToAndFroFromTheGivenTimeIntoTheNextDay) {
    OpenStations({EncodeStation(CurrentConstants{80, 260, Solar(2)}),
                  EncodeStation(CurrentConstants{80, 260, Solar(4), CurrentConstants::Squared})});
    for (const int station : {2, 3}) {
        ASSERT_EQ(PredictCurrent(station, "21 06 24", "180000"), KL_OK);
        const std::vector<Sample> series = CurrentSeries();
        ASSERT_EQ(series.size(), 240u);
        for (int i = 0; i < 240; ++i) {
            const double wave = std::cos(((1080 + 6 * i) / 2.0 - 120) * kDegree);
            ASSERT_EQ(series[i].minute, (1080 + 6 * i) % 1440);
            if (std::abs(wave) < 0.01) continue;
            ASSERT_NEAR(series[i].value, 2 * (station == 2 ? std::abs(wave) : std::sqrt(std::abs(wave))), 0.01);
            ASSERT_EQ(series[i].kind, wave > 0 ? kFlooding : kEbbing);
            ASSERT_EQ(series[i].direction, wave > 0 ? 80 : 260);
        }
        ExpectStrongest(1, true, 240, 2, 80, 10000);
        ExpectStrongest(2, false, 1320, 2, 260, 190000);
    }
    ASSERT_EQ(PredictCurrent(2, "21 06 24", "130400", 0, 0), KL_OK);
    ASSERT_EQ(CurrentSeries().size(), 1u);
    EXPECT_NEAR(CurrentSeries()[0].value, 0.07, 0.002);
    EXPECT_EQ(CurrentSeries()[0].direction, 0) << "too weak to have one";
}

TEST_F(Currents, AtASubordinateStationHaveTheirOwnTimesSpeedsAndDirections) {
    const SubordinateCurrent offsets{"2", {10, 20, 30, 40}, 0.5, 1.5, 100, 280};
    SubordinateCurrent ofPair = offsets;
    ofPair.reference = "4";
    OpenStations({EncodeStation(CurrentConstants{80, 260, Solar(2)}), EncodeStation(offsets),
                  EncodeStation(CurrentConstants{80, 260, Solar(2), CurrentConstants::AlongAndAcross, Solar(0.4, 210)}),
                  EncodeStation(ofPair)});
    for (const int station : {3, 5}) {
        SCOPED_TRACE(station);
        ASSERT_EQ(PredictCurrent(station, "21 06 24"), KL_OK);
        ExpectStrongest(1, true, 260, 1, 100, 11000);
        ExpectStrongest(1, false, 640, 3, 280, 73000);
        const std::vector<Sample> series = CurrentSeries();
        EXPECT_NEAR(series.at(43).value, 1, 0.02);
        EXPECT_LT(Turn(series.at(43).direction, 100), 2);
        EXPECT_EQ(series.at(43).kind, kFlooding);
        EXPECT_NEAR(series.at(107).value, 3, 0.02);
        EXPECT_LT(Turn(series.at(107).direction, 280), 2);
        EXPECT_EQ(series.at(107).kind, kEbbing);
    }
}

TEST_F(Currents, AtASubordinateStationWithoutCorrectionsTurnAsAtTheReference) {
    Harmonics alwaysNorth = Solar(1, 90);
    alwaysNorth.mean = 1.5;
    OpenStations({EncodeStation(CurrentConstants{0, 180, Solar(2, 90), CurrentConstants::NorthAndEast, Solar(1, 180)}),
                  EncodeStation(SubordinateCurrent{"2", {0, 0, 0, 0}, 1, 1, 0, 180}),
                  EncodeStation(CurrentConstants{0, 180, alwaysNorth, CurrentConstants::NorthAndEast, Solar(0.3, 180)}),
                  EncodeStation(SubordinateCurrent{"4", {0, 0, 0, 0}, 1, 1, 0, 180})});
    for (const int station : {5, 3}) {
        ASSERT_EQ(PredictCurrent(station - 1, "21 06 24"), KL_OK);
        const std::vector<Sample> reference = CurrentSeries();
        ASSERT_EQ(PredictCurrent(station, "21 06 24"), KL_OK);
        const std::vector<Sample> own = CurrentSeries();
        for (std::size_t i = 0; i < reference.size(); ++i)
            ASSERT_LT(Turn(own.at(i).direction, reference[i].direction), 1) << station << " at " << own[i].minute;
    }
    for (const auto& [sample, direction] : {std::pair(60, 90), {61, 96}, {75, 153}})
        EXPECT_NEAR(CurrentSeries().at(sample).direction, direction, 1);
}

TEST_F(Currents, WithTwoComponentsTurnRoundTheCompass) {
    OpenStations({EncodeStation(CurrentConstants{0, 180, Solar(2), CurrentConstants::NorthAndEast, Solar(0.5, 210)})});
    ASSERT_EQ(PredictCurrent(2, "21 06 24"), KL_OK);
    const std::vector<Sample> series = CurrentSeries();
    ASSERT_EQ(series.size(), 240u);
    for (const Sample& sample : series) {
        const double north = 2 * std::cos((sample.minute / 2 - 120) * kDegree),
                     east = 0.5 * std::cos((sample.minute / 2 - 210) * kDegree);
        ASSERT_NEAR(sample.value, std::hypot(north, east), 0.005);
        ASSERT_LT(Turn(sample.direction, std::atan2(east, north) / kDegree), 0.2);
        if (std::abs(north) > 0.05) {
            ASSERT_EQ(sample.kind, north > 0 ? kFlooding : kEbbing) << sample.minute;
        }
    }
    ExpectStrongest(1, true, 240, 2, 0, 10000);
    ExpectStrongest(1, false, 600, 2, 180, 70000);
}

TEST(IncompleteOffsets, MoveTheEventsThatTheyKnowByWholeMinutes) {
    using namespace engine::tides;
    HarmonicTideStation station{{2000, {{kQuarterTurn, 1000, 1}}}, TideCorrections{{-5 * 3600.0f, 1.5f, 100.0f}, {}}};
    const std::vector<TideSample> events = harmonic::PredictTideEvents(station, DateTimeToSeconds(0, 210624, 0));
    ASSERT_EQ(events.size(), 2u);
    EXPECT_EQ(events[0].time, 100000);
    EXPECT_EQ(events[1].time, 220000);
    EXPECT_NEAR(events[1].height, 4.6, 0.002);
}

class StreamTables : public Currents {
protected:
    /// Slack three hours before and after high water; at high water the stream turns through north.
    static StreamTable Table() {
        StreamTable table{"1", {}};
        const double rates[] = {2.4, 2, 1, 0.1, 1, 2, 3, 3, 1.5, 0.2, 1.2, 2.2, 2.5};
        for (int i = 0; i < 13; ++i) table.rows[i] = {i < 3 || i > 9 ? 180 : i <= 6 ? 350 : 10, rates[i], rates[i] / 2};
        return table;
    }

    static std::vector<double> HighWaters(const std::string& date) {
        std::vector<double> minutes;
        EXPECT_EQ(PredictTide(1, date), KL_OK);
        for (const Sample& event : TideEvents()) {
            if (event.kind == 0) minutes.push_back(event.minute);
        }
        return minutes;
    }

    static Sample StreamAt(const std::string& date, double minute) {
        const int whole = static_cast<int>(minute);
        EXPECT_EQ(PredictCurrent(2, date, QString::asprintf("%02d%02d00", whole / 60, whole % 60).toStdString(), 0, 0),
                  KL_OK);
        return CurrentSeries().at(0);
    }
};

TEST_F(StreamTables, TurnTheShorterWayAndBlendSpringsWithNeaps) {
    OpenStations({EncodeStation(Table())});
    const double high = HighWaters("15 06 17").at(0);
    ASSERT_NEAR(high, 680, 10);
    const Sample stream = StreamAt("15 06 17", high + 30);
    EXPECT_LT(Turn(stream.direction, 0), 1);
    EXPECT_NEAR(stream.value, 1.875, 0.001);

    ASSERT_EQ(PredictCurrent(2, "15 06 17"), KL_OK);
    Text time;
    klGetStrongestCurrent(1, 1, Text(), time, nullptr, nullptr, nullptr);
    EXPECT_EQ(MinuteOf(*time), high);
}

TEST_F(StreamTables, GiveASeriesThatFollowsTheirSingleValues) {
    port = {{5, 4, 2, 1}, {3}, {{{1.5, 100}, {0.5, 140}}}};
    OpenStations({EncodeStation(Table())});
    for (int day = 1; day <= 15; ++day) {
        const std::string date = std::to_string(day) + " 06 17";
        ASSERT_EQ(PredictCurrent(2, date), KL_OK);
        const std::vector<Sample> series = CurrentSeries();
        ASSERT_EQ(series.size(), 240u);
        for (std::size_t i = 1; i < 236; i += 7) {
            SCOPED_TRACE(testing::Message() << date << ' ' << series[i].minute);
            ASSERT_NEAR(series[i].minute, 6.0 * static_cast<double>(i), 15);
            ASSERT_GT(series[i].minute, series[i - 1].minute);
            ASSERT_NEAR(series[i].value, StreamAt(date, series[i].minute).value, 0.25);
            if (series[i].value > 1.1) {
                ASSERT_EQ(series[i].kind, series[i].direction == 180 ? kEbbing : kFlooding);
            }
        }
    }
    EXPECT_EQ(PredictCurrent(2, "15 06 17", "000000", 24, 3), -9133) << "nine minutes do not divide an hour";
}

}  // namespace
}  // namespace zarvo::test
