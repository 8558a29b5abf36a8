// The GPS in the whole program: losing it, finding it again, and the tests of its port.
#include "program/navigation/gps/gps.h"
#include "program/common/questions/message_panel.h"
#include "program/menu/menu.h"
#include "program/model/common/distance_text.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/voyage.h"
#include "tests/program/routes/fixtures.h"

namespace zarvo::test {
namespace {

class Gps : public Voyage {
protected:
    void EndAndStartAgain() {
        d.Do([this] { shell::CloseProgram(d.P(), shell::Close::Forced); });
        d.Reboot();
        d.Start();
    }
};

TEST_F(Gps, UnpluggingSoundsTheAlarmAndPluggingInBringsTheFixBack) {
    StartWithGps();
    EXPECT_EQ(d[ctl::GpsMessage].Caption(), "GPS signal OK");
    const Colour good = d[ctl::GpsMessage].Fore();
    EXPECT_EQ(d.serial[kGpsPort].written, "AT + chr$(13)");
    d.serial.Unplug(kGpsPort);
    d.Run(8);
    EXPECT_EQ(d[ctl::BoatLongitude].Fore(), colours::kRed);
    EXPECT_EQ(d[ctl::GpsMessage].Caption(), "Weak GPS signal");
    EXPECT_NE(d[ctl::GpsMessage].Fore(), good);
    EXPECT_EQ(Heard(SoundName::Alarm), 0);

    d.Run(18);
    EXPECT_TRUE(Has(Message(), "No GPS signal.") && Has(Message(), "has no device. Plug it in"));
    EXPECT_EQ(Heard(SoundName::Alarm), 1);
    EXPECT_TRUE(Nav().Reckons() && d[ctl::DeadReckoningPanel].Visible());
    for (const ControlId id : {ctl::DataBoxSetName, ctl::ClockLabel, ctl::BoatLatitude, ctl::BoatLongitude})
        EXPECT_FALSE(d[ctl::DeadReckoningPanel].ScreenPlace().intersects(d[id].ScreenPlace()));
    d.MouseMove({400, 300});
    EXPECT_EQ(d[ctl::DrCourseMinus].Back(), colours::kRed) << "port";

    // What the reader still holds from before is no fix, whatever else talks on the port.
    d.serial[kGpsPort].repeated = Sentence("SDDBT,10.0,f,3.0,M,1.6,F");
    d.Run(85);
    EXPECT_TRUE(Nav().Reckons() && d.P().displayTimer.Running());
    d[ctl::GpsCheckFrame].PutAside();  // as after any panel for which the GPS check made way
    GpsSays("5901.0000");
    ASSERT_TRUE(d.RunUntil([&] { return Nav().InGpsMode(); }, 70));
    d.Run(15);
    EXPECT_FALSE(d[ctl::GpsCheckFrame].Visible());
    EXPECT_EQ(Nav().boatLat, 59'016'667);
    EXPECT_EQ(d[ctl::BoatLatitude].Fore(), colours::kBlue);
    EXPECT_FALSE(d[ctl::DeadReckoningPanel].Visible() || d[ctl::MessagePanel].Visible());
}

TEST_F(Gps, AfterALossInTheNormalWindowTheFullScreenOffersToStopTheChecks) {
    StartWithGps();
    d.Do([this] { d.P().ui.SetState(WindowState::Normal); });
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([&] { return Nav().Reckons(); }, 30));
    EXPECT_FALSE(d[ctl::GpsCheckFrame].Visible());
    d.Do([this] { d.P().ui.SetState(WindowState::FullScreen); });
    EXPECT_TRUE(d[ctl::GpsCheckFrame].Visible());
}

TEST_F(Gps, DeadReckoningGoesOnFromTheLastFixByTheCoursesThatTheUserHasChosen) {
    StartWithGps();
    d.P().settings.bearingsAreMagnetic = true;
    d.serial[kGpsPort].repeated.clear();
    d.Run(15);
    d.Key({.code = 'M', .shift = true});
    ASSERT_TRUE(d.RunUntil([&] { return Nav().Reckons(); }));
    d.Run(1);
    EXPECT_TRUE(d[ctl::MenuPanel].Visible() && !d[ctl::DeadReckoningPanel].Visible());
    d.MouseMove({400, 300});
    EXPECT_TRUE(!d[ctl::MenuPanel].Visible() && d[ctl::DeadReckoningPanel].Visible());

    const double hours = d.Time().SecondsSince(Nav().fix.heardAt) / 3600;
    EXPECT_NEAR(common::MilesBetween(Nav().Boat(), {10'000'000, 59'000'000}), 10 * hours, 0.005);
    EXPECT_EQ(d[ctl::DrCourse].Caption(), d.P().instruments.dataBoxTypes[instruments::kGroundCourse].value);
    EXPECT_NE(d[ctl::DrCourse].Caption(), "000º");
}

TEST_F(Gps, AFixThatComesBackDuringTheQuestionIsNotMovedAway) {
    StartWithGps();
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil(
        [&] { return Nav().Reckons() && navigation::GpsPortUse(d.P()) != navigation::PortUse::Watch; }, 120));
    d.MouseMove({400, 300});
    d.Key({.code = 'P', .shift = true});
    ASSERT_TRUE(Has(d.Question(), "Move the boat"));
    GpsSays("5901.0000");
    ASSERT_TRUE(d.RunUntil([&] { return Nav().InGpsMode(); }));
    d.serial[kGpsPort].repeated.clear();
    d.Answer(true);
    EXPECT_EQ(Nav().boatLat, 59'016'667);
}

