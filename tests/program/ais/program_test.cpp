// AIS in the whole program, with the own ship at 59 N 10 E, northbound at 10 knots.
#include "aisdemo/encoder.h"
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/ais/ais.h"
#include "program/ais/follow/track_files.h"
#include "program/ais/text_slots.h"
#include "program/common/questions/questions.h"
#include "program/menu/menu.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/slots.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/voyage.h"
#include "tests/support/held_disk.h"

namespace zarvo::test {
namespace {

constexpr int kAisPort = 5;
constexpr aisdemo::Fix kHeadOn{59.016667, 10, 180, 10, 180};
constexpr aisdemo::Fix kGoingAway{59.005, 10.015, 90, 10, 90};

QByteArray Vessel(int mmsi, const std::string& name, const aisdemo::Fix& fix) {
    const aisdemo::Vessel vessel{.mmsi = mmsi, .name = name, .shipType = 70};
    return QByteArray::fromStdString(aisdemo::PositionReport(vessel, fix) + aisdemo::VoyageReport(vessel));
}

class Ais : public Voyage {
protected:
    void StartWithTraffic(const QByteArray& everySecond) {
        StartWithGps();
        d.Do([this] {
            d.P().chart.chartRange = 4;
            chart::CentreChart(d.P(), Nav().Boat());
        });
        d.serial[kAisPort].repeated = everySecond;
        d[ctl::AisPortNumber].SetText("5");
        d.Press(ctl::CheckAisPortButton);
        d.Run(4);
        ASSERT_EQ(Message(), "AIS data found on port 5");
    }

    ais::State& State() { return d.P().ais; }
    QPoint PlaceOf(int mmsi) {
        return d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), State().targets[State().FindSlot(mmsi)].Where()));
    }
    bool AlarmIsUp() { return d[ctl::FormAISalarm::Window].Visible(); }

    void AskToFollow(int mmsi) {
        d.MouseMove(PlaceOf(mmsi));
        d.ClickAt(PlaceOf(mmsi), MouseButton::Right);
        ASSERT_TRUE(Has(d.Question(), "Do you want to track "));
        d.Answer(true);
    }
    void Follow(int mmsi) {
        AskToFollow(mmsi);
        d.Type("0");
        d.Key(key::kTab);
        d.Type("15");
        d.Key(key::kEnter);
    }
};

TEST_F(Ais, ACollisionCourseSoundsUntilAKeySilencesIt) {
    StartWithTraffic(Vessel(1, "AHEAD", kHeadOn) + Vessel(2, "CROSSING", {59.008333, 9.983816, 90, 10}) +
                     Vessel(3, "AWAY", kGoingAway));
    ASSERT_TRUE(AlarmIsUp());
    EXPECT_EQ(d[ctl::FormAISalarm::SilenceButton].Caption(), "Silence these\n2 AIS targets");
    EXPECT_GT(Heard(SoundName::Notify), 0);
    EXPECT_EQ(d.Pixel(PlaceOf(1) + QPoint(12, 0)), colours::kRed);

    d.Key('X');
    d.Run(3);
    EXPECT_FALSE(AlarmIsUp());
    EXPECT_EQ(Heard(SoundName::Notify), 0);
    EXPECT_EQ(d[ctl::AisResetAlarmsButton].Caption(), "2 alarms are silenced");
    d.Press(ctl::AisResetAlarmsButton);
    d.Run(1);
    EXPECT_TRUE(AlarmIsUp());

    test::PressInMenu(d, menu::MenuState::Ais, "ide AIS");
    EXPECT_TRUE(Has(Message(), "All AIS vessels are hidden."));
    d.Run(1);
    EXPECT_FALSE(AlarmIsUp());
}

TEST_F(Ais, OnlyTheVesselsThatCallForTheAlarmAreSilenced) {
    StartWithTraffic(Vessel(1, "PASSED", kHeadOn));
    ASSERT_TRUE(AlarmIsUp());
    d.serial[kAisPort].repeated = Vessel(1, "PASSED", kGoingAway) + Vessel(2, "AHEAD", kHeadOn);
    d.Run(7);
    d.Click(ctl::FormAISalarm::SilenceButton);
    d.Run(2);
    EXPECT_FALSE(AlarmIsUp());
    d.serial[kAisPort].repeated = Vessel(1, "BACK", kHeadOn) + Vessel(2, "AHEAD", kHeadOn);
    d.Run(2);
    EXPECT_TRUE(AlarmIsUp());
    EXPECT_GT(Heard(SoundName::Notify), 0);
    d.Click(ctl::FormAISalarm::AlarmOffButton);
    d.Answer(false);
    EXPECT_TRUE(State().soundAlarmOn);
}

TEST_F(Ais, ThePopUpTellsOfTheVesselThatIsNearestInTime) {
    StartWithTraffic(Vessel(1, "AHEAD", kHeadOn) + Vessel(2, "", {59.025, 10, 180, 40}));
    EXPECT_EQ(d[ctl::FormAISalarm::NearestVessel].Caption(), "MMSI 2\n1.50 Nm  360º T\nCPA: 0.00 Nm/ 1 min 48 sec");
    d.serial[kAisPort].repeated = Vessel(1, "AHEAD", kHeadOn) + Vessel(2, "FERRY", {59.02, 9.97, 270, 40});
    d.Run(2);
    EXPECT_TRUE(Has(d[ctl::FormAISalarm::NearestVessel].Caption(), "AHEAD\n1.00 Nm")) << "the other only still calls";
}

