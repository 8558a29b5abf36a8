// Warnings and alarms must be seen and reached whatever else is open, and must not be answered unread.
#include "aisdemo/encoder.h"
#include "platform/core/files.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/help/help.h"
#include "program/marks/marks.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/menu.h"
#include "program/panels/panels.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"
#include "program/tracks/tracks.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {
namespace {

namespace popup = ctl::FormAISalarm;
namespace offset = ctl::FormLocalTimeOffset;

class Warnings : public Voyage {
protected:
    static constexpr int kAisPort = 5;

    void VesselSteers(int course) {
        const aisdemo::Fix fix{59.005, 10, double(course), 12, course};
        d.serial[kAisPort].repeated = QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 1}, fix));
    }
    void CheckAisPort(int port) {
        d[ctl::AisPortNumber].SetText(QString::number(port));
        d.Press(ctl::CheckAisPortButton);
        if (d.QuestionOpen()) d.Answer(true);
    }
    void StartWithAis() {
        StartWithGps();
        VesselSteers(0);
        CheckAisPort(kAisPort);
        d.Run(4);
        d.Click(ctl::CloseMessageButton);
    }
    void StartInShallowWater() {
        StartWithGps(Sentence("SDDBT,16.4,f,5.0,M,2.7,F"));
        Nav().depthWarningOn = true;
        Nav().warningDepth = 10;
        d.Run(3);
    }
    void LoseTheFix() { d.serial[kGpsPort].repeated.clear(); }
    void TypeUntil(const std::function<bool()>& done) {
        for (int key = 0; key < 100 && !done(); ++key) {
            d.Type("a");
            d.Run(0.3);
        }
        ASSERT_TRUE(done());
    }
    void TypeOn() {
        for (const char* key : {" ", "n", " ", "y", "M", " "}) {
            d.Type(key);
            d.Run(0.4);
        }
    }
    void NameAMark() {
        d.MouseMove({400, 300});
        d.Key({.code = 'Q', .shift = true});
        d.Click(ctl::MarkName);
        d.Key({.code = 'A', .ctrl = true});
    }
    bool Reached(ControlId id) {
        const Control* hit = d.P().ui.At(d[id].ScreenPlace().center());
        return hit && hit->IsInside(d[id]) &&
               d.P().ui.Main().Place().adjusted(0, 0, 0, 1).contains(d[id].ScreenPlace());
    }
    bool PopupIsUp() { return d[popup::Window].Visible(); }
};

TEST_F(Warnings, SwitchingOnAnAlarmThatCantBeHeardSaysWhy) {
    StartWithGps();
    for (const auto& [fault, reason] : {std::pair(SoundFault::None, ""),
                                        {SoundFault::NoFile, "can't read its sound files"},
                                        {SoundFault::NoDevice, "finds no sound device"}}) {
        d.recorded.soundFault = fault;
        for (const auto& [off, on] :
             {std::pair(ctl::AnchorStopButton, ctl::AnchorStartButton), {ctl::AisSoundButton, ctl::AisSoundButton}}) {
            d.Press(ctl::CloseMessageButton);
            d.Press(off);
            if (d.QuestionOpen()) d.Answer(true);
            d.Run(1);
            EXPECT_FALSE(Message().contains("Alarms can't be heard"));
            d.Press(on);
            d.Run(1);
            EXPECT_FALSE(Message().contains("not watched"));
            EXPECT_EQ(Message().contains("Alarms can't be heard"), fault != SoundFault::None);
            EXPECT_TRUE(Message().contains(reason));
        }
    }
}

TEST_F(Warnings, ASoundOutputThatGoesWhileAnAlarmIsOnIsToldOnceUntilItIsBack) {
    StartWithGps();
    d.Press(ctl::CloseMessageButton);
    const auto isTold = [this](SoundFault fault) {
        d.recorded.soundFault = fault;
        const bool told = d.RunUntil([this] { return Message().contains("Alarms can't be heard"); }, 70);
        d.Press(ctl::CloseMessageButton);
        return told;
    };
    EXPECT_FALSE(isTold(SoundFault::NoDevice)) << "nothing is on";
    d.recorded.soundFault = SoundFault::None;
    d.Press(ctl::AnchorStartButton);
    for (int loss = 0; loss < 2; ++loss) {
        EXPECT_FALSE(isTold(SoundFault::None));
        EXPECT_TRUE(isTold(SoundFault::NoDevice));
        EXPECT_FALSE(isTold(SoundFault::NoDevice));
    }
}

