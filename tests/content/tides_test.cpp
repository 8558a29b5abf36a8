#include <QDate>
#include <numbers>

#include "engine/content/tides/stations/port_tides.h"
#include "tests/content/fixture.h"

namespace zarvo::test {
namespace {

using namespace chartmaker;

const Harmonics kSolarTide{2, {{"S2", {1, 90}}}};
const Harmonics kMixedTide{3.1,
                           {{"M2", {1.9, 200}},
                            {"S2", {0.6, 245}},
                            {"N2", {0.38, 178}},
                            {"K2", {0.17, 243}},
                            {"K1", {0.25, 120}},
                            {"O1", {0.2, 340}},
                            {"P1", {0.08, 110}},
                            {"M4", {0.06, 30}},
                            {"Sa", {0.07, 220}}}};
/// With a high water some hours after another, and a low water of a few centimetres between them.
const Harmonics kUnequalTide{1, {{"K1", {0.42, 145}}, {"O1", {0.31, 125}}, {"M2", {0.26, 90}}, {"S2", {0.03, 340}}}};
/// With two low waters a tide.
const Harmonics kDoubleTide{1.5,
                            {{"M2", {0.79, 86}},
                             {"S2", {0.19, 146}},
                             {"N2", {0.117, 57}},
                             {"O1", {0.11, 187}},
                             {"K1", {0.079, 358}},
                             {"M4", {0.177, 164}},
                             {"MS4", {0.107, 219}},
                             {"M6", {0.046, 108}}}};
const StandardPort kStandardPort{{5.5, 4.5, 2.0, 1.0}, {3.25}, {{{1.75, 100}, {0.5, 140}, {0.1, 20}}}};

/// The height at some hours after 2000-01-01 00:00 UT, by the textbook's short series for the moon's node.
double PlainSum(const Harmonics& tide, double hours) {
    const auto sine = [](double degrees) { return std::sin(degrees * std::numbers::pi / 180); };
    const auto cosine = [&](double degrees) { return sine(degrees + 90); };
    const double days = hours / 24 - 0.5;
    const double H = 180 + 15 * hours, s = 218.3164 + 13.17639648 * days, h = 280.4665 + 0.98564736 * days;
    const double p = 83.3532 + 0.11140353 * days, N = 125.0445 - 0.05295377 * days;
    const double fM2 = 1.0004 - 0.0373 * cosine(N), m2 = 2 * (H - s + h) - 2.14 * sine(N);
    const std::map<std::string, Wave> astronomy = {
        {"M2", {fM2, m2}},
        {"S2", {1, 2 * H}},
        {"N2", {fM2, m2 - s + p}},
        {"K2",
         {1.0241 + 0.2863 * cosine(N) + 0.0083 * cosine(2 * N), 2 * (H + h) - 17.74 * sine(N) + 0.68 * sine(2 * N)}},
        {"K1",
         {1.0060 + 0.1150 * cosine(N) - 0.0088 * cosine(2 * N), H + h - 90 - 8.86 * sine(N) + 0.68 * sine(2 * N)}},
        {"O1",
         {1.0089 + 0.1871 * cosine(N) - 0.0147 * cosine(2 * N),
          H - 2 * s + h + 90 + 10.80 * sine(N) - 1.34 * sine(2 * N)}},
        {"P1", {1, H - h + 90}},
        {"M4", {fM2 * fM2, 2 * m2}},
        {"Sa", {1, h}}};
    double height = tide.mean;
    for (const auto& [name, wave] : tide.waves) {
        height += astronomy.at(name).amplitude * wave.amplitude * cosine(astronomy.at(name).phase - wave.phase);
    }
    return height;
}

class Tides : public ContentTest {
protected:
    /// The stations are named "1", "2" and so on; up to "9" these are also their codes.
    void OpenStations(const std::vector<Station>& stations, LonLat at = {-1.15, 50.75}) {
        Directory directory;
        for (const Station& station : stations) {
            directory.Add(std::to_string(directory.places.size() + 1), PlaceKind::TideStation, at).station = station;
        }
        ASSERT_EQ(Open(ChartWith(directory)), KL_OK);
    }

