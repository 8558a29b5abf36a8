// The watch: all that must go on whatever the user does. Its tick never waits, never asks and never draws the chart,
// so nothing runs inside it, and it runs inside every wait. A redraw that a duty asks for is left to the display's next
// cycle, and what needs an answer is posted.
#include "platform/ui/guarded.h"
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/nmea/instrument_reader.h"
#include "program/model/navigation/own_ship.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/navigation/watch/alarms.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"

namespace zarvo::navigation {
namespace {

constexpr int kTickMilliseconds = 1000;
constexpr float kSpeedToTrustCourse = 0.1F;  // knots; below it the heading says more than the course
// A tick that comes a moment too soon must not put a track point off by a second.
constexpr double kEarlySeconds = 0.125;

void Tick(Program& p);

struct Watch {
    explicit Watch(Program& p) : timer(p.waiter, kTickMilliseconds, [&p] { Tick(p); }) {}

    Timer timer;
    Stamp lastAgeing;
};

// A check has begun on the GPS, and has had no position from it yet.
bool AwaitsFix(const State& nav) { return nav.InGpsMode() && !nav.positionReceived; }

// Before the GPS is read: its next fix must not turn an engagement from the simulator into a real one.
void DisengageInDeadReckoning(Program& p) {
    if (!p.navigation.Reckons() || !p.routes.autopilotOn) return;
    DisengageAutopilot(p, tr("Zarvo can't control the autopilot in dead reckoning mode."),
                       tr("Autopilot communication is shut down. (Simulation only.)"));
}

void ReadGps(Program& p) {
    State& nav = p.navigation;
    if (nav.Simulates() || p.gpsCheckTimer.Running()) return;  // a check runs the reader itself
    const bool reckoning = nav.Reckons();
    ParseNmeaInput(p);
    if (nav.Reckons()) return;
    if (reckoning) RegainFix(p);
    if (nav.boatSog < kSpeedToTrustCourse && nav.headingReceived)
        nav.boatCog = TrueHeading(nav, instruments::RenewBoatVariation(p));
}

void AgeInstruments(Program& p) { DropSilentInstruments(p.navigation, p.clock.Now()); }

// Only where its user asks for it. A station ashore has none.
bool SimulatesWind(const Program& p) {
    const bool asked = p.instruments.showWindArrow || p.instruments.showWindInstrument;
    return asked && p.navigation.Simulates() && !p.shell.MayBeAshore();
}

// The simulated boat sails among no real vessels, but a station ashore needs no GPS to see them.
bool MaySeeVessels(const Program& p) {
    return !p.navigation.Simulates() || (p.shell.searchAndRescueOn && !p.chart.onDemoChart);
}

void ReadAis(Program& p) {
    if (p.ais.ReceiverOn() && MaySeeVessels(p)) ais::ReadAisInput(p);
    Stamp& lastAgeing = p.Local<Watch>().lastAgeing;  // by the clock, for there are no ticks while the PC sleeps
    if (!p.ais.InputOn() || p.clock.SecondsSince(lastAgeing) < p.ais.timeoutSeconds) return;
    lastAgeing = p.clock.Now();
    ais::AgeAisTargets(p);
}

void Reckon(Program& p) {
    State& nav = p.navigation;
    if (nav.windReceived) instruments::TrueWind(p);
    if (nav.Simulates()) return;
    EndTurn(nav);
    if (nav.Reckons()) SimulatorStep(p, true);
}

void ShowPosition(Program& p) {
    ShowBoatPosition(p);
    ShowFixState(p);
}

void RecordVoyage(Program& p) {
    State& nav = p.navigation;
    if (p.shell.searchAndRescueOn) return tracks::SuspendRecording(p);
    if (AwaitsFix(nav)) return;
    if (!nav.Reckons()) nav.recentPlaces.FollowBoat(nav.Simulates());
    tracks::MeasureVoyage(p);
    if (p.clock.SecondsSince(nav.lastTrackPointAt) < p.tracks.pointIntervalSeconds - kEarlySeconds) return;
    nav.lastTrackPointAt = p.clock.Now();
    nav.recentPlaces.Note(nav.Boat(), p.clock.Now());
    if (!p.tracks.recording) return;
    tracks::RecordTrackPoint(p);
    if (p.ui[ctl::LogbookPanel].Visible()) nav.centringDue = true;
}

void KeepToRoute(Program& p) {
    State& nav = p.navigation;
    if (!nav.Simulates()) routes::FollowRoute(p);
    if (std::exchange(nav.firstCycleDone, true)) routes::ComputeXte(p);
    RefreshRouteTimes(p);
}

void Steer(Program& p) {
    const bool portTaken = GpsPortUse(p) == PortUse::Search && routes::SharesGpsPort(p);
    if (!portTaken && !AwaitsFix(p.navigation)) routes::SendAutopilotSentences(p);
}

constexpr void (*kDuties[])(Program&) = {
    DisengageInDeadReckoning,
    ReadGps,
    AgeInstruments,
    SimulateInstruments,
    ReadAis,
    Reckon,
    ShowPosition,
    RecordVoyage,
    tracks::TendFiles,
    FollowPerson,
    KeepToRoute,
    ais::WatchForCollisions,
    ais::RemindOfSilencedAis,
    CheckMarkAlarmZones,
    UpdateAnchorWatch,
    UpdateDepthHistory,
    UpdateDepthWarning,
    common::WatchSoundOutput,
    Steer,
};

void Tick(Program& p) {
    if (p.navigation.gpsSetupOpen) return;
    const auto noWaiting = p.waiter.ForbidWaiting();
    const auto noDrawing = chart::DeferDrawing(p);
    for (const auto duty : kDuties) Guarded(duty, p);  // one that fails keeps no other from being done
    p.navigation.cycleDue = true;
}

}  // namespace

void SimulateInstruments(Program& p) {
    State& nav = p.navigation;
    if (p.chart.onDemoChart || p.shell.isVksoEdition) return;
    const bool log = nav.waterSpeedReceived;
    DropSimulatedInstruments(nav);
    nav.waterSpeedReceived = log;
    nav.windReceived |= SimulatesWind(p);
}

void StartWatch(Program& p) { p.Local<Watch>().timer.Start(); }

void EndWatch(Program& p) { p.Local<Watch>().timer.SetGate(false); }

}  // namespace zarvo::navigation
