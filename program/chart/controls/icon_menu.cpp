// The buttons that move and rescale the view: find the boat, pan, zoom and the scale presets.
#include "program/chart/controls/controls.h"
#include "program/chart/view/scales.h"
#include "program/chart/view/view.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/mouse/state.h"
#include "program/navigation/state.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr Colour kFocusColour = colours::kLightYellow;
constexpr double kWorldRange = 32;

void ColourPresets(Program& p, Colour marked) {
    for (int button = kFirstScaleButton; button <= kLastScaleButton; ++button) {
        p.ui[ctl::Com_IconMenu1[button]].SetBack(button == p.chart.gnScaleButton ? marked : colours::kLightGrey);
    }
}

void ShowPredictionPanelByRange(Program& p) {
    Control& panel = p.ui[ctl::TidePredictionPanel];
    const bool wanted = p.chart.gnChartRange < kDetailRangeLimit;
    if (p.chart.gbCourseUp || !p.chart.gbTidesOn || panel.Visible() == wanted) return;
    panel.Show(wanted);
    common::ArrangeTopPanels(p);
    if (!wanted) RedrawInFull(p);
}

void AfterChangeOfView(Program& p) {
    const double range = RefreshChartRange(p);
    // This loads the floating menu unseen; the chart's mouse handling and Esc unload it again.
    p.ui[ctl::FormIconMenu::Info].Enable(range < kDetailRangeLimit && p.ui.State() != WindowState::Normal);
    if (range >= kWorldRange && !TheEngine(p).ChartBoundariesShown()) {
        TheEngine(p).ShowChartBoundaries(true);
        RedrawInFull(p);
    }
    ShowPredictionPanelByRange(p);
}

bool FindBoat(Program& p) {
    if (p.chart.gbMaxViewAhead && !AimAtBoat(p)) return false;
    const bool ahead = p.chart.gbMaxViewAhead && p.chart.gnChartRange < kDetailRangeLimit;
    CenterChart(p, ahead ? ViewAheadCentre(p) : p.navigation.Boat());
    p.chart.gbZoomAboutPoint = false;
    return true;
}

bool Pan(Program& p, int xSign, int ySign) {
    if (TheEngine(p).Pan(xSign, ySign)) {
        DrawTheChart(p);
        TakeZoomCentre(p);
    }
    p.chart.gbZoomAboutPoint = false;
    return true;
}

bool ChangeRange(Program& p, double range) {
    State& view = p.chart;
    const Degrees centre = view.gbZoomAboutPoint ? Degrees{view.gnBoatLonDeg, view.gnBoatLatDeg}
                                                 : Degrees{view.gnZoomCentreLon, view.gnZoomCentreLat};
    view.gbZoomAboutPoint = false;
    if (!TheEngine(p).CentreOn(centre, range)) return false;
    RedrawInFull(p);
    if (view.gbCourseUp && !p.common.gbIconMenuOpen) p.ui[ctl::IconFindBoat].Press();
    return true;
}

bool Zoom(Program& p, const ZoomStep& step) {
    p.chart.gnScaleButton = step.scaleButton;
    ColourPresets(p, colours::kYellow);
    if (!ChangeRange(p, step.range)) return false;
    ColourPresets(p, kChosenColour);
    return true;
}

bool ZoomIn(Program& p) {
    const auto step = ZoomInFrom(RefreshChartRange(p));
    if (!step) p.chart.gnScaleButton = kNoScaleButton;
    return step && Zoom(p, *step);
}

bool ZoomOut(Program& p) {
    const auto step = ZoomOutFrom(RefreshChartRange(p));
    return step && Zoom(p, *step);
}

bool ChoosePreset(Program& p, int button) {
    p.chart.gnScaleButton = button;
    // In course-up the engine's range is twice the one that the panel names.
    const bool doubled = p.chart.gbCourseUp && p.ui[ctl::ScalePresetPanel].Visible();
    ChangeRange(p, PresetRange(button) * (doubled ? 2 : 1));
    ColourPresets(p, kChosenColour);
    return true;
}

}  // namespace

void OnIconPress(Program& p, ControlId button, std::function<bool()> action) {
    Control& control = p.ui[button];
    control.OnClick([&p, action = std::move(action)] {
        const Timer::Pause pause(p.TimerNMEA);
        p.mouse.gaPointerMoved[kChartView] = false;
        if (!TakeZoomCentre(p)) return;
        common::Playing(p, "shutter");
        if (action()) AfterChangeOfView(p);
    });
    common::FocusOnHover(p, control);
}

void OnViewPress(Program& p, ControlId id, std::function<bool()> action) {
    OnIconPress(p, id, std::move(action));
    Control& button = p.ui[id];
    button.OnGotFocus([&button] { button.SetBack(kFocusColour); }).OnLostFocus([&p, &button] {
        const int index = button.Id().index;
        const bool chosen = index >= kFirstScaleButton && index == p.chart.gnScaleButton;
        button.SetBack(chosen ? kChosenColour : colours::kLightGrey);
    });
}

void ConnectIconMenu(Program& p) {
    for (const ControlId id : {ctl::IconFindBoat, ctl::PresetFindBoat})
        OnViewPress(p, id, [&p] { return FindBoat(p); });
    for (const ControlId id : {ctl::IconZoomIn, ctl::PresetZoomIn}) OnViewPress(p, id, [&p] { return ZoomIn(p); });
    for (const ControlId id : {ctl::IconZoomOut, ctl::PresetZoomOut}) OnViewPress(p, id, [&p] { return ZoomOut(p); });
    OnViewPress(p, ctl::IconPanUp, [&p] { return Pan(p, 0, -1); });
    OnViewPress(p, ctl::IconPanRight, [&p] { return Pan(p, 1, 0); });
    OnViewPress(p, ctl::IconPanDown, [&p] { return Pan(p, 0, 1); });
    OnViewPress(p, ctl::IconPanLeft, [&p] { return Pan(p, -1, 0); });
    for (int button = kFirstScaleButton; button <= kLastScaleButton; ++button) {
        OnViewPress(p, ctl::Com_IconMenu1[button], [&p, button] { return ChoosePreset(p, button); });
    }
}

}  // namespace zarvo::chart