TEST_F(Gps, ALostFixTakesTheAutopilotOutOfTheLoop) {
    StartWithGps();
    EngageAutopilot();
    ClickInMenu(d, {"AUTOPILOT"});
    EXPECT_EQ(d[ctl::MenuButton1].Caption(), "&Stop");
    d.serial.Unplug(kGpsPort);
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }));
    EXPECT_TRUE(Has(d.Question(), "Take manual helm control immediately!"));
    d.Run(1);
    EXPECT_GT(Heard(SoundName::Alarm), 0);
    d.Answer(true);
    d.Run(1);
    EXPECT_FALSE(d.P().routes.autopilotOn || d.QuestionOpen());
    EXPECT_TRUE(Nav().Reckons() && d.P().displayTimer.Running());
    EXPECT_EQ(d[ctl::MenuButton1].Caption(), "&Start");
}

TEST_F(Gps, ASimulatedEngagementDoesNotReachTheGpsByWayOfDeadReckoning) {
    StartWithGps();
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([&] { return Nav().Reckons(); }));
    d.Press(ctl::CloseDeadReckoningButton);
    while (d.QuestionOpen()) d.Answer(true);
    ASSERT_TRUE(Nav().Simulates());
    d.P().routes.Replace(routes::Dogleg(), 2);
    d.P().routes.showAutopilotMessages = false;
    d.P().routes.autopilotPort = kGpsPort;
    d.Do([&] { routes::StartAutopilot(d.P()); });
    while (d.QuestionOpen()) d.Answer(true);
    ASSERT_TRUE(d[ctl::AutopilotStopPanel].Visible());

    GpsSays();
    d.Run(2);
    d.Click(ctl::UseDeadReckoningLabel);
    d.Answer(true);
    d.Run(3);
    EXPECT_FALSE(d.serial[kGpsPort].written.contains("$EC") || d[ctl::AutopilotStopPanel].Visible());
}

TEST_F(Gps, TryingASilentPortLeavesTheWorkingOneInUse) {
    StartWithGps();
    d.serial[kGpsPort].baud = 4800;
    d.serial[5].repeated = Sentence("SDDBT,10.0,f,3.0,M,1.6,F");
    d[ctl::GpsPortNumber].SetText("5");
    d[ctl::GpsBaud].SetText("9600");
    d.Press(ctl::CheckGpsPortButton);
    EXPECT_TRUE(Has(d.Question(), "Do you really want to check port 5?"));
    d.Answer(true);
    d.serial.Unplug(kGpsPort);  // until after the test
    ASSERT_TRUE(d.RunUntil([&] { return Message().endsWith("No GPS on port 5"); }, 8));
    d.Run(1);
    EXPECT_EQ(Message(), "No GPS signals received on port 5. Check your connections and GPS settings.");
    GpsSays("5901.0000");
    d.Run(3);
    EXPECT_EQ(Nav().boatLat, 59'016'667);
}