TEST_F(Ais, TwoVesselsWithOneMmsiRaiseOneAlarm) {
    StartWithTraffic(Vessel(1, "HERE", kHeadOn));
    ASSERT_TRUE(AlarmIsUp());
    bool here = false;
    d.eachSecond = [&] { d.serial[kAisPort].repeated = Vessel(1, "", (here = !here) ? kHeadOn : kGoingAway); };
    EXPECT_FALSE(d.RunUntil([&] { return !AlarmIsUp(); }, 20));
    d.Click(ctl::FormAISalarm::KeyHint);  // it says "Click"
    d.Run(2);
    EXPECT_FALSE(d.RunUntil([&] { return AlarmIsUp(); }, 20));
}

struct Loss {
    const char* name;
    bool goesOnReporting;
    bool drawnWhereReported;
};
class LostVessel : public Ais, public testing::WithParamInterface<Loss> {};

TEST_P(LostVessel, IsReckonedOnAndCalledInTime) {
    constexpr aisdemo::Fix kNotAvailable{91, 181, 360, 102.3};
    StartWithTraffic(Vessel(1, "FAST", {59.066667, 10, 180, 30, 180}));  // six minutes off, and the boat stays put
    d.serial[kAisPort].repeated = GetParam().goesOnReporting ? Vessel(1, "FAST", kNotAvailable) : QByteArray();
    if (GetParam().drawnWhereReported) d[ctl::PredictVesselsOption].SetChecked(false);
    const Stamp lost = d.Time().Now();
    ASSERT_TRUE(d.RunUntil([&] { return AlarmIsUp(); }, 120));
    EXPECT_GT(d.Time().SecondsSince(lost), 60);

    const ais::AisTargetRecord& target = State().targets[State().FindSlot(1)];
    const Position drawn = ais::DrawnPlace(State(), target, d.Time().Now());
    EXPECT_EQ(drawn == target.Where(), GetParam().drawnWhereReported);
    d.Do([&] {
        d.P().chart.chartRange = 0.25;
        chart::CentreChart(d.P(), drawn);
    });
    const QPoint at = d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), drawn));
    EXPECT_EQ(d.Pixel(at + QPoint(12, 0)), colours::kRed);
    d.ClickAt(at);
    EXPECT_EQ(State().selectedTarget, target.slot);
    EXPECT_EQ(d[ctl::AisPosition].Caption().isEmpty(), GetParam().goesOnReporting) << "which is not told any more";
}
INSTANTIATE_TEST_SUITE_P(By, LostVessel,
                         testing::Values(Loss{"Silence", false, false}, Loss{"ItsGps", true, false},
                                         Loss{"SilenceWherePlacesAreShownAsReported", false, true}),
                         [](const auto& info) { return info.param.name; });

TEST_F(Ais, ANameDoesNotPutAVesselBackWhereItWasReported) {
    StartWithTraffic(Vessel(1, "AHEAD", {59.033333, 10, 180, 10, 180}));  // six minutes off, and the boat stays put
    d.serial[kAisPort].repeated = QByteArray::fromStdString(aisdemo::StaticDataReport({1, "AHEAD"}));
    d.Run(110);
    EXPECT_FALSE(AlarmIsUp());
    d.Run(20);
    EXPECT_TRUE(AlarmIsUp());
}

TEST_F(Ais, RangeAndBearingOfASilentVesselFollowTheOwnShip) {
    constexpr double kSpeedNotAvailable = 102.3;
    StartWithTraffic(Vessel(1, "ANCHORED", {59.033333, 10, 0, kSpeedNotAvailable}));
    d.serial[kAisPort].repeated.clear();
    State().Select(State().FindSlot(1));
    d.Run(3);
    EXPECT_EQ(Caption(ctl::AisDistance), "2.00 N.m.");
    EXPECT_EQ(Caption(ctl::AisSog), "");
    GpsSays("5903.0000");
    d.Run(2);
    EXPECT_EQ(Caption(ctl::AisDistance), "1.00 N.m.");
    EXPECT_EQ(Caption(ctl::AisBearing), "180º T");
}

TEST_F(Ais, TheOwnTransponderRaisesNoAlarm) {
    const std::string report = aisdemo::ClassBReport({7}, {59.0001, 10, 180, 10});
    const std::string own = aisdemo::Framed("AIVDO" + report.substr(6, report.find('*') - 6));
    StartWithTraffic(QByteArray::fromStdString(own + report));
    EXPECT_FALSE(AlarmIsUp());
    EXPECT_EQ(State().ownMmsi, 0);
    d.serial.Send(kAisPort, Vessel(1, "AHEAD", kHeadOn));
    d.Run(2);
    EXPECT_TRUE(AlarmIsUp());
}

TEST_F(Ais, TheOwnTransponderIsNoVesselUnderThePointer) {
    const std::string report = aisdemo::ClassBReport({7}, {59, 10, 0, 10});
    StartWithTraffic(QByteArray::fromStdString(aisdemo::Framed("AIVDO" + report.substr(6, report.find('*') - 6))));
    d.ClickAt(d.On(ctl::ChartPicture, chart::BoatPixel(d.P())), MouseButton::Right);
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_TRUE(d[ctl::FormIconMenu::Window].Visible());
}

TEST_F(Ais, AVesselThatIsHiddenCannotBeClicked) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    State().showOnChart = false;
    d.Run(1);
    d.ClickAt(PlaceOf(1));
    EXPECT_EQ(State().selectedTarget, 0);
}

