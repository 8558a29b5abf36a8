// Merging two stored routes: the dialog of two steps, and the way back to the route before it.
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/routes/internal.h"
#include "program/routes/manager/selection.h"

namespace zarvo::routes {
namespace {

constexpr QPoint kDialogPlace{248, 96};

// What the dialog asks for; None while it is closed.
enum class Step { None, FirstRoute, SecondRoute };

struct Merge {
    std::optional<ActiveRoute> before;  // whole, since it may be unsaved or have no name
    Step step = Step::None;
};

bool IsDialogOpen(const Program& p) { return p.Local<Merge>().step != Step::None; }

void GoToStep(Program& p, Step step) {
    p.Local<Merge>().step = step;
    const bool open = step != Step::None;
    const bool second = step == Step::SecondRoute;
    for (const ControlId label : {ctl::MergeRoutesStep1, ctl::MergeRoutesText1}) {
        p.ui[label].SetFore(second ? colours::kGrey : colours::kBlack).Enable(!second);
    }
    p.ui[ctl::MergeRoute1Button].SetBack(colours::kWhite).Show(!second).Enable(false);
    p.ui[ctl::MergeRoutesStep2Frame].Show(second);
    p.ui.Show({ctl::RouteManagerHint, ctl::RouteSelectHint}, !open);
    p.ui[ctl::MergeRoutesFrame].Move(kDialogPlace).Show(open).Raise();
}

// A route that is chosen in the list readies the first button.
void OfferFirst(Program& p) {
    if (p.Local<Merge>().step != Step::FirstRoute) return;
    p.ui[ctl::MergeRoute1Button].SetBack(p.shell.highlightColour).Enable();
}

void Begin(Program& p) {
    if (!MayChangeRoute(p, RouteChange::NewRoute) || IsDialogOpen(p)) return;
    if (!common::Ask(p, tr("Do you want\r\nto merge two routes?"), UnsavedRouteWarning(p))) return;
    if (p.marks.mobActive) return;  // a search begun during the question has taken the route over
    p.Local<Merge>().before = p.routes;
    ClearActiveRoute(p);
    GoToStep(p, Step::FirstRoute);
    if (!SelectedRoutes(p).isEmpty()) OfferFirst(p);
    chart::RedrawInFull(p);
}

std::optional<QString> RequireOneRoute(Program& p) {
    const QStringList names = SelectedRoutes(p);
    if (names.size() > 1) Refuse(p, tr("You can only select one route at a time"));
    return names.size() == 1 ? std::optional(names.front()) : std::nullopt;
}

void TakeFirst(Program& p) {
    const auto name = RequireOneRoute(p);
    if (!name || p.routes.pointCount > 0) return;
    const QString question = tr("' is the first of the two files to be merged.");
    if (!common::Ask(p, ('\'' + *name) + question) || !IsDialogOpen(p)) return;
    GoToStep(p, Step::SecondRoute);
    LoadRoute(p, *name);
    if (p.routes.pointCount > 0) chart::CentreChart(p, p.routes.PlaceOf(p.routes.pointCount));
}

// Joins two stored routes into a new one, which becomes the active route.
void MergeRoutes(Program& p, const QString& first, const QString& second) {
    const RouteStore store = Routes(p);
    const auto head = store.Read(first);
    const auto tail = store.Read(second);
    RoutePoints points = WithoutEndMarker(head.value_or(RoutePoints()));
    const QString last = QString::number(points.size());
    const QString following = QString::number(points.size() + 1);
    for (const RoutePointRecord& point : WithoutEndMarker(tail.value_or(RoutePoints()))) points.push_back(point);

    if (!head || !tail) {
        CancelRouteMerge(p);
        return common::TellNotRead(p, {(head ? second : first) + ".rou"});
    }
    const QString name = store.NumberedName("MergedRoute");
    if (store.Has(name) || !store.Write(name, points)) {
        CancelRouteMerge(p);
        return common::TellNotSaved(p, name + ".rou");
    }
    LoadRoute(p, name);
    p.routes.justMerged = true;
    GoToStep(p, Step::None);
    CloseManager(p);
    common::Tell(p, tr("The routes were merged at Route Point %1.\r\nMake sure that the line from %1 to %2 is safe.")
                        .arg(last, following));
}

void TakeSecond(Program& p) {
    const auto name = RequireOneRoute(p);
    const QString first = p.routes.routeName;
    if (!name || !MayChangeRoute(p, RouteChange::NewRoute)) return;
    if (*name == first) {
        return Refuse(p, tr("The route cannot be merged with itself. Please select another route."));
    }
    const bool yes =
        common::Ask(p, tr("Merge '%1' with '%2'?").arg(*name, first),
                    tr("A new merged route will be created.\r\nThe original routes will remain unchanged."));
    if (!yes || !IsDialogOpen(p)) return;
    MergeRoutes(p, first, *name);
    if (p.routes.justMerged) p.upstairs.DoCommand(p, menu::Command::EditRoute);
}

}  // namespace

bool RestoreRouteBeforeMerge(Program& p) {
    std::optional<ActiveRoute>& before = p.Local<Merge>().before;
    if (!before || !MayChangeRoute(p, RouteChange::NewRoute)) return false;
    p.routes.TakeBack(*std::exchange(before, std::nullopt));
    p.routes.autopilotStartPending = false;  // a route check was about the merged route
    instruments::RenewDataBoxes(p);
    return true;
}

const ActiveRoute* RouteKeptByMerge(const Program& p) {
    const Merge& merge = p.Local<Merge>();
    return merge.before && (merge.step != Step::None || p.routes.justMerged) ? &*merge.before : nullptr;
}

void CancelRouteMerge(Program& p) {
    if (!IsDialogOpen(p)) return;
    GoToStep(p, Step::None);
    RestoreRouteBeforeMerge(p);
    chart::RedrawInFull(p);
}

void ConnectMergeDialog(Program& p) {
    p.ui[ctl::RouteList].OnClick([&p] { OfferFirst(p); });
    p.ui[ctl::MergeRoutesButton].OnClick([&p] { Begin(p); });
    p.ui[ctl::MergeRoute1Button].OnClick([&p] { TakeFirst(p); });
    p.ui[ctl::MergeRoute2Button].OnClick([&p] { TakeSecond(p); });
    p.ui[ctl::MergeRoutesCancelButton].OnClick([&p] { CancelRouteMerge(p); });
}

void ShowTrackMergeStep(Program& p, int step) {
    const bool first = step == 1;
    for (const ControlId label : {ctl::MergeTracksStep1, ctl::MergeTracksText1}) {
        p.ui[label].SetFore(first ? colours::kBlack : colours::kSilver).Enable(first);
    }
    p.ui[ctl::MergeTrack1Button].Show(first);
    p.ui[ctl::MergeTracksStep2Frame].Show(!first);
}

void ResetTrackMerge(Program& p) {
    ShowTrackMergeStep(p, 1);
    p.ui[ctl::MergeTracksFrame].Hide();
    p.ui[ctl::TrackManagerHint].Show();
}

}  // namespace zarvo::routes
