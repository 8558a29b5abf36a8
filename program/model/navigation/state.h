// Shared state of navigation: the own ship, the run mode, the GPS port and its checks, what the
// sentence reader has learned, and the anchor, depth and zone alarms.
//
// Angles are whole degrees (a received course or heading may be 360), speeds knots, distances
// nautical miles. An unset stamp means "long ago".
#pragma once

#include <QString>
#include <algorithm>
#include <optional>
#include <vector>

#include "platform/core/clock.h"
#include "platform/core/types.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/fix.h"
#include "program/model/navigation/position_source.h"
#include "program/model/navigation/recent_places.h"

namespace zarvo::navigation {

inline constexpr const char* kStandardNmeaSettings = "4800,N,8,1";
// What every port gets when it is opened: these thirteen characters as they stand. A real "AT" and a carriage
// return could be taken for a command.
inline constexpr char kPortGreeting[] = "AT + chr$(13)";

// Knots.
inline constexpr float kSpeedAtHome = 0.01F;         // of a station ashore
inline constexpr float kSpeedToAimAtPoint = 0.002F;  // in the simulator

// The values of simulatedTurn.
enum Turn : int { kNoTurn = 0, kTurnToPort = 1, kTurnToStarboard = 2 };

// The values of ticksPerCycle: timer ticks of 250 ms.
inline constexpr int kTicksPerCycle = 4;
inline constexpr int kTicksPerCycleInTurn = 2;

// A search for the GPS. What its user has cancelled is no longer confirmed.
enum class GpsCheck { Open, Confirmed, Cancelled };

// The buttons of the dead-reckoning panel, and the step of the one that is held.
enum class ReckoningButton { None = 0, CourseMinus = 20, CoursePlus, SpeedMinus, SpeedPlus };
enum class ReckoningStep { None = -1, Small = 1, Large = 2 };

// The zone round a mark.
struct AlarmZone {
    QString mark;
    Stamp lastInside;  // the boat may be just outside by now
};

struct State {
    // The own ship.
    Micro boatLon = 0;
    Micro boatLat = 0;
    float boatSog = 0.01F;
    int boatCog = 0;
    int compassHeading = 2;          // as the compass gives it
    bool headingIsMagnetic = false;  // see TrueHeading
    float waterSpeed = 7.5F;
    float depth = 2;              // metres
    int apparentWindAngle = -80;  // off the bow; port is negative
    float apparentWindSpeed = 20;
    QString boatLatText;
    QString boatLonText;

    Position Boat() const { return {boatLon, boatLat}; }
    void SetBoat(Position position) {
        boatLon = position.lon;
        boatLat = position.lat;
    }
    RecentPlaces recentPlaces;

    // Her way without the yawing and surfing of each second, which a receiver shows. Near 0 knots it has no course.
    Motion MeanWay() const { return InGpsMode() ? fix.MeanWay() : Motion{boatCog, boatSog}; }
    // For times of arrival.
    float MeanSpeed() const { return InGpsMode() ? fix.MeanSpeed() : boatSog; }

    // The run mode: who moves the boat.
    PositionSource source = PositionSource::Simulator;

    bool InGpsMode() const { return source == PositionSource::Gps; }
    bool Reckons() const { return source == PositionSource::Estimate; }
    bool Simulates() const { return source == PositionSource::Simulator; }
    void RunAsSimulator() { source = PositionSource::Simulator; }
    void RunOnDeadReckoning() { source = PositionSource::Estimate; }
    // Back to the GPS, if it was that one. False if it wasn't.
    bool Leave(PositionSource mode) {
        if (source != mode) return false;
        source = PositionSource::Gps;
        return true;
    }

    // The simulator and dead reckoning.
    float simulatedSpeed = 10;
    Turn simulatedTurn = kNoTurn;
    Stamp simulatorSteppedAt;
    bool simulatorHasStepped = false;
    common::ReckonedPlace reckonedPlace;
    int savedTicksPerCycle = 0;  // ticksPerCycle before the present turn
    // The next step moves the boat on from where it was then.
    void BeginReckoningAt(Stamp time) {
        simulatorSteppedAt = time;
        simulatorHasStepped = true;
    }
    int reckonedCourse = 0;
    float reckonedSpeed = 0;
    ReckoningButton reckoningButton = ReckoningButton::None;
    ReckoningStep reckoningStep = ReckoningStep::None;
    bool placingBoat = false;  // the next left click on the chart places the boat or HOME

