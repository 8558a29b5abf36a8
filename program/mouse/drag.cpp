// The pointer's moves over the chart, and what a held button drags.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/hover.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

// Pixels that a drag must have gone.
constexpr int kLeastFromBoat = 3, kLeastForGoToLine = 50, kLeastForFirstBearing = 15;
constexpr int kLastPointWithOwnWindow = 9;

// After an edge pan the bearing window stays with its line's start.
void PanWithBearingWindow(Program& p, int point, bool follows) {
    chart::PanAtChartEdge(p);
    if (!follows || !p.chart.edgePanned || !p.instruments.bearingWindowOpen) return;
    Control& window = p.ui[ctl::FormBearing::Window];
    window.Move(chart::PositionToPixel(p, p.instruments.bearingPoints.at(point)) +
                QPoint(-window.Width() / 2, window.Height() / 2));
}

}  // namespace

void Gesture::Move(const PointerState& pointer) {
    const QPoint at = pointer.at;
    const bool held = pointer.button != MouseButton::None;
    if (!held && p.ui.State() == WindowState::Normal) return;
    RestSurroundings(p);
    if (p.shell.starting) return;
    panels::NarrowPortList(p);
    const MouseButton button = held ? pressButton_ : MouseButton::None;
    if (state.holdZoomActive) {
        FollowWithMagnifier(at, button);
        return;
    }
    p.ui[ctl::PointerParkArea].Hide();
    p.ui[ctl::ToolStripTitle].Show();
    const bool idle = held ? !UnderWay() : marks::IsMarkPanelOpen(p);
    if (p.navigation.gpsSetupOpen || idle || common::IsPopupShown(p)) return;
    p.chart.ResumeMagnifier();
    if (p.tracks.replayRunning || (!held && ClosePanelsLeftBehind(p))) return;

    common::ShowDeadReckoningPanelIfOn(p);
    if ((!held && at == lastMove_) || (held && DragFromBoat(at))) return;
    const bool positionWanted = p.common.showMousePanel || p.ui[ctl::SmallCursorPosition].Visible();
    if (!state.dragging[kChartView] && (button == MouseButton::Left || positionWanted)) chart::ShowMouseLatLon(p, at);
    if (!held) readsLine_ = false;
    if (FindBearingCrossing(p, at)) return;
    if (held)
        DragByMode(at, button);
    else
        Hover(p, at, std::exchange(lastMove_, at));
}

void Gesture::RenewReadout(QPoint at) {
    if (readsLine_) return;
    chart::ShowMouseLatLon(p, at);
    ShowCursorReadout(p, at);
}

void Gesture::DrawLine(QPoint from, QPoint to, Colour colour, bool withCircle) {
    readsLine_ = true;
    instruments::DrawBearingLine(p, from, to, colour, withCircle);
}

void Gesture::FollowWithMagnifier(QPoint at, MouseButton button) {
    if (!zoom_.zoomsOut && p.clock.SecondsSince(state.holdStartedAt) > 1) chart::MoveMagnifierTo(p, at);
    Control& banner = p.ui[ctl::TitleStripText];
    if (zoom_.zoomsOut || p.marks.mobActive) {
        banner.SetCaption(QString());
    } else {
        banner
            .SetCaption(TextPair{"Flytt musen for å se en forstørrelse av det du peker på.",
                                 "Move the mouse to magnify what you are pointing at."})
            .Show();
    }
    if (button == MouseButton::Right && !common::IsWithin(at, lastMove_, 1)) chart::ShowMouseLatLon(p, at);
}

