// The help for what lies under the pointer on the chart: what the mouse does there, in the present mode.
#include "program/help/help.h"
#include "program/model/instruments/state.h"
#include "program/model/marks/state.h"
#include "program/model/mouse/state.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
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
    {[](P h) { return h.p.navigation.placingBoat; }, {"Ny posisjon", "New position"},
     {"VENSTRE_KLIKK\nVelg dette stedet\n\nVENSTRE_DRA\nFlytt kartet\n\nHØYRE_KLIKK\nIkonmeny",
      "LEFT CLICK\nChoose this place\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu"}},

    {[](P h) { return h.p.routes.routeMode && h.over.objectUnder == ChartObject{HitType::RoutePoint, h.p.routes.pointCount}; },
     {"Siste rutepunkt", "Last route point"},
     {"VENSTRE_DRA\nLegg til et rutepunkt\n\nHØYRE_KLIKK\nFjern punktet",
      "LEFT DRAG\nAdd a route point\n\nRIGHT CLICK\nDelete the point"}},
    {[](P h) { return h.p.routes.routeMode && h.over.IsOver(HitType::RoutePoint); }, {"Rutepunkt", "Route point"},
     {"VENSTRE_DRA\nFlytt punktet\n\nHØYRE_KLIKK\nFjern punktet",
      "LEFT DRAG\nMove the point\n\nRIGHT CLICK\nDelete the point"}},
    {[](P h) { return h.p.routes.routeMode && routes::FindRouteLegAt(h.p, h.at.x(), h.at.y()) != 0; },
     {"Rutelinje", "Route line"}, {"VENSTRE_KLIKK\nSett inn et rutepunkt", "LEFT CLICK\nInsert a route point"}},
    {[](P h) { return h.p.routes.routeMode && h.p.routes.pointCount == 0; }, {"Rutemodus", "Route mode"},
     {"VENSTRE_KLIKK\nSett det første rutepunktet\n\nVENSTRE_DRA\nFlytt kartet\n\nHØYRE_KLIKK\nIkonmeny",
      "LEFT CLICK\nPlace the first route point\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu"}},
    {[](P h) { return h.p.routes.routeMode; }, {"Rutemodus", "Route mode"},
     {"LINJESKIFT\nLegg til et rutepunkt her\n\nVENSTRE_DRA\nFlytt kartet\n\nHØYRE_KLIKK\nIkonmeny",
      "RETURN KEY\nAdd a route point here\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu"}},

    {[](P h) { return h.p.marks.waypointMode && h.over.IsOver(HitType::Mark); }, {"Merke", "Waypoint"},
     {"VENSTRE_KLIKK  Rediger\n\nVENSTRE_DRA  Flytt\n\nHØYRE_KLIKK  Slett\n\nHØYRE_DRA  Flytt navnet",
      "LEFT CLICK  Edit\n\nLEFT DRAG  Move\n\nRIGHT CLICK  Delete\n\nRIGHT DRAG  Move its name"}},
    {[](P h) { return h.p.marks.waypointMode; }, {"Merkemodus", "Waypoint mode"},
     {"VENSTRE_KLIKK\nNytt merke\n\nVENSTRE_DRA\nFlytt kartet\n\nHØYRE_KLIKK\nIkonmeny",
      "LEFT CLICK\nNew waypoint\n\nLEFT DRAG\nMove the chart\n\nRIGHT CLICK\nIcon menu"}},

    {[](P h) { return h.over.IsOver(HitType::AisTrackEnd); }, {"AIS-spor", "AIS track"},
     {"Her begynner eller slutter et lagret AIS-spor.\n\nVENSTRE_KLIKK\nSkjul sporet",
      "A saved AIS track begins or ends here.\n\nLEFT CLICK\nHide the track"}},
    {[](P h) { return h.over.IsOver(HitType::MobAlarm); }, {"M.O.B", "M.O.B"},
     {"Her var båten da alarmen ble gitt.", "The boat was here when the alarm was given."}},
    {[](P h) { return h.over.IsOver(HitType::MobPosition); }, {"M.O.B", "M.O.B"},
     {"Her antas personen å ha falt over bord.", "The person is thought to have gone overboard here."}},

    {[](P h) { return h.over.IsOver(HitType::BearingPoint) && h.p.instruments.crossBearings; }, {"Peilepunkt", "Bearing point"},
     {"HØYRE_DRA\nFlytt punktet", "RIGHT DRAG\nMove the point"}},
    {[](P h) { return h.over.IsOver(HitType::BearingPoint); }, {"Peilepunkt", "Bearing point"},
     {"HØYRE_DRA\nFlytt punktet, eller fortsett fra det siste\n\nHØYRE_KLIKK\nKort inn peilingene",
      "RIGHT DRAG\nMove the point, or go on from the last one\n\nRIGHT CLICK\nShorten the bearings"}},
    {[](P h) { return h.over.IsOver(HitType::BearingLeg) && h.p.instruments.crossBearings; }, {"Krysspeiling", "Cross bearing"},
     {"HØYRE_KLIKK\nFjern denne peilingen", "RIGHT CLICK\nRemove this bearing"}},
    {[](P h) { return h.over.IsOver(HitType::BearingLeg); }, {"Peiling", "Bearing"},
     {"HØYRE_KLIKK\nLukk peilingene", "RIGHT CLICK\nClose the bearings"}},

    {[](P h) { return h.over.overBoat && h.p.shell.searchAndRescueOn; }, {"Hjem", "Home"},
     {"VENSTRE_KLIKK\nFlytt 'HJEM'", "LEFT CLICK\nMove 'HOME'"}},
    {[](P h) { return h.over.overBoat && h.p.marks.mobActive; }, {"Din båt", "Your boat"},
     {"VENSTRE_KLIKK\nBåtmeny", "LEFT CLICK\nBoat menu"}},
    {[](P h) { return h.over.overBoat; }, {"Din båt", "Your boat"},
     {"VENSTRE_KLIKK\nBåtmeny\n\nVENSTRE_DRA\nLag en direkterute dit du slipper",
      "LEFT CLICK\nBoat menu\n\nLEFT DRAG\nGo directly to where you let go"}},
    {[](P h) { return h.over.IsOver(HitType::AisTarget); }, {"AIS-mål", "AIS target"},
     {"VENSTRE_KLIKK\nVis fartøyets data\n\nHØYRE_KLIKK\nStart eller stopp logging av fartøyets spor",
      "LEFT CLICK\nShow the vessel's data\n\nRIGHT CLICK\nStart or stop tracking the vessel"}},
    {[](P h) { return h.over.IsOver(HitType::Mark); }, {"Merke", "Waypoint"},
     {"VENSTRE_KLIKK\nMerkemeny", "LEFT CLICK\nWaypoint menu"}},
    {[](P h) { return h.over.IsOver(HitType::RoutePoint); }, {"Rutepunkt", "Route point"},
     {"VENSTRE_KLIKK\nRutemeny", "LEFT CLICK\nRoute menu"}},

    {[](P) { return true; }, {"Kartet", "The chart"},
     {"VENSTRE_DRA  Flytt kartet\n\nVENSTRE_HOLD  Kartinfo\n\nHØYRE_KLIKK  Ikonmeny\n\nHØYRE_DRA  Ta en peiling\n\n"
      "HØYRE_HOLD  Se nærmere",
      "LEFT DRAG  Move the chart\n\nLEFT HOLD  Chart info\n\nRIGHT CLICK  Icon menu\n\nRIGHT DRAG  Take a bearing\n\n"
      "RIGHT HOLD  Look closer"}},
};
// clang-format on

}  // namespace

void ShowChartMouseHelp(Program& p, QPoint at) {
    const State& over = p.mouse;
    if (!over.IsOver(HitType::AisTarget)) p.ui[ctl::AisTargetPanel].Hide();
    // Above the file list, the info panel tells of the chosen row.
    if (!over.IsOver(HitType::Mark) && !over.IsOver(HitType::RoutePoint) && !p.ui[ctl::FileListPanel].Visible())
        p.ui[ctl::InfoPanel].Hide();
    if (over.IsOver(HitType::RoutePoint) && over.objectUnder->number >= p.routes.nextPoint)
        routes::FillRoutePointInfo(p, over.objectUnder->number, p.navigation.MeanSpeed());
    const Place place{p, p.mouse, at};
    const ChartHelp& help = *std::ranges::find_if(kChartHelp, [&](const ChartHelp& row) { return row.applies(place); });
    help::ShowMouseHelp(p, help.title.Pair(), help.text.Pair());
}

}  // namespace zarvo::mouse
