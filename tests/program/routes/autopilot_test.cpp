#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/navigation/navigation.h"
#include "program/settings/settings.h"
#include "program/shell/shell.h"
#include "tests/driver/menus.h"
#include "tests/program/routes/aboard.h"

namespace zarvo::routes {
namespace {

constexpr int kPilotPort = 2;

QByteArray FixAt(const QByteArray& position) {
    return test::Sentence("GPRMC,123519,A," + position + ",6.0,0.0,150626,,");
}

// The GPS says where the boat is, once a second.
class Autopilot : public Aboard {
protected:
    Autopilot() : Aboard(FixAt("5903.000,N,01000.060,E")) {
        d.serial[kPilotPort];
        Route().autopilotPort = kPilotPort;
        Route().autopilotPortSettings = "4800,N,8,1";
        Activate("Dogleg", Dogleg(), 2);
    }

    // The APB sentences of the next seconds.
    QStringList SailAt(const QByteArray& position, double seconds = 3) {
        d.serial[kGpsPort].repeated = FixAt(position);
        return Heard(seconds);
    }

    QStringList Heard(double seconds, int port = kPilotPort) {
        d.serial[port].written.clear();
        d.Run(seconds);
        return QString::fromLatin1(d.serial[port].written).split("\r\n").filter("$ECAPB");
    }

    void Engage() {
        d.Do([this] { StartAutopilot(d.P()); });
        d.Answer(true);  // the leg is right
    }

