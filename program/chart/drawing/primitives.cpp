#include "program/chart/drawing/primitives.h"

#include <algorithm>

namespace zarvo::chart {
namespace {

constexpr QPoint kTextInBox{4, 2};

void TakePen(Canvas& canvas, Pen pen, MixMode mix) {
    pen.width = std::max(pen.width, 1);
    canvas.pen = pen;
    canvas.mix = mix;
}

}  // namespace

void DrawCircle(Target on, QPoint centre, int radius, Pen pen, MixMode mix) {
    constexpr int kSmallestRadius = 5;
    TakePen(on.canvas, pen, mix);
    on.canvas.brush.style = FillStyle::None;
    on.canvas.Circle(centre, std::max(radius, kSmallestRadius));
}

void DrawLine(Target on, QPoint from, QPoint to, Pen pen, MixMode mix) {
    TakePen(on.canvas, pen, mix);
    on.canvas.Line(from, to);
}

void PrintTextOnChart(Target on, QPoint topLeft, Colour colour, double size, const QString& text) {
    constexpr double kDefaultSize = 12;
    on.canvas.textColour = colour;
    on.canvas.font.size = size == 0 ? kDefaultSize : size;
    on.canvas.DrawText(topLeft, text);
}

void DrawHaloText(Target on, const QString& text, QPoint topLeft, Colour colour, const Font& font) {
    Canvas& canvas = on.canvas;
    canvas.font = font;
    if (font.name.isEmpty()) canvas.font.name = "Arial";
    canvas.mix = MixMode::Copy;
    canvas.textColour = colours::kWhite;
    for (const QPoint offset : {QPoint(-2, -2), QPoint(2, 2), QPoint(-2, 2), QPoint(2, -2)}) {
        canvas.DrawText(topLeft + offset, text);
    }
    canvas.textColour = colour;
    canvas.DrawText(topLeft, text);
}

void DrawLabelBox(Target on, const QString& text, QPoint corner, QPoint oppositeCorner, const LabelStyle& style) {
    Canvas& canvas = on.canvas;
    canvas.font.bold = style.bold;
    canvas.font.italic = false;
    TakePen(canvas, style.frame, style.mix);
    if (!style.noBox) {
        canvas.brush = SolidBrush(style.fill);
        canvas.Rectangle(QRect::span(corner, oppositeCorner));
    }
    canvas.brush = {};
    PrintTextOnChart(canvas, corner + kTextInBox, style.text, style.size, text);
}

}  // namespace zarvo::chart
