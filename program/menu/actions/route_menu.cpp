// The route menu and the autopilot menu.
#include "program/instruments/instruments.h"
#include "program/menu/actions/actions.h"
#include "program/menu/actions/steps.h"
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
            RunMenuAction(p, action::AutopilotSettings);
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

constexpr Action kRouteButtons[] = {
    Do<Command::NewRoute>, FindRoutes,  Do<Command::EditRoute>, RouteTable,  Do<Command::ReverseRoute>,
    SaveRouteAs,           CancelRoute, RouteSettings,          ImportRoute,
};
constexpr Action kAutopilotButtons[] = {StartOrStopAutopilot, AutopilotSettings};

}  // namespace

MenuActions RouteActions() { return {.buttons = kRouteButtons, .ending = NudgePointer}; }
MenuActions AutopilotActions() { return {.buttons = kAutopilotButtons, .ending = AutopilotEnding}; }

}  // namespace zarvo::menu
