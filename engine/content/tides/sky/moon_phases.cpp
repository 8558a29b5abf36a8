// The phase series is that of Meeus, Astronomical Algorithms, chapter 49.
#include "engine/content/tides/sky/moon_phases.h"

#include <algorithm>
#include <cmath>

#include "engine/content/tides/degrees.h"

namespace zarvo::engine::tides {
namespace {

// Quarter 0 is the new moon of 6 January 2000.
constexpr Instant kFirstMeanQuarter = kYear2000 + 483638;
// A quarter of the mean lunation of 29.530588861 days, in seconds.
constexpr Instant kMeanQuarterLength = 637861;
// Number 2523 is lunation 630.75, a last quarter in early January 2051. Both searches stop at this
// number or at 0.
constexpr Instant kLastQuarter = 2523;

// A term's size depends on the kind of phase, hence three coefficients. Terms with the sun's
// anomaly may also be scaled by a power of the orbit's eccentricity factor.
struct PeriodicTerm {
    int moon, sun, latitude, node;  // the multiples of M', M, F and the node in the argument
    int eccentricityPower;
    int newMoon, fullMoon, quarter;  // in 0.00001 day
};

// A zero coefficient leaves a term out for that kind of phase. So the argument M' + 2M can stand
// twice, with different powers for the quarters and for new and full moon.
constexpr PeriodicTerm kPeriodicTerms[] = {
    {1, 0, 0, 0, 0, -40720, -40614, -62801},
    {0, 1, 0, 0, 1, 17241, 17302, 17172},
    {2, 0, 0, 0, 0, 1608, 1614, 862},
    {0, 0, 2, 0, 0, 1039, 1043, 804},
    {1, -1, 0, 0, 1, 739, 734, 454},
    {1, 1, 0, 0, 1, -514, -515, -1183},
    {0, 2, 0, 0, 2, 208, 209, 204},
    {1, 0, -2, 0, 0, -111, -111, -180},
    {1, 0, 2, 0, 0, -57, -57, -70},
    {2, 1, 0, 0, 1, 56, 56, 27},
    {3, 0, 0, 0, 0, -42, -42, -40},
    {0, 1, 2, 0, 1, 42, 42, 32},
    {0, 1, -2, 0, 1, 38, 38, 32},
    {2, -1, 0, 0, 1, 24, 24, -34},  // the book has -24; the difference is less than a minute
    {0, 0, 0, 1, 0, -17, -17, -17},
    {1, 2, 0, 0, 0, -7, -7, 0},
    {1, 2, 0, 0, 2, 0, 0, -28},
    {2, 0, -2, 0, 0, 4, 4, 2},
    {0, 3, 0, 0, 0, 4, 4, 3},
    {1, 1, -2, 0, 0, 3, 3, 3},
    {2, 0, 2, 0, 0, 3, 3, 4},
    {1, 1, 2, 0, 0, -3, -3, -4},
    {1, -1, 2, 0, 0, 3, 3, 2},
    {1, -1, -2, 0, 0, -2, -2, -5},
    {3, 1, 0, 0, 0, -2, -2, -2},
    {4, 0, 0, 0, 0, 2, 2, 0},
    {1, -2, 0, 0, 0, 0, 0, 4},
};

struct PlanetaryTerm {
    double amplitude;  // in 0.000001 day
    double atStart, perLunation;
    double perCenturySquared = 0;
};

constexpr PlanetaryTerm kPlanetaryTerms[] = {
    {325, 299.77, 0.107408, -0.009173},
    {165, 251.88, 0.016321},
    {164, 251.83, 26.651886},
    {126, 349.42, 36.412478},
    {110, 84.66, 18.206239},
    {62, 141.74, 53.303771},
    {60, 207.14, 2.453732},
    {56, 154.84, 7.306860},
    {47, 34.52, 27.261239},
    {42, 207.19, 0.121824},
    {40, 291.34, 1.844379},
    {37, 161.72, 24.198154},
    {35, 239.56, 25.513099},
    {23, 331.55, 3.592518},
};

// Days from 2000-01-01 00:00 in dynamical time.
double DynamicalDays(double lunations, MoonPhase phase) {
    // Centuries since 2000, there being about 1236.85 lunations in one.
    const double t = lunations / 1236.85;
    const double t2 = t * t;
    // Allows for the slow decrease of the eccentricity of the earth's orbit. It is 1 at lunation
    // 0.
    const double e = 1 - 0.002516 * t - 0.0000074 * t2;
    const double sun = 2.5534 + 29.1053567 * lunations - (0.0000014 + 0.00000011 * t) * t2;
    const double moon = 201.5643 + 385.81693528 * lunations + (0.0107582 + 0.00001238 * t - 0.000000058 * t2) * t2;
    const double latitude = 160.7108 + 390.67050284 * lunations - (0.0016118 + 0.00000227 * t - 0.000000011 * t2) * t2;
    const double node = 124.7746 - 1.56375588 * lunations + (0.0020672 + 0.00000215 * t) * t2;

    // The mean phase, to which the sums below add their corrections. Lunation 0 gives 5.59766
    // days, the same moment as kFirstMeanQuarter.
    double days = 5.59766 + 29.530588861 * lunations + (0.00015437 - 0.00000015 * t + 0.00000000073 * t2) * t2;
    for (const PeriodicTerm& term : kPeriodicTerms) {
        int coefficient = term.quarter;
        if (BringsSprings(phase)) coefficient = phase == MoonPhase::NewMoon ? term.newMoon : term.fullMoon;
        days += 1e-5 * coefficient * std::pow(e, term.eccentricityPower) *
                Sin(term.moon * moon + term.sun * sun + term.latitude * latitude + term.node * node);
    }
    if (!BringsSprings(phase)) {
        // Needed for the two quarters alone, and with opposite signs: it delays the first when
        // positive and advances the last.
        const double w = 0.00306 - 0.00038 * e * Cos(sun) + 0.00026 * Cos(moon) +
                         0.00002 * (Cos(moon + sun) - Cos(moon - sun) + Cos(2 * latitude));
        days += phase == MoonPhase::FirstQuarter ? w : -w;
    }
    for (const PlanetaryTerm& term : kPlanetaryTerms) {
        days += 1e-6 * term.amplitude * Sin(term.atStart + term.perLunation * lunations + term.perCenturySquared * t2);
    }
    return days;
}

// The number must not be negative, or the remainder would name no phase. The order of MoonPhase
// matters too: number 6 leaves 2, a full moon, at lunation 1.5.
MoonQuarter Quarter(Instant number) {
    const auto phase = static_cast<MoonPhase>(number % 4);
    const double days = DynamicalDays(static_cast<double>(number) / 4, phase);
    // The days run from midnight but the centuries from noon, hence the half day.
    const double centuries = (days - 0.5) / kDaysPerCentury;
    // Seconds by which dynamical time is ahead of universal time, 65 at the 2000 epoch.
    // Subtracting it gives the universal time that MoonQuarter promises.
    const double earthLag = 102 + (102 + 25.3 * centuries) * centuries + 37 * (centuries - 1);
    return {kYear2000 + std::llround(days * kDay - earthLag), phase};
}

// Guesses by mean quarters, from which the true ones stray by less than a day. The bias puts the
// start safely on the far side: 3.5 mean quarters after the first, the forward search starts at 2
// and the backward one at 5. The clamp keeps the number within the series.
Instant QuarterNear(Instant instant, int bias) {
    return std::clamp<Instant>((instant - kFirstMeanQuarter) / kMeanQuarterLength + bias, 0, kLastQuarter);
}

// The same offset serves both ways, into universal time for the search and out of it for the
// answer. The date is checked before any search.
LocalMoonPhase FindMoonPhase(std::int32_t offset, DateTimePair when, MoonQuarter (*find)(Instant)) {
    CheckPredictionDate(when.date);
    const MoonQuarter quarter = find(DateTimeToSeconds(offset, when.date, when.time));
    return {SecondsToDateTime(offset, quarter.instant), quarter.phase};
}

}  // namespace

MoonQuarter NextMoonPhase(Instant instant) {
    for (Instant number = QuarterNear(instant, -1);; ++number) {
        const MoonQuarter quarter = Quarter(number);
        // At the end of the range the last quarter is returned even if it is not after the
        // instant; without that test the loop would not end.
        if (quarter.instant > instant || number == kLastQuarter) return quarter;
    }
}

MoonQuarter PreviousMoonPhase(Instant instant) {
    for (Instant number = QuarterNear(instant, 2);; --number) {
        const MoonQuarter quarter = Quarter(number);
        // Number 0 ends the search likewise, even if it is not before the instant.
        if (quarter.instant < instant || number == 0) return quarter;
    }
}

LocalMoonPhase NextMoonPhase(std::int32_t offset, DateTimePair when) {
    // The parameter type of FindMoonPhase picks the overload that takes an Instant.
    return FindMoonPhase(offset, when, NextMoonPhase);
}

LocalMoonPhase PreviousMoonPhase(std::int32_t offset, DateTimePair when) {
    return FindMoonPhase(offset, when, PreviousMoonPhase);
}

}  // namespace zarvo::engine::tides
