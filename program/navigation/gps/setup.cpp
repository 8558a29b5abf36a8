// The GPS set-up: the port finder, the GPS page of the settings and a blank frame, which together cover the screen.
#include <tuple>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/model/shell/codecs.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

auto Received(State& nav) {
    return std::tie(nav.positionReceived, nav.cogSogReceived, nav.headingReceived, nav.waterSpeedReceived,
                    nav.windReceived, nav.depthReceived);
}

// What the port tests change.
struct Before {
    Position ownShip;
    int course = 0;
    QString gpsSettings;
    bool gpsOnly = false;
    std::tuple<bool, bool, bool, bool, bool, bool> received;
};

void PutBack(Program& p, const Before& before) {
    State& nav = p.navigation;
    nav.SetBoat(before.ownShip);
    nav.boatCog = before.course;
    nav.gpsPortSettings = shell::StoredGpsSettings(p.shell.lastPosition).value_or(before.gpsSettings);
    common::SetOption(p, nav.gpsOnly, ctl::GpsOnlyOption, before.gpsOnly);
    nav.SetAllReceived(false);
    Received(nav) = before.received;
    instruments::EnableInstrumentOptions(p);
}

void PutWindowsAway(Program& p) {
    p.ui.Hide({ctl::LogbookPanel, ctl::ManualLogEntry});
    p.ui[ctl::TutorialPanel].PutAside(common::kGpsSetup);
    common::CloseInformationWindows(p);
    common::PutFloatingWindowsAside(p, common::kGpsSetup);
    chart::PutMagnifierAside(p);
}

}  // namespace

void OpenGpsSetup(Program& p) {
    State& nav = p.navigation;
    PutWindowsAway(p);
    p.Local<Before>() = {nav.Boat(), nav.boatCog, nav.gpsPortSettings, nav.gpsOnly, Received(nav)};
    nav.gpsSetupOpen = true;
    ais::HideAisPanel(p);

    const int screenWidth = p.common.screenWidth;
    Control& settings = p.ui[ctl::SettingsPanel];
    // The settings' tabs and close button are pushed above the screen.
    const int abovePage = p.ui[ctl::SettingsTabs].Top() + p.ui[ctl::SettingsPages[kGpsTab]].Top();
    settings.Move(screenWidth - settings.Width(), -abovePage);
    for (Control* page : p.ui.Elements(ctl::InstrumentPages)) page->Hide();
    const int bottom = settings.Bottom();
    p.ui[ctl::GpsPortFinder].SetPlace({0, 0, settings.Left(), bottom});
    p.ui.Show({ctl::CheckChosenPortButton, ctl::PortNumberDownButton, ctl::PortNumberUpButton, ctl::PortFinderNumber,
               ctl::PortFinderHint});
    p.ui[ctl::FindGpsButton].Show().Enable();
    p.ui.Hide({ctl::InfoPanel, ctl::MessagePanel, ctl::SettingsNotice, ctl::SettingsHelpText, ctl::DataBoxColumn,
               ctl::TitleStripText, ctl::GpsCheckFrame});

    p.ui[ctl::SettingsTabs].SetValue(kGpsTab);
    nav.showNmeaText = true;
    nav.nmeaTextPaused = false;
    p.ui[ctl::PauseNmeaButton].ResetCaption();
    SetFinderPort(p, p.ui[ctl::GpsPortNumber].Text().toInt());

    p.ui[ctl::GpsSetupBlank]
        .SetPlace({0, bottom, screenWidth, std::max(p.common.screenHeight - bottom + common::kTitleStripHeight, 0)})
        .Show()
        .Raise();
    settings.Show().Raise();
    chart::DrawTheChart(p);
    ShowFinderLines(
        p, tr("Here you can set up Zarvo\nfor your GPS."),
        tr("Port 1 is the default COM port. Select another port if needed, and then click the button 'Check "
           "selected port number'. You can also let Zarvo try to find your GPS"));
    p.ui[ctl::GpsPortFinder].Show().Raise();
}

void CloseGpsSetup(Program& p) {
    State& nav = p.navigation;
    if (!nav.gpsSetupOpen) return;
    const bool sar = p.shell.searchAndRescueOn;
    LeaveDeadReckoning(p);
    nav.AbandonGpsSetup();
    nav.showNmeaText = false;
    if (!sar) p.common.fullChart = false;
    p.gpsPort.Close();
    PutBack(p, p.Local<Before>());

    p.ui[ctl::SettingsPanel].SetTop(0);
    p.ui.Hide({ctl::SettingsPanel, ctl::GpsPortFinder, ctl::GpsSetupBlank});
    p.ui.Show({ctl::TitleStripText, ctl::GpsCheckFrame, ctl::SettingsHelpText});
    p.ui[ctl::ChartPicture].SetBack(colours::kBlack).ClearSurface();

    if (sar) {
        nav.boatSog = kSpeedAtHome;
    } else {
        p.ui[ctl::DataBoxColumn].Show();
        instruments::ShowDataBoxes(p);
        nav.boatSog = float(p.ui[ctl::SimSpeedBar].Value()) / settings::kSimSpeedStepsPerKnot + common::kLeastSetSpeed;
    }
    common::ShowModeSwitch(p, false);
    common::BringFloatingWindowsBack(p, common::kGpsSetup);
    p.ui[ctl::TutorialPanel].BringBack(common::kGpsSetup);
    p.displayTimer.Start();  // a port test has stopped it
}

}  // namespace zarvo::navigation
