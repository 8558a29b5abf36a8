// The press on the chart: what it completes by itself, and what it records for the rest of the gesture.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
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

void Gesture::Press(const PointerState& pointer) {
    if (p.shell.gbInitialising) {
        if (Control& disclaimer = p.ui[ctl::FormDisclaimer::Window]; disclaimer.Visible()) disclaimer.Raise();
        return;
    }
    const QPoint at = pointer.at;
    const MouseButton button = state.gbTouchRightButton ? MouseButton::Right : pointer.button;
    const bool left = button == MouseButton::Left;
    if (UnderWay() && !state.gbHoldZoomActive) Abandon();  // another button takes back what the first one does
    if ((left && MoveAnchor(at)) || state.gbHoldZoomActive) return;

    // A finger comes down without having hovered, and under a mouse that rests things move on.
    if (IsFullScreen(p) && !IsBlocked(button)) {
        FindObjectUnderPointer(p, at);
        TestSarCross(p, at);
    }
    if (p.marks.gbWaypointManagerOpen) {
        state.gbOverBoat = state.gbOverRoutePoint = state.gbOverMark = state.gbOverAisTarget = false;
    }
    if (p.common.gbShiftDown && left && IsFullScreen(p)) {
        if (p.navigation.InGpsMode() || p.routes.gbRouteMode || p.common.gbQuestionOpen) return;
        return OfferToMoveBoat(p, at, colours::kWhite);
    }
    if (IsBlocked(button)) return;
    gnPressButton = button;
    p.TimerNMEA.Stop();
    state.gestureStart = at;
    dragged_ = opensNoMenu_ = picksRoutePoint_ = addedRoutePoint_ = false;
    if (!p.navigation.gbPlaceBoatMode) return Begin(at, button);
    state.SetPressPoint(at);
    state.SetMouseMode(MouseMode::PlaceBoat);
}

void Gesture::Begin(QPoint at, MouseButton button) {
    RecordPress(at, button);
    if (state.gbOverBoat) {
        SnapPressTo(p.navigation.Boat());
        if (button == MouseButton::Left) {
            p.TimerMouseDown.Stop();
            p.routes.gbGoToChartPoint = !p.routes.gbRouteMode && !p.shell.gbSarMode && !p.marks.gbMobActive;
            return;
        }
    } else if (state.gbOverRoutePoint && p.instruments.gnLastBearingPoint == 0) {
        SnapPressTo(p.routes.PlaceOf(state.gnOverRoutePoint));
    }
    state.gaPointerMoved[kChartView] = false;
    p.instruments.ReleasePoint();
    gbOffSerialBearing = false;
    if (state.gnMouseMode == MouseMode::Normal && PressInNormalMode(state.PressPoint(), button)) return;
    if (state.gbOverAisTarget) p.mouse.SetMouseMode(MouseMode::AisTarget);
}

bool Gesture::MoveAnchor(QPoint at) {
    navigation::State& ship = p.navigation;
    if (!navigation::IsAdjustingAnchor(p)) return false;
    const int radius = text::RoundToInt(ship.gdAnchorRadius * p.chart.gaPixelsPerMile[kChartView]);
    const QPoint anchor = chart::LonLatToXY(p, {ship.gnAnchorLon, ship.gnAnchorLat});
    if (common::ScreenBearing(at, anchor).distance >= static_cast<float>(radius)) return false;

    const Position place = chart::XYtoLonLat(p, at);
    ship.gnAnchorLon = place.lon;
    ship.gnAnchorLat = place.lat;
    p.chart.InvalidatePicture();
    chart::FindBoat(p);
    p.ui[ctl::AnchorAdjustHint].SetCaption(TextPair{"Klikk OK når du er fornøyd - eller prøv igjen",
                                                    "Click OK to accept the anchor location or try again"});
    p.ui[ctl::AcceptAnchorButton].Show();
    return true;
}

bool Gesture::IsBlocked(MouseButton button) const {
    return (button == MouseButton::Right && !p.shell.gbInputReady && !p.routes.gbRouteMode) ||
           p.tracks.gbReplayRunning || p.navigation.gbGpsSetupOpen || p.common.gbPopupOpen || p.common.gbQuestionOpen;
}