TEST_F(Ais, EachLossOfTheReceiverIsToldOnce) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    d.Press(ctl::CloseMessageButton);
    for (const int mmsi : {2, 3}) {
        d.serial[kAisPort].repeated.clear();
        d.Run(20);
        EXPECT_EQ(Message(), "");
        d.serial.Unplug(kAisPort);
        d.Run(2);
        EXPECT_EQ(Message(), "AIS:\nPort number 5 is occupied or does not exist.");
        if (mmsi == 3) d.Press(ctl::CloseMessageButton);
        d.Run(10);
        EXPECT_EQ(Message().isEmpty(), mmsi == 3);
        d.serial[kAisPort].repeated = Vessel(mmsi, "AWAY", kGoingAway);
        d.Run(10);
        EXPECT_NE(State().FindSlot(mmsi), 0);
    }
}

TEST_F(Ais, ABoatThatSailsAfterALongRestHearsThatNoVesselWillAlarm) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    const auto saysAfter = [this](int hours) {
        GpsSays("5900.0000", "0.1");
        d.Run(40);
        d.Time().Advance(std::chrono::hours(hours));
        d.Press(ctl::CloseMessageButton);
        GpsSays("5900.0000", "5.0");
        d.Run(50);
        EXPECT_EQ(Message(), "");
        d.Run(15);
        return Message();
    };
    EXPECT_EQ(saysAfter(7), "");
    d.Press(ctl::AisSoundButton);
    EXPECT_EQ(saysAfter(1), "");
    EXPECT_TRUE(Has(saysAfter(7), "AIS sound alarm is OFF"));
    d.Press(ctl::AisSoundButton);
    d.Run(1);
    EXPECT_EQ(Message(), "");
    test::PressInMenu(d, menu::MenuState::Ais, "ide AIS");
    d.Press(ctl::AisSoundButton);
    EXPECT_TRUE(Has(saysAfter(7), "AIS vessels are hidden"));
    d.Press(ctl::AisSoundButton);
    d.Run(1);
    EXPECT_EQ(Message(), "No vessel raises an alarm:\nAIS vessels are hidden (AIS menu).");
}

TEST_F(Ais, LastEveningsVesselsAreGoneWhenThePcWakes) {
    StartWithTraffic(Vessel(1, "ANCHORED", {59.003, 10, 0, 0}));
    ASSERT_TRUE(AlarmIsUp());
    d.serial[kAisPort].repeated = Vessel(2, "AWAY", kGoingAway);
    d.Run(2);
    d.Time().Advance(std::chrono::hours(9));
    d.serial.Send(kAisPort, d.serial[kAisPort].repeated);  // a port that is silent for so long clears all anyhow
    d.Run(2);
    EXPECT_FALSE(AlarmIsUp());
    EXPECT_EQ(State().FindSlot(1), 0);
}

TEST_F(Ais, AStoppedReceiverStartsAgainOnAnEmptySea) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    d.serial[kAisPort].repeated.clear();
    const auto startOrStop = [this] { test::PressInMenu(d, menu::MenuState::Ais, "AIS"); };
    startOrStop();
    d.Answer(true);
    ASSERT_FALSE(State().ReceiverOn());
    for (const auto& [port, result] : {std::pair("5", "No AIS data"), {"7", "does not exist"}}) {
        d[ctl::AisPortNumber].SetText(port);
        d.Press(ctl::CheckAisPortButton);
        d.Run(22);
        EXPECT_TRUE(Has(Message(), result));
    }

    startOrStop();
    d.Run(30);
    EXPECT_FALSE(d.QuestionOpen());
    d.serial[kAisPort].repeated = Vessel(2, "AHEAD", kHeadOn);
    d.Run(2);
    EXPECT_TRUE(AlarmIsUp());
}

class ColdStart : public Ais, public testing::WithParamInterface<std::tuple<int, bool>> {};

TEST_P(ColdStart, TheStoredReceiverIsOpenedWithTheFirstFix) {
    d.InsertSampleCard();
    StartWithTraffic(Vessel(1, "AHEAD", kHeadOn));
    d[ctl::OwnMmsi].SetText("257000111");
    d.Press(ctl::SaveAisSettingsButton);
    d.Do([&] { shell::CloseProgram(d.P(), shell::Close::Forced); });
    d.Run(5);
    d.serial[kGpsPort].repeated.clear();
    d.Reboot();
    StartInSimulator();
    EXPECT_EQ(d[ctl::AisPortNumber].Text() + " " + d[ctl::OwnMmsi].Text(), "5 257000111");

    const auto [secondsUntilTheFix, testsAnotherPort] = GetParam();
    d.Click(ctl::GpsCheckLabel);
    d.Answer(true);
    d.Run(secondsUntilTheFix);
    if (testsAnotherPort) {
        d.serial[kAisPort + 1];
        d.Do([this] { ais::CheckAisPort(d.P(), kAisPort + 1); });
    }
    GpsSays();
    EXPECT_TRUE(d.RunUntil([&] { return AlarmIsUp(); }, 100));
}
INSTANTIATE_TEST_SUITE_P(WithAndWithoutATest, ColdStart, testing::Combine(testing::Values(1, 30), testing::Bool()));