TEST_F(Gps, ARateThatIsTriedWhileTheGpsIsLostDoesNotKeepItLost) {
    for (const int silence : {40, 100}) {
        StartWithGps();
        d.serial[kGpsPort].baud = 4800;
        d.serial[kGpsPort].repeated.clear();
        d.Run(silence);
        d[ctl::GpsBaud].SetText("9600");
        d.Press(ctl::CheckGpsPortButton);
        EXPECT_EQ(d.Question(), "") << "there is no signal to give up";
        d.Run(45);
        GpsSays();
        d.Run(70);
        EXPECT_TRUE(Nav().InGpsMode());
        d.Press(ctl::AutopilotOnGpsPortButton);
        EXPECT_EQ(d[ctl::AutopilotBaud].Text(), "4800");
        d.Reboot();
    }
}

TEST_F(Gps, IsFoundOnThePortThatTheAutopilotHadBefore) {
    StartWithGps();
    EngageAutopilot();
    d.Press(ctl::AutopilotStopButton);
    d.Answer(true);
    std::swap(d.serial[kPilotPort].repeated, d.serial[kGpsPort].repeated);
    d[ctl::GpsPortNumber].SetText(QString::number(kPilotPort));
    d.Press(ctl::CheckGpsPortButton);
    d.Answer(true);
    d.Run(20);
    EXPECT_TRUE(Nav().InGpsMode() && Nav().gpsPort == kPilotPort) << Message().toStdString();
}

TEST_F(Gps, AnEndDuringATestAtAnotherRateStoresTheRateThatWorks) {
    StartWithGps();
    d.serial[kGpsPort].baud = 4800;
    d.serial[5];
    d[ctl::GpsPortNumber].SetText("5");
    d[ctl::GpsBaud].SetText("9600");
    d.Press(ctl::CheckGpsPortButton);
    d.Answer(true);
    d.Run(3);
    EndAndStartAgain();
    EXPECT_TRUE(Nav().InGpsMode());
}

TEST_F(Gps, ASetupThatIsLeftLeavesTheStoredRateAlone) {
    StartWithGps();
    d.serial[kGpsPort].baud = 4800;
    for (const bool byEscape : {false, true}) {
        d.Do([&] { navigation::OpenGpsSetup(d.P()); });
        d[ctl::GpsBaud].SetText("9600");
        d.Click(ctl::FindGpsButton);
        d.Run(20);
        if (byEscape)
            d.Key(key::kEscape);
        else
            d.Click(ctl::PortFinderCancelButton);
        EndAndStartAgain();
        EXPECT_TRUE(Nav().InGpsMode()) << byEscape;
    }
}

TEST_F(Gps, TheSetupEndsThoughAnotherPortIsChosenDuringItsTest) {
    StartInSimulator();
    GpsSays();
    d.Press(ctl::CheckGpsPortButton);
    d.Click(ctl::FindGpsButton);
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::PortFinderStatus].Caption().contains("PLEASE DO NOTHING"); }));
    d.Click(ctl::PortNumberUpButton);
    d.Do([this] { d[ctl::GpsPortNumber].SetIndex(6); });
    EXPECT_TRUE(d.RunUntil([this] { return d.Question().contains("must shut down"); }));
}

TEST_F(Gps, AnEndDuringTheSetupStoresNoRateAtWhichNoGpsHasAnswered) {
    StartInSimulator();
    d.Press(ctl::CheckGpsPortButton);
    d[ctl::GpsBaud].SetText("9600");
    d.Click(ctl::FindGpsButton);
    d.Run(2);
    EndAndStartAgain();
    EXPECT_EQ(Nav().gpsPortSettings, navigation::kStandardNmeaSettings);
}

