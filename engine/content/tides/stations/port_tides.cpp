#include "engine/content/tides/stations/port_tides.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/content/fault.h"
#include "engine/content/tides/stations/station_fields.h"

namespace zarvo::engine::tides {
namespace {

constexpr float kHalfDay = kDay / 2.0f;

float Between(float x, float x1, float y1, float x2, float y2) {
    Require(x1 != x2, Fault::DivisionByZero);
    return y1 + (x - x1) * (y2 - y1) / (x2 - x1);
}

Given InterpolateTimeDifference(const TimeDifference& given, std::int32_t time) {
    if (!given.time1 || !given.difference1 || !given.time2 || !given.difference2) return std::nullopt;
    const float gap = *given.time2 - *given.time1;
    float since = static_cast<float>(time) - *given.time1;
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

Given HeightDifference(const DifferencePort& port, const PortExtreme& extreme) {
    const Levels& levels = port.standard.levels;
    const Levels& differences = port.secondary->heights;
    const auto [a, b] = LevelsFor(differences, extreme.kind);
    if (!levels[a] || !levels[b] || !differences[a] || !differences[b]) return std::nullopt;
    return Between(extreme.height, *levels[a], *differences[a], *levels[b], *differences[b]);
}

/// The standard port's extremes before and after a time, and the secondary port's for them.
class Bracket {
public:
    Bracket(const DifferencePort& port, PortDay& day, std::int32_t time) : port_(port), day_(day) {
        BracketingExtremes(time);
    }

    void MoveTo(std::int32_t time) {
        if (time < next_.time) return;
        const PortExtreme following = day_.NextExtreme(time + 2 * kHour);
        if (following.kind == next_.kind) return BracketingExtremes(time);  // the step went over an extreme
        Hold(next_, following);
    }

    /// Nothing when the secondary port's high and low water coincide.
    Given SecondaryHeightAt(std::int32_t time) const {
        if (ownPrevious_.time == ownNext_.time) return std::nullopt;
        const bool falling = previous_.kind == Kind::HighWater;
        const float stretch = std::abs(static_cast<float>(next_.time - previous_.time) /
                                       static_cast<float>(ownNext_.time - ownPrevious_.time));
        const auto sinceHighWater = static_cast<float>(time - (falling ? ownPrevious_ : ownNext_).time);
        const float height = day_.HeightAt(
            Truncated<std::int32_t>(static_cast<float>((falling ? previous_ : next_).time) + sinceHighWater * stretch));
        return Between(std::abs(height - next_.height), 0, ownNext_.height, std::abs(next_.height - previous_.height),
                       ownPrevious_.height);
    }

private:
    void BracketingExtremes(std::int32_t time) {
        for (const int hoursBack : {12, 24, 36}) {
            std::optional<PortExtreme> previous;
            PortExtreme next = day_.NextExtreme(time - hoursBack * kHour);
            for (; next.time < time; next = day_.NextExtreme(next.time + kHour)) previous = next;
            if (previous) return Hold(*previous, next);
        }
        throw ContentError(Fault::NoData);
    }

    void Hold(PortExtreme previous, PortExtreme next) {
        previous_ = previous;
        next_ = next;
        ownPrevious_ = ApplyDifferences(port_, day_.Midnight(), previous);
        ownNext_ = ApplyDifferences(port_, day_.Midnight(), next);
        Require(ownPrevious_.kind != Kind::NoTide && ownNext_.kind != Kind::NoTide, Fault::NoData);
    }

    const DifferencePort& port_;
    PortDay& day_;
    PortExtreme previous_, next_, ownPrevious_, ownNext_;
};

std::vector<TideSample> SecondaryHeightSeries(const DifferencePort& port, PortDay& day, const SeriesRequest& request) {
    Bracket bracket(port, day, request.start);
    std::vector<TideSample> samples;
    for (int i = 0; i < request.count; ++i) {
        const std::int32_t time = request.At(i);
        if (i > 0) bracket.MoveTo(time);
        if (const Given height = bracket.SecondaryHeightAt(time)) samples.push_back(HeightSample(time % kDay, *height));
    }
    Require(request.count == 0 || !samples.empty(), Fault::DivisionByZero);
    return samples;
}

std::int32_t LargestTimeDifference(const SecondaryDifferences& secondary) {
    float largest = 0;
    for (const TimeDifference& given : {secondary.highWater, secondary.lowWater}) {
        largest = std::max({largest, std::abs(given.difference1.value_or(0)), std::abs(given.difference2.value_or(0))});
    }
    return Truncated<std::int32_t>(largest);
}

}  // namespace

PortExtreme ApplyDifferences(const DifferencePort& port, Instant midnight, PortExtreme extreme) {
    if (extreme.kind == Kind::NoTide) return extreme;
    const SecondaryDifferences& secondary = *port.secondary;
    const TimeDifference& times = extreme.kind == Kind::HighWater ? secondary.highWater : secondary.lowWater;
    const Given delay =
        secondary.varyWithTimeOfDay ? InterpolateTimeDifference(times, extreme.time) : times.difference1;
    const Given rise = HeightDifference(port, extreme);
    if (!delay || !rise) return {};

    extreme.time = Truncated<std::int32_t>(static_cast<float>(extreme.time) + *delay);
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
    const std::int32_t margin = port.secondary ? LargestTimeDifference(*port.secondary) : 0;
    std::vector<TideSample> samples;
    for (PortExtreme extreme : PortDay(port.standard, midnight, 0).ExtremesAround(margin)) {
        if (port.secondary) extreme = ApplyDifferences(port, midnight, extreme);
        if (extreme.kind != Kind::NoTide && IsWithinDay(extreme.time)) {
            samples.push_back({extreme.kind, SecondsToPackedTime(extreme.time), extreme.height});
        }
    }
    return samples;
}

}  // namespace zarvo::engine::tides
