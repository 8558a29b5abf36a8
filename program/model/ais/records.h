// The records of AIS: a target, a row of the target list, and the points of a followed vessel.
#pragma once

#include <QDateTime>
#include <QString>
#include <optional>
#include <vector>

#include "platform/core/clock.h"
#include "platform/core/types.h"

namespace zarvo::ais {

// What a vessel sends for "not available".
inline constexpr double kNoLongitude = 181;
inline constexpr double kNoCourse = 360;
inline constexpr int kNoHeading = 511;
inline constexpr float kHighestSpeed = 102.1F;

// Rates of turn that are no rates. The fast one is negative to port.
inline constexpr int kFastTurn = 999;
inline constexpr int kNoRateOfTurn = 9999;

inline constexpr int kFollowSlots = 10;  // vessels that can be followed at once

enum class TurnDirection { None = 0, Starboard = 1, Port = 2 };

struct Motion {
    double course = 0;  // degrees
    double speed = 0;   // knots
};

// The closest point of approach.
struct Approach {
    float minutes = 0;  // negative when it lies in the past
    int metres = 0;
};

enum class AlarmState {
    Clear = 0,
    Near = 1,      // it will pass too close, but not yet
    Silenced = 2,  // acknowledged, and no longer in danger
    Danger = 3,
};

// A vessel's last report of where she is and how she goes.
struct Fix {
    Position place;
    Motion motion;
    Stamp time;
};

struct AisTargetRecord {
    int slot = 0;  // 0 while free
    int mmsi = 0;
    int imo = 0;
    double latitude = 0;  // degrees, as sent; both 0 until a position report has been received
    double longitude = 0;
    float sog = 0;  // knots
    double cog = 0;
    int heading = kNoHeading;
    QString name;  // as sent: may end in "@" or blanks
    QString callSign;
    QString shipType;
    QString status;
    int toBow = 0;  // metres
    int toStern = 0;
    int beam = 0;
    int rateOfTurn = 0;  // degrees a minute, negative to port
    TurnDirection turnDirection = TurnDirection::None;
    QString destination;
    bool ownTransponder = false;  // heard in a VDO sentence
    std::optional<Fix> lastFix;   // outlasts reports without a position, until it is too old

    // What the watch has judged, from the own ship and the place where the target is taken to be.
    double bearing = 0;
    double distance = 0;  // nautical miles
    Approach approach;
    AlarmState alarmState = AlarmState::Clear;
    bool alarmSilenced = false;
    Stamp alarmTime;  // when it was last found in danger

    // False for a free slot, before the first position report and for "not available".
    bool TellsPosition() const;
    // She tells it, or has told it before her transponder lost it.
    bool HasPosition() const { return TellsPosition() || lastFix; }
    Position Where() const;
    // Course and speed to reckon with: the heading stands in for a missing course, and without
    // either, or without a speed, the target lies still.
    Motion KnownMotion() const;
    // To be called after each position report.
    void NoteFix(Stamp now);
    // The name without its padding.
    QString PlainName() const;
};

struct MmsiIndexEntry {
    int slot = 0;
    int mmsi = 0;  // 0 marks a free slot
    Stamp lastHeard;
    bool notCached = false;  // the cache has been asked in vain, and can gain no file while the slot is held
};

struct AisListEntry {
    int slot = 0;
    QString text;  // empty behind the last row
};

struct AisTrackPoint {
    int mmsi = 0;
    Micro lon = 0;
    Micro lat = 0;
};

// A vessel that is being followed. Times are in seconds.
struct Following {
    int mmsi = 0;
    QString name = {};  // begins with "MMSI" until the name is known
    QString startText = {};
    QDateTime startTime = {};  // for showing; the clock may be set meanwhile
    Stamp began;
    int duration = 0;
    double elapsed = 0;
    bool ended = false;  // it has run out, and its track waits to be saved
    int interval = 10;
    int capacity = 0;  // points
    std::vector<AisTrackPoint> points = {};
    Stamp lastSample = {};
    int ticks = 0;        // reads since then
    int pointsDrawn = 0;  // in the saved picture of the chart
};

// One end of a track that was read from its files. The last end has only the position.
struct AisTrackInfo {
    Micro lon = 0;
    Micro lat = 0;
    QString startText;
    QString name;
    int mmsi = 0;
};

}  // namespace zarvo::ais