TEST_F(Gps, TheAutopilotGetsNoRateAtWhichNoGpsHasAnswered) {
    StartInSimulator();
    d.Press(ctl::CheckGpsPortButton);
    d[ctl::GpsBaud].SetText("9600");
    d.Click(ctl::CheckChosenPortButton);
    d.Run(10);
    d.Click(ctl::PortFinderCancelButton);
    d.Press(ctl::AutopilotOnGpsPortButton);
    d.Press(ctl::AutopilotOkButton);
    d.Answer(true);
    EXPECT_EQ(d.Question(), "");
    EXPECT_EQ(d[ctl::AutopilotBaud].Text(), "4800");
}

TEST_F(Gps, ASetupThatIsLeftGivesTheSimulatorBackWhatItHad) {
    StartInSimulator();
    GpsSays();
    d.P().routes.Replace({});  // which would steer the boat
    Nav().boatCog = 90;
    for (const auto& [name, leave] :
         std::map<QString, std::function<void()>>{{"Cancel", [this] { d.Click(ctl::PortFinderCancelButton); }},
                                                  {"Esc", [this] { d.Key(key::kEscape); }},
                                                  {"X", [this] { d.Press(ctl::SettingsExitButton); }}}) {
        d.Do([this] { navigation::SaveGpsPort(d.P(), shell::kNoGpsPort); });
        d[ctl::GpsOnlyOption].SetChecked();
        Nav().gpsOnly = true;
        const Position boat = Nav().Boat();
        d[ctl::GpsPortNumber].SetText("3");
        d.Press(ctl::CheckGpsPortButton);
        d.Click(ctl::CheckChosenPortButton);
        ASSERT_TRUE(d.RunUntil([this] { return Nav().boatLat == 59'000'000; }, 40));
        leave();
        d.Run(2);
        EXPECT_LT(common::MilesBetween(Nav().Boat(), boat), 1) << name.toStdString();
        EXPECT_EQ(Nav().boatCog, 90) << name.toStdString();
        EXPECT_TRUE(Nav().gpsOnly && Nav().depthReceived && d.P().displayTimer.Running()) << name.toStdString();
    }
}

// Whoever was asked in dead reckoning may answer when it is over.
class AnsweredLate : public Gps {
protected:
    void SetUp() override {
        StartWithGps();
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([&] { return Nav().Reckons(); }, 30));
    }
    void RegainFix() {
        GpsSays("5901.0000");
        ASSERT_TRUE(d.RunUntil([&] { return Nav().InGpsMode(); }, 5));
    }
};

TEST_F(AnsweredLate, TheChecksGoOnForTheNextLoss) {
    d.Click(ctl::GpsCheckLabel);
    RegainFix();
    d.Answer(true);
    d.serial[kGpsPort].repeated.clear();
    d.Run(30);
    RegainFix();
}

TEST_F(AnsweredLate, TheSimulatorEndsTheSearchForTheGps) {
    ASSERT_TRUE(d.RunUntil([&] { return d.P().gpsCheckTimer.Running(); }, 90));
    for (const int x : {300, 310}) d.MouseMove({x, 300});  // the strip was put away
    d.Run(1);
    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    d.Run(30);
    EXPECT_TRUE(Nav().Simulates() && Message().isEmpty());
}

TEST_F(Gps, ThePortFinderFindsTheReceiverAndTheNextStartUsesIt) {
    d.InsertSampleCard();
    StartInSimulator();
    d.serial[1].refusal = SerialError::InUse;
    d.serial[2].repeated = "noise\r\n";
    GpsSays();
    Nav().gpsCheck = navigation::GpsCheck::Cancelled;
    d.Press(ctl::CheckGpsPortButton);
    d.Click(ctl::FindGpsButton);
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }, 40));
    EXPECT_EQ(d[ctl::PortFinderStatus].Caption(), "Your GPS works well with Zarvo on COM port 3");
    d.Answer(true);
    d.Run(5);
    ASSERT_TRUE(d.Ended());

    GpsSays("5901.0000");
    d.Reboot();
    d.Start();
    d.Run(2);
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_EQ(Nav().Boat(), (Position{10'000'000, 59'016'667}));
    EXPECT_FALSE(d[ctl::ProgressBar].Visible());

    d.serial[kGpsPort].baud = 38400;
    d.Reboot();
    d.Start();
    EXPECT_TRUE(Nav().Simulates()) << "a receiver at another baud rate gives only noise";
}