    // The navigation cycle.
    int ticksPerCycle = kTicksPerCycle;  // in the simulator
    bool cycleDue = false;               // the watch has ticked since the last cycle
    bool centringDue = false;            // the next cycle centres the chart on the boat
    int cyclesSinceCentring = 0;         // cycles since the chart was centred on the boat
    int courseAtCentring = 0;
    Stamp lastTrackPointAt;
    bool firstCycleDone = false;  // false on the first cycle
    int cyclesSinceRefresh = 0;
    bool renewDataBoxesAfterMenu = false;  // titles and values are renewed once the menu is closed

    // The time until the chart is next centred on the boat starts afresh.
    void RestartCentringCount() { cyclesSinceCentring = 0; }
    // The chart has followed the boat: the next centring is reckoned from this moment and this course.
    void NoteCentred() {
        RestartCentringCount();
        courseAtCentring = MeanWay().course;
    }
    // The simulated boat turns to that side, and the cycle runs at double rate until EndTurn.
    void BeginTurn(Turn side) {
        simulatedTurn = side;
        savedTicksPerCycle = std::max(ticksPerCycle, kTicksPerCycle);
        ticksPerCycle = kTicksPerCycleInTurn;
    }

    // The GPS port and its checks.
    int gpsPort = 0;     // shell::kUnknownGpsPort while none is known
    int finderPort = 0;  // chosen in the set-up, and perhaps not yet tested
    QString gpsPortSettings = kStandardNmeaSettings;
    bool gpsOnly = false;   // the instrument sentences are not read
    bool gpsFound = false;  // its data have come, and it is in use
    GpsCheck gpsCheck = GpsCheck::Open;
    bool lookingForGps = true;  // while no GPS answers, check again every minute
    bool gpsOkShown = false;    // the check's OK message is up
    Stamp gpsOkShownAt;
    Stamp fixLostAt;  // the next check is due a minute after this
    bool gpsSetupOpen = false;

    // The simulator takes over, and no GPS is looked for any more.
    void GiveUpGps() {
        RunAsSimulator();
        lookingForGps = false;
    }
    // The GPS setup is left without a GPS.
    void AbandonGpsSetup() {
        GiveUpGps();
        gpsSetupOpen = gpsFound = false;
    }

    Fix fix;
    int failedCycles = 0;  // since then

    // Which data are present, or simulated.
    bool positionReceived = false;
    bool cogSogReceived = false;
    bool headingReceived = false;
    bool waterSpeedReceived = false;
    bool windReceived = false;
    bool depthReceived = false;
    bool InstrumentsReceived() const { return headingReceived || waterSpeedReceived || windReceived || depthReceived; }
    // When each instrument gave its last value; nothing for a simulated one.
    std::optional<Stamp> lastHeadingAt, lastWaterSpeedAt, lastWindAt, lastDepthAt;
    Stamp sounderHeardAt;  // also without a depth

    void SetAllReceived(bool received) {
        positionReceived = cogSogReceived = headingReceived = received;
        waterSpeedReceived = windReceived = depthReceived = received;
        lastHeadingAt = lastWaterSpeedAt = lastWindAt = lastDepthAt = std::nullopt;
    }

    // The sentence reader.
    QString nmeaBuffer;  // the last 700 characters received
    bool showNmeaText = false;
    bool nmeaTextPaused = false;

    // The sources that have been heard. Each displaces a poorer one until its instrument is silent.
    bool mwvRelativeSeen = false;
    bool hdgSeen = false;
    bool hdtSeen = false;
    bool hdmSeen = false;
    bool dptSeen = false;

    // The anchor watch.
    bool anchorSetupOpen = false;  // its panel is open and waits for START
    bool anchorWatchOn = false;
    Micro anchorLon = 0;
    Micro anchorLat = 0;
    double anchorRadius = 0;
    bool anchorInFeet = false;
    int anchorFilter = 20;  // cycles outside the circle before the alarm sounds
    int cyclesOutsideAnchorCircle = 0;

    // The other alarms.
    bool depthWarningOn = false;
    double warningDepth = 10;  // metres; with the fractions of a limit in feet
    int deepCycles = 0;
    bool shallow = false;  // the verdict of WatchDepth
    bool WarnsOfDepth() const { return depthWarningOn && shallow; }
    std::vector<AlarmZone> alarmZones;  // those that count the boat as inside
    bool zoneAlarmSoundOn = true;
    QString mobDistanceText;

    // Esc: no click places the boat, and the received sentences are no longer shown.
    void Abandon() { placingBoat = showNmeaText = false; }
};

}  // namespace zarvo::navigation
