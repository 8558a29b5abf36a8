/*
 * Holds values on a square grid and the geometry around it: conversions between positions and
 * curves, repeatable noise, distances from the coast and contour lines. DistanceFromCoast paints
 * the land into a mask with one pixel per node, measures from each node to the nearest land and
 * sea, and smooths the result. At reads between the nodes, and Contours traces closed curves
 * through the same values. Rows run from south to north, both in the grid and in the mask.
 */
#include "chartmaker/shipped/field.h"

#include <QImage>
#include <QPainter>
#include <QPainterPath>
#include <algorithm>
#include <cmath>
#include <map>
#include <span>

namespace zarvo::chartmaker {
namespace {

XY Between(XY a, XY b, double share) { return {a.x + (b.x - a.x) * share, a.y + (b.y - a.y) * share}; }

// Blends the Scatter values of the four whole-numbered corners around a place. The easing is flat
// at 0 and 1, so neighbouring cells join without a crease, and the result stays within -1 and 1.
double Octave(XY at, int seed) {
    const double x = std::floor(at.x), y = std::floor(at.y);
    const auto ease = [](double t) { return t * t * (3 - 2 * t); };
    const auto corner = [&](int dx, int dy) {
        return Scatter(static_cast<int>(x) + dx, static_cast<int>(y) + dy, seed);
    };
    const double u = ease(at.x - x), south = corner(0, 0), north = corner(0, 1);
    const double below = south + (corner(1, 0) - south) * u, above = north + (corner(1, 1) - north) * u;
    return below + (above - below) * ease(at.y - y);
}

/// For each node the distance, in nodes, to the nearest one whose mask has the wanted value. Every node hands the
/// way to its nearest on to its neighbours, in one sweep up and one down.
std::vector<float> Distances(const QImage& mask, uchar wanted) {
    // A way is the offset from a node to the nearest wanted one found so far. 9999 stands for none
    // yet; its squares add up to 199,960,002, which fits an int.
    struct Way {
        std::int16_t x, y;
        int Square() const { return x * x + y * y; }
    };
    const int width = mask.width(), height = mask.height();
    std::vector<Way> ways;
    for (int y = 0; y < height; ++y) {
        // A QImage pads its rows to four bytes, so each is read by itself and only as far as the
        // width.
        for (const uchar value : std::span(mask.scanLine(y), width))
            ways.push_back(value == wanted ? Way{0, 0} : Way{9999, 9999});
    }
    const auto offer = [&](int x, int y, int dx, int dy) {
        if (x + dx < 0 || x + dx >= width || y + dy < 0 || y + dy >= height) return;
        const Way there = ways[(y + dy) * width + x + dx];
        const Way way{static_cast<std::int16_t>(there.x + dx), static_cast<std::int16_t>(there.y + dy)};
        if (way.Square() < ways[y * width + x].Square()) ways[y * width + x] = way;
    };
    for (const int back : {-1, 1}) {
        for (int y = back < 0 ? 0 : height - 1; y >= 0 && y < height; y -= back) {
            // A row takes ways from the row swept before it and from the left, then from the
            // right; without the second pass, ways found further right would not come back along
            // the row.
            for (int x = 0; x < width; ++x) offer(x, y, 0, back), offer(x, y, -1, 0);
            for (int x = width - 1; x >= 0; --x) offer(x, y, 1, 0);
        }
    }
    std::vector<float> distances(ways.size());
    std::ranges::transform(ways, distances.begin(),
                           [](Way way) { return std::sqrt(static_cast<float>(way.Square())); });
    return distances;
}

}  // namespace

Curve ToCurve(const Path& path) {
    Curve curve(path.size());
    std::ranges::transform(path, curve.begin(), Project);
    return curve;
}

QPolygonF ToPolygon(const Curve& curve) {
    QPolygonF polygon;
    for (const XY& at : curve) polygon << QPointF(at.x, at.y);
    return polygon;
}

Path ToPath(const Curve& curve) {
    Path path(curve.size());
    std::ranges::transform(curve, path.begin(), Unproject);
    return path;
}

Curve RoundCorners(const Curve& curve, double reach) {
    if (curve.size() < 3) return curve;
    const bool closed = curve.front() == curve.back();
    Curve rounded;
    if (!closed) rounded.push_back(curve.front());
    for (std::size_t i = 1; i < curve.size(); ++i) {
        const XY a = curve[i - 1], b = curve[i];
        // A side of 1000 with a reach of 100 is cut at 100 and 900. The limit of 0.25 leaves at
        // least the middle half of a short side, and the 1.0 avoids dividing by zero when a point
        // is repeated.
        const double share = std::min(0.25, reach / std::max(std::hypot(b.x - a.x, b.y - a.y), 1.0));
        rounded.push_back(Between(a, b, share));
        rounded.push_back(Between(a, b, 1 - share));
    }
    rounded.push_back(closed ? rounded.front() : curve.back());
    return rounded;
}

// Mixes the arguments in unsigned arithmetic, which may wrap, and maps 0 to 4294967295 onto -1 to
// 1. Another constant here would change all shapes drawn from noise.
double Scatter(int x, int y, int seed) {
    std::uint32_t bits = static_cast<std::uint32_t>(x) * 0x9E3779B1u + static_cast<std::uint32_t>(y) * 0x85EBCA77u +
                         static_cast<std::uint32_t>(seed) * 0xC2B2AE3Du;
    bits = (bits ^ bits >> 15) * 0x2C1B3C6Du;
    bits = (bits ^ bits >> 12) * 0x297A2D39u;
    return (bits ^ bits >> 15) / 2147483647.5 - 1;
}

double Noise(XY at, double size, int seed) {
    // The two grids are turned against the chart's and each other, so that no direction stands out.
    const XY coarse{(0.94 * at.x + 0.34 * at.y) / size, (0.94 * at.y - 0.34 * at.x) / size};
    // The weights add up to 1, which keeps the sum within -1 and 1. Seeds less than 100 apart
    // share no octave.
    return 0.68 * Octave(coarse, seed) +
           0.32 * Octave({1.7 * coarse.x + 1.5 * coarse.y, 1.7 * coarse.y - 1.5 * coarse.x}, seed + 100);
}

Field::Field(const Region& region, double spacing) : origin_(Project(region.southWest)), spacing_(spacing) {
    const XY end = Project(region.northEast);
    width_ = static_cast<int>((end.x - origin_.x) / spacing);
    height_ = static_cast<int>((end.y - origin_.y) / spacing);
    // Nodes lie in the middle of their cells: a width of 1050 at a spacing of 100 gives ten, from
    // 50 to 950.
    origin_ = {origin_.x + spacing / 2, origin_.y + spacing / 2};
    values_.resize(static_cast<std::size_t>(width_) * height_);
}

Field Field::DistanceFromCoast(const Region& region, double spacing, const Rings& land) {
    Field field(region, spacing);
    QPainterPath outline;
    for (const Path& ring : land) {
        QPolygonF polygon;
        // Node 0 falls on 0.5, the centre of the first pixel, so that a pixel is painted when its
        // node lies on land.
        for (const XY& at : ToCurve(ring))
            polygon << QPointF((at.x - field.origin_.x) / spacing + 0.5, (at.y - field.origin_.y) / spacing + 0.5);
        outline.addPolygon(polygon);
    }
    QImage mask(field.width_, field.height_, QImage::Format_Grayscale8);
    mask.fill(Qt::black);
    // The painter is a temporary, so painting has ended before the mask is read. Without
    // antialiasing the pixels are pure 0 or 255, as Distances needs.
    QPainter(&mask).fillPath(outline, Qt::white);

    const std::vector<float> toLand = Distances(mask, 255), toSea = Distances(mask, 0);
    for (std::size_t i = 0; i < toLand.size(); ++i) {
        // The coast runs halfway between a land node and a sea node: at a spacing of 50 the two
        // get -25 and 25 instead of a jump from 0 to 50.
        field.values_[i] = static_cast<float>(spacing) * (toLand[i] > 0 ? toLand[i] - 0.5f : 0.5f - toSea[i]);
    }
    field.Blur();
    return field;
}

// Averages three nodes along x, then along y. Each pass reads a copy, or values already smoothed
// would feed into the next; the outermost nodes keep theirs.
void Field::Blur() {
    for (const int step : {1, width_}) {
        const std::vector<float> old = values_;
        for (int y = 1; y < height_ - 1; ++y) {
            for (int i = y * width_ + 1; i < (y + 1) * width_ - 1; ++i)
                values_[i] = (old[i - step] + old[i] + old[i + step]) / 3;
        }
    }
}

// Stops one short of the last node, so that callers can read the next one in both directions. The
// grid must be at least two nodes wide and high.
Point Field::NodeBefore(XY at) const {
    return {static_cast<int>(std::clamp((at.x - origin_.x) / spacing_, 0.0, width_ - 2.0)),
            static_cast<int>(std::clamp((at.y - origin_.y) / spacing_, 0.0, height_ - 2.0))};
}

double Field::At(XY at) const {
    const Point node = NodeBefore(at);
    const double u = std::clamp((at.x - origin_.x) / spacing_ - node.x, 0.0, 1.0);
    const double v = std::clamp((at.y - origin_.y) / spacing_ - node.y, 0.0, 1.0);
    const float* row = &values_[node.y * width_ + node.x];
    return (row[0] * (1 - u) + row[1] * u) * (1 - v) + (row[width_] * (1 - u) + row[width_ + 1] * u) * v;
}

bool Field::NearEdge(XY at) const {
    const Point node = NodeBefore(at);
    return node.x < 2 || node.y < 2 || node.x > width_ - 4 || node.y > height_ - 4;
}

/// Marching squares. A side of the grid is named by its first node, times 2, plus 1 when it runs north.
std::vector<Curve> Field::Contours(double level) const {
    // The outermost nodes count as not below, whatever their value. This closes each curve inside
    // the grid, and cells that wrap from one row to the next are skipped.
    std::vector<std::uint8_t> below(values_.size());
    for (int y = 1; y < height_ - 1; ++y) {
        for (int i = y * width_ + 1; i < (y + 1) * width_ - 1; ++i) below[i] = values_[i] < level;
    }
    std::map<int, int> next;
    for (int i = 0; i < width_ * (height_ - 1) - 1; ++i) {
        const std::uint8_t corners[] = {below[i], below[i + 1], below[i + 1 + width_], below[i + width_]};
        if ((corners[0] + corners[1] + corners[2] + corners[3]) % 4 == 0) continue;
        // Side k lies between corners k and k + 1, counted from the south-west by way of the
        // south-east. A curve enters where the corners change to below and leaves after the last
        // such corner, so two opposite low corners get separate curves.
        const int sides[] = {2 * i, 2 * (i + 1) + 1, 2 * (i + width_), 2 * i + 1};
        for (int in = 0; in < 4; ++in) {
            if (corners[in] || !corners[(in + 1) % 4]) continue;
            int out = (in + 1) % 4;
            while (corners[(out + 1) % 4]) out = (out + 1) % 4;
            next[sides[in]] = sides[out];
        }
    }
    const auto crossing = [&](int side) {
        const int node = side / 2, other = node + (side % 2 == 1 ? width_ : 1);
        const double a = values_[node], b = values_[other];
        // Both ends on one side of the level occur at the region's edge, where there is nothing to
        // interpolate and the middle serves. Otherwise, values 2 and 6 with level 3 give 0.25.
        const double share = (a < level) == (b < level) ? 0.5 : (level - a) / (b - a);
        const auto place = [this](int i) {
            return XY{origin_.x + (i % width_) * spacing_, origin_.y + static_cast<int>(i / width_) * spacing_};
        };
        return Between(place(node), place(other), share);
    };
    std::vector<Curve> curves;
    while (!next.empty()) {
        Curve curve;
        // Each link is erased as it is followed, so the chain ends when it is back at its start,
        // and what remains belongs to other curves.
        for (auto link = next.begin(); link != next.end();) {
            curve.push_back(crossing(link->first));
            const int following = link->second;
            next.erase(link);
            link = next.find(following);
        }
        curve.push_back(curve.front());
        curves.push_back(RoundCorners(curve, spacing_));
    }
    return curves;
}

}  // namespace zarvo::chartmaker
