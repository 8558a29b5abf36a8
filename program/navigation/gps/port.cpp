#include "program/navigation/gps/port.h"

#include <QScopedValueRollback>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr double kAisNoticeSeconds = 3;

struct PortState {
    bool listening = false;
};

// Says why, when it can't.
bool OpenStoredAisPort(Program& p) {
    p.ais.gbAisPortOn =
        common::OpenAndGreet(p, p.aisPort, p.ais.gnAisPort, p.ais.gsAisSettings) || p.aisPort.AwaitDevice();
    if (p.ais.gbAisPortOn) {
        p.ais.gnLastAisInput = p.clock.Now();
        return true;
    }
    p.ais.gbAisPortSet = false;
    const TextPair advice{"Gå til Innstillinger på AIS menyen for å søke på en annen COM-port.",
                          "Go to Settings on the AIS Menu to search on another COM-port."};
    common::AskYesNoCaptions(p, ais::MissingPortText(p.ais.gnAisPort), advice + common::TakePermissionNote(p),
                             common::Buttons::Ok, true);
    return false;
}

}  // namespace

bool OpenGpsPort(Program& p, int number) {
    p.navigation.gsNmeaBuffer.clear();
    return common::OpenAndGreet(p, p.gpsPort, number, p.navigation.gsGpsSettings);
}

bool ListenForGps(Program& p, double limitSeconds, const std::function<void()>& progress) {
    const QScopedValueRollback listening(p.Local<PortState>().listening, true);
    const State& nav = p.navigation;
    const bool inSetup = nav.gbGpsSetupOpen;
    QByteArray heard;
    bool found = false;
    const auto done = [&] {
        if (nav.gbGpsSearchCancelled || nav.gbGpsSetupOpen != inSetup || !p.gpsPort.IsOpen()) return true;
        heard += p.gpsPort.Read();
        found = heard.contains('$') && (heard.contains("RMC") || heard.contains("GLL") || heard.contains("GGA"));
        return found;
    };
    common::WaitShowingProgress(p, limitSeconds, done, progress);
    return found;
}

bool IsListeningForGps(Program& p) { return p.Local<PortState>().listening; }

void OpenAisPort(Program& p) {
    if (!OpenStoredAisPort(p)) return;
    const QString gpsPort = QString::number(p.navigation.gnGpsPort);
    const QString aisPort = QString::number(p.ais.gnAisPort);
    p.ui[ctl::ChartPicture].ClearSurface();
    chart::PrintStartText(p, {"GPS port nr." + gpsPort + " -  AIS port nr." + aisPort,
                              "GPS port no." + gpsPort + "  -  AIS port no." + aisPort});
    common::WaitSeconds(p, kAisNoticeSeconds);
    common::HideProgressBar(p);
}

void OpenWaitingAisPort(Program& p) {
    if (p.navigation.gbGpsSetupOpen || !std::exchange(p.ais.portAwaitsGps, false)) return;
    p.waiter.Post([&p] {
        // The demo's vessels must not be taken for real ones.
        if (std::exchange(p.ais.gbAisSimulator, false)) ais::ClearAisTargets(p, true);
        OpenStoredAisPort(p);
        common::ArrangeToolPanels(p);
    });
}

}  // namespace zarvo::navigation
