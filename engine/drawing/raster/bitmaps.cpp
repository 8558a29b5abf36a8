#include "engine/drawing/raster/bitmaps.h"

#include <algorithm>
#include <cmath>

namespace zarvo::engine {
namespace {

constexpr std::uint32_t kEdgeGrey = 0xFFF0F0F0;
constexpr double kLightestWeight = 0.2;

std::uint32_t Blend(std::uint32_t source, std::uint32_t target, double weight) {
    std::uint32_t result = kOpaqueByte;
    for (int shift = 0; shift < 24; shift += 8)
        result |= static_cast<std::uint32_t>((source >> shift & 255) * weight + (target >> shift & 255) * (1 - weight))
                  << shift;
    return result;
}

}  // namespace

void OwnBitmap::Reset(int newWidth, int newHeight, std::uint32_t colour) {
    width = newWidth;
    height = newHeight;
    pixels.assign(static_cast<std::size_t>(width) * height, colour);
}

void TransparentBlitToDC(Canvas& canvas, Pixel topLeft, const symbols::SymbolBitmap& bitmap,
                         std::uint32_t transparent) {
    const QRect shown = QRect(topLeft.x, topLeft.y, bitmap.width, bitmap.height) & canvas.Clip();
    if (shown.isEmpty()) return;
    auto* target = reinterpret_cast<std::uint32_t*>(canvas.Pixels().scanLine(shown.top())) + shown.left();
    const std::uint32_t* source = bitmap.pixels + (shown.top() - topLeft.y) * bitmap.width + (shown.left() - topLeft.x);
    const std::ptrdiff_t stride = canvas.Image().bytesPerLine() / static_cast<std::ptrdiff_t>(sizeof *target);
    for (int row = 0; row < shown.height(); ++row)
        CopyKeyed(source + row * bitmap.width, shown.width(), transparent, target + row * stride);
}

void OverlayBitmaps(OwnBitmap& base, const symbols::SymbolBitmap& layer, std::uint32_t transparent) {
    if (base.pixels.empty()) base.Reset(layer.width, layer.height, transparent);
    for (int row = 0; row < std::min(base.height, layer.height); ++row)
        CopyKeyed(layer.pixels + row * layer.width, std::min(base.width, layer.width), transparent,
                  base.pixels.data() + row * base.width);
}

Pixel RotateBitmap(const symbols::SymbolBitmap& bitmap, Pixel anchor, double degrees, std::uint32_t transparent,
                   OwnBitmap& turned) {
    const double angle = degrees * 6.283185308 / 360, cosine = std::cos(angle), sine = std::sin(angle);
    const auto turn = [&](int x, int y) {
        return QPointF((x - anchor.x) * cosine - (y - anchor.y) * sine,
                       (x - anchor.x) * sine + (y - anchor.y) * cosine);
    };
    QPointF low = turn(0, 0), high = low;
    for (const QPointF corner :
         {turn(bitmap.width - 1, 0), turn(0, bitmap.height - 1), turn(bitmap.width - 1, bitmap.height - 1)}) {
        low = {std::min(low.x(), corner.x()), std::min(low.y(), corner.y())};
        high = {std::max(high.x(), corner.x()), std::max(high.y(), corner.y())};
    }
    turned.Reset(static_cast<int>(high.x() - low.x() + 1.5), static_cast<int>(high.y() - low.y() + 1.5), transparent);
    const Pixel newAnchor{static_cast<int>(-low.x()), static_cast<int>(-low.y())};

    // Each pixel is spread over the up to four whole pixels round its turned place.
    for (int i = 0; i < bitmap.width * bitmap.height; ++i) {
        if (bitmap.pixels[i] == transparent) continue;
        const QPointF place = turn(i % bitmap.width, i / bitmap.width);
        for (double y = std::floor(place.y()); y <= std::ceil(place.y()); ++y) {
            for (double x = std::floor(place.x()); x <= std::ceil(place.x()); ++x) {
                const double weight = (1 - std::abs(x - place.x())) * (1 - std::abs(y - place.y()));
                const auto column = static_cast<int>(x - low.x()), row = static_cast<int>(y - low.y());
                if (weight <= kLightestWeight || column >= turned.width || row >= turned.height) continue;
                std::uint32_t& target = turned.pixels[row * turned.width + column];
                target = Blend(bitmap.pixels[i], target == transparent ? kEdgeGrey : target, weight);
            }
        }
    }
    return newAnchor;
}

}  // namespace zarvo::engine
