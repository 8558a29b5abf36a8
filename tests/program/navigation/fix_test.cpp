// What the crew sees for each kind of line that a GPS, or several of them, may send.
#include "program/menu/menu.h"
#include "tests/program/navigation/sailing.h"

namespace zarvo::test {
namespace {

const QByteArray kOthers = Sentence("GPGSV,3,1,12,07,10,333,39,08,12,279,35,10,16,158,33,16,74,249,37").repeated(25);

struct GoodLine {
    const char* name;
    Line says;
    int oldFor = 0;  // seconds that the trouble costs
};
class Followed : public Sailing, public testing::WithParamInterface<GoodLine> {};

TEST_P(Followed, SheIsWhereTheScreenShowsHer) {
    Sail(GetParam().says);
    d.Run(GetParam().oldFor);
    double eastBefore = MetresEast();
    for (int second = 0; second < 70; ++second) {
        d.Run(1);
        ASSERT_EQ(Status(), "GPS signal OK") << since_;
        ASSERT_LT(MetresOff(), 40) << since_;
        ASSERT_LT(std::abs(MetresEast() - std::exchange(eastBefore, MetresEast())), 15) << "she jumps " << since_;
    }
    EXPECT_NEAR(Nav().boatSog, 10, 0.3);
    EXPECT_EQ(Nav().boatCog, 0);
    EXPECT_FALSE(Alarmed());
}

const GoodLine kGoodLines[] = {
    {"LongBurstsWithBareLineFeeds", [](int t, int) { return QByteArray(Rmc(AtTime(t)) + kOthers).replace("\r", ""); }},
    {"TornReads", [](int t, int) { return Rmc(AtTime(t - 1)).mid(31) + Rmc(AtTime(t)).left(31); }},
    {"OnlyGga", [](int t, int) { return Gga(AtTime(t)); }},
    {"OnlyGll", [](int t, int) { return Gll(AtTime(t)); }},
    {"GllWithVtg", [](int t, int) { return Gll(AtTime(t)) + Vtg("10.0"); }},
    {"GllWithVtgOfWrongSums",
     [](int t, int since) { return Gll(AtTime(t)) + Vtg("10.0").replace("10.0", since > 0 ? "90.0" : "10.0"); }},
    {"AllOfThemWithTimesOfTheirOwn",
     [](int t, int) { return Gga(AtTime(t - 1)) + Gll(AtTime(t)) + Rmc(AtTime(t)) + Vtg("10.0"); }},
    {"AnEmptySpeedUnderWay",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.motion = ",";
         return Rmc(told);
     }},
    {"AnEmptyCourse",
     [](int t, int since) {
         Told told = By(AtTime(t));
         if (since > 0) told.motion = "10.0,";
         return Rmc(told);
     }},
    {"WithoutChecksums", [](int t, int) { return WithoutSum(Rmc(AtTime(t))); }},
    {"AnotherWithoutAFix",
     [](int t, int) { return Rmc(AtTime(t)) + Sentence("GNRMC," + AtTime(t).Time() + ",V,,,,,,,010625,,"); }},
    {"AnotherOfABetterKindWithoutAFix",
     [](int t, int since) {
         Told told = By(AtTime(t));
         told.status = "V";
         return Gga(AtTime(t)) + (since > 0 ? Rmc(told) : QByteArray());
     }},
    {"AnotherEveryOtherSecond",
     [](int t, int) { return Rmc(AtTime(t)) + (t % 2 ? Rmc({double(t), t * kMetresASecond, 25}) : QByteArray()); }},
    {"AnotherTwoSecondsLate", [](int t, int) { return Rmc(AtTime(t)) + Rmc({t - 2.0, (t - 2) * kMetresASecond, 25}); }},
    {"AnotherTwoSecondsLateEveryOtherSecond",
     [](int t, int) { return Rmc(AtTime(t)) + (t % 2 ? Rmc({t - 2.0, (t - 2) * kMetresASecond, 25}) : QByteArray()); }},
    {"AnotherTwoSecondsEarly", [](int t, int) { return Rmc(AtTime(t)) + Rmc({t + 2.0, t * kMetresASecond, 25}); }},
    {"AnotherThatHangs",
     [](int t, int since) { return Rmc(AtTime(t)) + (since > 0 ? Rmc(AtTime(t - since)) : QByteArray()); }},
    {"ATimeThatStands", [](int t, int since) { return Rmc({double(t - std::max(since, 0)), t * kMetresASecond}); }, 12},
    {"NoTime",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.time.clear();
         return Rmc(told);
     }},
    {"AlwaysTheSameTime", [](int t, int) { return Rmc({0, t * kMetresASecond}); }},
    {"AClockSetBack", [](int t, int since) { return Rmc({t + (since > 0 ? 0 : 7200.0), t * kMetresASecond}); }, 12},
    {"Midnight", [](int t, int) { return Rmc({t + 43100.0, t * kMetresASecond}); }},
    {"FiveASecond",
     [](int t, int) {
         QByteArray all;
         for (int fifth = 0; fifth < 5; ++fifth) all += Rmc({double(t), (t + fifth / 5.0) * kMetresASecond});
         return all;
     }},
    {"EveryFourSeconds", [](int t, int) { return t % 4 ? QByteArray() : Rmc(AtTime(t)); }},
};
INSTANTIATE_TEST_SUITE_P(Line, Followed, testing::ValuesIn(kGoodLines), [](const auto& row) { return row.param.name; });

