// Which cell shows a place best at a scale, and which scale shows a rectangle.
#pragma once

#include <span>

#include "engine/core/view/map_record.h"

namespace zarvo::engine {

/// What may stand in when no cell shows the scale as asked.
enum class ChoiceMode {
    ZoomIn,   ///< The whole of a cell that is smaller than asked.
    ZoomOut,  ///< A cell at its native scale, coarser than asked.
    Centre,   ///< Only an over-zoomed cell, as in the other two modes at last.
};

struct CellChoice {
    /// `kOk`, `kCoarserMap`, `kOverZoomedMap`, `kNoSuitableMap`, or the failure of a conversion.
    Status result = status::kNoSuitableMap;
    int index = -1;
    float scale = 0;

    bool SameAs(const CellChoice& other) const { return index == other.index && scale == other.scale; }
};

/// Of the cells that contain all the points, the coarsest that needs no over-zoom; among equals, the one whose nearest
/// edge is farthest away.
CellChoice ChooseMapEntry(std::span<const MapCell> directory, std::span<const MercatorPoint> points, float scale,
                          ChoiceMode mode, int currentShift);

/// The smallest power of two, at least `minimum`, at which the rectangle between two corners fits the screen's height.
float RangeForRectangle(MercatorPoint a, MercatorPoint b, float minimum, int screenHeight);

}  // namespace zarvo::engine
