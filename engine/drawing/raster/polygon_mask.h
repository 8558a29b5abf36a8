// Fills areas by the even-odd rule, without sorting: every edge toggles one bit in each row that it crosses, and the
// set bits of a row, taken in pairs, are its runs. An outline may have any number of points and reach far outside.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/drawing/raster/draw_surface.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

class PolygonMask {
public:
    PolygonMask(int width, int height);

    /// Adds the edges between the points; rows count upward. An edge covers its lower row but not its upper one.
    void AddPolygon(std::span<const Pixel> points);
    /// Both draw every run with the pixel behind it, and empty the mask.
    void DrawSolid(DrawSurface& surface, std::uint32_t colour);
    /// The pattern starts at the first run and leaves out the pixels of the transparent colour.
    void DrawPattern(DrawSurface& surface, const symbols::SymbolBitmap& pattern, std::uint32_t transparent);
    /// With its top left corner at the pixel.
    void DrawPatternOnce(DrawSurface& surface, const symbols::SymbolBitmap& pattern, Pixel corner,
                         std::uint32_t transparent);

private:
    template <class DrawRun>
    void TakeRuns(DrawRun drawRun);

    int width_, height_;
    int wordsPerRow_;  ///< With room for one column past the right edge, where runs that leave the picture end.
    std::vector<std::uint64_t> bits_;
    /// For each row, the words that may hold set bits: bit n stands for the words n, n + 64 and so on.
    std::vector<std::uint64_t> usedWords_;
    int firstRow_, endRow_ = 0;  ///< The rows that may hold set bits.
};

}  // namespace zarvo::engine
