#include "engine/drawing/chart_outlines.h"

#include <algorithm>
#include <array>

#include "engine/core/chart/chart_map.h"

namespace zarvo::engine {
namespace {

constexpr int kLastFineLevel = 10;

/// False for a line that passes the area by. Most cells of a large chart do, and a slanting line costs much to draw.
bool MayCross(const QRectF& area, QPointF from, QPointF to) {
    if (std::max(from.x(), to.x()) < area.left() || std::min(from.x(), to.x()) > area.right() ||
        std::max(from.y(), to.y()) < area.top() || std::min(from.y(), to.y()) > area.bottom())
        return false;
    const QPointF along = to - from;
    const auto side = [&](QPointF corner) {
        return along.x() * (corner.y() - from.y()) - along.y() * (corner.x() - from.x());
    };
    const auto [least, most] =
        std::minmax({side(area.topLeft()), side(area.topRight()), side(area.bottomLeft()), side(area.bottomRight())});
    return least <= 0 && most >= 0;
}

/// Leaves out a cell that is too far away to have pixels.
void DrawOutline(Canvas& canvas, const Box& bounds, const MapRecord& record, const ScreenTransform& transform) {
    MapUnits low, high;
    for (const Status result :
         {record.MercatorToMapUnits(bounds.Low(), low), record.MercatorToMapUnits(bounds.High(), high)})
        if (IsFailure(result) || result == status::kTruncated) return;
    const auto corner = [&](std::int64_t x, std::int64_t y) {
        const Pixel pixel = transform.ToScreen(record.MapUnitsToLevel({x, y}));
        return QPoint(pixel.x, pixel.y);
    };
    const QRectF seen = QRectF(canvas.Clip()).adjusted(-1, -1, 1, 1);
    const auto draw = [&](std::int64_t west, std::int64_t east) {
        const std::array corners{corner(west, high.y), corner(east, high.y), corner(east, low.y), corner(west, low.y)};
        for (std::size_t i = 0; i < corners.size(); ++i) {
            const QPoint from = corners[i], to = corners[(i + 1) % corners.size()];
            if (MayCross(seen, from, to)) canvas.Line(from, to);
        }
    };
    if (low.x <= high.x) return draw(low.x, high.x);
    // It lies across the back of the world, and so shows at both ends.
    const auto world = static_cast<std::int64_t>(kWorldWidth / static_cast<double>(record.metresPerUnitX));
    draw(low.x, high.x + world);
    draw(low.x - world, high.x);
}

}  // namespace

void DrawChartOutlines(Canvas& canvas, const ChartView& view, Boundaries mode) {
    const Pen worldPen{view.Settings().GetPrimaryPenColour()}, finePen{view.Settings().GetSecondaryPenColour()};
    if (!view.Record().entry.IsUsable() || mode < Boundaries::All || mode > Boundaries::AllAgain) return;
    const MapRecord record = view.AlignRange();
    const ScreenTransform transform = view.Transform();
    const Pen before = canvas.pen;
    for (const MapDirectoryEntry& cell : view.Map().AllCells()) {
        const bool coarse = cell.maximumLevel > kLastFineLevel;
        if ((mode == Boundaries::Coarse && !coarse) || (mode == Boundaries::Fine && cell.minimumLevel > kLastFineLevel))
            continue;
        canvas.pen = coarse && mode != Boundaries::Fine ? worldPen : finePen;
        DrawOutline(canvas, cell.bounds, record, transform);
    }
    canvas.pen = before;
}

}  // namespace zarvo::engine
