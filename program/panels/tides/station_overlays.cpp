// Current arrows and tide gauges at the stations in view. They are drawn over the finished chart,
// so the next redraw removes them.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/logic/arithmetic.h"
#include "program/panels/panels.h"
#include "program/panels/tides/predictions.h"
#include "program/panels/tides/tide_texts.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

struct StationInView {
    int code;
    QPoint at;
};

std::vector<StationInView> InPicture(Program& p, const std::vector<chart::Station>& stations) {
    std::vector<StationInView> inView;
    for (const chart::Station& station : stations) {
        const QPoint at = chart::LonLatToXY(p, chart::ToPosition(station.position));
        if (chart::IsInPicture(p, at)) inView.push_back({station.code, at});
    }
    return inView;
}

std::vector<StationInView> CurrentStations(Program& p) {
    const QSize size = chart::ChartSize(p);
    return InPicture(
        p, chart::TheEngine(p).CurrentStationsBetween(chart::InDegrees(chart::XYtoLonLat(p, {size.width(), 0})),
                                                      chart::InDegrees(chart::XYtoLonLat(p, {0, size.height()}))));
}

void DrawCurrentArrow(Canvas& canvas, QPoint at, int screenAngle, double knots) {
    const QPointF way = common::PolarOffsetDouble(screenAngle, knots * 20 + 30);
    const int width = std::max(text::RoundToInt(knots * 3), 3);
    chart::DrawLine(canvas, at, at + QPoint(text::RoundToInt(way.x()), text::RoundToInt(way.y())),
                    {colours::kDarkGreen, width});
    chart::DrawLabelBox(
        canvas, text::Format(knots, "#0.0"), at + QPoint(-10, -10), at + QPoint(15, 10),
        {.frame = {colours::kDarkGreen, std::clamp(width - 1, 2, 4)}, .fill = colours::kLightYellow, .size = 10});
}

void DrawTideArrow(Canvas& canvas, QPoint corner, bool up) {
    canvas.pen = {colours::kDarkRed};
    canvas.brush = SolidBrush(colours::kDarkRed);
    const QPoint corners[] = {corner, corner + QPoint(40, 0), corner + QPoint(20, up ? -15 : 15)};
    canvas.Polygon(corners);
}

void DrawTideGauge(Canvas& canvas, QPoint at, TideGauge gauge, double height) {
    const auto box = [at](int x1, int y1, int x2, int y2) {
        return QRect::span(at + QPoint(x1, y1), at + QPoint(x2, y2));
    };
    canvas.mix = MixMode::Copy;
    DrawTideArrow(canvas, at + QPoint(20, gauge.rising ? -15 : 13), gauge.rising);
    canvas.FillRect(box(-4, -7, 4, -62), colours::kDarkRed);
    canvas.FillRect(box(-2, -7, 2, -gauge.level), colours::kWhite);
    canvas.pen = {colours::kBlack};
    canvas.brush = SolidBrush(colours::kWhite);
    canvas.Rectangle(box(12, -11, 67, 9));
    canvas.brush = {};
    canvas.font = {.bold = true};
    const auto print = [&](int x, int y, Colour colour) {
        chart::PrintTextOnChart(canvas, at + QPoint(x, y), colour, 14, HeightText(height));
    };
    print(13, -13, colours::kWhite);
    print(15, -11, colours::kWhite);
    print(14, -12, colours::kDarkRed);
}

}  // namespace

int CountStationsInView(Program& p) {
    return p.panels.gnCurrentStationsInView = static_cast<int>(CurrentStations(p).size());
}

void DrawCurrentArrows(Program& p) {
    for (const StationInView& station : CurrentStations(p)) {
        chart::Engine& engine = EngineInLocalTime(p);
        if (!engine.PredictCurrent(station.code, ChosenTime(p))) continue;
        const auto samples = engine.CurrentSamples();
        if (samples.empty()) continue;
        const int angle = text::RoundToInt(text::RoundToInt(samples[0].direction) - p.chart.gnChartRotation);
        DrawCurrentArrow(chart::ChartCanvas(p), station.at, common::NormaliseAngle(angle), samples[0].knots);
    }
}

void DrawTideHeights(Program& p, bool countOnly) {
    const auto stations = InPicture(p, chart::TheEngine(p).TideStationsInView());
    p.panels.gnTideStationsInView = static_cast<int>(stations.size());
    if (countOnly) return;
    for (const StationInView& station : stations) {
        chart::Engine& engine = EngineInLocalTime(p);
        if (!engine.PredictTide(station.code, ChosenTime(p))) continue;
        const auto samples = engine.TideSamples();
        if (!samples.empty()) DrawTideGauge(chart::ChartCanvas(p), station.at, GaugeOf(samples), samples[0].height);
    }
}

}  // namespace zarvo::panels
