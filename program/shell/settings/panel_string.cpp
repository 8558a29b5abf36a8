// "String2.rek". It is read after "String.rek" and wins where both hold a choice.
#include "program/common/common.h"
#include "program/model/instruments/state.h"
#include "program/model/panels/state.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/panel_settings.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/program.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::SetOption;
using common::Tick;

constexpr std::array<ControlId, 3> kStartModeOptions{ctl::StartAsk, ctl::StartSearchAndRescue, ctl::StartNavigation};

void ApplyStartMode(Program& p, std::optional<int> stored) {
    int& mode = p.shell.gnStartMode;
    mode = p.shell.gbSarAvailable ? stored.value_or(mode) : kStartInNavigationMode;
    if (p.shell.gbSarAvailable && mode <= kStartInNavigationMode) Tick(p, kStartModeOptions[mode]);
}

}  // namespace

void LoadSettingsString2(Program& p) {
    const QString defaults = EncodePanelSettings({});
    const PanelSettings s =
        DecodePanelSettings(DecodeSettingsText(ReadSettingsFile(p, kPanelSettingsFile), defaults).value_or(""));
    if (s.bearingInfoLevel) {
        using instruments::BearingInfo;
        p.instruments.gnSavedBearingInfoLevel = p.instruments.gnBearingInfoLevel =
            std::clamp(BearingInfo(*s.bearingInfoLevel), BearingInfo::Min, BearingInfo::Max);
    }
    SetOption(p, p.common.gbLayerBarShown, ctl::LayerToolOnChart, s.layerBar);
    p.tracks.gbTracking = p.tracks.gbShowTrack = s.trackAtStart;
    SetOption(p, p.tracks.gbTrackAtStart, ctl::TrackAtStartOption, s.trackAtStart);
    ApplyStartMode(p, s.startMode);
    SetOption(p, p.common.gbMousePosPanel, ctl::CursorPanelOption, s.mousePanel);
    SetOption(p, p.instruments.gbShowVmg, ctl::RouteVmgOption, s.vmgPanel);
    Tick(p, ctl::VmgOption, s.vmgPanel);
    if (s.searchOrigin == SearchOrigin::Boat) Tick(p, ctl::SearchFromBoat);
    if (s.searchOrigin == SearchOrigin::ChartCentre) Tick(p, ctl::SearchFromChart);
    p.panels.gnViewerLeft = s.viewerLeft;
}

bool SaveSettingsString2(Program& p) {
    PanelSettings s{.bearingInfoLevel = static_cast<int>(p.instruments.gnSavedBearingInfoLevel),
                    .layerBar = p.common.gbLayerBarShown,
                    .trackAtStart = p.tracks.gbTrackAtStart,
                    .mousePanel = p.common.gbMousePosPanel,
                    .vmgPanel = p.instruments.gbShowVmg,
                    .viewerLeft = p.panels.gnViewerLeft};
    if (p.shell.gbSarAvailable) s.startMode = p.shell.gnStartMode;
    if (p.ui[ctl::SearchFromBoat].Checked()) s.searchOrigin = SearchOrigin::Boat;
    if (p.ui[ctl::SearchFromChart].Checked()) s.searchOrigin = SearchOrigin::ChartCentre;
    return WriteSettingsFile(p, kPanelSettingsFile, EncodeSettingsText(EncodePanelSettings(s)));
}

}  // namespace zarvo::shell
