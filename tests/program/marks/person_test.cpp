// Where a search leads while the stream turns, and after a power cut.
#include <QFile>

#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/model/marks/drift.h"
#include "program/routes/files/route_store.h"
#include "program/shell/shell.h"
#include "program/tracks/tracks.h"
#include "tests/program/navigation/sailing.h"

namespace zarvo::marks {
namespace {

using namespace std::chrono_literals;

constexpr double kMetresASecondPerKnot = common::kMetresPerNm / common::kSecondsPerHour;

struct Stream {
    double knots;
    int direction;
};
constexpr Stream kTide[] = {{1.4, 20},  {1.8, 35},  {1.1, 60},  {0.4, 110}, {0.6, 180}, {1.5, 205},
                            {2.0, 215}, {1.7, 220}, {0.9, 240}, {0.3, 300}, {0.8, 10},  {1.6, 25}};

// Metres from 59 N 10 E, on a flat Earth.
struct Place {
    double north = 0, east = 0;

    void Drift(const Stream& stream, double seconds) {
        const double way = seconds * stream.knots * kMetresASecondPerKnot,
                     to = stream.direction * std::numbers::pi / 180;
        north += way * std::cos(to);
        east += way * std::sin(to);
    }
    double MetresTo(Position shown) const {
        const auto metres = [](Micro from, double perMile) { return from / 1e6 * common::kMinutesPerDegree * perMile; };
        return std::hypot(metres(shown.lat - 59'000'000, common::kMetresPerNm) - north,
                          metres(shown.lon - 10'000'000, test::kMetresPerNmEast) - east);
    }
};

TEST(Drift, CountsFromTheFallAtFirstAndLaterFromWhenItIsTold) {
    struct Told {
        Seconds at;  // since the alarm, which came ten minutes after the fall
        Stream stream;
    };
    const struct {
        const char* name;
        std::vector<Told> told;
        double north;  // miles, two hours after the alarm
    } cases[] = {
        {"never told", {}, 0},
        {"told late", {{50min, {6, 0}}}, 13},
        {"a direction alone is no drift", {{1min, {0, 90}}, {50min, {6, 0}}}, 13},
        {"corrected", {{0min, {3, 180}}, {10min, {6, 0}}}, 13},
        {"turned", {{0min, {6, 0}}, {60min, {3, 180}}}, 7 - 3},
        {"the turn corrected", {{0min, {6, 0}}, {60min, {3, 90}}, {70min, {3, 180}}}, 7 - 3},
        {"slack", {{0min, {6, 0}}, {60min, {0, 0}}, {90min, {6, 180}}}, 7 - 3},
        {"a slider on its way", {{0min, {6, 0}}, {595s, {6, 90}}, {601s, {6, 180}}, {605s, {6, 0}}}, 13},
    };
    const Stamp alarm = ManualClock().Now();
    const Position fall{10'000'000, 59'000'000};
    for (const auto& [name, told, north] : cases) {
        marks::Drift drift;
        for (const auto& [at, stream] : told)
            drift.Tell(stream.knots, stream.direction, alarm + std::chrono::round<Milliseconds>(at));
        const Position place = drift.Carry(fall, alarm - 10min, alarm + 120min);
        EXPECT_NEAR((place.lat - fall.lat) * 60e-6, north, 1e-4) << name;
        EXPECT_NEAR(place.lon, fall.lon, 1) << name;
    }
}

class PersonOverboard : public test::Sailing {
protected:
    PersonOverboard() {
        // She lies still once somebody is missed.
        Sail([this](int t, int) {
            test::Told fix = test::By({double(t), missedAt_.value_or(t) * test::kMetresASecond});
            if (missedAt_) fix.motion = "0.1,0.0";
            return test::Rmc(fix);
        });
    }

    void CallMob() {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        missedAt_ = t_;
    }
    void TellDrift(const Stream& stream) {
        d.Do([&] {
            d[ctl::MobDriftDirection].SetValue(stream.direction);
            d[ctl::MobDriftSpeed].SetValue(int(std::lround(stream.knots * 10)));
        });
    }
    // Each in the logbook is also a point of the track.
    void WriteNotes() {
        for (int note = 0; note < 20; ++note) d.Do([this] { tracks::RecordTrackPoint(d.P()); });
    }
    double MetresOff(const Place& person) { return person.MetresTo(Route().NextPlace()); }
    routes::State& Route() { return d.P().routes; }