TEST_F(Gps, OnTheVeryFirstOneTheRouteBeginsWhateverTheSimulatorHasSailed) {
    d.InsertSampleCard();
    StartInSimulator();
    routes::State& route = d.P().routes;
    const routes::RoutePoints points = routes::Northwards(3);
    route.Begin(points, 1);
    d.Do([this] { routes::SaveRouteAs(d.P(), "Home"); });
    Nav().SetBoat(points.back().Place());
    route.SetNext(3);
    ASSERT_TRUE(d.RunUntil([&] { return route.turnedRound; }, 60));
    EndAndStartAgain();
    const auto next = [this] { return d.P().routes.NextPlace(); };
    EXPECT_EQ(next(), points[2].Place()) << "the simulator goes on where it was";

    GpsSays("5858.0000");
    d.Press(ctl::CheckGpsPortButton);
    d.Click(ctl::FindGpsButton);
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }, 40));
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([&] { return d.Ended(); }));
    d.Reboot();
    d.Start();
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_EQ(next(), points[0].Place());

    d.P().routes.SetNext(3);
    EndAndStartAgain();
    EXPECT_EQ(next(), points[2].Place()) << "it is no longer the first one";
}

TEST_F(Gps, TheSetupSaysWhenAnotherProgramHasThePort) {
    StartInSimulator();
    d.serial[1].refusal = SerialError::InUse;
    d.Press(ctl::CheckGpsPortButton);
    d.Click(ctl::CheckChosenPortButton);
    d.Run(2);
    EXPECT_TRUE(Has(d[ctl::PortFinderDetail].Caption(), "1 is in use."));

    d.serial[2];
    d.Click(ctl::FindGpsButton);
    ASSERT_TRUE(d.RunUntil([&] { return d[ctl::PortFinderStatus].Caption().contains("not able to detect"); }, 100));
    EXPECT_TRUE(Has(d[ctl::PortFinderDetail].Caption(), "1 is in use.")) << "also after others have opened";
}

TEST_F(Gps, EscAtTheFindersLastNoticeKeepsThePortThatItFound) {
    d.InsertSampleCard();
    StartInSimulator();
    GpsSays();
    d.Press(ctl::CheckGpsPortButton);
    d.Click(ctl::FindGpsButton);
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }, 40));
    d.Key(key::kEscape);
    ASSERT_TRUE(d.RunUntil([&] { return d.Ended(); }));
    EXPECT_EQ(d.P().shell.lastPosition.lat, 59'000'000);
    d.Reboot();
    d.Start();
    EXPECT_TRUE(Nav().InGpsMode());
}

TEST_F(Gps, AReceiverWithoutAFixIsNoGps) {
    StartInSimulator();
    d.serial[1].repeated = Sentence("GPGGA,101501,,,,,0,00,,,,,,,") + Sentence("GPRMC,101501,V,,,,,,,010125,,");
    d.Press(ctl::CheckGpsPortButton);
    d.Click(ctl::CheckChosenPortButton);
    d.Run(25);
    EXPECT_TRUE(Has(d[ctl::PortFinderStatus].Caption(), "Port 1 seems to be OK"));
    EXPECT_TRUE(Has(d[ctl::PortFinderDetail].Caption(), "Move your GPS to a better location"));
    EXPECT_TRUE(Nav().Simulates() && !d.QuestionOpen());
    EXPECT_EQ(d.P().shell.lastPosition.gpsPort, 0);
}

