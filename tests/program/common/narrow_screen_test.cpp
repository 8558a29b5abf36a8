// On the narrowest common screen, what floats over the chart must leave the panels readable.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/help/help.h"
#include "program/instruments/boxes/column.h"
#include "program/instruments/boxes/quantities.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

using testing::Contains, testing::Not;

class NarrowScreen : public testing::Test {
protected:
    void SetUp() override { d.Start(); }

    Driver d{{1024, 768}};
};

TEST_F(NarrowScreen, TheTutorialLeavesTheTopStripAndTheWholeRangeBar) {
    const int twoMiles = d[ctl::RangeBar].Width();
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::Tutorial); });
    for (const ControlId id : {ctl::MoveBoatFrame, ctl::GpsCheckFrame, ctl::RangeBar}) {
        EXPECT_GE(d[id].Left(), 0);
        EXPECT_FALSE(d[id].Place().intersects(d[ctl::TutorialPanel].Place())) << d[id].Name().toStdString();
    }
    EXPECT_EQ(d[ctl::RangeText].Caption().trimmed(), "1 N.m.");
    EXPECT_NEAR(d[ctl::RangeBar].Width(), twoMiles / 2.0, 2);
}

TEST_F(NarrowScreen, TheTutorialDoesNotPushTheBoatOutOfTheChart) {
    const auto boat = [this] { return chart::BoatPixel(d.P()); };
    d.Do([&] { chart::CentreChartAtPixel(d.P(), boat() - QPoint(300, 0)); });
    ASSERT_TRUE(chart::IsInPicture(d.P(), boat()));
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::Tutorial); });
    EXPECT_TRUE(chart::IsInPicture(d.P(), boat()));
}

TEST_F(NarrowScreen, TheLogbookMenuOpensAlsoOverTheTutorial) {
    d.Do([this] {
        tracks::StartRecording(d.P());
        menu::DoCommand(d.P(), menu::Command::Tutorial);
    });
    d.Click(ctl::LogbookMenuTitle);
    ASSERT_TRUE(d[ctl::LogbookMenu].Place().intersects(d[ctl::TutorialPanel].Place()));
    d.Run(1);
    EXPECT_TRUE(d[ctl::ShowLogbookLabel].Shown());
    d.MouseMove({300, 300});
    EXPECT_FALSE(d[ctl::LogbookMenu].Place().intersects(d[ctl::TutorialPanel].Place()));
}

TEST_F(NarrowScreen, TheWindInstrumentGivesWayToTheSettingsAndKeepsItsOwnPlace) {
    const Control& wind = d[ctl::FormWind::Window];
    d.Do([this] { instruments::ShowWindInstrument(d.P(), true); });
    const QRect own = wind.Place();
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    ASSERT_TRUE(own.intersects(d[ctl::SettingsPanel].Place()));
    EXPECT_EQ(wind.Right(), d[ctl::SettingsPanel].Left());
    EXPECT_EQ(instruments::WindInstrumentPlace(d.P()), own.topLeft());
    d.Click(ctl::SettingsExitButton);
    EXPECT_EQ(wind.Place(), own);
    d.Do([this] {
        tracks::StartRecording(d.P());
        tracks::ShowLogBook(d.P(), {});
    });
    EXPECT_EQ(wind.Right(), d[ctl::LogbookPanel].Left());
    d.Click(ctl::HideLogbookButton);

    d.P().instruments.showWindInstrument = true;
    d.Do([this] { navigation::BeginPlacingBoat(d.P()); });
    d.Run(2);
    ASSERT_TRUE(own.intersects(d[ctl::ModeBadge].Place()));
    EXPECT_EQ(wind.Top(), d[ctl::ModeBadge].Bottom());
}