TEST_F(Ais, ASavedPortIsReadAtOnceAndAfterARestartUnlessNothingIsHeardThereAndTheOldOneWorks) {
    StartWithTraffic(Vessel(1, "BEFORE", kGoingAway));
    const auto save = [this](int port) {
        d[ctl::AisPortNumber].SetText(QString::number(port));
        d.Press(ctl::SaveAisSettingsButton);
        d.Answer(true);
        d.Run(22);
        return d[ctl::AisPortNumber].Text().toInt();
    };
    d.serial[kAisPort + 1].repeated = Vessel(2, "AFTER", kGoingAway);
    d.serial[kAisPort + 2];
    for (const int port : {kAisPort + 1, kAisPort + 2, kGpsPort}) {
        EXPECT_EQ(save(port), kAisPort + 1) << port;
        EXPECT_NE(State().FindSlot(2), 0);
    }
    EXPECT_TRUE(Has(Message(), "Port 3 for AIS is busy") && Has(Message(), "Port 6 stays in use"));

    d.serial[kAisPort + 1].repeated.clear();
    d.serial[kAisPort + 2].repeated = Sentence("WIMWV,045.0,R,12.0,N,A");
    d.Run(400);
    EXPECT_EQ(save(kGpsPort), kAisPort + 1) << "it has no AIS";
    for (const int port : {kAisPort + 2, kAisPort + 1, kAisPort + 2})
        EXPECT_EQ(save(port), port) << "no vessel is near, and the way back stays open";
    d.serial[kAisPort + 2].repeated = Vessel(3, "LATER", kGoingAway);
    for (const bool restarted : {false, true}) {
        if (restarted) d.Reboot(), d.Start();
        d.Run(5);
        EXPECT_NE(State().FindSlot(3), 0) << restarted;
    }
}

TEST_F(Ais, AReceiverThatHearsNoVesselIsNotLostUnsaid) {
    StartWithTraffic(Vessel(1, "BEFORE", kGoingAway));
    d.serial[kAisPort].repeated.clear();
    d.serial[kAisPort + 1];
    d.Run(400);
    const auto press = [this](ControlId button, int port) {
        d[ctl::AisPortNumber].SetText(QString::number(port));
        d.Press(button);
        d.Answer(true);
    };
    press(ctl::CheckAisPortButton, kAisPort + 1);
    press(ctl::SaveAisSettingsButton, kAisPort + 1);
    d.Run(22);
    EXPECT_TRUE(Has(Message(), "Port 5 stays in use"));
    EXPECT_EQ(State().port, kAisPort) << "also after a restart";

    press(ctl::SaveAisSettingsButton, kAisPort + 2);
    EXPECT_TRUE(Has(d.Question(), "Port number 7 is occupied or does not exist"));
}

TEST_F(Ais, AReceiverIsStartedWhileAnotherPortIsTested) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    d.serial[kAisPort + 1];
    const auto startOrStop = [this] { test::PressInMenu(d, menu::MenuState::Ais, "AIS"); };
    startOrStop();
    d.Answer(true);
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort + 1));
    d.Press(ctl::CheckAisPortButton);
    startOrStop();
    d.Run(22);
    EXPECT_EQ(Message(), "No AIS data on port 6\nPort 5 stays in use.");
    EXPECT_TRUE(State().port == kAisPort && State().FindSlot(1) != 0);
}

TEST_F(Ais, ACollisionAlarmComesInTimeWhileAnotherPortIsTested) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    d.serial[kAisPort + 1];
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort + 1); });
    d.serial[kAisPort].repeated = Vessel(2, "AHEAD", kHeadOn);
    EXPECT_TRUE(d.RunUntil([this] { return AlarmIsUp(); }, 3));
}

TEST_F(Ais, ATestOutlastsALoosePlugButNotTheEndOfAis) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    d.serial[kAisPort + 1];
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort + 1); });
    d.serial.Unplug(kAisPort + 1);
    d.Run(3);
    d.serial[kAisPort + 1].repeated = Vessel(2, "AWAY", kGoingAway);
    d.Run(3);
    EXPECT_EQ(Message(), "AIS data found on port 6");

    d.serial[kAisPort].repeated.clear();
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
    test::PressInMenu(d, menu::MenuState::Ais, "Stop AIS");
    d.Answer(true);
    d.serial.Send(kAisPort, Vessel(1, "AWAY", kGoingAway));
    d.Run(3);
    EXPECT_EQ(Message(), "Checking port 5 for AIS was cancelled.");
    EXPECT_FALSE(State().ReceiverOn());
}

TEST_F(Ais, TheCrewIsToldOfAnUnpluggedReceiverAfterEachTestAndStartUntilAnotherWorks) {
    StartWithTraffic(Vessel(1, "AWAY", kGoingAway));
    d.serial[kAisPort + 1];
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort + 1); });
    d.serial.Unplug(kAisPort);
    d.Run(25);
    const QString notice = "AIS:\nPort number 5 is occupied or does not exist.";
    EXPECT_EQ(Message(), notice);

    test::PressInMenu(d, menu::MenuState::Ais, "Stop AIS");
    d.Answer(true);
    EXPECT_EQ(Message(), "");
    test::PressInMenu(d, menu::MenuState::Ais, "Start AIS");
    d.Run(2);
    EXPECT_EQ(Message(), notice);

    d[ctl::AisPortNumber].SetText(QString::number(kAisPort + 1));
    d.Press(ctl::SaveAisSettingsButton);
    d.Answer(true);
    d.Run(2);
    EXPECT_EQ(Message(), "");
}

TEST_F(Ais, ThePageShowsThePortThatATestHasFoundAlsoWhenItIsOpenedDuringThat) {
    StartWithGps();
    d.serial[kAisPort];
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort));
    d.Press(ctl::CheckAisPortButton);
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    d.serial[kAisPort].repeated = Vessel(1, "AWAY", kGoingAway);
    d.Run(3);
    d.Press(ctl::SaveAisSettingsButton);
    EXPECT_EQ(Question(), "");
}

