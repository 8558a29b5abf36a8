/*
 * Turns core heights into timed samples, and local instants into the core's seconds since 2000
 * after refusing those out of range.
 */
#include "engine/content/tides/samples.h"

#include "engine/content/fault.h"

namespace zarvo::engine::tides {

std::vector<TideSample> HeightSamples(const SeriesRequest& request, const std::vector<std::int32_t>& heights) {
    std::vector<TideSample> samples;
    samples.reserve(heights.size());
    for (const std::int32_t height : heights) {
        // The size before the push is the index of this height, so heights must come in the order
        // of the request's times.
        samples.push_back(HeightSample(request.At(static_cast<int>(samples.size())), FromThousandths(height)));
    }
    return samples;
}

HarmonicTime ToHarmonicTime(Instant local, std::int32_t timeShift) {
    constexpr Instant kLatest = Instant{45} * 365 * kDay;  // leaves room for the longest series
    const Instant time = local - timeShift - kYear2000;
    Require(time >= 0 && time <= kLatest, Fault::BadDateOrTime);
    return static_cast<HarmonicTime>(time);
}

}  // namespace zarvo::engine::tides
