#include "program/routes/editing/mode_panel.h"

#include "program/chart/chart.h"
#include "program/common/questions/mode_panel.h"
#include "program/instruments/instruments.h"
#include "program/program.h"
#include "program/routes/internal.h"
#include "program/routes/routes.h"

namespace zarvo::routes {

void EndRouteMode(Program& p) {
    State& route = p.routes;
    if (route.pointCount == 1)
        route.StartFrom(PointAt(p.navigation.Boat(), route.routePoints[1].Name, route.routePoints[1].Comment));
    route.DropPoint();
    route.routeMode = false;
    common::CloseModePanel(p);
    if (p.navigation.Simulates() && route.pointCount == 0) ClearActiveRoute(p);
    p.instruments.InvalidateDataBoxes();
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
    if (route.needsSaving || route.justMerged) OfferToSaveRoute(p);
    if (route.autopilotStartPending) TryToEngageAutopilot(p);
}

void ShowEditingHelp(Program& p) {
    ShowRouteModeBadge(p);
    common::ShowModePanel(p, {.title = tr("Add, insert, move, or delete route points"),
                              .text = tr("ADD:\r\nLeftDrag from last RP - or point and press the Return key.\r\n\r\n"
                                         "INSERT: \r\nLeft Click the line between 2 route points.\r\n\r\n"
                                         "MOVE: \r\nLeftDrag RP\r\n (except last RP).\r\n\r\n"
                                         "DELETE:\r\nRight Click RP - or point and press the BackSpace key"),
                              .note = tr("To add a WP to the route, drop a Route Point on top of it."),
                              .button = tr("EXIT\r\nroute mode"),
                              .end = EndRouteMode});
}

void ShowFirstPointHelp(Program& p) {
    const QString panning = tr("If you need to move the chart, hold down the left mouse button and drag the mouse.");
    const QString inSimulator =
        tr("The simulator works best with at least 2 route points.\r\n\r\n"
           "If you click 'Navigate with no route' the boat will head north.");
    const QString atSea = tr("If you don't want a route, click 'Navigate with no route'");
    ShowRouteModeBadge(p);
    common::ShowModePanel(p, {.title = tr("Left Click a route point on the chart"),
                              .text = panning + "\r\n\r\n" + (p.navigation.Simulates() ? inSimulator : atSea),
                              .button = tr("Navigate with no route", "button"),
                              .end = EndRouteMode});
}

void TellRouteIsFull(Program& p) {
    const QString limit = QString::number(p.routes.pointLimit);
    p.ui[ctl::ModeTitle].SetCaption(tr("Max %1 route points in a route.").arg(limit));
    p.ui[ctl::ModeText].SetCaption(
        tr("Right Click a route point to delete it, to make room for another - or click 'EXIT route mode'."));
}

void ShowRouteModeBadge(Program& p) { p.ui[ctl::ModeBadgeText].SetCaption(tr("Route Mode")); }

void ShowRouteModePanel(Program& p) {
    if (p.routes.pointCount > 0)
        ShowEditingHelp(p);
    else
        ShowFirstPointHelp(p);
}

}  // namespace zarvo::routes
