// The keys of the chart picture while a mode panel is up: they move the pointer and the chart, and
// edit the route or the marks under the pointer.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/helm/helm.h"
#include "program/helm/keys/chart_actions.h"
#include "program/helm/keys/shortcut.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

constexpr int kPointerStep = 10;
constexpr int kEdgeMargin = 10;
constexpr QPoint kOnButtonByBackspace{50, 30}, kOnButtonByTab{70, 0};

bool KeysAreOff(const Program& p) {
    return common::IsPopupShown(p) || p.shell.starting || p.navigation.gpsSetupOpen || p.tracks.replayRunning ||
           p.routes.draftedFromTrack || !p.common.shortcutKeysOn;
}

void PointAtModeButton(Program& p, QPoint offset) {
    p.pointer.MoveTo(p.ui[ctl::ModeConfirmButton].ScreenPlace().topLeft() + offset);
}

void MoveBandTo(Program& p, std::optional<QPoint> at) {
    if (!p.routes.pickedUpWithKey || !at) return;
    routes::DrawRouteRubberBand(p, at->x(), at->y(), p.routes.selectedPoint);
}

void ToggleCorridor(Program& p) {
    if (!p.routes.routeMode) return;
    common::SetOption(p, p.routes.showXteCorridor, ctl::SafetyMarginsOption, !p.routes.showXteCorridor);
    chart::RedrawInFull(p);
}

constexpr Shortcut kModeShortcuts[] = {
    {key::kPageUp, With::Any, chart::ZoomIn},
    {key::kPageDown, With::Any, chart::ZoomOut},
    {'E', With::Ctrl, Press<ctl::ModeConfirmButton>},
    {'H', With::Shift, Toggle<common::Switch::MouseHelp>},
    {'R', With::Shift, ToggleCorridor},
    {'V', With::Ctrl, LookAtPreviousRoutePoint},
    {'V', With::Shift, LookAtNextRoutePoint},
    {'0', With::Shift, LookAtFirstRoutePoint},
    {'9', With::Shift, LookAtLastRoutePoint},
};

void PickUp(Program& p, int point) {
    p.mouse.ForgetRubberBand();
    p.routes.PickUpWithKey(point);
    chart::RedrawInFull(p);  // a new point has moved the numbers behind it
}

void PickUpOrAppend(Program& p, QPoint at) {
    routes::State& route = p.routes;
    const int count = route.pointCount;
    const int point = routes::FindRoutePoint(p, at);
    if (point == 0 && routes::EditRouteAt(p, at.x(), at.y(), routes::EditButton::Left).inserted) {
        return PickUp(p, route.selectedPoint);
    }
    if (point == 0 || point == count) {
        routes::AddRoutePoint(p, at.x(), at.y());
        if (point == 0 || route.pointCount == count) return chart::RedrawInFull(p);
    }
    PickUp(p, point == count ? count + 1 : point);
}

void OnEnter(Program& p, QPoint at) {
    routes::State& route = p.routes;
    if (route.routeMode && route.pointCount == 0) {
        routes::AddRoutePoint(p, at.x(), at.y());
        menu::DoCommand(p, menu::Command::EditRoute);
        return chart::RedrawInFull(p);
    }
    if (route.routeMode && route.pickedUpWithKey) {
        routes::LetGoOfRoutePoint(p, chart::PixelToPosition(p, at));
        p.routes.DropPoint();
        chart::RedrawInFull(p);
    } else if (route.routeMode) {
        PickUpOrAppend(p, at);
    }
    if (p.marks.waypointMode && !marks::FindMark(p, at.x(), at.y())) {
        marks::WaypointMode(p, marks::WaypointOperation::New, at.x(), at.y());
    }
}

// True when something lay under the pointer.
bool DeleteUnderPointer(Program& p) {
    const std::optional<QPoint> at = PointerOnChart(p);
    bool found = false;
    if (p.routes.routeMode) {
        p.routes.DropPoint();
        found = at && routes::EditRouteAt(p, at->x(), at->y(), routes::EditButton::Right).found;
        chart::RedrawInFull(p);
    }
    if (!p.marks.waypointMode) return found;
    if (!at || !marks::FindMark(p, at->x(), at->y())) return false;
    marks::WaypointMode(p, marks::WaypointOperation::Delete, at->x(), at->y());
    return true;
}

void OnBackspace(Program& p) {
    if (DeleteUnderPointer(p) || !p.ui[ctl::ModeConfirmButton].Shown()) return;
    p.ui[ctl::ModeConfirmButton].SetFocus();
    PointAtModeButton(p, kOnButtonByBackspace);
}

// Also from a panel over the chart, so that the keys can lead the pointer off it again.
// The band follows the key also when the pointer stays at an edge.
void MovePointer(Program& p, QPoint direction, bool fine) {
    const QPoint at = p.pointer.Position() - p.ui[ctl::ChartPicture].ScreenPlace().topLeft();
    const QPoint step = direction * (fine ? 1 : kPointerStep);
    const QPoint pointer = p.pointer.Position();
    const QSize size = chart::ChartSize(p);
    const int shift = fine ? kEdgeMargin : 0;
    const bool atEdge =
        (step.x() > 0 && pointer.x() >= size.width() - kEdgeMargin) || (step.x() < 0 && pointer.x() <= kEdgeMargin) ||
        (step.y() > 0 && pointer.y() >= size.height() - shift) || (step.y() < 0 && at.y() <= kEdgeMargin - shift);
    if (!atEdge) p.pointer.MoveTo(pointer + step);
    MoveBandTo(p, at + step);
}

void Pan(Program& p, QPoint direction) {
    chart::CentreChartAtPixel(p, chart::ChartCentre(p) + direction * kKeyPanPixels);
}

void OnChartKey(Program& p, KeyEvent& key) {
    if (KeysAreOff(p)) return;
    const std::optional<QPoint> at = PointerOnChart(p);
    if (key.code == key::kEnter && at && mouse::ChoosePlace(p, *at)) return;
    if (!p.ui[ctl::ModePanel].Visible()) return;
    if (key.code == key::kEscape) return EscapeAll(p);
    if (RunFirstMatch(p, kModeShortcuts, key)) return;

    const QPoint direction = key::Direction(key.code);
    key.handled = !direction.isNull() || key.code == key::kTab;  // the focus stays on the chart
    if (!direction.isNull() && !key.ctrl) return MovePointer(p, direction, key.shift);

    if (!direction.isNull()) {
        Pan(p, direction);
    } else if (key.code == key::kTab && p.ui[ctl::ModeConfirmButton].Visible()) {
        PointAtModeButton(p, kOnButtonByTab);
    } else if (key.shift && key.code == 'C' && at) {
        chart::CentreChart(p, chart::PixelToPosition(p, *at));
    } else if (key.code == key::kEnter && at) {
        OnEnter(p, *at);
    } else if (key.code == key::kBackspace) {
        OnBackspace(p);
    }
    if (const auto now = PointerOnChart(p)) MoveBandTo(p, *now + QPoint(1, 0));
}

}  // namespace

void ConnectModeKeys(Program& p) {
    p.ui[ctl::ChartPicture].OnKeyDown([&p](KeyEvent& key) { OnChartKey(p, key); });
}

}  // namespace zarvo::helm
