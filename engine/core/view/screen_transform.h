// The last two steps from level pixels to the screen: the turn of a course-up chart about the screen's centre, and
// the doubling for the enlarged symbol sets.
#pragma once

#include "engine/core/geo/box.h"

namespace zarvo::engine {

/// The magnification, in tenths, that changes nothing.
inline constexpr int kUnmagnified = 10;

/// Fixed point, in 1024ths. Counter-clockwise for rows that count upward.
class ScreenRotation {
public:
    ScreenRotation() = default;
    ScreenRotation(double degrees, Pixel centre);

    bool IsTurned() const { return sine_ != 0 || cosine_ != kOne; }
    Pixel RotatePoint(Pixel pixel) const {
        const std::int64_t x = std::int64_t{pixel.x} - centre_.x, y = std::int64_t{pixel.y} - centre_.y;
        return {ClampPixel(Round(x * cosine_ - y * sine_) + centre_.x),
                ClampPixel(Round(x * sine_ + y * cosine_) + centre_.y)};
    }

private:
    static constexpr std::int64_t kOne = 1024;
    static std::int64_t Round(std::int64_t value) { return (value + (value < 0 ? -kOne : kOne) / 2) / kOne; }

    Pixel centre_;
    std::int64_t sine_ = 0, cosine_ = kOne;
};

struct ScreenTransform {
    ScreenRotation rotation;
    int magnification = kUnmagnified;
    Pixel magnifyOffset;  ///< Subtracted after the scaling.
    int height = 0;

    bool IsMagnified() const { return magnification != kUnmagnified && magnification > 0; }
    bool IsIdentity() const { return !IsMagnified() && !rotation.IsTurned(); }

    Pixel MagnifyPoint(Pixel pixel) const {
        return {ClampPixel(std::int64_t{pixel.x} * magnification / kUnmagnified - magnifyOffset.x),
                ClampPixel(std::int64_t{pixel.y} * magnification / kUnmagnified - magnifyOffset.y)};
    }
    Pixel UnmagnifyPoint(Pixel pixel) const {
        return {ClampPixel((std::int64_t{pixel.x} + magnifyOffset.x) * kUnmagnified / magnification),
                ClampPixel((std::int64_t{pixel.y} + magnifyOffset.y) * kUnmagnified / magnification)};
    }
    /// Turns and magnifies; rows still count upward.
    Pixel Apply(Pixel level) const {
        if (rotation.IsTurned()) level = rotation.RotatePoint(level);
        return IsMagnified() ? MagnifyPoint(level) : level;
    }
    /// Between rows that count upward and rows that count downward.
    Pixel FlipRow(Pixel pixel) const { return {pixel.x, height - pixel.y - 1}; }
    Pixel ToScreen(Pixel level) const { return FlipRow(Apply(level)); }
    /// The way back. The forward rotation, applied to rows that count downward, turns the other way.
    Pixel ToLevel(Pixel screen) const {
        if (IsMagnified()) {
            screen = UnmagnifyPoint(screen);
            screen.y += height * kUnmagnified / magnification - magnifyOffset.y;
        }
        return FlipRow(rotation.RotatePoint(screen));
    }
};

}  // namespace zarvo::engine
