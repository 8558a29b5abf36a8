#include "engine/content/tides/stations/streams.h"

#include <algorithm>
#include <cmath>

#include "engine/content/fault.h"
#include "engine/content/tides/stations/standard_port.h"
#include "engine/content/tides/stations/stream_rows.h"

namespace zarvo::engine::tides {
namespace {

constexpr Instant kRowSpan = kLastStreamRow * kHour;

/// The standard port's high waters of three days, on the clock in which the table counts its hours.
struct HighWaters {
    HighWaters(const StreamTable& stream, Instant dayStart)
        : midnight(dayStart),
          before(OfDay(stream, dayStart - kDay)),
          today(OfDay(stream, dayStart)),
          after(OfDay(stream, dayStart + kDay)) {}

    static std::vector<Instant> OfDay(const StreamTable& stream, Instant dayStart) {
        std::vector<Instant>& instants = stream.knownHighWaters[dayStart];
        if (!instants.empty()) return instants;
        instants = HighWatersOfDay(stream.port, dayStart);
        for (Instant& instant : instants) instant += stream.timeBase - stream.port.zone;
        return instants;
    }

    Instant ReferenceFor(Instant time) const {
        if (time <= today.front() - kRowSpan) return before.back();
        const auto found =
            std::find_if(today.begin(), today.end(), [&](Instant high) { return time <= high + kRowSpan; });
        return found != today.end() ? *found : after.front();
    }

    Instant midnight;
    std::vector<Instant> before, today, after;
};

int RowAt(Instant time, Instant highWater) { return static_cast<int>(FloorDiv(time - highWater, kHour)); }

/// A row at its place in a series; the first and the last may lie outside it.
struct Anchor {
    Instant index;
    CurrentSample sample;
};

/// Walks the rows from the one at or before a series' start to the first beyond its end.
class RowWalk {
public:
    RowWalk(const StreamTable& stream, const SeriesRequest& request)
        : stream_(stream),
          request_(request),
          highWaters_(stream, request.midnight),
          springWeight_(SpringWeight(stream, request.midnight + request.start)),
          events_(StreamEventRows(stream, springWeight_)) {
        const Instant start = request.midnight + request.start;
        const Instant highWater = highWaters_.ReferenceFor(start);
        row_ = std::min(RowAt(start, highWater), kLastStreamRow);
        hour_ = highWater + Instant{row_} * kHour;
        index_ = FloorDiv(hour_ - start, request.step);
        do {
            StoreRow();
        } while (anchors.size() < 2 || anchors.back().index < request.count);
    }

    bool HasClearEvents() const { return HasEvents(stream_) && events_.IsConsistent(); }

    std::vector<Anchor> anchors;

private:
    void StoreRow() {
        if (row_ > kLastStreamRow) GoToNextHighWater();
        CurrentSample sample = StreamAtHour(stream_, row_, springWeight_);
        sample.time = SecondsToPackedTime(hour_ - request_.midnight);
        ClassifyStreamRow(row_, events_, sample, anchors.empty() ? nullptr : &anchors.back().sample);
        anchors.push_back({index_, sample});
        MoveOnAnHour();
    }

    void MoveOnAnHour() {
        ++row_;
        hour_ += kHour;
        index_ += kHour / request_.step;
    }

    void GoToNextHighWater() {
        const Instant giveUp = hour_ + 2 * kDay;
        while (row_ > kLastStreamRow) {
            Require(hour_ < giveUp, Fault::NoData);
            if (StartOfDay(hour_) > highWaters_.midnight) {
                highWaters_ = HighWaters(stream_, StartOfDay(hour_));
                springWeight_ = SpringWeight(stream_, hour_);
            }
            const Instant highWater = highWaters_.ReferenceFor(hour_);
            row_ = RowAt(hour_, highWater);
            if (row_ > kLastStreamRow) {
                MoveOnAnHour();
                continue;
            }
            const Instant back = hour_ - (highWater + Instant{row_} * kHour);
            hour_ -= back;
            index_ -= back / request_.step;
        }
        while (row_ < -kLastStreamRow) MoveOnAnHour();
        // The slack's own row was passed over.
        if (row_ > events_.firstSlack && row_ < events_.firstMaximum)
            anchors.back().sample.kind = Kind::SlackBeforeFlood;
    }

