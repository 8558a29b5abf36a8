// Symbol bitmaps on a canvas: copied without their transparent colour, laid over each other, or turned.
// Rows count from the top here, and colours are 0xFFRRGGBB.
#pragma once

#include <cstdint>
#include <cstring>
#include <vector>

#include "engine/core/geo/box.h"
#include "platform/core/canvas.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

/// A bitmap of our own making. Its storage is reused.
struct OwnBitmap {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;

    void Reset(int newWidth, int newHeight, std::uint32_t colour);
    symbols::SymbolBitmap View() const { return {width, height, pixels.data()}; }
};

inline void CopyKeyed(const std::uint32_t* source, int count, std::uint32_t transparent, std::uint32_t* target) {
    // Four at a time through a mask: most of a pattern is transparent, and a test for each pixel would guess wrong.
    using Four = std::uint32_t __attribute__((vector_size(16)));
    int i = 0;
    for (; i + 4 <= count; i += 4) {
        Four from, to;
        std::memcpy(&from, source + i, sizeof from);
        std::memcpy(&to, target + i, sizeof to);
        const auto keep = reinterpret_cast<Four>(from == transparent);
        to = (to & keep) | (from & ~keep);
        std::memcpy(target + i, &to, sizeof to);
    }
    for (; i < count; ++i)
        if (source[i] != transparent) target[i] = source[i];
}

/// Within the canvas's clip.
void TransparentBlitToDC(Canvas& canvas, Pixel topLeft, const symbols::SymbolBitmap& bitmap, std::uint32_t transparent);

/// Lays `layer` over the top left corner of `base`; over an empty base it becomes the base.
void OverlayBitmaps(OwnBitmap& base, const symbols::SymbolBitmap& layer, std::uint32_t transparent);

/// Turns a bitmap clockwise about its anchor, with smoothed edges. Returns the anchor in the turned bitmap.
Pixel RotateBitmap(const symbols::SymbolBitmap& bitmap, Pixel anchor, double degrees, std::uint32_t transparent,
                   OwnBitmap& turned);

}  // namespace zarvo::engine