struct BadLine {
    const char* name;
    Line trouble;
    Line before = [](int t, int) { return Rmc(AtTime(t)); };
};
class Lost : public Sailing, public testing::WithParamInterface<BadLine> {};

TEST_P(Lost, SheIsReckonedOnFromTheLastFix) {
    Sail([](int t, int since) { return (since > 0 ? GetParam().trouble : GetParam().before)(t, since); });
    d.Run(4);
    EXPECT_EQ(Status(), "GPS signal OK");
    d.Run(4);
    EXPECT_EQ(Status(), "Weak GPS signal");
    EXPECT_FALSE(Alarmed());
    d.Run(15);
    EXPECT_TRUE(Alarmed() && Has(Message(), "No GPS signal."));
    for (int second = 0; second < 100; ++second) {  // the checks don't take it for a good one either
        d.Run(1);
        ASSERT_EQ(Status(), "Estimated position") << since_;
        ASSERT_LT(MetresOff(), 30) << since_;
    }
}

// Another device sends the receiver's sentence on, and rounds it.
QByteArray TwiceOver(const At& at) {
    Told sentOn = By(at);
    for (const char* side : {",N", ",E"}) sentOn.place.remove(sentOn.place.indexOf(side) - 1, 1);
    return Rmc(at) + Rmc(sentOn);
}

const BadLine kBadLines[] = {
    {"Nothing", [](int, int) { return QByteArray(); }},
    {"InstrumentsOnly", [](int, int) { return Sentence("SDDPT,12.2,0.0") + Sentence("HCHDG,101.0,,,,"); }},
    {"Void",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.status = "V";
         told.motion = "1273.0,270.0";
         return Rmc(told);
     }},
    {"Estimated",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.motion = "3.0,90.0";
         told.mode = ",E";
         return Rmc(told);
     }},
    {"EstimatedByGll", [](int t, int) { return Gll(AtTime(t), ",E"); },
     [](int t, int) { return Gll(AtTime(t), ",A"); }},
    {"EstimatedByGga", [](int t, int) { return Gga(AtTime(t), "6"); }, [](int t, int) { return Gga(AtTime(t)); }},
    {"DemonstratedByGga", [](int t, int) { return Gga(AtTime(t), "8"); }, [](int t, int) { return Gga(AtTime(t)); }},
    {"QualityZeroWithAnAbsurdSpeed", [](int t, int) { return Gga(AtTime(t), "0") + Vtg("1273.0"); },
     [](int t, int) { return Gga(AtTime(t)) + Vtg("10.0"); }},
    {"NoPlace", [](int t, int) { return Sentence("GPRMC," + AtTime(t).Time() + ",A,,,,,,,010625,,"); }},
    {"ZeroNorthZeroEast", [](int t, int) { return Rmc({AtTime(t).Time(), "0000.0000,N,00000.0000,E"}); }},
    {"WrongSums", [](int t, int) { return Rmc(AtTime(t)).replace(",59", ",58"); }},
    {"HungOnTheLastFix", [](int t, int since) { return Rmc(AtTime(t - since)); }},
    {"HungAfterAGap", [](int t, int since) { return since < 12 ? QByteArray() : Rmc(AtTime(t - since)); }},
    {"HungAndSentOnWithADigitLess", [](int t, int since) { return TwiceOver(AtTime(t - since)); },
     [](int t, int) { return TwiceOver(AtTime(t)); }},
    {"HungAfterAGapAndSentOnWithADigitLess",
     [](int t, int since) { return since < 12 ? QByteArray() : TwiceOver(AtTime(t - since)); },
     [](int t, int) { return TwiceOver(AtTime(t)); }},
};
INSTANTIATE_TEST_SUITE_P(Line, Lost, testing::ValuesIn(kBadLines), [](const auto& row) { return row.param.name; });

