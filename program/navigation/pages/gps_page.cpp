// The GPS page of the settings: the port, its test, and the view of the received text.
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/common/shorthands.h"
#include "program/model/shell/records.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/pages/port_page.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"

namespace zarvo::navigation {
namespace {

Outcome TogglePause(Program& p) {
    const bool paused = p.navigation.nmeaTextPaused = !p.navigation.nmeaTextPaused;
    p.ui[ctl::PauseNmeaButton].SetCaption(paused ? tr("Continue") : tr("PAUSE"));
    return Outcome::Done;
}

Outcome UseStandardSettings(Program& p) {
    ChooseStandardSettings(p, kGpsBoxes);  // for the next test; the settings in use are stored at the end
    return Outcome::Done;
}

bool Receiving(const State& nav) { return nav.InGpsMode() && nav.positionReceived && nav.gpsFound; }

bool AskToGiveUpWorkingPort(Program& p) {
    State& nav = p.navigation;
    const QString question = tr("Zarvo is receiving GPS signals. Do you really want to check port ");
    if (!common::Ask(p, question + p.ui[ctl::GpsPortNumber].Text() + "?")) {
        p.ui[ctl::GpsPortNumber].SetText(QString::number(nav.gpsPort));
        SetFinderPort(p, nav.gpsPort);
        return false;
    }
    p.ui[ctl::ChartPicture].ClearSurface();
    nav.positionReceived = nav.gpsFound = false;
    return true;
}

void LeaveSimulator(Program& p) {
    EndSimulator(p);
    p.navigation.positionReceived = false;
    p.ui.Hide({ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel});
}

void CheckInSetup(Program& p) {
    State& nav = p.navigation;
    if (!nav.gpsFound) {
        nav.failedCycles = 0;
        LeaveSimulator(p);
    } else if (Receiving(nav) && nav.finderPort != p.gpsPort.Number() && !AskToGiveUpWorkingPort(p)) {
        return;
    }
    SetFinderPort(p, NumberIn(p, ctl::GpsPortNumber));
    nav.gpsPortSettings = SerialSettingsOf(p, kGpsBoxes);
    CheckSelectedGpsPort(p, nav.finderPort);
}

void CheckOutsideSetup(Program& p) {
    const bool fromSimulator = p.navigation.Simulates();
    if (fromSimulator) {
        if (!common::Ask(p, tr("Do you want to use GPS?"),
                         tr("Make sure that your GPS is connected before you go on."))) {
            return;
        }
        LeaveSimulator(p);
        p.ui[ctl::GpsCheckLabel].SetCaption(tr("Please wait..."));
    } else if (Receiving(p.navigation) && !AskToGiveUpWorkingPort(p)) {
        return;
    }
    CheckGpsPortDialog(p, fromSimulator, NumberIn(p, ctl::GpsPortNumber), SerialSettingsOf(p, kGpsBoxes));
}

Outcome CheckPort(Program& p) {
    if (GpsPortUse(p) >= PortUse::SetupTest) return Outcome::Silent;  // there is one port, so one test at a time
    if (p.navigation.gpsSetupOpen) {
        CheckInSetup(p);
    } else if (p.shell.lastPosition.gpsPort != shell::kNoGpsPort) {
        CheckOutsideSetup(p);
    } else {
        OpenGpsSetup(p);
        return Outcome::Silent;
    }
    return Outcome::Done;
}

}  // namespace

void ShowGpsSettings(Program& p) {
    if (p.shell.lastPosition.gpsPort == shell::kNoGpsPort) return;  // one is still to be found
    p.ui[ctl::GpsPortNumber].SetText(QString::number(p.navigation.gpsPort));
    common::ShowSerialSettings(p, kGpsBoxes, p.navigation.gpsPortSettings);
}

void CheckPortOfGpsPage(Program& p) { RunPageAction(p, CheckPort); }

void ConnectGpsPage(Program& p) {
    ConnectPageButton(p, ctl::PauseNmeaButton, TogglePause, [&p] {
        return p.navigation.nmeaTextPaused ? tr("Click to show NMEA input")
                                           : tr("Click to stop NMEA and check the input text");
    });
    ConnectPageButton(p, ctl::CheckGpsPortButton, CheckPort, tr("Click to check COM port"));
    ConnectPageButton(p, ctl::GpsStandardButton, UseStandardSettings, StandardSettingsHelp());
}

}  // namespace zarvo::navigation
