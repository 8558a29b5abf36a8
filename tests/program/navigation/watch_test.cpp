// The watch: each duty is done in time whatever the user is doing, and also without a fix.
#include <stdexcept>

#include "platform/core/files.h"
#include "program/common/layout/layout.h"
#include "program/helm/helm.h"
#include "program/instruments/boxes/column.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/chart/claims.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/every_watch.h"

namespace zarvo::test {
namespace {

class Watch : public EveryWatch {
protected:
    bool Sounds(SoundName sound) { return d.recorded.sounds.contains(sound); }
    bool Shows(ControlId id) { return d[id].Visible(); }
    bool WarnsOfDepth() { return Shows(ctl::DepthWarningPanel) || Shows(ctl::SmallDepthPanel); }

    // Whether it comes true within 3 seconds of the time that it takes on the plain chart.
    bool Within(int plainSeconds, const std::function<bool()>& done) {
        constexpr double kStep = 0.2;
        d.recorded.sounds.clear();
        for (const Stamp start = d.Time().Now(); d.Time().SecondsSince(start) < plainSeconds + 3;) {
            if (meanwhile) meanwhile(d);
            if (d.RunUntil(done, kStep)) return true;
        }
        return false;
    }

    void (*meanwhile)(Driver&) = nullptr;
};

struct Doing {
    const char* name;
    void (*begin)(Driver&);
    bool (*goesOn)(Driver&);
    void (*meanwhile)(Driver&) = nullptr;  // five times a second
};

constexpr QPoint kOpenSea{300, 200};

void Shift(Driver& d, int code) { d.Key({.code = code, .shift = true}); }
void Pan(Driver& d) { d.Key({.code = key::kRight, .ctrl = true}); }
void Hold(Driver& d, QPoint at, MouseButton button = MouseButton::Left) {
    d.MouseMove(at);
    d.MouseDown(at, button);
}
void Hold(Driver& d, ControlId id) { Hold(d, d[id].ScreenPlace().center()); }
void Drag(Driver& d, MouseButton button) {
    Hold(d, kOpenSea, button);
    for (const int step : {30, 60}) d.MouseMove(kOpenSea + QPoint(step, step));
}

template <const ControlId& id>
bool Showing(Driver& d) {
    return d[id].Visible();
}
bool Asking(Driver& d) { return d.QuestionOpen(); }
bool PictureHeld(Driver& d) { return d.P().Local<chart::Claims>().Any(); }
bool BoatOutOfView(Driver& d) { return !chart::IsInPicture(d.P(), chart::BoatPixel(d.P())); }

const Doing kDoings[] = {
    {"Nothing", [](Driver&) {}, [](Driver&) { return true; }},
    {"HoldingAButton", [](Driver& d) { Hold(d, kOpenSea); },
     [](Driver& d) { return d.P().pointer.Held() == MouseButton::Left; }},
    {"DraggingTheChart", [](Driver& d) { Drag(d, MouseButton::Left); }, PictureHeld},
    {"DraggingABearing", [](Driver& d) { Drag(d, MouseButton::Right); }, PictureHeld},
    {"HoldingAPanKey", Pan, BoatOutOfView, Pan},
    {"InAMenu", [](Driver& d) { ClickInMenu(d, {"CHART"}); }, Showing<ctl::MenuPanel>},
    {"InTheSettings", [](Driver& d) { ClickInMenu(d, {"SETTINGS"}); }, Showing<ctl::SettingsPanel>},
    {"InTheManager", [](Driver& d) { ClickInMenu(d, {"WAYPOINT", "Find waypoints"}); }, Showing<ctl::ManagerPanel>},
    {"InWaypointMode", [](Driver& d) { ClickInMenu(d, {"WAYPOINT", "Waypoint Mode"}); }, Showing<ctl::ModePanel>},
    {"InAFileList", [](Driver& d) { ClickInMenu(d, {"LOG", "Show Log Books"}); }, Showing<ctl::FileListPanel>},
    {"InTheLogbook",
     [](Driver& d) {
         d.Click(ctl::LogbookMenuTitle);
         d.Click(ctl::ShowLogbookLabel);
     },
     Showing<ctl::LogbookPanel>},
    {"InTheNormalWindow", [](Driver& d) { d.Do([&d] { d.P().ui.SetState(WindowState::Normal); }); },
     [](Driver& d) { return !common::IsFullScreen(d.P()); }},
    {"InTheDataBoxEditor",
     [](Driver& d) {
         d.Key({.code = 'D', .ctrl = true});
         d.Answer(true);
     },
     Showing<ctl::DataBoxEditor>},
    {"InTheMarkEditor",
     [](Driver& d) {
         d.MouseMove(kOpenSea);
         Shift(d, 'Q');
     },
     Showing<ctl::MarkEditor>},
    {"AtTheFunctionKeys", [](Driver& d) { d.MouseMove(d[ctl::RightCornerHotSpot].ScreenPlace().center()); },
     Showing<ctl::FunctionKeyBar>},
    {"UnderAQuestion", [](Driver& d) { ClickInMenu(d, {"LOG", "Track / Log"}); }, Asking},
    {"UnderAQuestionAboutAPlace",
     [](Driver& d) {
         ClickInMenu(d, {"WAYPOINT", "Waypoint Mode"});
         d.Drag(d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), kZoneMark)), kOpenSea);
     },
     [](Driver& d) { return d.QuestionOpen() && d.P().Local<chart::Claims>().Any(); }},
    {"WithALooseCard",
     [](Driver& d) {
         const QString file = d.base.Path("SampleCard/Pelagrim/Charts/bergen.kl2");
         ASSERT_TRUE(files::Rename(file, file + ".away"));
         d.Run(2);
     },
     Asking},
    {"InAReplay",
     [](Driver& d) {
         StartReplay(d);
         d.Click(ctl::ReplayPauseButton);
     },
     Showing<ctl::TrackReplayPanel>},
    {"StudyingTheCurrents",
     [](Driver& d) {
         d.Do([&d] {
             d.P().chart.chartRange = 8;
             chart::CentreChart(d.P(), {5'270'000, 60'400'000});  // where the card has stations
             helm::ToggleSwitch(d.P(), common::Switch::TidesAndCurrents);
         });
         d.MouseMove(d.On(ctl::TidePredictionTitle, {10, 10}));
         d.Click(ctl::PredictionNow);
         d.Click(ctl::FormLocalTimeOffset::SaveButton);  // the first use asks for the time offset
         Hold(d, ctl::PredictionHourForward);
     },
     PictureHeld},
    {"InAFrozenPrediction",
     [](Driver& d) {
         d.Press(ctl::AisPredict10Button);
         Hold(d, ctl::AisFreezeLabel);
     },
     Showing<ctl::AisPredictionPanel>},
};

