// Invented depths and heights that fit a real coast: deeper with the distance from it, and shaped by the banks and
// channels of the feature list. Bands, contours and soundings all come from the one field, so they agree.
#pragma once

#include "chartmaker/shipped/feature_list.h"
#include "chartmaker/shipped/field.h"

namespace zarvo::chartmaker {

class Seabed {
public:
    Seabed(const Region& region, const Rings& land, const FeatureList& list);

    /// Metres on the ground; negative on land.
    double DistanceFromCoast(XY at) const { return distance_.At(at) / stretch_; }
    double Depth(XY at) const { return depth_.At(at); }
    /// Of the land; 0 at sea.
    double Height(XY at) const;
    /// The depth as it is written, or nothing where it is too near land, a contour or the region's edge to be sure.
    std::optional<double> Sounding(XY at) const;
    /// Mercator metres to one metre on the ground.
    double Stretch() const { return stretch_; }

    /// Depth areas, their contours as far as the land leaves them free, and those of the hills.
    void AddTo(Chart& chart, const Rings& land) const;

private:
    void Shape(const Entry& entry);

    Region region_;
    double stretch_;
    double drying_ = 0, hills_ = 0;
    Field distance_, depth_;
};

}  // namespace zarvo::chartmaker