    const StreamTable& stream_;
    const SeriesRequest& request_;
    HighWaters highWaters_;
    float springWeight_;
    EventRows events_;
    int row_ = 0;
    Instant hour_ = 0;
    Instant index_ = 0;
};

/// The stream that a slack begins.
std::optional<Kind> StreamAfter(Kind event) {
    if (event == Kind::SlackBeforeFlood) return Kind::Flooding;
    if (event == Kind::SlackBeforeEbb) return Kind::Ebbing;
    return std::nullopt;
}

Kind StreamAtStart(const std::vector<Anchor>& anchors) {
    const Kind first = anchors.front().sample.kind;
    if (first != Kind::Unclassified) {
        return first == Kind::SlackBeforeFlood || first == Kind::MaxFlood ? Kind::Flooding : Kind::Ebbing;
    }
    for (std::size_t i = 1; i + 1 < anchors.size(); ++i) {
        if (const std::optional<Kind> next = StreamAfter(anchors[i].sample.kind)) {
            return *next == Kind::Flooding ? Kind::Ebbing : Kind::Flooding;
        }
    }
    return Kind::Unclassified;
}

/// Turns the rows' event kinds into the streams that they lie in.
void NameStreams(std::vector<Anchor>& anchors, bool hasClearEvents) {
    Kind stream = hasClearEvents ? StreamAtStart(anchors) : Kind::Unclassified;
    for (Anchor& anchor : anchors) {
        if (hasClearEvents) stream = StreamAfter(anchor.sample.kind).value_or(stream);
        anchor.sample.kind = stream;
    }
}

/// The rows that fall on the day, with their event kinds.
std::vector<CurrentSample> RowsOfDay(const StreamTable& stream, Instant midnight, float springWeight,
                                     const EventRows& events) {
    constexpr std::size_t kMaxRows = 27;
    // One high water may be found on both sides of a midnight.
    HighWaters highWaters(stream, midnight);
    const auto same = [](Instant a, Instant b) { return std::abs(a - b) < kHour; };
    auto& before = highWaters.before;
    auto& after = highWaters.after;
    if (before.size() > 1 && same(before.back(), highWaters.today.front())) before.pop_back();
    if (after.size() > 1 && same(after.front(), highWaters.today.back())) after.erase(after.begin());

    std::vector<CurrentSample> rows;
    for (Instant hour = midnight; hour < midnight + kDay && rows.size() < kMaxRows;) {
        const Instant highWater = highWaters.ReferenceFor(hour);
        int row = RowAt(hour, highWater);
        const auto timeOfRow = [&] { return highWater + Instant{row} * kHour; };
        hour += kHour;
        for (; std::abs(row) <= kLastStreamRow && IsWithinDay(timeOfRow() - midnight); ++row) {
            CurrentSample sample = StreamAtHour(stream, row, springWeight);
            sample.time = SecondsToPackedTime(timeOfRow() - midnight);
            ClassifyStreamRow(row, events, sample, rows.empty() ? nullptr : &rows.back());
            rows.push_back(sample);
            hour = timeOfRow() + kHour;
        }
    }
    return rows;
}

}  // namespace

CurrentSample StreamAt(const StreamTable& stream, const SeriesRequest& request) {
    constexpr Instant kNear = 5 * kHour;
    const Instant time = request.midnight + request.start;
    const HighWaters highWaters(stream, request.midnight);
    Instant earlier = highWaters.before.back(), later = highWaters.after.front();
    for (const Instant highWater : highWaters.today) {
        if (std::abs(time - highWater) <= kNear) {
            earlier = later = highWater;
            break;
        }
        if (highWater > time) {
            later = highWater;
            break;
        }
        earlier = highWater;
    }

    // The hours count from the earlier high water as far as the table goes.
    const auto countedFrom = [&](Instant at) { return RowAt(at, earlier) > kLastStreamRow ? later : earlier; };
    const float springWeight = SpringWeight(stream, time);
    const int row = RowAt(time, countedFrom(time));
    const Instant intoHour = time - countedFrom(time) - Instant{row} * kHour;
    CurrentSample sample =
        BlendStreams(StreamAtHour(stream, row, springWeight),
                     StreamAtHour(stream, RowAt(time + kHour, countedFrom(time + kHour)), springWeight),
                     static_cast<float>(intoHour) / kHour);
    sample.time = SecondsToPackedTime(request.start);
    return sample;
}

std::vector<CurrentSample> StreamSeries(const StreamTable& stream, const SeriesRequest& request) {
    Require(request.step > 0 && kHour % request.step == 0, Fault::BadStep);
    RowWalk walk(stream, request);
    std::vector<Anchor>& anchors = walk.anchors;
    NameStreams(anchors, walk.HasClearEvents());

    std::vector<CurrentSample> samples;
    auto from = anchors.begin();
    for (int index = 0; index < request.count; ++index) {
        while (from[1].index <= index) ++from;
        const Instant steps = index - from->index;
        CurrentSample sample = BlendStreams(
            from->sample, from[1].sample, static_cast<float>(steps) / static_cast<float>(from[1].index - from->index));
        sample.time = AddPackedTimes(from->sample.time, SecondsToPackedTime(steps * request.step));
        samples.push_back(sample);
    }
    return samples;
}

std::vector<CurrentSample> StreamEventsOfDay(const StreamTable& stream, Instant midnight) {
    constexpr std::size_t kMaxEvents = 11;
    std::vector<CurrentSample> found;
    if (!HasEvents(stream)) return found;
    const float springWeight = SpringWeight(stream, midnight);
    const EventRows events = StreamEventRows(stream, springWeight);
    for (const CurrentSample& row : RowsOfDay(stream, midnight, springWeight, events)) {
        const bool isFirstStream = row.kind == Kind::SlackBeforeFlood || row.kind == Kind::MaxFlood;
        const bool counts = events.IsConsistent() ? row.kind != Kind::Unclassified : isFirstStream;
        if (counts && (found.empty() || found.back().kind != row.kind) && found.size() < kMaxEvents)
            found.push_back(row);
    }
    return found;
}

}  // namespace zarvo::engine::tides