class WatchWhile : public Watch, public testing::WithParamInterface<Doing> {};

TEST_P(WatchWhile, EveryDutyIsDoneInTime) {
    Program& p = d.P();
    GetParam().begin(d);
    meanwhile = GetParam().meanwhile;
    d.Run(1);
    ASSERT_TRUE(meanwhile || GetParam().goesOn(d));

    BoatAt("5903.010,N,01000.000,E");
    EXPECT_TRUE(Within(1, [&] { return d[ctl::BoatLatitude].Caption().contains("03.01"); })) << "position";
    d.serial[kPilotPort].written.clear();
    EXPECT_TRUE(Within(1, [&] { return d.serial[kPilotPort].written.contains("APB"); })) << "steering";
    feet = "16.4";
    BoatAt(kAtAnchor);
    EXPECT_TRUE(Within(1, [&] { return WarnsOfDepth() && Caption(ctl::SmallDepthValue) == "5.0 m"; })) << "depth";
    VesselSteers(180);
    EXPECT_TRUE(Within(1, [&] { return Shows(ctl::FormAISalarm::Window) && Sounds(SoundName::Notify); }))
        << "collision";
    VesselSteers(0);
    EXPECT_TRUE(Within(6, [&] { return !Shows(ctl::FormAISalarm::Window); }));

    const int points = p.tracks.pointCount;
    const Stamp dragged = d.Time().Now();
    const QPoint pointer = p.pointer.Position();
    const bool pointerBusy = d.QuestionOpen() || p.pointer.Held() != MouseButton::None;
    const auto since = [&](Stamp start) { return int(d.Time().SecondsSince(start)); };
    BoatAt(kInTheZone);
    EXPECT_TRUE(Within(1, [&] { return Shows(ctl::AlarmZonePanel) && Sounds(SoundName::Notify); })) << "zone";
    EXPECT_TRUE(!pointerBusy || p.pointer.Position() == pointer);
    EXPECT_TRUE(Within(4 - since(dragged), [&] { return Shows(ctl::OffCoursePanel); })) << "off course";
    EXPECT_TRUE(Within(10 - since(dragged), [&] { return p.tracks.pointCount > points; })) << "track";
    EXPECT_TRUE(Within(21 - since(dragged), [&] { return Sounds(SoundName::Alarm); })) << "anchor";
    for (const ControlId button : {ctl::AlarmSoundOffButton, ctl::AutopilotStopButton})
        EXPECT_EQ(p.ui.At(d[button].ScreenPlace().center()), &d[button]);
    BoatAt(kAtAnchor);
    EXPECT_TRUE(Within(1, [&] { return !Shows(ctl::AlarmZonePanel); }));

    BoatAt(kAtTheTurn);
    EXPECT_TRUE(Within(1, [&] { return Message().contains("change course") && Sounds(SoundName::Alarm); }))
        << "course change";
    EXPECT_EQ(p.routes.nextPoint, 3) << "arrival";
    ASSERT_TRUE(GetParam().goesOn(d)) << "the user was not left to it";

    meanwhile = nullptr;
    LoseTheFix();
    EXPECT_TRUE(Within(21, [&] { return Asks("Take manual helm control"); })) << "take the helm";
    EXPECT_TRUE(p.displayTimer.Running()) << "the displays stand still beside it";
    EXPECT_TRUE(Nav().Reckons() && !p.routes.autopilotOn);
    EXPECT_TRUE(Within(2, [&] { return d.recorded.sounds.count(SoundName::Alarm) >= 5; })) << "no fix at anchor";
    BoatAt(kAtAnchor);
    EXPECT_TRUE(Within(1, [&] { return Nav().InGpsMode() && Nav().boatLat == 59'050'000; })) << "the fix is back";
}

