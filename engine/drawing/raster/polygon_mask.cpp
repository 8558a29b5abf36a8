#include "engine/drawing/raster/polygon_mask.h"

#include <algorithm>
#include <bit>
#include <limits>
#include <utility>

#include "engine/drawing/raster/bitmaps.h"

namespace zarvo::engine {
namespace {

constexpr int kWordBits = 64;
constexpr int kFractionBits = 10;
constexpr Box kNothing{std::numeric_limits<int>::max(), std::numeric_limits<int>::max(), -1, -1};

}  // namespace

PolygonMask::PolygonMask(int width, int height)
    : width_(width),
      height_(height),
      wordsPerRow_(width / kWordBits + 1),
      bits_(static_cast<std::size_t>(wordsPerRow_) * height),
      touched_(kNothing) {}

void PolygonMask::AddPolygon(std::span<const Pixel> points) {
    for (std::size_t i = 1; i < points.size(); ++i) {
        const Pixel a = points[i - 1], b = points[i];
        if (a.y == b.y || std::max(a.y, b.y) <= 0 || std::min(a.y, b.y) >= height_) continue;
        a.y < b.y ? AddEdge(a, b) : AddEdge(b, a);
    }
}

void PolygonMask::AddEdge(Pixel low, Pixel high) {
    const int first = std::max(low.y, 0), end = std::min(high.y, height_);
    const std::int64_t run = (std::int64_t{high.x} - low.x) << kFractionBits, rise = std::int64_t{high.y} - low.y;
    const std::int64_t step = end - first > 1 ? run / rise : 0;
    std::int64_t column = (std::int64_t{low.x} << kFractionBits) + (1 << (kFractionBits - 1));
    if (first != low.y)
        column += static_cast<std::int64_t>(static_cast<double>(run) * (first - low.y) / static_cast<double>(rise));

    const int left = std::clamp(std::min(low.x, high.x), 0, width_);
    const int right = std::clamp(std::max(low.x, high.x), 0, width_);
    touched_ = {std::min(touched_.x0, left), std::min(touched_.y0, first), std::max(touched_.x1, right),
                std::max(touched_.y1, end - 1)};
    const std::size_t stride = wordsPerRow_;
    std::uint64_t* row = bits_.data() + first * stride;
    for (int y = first; y < end; ++y, row += stride, column += step) {
        const auto x = static_cast<std::uint64_t>(std::clamp<std::int64_t>(column >> kFractionBits, left, right));
        row[x / kWordBits] ^= std::uint64_t{1} << x % kWordBits;
    }
}

template <class DrawRun>
void PolygonMask::TakeRuns(DrawRun drawRun) {
    const Box box = std::exchange(touched_, kNothing);
    for (int y = box.y0; y <= box.y1; ++y) {
        std::uint64_t* row = &bits_[static_cast<std::size_t>(y) * wordsPerRow_];
        int start = -1;
        for (int word = box.x0 / kWordBits; word <= box.x1 / kWordBits; ++word) {
            for (std::uint64_t toggles = std::exchange(row[word], 0); toggles != 0; toggles &= toggles - 1) {
                const int x = word * kWordBits + std::countr_zero(toggles);
                if (start >= 0) drawRun(y, start, std::min(x + 1, width_));
                start = start >= 0 ? -1 : x;
            }
        }
    }
}

void PolygonMask::DrawSolid(CDrawSurface& surface, std::uint32_t colour) {
    TakeRuns([&](int y, int start, int end) { FillPixels(surface.Row(y) + start, end - start, colour); });
}

void PolygonMask::DrawPattern(CDrawSurface& surface, const symbols::SymbolBitmap& pattern, std::uint32_t transparent) {
    int origin = -1, lastRow = -1, patternRow = 0;
    TakeRuns([&](int y, int start, int end) {
        if (origin < 0) origin = start;
        if (std::exchange(lastRow, y) != y) patternRow = (patternRow + pattern.height - 1) % pattern.height;
        const std::uint32_t* source = pattern.pixels + patternRow * pattern.width;
        std::uint32_t* target = surface.Row(y);
        int column = ((start - origin) % pattern.width + pattern.width) % pattern.width;
        for (int x = start; x < end; column = 0) {
            const int count = std::min(pattern.width - column, end - x);
            CopyKeyed(source + column, count, transparent, target + x);
            x += count;
        }
    });
}

}  // namespace zarvo::engine
