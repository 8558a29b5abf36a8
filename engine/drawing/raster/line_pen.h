// Lines on a canvas in a pen of the symbol library: solid ones in their width, the others one pixel wide with the
// pen's own dashes. Rows count from the top.
#pragma once

#include <span>

#include "platform/core/canvas.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

/// For figures of screen size: dashed ones are stepped over their whole length.
void DrawPenPolyline(Canvas& canvas, std::span<const QPoint> points, const symbols::LineRuleResult& pen);

}  // namespace zarvo::engine
