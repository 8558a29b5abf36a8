// Shared state of navigation: the own ship, the run mode, the GPS port and its checks, what the
// sentence reader has learned, and the anchor, depth and zone alarms.
//
// Angles are whole degrees (a received course or heading may be 360), speeds knots, distances
// nautical miles. An unset stamp means "long ago".
#pragma once

#include <QDateTime>
#include <QString>
#include <QStringList>
#include <algorithm>
#include <optional>

#include "platform/core/clock.h"
#include "platform/core/types.h"

namespace zarvo::navigation {

inline constexpr const char* kStandardNmeaSettings = "4800,N,8,1";
// What every port gets when it is opened: these thirteen characters as they stand. A real "AT" and a carriage
// return could be taken for a command.
inline constexpr char kPortGreeting[] = "AT + chr$(13)";

inline constexpr float kLyingStill = 0.002F;  // knots

// The values of gnSimTurn.
enum Turn : int { kNoTurn = 0, kTurnToPort = 1, kTurnToStarboard = 2 };

// The values of gnTicksPerCycle: timer ticks of 250 ms.
inline constexpr int kTicksPerCycle = 4;
inline constexpr int kTicksPerCycleInTurn = 2;
inline constexpr int kCentreCycleLimit = 60;

enum class PositionSentence { None = 0, Rmc = 1, Gga = 2, Gll = 3 };

// The buttons of the dead-reckoning panel, and the step of the one that is held.
enum class DrButton { None = 0, CourseMinus = 20, CoursePlus, SpeedMinus, SpeedPlus };
enum class DrStep { None = -1, Small = 1, Large = 2 };

struct Motion {
    int course = 0;
    float speed = 0;
};

struct State {
    // The own ship.
    Micro gnBoatLon = 0;
    Micro gnBoatLat = 0;
    float gnBoatSog = 0.01F;
    int gnBoatCog = 0;
    int gnBoatHeading = 2;           // as the compass gives it
    bool gbHeadingMagnetic = false;  // see TrueHeading
    float gnBoatStw = 7.5F;
    float gnDepth = 2;         // metres or feet, by gbDepthInMetres
    int gnWindAngle = 80;      // apparent, off the bow
    QString gsWindSide = "L";  // "L" port, "R" starboard
    float gnWindSpeed = 20;    // apparent
    QString gsBoatLatText;
    QString gsBoatLonText;
    Micro gnFixLon = 0;  // the last position from the GPS, for track and logbook
    Micro gnFixLat = 0;
    int gnLastGoodCog = 0;  // put back when a sentence is rejected
    float gnLastGoodSog = 0;
    std::optional<Motion> grFixMotion;  // of the last accepted fix, until dead reckoning has taken it over

    Position Boat() const { return {gnBoatLon, gnBoatLat}; }
    void SetBoat(Position position) {
        gnBoatLon = position.lon;
        gnBoatLat = position.lat;
    }

    // The run mode.
    bool gbSimulator = true;
    bool gbDeadReckoning = false;

    bool InGpsMode() const { return !gbSimulator && !gbDeadReckoning; }
    bool OnlySimulating() const { return gbSimulator && !gbDeadReckoning; }
    // Who moves the boat when the GPS doesn't; each ends the other.
    void RunAsSimulator() {
        gbSimulator = true;
        gbDeadReckoning = false;
    }
    void RunOnDeadReckoning() {
        gbDeadReckoning = true;
        gbSimulator = false;
    }

    // The simulator and dead reckoning.
    float gnSimSpeed = 10;
    int gnSimCourse = 0;
    Turn gnSimTurn = kNoTurn;
    Stamp gnSimLastStepTime;
    bool gbSimFirstStepDone = false;
    int gnSavedTicksPerCycle = 0;  // gnTicksPerCycle before the present turn
    // The next step moves the boat on from where it was then.
    void BeginReckoningAt(Stamp time) {
        gnSimLastStepTime = time;
        gbSimFirstStepDone = true;
    }
    int gnDrCourse = 0;
    float gnDrSpeed = 0;
    DrButton gnDrButton = DrButton::None;
    DrStep gnDrStepMode = DrStep::None;
    bool gbPlaceBoatMode = false;  // the next left click on the chart places the boat or HOME

    // The navigation cycle.
    int gnTicksPerCycle = kTicksPerCycle;  // in the simulator
    bool gbCycleDue = false;               // the watch has ticked since the last cycle
    bool gbCentringDue = false;            // the next cycle centres the chart on the boat
    int gnCentreCycles = 0;                // cycles since the chart was centred on the boat
    int gnCentreCycleLimit = kCentreCycleLimit;
    int gnCourseAtCentre = 0;
    Stamp gnLastTrackTime;
    bool gbXteReady = false;  // false on the first cycle
    int gnPanelCycle = 0;
    bool gbDataBoxRefreshPending = false;  // titles and values are renewed once the menu is closed

    // The time until the chart is next centred on the boat starts afresh.
    void RestartCentringCount() { gnCentreCycles = 0; }
    // The chart has followed the boat: the next centring is reckoned from this moment and this course.
    void NoteCentred() {
        RestartCentringCount();
        gnCourseAtCentre = gnBoatCog;
    }
    // The simulated boat turns to that side, and the cycle runs at double rate until EndTurn.
    void BeginTurn(Turn side) {
        gnSimTurn = side;
        gnCentreCycleLimit = kCentreCycleLimit;
        gnSavedTicksPerCycle = std::max(gnTicksPerCycle, kTicksPerCycle);
        gnTicksPerCycle = kTicksPerCycleInTurn;
    }

