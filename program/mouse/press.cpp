// The press on the chart: what it completes by itself, and what it records for the rest of the gesture.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/hover.h"
#include "program/mouse/objects.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {

using chart::HitType;

void Gesture::Press(const PointerState& pointer) {
    if (p.shell.starting) {
        if (Control& disclaimer = p.ui[ctl::FormDisclaimer::Window]; disclaimer.Visible()) disclaimer.Raise();
        return;
    }
    const QPoint at = pointer.at;
    const MouseButton button = state.touchCountsAsRight ? MouseButton::Right : pointer.button;
    const bool left = button == MouseButton::Left;
    if (UnderWay() && !state.holdZoomActive) Abandon();  // another button takes back what the first one does
    if ((left && MoveAnchor(at)) || state.holdZoomActive) return;

    // A finger comes down without having hovered, and under a mouse that rests things move on.
    if (IsFullScreen(p) && !IsBlocked(button)) {
        FindObjectUnderPointer(p, at);
        FindBearingCrossing(p, at);
    }
    if (p.marks.waypointManagerOpen && !state.IsOver(HitType::AisTrackEnd)) state.ForgetUnder();
    if (p.common.shiftDown && left && IsFullScreen(p)) {
        if (p.navigation.InGpsMode() || p.routes.routeMode || common::IsQuestionShown(p)) return;
        return OfferToMoveBoat(p, at, colours::kWhite);
    }
    if (IsBlocked(button)) return;
    pressButton_ = button;
    p.displayTimer.Stop();
    state.gestureStart = at;
    dragged_ = opensNoMenu_ = picksRoutePoint_ = addedRoutePoint_ = false;
    if (!p.navigation.placingBoat) return Begin(at, button);
    state.SetPressPoint(at);
    state.SetMouseMode(MouseMode::PlaceBoat);
}

void Gesture::Begin(QPoint at, MouseButton button) {
    RecordPress(at, button);
    if (state.overBoat) {
        SnapPressTo(p.navigation.Boat());
        if (button == MouseButton::Left) {
            p.holdTimer.Stop();
            p.routes.goToAimsAtPoint = !p.routes.routeMode && !p.shell.searchAndRescueOn && !p.marks.mobActive;
            return;
        }
    } else if (state.IsOver(HitType::RoutePoint) && p.instruments.lastBearingPoint == 0) {
        SnapPressTo(p.routes.PlaceOf(state.objectUnder->number));
    }
    state.dragging[kChartView] = false;
    p.instruments.ReleasePoint();
    offBearingChain_ = false;
    if (state.mouseMode == MouseMode::Normal && PressInNormalMode(state.PressPoint(), button)) return;
    if (state.IsOver(HitType::AisTarget)) p.mouse.SetMouseMode(MouseMode::AisTarget);
}

bool Gesture::MoveAnchor(QPoint at) {
    navigation::State& ship = p.navigation;
    if (!navigation::IsAdjustingAnchor(p)) return false;
    const int radius = text::RoundToInt(ship.anchorRadius * p.chart.pixelsPerMile[kChartView]);
    const QPoint anchor = chart::PositionToPixel(p, {ship.anchorLon, ship.anchorLat});
    if (common::ScreenBearing(at, anchor).distance >= static_cast<float>(radius)) return false;

    const Position place = chart::PixelToPosition(p, at);
    ship.anchorLon = place.lon;
    ship.anchorLat = place.lat;
    p.chart.InvalidatePicture();
    chart::FindBoat(p);
    p.ui[ctl::AnchorAdjustHint].SetCaption(TextPair{"Klikk OK når du er fornøyd - eller prøv igjen",
                                                    "Click OK to accept the anchor location or try again"});
    p.ui[ctl::AcceptAnchorButton].Show();
    return true;
}

bool Gesture::IsBlocked(MouseButton button) const {
    return (button == MouseButton::Right && !p.shell.inputReady && !p.routes.routeMode) || p.tracks.replayRunning ||
           p.navigation.gpsSetupOpen || common::IsPopupShown(p);
}