class Fix : public Sailing {
protected:
    /// Its sentences differ in the last digit. The settings are saved each minute.
    void SailUntilTheGpsHangs(double metresASecond = kMetresASecond) {
        constexpr int kHangsAfter = 30;
        Sail([metresASecond](int t, int since) {
            const double told = t - std::max(since - kHangsAfter, 0);
            return Gga({told, told * metresASecond, 0.3}) + Rmc({told, told * metresASecond});
        });
    }
};

TEST_F(Fix, AGpsThatHasHungIsNotBelievedAfterARestart) {
    for (const double metresASecond : {kMetresASecond, 0.0}) {
        SailUntilTheGpsHangs(metresASecond);
        d.Run(120);
        d.Reboot();
        d.Start();
        EXPECT_TRUE(Nav().Simulates()) << metresASecond;
        d.Reboot();
        since_ = -1;
    }
}

TEST_F(Fix, AGpsThatHangsJustBeforeARestartIsLostSoon) {
    SailUntilTheGpsHangs();
    d.Run(35);
    d.Reboot();
    d.Start();
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
}

TEST_F(Fix, AfterASleepTheOldOneIsRedAndTheGpsHasItsTimeToComeBack) {
    Sail([](int t, int since) { return since > 0 && since < 15 ? QByteArray() : Rmc({double(t), 0}); });
    t_ += 8 * common::kSecondsPerHour;
    d.Time().Advance(std::chrono::hours(8));
    d.Run(2);
    EXPECT_EQ(Status(), "Weak GPS signal");
    d.Run(16);
    EXPECT_EQ(Status(), "GPS signal OK");
    EXPECT_FALSE(Alarmed());
}

TEST_F(Fix, AWildOneAsTheLastGivesNoSpeed) {
    Sail([](int t, int since) {
        return since <= 0 ? Gga(AtTime(t)) : since == 1 ? Gga({double(t), t * kMetresASecond, 500}) : QByteArray();
    });
    ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
    EXPECT_LT(Nav().boatSog, 15);
}

// GPS is jammed, and the crew reckons by bearings. Once in a while a fix comes.
class Jammed : public Sailing {
protected:
    void SetUp() override {
        Sail([this](int t, int since) {
            if (since <= 0) return Rmc(AtTime(t));
            return milesOff_ ? Rmc({double(t), t * kMetresASecond, milesOff_ * common::kMetresPerNm}) : QByteArray();
        });
        d.P().routes.Replace(routes::Dogleg(), 2);
        ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
    }
    void HearFix(double milesOff, int seconds) {
        milesOff_ = milesOff;
        d.Run(seconds);
        EXPECT_TRUE(Nav().InGpsMode());
        milesOff_ = 0;
        ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
    }

    void PressSpeedPlus() {
        for (const int x : {300, 310}) d.MouseMove({x, 300});  // off the menu
        d.Click(ctl::DrSpeedPlus);
    }

    double milesOff_ = 0;
};

