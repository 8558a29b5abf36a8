// The display switches that function keys, shortcuts, quick tools and menus share.
#include "program/chart/chart.h"
#include "program/chart/controls/tide_panel.h"
#include "program/chart/view/scales.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

using chart::SymbolSet;

void ToggleWithBox(Program& p, bool& option, ControlId box) {
    common::SetOption(p, option, box, !option);
    chart::RedrawInFull(p);
}

void ToggleMouseHelp(Program& p) {
    if (p.marks.mobActive) return;
    if (std::exchange(p.help.mouseHelpOn, false)) {
        p.ui[ctl::FormMouseHelp::Window].Unload();
    } else {
        help::ShowMouseHelpWindow(p);
        ShowHelpUnderPointer(p);
    }
    chart::ArrangeLeft(p);
}

// The course-up sets draw at double size, which the doubled range makes up for.
void FollowWithSymbolSet(Program& p) {
    constexpr std::pair<SymbolSet, SymbolSet> kNorthAndCourseUp[] = {
        {SymbolSet::International, SymbolSet::InternationalCourseUp}, {SymbolSet::Us, SymbolSet::UsCourseUp}};
    chart::State& view = p.chart;
    for (const auto& [northUp, courseUp] : kNorthAndCourseUp) {
        if (view.symbolSet != (view.courseUp ? northUp : courseUp)) continue;
        view.symbolSet = view.courseUp ? courseUp : northUp;
        chart::Engine& engine = chart::TheEngine(p);
        engine.UseSymbolSet(view.symbolSet);
        engine.ShadeBySafetyDepth();
        engine.SetSafetyDepth(view.safetyDepth);
    }
}

void MarkPresetOfRange(Program& p) {
    const double range = chart::NamedRange(p.chart.chartRange, p.chart.courseUp);
    int marked = chart::kNoScaleButton;
    for (int button = chart::kFirstScaleButton; button <= chart::kLastScaleButton; ++button) {
        if (chart::PresetRange(button) == range) marked = button;
    }
    MarkScalePreset(p, marked);
}

void ToggleCourseUp(Program& p) {
    if (p.shell.searchAndRescueOn) return;
    chart::State& view = p.chart;
    view.courseUp = !view.courseUp;
    view.chartRange =
        std::clamp(chart::RefreshChartRange(p) * (view.courseUp ? 2 : 0.5), chart::kClosestRange, chart::kWidestRange);
    chart::TheEngine(p).CentreOn({view.zoomCentreLon, view.zoomCentreLat}, view.chartRange);
    FollowWithSymbolSet(p);
    chart::SetChartRotation(p, view.courseUp ? p.navigation.MeanWay().course : 0);
    view.InvalidatePicture();
    if (p.ui[ctl::ScalePresetPanel].Visible()) MarkPresetOfRange(p);
    chart::FindBoat(p);
}

void ToggleRouteLine(Program& p) { ToggleWithBox(p, p.routes.showLine, ctl::RouteLineOption); }

void ToggleRouteNumbers(Program& p) {
    if (p.routes.showLine) ToggleWithBox(p, p.routes.showNumbers, ctl::RouteNumbersOption);
}

void ToggleRangeRings(Program& p) { ToggleWithBox(p, p.chart.showRangeRings, ctl::RangeRingsOption); }

void ToggleMarks(Program& p) { marks::ShowMarks(p, !p.marks.showMarks); }

void ToggleDimmer(Program& p) {
    Control& dimmer = p.ui[ctl::FormDimmer::Window];
    if (dimmer.Visible()) return dimmer.Unload();
    p.ui[ctl::FunctionKeyBar].Hide();
    common::CloseInformationWindows(p);
    common::CentreIn(dimmer, p.ui.Main().Size()).Show();
}

void ToggleTrack(Program& p) {
    menu::DoCommand(p, p.tracks.recording ? menu::Command::ToggleOwnTrack : menu::Command::ToggleRecording);
    chart::RedrawInFull(p);
}

void ToggleViewAhead(Program& p) {
    p.chart.viewAheadOn = !p.chart.viewAheadOn;
    common::Tick(p, ctl::MaxViewAheadOption, p.chart.viewAheadOn);
    p.chart.InvalidatePicture();
    chart::CentreOnBoat(p);
}

void ToggleSoundEffects(Program& p) {
    const bool on = p.common.soundEffectsOn = !p.common.soundEffectsOn;
    common::Tick(p, ctl::SoundEffectsOption, on);
    common::PlaySound(p, SoundName::Shutter);
}

void ToggleTidesAndCurrents(Program& p) {
    p.ui[ctl::FunctionKeyBar].Hide();
    const bool on = p.chart.tidesOn = !p.chart.tidesOn;
    common::CloseInformationWindows(p);
    chart::TheEngine(p).SetLayer(chart::kCurrentStationLayer, on);
    chart::TheEngine(p).SetLayer(chart::kTideStationLayer, on);
    if (on) panels::SetPredictionToNow(p);
    chart::ShowTidePanelWithStations(p);
    chart::RedrawInFull(p);
}

