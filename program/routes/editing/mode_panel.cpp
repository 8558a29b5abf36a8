#include "program/routes/editing/mode_panel.h"

#include "program/chart/chart.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/model/mouse/state.h"
#include "program/model/navigation/state.h"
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
    common::ShowModePanel(
        p, {.title = {"Flytte, fjerne eller legge til nye RutePunkter", "Add, insert, move, or delete route points"},
            .text = {"LEGG TIL NYTT:\r\nVenstreDra musen fra siste Rutepunkt\r\n"
                     "Eller pek og trykk på Linjeskift-tasten\r\n\r\n"
                     "INNFELLE: \r\nVenstreKlikk linjen mellom 2 punkter.\r\n\r\n"
                     "FLYTTE: \r\nVenstreDra (unntatt det siste punktet).\r\n\r\n"
                     "FJERNE:\r\nHøyreKlikk eller pek og trykk på Bakover-tasten",
                     "ADD:\r\nLeftDrag from last RP - or point and press the Return key.\r\n\r\n"
                     "INSERT: \r\nLeft Click the line between 2 route points.\r\n\r\n"
                     "MOVE: \r\nLeftDrag RP\r\n (except last RP).\r\n\r\n"
                     "DELETE:\r\nRight Click RP - or point and press the BackSpace key"},
            .note = {"For å bruke et merke i ruten, dra og slipp et rutepunkt på merket.",
                     "To add a WP to the route, drop a Route Point on top of it."},
            .button = {"AVSLUTT rutemodus", "EXIT\r\nroute mode"},
            .end = EndRouteMode});
}

void ShowFirstPointHelp(Program& p) {
    const TextPair panning{"Hvis du trenger å flytte på kartet, hold venstre musknapp nede og dra musen.",
                           "If you need to move the chart, hold down the left mouse button and drag the mouse."};
    const TextPair inSimulator{
        "Simulatoren fungerer best med minst 2 RutePunkter. RutePunkt nr.1 blir automatisk plassert "
        "ved båtens posisjon.\r\n\r\nHvis du velger 'Naviger uten rute' vil båten gå mot nord.",
        "The simulator works best with at least 2 route points. Route point No. 1 will be created at "
        "boat position.\r\n\r\nIf you click 'Navigate with no route' the boat will head north."};
    const TextPair atSea{"Hvis du ikke trenger en rute, klikk på 'Naviger uten rute'",
                         "If you don't want a route, click 'Navigate with no route'"};
    ShowRouteModeBadge(p);
    common::ShowModePanel(
        p, {.title = {"Venstre Klikk der du vil plassere et RutePunkt", "Left Click a route point on the chart"},
            .text = panning + QString("\r\n\r\n") + (p.navigation.Simulates() ? inSimulator : atSea),
            .button = {"Naviger uten rute", "Navigate with no route"},
            .end = EndRouteMode});
}

void TellRouteIsFull(Program& p) {
    const QString limit = QString::number(p.routes.pointLimit);
    p.ui[ctl::ModeTitle].SetCaption(
        TextPair{"Max " + limit + " RutePunkter i en rute.", "Max " + limit + " route points in a route."});
    p.ui[ctl::ModeText].SetCaption(TextPair{
        "Høyreklikk et RutePunkt for å fjerne det, og skape rom for et nytt - eller klikk 'Avslutt og lås ruten'.",
        "Right Click a route point to delete it, to make room for another - or click 'Lock route and exit'."});
}

void ShowRouteModeBadge(Program& p) { p.ui[ctl::ModeBadgeText].SetCaption(TextPair{"Rutemodus", "Route Mode"}); }

void ShowRouteModePanel(Program& p) {
    if (p.routes.pointCount > 0)
        ShowEditingHelp(p);
    else
        ShowFirstPointHelp(p);
}

}  // namespace zarvo::routes
