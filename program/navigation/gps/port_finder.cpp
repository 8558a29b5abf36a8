// The port finder of the GPS set-up: choosing a port or searching all, and testing it. Its tests stop the display's
// timer, which stays stopped after a failure until the set-up is left.
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/gps/port.h"
#include "program/navigation/pages/port_page.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr double kSearchSeconds = 4;
constexpr int kBarStep = 5;
constexpr int kBarMargin = 30;

QString NoDataOn(int port) { return tr("No GPS data on port %1").arg(port); }

bool TestGpsPort(Program& p, int port) {
    if (!p.navigation.gpsSetupOpen || !OpenGpsPort(p, port)) return false;
    QString status = tr("Checking COM port %1").arg(port) + "\n";
    ShowFinderLines(p, status);
    if (ListenForGps(p, kProbeSeconds, [&] { ShowFinderLines(p, status += " o"); })) return true;
    p.gpsPort.Close();
    return false;
}

void ShowValidationProgress(Program& p, const QString& dots, bool step) {
    State& nav = p.navigation;
    if (!nav.positionReceived || !nav.cogSogReceived) {
        if (!nav.lookingForGps || nav.gpsOkShown) return;
        return ShowFinderLines(p, tr("Zarvo is checking port %1").arg(nav.gpsPort) + "\n" + dots);
    }
    Control& frame = p.ui[ctl::PortCheckFrame];
    Control& bar = p.ui[ctl::PortCheckBar];
    if (!std::exchange(nav.gpsOkShown, true)) {
        const QString port = QString::number(nav.finderPort);
        ShowFinderLines(
            p,
            tr("GPS found on port %1\n\nPLEASE DO NOTHING while Zarvo validates the data.\nThis may take up to 20 sec.")
                .arg(port));
        frame.Show();
        bar.SetWidth(kBarStep).Show();
    }
    nav.gpsOkShownAt = p.clock.Now();
    nav.gpsFound = true;
    if (step && frame.Width() - kBarMargin > bar.Width()) bar.SetWidth(bar.Width() + 2 * kBarStep);
}

void ReportInvalidData(Program& p) {
    State& nav = p.navigation;
    if (nav.gpsPort == shell::kNoGpsPort) {
        ShowFinderLines(p, tr("No GPS signal."));
    } else {
        const QString port = "Port " + QString::number(nav.gpsPort);
        ShowFinderLines(p, port + tr(" seems to be OK,\nbut Zarvo is not receiving valid GPS data."),
                        tr("Move your GPS to a better location\nand try again."));
        nav.RunAsSimulator();
    }
    if (!p.shell.gpsPortStored) SaveGpsPort(p, shell::kNoGpsPort);
}

void ValidateGpsData(Program& p) {
    State& nav = p.navigation;
    nav.SetAllReceived(false);
    OpenGpsPort(p, nav.gpsPort);
    p.ui[ctl::GpsOnlyOption].SetChecked(false);
    nav.gpsOnly = false;

    QString dots;
    RunReaderInCheckMode(p, [&](bool step) {
        if (step) dots += " o";
        ShowValidationProgress(p, dots, step);
    });
    p.ui.Hide({ctl::PortCheckFrame, ctl::PortCheckBar});
    if (!nav.gpsSetupOpen || common::HasEnded(p)) return;
    nav.gpsCheck = GpsCheck::Confirmed;
    if (!nav.positionReceived) return ReportInvalidData(p);
    EndSimulator(p);  // the next reader cycle ends the set-up, and the simulator runs none
    ResumeWithGps(p);
    p.displayTimer.Start();
}

bool SearchGpsPorts(Program& p, int port) {
    p.displayTimer.Stop();
    if (!OpenGpsPort(p, port)) return false;
    const bool found = ListenForGps(p, kSearchSeconds, [] {});
    p.gpsPort.Close();
    if (found) {
        ShowFinderLines(p, tr("GPS found on COM port %1").arg(port) + "\n");
        common::WaitSeconds(p, common::kGlanceSeconds);
    }
    return found;
}