TEST_F(Warnings, TypingDoesNotDismissTheCallToTheHelm) {
    StartWithGps();
    EngageAutopilot();
    LoseTheFix();
    d.Run(15);  // the name's field is short
    NameAMark();
    TypeUntil([&] { return d.QuestionOpen(); });
    const QString typed = d[ctl::MarkName].Text();
    TypeOn();
    d.Key(key::kEscape);
    ASSERT_TRUE(Has(d.Question(), "Take manual helm control"));
    EXPECT_NE(d.P().ui.At(d.P().pointer.Position()), &d[ctl::FormYesNo::YesButton]) << "nor does a click on its way";
    d.Run(1);
    d.Type(" ");
    EXPECT_FALSE(d.QuestionOpen());
    d.Type("b");
    EXPECT_EQ(d[ctl::MarkName].Text(), typed + "b");
}

TEST_F(Warnings, EscAtAnotherQuestionDoesNotDismissTheCallToTheHelmBeneath) {
    StartWithGps();
    EngageAutopilot();
    LoseTheFix();
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }));
    d.Do([this] { common::AskYesNo(d.P(), {.title = "Another question"}); });
    ASSERT_FALSE(Has(d.Question(), "Take manual helm control"));
    d.Key(key::kEscape);
    EXPECT_TRUE(Has(d.Question(), "Take manual helm control"));
    d.Run(1);
    d.Key(key::kEscape);
    EXPECT_FALSE(d.QuestionOpen());
}

TEST_F(Warnings, TheCallToTheHelmCanBeReadBeforeItIsAnswered) {
    StartWithGps();
    EngageAutopilot();
    LoseTheFix();
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }));
    d.Click(ctl::FormYesNo::YesButton);  // a finger that meant the chart
    d.Click(ctl::EscapeLabel);
    EXPECT_TRUE(d.QuestionOpen());
    EXPECT_EQ(d.Pixel(d.On(ctl::FormYesNo::TopStrip, {2, 2})), 0xD00000);
    for (const int key : {key::kSpace, key::kEscape}) d.Key(key);
    EXPECT_TRUE(d.QuestionOpen());
    for (int press = 0; press < 2; ++press) d.Run(0.6), d.Key(key::kEnter);
    EXPECT_FALSE(d.QuestionOpen()) << "for somebody in a hurry";
}

TEST_F(Warnings, TypingDoesNotSilenceACollisionAlarm) {
    StartWithAis();
    NameAMark();
    VesselSteers(180);
    TypeUntil([&] { return PopupIsUp(); });
    const QString typed = d[ctl::MarkName].Text();
    TypeOn();
    ASSERT_TRUE(PopupIsUp());
    d.Click(popup::SilenceButton);
    d.Run(1.5);
    EXPECT_FALSE(PopupIsUp());
    d.Type("b");
    EXPECT_EQ(d[ctl::MarkName].Text(), typed + "b");
}

TEST_F(Warnings, ACollisionAlarmCanBeReadBeforeItIsSilenced) {
    StartWithAis();
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    d.Key(key::kPageUp);
    d.Click(popup::SilenceButton);
    d.Run(1.5);
    EXPECT_TRUE(PopupIsUp());

    d.serial[kAisPort].repeated +=
        QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 2}, {58.99, 10, 0, 20, 0}));
    ASSERT_TRUE(d.RunUntil([&] { return d[popup::SilenceButton].Caption().contains("2 AIS targets"); }));
    d.Click(popup::SilenceButton);  // a finger that meant the first one
    d.Run(1.5);
    EXPECT_TRUE(PopupIsUp());
    d.Key(key::kPageUp);
    d.Run(1.5);
    EXPECT_FALSE(PopupIsUp());

    d.serial[kAisPort].repeated +=
        QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = 3}, {58.99, 10, 0, 20, 0}));
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    d.Click(popup::SilenceButton);
    d.Run(1.5);
    EXPECT_TRUE(PopupIsUp()) << "the next alarm";
}

