// The title, value and unit texts of every quantity, from a snapshot of the boat's state.
#pragma once

#include <QDateTime>
#include <optional>

#include "platform/core/types.h"
#include "program/model/instruments/records.h"

namespace zarvo::instruments {

// The way to one place on the route.
struct WayTo {
    double distance = 0;
    QString time;  // dashes when the boat makes no way
    bool inHours = false;
    QString arrival;  // "hh:mm", or dashes
    int days = 0;
};

struct Wind {
    int apparentAngle = 0;
    float apparentSpeed = 0;
    int trueAngle = 0;
    float trueSpeed = 0;
    bool fromPort = false;
};

// Knots, nautical miles and degrees. An instrument that is missing has no value.
struct Readings {
    int distanceUnit = 0;
    bool magnetic = false, twelveHours = false, windInMs = false, depthInMetres = true;

    float sog = 0;
    int cog = 0;
    int heading = 0;  // as the compass gives it
    int trueHeading = 0;
    bool hasHeading = false;
    std::optional<float> waterSpeed, depth;
    std::optional<Wind> wind;  // nothing in a calm too
    int variationDegrees = 0;
    float variation = 0;
    QString variationSide;
    QDateTime localTime;
    std::optional<QString> utcText;

    int routeCount = 0, nextPoint = 1;
    bool onDirectLine = false;  // to the next point, not on the route's own leg
    WayTo toPoint, toDestination;
    QString bearingToPoint, courseLine, nextCourse;
    float xte = 0;
    std::optional<float> xteMargin;  // nothing while the margin is off
};

// Less apparent wind than this is no wind.
constexpr float kLeastWind = 0.1F;

void WriteTitles(const Readings& readings, DataBoxTypes& types);
// True when the boxes must be laid out anew: a unit has changed, or a value has come or gone.
bool WriteValues(const Readings& readings, DataBoxTypes& types);

}  // namespace zarvo::instruments
