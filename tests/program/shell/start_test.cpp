#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/model/shell/codecs.h"
#include "program/shell/shell.h"
#include "tests/driver/driver.h"

namespace zarvo::shell {
namespace {

using test::Driver;

void LeaveLastPosition(Driver& d, const LastPositionRecord& record) {
    d.base.Write("DataEN/SistePos.pos", EncodeLastPosition(record));
}

TEST(Start, ANewUserGetsToTheDemoChartWithNothingToFix) {
    Driver d({1366, 719});
    d.Start();
    EXPECT_TRUE(d.P().chart.onDemoChart && d.P().navigation.Simulates() && d.P().displayTimer.Running());
    EXPECT_EQ(d.recorded.messageBoxes, QStringList());
    EXPECT_EQ(d.P().marks.Count(), 1);
    EXPECT_EQ(common::DistanceString(d.P(), 1.5), "1.50 N.m.");
    EXPECT_EQ(d[ctl::RangeRingCount].Text(), "4");
    EXPECT_EQ(d[ctl::AnchorRadius].Value(), 20);
    EXPECT_EQ(d.base.Read("DataEN/FRM.rek").toHex(), "5c0d0000db060000523500004e1b0000");
}

TEST(Start, TheBearingIsThereBesideTheFirstQuestion) {
    Driver d;
    d.Launch();
    ASSERT_TRUE(d.QuestionOpen());
    ASSERT_TRUE(d[ctl::DataBoxTitle4].Caption().startsWith("Bearing"));
    EXPECT_TRUE(d[ctl::DataBoxValue4].Caption().at(0).isDigit());
}

TEST(Start, ThePressOnContinueEndsTheDemoNotice) {
    Driver d;
    d.Do([&d] { Start(d.P()); });
    ASSERT_TRUE(d.RunUntil([&d] { return d[ctl::ContinueButton].Visible(); }));
    ASSERT_FALSE(d.P().chart.onDemoChart);
    d.Click(ctl::ContinueButton);
    EXPECT_TRUE(d.P().chart.onDemoChart);
}

TEST(Start, PlacesThePanelsForTheScreen) {
    Driver d({1280, 960});
    d.Start();
    EXPECT_EQ(d[ctl::DataBoxColumn].Left(), 1116);
    d.Do([&d] { common::ShowCursorPanel(d.P(), true); });
    EXPECT_EQ(d[ctl::CursorPositionPanel].Place().topLeft(), QPoint(1125, 752));
    EXPECT_EQ(d[ctl::FunctionKeyBar].Top(), 891);
    EXPECT_EQ(d[ctl::RightCornerHotSpot].Left(), 1097);
    EXPECT_EQ(d[ctl::GpsCheckFrame].Left(), 805);
    EXPECT_EQ(d[ctl::ManagerPanel].Left(), 844);
    EXPECT_EQ(d[ctl::MobPanel].Top(), 591);
    EXPECT_EQ(d[ctl::ModeLatitude].Top(), 861);
}

TEST(Start, RefusesALowScreenAndLargeFonts) {
    Driver low({1024, 573});
    low.Launch();
    EXPECT_TRUE(low.Ended() && low.recorded.messageBoxes.join("").contains("800 x 574"));

    Driver large;
    const_cast<Screen&>(large.P().screen).dotsPerInch = 120;
    large.Launch();
    EXPECT_TRUE(large.Ended() && large.recorded.messageBoxes.join("").contains("large fonts"));
}

TEST(Start, HelpFadesWithTheRunCounter) {
    const struct {
        float runs;
        const char* question;
        bool tutorial, mouseHelp;
    } cases[] = {{0, "The first 3 times", true, false},
                 {2, "The first 3 times", true, true},
                 {3, "Do you want to start", false, true},
                 {6, nullptr, false, true},
                 {20, nullptr, false, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.runs);
        Driver d;
        if (c.runs > 0) LeaveLastPosition(d, {.runCounter = c.runs});
        d.Launch();
        ASSERT_EQ(d.QuestionOpen(), c.question != nullptr) << d.Question().toStdString();
        if (c.question) {
            EXPECT_THAT(d.Question().toStdString(), testing::StartsWith(c.question));
            d.Answer(!d[ctl::FormYesNo::NoButton].Shown());
        }
        ASSERT_TRUE(d.RunUntil([&d] { return d.P().shell.startupDone; })) << d.Question().toStdString();
        EXPECT_EQ(d[ctl::TutorialPanel].Visible(), c.tutorial);
        EXPECT_EQ(d[ctl::FormMouseHelp::Window].Visible(), c.mouseHelp);
        EXPECT_FALSE(c.mouseHelp && d[ctl::FormMouseHelp::HelpText].Text().isEmpty());
    }
}

TEST(Start, SaysWhenTheMagneticModelIsMissingOrDoesNotFitTheDate) {
    const struct {
        bool missing;
        int year;
        const char* notice;
    } cases[] = {{true, 2040, "WMM.COF is missing or damaged"},
                 {false, 2040, "valid for the years 2025 - "},
                 {false, 1970, "The PC's date is wrong: its year is 1970."},
                 {false, 2099, "The PC's date is wrong: its year is 2099."}};
    for (const auto& c : cases) {
        Driver d;
        LeaveLastPosition(d, {.runCounter = 30});
        if (c.missing) files::Remove("C:\\WMM.COF");
        d.Time().SetLocalTime(QDateTime(QDate(c.year, 6, 15), QTime(12, 0)));
        d.Launch();
        EXPECT_THAT(d.Question().toStdString(), testing::HasSubstr(c.notice));
        constexpr Position kBergen{5'300'000, 60'400'000};
        EXPECT_LT(std::abs(instruments::VariationAtPosition(d.P(), kBergen).degrees), 8) << c.year;
    }
}

TEST(Start, TheSarQuestion) {
    for (const bool sar : {false, true}) {
        Driver d;
        d.Start();  // without the mode, which leaves the choice open
        d.Do([&d] { CloseProgram(d.P(), Close::Unattended); });
        d.Reboot();
        d.base.Write("aus.lib", "x");
        d.base.Write("DataEN/Depth.rek", QByteArray::fromHex("000000000000a040ffff"));  // on, at 5 metres
        d.Launch();
        ASSERT_TRUE(d.Question().contains("SAR mode?"));
        d.Key(sar ? 'Y' : key::kEscape);
        d.Start();
        d.Run(2);
        EXPECT_EQ(d.P().shell.searchAndRescueOn, sar);
        EXPECT_EQ(d[ctl::DataBoxColumn].Visible(), !sar);
        EXPECT_EQ(d[ctl::AutopilotPageButton].Visible(), !sar);
        EXPECT_EQ(d[ctl::ChartPicture].Width(), sar ? 1280 : 1116);
        EXPECT_TRUE(d.P().displayTimer.Running());

        EXPECT_TRUE(d.P().navigation.depthWarningOn);
        d.P().navigation.warningDepth = 1000;
        d.Run(2);
        EXPECT_EQ(d[ctl::DepthWarningPanel].Visible() || d[ctl::SmallDepthPanel].Visible(), !sar);
    }
}

TEST(Start, SarModeOffersOnlyWhatItHas) {
    Driver d;
    d.base.Write("aus.lib", "x");
    d.Launch();
    d.Key('Y');
    d.Start();
    for (const auto& [key, says] :
         {std::pair{'E', "There are no routes"}, {'G', "There are no routes"}, {'T', "No track is recorded"}}) {
        d.MouseMove(d.On(ctl::ChartPicture, {400, 500}));
        d.Key({.code = key, .shift = true});
        EXPECT_TRUE(d.Question().contains(says)) << key;
        d.Key(key::kEscape);
    }
    d.Key({.code = 'D', .ctrl = true});
    EXPECT_EQ(d.Question(), "") << "there are no data boxes to edit";
    EXPECT_FALSE(d[ctl::CursorPanelOption].Enabled());
    d.MouseMove(d[ctl::LeftCornerHotSpot].ScreenPlace().center());
    d.Run(1);
    EXPECT_TRUE(d[ctl::ShowMouseHelpFrame].Visible());
    EXPECT_FALSE(d[ctl::MobCornerLabel].Visible());

    const Control& closeBearings = d[ctl::CloseBearingsPicture];
    d.Key({.code = 'M', .shift = true});
    EXPECT_FALSE(closeBearings.Shown());
    d.Key(key::kEscape);
    d.Drag(d.On(ctl::ChartPicture, {300, 300}), d.On(ctl::ChartPicture, {500, 400}), MouseButton::Right);
    d.Run(2);
    d.Key({.code = 'M', .shift = true});
    d.Click(ctl::CloseBearingsPicture);
    d.Run(2);
    EXPECT_FALSE(closeBearings.Shown());
}

TEST(Start, InSarModeTheLayerSetsStayWholeBesideTheMenuAndTheWaypointMode) {
    Driver d;
    d.base.Write("aus.lib", "x");
    d.Launch();
    d.Key('Y');
    d.Start();
    d.P().common.showLayerBar = true;
    const auto areWholeBeside = [&d](ControlId panel) {
        d.Run(1);
        return d[ctl::LayerSetBar].Visible() && d[panel].Visible() &&
               !d[ctl::LayerSetBar].Place().intersects(d[panel].Place());
    };
    d.Key({.code = 'M', .shift = true});
    EXPECT_TRUE(areWholeBeside(ctl::DataBoxColumn));
    d.Do([&d] { menu::DoCommand(d.P(), menu::Command::WaypointMode); });
    EXPECT_TRUE(areWholeBeside(ctl::ModePanel));
}

TEST(Start, TheCursorPanelThatFollowsAQuestionIsFilledBeforeTheMouseMoves) {
    Driver d;
    d.base.Write("aus.lib", "x");
    LeaveLastPosition(d, {.runCounter = 30});
    d.Launch();
    d.P().common.showMousePanel = true;  // as the settings of most boats have it
    d.Answer(false);
    d.Run(2);
    ASSERT_TRUE(d[ctl::CursorPositionPanel].Visible());
    EXPECT_NE(d[ctl::CursorLatitude].Caption(), "");
    EXPECT_NE(d[ctl::CursorDistance].Caption(), "");
}

TEST(Start, ChecksTheStoredGpsAtItsFullBaudRate) {
    Driver d;
    d.InsertSampleCard();
    LeaveLastPosition(d, {.runCounter = 30, .gpsPort = 3, .gpsSettings = "38400,N,8,1"});
    d.base.Write("DataEN/Depth.rek", QByteArray::fromHex("000000000000a040ffff"));
    d.serial[3].baud = 38400;
    d.serial[3].repeated = test::Sentence("GPRMC,120000,A,6024.000,N,00518.000,E,6.5,45.0,150626,,") +
                           test::Sentence("SDDBT,65.6,f,20.0,M,10.9,F");
    d.Launch();
    EXPECT_TRUE(d[ctl::FormDisclaimer::Window].Visible());
    d.Start();
    d.Run(2);
    EXPECT_TRUE(d.P().navigation.InGpsMode());
    EXPECT_EQ(d.P().navigation.Boat(), (Position{5300000, 60400000}));
    EXPECT_EQ(d[ctl::GpsBaud].Text(), "38400");
    EXPECT_EQ(d[ctl::GpsBaud].Fore(), colours::kDarkRed);
    EXPECT_TRUE(d.P().navigation.depthWarningOn);
    EXPECT_EQ(d[ctl::WarningDepthText].Caption(), "5 m");

    d.Do([&d] { CloseProgram(d.P(), Close::Forced); });
    EXPECT_EQ(d.base.Read("DataEN/Depth.rek").toHex(), "000000000000a040ffff");
    EXPECT_EQ(DecodeLastPosition(d.base.Read("DataEN/SistePos.pos"))->gpsPort, 3);
}

TEST(Start, KeepsTheWatchBesideAQuestionThatNobodyAnswers) {
    constexpr int kGpsPort = 3;
    Driver d;
    d.InsertSampleCard();
    LeaveLastPosition(d, {.runCounter = 4, .gpsPort = kGpsPort, .disclaimerOff = true, .gpsOnly = true});
    d.serial[kGpsPort].repeated = test::Sentence("GPRMC,120000,A,6024.000,N,00518.000,E,0.2,45.0,150626,,");
    d.Launch();
    d.ClickRow(ctl::CardList, 0);
    d.Press(ctl::LoadChartButton);
    ASSERT_TRUE(d.RunUntil([&d] { return d.Question().contains("brief tutorial"); }));

    d.serial[kGpsPort].repeated = test::Sentence("GPRMC,120000,A,6025.000,N,00518.000,E,0.2,45.0,150626,,");
    d.Run(3);
    EXPECT_EQ(d.P().navigation.Boat(), (Position{5300000, 60416667}));
    d.Run(60);
    EXPECT_EQ(DecodeLastPosition(d.base.Read("DataEN/SistePos.pos"))->lat, 60416667);
    EXPECT_TRUE(d.QuestionOpen());
}

TEST(Start, ASimulatorOnAnotherCardOrTheFirstOffersToMoveTheBoat) {
    const LastPositionRecord onNone, onAnother{.lon = 10752245, .lat = 59913868, .runCounter = 2, .chartCard = "Other"},
        onTheDemoChart{.lon = -1300000, .lat = 50750000, .runCounter = 2};
    for (const LastPositionRecord& last : {onNone, onAnother, onTheDemoChart}) {
        Driver d;
        d.InsertSampleCard();
        if (last.runCounter > 0) LeaveLastPosition(d, last);
        d.base.Write("DataEN/Depth.rek", QByteArray::fromHex("000000000000a040ffff"));
        d.Launch();
        d.ClickRow(ctl::CardList, 0);
        d.Press(ctl::LoadChartButton);
        while (d.RunUntil([&d] { return d.QuestionOpen(); }) && d.P().shell.starting) d.Answer(true);
        EXPECT_TRUE(d.Question().contains("move the boat to a new position")) << d.Question().toStdString();
        EXPECT_EQ(d.P().chart.chartRange, 1024);
        d.Answer(false);

        d.Run(3);
        EXPECT_FALSE(d[ctl::DepthWarningPanel].Visible() || d[ctl::SmallDepthPanel].Visible()) << "it has no sounder";
        d.Do([&d] { CloseProgram(d.P(), Close::Unattended); });
        EXPECT_EQ(d.base.Read("DataEN/Depth.rek").toHex(), "000000000000a040ffff");
    }
}

TEST(Start, TheNextCoastsCardIsShownWholeBesideTheBoatOfTheLastOne) {
    Driver d;
    d.InsertSampleCard();
    LeaveLastPosition(d, {.lon = 10752245, .lat = 59913868, .runCounter = 30});
    d.Start();
    d.Do([&d] { CloseProgram(d.P(), Close::Unattended); });
    for (const bool another : {false, true}) {
        if (another) d.base.Write("SampleCard/.cardtag", "Another");
        d.Reboot();
        d.Start();
        EXPECT_EQ(d.P().shell.offerToMoveBoat, another);
    }
}

TEST(Start, WithoutAGpsOffersTheSimulatorOrEnds) {
    const struct {
        int port;
        const char* question;
        bool deviceMissing;
    } cases[] = {{3, "No GPS-signal.", false}, {4, "No GPS-signal.", true}, {kUnknownGpsPort, "COM port 1.", false}};
    for (const auto& [port, question, deviceMissing] : cases) {
        Driver d;
        const LastPositionRecord last{.runCounter = 30, .gpsPort = port, .disclaimerOff = true};
        LeaveLastPosition(d, last);
        d.serial[1];
        d.serial[3];
        d.Launch();
        ASSERT_THAT(d.Question().toStdString(), testing::HasSubstr(question));
        EXPECT_EQ(d.Question().contains(" has no device. Plug it in, or choose Help, GPS Setup"), deviceMissing);
        d.Answer(false);
        EXPECT_TRUE(d.Ended());
        EXPECT_EQ(d.base.Read("DataEN/SistePos.pos"), EncodeLastPosition(last));

        d.Reboot();
        d.Start();
        EXPECT_TRUE(d.P().navigation.Simulates());
    }
}

TEST(Start, TheNormalWindowOfALargerScreenIsFittedToThisOne) {
    for (const WindowRectRecord& window :
         {WindowRectRecord{.left = 12000, .top = 6000, .width = 21000, .height = 12000},
          {.left = -9000, .top = -600, .width = 15000, .height = 9000}}) {
        Driver d({1366, 768});
        d.base.Write("DataEN/FRM.rek", EncodeWindowRect(window));
        d.Start();
        d.Click(ctl::RestoreWindowButton);
        ASSERT_EQ(d.P().ui.State(), WindowState::Normal);
        EXPECT_TRUE(QRect(0, 0, 1366, 768).contains(d.P().ui.WindowPlace())) << window.left;
    }
}

TEST(Start, SurvivesDamagedSettingsFiles) {
    for (const QByteArray& damage : {QByteArray(),
                                     QByteArray("\x78\0"
                                                "5",
                                                3),
                                     QByteArray(2000, '\xA7'), QByteArray("\x78\0", 2) + QByteArray(120, '9')}) {
        Driver d;
        for (const char* name : {"SistePos.pos", "FRM.rek", "LineColors.rek", "OnOff.rek", "XTE.rek", "Depth.rek",
                                 "String.rek", "String2.rek"}) {
            d.base.Write(QString("DataEN/") + name, damage);
        }
        d.Start();
        d.Run(2);
        EXPECT_NE(common::DistanceString(d.P(), 1), "");
        EXPECT_TRUE(damage.contains('9') || (d.P().ais.soundAlarmOn && d.P().marks.showMarks));
    }
}

TEST(Start, SaysWhenTheFolderCannotBeWritten) {
    Driver d;
    const files::FailingDisk disk("DataEN");
    d.Launch();
    EXPECT_TRUE(d.Question().contains("can't write to its folder"));
    d.Run(2);
    EXPECT_TRUE(d.P().displayTimer.Running());
}

}  // namespace
}  // namespace zarvo::shell