void ToggleBoundaries(Program& p) {
    chart::Engine& engine = chart::TheEngine(p);
    engine.ShowChartBoundaries(!engine.ChartBoundariesShown());
    p.chart.boundariesByScale = false;
    chart::RedrawInFull(p);
}

void ToggleLightSectors(Program& p) {
    chart::Engine& engine = chart::TheEngine(p);
    engine.ShowLightSectors(!engine.LightSectorsShown());
    chart::RedrawInFull(p);
}

void ToggleAnnotations(Program& p) {
    chart::Engine& engine = chart::TheEngine(p);
    engine.SetLayer(chart::kAnnotationLayer, !engine.IsLayerOn(chart::kAnnotationLayer));
    chart::RedrawInFull(p);
}

void HideColumn(Program& p) {
    p.ui[ctl::MenuPanel].Hide();
    common::RaiseRightButton(p);
    common::MakeWayForPanel(p);
    p.ui[ctl::DataBoxColumn].Hide();
}

void ShowColumn(Program& p) {
    p.ui[ctl::TitleStrip].Show();
    common::CentreRightButton(p);
    instruments::ShowDataBoxes(p);
    p.ui[ctl::DataBoxColumn].Show();
}

void ToggleFullChart(Program& p) {
    if (!p.common.fullChart && p.ui[ctl::PictureViewer].Visible()) return;
    const bool full = p.common.fullChart = !p.common.fullChart;
    if (full)
        HideColumn(p);
    else
        ShowColumn(p);
    common::ShowDeadReckoningPanelIfOn(p);
    p.ui[ctl::AisWatchPanel].SetWidth(full ? common::kAisWatchWidthOnFullChart : common::kAisWatchWidth);
    chart::RedrawInFull(p);
    p.ui[ctl::ChartPicture].SetFocus();
}

// When a switch is refused.
enum class Rule { Never, BehindSidePanel, AlsoInSarMode };

struct SwitchRow {
    common::Switch which;
    Rule refused;
    void (*toggle)(Program&);
};

constexpr SwitchRow kSwitches[] = {
    {common::Switch::MouseHelp, Rule::Never, ToggleMouseHelp},
    {common::Switch::CourseUp, Rule::BehindSidePanel, ToggleCourseUp},
    {common::Switch::RouteLine, Rule::BehindSidePanel, ToggleRouteLine},
    {common::Switch::RouteNumbers, Rule::BehindSidePanel, ToggleRouteNumbers},
    {common::Switch::Marks, Rule::BehindSidePanel, ToggleMarks},
    {common::Switch::Dimmer, Rule::BehindSidePanel, ToggleDimmer},
    {common::Switch::Track, Rule::BehindSidePanel, ToggleTrack},
    {common::Switch::ViewAhead, Rule::AlsoInSarMode, ToggleViewAhead},
    {common::Switch::FullChart, Rule::AlsoInSarMode, ToggleFullChart},
    {common::Switch::SoundEffects, Rule::Never, ToggleSoundEffects},
    {common::Switch::RangeRings, Rule::BehindSidePanel, ToggleRangeRings},
    {common::Switch::TidesAndCurrents, Rule::BehindSidePanel, ToggleTidesAndCurrents},
    {common::Switch::ChartBoundaries, Rule::Never, ToggleBoundaries},
    {common::Switch::LightSectors, Rule::Never, ToggleLightSectors},
    {common::Switch::AnnotationText, Rule::Never, ToggleAnnotations},
};

bool Refuse(Program& p, Rule rule) {
    if (rule == Rule::Never) return false;
    if (rule == Rule::AlsoInSarMode && p.shell.searchAndRescueOn) return true;
    if (!p.ui[ctl::ModePanel].Visible()) return p.ui[ctl::ManagerPanel].Visible();
    common::ShowMessage(p, tr("To use this function key, you must first close the rightside panel."));
    return true;
}

}  // namespace

void ShowHelpUnderPointer(Program& p) {
    if (common::IsPopupShown(p)) return;
    const Control& chart = p.ui[ctl::ChartPicture];
    const QPoint at = p.pointer.Position();
    if (p.ui.At(at) == &chart)
        mouse::ShowChartMouseHelp(p, at - chart.ScreenPlace().topLeft());
    else
        help::ShowDefaultMouseHelp(p);
}

bool SwitchesBlocked(const Program& p) {
    return common::IsPopupShown(p) || p.routes.draftedFromTrack || p.navigation.gpsSetupOpen;
}

void ToggleSwitch(Program& p, common::Switch which) {
    if (SwitchesBlocked(p)) return;
    for (const SwitchRow& row : kSwitches) {
        if (row.which == which && !Refuse(p, row.refused)) row.toggle(p);
    }
}

}  // namespace zarvo::helm