INSTANTIATE_TEST_SUITE_P(TheUserIs, WatchWhile, testing::ValuesIn(kDoings),
                         [](const auto& row) { return row.param.name; });

TEST_F(Watch, TheWarningsAndTheFunctionKeysDoNotCoverEachOther) {
    const auto uncovered = [&](ControlId id) { return d.P().ui.At(d[id].ScreenPlace().center()) == &d[id]; };
    BoatAt(kInTheZone);
    ASSERT_TRUE(Within(4, [&] { return Shows(ctl::OffCoursePanel); }));
    const QRect usual = d[ctl::AlarmZonePanel].Place();
    d.MouseMove(d[ctl::LeftCornerHotSpot].ScreenPlace().center());
    d.Run(2);
    for (const ControlId id : {ctl::MobButton, ctl::AlarmSoundOffButton, ctl::OffCourseText})
        EXPECT_TRUE(uncovered(id)) << d[id].Name().toStdString();
    d.MouseMove(kOpenSea);
    d.Run(2);
    EXPECT_EQ(d[ctl::AlarmZonePanel].Place(), usual);

    d.Click(ctl::OffCourseText);
    d.Answer(true);
    EXPECT_FALSE(Within(4, [&] { return Shows(ctl::OffCoursePanel); })) << "it was switched off";
    instruments::QuantityIn(d.P().instruments, 4) = instruments::kCrossTrackError;
    d.Click(ctl::DataBoxValues[4]);
    d.Answer(true);
    EXPECT_TRUE(Within(4, [&] { return Shows(ctl::OffCoursePanel); })) << "and on again";
}

TEST_F(Watch, ItsWarningsCanBeReadOnADarkScreen) {
    const auto brightness = [&](ControlId id) { return d.P().ui.BrightnessAt(d[id].ScreenPlace().center()); };
    d.Key(key::F(10));
    d.Click(ctl::FormDimmer::Level8);
    d.Click(ctl::FormDimmer::ExitLabel);
    d.Run(2);
    EXPECT_EQ(brightness(ctl::AnchorWatchState), 16) << "while the anchor holds, the crew sleeps";
    feet = "16.4";
    BoatAt(kInTheZone);
    d.Run(21);
    ASSERT_TRUE(Has(d[ctl::AnchorWatchState].Caption(), "ALARM"));
    for (const ControlId id : {ctl::AnchorWatchState, ctl::AlarmZoneText, ctl::OffCourseText, ctl::DepthGraphValue,
                               ctl::AutopilotStopButton})
        EXPECT_EQ(brightness(id), 48) << d[id].Name().toStdString();
    EXPECT_EQ(d.P().ui.BrightnessAt(kOpenSea), 16);
    BoatAt(kAtAnchor);
    d.Run(2);
    EXPECT_EQ(brightness(ctl::AnchorWatchState), 16) << "it holds again";
    LoseTheFix();
    ASSERT_TRUE(Within(21, [&] { return Asks("Take manual helm control"); }));
    EXPECT_EQ(brightness(ctl::FormYesNo::QuestionTitle), 48);
}

