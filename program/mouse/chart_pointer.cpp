#include "program/mouse/chart_pointer.h"

#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/marks/marks.h"
#include "program/model/chart/claims.h"
#include "program/mouse/hover.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::mouse {

using chart::HitType;

constexpr double kRenameHoldSeconds = 1, kChartHoldSeconds = 0.5;
constexpr int kLongestRest = 60'000;  // milliseconds

ChartPointer::ChartPointer(Program& program)
    : p(program), state(program.mouse), restTimer_(program.waiter, kLongestRest, [this] { EndForgotten(); }) {}

void ChartPointer::Press(const PointerState& pointer) {
    if (p.shell.starting) {
        if (Control& disclaimer = p.ui[ctl::FormDisclaimer::Window]; disclaimer.Visible()) disclaimer.Raise();
        return;
    }
    const QPoint at = pointer.at;
    const MouseButton button = state.touchCountsAsRight ? MouseButton::Right : pointer.button;
    const bool left = button == MouseButton::Left;
    if (gesture_ && !state.holdZoomActive) Abandon();  // another button takes back what the first one does
    if ((left && MoveAnchor(p, at)) || state.holdZoomActive) return;

    // A finger comes down without having hovered, and under a mouse that rests things move on.
    if (IsFullScreen(p) && !IsBlocked(button)) {
        FindObjectUnderPointer(p, at);
        FindBearingCrossing(p, at);
    }
    if (p.marks.waypointManagerOpen && !state.IsOver(HitType::AisTrackEnd)) state.ForgetUnder();
    if (pointer.shift && left && IsFullScreen(p)) {
        if (p.navigation.InGpsMode() || p.routes.routeMode || common::IsQuestionShown(p)) return;
        return OfferToMoveBoat(p, at, colours::kWhite);
    }
    if (IsBlocked(button) || (button == MouseButton::Right && DeleteRoutePointAt(p, at))) return;
    claim_ = p.Local<chart::Claims>().Make([this] {
        if (gesture_) gesture_->Draw(lastDrag_);
    });
    button_ = button;
    dragged_ = false;
    NotePress(at);
    NoteMove(at);
    StartHold();
    for (const auto begin : {PressOnBoat, PressOnRoute, PressOnMark, PressForBearing, PressOnOpenChart})
        if ((gesture_ = begin(p, button))) return;
}

bool ChartPointer::IsBlocked(MouseButton button) const {
    return (button == MouseButton::Right && !p.shell.inputReady && !p.routes.routeMode) || p.tracks.replayRunning ||
           p.navigation.gpsSetupOpen || common::IsPopupShown(p);
}

// On the boat or a route point, the press counts as one in its middle.
void ChartPointer::NotePress(QPoint at) {
    state.ForgetRubberBand();
    state.gestureStart = at;
    const bool onRoutePoint = state.IsOver(HitType::RoutePoint) && p.instruments.lastBearingPoint == 0;
    state.pressPlace = state.overBoat ? p.navigation.Boat()
                       : onRoutePoint ? p.routes.PlaceOf(state.objectUnder->number)
                                      : chart::PixelToPosition(p, at);
    state.pressPoint = state.overBoat || onRoutePoint ? chart::PositionToPixel(p, state.pressPlace) : at;
}

void ChartPointer::StartHold() {
    const bool onBoat = button_ == MouseButton::Left && state.overBoat;
    if (button_ == MouseButton::Middle || onBoat || !IsFullScreen(p) ||
        common::AnyVisible(p, {ctl::ModePanel, ctl::ManagerPanel, ctl::LogbookPanel})) {
        return;
    }
    state.holdStartedAt = p.clock.Now();
    p.holdTimer.Start();
}

void ChartPointer::NoteMove(QPoint at) {
    lastDrag_ = at;
    restTimer_.Stop();
    restTimer_.Start();
}

void ChartPointer::Move(const PointerState& pointer) {
    const QPoint at = pointer.at;
    const bool held = pointer.button != MouseButton::None;
    if (gesture_ && at != lastDrag_) NoteMove(at);
    if (!held && p.ui.State() == WindowState::Normal) return;
    RestSurroundings(p);
    if (p.shell.starting) return;
    panels::NarrowPortList(p);
    const auto gesture = gesture_;
    if (state.holdZoomActive) {
        if (gesture) gesture->Drag(at);
        return;
    }
    p.ui[ctl::PointerParkArea].Hide();
    p.ui[ctl::ToolStripTitle].Show();
    const bool idle = held ? !gesture : marks::IsMarkPanelOpen(p);
    if (p.navigation.gpsSetupOpen || idle || common::IsPopupShown(p)) return;
    p.chart.ResumeMagnifier();
    if (p.tracks.replayRunning || (!held && ClosePanelsLeftBehind(p))) return;

    common::ShowDeadReckoningPanelIfOn(p);
    if (!held && at == lastMove_) return;
    const bool positionWanted = p.common.showMousePanel || p.ui[ctl::SmallCursorPosition].Visible();
    if (chart::TheEngine(p).Shift().isNull() && ((held && button_ == MouseButton::Left) || positionWanted))
        chart::ShowMouseLatLon(p, at);
    if (!held) readsLine_ = false;
    if (FindBearingCrossing(p, at)) return;
    if (!held) return Hover(p, at, std::exchange(lastMove_, at));
    dragged_ |= state.HasMoved(at);
    if (dragged_) readsLine_ |= gesture->Drag(at);
}

void ChartPointer::RenewReadout(QPoint at) {
    if (readsLine_) return;
    chart::ShowMouseLatLon(p, at);
    ShowCursorReadout(p, at);
}

void ChartPointer::HoldTick() {
    const double held = p.clock.SecondsSince(state.holdStartedAt);
    if (state.heldMarkType || state.dataBoxSetHoldPending) {
        if (held > kRenameHoldSeconds) AskForNewName(p);
    } else if (held > kChartHoldSeconds && gesture_ && !common::IsQuestionShown(p)) {
        p.holdTimer.Stop();
        if (button_ == MouseButton::Right) return ZoomByHold(p, gesture_);
        common::SetPointerShape(p, common::kHandWhite);
        Finish();
        ShowInfoByHold(p);
    }
}

void ChartPointer::Release(const PointerState& pointer) {
    if (p.shell.starting || !gesture_) return;
    p.holdTimer.Stop();
    if (pointer.lost || IsBlocked(button_)) return Abandon();
    common::NoteActivity(p);
    // A tap during a question of this release must not abandon it.
    const auto gesture = std::exchange(gesture_, nullptr);
    claim_.reset();  // the release may ask, open or centre
    gesture->Release(state.HasMoved(pointer.at) ? pointer.at : state.gestureStart);
    Finish();
}

// A drop of water lies on the screen, or the hand has been called away. A held zoom is looked at.
void ChartPointer::EndForgotten() {
    restTimer_.Stop();
    if (gesture_ && !state.holdZoomActive) Abandon();
}

// The gesture ends without having meant anything: nothing of it may stay.
void ChartPointer::Abandon() {
    p.holdTimer.Stop();
    std::exchange(gesture_, nullptr)->Abandon();
    Finish();
    chart::RedrawInFull(p);
}

void ChartPointer::Finish() {
    gesture_.reset();
    claim_.reset();
    restTimer_.Stop();
    state.ForgetUnder();
    p.ui[ctl::FormBearing::Window].Unload();
    p.instruments.ReleaseTool();
    lastMove_ = chart::kNoPoint;  // what lies under the pointer is to be found anew
    ShowModePosition(p, false);
}

}  // namespace zarvo::mouse
