// The release on the chart: decides what the gesture meant, and ends it.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/hover.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

using chart::HitType;
using menu::MenuState;
constexpr QPoint kPointerInPopUp{80, 60}, kPopUpFromPoint{0, -5};
constexpr int kClickOnBoat = 12, kLeastGoTo = 100;  // pixels between press and release

void ShowPopUpMenu(Program& p, MenuState which, QPoint corner) {
    p.menu.menuState = which;
    menu::BuildMenu(p);
    Control& panel = p.ui[ctl::MenuPanel];
    panel.Move(std::min(corner.x(), p.common.screenWidth - panel.Width()),
               std::min(corner.y(), p.common.screenHeight - panel.Height()));
    menu::ShowFloatMenu(p, true);
    if (which != MenuState::BoatPopup) {
        p.ui[ctl::InfoPanel].Hide();
        common::PlaySound(p, SoundName::Shutter);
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
    const int point = p.mouse.objectUnder->number;
    if (!p.routes.HasPoint(point) || !p.routes.showLine || p.marks.mobActive || p.routes.draftedFromTrack ||
        p.marks.waypointManagerOpen) {
        return false;
    }
    p.routes.selectedPoint = point;
    ShowPopUpMenu(p, MenuState::RoutePointPopup, at + kPopUpFromPoint);
    return true;
}

void OpenMarkMenu(Program& p) {
    const auto mark = chart::FindHitBox(p, HitType::Mark, p.mouse.gestureStart);
    if (!mark || p.ui[ctl::ModePanel].Visible()) return;
    p.marks.currentMark = *mark;
    ShowPopUpMenu(p, MenuState::MarkPopup, p.mouse.PressPoint() + kPopUpFromPoint);
}

}  // namespace

void Gesture::Release(const PointerState& pointer) {
    if (p.shell.starting || !UnderWay()) return;
    p.holdTimer.Stop();
    const bool broughtBack = addedRoutePoint_ && !state.HasMoved(pointer.at);
    if (pointer.lost || IsBlocked(pressButton_) || broughtBack) return Abandon();
    common::NoteActivity(p);
    // A tap during a question of this release must not abandon it.
    const MouseButton button = std::exchange(pressButton_, MouseButton::None);
    ActOnRelease(state.HasMoved(pointer.at) ? pointer.at : state.gestureStart, button);
    Finish();
}

void Gesture::ActOnRelease(QPoint at, MouseButton button) {
    if (p.navigation.placingBoat && IsPanning()) {
        p.mouse.SetMouseMode(MouseMode::Normal);
        EndPan(at);
    } else if (state.holdZoomActive) {
        EndHoldZoom();
    } else if (p.routes.goToAimsAtPoint) {
        ReleaseFromBoat(at, button);
    } else if (!OpenPopUp(at, button)) {
        ReleaseByMode(at, button);
    }
}

void Gesture::ReleaseFromBoat(QPoint at, MouseButton button) {
    p.routes.CancelGoToMark();
    state.overBoat = false;
    if (!state.HasMoved(at, kClickOnBoat)) {
        if (button == MouseButton::Left && !p.marks.waypointManagerOpen && !p.shell.searchAndRescueOn) {
            ShowPopUpMenu(p, MenuState::BoatPopup, p.mouse.PressPoint());
        }
    } else if (state.HasMoved(at, kLeastGoTo) && IsFullScreen(p)) {
        routes::GoToPoint(p, at.x(), at.y());
    }
    p.ui[ctl::FormBearing::Window].Unload();
    p.routes.CancelGoToChartPoint();
    chart::DrawTheChart(p);
}