void Gesture::RecordPress(QPoint at, MouseButton button) {
    common::NoteActivity(p);
    state.ForgetRubberBand();
    state.gnMouseModeOnRelease = MouseMode::Normal;
    state.NotePress(kChartView, at, chart::XYtoLonLat(p, at));
    p.routes.CancelGoToChartPoint();
    p.routes.CancelGoToMark();
    if (button == MouseButton::Right) StartChartHold(at);
}

void Gesture::SnapPressTo(Position place) {
    p.mouse.SetPressPoint(chart::LonLatToXY(p, place));
    state.gaPressLon[kChartView] = place.lon;
    state.gaPressLat[kChartView] = place.lat;
}

void Gesture::StartChartHold(QPoint at) {
    if (const auto place = chart::TheEngine(p).PositionAt(at)) {
        p.chart.gnZoomCentreLon = place->lon;
        p.chart.gnZoomCentreLat = place->lat;
    }
    state.gnHoldStartTime = p.clock.Now();
    if (!p.ui[ctl::ModePanel].Visible() && !p.ui[ctl::ManagerPanel].Visible() && !p.ui[ctl::LogbookPanel].Visible()) {
        p.TimerMouseDown.Start();
    }
}

// True when the press has found its mode.
bool Gesture::PressInNormalMode(QPoint at, MouseButton button) {
    common::NoMouseClip(p);
    if (PressOnRoute(at, button) || !UnderWay()) return true;
    if (p.marks.gbWaypointMode) {
        const auto mark = chart::FindHitBox(p, chart::HitType::Mark, state.gestureStart);
        state.gbMarkPressed = mark.has_value();
        if (mark) {
            p.marks.gnCurrentMark = *mark;
            state.SetPressPoint(chart::LonLatToXY(p, p.marks.CurrentMark()->Place()));
        }
        state.SetMouseMode(MouseMode::Marks);
        return true;
    }
    if (IsFullScreen(p) && button == MouseButton::Right) PressWithBearingTool(at);
    if (IsFullScreen(p) && button == MouseButton::Left) StartChartHold(at);
    return state.gnMouseMode == MouseMode::Bearing;
}

bool Gesture::PressOnRoute(QPoint at, MouseButton button) {
    if (!p.routes.gbRouteMode || !p.routes.gbShowRouteLine || button == MouseButton::Middle) return false;
    const bool onPoint = routes::FindRoutePoint(p, routes::RoutePointSearch::AtPoint, at.x(), at.y()) != 0;
    if (onPoint && button == MouseButton::Left) {
        picksRoutePoint_ = true;
        state.SetMouseMode(MouseMode::RoutePoint);
        return true;
    }
    const auto edit = button == MouseButton::Left ? routes::EditButton::Left : routes::EditButton::Right;
    const bool found = routes::InsertRoutePoint(p, at.x(), at.y(), edit).found;
    if (onPoint && UnderWay()) Finish();  // asked whether to delete it, and answered with the button still held
    return found;
}

void Gesture::PressWithBearingTool(QPoint at) {
    instruments::State& tool = p.instruments;
    if (tool.gnLastBearingPoint == 0) {
        if (p.common.gbPanelNotice) return;
        tool.gaBearingPoints[0] = chart::XYtoLonLat(p, at);
    } else if (const auto point = instruments::FindBearingPoint(p, at)) {
        tool.GrabPoint(*point);
        opensNoMenu_ = true;
        p.TimerMouseDown.Stop();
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
    if (chart::FindHitBox(p, chart::HitType::BearingLeg, at)) return;
    p.mouse.SetMouseMode(MouseMode::Bearing);
    if (tool.gnLastBearingPoint != 1 && !tool.gbCrossBearings) {
        tool.ReleaseTool();
        p.common.AllowChartClicks();
        gbOffSerialBearing = true;
        return;
    }
    tool.gbCrossBearings = true;
    if (tool.gnLastBearingPoint + 1 >= static_cast<int>(tool.gaBearingPoints.size())) return;
    tool.gaBearingPoints[++tool.gnLastBearingPoint] = chart::XYtoLonLat(p, at);
    tool.HoldTool();
    gbBearingPointAdded = true;
}

}  // namespace zarvo::mouse
