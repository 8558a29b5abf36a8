// The help for what lies under the pointer on the chart: what the mouse does there, in the present mode.
#include "program/help/help.h"
#include "program/mouse/hover.h"
#include "program/mouse/mouse.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

using chart::HitType;

struct Place {
    Program& p;
    const State& over;
    QPoint at;
};

struct ChartHelp {
    bool (*applies)(const Place&);
    common::Wording title, text;
};

using P = const Place&;
// The first that applies is shown.
// clang-format off
constexpr ChartHelp kChartHelp[] = {
    {[](P h) { return h.p.navigation.placingBoat; }, QT_TR_NOOP("New position"),
     QT_TR_NOOP("LEFT CLICK\nChoose this place\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu")},

    {[](P h) { return h.p.routes.routeMode && h.over.objectUnder == ChartObject{HitType::RoutePoint, h.p.routes.pointCount}; },
     QT_TR_NOOP("Last route point"),
     QT_TR_NOOP("LEFT DRAG\nAdd a route point\n\nRIGHT CLICK\nDelete the point")},
    {[](P h) { return h.p.routes.routeMode && h.over.IsOver(HitType::RoutePoint); }, QT_TR_NOOP("Route point"),
     QT_TR_NOOP("LEFT DRAG\nMove the point\n\nRIGHT CLICK\nDelete the point")},
    {[](P h) { return h.p.routes.routeMode && routes::FindRouteLegAt(h.p, h.at.x(), h.at.y()) != 0; },
     QT_TR_NOOP("Route line"), QT_TR_NOOP("LEFT CLICK\nInsert a route point")},
    {[](P h) { return h.p.routes.routeMode && h.p.routes.pointCount == 0; }, QT_TR_NOOP("Route mode"),
     QT_TR_NOOP("LEFT CLICK\nPlace the first route point\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu")},
    {[](P h) { return h.p.routes.routeMode; }, QT_TR_NOOP("Route mode"),
     QT_TR_NOOP("RETURN KEY\nAdd a route point here\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu")},

    {[](P h) { return h.p.marks.waypointMode && h.over.IsOver(HitType::Mark); }, QT_TR_NOOP("Waypoint"),
     QT_TR_NOOP("LEFT CLICK  Edit\n\nLEFT DRAG  Move\n\nRIGHT CLICK  Delete\n\nRIGHT DRAG  Move its name")},
    {[](P h) { return h.p.marks.waypointMode; }, QT_TR_NOOP("Waypoint mode"),
     QT_TR_NOOP("LEFT CLICK\nNew waypoint\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu")},

    {[](P h) { return h.over.IsOver(HitType::AisTrackEnd); }, QT_TR_NOOP("AIS track"),
     QT_TR_NOOP("A saved AIS track begins or ends here.\n\nLEFT CLICK\nHide the track")},
    {[](P h) { return h.over.IsOver(HitType::MobAlarm); }, QT_TR_NOOP("M.O.B"),
     QT_TR_NOOP("The boat was here when the alarm was given.")},
    {[](P h) { return h.over.IsOver(HitType::MobPosition); }, QT_TR_NOOP("M.O.B"),
     QT_TR_NOOP("The person is thought to have gone overboard here.")},

    {[](P h) { return h.over.IsOver(HitType::BearingPoint) && h.p.instruments.crossBearings; }, QT_TR_NOOP("Bearing point"),
     QT_TR_NOOP("RIGHT DRAG\nMove the point")},
    {[](P h) { return h.over.IsOver(HitType::BearingPoint); }, QT_TR_NOOP("Bearing point"),
     QT_TR_NOOP("RIGHT DRAG\nMove the point, or go on from the last one\n\nRIGHT CLICK\nShorten the bearings")},
    {[](P h) { return h.over.IsOver(HitType::BearingLeg) && h.p.instruments.crossBearings; }, QT_TR_NOOP("Cross bearing"),
     QT_TR_NOOP("RIGHT CLICK\nRemove this bearing")},
    {[](P h) { return h.over.IsOver(HitType::BearingLeg); }, QT_TR_NOOP("Bearing"),
     QT_TR_NOOP("RIGHT CLICK\nClose the bearings")},

    {[](P h) { return h.over.overBoat && h.p.shell.searchAndRescueOn; }, QT_TR_NOOP("Home"),
     QT_TR_NOOP("LEFT CLICK\nMove 'HOME'")},
    {[](P h) { return h.over.overBoat && h.p.marks.mobActive; }, QT_TR_NOOP("Your boat"),
     QT_TR_NOOP("LEFT CLICK\nBoat menu")},
    {[](P h) { return h.over.overBoat; }, QT_TR_NOOP("Your boat"),
     QT_TR_NOOP("LEFT CLICK\nBoat menu\n\nLEFT DRAG\nGo directly to where you let go")},
    {[](P h) { return h.over.IsOver(HitType::AisTarget); }, QT_TR_NOOP("AIS target"),
     QT_TR_NOOP("LEFT CLICK\nShow the vessel's data\n\nRIGHT CLICK\nStart or stop tracking the vessel")},
    {[](P h) { return h.over.IsOver(HitType::Mark); }, QT_TR_NOOP("Waypoint"),
     QT_TR_NOOP("LEFT CLICK\nWaypoint menu")},
    {[](P h) { return h.over.IsOver(HitType::RoutePoint); }, QT_TR_NOOP("Route point"),
     QT_TR_NOOP("LEFT CLICK\nRoute menu")},

    {[](P) { return true; }, QT_TR_NOOP("The chart"),
     QT_TR_NOOP("LEFT DRAG  Move the chart\n\nLEFT HOLD  Chart info\n\nRIGHT CLICK  Icon menu\n\nRIGHT DRAG  Take a bearing\n\n"
                "RIGHT HOLD  Look closer")},
};
// clang-format on

}  // namespace

void ShowChartMouseHelp(Program& p, QPoint at) {
    const State& over = p.mouse;
    if (!over.IsOver(HitType::AisTarget)) p.ui[ctl::AisTargetPanel].Hide();
    // Above the file list, the info panel tells of the chosen row.
    if (!over.IsOver(HitType::Mark) && !over.IsOver(HitType::RoutePoint) && !p.ui[ctl::FileListPanel].Visible())
        p.ui[ctl::InfoPanel].Hide();
    const Place place{p, p.mouse, at};
    const ChartHelp& help = *std::ranges::find_if(kChartHelp, [&](const ChartHelp& row) { return row.applies(place); });
    help::ShowMouseHelp(p, help.title, help.text);
}

}  // namespace zarvo::mouse
