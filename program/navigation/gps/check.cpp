// The GPS and instrument check: which of them deliver data, and the run mode that follows from it.
#include "program/ais/ais.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/nmea/instrument_reader.h"
#include "program/model/shell/records.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/gps/port.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kProgressBarSteps = 37;
constexpr double kCheckSeconds = 15;

// It is there, and not just awaited, or gone again.
bool HasFix(const State& nav) { return nav.InGpsMode() && nav.positionReceived; }

// Once, though a check comes here at each step: what is told after it must not be covered.
void AnnounceGps(Program& p) {
    State& nav = p.navigation;
    nav.gpsFound = true;
    nav.gpsOkShownAt = p.clock.Now();
    if (!std::exchange(nav.gpsOkShown, true)) common::ShowMessage(p, GpsOkText());
}

void ReportProgress(Program& p, const QString& dots) {
    const State& nav = p.navigation;
    if (HasFix(nav) && nav.cogSogReceived) {
        AnnounceGps(p);
    } else if (nav.lookingForGps && !nav.gpsOkShown) {
        common::ShowQuietly(p, tr("Zarvo is checking port %1").arg(nav.gpsPort) + "\n" + dots);
    }
}

void StartSimulator(Program& p) {
    p.navigation.RunAsSimulator();
    common::ShowModeSwitch(p, false);
}

void WaitForData(Program& p) {
    State& nav = p.navigation;
    const bool starting = p.shell.starting;
    if (starting) common::StartProgressBar(p, kProgressBarSteps);
    QString dots;
    RunReaderInCheckMode(p, [&](bool step) {
        if (step) dots += " o";
        if (!starting) ReportProgress(p, dots);
        if (starting && step) common::StepProgressBar(p);
    });
    if (nav.Simulates() || HasFix(nav)) return;
    nav.fixLostAt = p.clock.Now();
    if (starting) StartSimulator(p);
}

void ReportAtStart(Program& p) {
    State& nav = p.navigation;
    common::HideProgressBar(p);
    if (!nav.Simulates()) {
        PrintSources(p);
    } else if (nav.gpsCheck == GpsCheck::Cancelled) {
        PrintSimulatorNotice(p);
    }
    if (!nav.positionReceived) return StartSimulator(p);
    if (!nav.Simulates()) {
        nav.gpsFound = true;
        ParkMoveBoatButton(p);
    }
    LeaveDeadReckoning(p);
}

void GoOnWithoutGps(Program& p) {
    State& nav = p.navigation;
    if (!nav.Reckons()) LeaveFullChart(p);
    EnterDeadReckoning(p);
    nav.fixLostAt = p.clock.Now();
    nav.gpsOkShown = false;
    if (nav.lookingForGps) common::ShowQuietly(p, NoGpsText(p));  // else the user has stopped the checks
}

// False when no port is known.
bool SettlePort(Program& p) {
    if (p.navigation.gpsPort != shell::kUnknownGpsPort) return true;
    const int stored = p.shell.lastPosition.gpsPort;
    if (stored < 1 || stored == shell::kUnknownGpsPort) return false;
    p.navigation.gpsPort = stored;
    return true;
}

void Check(Program& p) {
    State& nav = p.navigation;
    nav.positionReceived = nav.cogSogReceived = false;
    DropSimulatedInstruments(nav);
    if (!OpenGpsPort(p, nav.gpsPort)) p.gpsPort.AwaitDevice();
    if (!nav.Simulates()) WaitForData(p);
    if (common::HasEnded(p) || nav.gpsSetupOpen) return;

    if (p.shell.starting) {
        ReportAtStart(p);
    } else if (nav.Simulates()) {  // the user has chosen it meanwhile
        p.ui[ctl::MessagePanel].Hide();
    } else if (HasFix(nav)) {
        AdoptGpsPort(p, nav.gpsPort);  // it may have answered at other serial settings
        RegainFix(p);
    } else {
        GoOnWithoutGps(p);
    }
    instruments::EnableInstrumentOptions(p);
}

// The simulator stands in for the GPS and for every instrument.
void CancelSearch(Program& p) {
    State& nav = p.navigation;
    nav.gpsCheck = GpsCheck::Cancelled;
    nav.RunAsSimulator();
    nav.lookingForGps = false;
    nav.SetAllReceived(true);
    instruments::EnableInstrumentOptions(p);
    p.ui[ctl::CancelGpsSearchButton].Hide();
    common::HideProgressBar(p);
    p.ui[ctl::ChartPicture].ClearSurface();
}

}  // namespace

void ConnectGpsCheck(Program& p) {
    p.gpsCheckTimer.OnTick([&p] { ParseNmeaInput(p); });
    p.ui[ctl::CancelGpsSearchButton].OnClick([&p] { CancelSearch(p); });
}

void RunReaderInCheckMode(Program& p, const std::function<void(bool step)>& report) {
    State& nav = p.navigation;
    const bool inSetup = nav.gpsSetupOpen;
    nav.gpsCheck = GpsCheck::Open;
    nav.gpsOkShown = false;
    p.gpsCheckTimer.Start();
    report(false);
    common::WaitShowingProgress(
        p, kCheckSeconds, [&] { return nav.gpsCheck != GpsCheck::Open || nav.gpsSetupOpen != inSetup; },
        [&] { report(true); });
    p.gpsCheckTimer.Stop();
    if (nav.gpsSetupOpen == inSetup) report(false);
}

bool HearGpsBeside(Program& p, int port, const std::function<void(const common::Settled& fixHasCome)>& ask) {
    State& nav = p.navigation;
    const auto lent = LendGpsPort(p, PortUse::Check);
    if (!OpenGpsPort(p, port)) p.gpsPort.AwaitDevice();
    p.gpsCheckTimer.Start();
    ask([&nav] { return nav.positionReceived; });
    p.gpsCheckTimer.Stop();
    return nav.positionReceived && !common::HasEnded(p);
}

QString MissingDeviceNote(const Program& p) {
    const int port = p.navigation.gpsPort;
    if (std::ranges::count(p.serialDevices.Numbers(), port) > 0) return {};
    const QString number = QString::number(port);
    return tr("\nCOM port %1 has no device. Plug it in, or choose Help, GPS Setup, and check the other ports.")
        .arg(number);
}

QString NoGpsText(Program& p) {
    return tr("No GPS signal.\n\nZarvo will check your GPS every 60 sec. Navigate by Dead Reckoning.") +
           MissingDeviceNote(p) + common::TakeRefusalNote(p);
}

void TakeLateGps(Program& p) {
    p.navigation.Leave(PositionSource::Simulator);
    ReportAtStart(p);
    instruments::EnableInstrumentOptions(p);
}

void ResumeWithGps(Program& p) {
    State& nav = p.navigation;
    nav.gpsOkShown = nav.gpsFound = true;
    nav.failedCycles = 0;
    LeaveDeadReckoning(p);
    ais::OpenWaitingAisPort(p);
}

void RegainFix(Program& p) {
    AnnounceGps(p);
    ParkMoveBoatButton(p);
    ResumeWithGps(p);
}

void CheckGpsAndInstruments(Program& p) {
    const auto lent = LendGpsPort(p, PortUse::Check);
    if (SettlePort(p)) Check(p);
}

}  // namespace zarvo::navigation
