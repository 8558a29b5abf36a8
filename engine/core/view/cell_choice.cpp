#include "engine/core/view/cell_choice.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>
#include <tuple>

namespace zarvo::engine {
namespace {

/// The best cell of one kind so far. The greater rank wins; of equal ones the first stays.
class Best {
public:
    using Rank = std::tuple<float, int, double>;

    bool Found() const { return rank_.has_value(); }
    void Offer(Rank rank, int index, double scale) {
        if (rank_ && rank <= *rank_) return;
        rank_ = rank;
        index_ = index;
        scale_ = static_cast<float>(scale);
    }
    CellChoice Choice(Status result) const { return {result, index_, scale_}; }

private:
    std::optional<Rank> rank_;
    int index_ = -1;
    float scale_ = 0;
};

/// The smallest distance in nautical miles from any of the points to a side of the box.
Status EdgeDistance(const Box& bounds, std::span<const MercatorPoint> points, double& distance) {
    GeoPosition low, high, place;
    if (const Status result = MercatorToDegrees(bounds.Low(), low); IsFailure(result)) return result;
    if (const Status result = MercatorToDegrees(bounds.High(), high); IsFailure(result)) return result;
    const auto longitude = [&](GeoPosition position) {
        return bounds.CrossesDateLine() ? NormalizeAngle360(position.longitude) : position.longitude;
    };
    distance = std::numeric_limits<double>::max();
    for (const MercatorPoint point : points) {
        if (const Status result = MercatorToDegrees(point, place); IsFailure(result)) return result;
        const double milesPerDegree = kMilesPerDegree * std::cos(place.latitude / kDegreesPerRadian);
        for (const GeoPosition corner : {low, high})
            distance = std::min({distance, std::abs(place.latitude - corner.latitude) * kMilesPerDegree,
                                 std::abs(longitude(place) - longitude(corner)) * milesPerDegree});
    }
    return status::kOk;
}

bool IsPointInMapBounds(const MapDirectoryEntry& entry, MercatorPoint point) {
    return BoxOutcode(point.x, point.y, entry.bounds) == Inside;
}

double PowerOfTwoAtLeast(double value) { return std::exp2(std::ceil(std::log2(value))); }

float RecordRhumbDistance(MercatorPoint a, MercatorPoint b) {
    float distance = 0;
    RhumbDistance(a, b, distance);
    return distance;
}

}  // namespace

CellChoice ChooseMapEntry(std::span<const MapCell> directory, std::span<const MercatorPoint> points, float scale,
                          ChoiceMode mode, int currentShift) {
    if (points.empty()) return {status::kNoPoints};
    Best exact, coarser, overZoomed;
    for (int index = 0; index < static_cast<int>(directory.size()); ++index) {
        const MapDirectoryEntry& entry = directory[index].entry;
        const auto inside = [&](MercatorPoint point) { return IsPointInMapBounds(entry, point); };
        if (!entry.IsUsable() || !std::all_of(points.begin(), points.end(), inside)) continue;
        double distance = 0;
        if (const Status result = EdgeDistance(entry.bounds, points, distance); IsFailure(result)) return {result};

        const auto wholeScale = static_cast<float>(entry.groundMetres / kTwoNauticalMiles);
        const auto nativeScale = static_cast<float>(ScaleOfShift(entry, kNativeShift));
        int shift = 0, otherShift = 0;
        if (ScaleToZoomShift(entry, scale, shift) == status::kOk && shift >= kNativeShift)
            exact.Offer({0, -shift, distance}, index, ScaleOfShift(entry, shift));
        else if (mode == ChoiceMode::ZoomIn && scale > wholeScale &&
                 ScaleToZoomShift(entry, wholeScale, otherShift) == status::kOk)
            coarser.Offer({wholeScale, otherShift, distance}, index, wholeScale);
        else if (mode == ChoiceMode::ZoomOut && scale < nativeScale && currentShift >= kNativeShift - 1 &&
                 ScaleToZoomShift(entry, nativeScale, otherShift) == status::kOk)
            coarser.Offer({-nativeScale, 0, distance}, index, nativeScale);
        else if (shift < kNativeShift)
            overZoomed.Offer({0, shift, distance}, index, nativeScale);
    }
    if (exact.Found()) return exact.Choice(status::kOk);
    if (coarser.Found()) return coarser.Choice(status::kCoarserMap);
    return overZoomed.Found() ? overZoomed.Choice(status::kOverZoomedMap) : CellChoice{};
}

float RangeForRectangle(MercatorPoint a, MercatorPoint b, float minimum, int screenHeight) {
    const double half = std::max({RecordRhumbDistance(a, {a.x, b.y}), RecordRhumbDistance({a.x, b.y}, b),
                                  RecordRhumbDistance(a, {b.x, a.y})}) /
                        2.0;
    if (half <= std::numeric_limits<double>::epsilon()) return minimum;
    double range = std::max<double>(PowerOfTwoAtLeast(half), minimum);
    while (half / range > std::max(screenHeight, 1) / static_cast<double>(kReferencePixels)) range *= 2;
    return static_cast<float>(range);
}

}  // namespace zarvo::engine