    void ExpectCrewCalledToHelm() {
        EXPECT_THAT(Question(), HasSubstr("Take manual helm control immediately!"));
        EXPECT_FALSE(Route().autopilotOn);
        EXPECT_FALSE(d[ctl::AutopilotStopPanel].Visible());
    }
};

TEST_F(Autopilot, SteersThroughTheRouteAndHandsOverAtItsEnd) {
    Engage();
    EXPECT_TRUE(d.serial[kPilotPort].written.startsWith("AT + chr$(13)"));
    EXPECT_TRUE(d[ctl::AutopilotStopPanel].Visible());
    EXPECT_EQ(Heard(3).back().section(',', 3, 7), "0.03,L,N,V,V");
    EXPECT_EQ(SailAt("5903.000,N,00959.400,E").back().section(',', 3, 4), "0.31,R");

    const QStringList turning = SailAt("5905.988,N,01000.012,E", 6);
    EXPECT_THAT(Caption(ctl::MessageText), HasSubstr("head for RP-3 and change course 90º to STARBOARD"));
    ASSERT_EQ(turning.filter(",N,A,V,").size(), 1);
    EXPECT_EQ(turning.filter(",N,A,V,").front().section(',', 10, 10), "003");
    EXPECT_EQ(turning.back().section(',', 6, 7), "V,V");

    SailAt("5906.000,N,01012.000,E");
    EXPECT_THAT(Question(), StartsWith("END OF ROUTE!"));
    ExpectCrewCalledToHelm();
    EXPECT_TRUE(d.recorded.sounds.contains(SoundName::Alarm));
    // The boat is still followed while nobody answers.
    EXPECT_TRUE(SailAt("5906.000,N,01012.600,E").isEmpty());
    EXPECT_EQ(d.P().navigation.boatLon, 10'210'000);
    d.Answer(true);
    d.Run(15);
    EXPECT_FALSE(d.QuestionOpen());

    Engage();
    d.Answer(true);  // though she is off the line
    d.Run(3);
    EXPECT_THAT(Question(), StartsWith("END OF ROUTE!")) << "again";
    ExpectCrewCalledToHelm();
}

TEST_F(Autopilot, PointsOnOneSpotArePassedTogether) {
    const Position corner = At(59, 10), end = At(58.9, 10);
    Activate("Twice", PointsAt({At(59.1, 10), corner, corner, end, end}), 2);
    Engage();
    // Southwards, 100 metres off.
    EXPECT_EQ(SailAt("5859.900,N,01000.105,E").back().section(',', 10, 10), "004");
    EXPECT_THAT(Caption(ctl::MessageText), HasSubstr("head for RP-4"));
    SailAt("5853.900,N,01000.105,E");
    EXPECT_THAT(Question(), StartsWith("END OF ROUTE!"));
    EXPECT_EQ(Route().pointCount, 5);
}

TEST_F(Autopilot, TheCourseChangeWarningGoesWithItButNoOtherMessage) {
    Engage();
    SailAt("5905.988,N,01000.012,E", 6);
    ASSERT_TRUE(d[ctl::MessagePanel].Visible());
    SailAt("5906.000,N,01012.000,E");
    EXPECT_FALSE(d[ctl::MessagePanel].Visible());
    d.Answer(true);

    SailAt("5903.000,N,01000.060,E");
    Activate("Dogleg", Dogleg(), 2);
    Engage();
    SailAt("5905.988,N,01000.012,E", 6);
    d.Do([this] { common::ShowMessage(d.P(), "Something else"); });
    d.Click(ctl::AutopilotStopButton);
    d.Answer(true);
    EXPECT_TRUE(d[ctl::MessagePanel].Visible() && !d[ctl::AutopilotStopPanel].Visible());
}

TEST_F(Autopilot, ItsOwnSentencesHandedBackAreNoFix) {
    Route().sendGpsToAutopilot = true;
    Engage();
    const auto secondWithEcho = [this](const QByteArray& fromGps) {
        d.serial[kGpsPort].repeated = fromGps + std::exchange(d.serial[kPilotPort].written, {});
        d.Run(1);
    };
    for (const char digit : QByteArray("123456")) {
        secondWithEcho(
            test::Sentence("GPRMC,123519,A,5903." + QByteArray(1, digit) + "00,N,01000.000,E,6.0,0.0,150626,,"));
    }
    EXPECT_THAT(d.serial[kPilotPort].written.toStdString(), HasSubstr("$GPRMC"));
    EXPECT_GE(d.P().navigation.boatLat, ToMicro(59.058));
    for (int second = 0; second < 26; ++second) secondWithEcho({});
    EXPECT_THAT(Question(), StartsWith("No GPS signal!"));
}

TEST_F(Autopilot, MagneticBearingsFollowTheClockUnlessItIsPlainlyWrong) {
    Engage();
    const auto bearingIn = [this](int year) {
        d.Time().SetLocalTime(QDate(year, 1, 1).startOfDay());
        return Heard(2).back().section(',', 8, 8).toDouble();
    };
    const double today = bearingIn(2026);
    EXPECT_NEAR(bearingIn(1970), today, 1);
    EXPECT_LT(bearingIn(2040), today - 1);
    EXPECT_NEAR(bearingIn(2099), today, 1);
}

TEST_F(Autopilot, TheNeedlePointsToAPersonOverboard) {
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    const auto needleOnCourse = [this](const QByteArray& course) {
        d.serial[kGpsPort].repeated =
            test::Sentence("GPRMC,123519,A,5902.900,N,01000.060,E,6.0," + course + ",150626,,");
        d.Run(3);
        const QLine needle = d[ctl::SteeringNeedle].Ends();
        return common::ScreenBearing(needle.p1(), needle.p2()).bearing;
    };
    EXPECT_EQ(needleOnCourse("180"), 180);
    EXPECT_NEAR(needleOnCourse("20"), 40, 1);
    EXPECT_EQ(needleOnCourse("0"), 0);
    EXPECT_EQ(Route().xte, 0);
}

TEST_F(Autopilot, EveryGoToEnds) {
    Route().autopilotSettingsSaved = true;
    marks::State& marks = d.P().marks;
    for (const auto& [lat, position] :
         {std::pair{59.08, "5904.800,N,01000.000,E"}, {59.11, "5906.600,N,01000.000,E"}}) {
        marks::MarkRecord mark;
        mark.Lat = ToMicro(lat);
        mark.Lon = ToMicro(10);
        marks.currentMark = marks.Append(mark);
        d.Do([&] { GoToMark(d.P(), mark); });
        d.Answer(true);
        d.Answer(true);
        EXPECT_EQ(Route().NextPlace(), mark.Place());
        EXPECT_TRUE(store.Has("Autopilot_GoTo"));
        EXPECT_EQ(Heard(2).value(0).section(',', 6, 7), "V,V");
        SailAt(position);
        ExpectCrewCalledToHelm();
        d.Answer(true);
    }
}

TEST_F(Autopilot, ASlowPortSkipsBlocksButNoArrival) {
    const auto sailBack = [this] {
        SailAt("5903.000,N,01000.060,E");
        Route().SetNext(2);
    };
    Engage();
    for (const auto& [place, arrival] :
         {std::pair("5905.988,N,01000.012,E", ",N,A,V,"), {"5906.100,N,01000.200,E", ",N,V,A,"}}) {
        sailBack();
        d.serial[kPilotPort].slow = true;
        EXPECT_TRUE(SailAt(place, 6).isEmpty());
        d.serial[kPilotPort].slow = false;
        EXPECT_EQ(Heard(3).filter(arrival).size(), 1);
    }

    sailBack();
    d.serial[kPilotPort].slow = true;
    SailAt("5905.988,N,01000.012,E", 15);
    ExpectCrewCalledToHelm();
    d.Answer(true);
    d.serial[kPilotPort].slow = false;
    sailBack();
    Engage();
    d.Run(3);
    EXPECT_FALSE(d.serial[kPilotPort].written.contains(",N,A,")) << "that was before it was engaged again";
}

TEST_F(Autopilot, AnUnpluggedAdapterCallsTheCrew) {
    Engage();
    d.serial.Unplug(kPilotPort);
    d.Run(2);
    ExpectCrewCalledToHelm();
}

TEST_F(Autopilot, ALongSleepOfThePcCallsTheCrew) {
    Engage();
    d.Time().Advance(std::chrono::minutes(1));
    EXPECT_FALSE(Heard(2).isEmpty());
    d.Time().Advance(std::chrono::minutes(2));
    EXPECT_TRUE(Heard(2).isEmpty());
    ExpectCrewCalledToHelm();
}

TEST_F(Autopilot, WhoeverEngagesItLearnsThatItsSirenCantBeHeard) {
    d.recorded.soundFault = SoundFault::NoDevice;
    Engage();
    d.Run(1);
    EXPECT_THAT(Caption(ctl::MessageText), HasSubstr("Alarms can't be heard"));
}

TEST_F(Autopilot, LookingAtItsSettingsAndTheThoughtOfClosingLeaveItEngaged) {
    Engage();
    d[ctl::AutopilotPortNumber].SetText("2");
    Route().autopilotSentences = "APB, HSC, XTE";
    d.Press(ctl::AutopilotOkButton);
    EXPECT_EQ(Question(), "");
    EXPECT_FALSE(Heard(2).isEmpty());

    Route().SetNext(Route().nextPoint + 1);  // as when a point has been passed
    d[ctl::SendXTE].SetChecked(false);
    d.Press(ctl::AutopilotOkButton);
    EXPECT_THAT(Question(), HasSubstr("APB, HSC  Is this correct?"));
    d.Answer(true);
    EXPECT_EQ(Question(), "");
    EXPECT_FALSE(Heard(2).isEmpty());

    d.Do([this] { d.P().ui.RequestClose(); });
    EXPECT_THAT(Question(), HasSubstr("Steer by hand or set the autopilot in compass mode."));
    d.Answer(false);
    EXPECT_FALSE(Heard(2).isEmpty());
}

TEST_F(Autopilot, TheStandardSettingsReachAPortThatIsInUse) {
    Route().autopilotPortSettings = "9600,N,8,1";
    Route().autopilotSentences = "APB, HSC, XTE";
    Engage();
    d[ctl::AutopilotPortNumber].SetText("2");
    for (const ControlId button : {ctl::AutopilotStandardButton, ctl::AutopilotOkButton}) d.Press(button);
    d.Answer(true);
    EXPECT_EQ(d.serial[kPilotPort].settings.baud, 4800);
}

TEST_F(Autopilot, GetsTheSentencesThatTheCrewHasAccepted) {
    Engage();
    for (const bool leaves : {true, false}) {
        d.Do([this] {
            settings::ShowTab(d.P(), settings::Tab::Instrument);
            menu::DoCommand(d.P(), menu::Command::OpenSettings);
        });
        EXPECT_TRUE(d[ctl::SendAPB].Checked());
        d.Click(ctl::SendAPB);
        EXPECT_FALSE(Heard(2).isEmpty());
        if (leaves) d.Press(ctl::SettingsExitButton);
    }
    for (const bool accepted : {false, true}) {
        d.Click(ctl::AutopilotOkButton);
        EXPECT_THAT(Question(), HasSubstr("HSC, XTE  Is this correct?"));
        d.Answer(accepted);
        EXPECT_EQ(Heard(2).isEmpty(), accepted);
    }
}

TEST_F(Autopilot, AnEmptiedRouteCallsTheCrew) {
    Engage();
    Route().Replace({});
    EXPECT_TRUE(Heard(2).isEmpty());
    ExpectCrewCalledToHelm();
}

TEST_F(Autopilot, SharesThePortOfTheGps) {
    Route().autopilotPort = kGpsPort;
    Engage();
    EXPECT_FALSE(Heard(2, kGpsPort).isEmpty());
    EXPECT_EQ(d.serial[kPilotPort].line, nullptr);
}

TEST_F(Autopilot, DoesNotEngageWithoutItsPort) {
    Route().autopilotPort = 7;
    Engage();
    EXPECT_THAT(Question(), StartsWith("The autopilot port could not be opened."));
    d.Answer(true);
    EXPECT_FALSE(Route().autopilotOn || d[ctl::AutopilotStopPanel].Visible());
}

TEST_F(Autopilot, CallsTheCrewWhenTheNewPortCantBeOpened) {
    Engage();
    d[ctl::AutopilotPortNumber].SetText("7");
    d.Press(ctl::AutopilotOkButton);
    d.Answer(true);
    ExpectCrewCalledToHelm();
}

TEST_F(Autopilot, TheRouteCheckEngagesOnlyByItsOwnButton) {
    Route().showAutopilotMessages = true;
    const auto beginCheck = [this] {
        d.Do([this] { StartAutopilot(d.P()); });
        while (d.QuestionOpen()) d.Answer(true);
        EXPECT_THAT(Caption(ctl::ModeTitle), StartsWith("Make sure that all route lines"));
    };
    beginCheck();
    d.Key(key::kEscape);
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::WaypointMode); });
    d.Press(ctl::ModeConfirmButton);
    d.Run(2);
    EXPECT_FALSE(Route().autopilotOn);
    EXPECT_TRUE(d.serial[kPilotPort].written.isEmpty());

    beginCheck();
    d.Press(ctl::ModeConfirmButton);
    while (d.QuestionOpen() && !Asks("Zarvo is sending course information")) d.Answer(true);
    for (int notice = 0; notice < 2; ++notice) {
        EXPECT_FALSE(Heard(2).isEmpty()) << Question();
        EXPECT_TRUE(d[ctl::AutopilotStopPanel].Visible());
        d.Answer(true);
    }
    EXPECT_FALSE(Heard(2).isEmpty());
}

