// A PC that restarts under way, with nobody there to answer: whatever is late at first, the watch comes by itself.
#include <QFile>

#include "aisdemo/encoder.h"
#include "platform/core/files.h"
#include "program/ais/text_slots.h"
#include "program/chart/cards/cards.h"
#include "program/menu/menu.h"
#include "program/model/shell/codecs.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"
#include "tests/program/routes/fixtures.h"

namespace zarvo::shell {
namespace {

using test::Sentence;

constexpr int kGpsPort = 3, kAisPort = 5;
constexpr Position kBoat{5'300'000, 60'400'000};
const QByteArray kFix = Sentence("GPRMC,120000,A,6024.000,N,00518.000,E,6.5,45.0,150626,,");
const QByteArray kNoFix = Sentence("GPRMC,120000,V,,,,,,,150626,,");
const QByteArray kSounder = Sentence("SDDBT,65.6,f,20.0,M,10.9,F");
// Comes straight towards the boat.
const QByteArray kVessel = QByteArray::fromStdString(
    aisdemo::PositionReport({.mmsi = 257000111}, {.latitude = 60.41, .longitude = 5.314, .course = 225, .speed = 10}));

class Restart : public test::ProgramTest {
protected:
    Restart() {
        Remember({.lon = kBoat.lon, .lat = kBoat.lat, .runCounter = 30});
        // Without a name to choose it by, the card is loaded at once.
        QFile::remove(d.base.Path() + "/SampleCard/.cardtag");
    }

    void Remember(LastPositionRecord last, bool gpsOnly = true) {
        last.gpsPort = kGpsPort;
        last.disclaimerOff = true;
        last.gpsOnly = gpsOnly;
        d.base.Write("DataEN/SistePos.pos", EncodeLastPosition(last));
    }
    void StoreAisPort() {
        d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kAisPort), "500", "10", "1", "0", "0"}));
    }
    void InsertCard() { d.base.Write("DataEN/cards.txt", "SampleCard\n"); }
    void Launch(const QByteArray& gpsSays = kFix) {
        d.serial[kGpsPort].repeated = gpsSays;
        d.Launch();
    }

    bool OnChartWithGps() {
        return !d.P().shell.starting && d.P().chart.cardLoaded && d.P().displayTimer.Running() &&
               d.P().navigation.InGpsMode() && d.P().navigation.Boat() == kBoat;
    }
    bool AlarmIsUp() { return d[ctl::FormAISalarm::Window].Visible(); }
};

enum Coming { kAtOnce, kLate, kHeldAtFirst, kWithoutFix, kNever };

struct Case {
    Coming gps, ais, card;
    bool instruments = false;
};

class Late : public Restart, public testing::WithParamInterface<Case> {
protected:
    void Come(int port, Coming how, const QByteArray& says) {
        constexpr double kHeldSeconds = 8, kLateSeconds = 60;
        const double now = Seconds(d.Time().Now() - began_).count();
        const double due = how == kAtOnce ? 0 : how == kHeldAtFirst ? kHeldSeconds : kLateSeconds;
        if (how == kNever || (how == kLate && now < due)) return;
        d.serial[port].refusal = how == kHeldAtFirst && now < due ? SerialError::InUse : SerialError::None;
        d.serial[port].repeated = now < due ? kNoFix : says;
        lastCame_ = std::max(lastCame_, due);
    }

    Stamp began_ = d.Time().Now();
    double lastCame_ = 0;
};

TEST_P(Late, TheWatchIsLiveSoonAfterTheLastHasCome) {
    const auto [gps, ais, card, instruments] = GetParam();
    const double patience = instruments ? 40 : 20;
    Remember({.runCounter = 2}, !instruments);
    d.base.Write("aus.lib", "x");  // so that each start has questions
    StoreAisPort();
    const auto come = [&, gps = gps, ais = ais, card = card, says = instruments ? kFix + kSounder : kFix] {
        Come(kGpsPort, gps, says);
        Come(kAisPort, ais, kVessel);
        if (card == kAtOnce || d.Time().Now() - began_ >= Seconds(60)) InsertCard();
        if (card == kLate) lastCame_ = 60;
    };
    come();
    d.eachSecond = come;
    d.Launch();
    ASSERT_TRUE(d.RunUntil([&, ais = ais] { return OnChartWithGps() && (ais == kNever || AlarmIsUp()); }, 120))
        << d.Question().toStdString();
    EXPECT_LE(Seconds(d.Time().Now() - began_).count(), lastCame_ + patience);
    d.Run(2);
    EXPECT_TRUE(d.QuestionOpen());
}

