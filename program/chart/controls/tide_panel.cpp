#include "program/chart/controls/tide_panel.h"

#include "program/chart/view/scales.h"
#include "program/program.h"

namespace zarvo::chart {

bool ShowsStations(const Program& p) {
    return p.chart.tidesOn && !p.chart.courseUp && p.chart.chartRange < kDetailRangeLimit;
}

void ShowTidePanelWithStations(Program& p) { p.ui[ctl::TidePredictionPanel].Show(ShowsStations(p)); }

}  // namespace zarvo::chart
