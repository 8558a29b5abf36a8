#include "engine/content/tides/stations/stream_rows.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

#include "engine/content/tides/degrees.h"
#include "engine/content/tides/sky/moon_phases.h"

namespace zarvo::engine::tides {
namespace {

/// The rates by row.
class Rates {
public:
    Rates(const StreamTable& stream, float springWeight) : stream_(stream), springWeight_(springWeight) {}

    float operator[](int row) const { return StreamAtHour(stream_, row, springWeight_).speed; }

    /// `best`, or the first of the rows whose rate beats all before it.
    template <class Beats>
    int Pick(int best, int first, int last, Beats beats) const {
        for (int row = first; row <= std::min(last, kLastStreamRow); ++row) {
            if (beats((*this)[row], (*this)[best])) best = row;
        }
        return best;
    }

private:
    const StreamTable& stream_;
    float springWeight_;
};

/// The weakest row near the table's ends: the cycle starts there.
int FindFirstSlack(const Rates& rates) {
    int slack = rates[4] > rates[5] ? (rates[5] > rates[6] ? 6 : 5) : 4;
    int last = -kLastStreamRow;
    for (int row = -kLastStreamRow; row < 0; ++row) {
        if (rates[row] > rates[slack]) continue;
        if (row - last > 4) break;
        slack = last = row;
    }
    return slack;
}

}  // namespace

float SpringWeight(const StreamTable& stream, Instant local) {
    const Instant instant = local - stream.timeBase;
    const MoonQuarter next = NextMoonPhase(instant);
    const int since = DaysBetween(instant, PreviousMoonPhase(instant).instant);
    const int until = DaysBetween(next.instant, instant);
    const float ahead = static_cast<float>(until) / static_cast<float>(since + until);
    return BringsSprings(next.phase) ? 1 - ahead : ahead;
}

CurrentSample StreamAtHour(const StreamTable& stream, int row, float springWeight) {
    const StreamTable::Row& given = stream.rows[std::clamp(row, -kLastStreamRow, kLastStreamRow) + kLastStreamRow];
    return {Kind::Unclassified, kNoTime, (1 - springWeight) * given.neapRate + springWeight * given.springRate,
            given.direction};
}

CurrentSample BlendStreams(const CurrentSample& from, const CurrentSample& to, float part) {
    float turn = to.direction - from.direction;
    if (std::abs(turn) > 180) turn = std::remainder(turn, 360.0f);
    CurrentSample blend = from;
    blend.speed += part * (to.speed - from.speed);
    blend.direction = std::fmod(static_cast<float>(WrapDegrees(from.direction + part * turn)), 360.0f);
    return blend;
}

bool HasEvents(const StreamTable& stream) {
    return std::any_of(stream.rows.begin(), stream.rows.end(),
                       [&](const StreamTable::Row& row) { return row.springRate != stream.rows[0].springRate; });
}

EventRows StreamEventRows(const StreamTable& stream, float springWeight) {
    const Rates rates(stream, springWeight);
    const std::greater<float> stronger;
    const std::less<float> weaker;
    const int slack = FindFirstSlack(rates);
    const bool slackComesLate = slack > 0;

    // Each event is looked for within six hours of the one before it.
    const int start = slackComesLate ? -kLastStreamRow : slack;
    const int bound = slackComesLate ? slack - 7 : std::min(start + 6, 3);
    int maximum = rates.Pick(start, start + 1, bound, stronger);
    if (maximum == bound) {
        while (maximum < kLastStreamRow && rates[maximum + 1] >= rates[maximum]) ++maximum;
    }
    const auto reach = [&](int row) { return slackComesLate ? std::min(row, 0) + slack : row + 6; };
    int secondSlack = rates.Pick(maximum, maximum + 1, reach(maximum), weaker);
    int secondMaximum = rates.Pick(secondSlack, secondSlack + 1, reach(secondSlack), stronger);

    // The cycle goes on from the table's start up to the first slack.
    if (!slackComesLate) {
        secondMaximum = rates.Pick(secondMaximum, -kLastStreamRow, slack - 1, stronger);
        if (secondMaximum < 0) secondSlack = rates.Pick(secondSlack, -kLastStreamRow, secondMaximum - 1, weaker);
    }
    return {slack, maximum, secondSlack, secondMaximum};
}

void ClassifyStreamRow(int row, const EventRows& events, CurrentSample& sample, CurrentSample* previous) {
    const bool outermost = std::abs(row) == kLastStreamRow;
    const std::pair<int, Kind> kinds[] = {{events.firstSlack, Kind::SlackBeforeFlood},
                                          {events.firstMaximum, Kind::MaxFlood},
                                          {events.secondSlack, Kind::SlackBeforeEbb},
                                          {events.secondMaximum, Kind::MaxEbb}};
    const auto* event = std::find_if(std::begin(kinds), std::end(kinds), [&](const auto& entry) {
        return entry.first == row || (outermost && entry.first == -row);
    });
    sample.kind = event == std::end(kinds) ? Kind::Unclassified : event->second;
    if (!outermost || !previous || previous->kind != sample.kind) return;
    const bool maximum = sample.kind == Kind::MaxFlood || sample.kind == Kind::MaxEbb;
    const bool previousKeeps = maximum ? previous->speed > sample.speed : previous->speed < sample.speed;
    (previousKeeps ? sample : *previous).kind = Kind::Unclassified;
}

}  // namespace zarvo::engine::tides
