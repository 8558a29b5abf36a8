// The kinds of tide and current station, as they are held for one prediction. A value that the record leaves out is
// an empty optional. `station_records.h` reads them; the other files of this folder predict from them.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <variant>
#include <vector>

#include "engine/catalogue/directory_format.h"
#include "engine/content/tides/core/current_pair.h"
#include "engine/content/tides/core/four_constituent.h"
#include "engine/content/tides/packed_time.h"

namespace zarvo::engine::tides {

using Given = std::optional<float>;

/// How one kind of extreme at a subordinate station differs from its reference's.
struct Correction {
    Given time;  ///< Seconds.
    Given ratio;
    Given offset;  ///< Millimetres; 0 for currents.

    bool IsComplete() const { return time && ratio && offset; }
};

struct TideCorrections {
    Correction high, low;
    std::int32_t timeShift = 0;  ///< Seconds of the user's time ahead of this station's.

    bool IsComplete() const { return high.IsComplete() && low.IsComplete(); }
};

struct HarmonicTideStation {
    ConstituentSet constants;  ///< Its own, or its reference's.
    std::optional<TideCorrections> corrections;
};

struct CurrentCorrections {
    Correction flood, ebb;
    Given slackBeforeFlood, slackBeforeEbb;  ///< Seconds.
    CurrentDirections directions;
    std::int32_t timeShift = 0;

    bool IsComplete() const { return flood.IsComplete() && ebb.IsComplete() && slackBeforeFlood && slackBeforeEbb; }
};

enum class Components {
    One = 0,
    Unknown = 4,
    NorthAndEast = directory::stationrecord::kNorthAndEast,
    AlongAndAcross = directory::stationrecord::kAlongAndAcross
};

struct HarmonicCurrentStation {
    Components components = Components::One;
    CurrentSet constants;  ///< Its own, or its reference's; with two components, the first.
    CurrentPair pair;
    std::optional<CurrentCorrections> corrections;

    bool IsPair() const { return components == Components::NorthAndEast || components == Components::AlongAndAcross; }
};

/// One value for all year, or one for each month.
struct Monthly {
    std::vector<Given> values;

    Given In(int month) const {
        const std::size_t index = values.size() > 1 ? static_cast<std::size_t>(month - 1) : 0;
        return index < values.size() ? values[index] : std::nullopt;
    }
};

enum Level : std::size_t { kHighSprings, kHighNeaps, kLowNeaps, kLowSprings, kLevelCount };
using Levels = std::array<Given, kLevelCount>;  ///< Metres.

struct StandardPort {
    std::int32_t zone = 0;  ///< Seconds.
    std::int32_t timeShift = 0;
    Levels levels;
    /// One value; or the lag of springs in days, the level far from springs, and the levels 0 to 7 days from them.
    std::vector<Given> meanLevel;
    std::array<Monthly, kMainTermCount> phases, amplitudes;  ///< Degrees and metres.
    Monthly seasonalChange{{0.0f}};
};

/// A time difference at two times of day, which repeat every twelve hours. All in seconds.
struct TimeDifference {
    Given time1, difference1, time2, difference2;
};

struct SecondaryDifferences {
    bool varyWithTimeOfDay = false;
    TimeDifference highWater, lowWater;
    Levels heights;  ///< The differences at the standard port's four levels.
    Monthly seasonalChange{{0.0f}};
};

/// A standard port, or a secondary port with its standard port.
struct DifferencePort {
    StandardPort standard;
    std::optional<SecondaryDifferences> secondary;
};

inline constexpr int kLastStreamRow = 6;

/// The stream at each hour from six before to six after high water at a standard port.
struct StreamTable {
    struct Row {
        float direction = 0, springRate = 0, neapRate = 0;
    };

    std::int32_t timeBase = 0;  ///< The zone in which the hours are counted, in seconds.
    std::array<Row, 2 * kLastStreamRow + 1> rows;
    StandardPort port;
    /// By local midnight. One prediction asks for the same days again and again.
    mutable std::map<Instant, std::vector<Instant>> knownHighWaters;
};

using TideStation = std::variant<HarmonicTideStation, DifferencePort>;
using CurrentStation = std::variant<HarmonicCurrentStation, StreamTable>;

}  // namespace zarvo::engine::tides
