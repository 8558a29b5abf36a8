#include "engine/drawing/chart_outlines.h"

#include <array>

#include "engine/core/chart/chart_map.h"

namespace zarvo::engine {
namespace {

constexpr int kLastFineLevel = 10;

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
    const auto draw = [&](std::int64_t west, std::int64_t east) {
        canvas.Polyline(std::array{corner(west, high.y), corner(east, high.y), corner(east, low.y), corner(west, low.y),
                                   corner(west, high.y)});
    };
    if (low.x <= high.x) return draw(low.x, high.x);
    // It lies across the back of the world, and so shows at both ends.
    const auto world = static_cast<std::int64_t>(kWorldWidth / static_cast<double>(record.metresPerUnitX));
    draw(low.x, high.x + world);
    draw(low.x - world, high.x);
}

}  // namespace

void DrawChartOutlines(Canvas& canvas, const CChartView& view, Boundaries mode) {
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