TEST_F(Warnings, TheKeyForACollisionAlarmAnswersNoQuestion) {
    StartWithAis();
    d.Do([this] { d.P().ui.RequestClose(); });
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    d.Run(1.5);
    for (int press = 0; press < 3; ++press) d.Key(key::kEnter), d.Run(0.3);
    EXPECT_TRUE(d.QuestionOpen() && !d.Ended());
    d.Key(key::kEscape);
    EXPECT_FALSE(d.QuestionOpen()) << "Esc silences nothing, so it answers at once";
    d.Do([this] { d.P().ui.RequestClose(); });
    d.Run(1);
    EXPECT_FALSE(PopupIsUp());
    d.Key('N');
    EXPECT_FALSE(d.QuestionOpen() || d.Ended());
}

TEST_F(Warnings, ACollisionAlarmEndsWithTheWatchAndNotAfterTheLastQuestion) {
    StartWithAis();
    d.P().routes.Replace(routes::Dogleg(), 2);
    d.P().routes.needsSaving = true;
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    d.Do([this] { d.P().ui.RequestClose(); });
    d.Answer(true);
    d.Run(2);
    ASSERT_TRUE(d[ctl::FormInputBox::Window].Visible());  // for the route's name
    EXPECT_FALSE(PopupIsUp());
}

TEST_F(Warnings, TheMouseReachesACollisionAlarmBesideAQuestion) {
    StartWithAis();
    const auto reachesAlarm = [this] {
        const QPoint button = d[popup::SilenceButton].ScreenPlace().center();
        d.P().pointer.MoveTo(button);
        return d.P().pointer.Position() == button;
    };
    d.Do([this] { d.P().ui.RequestClose(); });
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    EXPECT_TRUE(reachesAlarm());
    d.Answer(false);
    d.Do([this] { d.P().ui.RequestClose(); });
    EXPECT_TRUE(reachesAlarm());
}

TEST_F(Warnings, TypingDoesNotAnswerForAPulledCard) {
    d.InsertSampleCard();
    StartInSimulator();
    const QString file = d.base.Path("SampleCard/Pelagrim/Charts/bergen.kl2");
    ASSERT_TRUE(files::Rename(file, file + ".away"));
    TypeUntil([&] { return d.QuestionOpen(); });
    TypeOn();
    EXPECT_TRUE(Has(d.Question(), "Please reconnect"));
}

TEST_F(Warnings, AlarmsAndStopAreInReachBesideTheTimeOffsetWhichThenHasItsFocusAgain) {
    StartWithAis();
    EngageAutopilot();
    test::PressInMenu(d, menu::MenuState::Chart, "Tide and Current");
    d.Click(offset::Hours);
    const auto expectTyping = [this] {
        d.Run(1.5);
        EXPECT_FALSE(PopupIsUp() || d.QuestionOpen());
        EXPECT_TRUE(d[offset::Hours].HasFocus());
    };
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    d.Run(1);
    d.Click(popup::SilenceButton);
    expectTyping();
    d.Click(ctl::AutopilotStopButton);
    EXPECT_TRUE(Has(d.Question(), "stop autopilot"));
    d.Answer(false);
    d.Click(offset::Hours);

    LoseTheFix();
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }));
    d[ctl::FormYesNo::Window].Move(d[offset::Window].Place().topLeft());
    EXPECT_TRUE(Reached(ctl::FormYesNo::YesButton));
    d.Run(1);
    d.Key(key::kEnter);
    expectTyping();
    d.Click(offset::CancelButton);
}

TEST_F(Warnings, AYesToStopOrToASearchCountsAtOnceWhateverHasBeenOpenedMeanwhile) {
    StartWithAis();
    EngageAutopilot();
    const auto sayYesBesideANameBox = [this](const char* question) {
        d.Click(ctl::MarksToGpxButton);
        d.Answer(true);
        ASSERT_TRUE(Has(d.Question(), question) && d[ctl::FormInputBox::Window].Visible());
        d.Click(ctl::FormYesNo::YesButton);
    };
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindWaypoints); });
    d.ClickRow(ctl::SearchResultList, 0);
    d.Click(ctl::AutopilotStopButton);
    sayYesBesideANameBox("stop autopilot");
    EXPECT_FALSE(d.P().routes.autopilotOn || d[ctl::AutopilotStopPanel].Visible());
    d.Click(ctl::FormInputBox::CancelButton);

    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    sayYesBesideANameBox("Man over board?");
    EXPECT_TRUE(d[ctl::MobPanel].Visible());
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    EXPECT_TRUE(Has(d.Question(), "Stop"));
}