    // The GPS port and its checks.
    int gnGpsPort = 0;     // shell::kUnknownGpsPort while none is known
    int gnFinderPort = 0;  // chosen in the set-up, and perhaps not yet tested
    QString gsGpsSettings = kStandardNmeaSettings;
    bool gbGpsOnly = false;  // the instrument sentences are not read
    bool gbGpsFound = false;
    bool gbGpsSearchCancelled = false;
    bool gbPortSearchRunning = false;
    bool gbCheckingGps = false;     // the sentence reader is in check mode
    bool gbGpsConfirmed = false;    // ends a running check
    bool gbGpsCheckRunning = true;  // while no GPS answers, check again every minute
    bool gbGpsSignalFound = false;  // the check's OK message is up
    Stamp gnGpsFoundAt;
    Stamp gnFixLostTime;  // the next check is due a minute after this
    bool gbGpsSetupOpen = false;

    // The simulator takes over, and no GPS is looked for any more.
    void GiveUpGps() {
        RunAsSimulator();
        gbGpsCheckRunning = false;
    }
    // The GPS setup is left without a GPS.
    void AbandonGpsSetup() {
        GiveUpGps();
        gbGpsSetupOpen = gbGpsFound = false;
    }

    // The fix.
    bool gbFixFailed = false;
    int gnFailedCycles = 0;
    Stamp gnLastFixTime;
    float gnSecondsSinceFix = 0;
    QDateTime gdFixTime;  // UTC, as the receiver told it; null until a valid fix has brought its date

    // Which data are present, or simulated.
    bool gbPositionReceived = false;
    bool gbCogSogReceived = false;
    bool gbHeadingReceived = false;
    bool gbWaterSpeedReceived = false;
    bool gbWindReceived = false;
    bool gbDepthReceived = false;
    bool InstrumentsReceived() const {
        return gbHeadingReceived || gbWaterSpeedReceived || gbWindReceived || gbDepthReceived;
    }
    // When each instrument gave its last value; nothing for a simulated one.
    std::optional<Stamp> gnHeadingTime, gnWaterSpeedTime, gnWindTime, gnDepthTime;

    void SetAllReceived(bool received) {
        gbPositionReceived = gbCogSogReceived = gbHeadingReceived = received;
        gbWaterSpeedReceived = gbWindReceived = gbDepthReceived = received;
        gnHeadingTime = gnWaterSpeedTime = gnWindTime = gnDepthTime = std::nullopt;
    }

    // The sentence reader.
    QString gsNmeaBuffer;  // the last 700 characters received
    bool gbShowNmeaText = false;
    bool gbNmeaTextPaused = false;
    PositionSentence gnPositionSentence = PositionSentence::None;
    QString gsNmeaLat;  // the fields as they stand in the sentence
    QString gsNmeaLon;
    bool gbNorth = true;
    bool gbEast = true;
    QString gsGpsTime;
    QString gsUtcText;
    QString gsLastPositionSentence;  // with its "$", for the autopilot

    // The types that have arrived with a checksum, and so must have one.
    bool gbChecksumGLL = false;
    bool gbChecksumGGA = false;
    bool gbChecksumRMC = false;
    bool gbChecksumVTG = false;
    bool gbChecksumHDG = false;
    bool gbChecksumHDM = false;
    bool gbChecksumHDT = false;
    bool gbChecksumVHW = false;
    bool gbChecksumDBT = false;
    bool gbChecksumDPT = false;
    bool gbChecksumMWV = false;
    bool gbChecksumVWR = false;

    // The sources that have been heard. Each displaces a poorer one until the fix is lost or its instrument is silent.
    bool gbRmcSeen = false;
    bool gbGllFixSeen = false;
    bool gbGgaFixSeen = false;
    bool gbMwvRelativeSeen = false;
    bool gbHdgSeen = false;
    bool gbHdtSeen = false;
    bool gbHdmSeen = false;
    bool gbDptSeen = false;

    // The anchor watch.
    bool gbAnchorSetup = false;  // its panel is open and waits for START
    bool gbAnchorWatchOn = false;
    Micro gnAnchorLon = 0;
    Micro gnAnchorLat = 0;
    double gdAnchorRadius = 0;
    bool gbAnchorInFeet = false;
    int gnAnchorFilter = 20;  // cycles outside the circle before the alarm sounds
    int gnAnchorOutCount = 0;

    // The other alarms.
    bool gbDepthWarningOn = false;
    int gnWarningDepth = 10;  // metres or feet, as gnDepth
    int gnDepthOkCount = 0;
    QStringList alarmMarks;  // those whose zones the boat was last found in
    bool gbZoneAlarmSoundOn = true;
    QString gsMobDistanceText;

    bool TooShallow() const { return gbDepthReceived && gnDepth <= float(gnWarningDepth); }

    // Esc: no click places the boat, and the received sentences are no longer shown.
    void Abandon() { gbPlaceBoatMode = gbShowNmeaText = false; }
};

}  // namespace zarvo::navigation