TEST_F(Ais, AReceiverThatWorksIsKeptAlsoInTheSimulator) {
    d.serial[kAisPort].repeated = Vessel(1, "AWAY", kGoingAway);
    d.serial[kAisPort + 1];
    StartInSimulator();
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
    d.Run(3);
    d.serial[kAisPort].repeated.clear();
    for (const char* time : {"first", "insisting"}) {
        d[ctl::AisPortNumber].SetText(QString::number(kAisPort + 1));
        d.Press(ctl::SaveAisSettingsButton);
        d.Answer(true);
        d.Run(22);
        EXPECT_EQ(State().port, kAisPort) << time;
    }
}

TEST_F(Ais, AReceiverThatHasJustBeenFoundIsKept) {
    StartWithGps();
    d.serial[kAisPort + 1];
    d.serial[kAisPort].repeated = Vessel(1, "AWAY", kGoingAway);
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
    ASSERT_TRUE(d.RunUntil([this] { return State().ReceiverOn(); }));
    d.serial[kAisPort].repeated.clear();
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort + 1));
    d.Press(ctl::SaveAisSettingsButton);
    d.Answer(true);
    d.Run(22);
    EXPECT_EQ(State().port, kAisPort);
}

TEST_F(Ais, WhoHadSavedThePortOfTheGpsHasAisOnceTheRightOneIsSaved) {
    d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kGpsPort), "500", "10", "1", "0", "0"}));
    d.serial[kAisPort].repeated = Vessel(1, "AWAY", kGoingAway);
    StartWithGps();
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort));
    d.Press(ctl::SaveAisSettingsButton);
    d.Answer(true);
    d.Run(3);
    EXPECT_NE(State().FindSlot(1), 0);
}

TEST_F(Ais, APortThatIsSavedDuringTheDemoLeavesThatRunning) {
    d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kGpsPort), "500", "10", "1", "0", "0"}));
    d.serial[kAisPort];
    StartInSimulator();
    d.P().shell.lastPosition.gpsPort = kGpsPort;
    test::PressInMenu(d, menu::MenuState::Ais, "Start AIS");
    d.Answer(true);
    test::PressInMenu(d, menu::MenuState::Ais, "Start simulator");
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort));
    d.Press(ctl::SaveAisSettingsButton);
    d.Answer(true);
    EXPECT_TRUE(State().demoFeedOn && !State().ReceiverOn());
}

TEST_F(Ais, TheDemoMakesWayForAReceiver) {
    d.serial[kAisPort];
    StartInSimulator();
    test::PressInMenu(d, menu::MenuState::Ais, "Start simulator");
    d.Run(20);
    const int chartWidth = d[ctl::ChartPicture].Width();
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
    const auto vessel = std::ranges::find_if(State().targets, [this](const ais::AisTargetRecord& target) {
        return target.HasPosition() && d.P().ui.At(PlaceOf(target.mmsi)) == &d[ctl::ChartPicture];
    });
    ASSERT_NE(vessel, State().targets.end());
    d.ClickAt(PlaceOf(vessel->mmsi));
    ASSERT_TRUE(d[ctl::AisWatchPanel].Visible());
    d.serial[kAisPort].repeated = Vessel(1, "AWAY", kGoingAway);
    d.Run(3);
    EXPECT_TRUE(State().ReceiverOn() && !State().demoFeedOn && State().slotOfMmsi.empty());
    EXPECT_EQ(d[ctl::ChartPicture].Width(), chartWidth) << "the panel of the vessel makes way, too";
}

TEST_F(Ais, TheDemoDoesNotStartBesideAReceiverThatIsFoundDuringItsQuestion) {
    d.serial[kAisPort].repeated = Vessel(1, "AWAY", kGoingAway);
    StartInSimulator();
    d.P().routes.NoteEdit();
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort); });
    test::PressInMenu(d, menu::MenuState::Ais, "Start simulator");
    ASSERT_TRUE(Has(d.Question(), "Start simulator?"));
    d.Run(3);
    d.Answer(true);
    EXPECT_TRUE(Has(d.Question(), "AIS is on."));
    EXPECT_FALSE(State().demoFeedOn);
}

TEST_F(Ais, WhereAisIsOffAPortIsSavedAlsoWhileAnotherIsTested) {
    d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kGpsPort), "500", "10", "1", "0", "0"}));
    d.serial[kAisPort + 1];
    StartWithGps();
    d.Do([this] { ais::CheckAisPort(d.P(), kAisPort + 1); });
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort));
    d.Press(ctl::SaveAisSettingsButton);
    d.Answer(true);
    d.Run(22);
    EXPECT_EQ(State().port, kAisPort) << "nothing is heard on the other";
}

TEST_F(Ais, TheClosestApproachIsTheSameAtEveryZoomAndRotation) {
    StartWithTraffic(Vessel(1, "PASSING", {59.016667, 10.004855, 180, 8, 180}));
    for (const auto& [range, rotation] : {std::pair(256, 0), {16, 0}, {2, 0}, {2, 75}}) {
        State().targets[1].approach = {};
        d.Do([&p = d.P(), range = range, rotation = rotation] {
            p.chart.chartRange = range;
            chart::SetChartRotation(p, rotation);
            chart::CentreChart(p, p.navigation.Boat());
        });
        d.Run(1);
        EXPECT_NEAR(State().targets[1].approach.metres, 278, 2) << range << " " << rotation;
    }
}

