// The panel of the tide and current predictions, which stands on the chart as long as their stations do.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::chart {

// The stations are switched on, and drawn at this range and orientation.
bool ShowsStations(const Program& p);
// To be called when any of the three has changed, and when panels that were put aside come back.
void ShowTidePanelWithStations(Program& p);

}  // namespace zarvo::chart
