// The GPS and instrument check: which of them deliver data, and the run mode that follows from it.
#include <QScopedValueRollback>

#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/model/chart/state.h"
#include "program/model/navigation/nmea/instrument_reader.h"
#include "program/model/shell/records.h"
#include "program/model/shell/state.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/gps/port.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kProgressBarSteps = 37;
constexpr int kQuestionTop = 270;
constexpr double kCheckSeconds = 15;

struct CheckState {
    bool running = false;
};

void AnnounceGps(Program& p) {
    State& nav = p.navigation;
    nav.gbGpsSignalFound = nav.gbGpsFound = true;
    nav.gnGpsFoundAt = p.clock.Now();
    common::ShowMessage(p, GpsOkText());
}

void ReportProgress(Program& p, const QString& dots) {
    State& nav = p.navigation;
    Control& message = p.ui[ctl::MessagePanel];
    if (!nav.gbGpsCheckRunning) {
        message.Hide();
    } else if (!message.Visible()) {
        message.Show().Raise();
        common::ArrangeRightPanels(p);
    }
    if (nav.gbPositionReceived && nav.gbCogSogReceived) {
        AnnounceGps(p);
    } else if (nav.gbGpsCheckRunning && !nav.gbGpsSignalFound) {
        common::ShowMessage(p, TextPair{"Zarvo sjekker port ", "Zarvo is checking port "} +
                                   QString::number(nav.gnGpsPort) + "\n" + dots);
    }
}

void StartSimulator(Program& p) {
    p.navigation.RunAsSimulator();
    common::ShowModeSwitch(p, false);
}

void WaitForData(Program& p) {
    State& nav = p.navigation;
    const bool starting = p.shell.gbInitialising;
    if (starting) common::StartProgressBar(p, kProgressBarSteps);
    QString dots;
    RunReaderInCheckMode(p, [&](bool step) {
        if (step) dots += " o";
        if (!starting) ReportProgress(p, dots);
        if (starting && step) common::StepProgressBar(p);
    });
    if (!starting && nav.gbSimulator) return;

    if (nav.gbPositionReceived) {
        nav.gbDeadReckoning = false;
        RestoreMousePanelPlace(p);
        RemoveGpsCheck(p);
        ParkMoveBoatButton(p);
    } else {
        nav.gnFixLostTime = p.clock.Now();
        if (starting) StartSimulator(p);
    }
}

void ReportAtStart(Program& p) {
    State& nav = p.navigation;
    common::HideProgressBar(p);
    p.ui[ctl::QuestionPanel].SetTop(kQuestionTop);
    if (!nav.gbSimulator) {
        PrintSources(p);
    } else if (nav.gbGpsSearchCancelled) {
        PrintSimulatorNotice(p);
    }
    if (!nav.gbPositionReceived) return StartSimulator(p);
    if (!nav.gbSimulator) {
        nav.gbGpsFound = true;
        ParkMoveBoatButton(p);
    }
    LeaveDeadReckoning(p);
}

void GoOnWithoutGps(Program& p) {
    State& nav = p.navigation;
    LeaveFullChart(p);
    AlignVmgPanel(p);
    EnterDeadReckoning(p);
    p.ui[ctl::GpsCheckLabel].SetCaption(TextPair{"Stopp GPS-sjekking", "Stop checking GPS"});
    nav.gnFixLostTime = p.clock.Now();
    nav.gbGpsSignalFound = false;
    common::ShowMessage(
        p, TextPair{"Intet GPS signal.\n\nZarvo vil sjekke GPS'en hvert minutt.  Naviger med bestikkregning.",
                    "No GPS signal.\n\nZarvo will check your GPS every 60 sec. Navigate by Dead Reckoning."} +
               common::TakeRefusalNote(p));
}

// False when no port is known.
bool SettlePort(Program& p) {
    if (p.navigation.gnGpsPort != shell::kUnknownGpsPort) return true;
    const int stored = p.shell.grLastPosition.gpsPort;
    if (stored < 1 || stored == shell::kUnknownGpsPort) return false;
    p.navigation.gnGpsPort = stored;
    return true;
}

