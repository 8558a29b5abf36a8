// The route menu and the autopilot menu.
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/shell/state.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

constexpr int kOutOfSight = -300;

Flow FindRoutes(Program& p) {
    if (!routes::MayChangeRoute(p, routes::RouteChange::NewRoute)) return Flow::Leave;
    if (routes::RouteStore(p.shell.routeFolder).Names().isEmpty()) {
        Tell(p, {"Du har ikke lagret noen ruter i databasen.", "You have no routes stored in the database."});
        return Flow::Leave;
    }
    p.ui[ctl::MergeRoutesFrame].SetLeft(kOutOfSight);
    p.routes.listAllRoutes = true;
    OpenManager(p, marks::ManagerTab::Routes);
    routes::ListRoutes(p);
    return Flow::GoOn;
}

void RouteTable(Program& p) {
    if (!p.ui[ctl::RouteTable].Visible()) DoCommand(p, Command::RouteTable);
    instruments::ShowDataBoxes(p);
}

void SaveRouteAs(Program& p) {
    if (p.routes.pointCount > 1) routes::AskToSaveRoute(p);
}

Flow CancelRoute(Program& p) {
    if (!routes::MayChangeRoute(p, routes::RouteChange::CancelRoute)) return Flow::Leave;
    instruments::ShowDataBoxes(p);
    AskToCancelRoute(p, {"Vil du navigere uten rute?", "Do you want to stop navigating in route"},
                     {"Alle RutePunktene blir fjernet, men ruten lagres.",
                      "All route points will be removed, and the route saved."});
    return Flow::GoOn;
}

void RouteSettings(Program& p) {
    OpenSettingsOn(p, settings::Tab::Route);
    EnterSettings(p);
}

void ImportRoute(Program& p) { OpenGpxList(p, FileListKind::GpxRoutes); }

Flow StartOrStopAutopilot(Program& p) {
    if (!p.routes.autopilotSettingsSaved) {
        if (Tell(p, {"Du må først velge innstillinger for autopiloten.",
                     "You should first check your autopilot settings."}))
            DoCommand(p, Command::AutopilotSettings);
        return Flow::Leave;
    }
    if (p.routes.autopilotOn) {
        routes::AskToStopAutopilot(p);
    } else {
        routes::StartAutopilot(p);
    }
    return Flow::GoOn;
}

void AutopilotSettings(Program& p) { OpenInstrumentPage(p, ctl::AutopilotPageButton); }

void AutopilotEnding(Program& p) {
    RenewMenu(p);
    NudgePointer(p);
}

}  // namespace

Menu RouteMenu(const MenuFacts& f) {
    const Offer withRoute = When(f.hasRoute);
    return {.title = {"Ruter", "Route Menu"},
            .buttons = {{.caption = {"Lag &ny rute", "&New Route"},
                         .help = TextPair{"Lag en ny rute", "Create a new route"},
                         .letters = {'N', 'N'},
                         .action = Do<Command::NewRoute>},
                        {.caption = {"&Finn ruter", "&Find Routes"},
                         .help = TextPair{"Finn, åpne, rediger, eksporter eller slett ruter",
                                          "Find, open, edit, export or delete routes"},
                         .letters = {'F', 'F'},
                         .action = FindRoutes,
                         .command = Command::FindRoutes},
                        {.caption = {"R&edigere ruten", "&Edit Route"},
                         .help = TextPair{"Flytte, slette eller lage nye punkter i aktiv rute",
                                          "Move, delete, or add new route points to the active route."},
                         .letters = {'E', 'E'},
                         .action = Do<Command::EditRoute>,
                         .offer = withRoute},
                        {.caption = {"Rute &tabell", "Route &Table"},
                         .help = TextPair{"Kalkuler distanser, tid og ETA for resten av ruten.",
                                          "Calculate distances, time, and ETA for the active route."},
                         .letters = {'T', 'T'},
                         .action = RouteTable,
                         .offer = withRoute},
                        {.caption = {"&Reversere ruten", "&Reverse Route"},
                         .help = TextPair{"Reverser den aktive ruten", "Reverse the route points in the active route."},
                         .letters = {'R', 'R'},
                         .action = Do<Command::ReverseRoute>,
                         .offer = withRoute},
                        {.caption = {"&Lagre rute som", "Save Route &as"},
                         .help = TextPair{"Lagre den aktive ruten med nytt navn",
                                          "Save the active route on the hard disk with a new name"},
                         .letters = {'L', 'A'},
                         .action = SaveRouteAs,
                         .offer = withRoute},
                        {.caption = {"Av&bryt rute", "&Cancel Route"},
                         .help = TextPair{"Stopp navigering i rute", "Navigate with no route"},
                         .letters = {'B', 'C'},
                         .action = CancelRoute,
                         .offer = withRoute},
                        {.caption = {"&Ruteinnstillinger", "Route &Settings"},
                         .help = TextPair{"Endre ruteinnstillinger", "Change route settings"},
                         .letters = {'I', 'S'},
                         .action = RouteSettings},
                        {.caption = {"&Importer rute", "&Import Route"},
                         .help = TextPair{"Importer en GPX rutefil", "Import a GPX route file"},
                         .action = ImportRoute}},
            .ending = NudgePointer};
}

Menu AutopilotMenu(const MenuFacts& f) {
    return {
        .title = TextPair::Both("Autopilot"),
        .buttons = {{.caption = f.autopilotOn ? TextPair{"&Stopp", "&Stop"} : TextPair::Both("&Start"),
                     .help = f.autopilotOn ? TextPair{"Stopp autopilot kommunikasjon", "Stop autopilot communication"}
                                           : TextPair{"Start autopilot kommunikasjon", "Start autopilot communication"},
                     .letters = {'S', 'S'},
                     .action = StartOrStopAutopilot},
                    {.caption = {"&Innstillinger", "Se&ttings"},
                     .help = TextPair{"Åpne autopilot innstillingspanel", "Open autopilot settings panel"},
                     .letters = {'I', 'T'},
                     .action = AutopilotSettings,
                     .command = Command::AutopilotSettings}},
        .ending = AutopilotEnding};
}

}  // namespace zarvo::menu
