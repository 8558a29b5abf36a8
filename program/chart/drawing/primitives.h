// The figures that every overlay of the chart is built from. Each sets the picture's pen, mix mode
// or font and leaves them so. A figure drawn twice with MixMode::NotXor is gone again.
#pragma once

#include <QPoint>
#include <QString>

#include "platform/core/canvas.h"

namespace zarvo {
class Program;
}

namespace zarvo::chart {

Canvas& ChartCanvas(Program& p);

// What a figure is drawn on: a canvas, or the program for its chart picture.
struct Target {
    Target(Canvas& picture) : canvas(picture) {}
    Target(Program& p) : canvas(ChartCanvas(p)) {}
    Canvas& canvas;
};

// Unfilled; a radius below 5 is drawn as 5.
void DrawCircle(Target on, QPoint centre, int radius, Pen pen, MixMode mix = MixMode::Copy);
// A width below 1 is drawn as 1.
void DrawLine(Target on, QPoint from, QPoint to, Pen pen, MixMode mix = MixMode::Copy);
// In the picture's present font; a size of 0 means 12.
void PrintTextOnChart(Target on, QPoint topLeft, Colour colour, double size, const QString& text);
// With a white halo of 2 pixels.
void DrawHaloText(Target on, const QString& text, QPoint topLeft, Colour colour, const Font& font);

struct LabelStyle {
    Pen frame;
    Colour fill = colours::kWhite;
    Colour text = colours::kBlack;
    double size = 0;
    bool bold = false;
    bool noBox = false;  // the text alone
    MixMode mix = MixMode::Copy;
};
// A filled and framed box between two corners, with the text 4 right of and 2 below the first.
void DrawLabelBox(Target on, const QString& text, QPoint corner, QPoint oppositeCorner, const LabelStyle& style);

}  // namespace zarvo::chart
