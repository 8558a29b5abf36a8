// The active route on the chart: legs, corridor, the ring round the next point, and the points.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/drawing/primitives.h"
#include "program/model/common/units.h"
#include "program/routes/internal.h"
#include "program/routes/leg_lines.h"

namespace zarvo::routes {
namespace {

constexpr int kFarOutside = 120'000;  // pixels
constexpr int kRingBeyondPoint = 5;
constexpr int kNumberedRadius = 11;
constexpr int kThreeDigitRadius = 14;
constexpr int kDotRadius = 4;
constexpr int kLastDotRadius = 3;
constexpr double kNarrowestCorridor = 4;
constexpr Colour kLastPointDot = colours::kMarkerYellow;
constexpr double kNumberPoints = 10;
constexpr int kFirstWithTwoDigits = 10, kFirstWithThreeDigits = 100;
constexpr int kOneDigitIndent = 6, kIndent = 3, kNumberRise = 7;  // from the circle's left edge, and its middle
constexpr int kMobRingRadius = 30, kMobDotRadius = 5;
constexpr Pen kMobRingPen{colours::kDarkRed, 3}, kMobDotPen{colours::kDarkRed, 2};

class RoutePainter {
public:
    explicit RoutePainter(Program& p)
        : p_(p),
          route_(p.routes),
          canvas_(chart::ChartCanvas(p)),
          style_(p.shell.lineStyles[shell::kRouteLine]),
          near_(canvas_.Image().rect().adjusted(1 - kFarOutside, 1 - kFarOutside, kFarOutside, kFarOutside)),
          numbered_(route_.showNumbers || route_.routeMode),
          radius_(route_.pointRadius) {
        for (const RoutePointRecord& point : route_.Points())
            pixels_.push_back(chart::PositionToPixel(p, point.Place()));
    }

    void Paint() {
        canvas_.mix = MixMode::Copy;
        canvas_.brush = {};
        const Font before = std::exchange(canvas_.font, {.size = kNumberPoints, .bold = true, .italic = true});
        canvas_.textColour = colours::kBlack;
        canvas_.pen = {style_.colour, style_.width + (route_.routeMode ? 1 : 0)};
        if (route_.showNumbers && !route_.routeMode && !p_.marks.mobActive) {
            canvas_.Circle(pixels_[route_.nextPoint], route_.pointRadius + kRingBeyondPoint);
        }
        const LegLines lines(p_);
        for (int point = 1; point < route_.pointCount; ++point) {
            PaintLeg(lines.Of(route_.PlaceOf(point), route_.PlaceOf(point + 1)));
        }
        if (route_.ownLegStart) PaintLeg(lines.Of(*route_.ownLegStart, route_.NextPlace()));
        canvas_.brush = SolidBrush(colours::kWhite);
        for (int point = 1; point < route_.pointCount; ++point) PaintPoint(point);
        PaintLastPoint();
        canvas_.font = before;
    }

private:
    void PaintLeg(const std::vector<QLine>& pieces) {
        if (route_.showXteCorridor && route_.routeMode) DrawXteCorridor(pieces);
        for (const QLine& piece : pieces) canvas_.Line(piece.p1(), piece.p2());
    }

    void DrawXteCorridor(const std::vector<QLine>& pieces) {
        const double width = route_.xteMargin * p_.chart.pixelsPerMile;
        if (width < kNarrowestCorridor) return;
        canvas_.pen = {colours::kRed, 1};
        for (const int side : {common::kRightAngle, -common::kRightAngle}) {
            std::vector<QPoint> edge;
            for (const QLine& piece : pieces) {
                const int bearing = common::ScreenBearing(piece.p1(), piece.p2()).bearing;
                const QPoint offset = common::PolarOffset(bearing + side, text::RoundToInt(width));
                edge.insert(edge.end(), {piece.p1() + offset, piece.p2() + offset});
            }
            canvas_.Polyline(edge);
        }
        canvas_.pen = {style_.colour, style_.width};
    }

    void PaintPoint(int point) {
        const QPoint at = pixels_[point];
        if (!near_.contains(at)) return;
        radius_ = point < kFirstWithThreeDigits ? kNumberedRadius : kThreeDigitRadius;
        if (!chart::IsInPicture(p_, at)) return;
        canvas_.Circle(at, numbered_ ? radius_ : kDotRadius);
        if (route_.routeMode) canvas_.textColour = colours::kRed;
        if (numbered_) PaintNumber(point, point < kFirstWithTwoDigits ? kOneDigitIndent : kIndent);
    }

    void PaintLastPoint() {
        const QPoint at = pixels_[route_.pointCount];
        if (!near_.contains(at)) return;
        if (p_.marks.mobActive) {
            chart::DrawCircle(canvas_, at, kMobRingRadius, kMobRingPen);
            chart::DrawCircle(canvas_, at, kMobDotRadius, kMobDotPen);
            return;
        }
        const Colour outline = std::exchange(canvas_.pen.colour, kLastPointDot);
        canvas_.Circle(at, 1);
        canvas_.pen.colour = outline;
        if (!numbered_) {
            canvas_.Circle(at, kLastDotRadius);
        } else {
            canvas_.Circle(at, radius_);
            PaintNumber(route_.pointCount, kIndent);
        }
    }

    void PaintNumber(int point, int indent) {
        canvas_.DrawText(pixels_[point] + QPoint(indent - radius_, -kNumberRise), QString::number(point));
    }

    Program& p_;
    const State& route_;
    std::vector<QPoint> pixels_{QPoint()};  // numbered from 1
    Canvas& canvas_;
    const shell::LineStyleRecord& style_;
    const QRect near_;
    const bool numbered_;
    int radius_;  // of the latest point; the last point takes that of the one before it
};

}  // namespace

void DrawActiveRoute(Program& p) {
    if (p.shell.starting || p.shell.searchAndRescueOn || p.tracks.replayRunning) return;
    if (p.routes.pointCount > 0 && p.routes.showLine) RoutePainter(p).Paint();
}

}  // namespace zarvo::routes
