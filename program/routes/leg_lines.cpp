#include "program/routes/leg_lines.h"

#include <algorithm>
#include <cmath>

#include "program/chart/chart.h"
#include "program/model/common/arithmetic.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

using common::MilesBetween;

constexpr int kMeasuredPixels = 100;
constexpr double kScaleSpread = 4;        // in a wide view a pixel at the edge covers more than one at the centre
constexpr double kShortestPiece = 0.001;  // nautical miles

double Radians(Micro angle) { return ToDegrees(angle) * common::kDegreesToRadians; }

// Radians, the short way round.
double Eastwards(Position from, Position to) {
    return std::remainder(Radians(to.lon) - Radians(from.lon), 2 * common::kPi);
}

Position Halfway(Position from, Position to) {
    const double a = Radians(from.lat), b = Radians(to.lat), east = Eastwards(from, to);
    const double x = std::cos(a) + std::cos(b) * std::cos(east), y = std::cos(b) * std::sin(east);
    const double lon = std::remainder(Radians(from.lon) + std::atan2(y, x), 2 * common::kPi);
    const double lat = std::atan2(std::sin(a) + std::sin(b), std::hypot(x, y));
    return {ToMicro(lon * common::kRadiansToDegrees), ToMicro(lat * common::kRadiansToDegrees)};
}

// The most that the great circle lies beside the chart's straight line, as a share of its length. It is an arc that
// turns by as much as the meridians converge.
double Bulge(Position from, Position to) {
    constexpr double kHeightOfArcPerRadian = 1.0 / 8;
    const double latitude = Radians(std::max(std::abs(from.lat), std::abs(to.lat)));
    return std::abs(Eastwards(from, to)) * std::sin(latitude) * kHeightOfArcPerRadian;
}

}  // namespace

LegLines::LegLines(Program& p) : p_(p) {
    const QPoint middle = chart::ChartCentre(p);
    centre_ = chart::PixelToPosition(p, middle);
    milesPerPixel_ =
        MilesBetween(centre_, chart::PixelToPosition(p, middle + QPoint(kMeasuredPixels, 0))) / kMeasuredPixels;
    reach_ = kScaleSpread * std::hypot(middle.x(), middle.y()) * milesPerPixel_ + p.routes.xteMargin;
}

std::vector<QLine> LegLines::Of(Position from, Position to) const {
    std::vector<QLine> pieces;
    Add(from, to, pieces);
    return pieces;
}

void LegLines::Add(Position from, Position to, std::vector<QLine>& pieces) const {
    const double length = MilesBetween(from, to);
    const Position halfway = Halfway(from, to);
    if (MilesBetween(centre_, halfway) - length / 2 > reach_) return;
    if (length <= 2 * reach_ && length * Bulge(from, to) <= milesPerPixel_) {
        const QLine piece(chart::PositionToPixel(p_, from), chart::PositionToPixel(p_, to));
        if (piece.p1() != chart::kNoPoint && piece.p2() != chart::kNoPoint) return pieces.push_back(piece);
    }
    if (length < std::max(milesPerPixel_, kShortestPiece)) return;
    Add(from, halfway, pieces);
    Add(halfway, to, pieces);
}

}  // namespace zarvo::routes
