/*
 * Turns a query into a station's series and its day's main events, for tides and for currents, and
 * gathers the sun and moon data of a day. The query becomes a midnight, a start within the day, a
 * step in seconds and a count, which go to the harmonic or the table-based predictor according to
 * what the loaded station holds. The day's events are computed from midnight whatever the start
 * time, then cut down to four fixed places. Currents pass through a last step that turns
 * directions and drops the sign of speeds.
 */
#include "engine/content/tides/prediction.h"

#include <algorithm>
#include <cmath>

#include "engine/content/tides/degrees.h"
#include "engine/content/tides/stations/harmonic_prediction.h"
#include "engine/content/tides/stations/port_tides.h"
#include "engine/content/tides/stations/station_records.h"
#include "engine/content/tides/stations/streams.h"

namespace zarvo::engine::tides {
namespace {

using directory::DirectoryTable;

// Offset 0 keeps the local date as it is, so the result counts local seconds.
Instant MidnightOf(PackedDate date) {
    CheckPredictionDate(date);
    return DateTimeToSeconds(0, date, 0);
}

// Start is relative to midnight and the step is in seconds. A step of 10 units is 1800 seconds,
// and over 24 hours it gives 24 * 20 / 10 = 48 samples. Without a series the count is 1, and the
// step may be 0.
SeriesRequest RequestFor(const Query& query) {
    Require(query.span <= kMaxPackedHours, Fault::BadDateOrTime);
    const Instant midnight = MidnightOf(query.from.date);
    const Instant start = DateTimeToSeconds(0, query.from.date, query.from.time) - midnight;
    return {midnight, static_cast<std::int32_t>(start), query.StepUnits() * kStepUnit, query.SampleCount()};
}

// The sign of a speed is lost here, so anything that needs it must come earlier. The events' kinds
// are left as they are.
std::vector<CurrentSample> Finished(const DirectoryTable& table, std::vector<CurrentSample> samples) {
    for (CurrentSample& sample : samples) {
        sample.direction = ApplyDirectionOffset(table.directionOffset, sample.direction);
        sample.speed = std::abs(sample.speed);
    }
    return samples;
}

std::vector<CurrentSample> ComputeCurrentSeries(const CurrentStation& station, const SeriesRequest& request) {
    const auto* stream = std::get_if<StreamTable>(&station);
    return stream ? StreamSeries(*stream, request)
                  : harmonic::PredictCurrentSeries(std::get<HarmonicCurrentStation>(station), request);
}

CurrentSample ComputeCurrentAt(const CurrentStation& station, const SeriesRequest& request) {
    const auto* stream = std::get_if<StreamTable>(&station);
    return stream ? StreamAt(*stream, request)
                  : harmonic::PredictCurrentAt(std::get<HarmonicCurrentStation>(station), request);
}

/// Of the series of two whole days, the first one's samples from the start on and the second one's before it.
std::vector<CurrentSample> ComputeCurrentWindow(const CurrentStation& station, const Query& query) {
    const SeriesRequest asked = RequestFor(query);
    // The step is not 0 here, because PredictCurrentSeries comes this way only for a wanted
    // series. A step that does not divide the day leaves a rest without a sample.
    const int perDay = kDay / asked.step;
    const bool intoNextDay = asked.start + query.span * kHour >= kDay;
    std::vector<CurrentSample> window;

    // One run does for both days when its samples meet midnight. A stream table's keep step with its rows instead.
    if (std::holds_alternative<HarmonicCurrentStation>(station) && kDay % asked.step == 0) {
        // Rounds the start up to a whole step. From 10:10 with half-hour steps, 36600 seconds
        // gives 21, which is 10:30. Then 48 samples run to 10:00 the next day, or 27 run to 23:30
        // if the span ends before midnight.
        const int first = std::min((asked.start + asked.step - 1) / asked.step, perDay);
        window = ComputeCurrentSeries(
            station, {asked.midnight, first * asked.step, asked.step, intoNextDay ? perDay : perDay - first});
        // The run counts on past midnight, so 243000 is folded back to 3000.
        for (CurrentSample& sample : window) sample.time %= SecondsToPackedTime(kDay);
        return window;
    }

    const PackedTime from = SecondsToPackedTime(asked.start);
    const auto take = [&](Instant midnight, bool early) {
        // Both days are sampled from their own midnight and then filtered by time. The first day
        // keeps samples at or after the start, the second those before it, so the window does not
        // overlap itself.
        for (const CurrentSample& sample : ComputeCurrentSeries(station, {midnight, 0, asked.step, perDay})) {
            if ((sample.time < from) == early) window.push_back(sample);
        }
    };
    take(asked.midnight, false);
    if (intoNextDay) take(asked.midnight + kDay, true);
    return window;
}

/// The first and the last event of a kind; a single one is only the first.
std::array<CurrentSample, 2> FirstAndLast(const std::vector<CurrentSample>& events, Kind kind) {
    std::array<CurrentSample, 2> chosen{};
    std::size_t slot = 0;
    for (const CurrentSample& event : events) {
        if (event.kind != kind) continue;
        // The slot moves to 1 after the first hit and stays there, so later events overwrite one
        // another and the last remains. Places without an event keep a default sample.
        chosen[slot] = event;
        slot = 1;
    }
    return chosen;
}

/// The two highest high waters of a day, or the two lowest low waters, in the order of their times.
std::array<TideSample, 2> TwoFarthest(std::vector<TideSample> events, Kind kind) {
    std::erase_if(events, [kind](const TideSample& event) { return event.kind != kind; });
    std::array<TideSample, 2> chosen{};
    while (events.size() > chosen.size()) {
        const auto [lowest, highest] = std::ranges::minmax_element(events, {}, &TideSample::height);
        // Drops the least extreme event until two are left: of high waters 4.1, 3.2 and 4.0, the
        // 3.2 goes. Erasing keeps the order, so the caller has to sort by time beforehand. With
        // fewer than two events, the rest stays at its default.
        events.erase(kind == Kind::HighWater ? lowest : highest);
    }
    std::ranges::copy(events, chosen.begin());
    return chosen;
}

std::array<CurrentSample, 2> MaximaWithSlacks(const std::vector<CurrentSample>& events, Kind maximum, Kind slack) {
    std::array<CurrentSample, 2> maxima = FirstAndLast(events, maximum);
    const std::array<CurrentSample, 2> slacks = FirstAndLast(events, slack);
    // Slacks are matched by place, the first with the first maximum and the last with the last,
    // not by which one comes just before. A missing slack gives the time of a default sample.
    for (std::size_t i = 0; i < maxima.size(); ++i) maxima[i].linkedTime = slacks[i].time;
    return maxima;
}

std::vector<TideSample> PredictTideSeries(const TideStation& station, const SeriesRequest& request) {
    if (const auto* port = std::get_if<DifferencePort>(&station)) return PortHeightSeries(*port, request);
    return harmonic::PredictTideSeries(std::get<HarmonicTideStation>(station), request);
}

std::array<TideSample, 4> PredictTideExtremes(const TideStation& station, Instant midnight) {
    const auto* port = std::get_if<DifferencePort>(&station);
    std::vector<TideSample> events =
        port ? PortExtremesOfDay(*port, midnight)
             : harmonic::PredictTideEvents(std::get<HarmonicTideStation>(station), midnight);
    // TwoFarthest keeps the order it is given, so this sort is what puts each pair in the order of
    // time.
    std::stable_sort(events.begin(), events.end(), [](const auto& a, const auto& b) { return a.time < b.time; });
    const std::array<TideSample, 2> high = TwoFarthest(events, Kind::HighWater);
    const std::array<TideSample, 2> low = TwoFarthest(events, Kind::LowWater);
    return {high[0], high[1], low[0], low[1]};
}

std::vector<CurrentSample> PredictCurrentSeries(const CurrentStation& station, const Query& query) {
    if (!query.WantsSeries()) return {ComputeCurrentAt(station, RequestFor(query))};
    // A series from midnight is one plain request and may run for the whole span, whereas the
    // window ends within a day of its start.
    return query.from.time == 0 ? ComputeCurrentSeries(station, RequestFor(query))
                                : ComputeCurrentWindow(station, query);
}

std::array<CurrentSample, 4> PredictCurrentEvents(const DirectoryTable& table, const CurrentStation& station,
                                                  Instant midnight) {
    const auto* stream = std::get_if<StreamTable>(&station);
    const std::vector<CurrentSample> events =
        Finished(table, stream ? StreamEventsOfDay(*stream, midnight)
                               : harmonic::PredictCurrentEvents(std::get<HarmonicCurrentStation>(station), midnight));
    const std::array<CurrentSample, 2> flood = MaximaWithSlacks(events, Kind::MaxFlood, Kind::SlackBeforeFlood);
    const std::array<CurrentSample, 2> ebb = MaximaWithSlacks(events, Kind::MaxEbb, Kind::SlackBeforeEbb);
    // Flood and ebb alternate by place, whatever their order in time.
    return {flood[0], ebb[0], flood[1], ebb[1]};
}

}  // namespace

void PredictTide(const DirectoryTable& table, int entryCode, const Query& query, TideResult& result) {
    // Built before the station is loaded, so a bad date, time or span throws while the result is
    // still untouched.
    const SeriesRequest request = RequestFor(query);
    const TideStation station = LoadTideStation(table, entryCode);
    result.series = PredictTideSeries(station, request);
    result.events = PredictTideExtremes(station, request.midnight);
}

void PredictCurrent(const DirectoryTable& table, int entryCode, const Query& query, CurrentResult& result) {
    // Checks the date before loading and serves the events. The time and span are checked later,
    // when the series builds its request.
    const Instant midnight = MidnightOf(query.from.date);
    const CurrentStation station = LoadCurrentStation(table, entryCode);
    result.series = Finished(table, PredictCurrentSeries(station, query));
    result.events = PredictCurrentEvents(table, station, midnight);
}

float ApplyDirectionOffset(float offset, float direction) {
    // 350 turned by 20 gives 10. With no offset the direction is returned unwrapped, so 360 stays
    // 360.
    return direction > 0 && offset != 0 ? static_cast<float>(WrapDegrees(direction + offset)) : direction;
}

SunMoonResult PredictSunAndMoon(std::int32_t timeOffset, DateTimePair when, const Observer& observer) {
    SunMoonResult result;
    result.currentPhase = PreviousMoonPhase(timeOffset, when);
    result.nextPhase = NextMoonPhase(timeOffset, when);
    // Sought backwards from the next phase's moment and not from the given time, so the next phase
    // must be filled in first.
    result.previousPhase = PreviousMoonPhase(timeOffset, result.nextPhase.when);
    result.sun = GetSunRiseAndSet(timeOffset, when.date, observer);
    result.moon = GetMoonRiseAndSet(timeOffset, when.date, observer);
    return result;
}

}  // namespace zarvo::engine::tides
