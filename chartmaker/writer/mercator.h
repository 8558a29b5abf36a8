// The chart format's projection: degrees to Mercator metres and back.
#pragma once

#include <algorithm>
#include <cstdint>

#include "engine/catalogue/projection.h"

namespace zarvo::chartmaker {

inline constexpr std::int32_t kMaxX = engine::kMercatorXLimit;
inline constexpr std::int32_t kMaxY = engine::kMercatorYLimit;

struct LonLat {
    double lon = 0, lat = 0;
    bool operator==(const LonLat&) const = default;
};

struct Region {
    LonLat southWest, northEast;

    bool Contains(LonLat at) const {
        return at.lon >= southWest.lon && at.lon <= northEast.lon && at.lat >= southWest.lat && at.lat <= northEast.lat;
    }
};

/// A position in Mercator metres, or in a cell's native units.
struct XY {
    double x = 0, y = 0;
    bool operator==(const XY&) const = default;
};

/// Whole Mercator metres or native units.
struct Point {
    std::int32_t x = 0, y = 0;
    bool operator==(const Point&) const = default;
};

/// South-west and north-east corner, both included.
struct Box {
    std::int32_t x0 = 0, y0 = 0, x1 = 0, y1 = 0;
    bool operator==(const Box&) const = default;
};

/// The smallest box that holds both.
inline Box Union(const Box& a, const Box& b) {
    return {std::min(a.x0, b.x0), std::min(a.y0, b.y0), std::max(a.x1, b.x1), std::max(a.y1, b.y1)};
}

/// Latitudes beyond 89 degrees count as 89.
XY Project(LonLat at);
LonLat Unproject(XY at);
/// As files store a position: cut toward zero.
Point ToMercator(LonLat at);

}  // namespace zarvo::chartmaker
