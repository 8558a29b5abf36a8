// Between positions and pixels, and the size and scale of the chart picture.
#include <cmath>

#include "platform/core/text.h"
#include "program/chart/view/view.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"

namespace zarvo::chart {

Canvas& ChartCanvas(Program& p) { return p.ui[ctl::ChartPicture].Surface(); }

QSize ChartSize(const Program& p) { return p.ui[ctl::ChartPicture].Size(); }

QPoint ChartCentre(const Program& p) {
    const QSize size = ChartSize(p);
    return {size.width() / 2, size.height() / 2};
}

Position PixelToPosition(const Program& p, QPoint pixel) {
    return ToPosition(TheEngine(p).PositionAt(pixel).value_or(Degrees{}));
}

QPoint PositionToPixel(const Program& p, Position position) {
    return TheEngine(p).PixelAt(InDegrees(position)).value_or(kNoPoint);
}

QPoint BoatPixel(Program& p) {
    const QPoint at = PositionToPixel(p, p.navigation.Boat());
    p.chart.boatScreenX = at.x();
    p.chart.boatScreenY = at.y();
    return at;
}

bool IsInPicture(const Program& p, QPoint pixel) {
    const QSize size = ChartSize(p);
    return pixel.x() > 0 && pixel.x() < size.width() && pixel.y() > 0 && pixel.y() < size.height();
}

bool IsPositionInView(const Program& p, Position position) {
    const State& view = p.chart;
    if (view.viewBeyondProjection) return true;
    if (view.courseUp) {
        return common::MilesBetween({view.viewCentreLon, view.viewCentreLat}, position) <= view.viewRadiusMiles;
    }
    const bool eastOfWest = view.viewWestLon < position.lon;
    const bool westOfEast = position.lon < view.viewEastLon;
    const bool acrossDateLine = view.viewWestLon > view.viewEastLon;
    return (acrossDateLine ? eastOfWest || westOfEast : eastOfWest && westOfEast) && view.viewSouthLat < position.lat &&
           position.lat < view.viewNorthLat;
}

void StoreViewBounds(Program& p) {
    State& view = p.chart;
    const QPoint farCorner(p.common.screenWidth, ChartSize(p).height());
    const Position northWest = PixelToPosition(p, kReferencePixel);
    const Position southEast = PixelToPosition(p, farCorner);
    view.BoundViewBy(northWest, southEast);
    view.viewBeyondProjection = TheEngine(p).IsBeyondProjection({0, 0}) ||
                                TheEngine(p).IsBeyondProjection(kReferencePixel) ||
                                TheEngine(p).IsBeyondProjection(farCorner);
    if (!view.courseUp) return;
    const Position centre = PixelToPosition(p, ChartCentre(p));
    view.viewCentreLon = centre.lon;
    view.viewCentreLat = centre.lat;
    view.viewRadiusMiles = text::RoundToInt(std::ceil(common::MilesBetween(PixelToPosition(p, {0, 0}), centre)));
}

// Over one degree of latitude, southwards from the top left corner or from the centre.
void ComputePixelsPerMile(Program& p) {
    State& view = p.chart;
    const Engine& engine = TheEngine(p);
    constexpr int kShortSpan = 250;
    const bool fromCentre = view.courseUp || view.viewBeyondProjection;
    const QPoint from = fromCentre ? ChartCentre(p) : QPoint(0, 0);
    const Degrees start = engine.PositionAt(from).value_or(Degrees{});
    if (const auto south = engine.PixelAt({start.lon, start.lat - 1})) {
        const QPoint span = *south - from;
        view.pixelsPerMile =
            (fromCentre ? std::hypot(span.x(), span.y()) : std::abs(span.y())) / common::kMinutesPerDegree;
    } else if (const auto below = engine.PositionAt(from + QPoint(0, kShortSpan))) {
        // A whole degree can reach beyond what the engine converts round a harbour chart.
        view.pixelsPerMile = kShortSpan / common::MilesBetween(ToPosition(start), ToPosition(*below));
    }
    view.rubberBandWiped = true;
}

double RefreshChartRange(Program& p) { return p.chart.chartRange = TheEngine(p).Range().value_or(p.chart.chartRange); }

void SetChartRotation(Program& p, double degrees) {
    p.chart.chartRotation = degrees;
    TheEngine(p).SetRotation(text::RoundToInt(degrees));
}

// The picture's resize handler tells the engine.
void SetChartWidth(Program& p, int width) {
    const bool resized = ChartSize(p).width() != width;
    p.ui[ctl::ChartPicture].SetWidth(width);
    if (resized && p.ui[ctl::RangeBar].Visible()) ShowRangeIndicator(p);
}

std::optional<int> FindHitBox(const Program& p, HitType type, QPoint pixel) {
    if (p.marks.waypointManagerOpen) return std::nullopt;
    return p.chart.hitBoxes.Find(type, pixel);
}

}  // namespace zarvo::chart
