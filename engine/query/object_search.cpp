#include "engine/query/object_search.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <tuple>

#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

/// In pixels, on each axis; a feature this far away is not found any more.
constexpr int kReach = 10;

struct Candidate {
    layer::Geometry geometry;
    double distance;
    CPickedFeature feature;
};

Pixel NearestOnSegment(Pixel point, Pixel a, Pixel b) {
    const double dx = static_cast<double>(b.x) - a.x, dy = static_cast<double>(b.y) - a.y;
    if (a == b) return a;
    const double along = ((static_cast<double>(point.x) - a.x) * dx + (static_cast<double>(point.y) - a.y) * dy);
    const double share = std::clamp(along / (dx * dx + dy * dy), 0.0, 1.0);
    return {static_cast<int>(std::lround(a.x + dx * share)), static_cast<int>(std::lround(a.y + dy * share))};
}

class Search {
public:
    Search(const MapRecord& record, MercatorPoint place) : record_(record), place_(place) {
        MapUnits units;
        const Status result = record_.MercatorToMapUnits(place, units);
        const std::string unable = "Fatal Error - Could Not Convert Meters To Pixels -";
        if (result == status::kBadLatitude) EndAfterFatalError({9400, unable + " Invalid Latitude"});
        if (result == status::kBadLongitude) EndAfterFatalError({9406, unable + "Invalid Longitude"});
        if (result == status::kTruncated) EndAfterFatalError({9407, unable + " Unexpected Error Code Encountered"});
        pixel_ = record_.MapUnitsToLevel(units);

        // The readers need only hand out what is both in view and within reach.
        const MapUnits low = record_.LevelToMapUnits({pixel_.x - kReach, pixel_.y - kReach});
        const MapUnits high = record_.LevelToMapUnits({pixel_.x + kReach, pixel_.y + kReach});
        UnitBox& window = record_.window;
        window = {{std::max(window.low.x, low.x), std::max(window.low.y, low.y)},
                  {std::min(window.high.x, high.x), std::min(window.high.y, high.y)}};
    }

    void AppendTo(std::vector<CPickedFeature>& picked, const CDisplaySettings& settings) const {
        std::vector<Candidate> found;
        LayerWalk walk(record_);
        for (LayerRecord layer; walk.NextLayerRecord(layer);) {
            if (!settings.IsLayerOn(layer.code) || layer.code == layercode::kSoundings) continue;
            FeatureReader reader(record_, layer, ViewReadMode(record_));
            while (const FeatureRecord* feature = reader.NextLayerFeature())
                if (const std::optional<double> distance = Distance(layer.GetGeometry(), *feature))
                    found.push_back({layer.GetGeometry(), *distance, {*feature, record_}});
        }
        std::stable_sort(found.begin(), found.end(), [](const Candidate& a, const Candidate& b) {
            return std::tie(a.geometry, a.distance) < std::tie(b.geometry, b.distance);
        });
        for (Candidate& candidate : found) picked.push_back(std::move(candidate.feature));
    }

private:
    bool IsWithinReach(Pixel other) const {
        return std::abs(other.x - pixel_.x) < kReach && std::abs(other.y - pixel_.y) < kReach;
    }

    std::optional<double> Distance(layer::Geometry geometry, const FeatureRecord& feature) const {
        if (feature.tag >= tag::Sounding) return std::nullopt;
        if (feature.tag >= tag::Point) return geometry == layer::Points ? PointDistance(feature) : std::nullopt;
        if (RectOutcode(pixel_.x, pixel_.y, feature.box) != Inside) return std::nullopt;
        if (geometry == layer::Lines) return LineDistance(feature);
        return geometry == layer::Areas && PointInArea(feature) ? std::optional(0.0) : std::nullopt;
    }

    /// In nautical miles.
    std::optional<double> PointDistance(const FeatureRecord& feature) const {
        if (!IsWithinReach(feature.pixel)) return std::nullopt;
        RhumbLine line;
        RhumbBearingDistance(feature.position, place_, 0, line);
        return line.distance;
    }

    /// In pixels, squared.
    std::optional<double> LineDistance(const FeatureRecord& feature) const {
        std::optional<double> least;
        Pixel nearest;
        ShapeReader shape(record_, feature);
        for (auto run = shape.NextShapePoint(); !run.empty(); run = shape.NextShapePoint()) {
            for (std::size_t i = 1; i < run.size(); ++i) {
                const Pixel on = NearestOnSegment(pixel_, run[i - 1], run[i]);
                const double dx = on.x - pixel_.x, dy = on.y - pixel_.y;
                if (least && dx * dx + dy * dy >= *least) continue;
                least = dx * dx + dy * dy;
                nearest = on;
            }
        }
        return least && IsWithinReach(nearest) ? least : std::nullopt;
    }

    /// The first ring is the outside, every later one a hole.
    bool PointInArea(const FeatureRecord& feature) const {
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

    MapRecord record_;
    MercatorPoint place_;
    Pixel pixel_;  ///< Level pixels.
};

}  // namespace

std::vector<CPickedFeature> PickObjects(const CChartView& view, Pixel pixel) {
    std::vector<CPickedFeature> picked;
    MercatorPoint place;
    try {
        place = DegreesToMercatorPoint(view.PixelToPosition(pixel));
    } catch (const CPelagrimException&) {
        return picked;  // Nothing lies beyond the projection.
    }
    for (const FileKind kind : {ServiceFile, PhotoFile, MainFile})
        if (view.Record(kind).HasCell()) Search(view.AlignRange(kind), place).AppendTo(picked, view.Settings());
    return picked;
}

}  // namespace zarvo::engine