INSTANTIATE_TEST_SUITE_P(Starts, Late,
                         testing::Values(Case{kAtOnce, kAtOnce, kAtOnce}, Case{kAtOnce, kNever, kAtOnce},
                                         Case{kLate, kAtOnce, kAtOnce}, Case{kHeldAtFirst, kHeldAtFirst, kAtOnce},
                                         Case{kWithoutFix, kLate, kAtOnce}, Case{kAtOnce, kHeldAtFirst, kLate},
                                         Case{kLate, kLate, kLate}, Case{kAtOnce, kLate, kAtOnce},
                                         Case{kAtOnce, kAtOnce, kAtOnce, true},
                                         Case{kLate, kHeldAtFirst, kLate, true}));

TEST_F(Restart, WhatTheStartCantReadIsKeptAndNamedOnceTheWatchRuns) {
    const QByteArray anchor = EncodeAnchor(kBoat);
    for (const int secondsToRead : {3, 100}) {
        InsertCard();
        d.base.Write("DataEN/Anchor.rek", anchor);
        d.base.Write("WpMarks/Rock.mxx", "damaged");
        const Stamp began = d.Time().Now();
        const files::FailingDisk worn(
            [&](const QString& path) {
                return path.endsWith("Anchor.rek") && d.Time().SecondsSince(began) < secondsToRead;
            },
            files::FailingDisk::At::Reading);
        Launch();
        EXPECT_TRUE(OnChartWithGps());
        EXPECT_THAT(Question(), testing::HasSubstr("Rock.mxx"));
        const bool isRead = secondsToRead < 10;
        EXPECT_EQ(d.P().navigation.anchorWatchOn, isRead);
        EXPECT_EQ(Asks("The anchor watch is off"), !isRead);
        EXPECT_EQ(d.base.Read("DataEN/Anchor.rek.unread"), isRead ? QByteArray() : anchor);
        d.Run(1);
        EXPECT_EQ(d.recorded.sounds.contains(SoundName::Alarm), !isRead);
        d.Reboot();
    }
}

TEST_F(Restart, WhatWasPutAsideHoldsUpNoLaterStart) {
    InsertCard();
    d.base.Write("DataEN/Insdata", "x");
    for (const bool first : {true, false}) {
        const files::FailingDisk badBlock("Insdata", files::FailingDisk::At::Reading);  // it goes with the file
        Launch();
        EXPECT_EQ(Asks("Insdata"), first) << Question();
        EXPECT_EQ(files::List("DataEN", "Ins*.unread*"), QStringList("Insdata.unread"));
        d.Reboot();
    }
}

TEST_F(Restart, WhatAnotherPcHasCutShortIsKeptAndNamedAndTheGpsIsLookedFor) {
    InsertCard();
    const QByteArray anchor = EncodeAnchor(kBoat), half = anchor.first(4);
    d.serial[1].repeated = kFix;
    for (const auto& [name, bytes] : {std::pair("SistePos.pos", QByteArray()),
                                      {"SistePos.pos", QByteArray(200, 0)},
                                      {"String.rek", QByteArray()},
                                      {"Ais.rek", QByteArray()},
                                      {"Anchor.rek", half}}) {
        d.base.Write("DataEN/Anchor.rek", anchor);
        d.base.Write(QString("DataEN/") + name, bytes);
        d.Launch();
        if (d[ctl::FormDisclaimer::Window].Visible()) d.Press(ctl::FormDisclaimer::AcceptButton);
        EXPECT_TRUE(d.RunUntil([this] { return OnChartWithGps() && d.QuestionOpen(); }, 30));
        EXPECT_TRUE(Asks(name) || Asks("The anchor watch is off")) << Question();
        EXPECT_EQ(d.P().navigation.anchorWatchOn, bytes != half);
        EXPECT_TRUE(files::Exists(QString("DataEN/") + name + ".unread")) << "or it is named at each start: " << name;
        d.Reboot();
    }
}