TEST_F(NarrowScreen, TheBoxUnderThePointersPanelIsBackWithItsValueWhenThePanelGoes) {
    constexpr int kCovered = 6;
    const auto boxShowsBeside = [this](QPoint pointer) {
        for (const int step : {0, 20}) d.MouseMove(pointer + QPoint(0, step));
        d.Run(1);
        return d[ctl::DataBoxBars[kCovered]].Visible() && d[ctl::DataBoxValues[kCovered]].Visible();
    };
    d.Key(key::kEscape);  // switches the panel on
    const QPoint onChart(400, 300), onColumn = d[ctl::DataBoxValue2].ScreenPlace().center();
    EXPECT_FALSE(boxShowsBeside(onChart));
    EXPECT_TRUE(boxShowsBeside(onColumn));
    instruments::QuantityIn(d.P().instruments, kCovered) = instruments::kBlank;
    d.Do([this] { instruments::RefreshDataBoxes(d.P()); });
    EXPECT_FALSE(boxShowsBeside(onChart) || boxShowsBeside(onColumn)) << "an empty one has nothing to show";
}

TEST(LowScreens, OnlyADataBoxThatThePointersPanelCutsGivesWayToIt) {
    for (const int height : {574, 600, 640, 720, 768, 800, 864}) {
        Driver d({1280, height});
        d.Start();
        for (const Control* value : d.P().ui.Elements(ctl::DataBoxValues))
            EXPECT_TRUE(!value->Shown() || value->ScreenPlace().bottom() < height) << height;
        d.Key(key::kEscape);  // switches the panel on
        d.MouseMove({400, 300});
        d.Run(1);
        ASSERT_TRUE(d[ctl::CursorPositionPanel].Visible());
        const int edge = d[ctl::CursorPositionPanel].ScreenPlace().top();
        for (int box = d.P().instruments.firstDataBox; box < instruments::kDataBoxes - 1; ++box) {
            const int top = d[ctl::DataBoxBars[box]].ScreenPlace().top();
            const int end = d[ctl::DataBoxBars[box + 1]].ScreenPlace().top();
            if (top >= edge) break;
            EXPECT_EQ(d[ctl::DataBoxBars[box]].Visible(), end <= edge + 2) << height << ", " << box;
        }
    }
}

TEST(NarrowestScreen, PanelsHideWordsOfTheTopStripAndTheLayerBarRatherThanCutThem) {
    Driver d({800, 600});
    d.Start();
    d[ctl::GpsCheckFrame].Hide();  // as with a GPS
    d.P().common.showLayerBar = true;
    d.Run(10);
    const auto shown = [&d] {
        std::vector<std::string> names;
        for (const ControlId id :
             {ctl::ToolStrip, ctl::FindBoatFrame, ctl::ZoomButtonFrame, ctl::LayerSetBar, ctl::SmallCursorPosition}) {
            if (!d[id].Visible()) continue;
            names.push_back(d[id].Name().toStdString());
            for (const ControlId panel : {ctl::TutorialPanel, ctl::DataBoxEditor, ctl::MarkEditor}) {
                const QRect covered = d[panel].Place() & d[id].Place();
                EXPECT_TRUE(!d[panel].Visible() || covered.isEmpty() || covered == d[id].Place()) << names.back();
            }
        }
        return names;
    };
    const auto before = shown();
    ASSERT_EQ(before.size(), 5U);
    d.MouseMove({200, 300});
    d.Key({.code = 'Q', .shift = true});
    d.Run(2);
    EXPECT_THAT(shown(), Not(Contains("FormMain.LayerSetBar")));
    d.Click(ctl::MarkCancelButton);
    d.Run(2);
    EXPECT_EQ(shown(), before);

    d.Key({.code = 'D', .ctrl = true});
    d.Answer(true);
    d.Run(2);
    EXPECT_THAT(shown(), Contains("FormMain.ZoomButtonFrame"));
    d.Click(ctl::EditorCancelButton);
    d.Run(2);
    EXPECT_EQ(shown(), before);

    d.Do([&d] { menu::DoCommand(d.P(), menu::Command::Tutorial); });
    d.Run(2);
    EXPECT_THAT(shown(), Contains("FormMain.ZoomButtonFrame"));
}

