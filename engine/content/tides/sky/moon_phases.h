// The principal phases of the moon, from 2000 to 2051.
#pragma once

#include "engine/content/tides/packed_time.h"

namespace zarvo::engine::tides {

enum class MoonPhase { NewMoon, FirstQuarter, FullMoon, LastQuarter };

constexpr bool BringsSprings(MoonPhase phase) { return phase == MoonPhase::NewMoon || phase == MoonPhase::FullMoon; }

struct MoonQuarter {
    Instant instant = 0;  // universal time
    MoonPhase phase = MoonPhase::NewMoon;
};

/// Strictly after and strictly before the instant.
MoonQuarter NextMoonPhase(Instant instant);
MoonQuarter PreviousMoonPhase(Instant instant);

struct LocalMoonPhase {
    DateTimePair when;
    MoonPhase phase = MoonPhase::NewMoon;
};

/// The same in a local time that is the offset ahead of universal time. They throw as
/// CheckPredictionDate does.
LocalMoonPhase NextMoonPhase(std::int32_t offset, DateTimePair when);
LocalMoonPhase PreviousMoonPhase(std::int32_t offset, DateTimePair when);

}  // namespace zarvo::engine::tides
