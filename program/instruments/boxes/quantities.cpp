#include "program/instruments/boxes/quantities.h"

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/distance_units.h"
#include "program/model/common/units.h"
#include "program/model/common/words.h"

namespace zarvo::instruments {
namespace {

using common::NormaliseAngle;
using common::Wording;
using text::Fixed;

constexpr double kWholeMilesFrom = 10, kLargestVariation = 70;
constexpr int kHourMinuteLength = 5, kWithSecondsLength = 8;  // "hh:mm" and "hh:mm:ss"
constexpr int kTimeInUtcText = 6;

// A text that is left out stays as it was.
struct Shown {
    std::optional<QString> value, unit;
    bool unitMatters = false;  // a change of it asks for a full refresh
};

constexpr Wording kNoRoute = QT_TR_NOOP("No route   "), kNoData = QT_TR_NOOP("No data    "),
                  kNoWind = QT_TR_NOOP("No wind    "), kNoCompass = QT_TR_NOOP("No compass "),
                  kNoSounder = QT_TR_NOOP("No sounder "), kNoLog = QT_TR_NOOP("No log     ");

// The text stands on the second line of the value label.
Shown Missing(Wording what) { return {"\r\n" + QString(what), ""}; }
bool IsMissing(const QString& value) { return value.startsWith(u'\r'); }
Shown NoRoute() { return Missing(kNoRoute); }

QString Degrees(int angle) { return QString::number(angle) + common::kDegreeSign; }
Shown Knots(double speed) { return {Fixed(speed, 1), " Kt"}; }
Shown Course(const Readings& r, double course) {
    return {
        Degrees(r.magnetic ? NormaliseAngle(text::RoundToInt(course - r.variationDegrees)) : text::RoundToInt(course)),
        ""};
}
Shown Course(const Readings& r, const QString& course) {
    return text::ParseNumber(course) ? Course(r, text::LeadingNumber(course)) : Shown{course + common::kDegreeSign, ""};
}

Shown Distance(const Readings& r, double miles, const char* common::LargeUnit::* name, bool alwaysTenths = false) {
    const common::UnitPair* units = common::UnitsOf(r.distanceUnit);
    if (units == nullptr) return {};
    const auto& [large, small] = *units;
    if (small != nullptr && miles < common::kSmallUnitBelow)
        return {Fixed(miles * small->perNm, 0), small->inBox, true};
    const bool hundredths = miles < common::kSmallUnitBelow, tenths = alwaysTenths || miles < kWholeMilesFrom;
    return {Fixed(miles * large->perNm, hundredths ? 2 : tenths ? 1 : 0), large->*name, true};
}

Shown DistanceTo(const Readings& r, const WayTo& way, const char* common::LargeUnit::* name) {
    return r.routeCount == 0 ? NoRoute() : Distance(r, way.distance, name);
}

bool OnALeg(const Readings& r) { return r.routeCount != 0 && (r.nextPoint != 1 || r.onDirectLine); }

Shown CrossTrackError(const Readings& r) {
    if (!OnALeg(r)) return {""};
    if (!r.xteMargin) return {tr("Cross track error not activated"), "", true};
    if (std::abs(r.xte) < *r.xteMargin) return {tr("XTE is within    your safety margin"), "", true};
    return Distance(r, std::abs(r.xte), &common::LargeUnit::inBox, true);
}

// Without way there are only dashes.
bool HasTime(const QString& time) { return !time.isEmpty() && time.front().isDigit(); }

Shown TimeTo(const Readings& r, const WayTo& way) {
    if (r.routeCount == 0) return NoRoute();
    return {way.time, !HasTime(way.time) ? "" : way.inHours ? "h" : "min", true};
}

QString WithoutLeadingZero(const QString& time) { return time.mid(time.startsWith(u'0') ? 1 : 0); }

Shown Arrival(const Readings& r, const WayTo& way) {
    if (r.routeCount == 0) return NoRoute();
    if (!HasTime(way.arrival)) return {way.arrival, "", true};
    const QString days = way.days > 0 ? QString::number(way.days) + "d-" : QString();
    if (!r.twelveHours) return {days + way.arrival, "", true};
    const QTime time = QTime::fromString(way.arrival, "HH:mm");
    return {days + time.toString("h:mm AP").section(' ', 0, 0), time.toString("AP"), true};
}

Shown WindAngle(const Readings& r, int Wind::* angle) {
    if (!r.wind) return Missing(kNoWind);
    return {Degrees(std::abs(*r.wind.*angle)), r.wind->fromPort ? "P" : "St"};
}

Shown WindSpeed(const Readings& r, float Wind::* speed) {
    if (!r.wind) return Missing(kNoWind);
    return r.windInMs ? Shown{Fixed(*r.wind.*speed * common::kMsPerKnot, 1), "m/s"} : Knots(*r.wind.*speed);
}

// Where the true wind comes from, 0 to 359; nothing when neither a compass nor the course tells where the bow points.
std::optional<int> TrueWindDirection(const Readings& r, const Wind& wind) {
    if (!r.hasHeading && r.sog < 1) return std::nullopt;
    return NormaliseAngle((r.hasHeading ? r.trueHeading : r.cog) + wind.trueAngle);
}

Shown Beaufort(const Readings& r) {
    static constexpr int kPointsUpTo[] = {11,  33,  56,  79,  100, 123, 144, 167, 191,
                                          214, 237, 259, 282, 305, 328, 351, 360};
    static constexpr int kForcesUpTo[] = {0, 3, 6, 10, 16, 21, 27, 33, 40, 47, 55, 63};  // knots
    if (!r.wind) return Missing(kNoWind);
    const QString force =
        QString::number(std::ranges::lower_bound(kForcesUpTo, text::RoundToInt(r.wind->trueSpeed)) - kForcesUpTo);
    const std::optional<int> direction = TrueWindDirection(r, *r.wind);
    if (!direction) return {force};
    const QStringList points = tr("  N|NNE| NE|ENE|  E|ESE| SE|SSE|  S|SSW| SW|WSW|  W|WNW| NW|NNW|  N").split('|');
    return {points.value(std::ranges::lower_bound(kPointsUpTo, *direction) - kPointsUpTo) + " - " + force};
}

Shown Variation(const Readings& r) {
    const double size = std::abs(r.variation);
    return {size > kLargestVariation ? "" : Fixed(size, 1) + common::kDegreeSign + u' ' + r.variationSide, ""};
}

Shown LocalTime(const Readings& r) {
    return {r.twelveHours ? WithoutLeadingZero(r.localTime.toString("hh:mm:ss AP").left(kWithSecondsLength))
                          : r.localTime.toString("HH:mm:ss"),
            "", true};
}

Shown UtcTime(const Readings& r) {
    if (!r.utcText) return {tr("UTC requires a GPS connection"), "", true};
    return {r.utcText->mid(kTimeInUtcText, kHourMinuteLength), "utc", true};
}

struct Row {
    Quantity quantity;
    Wording title;  // {n} is the next route point, {m} the one before it if the leg begins there
    Shown (*show)(const Readings&);
};

using R = const Readings&;
// clang-format off
constexpr Row kRows[] = {
    {kWaterSpeed, QT_TR_NOOP("BoatSpeed"), [](R r) { return r.waterSpeed ? Knots(*r.waterSpeed) : Missing(kNoLog); }},
    {kGroundSpeed, QT_TR_NOOP("Speed over ground"), [](R r) { return Knots(r.sog); }},
    {kHeading, QT_TR_NOOP("Heading"),
     [](R r) { return r.hasHeading ? Shown{Degrees(r.heading), ""} : Missing(kNoCompass); }},
    {kGroundCourse, QT_TR_NOOP("Course over ground"), [](R r) { return Course(r, r.cog); }},
    {kDistanceToPoint, QT_TR_NOOP("Distance RP - {n}"),
     [](R r) { return DistanceTo(r, r.toPoint, &common::LargeUnit::inPointBox); }},
    {kBearingToPoint, QT_TR_NOOP("Bearing RP - {n}"),
     [](R r) { return r.routeCount == 0 ? NoRoute() : Course(r, r.bearingToPoint); }},
    {kCrossTrackError, QT_TR_NOOP("XTE: RP {m}- {n}"), CrossTrackError},
    {kCourseLine, QT_TR_NOOP("Course line {m}- {n}"),
     [](R r) { return OnALeg(r) ? Course(r, r.courseLine) : Shown{""}; }},
    {kNextCourse, QT_TR_NOOP("Course after next RP"), [](R r) {
         return r.routeCount != 0 && r.nextPoint != r.routeCount ? Course(r, r.nextCourse) : Missing(kNoData); }},
    {kTimeToPoint, QT_TR_NOOP("Time to RP - {n}"), [](R r) { return TimeTo(r, r.toPoint); }},
    {kArrivalAtPoint, QT_TR_NOOP("ETA RP - {n}"), [](R r) { return Arrival(r, r.toPoint); }},
    {kTimeToDestination, QT_TR_NOOP("Time destination"), [](R r) { return TimeTo(r, r.toDestination); }},
    {kArrivalAtDestination, QT_TR_NOOP("ETA destination"), [](R r) { return Arrival(r, r.toDestination); }},
    {kApparentWindAngle, QT_TR_NOOP("App Wind Angle"), [](R r) { return WindAngle(r, &Wind::apparentAngle); }},
    {kTrueWindAngle, QT_TR_NOOP("True Wind Angle"), [](R r) { return WindAngle(r, &Wind::trueAngle); }},
    {kApparentWindSpeed, QT_TR_NOOP("App Wind Speed"), [](R r) { return WindSpeed(r, &Wind::apparentSpeed); }},
    {kTrueWindSpeed, QT_TR_NOOP("True Wind Speed"), [](R r) { return WindSpeed(r, &Wind::trueSpeed); }},
    {kDepth, QT_TR_NOOP("Depth"), [](R r) {
         return r.depth ? Shown{Fixed(*r.depth, 1), r.depthInMetres ? " m" : " F"} : Missing(kNoSounder); }},
    {kDistanceToDestination, QT_TR_NOOP("Distance destination"),
     [](R r) { return DistanceTo(r, r.toDestination, &common::LargeUnit::inBox); }},
    {kBeaufort, QT_TR_NOOP("Wind Beaufort"), Beaufort},
    {kMagneticVariation, QT_TR_NOOP("Mag variation"), Variation},
    {kLocalTime, QT_TR_NOOP("Local time"), LocalTime},
    {kUtcTime, QT_TR_NOOP("UTC time"), UtcTime},
    {kBlank, "", [](R) { return Shown{"", ""}; }},
};
// clang-format on

}  // namespace

void WriteTitles(const Readings& r, DataBoxTypes& types) {
    const QString legStart = r.onDirectLine ? QString() : QString::number(r.nextPoint - 1) + u' ';
    for (const Row& row : kRows)
        types[row.quantity].title =
            QString(row.title).replace("{n}", QString::number(r.nextPoint)).replace("{m}", legStart);
    if (!OnALeg(r)) types[kCrossTrackError].title = tr("No XTE calculated");
    if (r.twelveHours && GetLanguage() == Language::English) types[kLocalTime].title += " - Am/Pm";
}

bool WriteValues(const Readings& r, DataBoxTypes& types) {
    bool layoutChanged = false;
    for (const Row& row : kRows) {
        const Shown shown = row.show(r);
        DataBoxTypeRecord& type = types[row.quantity];
        if (shown.value) layoutChanged |= IsMissing(std::exchange(type.value, *shown.value)) != IsMissing(*shown.value);
        if (shown.unit && std::exchange(type.unit, *shown.unit) != *shown.unit) layoutChanged |= shown.unitMatters;
    }
    return layoutChanged;
}

}  // namespace zarvo::instruments