class WatchWithoutAFix : public Watch {
protected:
    void LoseTheFixForGood() {
        d.Do([&] { routes::StopAutopilotOutput(d.P()); });
        LoseTheFix();
        ASSERT_TRUE(Within(21, [&] { return Nav().Reckons(); }));
    }
};

TEST_F(WatchWithoutAFix, TheRestGoesOnDuringTheSearchOfEachMinute) {
    LoseTheFixForGood();
    ASSERT_TRUE(Within(61, [&] { return Message().contains("checking port"); }));
    const int points = d.P().tracks.pointCount;
    feet = "16.4";
    LoseTheFix();
    VesselSteers(180);
    EXPECT_TRUE(
        Within(1, [&] { return WarnsOfDepth() && Shows(ctl::FormAISalarm::Window) && Sounds(SoundName::Alarm); }));
    EXPECT_TRUE(Within(8, [&] { return d.P().tracks.pointCount > points; }));
    EXPECT_TRUE(Has(Message(), "checking port"));
    EXPECT_TRUE(Nav().Reckons());
}

TEST_F(WatchWithoutAFix, TheSearchOfEachMinuteDoesNotHoldUpTheAnswerToAQuestion) {
    LoseTheFixForGood();
    d.Run(55);
    d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
    d.Run(8);
    d.Answer(true);
    EXPECT_TRUE(d.P().marks.mobActive);
}

TEST_F(WatchWithoutAFix, WithTheChecksStoppedOnlyTheInstrumentsAreTaken) {
    LoseTheFixForGood();
    for (int click = 0; click < 3; ++click) d.Click(ctl::DrCoursePlus);
    d.Run(2);
    EXPECT_EQ(Nav().boatCog, 3) << "a void sentence steers nothing";
    d.Click(ctl::GpsCheckLabel);
    d.Answer(true);
    feet = "16.4";
    BoatAt(kAtAnchor);
    EXPECT_TRUE(Within(1, [&] { return WarnsOfDepth(); }));
    EXPECT_FALSE(Within(25, [&] { return !Nav().Reckons() || Nav().boatCog != 3; }));
    EXPECT_GT(Heard(SoundName::Alarm), 25);
    d.Click(ctl::AnchorStopButton);
    EXPECT_FALSE(Within(1, [&] { return Sounds(SoundName::Alarm); }));
}

TEST_F(WatchWithoutAFix, ItComesBackDuringASearchForAManOverboardAndAfterIt) {
    d.Do([&] { routes::StopAutopilotOutput(d.P()); });
    for (const bool searching : {true, false}) {
        d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        ASSERT_EQ(d.P().marks.mobActive, searching);
        LoseTheFixForGood();
        BoatAt(kAtAnchor);
        EXPECT_TRUE(Within(1, [&] { return Nav().InGpsMode() && !Shows(ctl::DeadReckoningPanel); })) << searching;
    }
}

TEST_F(Watch, TryingAGpsPortTakesOnlyThatPort) {
    d.serial[4].repeated = "noise\r\n";
    d[ctl::GpsPortNumber].SetText("4");
    d.Press(ctl::CheckGpsPortButton);
    d.Answer(true);
    ASSERT_TRUE(Within(1, [&] { return Message().contains("Checking COM port 4"); }));
    VesselSteers(180);
    EXPECT_TRUE(Within(1, [&] { return Shows(ctl::FormAISalarm::Window); }));
    BoatAt("5903.010,N,01000.000,E");
    d.serial[kPilotPort].written.clear();
    EXPECT_TRUE(Within(8, [&] { return d.serial[kPilotPort].written.contains("APB"); }));
    EXPECT_TRUE(Has(d[ctl::BoatLatitude].Caption(), "03.01")) << "nobody steers by an old position";
}

