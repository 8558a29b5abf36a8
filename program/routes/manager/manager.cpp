// The route manager: listing, activating, renaming, exporting and deleting stored routes, and the
// EXIT button that closes the manager panel on any tab.
#include <algorithm>

#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/routes/gpx/exchange.h"
#include "program/routes/internal.h"
#include "program/routes/manager/selection.h"

namespace zarvo::routes {
namespace {

constexpr int kRowsAboveActive = 4;

bool IsInView(const Program& p, const QString& name) {
    const RoutePoints points = Routes(p).Read(name).value_or(RoutePoints());
    return std::any_of(points.begin(), points.end(),
                       [&p](const RoutePointRecord& point) { return chart::IsPositionInView(p, point.Place()); });
}

void ListRoutesInView(Program& p) {
    const QSize size = chart::ChartSize(p);
    const Position northWest = chart::PixelToPosition(p, {0, common::kTitleStripHeight});
    const Position southEast = chart::PixelToPosition(p, {size.width(), size.height()});
    p.chart.BoundViewBy(northWest, southEast);
    p.routes.listAllRoutes = false;
    ListRoutes(p);
}

// Nothing, after a notice, unless exactly one route is selected.
std::optional<QString> RequireOneSelected(Program& p, const QString& none, const QString& several) {
    const QStringList names = SelectedRoutes(p);
    if (names.size() == 1) return names.front();
    Refuse(p, names.isEmpty() ? none : several);
    return std::nullopt;
}

// "Reverse Route" has not made them others.
bool HasOtherPoints(const RouteStore& store, const QString& name, RoutePoints points) {
    const bool inThisOrder = store.Holds(name, points);
    std::ranges::reverse(points);
    return !inThisOrder && !store.Holds(name, points);
}

// Else the boat would have no route.
bool RequirePoints(Program& p, const QString& name) {
    if (!WithoutEndMarker(Routes(p).Read(name).value_or(RoutePoints())).empty()) return true;
    common::TellNotRead(p, {name + ".rou"});
    return false;
}

QString CutShortWarning(const Program& p, const QString& name) {
    if (!Routes(p).IsCutShort(name)) return {};
    return tr("Its file is cut short: the last route points are missing.\r\n");
}

void Activate(Program& p) {
    if (!MayReplaceRoute(p)) return;
    const auto name =
        RequireOneSelected(p, tr("You have not selected a route to load"), tr("You must select only one route."));
    if (!name || !RequirePoints(p, *name)) return;
    const bool isActive = p.routes.IsStoredAs(*name);
    if (isActive && !HasOtherPoints(Routes(p), *name, p.routes.PointsToStore()))
        return Refuse(p, tr("This is the active route."));
    const QString question =
        isActive ? tr("The file of the active route holds other points.\r\nDo you want to load them from\r\n'")
                 : tr("Do you want to activate\r\n'");
    if (!common::Ask(p, question + *name + "'?", CutShortWarning(p, *name) + UnsavedRouteWarning(p)) ||
        !RequirePoints(p, *name))
        return;
    if (p.marks.mobActive) return;  // a search begun during the question has the route
    p.ui[ctl::RouteTable].Hide();
    LoadRoute(p, *name);
    p.routes.SetNext(1);
    ChooseNextPointAndShowIt(p);
}

void Rename(Program& p) {
    const auto name = RequireOneSelected(p, tr("You have not selected a route to rename"),
                                         tr("You must select only one route to rename."));
    if (!name || !Routes(p).Has(*name)) return;
    CancelRouteMerge(p);  // the route that it has put aside may be this one
    if (IsProtectedRoute(*name)) {
        return Refuse(p, tr("You must not rename %1\r\n\r\nZarvo needs this file!").arg(*name),
                      "This demo route file is part of the installation and may create a problem if renamed.");
    }
    AskToRenameRoute(p, *name);
}

bool AskToExport(Program& p, const QStringList& names) {
    const bool one = names.size() == 1;
    const QString quoted = "''" + names.front() + "''";
    const QString what = one ? quoted : tr("these routes");
    const QString saved = one ? tr("The GPX route is") : tr("The routes are");
    return common::Ask(p, tr("Convert %1 to GPX for transfer to a GPS/plotter?").arg(what),
                       saved + tr(" saved in 'GpxRoutes'.\r\nUse EasyGPS, GPSBabel or GPSU to transfer the files"));
}

void Export(Program& p) {
    QStringList names = SelectedRoutes(p);
    if (names.isEmpty()) return Refuse(p, tr("You must select at least one route"));
    const bool yes = AskToExport(p, names);
    chart::DrawTheChart(p);
    if (!yes) return;

    const common::EscapeWatch escape(p);
    names.removeIf([&](const QString& name) {
        return !escape.Pressed() && !MayReplaceGpx(p, p.shell.gpxRouteFolder, name + ".gpx");
    });
    if (escape.Pressed()) return;
    QStringList failed;
    for (const QString& name : names) {
        if (!ExportRouteGpx(p, name)) failed << name + ".gpx";
    }
    const qsizetype saved = names.size() - failed.size();
    if (!failed.isEmpty()) common::TellNotSaved(p, failed.join(", "));
    if (saved == 0) return;
    common::Tell(
        p, saved == 1 ? tr("One route was saved in GPX format.") : tr("%1 routes were saved in GPX format.").arg(saved),
        WhereGpxLies(p.shell.gpxRouteFolder));
    CloseManager(p);
}

bool AskToDelete(Program& p, const QStringList& names) {
    const QString count = QString::number(names.size());
    if (names.size() == 1) {
        return common::Ask(p, tr("Do you want to delete\r\n'%1'?").arg(names.front()),
                           tr("Are you sure? The file will be lost forever!"));
    }
    return common::Ask(p, tr("Do you want to delete\r\nthese %1 route files?").arg(count),
                       common::WithNames(names, tr("Are you sure? The files will be lost forever!")));
}

void ReportDeleted(Program& p, int count, bool skippedProtected) {
    const QString result = count == 0   ? tr("No route files deleted.")
                           : count == 1 ? tr("One route file deleted.")
                                        : tr("%1 route files deleted.").arg(count);
    if (!skippedProtected) return Refuse(p, result);
    Refuse(p, result + tr("\r\nZarvo will not delete 'Dadeda_Vura' or 'Seattle_AIStest'."),
           "These two route files are part of the installation and may create a problem if deleted.");
}

void Delete(Program& p) {
    CancelRouteMerge(p);
    QStringList names = SelectedRoutes(p);
    if (names.isEmpty()) return Refuse(p, tr("You have not selected any file to delete"));
    if (const QString active = p.routes.routeName; names.removeIf([&p](const QString& name) {
            return p.routes.IsStoredAs(name);
        }) > 0 && !common::Tell(p, tr("The active route\r\n '%1' will not be deleted.").arg(active))) {
        return;
    }
    const bool yes = !names.isEmpty() && AskToDelete(p, names);
    chart::DrawTheChart(p);
    if (!yes) return;

    const bool skippedProtected = names.removeIf(IsProtectedRoute) > 0;
    const int deleted = int(names.removeIf([&p](const QString& name) { return Routes(p).Remove(name); }));
    if (!names.isEmpty()) common::TellNotDeleted(p, names);
    ReportDeleted(p, deleted, skippedProtected);
    p.ui[ctl::RouteList].Clear();
    ListRoutes(p);
}

void PutManagerAway(Program& p) {
    CancelRouteMerge(p);
    ResetTrackMerge(p);
    p.marks.LeaveManager();
    p.ui[ctl::ManagerPanel].Hide();
    if (p.common.fullChart) {
        p.ui[ctl::DataBoxColumn].Hide();
        common::PointBesideColumn(p);
    }
    if (std::exchange(p.ais.selectedTarget, 0) != 0) p.ui[ctl::AisWatchPanel].Hide();
}

}  // namespace

void CloseManager(Program& p) {
    PutManagerAway(p);
    chart::DrawTheChart(p);
}

void CloseManagerIfOpen(Program& p) {
    if (p.ui[ctl::ManagerPanel].BringBack().Visible()) CloseManager(p);
}

QStringList SelectedRoutes(const Program& p) {
    const Control& list = p.ui[ctl::RouteList];
    QStringList names;
    for (const int row : list.SelectedRows()) names << list.Item(row);
    return names;
}

void Refuse(Program& p, const QString& title, const QString& text) {
    common::Tell(p, title, text);
    chart::DrawTheChart(p);
}

void ListRoutes(Program& p) {
    QStringList names = Routes(p).Names();
    if (names.isEmpty()) return;
    const bool all = p.routes.listAllRoutes;
    p.ui[ctl::RouteListCaption].SetCaption(all ? tr("All routes") : tr("Routes in chart view"));
    if (!all) names.removeIf([&p](const QString& name) { return !IsInView(p, name); });
    Control& list = p.ui[ctl::RouteList].Clear().SetItems(names);
    const auto isActive = [&p](const QString& name) { return p.routes.IsStoredAs(name); };
    const int active = int(std::find_if(names.begin(), names.end(), isActive) - names.begin());
    if (active == names.size()) return;
    list.SetIndex(active);
    list.SetSelected(active).SetTopRow(active <= kRowsAboveActive ? active : active - kRowsAboveActive);
}

void ConnectRouteManager(Program& p) {
    const auto zoom = [&p](void (*step)(Program&)) {
        return [&p, step] {
            step(p);
            ListRoutesInView(p);
        };
    };
    p.ui[ctl::RoutesZoomOutButton].OnClick(zoom(chart::ZoomOut));
    p.ui[ctl::RoutesZoomInButton].OnClick(zoom(chart::ZoomIn));
    p.ui[ctl::RoutesInViewButton].OnClick([&p] { ListRoutesInView(p); });
    p.ui[ctl::AllRoutesButton].OnClick([&p] {
        p.routes.listAllRoutes = true;
        ListRoutes(p);
    });
    p.ui[ctl::ActivateRouteButton].OnClick([&p] { Activate(p); });
    p.ui[ctl::RenameRouteButton].OnClick([&p] { Rename(p); });
    p.ui[ctl::RoutesToGpxButton].OnClick([&p] { Export(p); });
    p.ui[ctl::DeleteRoutesButton].OnClick([&p] { Delete(p); });
    p.ui[ctl::ManagerExitButton].OnClick([&p] { CloseManager(p); });
    for (const ControlId close :
         {ctl::CloseWaypointManager, ctl::WaypointManagerExitButton, ctl::CloseTrackManager, ctl::CloseRouteManager})
        p.ui[close].OnClick([&p] { chart::ClosePanel(p, PutManagerAway); });

    for (Control* button : p.ui.Elements(ctl::ManagerButtons)) common::FocusOnHover(*button);
}

}  // namespace zarvo::routes
