/*
 * Makes a grid of depths from the distance to the coast, and turns it into depth areas, contours,
 * soundings and hill lines. The constructor changes depth_ in a fixed order: it begins as a copy
 * of the distances, the "seabed" entry makes depths of them, banks and channels reshape those, and
 * finally the land is pulled down. Afterwards the fields are only read. distance_ holds Mercator
 * metres, which stretch_ converts to metres on the ground.
 */
#include "chartmaker/shipped/seabed.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "chartmaker/shipped/coast.h"

namespace zarvo::chartmaker {
namespace {

constexpr double kGridMetres = 75;
constexpr double kContours[] = {0, 2, 5, 10, 20, 50};
constexpr double kGreatestDepth = 500;
constexpr double kInshoreMetres = 4000;
/// Ashore the depth field falls steeply, so that the shallowest band ends just under the land.
constexpr double kFallAshore = 0.1, kUnderLand = -12;
constexpr Zoom kAreaZoom{0, kSeaStep}, kHillZoom{0, kCoastStep - 1};

// Compares squares and takes one root at the end. The last point is paired with itself, so a curve
// of a single point works, and the + 1 keeps its zero length from dividing by zero. An empty curve
// gives infinity.
double DistanceToCurve(XY at, const Curve& curve) {
    double least = INFINITY;
    for (std::size_t i = 0; i < curve.size(); ++i) {
        const XY a = curve[i], b = curve[std::min(i + 1, curve.size() - 1)], along{b.x - a.x, b.y - a.y};
        const double share = std::clamp(
            ((at.x - a.x) * along.x + (at.y - a.y) * along.y) / (along.x * along.x + along.y * along.y + 1), 0.0, 1.0);
        const XY off{a.x + along.x * share - at.x, a.y + along.y * share - at.y};
        least = std::min(least, off.x * off.x + off.y * off.y);
    }
    return std::sqrt(least);
}

/// The shallow contours lie so close to the coast that they leave the chart first.
Zoom ContourZoom(double level) {
    return {0, level < 10 ? kCoastStep - 2 : level < 20 ? kCoastStep - 1 : kCoastStep + 1};
}

// Points at the first contour deeper than the depth, so a depth right on a contour belongs to the
// deeper band: 5 points at 10, but 4.9 at 5.
auto BandOf(double depth) { return std::ranges::upper_bound(kContours, depth); }

struct Contours {
    Rings rings;
    Rings lines;  ///< The rings without their stretches along the region's edge.
};

Contours TraceLevel(const Field& field, double level) {
    Contours contours;
    for (const Curve& curve : field.Contours(level)) {
        const Path& ring = contours.rings.emplace_back(ToPath(curve));
        AddStretches(contours.lines, ring, [&](std::size_t i) { return !field.NearEdge(curve[i]); });
    }
    return contours;
}

}  // namespace

// The stretch is that of the mean latitude: for 59.9 to 60.8 degrees it is about 2.02, which makes
// the grid spacing some 152 Mercator metres. stretch_ must stay declared before distance_, which
// needs it, and distance_ before depth_, which copies it.
Seabed::Seabed(const Region& region, const Rings& land, const FeatureList& list)
    : region_(region),
      stretch_(1 / std::cos((region.southWest.lat + region.northEast.lat) / 360 * std::numbers::pi)),
      distance_(Field::DistanceFromCoast(region, kGridMetres * stretch_, land)),
      depth_(distance_) {
    // Expects a single such entry, because the update reads distances from depth_ and overwrites
    // them with depths.
    ForEntries(list, "seabed", [this](const Entry& entry) {
        drying_ = entry.Number(0);
        hills_ = entry.Number(3);
        const double deep = entry.Number(1), slope = entry.Number(2);
        depth_.Update([&](XY at, double mercatorDistance) {
            if (mercatorDistance <= 0) return -drying_;
            const double distance = mercatorDistance / stretch_;
            const double out = distance / slope * (1 + 0.55 * Noise(at, 1300 * stretch_, 1));
            const double rise = out * std::sqrt(out);
            // Half of deep + drying_ is reached where `out` is 1, and the last term adds a metre
            // for every 900. With deep 30, drying 2, slope 1000 and no noise, 1000 metres out
            // gives 16 + 1.1 - 2, about 15.1.
            const double depth = (deep + drying_) * rise / (1 + rise) + distance / 900;
            // Offshore the bottom rolls in longer waves, or the contours would break up into specks.
            const double open = std::clamp((distance - kInshoreMetres) / kInshoreMetres, 0.0, 1.0);
            const double roll = std::lerp(Noise(at, 2600 * stretch_, 2), 0.6 * Noise(at, 16'000 * stretch_, 2), open);
            return depth * (1 + 0.3 * roll) - drying_;
        });
    });
    // All banks are done before the channels, whatever their order in the list, so a channel cuts
    // through a bank that it crosses.
    for (const char* kind : {"bank", "channel"}) ForEntries(list, kind, [this](const Entry& entry) { Shape(entry); });
    // Comes last because banks and channels may reach in under the land. The sea is unchanged. At
    // 20 metres inland -2 becomes -4, while a channel 12 deep falls by 0.5 a metre there and
    // becomes 2.
    depth_.Update([this](XY at, double depth) {
        return depth + std::min(DistanceFromCoast(at), 0.0) * (kFallAshore + std::max(depth, 0.0) / 30);
    });
}

/// A bank only raises the bottom and a channel only lowers it: wholly along its line, fading out to the sides.
void Seabed::Shape(const Entry& entry) {
    const bool bank = entry.kind == "bank";
    const double target = entry.Number(0), radius = entry.Number(1) * stretch_;
    const Curve curve = RoundCorners(ToCurve(entry.points), INFINITY);
    XY low = Project(entry.At()), high = low;
    for (const XY& at : curve)
        low = {std::min(low.x, at.x), std::min(low.y, at.y)}, high = {std::max(high.x, at.x), std::max(high.y, at.y)};
    // At four radii the fade is about exp(-11), too little to leave a visible step where the
    // change stops. The box given to Update must reach as far.
    const double reach = 4 * radius;
    const auto change = [&](XY at, double depth) {
        const double distance = DistanceToCurve(at, curve);
        if (distance > reach) return depth;
        const double out = distance / radius * (1 + (bank ? 0.4 : 0.2) * Noise(at, radius * 2 + 300, 3));
        // Without noise, about half the way to the target is covered at one radius: a bank of 3 in
        // 20 metres of water gives some 11.6 there.
        const double shaped = depth + (target * (1 + 0.15 * Noise(at, 900, 4)) - depth) * std::exp(-0.7 * out * out);
        return bank ? std::min(depth, shaped) : std::max(depth, shaped);
    };
    depth_.Update(change, {low.x - reach, low.y - reach}, {high.x + reach, high.y + reach});
}

// Rises inland towards a limit: with hills_ at 300 and no noise, 1200 metres from the coast gives
// 75.
double Seabed::Height(XY at) const {
    const double inland = -DistanceFromCoast(at);
    return inland <= 0 ? 0 : hills_ * inland / (inland + 1200) * (0.5 + 0.5 * Noise(at, 3200 * stretch_, 5));
}

std::optional<double> Seabed::Sounding(XY at) const {
    if (depth_.NearEdge(at) || DistanceFromCoast(at) < kGridMetres) return {};
    const double exact = Depth(at), depth = exact < 21 ? std::round(exact * 10) / 10 : std::round(exact);
    if (depth == 0 || (depth < 0 && drying_ == 0)) return {};
    const double margin = depth_.Spacing() / 3;
    // The rounded figure must share its band with the raw depths a third of a grid step away. 4.97
    // is written as 5, which belongs to the band below 10, so with 4.97 all around nothing is
    // returned.
    for (const XY off : {XY{margin, 0}, XY{-margin, 0}, XY{0, margin}, XY{0, -margin}}) {
        if (BandOf(Depth({at.x + off.x, at.y + off.y})) != BandOf(depth)) return {};
    }
    return depth;
}

void Seabed::AddTo(Chart& chart, const Rings& land) const {
    Rings inner = TraceLevel(depth_, kUnderLand).rings;
    // With drying_ at 1.5 the first band runs from -3 to 0. With none it starts at 0, and the loop
    // then skips the level 0.
    double shallow = drying_ > 0 ? -std::ceil(drying_ + 1) : 0;
    // An area is bounded by the last rings and the new ones together. The exchange hands over the
    // joined rings and keeps the new ones as the inner border of the next band, so neighbours
    // share a border. The levels must therefore come in rising order.
    const auto addBand = [&](double deep, const Rings& outer) {
        inner.insert(inner.end(), outer.begin(), outer.end());
        chart.AddDepthArea(shallow, deep, std::exchange(inner, outer), kAreaZoom);
        shallow = deep;
    };
    for (const double level : kContours) {
        if (level <= shallow) continue;
        const Contours contours = TraceLevel(depth_, level);
        chart.AddLine(layer::Depths, cls::DEPCNT, {}, {{"VALDCO", level}}, ContourZoom(level)).paths =
            LinesOutside(contours.lines, land);
        addBand(level, contours.rings);
    }
    addBand(kGreatestDepth, Rectangle(region_));

    // Works on a copy, as Height reads distance_ while the heights are filled in.
    Field height = distance_;
    height.Update([this](XY at, double distance) { return distance < 0 ? Height(at) : 0; });
    for (const double level : {hills_ / 5, hills_ * 2 / 5, hills_ * 3 / 5})
        chart.AddLine(layer::Landmarks, cls::LNDELV, {}, {{"ELEVAT", level}}, kHillZoom).paths =
            TraceLevel(height, level).lines;
}

}  // namespace zarvo::chartmaker
