#include "program/model/routes/sentences.h"

#include <QStringList>
#include <algorithm>
#include <cmath>

#include "platform/core/text.h"
#include "program/model/chart/position_text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/nmea/checksum.h"
#include "program/model/routes/leg.h"
#include "program/model/routes/progress.h"

namespace zarvo::routes {
namespace {

constexpr const char* kTalker = "$EC";
constexpr const char* kLineEnd = "\r\n";
constexpr const char* kValid = "A";
constexpr const char* kAutonomous = "A";
constexpr const char* kNauticalMiles = "N";
constexpr const char* kTrue = "T";
constexpr const char* kMagnetic = "M";
constexpr float kLargestRmbError = 9.999f;
constexpr double kLargestRmbRange = 999.9;

struct Bearing {
    Bearing(int degrees, int variation)
        : trueText(CourseText(degrees)), magneticText(CourseText(common::NormaliseAngle(degrees - variation))) {}

    QString trueText;
    QString magneticText;
};

QString Status(bool set) { return set ? "A" : "V"; }
QString PointId(int number) { return QString::asprintf("%03d", number); }

// The fields of all six sentences, without their headers.
std::array<QStringList, kSentenceCount> Fields(const ActiveRoute& route, const SteeringSnapshot& now) {
    const int next = route.nextPoint;
    const common::Leg toNext = common::CourseDistance(now.boat, route.NextPlace());
    // Without a leg, the way from the boat is the track to follow.
    const Position start = LegStart(route);
    const common::Leg track = start != route.NextPlace() ? common::CourseDistance(start, route.NextPlace()) : toNext;
    const Bearing bearing(toNext.WholeCourse(), now.variation);
    const Bearing leg(track.WholeCourse(), now.variation);

    const float error = SignedCrossTrack(route, now.boat);
    const QString xte = text::Fixed(std::abs(error), 2);
    const QString steer = error > 0 ? "L" : "R";  // right of the leg, the way back is to the left
    const QString range = RangeText(float(toNext.distance));
    const double offBearing = (now.cog - toNext.WholeCourse()) * common::kDegreesToRadians;
    const QString closingSpeed = text::Fixed(now.sog * std::cos(offBearing), 1);

    const QString origin = PointId(next - 1);
    const QString destination = PointId(next);
    const chart::PositionTexts place = LatLonText(route.NextPlace(), chart::PositionForm::Nmea);
    const QString time = now.fixTime.isEmpty() ? "000000" : now.fixTime;
    const Arrival& arrival = now.arrival;

    std::array<QStringList, kSentenceCount> fields;
    fields[kApb] = {kValid,
                    kValid,
                    xte,
                    steer,
                    kNauticalMiles,
                    Status(arrival.circleEntered),
                    Status(arrival.perpendicularPassed),
                    leg.magneticText,
                    kMagnetic,
                    destination,
                    bearing.magneticText,
                    kMagnetic,
                    bearing.magneticText,
                    kMagnetic,
                    kAutonomous};
    fields[kBod] = {leg.trueText, kTrue, leg.magneticText, kMagnetic, destination, origin};
    fields[kBwc] = {time,      place.lat, place.lon,      bearing.trueText, kTrue,      bearing.magneticText,
                    kMagnetic, range,     kNauticalMiles, destination,      kAutonomous};
    fields[kRmb] = {kValid,
                    std::abs(error) > kLargestRmbError ? "9.99" : xte,
                    steer,
                    origin,
                    destination,
                    place.lat,
                    place.lon,
                    text::LeadingNumber(range) > kLargestRmbRange ? "999.9" : range,
                    bearing.trueText,
                    closingSpeed,
                    Status(arrival.circleEntered || arrival.perpendicularPassed),
                    kAutonomous};
    fields[kXte] = {kValid, kValid, xte, steer, kNauticalMiles, kAutonomous};
    fields[kHsc] = {bearing.trueText, kTrue, bearing.magneticText, kMagnetic};
    return fields;
}

}  // namespace

SentenceChoice SentencesIn(const QString& names) {
    SentenceChoice choice{};
    std::ranges::transform(kSentenceNames, choice.begin(), [&names](const char* name) { return names.contains(name); });
    return choice;
}

QByteArray SentenceBlock(const ActiveRoute& route, const SteeringSnapshot& now, const SentenceChoice& choice) {
    const auto fields = Fields(route, now);
    QString block;
    for (int sentence = 0; sentence < kSentenceCount; ++sentence) {
        if (!choice[sentence]) continue;
        const QString body = QString(kTalker) + kSentenceNames[sentence] + ',' + fields[sentence].join(',');
        block += body + QString::asprintf("*%02X", navigation::Checksum(body)) + kLineEnd;
    }
    return text::Encode(block + now.forwarded + kLineEnd);
}

}  // namespace zarvo::routes
