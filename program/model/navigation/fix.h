// What the GPS has told last. Whoever wants its age, its time or its place asks it.
#pragma once

#include <QDateTime>
#include <QString>

#include "program/model/navigation/fix_trail.h"

namespace zarvo::navigation {

// Then an instrument or a receiver counts as missing.
inline constexpr std::chrono::seconds kLongestSilence{10};

struct Fix {
    Position place;
    Motion motion;  // as told, or as the fixes show it
    Stamp heardAt;
    QString time;      // UTC as it was sent, "hhmmss" and perhaps decimals; empty when it told none
    QDate date;        // null when it told none
    QString sentence;  // with its "$", for the autopilot
    // Only a clock that was seen to run can stop: some receivers always tell the same time, or none.
    bool clockRuns = false;
    FixTrail trail;

    double Age(Stamp now) const { return Seconds(now - heardAt).count(); }
    QString UtcText() const;
    // Null without a date.
    QDateTime Utc() const;

    Motion MeanWay() const { return trail.MeanWay().value_or(motion); }
    float MeanSpeed() const { return trail.MeanSpeed().value_or(motion.speed); }
};

}  // namespace zarvo::navigation
