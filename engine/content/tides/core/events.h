// What the searches of the tide core find, and how they close in on it.
#pragma once

#include <cstdint>
#include <functional>

#include "engine/content/tides/core/nodal.h"

namespace zarvo::engine::tides {

/// The values reach the engine's callers. Tides and currents give some of them different meanings.
enum class Kind : std::uint8_t {
    HighWater = 0,
    LowWater = 1,
    AboveDatum = 2,
    BelowDatum = 3,
    NoTide = 6,

    MaxFlood = 0,
    MaxEbb = 1,
    SlackBeforeFlood = 2,
    SlackBeforeEbb = 3,
    Flooding = 4,
    Ebbing = 5,
    Unclassified = 6,
    NoCurrent = 8,
};

struct Event {
    Kind kind = Kind::NoTide;
    HarmonicTime time = 0;
    std::int32_t value = 0;  // height or speed, in thousandths
    Arcminutes direction = 0;
};

/// The times start, start + step and so on.
struct SampleTimes {
    HarmonicTime start = 0;
    std::int32_t step = 0;
    int count = 0;

    HarmonicTime At(int index) const { return start + index * step; }
};

/// A quantity as a function of time.
using Signal = std::function<Fixed16(HarmonicTime)>;

struct Reading {
    HarmonicTime time = 0;
    Fixed16 value = 0;
};

/// The time at which the signal crosses zero between two readings of different signs.
HarmonicTime RefineCrossing(Reading low, Reading high, const Signal& signal);

inline constexpr std::int32_t kSearchWindow = 40 * 3600;
inline constexpr std::int32_t kCurrentSearchWindow = 30 * 3600;
/// Of several high waters within this time only the highest counts, and of low waters the lowest.
inline constexpr std::int32_t kDoubleTideSpan = 6 * 3600;
inline constexpr std::int32_t kCreepStep = 600;  // away from a place where nothing changes

struct TurnSearch {
    std::int32_t step;         // negative to search backwards
    std::int32_t creepWindow;  // how far to go while the rate is exactly zero
    std::int32_t window;
};

enum class Turn { Maximum, Minimum, None };

struct TurningPoint {
    Turn turn;
    HarmonicTime time;  // without a turn, where the search stopped
};

/// The nearest turning point of a quantity whose rate is positive while it falls.
TurningPoint FindTurningPoint(const Signal& rate, HarmonicTime from, const TurnSearch& search);

}  // namespace zarvo::engine::tides