TEST_F(Restart, AStationWithoutAGpsLiesStillUntilItIsChosenAndThenHasItsVessels) {
    for (const bool sar : {true, false}) {
        InsertCard();
        d.base.Write("aus.lib", "");
        d.base.Write("DataEN/SistePos.pos", EncodeLastPosition({.lon = kBoat.lon, .lat = kBoat.lat, .runCounter = 30}));
        StoreAisPort();
        d.serial[kAisPort].repeated = kVessel;
        d.Launch();
        d.Run(3600);
        ASSERT_TRUE(Asks("SAR mode?")) << Question();
        EXPECT_EQ(d.P().navigation.Boat(), kBoat);
        d.P().ais.soundAlarmOn = false;
        d.Answer(sar);
        d.Run(600);
        EXPECT_EQ(d.P().navigation.Boat() == kBoat, sar);
        EXPECT_EQ(d.P().ais.FindSlot(257000111) > 0, sar);
        EXPECT_FALSE(Asks("sound alarm")) << Question();
        EXPECT_EQ(d[ctl::AisInfoText].Caption().contains("no vessel raises a collision alarm"), sar);
        d.Reboot();
    }
}

TEST_F(Restart, AGpsThatComesToTheFirstPortBesideTheQuestionIsTakenAndStored) {
    InsertCard();
    d.base.Write(
        "DataEN/SistePos.pos",
        EncodeLastPosition({.runCounter = 30, .gpsPort = kUnknownGpsPort, .disclaimerOff = true, .gpsOnly = true}));
    d.Launch();
    ASSERT_TRUE(Asks("No GPS on COM port 1.")) << Question();
    d.serial[1].repeated = kFix;
    EXPECT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }, 20));
    EXPECT_EQ(DecodeLastPosition(d.base.Read("DataEN/SistePos.pos"))->gpsPort, 1);
}

TEST_F(Restart, ACardThatWorksLooseWhileItIsLoadedIsTakenWhenItIsBack) {
    InsertCard();
    d.serial[kGpsPort].repeated = kFix;
    d.Do([this] { Start(d.P()); });
    ASSERT_TRUE(d.RunUntil([this] { return d.P().Local<chart::CardChoice>().cardChosen; }));
    const QString card = d.base.Path("SampleCard");
    ASSERT_TRUE(QFile::rename(card, card + ".away"));
    d.Run(10);
    EXPECT_TRUE(Asks("the Pelagrim card reader")) << Question();
    ASSERT_TRUE(QFile::rename(card + ".away", card));
    EXPECT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }, 20)) << Question();
}

TEST_F(Restart, ARefusedAisPortIsToldBesideTheWatchUntilItOpens) {
    InsertCard();
    StoreAisPort();
    d.serial[kAisPort].repeated = kVessel;
    d.serial[kAisPort].refusal = SerialError::NoPermission;
    Launch();
    EXPECT_TRUE(Asks("AIS:\nPort number 5 is occupied or does not exist.") && Asks("No permission")) << Question();
    d.Run(2);
    EXPECT_TRUE(OnChartWithGps());
    d.serial[kAisPort].refusal = SerialError::None;
    d.Run(3);
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_TRUE(AlarmIsUp());
}

TEST_F(Restart, OnlyTheCrewEndsTheAnchorWatch) {
    InsertCard();
    Launch();
    ASSERT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }));
    test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch");
    d.Click(ctl::AnchorStartButton);
    d.Run(61);
    for (const bool endedByDesktop : {false, true}) {
        if (endedByDesktop) d.Do([this] { CloseProgram(d.P(), Close::Unattended); });
        d.Reboot();
        Launch(Sentence("GPRMC,120000,A,6024.200,N,00518.000,E,0.5,0.0,150626,,"));
        ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM!"); }));
        EXPECT_TRUE(d[ctl::AnchorWatchPanel].Shown());
        EXPECT_EQ(d.P().navigation.anchorLat, kBoat.lat) << "not where the boat has drifted to";
    }
    d.Do([this] { d.P().ui.RequestClose(); });
    ASSERT_TRUE(Asks("That also ends the anchor watch."));
    d.Answer(true);
    d.Reboot();
    Launch();
    d.Run(30);
    EXPECT_FALSE(d.P().navigation.anchorWatchOn);
}

