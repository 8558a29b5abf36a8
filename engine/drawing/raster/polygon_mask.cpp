#include "engine/drawing/raster/polygon_mask.h"

#include <algorithm>
#include <bit>
#include <utility>

#include "engine/drawing/raster/bitmaps.h"

namespace zarvo::engine {
namespace {

constexpr int kWordBits = 64;
constexpr int kFractionBits = 10;

}  // namespace

PolygonMask::PolygonMask(int width, int height)
    : width_(width),
      height_(height),
      wordsPerRow_(width / kWordBits + 1),
      bits_(static_cast<std::size_t>(wordsPerRow_) * height),
      usedWords_(height),
      firstRow_(height) {}

void PolygonMask::AddPolygon(std::span<const Pixel> points) {
    const int width = width_, height = height_;
    const std::size_t stride = wordsPerRow_;
    std::uint64_t *const bits = bits_.data(), *const usedWords = usedWords_.data();
    int firstRow = firstRow_, endRow = endRow_;
    for (std::size_t i = 1; i < points.size(); ++i) {
        const bool rising = points[i - 1].y < points[i].y;
        const Pixel low = points[i - rising], high = points[i - !rising];
        const int first = std::max(low.y, 0), end = std::min(high.y, height);
        if (first >= end) continue;
        firstRow = std::min(firstRow, first);
        endRow = std::max(endRow, end);

        const double slope = double{1 << kFractionBits} * (high.x - low.x) / (high.y - low.y);
        const auto step = static_cast<std::int64_t>(slope);
        std::int64_t column = (std::int64_t{low.x} << kFractionBits) + (1 << (kFractionBits - 1)) +
                              static_cast<std::int64_t>(slope * (first - low.y));
        for (int y = first; y < end; ++y, column += step) {
            const auto x = static_cast<std::uint64_t>(std::clamp<std::int64_t>(column >> kFractionBits, 0, width));
            bits[y * stride + x / kWordBits] ^= std::uint64_t{1} << x % kWordBits;
            usedWords[y] |= std::uint64_t{1} << x / kWordBits % kWordBits;
        }
    }
    firstRow_ = firstRow;
    endRow_ = endRow;
}

template <class DrawRun>
void PolygonMask::TakeRuns(DrawRun drawRun) {
    const int end = std::exchange(endRow_, 0);
    for (int y = std::exchange(firstRow_, height_); y < end; ++y) {
        std::uint64_t* row = &bits_[static_cast<std::size_t>(y) * wordsPerRow_];
        const std::uint64_t used = std::exchange(usedWords_[y], 0);
        int start = -1;
        for (int base = 0; base < wordsPerRow_; base += kWordBits) {
            for (std::uint64_t words = used; words != 0; words &= words - 1) {
                const int word = base + std::countr_zero(words);
                if (word >= wordsPerRow_) break;
                for (std::uint64_t toggles = std::exchange(row[word], 0); toggles != 0; toggles &= toggles - 1) {
                    const int x = word * kWordBits + std::countr_zero(toggles);
                    if (start >= 0) drawRun(y, start, std::min(x + 1, width_));
                    start = start >= 0 ? -1 : x;
                }
            }
        }
    }
}

void PolygonMask::DrawSolid(DrawSurface& surface, std::uint32_t colour) {
    TakeRuns([&](int y, int start, int end) { FillPixels(surface.Row(y) + start, end - start, colour); });
}

void PolygonMask::DrawPattern(DrawSurface& surface, const symbols::SymbolBitmap& pattern, std::uint32_t transparent) {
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

void PolygonMask::DrawPatternOnce(DrawSurface& surface, const symbols::SymbolBitmap& pattern, Pixel corner,
                                  std::uint32_t transparent) {
    TakeRuns([&](int y, int start, int end) {
        const int row = corner.y - y, from = std::max(start, corner.x), to = std::min(end, corner.x + pattern.width);
        if (row < 0 || row >= pattern.height || from >= to) return;
        CopyKeyed(pattern.pixels + row * pattern.width + from - corner.x, to - from, transparent,
                  surface.Row(y) + from);
    });
}

}  // namespace zarvo::engine
