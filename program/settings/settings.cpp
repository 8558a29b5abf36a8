// The settings panel's tabs and pages.
#include "program/settings/settings.h"

#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

constexpr std::pair<ControlId, ControlId> kInstrumentPages[] = {
    {ctl::AutopilotPageButton, ctl::AutopilotPage},
    {ctl::AisPageButton, ctl::AisPage},
    {ctl::OtherInstrumentsButton, ctl::OtherInstrumentsPage}};

struct InstrumentTab {
    ControlId chosen = ctl::AutopilotPageButton;
};

void TabChosen(Program& p) {
    if (p.navigation.gpsSetupOpen) return;
    const auto tab = Tab(p.ui[ctl::SettingsTabs].Value());
    p.navigation.showNmeaText = tab == Tab::Gps;
    p.ui[ctl::SettingsHelpText].SetCaption("");
    p.ui[ctl::LinePalette].Hide();
    if (tab == Tab::Gps) navigation::ShowGpsSettings(p);
    if (tab == Tab::Route) ShowXteMargin(p);
    if (tab == Tab::Simulator) ShowSimulatorControls(p);
    if (tab != Tab::Instrument) return;
    ShowInstrumentPage(p, p.Local<InstrumentTab>().chosen);
    ShowCollisionLimits(p);
    ShowDepthUnit(p);
}

void OpenSimulatorSettings(Program& p) {
    ShowTab(p, Tab::Simulator);
    p.upstairs.DoCommand(p, menu::Command::OpenSettings);
}

void ExplainPage(Program& p, ControlId button) {
    const QString what = button == ctl::OtherInstrumentsButton ? tr("other instrument") : p.ui[button].Caption();
    help::ShowHint(p, tr("Click to select %1 settings").arg(what));
}

void PutSettingsAway(Program& p) {
    if (p.navigation.gpsSetupOpen) return p.upstairs.EscapeAll(p);
    p.ui.Hide({ctl::MessagePanel, ctl::SettingsNotice, ctl::SettingsPanel});
    if (p.ui[ctl::PictureViewer].Visible()) panels::PaintPictureZoomed(p);
}

}  // namespace

void ShowInstrumentPage(Program& p, ControlId chosen) {
    p.Local<InstrumentTab>().chosen = chosen;
    for (const auto& [button, page] : kInstrumentPages) {
        p.ui[button].Enable(button != chosen);
        p.ui[page].Show(button == chosen);
    }
}

void CloseSettings(Program& p) { chart::ClosePanel(p, PutSettingsAway); }

void Redraw(Program& p) {
    if (!p.shell.starting) chart::RedrawInFull(p);
}

void ShowTab(Program& p, Tab tab) {
    p.ui[ctl::SettingsTabs].Quietly()->SetValue(int(tab));
    TabChosen(p);
}

void Connect(Program& p) {
    Control& gpxAdvice = p.ui[ctl::TabInfoText5];
    gpxAdvice.SetCaption(gpxAdvice.Caption().arg(paths::BaseFolder()));
    p.ui[ctl::SettingsTabs].OnClick([&p] { TabChosen(p); });
    for (const auto& row : kInstrumentPages) {
        p.ui[row.first].OnClick([&p, &row] { ShowInstrumentPage(p, row.first); }).OnGotFocus([&p, &row] {
            ExplainPage(p, row.first);
        });
    }
    for (const ControlId close : {ctl::SettingsExitButton, ctl::CloseSettingsButton}) {
        p.ui[close].OnClick([&p] { CloseSettings(p); }).OnGotFocus([&p] {
            help::ShowHint(p, tr("Close the settings panel"));
        });
    }
    p.ui[ctl::SimulatorSpeedHelpButton].OnClick([&p] { OpenSimulatorSettings(p); }).OnGotFocus([&p] {
        p.ui[ctl::MenuTab].Hide();
    });
    ConnectOptions(p);
    ConnectUnitsAndLimits(p);
    ConnectLines(p);
    ConnectPortBoxes(p);
    ConnectWindAndSimulator(p);
}

}  // namespace zarvo::settings