TEST_F(Autopilot, NoQuestionThatSaysItSteersOutlivesTheSteering) {
    Route().showAutopilotMessages = true;
    const auto expectGoneWithTheFix = [this](const std::string& question) {
        EXPECT_THAT(Question(), StartsWith(question));
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([this] { return Asks("No GPS signal"); }, 60));
        d.Answer(true);
        EXPECT_EQ(Question(), "");
        SailAt("5903.000,N,01000.060,E", 10);
    };
    const auto engage = [this] {
        d.Do([this] { StartAutopilot(d.P()); });
        while (d.QuestionOpen()) d.Answer(true);
        d.Press(ctl::ModeConfirmButton);
        while (d.QuestionOpen() && !Asks("Zarvo is sending course information")) d.Answer(true);
    };
    engage();
    expectGoneWithTheFix("Zarvo is sending course information");
    engage();
    while (d.QuestionOpen()) d.Answer(true);
    d.Click(ctl::AutopilotStopButton);
    expectGoneWithTheFix("Do you want Zarvo to stop autopilot communication?");
}

TEST_F(Autopilot, TheMenuStopsItAlsoBeforeItsSettingsAreSaved) {
    Engage();
    test::PressInMenu(d, menu::MenuState::Autopilot, "Stop");
    d.Answer(true);
    EXPECT_FALSE(Route().autopilotOn);
    EXPECT_THAT(Caption(ctl::MessageText), HasSubstr("no longer steers"));
    Engage();
    EXPECT_TRUE(Route().autopilotOn && !d[ctl::MessagePanel].Visible());
}

