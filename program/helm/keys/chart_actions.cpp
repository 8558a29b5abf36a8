#include "program/helm/keys/chart_actions.h"

#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

struct KeyPanning {
    Stamp lastStep;
};

std::optional<Position> RoutePointPosition(const Program& p, int number) {
    return p.routes.HasPoint(number) ? std::optional(p.routes.PlaceOf(number)) : std::nullopt;
}

void ShowMarksIfHidden(Program& p) {
    if (!p.marks.showMarks) marks::ShowMarks(p, true);
}

void LookAtRoutePoint(Program& p, int number) {
    const auto position = RoutePointPosition(p, number);
    if (!position) return;
    p.routes.pointCentredByKey = number;
    chart::CentreChart(p, *position);
}

}  // namespace

std::optional<QPoint> PointerOnChart(const Program& p) {
    const Control& picture = p.ui[ctl::ChartPicture];
    const QPoint pointer = p.pointer.Position();
    if (p.ui.At(pointer) != &picture) return std::nullopt;
    return pointer - picture.ScreenPlace().topLeft();
}

void CentreOnPointer(Program& p) {
    if (const auto point = PointerOnChart(p)) chart::CentreChart(p, chart::PixelToPosition(p, *point));
}

void GoToPointer(Program& p) {
    if (const auto point = PointerOnChart(p)) routes::GoToPoint(p, *point);
    chart::DrawTheChart(p);
}

void MoveBoatToPointer(Program& p) {
    const auto point = PointerOnChart(p);
    if (!point || p.navigation.InGpsMode() || p.routes.routeMode || !common::IsFullScreen(p)) return;
    mouse::OfferToMoveBoat(p, *point);
}

void NewMarkAtPointer(Program& p) {
    const auto point = PointerOnChart(p);
    ShowMarksIfHidden(p);
    if (!point || marks::FindMark(p, point->x(), point->y())) return;
    mouse::NewWaypointAt(p, *point);
}

void NewMarkAtTypedPosition(Program& p) {
    ShowMarksIfHidden(p);
    menu::DoCommand(p, menu::Command::NewWaypoint);
}

void SteerToRoutePoint(Program& p, int number) {
    const auto position = RoutePointPosition(p, number);
    if (!position) return;
    p.routes.selectedPoint = number;
    chart::CentreChart(p, *position);
    menu::DoCommand(p, menu::Command::SelectNextRoutePoint);
}

void LookAtFirstRoutePoint(Program& p) { LookAtRoutePoint(p, 1); }
void LookAtPreviousRoutePoint(Program& p) { LookAtRoutePoint(p, p.routes.StepFrom(p.routes.pointCentredByKey, -1)); }
void LookAtNextRoutePoint(Program& p) { LookAtRoutePoint(p, p.routes.StepFrom(p.routes.pointCentredByKey, 1)); }
void LookAtLastRoutePoint(Program& p) { LookAtRoutePoint(p, p.routes.pointCount); }

void PanByKey(Program& p, QPoint direction) {
    constexpr double kStepSeconds = 0.1;
    Stamp& lastStep = p.Local<KeyPanning>().lastStep;
    if (p.clock.SecondsSince(lastStep) <= kStepSeconds) return;
    lastStep = p.clock.Now();
    chart::CentreChartAtPixel(p, chart::ChartCentre(p) + direction * kKeyPanPixels);
}

}  // namespace zarvo::helm
