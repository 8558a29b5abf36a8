#include "program/chart/controls/tide_panel.h"

#include "program/chart/view/scales.h"
#include "program/common/layout/layout.h"
#include "program/program.h"

namespace zarvo::chart {

bool ShowsStations(const Program& p) {
    return p.chart.tidesOn && !p.chart.courseUp && p.chart.chartRange < kDetailRangeLimit;
}

void ShowTidePanelWithStations(Program& p) {
    Control& panel = p.ui[ctl::TidePredictionPanel];
    if (panel.Visible() == ShowsStations(p)) return;
    panel.Show(ShowsStations(p));
    common::ArrangeTopPanels(p);
}

}  // namespace zarvo::chart