TEST_F(Warnings, WhatADropOfWaterHasAskedToEndGoesOn) {
    StartWithGps();
    EngageAutopilot();
    d.Click(ctl::AutopilotStopButton);
    d.Do([this] { common::AskYesNo(d.P(), {.title = "Another question"}); });
    d.Run(60);
    d.Answer(true);
    d.Run(28);
    EXPECT_TRUE(Has(d.Question(), "stop autopilot")) << "the time under another one doesn't count";
    d.Run(3);
    EXPECT_TRUE(d.P().routes.autopilotOn && !d.QuestionOpen());
    d.Do([this] { d.P().ui.RequestClose(); });
    d.Run(31);
    EXPECT_FALSE(d.QuestionOpen() || d.Ended());

    Heard(SoundName::Notify);
    d.Click(ctl::AutopilotStopButton);
    d.Answer(true);
    EXPECT_TRUE(Has(Message(), "no longer steers"));
    EXPECT_GT(Heard(SoundName::Notify), 0);
    d.Run(31);
    Heard(SoundName::Notify);
    d.Do([this] { common::ShowMessage(d.P(), "Another"); });
    EXPECT_GT(Heard(SoundName::Notify), 0) << "the one before still stands, and nobody looks there any more";

    d.Click(ctl::MobCornerLabel);
    d.Run(40);
    ASSERT_TRUE(Has(d.Question(), "Man over board?")) << "which stays until it is answered";
    d.Answer(true);
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    ASSERT_TRUE(Has(d.Question(), "Stop"));
    d.Run(31);
    EXPECT_TRUE(d.P().marks.mobActive && !d.QuestionOpen());
}

TEST_F(Warnings, TheCollisionPopUpLeavesStopAndTheSearchFree) {
    StartWithAis();
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    const auto covers = [this](ControlId id) { return d[popup::Window].Place().intersects(d[id].ScreenPlace()); };
    EXPECT_FALSE(covers(ctl::AutopilotStopPanel) || covers(ctl::MobCornerLabel));
    d.MouseMove(d[ctl::MobCornerLabel].ScreenPlace().center());
    d.Click(ctl::MobButton);
    d.Click(ctl::FormYesNo::YesButton);
    d.Run(2);
    ASSERT_TRUE(PopupIsUp() && d[ctl::MobPanel].Visible());
    EXPECT_FALSE(covers(ctl::MobPanel));
}

TEST_F(Warnings, AQuestionMakesWayForTheCollisionPopUp) {
    StartWithAis();
    for (const int x : {10, 12}) d.MouseMove({x, 620});
    d.Key({.code = 'G', .shift = true});
    ASSERT_TRUE(d.QuestionOpen() && !PopupIsUp());
    VesselSteers(180);
    ASSERT_TRUE(d.RunUntil([&] { return PopupIsUp(); }));
    d.Run(2);
    for (const ControlId id : {popup::NearestVessel, popup::SilenceButton})
        EXPECT_EQ(d.P().ui.At(d[id].ScreenPlace().center()), &d[id]);
    EXPECT_TRUE(d.QuestionOpen());
}

TEST_F(Warnings, TheDepthWarningStandsBesideWhateverHasTheColumn) {
    StartInShallowWater();
    const auto run = [this](menu::Command action) { d.Do([=, this] { menu::DoCommand(d.P(), action); }); };
    const std::pair<ControlId, std::function<void()>> cases[] = {
        {ctl::MenuPanel, [&] { d.Key({.code = 'M', .shift = true}); }},
        {ctl::FileListPanel,
         [&] {
             d.Do([this] { tracks::StartRecording(d.P()); });
             d.Do([this] { menu::ShowFileList(d.P(), menu::FileListKind::Logbooks); });
         }},
        {ctl::ModePanel, [&] { run(menu::Command::WaypointMode); }},
        {ctl::ManagerPanel, [&] { run(menu::Command::FindRoutes); }}};
    for (const auto& [panel, open] : cases) {
        SCOPED_TRACE(d[panel].Name().toStdString());
        open();
        d.Run(2);
        ASSERT_TRUE(d[panel].Visible());
        EXPECT_TRUE(Reached(ctl::SmallDepthValue));
        for (const auto& control : d.P().ui.All()) {
            if (control->Kind() != ControlKind::Button || !control->Shown()) continue;
            EXPECT_FALSE(control->ScreenPlace().intersects(d[ctl::SmallDepthPanel].Place()));
        }
        d.Key(key::kEscape);
        d.Run(2);
        EXPECT_TRUE(Reached(ctl::DepthGraphValue) && !d[ctl::SmallDepthPanel].Visible());
    }
}

