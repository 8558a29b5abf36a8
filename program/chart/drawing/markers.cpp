// Rings, warnings and the texts of the start, which stay on the chart until it is redrawn.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"

namespace zarvo::chart {

void RingBoatTarget(Program& p, QPoint at, Colour outer) {
    constexpr int kOuterRadius = 50, kInnerRadius = 10, kWidth = 4;
    DrawCircle(p, at, kOuterRadius, {outer, kWidth}, MixMode::NotXor);
    DrawCircle(p, at, kInnerRadius, {colours::kRed, kWidth}, MixMode::NotXor);
}

void RingMarkPlace(Program& p, QPoint at) {
    constexpr int kRadii[] = {90, 30};
    constexpr Pen kPen{colours::kBlack, 3};
    for (const int radius : kRadii) DrawCircle(p, at, radius, kPen);
}

void PrintWarning(Program& p, const QString& text) {
    constexpr QPoint kPlace{35, 15};
    constexpr double kPoints = 18;
    PrintTextOnChart(p, kPlace, colours::kRed, kPoints, text);
}

void PrintStartText(Program& p, const QString& text, int y, Colour colour, double points) {
    PrintTextOnChart(p, {common::kStartTextLeft, y}, colour, points, text);
}

}  // namespace zarvo::chart