TEST_F(Gps, TheStartTakesAGpsOnlyWithAFix) {
    d.InsertSampleCard();
    StartInSimulator();
    d.Do([&] { navigation::SaveGpsPort(d.P(), 1); });
    d.serial[1].repeated = Sentence("GPGGA,101501,,,,,0,00,,,,,,,") + Sentence("GPRMC,101501,V,,,,,,,010125,,");
    d.Reboot();
    d.Start();
    EXPECT_TRUE(Nav().Simulates());

    d.serial[1].repeated =
        Sentence("GPGLL,4916.45,N,12311.12,W,225444,A") + Sentence("GPVTG,054.7,T,034.4,M,005.5,N,010.2,K");
    d.Reboot();
    d.Start();
    d.Run(3);
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_EQ(std::tuple(Nav().boatLon, Nav().boatLat, Nav().boatCog), std::tuple(-123'185'333, 49'274'167, 55));
}

TEST_F(Gps, CancellingTheCheckOfTheStartHandsOverToTheSimulator) {
    d.InsertSampleCard();
    StartInSimulator();
    d.Do([&] { navigation::SaveGpsPort(d.P(), kGpsPort); });
    d.Reboot();
    Timer user(d.P().waiter, 1000, [&] {
        if (d.P().gpsCheckTimer.Running() && d[ctl::CancelGpsSearchButton].Visible())
            d[ctl::CancelGpsSearchButton].Press();
    });
    user.Start();
    d.Start();
    EXPECT_TRUE(Nav().gpsCheck == navigation::GpsCheck::Cancelled && Nav().Simulates());
    EXPECT_TRUE(Nav().positionReceived && Nav().cogSogReceived && Nav().waterSpeedReceived);
    EXPECT_FALSE(Nav().lookingForGps || Nav().gpsFound);
}

TEST_F(Gps, ACheckFromTheSimulatorSaysWhyItFails) {
    StartWithGps();
    d.serial.Unplug(kGpsPort);
    ASSERT_TRUE(d.RunUntil([&] { return Nav().Reckons(); }));
    d.Press(ctl::CloseDeadReckoningButton);
    d.Answer(true);
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    d.Run(20);
    EXPECT_TRUE(Has(Message(), "has no device. Plug it in"));
}

TEST_F(Gps, ACheckThatIsAskedForShowsItsProgressAndOneThatIsStoppedPromisesNoOther) {
    StartWithGps();
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([&] { return Nav().Reckons(); }));
    d.MouseMove({400, 300});
    const auto clickCheck = [this] {
        d.Click(ctl::GpsCheckLabel);
        d.Answer(true);
        d.Run(2);
    };
    clickCheck();
    d.Do([this] { common::ShowMessage(d.P(), "New"); });
    clickCheck();
    EXPECT_TRUE(Has(Message(), "is checking port"));
    clickCheck();
    EXPECT_EQ(Message(), "");
}

TEST_F(Gps, WhatIsToldWhileACheckGoesOnBehindTheFirstFixStays) {
    StartWithGps();
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([&] { return Message().contains("is checking port"); }, 120));
    GpsSays();
    ASSERT_TRUE(d.RunUntil([&] { return Message() == navigation::GpsOkText(); }));
    d.Do([this] { common::ShowMessage(d.P(), "New"); });
    d.Run(20);
    EXPECT_EQ(Message(), "New");
}

TEST_F(Gps, NoEnterAtTheStartGivesUpTheGps) {
    StartWithGps();
    d.serial[kGpsPort].repeated.clear();  // it takes its time after a power cut
    d.Reboot();
    d.Launch();
    for (const double pause : {0.5, 2.0, 2.0}) {
        d.Key(key::kEnter);
        d.Run(pause);
    }
    ASSERT_TRUE(d.RunUntil([this] { return d.QuestionOpen(); }));
    d.Key(key::kEnter);  // nobody has read it yet
    GpsSays();
    d.Run(2);
    d.Start();
    EXPECT_TRUE(Nav().InGpsMode());
}

