// Loading, saving, naming and clearing the active route.
#include "program/chart/chart.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/marks/state.h"
#include "program/model/menu/state.h"
#include "program/model/settings/state.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

struct SaveOutcome {
    bool failed = false;
};

// The box's OK does the saving. Its Cancel is the user's way to decline, so only a failed write
// leaves the route changed.
QString AskForRouteName(Program& p, const TextPair& prompt, const QString& proposal) {
    p.Local<SaveOutcome>().failed = false;
    const QString typed = common::AskForText(p, menu::purpose::SaveRoute, prompt, proposal);
    if (!p.Local<SaveOutcome>().failed) p.routes.gbRouteChanged = false;
    return typed.trimmed();
}

void OfferMergedRoute(Program& p, const QString& name) {
    const bool keep = common::Ask(
        p, {"Vil du ha " + name + " som din aktive rute?", "Do you want " + name + " to be the active route?"},
        {"Klikk NEI om du vil reaktivere din opprinnelige aktive rute?",
         "Click NO to reactivate your original active route?"});
    if (keep)
        ChooseNextPointAndShowIt(p);
    else if (RestoreRouteBeforeMerge(p))
        chart::RedrawInFull(p);
}

}  // namespace

QString RouteFilePath(const Program& p, const QString& name) { return Routes(p).PathOf(name); }

void LoadRoute(Program& p, const QString& name) {
    State& route = p.routes;
    const QString loadedName = name;  // it may be gsRouteName itself
    const auto records = Routes(p).Read(name);
    RoutePoints points = WithoutEndMarker(records.value_or(RoutePoints()));
    if (points.size() == 1 && points.front().Name != kMobPointName) points.clear();
    route.Replace(points, route.gnNextRoutePoint);
    route.gsRouteName = records ? loadedName : QString();
    route.gbRouteChanged = false;
    route.gbMergedRoute = route.gbGoToActive = false;
    if (!records) return;
    EmptyRouteTable(p);
    SwitchRouteLineOn(p);
}

bool WriteRouteFile(Program& p) {
    State& route = p.routes;
    if (route.gsRouteName.trimmed().isEmpty()) return false;
    if (!SaveRouteAs(p, route.gsRouteName)) return false;
    p.common.gbInputDone = true;
    p.common.EndWait();
    return true;
}

bool SaveRouteAs(Program& p, const QString& name) {
    const bool saved = Routes(p).Write(name, p.routes.Points());
    p.Local<SaveOutcome>().failed = !saved;
    p.routes.gbRouteChanged = !saved;
    if (saved)
        p.routes.gsRouteName = name;
    else
        common::TellNotSaved(p, name + ".rou");
    return saved;
}

void SaveRoute(Program& p) {
    if (p.routes.gnRouteCount < 1) return;
    AskForRouteName(p, {"Gi ruten et navn.", "Please give the route a name."},
                    Routes(p).NumberedName(p.settings.gsNewRouteCaption));
}

void NameAndActivateRoute(Program& p, const QString& name) {
    if (p.routes.gnRouteCount < 1) return;
    const TextPair prompt = p.routes.gbMergedRoute
                                ? TextPair{"Gi den sammenslåtte ruten et mer beskrivende navn.",
                                           "Enter a more descriptive name for the merged route."}
                                : TextPair{"Gi ruten et nytt navn, hvis du ikke vil overskrive den gamle.",
                                           "Enter a new name, if you don't want to overwrite the old route."};
    const QString typed = AskForRouteName(p, prompt, IsSameRoute(name, kDemoRoute) ? name + "_1" : name);
    if (std::exchange(p.routes.gbMergedRoute, false)) OfferMergedRoute(p, typed);
}

void OfferToSaveRoute(Program& p) {
    if (p.routes.gsRouteName.isEmpty())
        SaveRoute(p);
    else
        NameAndActivateRoute(p, QString(p.routes.gsRouteName));
}

void RenameRoute(Program& p, const QString& newName) {
    State& route = p.routes;
    if (!Routes(p).Rename(route.gsRouteToRename, newName)) {
        common::TellNotSaved(p, newName + ".rou");
    } else if (IsSameRoute(route.gsRouteToRename, route.gsRouteName)) {
        route.gsRouteName = newName;
    }
    ListRoutes(p);
    chart::DrawTheChart(p);
}

void ClearActiveRoute(Program& p) {
    if (p.marks.gbMobActive) return;  // a search begun during the question has put the route aside
    if (p.navigation.gbSimulator) p.navigation.gnBoatCog = 0;
    p.routes.Replace({});
    p.routes.gsRouteName.clear();
    p.routes.gbMergedRoute = false;
    EmptyRouteTable(p);
    p.ui.Hide({ctl::VmgPanel, ctl::RouteTable, ctl::OffCoursePanel});
    instruments::RenewDataBoxes(p);
    instruments::DrawXteIndicator(p, instruments::kNoSteering);
    common::ArrangeTopPanels(p);
}

void ConvertOldRouteFiles(Program& p) { Routes(p).ConvertOldFiles(); }

void ChooseNextPointAndShowIt(Program& p) {
    const common::EscapeWatch escape(p);
    // The place of a man overboard is a route of one point.
    const bool nearest =
        p.routes.gnRouteCount > 1 &&
        common::Ask(
            p, {"Vil du navigere til nærmeste rutepunkt?", "Do you want to navigate to the nearest route point?"},
            {"Klikk NEI for å velge RP nr.1 som neste rutepunkt.", "Click NO to select RP no.1 as next route point"});
    if (nearest)
        SteerToNearestRoutePoint(p);
    else
        p.routes.SetNext(1);
    if (p.ui[ctl::ManagerPanel].Visible()) CloseManager(p);
    if (p.routes.gnRouteCount > 0 && !escape.Pressed()) chart::CenterChart(p, p.routes.NextPlace());
    p.instruments.InvalidateDataBoxes();
    instruments::RenewDataBoxes(p);
}

}  // namespace zarvo::routes
