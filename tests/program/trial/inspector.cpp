#include "tests/program/trial/inspector.h"

#include "program/ais/input/input.h"
#include "program/chart/chart.h"
#include "program/model/chart/position_text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/shell/lifecycle.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/watch/alarms.h"

namespace zarvo::test {
namespace {

constexpr int kLongestDelay = 3;  // seconds
constexpr double kMetre = 1.0 / 1852;
constexpr int kSamePixel = 2;
constexpr int kIdleSeconds = 60, kLongestCommand = 10;
constexpr double kSamePlace = kMetre;  // the boat makes three times this in a second

bool OnWatch(Program& p) {
    return p.shell.startupDone && !p.Local<shell::Lifecycle>().closing && !p.navigation.gpsSetupOpen;
}

// Dead reckoning by itself is no excuse, for the GPS never stops talking.
bool GpsSwitchedOff(const navigation::State& nav) { return nav.Simulates() || (nav.Reckons() && !nav.lookingForGps); }

bool CollisionAlarmSwitchedOff(const Program& p, int mmsi) {
    const ais::State& ais = p.ais;
    const auto slot = ais.slotOfMmsi.find(mmsi);
    const bool silenced = slot != ais.slotOfMmsi.end() && ais.targets[slot->second].alarmSilenced;
    const bool limitsTooSmall =
        ais.movingCpaMetres < Sea::kLeastCpaMetres || ais.movingTcpaMinutes < Sea::kLeastTcpaMinutes;
    return !ais.ReceiverOn() || ais.port != kAisPort || !ais.soundAlarmOn || !ais.showOnChart ||
           p.shell.searchAndRescueOn || silenced || limitsTooSmall;
}

// What the user has open over the chart and goes on with later.
bool IsChartInUse(Driver& d) {
    const Program& p = d.P();
    return d.QuestionOpen() || p.tracks.replayRunning || p.instruments.bearingToolOn || p.shell.searchAndRescueOn ||
           std::ranges::any_of(std::array{ctl::MarkEditor, ctl::ModePanel, ctl::TrackReplayPanel,
                                          ctl::AisPredictionPanel, ctl::FormInputBox::Window},
                               [&d](ControlId panel) { return d[panel].Visible(); });
}

}  // namespace

void Inspector::Look() {
    Program& p = d_.P();
    ++seconds_;
    const QList<SoundName> sounds = d_.recorded.sounds.mid(std::exchange(soundsHeard_, d_.recorded.sounds.size()));
    const bool atSea = OnWatch(p) && !GpsSwitchedOff(p.navigation);
    const bool readsGps = atSea && navigation::GpsPortUse(p) == navigation::PortUse::Watch;

    const chart::PositionTexts texts = chart::LatLonText(p.navigation.Boat());
    const bool shown = d_[ctl::BoatLatitude].Caption() == texts.lat && d_[ctl::BoatLongitude].Caption() == texts.lon;
    Judge(position, readsGps, shown && common::MilesBetween(p.navigation.Boat(), sea_.Boat()) < kSamePlace);

    const QPoint drawn(p.chart.boatScreenX, p.chart.boatScreenY);
    const auto isDrawnAt = [&](Position boat) {
        return (drawn - chart::PositionToPixel(p, boat)).manhattanLength() <= kSamePixel;
    };
    const bool showsOtherTimes = p.tracks.replayRunning || d_[ctl::AisPredictionPanel].Visible();
    // A look may fall between a fix and the drawing of it.
    const Position before = std::exchange(boat_, p.navigation.Boat());
    Judge(picture, atSea && !showsOtherTimes, isDrawnAt(boat_) || isDrawnAt(before));

    const bool inPicture = chart::IsInPicture(p, chart::PositionToPixel(p, sea_.Boat()));
    const bool away = ShowsAnotherPlace(inPicture);
    const bool comesBack = atSea && ++idleSeconds_ > kIdleSeconds && !away && !IsChartInUse(d_);
    Judge(lookout, comesBack, inPicture && ShowsBoat());

    const std::optional<int> vessel = sea_.Coming();
    const bool popUp = d_[ctl::FormAISalarm::Window].Visible(), strong = p.ais.alarmIsStrong;
    Judge(collision, atSea && vessel && !CollisionAlarmSwitchedOff(p, *vessel),
          popUp && sounds.contains(strong ? SoundName::Alarm : SoundName::Notify));

    // The strong collision alarm has the anchor's sound, and must not pass for it.
    Judge(anchor, AnchorHasDragged(readsGps && p.navigation.anchorWatchOn),
          sounds.count(SoundName::Alarm) > int(popUp && strong));
}

// In her colour, where the GPS says. Under a panel her symbol can't be looked for.
bool Inspector::ShowsBoat() {
    constexpr int kInnerPart = 8;
    Program& p = d_.P();
    const Control& chart = d_[ctl::ChartPicture];
    const QPoint at = chart.ScreenPlace().topLeft() + chart::PositionToPixel(p, sea_.Boat());
    if (p.ui.At(at) != &chart) return true;
    const QImage symbol = p.ui.Grab(QRect(at, QSize()).marginsAdded(QMargins() + kInnerPart));
    for (int y = 0; y < symbol.height(); ++y)
        for (int x = 0; x < symbol.width(); ++x)
            if ((symbol.pixel(x, y) & colours::kWhite) == (p.chart.boatColour & colours::kWhite)) return true;
    return false;
}

// Since the hand last worked; what moves the chart by itself is no excuse. What is shown beside a manager stays, though
// the boat may sail out of it.
bool Inspector::ShowsAnotherPlace(bool inPicture) {
    Program& p = d_.P();
    const std::pair view(chart::PixelToPosition(p, chart::ChartCentre(p)), p.chart.chartRange);
    const bool moved = std::exchange(view_, view) != view;
    const bool byHand = moved && idleSeconds_ < kLongestCommand;
    const bool justBefore = std::exchange(movedByHand_, byHand);  // to where she sails out of it at once
    const bool follows = inPicture && !d_[ctl::ManagerPanel].Visible();
    movedAway_ = !follows && (movedAway_ || byHand || justBefore);
    return movedAway_;
}

bool Inspector::AnchorHasDragged(bool watched) {
    const navigation::State& nav = d_.P().navigation;
    const std::pair circle(Position{nav.anchorLon, nav.anchorLat}, nav.anchorRadius);
    const bool sameCircle = std::exchange(anchorCircle_, circle) == circle;
    const bool outside =
        watched && sameCircle && common::MilesBetween(sea_.Boat(), circle.first) > circle.second + kSamePlace;
    secondsOutside_ = outside ? secondsOutside_ + 1 : 0;
    return outside && secondsOutside_ > nav.anchorFilter && !navigation::IsAnchorSilenced(d_.P());
}

void Inspector::Judge(Duty& duty, bool due, bool done) {
    duty.seconds += int(due && done);
    duty.overdue = due && !done ? duty.overdue + 1 : 0;
    if (duty.overdue != kLongestDelay) return;
    const navigation::State& nav = d_.P().navigation;
    ADD_FAILURE() << (nav.Reckons() ? "In dead reckoning" : "On the GPS") << ", "
                  << common::MilesBetween(nav.Boat(), sea_.Boat()) / kMetre << " m from the boat, the " << duty.name
                  << " is late in second " << seconds_ << ". Question: \"" << d_.Question().toStdString()
                  << "\", last message: \"" << d_[ctl::MessageText].Caption().toStdString() << '"';
}

std::string Inspector::Report() const {
    std::string report = "of " + std::to_string(seconds_) + " seconds, checked:";
    for (const Duty* duty : {&position, &picture, &collision, &anchor, &lookout})
        report += std::string(" ") + duty->name + ' ' + std::to_string(duty->seconds) + ',';
    report.pop_back();
    return report;
}

}  // namespace zarvo::test
