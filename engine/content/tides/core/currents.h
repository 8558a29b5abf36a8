// A stream that runs to and fro along one axis: its speed, slack water and strongest flow.
//
// Speeds are thousandths of a knot, positive for the flood.
#pragma once

#include <vector>

#include "engine/content/tides/core/harmonic.h"

namespace zarvo::engine::tides {

struct CurrentDirections {
    Arcminutes flood = 0;
    Arcminutes ebb = 0;
};

struct CurrentSet : ConstituentSet {
    CurrentDirections directions;
    /// The constants give the square of the speed, as for a strait between two tides. Amplitudes and
    /// datum are then hundredths.
    bool squared = false;
};

inline constexpr std::int32_t kCurrentStep = 3600;

/// The curve is that of the set.
Fixed16 CurrentLevel(const CurrentSet& set, HarmonicCurve& curve, HarmonicTime t);
std::int32_t CurrentAt(const CurrentSet& set, HarmonicTime t);
std::vector<std::int32_t> CurrentSeries(const CurrentSet& set, const SampleTimes& times);

/// The next slack or strongest flow within 30 hours, with its speed; else Kind::NoCurrent.
Event NextCurrentEvent(const CurrentSet& set, HarmonicTime t);

}  // namespace zarvo::engine::tides