TEST_F(Ais, ALongNameOnTheLeftLeavesTheSymbolFree) {
    StartWithTraffic(Vessel(1, "", kGoingAway));
    const auto symbol = [&] {
        std::vector<Colour> pixels;
        for (int i = 0; i < 15 * 15; ++i) pixels.push_back(d.Pixel(PlaceOf(1) + QPoint(i % 15 - 7, i / 15 - 7)));
        return pixels;
    };
    const std::vector<Colour> unnamed = symbol();
    d.serial[kAisPort].repeated = Vessel(1, "WWWWWWWWWWWWWWWWWWWW", kGoingAway);
    d.Run(2);
    EXPECT_TRUE(symbol() == unnamed);
}

TEST_F(Ais, NamesHideNeitherTheBoatNorAVesselNorTheTextOfADanger) {
    // Two vessels leave westwards, with their names across the boat, and across the one ahead and its text.
    const auto traffic = [](const std::string& name) {
        return Vessel(1, "AHEAD", kHeadOn) + Vessel(2, name, {58.9994, 9.98, 270, 10, 270}) +
               Vessel(3, name, {59.016, 9.98, 270, 10, 270});
    };
    StartWithTraffic(traffic(""));
    State().predictVessels = false;
    const auto redPixels = [&](QRect area) {
        int count = 0;
        for (int y = area.top(); y <= area.bottom(); ++y) {
            for (int x = area.left(); x <= area.right(); ++x)
                count += qRed(d.Pixel({x, y})) > 150 && qGreen(d.Pixel({x, y})) < 30;
        }
        return count;
    };
    const auto counts = [&] {
        d.Run(2);
        const QPoint boat = d.On(ctl::ChartPicture, chart::BoatPixel(d.P()));
        return std::array{redPixels({boat - QPoint(6, 6), QSize(13, 13)}),
                          redPixels({PlaceOf(1) - QPoint(6, 6), QSize(13, 13)}),
                          redPixels({PlaceOf(1) + QPoint(23, -14), QSize(60, 16)})};
    };
    const std::array unnamed = counts();
    d.serial[kAisPort].repeated = traffic("WWWWWWWWWWWWWWWWWWWW");
    const std::array named = counts();
    for (std::size_t i = 0; i < named.size(); ++i) EXPECT_GT(named[i], 0.9 * unnamed[i]) << i;
}

TEST_F(Ais, TheFilterAndTheOwnMmsiHideTargets) {
    StartWithTraffic(Vessel(1, "MYSELF", {59.0001, 10, 180, 10}) + Vessel(2, "MOORED", {59.01, 10.02, 0, 0}));
    const auto drawn = [&] { return d.Pixel(PlaceOf(2) + QPoint(-10, 0)) == colours::kBlue; };
    EXPECT_TRUE(drawn() && AlarmIsUp());
    d[ctl::OwnMmsi].SetText("1");
    d.Press(ctl::SaveAisSettingsButton);
    d.Press(ctl::AisFilterButton);
    d.Run(1.5);
    EXPECT_TRUE(drawn() && !AlarmIsUp()) << "within the first radius";
    d[ctl::HideStationaryTargets].SetChecked();
    d.Run(1);
    EXPECT_FALSE(drawn());
}

TEST_F(Ais, AVesselIsPickedWhereItIsDrawn) {
    constexpr aisdemo::Fix kFast{59.02, 9.95, 90, 30, 90};
    StartWithTraffic(Vessel(1, "FAST", kFast));
    d.serial[kAisPort].repeated.clear();
    d.Run(60);
    const ais::AisTargetRecord& target = State().targets[State().FindSlot(1)];
    const Position now = ais::PredictedPlace(target, d.Time().Now()).value();
    const QPoint drawn = d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), now));
    d.MouseMove(drawn);
    d.ClickAt(drawn);
    EXPECT_EQ(State().selectedTarget, target.slot);

    const auto fromMiddle = [&] {
        const Position place = ais::PredictedPlace(target, d.Time().Now()).value();
        return (chart::PositionToPixel(d.P(), place) - chart::ChartCentre(d.P())).manhattanLength();
    };
    for (const ControlId finds : {ctl::AisTargetList, ctl::AisTrackButton}) {
        d.Do([this] { chart::CentreOnBoat(d.P()); });
        ASSERT_GT(fromMiddle(), 20);
        if (finds == ctl::AisTargetList)
            d.ClickRow(finds, 0);
        else
            d.Press(finds);
        EXPECT_LT(fromMiddle(), 5);
    }
}

TEST_F(Ais, TheDemoRaisesTheAlarmAndStoppingItClosesThePopUp) {
    StartInSimulator();
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::AisSimulator); });
    while (d.QuestionOpen()) d.Answer(true);
    ASSERT_TRUE(d.RunUntil([&] { return AlarmIsUp(); }, 400));
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::AisSimulator); });
    while (d.QuestionOpen()) d.Answer(true);
    EXPECT_FALSE(AlarmIsUp() || State().demoFeedOn);
}

TEST_F(Ais, TheEndOfTheDemoAsksOnceAndRunsItAgain) {
    StartInSimulator();
    d.Do([&] { ais::LoadAisDemo(d.P()); });
    State().demoFeedOn = true;
    State().currentDemoChunk = 1497;
    d.Run(10);
    EXPECT_TRUE(Has(d.Question(), "Do you want to run it again?"));
    EXPECT_EQ(State().currentDemoChunk, 0);
    d.Run(20);
    EXPECT_TRUE(!d.QuestionOpen() && State().demoFeedOn && State().currentDemoChunk > 0);
}

