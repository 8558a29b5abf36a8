// Fills and outlines the areas of a layer. Depth areas take their colour from their layer's limits.
#pragma once

#include "engine/drawing/drawers/scene.h"

namespace zarvo::engine {

enum class AreaPass {
    Ordinary,
    OverPictures,     ///< Leaves shallow water open, and covers unsurveyed areas in white.
    DredgedOutlines,  ///< They come last, so that no neighbour's fill covers them.
};

void DrawAreaLayer(Scene& scene, const LayerRecord& layer, AreaPass pass);

}  // namespace zarvo::engine
