// Finds the features at a pixel of a view, in one walk over the layers that are switched on.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/view/chart_view.h"
#include "engine/drawing/features/picked_feature.h"

namespace zarvo::engine {

/// The search in one cell. It finds the points and then the lines within 10 pixels, the nearest first, then the areas
/// that hold the place. Equal ones keep the file's order, so a chained group stays together. Soundings are never found.
class MapQuery {
public:
    /// The place must have map units in the record.
    MapQuery(const MapRecord& record, MercatorPoint place, const DisplaySettings& settings);

    /// Null after the last.
    const PickedFeature* NextFeatureAt() { return next_ < found_.size() ? &found_[next_++].feature : nullptr; }

private:
    struct Candidate {
        PickedFeature feature;
        double distance;
    };

    void OfferCandidate(layer::Geometry geometry, const FeatureRecord& feature);
    bool IsWithinReach(Pixel other) const;
    /// In nautical miles.
    std::optional<double> PointDistance(const FeatureRecord& feature) const;
    /// In pixels, squared.
    std::optional<double> LineDistance(const FeatureRecord& feature) const;
    /// The first ring is the outside, every later one a hole.
    bool PointInArea(const FeatureRecord& feature) const;

    MapRecord record_;
    MercatorPoint place_;
    Pixel pixel_;  ///< Level pixels.
    std::vector<Candidate> found_;
    std::size_t next_ = 0;
};

/// Service points first, then photos, then the chart's own features. A pixel outside the view that has no map units
/// is a fatal error.
std::vector<PickedFeature> PickObjects(const ChartView& view, Pixel pixel);

}  // namespace zarvo::engine
