// The waypoint menu, and the picture menu behind its last button.
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPointerFromChartEdge = 40;

void StartWaypointMode(Program& p) {
    p.instruments.DropBearings();
    p.instruments.ReleaseTool();
    p.ui[ctl::MenuPanel].Hide();
    if (p.ui[ctl::AisWatchPanel].Visible()) common::CloseAisWatch(p);
    common::MovePointerToColumn(p, p.ui[ctl::ChartPicture].Width() - kPointerFromChartEdge);
    PutTutorialAside(p);
    marks::WaypointMode(p, marks::WaypointOperation::Enter);
}

void FindWaypoints(Program& p) { OpenManager(p, marks::ManagerTab::Waypoints); }

void NewWaypoint(Program& p) {
    if (p.common.fullChart) {
        p.ui.Hide({ctl::MenuPanel, ctl::DataBoxColumn});
        chart::RedrawInFull(p);
    } else {
        instruments::ShowDataBoxes(p);
    }
    marks::OpenTypedPositionForNewMark(p);
}

void ImportWaypoints(Program& p) { OpenGpxList(p, FileListKind::GpxWaypoints); }

void ExplainMarksInRoutes(Program& p) {
    Tell(p, tr("To add a WP to a route, you need to be in Edit Route Mode"),
         tr("Create or edit a route, then drag and drop the route line on the WP"));
}

void OpenPictureMenu(Program& p) {
    SwitchToMenu(p, MenuState::Picture);
    PointAtFirstButton(p);
}

void ViewPictures(Program& p) {
    CloseTutorial(p);
    p.panels.browsesUserPictures = true;
    panels::ShowPictureBrowser(p, true, true);
}

void ExplainAddingPictures(Program& p) {
    Tell(p, tr("To attach photos to waypoints the JPG-files must be placed in this folder:"),
         paths::Resolve(p.shell.pictureFolder));
}

void DeletePictures(Program& p) { OpenFileList(p, FileListKind::DeletePictures); }

}  // namespace

Menu WaypointMenu(const MenuFacts& f) {
    return {.title = tr("WP Menu"),
            .buttons = {{.caption = tr("&Waypoint Mode"),
                         .help = tr("Create, edit, move, or remove Waypoints"),
                         .action = StartWaypointMode,
                         .command = Command::WaypointMode},
                        {.caption = tr("&Find waypoints"),
                         .help = tr("Center on, goto, edit, export or delete waypoints"),
                         .action = FindWaypoints,
                         .command = Command::FindWaypoints},
                        {.caption = tr("&New Waypoint"),
                         .help = tr("Create new Waypoint by entering Lat/Long"),
                         .action = NewWaypoint,
                         .command = Command::NewWaypoint},
                        {.caption = tr("Import &GPX WP"),
                         .help = tr("Import GPX waypoint files"),
                         .action = ImportWaypoints,
                         .offer = When(!f.sarMode)},
                        {.caption = tr("&Add WP to Route"),
                         .help = tr("Include waypoints in a route"),
                         .action = ExplainMarksInRoutes,
                         .offer = When(!f.sarMode)},
                        {.caption = tr("&Pictures"),
                         .help = tr("Open Picture Menu"),
                         .letters = {'S', 'P'},
                         .action = OpenPictureMenu,
                         .offer = When(!f.sarMode)}}};
}

Menu PictureMenu(const MenuFacts&) {
    return {
        .title = tr("Picture Menu"),
        .buttons = {
            {.caption = tr("&View Pictures"), .help = tr("Display your own JPG pictures"), .action = ViewPictures},
            {.caption = tr("&Add pictures"), .help = tr("How to add new pictures"), .action = ExplainAddingPictures},
            {.caption = tr("&Delete picture"), .help = tr("Delete pictures"), .action = DeletePictures}}};
}

}  // namespace zarvo::menu