TEST_F(Watch, AnAutopilotOnTheGpsPortOutlastsTheTestOfAnotherPort) {
    d.P().routes.autopilotPort = kGpsPort;
    d.serial[4];
    for (int attempt = 0; attempt < 2; ++attempt) {  // only the first one asks
        d[ctl::GpsPortNumber].SetText("4");
        d.Press(ctl::CheckGpsPortButton);
        if (d.QuestionOpen()) d.Answer(true);
        d.Run(1);
        d.Do([&] { routes::TryToEngageAutopilot(d.P()); });  // as for new settings
        d.Run(9);
    }
    EXPECT_TRUE(d.P().routes.autopilotOn && Nav().InGpsMode());
    EXPECT_FALSE(d.serial[4].written.contains("APB"));
}

TEST_F(Watch, AnAutopilotOnTheGpsPortStartsOnceTheTestOfAnotherPortIsOver) {
    routes::State& route = d.P().routes;
    d.Do([&] { routes::StopAutopilotOutput(d.P()); });
    route.autopilotPort = kGpsPort;
    d.serial[4];
    d[ctl::GpsPortNumber].SetText("4");
    d.Press(ctl::CheckGpsPortButton);
    d.Answer(true);
    d.Run(1);
    const auto start = [&] {
        d.Do([&] { routes::StartAutopilot(d.P()); });
        const QString said = d.Question();
        d.Answer(true);
        return said;
    };
    EXPECT_TRUE(Has(start(), "while Zarvo checks another port for a GPS"));
    d.Run(30);
    EXPECT_TRUE(!route.autopilotOn && Nav().InGpsMode() && Nav().gpsPort == kGpsPort);
    EXPECT_TRUE(Has(start(), "follow the route line"));
    EXPECT_TRUE(Within(1, [&] { return d.serial[kGpsPort].written.contains("APB"); }));
}

// The test of a port waits, and whoever waits can't go on under a question that is asked meanwhile.
class WatchUnderAQuestionDuringAPortTest : public Watch {
protected:
    void Try(ControlId number, ControlId button, int port) {
        d[number].SetText(QString::number(port));
        d.Press(button);
        d.Answer(true);
        d.Run(0.5);
        d.Do([&] { d.P().ui.RequestClose(); });
        ASSERT_TRUE(d.QuestionOpen());
    }
};

TEST_F(WatchUnderAQuestionDuringAPortTest, TheGpsThatWasInUseIsReadAgain) {
    d.P().routes.autopilotPort = kGpsPort;
    d.serial[4];
    Try(ctl::GpsPortNumber, ctl::CheckGpsPortButton, 4);
    d.Run(8);
    BoatAt("5903.010,N,01000.000,E");
    d.serial[kGpsPort].written.clear();
    d.Run(20);
    EXPECT_TRUE(Has(d[ctl::BoatLatitude].Caption(), "03.01"));
    EXPECT_TRUE(d.serial[kGpsPort].written.contains("APB"));
    EXPECT_FALSE(d.serial[4].written.contains("APB"));
    d.Answer(false);
    d.Run(2);
    EXPECT_TRUE(Nav().InGpsMode() && d.P().routes.autopilotOn);
    EXPECT_TRUE(Has(Message(), "No GPS signals received"));
}

TEST_F(WatchUnderAQuestionDuringAPortTest, TheAutopilotOnTheGpsPortIsSteeredOnceTheFixIsThere) {
    d.P().routes.autopilotPort = kGpsPort;
    d.Do([&] { routes::StartAutopilot(d.P()); });
    d.Answer(true);
    d[ctl::GpsPortNumber].SetText(QString::number(kGpsPort));
    d.Press(ctl::CheckGpsPortButton);
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([&] { return d.P().gpsCheckTimer.Running(); }, 5));
    d.Do([&] { d.P().ui.RequestClose(); });
    const QByteArray fix = std::exchange(d.serial[kGpsPort].repeated, {});
    d.serial[kGpsPort].written.clear();
    d.Run(3);
    EXPECT_FALSE(d.serial[kGpsPort].written.contains("APB"));
    d.serial[kGpsPort].repeated = fix;
    EXPECT_TRUE(Within(2, [&] { return d.serial[kGpsPort].written.contains("APB"); }));
    EXPECT_TRUE(d.QuestionOpen());
}

TEST_F(WatchUnderAQuestionDuringAPortTest, TheAisReceiverIsReadAgain) {
    d.serial[6];
    Try(ctl::AisPortNumber, ctl::CheckAisPortButton, 6);
    VesselSteers(180);
    EXPECT_TRUE(Within(21, [&] { return Shows(ctl::FormAISalarm::Window); }));
}

