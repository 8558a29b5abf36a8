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
    Tick(p, ctl::LayerToolOnChart, s.layerBar);
    p.tracks.gbTracking = p.tracks.gbShowTrack = s.trackAtStart;
    Tick(p, ctl::TrackAtStartOption, s.trackAtStart);
    ApplyStartMode(p, s.startMode);
    p.common.gbMousePosPanel = s.mousePanel;
    Tick(p, ctl::CursorPanelOption, s.mousePanel);
    p.instruments.gbShowVmg = s.vmgPanel;
    Tick(p, ctl::RouteVmgOption, s.vmgPanel);
    Tick(p, ctl::VmgOption, s.vmgPanel);
    if (s.searchOrigin == SearchOrigin::Boat) Tick(p, ctl::SearchFromBoat);
    if (s.searchOrigin == SearchOrigin::ChartCentre) Tick(p, ctl::SearchFromChart);
    p.panels.gnViewerLeft = s.viewerLeft;
}

bool SaveSettingsString2(Program& p) {
    const auto checked = [&p](ControlId box) { return p.ui[box].Checked(); };
    PanelSettings s{.bearingInfoLevel = static_cast<int>(p.instruments.gnSavedBearingInfoLevel),
                    .layerBar = checked(ctl::LayerToolOnChart),
                    .trackAtStart = checked(ctl::TrackAtStartOption),
                    .mousePanel = p.common.gbMousePosPanel,
                    .vmgPanel = checked(ctl::RouteVmgOption) || checked(ctl::VmgOption),
                    .viewerLeft = p.panels.gnViewerLeft};
    for (const StartMode mode : {kAskAtStart, kStartInSarMode, kStartInNavigationMode}) {
        if (checked(kStartModeOptions[mode])) s.startMode = mode;
    }
    if (checked(ctl::SearchFromBoat)) s.searchOrigin = SearchOrigin::Boat;
    if (checked(ctl::SearchFromChart)) s.searchOrigin = SearchOrigin::ChartCentre;
    return WriteSettingsFile(p, kPanelSettingsFile, EncodeSettingsText(EncodePanelSettings(s)));
}

}  // namespace zarvo::shell
