// The boundaries of a map's cells: the world's cells in one colour, the finer ones in another.
#pragma once

#include "engine/core/view/chart_view.h"
#include "platform/core/canvas.h"

namespace zarvo::engine {

/// Leaves the canvas's pen as it was.
void DrawChartOutlines(Canvas& canvas, const ChartView& view, Boundaries mode);

}  // namespace zarvo::engine
