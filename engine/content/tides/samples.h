// What a prediction is asked, and what it answers. Times are the user's local ones.
#pragma once

#include <array>
#include <vector>

#include "engine/content/tides/core/events.h"
#include "engine/content/tides/packed_time.h"

namespace zarvo::engine::tides {

struct TideSample {
    Kind kind = Kind::NoTide;
    PackedTime time = kNoTime;
    float height = -1;  ///< Metres.
};

struct CurrentSample {
    Kind kind = Kind::NoCurrent;
    PackedTime time = kNoTime;
    float speed = -1;                 ///< Knots.
    float direction = -1;             ///< Degrees, towards.
    PackedTime linkedTime = kNoTime;  ///< Of a strongest flow: the time of its slack.
};

struct TideResult {
    std::array<TideSample, 4> events;  ///< First and second high water, first and second low water.
    std::vector<TideSample> series;
};

struct CurrentResult {
    std::array<CurrentSample, 4> events;  ///< First flood, first ebb, second flood, second ebb.
    std::vector<CurrentSample> series;
};

/// A day and the times in it, and beyond it, at which values are wanted.
struct SeriesRequest {
    Instant midnight = 0;    ///< The local date, counted as if it were universal time.
    std::int32_t start = 0;  ///< Seconds from that midnight.
    std::int32_t step = 0;   ///< Seconds.
    int count = 1;

    std::int32_t At(int index) const { return start + index * step; }
};

inline float FromThousandths(std::int32_t value) { return static_cast<float>(value * 0.001); }
inline float ToDegrees(Arcminutes direction) { return static_cast<float>(direction) / 60; }

inline TideSample HeightSample(std::int32_t sinceMidnight, float height) {
    return {height < 0 ? Kind::BelowDatum : Kind::AboveDatum, SecondsToPackedTime(sinceMidnight), height};
}

/// One sample for each of the request's times, from heights in millimetres.
std::vector<TideSample> HeightSamples(const SeriesRequest& request, const std::vector<std::int32_t>& heights);

/// The core's time for a local instant, at a station whose time is `timeShift` behind the user's; and back.
HarmonicTime ToHarmonicTime(Instant local, std::int32_t timeShift);
inline Instant ToLocalInstant(HarmonicTime time, std::int32_t timeShift) { return kYear2000 + time + timeShift; }
inline SampleTimes ToSampleTimes(const SeriesRequest& request, std::int32_t timeShift) {
    return {ToHarmonicTime(request.midnight + request.start, timeShift), request.step, request.count};
}

}  // namespace zarvo::engine::tides
