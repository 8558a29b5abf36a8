// The icon menu's actions at a point of the chart: information, and a new waypoint.
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/marks/marks.h"
#include "program/mouse/mouse.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr int kDotRadius = 6;
constexpr Pen kDotPen{colours::kBlue, 6};

// False when the engine refuses a wider view.
bool ZoomOutOfOverZoom(Program& p) {
    while (TheEngine(p).IsOverZoomed()) {
        const double before = RefreshChartRange(p);
        p.ui[ctl::IconZoomOut].Press();
        if (RefreshChartRange(p) <= before) return false;
    }
    return true;
}

void ShowInfoAfterZoomingOut(Program& p) {
    const Position place = XYtoLonLat(p, mouse::PressPoint(p));
    if (!common::Ask(p, {"Zarvo må zoome ut av OverZoom modus for å vise informasjonen. OK?",
                         "Zarvo must zoom out of OverZoom mode to get the information. OK?"}) ||
        !ZoomOutOfOverZoom(p)) {
        return;
    }
    mouse::SetPressPoint(p, LonLatToXY(p, place));
    p.ui[ctl::IconInfo].Press();
}

bool ShowSiteAt(Program& p, QPoint at) {
    return TheEngine(p).HasServices() && (panels::ShowTideStationAt(p, at) || panels::ShowCurrentStationAt(p, at) ||
                                          panels::ShowPortInfoAtPoint(p, at));
}

}  // namespace

bool ShowInfoAtPressPoint(Program& p) {
    p.ui[ctl::FormIconMenu::Window].Unload();
    const QPoint at = mouse::PressPoint(p);
    if (TheEngine(p).IsOverZoomed()) {
        ShowInfoAfterZoomingOut(p);
    } else if (ShowSiteAt(p, at) || panels::ShowServiceInfoAt(p, at)) {
        common::PutMouseHelpAside(p);
        PutMagnifierAside(p);
    }
    return true;
}

bool OfferNewWaypoint(Program& p) {
    p.ui[ctl::FormIconMenu::Window].Unload();
    if (!p.marks.gbShowMarks) p.ui[ctl::ShowMarksButton].Press();
    const QPoint at(p.mouse.gaPressX[kIconMenuView], p.mouse.gaPressY[kIconMenuView]);
    if (marks::IsMarkPanelOpen(p) || marks::FindMark(p, at.x(), at.y())) return false;

    RingMarkPlace(p, at);
    DrawCircle(p, at, kDotRadius, kDotPen);
    p.chart.DontClean = true;  // the mark editor lets go of the view again
    if (common::Ask(p, {"Vil du lage et merke her?", "Do you want to create a waypoint here?"})) {
        NewWaypointAt(p, at);
    } else {
        p.chart.DontClean = false;
        DrawTheChart(p);
    }
    return false;
}

void NewWaypointAt(Program& p, QPoint pixel) {
    const Position place = XYtoLonLat(p, pixel);
    if (common::PointNearScreenEdge(p, pixel)) {
        CenterChart(p, place);
        pixel = LonLatToXY(p, place);
    }
    marks::WaypointMode(p, marks::WaypointOperation::New, pixel.x(), pixel.y());
}

}  // namespace zarvo::chart
