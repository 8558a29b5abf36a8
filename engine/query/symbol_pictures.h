// A small picture of how an object looks on the chart: its symbols, a piece of its line, or a square of its fill.
#pragma once

#include <span>

#include "engine/core/view/chart_view.h"
#include "engine/drawing/features/picked_feature.h"
#include "engine/drawing/raster/bitmaps.h"

namespace zarvo::engine {

/// Of a point object all features count, else the first; there must be one. The background has the symbol library's
/// transparent colour. The picture is `size` pixels square, but that of a patterned area has the size of its pattern.
OwnBitmap MakeSymbolPicture(const ChartView& view, std::span<const PickedFeature> object, int size);

}  // namespace zarvo::engine
