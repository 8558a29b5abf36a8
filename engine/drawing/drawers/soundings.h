// Soundings: the depth in the user's unit, with a small digit for the tenths, underlined where the ground dries.
#pragma once

#include "engine/drawing/drawers/scene.h"

namespace zarvo::engine {

struct SoundingText {
    std::uint32_t whole = 0;
    int tenths = 0;  ///< 0: none are written.
    bool drying = false;
    bool operator==(const SoundingText&) const = default;
};

/// Tenths are cut, not rounded, and left out from 30 metres down.
SoundingText FormatSounding(double depth, DepthUnit stored, DepthUnit shown);

void DrawSounding(Scene& scene, const FeatureRecord& sounding, Colour colour);

}  // namespace zarvo::engine
