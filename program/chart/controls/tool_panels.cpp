#include "program/chart/controls/tool_panels.h"

#include "program/chart/chart.h"
#include "program/common/shorthands.h"

namespace zarvo::chart {

void HideToolPanelsExcept(Program& p, std::optional<ControlId> kept) {
    for (const ToolTab& tab : kToolTabs) {
        if (tab.panel && tab.panel != kept) p.ui[*tab.panel].Hide();
    }
    p.ui[ctl::AisPredictionPanel].Hide();
}

void CloseToolPanels(Program& p, bool redraw) {
    p.ui[ctl::ToolStripTitle].Show();
    for (const ToolTab& tab : kToolTabs) common::WhiteOnBlack(p.ui[tab.label]);
    p.ui[ctl::IconMenuFrame].Hide();
    HideToolPanelsExcept(p, std::nullopt);
    if (redraw) DrawTheChart(p);
    p.ui[ctl::ChartPicture].SetFocus();
}

}  // namespace zarvo::chart
