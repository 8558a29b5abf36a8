/*
 * Predicts tides and currents from a station's harmonic constants, as series at even times or as
 * the events of a day. Each request goes from local time to the core's by the station's time
 * shift, and the answers come back by the same shift. A station with corrections borrows a
 * reference's prediction: its tide series follows a DerivedCurve through corrected extremes, while
 * its currents use the core's subordinate functions or have their events corrected singly. Event
 * searches reach beyond the day, since corrections and rounding move times, and what falls outside
 * is dropped at the end.
 */
#include "engine/content/tides/stations/harmonic_prediction.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>

#include "engine/content/tides/core/subordinate_currents.h"
#include "engine/content/tides/stations/derived_curve.h"
#include "engine/content/tides/stations/station_fields.h"

namespace zarvo::engine::tides::harmonic {
namespace {

constexpr std::size_t kCurrentEventCount = 11;
constexpr std::int32_t kSearchLead = 900;   // an event just before midnight may round into the day
// In thousandths of a knot, thus 0.1 knot.
constexpr std::int32_t kWeakCurrent = 100;  // has no direction

// A time that is not given counts as no shift.
std::int32_t Seconds(Given time) { return Truncated<std::int32_t>(time.value_or(0)); }

// Size without sign, because a correction may move an event either way and searches must be
// widened on both sides.
std::int32_t LargestMagnitude(std::initializer_list<Given> times) {
    std::int32_t largest = 0;
    for (const Given& time : times) largest = std::max(largest, std::abs(Seconds(time)));
    return largest;
}

// The correction must be complete, since offset and ratio are read without a test.
ExtremeOffsets OffsetsOf(const Correction& correction) {
    return {Seconds(correction.time), Truncated<std::int16_t>(*correction.offset + 0.5f), ToFixed16(*correction.ratio)};
}

CurrentOffsets OffsetsOf(const CurrentCorrections& corrections) {
    Require(corrections.IsComplete(), Fault::NoData);
    return {OffsetsOf(corrections.flood), OffsetsOf(corrections.ebb), Seconds(corrections.slackBeforeFlood),
            Seconds(corrections.slackBeforeEbb), corrections.directions};
}

template <class Station>
bool UsesOffsets(const Station& station) {
    // Corrections that are present but incomplete do not count: time shift and directions then
    // come from the constants.
    return station.corrections && station.corrections->IsComplete();
}

template <class Station>
std::int32_t TimeShiftOf(const Station& station) {
    return UsesOffsets(station) ? station.corrections->timeShift : station.constants.timeShift;
}

/// `kNoTime` when it falls on another day.
PackedTime TimeOfDay(HarmonicTime time, std::int32_t timeShift, Instant midnight) {
    // Rounding comes before the test of the day, so that an event is placed by the minute that
    // will be shown.
    const Instant seconds = RoundToMinute(ToLocalInstant(time, timeShift)) - midnight;
    return IsWithinDay(seconds) ? SecondsToPackedTime(seconds) : kNoTime;
}

// An incomplete correction keeps the time but changes the kind to one that the callers drop.
// Otherwise the ratio is applied before the offset: 1000 with ratio 0.5 and offset 200 gives 700.
Event Corrected(Event event, const Correction& correction, Kind whenIncomplete) {
    if (!correction.IsComplete()) return {whenIncomplete, event.time};
    event.time += Seconds(correction.time);
    event.value = static_cast<std::int32_t>(std::llround(event.value * double{*correction.ratio} + *correction.offset));
    return event;
}

const Correction& CorrectionOf(const Event& extreme, const TideCorrections& corrections) {
    return extreme.kind == Kind::HighWater ? corrections.high : corrections.low;
}

/// Those that count.
std::vector<Event> WithoutDoubles(const std::vector<Event>& extremes) {
    // The higher of two high waters, or the lower of two low waters; of equals, the earlier. Being
    // strict, it never lets an event outdo itself, and of two equals one remains.
    const auto outdoes = [](const Event& a, const Event& b) {
        if (a.kind != b.kind) return false;
        return a.value == b.value ? a.time < b.time : (a.value > b.value) == (a.kind == Kind::HighWater);
    };
    std::vector<Event> counted;
    for (const Event& event : extremes) {
        // Compares with all the extremes, including those already outdone, so the outcome does not
        // depend on which were dropped first.
        const bool outdone = std::ranges::any_of(extremes, [&](const Event& other) {
            return outdoes(other, event) && std::abs(other.time - event.time) < kDoubleTideSpan;
        });
        if (outdone) continue;
        // Dropping a low can leave two highs side by side. Keeping the better one makes highs and
        // lows alternate in the result.
        if (counted.empty() || counted.back().kind != event.kind) {
            counted.push_back(event);
        } else if (outdoes(event, counted.back())) {  // What lay between the two has gone.
            counted.back() = event;
        }
    }
    return counted;
}

/// The high and low waters of the station's constants, from well before a subordinate station has the last two before
/// one time until it has the first two after another. They may come in either order there.
std::vector<Event> ExtremesAround(const HarmonicTideStation& station, HarmonicTime from, HarmonicTime until) {
    // The steps lie at the same times for every day, so that all days find the same extremes.
    constexpr std::int32_t kStep = 1800;
    // Starts at the last multiple of kStep strictly before t: 3600 gives 1800, and 3601 gives
    // 3600. The search after t likewise starts strictly later, 3600 giving 5400.
    const auto before = [&](HarmonicTime t) {
        return PreviousExtreme(station.constants, (t - 1) / kStep * kStep, kStep);
    };
    const auto after = [&](HarmonicTime t) { return NextExtreme(station.constants, (t / kStep + 1) * kStep, kStep); };
    // Room for doubles to be judged against their neighbours at both ends, and for the largest
    // shift a correction can make.
    std::int32_t margin = 2 * kDoubleTideSpan;
    if (station.corrections)
        margin += LargestMagnitude({station.corrections->high.time, station.corrections->low.time});
    const Event last = before(from - margin);
    // Two extremes are needed from the start, as the loop looks at the last but one. It stops when
    // that one lies past the end, leaving two beyond it.
    std::vector<Event> extremes{before(last.time), last};
    while (extremes.end()[-2].time <= until + margin) extremes.push_back(after(extremes.back().time));
    return WithoutDoubles(extremes);
}

std::vector<TideSample> SubordinateTideSeries(const HarmonicTideStation& station, const SeriesRequest& request) {
    Require(station.corrections->IsComplete(), Fault::NoData);
    // Core time of the local midnight. Extremes, curve and request all count seconds from it.
    const HarmonicTime midnight = ToHarmonicTime(request.midnight, TimeShiftOf(station));
    const auto ofDay = [midnight](const Event& event) {
        return TideExtreme{event.kind, event.time - midnight, FromThousandths(event.value)};
    };
    std::vector<MovedExtreme> moved;
    // Reaches one step past the last sample, so that the curve has extremes on both sides of it.
    for (const Event& extreme : ExtremesAround(station, midnight, midnight + request.At(request.count))) {
        const Correction& correction = CorrectionOf(extreme, *station.corrections);
        // The extreme goes in twice, as the reference has it and as corrected. Their order stays
        // the reference's, as DerivedCurve requires.
        moved.push_back({ofDay(extreme), ofDay(Corrected(extreme, correction, Kind::NoTide)), *correction.ratio});
    }
    // Must outlive the curve below, whose function holds it by reference.
    HarmonicCurve reference(station.constants);
    const DerivedCurve curve(std::move(moved), [&](std::int32_t time) {
        // Brought to the thousandths in which the extremes are given, so that both are compared on
        // the same scale.
        return FromThousandths(RoundFix(reference.LevelAt(midnight + time)));
    });
    std::vector<TideSample> samples;
    samples.reserve(static_cast<std::size_t>(request.count));
    for (int i = 0; i < request.count; ++i)
        samples.push_back(HeightSample(request.At(i), curve.HeightAt(request.At(i))));
    return samples;
}

std::vector<Event> TideEvents(const HarmonicTideStation& station, HarmonicTime midnight) {
    std::vector<Event> events = ExtremesAround(station, midnight, midnight + kDay);
    if (!station.corrections) return events;
    // Each event depends on its own correction: with the one for low water incomplete, the highs
    // are still predicted. The series, by contrast, fails without both.
    for (Event& event : events) event = Corrected(event, CorrectionOf(event, *station.corrections), Kind::NoTide);
    return events;
}

// ToDegrees makes this -1, the value an unset CurrentSample has.
constexpr Arcminutes kNoDirection = -60;  // -1 degree

Event ApplyCurrentEventOffsets(Event event, const CurrentCorrections& corrections) {
    if (event.kind == Kind::NoCurrent) return event;
    if (event.kind == Kind::MaxFlood || event.kind == Kind::MaxEbb) {
        const bool flood = event.kind == Kind::MaxFlood;
        event.direction = flood ? corrections.directions.flood : corrections.directions.ebb;
        return Corrected(event, flood ? corrections.flood : corrections.ebb, Kind::NoCurrent);
    }
    event.direction = kNoDirection;
    const Given time = event.kind == Kind::SlackBeforeFlood ? corrections.slackBeforeFlood : corrections.slackBeforeEbb;
    // Neutral figures let a slack pass through Corrected for the sake of its time alone.
    return Corrected(event, {time, 1.0f, 0.0f}, Kind::NoCurrent);
}

/// A stream along one axis points one way or the other by the sign of its speed.
Event Directed(Event event, CurrentDirections directions) {
    // A speed of exactly zero takes the flood direction.
    event.direction = event.value < 0 ? directions.ebb : directions.flood;
    return event;
}

CurrentDirections DirectionsOf(const HarmonicCurrentStation& station) {
    return UsesOffsets(station) ? station.corrections->directions : station.constants.directions;
}

std::vector<Event> CurrentEvents(const HarmonicCurrentStation& station, HarmonicTime from) {
    const std::optional<CurrentCorrections>& corrections = station.corrections;
    // Complete corrections go to the core as a whole. Incomplete ones are applied further down,
    // event by event, so that what can be corrected is still given.
    if (UsesOffsets(station)) {
        const CurrentOffsets offsets = OffsetsOf(*corrections);
        if (station.IsPair()) return SubordinatePairEvents(station.pair, offsets, from, kCurrentEventCount);
        std::vector<Event> events = SubordinateCurrentEvents(station.constants, offsets, from, kCurrentEventCount);
        // Events of a single axis get their direction here from the sign of their speed; those of
        // a pair are returned as they come.
        for (Event& event : events) event = Directed(event, offsets.directions);
        return events;
    }
    const std::int32_t margin = corrections
                                    ? LargestMagnitude({corrections->flood.time, corrections->ebb.time,
                                                        corrections->slackBeforeFlood, corrections->slackBeforeEbb})
                                    : 0;
    // Starting a margin early and ending one late adds twice the margin, and each step or part of
    // a step in that adds one event. A margin of 1.5 steps adds 3.
    const std::size_t count =
        kCurrentEventCount + static_cast<std::size_t>((2 * margin + kCurrentStep - 1) / kCurrentStep);
    std::vector<Event> events;
    // Each search starts one step past the event before it, so the list moves forward.
    for (from -= margin; events.size() < count; from = events.back().time + kCurrentStep)
        events.push_back(station.IsPair()
                             ? NextPairCluster(station.pair, from)
                             : Directed(NextCurrentEvent(station.constants, from), station.constants.directions));
    if (!corrections) return events;
    // An event whose own correction is incomplete becomes NoCurrent and is left out by
    // PredictCurrentEvents.
    for (Event& event : events) event = ApplyCurrentEventOffsets(event, *corrections);
    return events;
}

std::vector<Event> CurrentSamples(const HarmonicCurrentStation& station, const SampleTimes& times) {
    std::optional<CurrentOffsets> offsets;
    // Incomplete corrections throw Fault::NoData here, though CurrentEvents accepts them.
    if (station.corrections) offsets = OffsetsOf(*station.corrections);
    if (station.IsPair()) {
        return offsets ? SubordinatePairSeries(station.pair, *offsets, times) : PairSeries(station.pair, times);
    }
    // Pairs have returned by now. What follows reads a signed speed along one axis, so the station
    // must have a single component.
    Require(station.components == Components::One, Fault::DivisionByZero);
    std::vector<Event> samples;
    for (const std::int32_t speed : offsets ? SubordinateCurrentSeries(station.constants, *offsets, times)
                                            : CurrentSeries(station.constants, times)) {
        // The time is left at 0, because the caller takes it from the sample's place in the
        // request.
        samples.push_back(Directed({speed < 0 ? Kind::Ebbing : Kind::Flooding, 0, speed}, DirectionsOf(station)));
    }
    return samples;
}

CurrentSample ToSample(const Event& event, PackedTime time) {
    // The sign has already chosen the direction, so the speed is given without it: -1500 becomes
    // 1.5 knots.
    return {event.kind, time, std::abs(FromThousandths(event.value)), ToDegrees(event.direction)};
}

}  // namespace

std::vector<TideSample> PredictTideSeries(const HarmonicTideStation& station, const SeriesRequest& request) {
    // Any corrections lead this way, and incomplete ones fail there rather than yield the
    // reference's own heights.
    if (station.corrections) return SubordinateTideSeries(station, request);
    return HeightSamples(request, HeightSeries(station.constants, ToSampleTimes(request, TimeShiftOf(station))));
}

std::vector<TideSample> PredictTideEvents(const HarmonicTideStation& station, Instant midnight) {
    // One shift serves both conversions; a different one on the way back would displace the
    // events.
    const std::int32_t shift = TimeShiftOf(station);
    std::vector<TideSample> samples;
    for (const Event& event : TideEvents(station, ToHarmonicTime(midnight, shift))) {
        const PackedTime time = TimeOfDay(event.time, shift, midnight);
        if (event.kind != Kind::NoTide && time != kNoTime) {
            samples.push_back({event.kind, time, FromThousandths(event.value)});
        }
    }
    return samples;
}

CurrentSample PredictCurrentAt(const HarmonicCurrentStation& station, const SeriesRequest& request) {
    Require(station.components != Components::Unknown, Fault::UnknownStationClass);
    // The request must ask for at least one time, since front() of an empty vector is undefined.
    return PredictCurrentSeries(station, request).front();
}

std::vector<CurrentSample> PredictCurrentSeries(const HarmonicCurrentStation& station, const SeriesRequest& request) {
    std::vector<CurrentSample> samples;
    for (Event event : CurrentSamples(station, ToSampleTimes(request, TimeShiftOf(station)))) {
        // Done after the kind and direction are chosen, so a weak stream still counts as flooding
        // or ebbing but shows direction 0.
        if (std::abs(event.value) < kWeakCurrent) event.direction = 0;
        samples.push_back(ToSample(event, SecondsToPackedTime(request.At(static_cast<int>(samples.size())))));
    }
    return samples;
}

std::vector<CurrentSample> PredictCurrentEvents(const HarmonicCurrentStation& station, Instant midnight) {
    const std::int32_t shift = TimeShiftOf(station);
    std::vector<CurrentSample> samples;
    for (const Event& event : CurrentEvents(station, ToHarmonicTime(midnight - kSearchLead, shift))) {
        const PackedTime time = TimeOfDay(event.time, shift, midnight);
        // The search began before midnight and may run past the day's end, so events outside the
        // day are dropped here.
        if (event.kind != Kind::NoCurrent && time != kNoTime) samples.push_back(ToSample(event, time));
    }
    return samples;
}

}  // namespace zarvo::engine::tides::harmonic