    std::optional<int> missedAt_;
};

TEST_F(PersonOverboard, IsFoundWhileTheStreamTurnsAndWhereTheyWereWhenThePowerWent) {
    constexpr int kLate = 3;  // minutes
    constexpr double kHalfHour = 1800, kAsleep = 1200;
    d.Do([this] { tracks::StartRecording(d.P()); });
    d.Run(600);
    WriteNotes();
    CallMob();
    Place person{(t_ - kLate * 60) * test::kMetresASecond};
    person.Drift(kTide[0], kLate * 60);
    for (const Stream& stream : kTide) {
        TellDrift(stream);
        if (&stream == kTide)
            for (int minute = 0; minute < kLate; ++minute) d.Do([this] { d[ctl::MobDelayPlus].SendMouseUp(); });
        d.Time().Advance(std::chrono::seconds(int(kAsleep)));  // the PC
        WriteNotes();
        d.Run(kHalfHour - kAsleep);
        person.Drift(stream, kHalfHour);
        EXPECT_LT(MetresOff(person), 100) << &stream - kTide;
    }
    d.Reboot();
    d.Start();
    EXPECT_EQ(Route().routeName, "MOB_2026_06_15_1");
    EXPECT_LT(MetresOff(person), 100);
}

TEST_F(PersonOverboard, AHurriedHandThatCallsAgainEndsNoSearch) {
    CallMob();
    d.Run(15);
    EXPECT_FALSE(d[ctl::MessagePanel].Visible()) << "beside the person she has reached no route's end";
    for (const bool byKey : {false, true}) {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        byKey ? d.Key(key::kEnter) : d.Click(ctl::FormYesNo::YesButton);
        d.Run(0.5);
        EXPECT_TRUE(Asks("A search is running. Yes gives up the course to the person.")) << Question();
        EXPECT_EQ(d.Pixel(d.On(ctl::FormYesNo::TopStrip, {2, 2})), 0xD00000);
        d.Answer(false);
    }
    EXPECT_TRUE(d.P().marks.mobActive);
}

TEST_F(PersonOverboard, AGpsThatIsFoundDuringAPracticeIsTakenAgainWhenItIsBackAfterALoss) {
    const auto isSilent = [this] {
        d.serial[kGpsPort].repeated.clear();
        return std::exchange(d.eachSecond, nullptr);
    };
    const auto hasFix = [this] { return d.P().navigation.InGpsMode(); };
    const auto sailing = isSilent();
    d.Reboot();
    d.Start();
    CallMob();
    d.eachSecond = sailing;
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil(hasFix));
    CallMob();
    ASSERT_FALSE(d.P().marks.mobActive);
    isSilent();
    ASSERT_TRUE(d.RunUntil([&] { return !hasFix(); }));
    d.eachSecond = sailing;
    EXPECT_TRUE(d.RunUntil(hasFix, 5));
}

class CutShort : public PersonOverboard {
protected:
    CutShort() {
        // Nothing else is asked at the next start.
        d.P().shell.lastPosition.disclaimerOff = d.P().shell.lastPosition.gpsOnly = d.P().navigation.gpsOnly = true;
        QFile::remove(d.base.Path() + "/SampleCard/.cardtag");
    }

    std::string SaidAfterRestart() {
        d.Reboot();
        d.Launch();
        return Question();
    }
    // With the route turned round, which its user has declined to save.
    void SailHomeTurnedRound() {
        Route().Begin(routes::Dogleg(), 2);
        d.Do([this] { routes::SaveRouteAs(d.P(), "Home"); });
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::ReverseRoute); });
        d.Answer(true);
        d.Press(ctl::FormInputBox::CancelButton);
        Route().needsSaving = false;
    }
};

TEST_F(CutShort, TheStartSaysWhereThePersonWasUntilSomebodyHasReadIt) {
    SailHomeTurnedRound();
    CallMob();
    d.Run(3);
    const Position person = Route().NextPlace();
    for (int cut = 0; cut < 2; ++cut) {
        const std::string said = SaidAfterRestart();
        EXPECT_THAT(said, testing::HasSubstr("MOB_2026_06_15_1 leads to where the person was at 12:"));
        EXPECT_LT(common::MilesBetween(Route().NextPlace(), person), 0.001);
        EXPECT_TRUE(Route().showLine);
        d.Run(61);
    }
    const routes::RouteStore store(d.P().shell.routeFolder);
    EXPECT_TRUE(store.Holds("Home", routes::Dogleg()));
    d.Answer(true);
    d.Run(61);
    EXPECT_EQ(SaidAfterRestart(), "");
    EXPECT_EQ(Route().routeName, "MOB_2026_06_15_1");
}

TEST_F(CutShort, ASearchThatSomebodyHasEndedOrThatIsLongAgoIsNotTakenUp) {
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"ended", [this] { CallMob(); }},
        {"closed",
         [this] {
             d.Do([this] { shell::CloseProgram(d.P(), shell::Close::Ask); });
             EXPECT_TRUE(Asks("That also ends the search for the person.")) << Question();
             d.Answer(true);
             d.RunUntil([this] { return d.Ended(); });
         }},
    };
    Route().Begin(routes::Dogleg(), 2);
    d.Do([this] { routes::SaveRouteAs(d.P(), "Home"); });
    d.Run(61);

    const auto sailing = std::exchange(d.eachSecond, nullptr);
    d.serial[kGpsPort].repeated.clear();
    d.Reboot();
    d.Start();
    ASSERT_TRUE(d.P().navigation.Simulates());
    CallMob();
    d.Run(3);
    d.eachSecond = sailing;
    d.eachSecond();
    EXPECT_EQ(SaidAfterRestart(), "") << "it was a practice";
    EXPECT_EQ(Route().routeName, "Home");

    for (const auto& [name, end] : ends) {
        CallMob();
        ASSERT_TRUE(d.P().marks.mobActive);
        d.Run(3);
        end();
        d.Run(3);
        EXPECT_EQ(SaidAfterRestart(), "") << name;
        EXPECT_EQ(Route().routeName, "Home") << name;
    }

    CallMob();
    d.Run(3);
    d.Time().SetLocalTime(QDateTime::currentDateTime().addSecs(13 * 3600));  // or a time server has set it
    EXPECT_THAT(SaidAfterRestart(), testing::ContainsRegex("where the person was at 12:.., 2026-06-15")) << "long ago";
    EXPECT_EQ(Route().routeName, "Home");
    Route().SetNext(3);
    d.Run(1);
    EXPECT_TRUE(d.QuestionOpen()) << "until somebody has read it";
}

}  // namespace
}  // namespace zarvo::marks
