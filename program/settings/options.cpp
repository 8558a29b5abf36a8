// The check boxes that switch something on or off.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/shell/last_position.h"
#include "program/routes/routes.h"
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

struct Option {
    ControlId box;
    void (*apply)(Program& p, bool on);
};

void SetVmg(Program& p, bool on) {
    p.instruments.showVmg = on;
    p.ui[ctl::RouteVmgOption].SetChecked(on);
    p.ui[ctl::VmgOption].Quietly()->SetChecked(on);
}

void SetRangeIndicator(Program& p, bool on) {
    p.chart.showRangeIndicator = on;
    if (!on) p.ui.Hide({ctl::RangeBar, ctl::RangeTextFrame});
}

void SetNorthArrow(Program& p, bool on) {
    p.chart.showNorthArrow = on;
    if (!on) p.ui[ctl::NorthIndicator].Hide();
}

void SetDepthWarning(Program& p, bool on) {
    p.navigation.depthWarningOn = on;
    ShowDepthUnit(p);
}

void SetXteWarning(Program& p, bool on) {
    p.routes.xteWarningOn = on;
    if (!on) p.ui[ctl::OffCoursePanel].Hide();  // nothing would renew its figure
    routes::ComputeXte(p);
    instruments::RefreshDataBoxes(p);
}

void SetRightButton(Program& p, bool on) {
    p.common.showTouchRightButton = on;
    common::CentreRightButton(p);
    p.ui[ctl::RightButtonFrame].Show(on).Raise();
    if (!on) common::SetTouchRightButton(p, false);
    chart::RedrawInFull(p);
}

void AskToResetDisclaimer(Program& p, bool on) {
    if (!on) return;
    Control& box = p.ui[ctl::ResetDisclaimerOption];
    if (!common::Ask(p, tr("Do you want Zarvo to show disclaimer at startup?"))) {
        box.SetChecked(false);
    } else if (shell::ResetDisclaimerFlag(p.shell)) {
        box.Enable(false);
    } else {
        box.SetChecked(false);
        common::ShowMessage(p, common::NotSavedText("SistePos.pos"));
    }
}

// clang-format off

// These act on the user's press only, and redraw the chart.
constexpr Option kPressedOptions[] = {
    {ctl::MaxViewAheadOption, [](Program& p, bool) { p.upstairs.ToggleSwitch(p, common::Switch::ViewAhead); }},
    {ctl::NorthArrowOption, SetNorthArrow},
    {ctl::RangeIndicatorOption, SetRangeIndicator},
    {ctl::MagnifierOption, chart::SwitchMagnifier},
    {ctl::MagnifierZoomOnlyOption, chart::KeepMagnifierForZoom},
    {ctl::LayerToolOnChart, [](Program& p, bool on) { p.common.showLayerBar = on; }},
    {ctl::RouteLineOption, [](Program& p, bool on) { p.routes.showLine = on; }},
    {ctl::RouteNumbersOption, [](Program& p, bool on) { p.routes.showNumbers = on; }},
    {ctl::SteeringCompassOption, instruments::SetSteeringCompass},
    {ctl::SafetyMarginsOption, [](Program& p, bool on) { p.routes.showXteCorridor = on; }},
    {ctl::RouteVmgOption, SetVmg},
    {ctl::CrossTrackOption, SetXteWarning},
    {ctl::DepthWarningOption, SetDepthWarning},
    {ctl::HeadingLineOption, [](Program& p, bool on) { p.chart.showHeadingLine = on; }},
    {ctl::CourseLineOption, [](Program& p, bool on) { p.chart.showCourseLine = on; }},
    {ctl::RangeRingsOption, [](Program& p, bool on) { p.chart.showRangeRings = on; }},
    {ctl::BeamLineOption, [](Program& p, bool on) { p.chart.showBeamLine = on; }},
};

// These act on a change from code too, once the start is over.
constexpr Option kFollowedOptions[] = {
    {ctl::TwelveHourClock, [](Program& p, bool on) { p.settings.use12HourClock = on; instruments::RefreshDataBoxes(p); }},
    {ctl::ShortcutKeysOption, [](Program& p, bool on) {
         p.common.shortcutKeysOn = on;
         if (Control& twin = p.ui[ctl::FormKeyHelp::ShortcutKeys]; twin.Loaded()) twin.SetChecked(on); }},
    {ctl::CursorPanelOption, [](Program& p, bool on) {
         p.common.showMousePanel = on;
         common::ShowCursorPanel(p, on); }},
    {ctl::ResetDisclaimerOption, AskToResetDisclaimer},
    {ctl::GpsOnlyOption, [](Program& p, bool on) { p.navigation.gpsOnly = on; }},
    {ctl::SoundEffectsOption, [](Program& p, bool on) { p.common.soundEffectsOn = on; }},
    {ctl::InfoPanelOption, [](Program& p, bool on) { p.routes.infoPanelOn = on; }},
    {ctl::PredictVesselsOption, [](Program& p, bool on) { p.ais.predictVessels = on; }},
    {ctl::TrackAtStartOption, [](Program& p, bool on) { p.tracks.trackAtStart = on; }},
    {ctl::AutopilotMessages, [](Program& p, bool on) { p.routes.showAutopilotMessages = on; }},
    {ctl::VmgOption, SetVmg},
    {ctl::TouchRightClickOption, SetRightButton},
};

// clang-format on

}  // namespace

void ConnectOptions(Program& p) {
    for (const Option& option : kPressedOptions)
        p.ui[option.box].OnUserClick([&p, &option] {
            option.apply(p, p.ui[option.box].Checked());
            Redraw(p);
        });
    for (const Option& option : kFollowedOptions)
        p.ui[option.box].OnClick([&p, &option] {
            if (!p.shell.starting) option.apply(p, p.ui[option.box].Checked());
        });
    p.ui[ctl::RouteLineOption].OnClick(
        [&p] { p.ui[ctl::RouteNumbersOption].Enable(p.ui[ctl::RouteLineOption].Checked()); });
    for (const ControlId choice : {ctl::StartAsk, ctl::StartSearchAndRescue, ctl::StartNavigation})
        p.ui[choice].OnUserClick([&p, choice] { p.shell.startMode = choice.index - ctl::StartAsk.index; });
}

}  // namespace zarvo::settings
