// Clearing the chart of what lies over it, and what comes back.
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {

void ClearChartArea(Program& p) {
    common::PutMouseHelpAside(p);
    menu::CloseFloatingMenus(p);
    p.ui[ctl::TidePredictionPanel].Hide();
    common::ArrangeTopPanels(p);
    instruments::ShowDataBoxes(p);
    p.ui.Hide({ctl::ScalePresetPanel, ctl::ShowToolsPanel, ctl::AisToolsPanel, ctl::FindToolsPanel, ctl::RoutePointInfo,
               ctl::FunctionKeyBar});
    p.ui[ctl::TutorialPanel].PutAside();
    p.ui[ctl::RouteTable].PutAside();

    common::MakeWayForPanel(p);
    p.ui.Hide({ctl::AisTargetPanel, ctl::ToolStrip, ctl::MoveBoatFrame, ctl::LogbookMenu, ctl::AisWatchPanel,
               ctl::LayerSetBar});
    if (common::IsFullScreen(p)) common::HideTopStrip(p);

    const Control& viewer = p.ui[ctl::PictureViewer];
    p.ui[ctl::ChartPicture].SetWidth(viewer.Visible() ? viewer.Left() : common::ChartRightEdge(p));
    common::PutPortListAside(p);
}

void RestoreCornersAndTopStrip(Program& p) {
    if (!IsFullScreen(p)) return;
    p.ui[ctl::LeftCornerHotSpot].Show();
    if (!p.shell.searchAndRescueOn) p.ui[ctl::RightCornerHotSpot].Show();
    common::ShowTopStrip(p);
}

}  // namespace zarvo::mouse
