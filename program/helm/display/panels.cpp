// What each cycle does to the panels over the chart.
#include <algorithm>

#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

// In the chart's corner, beside what may take it.
void KeepBearingsPanelClear(Program& p) {
    Control& bearings = p.ui[ctl::BearingsPanel];
    if (!bearings.Visible()) return;
    int edge = p.ui[ctl::DataBoxColumn].Left() - 1;
    for (const ControlId id : {ctl::PictureViewer, ctl::ManagerPanel, ctl::SettingsPanel, ctl::DataBoxEditor})
        if (const Control& side = p.ui[id]; side.Visible()) edge = std::min(edge, side.Left());
    common::PlaceLeftOf(bearings, edge);
}

}  // namespace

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
    KeepBearingsPanelClear(p);
    // For the one on the chart, which the column with the menu then covers.
    p.ui[ctl::CloseBearingsPicture].Show(p.shell.searchAndRescueOn && p.instruments.lastBearingPoint > 0);
}

}  // namespace zarvo::helm
