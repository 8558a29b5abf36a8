/*
 * Twelve slots form a circle that is indexed from current_. RingInit fills it outwards from a time
 * and applies the station offsets, then RingAdvance overwrites one slot per step and refreshes the
 * range through ComputeRange. RingAdvance moves forward only, so times must be asked for in rising
 * order, or RingInit called again.
 */
#include "engine/content/tides/core/extreme_ring.h"

#include <algorithm>

namespace zarvo::engine::tides {

HarmonicTime MapBetween(const ExtremeRecord& from, const ExtremeRecord& to, HarmonicTime t) {
    // Equal station times would divide by zero below.
    if (to.stationTime == from.stationTime) return to.time;
    // 64 bits: at a diurnal station the two intervals multiply to more than 32 hold.
    const std::int64_t product = std::int64_t{t - from.stationTime} * (to.time - from.time);
    return static_cast<HarmonicTime>(from.time + product / (to.stationTime - from.stationTime));
}

// Each sign has its own scale: with -1000 and 3000 as limits, -500 gives a quarter and 1500 three
// quarters. The two early returns leave only nonzero divisors.
Fixed16 RangeWeight(std::int32_t value, std::int32_t lowest, std::int32_t highest) {
    if (value >= highest) return kFixedOne;
    if (value <= lowest) return 0;
    if (value < 0) return kFixedHalf - FixFraction(-value, -2 * lowest);
    return kFixedHalf + FixFraction(value, 2 * highest);
}

void ExtremeRing::RingInit(HarmonicTime t) {
    const auto unmoved = [](const Event& event) { return ExtremeRecord{event, event.time}; };
    constexpr std::size_t kMiddle = kSize / 2;
    slots_[kMiddle - 1] = unmoved(PreviousRecord(t));
    // Each search starts from the neighbour already found, so the slots end up in time order from
    // index 0.
    for (std::size_t i = kMiddle - 1; i > 0; --i) {
        slots_[i - 1] = unmoved(PreviousRecord(slots_[i].time - searchStep_));
    }
    for (std::size_t i = kMiddle; i < kSize; ++i) {
        slots_[i] = unmoved(NextRecord(slots_[i - 1].time + searchStep_));
    }

    current_ = kMiddle;
    while (Current().stationTime < t && current_ < kSize - 1) ++current_;
    // The range has to exist before the offsets are asked for, since a TimeOffset may read Lowest
    // and Highest.
    ComputeRange(t);
    for (ExtremeRecord& slot : slots_) slot.stationTime = slot.time + TimeOffset(slot);
    while (t < Previous().stationTime && current_ > 1) --current_;
    OnMoved();
    RingAdvance(t);
}

void ExtremeRing::RingAdvance(HarmonicTime t) {
    while (Current().stationTime < t) {
        const ExtremeRecord& newest = Slot(kNewest);
        if (newest.kind == end_) return;
        const Event next = NextRecord(newest.time + searchStep_);
        // The slot six after the current one becomes the fifth after it once current_ has moved,
        // which makes it the newest.
        slots_[IndexOf(kOldest)] = {next, next.time + TimeOffset(next)};
        current_ = (current_ + 1) % kSize;
        OnMoved();
    }
    ComputeRange(t);
}

// The oldest extreme fades out and the newest fades in, so that the range never jumps.
void ExtremeRing::ComputeRange(HarmonicTime t) {
    lowest_ = highest_ = Current().value;
    // Offsets 7 to 16 wrap round to ten slots, all but the newest and the oldest.
    for (int i = kOldest + 1; i < kNewest + kSize; ++i) {
        lowest_ = std::min(lowest_, Slot(i).value);
        highest_ = std::max(highest_, Slot(i).value);
    }
    const std::int32_t interval = Current().stationTime - Previous().stationTime;
    const Fixed16 weight = interval == 0 ? kFixedHalf : FixFraction(Current().stationTime - t, interval);
    const std::int32_t oldest = Slot(kOldest).value;
    if (oldest > highest_) highest_ = FixLerp(weight, oldest, highest_);
    if (oldest < lowest_) lowest_ = FixLerp(weight, oldest, lowest_);
    const std::int32_t newest = Slot(kNewest).value;
    if (newest > highest_) highest_ = FixLerp(weight, highest_, newest);
    if (newest < lowest_) lowest_ = FixLerp(weight, lowest_, newest);
}

}  // namespace zarvo::engine::tides