TEST_F(Restart, AnAnchorThatNobodyWatchesForWantOfAFixIsToldAndSoundsAfterAMinute) {
    InsertCard();
    d.base.Write("DataEN/Anchor.rek", EncodeAnchor(kBoat));
    const auto sounds = [this] { return d.recorded.sounds.contains(SoundName::Alarm); };
    Launch(kNoFix);
    ASSERT_TRUE(d.Question().startsWith("The anchor is NOT watched, whatever you answer.")) << Question();
    ASSERT_TRUE(Asks("Do you want to run Zarvo in Simulator mode?")) << Question();
    d.Run(30);
    EXPECT_FALSE(sounds());
    d.Run(30);
    EXPECT_TRUE(sounds());
    d.serial[kGpsPort].repeated = kFix;
    ASSERT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }, 20)) << Question();
    d.Run(1);
    EXPECT_TRUE(d.P().navigation.anchorWatchOn);
    d.recorded.sounds.clear();
    d.Run(5);
    EXPECT_FALSE(sounds());
}

TEST_F(Restart, AnAnchorThatNobodyWatchesForWantOfAChartSoundsAfterAMinute) {
    d.base.Write("DataEN/Anchor.rek", EncodeAnchor(kBoat));
    const auto sounds = [this] { return d.recorded.sounds.contains(SoundName::Alarm); };
    for (const bool unreadableCopy : {false, true}) {  // then the question answers itself
        if (unreadableCopy) files::MakeFolder(chart::CopyRoot("ABCD"));
        d.recorded.sounds.clear();
        Launch();
        ASSERT_TRUE(Asks("you cannot use GPS with the demo chart")) << Question();
        d.Run(120);
        EXPECT_TRUE(sounds()) << unreadableCopy;
        d.Reboot();
    }

    Launch();
    d.Answer(true);
    d.Start();
    ASSERT_TRUE(d.P().chart.onDemoChart);
    d.Run(61);
    EXPECT_EQ(d.base.Read("DataEN/Anchor.rek"), EncodeAnchor(kBoat)) << "the next start with the card watches it";
}

TEST_F(Restart, EnterAtWhateverComesGivesUpNeitherTheGpsNorTheCard) {
    for (const bool cardIsLate : {true, false}) {
        Launch(cardIsLate ? kFix : kNoFix);
        ASSERT_TRUE(Asks(cardIsLate ? "you cannot use GPS with the demo chart" : "No GPS-signal")) << Question();
        for (int press = 0; press < 4; ++press) {
            d.Run(3);
            d.Key(key::kEnter);
        }
        InsertCard();
        d.serial[kGpsPort].repeated = kFix;
        EXPECT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }, 20)) << Question();
        d.Reboot();
    }
}

TEST_F(Restart, AnUnderlinedLetterAnswersWhereEnterDoesNot) {
    InsertCard();
    Launch(kNoFix);
    d.Run(1);
    d.ClickAt({500, 500});  // beside it
    d.Key('N');
    EXPECT_TRUE(d.Ended());
}

TEST_F(Restart, WhereGpsIsJammedDeadReckoningHasTheVesselsAndTakesTheGpsThatIsBack) {
    InsertCard();
    StoreAisPort();
    d.serial[kAisPort].repeated = kVessel;
    Launch(kNoFix);
    d.Answer(true);
    d.Start();
    d.P().routes.Replace(routes::PointsAt({routes::At(60.41, 5.31), routes::At(60.45, 5.4)}), 2);
    d.MouseMove({400, 300});
    d.Click(ctl::UseDeadReckoningLabel);
    d.Answer(true);
    const QString course = d[ctl::DrCourse].Caption();
    EXPECT_NE(course, "000º");
    EXPECT_TRUE(d.RunUntil([this] { return AlarmIsUp(); }, 20)) << Question();
    d.Run(150);  // two checks find nothing
    EXPECT_EQ(d[ctl::DrCourse].Caption(), course);
    d.serial[kGpsPort].repeated = kFix;
    EXPECT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }, 5));
}

