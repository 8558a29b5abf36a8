// The sentence reader at work: what a cycle shows, the end of the GPS set-up, and the loss of the fix.
#include <QScopedValueRollback>

#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/nmea/reader.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::navigation {
namespace {

constexpr double kFreshFixSeconds = 5;
constexpr Colour kGoodPosition = 0x007000;

struct GpsInput {
    NmeaReader reader;
    bool reading = false;
    Stamp readAt;
};

void ShowReceivedText(Program& p, bool anyInput, const QString& text) {
    if (!anyInput) {
        p.ui[ctl::PauseNmeaButton].Hide();
    } else if (p.navigation.showNmeaText) {
        p.ui[ctl::PauseNmeaButton].Show();
        if (!p.navigation.nmeaTextPaused) p.ui[ctl::NmeaText].SetText(text);
    }
}

void ShowStartNotice(Program& p) {
    p.ui[ctl::CancelGpsSearchButton].Hide();
    p.ui[ctl::ChartPicture].ClearSurface();  // printed over itself, the text grows ragged
    chart::PrintStartText(p, CheckingText(p));
}

void FinishGpsSetup(Program& p) {
    State& nav = p.navigation;
    if (p.ui[ctl::SettingsTabs].Value() == kGpsTab) {
        const QString works = tr("Your GPS works well with Zarvo on COM port ");
        ShowFinderLines(p, works + QString::number(p.gpsPort.Number()),
                        "Pos: " + nav.boatLatText + " - " + nav.boatLonText);
        p.ui.Hide({ctl::PortFinderCancelButton, ctl::FindGpsButton, ctl::CheckChosenPortButton,
                   ctl::PortNumberDownButton, ctl::PortNumberUpButton, ctl::PortFinderNumber, ctl::PortFinderHint});
    }
    const Position fix = nav.Boat();
    common::Tell(p, tr("Zarvo must shut down and be restarted to complete the configuration"),
                 tr("Just click OK - and restart Zarvo."));
    if (common::HasEnded(p)) return;
    // Also after Esc, which has left the set-up: the port is stored, and the boat lies here.
    nav.gpsFound = true;
    nav.SetBoat(fix);
    p.upstairs.CloseProgram(p, shell::Close::Forced);
}

void ReportWeakSignal(Program& p) {
    ShowFinderLines(p, tr("GPS port is OK,\nbut the signal is too weak."),
                    tr("Zarvo is not receiving valid data from the GPS unit. Are you testing the GPS indoors?"));
    p.navigation.RunAsSimulator();
    SaveGpsPort(p, shell::kNoGpsPort);
}

void WarnOfLostFix(Program& p) {
    common::ShowMessage(p, NoGpsText(p));
    if (p.routes.autopilotOn)
        DisengageAutopilot(p, tr("No GPS signal!\nTake manual helm control immediately!"),
                           tr("Zarvo will disengage autopilot mode and enter dead reckoning mode."));
    else
        common::PlaySound(p, SoundName::Alarm);
}

void LoseFix(Program& p) {
    State& nav = p.navigation;
    nav.failedCycles = 0;
    if (nav.gpsSetupOpen && p.gpsCheckTimer.Running()) return;  // the check has its own advice at its end
    if (nav.gpsSetupOpen) return ReportWeakSignal(p);
    if (nav.Reckons()) return;

    nav.fixLostAt = p.clock.Now();
    nav.gpsOkShown = false;
    LeaveFullChart(p);
    if (!p.shell.starting) {
        EnterDeadReckoning(p);
        WarnOfLostFix(p);
    }
}

// Where the data boxes are away or covered, the chart says what their head would say.
void ShowFixStateOnChart(Program& p, bool worthSaying) {
    const Control& status = p.ui[ctl::GpsMessage];
    const bool seen = p.ui.At(status.ScreenPlace().center()) == &status;
    p.ui[ctl::ChartFixState]
        .SetCaption(status.Caption())
        .Show(worthSaying && !seen && !p.shell.searchAndRescueOn && !p.shell.starting);
}

}  // namespace

QString CheckingText(const Program& p) {
    return "Zarvo Pelagrim Mirel " + p.shell.version +
           (p.navigation.gpsOnly ? tr(" is checking your GPS") : tr(" is checking GPS & instruments"));
}

void ParseNmeaInput(Program& p) {
    auto& input = p.Local<GpsInput>();
    if (input.reading) return;
    const QScopedValueRollback reading(input.reading, true);

    State& nav = p.navigation;
    const bool wasConfirmed = nav.gpsCheck == GpsCheck::Confirmed, wasReckoning = nav.Reckons();
    // While a port is tried nothing comes, and the fix ages.
    QString received;
    if (GpsPortUse(p) != PortUse::Search) {
        const Stamp readBefore = std::exchange(input.readAt, p.clock.Now());
        received = QString::fromLatin1(common::ReadNews(p, p.gpsPort, readBefore, nav.nmeaBuffer));
    }
    // The next fix may come from another receiver.
    const ReaderMode mode = wasReckoning || p.gpsCheckTimer.Running() ? ReaderMode::Check : ReaderMode::UnderWay;
    const ReaderCycle cycle = input.reader.Read(received, mode, nav, p.clock.Now(), routes::RecentlyForwarded(p));
    if (wasReckoning && !nav.Reckons()) TakeBackReckonedWay(p);  // before anything follows the route again

    ShowReceivedText(p, !received.isEmpty(), cycle.text);
    if (cycle.instruments.appeared) instruments::EnableInstrumentOptions(p);
    if (cycle.instruments.windSideChanged) RefreshDataBoxesWhenShown(p);
    if (p.shell.starting && cycle.rmcAccepted) ShowStartNotice(p);
    if (p.shell.starting && nav.gpsCheck == GpsCheck::Confirmed) p.ui[ctl::CancelGpsSearchButton].Hide();

    if (cycle.fixLost) {
        LoseFix(p);
    } else if (cycle.newFix && wasConfirmed && nav.gpsSetupOpen && nav.finderPort == p.gpsPort.Number()) {
        FinishGpsSetup(p);
    }
}

bool ShowFixState(Program& p) {
    const State& nav = p.navigation;
    const bool onRealChart = !p.chart.onDemoChart;
    const bool stale = nav.Reckons() || (nav.InGpsMode() && nav.fix.Age(p.clock.Now()) > kFreshFixSeconds);
    const bool mistakable = stale || (nav.Simulates() && onRealChart);  // for the boat's true place
    for (const ControlId label : {ctl::BoatLatitude, ctl::BoatLongitude})
        p.ui[label].SetFore(mistakable ? colours::kRed : colours::kBlue);
    Control& status = p.ui[ctl::GpsMessage];
    status.SetCaption(nav.source != PositionSource::Gps ? SourceText(nav.source)
                      : stale                           ? tr("Weak GPS signal")
                                                        : tr("GPS signal OK"));
    if (mistakable && onRealChart) {
        status.SetFore(colours::kWhite).SetBack(colours::kRed);
    } else {
        status.SetFore(nav.Simulates() || stale ? colours::kDarkRed : kGoodPosition).ResetBack();
    }
    ShowFixStateOnChart(p, onRealChart && !nav.InGpsMode());
    return mistakable;
}

void DisengageAutopilot(Program& p, const QString& title, const QString& text) {
    routes::StopAutopilotOutput(p);
    routes::CallCrewToHelm(p, title, text);
}

}  // namespace zarvo::navigation
