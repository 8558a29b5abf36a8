#include "engine/drawing/chart_outlines.h"

#include <array>
#include <optional>

#include "engine/core/chart/chart_map.h"

namespace zarvo::engine {
namespace {

constexpr int kLastFineLevel = 10;

using Outline = std::array<QPoint, 5>;

/// Nothing for a cell that is too far away to have pixels.
std::optional<Outline> OutlineOf(const Box& bounds, const MapRecord& record, const ScreenTransform& transform) {
    MapUnits low, high;
    for (const Status result :
         {record.MercatorToMapUnits(bounds.Low(), low), record.MercatorToMapUnits(bounds.High(), high)})
        if (IsFailure(result) || result == status::kTruncated) return std::nullopt;
    const auto corner = [&](std::int64_t x, std::int64_t y) {
        const Pixel pixel = transform.ToScreen(record.MapUnitsToLevel({x, y}));
        return QPoint(pixel.x, pixel.y);
    };
    return Outline{corner(low.x, high.y), corner(high.x, high.y), corner(high.x, low.y), corner(low.x, low.y),
                   corner(low.x, high.y)};
}

}  // namespace

void DrawChartOutlines(Canvas& canvas, const CChartView& view, Boundaries mode) {
    const Pen worldPen{view.Settings().GetPrimaryPenColour()}, finePen{view.Settings().GetSecondaryPenColour()};
    if (mode < Boundaries::All || mode > Boundaries::AllAgain) return;
    const MapRecord record = view.AlignRange();
    const ScreenTransform transform = view.Transform();
    const Pen before = canvas.pen;
    for (const MapDirectoryEntry& cell : view.Map().AllCells()) {
        const bool coarse = cell.maximumLevel > kLastFineLevel;
        if ((mode == Boundaries::Coarse && !coarse) || (mode == Boundaries::Fine && cell.minimumLevel > kLastFineLevel))
            continue;
        canvas.pen = coarse && mode != Boundaries::Fine ? worldPen : finePen;
        if (const std::optional<Outline> outline = OutlineOf(cell.bounds, record, transform)) canvas.Polyline(*outline);
    }
    canvas.pen = before;
}

}  // namespace zarvo::engine
