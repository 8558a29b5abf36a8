// Whatever is open, the boat's symbol lies where she is. The view goes with her, or stands under what needs that.
#include <numbers>

#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"
#include "program/helm/helm.h"
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"
#include "tests/program/trial/sea.h"

namespace zarvo::test {
namespace {

constexpr QPoint kOpenSea{300, 250};

enum class View { Follows, Stands, Either };

struct Opened {
    const char* name;
    void (*open)(Driver&);
    View view;
};

void Shift(Driver& d, int code) { d.Key({.code = code, .shift = true}); }
void PointAt(Driver& d, int routePoint) {
    const QPoint pixel = chart::PositionToPixel(d.P(), d.P().routes.PlaceOf(routePoint));
    d.MouseMove(d.On(ctl::ChartPicture, pixel));
}
void Drag(Driver& d, QPoint from, MouseButton button) {
    d.MouseMove(from);
    d.MouseDown(from, button);
    for (const int step : {60, 120}) d.MouseMove(from + QPoint(step, step / 2));
}

const Opened kOpened[] = {
    {"nothing", [](Driver&) {}, View::Follows},
    {"a manager", [](Driver& d) { ClickInMenu(d, {"WAYPOINT", "Find waypoints"}); }, View::Follows},
    {"a question about something else", [](Driver& d) { ClickInMenu(d, {"LOG", "Track / Log"}); }, View::Follows},
    {"a question about a place",
     [](Driver& d) {
         d.MouseMove(kOpenSea);
         Shift(d, 'G');
     },
     View::Stands},
    {"a question about a route point",
     [](Driver& d) {
         Shift(d, 'E');
         PointAt(d, 2);
         d.Key(key::kBackspace);
     },
     View::Stands},
    {"the waypoint editor",
     [](Driver& d) {
         d.MouseMove(kOpenSea);
         Shift(d, 'Q');
     },
     View::Stands},
    {"waypoint mode", [](Driver& d) { ClickInMenu(d, {"WAYPOINT", "Waypoint Mode"}); }, View::Stands},
    {"a route point carried by a key",
     [](Driver& d) {
         Shift(d, 'E');
         PointAt(d, 2);
         d.Key(key::kEnter);
     },
     View::Stands},
    {"placing the boat", [](Driver& d) { d.Do([&d] { navigation::BeginPlacingBoat(d.P()); }); }, View::Stands},
    {"a button held",
     [](Driver& d) {
         d.MouseMove(kOpenSea);
         d.MouseDown(kOpenSea);
     },
     View::Either},
    {"the chart dragged", [](Driver& d) { Drag(d, kOpenSea, MouseButton::Left); }, View::Either},
    {"a bearing dragged", [](Driver& d) { Drag(d, kOpenSea, MouseButton::Right); }, View::Either},
    {"a line dragged from the boat",
     [](Driver& d) { Drag(d, d.On(ctl::ChartPicture, chart::BoatPixel(d.P())), MouseButton::Left); }, View::Either},
    {"the icon menu", [](Driver& d) { d.ClickAt(kOpenSea, MouseButton::Right); }, View::Either},
};

class ThePicture : public ProgramTest {
protected:
    ThePicture() {
        d.eachSecond = [this] { sea.Advance(); };
        d.StartOnGps(kGpsPort);
        p.routes.showAutopilotMessages = false;
    }

    void GiveRoute(const std::vector<QPoint>& pixels) {
        std::vector<routes::RoutePointRecord> points;
        for (const QPoint pixel : pixels) points.push_back(routes::PointAt(chart::PixelToPosition(p, pixel)));
        p.routes.Replace(points);
        p.routes.needsSaving = false;
    }
    bool IsSeen(Position place) { return chart::IsInPicture(p, chart::PositionToPixel(p, place)); }

    /// Her hull is a stroke of her colour.
    bool ShowsBoat() {
        constexpr int kReach = 8, kPartOfHull = 60;
        const QPoint at = chart::PositionToPixel(p, sea.Boat());
        const QImage& picture = chart::ChartCanvas(p).Image();
        int seen = 0;
        for (int y = at.y() - kReach; y <= at.y() + kReach; ++y)
            for (int x = at.x() - kReach; x <= at.x() + kReach; ++x)
                seen += picture.valid(x, y) && (picture.pixel(x, y) & colours::kWhite) == p.chart.boatColour;
        return seen >= kPartOfHull;
    }

