// The front of the tide code: a station's series and its events of the day, whatever its kind.
//
// Dates and times are local by the table's time offset. Everything here throws `ContentError`.
#pragma once

#include "engine/content/directory/file/directory_table.h"
#include "engine/content/tides/samples.h"
#include "engine/content/tides/sky/moon_phases.h"
#include "engine/content/tides/sky/rise_and_set.h"

namespace zarvo::engine::tides {

inline constexpr std::int32_t kStepUnit = 3 * kMinute;

struct Query {
    DateTimePair from;
    int span = 0;  ///< Hours.
    int step = 0;  ///< In `kStepUnit`; only its low 16 bits count.

    int StepUnits() const { return step & 0xFFFF; }
    /// Otherwise the one value at `from` is wanted.
    bool WantsSeries() const { return span > 0 && StepUnits() != 0; }
    /// A span too long to be one gives 0.
    int SampleCount() const {
        return !WantsSeries() ? 1 : span > kMaxPackedHours ? 0 : span * (kHour / kStepUnit) / StepUnits();
    }
};

// Both fill the series and then the events of the query's day, so a fault of the events leaves the series.
void PredictTide(const directory::DirectoryTable& table, int entryCode, const Query& query, TideResult& result);
/// From a time other than midnight, the series runs to the same time of the next day when the span reaches into that
/// day, and to midnight otherwise; its samples lie whole steps from midnight.
void PredictCurrent(const directory::DirectoryTable& table, int entryCode, const Query& query, CurrentResult& result);

/// Directions of 0 and below mean "none" and stay.
float ApplyDirectionOffset(float offset, float direction);

struct SunMoonResult {
    RiseAndSet moon, sun;
    LocalMoonPhase currentPhase, nextPhase, previousPhase;
};

SunMoonResult PredictSunAndMoon(std::int32_t timeOffset, DateTimePair when, const Observer& observer);

}  // namespace zarvo::engine::tides
