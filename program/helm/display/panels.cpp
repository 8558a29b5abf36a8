// What each cycle does to the panels over the chart: which of them stay, and which lies on top.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/model/ais/state.h"
#include "program/model/instruments/state.h"
#include "program/model/mouse/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"

namespace zarvo::helm {
namespace {

void KeepLayerSetBar(Program& p) {
    if (p.shell.searchAndRescueOn || !p.common.showLayerBar) return;
    if (p.instruments.lastBearingPoint > 0) {
        p.ui[ctl::LayerSetBar].Hide();
    } else if (!p.mouse.holdZoomActive && !p.common.mouseParked) {
        common::ShowLayerBarIfWanted(p);
    }
}

}  // namespace

void PrepareChartPanels(Program& p) {
    Canvas& canvas = chart::ChartCanvas(p);
    canvas.mix = MixMode::Copy;
    canvas.pen.width = 1;
    if (common::AnyVisible(p, {ctl::ModePanel, ctl::TrackReplayPanel}))
        common::RaiseVisible(p, {ctl::TrackReplayPanel, ctl::ModePanel, ctl::ModeBadge});
    p.ui[ctl::MobButtonBack].Raise();
}

void CloseIdleAisList(Program& p) {
    if (!p.ais.InputOn() || p.ais.selectedTarget != 0 || !p.ui[ctl::AisWatchPanel].Visible()) return;
    p.ui[ctl::AisWatchPanel].Hide();
    const bool barWanted = p.common.showLayerBar;
    if (!p.mouse.holdZoomActive && !(barWanted && p.common.mouseParked)) p.ui[ctl::LayerSetBar].Show(barWanted);
    common::ArrangeRightPanels(p);
    common::ArrangeTopPanels(p);
    chart::DrawTheChart(p);
}

void RestackPanels(Program& p) {
    if (!p.ui[ctl::TrackReplayPanel].Visible()) p.tracks.replayRunning = false;
    if (const Control& viewer = p.ui[ctl::PictureViewer]; viewer.Visible()) {
        common::RaiseVisible(p, {ctl::PictureViewer, ctl::LogbookMenu});
        Control& bearings = p.ui[ctl::BearingsPanel];
        if (bearings.Visible()) common::PlaceLeftOf(bearings, viewer.Left());
    }
    const bool aisPanel = p.ui[ctl::AisWatchPanel].Visible();
    if (!aisPanel) common::RaiseVisible(p, {ctl::InfoPanel});
    common::RaiseVisible(p, {ctl::ManualLogEntry});
    KeepLayerSetBar(p);
    common::RaiseVisible(p, {ctl::RouteTable, ctl::MarkEditor});
    if (!p.ui[ctl::MenuPanel].Visible() && !p.common.fullChart && !aisPanel)
        common::RaiseVisible(p, {ctl::RightButtonFrame});
    common::RaiseVisible(
        p, {ctl::ScalePresetPanel, ctl::MobPanel, ctl::ShowToolsPanel, ctl::FindToolsPanel, ctl::AisPredictionPanel,
            ctl::SettingsPanel, ctl::DataBoxEditor, ctl::ManagerPanel, ctl::FunctionKeyBar, ctl::PointerParkArea});
}

}  // namespace zarvo::helm
