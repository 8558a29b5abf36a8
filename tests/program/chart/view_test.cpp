#include "platform/core/files.h"
#include "program/chart/view/boats_view.h"
#include "program/helm/helm.h"
#include "program/help/help.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/settings/settings.h"
#include "tests/program/chart/fixture.h"

namespace zarvo::test {
namespace {

class ChartView : public ChartFixture {
protected:
    void SetUp() override { Start(); }

    void TurnCourseUp(int course) {
        d.Do([&] {
            P().navigation.boatCog = course;
            helm::ToggleSwitch(P(), common::Switch::CourseUp);
        });
    }
    int AddMark(Position place) { return P().marks.Append({.Lon = place.lon, .Lat = place.lat, .Name = "Test"}); }
};

TEST_F(ChartView, AMovingBoatIsDrawnOverTheSavedPictureAndLeavesNoTrace) {
    View(kDemoPlace, 1);
    const QImage before = Picture();
    int draws = 0, paints = 0;
    Count(Exports().klDrawView, draws);
    Count(Exports().qsiDrawSavedBitmapAtSpecifcCoords, paints);

    P().navigation.SetBoat(PlaceAt(PixelOf(kDemoPlace) + QPoint(100, 0)));
    Redraw();
    EXPECT_NE(Picture(), before);
    P().navigation.SetBoat(kDemoPlace);
    Redraw();
    EXPECT_EQ(Picture(), before);
    EXPECT_EQ(draws, 0);
    EXPECT_EQ(paints, 2);

    P().chart.fullRedrawDue = true;
    Redraw();
    EXPECT_EQ(draws, 1);
    EXPECT_FALSE(P().chart.fullRedrawDue);
    EXPECT_TRUE(P().displayTimer.Running());
}

TEST_F(ChartView, EveryRangeDrawsAndConvertsBothWaysInBothOrientations) {
    int draws = 0;
    Count(Exports().klDrawView, draws);
    for (const bool courseUp : {false, true}) {
        if (courseUp) TurnCourseUp(50);
        for (double range = 1.0 / 32; range <= 4096; range *= 2) {
            SCOPED_TRACE(testing::Message() << range << (courseUp ? " course-up" : ""));
            draws = 0;
            View(kDemoPlace, range);
            EXPECT_EQ(draws, 1);
            EXPECT_TRUE(P().chart.pictureSaved);
            EXPECT_TRUE(chart::IsPositionInView(P(), kDemoPlace));
            if (range > 64) continue;
            // The engine's pixel is a double one in course-up, and it reckons in whole metres.
            const double pixelsPerMile = P().chart.pixelsPerMile;
            const Position place = common::DestinationPoint(kDemoPlace, 70, range / 3);
            const double error = common::MilesBetween(place, PlaceAt(PixelOf(place))) * pixelsPerMile;
            EXPECT_LE(error, std::max((courseUp ? 2 : 1) * 1.5, pixelsPerMile / 1852));
            const double miles = common::MilesBetween(kDemoPlace, PlaceAt(PixelOf(kDemoPlace) + QPoint(200, 0)));
            EXPECT_NEAR(pixelsPerMile * miles, 200, 10);
        }
    }
}

TEST_F(ChartView, AViewBeyondTheProjectionIsAlwaysDrawnInFull) {
    View({5000000, 60000000}, 4096);
    ASSERT_TRUE(chart::TheEngine(P()).IsBeyondProjection({0, 20}));
    int draws = 0;
    Count(Exports().klDrawView, draws);
    Redraw();
    Redraw();
    EXPECT_EQ(draws, 2);
}

TEST_F(ChartView, InCourseUpAMarkNearACornerCanBeClicked) {
    TurnCourseUp(30);
    View(kDemoPlace, 1);
    const int mark = AddMark(PlaceAt({15, 30}));
    View(kDemoPlace, 1);
    EXPECT_EQ(chart::FindHitBox(P(), chart::HitType::Mark, {15, 30}), mark);
}

TEST(WideChart, CourseUpLeavesNoOldPixelsInTheCorners) {
    constexpr Colour kOld = 0x123456;
    Driver d({1920, 1080});
    d.Start();
    Program& p = d.P();
    d.Do([&p] {
        helm::ToggleSwitch(p, common::Switch::CourseUp);
        chart::SetChartWidth(p, 1920);
        chart::SetChartRotation(p, 61);
        chart::CentreChart(p, kDemoPlace);
        chart::ChartCanvas(p).Clear(kOld);
        chart::RedrawInFull(p);
    });
    const Canvas& canvas = chart::ChartCanvas(p);
    for (const int x : {0, canvas.Width() - 1})
        for (const int y : {0, canvas.Height() - 1}) EXPECT_NE(canvas.Pixel({x, y}), kOld);
}

TEST_F(ChartView, AFailedDrawIsRecordedAndTriedAgain) {
    files::MakeFolder("PelChart");
    Exports().klDrawView = [](Canvas*) { return -2; };
    d.Do([this] { chart::RedrawInFull(P()); });
    EXPECT_THAT(d.base.Read("PelChart/ChartDraw.txt").toStdString(), testing::EndsWith("to Zarvo about this.\r\n\r\n"));
    EXPECT_TRUE(P().chart.fullRedrawDue);
}

TEST_F(ChartView, ZoomingStopsAtBothEndsWithTheTimerRunning) {
    View(kDemoPlace, 1);
    for (int press = 0; press < 5; ++press) d.Press(ctl::PresetZoomIn);
    EXPECT_EQ(P().chart.chartRange, 0.03125);
    EXPECT_EQ(d[ctl::ScaleSixteenth].Back(), 0xFFC080U);
    d.Press(ctl::PresetZoomIn);
    EXPECT_EQ(P().chart.chartRange, 0.03125);
    EXPECT_TRUE(P().displayTimer.Running());
    d[ctl::ScalePresetPanel].Show();
    for (const ControlId passed : {ctl::ScaleSixteenth, ctl::ScaleEighth}) d[passed].SetFocus();
    EXPECT_EQ(d[ctl::ScaleSixteenth].Back(), colours::kLightOrange);

    d.Press(ctl::Scale2);
    for (int press = 0; press < 13; ++press) d.Press(ctl::PresetZoomOut);
    EXPECT_EQ(P().chart.chartRange, 4096);
    EXPECT_TRUE(chart::TheEngine(P()).ChartBoundariesShown());
    d.Press(ctl::Scale2);
    EXPECT_FALSE(chart::TheEngine(P()).ChartBoundariesShown());
}

TEST_F(ChartView, TurningTheChartKeepsTheScalePresetMarked) {
    for (const ControlId preset : {ctl::ScaleQuarter, ctl::Scale4}) {
        d[ctl::ScalePresetPanel].Show();
        d.Press(preset);
        d.Key(key::F(3));
        EXPECT_EQ(d[preset].Back(), colours::kLightOrange);
    }
}

TEST_F(ChartView, ThePanelMarksThePresetInViewWhateverHasChangedTheRange) {
    d.Press(ctl::Scale16);
    View(kDemoPlace, 0.5);  // as "Center on WP" does
    for (const int x : {0, 1}) d.MouseMove(d[ctl::ChartToolsTab].ScreenPlace().center() + QPoint(x, 0));
    EXPECT_EQ(d[ctl::Scale16].Back(), colours::kLightGrey);
    EXPECT_EQ(d[ctl::Scale1].Back(), colours::kLightOrange);
}

TEST_F(ChartView, InCourseUpAZoomMarksThePresetThatNamesItsRange) {
    const auto choose = [this](ControlId preset) {
        for (const int x : {0, 1}) d.MouseMove(d[ctl::ChartToolsTab].ScreenPlace().center() + QPoint(x, 0));
        d.Click(preset);
    };
    d.Key(key::F(3));
    choose(ctl::Scale4);
    const std::pair<int, ControlId> steps[] = {
        {key::kPageUp, ctl::Scale2}, {key::kPageUp, ctl::Scale1}, {key::kPageDown, ctl::Scale2}};
    for (const auto& [key, preset] : steps) {
        d.MouseMove(Screen({400, 400}));
        d.Key(key);
        const double range = P().chart.chartRange;
        EXPECT_EQ(d[preset].Back(), colours::kLightOrange) << range;
        choose(preset);
        EXPECT_EQ(P().chart.chartRange, range);
    }
}

TEST_F(ChartView, TheTidePanelStandsOnlyBesideStations) {
    namespace form = ctl::FormLayersOnOff;
    const auto changeLayer = [this] {
        d.Press(ctl::BarEditLayerSet);
        d.Click(form::TideAndCurrentsLayer);
        d.Click(form::SaveButton);
    };
    const std::pair<const char*, std::function<void()>> detours[] = {
        {"right hold",
         [this] {
             d.MouseMove(Screen({300, 300}));
             d.MouseDown(Screen({300, 300}), MouseButton::Right);
             d.Run(1);
             d.MouseUp(P().pointer.Position());
         }},
        {"idle minute",
         [this] {
             d.Run(70);
             EXPECT_TRUE(P().common.mouseParked);
             d.MouseMove(Screen({400, 400}));
         }},
        {"normal window",
         [this] {
             for (const WindowState state : {WindowState::Normal, WindowState::FullScreen})
                 d.Do([&] { P().ui.SetState(state); });
         }},
        {"layer off and on",
         [&] {
             changeLayer();
             EXPECT_FALSE(d[ctl::TidePredictionPanel].Visible());
             changeLayer();
         }},
    };
    if (P().chart.tidesOn) changeLayer();
    changeLayer();
    const auto expect = [&](bool shown, const char* view) {
        EXPECT_EQ(d[ctl::TidePredictionPanel].Visible(), shown) << view;
        for (const auto& [name, detour] : detours) {
            detour();
            EXPECT_EQ(d[ctl::TidePredictionPanel].Visible(), shown) << view << ", " << name;
        }
    };
    expect(true, "near");
    d.Press(ctl::Scale64);
    expect(false, "far");
    d.Press(ctl::Scale2);
    d.Key(key::F(3));
    expect(false, "course-up");
}

TEST_F(ChartView, WithTheViewAheadTheBoatStandsAtItsTarget) {
    P().chart.viewAheadOn = true;
    P().navigation.boatCog = 90;
    View(kDemoPlace, 1);
    d.Press(ctl::PresetFindBoat);
    const QPoint target = chart::ViewAheadTarget(P());
    EXPECT_LT(target.x(), chart::ChartSize(P()).width() / 2 - 200);
    EXPECT_LE((PixelOf(kDemoPlace) - target).manhattanLength(), 3);
}

TEST_F(ChartView, EveryZoomByKeyKeepsTheBoatAtItsTargetUnlessTheUserHasMovedTheView) {
    P().chart.viewAheadOn = true;
    P().navigation.boatCog = 90;
    for (const char* orientation : {"north up", "course up"}) {
        SCOPED_TRACE(orientation);
        d.Click(ctl::FindBoatLabel);
        const QPoint before = PixelOf(kDemoPlace);
        for (int press = 0; press < 3; ++press) d.Key(key::kPageUp);
        EXPECT_LE((PixelOf(kDemoPlace) - before).manhattanLength(), 6);
        for (int press = 0; press < 3; ++press) d.Key(key::kPageDown);
        d.Key(key::F(3));
    }
    d.Drag(Screen({500, 300}), Screen({400, 300}));
    const Position middle = PlaceAt(chart::ChartCentre(P()));
    d.Key(key::kPageUp);
    EXPECT_LE((PixelOf(middle) - chart::ChartCentre(P())).manhattanLength(), 6);
    d.Key(key::F(3));
    d.Do([this] { menu::DoCommand(P(), menu::Command::EditRoute); });
    d.Do([&] { chart::CentreChart(P(), middle); });
    d.Key(key::kPageUp);
    EXPECT_LE((PixelOf(middle) - chart::ChartCentre(P())).manhattanLength(), 6) << "where the route is drawn";
}

// Pixels and positions are rounded differently at each place.
TEST_F(ChartView, CloseUpTheViewCountsAsTheBoatsOwnWhereverSheIs) {
    TurnCourseUp(137);
    View(kDemoPlace, 1.0 / 32);
    for (int step = 0; step < 300; ++step) {
        P().navigation.SetBoat({kDemoPlace.lon + 7 * step, kDemoPlace.lat + 11 * step});
        d.Do([this] { chart::CentreOnBoat(P()); });
        ASSERT_TRUE(chart::IsBoatsView(P(), false)) << "in step " << step;
    }
}

TEST_F(ChartView, InfoInAnOverZoomThatCannotBeLeftEnds) {
    Exports().klIsOverZoomed = [] { return 1; };
    Exports().klCentreAtRange = [](double, double, double) { return 0; };
    d.Do([this] { mouse::ShowInfoAtPressPoint(P()); });
    EXPECT_THAT(d.Question().toStdString(), testing::HasSubstr("must zoom out of OverZoom"));
    d.Answer(true);
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_TRUE(P().displayTimer.Running());
}

TEST_F(ChartView, ASavedLayerSetReachesItsFileAndTheEngine) {
    namespace form = ctl::FormLayersOnOff;
    double depth = 0;
    Exports().klSetSafetyDepth = [&depth](double sent) { return depth = sent, 1; };
    d.Press(ctl::BarEditLayerSet);
    for (const ControlId option :
         {form::Group1On, form::Group2Off, form::Group3On, form::Group4On, form::Group5Off, form::Group6On}) {
        d.Click(option);
    }
    d[form::SafetyDepth].SetText("5");
    d.Click(form::SaveButton);
    EXPECT_EQ(d.base.Read("DataEN/Layer1.txt"), "1111000011111111111000011111105\r\n");
    const chart::Engine& engine = chart::TheEngine(P());
    for (const int off : {12, 13, 14, 37, 38, 112, 140, 143, 158}) EXPECT_FALSE(engine.IsLayerOn(off)) << off;
    for (const int on : {256, 257, 258}) EXPECT_TRUE(engine.IsLayerOn(on)) << on;
    EXPECT_EQ(depth, 5);

    d.Press(ctl::BarEditLayerSet);
    d.Click(form::DepthContoursLayer);
    d.Click(form::SaveButton);
    EXPECT_TRUE(engine.IsLayerOn(37));
    EXPECT_FALSE(engine.IsLayerOn(38));

    d.base.Write("DataEN/Layer3.txt", "0000100000");
    d.Press(ctl::TabLayerSet3);
    EXPECT_TRUE(engine.IsLayerOn(38));
    EXPECT_FALSE(P().chart.tidesOn);
    EXPECT_FALSE(d[form::Window].Loaded());
}

TEST_F(ChartView, AGroupOfLayersGoesOffAgainAfterOneWasTicked) {
    namespace form = ctl::FormLayersOnOff;
    d.Press(ctl::BarEditLayerSet);
    for (const ControlId press : {form::Group1Off, form::ObstructionRockLayer, form::Group1Off}) d.Click(press);
    d.ClickAt(Screen({800, 300}));  // beside the window
    EXPECT_TRUE(d[form::Window].Visible());
    EXPECT_FALSE(d[form::ObstructionRockLayer].Checked());
}

TEST_F(ChartView, ALayerFileThatADiskHasEmptiedHidesNoDanger) {
    const chart::Engine& engine = chart::TheEngine(P());
    for (const QByteArray& bytes : {QByteArray(), QByteArray(33, '\0'), QByteArray("\r\n")}) {
        d.base.Write("DataEN/Layer1.txt", bytes);
        d.Key(key::kEscape);
        for (const int on : {38, 88, 94, 124, 140, 176}) EXPECT_TRUE(engine.IsLayerOn(on)) << on;
    }
}

TEST_F(ChartView, F3AtEitherEndOfTheScaleTurnsTheChartAtOnce) {
    int draws = 0;
    Count(Exports().klDrawView, draws);
    P().chart.viewAheadOn = false;
    for (const double range : {1.0 / 32, 4096.0}) {
        for (int press = 0; press < 2; ++press) {
            View(kDemoPlace, range);
            P().navigation.SetBoat(PlaceAt(chart::ChartCentre(P()) + QPoint(90, 0)));
            draws = 0;
            d.Key(key::F(3));
            EXPECT_GE(draws, 1);
            EXPECT_LE((PixelOf(P().navigation.Boat()) - chart::ChartCentre(P())).manhattanLength(), 3)
                << range << ' ' << press;
        }
    }
}

TEST_F(ChartView, TheManOverboardPositionDriftsAndLeadsTheRoute) {
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([this] { return P().marks.mobActive; }, 10));
    d.Do([this] {
        d[ctl::MobDriftSpeed].SetValue(10);  // a knot
        d[ctl::MobDriftDirection].SetValue(90);
    });
    const Position start = P().marks.MobTrackPosition(P().marks.mobFallPoint);
    d.Run(60 - P().clock.SecondsSince(P().marks.mobAlarmAt));
    Redraw();
    const common::Leg drift = common::CourseDistance(start, P().routes.PlaceOf(1));
    EXPECT_NEAR(drift.distance, 1.0 / 60, 0.0005);
    EXPECT_EQ(drift.WholeCourse(), 90);
}

TEST_F(ChartView, InASearchEveryChangeOfViewShowsThePersonsPlaceAtOnceAsItStays) {
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([this] { return P().marks.mobActive; }, 10));
    for (int i = 1; i < 20; ++i) {
        P().navigation.SetBoat({kDemoPlace.lon, kDemoPlace.lat + 300 * i});
        d.Run(5);
    }
    P().routes.showNumbers = false;
    const std::function<void()> changes[] = {
        [this] { View(P().navigation.Boat(), 1); },
        [this] { d.Press(ctl::PresetZoomIn); },
        [this] { d.Press(ctl::PresetZoomOut); },
        [this] { d.Do([this] { chart::Pan(P(), chart::kPanDown); }); },
        [this] { TurnCourseUp(180); },
    };
    for (const auto& change : changes) {
        change();
        const QImage first = Picture();
        const QPoint person = PixelOf(P().routes.PlaceOf(1));
        EXPECT_EQ(d.Pixel(Screen(person + QPoint(30, 0))), colours::kDarkRed);
        d.Do([this] { chart::RedrawInFull(P()); });
        EXPECT_EQ(Picture(), first) << &change - changes;
    }
}

