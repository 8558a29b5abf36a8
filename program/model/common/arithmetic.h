// Navigation arithmetic: angles, screen geometry and great circles.
//
// The Earth is a sphere on which one nautical mile is one minute of arc. Bearings are degrees
// clockwise from north; on the screen north is up and y grows downwards. Whole numbers are
// rounded with halves going to the even neighbour.
#pragma once

#include <QPoint>
#include <QPointF>

#include "platform/core/types.h"
#include "program/model/common/units.h"

namespace zarvo::common {

inline constexpr double kPi = 3.14159265358979;
inline constexpr double kDegreesToRadians = kPi / kHalfCircle;
inline constexpr double kRadiansToDegrees = kHalfCircle / kPi;
inline constexpr double kNmToRadians = kPi / (kHalfCircle * kMinutesPerDegree);
inline constexpr double kRadiansToNm = kHalfCircle * kMinutesPerDegree / kPi;

// What two equal positions count as apart, in nautical miles, so that callers can divide by it.
inline constexpr double kLeastDistance = 0.0001;

// Radians; the argument is clamped to -1..1.
double ArcSin(double x);
double ArcCos(double x);

// The angle folded into 0..359.
[[nodiscard]] int NormaliseAngle(int degrees);
inline int Reciprocal(int bearing) { return NormaliseAngle(bearing + kHalfCircle); }
// The difference of two bearings the short way round, 0..180.
int AngleDifference(double a, double b);
// a - b the short way round, -180..180.
int SignedAngleDifference(double a, double b);
// x modulo y, in 0..y for a positive y. A negative multiple of y gives y.
double FloatMod(double x, double y);

// Whether two pixels are at most, or less than, this far apart in both directions.
inline bool IsWithin(QPoint a, QPoint b, int pixels) {
    return qAbs(a.x() - b.x()) <= pixels && qAbs(a.y() - b.y()) <= pixels;
}
inline bool IsNearerThan(QPoint a, QPoint b, int pixels) { return IsWithin(a, b, pixels - 1); }

struct ScreenLeg {
    int bearing = 0;     // 0..359
    float distance = 0;  // pixels
};
ScreenLeg ScreenBearing(QPoint from, QPoint to);

// The pixel offset of any bearing and a length; a negative length counts as 0.
QPoint PolarOffset(int bearing, double length);

// The angular distance in radians, 0..pi.
double GreatCircleAngle(Position from, Position to);
// Nautical miles, never 0.
double MilesBetween(Position from, Position to);
inline double DistanceInNM(Position from, Position to) { return MilesBetween(from, to); }

struct Leg {
    double distance = 0;  // nautical miles, never 0
    double course = 0;    // initial true course, 0..360; due north is 360

    int WholeCourse() const;  // 0..359
};
Leg CourseDistance(Position from, Position to);

// The position reached on a great circle; degrees and nautical miles. Right while the longitude changes by less than
// 90 degrees; across the date line it wraps round.
Position DestinationPoint(Position start, double course, double distance);

// A place to fractions of a millionth of a degree, for a way that is reckoned in many small steps.
class ReckonedPlace {
public:
    Position Rounded() const;
    // As `DestinationPoint`. Where `from` is not this place, it begins there.
    void Advance(Position from, double course, double distance);

private:
    double lon_ = 0, lat_ = 0;  // millionths of a degree
};

struct TimedLeg {
    int course = 0;      // 0..359
    float distance = 0;  // nautical miles
    float minutes = 0;   // 10 when the boat makes no way
};
TimedLeg CourseDistanceTime(Position from, Position to, float knots);

struct HoursMinutes {
    int hours = 0;
    float minutes = 0;
};
// The hours are those of the rounded minutes, so the rest is -0.5..59.5.
HoursMinutes MinutesToHoursMinutes(float minutes);

}  // namespace zarvo::common
