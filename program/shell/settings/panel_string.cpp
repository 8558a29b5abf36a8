// "String2.rek". It is read after "String.rek" and wins where both hold a choice.
#include "program/common/common.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/panel_settings.h"
#include "program/program.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::SetOption;
using common::Tick;

constexpr std::array<ControlId, 3> kStartModeOptions{ctl::StartAsk, ctl::StartSearchAndRescue, ctl::StartNavigation};

void ApplyStartMode(Program& p, std::optional<int> stored) {
    int& mode = p.shell.startMode;
    mode = p.shell.searchAndRescueAvailable ? stored.value_or(mode) : kStartInNavigationMode;
    if (p.shell.searchAndRescueAvailable && mode <= kStartInNavigationMode) Tick(p, kStartModeOptions[mode]);
}

}  // namespace

void LoadPanelSettings(Program& p) {
    const QString defaults = EncodePanelSettings({});
    const PanelSettings s =
        DecodePanelSettings(DecodeSettingsText(ReadSettingsFile(p, kPanelSettingsFile), defaults).value_or(""));
    if (s.bearingInfoLevel) {
        using instruments::BearingInfo;
        p.instruments.savedBearingInfoLevel = p.instruments.bearingInfoLevel =
            std::clamp(BearingInfo(*s.bearingInfoLevel), BearingInfo::Min, BearingInfo::Max);
    }
    SetOption(p, p.common.showLayerBar, ctl::LayerToolOnChart, s.layerBar);
    p.tracks.recording = p.tracks.showTrack = s.trackAtStart;
    SetOption(p, p.tracks.trackAtStart, ctl::TrackAtStartOption, s.trackAtStart);
    ApplyStartMode(p, s.startMode);
    SetOption(p, p.common.showMousePanel, ctl::CursorPanelOption, s.mousePanel);
    SetOption(p, p.instruments.showVmg, ctl::RouteVmgOption, s.vmgPanel);
    Tick(p, ctl::VmgOption, s.vmgPanel);
    if (s.searchOrigin == SearchOrigin::Boat) Tick(p, ctl::SearchFromBoat);
    if (s.searchOrigin == SearchOrigin::ChartCentre) Tick(p, ctl::SearchFromChart);
    p.panels.viewerLeft = s.viewerLeft;
}

bool SavePanelSettings(Program& p) {
    PanelSettings s{.bearingInfoLevel = static_cast<int>(p.instruments.savedBearingInfoLevel),
                    .layerBar = p.common.showLayerBar,
                    .trackAtStart = p.tracks.trackAtStart,
                    .mousePanel = p.common.showMousePanel,
                    .vmgPanel = p.instruments.showVmg,
                    .viewerLeft = p.panels.viewerLeft};
    if (p.shell.searchAndRescueAvailable) s.startMode = p.shell.startMode;
    if (p.ui[ctl::SearchFromBoat].Checked()) s.searchOrigin = SearchOrigin::Boat;
    if (p.ui[ctl::SearchFromChart].Checked()) s.searchOrigin = SearchOrigin::ChartCentre;
    return WriteSettingsFile(p, kPanelSettingsFile, EncodeSettingsText(EncodePanelSettings(s)));
}

}  // namespace zarvo::shell