TEST_F(Ais, ARowSelectsItsVesselAlsoANewOne) {
    StartWithTraffic(Vessel(2, "BRAVO", {59.016667, 10.004855, 180, 8, 181}) + Vessel(1, "<B>A&/..\\", kGoingAway));
    State().soundAlarmOn = false;
    State().selectedTarget = State().FindSlot(1);
    d.Run(1);
    d.Click(ctl::AisUpdateListButton);
    EXPECT_EQ(d[ctl::AisTargetList].Texts(), (QStringList{"<B>A&/..\\", "BRAVO"}));
    d.ClickRow(ctl::AisTargetList, 1);
    EXPECT_EQ(d[ctl::AisName].Caption(), "BRAVO");
    EXPECT_EQ(d[ctl::AisHeading].Caption(), "181º T");
    EXPECT_EQ(d[ctl::AisTcpa].Caption(), "3 min 20 sec");
    EXPECT_EQ(d[ctl::AisTcpa].Back(), colours::kYellow);

    d.serial.Send(kAisPort, QByteArray::fromStdString(aisdemo::PositionReport({3}, kGoingAway)));
    d.Run(1);
    EXPECT_EQ(d[ctl::AisTargetList].Item(2), "_No name MMSI: 3");
    d.serial.Send(kAisPort, Vessel(3, "ALFA", kGoingAway));
    d.Run(1);
    EXPECT_EQ(d[ctl::AisTargetList].Texts(), (QStringList{"<B>A&/..\\", "BRAVO", "ALFA"})) << "no row moves";
    EXPECT_EQ(d[ctl::AisTargetList].Index(), 1);
    d.ClickRow(ctl::AisTargetList, 2);
    EXPECT_EQ(d[ctl::AisName].Caption(), "ALFA");
    d.Key(key::kUp);
    EXPECT_EQ(d[ctl::AisName].Caption(), "BRAVO");
}

TEST_F(Ais, TheDurationWindowTakesNoSlotUntilASoundTimeIsGiven) {
    namespace form = ctl::FormInputTime;
    StartWithTraffic(Vessel(1, "ALFA", kGoingAway));
    AskToFollow(1);
    d.Key(key::kEscape);
    EXPECT_FALSE(d[form::Window].Visible() || State().following[0]);

    d.Run(2);
    AskToFollow(1);
    d[form::Hours].SetText("500000");
    d.Click(form::OkButton);
    d.Run(1);
    ASSERT_TRUE(d[form::Window].Visible() && common::IsPopupShown(d.P()));
    d.Do([this] { common::AskYesNo(d.P(), {.title = "An alarm", .buttons = common::Buttons::Ok}); });
    d.Answer(true);
    d.Run(1);
    for (const int x : {0, 1}) d.MouseMove(d[ctl::ShowToolsTab].ScreenPlace().center() + QPoint(x, 0));
    EXPECT_FALSE(d[ctl::ShowToolsPanel].Visible());
    d[form::Hours].SetText("2");
    d.Click(form::OkButton);
    const ais::Following& followed = State().following[0].value();
    EXPECT_EQ(std::tuple(followed.mmsi, followed.interval, followed.capacity), std::tuple(1, 2, 3600));
    EXPECT_FALSE(common::IsPopupShown(d.P()));
}

TEST_F(Ais, AFollowingThatRunsOutIsSavedAlsoAfterAFailure) {
    StartWithTraffic(Vessel(1, "ALFA OF THE SEAS", kGoingAway));
    Follow(1);
    d.Run(30);
    d.serial[kAisPort].repeated.clear();
    const QString lastHeardAt = ais::NowStampText(d.P());
    d.Time().Advance(std::chrono::minutes(15));
    d.Run(2);
    EXPECT_TRUE(Has(d.Question(), "This tracking is done."));
    EXPECT_EQ(ais::FreeFollowSlot(State()), 1);
    GpsSays("5900.1000");
    d.Run(3);
    EXPECT_EQ(Nav().boatLat, 59'001'667) << "the cycle runs while the question waits";
    {
        const files::FailingDisk disk(".aix");
        d.Answer(true);
        d.Run(30);
        EXPECT_TRUE(Has(d.Question(), "The AIS track could not be saved. Try again?"));
    }
    d.Answer(true);
    d.Run(3);
    EXPECT_FALSE(d.QuestionOpen());
    const QStringList saved = files::List("AisTracks", "*.aix");
    ASSERT_EQ(saved.size(), 1);
    const auto texts = ais::ReadAisTrackTexts("AisTracks\\" + paths::StemOf(saved[0]));
    ASSERT_TRUE(texts);
    EXPECT_EQ(texts->name, "ALFA OF THE SEAS");
    EXPECT_EQ(texts->end, lastHeardAt);
    EXPECT_EQ(ais::FreeFollowSlot(State()), 0);

    const QPoint boatThen = d.On(ctl::ChartPicture, chart::BoatPixel(d.P())) + QPoint(0, 9);
    EXPECT_EQ(d.Pixel(boatThen), colours::kRed);
    GpsSays("5900.6000");
    d.Run(3);
    EXPECT_NE(d.Pixel(boatThen), colours::kRed) << "the saved picture holds no own ship";
}

TEST_F(Ais, ATrackThatCannotBeWrittenDoesNotHoldUpATermination) {
    StartWithTraffic(Vessel(1, "ALFA", kGoingAway));
    Follow(1);
    d.Run(30);
    int tries = 0;
    const files::FailingDisk disk([&](const QString& path) { return path.contains(".aix") && ++tries < 10; });
    d.Do([&] { shell::CloseProgram(d.P(), shell::Close::Unattended); });
    EXPECT_TRUE(d.Ended());
    EXPECT_EQ(tries, 1);
}