TEST(NarrowestScreen, TheTopStripIsWholeAsSoonAsASidePanelHasClosed) {
    Driver d({800, 600});
    d.Start();
    const auto words = [&d] {
        std::vector<bool> visible;
        for (const ControlId id : {ctl::ToolStrip, ctl::FindBoatFrame, ctl::ZoomButtonFrame, ctl::GpsCheckFrame})
            visible.push_back(d[id].Visible());
        return visible;
    };
    for (const bool checksGps : {true, false}) {
        if (!checksGps) d.Do([&d] { d[ctl::GpsCheckFrame].Hide(); });  // as with a GPS
        const auto before = words();
        EXPECT_EQ(before, (std::vector{true, !checksGps, !checksGps, checksGps}));
        d.Do([&d] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
        EXPECT_NE(words(), before);
        d.Click(ctl::SettingsExitButton);
        EXPECT_EQ(words(), before);
        d.Do([&d] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
        EXPECT_NE(words(), before);
        d.Click(ctl::ManagerExitButton);
        EXPECT_EQ(words(), before);
    }
}

TEST(NarrowestScreen, TheLayerEditorLeavesStopFreeAlsoAfterTheFunctionKeys) {
    Driver d({800, 600});
    d.Start();
    d.P().routes.autopilotOn = true;
    const auto isStopFree = [&d] {
        d.Run(1);
        return d[ctl::AutopilotStopPanel].Visible() &&
               !d[ctl::AutopilotStopPanel].ScreenPlace().intersects(d[ctl::FormLayersOnOff::Window].ScreenPlace());
    };
    d.MouseMove(d[ctl::RightCornerHotSpot].ScreenPlace().center());
    ASSERT_TRUE(d[ctl::FunctionKeyBar].Visible());
    d.Press(ctl::BarEditLayerSet);
    ASSERT_TRUE(d[ctl::FormLayersOnOff::Window].Visible());
    EXPECT_TRUE(isStopFree());
    for (const QPoint at : {QPoint(500, 300), d[ctl::RightCornerHotSpot].ScreenPlace().center()}) d.MouseMove(at);
    EXPECT_TRUE(isStopFree());
}

TEST(NarrowestScreen, TheLayerEditorAndTheFullChartKeepWithinIt) {
    Driver d({800, 600});
    d.Start();
    d.Press(ctl::BarEditLayerSet);
    EXPECT_GE(d[ctl::FormLayersOnOff::Window].ScreenPlace().top(), 0);
    d.Press(ctl::FormLayersOnOff::CancelButton);
    d.Key(key::kEscape);  // switches the pointer's panel on
    d.Key(key::F(12));
    for (const int y : {300, 320}) d.MouseMove({400, y});
    d.Run(1);
    EXPECT_FALSE(d[ctl::CursorPositionPanel].Visible()) << "it would cover a fifth of the chart";
}

TEST(NarrowestScreen, ThePortListLeavesTheBoatInSight) {
    Driver d({800, 600});
    d.Start();
    const Control& list = d[ctl::FormPortList::Window];
    d.Do([&d] { panels::ShowPortList(d.P()); });
    EXPECT_TRUE(list.Visible());
    EXPECT_FALSE(list.ScreenPlace().contains(d.On(ctl::ChartPicture, chart::BoatPixel(d.P()))));
}

TEST(NarrowestScreen, WithTheViewAheadTheBoatStandsClearOfTheMouseHelpAndOfWidePanels) {
    Driver d({800, 600});
    d.Start();
    Program& p = d.P();
    p.chart.viewAheadOn = true;
    d.Do([&p] { help::ShowMouseHelpWindow(p); });
    const auto isSeenOnAllCourses = [&](const char* beside) {
        constexpr QPoint kHalfBoat{12, 0};
        for (int course = 0; course < 360; course += 15) {
            p.navigation.boatCog = course;
            d.Do([&p] { chart::FindBoat(p); });
            for (const QPoint side : {-kHalfBoat, kHalfBoat})
                EXPECT_EQ(p.ui.At(d.On(ctl::ChartPicture, chart::BoatPixel(p) + side)), &d[ctl::ChartPicture])
                    << beside << ", on course " << course;
        }
    };
    isSeenOnAllCourses("no panel");
    d.Do([&p] { menu::DoCommand(p, menu::Command::OpenSettings); });
    isSeenOnAllCourses("the settings");
    d.Click(ctl::SettingsExitButton);
    d.Do([&p] { tracks::StartRecording(p); });
    d.Run(2);
    d.Do([&p] { tracks::ShowLogBook(p, {}); });
    ASSERT_TRUE(d[ctl::LogbookPanel].Visible());
    isSeenOnAllCourses("the logbook");
}

TEST(NarrowestScreen, AMessageLeavesTheBoatInSightButIsNotPushedAlong) {
    Driver d({800, 600});
    d.Start();
    Program& p = d.P();
    const Control& message = d[ctl::MessagePanel];
    for (const auto& [boat, stays] : {std::pair(QPoint(295, 115), true), {QPoint(480, 115), false}}) {
        d.Do([&, boat = boat] {
            chart::CentreChartAtPixel(p, chart::BoatPixel(p) + chart::ChartCentre(p) - boat);
            common::ShowMessage(p, "The anchor is not watched any more.");
        });
        d.Run(1);
        EXPECT_EQ(p.ui.At(d.On(ctl::ChartPicture, chart::BoatPixel(p))), &d[ctl::ChartPicture]);
        EXPECT_EQ(message.Right() == d[ctl::DataBoxColumn].Left() && message.Top() == common::kTitleStripHeight, stays);
        d.Do([&p] { menu::DoCommand(p, menu::Command::OpenSettings); });
        EXPECT_EQ(message.Left(), 0) << "as far beside the settings as there is room";
        d.Click(ctl::SettingsExitButton);  // which takes the message away, too
    }
}

TEST(NarrowestScreen, BesideTheSettingsTheirNoteAndTheSpeedAreReadWhole) {
    Driver d({800, 600});
    d.Start();
    const auto offersSpeed = [&d] {
        d.MouseMove({200, 300});
        d.MouseMove(d[ctl::DataBoxValue2].ScreenPlace().center());
        return d[ctl::SimulatorSpeedHelpButton].Visible();
    };
    EXPECT_TRUE(offersSpeed());
    d.Do([&d] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    EXPECT_FALSE(d[ctl::SimulatorSpeedHelpButton].Visible() || offersSpeed());
    EXPECT_GE(d[ctl::SettingsNotice].Left(), 0);
}

TEST(NormalWindow, ShowsItsButtonsAlsoAfterAPictureAndWithoutAGps) {
    Driver d({800, 600});
    d.Start();
    const auto makeNormal = [&d] { d.Do([&d] { d.P().ui.SetState(WindowState::Normal); }); };
    d[ctl::GpsCheckFrame].Hide();  // as with a GPS
    d.Do([&d] { panels::ShowPictureBrowser(d.P(), true, true); });
    makeNormal();
    EXPECT_EQ(d[ctl::ZoomButtonFrame].Left(), d[ctl::FindBoatFrame].Right() - common::kZoomButtonOverlap);
    d.Click(ctl::FullScreenLabel);

    d.Run(70);
    ASSERT_TRUE(d.P().common.mouseParked);
    makeNormal();
    d.Do([&d] { d[ctl::GpsCheckFrame].Show().Raise(); });  // as when it falls silent
    d.Click(ctl::FullScreenLabel);
    EXPECT_EQ(d.P().ui.State(), WindowState::FullScreen);
}

TEST(NormalWindow, ShowsOnlyWholeDataBoxes) {
    Driver d({800, 600});
    d.Start();
    d.Do([&d] { d.P().ui.SetState(WindowState::Normal); });
    const QRect column = d[ctl::DataBoxColumn].ScreenPlace() & d.P().ui.Main().Place();
    for (Control* value : d.P().ui.Elements(ctl::DataBoxValues)) {
        const QRect box = value->ScreenPlace();
        EXPECT_TRUE(!value->Shown() || column.contains(box) || !column.intersects(box)) << value->Id().index;
    }
    EXPECT_TRUE(column.contains(d[ctl::DataBoxValue1].ScreenPlace()));
}

}  // namespace
}  // namespace zarvo::test
