// What each cycle does to the panels over the chart.
#include "program/chart/chart.h"
#include "program/helm/internal.h"

namespace zarvo::helm {

void PrepareCanvas(Program& p) {
    Canvas& canvas = chart::ChartCanvas(p);
    canvas.mix = MixMode::Copy;
    canvas.pen.width = 1;
}

void CloseIdleAisList(Program& p) {
    if (!p.ais.InputOn() || p.ais.selectedTarget != 0 || !p.ui[ctl::AisWatchPanel].Visible()) return;
    p.ui[ctl::AisWatchPanel].Hide();
    chart::DrawTheChart(p);
}

void KeepPanels(Program& p) {
    if (!p.ui[ctl::TrackReplayPanel].Visible()) p.tracks.replayRunning = false;
    // For the one on the chart, which the column with the menu then covers.
    p.ui[ctl::CloseBearingsPicture].Show(p.shell.searchAndRescueOn && p.instruments.lastBearingPoint > 0);
}

}  // namespace zarvo::helm
