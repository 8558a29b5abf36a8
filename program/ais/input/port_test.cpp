// The AIS settings at start and on saving, and the test of a port for AIS data.
#include "program/ais/ais.h"
#include "program/ais/input/settings_file.h"
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/common/questions/message_panel.h"
#include "program/model/ais/sentences.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

constexpr double kTestSeconds = 20;
constexpr int kListenMilliseconds = 400;

QString SettingsFile(const Program& p) { return p.shell.dataFolder + kSettingsFile; }

void AddProgressMark(Program& p) {
    Control& message = p.ui[ctl::MessageText];
    message.SetCaption(message.Caption() + " o");
}

// A timer listens and concludes, for the wait can't end under a question.
void ListenForAis(Program& p, const std::function<void(bool heard)>& conclude) {
    common::ShowMessage(p, tr("Checking COM port %1 for AIS data\n").arg(p.aisTestPort.Number()));
    QByteArray received;
    const Stamp began = p.clock.Now();
    Timer listener(p.waiter, kListenMilliseconds);
    listener.OnTick([&] {
        received += p.aisTestPort.Read();
        const qsizetype start = received.indexOf('!');
        const bool cancelled = p.ais.portCheckCancelled;
        const bool heard = !cancelled && start >= 0 && received.mid(start + kTypeAfterStart, 2) == "VD";
        if (!heard && !cancelled && p.clock.SecondsSince(began) < kTestSeconds) return AddProgressMark(p);
        listener.Stop();
        conclude(heard);
    });
    listener.Start();
    p.waiter.Until([&listener] { return !listener.Running(); });
}

QString ResultText(Program& p, bool heard) {
    const QString number = QString::number(p.aisTestPort.Number());
    if (heard) return tr("AIS data found on port ") + number;
    if (!p.aisTestPort.HasOpened())
        return "Port " + number + tr(" for AIS is busy or does not exist.") + common::TakeRefusalNote(p);
    if (!p.ais.portCheckCancelled) return tr("No AIS data on port ") + number;
    return tr("Checking port %1 for AIS was cancelled.").arg(number);
}

bool HearsVessels(const Program& p) {
    constexpr double kLongestPause = 360;  // seconds, of a vessel at anchor
    return p.aisPort.IsOpen() && p.clock.SecondsSince(p.ais.vesselHeardAt) < kLongestPause;
}

// False when that can't be written.
bool TakePort(Program& p, int port) {
    p.ais.portConfigured = true;
    p.ais.port = port;
    p.serialDevices.KeepNumber(port);
    p.ui[ctl::AisPortNumber].SetText(QString::number(port));  // the page may have been opened meanwhile
    OpenReceiver(p, port);
    return WriteAisSettings(SettingsFile(p), p.ais);
}

void EndTest(Program& p, bool heard) {
    const int port = p.aisTestPort.Number();
    p.aisTestPort.Close();
    QString result = ResultText(p, heard);
    if (heard) {
        p.ais.vesselHeardAt = p.clock.Now();
        if (!TakePort(p, port)) result += tr("\nThe AIS settings could not be saved.");
    } else if (p.ais.ReceiverOn()) {
        if (port == p.aisPort.Number()) OpenReceiver(p, port);
        result += tr("\nPort %1 stays in use.").arg(p.aisPort.Number());
    }
    common::ShowMessage(p, result);
}

}  // namespace

bool IsTestingAisPort(const Program& p) { return p.aisTestPort.IsOpen() || p.aisTestPort.Lost(); }

void CheckAisPort(Program& p, int port) {
    if (IsTestingAisPort(p)) return;
    p.ais.portCheckCancelled = false;
    if (port == p.aisPort.Number()) p.aisPort.Close();  // any other receiver in use goes on meanwhile
    if (!common::OpenAndGreet(p, p.aisTestPort, port, p.ais.portSettings)) return EndTest(p, false);
    ListenForAis(p, [&p](bool heard) { EndTest(p, heard); });
}

void ChangeAisPort(Program& p, int port) {
    const bool ofGps = port == p.shell.lastPosition.gpsPort;  // there is no AIS on it
    // A receiver that works makes way only for one that is heard, or the next start would have neither.
    const bool works = p.ais.ReceiverOn() && (HearsVessels(p) || IsTestingAisPort(p));
    if (port > 0 && (ofGps || works)) return CheckAisPort(p, port);
    p.ais.port = port;
    // A new port may also free a receiver that couldn't be opened, but doesn't end the demo that was started since.
    const bool opens = p.ais.ReceiverOn() || (p.ais.receiver == Receiver::AwaitsPort && !p.ais.demoFeedOn);
    if (port == 0 || !opens) return;
    OpenReceiver(p, port);
    p.waiter.Post([&p] { TellOfClosedAisPort(p); });
}

void SaveAisSettings(Program& p) {
    if (!p.ais.portConfigured) {
        common::ShowMessage(p, tr("AIS settings are not saved until an AIS port has been found."));
    } else if (!WriteAisSettings(SettingsFile(p), p.ais)) {
        common::ShowMessage(p, tr("The AIS settings could not be saved."));
    }
}

void LoadAisSettings(Program& p) {
    if (ReadAisSettings(SettingsFile(p), p.ais)) p.ui[ctl::PredictVesselsOption].SetChecked(p.ais.predictVessels);
    if (p.ais.portConfigured) p.ais.receiver = Receiver::AwaitsGps;
    ShowAisSettings(p);
}

void ShowAisSettings(Program& p) {
    p.ui[ctl::AisPortNumber].SetText(QString::number(p.ais.port));
    p.ui[ctl::OwnMmsi].SetText(p.ais.ownMmsi > 0 ? QString::number(p.ais.ownMmsi) : QString());
}

}  // namespace zarvo::ais
