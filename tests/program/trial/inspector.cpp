#include "tests/program/trial/inspector.h"

#include "program/ais/input/input.h"
#include "program/chart/chart.h"
#include "program/model/ais/state.h"
#include "program/model/chart/position_text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/lifecycle.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/navigation/gps/gps.h"

namespace zarvo::test {
namespace {

constexpr int kLongestDelay = 3;  // seconds
constexpr double kMetre = 1.0 / 1852;
constexpr int kSamePixel = 2;
constexpr double kSamePlace = kMetre;  // the boat makes three times this in a second

bool OnWatch(Program& p) {
    return p.shell.startupDone && !p.Local<shell::Lifecycle>().closing && !p.navigation.gpsSetupOpen;
}

// Dead reckoning by itself is no excuse, for the GPS never stops talking.
bool GpsSwitchedOff(const navigation::State& nav) {
    return nav.simulating || (nav.deadReckoning && !nav.lookingForGps);
}

bool CollisionAlarmSwitchedOff(const Program& p, int mmsi) {
    const ais::State& ais = p.ais;
    const auto slot = ais.slotOfMmsi.find(mmsi);
    const bool silenced = slot != ais.slotOfMmsi.end() && ais.targets[slot->second].alarmSilenced;
    const bool limitsTooSmall =
        ais.movingCpaMetres < Sea::kLeastCpaMetres || ais.movingTcpaMinutes < Sea::kLeastTcpaMinutes;
    return !ais.portOpen || ais.port != kAisPort || !ais.soundAlarmOn || !ais.showOnChart ||
           p.shell.searchAndRescueOn || silenced || limitsTooSmall;
}

}  // namespace

void Inspector::Look() {
    Program& p = d_.P();
    ++seconds_;
    const QList<SoundName> sounds = d_.recorded.sounds.mid(std::exchange(soundsHeard_, d_.recorded.sounds.size()));
    const bool atSea = OnWatch(p) && !GpsSwitchedOff(p.navigation);
    const bool readsGps = atSea && !navigation::IsCheckRunning(p);

    const chart::PositionTexts texts = chart::LatLonText(p.navigation.Boat());
    const bool shown = d_[ctl::BoatLatitude].Caption() == texts.lat && d_[ctl::BoatLongitude].Caption() == texts.lon;
    Judge(position, readsGps, shown && common::MilesBetween(p.navigation.Boat(), sea_.Boat()) < kSamePlace);

    const QPoint drawn(p.chart.boatScreenX, p.chart.boatScreenY);
    const QPoint off = drawn - chart::PositionToPixel(p, p.navigation.Boat());
    const bool showsOtherTimes = p.tracks.replayRunning || d_[ctl::AisPredictionPanel].Visible();
    const bool heldForWork = p.chart.viewHeld && (d_.QuestionOpen() || d_[ctl::MarkEditor].Visible());
    Judge(picture, atSea && !showsOtherTimes && !heldForWork, !p.chart.viewHeld && off.manhattanLength() <= kSamePixel);

    const std::optional<int> vessel = sea_.Coming();
    const bool popUp = d_[ctl::FormAISalarm::Window].Visible(), strong = p.ais.alarmIsStrong;
    Judge(collision, atSea && vessel && !ais::IsTestingAisPort(p) && !CollisionAlarmSwitchedOff(p, *vessel),
          popUp && sounds.contains(strong ? SoundName::Alarm : SoundName::Notify));

    // The strong collision alarm has the anchor's sound, and must not pass for it.
    Judge(anchor, AnchorHasDragged(readsGps && p.navigation.anchorWatchOn),
          sounds.count(SoundName::Alarm) > int(popUp && strong));
}

bool Inspector::AnchorHasDragged(bool watched) {
    const navigation::State& nav = d_.P().navigation;
    const std::pair circle(Position{nav.anchorLon, nav.anchorLat}, nav.anchorRadius);
    const bool sameCircle = std::exchange(anchorCircle_, circle) == circle;
    const bool outside =
        watched && sameCircle && common::MilesBetween(sea_.Boat(), circle.first) > circle.second + kSamePlace;
    secondsOutside_ = outside ? secondsOutside_ + 1 : 0;
    return outside && secondsOutside_ > nav.anchorFilter;
}

void Inspector::Judge(Duty& duty, bool due, bool done) {
    duty.seconds += int(due && done);
    duty.overdue = due && !done ? duty.overdue + 1 : 0;
    if (duty.overdue != kLongestDelay) return;
    const navigation::State& nav = d_.P().navigation;
    ADD_FAILURE() << (nav.deadReckoning ? "In dead reckoning" : "On the GPS") << ", "
                  << common::MilesBetween(nav.Boat(), sea_.Boat()) / kMetre << " m from the boat, the " << duty.name
                  << " is late in second " << seconds_ << ". Question: \"" << d_.Question().toStdString()
                  << "\", last message: \"" << d_[ctl::MessageText].Caption().toStdString() << '"';
}

std::string Inspector::Report() const {
    std::string report = "of " + std::to_string(seconds_) + " seconds, checked:";
    for (const Duty* duty : {&position, &picture, &collision, &anchor})
        report += std::string(" ") + duty->name + ' ' + std::to_string(duty->seconds) + ',';
    report.pop_back();
    return report;
}

}  // namespace zarvo::test
