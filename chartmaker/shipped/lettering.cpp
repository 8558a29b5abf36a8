/*
 * Decides where names, labels, notices and soundings stand, and up to which zoom index they stay,
 * by keeping lists of taken pixel boxes. BoxAt turns a position into pixels at one index, IsFree
 * tests the box against taken_, and Take enters it there. The adding methods ask for room and take
 * what they use, so the order of calls decides who gets it. Symbols must be reserved before the
 * texts that should avoid them, and AddSoundings belongs at the end, as it fills whatever is left.
 */
#include "chartmaker/shipped/lettering.h"

#include <algorithm>
#include <cmath>

#include "chartmaker/writer/texts.h"

namespace zarvo::chartmaker {
namespace {

constexpr int kFinestZoom = kHarbourStep - 2;
constexpr int kBucketShift = 7;
constexpr int kNoticeCategory = 0;  // The `subcat` of an annotated area, as in symbols/rules/common/areas.txt.

// Visits the key of each 128-pixel bucket that the box touches. The shift rounds down for negative
// pixels too, so x from -13 to 9 gives buckets -1 and 0. If two far buckets ever shared a key,
// their lists would merge but the answers would stay right, as IsFree compares the boxes
// themselves.
template <class Visit>
void ForBuckets(const Box& box, Visit visit) {
    for (std::int64_t y = box.y0 >> kBucketShift; y <= box.y1 >> kBucketShift; ++y) {
        for (std::int64_t x = box.x0 >> kBucketShift; x <= box.x1 >> kBucketShift; ++x) visit(y * 1'000'000 + x);
    }
}

// An estimate from the length in the code page, not from the glyphs: six bytes give 60 pixels in
// the large font and 36 in another.
int WidthOf(const std::string& text, int font) {
    return static_cast<int>(ToCodePage(text).size()) * (font == kLargeFont ? 10 : 6);
}

Box Around(int width, int height, Point middle = {}) {
    return {middle.x - width / 2, middle.y - height / 2, middle.x + width / 2, middle.y + height / 2};
}

// Sees just the areas that are in the chart at the time of the call, and of each just the first
// path. Each feature must have at least one object.
std::vector<QPolygonF> UnsurveyedAreas(const Chart& chart) {
    std::vector<QPolygonF> areas;
    for (const Feature& feature : chart.features) {
        if (feature.objects[0].classCode == cls::UNSARE) areas.push_back(ToPolygon(ToCurve(feature.paths[0])));
    }
    return areas;
}

}  // namespace

Lettering::Lettering(Chart& chart, LonLat centre) : chart_(chart), centre_(Project(centre)) {
    const Cell cell = CellAround(centre, kHarbourStep);
    finestPixel_ = cell.Width() / cell.size;
}

// Doubles with each index: three above kFinestZoom, a pixel covers eight times finestPixel_.
double Lettering::PixelSize(int zoom) const { return std::ldexp(finestPixel_, zoom - kFinestZoom); }

// Pixels are counted from the chart's centre at the scale of this index, so boxes of different
// indices cannot be compared.
Box Lettering::BoxAt(XY at, int zoom, const Box& pixels) const {
    const int x = static_cast<int>((at.x - centre_.x) / PixelSize(zoom)),
              y = static_cast<int>((at.y - centre_.y) / PixelSize(zoom));
    return {x + pixels.x0, y + pixels.y0, x + pixels.x1, y + pixels.y1};
}

// Boxes that merely share an edge count as meeting. The zoom must lie within taken_, from 0 to
// kSeaStep.
bool Lettering::IsFree(XY at, int zoom, const Box& pixels) const {
    const Box box = BoxAt(at, zoom, pixels);
    const auto meets = [&box](const Box& b) {
        return b.x0 <= box.x1 && b.x1 >= box.x0 && b.y0 <= box.y1 && b.y1 >= box.y0;
    };
    bool free = true;
    ForBuckets(box, [&](std::int64_t bucket) {
        const auto found = taken_[zoom].find(bucket);
        free = free && (found == taken_[zoom].end() || std::ranges::none_of(found->second, meets));
    });
    return free;
}

// Cuts the range to the indices that are tracked, so callers may pass one that starts at 0 or runs
// past kSeaStep.
void Lettering::Take(XY at, Zoom zoom, const Box& pixels) {
    for (int index = std::max(zoom.min, kFinestZoom); index <= std::min<int>(zoom.max, kSeaStep); ++index) {
        const Box box = BoxAt(at, index, pixels);
        ForBuckets(box, [&](std::int64_t bucket) { taken_[index][bucket].push_back(box); });
    }
}

// Stops before the first blocked index: blocked at 5, it returns 4 even if 6 is free again. With
// nothing in the way it returns zoom.max, also when that lies beyond the tracked indices.
int Lettering::FreeUpTo(XY at, Zoom zoom, const Box& pixels) const {
    for (int index = std::max(zoom.min, kFinestZoom); index <= std::min<int>(zoom.max, kSeaStep); ++index) {
        if (!IsFree(at, index, pixels)) return index - 1;
    }
    return zoom.max;
}

void Lettering::Reserve(LonLat at, Zoom zoom, const Box& pixels) { Take(Project(at), zoom, pixels); }

void Lettering::AddName(LonLat at, const std::string& text, int font, Zoom zoom) {
    // The reference stays good through the loop because nothing in there adds a feature to the
    // chart.
    Feature& name = chart_.AddName(at, text, {font}, zoom);
    const int width = WidthOf(text, font), height = font == kLargeFont ? 16 : 12;
    for (int index = std::max(zoom.min, kFinestZoom); index <= zoom.max; ++index) {
        TextStyle& style = name.styles[index] = {.font = font, .hidden = index <= kSeaStep};
        for (const int up : {0, 8, -8, 16, -16, 26, -26}) {
            // Beyond kSeaStep the style starts out shown, and the test of `hidden` then skips
            // IsFree, which would index past the end of taken_. Up to kSeaStep the first free
            // height clears `hidden`, so the remaining heights are passed over.
            if (!style.hidden || !IsFree(Project(at), index, Around(width, height, {0, up}))) continue;
            style = {.font = font, .up = up};
            Take(Project(at), {index, index}, Around(width, height, {0, up}));
        }
    }
}

void Lettering::AddLabel(LonLat at, const std::string& name, const std::string& remark, Zoom zoom) {
    const int width = std::max(WidthOf(name, kNormalFont), WidthOf(remark, kSmallFont));
    const int height = name.empty() || remark.empty() ? 10 : 20;
    if (width == 0) return;
    struct Side {
        Justify justify;
        int right, top;
    };
    const Side sides[] = {{Justify::TopLeft, 12, height + 1},
                          {Justify::TopRight, -12, 12},
                          {Justify::TopLeft, 19, 2},
                          {Justify::Top, 0, -17}};
    // The value of `justify` counts half widths to the left of the anchor: with 2, a width of 60
    // and an anchor at -12, the box runs from -72 to -12.
    const auto boxOf = [&](const Side& side) {
        const int left = side.right - width * static_cast<int>(side.justify) / 2;
        return Box{left, side.top - height, left + width, side.top};
    };
    const XY place = Project(at);
    // Picks the side that stays free to the coarsest index. max_element returns the first of
    // equals, so the order of the sides is the order of preference.
    const Side& side =
        *std::ranges::max_element(sides, {}, [&](const Side& s) { return FreeUpTo(place, zoom, boxOf(s)); });
    zoom.max = FreeUpTo(place, zoom, boxOf(side));
    // FreeUpTo does not look below kFinestZoom, so a label blocked right there comes back as
    // kFinestZoom - 1, which may still reach zoom.min. Comparing with the larger of the two
    // catches that, and the label is left out.
    if (zoom.max < std::max(zoom.min, kFinestZoom)) return;
    Take(place, zoom, boxOf(side));
    if (!name.empty()) chart_.AddName(at, name, {kNormalFont, side.justify, side.right, side.top}, zoom);
    if (!remark.empty())
        chart_.AddName(at, remark, {kSmallFont, side.justify, side.right, side.top - height + 9}, zoom);
}

// The first place clear of letters and coast, or that with the least coast under it. Those above and below come first.
XY Lettering::FindRoom(XY near, int zoom, const Box& pixels, const Seabed& seabed) const {
    constexpr int kStepPixels = 12, kStepsAside = 10, kStepsUp = 8;
    const double step = kStepPixels * PixelSize(zoom);
    // Samples the middle line of the box every 12 pixels and counts the points that have coast
    // within 12 pixels. Stretch turns ground metres into Mercator metres, the unit of `step`.
    const auto coastUnder = [&](XY at) {
        int count = 0;
        for (int x = pixels.x0; x <= pixels.x1; x += kStepPixels)
            count += std::abs(seabed.DistanceFromCoast({at.x + x * PixelSize(zoom), at.y}) * seabed.Stretch()) < step;
        return count;
    };
    XY best = near;
    // Starts at the width in pixels, far above the number of samples, so the first free place is
    // accepted whatever coast it crosses: a box 240 wide has 21 samples. If no place is free,
    // `near` is returned although it is taken.
    int least = pixels.x1 - pixels.x0;
    for (int aside = 0; aside <= kStepsAside; aside += 2) {
        for (int up = 0; up <= kStepsUp; ++up) {
            for (const auto& [x, y] : {std::pair(aside, up), {aside, -up}, {-aside, up}, {-aside, -up}}) {
                const XY at{near.x + x * step, near.y + y * step};
                if (!IsFree(at, zoom, pixels)) continue;
                if (const int coast = coastUnder(at); coast < least) best = at, least = coast;
                if (least == 0) return best;
            }
        }
    }
    return best;
}

void Lettering::AddNotice(const std::string& text, const Seabed& seabed) {
    // Pixels: as far apart as lets a view of 1366 x 768 show one whole. Every second row is shifted by half a step.
    constexpr Point kStep{1120, 640};
    const Box pixels = Around(WidthOf(text, kSmallFont), 10);
    for (int zoom = kFinestZoom; zoom <= kSeaStep; ++zoom) {
        Box all{kMaxX, kMaxY, -kMaxX, -kMaxY};
        for (const Cell& cell : chart_.cells) {
            if (zoom < cell.minZoom || zoom > cell.maxZoom) continue;
            all = Union(all, cell.box);
        }
        const XY step{kStep.x * PixelSize(zoom), kStep.y * PixelSize(zoom)};
        const XY first{centre_.x + 0.25 * step.x, centre_.y + 0.3 * step.y};  // Clear of what a chart is centred on.
        if (zoom == kFinestZoom) {
            // No cell has index 0 as its own, and an over-zoomed one draws all that it holds.
            const Region covered{Unproject({1.0 * all.x0, 1.0 * all.y0}), Unproject({1.0 * all.x1, 1.0 * all.y1})};
            chart_.AddArea(layer::Texts, cls::annota, Rectangle(covered),
                           {{"OBJNAM", text}, {"subcat", kNoticeCategory}}, {0, 0});
        }
        // Rounds down for negative distances too, so that the grid starts on or before the edge.
        const auto before = [](double distance, double size) { return static_cast<int>(std::floor(distance / size)); };
        for (int row = before(all.y0 - first.y, step.y); first.y + row * step.y < all.y1; ++row) {
            for (int column = before(all.x0 - first.x, step.x); first.x + column * step.x < all.x1; ++column) {
                // `row & 1` is 1 for odd negative rows as well, where `row % 2` would give -1 and
                // shift them the other way.
                const XY at = FindRoom({first.x + (column + (row & 1) / 2.0) * step.x, first.y + row * step.y}, zoom,
                                       pixels, seabed);
                Take(at, {zoom, zoom}, pixels);
                chart_.AddName(Unproject(at), text, {kSmallFont}, {zoom, zoom});
            }
        }
    }
}

void Lettering::AddSoundings(const Seabed& seabed, const Region& region) {
    constexpr double kStepPixels = 40;
    constexpr Box kFigure{-13, -8, 9, 9}, kRoom{-20, -18, 18, 18};
    // The finest zooms get soundings of their own only near the coast and the chart's centre.
    constexpr double kReach[] = {0, 12'000, 30'000};
    const XY low = Project(region.southWest), high = Project(region.northEast);
    const std::vector<QPolygonF> unsurveyed = UnsurveyedAreas(chart_);
    // Coarse to fine: a sounding placed at one index also shows at the finer ones, and later
    // passes fill the gaps between. In the other order the fine figures would leave the coarse
    // ones little room, since a figure must be free at all finer indices.
    for (int zoom = kLastSoundingZoom; zoom >= kFinestZoom; --zoom) {
        const double step = kStepPixels * PixelSize(zoom);
        for (int row = 0; low.y + row * step < high.y; ++row) {
            for (int column = 0; low.x + column * step < high.x; ++column) {
                const XY at{low.x + (column + (row & 1) / 2.0 + 0.35 * Scatter(column, row, zoom)) * step,
                            low.y + (row + 0.35 * Scatter(column, row, -zoom)) * step};
                // kReach needs an entry for each index below kHarbourStep, so raising that above 3
                // calls for more of them.
                if (zoom < kHarbourStep &&
                    std::hypot(at.x - centre_.x, at.y - centre_.y) > kReach[zoom] * seabed.Stretch())
                    continue;
                const std::optional<double> depth = seabed.Sounding(at);
                // Sounding keeps its distance from the coast in metres. This one is in pixels,
                // which cover more ground as the index grows.
                if (!depth || seabed.DistanceFromCoast(at) * seabed.Stretch() < 12 * PixelSize(zoom)) continue;
                const auto holds = [at](const QPolygonF& area) {
                    return area.containsPoint({at.x, at.y}, Qt::OddEvenFill);
                };
                if (std::ranges::any_of(unsurveyed, holds)) continue;
                // Deep water has fewer than shoals.
                const int spare = *depth > 20 ? 16 : *depth > 10 ? 6 : 0;
                // The room is 38 pixels across in shoal water, 50 at a depth of 15 metres and 70
                // at 25.
                if (!IsFree(at, zoom, {kRoom.x0 - spare, kRoom.y0 - spare, kRoom.x1 + spare, kRoom.y1 + spare}))
                    continue;
                // The room was tested at this index alone, but the figure also shows at the finer
                // ones, where other boxes may be taken.
                if (FreeUpTo(at, {0, zoom}, kFigure) < zoom) continue;
                Take(at, {0, zoom}, kFigure);
                chart_.AddSounding(Unproject(at), *depth, {0, zoom});
            }
        }
    }
}

}  // namespace zarvo::chartmaker