TEST_F(Autopilot, StopAndTheWarningsAskOnceHoweverOftenTheyArePressed) {
    Engage();
    for (int press = 0; press < 4; ++press) d.Click(ctl::AutopilotStopButton);
    d.Do([this] { common::AskYesNo(d.P(), {.title = "In the way"}); });
    d.Click(ctl::AutopilotStopButton);
    EXPECT_TRUE(Asks("Do you want Zarvo to stop")) << "on top, too";
    d.Answer(false);
    EXPECT_TRUE(Asks("In the way"));
    d.Answer(true);
    EXPECT_TRUE(Asks("Do you want Zarvo to stop"));
    d.Answer(false);
    EXPECT_FALSE(d.QuestionOpen());

    Route().xteWarningOn = true;
    d.Press(ctl::AnchorStartButton);
    SailAt("5903.000,N,01000.097,E", 7);
    for (const ControlId button : {ctl::OffCourseText, ctl::AnchorStopButton}) {
        SCOPED_TRACE(d[button].Name().toStdString());
        for (int press = 0; press < 3; ++press) d.Click(button);
        EXPECT_TRUE(d.QuestionOpen());
        d.Answer(false);
        EXPECT_FALSE(d.QuestionOpen());
    }
}

TEST_F(Autopilot, APressThatBeganOnAnotherQuestionDoesNotAnswerTheCall) {
    Engage();
    d.Click(ctl::AutopilotStopButton);
    const auto yes = [this] { return d[ctl::FormYesNo::YesButton].ScreenPlace().center(); };
    d.MouseDown(yes());
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([this] { return Asks("No GPS signal"); }));
    d.Run(1.5);  // after which a press of its own counts
    d.MouseUp(yes());
    ExpectCrewCalledToHelm();
    d.Run(1);
    d.ClickAt(yes());
    EXPECT_EQ(Question(), "");
}

