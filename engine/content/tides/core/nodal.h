// How the 18.6-year turn of the moon's orbit modulates the tidal constituents.
//
// Seventeen quantities are sampled from 2000 to 2051 by Schureman's formulas when first needed.
// A state interpolates them and derives the other factors and corrections.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <utility>

#include "engine/content/tides/core/fixed_point.h"

namespace zarvo::engine::tides {

/// Seconds since 2000-01-01 00:00, in a station's standard time unless said otherwise.
using HarmonicTime = std::int32_t;

/// The constituent table names the slots; slot 0 of each changes nothing.
struct NodalState {
    std::array<Fixed16, 43> factor{};  // 37 to 42 hold the sampled angles
    std::array<TurnAngle, 42> correction{};
};

/// A time outside the samples gets the nearest one.
NodalState ComputeNodalState(HarmonicTime universalTime);

/// Remembers the last state, for the curves of one station that are prepared for the same times.
class NodalMemo {
public:
    const NodalState& At(HarmonicTime universalTime) {
        if (std::exchange(time_, universalTime) != universalTime) state_ = ComputeNodalState(universalTime);
        return state_;
    }

private:
    std::optional<HarmonicTime> time_;
    NodalState state_;
};

}  // namespace zarvo::engine::tides