TEST_F(ChartView, AMarksAlarmZoneShowsAlsoFromOutsideAndAHiddenMarkCannotBeClicked) {
    View(kDemoPlace, 1);
    const int mark = AddMark(PlaceAt({300, 300}));
    P().marks.markRecords[mark].AlarmRadius = 0.4F;
    const int radius = int(0.4 * P().chart.pixelsPerMile);
    View(PlaceAt(chart::ChartCentre(P()) + QPoint(350, 0)), 1);
    const QPoint at = PixelOf(P().marks.markRecords[mark].Place());
    ASSERT_LT(at.x(), -20);
    EXPECT_EQ(d.Pixel(Screen(at + QPoint(radius, 0))), colours::kOrange);

    View(kDemoPlace, 1);
    const QPoint hidden = PixelOf(P().marks.markRecords[mark].Place());
    ASSERT_TRUE(chart::FindHitBox(P(), chart::HitType::Mark, hidden));
    d[ctl::ShownMarkTypes[P().marks.markRecords[mark].Type]].SetChecked(false);
    View(kDemoPlace, 1);
    d.ClickAt(Screen(hidden));
    EXPECT_FALSE(d[ctl::FormFloatMenu::Window].Visible());
}

TEST_F(ChartView, TheMagnifierEnlargesWhatIsUnderThePointer) {
    d.MouseMove(Screen(PixelOf(kDemoPlace) + QPoint(-3, 0)));
    d.Run(0.15);
    const Canvas& shot = d[ctl::FormMagnify::LivePicture].Surface();
    for (const int x : {-30, -4, 8}) {
        EXPECT_EQ(shot.Pixel({103 + 2 * x, 103}), chart::ChartCanvas(P()).Pixel(PixelOf(kDemoPlace) + QPoint(x, 0)))
            << x;
    }
}

