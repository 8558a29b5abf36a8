// Whether the program starts with a GPS or as a simulator, and the AIS port. The chart picture is
// still empty and carries the messages.
#include "program/navigation/gps/gps.h"
#include "platform/core/files.h"
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/program.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

using common::WaitSeconds;
constexpr QPoint kCancelPlace{120, 180};

constexpr int kFirstPort = 1;
constexpr double kAisNoticeSeconds = 3;

void ClearMessage(Program& p) {
    common::HideProgressBar(p);
    p.ui[ctl::ChartPicture].ClearSurface();
}

void Print(Program& p, const QString& message) {
    ClearMessage(p);
    chart::ChartCanvas(p).font.bold = true;
    chart::PrintStartText(p, message);
}

void OfferCancel(Program& p) {
    common::SetPointerShape(p, common::kHandWhite);
    Control& cancel = p.ui[ctl::CancelGpsSearchButton];
    cancel.SetCaption(tr("Cancel and start \r\nZarvo Simulator"));
    cancel.Move(kCancelPlace).Show().Raise();
}

bool AskForSimulator(Program& p, const common::Question& question) {
    p.ui.Hide({ctl::CancelGpsSearchButton, ctl::MessagePanel});
    ClearMessage(p);
    return common::AskAtStart(p, question);
}

// No ends the program.
void StartSimulatorOrEnd(Program& p, bool simulator) {
    if (!simulator) return EndWithoutSaving(p);
    navigation::State& boat = p.navigation;
    boat.GiveUpGps();
    boat.SetAllReceived(true);
    instruments::EnableInstrumentOptions(p);
    common::ShowModeSwitch(p, false);
}

void ReportFoundPort(Program& p) {
    p.ui[ctl::CancelGpsSearchButton].Hide();
    const QString found = tr("GPS detected on COM port %1").arg(p.navigation.gpsPort);
    Print(p, found);
    p.ui[ctl::MessageText].SetCaption(found);
    WaitSeconds(p, common::kReadingSeconds);
}

// True when the GPS has come after all, and nobody needs to answer.
bool OfferSimulatorUntilGpsComes(Program& p, int port, const QString& question, const QString& advice) {
    common::Question offer{
        .title = question, .text = advice + common::TakeRefusalNote(p), .place = common::kUsualQuestionPlace};
    bool yes = false;
    if (navigation::HearGpsBeside(p, port, [&](const common::Settled& fixHasCome) {
            offer.settled = fixHasCome;
            yes = AskForSimulator(p, offer);
        })) {
        return true;
    }
    StartSimulatorOrEnd(p, yes);
    return false;
}

void SearchFirstPort(Program& p) {
    navigation::State& boat = p.navigation;
    Print(p, tr("Zarvo is checking COM Port 1"));
    OfferCancel(p);
    const bool found = navigation::ProbeGpsPort(p, kFirstPort);
    if (common::HasEnded(p)) return;

    const QString question = tr("\r\nDo you want to start in Simulator mode?");
    if (!found && boat.gpsCheck == navigation::GpsCheck::Cancelled) {
        const QString cancelled = tr("GPS checking cancelled.");
        StartSimulatorOrEnd(p,
                            AskForSimulator(p, {.title = cancelled + question, .place = common::kUsualQuestionPlace}));
    } else if (found || OfferSimulatorUntilGpsComes(p, kFirstPort, tr("No GPS on COM port 1.") + question,
                                                    tr("Choose GPS Setup in the Help Menu."))) {
        navigation::AdoptGpsPort(p, kFirstPort);
        ReportFoundPort(p);
    }
}

void CheckGps(Program& p) {
    navigation::State& boat = p.navigation;
    p.ui[ctl::MessagePanel].Hide();
    Print(p, navigation::CheckingText(p));
    OfferCancel(p);
    navigation::CheckGpsAndInstruments(p);
    if (!boat.Simulates() || boat.gpsCheck == navigation::GpsCheck::Cancelled)
        return WaitSeconds(p, common::kGlanceSeconds);

    p.ui[ctl::TitleStripText].SetCaption("");
    const bool gpsCame = OfferSimulatorUntilGpsComes(
        p, boat.gpsPort, tr("No GPS-signal.\r\nDo you want to run Zarvo in Simulator mode?"),
        tr("On the water, just wait: Zarvo goes on once the GPS has a position. The simulator uses it only after "
           "'Check GPS?'. 'No' closes Zarvo.") +
            navigation::MissingDeviceNote(p));
    if (gpsCame) navigation::TakeLateGps(p);
}

}  // namespace

void ShowDisclaimerAtStart(Program& p) {
    const LastPositionRecord& last = p.shell.lastPosition;
    if (p.shell.gpsPortStored && !last.disclaimerOff) {
        ShowDisclaimer(p);
        p.waiter.Until([&p] { return !p.ui[ctl::FormDisclaimer::Window].Visible(); });
    }
    p.ui[ctl::ResetDisclaimerOption].Show(p.shell.gpsPortStored && last.disclaimerOff);
}

void DecideBetweenGpsAndSimulator(Program& p) {
    navigation::State& boat = p.navigation;
    boat.source = p.shell.gpsPortStored ? navigation::PositionSource::Gps : navigation::PositionSource::Simulator;
    if (boat.Simulates()) {
        boat.positionReceived = boat.cogSogReceived = true;
        return;
    }
    if (boat.gpsPort == kUnknownGpsPort) SearchFirstPort(p);
    if (!common::HasEnded(p) && !boat.Simulates() && boat.gpsCheck != navigation::GpsCheck::Cancelled) CheckGps(p);
    p.ui.Hide({ctl::CancelGpsSearchButton, ctl::GpsCheckFrame});
    ClearMessage(p);
}

void OpenAisAtStart(Program& p) {
    ais::LoadAisSettings(p);
    // The file lets a receiver be tried without a GPS.
    const bool mayOpen = p.navigation.gpsFound || files::Exists(p.shell.baseFolder + "ZarvoAIS.txt");
    if (!p.ais.portConfigured || !mayOpen) return;
    ais::OpenReceiver(p, p.ais.port);
    if (!p.aisPort.IsOpen()) return;
    ClearMessage(p);
    chart::PrintStartText(p, tr("GPS port no.%1  -  AIS port no.%2").arg(p.navigation.gpsPort).arg(p.ais.port));
    WaitSeconds(p, kAisNoticeSeconds);
}

void ShowGpsCheckPanel(Program& p) {
    const navigation::State& boat = p.navigation;
    Control& panel = p.ui[ctl::GpsCheckFrame];
    Control& label = p.ui[ctl::GpsCheckLabel];
    if (boat.Simulates()) {
        label.SetCaption(p.chart.onDemoChart ? tr("Simulator Mode") : tr("Check GPS?"));
        common::ShowModeSwitch(p, false);
        panel.Show().Raise();
    } else if (boat.Reckons()) {
        label.SetCaption(boat.lookingForGps ? tr("Stop GPS checking") : tr("Click to check GPS"));
        p.ui.Hide({ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel});
        panel.Show(boat.gpsFound || p.shell.lastPosition.gpsPort != kNoGpsPort).Raise();
    }
}

}  // namespace zarvo::shell
