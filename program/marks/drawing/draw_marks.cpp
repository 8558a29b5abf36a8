#include "program/marks/drawing/draw_marks.h"

#include "program/chart/chart.h"
#include "program/marks/drawing/mark_layout.h"
#include "program/marks/editor/mark_editor.h"
#include "program/model/common/nearest.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

constexpr int kReach = 15;  // pixels on each axis, excluded
constexpr Pen kAlarmRingPen{colours::kOrange, 4};

void DrawBox(Canvas& canvas, const QString& text, QRect box, const chart::LabelStyle& style) {
    chart::DrawLabelBox(canvas, text, box.topLeft(), box.topLeft() + QPoint(box.width(), box.height()), style);
}

void DrawLabels(Canvas& canvas, const MarkRecord& mark, QPoint at, int size) {
    const MarkLabels layout = LayOutLabels(mark, at, size);
    if (layout.leaderFrom) chart::DrawLine(canvas, *layout.leaderFrom, at, {});
    for (const MarkLabel& label : layout.labels) {
        DrawBox(
            canvas, label.text, label.box,
            {.frame = {colours::kWhite}, .size = double(layout.textSize), .bold = true, .noBox = mark.TransparentText});
    }
}

void DrawMarkCircle(Canvas& canvas, const MarkSymbol& symbol, QPoint at) {
    canvas.pen = {symbol.outline};
    canvas.brush = SolidBrush(symbol.fill);
    canvas.Circle(at, symbol.radius);
    if (*symbol.text == '\0') return;
    canvas.font.bold = canvas.font.italic = true;
    const int inset = symbol.radius - symbol.radius / 4;
    chart::PrintTextOnChart(canvas, at - QPoint(inset, inset), symbol.textColour, symbol.textSize, symbol.text);
}

void DrawSymbol(Canvas& canvas, const MarkSymbol& symbol, QPoint at) {
    if (symbol.shape == SymbolShape::Circle) DrawMarkCircle(canvas, symbol, at);
    if (symbol.shape != SymbolShape::Box) return;
    DrawBox(
        canvas, symbol.text, symbol.box.translated(at),
        {.frame = {symbol.outline}, .fill = symbol.fill, .text = symbol.textColour, .size = double(symbol.textSize)});
}

// Also round a mark outside the picture.
void DrawAlarmRing(Program& p, const MarkRecord& mark, QPoint at) {
    if (at == chart::kNoPoint) return;
    const double scale = p.chart.pixelsPerMile;
    const auto radius = AlarmRingRadius(mark.AlarmRadius, scale, p.shell.searchAndRescueOn);
    if (radius && IsRingInPicture(at, *radius, chart::ChartSize(p))) chart::DrawCircle(p, at, *radius, kAlarmRingPen);
}

}  // namespace

void DrawMark(Program& p, int index, int x, int y, bool symbolOnly) {
    const State& state = p.marks;
    if (p.navigation.gpsSetupOpen || state.Count() == 0 || index < 0 || index > state.Count()) return;
    const MarkRecord& mark = state.markRecords[index];
    if (!state.waypointMode && !state.IsTypeShown(mark.Type)) return;

    Canvas& canvas = chart::ChartCanvas(p);
    canvas.brush = {};
    DrawAlarmRing(p, mark, {x, y});
    canvas.font = {.bold = true};
    canvas.mix = MixMode::Copy;
    if (!symbolOnly && (mark.ShowName || state.waypointMode || state.showAllMarkNames)) {
        DrawLabels(canvas, mark, {x, y}, state.markSymbolSize);
    }
    DrawSymbol(canvas, SymbolOf(mark.Type, state.markSymbolSize), {x, y});
    canvas.brush = {};
}

void DrawAllMarks(Program& p) {
    const State& state = p.marks;
    const MarkRecord* edited = EditedMark(p);
    for (int index = 1; index <= state.Count(); ++index) {
        const MarkRecord& mark = state.markRecords[index];
        const Position place = (&mark == edited ? EditCopy(p) : mark).Place();
        const bool inView = chart::IsPositionInView(p, place);
        if (place == Position{} || (!inView && mark.AlarmRadius == 0) || !state.IsTypeShown(mark.Type)) continue;
        const QPoint at = chart::PositionToPixel(p, place);
        if (inView)
            DrawMark(p, index, at.x(), at.y(), false);
        else
            DrawAlarmRing(p, mark, at);
    }
}

int MarkAt(const Program& p, QPoint point) {
    if (!p.marks.showMarks) return 0;
    const auto pixelOf = [&p](int index) {
        const MarkRecord& mark = p.marks.markRecords[index];
        return p.marks.IsTypeShown(mark.Type) ? chart::PositionToPixel(p, mark.Place()) : chart::kNoPoint;
    };
    return common::NearestInReach(point, kReach, 1, p.marks.Count(), pixelOf).value_or(0);
}

bool FindMark(Program& p, int x, int y) {
    const int index = MarkAt(p, {x, y});
    if (index != 0) p.marks.currentMark = index;
    return index != 0;
}

}  // namespace zarvo::marks
