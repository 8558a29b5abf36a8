#include "program/ais/drawing/symbols.h"

#include "platform/core/text.h"
#include "program/chart/drawing/primitives.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::ais {
namespace {

using chart::DrawCircle;
using chart::DrawLine;

constexpr int kDiscRadius = 7;
constexpr int kTickLength = 12;
constexpr int kShortestHull = 31;  // pixels
constexpr int kNarrowestHull = 8;
constexpr double kHullShare = 0.85;     // the round ends of the line add the rest
constexpr double kHullTakesCourse = 3;  // knots; a slower vessel lies by its heading
constexpr int kMetresPerMile = int(common::kMetresPerNm);
constexpr int kLengthsPerBeam = 4;  // of a hull whose own beam is too narrow to draw
constexpr int kPositionRadius = 4, kReportedRadius = 3;
constexpr int kLineWidth = 2, kBoldLineWidth = 3;
constexpr int kOwnHalfLength = 6, kOwnBeam = 16, kOwnPositionRadius = 5;
constexpr double kMostPixels = 1e6;

struct Hull {
    int bow;
    int stern;
    int beam;
};

Hull HullOf(const AisTargetRecord& target, const ViewScale& scale) {
    const auto pixels = [&](int metres) { return text::RoundToInt(metres * scale.pixelsPerMile) / kMetresPerMile; };
    Hull hull{text::RoundToInt(pixels(target.toBow) * kHullShare),
              text::RoundToInt(pixels(target.toStern) * kHullShare), pixels(target.beam)};
    if (hull.beam < kNarrowestHull) hull.beam = (hull.bow + hull.stern) / kLengthsPerBeam;
    return hull;
}

void MarkPosition(Canvas& canvas, QPoint at) { DrawCircle(canvas, at, kPositionRadius, {colours::kWhite, kLineWidth}); }

void DrawLineBack(Canvas& canvas, QPoint at, QPoint reportedAt, Colour colour, MixMode mix) {
    DrawLine(canvas, reportedAt, at, {colour}, mix);
    DrawCircle(canvas, reportedAt, kReportedRadius, {colour}, mix);
}

void DrawVectorMarks(Canvas& canvas, const ViewScale& scale, const AisTargetRecord& target, const TargetFigure& figure,
                     QPoint end, MixMode mix) {
    if (figure.reportedAt) DrawLineBack(canvas, figure.at, *figure.reportedAt, figure.Ink(), mix);
    if (target.turnDirection == TurnDirection::None) return;
    const double side = target.turnDirection == TurnDirection::Starboard ? common::kRightAngle : -common::kRightAngle;
    DrawLine(canvas, end, end + scale.Offset(target.KnownMotion().course + side, kTickLength),
             {figure.Ink(), kLineWidth});
}

void DrawHull(Canvas& canvas, const ViewScale& scale, const AisTargetRecord& target, const TargetFigure& figure,
              Hull hull) {
    const Motion motion = target.KnownMotion();
    const double direction = motion.speed > kHullTakesCourse ? motion.course : target.heading;
    const QPoint bow = figure.at + scale.Offset(direction, hull.bow);
    const QPoint stern = figure.at + scale.Offset(direction - common::kHalfCircle, hull.stern);
    DrawLine(canvas, bow, stern, {figure.Ink(), hull.beam});
    MarkPosition(canvas, figure.at);
    const double way = motion.speed > kStationarySpeed ? motion.course : direction;
    const QPoint start = common::AngleDifference(way, direction) > common::kRightAngle ? stern : bow;
    const QPoint end = start + scale.Offset(way, scale.Pixels(scale.VectorMiles(motion.speed)) + hull.beam / 2);
    DrawLine(canvas, start, end, {figure.Ink(), kLineWidth}, MixMode::NotXor);
    DrawVectorMarks(canvas, scale, target, figure, end, MixMode::NotXor);
}

void DrawDisc(Canvas& canvas, const ViewScale& scale, const AisTargetRecord& target, const TargetFigure& figure) {
    const Motion motion = target.KnownMotion();
    const int length = scale.Pixels(scale.VectorMiles(motion.speed));
    const bool moving = motion.speed > kStationarySpeed && length >= 1;
    if (!moving)
        DrawLine(canvas, figure.at - QPoint(kTickLength, 0), figure.at + QPoint(kTickLength, 0),
                 {figure.Ink(), kLineWidth});
    canvas.mix = MixMode::Copy;
    canvas.pen = {figure.Ink()};
    canvas.brush = SolidBrush(figure.Ink());
    canvas.Circle(figure.at, kDiscRadius);
    MarkPosition(canvas, figure.at);
    if (!moving) return;
    const QPoint end = figure.at + scale.Offset(motion.course, length);
    DrawLine(canvas, figure.at, end, {figure.Ink(), figure.danger ? kBoldLineWidth : kLineWidth});
    DrawVectorMarks(canvas, scale, target, figure, end, MixMode::Copy);
}

}  // namespace

int ViewScale::Pixels(double miles) const { return text::RoundToInt(std::min(miles * pixelsPerMile, kMostPixels)); }

double ViewScale::VectorMiles(double knots) const {
    const int vectorsPerHour = common::kMinutesPerHour / std::clamp(vectorMinutes, 1, common::kMinutesPerHour);
    return knots / vectorsPerHour;
}

QPoint ViewScale::Offset(double course, int length) const {
    return common::PolarOffset(text::RoundToInt(course) - rotation, length);
}

void DrawTargetSymbol(Canvas& canvas, const ViewScale& scale, const AisTargetRecord& target,
                      const TargetFigure& figure) {
    const Hull hull = HullOf(target, scale);
    if (hull.bow + hull.stern >= kShortestHull && target.heading != kNoHeading) {
        DrawHull(canvas, scale, target, figure, hull);
    } else {
        DrawDisc(canvas, scale, target, figure);
    }
}

void DrawPredictedOwnShip(Canvas& canvas, const ViewScale& scale, QPoint at, QPoint startedAt, Motion motion) {
    const int length = scale.Pixels(scale.VectorMiles(motion.speed));
    if (length <= 0) return;
    DrawLine(canvas, at, at + scale.Offset(motion.course, length), {colours::kRed, kBoldLineWidth});
    DrawLine(canvas, at + scale.Offset(motion.course, kOwnHalfLength),
             at + scale.Offset(motion.course + common::kHalfCircle, kOwnHalfLength), {colours::kRed, kOwnBeam});
    DrawCircle(canvas, at, kOwnPositionRadius, {colours::kWhite});
    DrawLineBack(canvas, at, startedAt, colours::kRed, MixMode::Copy);
}

}  // namespace zarvo::ais
