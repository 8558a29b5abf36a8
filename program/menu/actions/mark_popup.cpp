// The pop-up menu of mark currentMark.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/marks/marks.h"
#include "program/menu/actions/actions.h"
#include "program/menu/actions/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/common/arithmetic.h"
#include "program/model/shell/state.h"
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
    if (Ask(p, TextPair{"Vil du stoppe å navigere mot '", "Do you want to stop navigating to '"} + name + "'?",
            routes::UnsavedRouteWarning(p))) {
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

void StartWaypointMode(Program& p) { RunMenuAction(p, action::WaypointMode); }

void ConvertToGpx(Program& p) {
    p.ui[ctl::RouteTable].Hide();
    const auto mark = TakeMark(p);
    if (!mark) return;
    const int index = p.marks.currentMark;
    if (!Ask(p,
             TextPair{"Vil du lagre '", "Do you want to save '"} + mark->Name +
                 TextPair{"' for overføring til din GPS?", "' for transfer to your GPS?"},
             {"Merket blir lagret i 'GpxWaypoints' og kan overføres til GPS med EasyGPS, GPSBabel eller GPSU",
              "The WP is saved in 'GpxWaypoints'. Use EasyGPS, GPSBabel or GPSU to transfer the files"})) {
        return;
    }
    if (!routes::MayReplaceGpx(p, p.shell.gpxWaypointFolder, routes::GpxFileStemOf(*mark) + ".gpx")) return;
    if (!marks::ExportWaypointGpx(p, index)) return common::TellNotSaved(p, mark->Name);
    Tell(p,
         "'" + mark->Name + TextPair{"' er lagret for overføring til din GPS.", "' is saved for transfer to your GPS."},
         routes::WhereGpxLies(p.shell.gpxWaypointFolder));
}

void ShowPictures(Program& p) {
    if (const auto mark = TakeMark(p)) panels::ShowMarkPictures(p, {mark->Pictures.begin(), mark->Pictures.end()});
}

constexpr Action kButtons[] = {EditMark, StartOrStopGoTo, DeleteMark, StartWaypointMode, ConvertToGpx, ShowPictures};

}  // namespace

MenuActions MarkActions() { return {.buttons = kButtons, .beginning = chart::RedrawInFull}; }

}  // namespace zarvo::menu
