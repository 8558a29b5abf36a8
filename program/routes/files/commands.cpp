// Loading, saving, naming and clearing the active route.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/marks/state.h"
#include "program/model/menu/state.h"
#include "program/model/settings/state.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

constexpr char kPlaceOfFallPrefix[] = "MOB_";

struct NameBox {
    bool accepted = false;  // its OK has tried to save the route
};

bool IsPlaceOfFall(const QString& name, const RoutePointRecord& point) {
    return point.Name == kMobPointName || name.startsWith(kPlaceOfFallPrefix, Qt::CaseInsensitive);
}

void OfferMergedRoute(Program& p) {
    const QString name = p.routes.routeName;
    const bool keep = common::Ask(
        p, {"Vil du ha " + name + " som din aktive rute?", "Do you want " + name + " to be the active route?"},
        {"Klikk NEI om du vil reaktivere din opprinnelige aktive rute?",
         "Click NO to reactivate your original active route?"});
    if (keep)
        ChooseNextPointAndShowIt(p);
    else if (RestoreRouteBeforeMerge(p))
        chart::RedrawInFull(p);
}

enum class AfterCancel { StaysUnsaved, Declined };

void AskForRouteName(Program& p, AfterCancel after) {
    State& route = p.routes;
    if (route.pointCount < 1) return;
    const RouteStore store = Routes(p);
    const QString name = route.routeName;
    TextPair prompt{"Gi ruten et navn.", "Please give the route a name."};
    QString proposal = name;
    if (name.isEmpty() || IsOwnName(name)) {
        proposal = store.NumberedName(p.settings.newRouteName);
    } else if (!route.IsStoredAs(name)) {
        proposal = store.FreeName(name);
    } else if (route.justMerged) {
        prompt = {"Gi den sammenslåtte ruten et mer beskrivende navn.",
                  "Enter a more descriptive name for the merged route."};
    } else {
        prompt = {"Gi ruten et nytt navn, hvis du ikke vil overskrive den gamle.",
                  "Enter a new name, if you don't want to overwrite the old route."};
        if (IsSameRoute(name, kDemoRoute)) proposal = store.FreeName(name + "_1");
    }

    const common::EscapeWatch escape(p);
    p.Local<NameBox>().accepted = false;
    common::AskForText(p, menu::purpose::SaveRoute, prompt, proposal);
    // Esc is no answer: the route is still unsaved.
    if (after == AfterCancel::Declined && !p.Local<NameBox>().accepted && !escape.Pressed()) route.needsSaving = false;
    if (std::exchange(route.justMerged, false)) OfferMergedRoute(p);
}

}  // namespace

QString RouteFilePath(const Program& p, const QString& name) { return Routes(p).PathOf(name); }

void LoadRoute(Program& p, const QString& name) {
    State& route = p.routes;
    const auto records = Routes(p).Read(name);
    if (!records) return route.Clear();
    RoutePoints points = WithoutEndMarker(*records);
    if (points.size() == 1 && !IsPlaceOfFall(name, points.front())) points.clear();
    route.Take(name, points, route.nextPoint);
    EmptyRouteTable(p);
    SwitchRouteLineOn(p);
}

bool WriteRouteFile(Program& p) {
    State& route = p.routes;
    if (route.routeName.trimmed().isEmpty()) return false;
    if (!SaveRouteAs(p, route.routeName)) return false;
    p.common.inputDone = true;
    return true;
}

bool StoreRouteAs(Program& p, const QString& name) {
    p.routes.needsSaving = true;
    if (!Routes(p).Write(name, p.routes.PointsToStore())) return false;
    p.routes.NoteSaved(name);
    return true;
}

bool SaveRouteAs(Program& p, const QString& name) {
    p.Local<NameBox>().accepted = true;
    const bool saved = StoreRouteAs(p, name);
    ShowNameInRouteTable(p);
    if (!saved) common::TellNotSaved(p, name + ".rou");
    return saved;
}

void AskToSaveRoute(Program& p) { AskForRouteName(p, AfterCancel::StaysUnsaved); }
void OfferToSaveRoute(Program& p) { AskForRouteName(p, AfterCancel::Declined); }

void RenameRoutePoint(Program& p, const QString& name) {
    State& route = p.routes;
    const int point = route.selectedPoint;
    if (!route.HasPoint(point)) return;
    // What else differs from the file is for the user to save.
    const bool stored = Routes(p).Holds(route.routeName, route.PointsToStore());
    route.routePoints[point].Name = text::FitField(name, kPointNameLength).trimmed();
    route.NoteEdit();
    if (stored) WriteRouteFile(p);
}

void RenameRoute(Program& p, const QString& newName) {
    State& route = p.routes;
    if (!Routes(p).Rename(route.routeToRename, newName)) {
        common::TellNotSaved(p, newName + ".rou");
    } else if (route.IsStoredAs(route.routeToRename)) {
        route.routeName = newName;
        ShowNameInRouteTable(p);
    }
    ListRoutes(p);
    chart::DrawTheChart(p);
}

bool MayReplaceRoute(Program& p) {
    if (!MayChangeRoute(p, RouteChange::NewRoute)) return false;
    CancelRouteMerge(p);
    return true;
}

TextPair UnsavedRouteWarning(const Program& p) { return p.routes.IsUnsaved() ? RouteWillBeLostText() : TextPair{}; }

void ClearActiveRoute(Program& p) {
    if (p.marks.mobActive) return;  // a search begun during the question has put the route aside
    if (p.navigation.simulating) p.navigation.boatCog = 0;
    p.routes.Clear();
    EmptyRouteTable(p);
    p.ui.Hide({ctl::RouteTable, ctl::OffCoursePanel});
    instruments::RenewDataBoxes(p);
    instruments::DrawXteIndicator(p, instruments::kNoSteering);
    common::ArrangeTopPanels(p);
}

void ConvertOldRouteFiles(Program& p) { Routes(p).ConvertOldFiles(); }

void ChooseNextPointAndShowIt(Program& p) {
    const common::EscapeWatch escape(p);
    // The place of a man overboard is a route of one point.
    const bool nearest =
        p.routes.pointCount > 1 &&
        common::Ask(
            p, {"Vil du navigere til nærmeste rutepunkt?", "Do you want to navigate to the nearest route point?"},
            {"Klikk NEI for å velge RP nr.1 som neste rutepunkt.", "Click NO to select RP no.1 as next route point"});
    if (nearest)
        SteerToNearestRoutePoint(p);
    else
        p.routes.SetNext(1);
    if (p.ui[ctl::ManagerPanel].Visible()) CloseManager(p);
    if (p.routes.pointCount > 0 && !escape.Pressed()) chart::CentreChart(p, p.routes.NextPlace());
    p.instruments.InvalidateDataBoxes();
    instruments::RenewDataBoxes(p);
}

}  // namespace zarvo::routes
