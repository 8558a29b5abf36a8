// The icon menu's actions at a point of the chart: information, and a new waypoint.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/marks/marks.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

constexpr int kDotRadius = 6;
constexpr Pen kDotPen{colours::kBlue, 6};

// False when the engine refuses a wider view.
bool ZoomOutOfOverZoom(Program& p) {
    while (chart::TheEngine(p).IsOverZoomed()) {
        const double before = chart::RefreshChartRange(p);
        chart::ZoomOut(p);
        if (chart::RefreshChartRange(p) <= before) return false;
    }
    return true;
}

void ShowInfoAfterZoomingOut(Program& p) {
    const Position place = chart::PixelToPosition(p, p.mouse.pressPoint);
    if (!common::Ask(p, tr("Zarvo must zoom out of OverZoom mode to get the information. OK?")) ||
        !ZoomOutOfOverZoom(p)) {
        return;
    }
    p.mouse.pressPoint = chart::PositionToPixel(p, place);
    ShowInfoAtPressPoint(p);
}

bool ShowSiteAt(Program& p, QPoint at) {
    return chart::TheEngine(p).HasServices() &&
           (panels::ShowTideStationAt(p, at) || panels::ShowCurrentStationAt(p, at) ||
            panels::ShowPortInfoAtPoint(p, at));
}

bool OfferNewWaypoint(Program& p) {
    p.ui[ctl::FormIconMenu::Window].Unload();
    const Position place = p.mouse.iconMenuPlace;
    if (!marks::SettleMarkPanel(p)) return false;
    if (!p.marks.showMarks) marks::ShowMarks(p, true);
    const QPoint at = chart::PositionToPixel(p, place);
    if (marks::FindMark(p, at.x(), at.y())) return false;

    const auto ringPlace = [&p, place] {
        const QPoint at = chart::PositionToPixel(p, place);
        chart::RingMarkPlace(p, at);
        chart::DrawCircle(p, at, kDotRadius, kDotPen);
    };
    if (common::AskOnChart(p, ringPlace, tr("Do you want to create a waypoint here?"))) {
        NewWaypointAt(p, chart::PositionToPixel(p, place));  // the view may have changed during the question
    } else {
        chart::DrawTheChart(p);
    }
    return false;
}

}  // namespace

void ShowInfoAtPressPoint(Program& p) {
    chart::ActOnView(p, [&p] {
        // The chart may have moved on under the open menu.
        if (p.ui[ctl::FormIconMenu::Window].Loaded())
            p.mouse.pressPoint = chart::PositionToPixel(p, p.mouse.iconMenuPlace);
        p.ui[ctl::FormIconMenu::Window].Unload();
        const QPoint at = p.mouse.pressPoint;
        if (chart::TheEngine(p).IsOverZoomed()) {
            ShowInfoAfterZoomingOut(p);
        } else if (ShowSiteAt(p, at) || panels::ShowServiceInfoAt(p, at)) {
            common::PutMouseHelpAside(p);
            chart::PutMagnifierAside(p);
        }
        return true;
    });
}

void NewWaypointAt(Program& p, QPoint pixel) {
    const Position place = chart::PixelToPosition(p, pixel);
    if (common::PointNearScreenEdge(p, pixel)) {
        chart::CentreChart(p, place);
        pixel = chart::PositionToPixel(p, place);
    }
    marks::WaypointMode(p, marks::WaypointOperation::New, pixel.x(), pixel.y());
}

void ConnectPointActions(Program& p) {
    p.ui[ctl::FormIconMenu::Info].OnMouseUp(common::AnyMouse([&p] { ShowInfoAtPressPoint(p); }));
    p.ui[ctl::FormIconMenu::NewMark].OnMouseUp(
        common::AnyMouse([&p] { chart::ActOnView(p, [&p] { return OfferNewWaypoint(p); }); }));
}

}  // namespace zarvo::mouse
