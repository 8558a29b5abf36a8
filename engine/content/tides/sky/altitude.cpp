/*
 * Finds how high a body stands by taking its place among the stars, then turning that by the
 * observer's sidereal time into an hour angle. AltitudeAt joins the steps: sidereal time,
 * position, altitude. The moon is near enough that its place is shifted to the observer's spot on
 * the surface, while the sun's is left as seen from the earth's centre. Angles are in degrees
 * throughout, and time is a Julian day in universal time.
 */
#include "engine/content/tides/sky/altitude.h"

#include <algorithm>
#include <span>

#include "engine/content/tides/degrees.h"

namespace zarvo::engine::tides {
namespace {

// Julian days begin at noon, so this midnight ends in a half, while the 2000 epoch below is a noon
// and is whole.
constexpr double kJulianDayOf1970 = 2440587.5;
constexpr double kJulianDayOf2000 = 2451545;

// Degrees.
struct SkyPosition {
    double rightAscension;
    double declination;
};

// Degrees.
double LocalSiderealTime(double julianDay, double longitude) {
    // The last midnight, since the polynomial below holds for midnights. Day 2451545.3 gives
    // floor(2451544.8) + 0.5 = 2451544.5.
    const double midnight = std::floor(julianDay - 0.5) + 0.5;
    const double t = (midnight - kJulianDayOf2000) / kDaysPerCentury;
    const double atMidnight = (24110.54841 + (8640184.812866 + (0.093104 - 6.2e-6 * t) * t) * t) / kDay;
    // The stars turn slightly more than once in a solar day, hence the factor on the time since
    // midnight. East longitude adds to the angle.
    return WrapDegrees(360 * (atMidnight + (julianDay - midnight) * 1.0027379093) + longitude);
}

SkyPosition SunPosition(double julianDay) {
    const double days = julianDay - kJulianDayOf2000;
    const double anomaly = 357.528 + 0.9856003 * days;
    const double longitude = 280.46 + 0.9856474 * days + 1.915 * Sin(anomaly) + 0.02 * Sin(2 * anomaly);
    const double obliquity = 23.439 - 4e-7 * days;
    // Atan2 takes both parts so that the right ascension falls in the proper quadrant.
    return {Atan2(Cos(obliquity) * Sin(longitude), Cos(longitude)), Asin(Sin(obliquity) * Sin(longitude))};
}

struct LunarTerm {
    double amplitude, atStart, perCentury;
};

constexpr LunarTerm kLongitudeTerms[] = {{6.29, 134.9, 477198.85}, {-1.27, 259.2, -413335.38},
                                         {0.66, 235.7, 890534.23}, {0.21, 269.9, 954397.7},
                                         {-0.19, 357.5, 35999.05}, {-0.11, 186.6, 966404.05}};
constexpr LunarTerm kLatitudeTerms[] = {
    {5.13, 93.3, 483202.03}, {0.28, 228.2, 960400.87}, {-0.28, 318.3, 6003.18}, {-0.17, 217.6, -407332.2}};
constexpr LunarTerm kParallaxTerms[] = {
    {0.0518, 134.9, 477198.85}, {0.0095, 259.2, -413335.38}, {0.0078, 235.7, 890534.23}, {0.0028, 269.9, 954397.7}};

// The wave is passed in because longitude and latitude sum sines, but parallax sums cosines.
double SumOf(std::span<const LunarTerm> terms, double centuries, double (*wave)(double)) {
    double sum = 0;
    for (const LunarTerm& term : terms) {
        sum += term.amplitude * wave(term.atStart + term.perCentury * centuries);
    }
    return sum;
}

// As seen from the observer's place on the earth's surface.
SkyPosition MoonPosition(double julianDay, double observerLatitude, double siderealTime) {
    const double t = (julianDay - kJulianDayOf2000) / kDaysPerCentury;
    const double longitude = 218.32 + 481267.883 * t + SumOf(kLongitudeTerms, t, Sin);
    const double latitude = SumOf(kLatitudeTerms, t, Sin);
    // Distance in earth radii from the parallax: the mean 0.9508 degrees gives about 60.3.
    const double radii = 1 / Sin(0.9508 + SumOf(kParallaxTerms, t, Cos));
    const double across = Cos(latitude) * Sin(longitude);
    // The observer stands on a sphere of radius 1, and his place is subtracted from the moon's.
    // Without this the altitude could be wrong by about a degree. In y and z, 0.9175 and 0.3978
    // are the cosine and sine of the ecliptic's tilt.
    const double x = radii * Cos(latitude) * Cos(longitude) - Cos(observerLatitude) * Cos(siderealTime);
    const double y = radii * (0.9175 * across - 0.3978 * Sin(latitude)) - Cos(observerLatitude) * Sin(siderealTime);
    const double z = radii * (0.3978 * across + 0.9175 * Sin(latitude)) - Sin(observerLatitude);
    return {Atan2(y, x), Asin(z / std::hypot(x, y, z))};
}

double BodyAltitude(double declination, double hourAngle, double latitude) {
    // Rounding can carry the sum just past 1 when the body is overhead, and the arcsine would then
    // be NaN.
    return Asin(
        std::clamp(Sin(latitude) * Sin(declination) + Cos(latitude) * Cos(hourAngle) * Cos(declination), -1.0, 1.0));
}

}  // namespace

double SecondsToJulianDay(Instant instant) { return static_cast<double>(instant) / kDay + kJulianDayOf1970; }

Instant JulianDayToSeconds(double julianDay) { return static_cast<Instant>((julianDay - kJulianDayOf1970) * kDay); }

double AltitudeAt(double julianDay, const Observer& observer, Body body) {
    const double siderealTime = LocalSiderealTime(julianDay, observer.longitude);
    const SkyPosition position =
        body == Body::Sun ? SunPosition(julianDay) : MoonPosition(julianDay, observer.latitude, siderealTime);
    return BodyAltitude(position.declination, siderealTime - position.rightAscension, observer.latitude);
}

}  // namespace zarvo::engine::tides
