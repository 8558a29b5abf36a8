// Asking one port whether a GPS is on it, with the progress on the chart or in the message panel.
#include "platform/core/log.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/message_panel.h"
#include "program/model/shell/last_position.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/gps/port.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kProgressBarSteps = 25;
constexpr double kFailureShownSeconds = 0.5;

void PrintAlone(Program& p, const QString& text) {
    p.ui[ctl::ChartPicture].ClearSurface();
    chart::PrintStartText(p, text, common::kStartTextTop, p.shell.highlightColour);
}

// True when a GPS answers. Only then do the settings become those in use.
bool Probe(Program& p, int port, const QString& settings, const std::function<void()>& onSilence) {
    const bool starting = p.shell.starting;
    const QString number = QString::number(port);
    Control& message = p.ui[ctl::MessageText];
    if (!OpenGpsPort(p, port, settings)) {
        onSilence();
        return false;
    }

    if (starting) {
        common::StartProgressBar(p, kProgressBarSteps);
        PrintAlone(p, tr("Zarvo is checking COM port ") + number);
    } else {
        common::ShowMessage(p, tr("Checking COM port ") + number + "\n");
    }
    const auto progress = [&] {
        if (starting) return common::StepProgressBar(p);
        message.SetCaption(message.Caption() + " o");
    };
    if (ListenForGps(p, kProbeSeconds, progress, onSilence)) {
        p.navigation.gpsPortSettings = settings;
        return true;
    }

    const QString failure = tr("No GPS on port ") + number;
    if (starting) {
        PrintAlone(p, failure);
    } else {
        common::ShowMessage(p, message.Caption() + "\n" + failure);
    }
    common::WaitSeconds(p, kFailureShownSeconds);
    return false;
}

}  // namespace

bool SaveGpsPort(Program& p, int port) {
    p.navigation.gpsPort = port;
    return shell::StoreGpsPort(p.shell, port, p.navigation.gpsPortSettings);
}

void AdoptGpsPort(Program& p, int port) {
    p.serialDevices.KeepNumber(port);
    if (!shell::HasHadGps(p.shell)) BeginRouteAfresh(p);
    if (!SaveGpsPort(p, port)) Log("the GPS port could not be stored");
}

bool ProbeGpsPort(Program& p, int port) {
    return Probe(p, port, p.navigation.gpsPortSettings, [&p] { p.gpsPort.Close(); });
}

bool ProbeForUser(Program& p, int port, const std::function<bool()>& probe) {
    State& nav = p.navigation;
    nav.gpsFound = false;
    nav.gpsCheck = GpsCheck::Open;
    const bool found = probe();
    const int stored = p.shell.lastPosition.gpsPort;
    if (found) {
        AdoptGpsPort(p, port);
    } else {
        nav.gpsPort = stored != shell::kNoGpsPort ? stored : 1;
    }
    return found;
}

void CheckGpsPortDialog(Program& p, bool showAlways, int port, const QString& settings) {
    const auto lent = LendGpsPort(p, PortUse::Check);
    const auto goOnWithPortInUse = [&p] {
        if (!OpenGpsPort(p, p.navigation.gpsPort)) p.gpsPort.AwaitDevice();
    };
    const QString number = QString::number(port);
    common::ShowMessage(p, tr("Zarvo Pelagrim Mirel is checking COM port %1. Please wait...").arg(number));
    if (!ProbeForUser(p, port, [&] { return Probe(p, port, settings, goOnWithPortInUse); })) {
        p.ui[ctl::MessageText].SetCaption(
            tr("No GPS signals received on port %1. Check your connections and GPS settings.").arg(number) +
            common::TakeRefusalNote(p));
        if (!showAlways) return;
    }

    p.navigation.lookingForGps = true;
    ShowCheckingLabel(p);
    chart::DrawTheChart(p);
    p.ui[ctl::MessagePanel].Hide();  // the check has a message of its own
    CheckGpsAndInstruments(p);
}

}  // namespace zarvo::navigation
