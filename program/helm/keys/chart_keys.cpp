#include "program/helm/keys/chart_keys.h"

#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

struct KeyPanning {
    Stamp lastStep;
};

// The pointer's pixel of the chart picture.
std::optional<QPoint> PointerOnChart(Program& p) {
    const QPoint at = p.pointer.Position();
    const QSize chart = p.ui[ctl::ChartPicture].Size();
    const bool inside =
        at.x() > 0 && at.x() < chart.width() && at.y() >= common::kTitleStripHeight && at.y() < chart.height();
    if (!inside || !p.mouse.gbMouseOnChart) return std::nullopt;
    return at - QPoint(0, common::kTitleStripHeight);
}

std::optional<Position> RoutePointPosition(const Program& p, int number) {
    return p.routes.HasPoint(number) ? std::optional(p.routes.PlaceOf(number)) : std::nullopt;
}

void ShowMarksIfHidden(Program& p) {
    if (!p.marks.gbShowMarks) marks::ShowMarks(p, true);
}

bool AskToMoveBoat(Program& p, QPoint point) {
    p.chart.HoldView();
    chart::RingBoatTarget(p, point);
    const bool yes = common::Ask(p, navigation::MoveBoatQuestion(p));
    p.common.gbShiftDown = false;
    return yes;
}

}  // namespace

void CentreOnPointer(Program& p) {
    if (const auto point = PointerOnChart(p)) chart::CenterChart(p, chart::XYtoLonLat(p, *point));
}

void GoToPointer(Program& p) {
    if (const auto point = PointerOnChart(p)) {
        p.routes.AimGoToAtChartPoint();
        routes::GoToPoint(p, point->x(), point->y());
        p.routes.CancelGoToChartPoint();
    }
    chart::DrawTheChart(p);
}

void MoveBoatToPointer(Program& p) {
    const auto point = PointerOnChart(p);
    if (!point || p.navigation.InGpsMode() || p.routes.gbRouteMode || !common::IsFullScreen(p)) return;
    const Position position = chart::XYtoLonLat(p, *point);
    if (!AskToMoveBoat(p, *point) || p.navigation.InGpsMode()) return;  // the GPS may have come back meanwhile

    p.navigation.SetBoat(position);
    p.mouse.SetPressPoint(chart::LonLatToXY(p, position));
    if (p.navigation.gbSimulator && !p.navigation.gbDeadReckoning) navigation::AimAtNextRoutePoint(p);
    routes::DrawActiveRoute(p);
    instruments::RenewDataBoxes(p);
}

void NewMarkAtPointer(Program& p) {
    const auto point = PointerOnChart(p);
    ShowMarksIfHidden(p);
    if (!point || marks::FindMark(p, point->x(), point->y())) return;
    mouse::NewWaypointAt(p, *point);
}

void NewMarkAtTypedPosition(Program& p) {
    ShowMarksIfHidden(p);
    menu::RunMenuAction(p, menu::action::NewWaypoint);
}

void SteerToRoutePoint(Program& p, int number) {
    const auto position = RoutePointPosition(p, number);
    if (!position) return;
    p.routes.gnSelectedRoutePoint = number;
    chart::CenterChart(p, *position);
    menu::RunMenuAction(p, menu::action::SelectNextRoutePoint);
}

void LookAtRoutePoint(Program& p, int number) {
    const auto position = RoutePointPosition(p, number);
    if (!position) return;
    p.routes.gnKeyRoutePoint = number;
    chart::CenterChart(p, *position);
}

void PanByKey(Program& p, QPoint direction) {
    constexpr int kStepPixels = 80;
    constexpr double kStepSeconds = 0.1;
    Stamp& lastStep = p.Local<KeyPanning>().lastStep;
    if (p.clock.SecondsSince(lastStep) <= kStepSeconds) return;
    lastStep = p.clock.Now();
    chart::CenterChartAtXY(p, chart::ChartCentre(p) + direction * kStepPixels);
}

}  // namespace zarvo::helm
