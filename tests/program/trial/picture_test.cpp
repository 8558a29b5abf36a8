// Whatever is open, the boat's symbol lies where she is. The view goes with her, or stands under what needs that.
#include "program/chart/chart.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/state.h"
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
    {"a manager", [](Driver& d) { ClickInMenu(d, {2, 2}); }, View::Follows},
    {"a question about something else", [](Driver& d) { ClickInMenu(d, {4, 1}); }, View::Follows},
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
    {"waypoint mode", [](Driver& d) { ClickInMenu(d, {2, 1}); }, View::Stands},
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

    void GiveRoute() {
        const auto place = [this](QPoint pixel) { return routes::PointAt(chart::PixelToPosition(p, pixel)); };
        p.routes.Replace(std::vector{place({200, 600}), place({500, 200}), place({800, 600})});
        p.routes.needsSaving = false;
    }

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
        constexpr int kTwentySecondsOn = 30;  // pixels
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
            if (courseUp) Shift(d, 'C');
            GiveRoute();
            d.Run(2);
            opened.open(d);
            d.Run(1);
            const chart::View view = chart::PresentView(p);
            const double rotation = p.chart.chartRotation;
            for (int second = 1; second <= 120; ++second) {
                d.Run(1);
                ASSERT_TRUE(ShowsBoat()) << "in second " << second;
            }
            if (opened.view == View::Stands) EXPECT_FALSE(chart::HasViewMoved(p, view) || HasRotated(rotation));
            if (opened.view == View::Follows) EXPECT_TRUE(IsFollowing());
        }
    }
}

}  // namespace
}  // namespace zarvo::test
