// The bearings panel's entry that makes a route of the bearings.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

void CreateRoute(Program& p) {
    const instruments::State& tool = p.instruments;
    if (!MayReplaceRoute(p)) return;
    const QString question = tool.lastBearingPoint == 1 ? tr("Do you want to create a route from this bearing line?")
                                                        : tr("Do you want to create a route from these bearings?");
    if (common::Ask(p, question, p.routes.pointCount > 0 ? RouteWillBeLostText() : QString()) &&
        tool.lastBearingPoint > 0 && !p.marks.mobActive) {  // a search has the route
        RoutePoints points;
        for (int point = 0; point <= tool.lastBearingPoint; ++point)
            points.push_back(PointAt(tool.bearingPoints[point]));
        p.routes.Begin(points);
        instruments::CloseBearings(p);
        instruments::RefreshDataBoxes(p);
        p.upstairs.DoCommand(p, menu::Command::EditRoute);
    }
    chart::RedrawInFull(p);
}

}  // namespace

void ConnectRouteFromBearings(Program& p) {
    for (const ControlId entry : {ctl::CreateRouteEntry, ctl::CreateRouteEntryText}) {
        p.ui[entry].OnClick([&p] {
            if (!p.instruments.crossBearings) CreateRoute(p);
        });
    }
}

}  // namespace zarvo::routes