// 0 when no port answers.
int SearchAllPorts(Program& p) {
    const auto lent = LendGpsPort(p, PortUse::SetupTest);
    p.navigation.gpsCheck = GpsCheck::Open;
    p.navigation.gpsPortSettings = SerialSettingsOf(p, kGpsBoxes);
    ShowFinderLines(p, tr("Zarvo is searching all COM-ports to find your GPS.\n\nPlease wait.."));
    for (int port = 1; port <= kLastPortNumber && p.navigation.gpsSetupOpen; ++port) {
        if (SearchGpsPorts(p, port)) return port;
    }
    ShowFinderLines(p, tr("Zarvo's GPS Autofinder is not able to detect a GPS"),
                    tr("Check cable, baud rate, your permission for the serial device, and \"DataEN/ports.txt\".") +
                        common::TakeRefusalNote(p));
    return 0;
}

void ChoosePort(Program& p, int port) {
    SetFinderPort(p, std::clamp(port, 1, kLastPortNumber));
    p.ui[ctl::GpsPortNumber].SetText(QString::number(p.navigation.finderPort));
}

void CheckChosenPort(Program& p) {
    p.ui[ctl::SettingsTabs].SetValue(kGpsTab);
    CheckPortOfGpsPage(p);
}

void FindGps(Program& p) {
    if (GpsPortUse(p) >= PortUse::SetupTest) return;
    p.ui[ctl::FindGpsButton].Enable(false);
    const int port = SearchAllPorts(p);
    if (port != 0 && p.navigation.gpsSetupOpen) {
        ChoosePort(p, port);
        p.navigation.gpsFound = false;  // whatever was found before, this port is the one to test and store
        CheckChosenPort(p);
    }
    p.ui[ctl::FindGpsButton].Enable();
}

bool ProbeSelectedPort(Program& p, int port) {
    const QString number = QString::number(port);
    ShowFinderLines(p, tr("Zarvo is checking COM port %1. Please wait...").arg(number));
    if (ProbeForUser(p, port, [&] { return TestGpsPort(p, port); })) return true;
    ShowFinderLines(p, NoDataOn(port),
                    tr("Make sure that you have selected the correct port and that your GPS is set to output "
                       "NMEA data. Then check it again.") +
                        common::TakeRefusalNote(p));
    return false;
}

}  // namespace

void ShowFinderLines(Program& p, const QString& status, const QString& detail) {
    p.ui[ctl::PortFinderStatus].SetCaption(status);
    p.ui[ctl::PortFinderDetail].SetCaption(detail);
}

void SetFinderPort(Program& p, int port) {
    if (GpsPortUse(p) >= PortUse::SetupTest) return;  // the port under test is the one to store
    p.navigation.finderPort = port;
    p.ui[ctl::PortFinderNumber].SetCaption(QString::number(port));
}

void CheckSelectedGpsPort(Program& p, int port) {
    State& nav = p.navigation;
    const auto lent = LendGpsPort(p, PortUse::SetupTest);
    p.displayTimer.Stop();
    p.gpsPort.Close();
    if ((nav.gpsFound && port == nav.gpsPort) || ProbeSelectedPort(p, port)) {
        nav.lookingForGps = true;
        ValidateGpsData(p);
    }
}

void ConnectPortFinder(Program& p) {
    p.ui[ctl::PortNumberDownButton].OnClick([&p] { ChoosePort(p, p.navigation.finderPort - 1); });
    p.ui[ctl::PortNumberUpButton].OnClick([&p] { ChoosePort(p, p.navigation.finderPort + 1); });
    p.ui[ctl::FindGpsButton].OnClick([&p] { FindGps(p); });
    p.ui[ctl::CheckChosenPortButton].OnClick([&p] { CheckChosenPort(p); });
    p.ui[ctl::PortFinderCancelButton].OnClick([&p] { p.upstairs.EscapeAll(p); });
}

}  // namespace zarvo::navigation
