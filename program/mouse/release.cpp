// The release on the chart: decides what the gesture meant, and ends it.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/hover.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

using menu::MenuState;
constexpr QPoint kPointerInPopUp{80, 60}, kPopUpFromPoint{0, -5};
constexpr int kClickOnBoat = 12, kLeastGoTo = 100;  // pixels between press and release

void ShowPopUpMenu(Program& p, MenuState which, QPoint corner) {
    p.menu.gnMenuState = which;
    menu::BuildMenu(p);
    Control& panel = p.ui[ctl::MenuPanel];
    panel.Move(std::min(corner.x(), p.common.gnScreenWidth - panel.Width()),
               std::min(corner.y(), p.common.gnScreenHeight - panel.Height()));
    menu::ShowFloatMenu(p, true);
    if (which != MenuState::BoatPopup) {
        p.ui[ctl::InfoPanel].Hide();
        common::Playing(p, "shutter");
    }
    p.pointer.MoveTo(panel.Place().topLeft() + kPointerInPopUp);
}

void AddFirstRoutePoint(Program& p, QPoint at) {
    routes::AddRoutePoint(p, at.x(), at.y());
    p.routes.SetNext(1);
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
}

bool OpenRoutePointMenu(Program& p, QPoint at) {
    const QPoint press = p.mouse.PressPoint();
    const int point = routes::FindRoutePoint(p, routes::RoutePointSearch::AtPoint, press.x(), press.y());
    if (point == 0 || !p.routes.gbShowRouteLine || p.marks.gbMobActive || p.routes.gbTrackRouteDraft ||
        p.marks.gbWaypointManagerOpen) {
        return false;
    }
    p.routes.gnSelectedRoutePoint = point;
    ShowPopUpMenu(p, MenuState::RoutePointPopup, at + kPopUpFromPoint);
    return true;
}

void OpenMarkMenu(Program& p) {
    const QPoint press = p.mouse.PressPoint();
    if (p.ui[ctl::ModePanel].Visible() || p.marks.gbWaypointManagerOpen) return;
    // The hand shows a little farther out than FindMark reaches; there the hover has chosen the mark.
    if (!marks::FindMark(p, press.x(), press.y()) && !p.marks.CurrentMark()) return;
    ShowPopUpMenu(p, MenuState::MarkPopup, press + kPopUpFromPoint);
}

}  // namespace

void Gesture::Release(const PointerState& pointer) {
    if (p.shell.gbInitialising) return;
    p.TimerMouseDown.Stop();
    // A consumed press ends here; only the mark editor keeps the chart for longer.
    const bool consumed = std::exchange(state.gbPressConsumed, marks::IsMarkPanelOpen(p));
    if (pointer.lost || IsBlocked(pointer.button) || consumed) {
        Abandon();
        return;
    }
    common::NoteActivity(p);
    gnPressButton = MouseButton::None;  // a tap during a question of this release must not abandon it
    if (!gbLongPressFired) ActOnRelease(pointer.at, state.gbTouchRightButton ? MouseButton::Right : pointer.button);
    state.gbPressConsumed = marks::IsMarkPanelOpen(p);
    Finish();
}

void Gesture::ActOnRelease(QPoint at, MouseButton button) {
    if (p.navigation.gbPlaceBoatMode && IsPanning()) {
        p.mouse.SetMouseMode(MouseMode::Normal);
        EndPan(at);
    } else if (state.gbHoldZoomActive) {
        EndHoldZoom();
    } else if (p.routes.gbGoToChartPoint) {
        ReleaseFromBoat(at, button);
    } else if (!OpenPopUp(at, button)) {
        ReleaseByMode(at, button);
    }
}

void Gesture::ReleaseFromBoat(QPoint at, MouseButton button) {
    p.routes.CancelGoToMark();
    state.gbOverBoat = false;
    if (!HasMoved(at, kClickOnBoat)) {
        if (button == MouseButton::Left && !p.marks.gbWaypointManagerOpen && !p.shell.gbSarMode) {
            ShowPopUpMenu(p, MenuState::BoatPopup, p.mouse.PressPoint());
        }
    } else if (HasMoved(at, kLeastGoTo) && IsFullScreen(p)) {
        routes::GoToPoint(p, at.x(), at.y());
    }
    p.routes.CancelGoToChartPoint();
    chart::DrawTheChart(p);
}