TEST_F(Warnings, VmgWaitsWhileTheDepthWarningStands) {
    StartInShallowWater();
    d.P().routes.Replace(
        routes::RoutePoints{routes::PointAt({10'000'000, 59'000'000}), routes::PointAt({10'000'000, 60'000'000})}, 2);
    d.Do([this] {
        d[ctl::VmgOption].SetChecked();
        d[ctl::CursorPanelOption].SetChecked(false);
    });
    for (const int x : {400, 420}) d.MouseMove({x, 300});
    EXPECT_TRUE(Reached(ctl::DepthGraphValue));
    Nav().warningDepth = 2;
    d.Run(5);
    EXPECT_TRUE(Reached(ctl::VmgLastSecond) && !d[ctl::DepthWarningPanel].Visible());
    d.P().routes.Clear();
    d.Run(2);
    EXPECT_FALSE(d[ctl::VmgPanel].Visible());
}

TEST_F(Warnings, TheLayerEditorLeavesStopAndTheSearchFree) {
    StartWithGps();
    EngageAutopilot();
    d.Press(ctl::BarEditLayerSet);
    ASSERT_TRUE(d[ctl::FormLayersOnOff::Window].Visible());
    EXPECT_TRUE(Reached(ctl::AutopilotStopButton));
    d.Press(ctl::FormLayersOnOff::CancelButton);
    d[ctl::PictureViewer].SetPlace(d[ctl::ChartPicture].Place()).Show().Raise();
    d.Run(2);
    EXPECT_TRUE(d[ctl::PictureViewer].Visible() && Reached(ctl::AutopilotStopButton));
    d[ctl::PictureViewer].Hide();
    d.MouseMove(d[ctl::MobCornerLabel].ScreenPlace().center());
    d.Click(ctl::MobButton);
    d.Click(ctl::FormYesNo::YesButton);
    d.Run(2);
    d.Press(ctl::BarEditLayerSet);
    ASSERT_TRUE(d[ctl::FormLayersOnOff::Window].Visible() && d[ctl::MobPanel].Visible());
    EXPECT_TRUE(Reached(ctl::MobDistance));
}

TEST_F(Warnings, TheKeyHelpLeavesStopAndTheSearchFree) {
    StartWithGps();
    EngageAutopilot();
    const auto openKeyHelp = [this] { d.Do([this] { help::ShowKeyHelp(d.P()); }); };
    openKeyHelp();
    d[ctl::FormKeyHelp::Window].SetTop(d[ctl::AutopilotStopPanel].Top()).Unload();  // as on a higher screen
    openKeyHelp();
    EXPECT_TRUE(Reached(ctl::AutopilotStopButton));
    d.MouseMove(d[ctl::MobCornerLabel].ScreenPlace().center());
    d.Click(ctl::MobButton);
    d.Click(ctl::FormYesNo::YesButton);
    d.Run(2);
    EXPECT_TRUE(Reached(ctl::MobDistance));
    openKeyHelp();
    EXPECT_TRUE(d[ctl::FormKeyHelp::Window].Visible() && Reached(ctl::MobDistance));
}

TEST_F(Warnings, TheWindInstrumentMakesWayForThem) {
    StartWithGps(Sentence("WIMWV,045,R,12.0,N,A"));
    EngageAutopilot();
    d.Do([this] {
        menu::DoCommand(d.P(), menu::Command::OpenSettings);
        settings::ShowTab(d.P(), settings::Tab::Other);
    });
    d.Click(ctl::WindInstrumentOption);
    d.Click(ctl::SettingsExitButton);
    const auto dragWindTo = [this](QPoint corner) {
        constexpr QPoint kTitle{30, 10};
        const QPoint before = d[ctl::FormWind::Window].Place().topLeft();
        d.Drag(before + kTitle, corner + kTitle);
        d.Run(2);
    };
    dragWindTo(d[ctl::AutopilotStopPanel].Place().topLeft() - QPoint(0, 150));
    EXPECT_TRUE(Reached(ctl::AutopilotStopButton));

    constexpr QPoint kOwnPlace{10, 70};
    dragWindTo(kOwnPlace);
    d.Do([this] { navigation::OpenAnchorSetup(d.P()); });
    d.Run(2);
    d.Click(ctl::AnchorStartButton);
    d.Run(2);
    d.Click(ctl::AnchorStopButton);
    d.Answer(true);
    d.Run(2);
    EXPECT_EQ(d[ctl::FormWind::Window].Place().topLeft(), kOwnPlace);
}

