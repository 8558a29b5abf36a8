// Draws the bearings' legs, points and labels on the chart.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/instruments/bearings/bearings.h"
#include "program/instruments/bearings/texts.h"
#include "program/model/common/angle_text.h"

namespace zarvo::instruments {
namespace {

constexpr Colour kLabelFill = colours::kLightYellow;
constexpr int kPointRadius = 10, kCrossEndRadius = 4;
constexpr int kLabelWidth = 120, kLabelHeight = 20, kNumberWidth = 30, kLabelInset = 4;
constexpr double kLabelFont = 10, kNumberFont = 14;
// From a point back to the corner of its number, and from a leg's middle or start to that of its labels.
constexpr QPoint kOneDigit{4, 7}, kTwoDigits{7, 7};
constexpr int kFirstTwoDigitNumber = 10;
constexpr QPoint kCrossLabel{60, 35}, kOneLabel{60, 10}, kTwoLabels{60, 20}, kThreeLabels{45, 30};

int LegStep(const State& own) { return own.crossBearings ? 2 : 1; }

void DrawPoint(Program& p, int point) {
    const State& own = p.instruments;
    const bool crossEnd = own.crossBearings && point % 2 == 1;
    const QPoint at = PixelOf(p, point);
    Canvas& canvas = chart::ChartCanvas(p);
    canvas.mix = MixMode::Copy;
    canvas.pen = {colours::kNavy, own.bearingLineWidth};
    canvas.brush = SolidBrush(colours::kWhite);
    canvas.Circle(at, crossEnd ? kCrossEndRadius : kPointRadius);
    canvas.brush = {};
    if (crossEnd) return;
    const QString number = QString::number(point / LegStep(own) + 1);
    canvas.font = {.size = kLabelFont, .bold = true};
    canvas.textColour = colours::kNavy;
    canvas.DrawText(at - (point == 0 || own.lastBearingPoint < kFirstTwoDigitNumber ? kOneDigit : kTwoDigits), number);
}

// The box grows when the text needs more than `width`.
void DrawBox(Program& p, const QString& text, QPoint corner, QSize size, Colour fill, Colour ink,
             double fontSize = kLabelFont) {
    Canvas& canvas = chart::ChartCanvas(p);
    canvas.font = {.size = fontSize, .bold = true};
    const int width = std::max(size.width(), canvas.TextSize(text).width() + 2 * kLabelInset);
    chart::DrawLabelBox(canvas, text, corner, corner + QPoint(width, size.height()),
                        {.frame = {colours::kNavy, 2}, .fill = fill, .text = ink, .size = fontSize, .bold = true});
}

QPoint LabelCorner(const State& own, QPoint from, QPoint to) {
    const QPoint middle(std::min(from.x(), to.x()) + std::abs(to.x() - from.x()) / 2,
                        std::min(from.y(), to.y()) + std::abs(to.y() - from.y()) / 2);
    if (own.bearingInfoLevel == BearingInfo::Min) return own.crossBearings ? from - kCrossLabel : middle - kOneLabel;
    return middle - (own.bearingInfoLevel == BearingInfo::Med ? kTwoLabels : kThreeLabels);
}

void DrawBearingLabels(Program& p) {
    const State& own = p.instruments;
    const float speed = own.bearingUsesBoatSpeed ? p.navigation.MeanSpeed() : own.bearingSpeed;
    const BearingInfo level = own.bearingInfoLevel;
    float distance = 0, minutes = 0;
    for (int end = 1; end <= own.lastBearingPoint; end += LegStep(own)) {
        const Position from = own.bearingPoints[end - 1], to = own.bearingPoints[end];
        const common::TimedLeg leg = common::CourseDistanceTime(from, to, speed);
        distance += leg.distance;
        minutes += leg.minutes;

        const QPoint corner = LabelCorner(own, PixelOf(p, end - 1), PixelOf(p, end));
        const QSize line(kLabelWidth, kLabelHeight);
        if (level == BearingInfo::Max)
            DrawBox(p, QString::number(end), corner - QPoint(kNumberWidth, 0), {2 * kNumberWidth, 2 * kLabelHeight},
                    kLabelFill, colours::kBlack, kNumberFont);
        DrawBox(p, LegText(p, end), corner, line, kLabelFill, colours::kBlack);
        if (level == BearingInfo::Min) continue;
        DrawBox(p, "Tot.dist: " + common::DistanceStringShort(p, distance), corner + QPoint(0, kLabelHeight), line,
                colours::kNavy, colours::kWhite);
        if (level == BearingInfo::Med) continue;
        DrawBox(p, TimeToCursorText(p, text::RoundToInt(minutes), speed, true),
                corner + QPoint(-kNumberWidth, 2 * kLabelHeight), line + QSize(kNumberWidth, 0), kLabelFill,
                colours::kBlack);
    }
}

}  // namespace

// A single bearing and a cross bearing are dragged from the landmark, and read as taken from the boat.
QString LegText(const Program& p, int end) {
    const State& own = p.instruments;
    const Position to = own.bearingPoints.at(end);
    const common::Leg leg = common::CourseDistance(own.bearingPoints.at(end - 1), to);
    const int course = ShownBearing(p, leg.WholeCourse(), to);
    const auto bearing = [&](int degrees) {
        return common::DegreesText(common::NormaliseAngle(degrees)) + common::NorthMark(p.settings.bearingsAreMagnetic);
    };
    const bool single = own.lastBearingPoint == 1;
    const QString shown = bearing(own.crossBearings || single ? common::Reciprocal(course) : course) + " - ";
    if (single && !p.shell.searchAndRescueOn) return u' ' + shown + bearing(course);
    return (single ? "" : " ") + shown + common::DistanceStringShort(p, leg.distance);
}

int ShownBearing(const Program& p, int trueBearing, Position end) {
    return common::NormaliseAngle(trueBearing -
                                  (p.settings.bearingsAreMagnetic ? VariationAtPosition(p, end).degrees : 0));
}

void DrawBearingLegs(Program& p) {
    const State& own = p.instruments;
    if (own.lastBearingPoint == 0) return;
    for (int end = 1; end <= own.lastBearingPoint; end += LegStep(own))
        chart::DrawLine(p, PixelOf(p, end - 1), PixelOf(p, end), {colours::kNavy, own.bearingLineWidth});
    for (int point = 1; point <= own.lastBearingPoint; ++point) DrawPoint(p, point);
    DrawPoint(p, 0);
    DrawBearingLabels(p);
}

QString TimeToCursorText(Program& p, int minutes, double speed, bool withSpeed) {
    if (speed >= 1) return TimeToGoText(minutes, speed, withSpeed);
    p.ui[ctl::CursorBoatSpeed].SetCaption("");
    return " ";
}

}  // namespace zarvo::instruments
