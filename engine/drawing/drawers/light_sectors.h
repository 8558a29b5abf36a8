// The arcs and legs of sector lights. Limits are bearings towards the light, so the arc lies opposite to them.
#pragma once

#include <span>

#include "engine/core/geo/box.h"
#include "platform/core/canvas.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

/// Of two sectors that overlap, the shorter is drawn farther out. A light with equal limits gets a small circle.
void DrawLightSectors(Canvas& canvas, Pixel centre, std::span<const symbols::LightSectorRecord> sectors, int rotation);

}  // namespace zarvo::engine