    bool HasRotated(double since) { return common::AngleDifference(p.chart.chartRotation, since) > 0; }
    bool IsFollowing() {
        constexpr int kTwentySecondsOn = 60;  // pixels
        return common::IsWithin(chart::BoatPixel(p), chart::ChartCentre(p), kTwentySecondsOn) &&
               (!p.chart.courseUp || common::AngleDifference(p.chart.chartRotation, p.navigation.boatCog) <= 10);
    }

    Sea sea{d.serial};
    Program& p = d.P();
};

TEST_F(ThePicture, ShowsTheBoatWhereSheIsWhateverIsOpen) {
    for (const bool courseUp : {false, true}) {
        for (const Opened& opened : kOpened) {
            SCOPED_TRACE(std::string(opened.name) + (courseUp ? ", course up" : ", north up"));
            d.Key(key::kEscape);
            if (p.pointer.Held() != MouseButton::None) d.MouseUp(p.pointer.Position());
            if (courseUp) Shift(d, 'C');
            GiveRoute({{200, 600}, {500, 200}, {800, 600}});
            d.Run(2);
            opened.open(d);
            d.Run(1);
            const chart::View view = chart::PresentView(p);
            const double rotation = p.chart.chartRotation;
            for (int second = 1; second <= 120; ++second) {
                d.Run(1);
                ASSERT_TRUE(ShowsBoat()) << "in second " << second;
            }
            EXPECT_TRUE(opened.view != View::Follows || IsFollowing());
            EXPECT_TRUE(opened.view != View::Stands || !(chart::HasViewMoved(p, view) || HasRotated(rotation)));
        }
    }
}

TEST_F(ThePicture, HasTheWholeLineThatIsAskedAboutAndThenTheBoat) {
    const Position far{5'600'000, 60'400'000};  // 10 miles
    struct {
        const char* name;
        std::function<void()> begin;
    } const commands[] = {
        {"a waypoint",
         [&] {
             p.marks.currentMark = p.marks.Append({.Lon = far.lon, .Lat = far.lat, .Name = "Far"});
             d.Do([this] { marks::GoToCurrentMark(p); });
         }},
        {"a route point",
         [&] {
             p.routes.selectedPoint = 2;
             d.Do([this] { menu::DoCommand(p, menu::Command::SelectNextRoutePoint); });
         }},
        {"the next route point", [&] { Shift(d, 'N'); }},
    };
    for (const auto& [name, begin] : commands) {
        for (const bool yes : {false, true}) {
            SCOPED_TRACE(std::string(name) + (yes ? ", yes" : ", no"));
            d.Key(key::kEscape);
            const double range = p.chart.chartRange;
            p.routes.Replace(std::vector{routes::PointAt(sea.Boat()), routes::PointAt(far)});
            p.routes.needsSaving = false;
            begin();
            while (d.QuestionOpen() && !Asks("save")) {
                EXPECT_TRUE(IsSeen(sea.Boat()) && IsSeen(far)) << Question();
                EXPECT_TRUE(Asks("Rocks may not show from so far out.")) << Question();
                d.Run(30);
                d.Answer(yes);
            }
            if (d.QuestionOpen()) d.Answer(false);
            d.Run(1);
            EXPECT_TRUE(ShowsBoat() && IsSeen(sea.Boat()));
            EXPECT_EQ(p.chart.chartRange, range);
        }
    }
}

TEST_F(ThePicture, HasNoOldReadingOfTheLineOnItOnceSheGoes) {
    p.routes.autopilotSettingsSaved = true;
    d.MouseMove(kOpenSea);
    Shift(d, 'G');
    d.Answer(true);
    ASSERT_TRUE(Asks("send steering data")) << Question();
    d.Answer(false);
    d.Run(60);
    EXPECT_FALSE(d[ctl::FormBearing::Window].Visible()) << d[ctl::FormBearing::DistanceText].Caption().toStdString();
}

// On a touch screen nothing holds the pointer on the question.
TEST_F(ThePicture, HasTheBoatAfterAGoToAlsoWhenAFingerHasZoomedInUnderTheQuestion) {
    p.marks.currentMark = p.marks.Append({.Lon = 5'600'000, .Lat = 60'400'000, .Name = "Far"});
    d.Do([this] { marks::GoToCurrentMark(p); });
    for (int press = 0; press < 3; ++press) d.Click(ctl::ZoomInPicture);
    d.Answer(true);
    if (d.QuestionOpen()) d.Answer(false);
    d.Run(5);
    EXPECT_TRUE(IsSeen(sea.Boat()));
}

TEST_F(ThePicture, GoesOnWithTheBoatWhenSheLeavesItRightAfterAHeldPress) {
    for (int steps = 0; steps < 6; ++steps) d.Key(key::kPageUp);
    const QPoint centre = chart::ChartCentre(p);
    for (const QPoint edge :
         {QPoint(0, centre.y()), QPoint(0, -centre.y()), QPoint(centre.x(), 0), QPoint(-centre.x(), 0)}) {
        d.Do([&] { chart::CentreChartAtPixel(p, chart::BoatPixel(p) + edge * 19 / 20); });
        d.Run(1);
        ASSERT_TRUE(IsSeen(sea.Boat()));
        d.MouseDown(kOpenSea, MouseButton::Right);
        d.Run(1.5);
        EXPECT_TRUE(p.mouse.holdZoomActive);
        d.MouseUp(kOpenSea);
        d.Run(10);
        EXPECT_TRUE(IsSeen(sea.Boat())) << edge.x() << ", " << edge.y();
    }
}

TEST_F(ThePicture, StaysWhereTheUserLooksUntilNobodyHasTouchedAnythingForFiveMinutes) {
    for (const bool besideManager : {false, true}) {
        SCOPED_TRACE(besideManager);
        d.Key(key::kEscape);
        if (besideManager) ClickInMenu(d, {"WAYPOINT", "Find waypoints"});
        const Position near{sea.Boat().lon, sea.Boat().lat + 15'000};  // so that she stays in the picture
        d.Do([&] { chart::CentreChart(p, near); });
        d.MouseMove(kOpenSea);
        const chart::View shown = chart::PresentView(p);
        d.Run(280);
        EXPECT_EQ(chart::HasViewMoved(p, shown), !besideManager);
        d.Run(50);
        EXPECT_TRUE(IsFollowing());

        d.Do([&] { chart::CentreChart(p, {5'600'000, 60'400'000}); });
        d.MouseMove(kOpenSea + QPoint(30, 0));
        d.Run(280);
        EXPECT_FALSE(IsSeen(sea.Boat()));
        d.Run(30);
        EXPECT_TRUE(IsFollowing());
    }
}

TEST_F(ThePicture, ComesBackInTimeThoughTheDesktopTellsOfTheParkedPointer) {
    d.Do([&] { chart::CentreChart(p, {5'600'000, 60'400'000}); });
    d.MouseMove(kOpenSea);
    ASSERT_TRUE(d.RunUntil([this] { return p.common.mouseParked; }, 70));
    d.MouseMove(p.pointer.Position());
    d.Run(250);
    EXPECT_TRUE(IsSeen(sea.Boat()));
}

TEST_F(ThePicture, ComesBackInTimeThoughTheDesktopTellsOfThePointerThatAnAlarmZoneHasMoved) {
    d.Do([&] { chart::CentreChart(p, {5'600'000, 60'400'000}); });
    d.MouseMove(kOpenSea);
    d.Run(200);
    const Position boat = sea.Boat();
    d.Do([&] { marks::StoreNewMark(p, {.Lon = boat.lon, .Lat = boat.lat, .AlarmRadius = 0.5F, .Name = "Rock"}); });
    ASSERT_TRUE(d.RunUntil([this] { return p.ui.At(p.pointer.Position()) == &d[ctl::AlarmZoneText]; }));
    d.MouseMove(p.pointer.Position());
    d.Run(120);
    EXPECT_TRUE(IsSeen(sea.Boat()));
}

TEST_F(ThePicture, GoesWithTheBoatBesideAManagerThatHasOnlyZoomed) {
    d.Key(key::kEscape);
    ClickInMenu(d, {"ROUTE", "Find Routes"});
    d.Run(30);
    for (int press = 0; press < 3; ++press) d.Click(ctl::RoutesZoomInButton);
    for (int second = 1; second <= 240; ++second) {
        d.Run(1);
        ASSERT_TRUE(IsSeen(sea.Boat())) << "in second " << second;
    }
}

TEST_F(ThePicture, IsHersAtOnceInASearchWhateverWasOpen) {
    for (const Opened& opened : kOpened) {
        SCOPED_TRACE(opened.name);
        d.Key(key::kEscape);
        if (p.pointer.Held() != MouseButton::None) d.MouseUp(p.pointer.Position());
        GiveRoute({{200, 600}, {500, 200}, {800, 600}});
        opened.open(d);
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        ASSERT_TRUE(p.marks.mobActive);
        d.Run(60);
        EXPECT_TRUE(ShowsBoat() && IsFollowing());
        while (d.QuestionOpen()) d.Answer(false);
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
    }
}

TEST_F(ThePicture, GoesWithTheHandThatDragsItInASearch) {
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    d.Run(5);
    Drag(d, kOpenSea, MouseButton::Left);
    const chart::View held = chart::PresentView(p);
    d.Run(40);
    EXPECT_FALSE(chart::HasViewMoved(p, held));
}

TEST_F(ThePicture, StandsUnderAnOpenEditorAgainOnceTheSearchIsOver) {
    d.MouseMove(kOpenSea);
    Shift(d, 'Q');
    for (const bool searching : {true, false}) {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        ASSERT_EQ(p.marks.mobActive, searching);
    }
    while (d.QuestionOpen()) d.Answer(false);
    ASSERT_TRUE(d[ctl::MarkEditor].Visible());
    const chart::View view = chart::PresentView(p);
    d.Run(60);
    EXPECT_FALSE(chart::HasViewMoved(p, view));
}

TEST_F(ThePicture, ShowsAnOpenWaypointOnlyWhereItIsWhenTheChartTurns) {
    // Of the points on its outer ring, in tenths.
    const auto ringed = [this](QPoint at) {
        constexpr int kRadius = 90, kTenths = 10;
        int black = 0;
        for (int i = 0; i < kTenths; ++i) {
            const double angle = 2 * std::numbers::pi * i / kTenths;
            const QPoint point = at + QPointF(kRadius * std::cos(angle), kRadius * std::sin(angle)).toPoint();
            black += chart::ChartCanvas(p).Image().pixelColor(point) == Qt::black;
        }
        return black;
    };
    d.MouseMove(kOpenSea);
    Shift(d, 'Q');
    const auto at = [this] { return chart::PositionToPixel(p, p.marks.CurrentMark()->Place()); };
    const QPoint before = at();
    EXPECT_GE(ringed(before), 8);
    d.Do([this] { helm::ToggleSwitch(p, common::Switch::CourseUp); });
    ASSERT_FALSE(common::IsWithin(at(), before, 10));
    EXPECT_GE(ringed(at()), 8);
    EXPECT_LE(ringed(before), 3);
}

TEST_F(ThePicture, GoesOnUnderAFingerThatIsForgottenOnIt) {
    GiveRoute({{200, 600}, {500, 200}});
    Shift(d, 'E');
    const QPoint leg = d.On(ctl::ChartPicture, {350, 400});
    d.MouseMove(leg);
    d.MouseDown(leg);
    ASSERT_EQ(p.routes.pointCount, 3);
    const std::string time = Caption(ctl::ClockLabel), latitude = Caption(ctl::BoatLatitude);
    d.Run(50);
    EXPECT_NE(Caption(ctl::ClockLabel), time);
    EXPECT_NE(Caption(ctl::BoatLatitude), latitude);
    EXPECT_EQ(p.routes.pointCount, 3);
    d.Run(15);
    EXPECT_EQ(p.routes.pointCount, 2) << "nobody wanted a point there";
    d.MouseUp(leg);
    EXPECT_EQ(p.routes.pointCount, 2);
}

}  // namespace
}  // namespace zarvo::test
