// The route menu and the autopilot menu.
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

constexpr int kOutOfSight = -300;

Flow FindRoutes(Program& p) {
    if (!routes::MayChangeRoute(p, routes::RouteChange::NewRoute)) return Flow::Leave;
    if (routes::RouteStore(p.shell.routeFolder).Names().isEmpty()) {
        Tell(p, tr("You have no routes stored in the database."));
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
    AskToCancelRoute(p, tr("Do you want to stop navigating in route", "menu"),
                     tr("All route points will be removed, and the route saved."));
    return Flow::GoOn;
}

void RouteSettings(Program& p) {
    OpenSettingsOn(p, settings::Tab::Route);
    EnterSettings(p);
}

void ImportRoute(Program& p) { OpenGpxList(p, FileListKind::GpxRoutes); }

Flow StartOrStopAutopilot(Program& p) {
    if (!p.routes.autopilotSettingsSaved && !p.routes.autopilotOn) {
        if (Tell(p, tr("You should first check your autopilot settings."))) DoCommand(p, Command::AutopilotSettings);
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
    return {
        .title = tr("Route Menu", "menu"),
        .buttons = {{.caption = tr("&New Route"), .help = tr("Create a new route"), .action = Do<Command::NewRoute>},
                    {.caption = tr("&Find Routes"),
                     .help = tr("Find, open, edit, export or delete routes"),
                     .action = FindRoutes,
                     .command = Command::FindRoutes},
                    {.caption = tr("&Edit Route"),
                     .help = tr("Move, delete, or add new route points to the active route."),
                     .action = Do<Command::EditRoute>,
                     .offer = withRoute},
                    {.caption = tr("Route &Table"),
                     .help = tr("Calculate distances, time, and ETA for the active route."),
                     .action = RouteTable,
                     .offer = withRoute},
                    {.caption = tr("&Reverse Route"),
                     .help = tr("Reverse the route points in the active route."),
                     .action = Do<Command::ReverseRoute>,
                     .offer = withRoute},
                    {.caption = tr("Save Route &as"),
                     .help = tr("Save the active route on the hard disk with a new name"),
                     .action = SaveRouteAs,
                     .offer = withRoute},
                    {.caption = tr("&Cancel Route"),
                     .help = tr("Navigate with no route"),
                     .action = CancelRoute,
                     .offer = withRoute},
                    {.caption = tr("Route &Settings"),
                     .help = tr("Change route settings"),
                     .letters = {'I', 'S'},
                     .action = RouteSettings},
                    {.caption = tr("&Import Route"), .help = tr("Import a GPX route file"), .action = ImportRoute}},
        .ending = NudgePointer};
}

Menu AutopilotMenu(const MenuFacts& f) {
    return {
        .title = tr("Autopilot"),
        .buttons = {{.caption = f.autopilotOn ? tr("&Stop") : tr("&Start"),
                     .help = f.autopilotOn ? tr("Stop autopilot communication") : tr("Start autopilot communication"),
                     .action = StartOrStopAutopilot},
                    {.caption = tr("Se&ttings"),
                     .help = tr("Open autopilot settings panel"),
                     .letters = {'I', 'T'},
                     .action = AutopilotSettings,
                     .command = Command::AutopilotSettings}},
        .ending = AutopilotEnding};
}

}  // namespace zarvo::menu