    static void ExpectEvents(const std::vector<Sample>& expected, double minutes, double metres) {
        const std::vector<Sample> events = TideEvents();
        ASSERT_EQ(events.size(), expected.size());
        for (std::size_t i = 0; i < events.size(); ++i) {
            EXPECT_EQ(events[i].kind, expected[i].kind) << i;
            EXPECT_NEAR(events[i].minute, expected[i].minute, minutes) << i;
            EXPECT_NEAR(events[i].value, expected[i].value, metres) << i;
        }
    }
};

TEST_F(Tides, AgreeWithAPlainSumOfTheConstituents) {
    OpenStations({EncodeStation(TideConstants{kMixedTide})});
    for (const QDate day : {QDate(2000, 2, 1), QDate(2006, 6, 20), QDate(2015, 10, 9), QDate(2024, 2, 29),
                            QDate(2029, 12, 31), QDate(2037, 12, 31)}) {
        const std::string date = day.toString("dd MM yy").toStdString();
        SCOPED_TRACE(date);
        const auto height = [&](double minute) {
            return PlainSum(kMixedTide, QDate(2000, 1, 1).daysTo(day) * 24.0 + minute / 60);
        };
        ASSERT_EQ(PredictTide(1, date, "180000"), KL_OK);
        const std::vector<Sample> series = TideSeries();
        ASSERT_EQ(series.size(), 240u);
        for (int i = 0; i < 240; ++i) {
            ASSERT_EQ(series[i].minute, (1080 + 6 * i) % 1440);
            ASSERT_NEAR(series[i].value, height(1080 + 6 * i), 0.02) << i;
        }
        std::vector<Sample> turns;
        for (double minute = 0; minute < 1440; ++minute) {
            const double now = height(minute), before = height(minute - 1);
            if ((now > before) == (now > height(minute + 1))) turns.push_back({now < before, minute, now});
        }
        ExpectEvents(turns, 5, 0.02);
    }
}

TEST_F(Tides, GiveTheWorkedDay) {
    OpenStations({EncodeStation(TideConstants{{2, {{"M2", {1.5, 100}}, {"S2", {0.5, 130}}}}})});
    ASSERT_EQ(PredictTide(1, "15 06 17", "120000", 0, 0), KL_OK);
    ExpectEvents({{1, 77, 0.53}, {0, 450, 3.42}, {1, 823, 0.64}, {0, 1197, 3.31}}, 1, 0.01);
    ASSERT_EQ(TideSeries().size(), 1u);
    EXPECT_NEAR(TideSeries()[0].value, 1.12, 0.01);
    EXPECT_EQ(klGetSunAndMoonTimes(Text(), Text(), Text(), Text(), Text()), KL_NOTHING);
}

TEST_F(Tides, ListTheDaysHighestAndLowestWaterHoweverOftenItTurns) {
    OpenStations({EncodeStation(TideConstants{kUnequalTide}), EncodeStation(TideConstants{kDoubleTide}),
                  EncodeStation(SubordinateTide{"1", {20, 1.2, 0.1}, {50, 0.9, 0}})});
    for (const int station : {1, 2, 3}) {
        for (QDate day(2026, 1, 1); day.month() <= 2; day = day.addDays(1)) {
            ASSERT_EQ(PredictTide(station, day.toString("dd MM yy").toStdString(), "000000", 24, 1), KL_OK);
            const std::vector<Sample> series = TideSeries(), events = TideEvents();
            const auto [lowest, highest] = std::ranges::minmax_element(series, {}, &Sample::value);
            for (const Sample& farthest : {*lowest, *highest}) {
                if (farthest.minute < 6 || farthest.minute > 1434) continue;  // It turns on another day.
                const int kind = farthest.value == highest->value ? 0 : 1;
                const bool listed = std::ranges::any_of(events, [&](const Sample& event) {
                    return event.kind == kind && std::abs(event.value - farthest.value) < 0.003;
                });
                EXPECT_TRUE(listed) << station << ' ' << day.toString(Qt::ISODate).toStdString() << ' '
                                    << farthest.minute << ' ' << farthest.value;
            }
        }
    }
}

TEST_F(Tides, OfThreeHighWatersInADayListTheTwoHighest) {
    OpenStations({EncodeStation(
        TideConstants{{1, {{"K1", {0.13, 320}}, {"O1", {0.36, 80}}, {"M2", {0.16, 40}}, {"S2", {0.2, 70}}}}})});
    ASSERT_EQ(PredictTide(1, "23 08 26"), KL_OK);  // The first is at 01:24.
    std::vector<Sample> high = TideEvents();
    std::erase_if(high, [](const Sample& event) { return event.kind != 0; });
    ASSERT_EQ(high.size(), 2u);
    EXPECT_NEAR(high[0].minute, 780, 10);
    EXPECT_NEAR(high[0].value, 1.44, 0.02);
    EXPECT_NEAR(high[1].minute, 1410, 10);
}

TEST_F(Tides, FollowTheUsersOffsetAndTheStationsZoneHoweverFarApart) {
    const StandardPort port{{3, 3, 1, 1}, {2}, {{{}, {1, 90}}}, {}, -600};
    OpenStations({EncodeStation(TideConstants{kSolarTide, -600}),
                  EncodeStation(SubordinateTide{"1", {0, 1, 0}, {0, 1, 0}, -600}), EncodeStation(port),
                  EncodeStation(TideConstants{{6.562, {{"S2", {3.281, 90}}}}, -600, true})});
    for (const int hours : {-10, -9, 1, 14}) {
        ASSERT_EQ(klSetLocalTimeOffset(hours * 3600), KL_OK);
        const double high = (3 + hours + 10) % 12 * 60;
        for (const int station : {1, 2, 3, 4}) {
            SCOPED_TRACE(testing::Message() << "offset " << hours << ", station " << station);
            ASSERT_EQ(PredictTide(station, "21 06 24"), KL_OK);
            const std::vector<Sample> events = TideEvents();
            const auto first =
                std::find_if(events.begin(), events.end(), [](const Sample& event) { return event.kind == 0; });
            const bool inferred = station == 3;  // a standard port adds T2 and K2 to its S2
            EXPECT_NEAR(first->minute, high, inferred ? 20 : 1);
            EXPECT_NEAR(TideSeries().at(static_cast<std::size_t>(high / 6)).value, 3, inferred ? 0.45 : 0.003);
        }
    }
}

// The reference is diurnal: its extremes lie more than twelve hours apart.
TEST_F(Tides, AtASubordinateStationAreTheReferencesMovedAndScaled) {
    const Harmonics diurnal{0, {{"K1", {0.5, 20}}, {"O1", {0.45, 10}}}};
    OpenStations(
        {EncodeStation(TideConstants{diurnal}), EncodeStation(SubordinateTide{"1", {90, 1.2, 0.5}, {90, 1.2, 0.5}})});
    for (int day = 1; day <= 14; ++day) {
        const std::string date = std::to_string(day) + " 06 17";
        ASSERT_EQ(PredictTide(1, date, "000000"), KL_OK);
        const std::vector<Sample> reference = TideSeries();
        ASSERT_EQ(PredictTide(2, date, "013000"), KL_OK);
        const std::vector<Sample> own = TideSeries();
        for (std::size_t i = 0; i < reference.size(); ++i)
            ASSERT_NEAR(own.at(i).value, 1.2 * reference[i].value + 0.5, 0.004) << date;
    }
}

TEST_F(Tides, AtASubordinateStationTakeTheOffsetsOfTheirKind) {
    OpenStations({EncodeStation(TideConstants{{0, {{"S2", {1, 90}}}}}),
                  EncodeStation(SubordinateTide{"1", {30, 2, 0.1}, {-20, 0.5, -0.1}})});
    ASSERT_EQ(PredictTide(2, "21 06 24"), KL_OK);
    ExpectEvents({{0, 210, 2.1}, {1, 520, -0.6}, {0, 930, 2.1}, {1, 1240, -0.6}}, 1, 0.003);
}

TEST_F(Tides, AtASubordinateStationGiveALowWaterAboveZeroNothingOfTheHighWaters) {
    OpenStations({EncodeStation(TideConstants{{3, {{"S2", {2, 90}}, {"S1", {0.5, 135}}}}}),
                  EncodeStation(SubordinateTide{"1", {60, 1, 1}, {0, 1, 0}})});
    ASSERT_EQ(PredictTide(1, "21 06 24"), KL_OK);
    const std::vector<Sample> high = TideEvents();
    ASSERT_EQ(PredictTide(2, "21 06 24"), KL_OK);
    ExpectEvents({{0, high.at(0).minute + 60, high[0].value + 1},
                  {1, high.at(1).minute, high[1].value},
                  {0, high.at(2).minute + 60, high[2].value + 1},
                  {1, high.at(3).minute, high[3].value}},
                 0, 0.002);
    EXPECT_NEAR(TideSeries().at(90).value, 0.5, 0.005);
    EXPECT_NEAR(TideSeries().at(210).value, 1.5, 0.005);
}

TEST_F(Tides, AtASecondaryPortFallSmoothlyPastTheStandardPortsLowWater) {
    OpenStations({EncodeStation(StandardPort{{5.5, 4.5, 2.0, 1.0}, {3.25}, {{{1.75, 100}, {0.5, 140}}}}),
                  EncodeStation(SecondaryPort{"1", {0, 120, 360, 120}, {0, 180, 360, 180}, {0, 0, 0, 0}})});
    for (const auto& [time, height] :
         {std::pair("060400", 5.19), {"101200", 2.78}, {"103000", 2.54}, {"131400", 1.30}}) {
        ASSERT_EQ(PredictTide(2, "10 06 17", time, 0, 0), KL_OK);
        EXPECT_NEAR(TideSeries().at(0).value, height, 0.01) << time;
    }
    ASSERT_EQ(PredictTide(2, "10 06 17"), KL_OK);
    EXPECT_NEAR(TideSeries().at(105).value, 2.54, 0.01);
}

TEST_F(Tides, AtDerivedStationsRunWithoutAJumpThroughTheirOwnExtremesWhateverTheCorrections) {
    const Harmonics uneven{1.5, {{"M2", {0.6, 200}}, {"S2", {0.15, 220}}, {"K1", {0.6, 120}}, {"O1", {0.4, 100}}}};
    const auto subordinate = [](const char* reference, double high, double low) {
        return EncodeStation(SubordinateTide{reference, {high, 1.2, 0.6}, {low, 0.7, -0.4}});
    };
    std::vector stations{EncodeStation(TideConstants{kMixedTide}),
                         EncodeStation(kStandardPort),
                         EncodeStation(TideConstants{uneven}),
                         EncodeStation(TideConstants{kUnequalTide}),
                         EncodeStation(TideConstants{kDoubleTide}),
                         subordinate("3", 40, 70),
                         subordinate("3", -300, -310),
                         subordinate("4", -170, -140),
                         subordinate("5", 20, 40)};
    // Minutes at high and at low water. The last two put a low water before the high water that it follows.
    for (const auto& [high, low] : {std::pair(0.0, 0.0),
                                    {120, 180},
                                    {-200, -90},
                                    {100, -100},
                                    {700, 650},
                                    {-1500, -1400},
                                    {270, -270},
                                    {-600, 320}}) {
        stations.push_back(subordinate("1", high, low));
        stations.push_back(
            EncodeStation(SecondaryPort{"2", {0, high, 360, high + 20}, {0, low, 360, low}, {0.9, 0.3, 0.1, -0.6}}));
    }
    OpenStations(stations);
    for (const auto& [name, station] : StationCodes(KL_SITE_TIDE_STATION)) {
        SCOPED_TRACE(name);
        for (QDate day(2017, 6, 1); day.day() <= 15; day = day.addDays(1)) ExpectWholeCurve(station, day, 0.3);
    }
}

TEST_F(Tides, AtASecondaryPortRunBetweenItsOwnHighAndLowWaters) {
    // High waters are 150 minutes late at 00:00 and 12:00, and 30 minutes at 06:00 and 18:00.
    const SecondaryPort secondary{"1", {0, 150, 360, 30}, {0, 20, 360, 20}, {0.5, 0.3, 0.1, -0.2}};
    OpenStations({EncodeStation(kStandardPort), EncodeStation(secondary)});
    for (int day = 1; day <= 15; ++day) {
        const std::string date = std::to_string(day) + " 06 17";
        SCOPED_TRACE(date);
        std::vector<Sample> expected;
        for (const int back : {1, 0}) {
            ASSERT_EQ(PredictTide(1, QDate(2017, 6, day).addDays(-back).toString("dd MM yy").toStdString()), KL_OK);
            for (Sample event : TideEvents()) {
                const bool high = event.kind == 0;
                event.minute += (high ? 30 + std::abs(std::fmod(event.minute, 720) - 360) / 3 : 20) - back * 1440;
                event.value += high ? 0.3 + 0.2 * (event.value - 4.5) : 0.1 + 0.3 * (event.value - 2);
                if (event.minute >= 0 && event.minute < 1440) expected.push_back(event);
            }
        }
        ASSERT_EQ(PredictTide(2, date), KL_OK);
        ExpectEvents(expected, 1.5, 0.005);
        const std::vector<Sample> series = TideSeries();
        for (const Sample& event : expected)
            EXPECT_NEAR(series.at(static_cast<std::size_t>(event.minute / 6)).value, event.value, 0.05);
    }
}

TEST(SecondaryPort, MayMoveAHighWaterPastMidnight) {
    using namespace engine::tides;
    DifferencePort port{{}, SecondaryDifferences{}};
    port.standard.levels = {5.5f, 4.5f};
    port.secondary->heights = {0.5f, 0.3f};
    port.secondary->highWater.difference1 = 25 * 60.0f;
    const TideExtreme moved = ApplyDifferences(port, kYear2000, {Kind::HighWater, PackedTimeToSeconds(234000), 5});
    EXPECT_EQ(SecondsToPackedTime(moved.time), 240500);
    EXPECT_FLOAT_EQ(moved.height, 5.4f);
    EXPECT_EQ(ApplyDifferences(port, kYear2000, {Kind::LowWater, 0, 1}).kind, Kind::NoTide);
}

TEST_F(Tides, AtACountedPortHaveTheMeanLevelOfTheMoonsAgeAndTheMonth) {
    StandardPort port{
        {}, {2, 1.0, 2.0, 2.1, 2.2, 2.3, 2.4, 2.5, 2.6, 2.7}, {}, {0, 0, 0, 0, 0, 0.25, 0, 0, 0, 0, 0, 0}};
    OpenStations({EncodeStation(port)});
    // The moon was full on 9 June 2017 at 13:10.
    for (const auto& [date, level] : {std::pair("11 06 17", 2.25), {"14 06 17", 2.55}, {"11 07 17", 2.1}}) {
        ASSERT_EQ(PredictTide(1, date, "120000", 0, 0), KL_OK);
        EXPECT_NEAR(TideSeries().at(0).value, level, 0.002) << date;
        EXPECT_THAT(TideEvents(), testing::IsEmpty());
    }
}

TEST_F(Tides, RefuseWhatTheyCannotPredictAndLeaveNoNumbers) {
    const Station sound = EncodeStation(TideConstants{kSolarTide});
    const auto cut = [](Station station, std::size_t size) {
        station.data.resize(size);
        return station;
    };
    OpenStations({sound,
                  cut(sound, 50),
                  cut(sound, 20),
                  cut(sound, 1244),
                  {48, sound.data},
                  cut(EncodeStation(kStandardPort), 80),
                  EncodeStation(SecondaryPort{"1", {}, {}, {0, 0, 0, 0}}),
                  EncodeStation(SubordinateTide{"1", {10, 1, 0}, {}})});
    const struct {
        int station;
        const char *date, *time;
        int result;
    } cases[] = {{1, "31 01 00", "120000", -9133}, {1, "20 01 38", "000000", -9133}, {1, "30 02 24", "000000", -9133},
                 {2, "21 06 24", "000000", -9133}, {3, "21 06 24", "000000", -9133}, {4, "21 06 24", "000000", -9133},
                 {5, "21 06 24", "000000", -9133}, {6, "21 06 24", "000000", -9133}, {7, "21 06 24", "000000", -9133},
                 {8, "21 06 24", "000000", -8152}, {99, "21 06 24", "000000", -8152}};
    for (const auto& bad : cases) {
        SCOPED_TRACE(testing::Message() << bad.station << ' ' << bad.date);
        ASSERT_EQ(PredictTide(1, "21 06 24"), KL_OK);
        EXPECT_EQ(PredictTide(bad.station, bad.date, bad.time), bad.result);
        EXPECT_THAT(TideSeries(), testing::IsEmpty());
        EXPECT_THAT(TideEvents(), testing::IsEmpty());
    }
    EXPECT_EQ(PredictCurrent(1, "21 06 24"), -8152);

    // A text that is no date or time changes nothing.
    ASSERT_EQ(PredictTide(1, "21 06 24", "000000", 24, 20), KL_OK);
    EXPECT_EQ(PredictTide(1, "21 06 24", "246000"), -9133);
    EXPECT_EQ(PredictTide(1, "", "120000"), -9133);
    EXPECT_EQ(TideSeries().size(), 24u);
}

TEST_F(Tides, AreWalkedOnlyFromAFirstCall) {
    OpenStations({EncodeStation(TideConstants{kSolarTide})});
    for (int round = 0; round < 2; ++round) {
        ASSERT_EQ(PredictTide(1, "21 06 24"), KL_OK);
        EXPECT_EQ(klNextTideSample(0, nullptr, nullptr, nullptr), KL_NOTHING);
        EXPECT_EQ(klNextTideSample(1, nullptr, nullptr, nullptr), KL_OK);
    }

    // The list of stations goes at the end of a walk, not at a stray step before it.
    const auto step = [](int first) { return klNextStation(first, nullptr, nullptr, nullptr, nullptr, nullptr); };
    ASSERT_EQ(klListStations(179, 79, -179, -79, 0, KL_SITE_TIDE_STATION), 1);
    EXPECT_THAT((std::vector{step(0), step(1), step(0), step(1)}), testing::ElementsAre(0, 1, 0, 0));
}

TEST_F(Tides, ComeWithTheSunAndTheMoon) {
    OpenStations({EncodeStation(TideConstants{kSolarTide})});
    klSetLocalTimeOffset(3600);
    ASSERT_EQ(PredictTide(1, "21 06 24"), KL_OK);
    Text date, moonrise, moonset, sunrise, sunset;
    ASSERT_EQ(klGetSunAndMoonTimes(date, moonrise, moonset, sunrise, sunset), KL_OK);
    EXPECT_EQ(*date, "21/06/24");
    EXPECT_NEAR(MinuteOf(*sunrise), 4 * 60 + 51, 1);
    EXPECT_NEAR(MinuteOf(*sunset), 21 * 60 + 21, 1);
    EXPECT_NEAR(MinuteOf(*moonset), 3 * 60 + 35, 1);
    EXPECT_NEAR(MinuteOf(*moonrise), 21 * 60 + 42, 1);

    const auto phase = [](int which) {
        Text name, day;
        klGetMoonPhase(which, name, day, Text());
        return *name + ' ' + *day;
    };
    EXPECT_EQ(phase(1), "First Quarter 14/06/24");
    EXPECT_EQ(phase(0), "First Quarter 14/06/24");
    EXPECT_EQ(phase(2), "Full Moon 22/06/24");
}

// Against the sunrise equation, every fifth day of a year.
TEST_F(Tides, KnowThePolarDayAndNight) {
    constexpr double kDegree = std::numbers::pi / 180;
    for (const LonLat at : {LonLat{25, 70}, {15, -34}}) {
        OpenStations({EncodeStation(TideConstants{kSolarTide})}, at);
        klSetLocalTimeOffset(3600);
        for (QDate day(2024, 1, 2); day.year() == 2024; day = day.addDays(5)) {
            // Minutes of local time, and the cosine of the hour angle, at a rise (-1) or a set (+1).
            const auto crossing = [&](int side) {
                double minute = 720, cosine = 0;
                for (int round = 0; round < 4; ++round) {
                    const double n = QDate(2000, 1, 1).daysTo(day) - 0.5 + (minute - 60) / 1440;
                    const double anomaly = (357.5291 + 0.98560028 * n) * kDegree;
                    const double longitude =
                        anomaly +
                        (1.9148 * std::sin(anomaly) + 0.02 * std::sin(2 * anomaly) + 282.9372 + 4.708e-5 * n) * kDegree;
                    const double declination = std::asin(std::sin(longitude) * std::sin(23.437 * kDegree));
                    cosine = (std::sin(-0.833 * kDegree) - std::sin(at.lat * kDegree) * std::sin(declination)) /
                             (std::cos(at.lat * kDegree) * std::cos(declination));
                    minute = 780 - 4 * at.lon + 7.63 * std::sin(anomaly) - 9.94 * std::sin(2 * longitude) +
                             side * 4 * std::acos(std::clamp(cosine, -1.0, 1.0)) / kDegree;
                }
                return std::pair(minute, std::abs(cosine));
            };
            const std::string date = day.toString("dd MM yy").toStdString();
            ASSERT_EQ(PredictTide(1, date, "000000", 1, 20), KL_OK);
            Text rise("none"), set("none");
            const int result = klGetSunAndMoonTimes(Text(), Text(), Text(), rise, set);
            if (crossing(-1).second > 1.03) {
                EXPECT_EQ(*rise + *set + std::to_string(result), "nonenone-1") << date;
            } else if (crossing(-1).second < 0.95) {
                EXPECT_NEAR(MinuteOf(*rise), crossing(-1).first, 3) << date;
                EXPECT_NEAR(MinuteOf(*set), crossing(1).first, 3) << date;
            }
        }
    }
}

}  // namespace
}  // namespace zarvo::test
