// The tidal constituents, and a station's amplitude and phase for each.
//
// Amplitudes and levels are thousandths of the output unit: millimetres, or thousandths of a knot.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/content/tides/core/nodal.h"

namespace zarvo::engine::tides {

struct Constituent {
    std::uint32_t scaledPeriod = 1;  // the period is scaledPeriod / 2^shift seconds
    int shift = 0;
    TurnAngle argumentAtEpoch = 0;
    std::uint8_t factorSlot = 0;
    std::uint8_t correctionSlot = 0;
};

/// Station records name constituents by row, so rows never move. A row that the table leaves empty
/// has an argument that never changes.
const Constituent& ConstituentOfRow(int row);

struct StationConstituent {
    TurnAngle phase = 0;  // the lag in the station's zone
    std::uint16_t amplitude = 0;
    std::uint16_t row = 0;
};

struct ConstituentSet {
    std::int16_t datum = 0;  // the mean level
    std::vector<StationConstituent> constituents;
    std::int32_t zoneOffset = 0;  // seconds of the station's standard time ahead of universal time
    std::int32_t timeShift = 0;   // seconds of the user's time ahead of the station's
};

/// The prepared angle plus the elapsed part of the period: exact to the second at every time.
inline TurnAngle ConstituentArgument(const Constituent& constituent, TurnAngle prepared, HarmonicTime t) {
    // Whole periods, then sixteen bits of a turn and a seventeenth that rounds them.
    const std::uint64_t periods =
        (std::uint64_t{static_cast<std::uint32_t>(t)} << (constituent.shift + 17)) / constituent.scaledPeriod;
    return WrapAdd(prepared, static_cast<TurnAngle>(((periods & 0x1FFFF) + 1) >> 1));
}

int FasterRow(int a, int b);
int FastestRow(const ConstituentSet& set);
/// The row's speed over that of a row which is at least as fast.
Fixed16 SpeedRatio(int row, int fastestRow);

}  // namespace zarvo::engine::tides
