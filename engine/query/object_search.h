// Finds the features at a pixel of a view, in one walk over the layers that are switched on.
#pragma once

#include <vector>

#include "engine/core/view/chart_view.h"
#include "engine/drawing/features/picked_feature.h"

namespace zarvo::engine {

/// Service points first, then photos, then the chart's own features. Of each file: the points and then the lines
/// within 10 pixels, the nearest first, then the areas that hold the pixel. Equal ones keep the file's order, so a
/// chained group stays together. Soundings are never found.
std::vector<CPickedFeature> PickObjects(const CChartView& view, Pixel pixel);

}  // namespace zarvo::engine
