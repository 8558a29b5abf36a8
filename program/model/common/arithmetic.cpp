#include "program/model/common/arithmetic.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "platform/core/text.h"

namespace zarvo::common {
namespace {

constexpr double kTwoPi = 2 * kPi;
constexpr double kCourseOfEqualPoints = 0.0000001;
constexpr float kNoWayKnots = 0.1F;
constexpr float kNoWayMinutes = 10;

// A position in radians. The formulas count longitude west positive.
struct Radians {
    explicit Radians(Position position) : Radians(position.lon, position.lat) {}
    Radians(double lon, double lat)
        : lambda(-(lon / kMicroPerDegree) * kDegreesToRadians), phi(lat / kMicroPerDegree * kDegreesToRadians) {}

    double lambda;
    double phi;
};

double Square(double x) { return x * x; }

double ShortWayDifference(double a, double b) {
    if (std::abs(a - b) > kHalfCircle) {
        if (a < kHalfCircle) a += kFullCircle;
        if (b < kHalfCircle) b += kFullCircle;
    }
    return a - b;
}

// Turns an offset of the north-east quadrant into another one. Working quadrant by quadrant keeps
// the four cardinal directions exact.
QPointF IntoQuadrant(int quadrant, double sine, double cosine) {
    switch (quadrant % 4) {
        case 0: return {sine, -cosine};
        case 1: return {cosine, sine};
        case 2: return {-sine, cosine};
        default: return {-cosine, -sine};
    }
}

}  // namespace

double ArcSin(double x) { return std::asin(std::clamp(x, -1.0, 1.0)); }

double ArcCos(double x) { return std::acos(std::clamp(x, -1.0, 1.0)); }

int NormaliseAngle(int degrees) { return (degrees % kFullCircle + kFullCircle) % kFullCircle; }

int AngleDifference(double a, double b) { return text::RoundToInt(std::abs(ShortWayDifference(a, b))); }

int SignedAngleDifference(double a, double b) { return text::RoundToInt(ShortWayDifference(a, b)); }

double FloatMod(double x, double y) {
    if (y == 0) return 0;
    return x >= 0 ? x - y * std::floor(x / y) : x + y * (std::floor(-x / y) + 1);
}

ScreenLeg ScreenBearing(QPoint from, QPoint to) {
    const double right = static_cast<double>(to.x()) - from.x();
    const double up = static_cast<double>(from.y()) - to.y();
    return {NormaliseAngle(text::RoundToInt(std::atan2(right, up) * kRadiansToDegrees)),
            static_cast<float>(std::hypot(right, up))};
}

QPoint PolarOffset(int bearing, double length) {
    bearing = NormaliseAngle(bearing);
    length = std::max(length, 0.0);
    const double angle = static_cast<float>(bearing % kRightAngle * kPi / kHalfCircle);
    const QPointF offset = IntoQuadrant(bearing / kRightAngle, static_cast<float>(std::sin(angle) * length),
                                        static_cast<float>(std::cos(angle) * length));
    return {text::RoundToInt(offset.x()), text::RoundToInt(offset.y())};
}

double GreatCircleAngle(Position from, Position to) {
    const Radians a(from);
    const Radians b(to);
    const double haversine = Square(std::sin((a.lambda - b.lambda) / 2)) * std::cos(a.phi) * std::cos(b.phi) +
                             Square(std::sin((a.phi - b.phi) / 2));
    return 2 * ArcSin(std::sqrt(std::max(haversine, 0.0)));
}

double MilesBetween(Position from, Position to) {
    const double angle = GreatCircleAngle(from, to);
    return angle == 0 ? kLeastDistance : angle * kRadiansToNm;
}

int Leg::WholeCourse() const { return NormaliseAngle(text::RoundToInt(course)); }

Leg CourseDistance(Position from, Position to) {
    const double angle = GreatCircleAngle(from, to);
    if (angle == 0) return {kLeastDistance, kCourseOfEqualPoints};

    const Radians a(from);
    const Radians b(to);
    const double east = std::sin(a.lambda - b.lambda) * std::cos(b.phi);
    const double north =
        std::cos(a.phi) * std::sin(b.phi) - std::sin(a.phi) * std::cos(b.phi) * std::cos(a.lambda - b.lambda);
    const double course = std::atan2(east, north) * kRadiansToDegrees;
    return {angle * kRadiansToNm, course > 0 ? course : course + kFullCircle};
}

Position DestinationPoint(Position start, double course, double distance) {
    ReckonedPlace place;
    place.Advance(start, course, distance);
    return place.Rounded();
}

Position ReckonedPlace::Rounded() const { return {text::RoundToInt(lon_), text::RoundToInt(lat_)}; }

void ReckonedPlace::Advance(Position from, double course, double distance) {
    if (from != Rounded()) {
        lon_ = from.lon;
        lat_ = from.lat;
    }
    const Radians a(lon_, lat_);
    const double direction = course * kDegreesToRadians;
    const double angle = distance * kNmToRadians;
    const double phi =
        ArcSin(std::sin(a.phi) * std::cos(angle) + std::cos(a.phi) * std::sin(angle) * std::cos(direction));
    double lambda = a.lambda;
    if (std::cos(phi) != 0) {
        const double change = ArcSin(std::sin(direction) * std::sin(angle) / std::cos(phi));
        lambda = FloatMod(a.lambda - change + kPi, kTwoPi) - kPi;
    }
    lon_ = -lambda * kRadiansToDegrees * kMicroPerDegree;
    lat_ = phi * kRadiansToDegrees * kMicroPerDegree;
}

TimedLeg CourseDistanceTime(Position from, Position to, float knots) {
    const Leg leg = CourseDistance(from, to);
    const auto distance = static_cast<float>(leg.distance);
    return {leg.WholeCourse(), distance, knots <= kNoWayKnots ? kNoWayMinutes : distance / knots * kMinutesPerHour};
}

HoursMinutes MinutesToHoursMinutes(float minutes) {
    const int hours = text::RoundToInt(minutes) / kMinutesPerHour;
    return {hours, minutes - kMinutesPerHour * static_cast<float>(hours)};
}

}  // namespace zarvo::common