TEST_F(Jammed, TheCheckOfEachMinuteIsNotHeard) {
    d.recorded.sounds.clear();
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::MessageText].Caption().contains("is checking port"); }, 120));
    d.Run(120);
    EXPECT_FALSE(d.recorded.sounds.contains(SoundName::Notify));
}

TEST_F(Jammed, EveryFixCounts) {
    PressSpeedPlus();
    HearFix(8, 4);
    EXPECT_NEAR(MetresEast() / common::kMetresPerNm, 8, 0.1);
}

TEST_F(Jammed, ANewPositionIsTheCrewsAndAsksForNoSimulatorRoute) {
    d.MouseMove({400, 300});
    d.Click(ctl::DrNewPosition);
    d.Answer(true);
    d.ClickAt(d.On(ctl::ChartPicture, {300, 300}));
    ASSERT_TRUE(Has(d.Question(), "place the boat here?"));
    d.Answer(true);
    d.Run(1);
    EXPECT_FALSE(d.QuestionOpen()) << d.Question().toStdString();
}

TEST_F(Jammed, WhatTheCrewChoosesDuringAFalseFixStays) {
    PressSpeedPlus();
    d.Run(30);
    milesOff_ = 8;
    d.Run(4);
    milesOff_ = 0;
    ASSERT_TRUE(Nav().InGpsMode());
    d.P().routes.selectedPoint = 3;
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::SelectNextRoutePoint); });
    ASSERT_TRUE(Has(d.Question(), "go directly to RP no.3"));
    d.Answer(true);
    d.Do([this] { routes::SaveRouteAs(d.P(), "Home"); });
    ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
    EXPECT_EQ(d.P().routes.nextPoint, 3);
    EXPECT_EQ(d.P().routes.routeName, "Home");
}

TEST_F(Jammed, AFixAfterTheSimulatorIsNoFalseOne) {
    PressSpeedPlus();
    d.MouseMove({400, 300});
    d.Run(1);
    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    d.Run(2);
    ASSERT_TRUE(Nav().Simulates());
    d.P().chart.chartRange = 1024;
    d.Do([this] { chart::CentreOnBoat(d.P()); });
    d.MouseMove(d.On(ctl::ChartPicture, {400, 150}));
    d.Key({.code = 'P', .shift = true});
    ASSERT_TRUE(Has(d.Question(), "Move the boat to this position?"));
    d.Answer(true);
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }, 30));
    EXPECT_EQ(Caption(ctl::DrSpeed), "10.1") << "as the crew has set it";
    HearFix(0.01, 5);  // it is finding its satellites
    EXPECT_LT(MetresOff(), 100) << Message().toStdString();
}

TEST_F(Jammed, AFixThatCameDuringTheSimulatorIsNotTakenForANewOneAfterIt) {
    d.MouseMove({400, 300});
    d.Run(1);
    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    milesOff_ = 0.01;
    d.Run(60);
    milesOff_ = 0;
    d.Run(600.5);  // the watch looks before a check begins
    d.MouseMove({410, 300});
    d.Click(ctl::UseDeadReckoningLabel);
    d.Answer(true);
    d.Run(2);
    EXPECT_TRUE(Nav().Reckons()) << Status() << ", " << MetresOff() << " m off";
}

TEST_F(Jammed, AFixThatGoesAgainBeforeTheChecksEndIsNotTakenForGood) {
    ASSERT_TRUE(d.RunUntil([this] { return d.P().gpsCheckTimer.Running(); }, 90));
    HearFix(0.01, 2);
    for (int second = 0; second < 20; ++second) {
        d.Run(1);
        ASSERT_TRUE(Nav().Reckons()) << Message().toStdString();
        EXPECT_FALSE(Has(Message(), "GPS Signal OK")) << second;
    }
}

TEST_F(Jammed, ACheckThatFindsNothingLeavesTheFullChartAlone) {
    d.MouseMove({400, 300});
    d.Key({.code = 'F', .shift = true});
    ASSERT_TRUE(d.P().common.fullChart);
    EXPECT_FALSE(d.RunUntil([this] { return !d.P().common.fullChart; }, 150));
}

}  // namespace
}  // namespace zarvo::test
