// Twelve extremes of a reference station around a time, each moved to the time at which a
// subordinate station sees it. A station time between two of them maps back to a reference time,
// and the range of their values tells how much of each correction applies to a value.
#pragma once

#include <array>

#include "engine/content/tides/core/events.h"
#include "engine/content/tides/core/harmonic.h"

namespace zarvo::engine::tides {

struct ExtremeRecord : Event {
    HarmonicTime stationTime = 0;
};

/// The reference time for a station time, on the straight line through two records.
HarmonicTime MapBetween(const ExtremeRecord& from, const ExtremeRecord& to, HarmonicTime t);

/// 0 at the lowest value, a half at zero, 1 at the highest.
Fixed16 RangeWeight(std::int32_t value, std::int32_t lowest, std::int32_t highest);

class ExtremeRing {
public:
    virtual ~ExtremeRing() = default;

    /// Fills the ring around t and advances it to t.
    void RingInit(HarmonicTime t);
    /// Moves on until the current record is not before t, or the reference has no more extremes.
    void RingAdvance(HarmonicTime t);

    /// Advances to the current record's own time, and gives the record that is current then.
    const ExtremeRecord& Settle() {
        RingAdvance(Current().stationTime);
        return Current();
    }

    const ExtremeRecord& Current() const { return Slot(0); }

    /// The function's value at each of the times, with the ring advanced to it.
    template <typename Function>
    auto Series(const SampleTimes& times, Function valueAt) {
        return SampleSeries(times, [&](HarmonicTime t) {
            RingAdvance(t);
            return valueAt(t);
        });
    }
    /// What the function makes of each of the next records.
    template <typename Function>
    std::vector<Event> Events(std::size_t count, Function eventOf) {
        std::vector<Event> events;
        while (events.size() < count) {
            events.push_back(eventOf(Settle()));
            RingAdvance(events.back().time + searchStep_);
        }
        return events;
    }

protected:
    /// A search starts the given seconds beyond the last extreme, and gives `end` when it fails.
    ExtremeRing(std::int32_t searchStep, Kind end) : searchStep_(searchStep), end_(end) {}

    virtual Event NextRecord(HarmonicTime t) const = 0;
    virtual Event PreviousRecord(HarmonicTime t) const = 0;
    /// Seconds from the reference's extreme to the station's.
    virtual std::int32_t TimeOffset(const Event& extreme) const = 0;
    virtual void OnMoved() {}

    const ExtremeRecord& Slot(int fromCurrent) const { return slots_[IndexOf(fromCurrent)]; }
    const ExtremeRecord& Previous() const { return Slot(-1); }
    std::int32_t Lowest() const { return lowest_; }
    std::int32_t Highest() const { return highest_; }

private:
    static constexpr int kSize = 12;
    static constexpr int kNewest = 5;  // counted from the current slot
    static constexpr int kOldest = 6;

    std::size_t IndexOf(int fromCurrent) const {
        return static_cast<std::size_t>((current_ + fromCurrent + kSize) % kSize);
    }
    void ComputeRange(HarmonicTime t);

    std::int32_t searchStep_;
    Kind end_;
    std::array<ExtremeRecord, kSize> slots_{};
    int current_ = 0;
    std::int32_t lowest_ = 0;
    std::int32_t highest_ = 0;
};

}  // namespace zarvo::engine::tides
