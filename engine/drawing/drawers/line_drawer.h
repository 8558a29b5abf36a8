// Draws the lines of a layer and, on the trails of the outdoor presentations, their symbols, arrows and names.
#pragma once

#include "engine/drawing/drawers/scene.h"

namespace zarvo::engine {

void DrawLineLayer(Scene& scene, const LayerRecord& layer);

}  // namespace zarvo::engine
