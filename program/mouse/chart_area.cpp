// Clearing the chart of what lies over it.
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
    instruments::ShowDataBoxes(p);
    p.ui.Hide({ctl::ScalePresetPanel, ctl::ShowToolsPanel, ctl::AisToolsPanel, ctl::FindToolsPanel, ctl::RoutePointInfo,
               ctl::FunctionKeyBar});
    p.ui[ctl::TutorialPanel].PutAside();
    p.ui[ctl::RouteTable].PutAside();

    common::MakeWayForPanel(p);
    p.ui.Hide({ctl::AisTargetPanel, ctl::AisWatchPanel});
    common::PutPortListAside(p);
}

}  // namespace zarvo::mouse
