// What each cycle keeps current on the screen: the clock, the position, the data boxes and the order of the panels.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/mouse/state.h"
#include "program/navigation/cycle/cycle.h"
#include "program/navigation/model/own_ship.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/shell/state.h"
#include "program/tracks/tracks.h"

namespace zarvo::navigation {
namespace {

// The values of gnPanelCycle at which something more than the values is renewed.
enum PanelCycle { kToolPanelsDue = 2, kTopPanelsDue = 4, kFullRefreshDue = 6 };

void RaiseVisible(Program& p, std::initializer_list<ControlId> controls) {
    for (const ControlId id : controls) {
        if (p.ui[id].Visible()) p.ui[id].Raise();
    }
}

void RefreshDataBoxColumn(Program& p) {
    State& nav = p.navigation;
    if (nav.gbDataBoxRefreshPending && !p.ui[ctl::MenuPanel].Visible()) {
        instruments::RenewDataBoxes(p);
        nav.gbDataBoxRefreshPending = false;
    }
    if (p.instruments.gbRefreshDataBoxes) {
        instruments::RefreshDataBoxes(p);
        p.instruments.gbRefreshDataBoxes = false;
        return;
    }
    instruments::ComputeDataBoxes(p);
    const bool layoutChanged = p.instruments.gbRefreshDataBoxes;
    if (++nav.gnPanelCycle == kToolPanelsDue) common::ArrangeToolPanels(p);
    if (nav.gnPanelCycle == kTopPanelsDue) common::ArrangeTopPanels(p);
    if (nav.gnPanelCycle >= kFullRefreshDue) {
        nav.gnPanelCycle = 0;
        p.instruments.InvalidateDataBoxes();
    }
    if (p.ui[ctl::DataBoxColumn].Visible()) instruments::ShowDataBoxValues(p);
    if (layoutChanged) instruments::RefreshDataBoxes(p);
}

void RefreshWindInstrument(Program& p) {
    if (!p.instruments.gbWindFormShown) {
        instruments::ShowWindInstrument(p, true);
        common::Tick(p, ctl::WindInstrumentOption);
    }
    instruments::UpdateWindInstrument(p);
}

void KeepLayerSetBar(Program& p) {
    if (p.shell.gbSarMode || !p.common.gbLayerBarShown) return;
    if (p.instruments.gnLastBearingPoint > 0) {
        p.ui[ctl::LayerSetBar].Hide();
    } else if (!p.mouse.gbHoldZoomActive && !p.common.gbMouseParked) {
        p.ui[ctl::LayerSetBar].Show();
    }
}

}  // namespace

void ShowTickClock(Program& p) {
    Control& label = p.ui[ctl::ClockLabel];
    if (p.instruments.gbShowUtc) {
        if (p.navigation.InGpsMode()) {
            label.SetCaption(p.navigation.gsUtcText);
            return;
        }
        label.SetCaption(TextPair{"UTC krever GPS", "GPS is required for UTC"});
        common::WaitSeconds(p, common::kReadingSeconds);
        p.instruments.gbShowUtc = false;
    }
    label.SetCaption(instruments::LocalClockText(p));
}

void ShowBoatPosition(Program& p) {
    MakeBoatTexts(p.navigation);
    p.ui[ctl::BoatLatitude].SetCaption(p.navigation.gsBoatLatText);
    p.ui[ctl::BoatLongitude].SetCaption(p.navigation.gsBoatLonText);
}

void RefreshRouteTimes(Program& p) {
    routes::RefreshRouteProgress(p, p.navigation.gnBoatSog);
    routes::State& route = p.routes;
    if (p.navigation.gnBoatSog < 1)
        route.gsTimeNextRP = route.gsEtaNextRP = route.gsTimeRouteEnd = route.gsEtaRouteEnd = "--- ";
}

void RefreshNavigationDisplays(Program& p) {
    if (!p.ui[ctl::DataBoxEditor].Visible()) {
        ShowBoatPosition(p);
        if (!p.ui[ctl::FileListPanel].Visible()) {
            RefreshRouteTimes(p);
            RefreshDataBoxColumn(p);
        }
    }
    if (p.instruments.gbShowVmg) instruments::UpdateVmgPanel(p);
    if (p.instruments.gbWindInstrument) RefreshWindInstrument(p);
}

void RefreshDataBoxesWhenShown(Program& p) {
    if (p.ui[ctl::MenuPanel].Visible()) {
        p.navigation.gbDataBoxRefreshPending = true;
    } else {
        instruments::RefreshDataBoxes(p);
    }
}

void HideDataBox(Program& p, int index) {
    if (p.ui[ctl::La_InsTall[index]].Exists())
        p.ui.Hide({ctl::InsTitleBar[index], ctl::La_InsTall[index], ctl::La_InsEnhet[index]});
}

void PrepareChartPanels(Program& p) {
    Canvas& canvas = chart::ChartCanvas(p);
    canvas.mix = MixMode::Copy;
    canvas.pen.width = 1;
    if (p.ui[ctl::ModePanel].Visible()) RaiseVisible(p, {ctl::ModePanel, ctl::ModeBadge});
    p.ui[ctl::MobButtonBack].Raise();
}

void CloseIdleAisList(Program& p) {
    if (!p.ais.InputOn() || p.ais.gnSelectedAisTarget != 0 || !p.ui[ctl::AisWatchPanel].Visible()) return;
    p.ui[ctl::AisWatchPanel].Hide();
    const bool barWanted = p.common.gbLayerBarShown;
    if (!p.mouse.gbHoldZoomActive && !(barWanted && p.common.gbMouseParked)) p.ui[ctl::LayerSetBar].Show(barWanted);
    common::ArrangeRightPanels(p);
    common::ArrangeTopPanels(p);
    chart::DrawTheChart(p);
}

void RestackPanels(Program& p) {
    if (!p.ui[ctl::TrackReplayPanel].Visible()) p.tracks.gbReplayRunning = false;
    if (const Control& viewer = p.ui[ctl::PictureViewer]; viewer.Visible()) {
        RaiseVisible(p, {ctl::PictureViewer, ctl::LogbookMenu});
        Control& bearings = p.ui[ctl::BearingsPanel];
        if (bearings.Visible()) common::PlaceLeftOf(bearings, viewer.Left());
    }
    const bool aisPanel = p.ui[ctl::AisWatchPanel].Visible();
    if (!aisPanel) RaiseVisible(p, {ctl::InfoPanel});
    RaiseVisible(p, {ctl::ManualLogEntry});
    KeepLayerSetBar(p);
    if (p.routes.gbAutopilotOn) p.ui[ctl::AutopilotStopPanel].Raise();
    RaiseVisible(p, {ctl::RouteTable, ctl::MarkEditor});
    if (!p.ui[ctl::MenuPanel].Visible() && !p.common.gbFullChart && !aisPanel) RaiseVisible(p, {ctl::RightButtonFrame});
    RaiseVisible(
        p, {ctl::ScalePresetPanel, ctl::MobPanel, ctl::ShowToolsPanel, ctl::FindToolsPanel, ctl::AisPredictionPanel,
            ctl::SettingsPanel, ctl::DataBoxEditor, ctl::ManagerPanel, ctl::FunctionKeyBar, ctl::PointerParkArea});
}

void RaiseDialogPanels(Program& p) {
    if (p.navigation.gbZoneAlarmSoundOn) RaiseVisible(p, {ctl::AlarmZonePanel});
    RaiseVisible(p, {ctl::MessagePanel, ctl::QuestionPanel});
}

}  // namespace zarvo::navigation
