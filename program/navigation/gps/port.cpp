#include "program/navigation/gps/port.h"

#include <set>

#include "program/common/ports.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kListenMilliseconds = 400;

struct PortState {
    std::multiset<PortUse> uses{PortUse::Watch};
};

}  // namespace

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

}  // namespace zarvo::navigation