// True when the click is spent.
bool Gesture::OpenPopUp(QPoint at, MouseButton button) {
    const MouseMode mode = state.gnMouseMode;
    if (state.gaPointerMoved[kChartView] || state.gbBearingAction ||
        (p.common.gbPanelNotice && !p.routes.gbRouteMode) || mode == MouseMode::PlaceBoat || mode == MouseMode::Marks ||
        mode == MouseMode::AisTarget) {
        return false;
    }
    const bool left = button == MouseButton::Left;
    if (left && p.routes.gbRouteMode) {
        if (p.routes.gnRouteCount > 0) return false;
        AddFirstRoutePoint(p, at);
    } else if (left && state.gbOverBoat) {
        if (p.shell.gbSarMode)
            menu::RunMenuAction(p, menu::action::MoveBoat);
        else
            ShowPopUpMenu(p, MenuState::BoatPopup, p.mouse.PressPoint());
    } else if (left && state.gbOverRoutePoint) {
        return OpenRoutePointMenu(p, at);
    } else if (left && state.gbOverMark) {
        OpenMarkMenu(p);
    } else if (state.gbOverAisTarget) {
        if (IsFullScreen(p)) p.mouse.SetMouseMode(MouseMode::AisTarget);
        return false;
    } else if (button == MouseButton::Right) {
        OpenIconMenu(p, at);
    } else {
        return false;
    }
    return true;
}

void Gesture::ReleaseByMode(QPoint at, MouseButton button) {
    state.ForgetRubberBand();
    if (IsFullScreen(p) && state.gbOverAisTrackEnd && !IsPanning()) {
        ReleaseOnAisTrack(p, button);
        return;
    }
    const bool left = button == MouseButton::Left;
    switch (state.gnMouseMode) {
        case MouseMode::PlaceBoat:
            if (p.navigation.gbPlaceBoatMode) ReleaseToPlaceBoat(p, at, button);
            break;
        case MouseMode::Normal:
            if (button == MouseButton::Right) {
                RemoveBearingAt(p, at);
            } else if (left && IsPanning()) {
                EndPan(at);
            } else if (left && chart::TheEngine(p).HasChart()) {
                p.TimerNMEA.Start();
                common::HideFormsBeforeLoad(p);
                common::ArrangeRightPanels(p);
            }
            break;
        case MouseMode::Marks:
            if (!ReleaseInWaypointMode(p, at, button) && left && IsPanning()) EndPan(at);
            break;
        case MouseMode::RoutePoint: DropRoutePoint(p, at); break;
        case MouseMode::Bearing:
            if (button == MouseButton::Right && !p.ui[ctl::ModePanel].Visible()) ReleaseWithBearingTool(p, at);
            break;
        case MouseMode::AisTarget:
            if (p.ui.State() != WindowState::Normal) ReleaseOnAisTarget(p, at, button);
            break;
    }
}

bool Gesture::IsPanning() const { return panAnchor_ && state.gaPointerMoved[kChartView]; }

void Gesture::EndPan(QPoint at) {
    const QSize size = chart::ChartSize(p);
    const QPoint middle(text::RoundToInt(size.width() / 2.0), text::RoundToInt(size.height() / 2.0));
    const QPoint way = at - *std::exchange(panAnchor_, std::nullopt);
    state.gaPointerMoved[kChartView] = false;
    chart::TheEngine(p).CentreOnPixel(middle - way);
    // Before the drawing, so that the saved picture is that of the view which stays.
    if (state.gnMouseMode == MouseMode::Normal) chart::ReapplyViewScale(p);
    chart::DrawTheChart(p);
}

// The gesture ends without having meant anything: nothing of it may stay.
void Gesture::Abandon() {
    const bool begun = gnPressButton != MouseButton::None || state.gnMouseMode == MouseMode::PlaceBoat;
    if (!begun) {
        if (!p.navigation.gbGpsSetupOpen && !p.tracks.gbReplayRunning) p.TimerNMEA.Start();
        return;
    }
    if (state.gbHoldZoomActive) EndHoldZoom();
    if (gbBearingPointAdded) p.instruments.TakeBackPoint();
    if (state.gnMouseMode == MouseMode::RoutePoint) p.routes.gbRoutePointGrabbed = false;
    p.routes.CancelGoToChartPoint();
    Finish();
    if (!p.chart.DontClean) chart::RedrawInFull(p);
}

void Gesture::Finish() {
    const bool shifted = panAnchor_.has_value();
    panAnchor_.reset();
    gnPressButton = MouseButton::None;
    gbBearingPointAdded = gbLongPressFired = false;
    state.gbOverRoutePoint = state.gbOverMark = state.gbOverAisTarget = state.gbOverBoat = false;
    state.gbMarkPressed = state.gbMarkDragged = false;
    state.gaPointerMoved[kChartView] = false;
    p.instruments.ReleasePoint();
    p.instruments.ReleaseTool();
    lastMove_ = chart::kNoPoint;  // the hover flags are to be found anew
    ShowModePosition(p, false);
    p.mouse.SetMouseMode(state.gnMouseModeOnRelease);
    if (shifted) chart::DrawTheChart(p);
    p.TimerNMEA.Start();
}

}  // namespace zarvo::mouse
