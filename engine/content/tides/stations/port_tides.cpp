/*
 * Predicts heights and the day's high and low waters for a port, straight from its own constants
 * or by correcting a standard port's extremes with a secondary port's differences. For a secondary
 * port, MovedExtremes pairs each standard extreme with the result of ApplyDifferences; a series
 * stretches the standard curve over these pairs, while the day's list keeps just the moved side.
 * Each prediction builds one PortDay, and times are seconds from its local midnight, negative for
 * the day before.
 */
#include "engine/content/tides/stations/port_tides.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/content/fault.h"
#include "engine/content/tides/stations/station_fields.h"

namespace zarvo::engine::tides {
namespace {

constexpr float kHalfDay = kDay / 2.0f;

// Outside x1 to x2 the line runs on and is not clamped, so a tide beyond springs or neaps still
// gets a difference.
float Between(float x, float x1, float y1, float x2, float y2) {
    Require(x1 != x2, Fault::DivisionByZero);
    return y1 + (x - x1) * (y2 - y1) / (x2 - x1);
}

// Works on a twelve-hour circle: the difference runs from the first value to the second across the
// gap, then back to the first over the rest. With 600 s at 01:00 and 1200 s at 07:00, a tide at
// 10:00 is 32400 s on, past the gap of 21600, and gets 900 s.
Given InterpolateTimeDifference(const TimeDifference& given, std::int32_t time) {
    if (!given.time1 || !given.difference1 || !given.time2 || !given.difference2) return std::nullopt;
    const float gap = *given.time2 - *given.time1;
    float since = static_cast<float>(time) - *given.time1;
    // Floor, unlike a cut toward zero, also brings times before midnight into the range from 0 to
    // half a day.
    since -= kHalfDay * std::floor(since / kHalfDay);
    return since < gap ? Between(since, 0, *given.difference1, gap, *given.difference2)
                       : Between(since, gap, *given.difference2, kHalfDay, *given.difference1);
}

/// The two levels through whose differences the line for that kind of extreme runs. A port that is given at springs
/// only has one line through both spring levels.
std::pair<Level, Level> LevelsFor(const Levels& differences, Kind kind) {
    if (differences[kHighSprings] && differences[kLowSprings] && !differences[kHighNeaps] && !differences[kLowNeaps]) {
        return {kHighSprings, kLowSprings};
    }
    return kind == Kind::HighWater ? std::pair(kHighSprings, kHighNeaps) : std::pair(kLowNeaps, kLowSprings);
}

// Springs of 5.0 m with +0.5 and neaps of 4.0 m with +0.3 give a high water of 4.5 m a rise of
// 0.4.
Given HeightDifference(const DifferencePort& port, const TideExtreme& extreme) {
    const Levels& levels = port.standard.levels;
    const Levels& differences = port.secondary->heights;
    const auto [a, b] = LevelsFor(differences, extreme.kind);
    if (!levels[a] || !levels[b] || !differences[a] || !differences[b]) return std::nullopt;
    return Between(extreme.height, *levels[a], *differences[a], *levels[b], *differences[b]);
}

std::int32_t LargestTimeDifference(const SecondaryDifferences& secondary) {
    float largest = 0;
    for (const TimeDifference& given : {secondary.highWater, secondary.lowWater}) {
        largest = std::max({largest, std::abs(given.difference1.value_or(0)), std::abs(given.difference2.value_or(0))});
    }
    return Truncated<std::int32_t>(largest);
}

/// The standard port's extremes that the secondary port has from well before the day until well after a time.
std::vector<MovedExtreme> MovedExtremes(const DifferencePort& port, PortDay& day, std::int32_t until) {
    constexpr std::int32_t kLongestTide = 36 * kHour;
    // A tide can move either way, so the search widens on both sides; without that, tides that
    // move into the span would be lost.
    const std::int32_t margin = LargestTimeDifference(*port.secondary) + kLongestTide;
    std::vector<MovedExtreme> moved;
    for (const TideExtreme& extreme : day.ExtremesBetween(-margin, until + margin)) {
        moved.push_back({extreme, ApplyDifferences(port, day.Midnight(), extreme)});
    }
    return moved;
}

std::vector<TideSample> SecondaryHeightSeries(const DifferencePort& port, PortDay& day, const SeriesRequest& request) {
    const std::vector<MovedExtreme> extremes = MovedExtremes(port, day, request.At(request.count));
    // One extreme without its corrections fails the whole series, whereas PortExtremesOfDay just
    // leaves it out.
    for (const MovedExtreme& extreme : extremes) Require(extreme.own.kind != Kind::NoTide, Fault::NoData);
    const DerivedCurve curve(extremes, [&day](std::int32_t time) { return day.HeightAt(time); });
    std::vector<TideSample> samples;
    samples.reserve(static_cast<std::size_t>(request.count));
    for (int i = 0; i < request.count; ++i) {
        samples.push_back(HeightSample(request.At(i) % kDay, curve.HeightAt(request.At(i))));
    }
    return samples;
}

}  // namespace

TideExtreme ApplyDifferences(const DifferencePort& port, Instant midnight, TideExtreme extreme) {
    if (extreme.kind == Kind::NoTide) return extreme;
    const SecondaryDifferences& secondary = *port.secondary;
    const TimeDifference& times = extreme.kind == Kind::HighWater ? secondary.highWater : secondary.lowWater;
    const Given delay =
        secondary.varyWithTimeOfDay ? InterpolateTimeDifference(times, extreme.time) : times.difference1;
    const Given rise = HeightDifference(port, extreme);
    if (!delay || !rise) return {};

    extreme.time = Truncated<std::int32_t>(static_cast<float>(extreme.time) + *delay);
    // The standard port's constants were built for the month of midnight, so that month's change
    // is taken off, and the one for the month of the moved tide is added. From midnight on 31
    // January, a tide moved to 90000 s falls on 1 February: January's goes, February's comes.
    const Given standardSeason = port.standard.seasonalChange.In(MonthOf(midnight));
    const Given ownSeason = secondary.seasonalChange.In(MonthOf(midnight + extreme.time));
    if (!standardSeason || !ownSeason) return {};
    extreme.height += *rise - *standardSeason + *ownSeason;
    return extreme;
}

std::vector<TideSample> PortHeightSeries(const DifferencePort& port, const SeriesRequest& request) {
    PortDay day(port.standard, request.midnight, request.start);
    return port.secondary ? SecondaryHeightSeries(port, day, request) : day.HeightSeries(request);
}

std::vector<TideSample> PortExtremesOfDay(const DifferencePort& port, Instant midnight) {
    PortDay day(port.standard, midnight, 0);
    std::vector<TideExtreme> extremes;
    if (port.secondary) {
        for (const MovedExtreme& moved : MovedExtremes(port, day, kDay)) extremes.push_back(moved.own);
    } else {
        extremes = day.ExtremesOfDay();
    }
    std::vector<TideSample> samples;
    for (const TideExtreme& extreme : extremes) {
        if (extreme.kind != Kind::NoTide && IsWithinDay(extreme.time)) {
            samples.push_back({extreme.kind, SecondsToPackedTime(extreme.time), extreme.height});
        }
    }
    return samples;
}

}  // namespace zarvo::engine::tides
