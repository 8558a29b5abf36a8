// The help for what lies under the pointer on the chart.
#include "program/help/windows.h"
#include "program/mouse/state.h"
#include "program/navigation/state.h"
#include "program/routes/routes.h"

namespace zarvo::help {
namespace {

struct ObjectHelp {
    bool mouse::State::*over;
    const char *norwegianTitle, *englishTitle, *norwegian, *english;
};

// The first that applies is shown.
constexpr ObjectHelp kObjects[] = {
    {&mouse::State::gbOverAisTrackEnd, "AIS-spor", "AIS track", "Her begynner eller slutter et lagret AIS-spor.",
     "A saved AIS track begins or ends here."},
    {&mouse::State::gbOverBoatInMob, "M.O.B", "M.O.B", "Her var båten da alarmen ble gitt.",
     "The boat was here when the alarm was given."},
    {&mouse::State::gbOverHomeInMob, "M.O.B", "M.O.B", "Her antas personen å ha falt over bord.",
     "The person is thought to have gone overboard here."},
    {&mouse::State::gbOverBearingPoint, "Peilepunkt", "Bearing point",
     "HØYRE_DRA\nFlytt punktet, eller fortsett fra det siste\n\nHØYRE_KLIKK\nKort inn peilingene",
     "RIGHT DRAG\nMove the point, or go on from the last one\n\nRIGHT CLICK\nShorten the bearings"},
    {&mouse::State::gbOverBearingLeg, "Peiling", "Bearing", "Kurs og avstand for denne peilingen.",
     "Course and distance of this bearing."},
    {&mouse::State::gbOverAisTarget, "AIS-mål", "AIS target",
     "VENSTRE_KLIKK\nVis fartøyets data\n\nHØYRE_KLIKK\nFølg fartøyet",
     "LEFT CLICK\nShow the vessel's data\n\nRIGHT CLICK\nFollow the vessel"},
    {&mouse::State::gbOverBoat, "Din båt", "Your boat", "VENSTRE_KLIKK\nBåtmeny\n\nVENSTRE_DRA\nGå til et punkt",
     "LEFT CLICK\nBoat menu\n\nLEFT DRAG\nGo to a point"},
    {&mouse::State::gbOverMark, "Merke", "Waypoint", "VENSTRE_KLIKK\nMerkemeny", "LEFT CLICK\nWaypoint menu"},
    {&mouse::State::gbOverRoutePoint, "Rutepunkt", "Route point", "VENSTRE_KLIKK\nRutemeny",
     "LEFT CLICK\nRoute point menu"},
};

}  // namespace

void ShowChartMouseHelp(Program& p, QPoint at) {
    if (!p.mouse.gbOverAisTarget) p.ui[ctl::AisTargetPanel].Hide();
    if (p.mouse.gbOverRoutePoint && p.mouse.gnOverRoutePoint >= p.routes.gnNextRoutePoint)
        routes::FillRoutePointInfo(p, p.mouse.gnOverRoutePoint, p.navigation.gnBoatSog);
    for (const ObjectHelp& object : kObjects)
        if (p.mouse.*object.over)
            return ShowMouseHelp(p, {object.norwegianTitle, object.englishTitle}, {object.norwegian, object.english});
    if (p.routes.gbRouteMode && routes::FindRouteLegAt(p, at.x(), at.y()) != 0)
        return ShowMouseHelp(p, {"Rutelinje", "Route line"},
                             {"VENSTRE_DRA\nSett inn et rutepunkt", "LEFT DRAG\nInsert a route point"});
    ShowMouseHelp(p, {"Kartet", "The chart"},
                  {"VENSTRE_KLIKK  Ikonmeny\n\nVENSTRE_DRA  Flytt kartet\n\nVENSTRE_HOLD  Kartinfo\n\nHØYRE_DRA  Ta en "
                   "peiling\n\nHØYRE_HOLD  Zoom inn",
                   "LEFT CLICK  Icon menu\n\nLEFT DRAG  Move the chart\n\nLEFT HOLD  Chart info\n\nRIGHT DRAG  Take a "
                   "bearing\n\nRIGHT HOLD  Zoom in"});
}

}  // namespace zarvo::help
