// Between positions and pixels, and the size and scale of the chart picture.
#include <cmath>

#include "platform/core/text.h"
#include "program/chart/view/view.h"
#include "program/model/common/arithmetic.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/state.h"
#include "program/program.h"

namespace zarvo::chart {

Canvas& ChartCanvas(Program& p) { return p.ui[ctl::ChartPicture].Surface(); }

QSize ChartSize(Program& p) { return p.ui[ctl::ChartPicture].Size(); }

QPoint ChartCentre(Program& p) {
    const QSize size = ChartSize(p);
    return {size.width() / 2, size.height() / 2};
}

Position XYtoLonLat(Program& p, QPoint pixel) { return ToPosition(TheEngine(p).PositionAt(pixel).value_or(Degrees{})); }

QPoint LonLatToXY(Program& p, Position position) {
    return TheEngine(p).PixelAt(InDegrees(position)).value_or(kNoPoint);
}

QPoint BoatToXY(Program& p) {
    const QPoint at = LonLatToXY(p, p.navigation.Boat());
    p.chart.gnBoatScreenX = at.x();
    p.chart.gnBoatScreenY = at.y();
    return at;
}

bool IsInPicture(Program& p, QPoint pixel) {
    const QSize size = ChartSize(p);
    return pixel.x() > 0 && pixel.x() < size.width() && pixel.y() > 0 && pixel.y() < size.height();
}

bool isInView(Program& p, Position position) {
    const State& view = p.chart;
    if (view.gbViewBeyondProjection) return true;
    if (view.gbCourseUp) {
        return common::DistanceNM({view.gnViewCentreLon, view.gnViewCentreLat}, position) <= view.gnViewRadiusNM;
    }
    const bool eastOfWest = view.gnViewWestLon < position.lon;
    const bool westOfEast = position.lon < view.gnViewEastLon;
    const bool acrossDateLine = view.gnViewWestLon > view.gnViewEastLon;
    return (acrossDateLine ? eastOfWest || westOfEast : eastOfWest && westOfEast) &&
           view.gnViewSouthLat < position.lat && position.lat < view.gnViewNorthLat;
}

void StoreViewBounds(Program& p) {
    State& view = p.chart;
    const QPoint farCorner(p.common.gnScreenWidth, ChartSize(p).height());
    const Position northWest = XYtoLonLat(p, kReferencePixel);
    const Position southEast = XYtoLonLat(p, farCorner);
    view.BoundViewBy(northWest, southEast);
    view.gbViewBeyondProjection = TheEngine(p).IsBeyondProjection({0, 0}) ||
                                  TheEngine(p).IsBeyondProjection(kReferencePixel) ||
                                  TheEngine(p).IsBeyondProjection(farCorner);
    if (!view.gbCourseUp) return;
    const Position centre = XYtoLonLat(p, ChartCentre(p));
    view.gnViewCentreLon = centre.lon;
    view.gnViewCentreLat = centre.lat;
    view.gnViewRadiusNM = text::RoundToInt(std::ceil(common::DistanceNM(XYtoLonLat(p, {0, 0}), centre)));
}

// Over one degree of latitude, southwards from the top left corner or from the centre.
void ComputePixelsPerMile(Program& p) {
    State& view = p.chart;
    const Engine& engine = TheEngine(p);
    constexpr int kShortSpan = 250;
    const bool fromCentre = view.gbCourseUp || view.gbViewBeyondProjection;
    const QPoint from = fromCentre ? ChartCentre(p) : QPoint(0, 0);
    const Degrees start = engine.PositionAt(from).value_or(Degrees{});
    if (const auto south = engine.PixelAt({start.lon, start.lat - 1})) {
        const QPoint span = *south - from;
        view.gaPixelsPerMile[kChartView] =
            (fromCentre ? std::hypot(span.x(), span.y()) : std::abs(span.y())) / common::kMinutesPerDegree;
    } else if (const auto below = engine.PositionAt(from + QPoint(0, kShortSpan))) {
        // A whole degree can reach beyond what the engine converts round a harbour chart.
        view.gaPixelsPerMile[kChartView] = kShortSpan / common::DistanceNM(ToPosition(start), ToPosition(*below));
    }
    view.gaScaleRefreshed[kChartView] = true;
}

double RefreshChartRange(Program& p) {
    return p.chart.gnChartRange = TheEngine(p).Range().value_or(p.chart.gnChartRange);
}

void SetChartRotation(Program& p, double degrees) {
    p.chart.gnChartRotation = degrees;
    p.chart.gaViewRotation[kChartView] = static_cast<float>(degrees);
    TheEngine(p).SetRotation(text::RoundToInt(degrees));
}

void StoreChartViewSize(Program& p) {
    const QSize size = ChartSize(p);
    p.chart.gaViewWidth[kChartView] = size.width();
    p.chart.gaViewHeight[kChartView] = size.height();
    p.chart.gaViewCentreX[kChartView] = size.width() / 2;
    p.chart.gaViewCentreY[kChartView] = size.height() / 2;
    TheEngine(p).SetViewSize(size);
}

// The picture's resize handler tells the engine.
void SetChartPictureBounds(Program& p, int left, int right) {
    const bool resized = ChartSize(p).width() != right - left;
    p.ui[ctl::ChartPicture].SetLeft(left).SetWidth(right - left);
    if (resized && p.ui[ctl::RangeBar].Visible()) ShowRangeIndicator(p);
}

std::optional<int> FindHitBox(Program& p, HitType type, QPoint pixel) {
    if (p.marks.gbWaypointManagerOpen) return std::nullopt;
    return p.chart.gaHitBoxes.Find(type, pixel);
}

void GiveChartItsWidth(Program& p) {
    p.ui[ctl::ChartPicture].SetWidth(p.common.gbFullChart ? p.common.gnScreenWidth : p.ui[ctl::DataBoxColumn].Left());
    StoreChartViewSize(p);
}

}  // namespace zarvo::chart