TEST_F(Restart, ACollisionAlarmThatCantBeHeardIsTold) {
    InsertCard();
    StoreAisPort();
    d.serial[kAisPort].repeated = kVessel;
    d.recorded.soundFault = SoundFault::NoDevice;
    Launch();
    EXPECT_TRUE(d.RunUntil([this] { return d[ctl::MessageText].Caption().contains("Alarms can't be heard"); }));
    EXPECT_TRUE(d[ctl::MessagePanel].Visible() && OnChartWithGps());
}

TEST_F(Restart, ACollisionAlarmLeftOffIsToldOnceAlsoWhenTheGpsComesLate) {
    InsertCard();
    StoreAisPort();
    d.serial[kAisPort].repeated = kVessel;
    Launch();
    d.Press(ctl::AisSoundButton);
    d.Run(61);
    const auto told = [this] { return Asks("AIS sound alarm is OFF"); };
    for (const auto& [fixAtStart, simulatorMeanwhile] : {std::pair(kFix, false), {kNoFix, false}, {kNoFix, true}}) {
        d.Reboot();
        Launch(fixAtStart);
        d.Run(2);
        EXPECT_EQ(told(), fixAtStart == kFix) << Question();
        if (simulatorMeanwhile) {
            d.Answer(true);
            d.Run(2);
            d.Do([this] { menu::DoCommand(d.P(), menu::Command::AisSimulator); });
            ASSERT_TRUE(d.RunUntil([this] { return d.P().ais.slotOfMmsi.size() > 1; }));
        }
        d.serial[kGpsPort].repeated = kFix;
        if (simulatorMeanwhile) {
            d.Press(ctl::GpsCheckLabel);
            d.Answer(true);
        }
        ASSERT_TRUE(d.RunUntil(told)) << Question();
        EXPECT_TRUE(OnChartWithGps());
        d.Run(21);
        EXPECT_FALSE(d.QuestionOpen()) << Question();
        EXPECT_FALSE(d.RunUntil(told)) << "once is enough";
        EXPECT_FALSE(AlarmIsUp());
        EXPECT_EQ(d.P().ais.slotOfMmsi.size(), 1) << "no vessel of the simulator is taken for a real one";
    }
    d.Reboot();
    Launch();
    ASSERT_TRUE(d.RunUntil(told));
    d.Press(ctl::AisSoundButton);
    d.Run(1);
    EXPECT_FALSE(told()) << "it is on again";
}

TEST_F(Restart, ALayerSetWithoutRocksIsTold) {
    InsertCard();
    for (const bool rocks : {true, false}) {
        d.base.Write("DataEN/Layer1.txt", QByteArray("11") + (rocks ? "1" : "0") + QByteArray(26, '1') + "06");
        Launch();
        EXPECT_NE(d.RunUntil([this] { return Asks("The chart shows no rocks and wrecks."); }, 10), rocks);
        d.Run(21);
        EXPECT_FALSE(Asks("The chart shows no rocks and wrecks."));
        d.Reboot();
    }
}

TEST_F(Restart, OnlyABoatWithoutADepthWarningIsAskedWhetherItHasNoInstruments) {
    InsertCard();
    Remember({.runCounter = 30}, false);
    Launch();
    ASSERT_TRUE(Asks("with no integrated instruments?")) << Question();
    EXPECT_TRUE(OnChartWithGps());
    d.serial[kGpsPort].repeated = kFix + kSounder;
    d.Run(2);
    EXPECT_FALSE(d.QuestionOpen() || d.P().navigation.gpsOnly);

    d.Reboot();
    Launch();
    d.Run(1);
    d.Key(key::kEnter);  // as at whatever comes
    EXPECT_FALSE(d.QuestionOpen() || d.P().navigation.gpsOnly);

    d.base.Write("DataEN/Depth.rek", QByteArray::fromHex("000000000000a040ffff"));
    d.Reboot();
    Launch();
    EXPECT_EQ(Question(), "");
}

TEST_F(Restart, AWarningBesideAQuestionStandsWhereItAlwaysDoes) {
    InsertCard();
    Remember({.runCounter = 30}, false);
    Launch();
    marks::MarkRecord mark;
    mark.Lon = kBoat.lon;
    mark.Lat = kBoat.lat;
    mark.AlarmRadius = 0.5F;
    d.P().marks.Append(mark);
    d.Run(2);
    ASSERT_TRUE(d.QuestionOpen() && d[ctl::AlarmZonePanel].Visible());
    const QPoint place = d[ctl::AlarmZonePanel].Place().topLeft();
    d.Answer(false);
    d.Run(2);
    EXPECT_EQ(d[ctl::AlarmZonePanel].Place().topLeft(), place);
}

