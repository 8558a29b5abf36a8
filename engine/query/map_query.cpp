#include "engine/query/map_query.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

/// In pixels, on each axis; a feature this far away is not found any more.
constexpr int kReach = 10;

Pixel ProjectOnSegment(Pixel point, Pixel a, Pixel b) {
    const double dx = static_cast<double>(b.x) - a.x, dy = static_cast<double>(b.y) - a.y;
    if (a == b) return a;
    const double along = ((static_cast<double>(point.x) - a.x) * dx + (static_cast<double>(point.y) - a.y) * dy);
    const double share = std::clamp(along / (dx * dx + dy * dy), 0.0, 1.0);
    return {static_cast<int>(std::lround(a.x + dx * share)), static_cast<int>(std::lround(a.y + dy * share))};
}

[[noreturn]] void RefusePlace(Status result) {
    const std::string unable = "Fatal Error - Could Not Convert Meters To Pixels -";
    if (result == status::kBadLatitude) EndAfterFatalError({9400, unable + " Invalid Latitude"});
    if (result == status::kBadLongitude) EndAfterFatalError({9406, unable + "Invalid Longitude"});
    EndAfterFatalError({9407, unable + " Unexpected Error Code Encountered"});
}

}  // namespace

MapQuery::MapQuery(const MapRecord& record, MercatorPoint place, const DisplaySettings& settings)
    : record_(record), place_(place), pixel_(record.MapUnitsToLevel(record.ToMapUnits(place.x, place.y))) {
    // The readers need only hand out what is both in view and within reach.
    const MapUnits low = record_.LevelToMapUnits({pixel_.x - kReach, pixel_.y - kReach});
    const MapUnits high = record_.LevelToMapUnits({pixel_.x + kReach, pixel_.y + kReach});
    UnitBox& window = record_.window;
    window = {{std::max(window.low.x, low.x), std::max(window.low.y, low.y)},
              {std::min(window.high.x, high.x), std::min(window.high.y, high.y)}};

    LayerWalk walk(record_);
    for (LayerRecord layer; walk.NextLayerRecord(layer);) {
        if (!settings.IsLayerOn(layer.code) || layer.code == layercode::kSoundings) continue;
        FeatureReader reader(record_, layer, ViewReadMode(record_));
        while (const FeatureRecord* feature = reader.NextLayerFeature()) OfferCandidate(layer.GetGeometry(), *feature);
    }
    std::stable_sort(found_.begin(), found_.end(), [](const Candidate& a, const Candidate& b) {
        return std::pair(a.feature.GetGeometry(), a.distance) < std::pair(b.feature.GetGeometry(), b.distance);
    });
}

void MapQuery::OfferCandidate(layer::Geometry geometry, const FeatureRecord& feature) {
    const bool point = feature.tag >= tag::Point && feature.tag < tag::Sounding;
    const int reach = geometry == layer::Lines ? kReach : 0;
    const Box near{pixel_.x - reach, pixel_.y - reach, pixel_.x + reach, pixel_.y + reach};
    const bool shapeAround = feature.tag < tag::Point && near.x0 <= feature.box.x1 && near.x1 >= feature.box.x0 &&
                             near.y0 <= feature.box.y1 && near.y1 >= feature.box.y0;
    if (geometry == layer::Points && point) {
        if (const auto miles = PointDistance(feature)) found_.push_back({PickedPoint(feature, record_), *miles});
    } else if (geometry == layer::Lines && shapeAround) {
        if (const auto pixels = LineDistance(feature)) found_.push_back({PickedLine(feature, record_), *pixels});
    } else if (geometry == layer::Areas && shapeAround && PointInArea(feature)) {
        found_.push_back({PickedArea(feature, record_), 0});
    }
}

bool MapQuery::IsWithinReach(Pixel other) const {
    return std::abs(other.x - pixel_.x) < kReach && std::abs(other.y - pixel_.y) < kReach;
}

std::optional<double> MapQuery::PointDistance(const FeatureRecord& feature) const {
    if (!IsWithinReach(feature.pixel)) return std::nullopt;
    float distance = 0;
    RhumbDistance(feature.position, place_, distance);
    return distance;
}

std::optional<double> MapQuery::LineDistance(const FeatureRecord& feature) const {
    std::optional<double> least;
    Pixel nearest;
    ShapeReader shape(record_, feature);
    for (auto run = shape.NextShapePoint(); !run.empty(); run = shape.NextShapePoint()) {
        for (std::size_t i = 1; i < run.size(); ++i) {
            const Pixel on = ProjectOnSegment(pixel_, run[i - 1], run[i]);
            const double dx = on.x - pixel_.x, dy = on.y - pixel_.y;
            if (least && dx * dx + dy * dy >= *least) continue;
            least = dx * dx + dy * dy;
            nearest = on;
        }
    }
    return least && IsWithinReach(nearest) ? least : std::nullopt;
}

bool MapQuery::PointInArea(const FeatureRecord& feature) const {
    bool outerRing = true, inRing = false;
    ShapeReader shape(record_, feature);
    for (auto run = shape.NextShapePoint(); !run.empty(); run = shape.NextShapePoint()) {
        for (std::size_t i = 1; i < run.size(); ++i) {
            const Pixel a = run[i - 1], b = run[i];
            if ((a.y < pixel_.y) == (b.y < pixel_.y)) continue;
            const auto product = static_cast<double>((std::int64_t{b.x} - a.x) * (std::int64_t{pixel_.y} - a.y));
            inRing ^= pixel_.x > product / (b.y - a.y) + a.x;
        }
        if (!shape.EndsRing()) continue;
        if (inRing != outerRing) return false;
        outerRing = inRing = false;
    }
    return !outerRing;
}

std::vector<PickedFeature> PickObjects(const ChartView& view, Pixel pixel) {
    std::vector<PickedFeature> picked;
    MercatorPoint place;
    try {
        place = DegreesToMercatorPoint(view.PixelToPosition(pixel));
    } catch (const PelagrimException&) {
        return picked;  // Nothing lies beyond the projection.
    }
    const bool inView = RectOutcode(pixel.x, pixel.y, {0, 0, view.Width(), view.Height()}) == Inside;
    for (const FileKind kind : {ServiceFile, PhotoFile, MainFile}) {
        const MapRecord record = view.ShownRecord(kind);
        if (!record.HasCell()) continue;
        MapUnits units;
        if (const Status result = record.MercatorToMapUnits(place, units);
            IsFailure(result) || result == status::kTruncated) {
            if (!inView) RefusePlace(result);
            continue;  // Beside a small cell, or past the date line, where the cell has nothing.
        }
        MapQuery query(record, place, view.Settings());
        while (const PickedFeature* feature = query.NextFeatureAt()) picked.push_back(*feature);
    }
    return picked;
}

}  // namespace zarvo::engine
