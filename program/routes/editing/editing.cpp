// Adding, inserting, picking up and deleting route points on the chart.
#include <QLineF>
#include <algorithm>

#include "program/chart/chart.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/common/nearest.h"
#include "program/routes/editing/highlight.h"
#include "program/routes/editing/mode_panel.h"
#include "program/routes/internal.h"
#include "program/routes/leg_lines.h"

namespace zarvo::routes {
namespace {

constexpr int kPointTolerance = 15;  // pixels
constexpr int kPointToleranceInRouteMode = 25;
constexpr int kLegTolerance = 2;  // degrees
constexpr int kLegToleranceInRouteMode = 7;
constexpr int kPieceTolerance = 5;  // pixels
constexpr int kPieceToleranceInRouteMode = 15;
constexpr QPoint kAppendedOffset{10, 10};

QPoint PixelOf(const Program& p, int point) { return chart::PositionToPixel(p, p.routes.PlaceOf(point)); }

// Going by way of the pixel bends the leg only a little.
bool IsOnStraightLeg(QLine leg, QPoint at, bool routeMode) {
    const int bend = common::AngleDifference(common::ScreenBearing(leg.p1(), at).bearing,
                                             common::ScreenBearing(at, leg.p2()).bearing);
    return bend < (routeMode ? kLegToleranceInRouteMode : kLegTolerance);
}

bool IsOnPiece(QLineF piece, QPointF at, bool routeMode) {
    const QPointF along = piece.p2() - piece.p1();
    const double share = QPointF::dotProduct(at - piece.p1(), along) / std::max(QPointF::dotProduct(along, along), 1.0);
    const double distance = QLineF(piece.pointAt(std::clamp(share, 0.0, 1.0)), at).length();
    return distance < (routeMode ? kPieceToleranceInRouteMode : kPieceTolerance);
}

void Grab(Program& p, int point) {
    p.routes.selectedPoint = point;
    p.routes.pointGrabbed = true;
}

bool InsertAndGrab(Program& p, int point, QPoint at) {
    const int next = p.routes.nextPoint;
    if (!p.routes.InsertOnWay(point, PointAt(chart::PixelToPosition(p, at)), p.navigation.Boat())) {
        p.routes.DropPoint();
        TellRouteIsFull(p);
        return false;
    }
    if (p.routes.nextPoint != next) instruments::RenewDataBoxes(p);
    Grab(p, point);
    return true;
}

RoutePress PressOnPoint(Program& p, int point, QPoint at, EditButton button) {
    p.mouse.ForgetRubberBand();
    if (button == EditButton::Right) {
        DeleteRoutePoint(p, point, false);
    } else if (point < p.routes.pointCount) {
        Grab(p, point);
    } else if (!InsertAndGrab(p, point + 1, at + kAppendedOffset)) {
        return {};
    }
    return {true, point, false};
}

void GoOnEditingAfterDeletion(Program& p, int deleted) {
    State& route = p.routes;
    route.routeMode = true;
    if (route.pointCount == 0) {
        ShowFirstPointHelp(p);
    } else if (deleted > 1) {
        // Another BackSpace then finds the point before under the pointer.
        const QPoint before = PixelOf(p, deleted - 1);
        if (chart::IsInPicture(p, before)) {
            p.pointer.MoveTo(before + p.ui[ctl::ChartPicture].ScreenPlace().topLeft());
        }
    }
    SwitchRouteLineOn(p);
}

}  // namespace

int FindRoutePoint(const Program& p, QPoint at) {
    const int tolerance = p.routes.routeMode ? kPointToleranceInRouteMode : kPointTolerance;
    const auto pixelOf = [&p](int point) { return PixelOf(p, point); };
    return common::NearestInReach(at, tolerance, 1, p.routes.pointCount, pixelOf).value_or(0);
}

int FindRouteLegAt(Program& p, int x, int y) {
    if (!p.routes.showLine) return 0;
    const bool routeMode = p.routes.routeMode;
    const QPoint at(x, y);
    const LegLines lines(p);
    for (int leg = 1; leg < p.routes.pointCount; ++leg) {
        for (const QLine& piece : lines.Of(p.routes.PlaceOf(leg), p.routes.PlaceOf(leg + 1))) {
            const bool whole = piece == QLine(PixelOf(p, leg), PixelOf(p, leg + 1));
            if (whole ? IsOnStraightLeg(piece, at, routeMode) : IsOnPiece(piece, at, routeMode)) return leg;
        }
    }
    return 0;
}

void AddRoutePoint(Program& p, int x, int y) {
    State& route = p.routes;
    if (!route.Insert(route.pointCount + 1, PointAt(chart::PixelToPosition(p, {x, y})))) return TellRouteIsFull(p);
    if (route.pointCount > 1) return;
    instruments::RenewDataBoxes(p);
    ShowEditingHelp(p);
}

RoutePress EditRouteAt(Program& p, int x, int y, EditButton button) {
    if (!p.routes.showLine || !p.routes.routeMode) return {};
    if (const int point = FindRoutePoint(p, {x, y})) return PressOnPoint(p, point, {x, y}, button);
    const int leg = FindRouteLegAt(p, x, y);
    if (leg == 0 || button != EditButton::Left) return {leg != 0, leg, false};
    p.mouse.ForgetRubberBand();
    const bool inserted = p.routes.pointIsNew = InsertAndGrab(p, leg + 1, {x, y});
    return {inserted, leg, inserted};
}

void DeleteRoutePoint(Program& p, int index, bool quiet) {
    State& route = p.routes;
    if (!route.HasPoint(index)) return;
    const RoutePointRecord point = route.routePoints[index];
    const QString number = QString::number(index);
    const common::EscapeWatch escape(p);
    const bool yes = common::AskOnChart(
        p, [&p, place = point.Place()] { HighlightRoutePoint(p, chart::PositionToPixel(p, place)); },
        tr("Do you want to delete route point no.%1?").arg(number));
    // The simulator may have reversed the route while the question was up.
    if (yes && route.HasPoint(index) && route.routePoints[index] == point) {
        RemoveRoutePoint(p, index);
        instruments::RenewDataBoxes(p);
        DropRouteTable(p);
        if (route.pointCount == 0) ClearActiveRoute(p);
    }
    chart::RedrawInFull(p);
    if (!quiet && !escape.Pressed() && !p.marks.mobActive) GoOnEditingAfterDeletion(p, index);
}

}  // namespace zarvo::routes