// The line of a go-to.
bool Gesture::DragFromBoat(QPoint at) {
    const QPoint way = at - state.gestureStart;
    if (!p.routes.goToAimsAtPoint || !state.HasMoved(at) || std::abs(way.x()) <= kLeastFromBoat ||
        std::abs(way.y()) <= kLeastFromBoat) {
        return false;
    }
    p.holdTimer.Stop();
    p.routes.CancelGoToMark();
    chart::PanAtChartEdge(p);
    help::ShowMouseHelp(
        p, {"Lag direkterute", "Create Goto"},
        {"Dra musen dit du vil gå\nog slipp musknappen der", "Drag mouse to where you want to go and release button"});
    if (state.HasMoved(at, kLeastForGoToLine)) {
        const QPoint boat = chart::PositionToPixel(p, {state.pressLon[kChartView], state.pressLat[kChartView]});
        DrawLine(boat, at, colours::kBlue, false);
    }
    lastMove_ = at;
    return true;
}

void Gesture::DragByMode(QPoint at, MouseButton button) {
    const bool left = button == MouseButton::Left;
    dragged_ |= state.HasMoved(at);
    switch (state.mouseMode) {
        case MouseMode::PlaceBoat: PanStep(at); break;
        case MouseMode::Normal:
        case MouseMode::AisTarget:
            if (left && !p.routes.goToAimsAtPoint) PanStep(at);
            break;
        case MouseMode::Marks:
            p.holdTimer.Stop();
            if (!state.markPressed) {
                if (left) PanStep(at);
            } else if (dragged_) {
                if (left) state.markDragged = true;
                DrawLine(p.mouse.PressPoint(), at, colours::kBlue, false);
            }
            break;
        case MouseMode::RoutePoint:
            if (left && dragged_) DragRoutePoint(at);
            break;
        case MouseMode::Bearing:
            if (button == MouseButton::Right && !p.ui[ctl::ModePanel].Visible()) DragBearing(at);
            break;
    }
}

void Gesture::DragRoutePoint(QPoint at) {
    p.holdTimer.Stop();
    if (std::exchange(picksRoutePoint_, false)) {
        const int count = p.routes.pointCount;
        const QPoint point = state.PressPoint();
        routes::EditRouteAt(p, point.x(), point.y(), routes::EditButton::Left);
        addedRoutePoint_ = p.routes.pointCount > count;
    }
    if (!p.routes.pointGrabbed) return;
    routes::DrawRouteRubberBand(p, at.x(), at.y(), p.routes.selectedPoint);
    chart::PanAtChartEdge(p);
}

void Gesture::DragBearing(QPoint at) {
    const instruments::State& tool = p.instruments;
    const int last = tool.lastBearingPoint;
    if (tool.movingBearingPoint) {
        const int point = tool.grabbedBearingPoint;
        readsLine_ = true;
        instruments::ShowBearingReadout(p, at, point, colours::kCyan);
        if (dragged_)
            PanWithBearingWindow(p, point > kLastPointWithOwnWindow ? 0 : point - point % 2, p.shell.searchAndRescueOn);
        return;
    }
    if (!dragged_) return;
    if (offBearingChain_) {
        p.holdTimer.Stop();
        instruments::ShowSerialBearingNotice(p);
    } else if (last > 0 || state.HasMoved(at, kLeastForFirstBearing)) {
        p.holdTimer.Stop();
        opensNoMenu_ = true;
        if (last > 0) {
            state.pressLon[kChartView] = tool.bearingPoints.at(last).lon;
            state.pressLat[kChartView] = tool.bearingPoints.at(last).lat;
        }
        const QPoint start = chart::PositionToPixel(p, {state.pressLon[kChartView], state.pressLat[kChartView]});
        DrawLine(start, at, colours::kRed, true);
        PanWithBearingWindow(p, last, true);
    }
}

// The chart is not drawn anew until the release: its saved picture is shifted.
void Gesture::PanStep(QPoint at) {
    if (!dragged_) return;
    state.dragging[kChartView] = true;
    p.holdTimer.Stop();
    if (panAnchor_) {
        chart::TheEngine(p).PaintSavedPicture(chart::ChartCanvas(p), chart::ChartSize(p), at - *panAnchor_);
    } else {
        panAnchor_ = state.gestureStart;
    }
}

}  // namespace zarvo::mouse