TEST_F(Autopilot, TheRouteCheckMayBeConfirmedAtOnce) {
    Route().showAutopilotMessages = true;
    d.Do([this] { StartAutopilot(d.P()); });
    while (d.QuestionOpen()) d.Answer(true);
    d.Click(ctl::ModeConfirmButton);
    while (d.QuestionOpen()) d.Answer(true);
    EXPECT_TRUE(Route().autopilotOn);
    EXPECT_FALSE(Route().autopilotStartPending);
}

TEST_F(Autopilot, OffCourseWarningComesAndGoes) {
    Route().xteWarningOn = true;
    d.P().settings.distanceUnit = 6;
    SailAt("5903.000,N,01000.097,E", 7);
    EXPECT_TRUE(d[ctl::OffCoursePanel].Visible());
    EXPECT_EQ(Caption(ctl::OffCourseText), "XTE: \r\n92 Meter");
    SailAt("5903.000,N,01000.010,E", 7);
    EXPECT_FALSE(d[ctl::OffCoursePanel].Visible());

    SailAt("5903.000,N,01000.097,E", 7);
    d[ctl::CrossTrackOption].SetChecked();
    d.Do([this] {
        settings::ShowTab(d.P(), settings::Tab::Route);
        menu::DoCommand(d.P(), menu::Command::OpenSettings);
    });
    d.Click(ctl::CrossTrackOption);
    EXPECT_FALSE(d[ctl::OffCoursePanel].Visible());

    d.Click(ctl::CrossTrackOption);
    SailAt("5905.988,N,01000.012,E", 6);
    SailAt("5906.000,N,01011.000,E", 6);
    SailAt("5906.200,N,01011.500,E", 7);
    EXPECT_TRUE(d[ctl::OffCoursePanel].Visible());
    SailAt("5906.000,N,01012.000,E", 6);
    SailAt("5906.200,N,01012.500,E", 7);
    EXPECT_FALSE(d[ctl::OffCoursePanel].Visible()) << "on the way to the berth";
    d.Do([this] { Route().SteerFrom(d.P().navigation.Boat(), 1); });
    for (int second = 0; second < 3; ++second) {
        d.Run(1);
        EXPECT_FALSE(d[ctl::OffCoursePanel].Visible()) << "the error was that of the old way";
    }
}

