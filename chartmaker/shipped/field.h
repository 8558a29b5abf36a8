// Values on a square grid over a region, in Mercator metres: distances from the coast, depths, heights.
#pragma once

#include <QPolygonF>
#include <numbers>

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

using Curve = std::vector<XY>;

constexpr double Radians(double degrees) { return degrees * std::numbers::pi / 180; }

Curve ToCurve(const Path& path);
QPolygonF ToPolygon(const Curve& curve);
Path ToPath(const Curve& curve);

/// Cuts every corner, by at most `reach` along each side. A closed curve stays closed, an open one keeps its ends.
Curve RoundCorners(const Curve& curve, double reach);

/// A number from -1 to 1 that depends only on the arguments.
double Scatter(int x, int y, int seed);
/// Smooth, from -1 to 1, with bumps of about the given size and half of it.
double Noise(XY at, double size, int seed);

class Field {
public:
    Field(const Region& region, double spacing);

    /// The distance from the coast: positive at sea, negative on land.
    static Field DistanceFromCoast(const Region& region, double spacing, const Rings& land);

    /// Between the nodes; outside, the value at the edge.
    double At(XY at) const;
    double Spacing() const { return spacing_; }
    bool NearEdge(XY at) const;

    /// Sets each node within a box (by default all) to `change(position, value)`.
    template <class Change>
    void Update(Change change, XY low = {-kMaxX, -kMaxY}, XY high = {kMaxX, kMaxY}) {
        const Point first = NodeBefore(low), last = NodeBefore(high);
        for (int y = first.y; y <= last.y + 1; ++y) {
            for (int x = first.x; x <= last.x + 1; ++x) {
                float& value = values_[y * width_ + x];
                value = static_cast<float>(change(XY{origin_.x + x * spacing_, origin_.y + y * spacing_}, value));
            }
        }
    }

    /// Closed curves around where the field is below a level; they follow the region's edge where they meet it.
    std::vector<Curve> Contours(double level) const;

private:
    Point NodeBefore(XY at) const;
    void Blur();

    XY origin_;
    double spacing_;
    int width_, height_;
    std::vector<float> values_;
};

}  // namespace zarvo::chartmaker
