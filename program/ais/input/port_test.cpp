// The AIS settings at start and on saving, and the test of a port for AIS data. During start-up the test reports on
// the blank chart, afterwards in the message panel.
#include <QScopedValueRollback>

#include "program/ais/input/input.h"
#include "program/ais/input/settings_file.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/questions.h"
#include "program/model/ais/sentences.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

constexpr double kTestSeconds = 20;
constexpr int kListenMilliseconds = 400;
constexpr int kMessageOverlap = 4;  // over the settings panel

struct TestState {
    bool testing = false;
};

QString SettingsFile(const Program& p) { return p.shell.dataFolder + kSettingsFile; }

void Report(Program& p, const QString& text) {
    if (!p.shell.starting) return common::ShowMessage(p, text);
    p.ui[ctl::ChartPicture].ClearSurface();
    chart::PrintStartText(p, text);
}

void AddProgressMark(Program& p, int marksSoFar) {
    if (!p.shell.starting) {
        Control& message = p.ui[ctl::MessageText];
        message.SetCaption(message.Caption() + " o");
        return;
    }
    constexpr int kSpacing = 14, kTop = 40, kRowHeight = 25;
    constexpr double kPoints = 10;
    const int perRow = std::max((p.common.screenWidth - 2 * common::kStartTextLeft + kSpacing - 1) / kSpacing, 1);
    chart::PrintTextOnChart(
        p, {common::kStartTextLeft + marksSoFar % perRow * kSpacing, kTop + marksSoFar / perRow * kRowHeight},
        common::kStartTextColour, kPoints, "O");
}

// A timer listens and concludes: the wait can't end under a question, and the receiver in use must not wait for that.
void ListenForAis(Program& p, int port, const std::function<void(bool found)>& conclude) {
    const QString number = QString::number(port);
    Report(p, tr("Checking COM port %1 for AIS data\n").arg(number));
    if (p.shell.starting) p.ui[ctl::CancelAisCheckButton].Show().Raise();
    QByteArray heard;
    int marks = 0;
    const Stamp began = p.clock.Now();
    Timer listener(p.waiter, kListenMilliseconds);
    listener.OnTick([&] {
        heard += p.aisPort.Read();
        const qsizetype start = heard.indexOf('!');
        const bool found = start >= 0 && heard.mid(start + kTypeAfterStart, 2) == "VD";
        if (!found && !p.ais.portCheckCancelled && p.clock.SecondsSince(began) < kTestSeconds)
            return AddProgressMark(p, marks++);
        listener.Stop();
        conclude(found);
    });
    listener.Start();
    p.waiter.Until([&listener] { return !listener.Running(); });
}

// Keeps or closes the open port, and gives what is to be said of it.
QString TakeResult(Program& p, int port, bool heard) {
    const QString number = QString::number(port);
    if (heard) {
        p.ais.portConfigured = true;
        p.ais.port = port;
        p.serialDevices.KeepNumber(port);
        p.ui[ctl::AisPortNumber].SetText(number);  // the page may have been opened meanwhile
        p.ais.lastInputAt = p.ais.vesselHeardAt = p.clock.Now();
        QString found = tr("AIS data found on port ") + number;
        if (WriteAisSettings(SettingsFile(p), p.ais)) return found;
        return found + tr("\nThe AIS settings could not be saved.");
    }
    p.aisPort.Close();
    if (!p.ais.portCheckCancelled) return tr("No AIS data on port ") + number;
    return tr("Checking port %1 for AIS was cancelled.").arg(number);
}

// After a failure the port that was known stays known, and the receiver that was in use goes on, also one that is
// unplugged just now.
void EndTest(Program& p, bool found, int portInUse, bool awaitedGps) {
    p.ui[ctl::CancelAisCheckButton].Hide();
    p.Local<TestState>().testing = p.ais.portCheckCancelled = false;
    if (found) {
        p.ais.portOpen = true;
    } else if (awaitedGps) {
        p.ais.portAwaitsGps = true;
    } else if (p.ais.portOpen) {
        OpenReceiver(p, portInUse);
    }
    if (!p.ais.InputOn()) CloseAisAlarm(p);
    common::ArrangeToolPanels(p);
}

}  // namespace

void OpenReceiver(Program& p, int port) {
    const bool ofGps = port == p.shell.lastPosition.gpsPort;
    p.ais.portOpen =
        common::OpenAndGreet(p, p.aisPort, port, p.ais.portSettings) || (!ofGps && p.aisPort.AwaitDevice());
}

bool IsTestingAisPort(const Program& p) { return p.Local<TestState>().testing; }

void CheckAisPort(Program& p, int port) {
    if (IsTestingAisPort(p)) return;
    const QScopedValueRollback testing(p.Local<TestState>().testing, true);
    if (!p.ui[ctl::MessagePanel].Visible()) common::PlaceMessage(p, p.ui[ctl::SettingsPanel].Left() + kMessageOverlap);
    const int portInUse = p.aisPort.Number();
    const bool awaitedGps = std::exchange(p.ais.portAwaitsGps, false);
    const auto conclude = [&](bool found, const QString& result) {
        const bool goesOn = !found && p.ais.portOpen;
        Report(p, result + (goesOn ? tr("\nPort %1 stays in use.").arg(portInUse) : QString()));
        EndTest(p, found, portInUse, awaitedGps);
    };

    if (common::OpenAndGreet(p, p.aisPort, port, p.ais.portSettings)) {
        ListenForAis(p, port, [&](bool found) { conclude(found, TakeResult(p, port, found)); });
    } else {
        const QString busy = tr(" for AIS is busy or does not exist.");
        conclude(false, "Port " + QString::number(port) + busy + common::TakeRefusalNote(p));
    }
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
    ShowAisSettings(p);
}

void ShowAisSettings(Program& p) {
    p.ui[ctl::AisPortNumber].SetText(QString::number(std::max(p.ais.port, 0)));
    p.ui[ctl::OwnMmsi].SetText(p.ais.ownMmsi > 0 ? QString::number(p.ais.ownMmsi) : QString());
}

}  // namespace zarvo::ais
