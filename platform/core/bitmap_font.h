// A font of fixed cells for code page 1252, which draws without a window system.
#pragma once

#include <cstdint>
#include <span>

namespace zarvo {

struct BitmapFont {
    static constexpr int kGlyphCount = 256;

    int width = 0;  ///< of a cell, at most 16
    int height = 0;
    /// The glyphs, of `height` rows each, top first; bit 0 is the leftmost pixel. Not owned.
    std::span<const std::uint16_t> rows;
};

}  // namespace zarvo