// True when the click is spent.
bool Gesture::OpenPopUp(QPoint at, MouseButton button) {
    const MouseMode mode = state.mouseMode;
    if (state.dragging[kChartView] || opensNoMenu_ || (p.common.chartClicksHeldBack && !p.routes.routeMode) ||
        mode == MouseMode::PlaceBoat || mode == MouseMode::Marks || mode == MouseMode::AisTarget) {
        return false;
    }
    const bool left = button == MouseButton::Left;
    if (left && p.routes.routeMode) {
        if (p.routes.pointCount > 0) return false;
        AddFirstRoutePoint(p, at);
    } else if (left && state.overBoat) {
        if (p.shell.searchAndRescueOn)
            menu::RunMenuAction(p, menu::action::MoveBoat);
        else
            ShowPopUpMenu(p, MenuState::BoatPopup, p.mouse.PressPoint());
    } else if (left && state.IsOver(HitType::RoutePoint)) {
        return OpenRoutePointMenu(p, at);
    } else if (left && state.IsOver(HitType::Mark)) {
        OpenMarkMenu(p);
    } else if (state.IsOver(HitType::AisTarget)) {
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
    const bool left = button == MouseButton::Left;
    if (left && IsFullScreen(p) && state.IsOver(HitType::AisTrackEnd) && !state.HasMoved(at))
        return OfferToHideAisTrack(p);
    switch (state.mouseMode) {
        case MouseMode::PlaceBoat:
            if (p.navigation.placingBoat) ReleaseToPlaceBoat(p, at, button);
            break;
        case MouseMode::Normal:
            if (button == MouseButton::Right) {
                RemoveBearingAt(p, at);
            } else if (left && IsPanning()) {
                EndPan(at);
            } else if (left && chart::TheEngine(p).HasChart()) {
                common::CloseInformationWindows(p);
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
            if (IsPanning() && chart::FindHitBox(p, HitType::AisTarget, at) != state.objectUnder->number) {
                state.SetMouseMode(MouseMode::Normal);
                EndPan(at);
            } else if (p.ui.State() != WindowState::Normal) {
                state.dragging[kChartView] = false;
                ReleaseOnAisTarget(p, state.objectUnder->number, at, button);
            }
            break;
    }
}

bool Gesture::IsPanning() const { return panAnchor_ && state.dragging[kChartView]; }

void Gesture::EndPan(QPoint at) {
    const QSize size = chart::ChartSize(p);
    const QPoint middle(text::RoundToInt(size.width() / 2.0), text::RoundToInt(size.height() / 2.0));
    const QPoint way = at - *std::exchange(panAnchor_, std::nullopt);
    state.dragging[kChartView] = false;
    chart::TheEngine(p).CentreOnPixel(middle - way);
    // Before the drawing, so that the saved picture is that of the view which stays.
    if (state.mouseMode == MouseMode::Normal) chart::ReapplyViewScale(p);
    chart::DrawTheChart(p);
}

// The gesture ends without having meant anything: nothing of it may stay.
void Gesture::Abandon() {
    if (state.holdZoomActive) EndHoldZoom();
    if (addedBearingPoint_) p.instruments.TakeBackPoint();
    if (addedRoutePoint_) p.routes.Remove(p.routes.selectedPoint);
    if (state.mouseMode == MouseMode::RoutePoint) p.routes.DropPoint();
    p.ui[ctl::FormBearing::Window].Unload();
    p.routes.CancelGoToChartPoint();
    Finish();
    if (!p.chart.viewHeld) chart::RedrawInFull(p);
}

void Gesture::Finish() {
    const bool shifted = panAnchor_.has_value();
    panAnchor_.reset();
    pressButton_ = MouseButton::None;
    addedBearingPoint_ = addedRoutePoint_ = false;
    state.ForgetUnder();
    state.markPressed = state.markDragged = false;
    state.dragging[kChartView] = false;
    p.instruments.ReleasePoint();
    p.instruments.ReleaseTool();
    lastMove_ = chart::kNoPoint;  // the hover flags are to be found anew
    ShowModePosition(p, false);
    p.mouse.SetMouseMode(MouseMode::Normal);
    if (shifted) chart::DrawTheChart(p);
    p.displayTimer.Start();
}

}  // namespace zarvo::mouse
