// The icons of a ports directory on the chart: ports, tide and current stations, and outdoor places.
#pragma once

#include "engine/core/view/chart_view.h"
#include "engine/drawing/drawers/scene.h"

namespace zarvo::engine {

/// Also refills the view's `Sites`. The scene's record is that of the main file.
void DrawSites(ChartView& view, Scene& scene);

}  // namespace zarvo::engine
