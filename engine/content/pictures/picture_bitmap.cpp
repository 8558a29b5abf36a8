#include "engine/content/pictures/picture_bitmap.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <new>

namespace zarvo::engine {
namespace {

constexpr int kRatioBits = 18;

/// The shares of the four pixels around a point, by its eighths of a pixel down and across. They add up to 32.
struct Weights {
    std::uint8_t topLeft, topRight, bottomLeft, bottomRight;
};

constexpr auto kBlendTable = [] {
    std::array<Weights, 64> table{};
    const auto half = [](int value) { return static_cast<std::uint8_t>(value >> 1); };
    for (int i = 0; i < 8; ++i) {
        for (int j = 0; j < 8; ++j) {
            table[i * 8 + j] = {half((8 - j) * (8 - i) + (j & 1)), half(j * (8 - i)), half((8 - j) * i),
                                half(j * i + (i & 1))};
        }
    }
    return table;
}();

/// A pixel's three channels, 16 bits apart, so that one multiplication weighs them all.
using Channels = std::uint64_t;

/// Pixels of `From` bytes, read in the depth of pixels of `To` bytes and written as such.
template <int From, int To>
struct Formats {
    static constexpr int kTo = To;

    static Channels Read(const std::uint8_t* pixel) {
        const auto spread = [](Channels red, Channels green, Channels blue) { return red << 32 | green << 16 | blue; };
        if constexpr (From == kRgb565Bytes)
            return spread(pixel[1] >> 3, (pixel[1] & 7) << 3 | pixel[0] >> 5, pixel[0] & 31);
        else if constexpr (To == kRgb565Bytes)
            return spread(pixel[0] >> 3, pixel[1] >> 2, pixel[2] >> 3);
        else
            return spread(pixel[0], pixel[1], pixel[2]);
    }

    static void Write(std::uint8_t* pixel, Channels channels) {
        const auto byte = [channels](int shift) { return static_cast<std::uint8_t>(channels >> shift); };
        if constexpr (To == kRgb565Bytes) {
            pixel[0] = static_cast<std::uint8_t>(byte(16) << 5 | byte(0));
            pixel[1] = static_cast<std::uint8_t>(byte(32) << 3 | byte(16) >> 3);
        } else {
            pixel[0] = byte(32), pixel[1] = byte(16), pixel[2] = byte(0);
        }
    }

    /// At a position in eighths of a pixel. Beyond the last row and column the edge pixel stands in.
    static Channels Sample(const PictureBitmap& source, std::int64_t x8, std::int64_t y8) {
        const std::uint8_t* pixel = &source.pixels[source.Offset(x8 >> 3, y8 >> 3)];
        const int across = (x8 >> 3) < source.width - 1 ? x8 & 7 : 0, down = (y8 >> 3) < source.height - 1 ? y8 & 7 : 0;
        if (across == 0 && down == 0) return Read(pixel);
        const std::size_t right = across != 0 ? From : 0, below = down != 0 ? source.Offset(0, 1) : 0;
        const Weights w = kBlendTable[down * 8 + across];
        return (w.topLeft * Read(pixel) + w.topRight * Read(pixel + right) + w.bottomLeft * Read(pixel + below) +
                w.bottomRight * Read(pixel + below + right)) >>
               5;
    }
};

template <class Work>
void WithFormats(const PictureBitmap& source, const PictureBitmap& target, Work work) {
    const int from = source.bytesPerPixel, to = target.bytesPerPixel;
    if (from == kRgbBytes && to == kRgbBytes) work(Formats<kRgbBytes, kRgbBytes>{});
    if (from == kRgbBytes && to == kRgb565Bytes) work(Formats<kRgbBytes, kRgb565Bytes>{});
    if (from == kRgb565Bytes && to == kRgb565Bytes) work(Formats<kRgb565Bytes, kRgb565Bytes>{});
}

/// Cuts a stretch to 0..limit, and its partner in proportion.
bool ClipStretch(std::int64_t& start, std::int64_t& length, std::int64_t limit, std::int64_t& otherStart,
                 std::int64_t& otherLength) {
    const std::int64_t ratio = (otherLength << kRatioBits) / length;
    const auto scaled = [ratio](std::int64_t value) { return (((value * ratio) >> (kRatioBits - 1)) + 1) >> 1; };
    if (start < 0) {
        if ((length += start) <= 0) return false;
        const std::int64_t cut = scaled(-start);
        otherStart += cut;
        otherLength -= cut;
        start = 0;
    }
    if (start + length > limit && otherLength > 0) {
        if ((length = limit - start) <= 0) return false;
        otherLength = scaled(length);
    }
    return otherLength > 0;
}

}  // namespace

bool InitPictureBitmap(PictureBitmap& bitmap, PictureSize size, int bytesPerPixel, bool clear) {
    if (size.width < 1 || size.height < 1 || bytesPerPixel < 1 || size.width > INT32_MAX / bytesPerPixel / size.height)
        return false;
    if (clear) bitmap.pixels.clear();
    try {
        bitmap.pixels.resize(static_cast<std::size_t>(size.width * size.height * bytesPerPixel));
    } catch (const std::bad_alloc&) {
        bitmap = {};
        return false;
    }
    bitmap.width = static_cast<int>(size.width);
    bitmap.height = static_cast<int>(size.height);
    bitmap.bytesPerPixel = bytesPerPixel;
    return true;
}

PictureRect OverlapRect(const PictureRect& a, const PictureRect& b) {
    const std::int64_t x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.x + a.width, b.x + b.width) - x, std::min(a.y + a.height, b.y + b.height) - y};
}