TEST_F(Restart, UnderWayAndAtAnchorTheTutorialLeavesTheChartFree) {
    enum { kUnderWay, kInTheBerth, kAtAnchor };
    InsertCard();
    for (const auto& [runs, where] : {std::pair(2, kUnderWay), {4, kUnderWay}, {4, kInTheBerth}, {4, kAtAnchor}}) {
        Remember({.runCounter = float(runs)});
        if (where == kAtAnchor) d.base.Write("DataEN/Anchor.rek", EncodeAnchor(kBoat));
        Launch(where == kUnderWay ? kFix : Sentence("GPRMC,120000,A,6024.000,N,00518.000,E,0.2,45.0,150626,,"));
        EXPECT_EQ(Asks("brief tutorial"), where == kInTheBerth) << where;
        if (d.QuestionOpen()) d.Answer(true);
        d.Run(2);
        EXPECT_EQ(d[ctl::TutorialPanel].Visible(), where == kInTheBerth) << where;
        d.Reboot();
    }
}

TEST_F(Restart, OnAFullDiskTheCardIsNoDemoAndALostGpsComesBack) {
    InsertCard();
    const files::FailingDisk disk("DataEN");
    Launch();
    ASSERT_TRUE(Asks("can't write to its folder")) << Question();
    EXPECT_TRUE(OnChartWithGps());
    EXPECT_FALSE(d.P().chart.onDemoChart);
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.Reckons(); }));
    d.serial[kGpsPort].repeated = kFix;
    EXPECT_TRUE(d.RunUntil([this] { return OnChartWithGps(); }));
}

TEST_F(Restart, AClockADayBehindTheFixIsToldUntilItIsRight) {
    InsertCard();
    const std::pair<const char*, bool> cases[] = {{"GPRMC,110000,A,6024.000,N,00518.000,E,6.5,45.0,160626,,", false},
                                                  {"GPRMC,130000,A,6024.000,N,00518.000,E,6.5,45.0,160626,,", true}};
    for (const auto& [sentence, told] : cases) {
        d.Time().SetLocalTime(QDateTime(QDate(2026, 6, 15), QTime(12, 0), QTimeZone::utc()));
        Launch(Sentence(sentence));
        EXPECT_EQ(Asks("The PC's date is wrong: it shows 15-Jun-2026. The GPS says 16-Jun-2026."), told) << Question();
        d.Time().SetLocalTime(QDateTime(QDate(2026, 6, 16), QTime(13, 0), QTimeZone::utc()));
        d.Run(2);
        EXPECT_FALSE(d.QuestionOpen());
        d.Reboot();
    }
    d.Time().SetLocalTime(QDateTime(QDate(1970, 1, 1), QTime(12, 0), QTimeZone::utc()));
    Launch(Sentence(cases[1].first));
    EXPECT_TRUE(Asks("it shows 01-Jan-1970. The GPS says 16-Jun-2026.")) << Question();
    d.Answer(true);
    EXPECT_FALSE(d.QuestionOpen()) << "once";
}

// Bound for point 2 of a route of the user's own, which leads north from the boat.
const routes::RoutePoints kRoute =
    routes::PointsAt({routes::At(60.41, 5.3), routes::At(60.42, 5.3), routes::At(60.43, 5.3), routes::At(60.44, 5.3)});

class OnOwnRoute : public Restart {
protected:
    OnOwnRoute() {
        InsertCard();
        Launch();
        EXPECT_TRUE(routes::RouteStore("C:\\Routes\\").Write("Hjem", kRoute));
        d.Do([this] { routes::LoadRoute(d.P(), "Hjem"); });
        d.P().routes.SetNext(2);
        d.Run(61);
        EXPECT_EQ(Bound(), "Hjem 2");
    }