TEST_F(ChartView, TheMagnifierRestsUnderThePointer) {
    d.Press(ctl::MagnifierToolButton);
    for (const bool readout : {false, true}) {
        P().common.showMousePanel = readout;
        for (const ControlId part : {ctl::FormMagnify::Title, ctl::FormMagnify::LivePicture}) {
            d.MouseMove(Screen({500, 300}));
            d.Run(0.2);
            ASSERT_TRUE(d[ctl::FormMagnify::LivePicture].Visible());
            d.MouseMove(d[part].ScreenPlace().center());
            d.Run(0.2);
            EXPECT_TRUE(d[ctl::FormMagnify::IdlePicture].Visible()) << readout << d[part].Name().toStdString();
        }
    }
}

TEST_F(ChartView, TheMagnifierComesAndGoesAsItsOptionsSay) {
    namespace form = ctl::FormMagnify;
    const auto backOnChart = [this] {
        for (const int x : {500, 501}) d.MouseMove(Screen({x, 300}));
        const QRect place = d[form::Window].Visible() ? d[form::Window].ScreenPlace() : QRect();
        return place.right() > 0;
    };
    const auto options = [this] {
        return std::pair(d[ctl::MagnifierOption].Checked(), d[ctl::MagnifierZoomOnlyOption].Checked());
    };
    d.Do([this] { help::ShowMouseHelpWindow(P()); });
    EXPECT_FALSE(backOnChart());
    EXPECT_EQ(options(), std::pair(true, true));

    d.Press(ctl::MagnifierToolButton);
    EXPECT_TRUE(backOnChart());
    EXPECT_EQ(options(), std::pair(true, false));
    EXPECT_EQ(d[form::Window].Bottom(), d[ctl::FormMouseHelp::Window].Top());

    d.Do([this] { menu::DoCommand(P(), menu::Command::OpenSettings); });
    d.Do([this] { settings::ShowTab(P(), settings::Tab::Chart); });
    d.Click(ctl::MagnifierOption);
    d.Key(key::kEscape);
    EXPECT_FALSE(backOnChart());
    EXPECT_EQ(options(), std::pair(false, false));

    d.Press(ctl::MagnifierToolButton);
    EXPECT_TRUE(backOnChart());
    d.Click(form::CloseButton);
    EXPECT_FALSE(backOnChart());
    EXPECT_EQ(options(), std::pair(true, true));
}

}  // namespace
}  // namespace zarvo::test
