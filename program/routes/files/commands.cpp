// Loading, saving, naming and clearing the active route.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/name_box.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

constexpr char kPlaceOfFallPrefix[] = "MOB_";

// Another PC may have sent a newer one.
bool HasFileChanged(const Program& p) {
    const auto stored = Routes(p).Read(p.routes.routeName);
    return stored && SealOf(WithoutEndMarker(*stored)) != p.routes.fileSeal;
}

bool IsPlaceOfFall(const QString& name, const RoutePointRecord& point) {
    return point.Name == kMobPointName || name.startsWith(kPlaceOfFallPrefix, Qt::CaseInsensitive);
}

void OfferMergedRoute(Program& p) {
    const QString name = p.routes.routeName;
    const bool keep = common::Ask(p, tr("Do you want %1 to be the active route?").arg(name),
                                  tr("Click NO to reactivate your original active route?"));
    if (keep)
        ChooseNextPointAndShowIt(p);
    else if (RestoreRouteBeforeMerge(p))
        chart::RedrawInFull(p);
}

// A man-overboard search that began while the name box was open has put the route aside.
bool RequireRouteAtHand(Program& p, const QString& name) {
    if (p.marks.mobActive) common::TellNotSaved(p, name);
    return !p.marks.mobActive;
}

std::optional<QString> RefuseOwnName(const QString& name) {
    if (!IsOwnName(name)) return std::nullopt;
    return tr("Zarvo itself replaces the route of this name. Type a new name.");
}

bool MayReplaceFile(Program& p, const QString& name) {
    const bool ownFile = p.routes.IsStoredAs(name) && !IsProtectedRoute(name);
    return ownFile || !Routes(p).Has(name) || common::Ask(p, tr("Replace the route '%1'?").arg(name));
}

void SaveUnderTypedName(Program& p, const QString& name) {
    // Without anybody to ask, no other route is replaced.
    if (RequireRouteAtHand(p, name)) SaveRouteAs(p, common::IsUnattended(p) ? Routes(p).FreeName(name) : name);
}

enum class AfterCancel { StaysUnsaved, Declined };

void AskForRouteName(Program& p, AfterCancel after) {
    State& route = p.routes;
    if (route.pointCount < 1) return;
    const RouteStore store = Routes(p);
    const QString name = route.routeName;
    QString prompt = tr("Please give the route a name.");
    QString proposal = name;
    if (name.isEmpty() || IsOwnName(name)) {
        proposal = store.NumberedName(tr("New route"));
    } else if (!route.IsStoredAs(name)) {
        proposal = store.FreeName(name);
    } else if (HasFileChanged(p)) {
        prompt = tr("Somebody else has changed the route's file meanwhile. A new name keeps both.");
        proposal = store.FreeName(name);
    } else if (route.justMerged) {
        prompt = tr("Enter a more descriptive name for the merged route.");
    } else {
        prompt = tr("Enter a new name, if you don't want to overwrite the old route.");
        if (IsSameRoute(name, kDemoRoute)) proposal = store.FreeName(name + "_1");
    }

    common::AskForName(p, {.prompt = prompt,
                           .proposal = proposal,
                           .refusal = RefuseOwnName,
                           .confirm = [&p](const QString& typed) { return MayReplaceFile(p, typed); },
                           .onOk = [&p](const QString& typed) { SaveUnderTypedName(p, typed); },
                           .onCancel =
                               [&route, after] {
                                   if (after == AfterCancel::Declined) route.needsSaving = false;
                               }});
    common::AwaitName(p);
    if (std::exchange(route.justMerged, false)) OfferMergedRoute(p);
}

void RenameRoute(Program& p, const QString& name, const QString& newName) {
    if (newName == name || !RequireRouteAtHand(p, newName)) return;
    if (!Routes(p).Rename(name, newName)) {
        common::TellNotSaved(p, newName + ".rou");
    } else if (p.routes.IsStoredAs(name)) {
        p.routes.routeName = newName;
        ShowNameInRouteTable(p);
    }
    ListRoutes(p);
    chart::DrawTheChart(p);
}

}  // namespace

void LoadRoute(Program& p, const QString& name) {
    State& route = p.routes;
    const auto records = Routes(p).Read(name);
    if (!records) return route.Clear();
    RoutePoints points = WithoutEndMarker(*records);
    if (points.size() == 1 && !IsPlaceOfFall(name, points.front())) points.clear();
    route.Take(name, points.empty() ? QString() : SealOf(points), points, route.nextPoint);
    EmptyRouteTable(p);
    SwitchRouteLineOn(p);
}

bool WriteRouteFile(Program& p) {
    const QString name = p.routes.routeName;
    return !name.trimmed().isEmpty() && SaveRouteAs(p, name);
}

bool StoreRouteAs(Program& p, const QString& name) {
    p.routes.needsSaving = true;
    const RoutePoints points = p.routes.PointsToStore();
    if (!Routes(p).Write(name, points)) return false;
    p.routes.NoteSaved(name, SealOf(points));
    return true;
}

bool SaveRouteAs(Program& p, const QString& name) {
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
    if (!RequireRouteAtHand(p, name) || !route.HasPoint(point)) return;
    // What else differs from the file is for the user to save.
    const bool stored = Routes(p).Holds(route.routeName, route.PointsToStore());
    route.routePoints[point].Name = text::FitField(name, kPointNameLength).trimmed();
    route.NoteEdit();
    if (stored) WriteRouteFile(p);
}

void AskToRenameRoute(Program& p, const QString& name) {
    const auto refusal = [&p, name](const QString& newName) -> std::optional<QString> {
        if (newName == name || IsOwnName(newName) || !Routes(p).Has(newName)) return RefuseOwnName(newName);
        return tr("This name is occupied by another route. Type a new name.");
    };
    common::AskForName(p, {.prompt = tr("Rename this route"),
                           .proposal = name,
                           .refusal = refusal,
                           .onOk = [&p, name](const QString& newName) { RenameRoute(p, name, newName); }});
}

bool MayReplaceRoute(Program& p) {
    if (!MayChangeRoute(p, RouteChange::NewRoute)) return false;
    CancelRouteMerge(p);
    return true;
}

QString UnsavedRouteWarning(const Program& p) { return p.routes.IsUnsaved() ? RouteWillBeLostText() : QString(); }

void ClearActiveRoute(Program& p) {
    if (p.marks.mobActive) return;  // a search begun during the question has put the route aside
    if (p.navigation.Simulates()) p.navigation.boatCog = 0;
    p.routes.Clear();
    EmptyRouteTable(p);
    p.ui.Hide({ctl::RouteTable, ctl::OffCoursePanel});
    instruments::RenewDataBoxes(p);
    instruments::DrawXteIndicator(p, instruments::kNoSteering);
}

void ConvertOldRouteFiles(const Program& p) { Routes(p).ConvertOldFiles(); }

void ChooseNextPointAndShowIt(Program& p) {
    const common::EscapeWatch escape(p);
    // The place of a man overboard is a route of one point.
    const bool nearest =
        p.routes.pointCount > 1 && common::Ask(p, tr("Do you want to navigate to the nearest route point?"),
                                               tr("Click NO to select RP no.1 as next route point"));
    if (nearest)
        SteerToNearestRoutePoint(p);
    else
        p.routes.SetNext(1);
    CloseManagerIfOpen(p);
    if (p.routes.pointCount > 0 && !escape.Pressed()) chart::CentreChart(p, p.routes.NextPlace());
    p.instruments.InvalidateDataBoxes();
    instruments::RenewDataBoxes(p);
}

}  // namespace zarvo::routes
