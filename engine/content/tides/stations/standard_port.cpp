/*
 * Turns a standard port's constants into a four-constituent curve for one day and finds heights
 * and extremes on it. BuildStandardPortBlock picks the values for the month and the moon's age
 * when a PortDay is made, and they stay fixed however far from the day it is asked. Queries go
 * from seconds after local midnight to harmonic time through the port's time shift, and extremes
 * come back the same way.
 */
#include "engine/content/tides/stations/standard_port.h"

#include <algorithm>

#include "engine/content/tides/sky/moon_phases.h"
#include "engine/content/tides/stations/station_fields.h"

namespace zarvo::engine::tides {
namespace {

constexpr std::size_t kMaxHighWaters = 3;

float Needed(Given value) {
    Require(value.has_value(), Fault::NoData);
    return *value;
}

Instant NearestSprings(Instant from, MoonQuarter (*find)(Instant)) {
    const MoonQuarter quarter = find(from);
    // Springs follow every second quarter, so when the first one found does not bring them, one
    // more step in the same direction does.
    return BringsSprings(quarter.phase) ? quarter.instant : find(quarter.instant).instant;
}

FourConstituentStation BuildStandardPortBlock(const StandardPort& port, Instant midnight, std::int32_t time) {
    const int month = MonthOf(midnight);
    const float meanLevel = port.meanLevel.size() > 1 ? SpringNeapValue(midnight + time - port.zone, port.meanLevel)
                                                      : Needed(port.meanLevel.at(0));
    FourConstituentStation block;
    block.meanLevel = Truncated<std::int16_t>(meanLevel * 1000);
    block.seasonalChange = Truncated<std::int16_t>(Needed(port.seasonalChange.In(month)) * 1000);
    for (std::size_t term = 0; term < kMainTermCount; ++term) {
        const float amplitude = Needed(port.amplitudes[term].In(month));
        // A term of zero amplitude keeps its default, and its phase may then be missing without a
        // fault.
        if (amplitude == 0) continue;
        block.terms[term] = {ToTurnAngle(Needed(port.phases[term].In(month))),
                             Truncated<std::uint16_t>(amplitude * 1000)};
    }
    block.zoneOffset = port.zone;
    return block;
}

}  // namespace

float SpringNeapValue(Instant universal, const std::vector<Given>& byDay) {
    enum : std::size_t { kLag, kFarFromSprings, kOnSprings };
    constexpr Instant kLastDay = 7;
    const auto value = [&byDay](std::size_t index) { return Needed(index < byDay.size() ? byDay[index] : Given()); };
    const auto lag = Truncated<Instant>(value(kLag));
    // With a lag of 2, moons that bring springs 5 days ago and 10 days ahead give 3 and 12, so the
    // level comes from index 2 + 3 = 5. Beyond 7 days it is index 1.
    const Instant since = DaysBetween(universal, NearestSprings(universal, PreviousMoonPhase)) - lag;
    const Instant until = DaysBetween(NearestSprings(universal, NextMoonPhase), universal) + lag;
    const Instant days = std::min(std::abs(since), std::abs(until));
    return value(days > kLastDay ? kFarFromSprings : kOnSprings + static_cast<std::size_t>(days));
}

PortDay::PortDay(const StandardPort& port, Instant midnight, std::int32_t time)
    : midnight_(midnight), timeShift_(port.timeShift), curve_(BuildStandardPortBlock(port, midnight, time)) {}

float PortDay::HeightAt(std::int32_t time) {
    return FromThousandths(curve_.FourConstituentHeightAt(ToHarmonicTime(midnight_ + time, timeShift_)));
}

std::vector<TideSample> PortDay::HeightSeries(const SeriesRequest& request) {
    return HeightSamples(request, SampleSeries(ToSampleTimes(request, timeShift_),
                                               [this](HarmonicTime t) { return curve_.FourConstituentHeightAt(t); }));
}

TideExtreme PortDay::NextExtreme(std::int32_t time) {
    const Event event = NextFourConstituentExtreme(curve_, ToHarmonicTime(midnight_ + time, timeShift_));
    return {event.kind, static_cast<std::int32_t>(ToLocalInstant(event.time, timeShift_) - midnight_),
            FromThousandths(event.value)};
}

std::vector<TideExtreme> PortDay::ExtremesBetween(std::int32_t from, std::int32_t until) {
    std::vector<TideExtreme> extremes;
    for (;;) {
        TideExtreme next = NextExtreme(from);
        next.time = static_cast<std::int32_t>(RoundToMinute(next.time));
        // Starting an hour after the extreme keeps the search from finding the same one again.
        from = next.time + kHour;
        if (next.kind == Kind::NoTide || next.time > until + kDay) break;
        TideExtreme* last = extremes.empty() ? nullptr : &extremes.back();
        if (last && last->kind == next.kind && next.time - last->time < kDoubleTideSpan) {
            // Of two highs in a row the higher stays, of two lows the lower, and on a tie the
            // first. The replacement may lie at or after `until`, so callers that want one day
            // must still check the time.
            if (next.kind == Kind::HighWater ? next.height > last->height : next.height < last->height) *last = next;
        } else if (next.time < until) {
            extremes.push_back(next);
        } else {
            break;
        }
    }
    return extremes;
}

std::vector<Instant> HighWatersOfDay(const StandardPort& port, Instant midnight) {
    std::vector<Instant> instants;
    for (const TideExtreme& extreme : PortDay(port, midnight, 0).ExtremesOfDay()) {
        // ExtremesOfDay starts two hours early, so tides of the evening before are dropped here;
        // high waters beyond the third are ignored.
        if (extreme.kind == Kind::HighWater && IsWithinDay(extreme.time) && instants.size() < kMaxHighWaters) {
            instants.push_back(midnight + extreme.time);
        }
    }
    Require(!instants.empty(), Fault::NoData);
    return instants;
}

}  // namespace zarvo::engine::tides