TEST_F(Watch, AnAisReceiverThatIsTestedWhileUnpluggedIsReadWhenItIsBack) {
    d.serial.Unplug(kAisPort);
    d.Run(3);
    d[ctl::AisPortNumber].SetText(QString::number(kAisPort));
    d.Press(ctl::CheckAisPortButton);
    d.Answer(true);
    d.Run(3);
    VesselSteers(180);
    EXPECT_TRUE(Within(3, [&] { return Shows(ctl::FormAISalarm::Window); }));
}

TEST_F(Watch, AnAisReceiverThatIsUnpluggedDuringAGpsCheckIsHeardAndRead) {
    LoseTheFix();
    ASSERT_TRUE(Within(21, [&] { return Asks("Take manual helm control"); }));
    d.Run(1);
    d.Answer(true);
    ASSERT_TRUE(Within(90, [&] { return Message().contains("is checking port"); }));
    Heard(SoundName::Notify);
    d.serial.Unplug(kAisPort);
    d.Run(25);
    EXPECT_EQ(Heard(SoundName::Notify), 1);
    EXPECT_TRUE(Has(Message(), "Port number 5 is occupied or does not exist"));
}

TEST_F(Watch, AVesselHeardJustBeforeThePcFellAsleepIsNotHeardAsItWakes) {
    const QByteArray vessel = QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 2}, {59.066, 10, 180, 20}));
    for (const auto& [asleep, heard] : {std::pair(Seconds(2), true), {std::chrono::hours(8), false}}) {
        d.serial[kAisPort].repeated.clear();
        d.Run(1);
        d.serial.Send(kAisPort, vessel);
        d.Time().Advance(std::chrono::duration_cast<Milliseconds>(asleep));
        EXPECT_EQ(Within(5, [&] { return Shows(ctl::FormAISalarm::Window); }), heard);
        VesselSteers(0);
        d.Run(400);  // it is forgotten
    }
}

TEST_F(Watch, AVesselThatPassedDuringTheSimulatorIsNotHeardAfterIt) {
    LoseTheFix();
    ASSERT_TRUE(Within(21, [&] { return Asks("Take manual helm control"); }));
    d.Run(1);
    d.Answer(true);
    d.Do([&] { navigation::SwitchToSimulator(d.P()); });
    d.Answer(true);
    ASSERT_TRUE(Nav().Simulates());
    d.serial[kAisPort].repeated.clear();
    d.Run(400);  // all others are forgotten
    d.serial.Send(kAisPort, QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 2}, {59.066, 10, 180, 20})));
    d.Run(3000);
    BoatAt(kAtAnchor);
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    ASSERT_TRUE(Within(15, [&] { return Nav().InGpsMode(); }));
    EXPECT_FALSE(Within(10, [&] { return Shows(ctl::FormAISalarm::Window); }));
}

TEST_F(Watch, NoMishapMakesItWaitOrAsk) {
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::ShowLogbookLabel);
    bool faulty = false;
    const files::FailingDisk full([&](const QString& path) {
        if (faulty && path.contains("AisBase")) throw std::runtime_error("a fault in one duty");
        return true;
    });
    const QDateTime now = d.Time().LocalTime();
    d.Run(25);
    d.Time().Advance(std::chrono::hours(24));
    d.Run(20);
    EXPECT_TRUE(Has(Message(), "could not be saved"));
    EXPECT_TRUE(Has(d.P().tracks.trackFile, now.date().addDays(1).toString("yyyy_MM_dd")));
    d.serial[kPilotPort].slow = true;
    EXPECT_TRUE(Within(11, [&] { return Asks("Take manual helm control"); }));
    int faults = 0;
    const FailureListener listener([&](const char*) { ++faults; });
    faulty = true;
    d.P().ais.timeoutSeconds = -1;  // each tick drops the vessel, and fails as it keeps her name
    const aisdemo::Vessel vessel{.mmsi = 1, .name = "ALFA"};
    d.serial[kAisPort].repeated = QByteArray::fromStdString(aisdemo::PositionReport(vessel, {59.066, 10, 180, 20}) +
                                                            aisdemo::VoyageReport(vessel));
    BoatAt(kInTheZone);
    EXPECT_TRUE(
        Within(21, [&] { return Sounds(SoundName::Notify) && Caption(ctl::AnchorWatchState).starts_with("ALARM"); }));
    EXPECT_GT(faults, 10);
}

}  // namespace
}  // namespace zarvo::test
