#include "engine/drawing/raster/line_pen.h"

#include <algorithm>
#include <cstdlib>

#include "engine/drawing/raster/draw_surface.h"

namespace zarvo::engine {

void DrawPenPolyline(Canvas& canvas, std::span<const QPoint> points, const symbols::LineRuleResult& pen) {
    if (static_cast<PenKind>(pen.pen.style) == PenKind::Solid) {
        canvas.pen = {pen.colour.Argb(), std::max<int>(pen.width, 1)};
        canvas.Polyline(points);
        return;
    }
    if (pen.pen.dashCount == 0) return;
    std::size_t dash = 0;
    std::uint32_t drawn = 0;
    for (std::size_t i = 1; i < points.size(); ++i) {
        const QPoint delta = points[i] - points[i - 1];
        const int steps = std::max(std::abs(delta.x()), std::abs(delta.y()));
        for (int step = 0; step < steps; ++step) {
            if (dash % 2 == 0) canvas.SetPixel(points[i - 1] + delta * (1.0 * step / steps), pen.colour.Argb());
            if (++drawn < pen.pen.dashes[dash % pen.pen.dashCount]) continue;
            drawn = 0;
            ++dash;
        }
    }
}

}  // namespace zarvo::engine
