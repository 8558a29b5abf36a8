// The pop-up menu of mark currentMark.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/marks/marks.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/common/arithmetic.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/gpx/exchange.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

constexpr int kNearCentre = 120;  // pixels

// Closes the menu and gives a copy of its mark, which stays the current one wherever the pointer
// has been meanwhile.
std::optional<marks::MarkRecord> TakeMark(Program& p) {
    const int index = p.marks.currentMark;
    CloseMenuAndRedraw(p);
    if (!marks::SettleMarkPanel(p)) return std::nullopt;
    p.marks.currentMark = index;
    const marks::MarkRecord* mark = p.marks.CurrentMark();
    return mark ? std::optional(*mark) : std::nullopt;
}

void EditMark(Program& p) {
    const auto mark = TakeMark(p);
    if (!mark) return;
    if (!common::IsWithin(chart::PositionToPixel(p, mark->Place()), chart::ChartCentre(p), kNearCentre))
        chart::CentreChart(p, mark->Place());
    marks::OpenMarkPanel(p);
}

Flow StopGoTo(Program& p, const QString& name) {
    if (!routes::MayChangeRoute(p, routes::RouteChange::CancelRoute)) return Flow::Leave;
    if (Ask(p, tr("Do you want to stop navigating to '%1'?").arg(name), routes::UnsavedRouteWarning(p))) {
        routes::ClearActiveRoute(p);
        p.chart.InvalidatePicture();
    }
    chart::DrawTheChart(p);
    return Flow::GoOn;
}

Flow StartOrStopGoTo(Program& p) {
    const auto mark = TakeMark(p);
    if (!mark || p.shell.searchAndRescueOn) return Flow::GoOn;
    if (GatherFacts(p).goingToSelectedMark) return StopGoTo(p, mark->Name);
    marks::GoToCurrentMark(p);
    return Flow::GoOn;
}

void DeleteMark(Program& p) {
    if (TakeMark(p)) marks::DeleteMark(p, p.marks.currentMark);
}

void ConvertToGpx(Program& p) {
    p.ui[ctl::RouteTable].Hide();
    const auto mark = TakeMark(p);
    if (!mark) return;
    const int index = p.marks.currentMark;
    if (!Ask(p, tr("Do you want to save '%1' for transfer to your GPS?").arg(mark->Name),
             tr("The WP is saved in 'GpxWaypoints'. Use EasyGPS, GPSBabel or GPSU to transfer the files"))) {
        return;
    }
    if (!routes::MayReplaceGpx(p, p.shell.gpxWaypointFolder, routes::GpxFileStemOf(*mark) + ".gpx")) return;
    if (!marks::ExportWaypointGpx(p, index)) return common::TellNotSaved(p, mark->Name);
    Tell(p, tr("'%1' is saved for transfer to your GPS.").arg(mark->Name),
         routes::WhereGpxLies(p.shell.gpxWaypointFolder));
}

void ShowPictures(Program& p) {
    if (const auto mark = TakeMark(p)) panels::ShowMarkPictures(p, {mark->Pictures.begin(), mark->Pictures.end()});
}

}  // namespace

Menu MarkMenu(const MenuFacts& f) {
    return {.title = tr("WP Menu"),
            .buttons = {{.caption = tr("&Edit WP"), .help = tr("Edit properties of this WP"), .action = EditMark},
                        {.caption = f.goingToSelectedMark ? tr("Stop &GoTo") : tr("&GoTo WP"),
                         .help = f.goingToSelectedMark ? tr("Stop navigating to this WP")
                                                       : tr("Navigate directly to this WP"),
                         .action = StartOrStopGoTo,
                         .offer = GreyedWhen(f.sarMode)},
                        {.caption = tr("&Delete WP"), .help = tr("Delete Waypoint"), .action = DeleteMark},
                        {.caption = tr("&WP Mode"),
                         .help = tr("Create, move, edit, delete WPs."),
                         .action = Do<Command::WaypointMode>},
                        {.caption = tr("&Convert to GPX"),
                         .help = tr("Save WP for transfer to GPS"),
                         .letters = {'L', 'S'},
                         .action = ConvertToGpx,
                         .offer = GreyedWhen(f.sarMode)},
                        {.caption = tr("Show &pictures"),
                         .help = tr("Show the pictures of this WP"),
                         .action = ShowPictures,
                         .offer = When(f.selectedMarkHasPicture)}},
            .beginning = chart::RedrawInFull};
}

}  // namespace zarvo::menu