TEST_F(Autopilot, NothingPushesStopAside) {
    Route().xteWarningOn = true;
    Engage();
    const QRect stop = d[ctl::AutopilotStopPanel].Place();
    SailAt("5903.000,N,01000.097,E", 7);
    EXPECT_TRUE(d[ctl::OffCoursePanel].Visible());
    EXPECT_EQ(d[ctl::AutopilotStopPanel].Place(), stop);
    d.Run(70);
    EXPECT_TRUE(d.P().common.mouseParked);
    EXPECT_EQ(d[ctl::AutopilotStopPanel].Place(), stop);
}

class FromSimulator : public Aboard, public testing::WithParamInterface<bool> {};

TEST_P(FromSimulator, ASimulatedEngagementEndsWhenTheGpsTakesOver) {
    d.Do([this] { navigation::SaveGpsPort(d.P(), kGpsPort); });
    d.P().shell.gpsPortStored = true;
    d.serial[kGpsPort].repeated = test::Sentence("GPRMC,123519,A,5903.000,N,01000.060,E,6.0,0.0,150626,,");
    Activate("Dogleg", Dogleg(), 1);
    d.Do([this] { StartAutopilot(d.P()); });
    ASSERT_TRUE(d[ctl::AutopilotStopPanel].Visible());

    d[ctl::GpsPortNumber].SetText("1");
    d.Press(GetParam() ? ctl::GpsCheckLabel : ctl::CheckGpsPortButton);
    d.Answer(true);
    d.Run(30);
    EXPECT_EQ(Caption(ctl::GpsMessage), "GPS signal OK");
    EXPECT_FALSE(d.serial[kGpsPort].written.contains("$EC") || d[ctl::AutopilotStopPanel].Visible());
}
INSTANTIATE_TEST_SUITE_P(ByLabelOrSettings, FromSimulator, testing::Bool());

TEST_F(Aboard, AutopilotSettingsComeBack) {
    Route().autopilotSettingsSaved = true;
    Route().autopilotPort = 12;
    Route().autopilotPortSettings = "38400,N,8,1";
    Route().autopilotSentences = "HSC, RMB";
    d.Do([this] { SaveAutopilotSettings(d.P()); });
    EXPECT_EQ(d.base.Read("DataEN/autopilot.rek").mid(128, 13), QByteArray("\x0b\0"
                                                                           "38400,N,8,1",
                                                                           13));
    d.Reboot();
    d.Start();
    EXPECT_EQ(Route().autopilotPort, 12);
    EXPECT_EQ(d[ctl::AutopilotBaud].Text() + d[ctl::AutopilotParity].Text(), "38400NONE");
    EXPECT_EQ(d[ctl::AutopilotBaud].Fore(), colours::kDarkRed) << "not the standard";
    EXPECT_TRUE(d[ctl::SendHSC].Checked() && !d[ctl::SendAPB].Checked());
}

}  // namespace
}  // namespace zarvo::routes
