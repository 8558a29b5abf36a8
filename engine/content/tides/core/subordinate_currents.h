// Current stations without constants of their own: their currents are those of a reference
// station, moved in time and scaled.
//
// Times are the subordinate station's; values are thousandths.
#pragma once

#include <vector>

#include "engine/content/tides/core/current_pair.h"

namespace zarvo::engine::tides {

/// How one kind of extreme differs from the reference's.
struct ExtremeOffsets {
    std::int32_t time = 0;  // seconds
    std::int16_t value = 0;
    Fixed16 ratio = kFixedOne;
};

struct CurrentOffsets {
    ExtremeOffsets flood;
    ExtremeOffsets ebb;
    std::int32_t slackBeforeFlood = 0;  // seconds
    std::int32_t slackBeforeEbb = 0;
    CurrentDirections directions;

    std::int32_t MeanSlackOffset() const { return (slackBeforeFlood + slackBeforeEbb) / 2; }
};

/// The station's value for a reference value: by the low offsets at weight 0, the high ones at 1.
std::int32_t SubordinateValue(std::int32_t value, Fixed16 weight, const ExtremeOffsets& low,
                              const ExtremeOffsets& high);

std::vector<std::int32_t> SubordinateCurrentSeries(const CurrentSet& reference, const CurrentOffsets& offsets,
                                                   const SampleTimes& times);
std::vector<Event> SubordinateCurrentEvents(const CurrentSet& reference, const CurrentOffsets& offsets, HarmonicTime t,
                                            std::size_t count);

std::vector<Event> SubordinatePairSeries(const CurrentPair& reference, const CurrentOffsets& offsets,
                                         const SampleTimes& times);
std::vector<Event> SubordinatePairEvents(const CurrentPair& reference, const CurrentOffsets& offsets, HarmonicTime t,
                                         std::size_t count);

}  // namespace zarvo::engine::tides