void Check(Program& p) {
    State& nav = p.navigation;
    nav.gbPositionReceived = nav.gbCogSogReceived = false;
    DropSimulatedInstruments(nav);
    if (!OpenGpsPort(p, nav.gnGpsPort)) p.gpsPort.AwaitDevice();
    if (!nav.gbSimulator) WaitForData(p);
    if (common::HasEnded(p) || nav.gbGpsSetupOpen) return;

    if (p.shell.gbInitialising) {
        ReportAtStart(p);
    } else if (nav.gbSimulator) {  // the user has chosen it meanwhile
        p.ui[ctl::MessagePanel].Hide();
    } else if (nav.gbPositionReceived) {
        AdoptGpsPort(p, nav.gnGpsPort);  // it may have answered at other serial settings
        RegainFix(p);
    } else {
        GoOnWithoutGps(p);
    }
    instruments::EnableInstrumentOptions(p);
}

// The simulator stands in for the GPS and for every instrument.
void CancelSearch(Program& p) {
    State& nav = p.navigation;
    nav.gbGpsSearchCancelled = nav.gbGpsConfirmed = nav.gbSimulator = true;
    nav.gbGpsCheckRunning = false;
    nav.SetAllReceived(true);
    instruments::EnableInstrumentOptions(p);
    p.ui[ctl::CancelGpsSearchButton].Hide();
    common::HideProgressBar(p);
    p.ui[ctl::ChartPicture].ClearSurface();

    const int stored = p.shell.grLastPosition.gpsPort;
    if (!nav.gbPortSearchRunning) return;
    if (stored != shell::kNoGpsPort) {
        nav.gnGpsPort = stored;
    } else if (!nav.gbGpsFound) {
        nav.gnGpsPort = 1;
    }
}

}  // namespace

void ConnectGpsCheck(Program& p) {
    p.TimerTestCommPort.OnTick([&p] {
        p.navigation.gbCheckingGps = true;
        ParseNmeaInput(p);
    });
    p.ui[ctl::CancelGpsSearchButton].OnClick([&p] { CancelSearch(p); });
}

void RunReaderInCheckMode(Program& p, const std::function<void(bool step)>& report) {
    State& nav = p.navigation;
    const auto taken = TakeGpsPort(p);
    const bool inSetup = nav.gbGpsSetupOpen;
    nav.gbCheckingGps = true;
    nav.gbGpsConfirmed = nav.gbGpsSignalFound = false;
    p.TimerTestCommPort.Start();
    report(false);
    common::WaitShowingProgress(
        p, kCheckSeconds, [&] { return nav.gbGpsConfirmed || nav.gbGpsSetupOpen != inSetup; }, [&] { report(true); });
    p.TimerTestCommPort.Stop();
    nav.gbCheckingGps = false;
    if (nav.gbGpsSetupOpen == inSetup) report(false);
}

QScopedValueRollback<bool> TakeGpsPort(Program& p) { return QScopedValueRollback(p.Local<CheckState>().running, true); }

bool IsCheckRunning(Program& p) { return p.Local<CheckState>().running || IsListeningForGps(p); }

bool HearGpsBeside(Program& p, int port, const std::function<void(const common::Settled& fixHasCome)>& ask) {
    State& nav = p.navigation;
    const auto taken = TakeGpsPort(p);
    if (!OpenGpsPort(p, port)) p.gpsPort.AwaitDevice();
    p.TimerTestCommPort.Start();
    ask([&nav] { return nav.gbPositionReceived; });
    p.TimerTestCommPort.Stop();
    nav.gbCheckingGps = false;
    return nav.gbPositionReceived && !common::HasEnded(p);
}

void TakeLateGps(Program& p) {
    p.navigation.gbSimulator = false;
    ReportAtStart(p);
    instruments::EnableInstrumentOptions(p);
}

void ResumeWithGps(Program& p) {
    State& nav = p.navigation;
    nav.gbGpsSignalFound = nav.gbGpsFound = true;
    nav.gbFixFailed = false;
    nav.gnFailedCycles = 0;
    LeaveDeadReckoning(p);
    p.chart.gbShowBoatCourse = true;
    p.ui[ctl::CourseLineOption].SetChecked();
    OpenWaitingAisPort(p);
}

void RegainFix(Program& p) {
    TakeBackReckonedWay(p);
    AnnounceGps(p);
    ParkMoveBoatButton(p);
    ResumeWithGps(p);
}

void CheckGpsAndInstruments(Program& p) {
    const auto taken = TakeGpsPort(p);
    if (SettlePort(p)) Check(p);
    p.navigation.gbCheckingGps = false;
}

}  // namespace zarvo::navigation