TEST_F(Gps, LeavingTheSetupAlwaysLeavesTheCycleRunning) {
    StartInSimulator();
    d.serial[1];
    d.serial[2].refusal = SerialError::NoPermission;
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::Tutorial); });
    d.Key(key::F(1));
    for (const ControlId test : {ctl::FindGpsButton, ctl::CheckChosenPortButton}) {
        for (const double seconds : {2.0, 12.0}) {
            for (const bool byEscape : {false, true}) {
                SCOPED_TRACE(testing::Message() << test.index << " " << seconds << " " << byEscape);
                d.Press(ctl::CheckGpsPortButton);
                d.Click(test);
                d.Run(seconds);
                if (test == ctl::FindGpsButton && seconds > 10) {
                    EXPECT_TRUE(Has(d[ctl::PortFinderDetail].Caption(), "DataEN/ports.txt\".\n"));
                }
                if (byEscape)
                    d.Key(key::kEscape);
                else
                    d.Click(ctl::PortFinderCancelButton);
                d.Run(2);
                EXPECT_TRUE(d.P().displayTimer.Running() && Nav().Simulates() && !Nav().gpsSetupOpen);
                EXPECT_TRUE(d[ctl::DataBoxColumn].Visible() && !d[ctl::GpsSetupBlank].Visible() &&
                            !d.P().gpsPort.IsOpen());
                EXPECT_TRUE(d[ctl::FormMouseHelp::Window].Visible() && d[ctl::TutorialPanel].Visible());
                EXPECT_EQ(d[ctl::ChartPicture].Width(), d[ctl::TutorialPanel].Left());
            }
        }
    }
}

TEST_F(Gps, TheCheckLabelWithoutAReceiverStaysInTheSimulator) {
    StartInSimulator();
    d.P().shell.gpsPortStored = true;
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    d.Run(2);
    EXPECT_TRUE(Has(Message(), "Zarvo stays in Simulator Mode."));
    EXPECT_TRUE(Nav().Simulates() && d.P().displayTimer.Running());
}

TEST_F(Gps, BetweenTheSimulatorAndTheFirstFixNoPlaceIsRecorded) {
    StartInSimulator();
    d.serial[kGpsPort];
    d.Do([&] {
        navigation::SaveGpsPort(d.P(), kGpsPort);
        tracks::StartRecording(d.P());
    });
    d[ctl::GpsPortNumber].SetText("3");
    d.Press(ctl::CheckGpsPortButton);
    d.Run(5);
    d.Answer(true);
    d.Run(40);
    const tracks::State& track = d.P().tracks;
    ASSERT_GT(track.pointCount, 1);
    for (int point = 1; point <= track.pointCount; ++point) EXPECT_GT(track.trackPoints[point].Lat, 50'000'000);
}

TEST_F(Gps, TheAutopilotPageStoresWhatWasConfirmed) {
    StartWithGps();
    for (Control* box : d.P().ui.Elements(ctl::AutopilotSentences)) box->SetChecked(false);
    d.Press(ctl::AutopilotOkButton);
    EXPECT_TRUE(Has(d.Question(), "You must select one or more sentences"));
    d.Answer(true);

    for (const ControlId box : {ctl::SendAPB, ctl::SendXTE, ctl::SendHSC}) d[box].SetChecked();
    for (const auto& [box, text] : {std::pair(ctl::AutopilotBaud, "9600"),
                                    {ctl::AutopilotParity, "EVEN"},
                                    {ctl::AutopilotDataBits, "7"},
                                    {ctl::AutopilotStopBits, "2"},
                                    {ctl::AutopilotPortNumber, "4"}}) {
        d[box].SetText(text);
    }
    d.Press(ctl::AutopilotOkButton);
    EXPECT_TRUE(Has(d.Question(), "COM-port no.4\n9600,E,7,2\nAPB, HSC, XTE  Is this correct?"));
    d.Answer(true);
    const routes::State& output = d.P().routes;
    EXPECT_EQ(std::tuple(output.autopilotPort, output.autopilotPortSettings, output.autopilotSentences),
              std::tuple(4, "9600,E,7,2", "APB, HSC, XTE"));
}

}  // namespace
}  // namespace zarvo::test