    std::string Bound() {
        return QString("%1 %2").arg(d.P().routes.routeName).arg(d.P().routes.nextPoint).toStdString();
    }
    void StartWithoutGps() {
        d.Reboot();
        d.serial[kGpsPort].repeated.clear();
        d.Start();
        ASSERT_TRUE(d.P().navigation.Simulates());
    }
};

TEST_F(OnOwnRoute, ADemoBetweenTwoVoyagesChangesNothing) {
    const std::function<void()> played[] = {[] {},
                                            [this] {
                                                test::PressInMenu(d, menu::MenuState::Route, "Cancel Route");
                                                d.Answer(true);
                                                ASSERT_EQ(d.P().routes.pointCount, 0);
                                            },
                                            [this] {
                                                EXPECT_TRUE(routes::RouteStore("C:\\Routes\\").Write("Wight", kRoute));
                                                d.Do([this] { routes::LoadRoute(d.P(), "Wight"); });
                                            }};
    const auto playBetween = [this](const std::function<void()>& play) {
        d.base.Write("DataEN/cards.txt", "");
        StartWithoutGps();
        ASSERT_TRUE(d.P().chart.onDemoChart);
        EXPECT_EQ(d.P().routes.routeName, routes::kDemoRoute);
        play();
        d.Run(61);
        EXPECT_EQ(DecodeLastPosition(d.base.Read("DataEN/SistePos.pos"))->lat, kBoat.lat);
        d.Do([this] { CloseProgram(d.P(), Close::Forced); });
        InsertCard();
        d.Reboot();
        Launch();
    };
    for (const auto& play : played) {
        playBetween(play);
        EXPECT_EQ(Bound(), "Hjem 2") << &play - played;
    }
    d.Do([this] { routes::ClearActiveRoute(d.P()); });
    d.Run(61);
    playBetween(played[2]);
    EXPECT_EQ(d.P().routes.routeName, "Wight") << "who came with none keeps the one that was made there";
}

TEST_F(OnOwnRoute, SearchAndRescueBetweenTwoVoyagesChangesNothing) {
    d.base.Write("aus.lib", "x");
    d.P().navigation.simulatedSpeed = 20;
    d.Run(61);
    for (const bool sar : {true, false}) {
        d.Reboot();
        Launch();
        ASSERT_TRUE(Asks("SAR mode?")) << Question();
        d.Answer(sar);
        d.Run(61);
        ASSERT_EQ(d.P().shell.searchAndRescueOn, sar);
        EXPECT_EQ(Bound(), sar ? " 1" : "Hjem 2");
    }
    EXPECT_NEAR(d.P().navigation.simulatedSpeed, 20, 0.01);
}

TEST_F(OnOwnRoute, TheGpsFindsTheRouteAsItWasBeforeTheSimulator) {
    const auto firstPoint = [this] { return d.P().routes.PlaceOf(1); };
    const auto checkGps = [this] {
        d.Press(ctl::GpsCheckLabel);
        d.Answer(true);
    };
    const std::function<void()> waysBack[] = {
        [this] {
            d.Reboot();
            Launch();
        },
        [&] {
            d.serial[kGpsPort].repeated = kFix;
            checkGps();
        },
        [&] {
            checkGps();
            ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.Reckons(); }));
            EXPECT_EQ(firstPoint(), kRoute.front().Place());
            d.serial[kGpsPort].repeated = kFix;
        },
        [&] {
            d.MouseMove({400, 300});  // the pointer is parked
            d.Click(ctl::UseDeadReckoningLabel);
            d.Answer(true);
            d.serial[kGpsPort].repeated = kFix;  // which is taken by itself
        }};
    for (const auto& comeBack : waysBack) {
        StartWithoutGps();
        d.P().navigation.simulatedSpeed = d.P().navigation.boatSog = 60;
        ASSERT_TRUE(d.RunUntil([&] { return firstPoint() == kRoute.back().Place(); }, 600)) << "it sails back";
        d.P().navigation.simulatedSpeed = d.P().navigation.boatSog = 1;
        d.Run(61);
        comeBack();
        d.Run(5);
        EXPECT_TRUE(OnChartWithGps());
        EXPECT_EQ(firstPoint(), kRoute.front().Place());
        EXPECT_EQ(Bound(), "Hjem 2") << &comeBack - waysBack;
    }
}

}  // namespace
}  // namespace zarvo::shell
