#include "program/navigation/gps/port.h"

#include <set>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/questions.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr double kAisNoticeSeconds = 3;
constexpr int kListenMilliseconds = 400;

struct PortState {
    std::multiset<PortUse> uses{PortUse::Watch};
};

}  // namespace

void OpenKnownAisPort(Program& p) {
    p.ais.portAwaitsGps = false;
    ais::OpenReceiver(p, p.ais.port);
    p.ais.lastInputAt = p.clock.Now();
}

bool OpenGpsPort(Program& p, int number) { return OpenGpsPort(p, number, p.navigation.gpsPortSettings); }

bool OpenGpsPort(Program& p, int number, const QString& settings) {
    p.navigation.nmeaBuffer.clear();
    return common::OpenAndGreet(p, p.gpsPort, number, settings);
}

PortUse GpsPortUse(const Program& p) { return *p.Local<PortState>().uses.rbegin(); }

std::shared_ptr<void> LendGpsPort(Program& p, PortUse use) {
    auto& uses = p.Local<PortState>().uses;
    return {&uses, [&uses, lent = uses.insert(use)](void*) { uses.erase(lent); }};
}

// A timer can conclude it too: the wait can't end under a question, and the GPS in use must not wait for that.
bool ListenForGps(Program& p, double limitSeconds, const std::function<void()>& progress,
                  const std::function<void()>& onSilence) {
    const State& nav = p.navigation;
    const bool inSetup = nav.gpsSetupOpen;
    const Stamp began = p.clock.Now();
    QByteArray heard;
    bool found = false;
    auto lent = LendGpsPort(p, PortUse::Search);
    Timer listener(p.waiter, kListenMilliseconds);
    const auto concluded = [&] {
        if (!lent) return true;
        heard += p.gpsPort.Read();
        found = heard.contains('$') && (heard.contains("RMC") || heard.contains("GLL") || heard.contains("GGA"));
        const bool stopped = nav.gpsCheck == GpsCheck::Cancelled || nav.gpsSetupOpen != inSetup || !p.gpsPort.IsOpen();
        if (!found && !stopped && p.clock.SecondsSince(began) < limitSeconds) return false;
        lent.reset();
        listener.Stop();
        if (!found) onSilence();
        return true;
    };
    listener.OnTick([&] {
        if (!concluded()) progress();
    });
    listener.Start();
    p.waiter.Until(concluded);
    return found;
}

void OpenAisPort(Program& p) {
    OpenKnownAisPort(p);
    if (!p.aisPort.IsOpen()) return;
    const QString gpsPort = QString::number(p.navigation.gpsPort);
    const QString aisPort = QString::number(p.ais.port);
    p.ui[ctl::ChartPicture].ClearSurface();
    chart::PrintStartText(p, tr("GPS port no.%1  -  AIS port no.%2").arg(gpsPort, aisPort));
    common::WaitSeconds(p, kAisNoticeSeconds);
    common::HideProgressBar(p);
}

void TellOfClosedAisPort(Program& p) {
    const auto opened = [&p] { return p.aisPort.IsOpen(); };
    // The watch itself tells of a receiver that is only unplugged.
    if (!p.ais.portConfigured || p.ais.portAwaitsGps || opened() || p.aisPort.Lost()) return;
    const QString advice = tr("Go to Settings on the AIS Menu to search on another COM-port.");
    common::AskAtStart(p, {.title = ais::MissingPortText(p.ais.port),
                           .text = advice + "\n" + p.aisPort.ErrorText(),
                           .buttons = common::Buttons::Ok,
                           .settled = opened});
}

void OpenWaitingAisPort(Program& p) {
    if (p.navigation.gpsSetupOpen || !std::exchange(p.ais.portAwaitsGps, false)) return;
    p.waiter.Post([&p] {
        // The demo's vessels must not be taken for real ones.
        if (std::exchange(p.ais.demoFeedOn, false)) ais::ClearAisTargets(p, true);
        OpenKnownAisPort(p);
        common::ArrangeToolPanels(p);
        TellOfClosedAisPort(p);
        ais::TellOfSilencedAis(p);
    });
}

}  // namespace zarvo::navigation