TEST_F(Ais, AShortTrackIsAskedAboutTwice) {
    StartWithTraffic(Vessel(1, "ALFA", kGoingAway));
    for (const bool keep : {false, true}) {
        Follow(1);
        ASSERT_TRUE(d.RunUntil([&] { return std::ssize(State().following[0]->points) == 5; }));
        d.Do([&] { ais::SaveAisTrack(d.P(), 0, "ALFA"); });
        d.Run(21);
        EXPECT_TRUE(Has(d.Question(), "This track has lasted only  0 minutes."));
        d.Answer(keep);
        d.Run(2);
        EXPECT_EQ(ais::FreeFollowSlot(State()), 0);
        ASSERT_EQ(files::List("AisTracks").size(), keep ? 2 : 0);
    }
    EXPECT_EQ(files::Size("AisTracks\\" + files::List("AisTracks").first()), 272);
}

TEST_F(Ais, AnUnattendedShutdownSavesTheFollowedTrackAndTheCache) {
    StartWithTraffic(Vessel(1, "ALFA", kGoingAway));
    Follow(1);
    d.Run(20);
    d.Do([&] { shell::CloseProgram(d.P(), shell::Close::Unattended); });
    d.Run(5);
    EXPECT_EQ(files::List("AisTracks").size(), 2);
    EXPECT_TRUE(files::Exists("AisBase\\1.rek"));
}

TEST_F(Ais, ThePredictionMovesOnlyThePicture) {
    StartWithTraffic(Vessel(1, "ALFA", kGoingAway));
    const Position before = Nav().Boat();
    d.Press(ctl::AisPredict2Button);
    const QPoint label = d[ctl::AisFreezeLabel].ScreenPlace().center();
    d.MouseDown(label);
    d.Run(1);
    const QString time = d[ctl::AisPredictionTime].Caption();
    d.Run(30);
    EXPECT_EQ(d[ctl::AisPredictionTime].Caption(), time);
    EXPECT_EQ(Nav().Boat(), before);
    d.MouseUp(label);
    d.Run(5);
    EXPECT_EQ(d[ctl::AisPredictionTime].Caption(), "2 min 00 sec");
    EXPECT_TRUE(d.P().displayTimer.Running() && !common::IsPopupShown(d.P()) && !d[ctl::AisPredictionPanel].Visible());
}

TEST_F(Ais, EscAndAnotherPanelEndThePredictionAtOnce) {
    StartWithTraffic(Vessel(1, "ALFA", kGoingAway));
    const std::function<void()> ways[] = {[this] { d.Key(key::kEscape); },
                                          [this] { d.Press(ctl::BarEditLayerSet), d.Run(0.1); }};
    for (const auto& leave : ways) {
        for (const double seconds : {1.0, 3.0}) {  // during the run, and while its last picture stands
            d.Press(ctl::AisPredict2Button);
            d.Run(seconds);
            ASSERT_TRUE(d[ctl::AisPredictionPanel].Visible());
            leave();
            EXPECT_FALSE(State().predicting || d[ctl::AisPredictionPanel].Visible());
            EXPECT_TRUE(d.P().displayTimer.Running() && d[ctl::AisPredict2Button].Enabled());
        }
    }
}

TEST_F(Ais, TheRawLogKeepsTheBytesOrSaysThatItCannot) {
    const QByteArray traffic = Vessel(1, "ALFA", kGoingAway);
    StartWithTraffic(traffic);
    files::RemoveFolder("NPR");
    d.Do([&] { ais::AskToLogRawInput(d.P()); });
    d.Answer(true);
    d.Run(2);
    EXPECT_EQ(d.base.Read("NPR/AIS_Test_1.txt").mid(8, traffic.size() + 3), ";" + traffic + "\r\n");

    test::HeldDisk disk("AIS_Test");
    d.diskIsSlow = true;
    d.Run(5);
    for (int press = 0; press < 3; ++press) d.Click(ctl::AisLogIndicator);
    d.Answer(true);
    EXPECT_FALSE(d.QuestionOpen() || d[ctl::AisLogIndicator].Visible());
    disk.Free();
    d.diskIsSlow = false;
    d.Run(2);
    EXPECT_GE(d.base.Read("NPR/AIS_Test_1.txt").count(traffic), 7) << "all that came before the end";
    d.Do([&] { ais::AskToLogRawInput(d.P()); });
    d.Answer(true);

    files::RemoveFolder("NPR");
    d.base.Write("NPR", "in the way");
    d.serial[kAisPort].repeated = Vessel(2, "BRAVO", kGoingAway);
    d.Run(3);
    EXPECT_EQ(Message(), "The AIS data could not be saved.");
    EXPECT_TRUE(!d[ctl::AisLogIndicator].Visible() && State().FindSlot(2) != 0);
}

TEST_F(Ais, APortWithoutAisIsClosedAndNothingIsSaved) {
    StartInSimulator();
    d.serial[kAisPort].repeated = Sentence("GPGLL,5900.0000,N,01030.0000,E,120000.00,A");
    for (const auto& [port, text] :
         {std::pair("5", "No AIS data on port 5"), {"6", "Port 6 for AIS is busy or does not exist."}}) {
        d[ctl::AisPortNumber].SetText(port);
        d.Press(ctl::CheckAisPortButton);
        d.Run(22);
        EXPECT_EQ(Message(), text);
        EXPECT_TRUE(!d.P().aisPort.IsOpen() && d.P().displayTimer.Running());
    }
    d.Press(ctl::SaveAisSettingsButton);
    EXPECT_EQ(Message(), "AIS settings are not saved until an AIS port has been found.");
    EXPECT_FALSE(files::Exists("DataEN\\Ais.rek"));
}

}  // namespace
}  // namespace zarvo::test
