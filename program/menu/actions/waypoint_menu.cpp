// The waypoint menu, and the picture menu behind its last button.
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/actions/actions.h"
#include "program/menu/actions/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/shell/state.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPointerFromChartEdge = 40;

void StartWaypointMode(Program& p) {
    p.marks.waypointMode = true;
    p.instruments.DropBearings();
    p.instruments.ReleaseTool();
    p.ui.Hide({ctl::EditPositionButton, ctl::BearingsPanel, ctl::CloseBearingsPanel, ctl::MenuPanel});
    if (p.ui[ctl::AisWatchPanel].Visible()) HideAisWatch(p, p.common.showLayerBar);
    common::MovePointerToColumn(p, p.ui[ctl::ChartPicture].Width() - kPointerFromChartEdge);
    PutTutorialAside(p);
    common::ArrangeRightPanels(p);
    chart::RedrawInFull(p);
    marks::WaypointMode(p, marks::WaypointOperation::Enter);
}

void FindWaypoints(Program& p) {
    OpenManager(p, marks::ManagerTab::Waypoints);
    PutCloseBearingsBesideManager(p);
}

void NewWaypoint(Program& p) {
    if (p.common.fullChart) {
        p.ui.Hide({ctl::MenuPanel, ctl::DataBoxColumn});
        p.ui[ctl::ChartPicture].SetWidth(p.common.screenWidth);
        common::WaitSeconds(p, 0);
        chart::RedrawInFull(p);
    } else {
        instruments::ShowDataBoxes(p);
        p.ui[ctl::ChartPicture].SetWidth(p.ui[ctl::DataBoxColumn].Left());
    }
    marks::OpenTypedPositionForNewMark(p);
}

void ImportWaypoints(Program& p) { OpenGpxList(p, FileListKind::GpxWaypoints); }

void ExplainMarksInRoutes(Program& p) {
    Tell(p,
         {"For å inkludere et merke i en rute, må du være i Rutemodus.",
          "To add a WP to a route, you need to be in Edit Route Mode"},
         {"Rediger eller lag en ny rute, og dra og slipp musen på merket.",
          "Create or edit a route, then drag and drop the route line on the WP"});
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
    Tell(p,
         {"For å tilknytte bilder til dine merker må JPG-filene plasseres i denne mappen:",
          "To attach photos to waypoints the JPG-files must be placed in this folder:"},
         paths::Resolve(p.shell.pictureFolder));
}

void DeletePictures(Program& p) { OpenFileList(p, FileListKind::DeletePictures); }

constexpr Action kWaypointButtons[] = {StartWaypointMode, FindWaypoints,        NewWaypoint,
                                       ImportWaypoints,   ExplainMarksInRoutes, OpenPictureMenu};
constexpr Action kPictureButtons[] = {ViewPictures, ExplainAddingPictures, DeletePictures};

}  // namespace

MenuActions WaypointActions() { return {.buttons = kWaypointButtons}; }
MenuActions PictureActions() { return {.buttons = kPictureButtons}; }

}  // namespace zarvo::menu