void Gesture::RecordPress(QPoint at, MouseButton button) {
    common::NoteActivity(p);
    state.ForgetRubberBand();
    state.NotePress(kChartView, at, chart::PixelToPosition(p, at));
    p.routes.CancelGoToChartPoint();
    p.routes.CancelGoToMark();
    if (button == MouseButton::Right) StartChartHold(at);
}

void Gesture::SnapPressTo(Position place) {
    p.mouse.SetPressPoint(chart::PositionToPixel(p, place));
    state.pressLon[kChartView] = place.lon;
    state.pressLat[kChartView] = place.lat;
}

void Gesture::StartChartHold(QPoint at) {
    if (const auto place = chart::TheEngine(p).PositionAt(at)) {
        p.chart.zoomCentreLon = place->lon;
        p.chart.zoomCentreLat = place->lat;
    }
    state.holdStartedAt = p.clock.Now();
    if (!p.ui[ctl::ModePanel].Visible() && !p.ui[ctl::ManagerPanel].Visible() && !p.ui[ctl::LogbookPanel].Visible()) {
        p.holdTimer.Start();
    }
}

// True when the press has found its mode.
bool Gesture::PressInNormalMode(QPoint at, MouseButton button) {
    common::ResetPointerBounds(p);
    if (PressOnRoute(at, button) || !UnderWay()) return true;
    if (p.marks.waypointMode) {
        const auto mark = chart::FindHitBox(p, HitType::Mark, state.gestureStart);
        state.markPressed = mark.has_value();
        if (mark) {
            p.marks.currentMark = *mark;
            state.SetPressPoint(chart::PositionToPixel(p, p.marks.CurrentMark()->Place()));
        }
        state.SetMouseMode(MouseMode::Marks);
        return true;
    }
    if (IsFullScreen(p) && button == MouseButton::Right) PressWithBearingTool(at);
    if (IsFullScreen(p) && button == MouseButton::Left) StartChartHold(at);
    return state.mouseMode == MouseMode::Bearing;
}

bool Gesture::PressOnRoute(QPoint at, MouseButton button) {
    if (!p.routes.routeMode || !p.routes.showLine || button == MouseButton::Middle) return false;
    const bool onPoint = routes::FindRoutePoint(p, at) != 0;
    if (onPoint && button == MouseButton::Left) {
        picksRoutePoint_ = true;
        state.SetMouseMode(MouseMode::RoutePoint);
        return true;
    }
    const auto edit = button == MouseButton::Left ? routes::EditButton::Left : routes::EditButton::Right;
    const bool found = routes::EditRouteAt(p, at.x(), at.y(), edit).found;
    if (onPoint && UnderWay()) Finish();  // asked whether to delete it, and answered with the button still held
    return found;
}

void Gesture::PressWithBearingTool(QPoint at) {
    instruments::State& tool = p.instruments;
    if (tool.lastBearingPoint == 0) {
        if (p.common.chartClicksHeldBack) return;
        tool.bearingPoints[0] = chart::PixelToPosition(p, at);
    } else if (const auto point = instruments::FindBearingPoint(p, at)) {
        tool.GrabPoint(*point);
        opensNoMenu_ = true;
        p.holdTimer.Stop();
    } else {
        PressOnOpenChartWithBearings(at);
        return;
    }
    p.mouse.SetMouseMode(MouseMode::Bearing);
    tool.HoldTool();
    tool.InvalidateDataBoxes();
    instruments::RefreshDataBoxes(p);
}

void Gesture::PressOnOpenChartWithBearings(QPoint at) {
    instruments::State& tool = p.instruments;
    opensNoMenu_ = true;
    if (chart::FindHitBox(p, HitType::BearingLeg, at)) return;
    p.mouse.SetMouseMode(MouseMode::Bearing);
    if (tool.lastBearingPoint != 1 && !tool.crossBearings) {
        tool.ReleaseTool();
        p.common.AllowChartClicks();
        offBearingChain_ = true;
        return;
    }
    tool.crossBearings = true;
    if (tool.lastBearingPoint + 1 >= static_cast<int>(tool.bearingPoints.size())) return;
    tool.bearingPoints[++tool.lastBearingPoint] = chart::PixelToPosition(p, at);
    tool.HoldTool();
    addedBearingPoint_ = true;
}

}  // namespace zarvo::mouse
