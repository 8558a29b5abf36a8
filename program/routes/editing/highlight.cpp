#include "program/routes/editing/highlight.h"

#include "program/chart/chart.h"
#include "program/chart/drawing/primitives.h"
#include "program/common/common.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

constexpr int kHighlightRadius = 20;
constexpr int kPickedNumberSize = 18;
constexpr int kBandEndRadius = 10;
constexpr int kFirstWithTwoDigits = 10;
constexpr QPoint kOneDigit{8, 12}, kTwoDigits{16, 12};  // from the point back to its number's corner

struct RubberBand {
    std::optional<QPoint> end;  // where it is on the screen now
};

// Drawn twice, it is gone.
void ToggleBand(Program& p, QPoint end, int point) {
    const State& route = p.routes;
    const Pen pen{colours::kCyan, route.highlightWidth};
    for (const int neighbour : {point - 1, point + 1}) {
        if (!route.HasPoint(neighbour)) continue;
        chart::DrawLine(p, chart::PositionToPixel(p, route.PlaceOf(neighbour)), end, pen, MixMode::Xor);
    }
    chart::DrawCircle(p, end, kBandEndRadius, pen, route.pointCount > 1 ? MixMode::Xor : MixMode::NotXor);
}

std::optional<QPoint>& BandEnd(Program& p) {
    std::optional<QPoint>& end = p.Local<RubberBand>().end;
    if (std::exchange(p.mouse.rubberBandForgotten, false)) end.reset();
    return end;
}

void RingWithNumber(Program& p, QPoint at, int number) {
    Canvas& canvas = chart::ChartCanvas(p);
    canvas.mix = MixMode::Copy;
    canvas.pen = {colours::kRed, p.routes.highlightWidth};
    canvas.brush = SolidBrush(colours::kWhite);
    canvas.Circle(at, kHighlightRadius);
    chart::PrintTextOnChart(p, at - (number < kFirstWithTwoDigits ? kOneDigit : kTwoDigits), colours::kBlue,
                            kPickedNumberSize, QString::number(number));
}

}  // namespace

void HighlightRoutePoint(Program& p, QPoint at) {
    chart::DrawCircle(p, at, kHighlightRadius, {colours::kRed, p.routes.highlightWidth});
}

void DrawCarriedPoint(Program& p) {
    const State& route = p.routes;
    const int number = route.selectedPoint;
    if (!route.HasPoint(number) || !(route.pickedUpWithKey || route.pointGrabbed)) return;
    if (route.pickedUpWithKey) RingWithNumber(p, chart::PositionToPixel(p, route.PlaceOf(number)), number);
    if (const auto& end = BandEnd(p)) ToggleBand(p, *end, number);
}

void DrawRouteRubberBand(Program& p, int x, int y, int index) {
    State& route = p.routes;
    std::optional<QPoint>& end = BandEnd(p);
    if (!route.HasPoint(index)) return;
    route.NoteEdit();
    if (end) ToggleBand(p, *end, index);
    end = QPoint(x, y);
    ToggleBand(p, *end, index);
    if (index > 1 && index == route.pointCount) common::SetPointerShape(p, common::kHandWhite);
}

}  // namespace zarvo::routes