bool ClipPictureRects(PictureSize source, PictureSize target, PictureRect& from, PictureRect& to) {
    if (from.IsEmpty() || to.IsEmpty() || !ClipStretch(from.x, from.width, source.width, to.x, to.width) ||
        !ClipStretch(from.y, from.height, source.height, to.y, to.height) ||
        !ClipStretch(to.x, to.width, target.width, from.x, from.width) ||
        !ClipStretch(to.y, to.height, target.height, from.y, from.height)) {
        return false;
    }
    // Rounding may have moved the source one pixel too far.
    from = OverlapRect(from, {0, 0, source.width, source.height});
    return !from.IsEmpty();
}

void CopyPictureRect(const PictureBitmap& source, PictureBitmap& target, PictureRect from, PictureRect to,
                     PictureFilter filter) {
    if (!ClipPictureRects(source.Size(), target.Size(), from, to)) return;
    const bool straight = from.width == to.width && from.height == to.height;
    const std::int64_t stepX = (from.width << kRatioBits) / to.width, stepY = (from.height << kRatioBits) / to.height;
    const std::int64_t fractionMask = filter == PictureFilter::Bilinear ? ~0 : ~7;
    const auto eighths = [fractionMask](std::int64_t start, std::int64_t offset) {
        return start * 8 + (offset >> (kRatioBits - 3) & fractionMask);
    };
    WithFormats(source, target, [&]<class F>(F) {
        for (std::int64_t j = 0; j < to.height; ++j) {
            std::uint8_t* row = &target.pixels[target.Offset(to.x, to.y + j)];
            if (straight && source.bytesPerPixel == F::kTo) {
                std::memcpy(row, &source.pixels[source.Offset(from.x, from.y + j)],
                            static_cast<std::size_t>(to.width * F::kTo));
                continue;
            }
            const std::int64_t y8 = eighths(from.y, j * stepY);
            for (std::int64_t i = 0; i < to.width; ++i)
                F::Write(row + i * F::kTo, F::Sample(source, eighths(from.x, i * stepX), y8));
        }
    });
}

void BlitPicture(const PictureBitmap& source, PictureBitmap& target, PictureCentre sourceCentre,
                 PictureCentre targetCentre, float degrees, PictureFilter filter) {
    const double angle = degrees * 3.1415925 / 180;
    const auto fixed = [](double value) {
        return (static_cast<std::int64_t>(value * 8192) + 1) >> 1;
    };  // 12 fraction bits
    const std::int64_t cosine = fixed(std::cos(angle)), sine = fixed(std::sin(angle));
    const bool blended = filter == PictureFilter::Bilinear;
    const auto eighths = [blended](std::int64_t turned, int centre) {
        return (blended ? turned >> 9 : (((turned >> 11) + 1) >> 1) * 8) + centre * std::int64_t{8};
    };
    WithFormats(source, target, [&]<class F>(F) {
        for (int y = 0; y < target.height; ++y) {
            for (int x = 0; x < target.width; ++x) {
                const std::int64_t u = x - targetCentre.x, v = y - targetCentre.y;
                const std::int64_t x8 = eighths(u * cosine - v * sine, sourceCentre.x),
                                   y8 = eighths(u * sine + v * cosine, sourceCentre.y);
                if (x8 < 0 || y8 < 0 || (x8 >> 3) >= source.width - blended || (y8 >> 3) >= source.height - blended)
                    continue;
                F::Write(&target.pixels[target.Offset(x, y)], F::Sample(source, x8, y8));
            }
        }
    });
}

}  // namespace zarvo::engine