TEST_F(Warnings, TheyLieInsideTheNormalWindow) {
    StartInShallowWater();
    marks::MarkRecord mark;
    mark.Lon = 10'000'000;
    mark.Lat = 59'000'000;
    mark.AlarmRadius = 0.5F;
    d.P().marks.Append(mark);
    d.P().routes.Replace(
        routes::RoutePoints{routes::PointAt({11'000'000, 58'000'000}), routes::PointAt({11'000'000, 60'000'000})}, 2);
    d.P().routes.xteWarningOn = true;  // that route is far away
    d.MouseMove({400, 300});
    const auto expectWarnings = [this] {
        d.Run(4);
        EXPECT_TRUE(Reached(ctl::AlarmSoundOffButton));
        EXPECT_TRUE(Reached(ctl::OffCourseText));
        EXPECT_TRUE(Reached(ctl::DepthGraphValue) || Reached(ctl::SmallDepthValue));
    };
    for (const auto& [size, fullChart] : {std::pair(QSize(800, 600), false), {{500, 400}, false}, {{852, 600}, true}}) {
        if (fullChart) d.Key(key::F(12));
        d.Do([&, size = size] { d.P().ui.SetNormalPlace({{}, size}); });
        d.Do([&] { d.P().ui.SetState(WindowState::Normal); });
        expectWarnings();
        d.Do([&] { d.P().ui.SetState(WindowState::FullScreen); });
        expectWarnings();
        EXPECT_EQ(d[ctl::OffCoursePanel].Top(), d[ctl::FunctionKeyBar].Top());
    }
}

TEST_F(Warnings, TheFunctionKeyBarHidesNeitherStopNorAPanelsExit) {
    StartInSimulator();
    d.P().routes.autopilotOn = true;
    d.Do([this] { tracks::StartRecording(d.P()); });
    d.Key({.code = 'H', .shift = true});  // the mouse help stands in the corner
    const std::pair<ControlId, std::function<void()>> panels[] = {
        {ctl::SettingsExitButton, [this] { menu::DoCommand(d.P(), menu::Command::OpenSettings); }},
        {ctl::CloseLogbookButton, [this] { tracks::ShowLogBook(d.P(), {}); }}};
    for (const auto& [exit, open] : panels) {
        d.MouseMove(d[ctl::RightCornerHotSpot].ScreenPlace().center());
        d.Run(2);
        ASSERT_TRUE(d[ctl::FunctionKeyBar].Visible());
        EXPECT_TRUE(Reached(ctl::AutopilotStopButton));
        d.Do(open);
        d.Run(2);
        EXPECT_FALSE(d[ctl::FunctionKeyBar].Visible());
        EXPECT_TRUE(Reached(exit) && Reached(ctl::AutopilotStopButton));
        d.Press(exit);
    }
}

TEST_F(Warnings, ThePositionFollowsTheGpsBesideTheDataBoxEditor) {
    StartWithGps();
    d.Key({.code = 'D', .ctrl = true});
    d.Answer(true);
    GpsSays("5900.0300");
    d.Run(2);
    ASSERT_TRUE(d[ctl::DataBoxEditor].Visible());
    EXPECT_TRUE(Has(d[ctl::BoatLatitude].Caption(), "00.03"));
}

TEST_F(Warnings, AFailedTestOfAnotherPortLeavesTheAisReceiverInUse) {
    StartWithAis();
    d.serial[kAisPort].baud = 38400;
    d.serial[6];
    for (const int silentOrMissing : {6, 7}) {
        CheckAisPort(silentOrMissing);
        GpsSays("5900.0" + QByteArray::number(silentOrMissing) + "00");
        d.Run(3);
        EXPECT_TRUE(Has(d[ctl::BoatLatitude].Caption(), "00.0" + QString::number(silentOrMissing)));
        d.Run(20);
    }
    VesselSteers(180);
    EXPECT_TRUE(d.RunUntil([&] { return PopupIsUp(); }, 5));
    EXPECT_TRUE(Has(Message(), "Port 7 for AIS is busy"));
}

}  // namespace
}  // namespace zarvo::test
