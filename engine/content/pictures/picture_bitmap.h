// Decoded pictures in memory, and the copies between them: clipped, scaled, turned, in whole-number arithmetic.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace zarvo::engine {

/// From the top left corner. Wide, so that no size from a file overflows on the way.
struct PictureRect {
    std::int64_t x = 0, y = 0, width = 0, height = 0;

    bool IsEmpty() const { return width <= 0 || height <= 0; }
    bool operator==(const PictureRect&) const = default;
};

struct PictureSize {
    std::int64_t width = 0, height = 0;
    bool operator==(const PictureSize&) const = default;
};

/// The bytes of a pixel: red, green, blue; or a little-endian RGB565 word.
inline constexpr int kRgbBytes = 3, kRgb565Bytes = 2;

/// Rows from the top, without padding.
struct PictureBitmap {
    std::vector<std::uint8_t> pixels;
    int width = 0, height = 0, bytesPerPixel = kRgbBytes;

    PictureSize Size() const { return {width, height}; }
    PictureRect Whole() const { return {0, 0, width, height}; }
    std::size_t Offset(std::int64_t x, std::int64_t y) const {
        return static_cast<std::size_t>((y * width + x) * bytesPerPixel);
    }
};

enum class PictureFilter { Nearest = 0, Bilinear = 1 };

/// Keeps the memory that the bitmap has. False for a size below 1, beyond 32 bits of bytes, or without memory.
bool InitPictureBitmap(PictureBitmap& bitmap, PictureSize size, int bytesPerPixel = kRgbBytes, bool clear = false);

/// May come out empty.
PictureRect OverlapRect(const PictureRect& a, const PictureRect& b);

/// Cuts each rectangle to its picture and the other one in proportion. False when nothing is left.
bool ClipPictureRects(PictureSize source, PictureSize target, PictureRect& from, PictureRect& to);

/// Scales when the rectangles differ. Copies 3 bytes a pixel to 3 or 2, and 2 to 2; does nothing for other pairs.
void CopyPictureRect(const PictureBitmap& source, PictureBitmap& target, PictureRect from, PictureRect to,
                     PictureFilter filter = PictureFilter::Nearest);

struct PictureCentre {
    int x = 0, y = 0;
};

/// Fills the target with the source turned anticlockwise about the centres; what the source doesn't reach stays.
void BlitPicture(const PictureBitmap& source, PictureBitmap& target, PictureCentre sourceCentre,
                 PictureCentre targetCentre, float degrees, PictureFilter filter);

}  // namespace zarvo::engine
