// Current arrows and tide gauges at the stations in view. They are drawn over the finished chart,
// so the next redraw removes them.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/model/common/arithmetic.h"
#include "program/panels/internal.h"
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

std::vector<StationInView> InPicture(const Program& p, const std::vector<chart::Station>& stations) {
    std::vector<StationInView> inView;
    for (const chart::Station& station : stations) {
        const QPoint at = chart::PositionToPixel(p, chart::ToPosition(station.position));
        if (chart::IsInPicture(p, at)) inView.push_back({station.code, at});
    }
    return inView;
}

std::vector<StationInView> CurrentStations(Program& p) {
    const QSize size = chart::ChartSize(p);
    return InPicture(
        p, chart::TheEngine(p).CurrentStationsBetween(chart::InDegrees(chart::PixelToPosition(p, {size.width(), 0})),
                                                      chart::InDegrees(chart::PixelToPosition(p, {0, size.height()}))));
}

void DrawCurrentArrow(Canvas& canvas, QPoint at, int screenAngle, double knots) {
    constexpr int kLeastLength = 30, kLengthPerKnot = 20, kLeastWidth = 3, kWidthPerKnot = 3;
    constexpr int kThinnestFrame = 2, kThickestFrame = 4;
    constexpr QPoint kLabelFrom{-10, -10}, kLabelTo{15, 10};
    constexpr double kLabelPoints = 10;
    const int width = std::max(text::RoundToInt(knots * kWidthPerKnot), kLeastWidth);
    chart::DrawLine(canvas, at, at + common::PolarOffset(screenAngle, knots * kLengthPerKnot + kLeastLength),
                    {colours::kDarkGreen, width});
    chart::DrawLabelBox(canvas, text::Fixed(knots, 1), at + kLabelFrom, at + kLabelTo,
                        {.frame = {colours::kDarkGreen, std::clamp(width - 1, kThinnestFrame, kThickestFrame)},
                         .fill = colours::kLightYellow,
                         .size = kLabelPoints});
}

void DrawTideArrow(Canvas& canvas, QPoint corner, bool up) {
    constexpr int kWidth = 40, kHeight = 15;
    canvas.pen = {colours::kDarkRed};
    canvas.brush = SolidBrush(colours::kDarkRed);
    const QPoint corners[] = {corner, corner + QPoint(kWidth, 0), corner + QPoint(kWidth / 2, up ? -kHeight : kHeight)};
    canvas.Polygon(corners);
}

void DrawTideGauge(Canvas& canvas, QPoint at, TideGauge gauge, double height) {
    // From the station.
    constexpr QPoint kRisingArrow{20, -15}, kFallingArrow{20, 13};
    constexpr int kFoot = -7, kTop = -62, kHalfTube = 4, kHalfWater = 2;
    constexpr QPoint kLabelFrom{12, -11}, kLabelTo{67, 9}, kText{14, -12};
    constexpr double kTextPoints = 14;
    const auto box = [at](QPoint from, QPoint to) { return QRect::span(at + from, at + to); };
    canvas.mix = MixMode::Copy;
    DrawTideArrow(canvas, at + (gauge.rising ? kRisingArrow : kFallingArrow), gauge.rising);
    canvas.FillRect(box({-kHalfTube, kFoot}, {kHalfTube, kTop}), colours::kDarkRed);
    canvas.FillRect(box({-kHalfWater, kFoot}, {kHalfWater, -gauge.level}), colours::kWhite);
    canvas.pen = {colours::kBlack};
    canvas.brush = SolidBrush(colours::kWhite);
    canvas.Rectangle(box(kLabelFrom, kLabelTo));
    canvas.brush = {};
    canvas.font = {.bold = true};
    const auto print = [&](int shift, Colour colour) {
        chart::PrintTextOnChart(canvas, at + kText + QPoint(shift, shift), colour, kTextPoints, HeightText(height));
    };
    print(-1, colours::kWhite);
    print(1, colours::kWhite);
    print(0, colours::kDarkRed);
}

}  // namespace

void CountStationsInView(Program& p) { p.panels.currentStationsInView = static_cast<int>(CurrentStations(p).size()); }

void DrawCurrentArrows(Program& p) {
    for (const StationInView& station : CurrentStations(p)) {
        chart::Engine& engine = EngineInLocalTime(p);
        if (!engine.PredictCurrent(station.code, ChosenTime(p))) continue;
        const auto samples = engine.CurrentSamples();
        if (samples.empty()) continue;
        const int angle = text::RoundToInt(text::RoundToInt(samples[0].direction) - p.chart.chartRotation);
        DrawCurrentArrow(chart::ChartCanvas(p), station.at, angle, samples[0].knots);
    }
}

void DrawTideHeights(Program& p, bool countOnly) {
    const auto stations = InPicture(p, chart::TheEngine(p).TideStationsInView());
    p.panels.tideStationsInView = static_cast<int>(stations.size());
    if (countOnly) return;
    for (const StationInView& station : stations) {
        chart::Engine& engine = EngineInLocalTime(p);
        if (!engine.PredictTide(station.code, ChosenTime(p))) continue;
        const auto samples = engine.TideSamples();
        if (!samples.empty()) DrawTideGauge(chart::ChartCanvas(p), station.at, GaugeOf(samples), samples[0].height);
    }
}

}  // namespace zarvo::panels
