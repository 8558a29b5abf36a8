#include "program/chart/chart.h"

#include "program/chart/controls/controls.h"
#include "program/program.h"

namespace zarvo::chart {

void Connect(Program& p) {
    p.ui[ctl::ChartPicture].OnResize([&p] {
        TheEngine(p).SetViewSize(ChartSize(p));
        p.chart.InvalidatePicture();  // the saved picture has the old size
    });
    ConnectViewButtons(p);
    ConnectNorthIndicator(p);
    ConnectMagnifier(p);
    ConnectDisplayOptions(p);
    ConnectLayerButtons(p);
    ConnectLayerWindow(p);
    ConnectChartChoice(p);
}

}  // namespace zarvo::chart
