// Integer points and boxes, for pixels and for Mercator metres, and the tests where boxes meet.
#pragma once

#include <cstdint>

#include "engine/core/geo/mercator.h"

namespace zarvo::engine {

/// Whether rows count upward or downward is said where one is passed.
struct Pixel {
    std::int32_t x = 0, y = 0;
    bool operator==(const Pixel&) const = default;
};

/// Far outside any screen, and small enough to be turned and doubled in 32 bits.
constexpr std::int32_t ClampPixel(std::int64_t value) {
    constexpr std::int64_t kLimit = 1 << 29;
    return static_cast<std::int32_t>(value > kLimit ? kLimit : value < -kLimit ? -kLimit : value);
}

/// The widths of views and of the pictures over them are rounded up so.
constexpr int AlignToFour(int value) { return (value + 3) / 4 * 4; }

/// Bounds included. A Mercator box with x1 below x0 crosses the date line.
struct Box {
    std::int32_t x0 = 0, y0 = 0, x1 = 0, y1 = 0;

    MercatorPoint Low() const { return {x0, y0}; }
    MercatorPoint High() const { return {x1, y1}; }
    bool CrossesDateLine() const { return x1 < x0; }
};

enum Outcode : int { Inside = 0, Above = 1, Below = 2, RightOf = 4, LeftOf = 8 };

constexpr int RectOutcode(std::int32_t x, std::int32_t y, const Box& box) {
    return (y > box.y1 ? Above : y < box.y0 ? Below : Inside) | (x > box.x1 ? RightOf : x < box.x0 ? LeftOf : Inside);
}

/// `RectOutcode` for a Mercator box, which may cross the date line.
inline int BoxOutcode(std::int32_t x, std::int32_t y, const Box& box) {
    if (!box.CrossesDateLine()) return RectOutcode(x, y, box);
    return RectOutcode(WrapMercatorX(x), y, {WrapMercatorX(box.x0), box.y0, WrapMercatorX(box.x1), box.y1});
}

enum Relation : int { Apart = 0, MayOverlap = 1, Contained = 2 };

/// Where `b` lies with respect to `a`, judged by its two corners.
inline Relation RectRelation(const Box& a, const Box& b) {
    const int low = BoxOutcode(b.x0, b.y0, a), high = BoxOutcode(b.x1, b.y1, a);
    if ((low | high) == Inside) return Contained;
    return (low & high) != 0 ? Apart : MayOverlap;
}

}  // namespace zarvo::engine
