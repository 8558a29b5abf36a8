#include "engine/drawing/raster/draw_surface.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>

namespace zarvo::engine {
namespace {

/// By pen kind, read from the top bit down.
constexpr std::uint32_t kDashPatterns[] = {0xFFFFFFFF, 0xAAAAAAAA, 0xF0F0F0F0, 0xFF00FF00};

/// A line seen along the axis on which it is longer.
struct Stepping {
    Stepping(Pixel from, Pixel to) {
        const std::int64_t dx = std::int64_t{to.x} - from.x, dy = std::int64_t{to.y} - from.y;
        steep = std::abs(dy) > std::abs(dx);
        majorStart = steep ? from.y : from.x;
        minorStart = steep ? from.x : from.y;
        length = std::abs(steep ? dy : dx);
        direction = (steep ? dy : dx) < 0 ? -1 : 1;
        rise = steep ? dx : dy;
    }

    /// The first and the last of the steps 0 to `last` that lie within `margin` of the picture on the longer axis.
    std::pair<std::int64_t, std::int64_t> StepsWithin(int width, int height, int margin, std::int64_t last) const {
        const std::int64_t a = (-margin - majorStart) * direction;
        const std::int64_t b = ((steep ? height : width) + margin - majorStart) * direction;
        return {std::max<std::int64_t>(std::min(a, b), 0), std::min(std::max(a, b), last)};
    }

    bool steep;
    std::int64_t majorStart, minorStart, length, direction, rise;
};

/// A half is added and the fraction cut off, also below zero.
std::int32_t Nearest(double value) { return static_cast<std::int32_t>(std::trunc(value + 0.5)); }

}  // namespace

DrawSurface::DrawSurface(int width, int height) : width_(width), height_(height), picture_(QSize(width, height)) {
    if (picture_.Image().isNull())
        width_ = height_ = 0;
    else
        bottomRow_ = reinterpret_cast<std::uint32_t*>(picture_.Pixels().scanLine(height - 1));
}

bool DrawSurface::SwapWith(Canvas& other) {
    const QImage& theirs = other.Image();
    if (theirs.size() != picture_.Size() || theirs.format() != picture_.Image().format() || !theirs.isDetached() ||
        theirs.bytesPerLine() != picture_.Image().bytesPerLine())
        return false;
    picture_.Pixels().swap(other.Pixels());
    bottomRow_ = reinterpret_cast<std::uint32_t*>(picture_.Pixels().scanLine(height_ - 1));
    return true;
}

void DrawSurface::ClearToWhite() {
    // In one piece and by bytes, a fill need not fetch the memory that it overwrites.
    if (height_ > 0) std::memset(Row(height_ - 1), 0xFF, sizeof *bottomRow_ * width_ * height_);
}

void DrawSurface::FillArea(int x0, int y0, int x1, int y1, std::uint32_t colour) {
    x0 = std::max(x0, 0);
    x1 = std::min(x1, width_);
    for (int y = std::max(y0, 0); y < std::min(y1, height_) && x0 < x1; ++y) FillPixels(Row(y) + x0, x1 - x0, colour);
}

void DrawSurface::PlotThick(std::int64_t x, std::int64_t y) {
    if (pen.width == 1) return PlotPixel(x, y);
    const int left = ClampPixel(x) - pen.width / 2, bottom = ClampPixel(y) - pen.width / 2;
    FillArea(left, bottom, left + pen.width, bottom + pen.width, pen.colour);
}

bool DrawSurface::Misses(Pixel from, Pixel to, int margin) const {
    const Box reach{-margin, -margin, width_ + margin, height_ + margin};
    return (RectOutcode(from.x, from.y, reach) & RectOutcode(to.x, to.y, reach)) != 0;
}

void DrawSurface::DrawLine(Pixel from, Pixel to) {
    if (pen.kind >= PenKind::Solid && pen.kind <= PenKind::LongDashes)
        DrawDashedLine(from, to, kDashPatterns[static_cast<int>(pen.kind)]);
    else if (pen.kind == PenKind::Ticked)
        DrawTickedLine(from, to);
}

void DrawSurface::DrawThinPolyline(std::span<const Pixel> points) {
    const std::uint32_t colour = pen.colour;
    const std::ptrdiff_t up = -width_;
    const auto width = static_cast<unsigned>(width_), height = static_cast<unsigned>(height_);
    const auto inside = [&](Pixel point) {
        return (static_cast<unsigned>(point.x) < width) & (static_cast<unsigned>(point.y) < height);
    };
    for (std::size_t i = 1; i < points.size(); ++i) {
        const Pixel from = points[i - 1], to = points[i];
        if (!inside(from) || !inside(to)) {
            if (!Misses(from, to, 0)) DrawLine(from, to);
            continue;
        }
        const int dx = std::abs(to.x - from.x), dy = std::abs(to.y - from.y);
        const std::ptrdiff_t stepX = to.x < from.x ? -1 : 1, stepY = to.y < from.y ? -up : up;
        const int length = std::max(dx, dy), rise = std::min(dx, dy);
        const std::ptrdiff_t straight = dy > dx ? stepY : stepX, turn = stepX + stepY - straight;
        std::uint32_t* pixel = bottomRow_ + from.y * up + from.x;
        for (int left = length, decision = 2 * rise - length; left > 0; --left) {
            *pixel = colour;
            const int climbs = -(decision > 0);
            pixel += straight + (turn & climbs);
            decision += 2 * rise - (2 * length & climbs);
        }
    }
}

void DrawSurface::DrawDashedLine(Pixel from, Pixel to, std::uint32_t pattern) {
    const Stepping line(from, to);
    const std::uint32_t phase = dashPhase_;
    dashPhase_ += static_cast<std::uint32_t>(line.length);
    if (line.length == 0 || Misses(from, to, pen.width)) return;

    const auto [first, last] = line.StepsWithin(width_, height_, pen.width, line.length - 1);
    const std::int64_t rise = std::abs(line.rise), side = line.rise < 0 ? -1 : 1;
    const std::int64_t climbed = (2 * rise * first + line.length - 1) / (2 * line.length);
    std::int64_t decision = 2 * rise * (first + 1) - line.length - 2 * line.length * climbed;
    std::int64_t minor = line.minorStart + side * climbed;
    for (std::int64_t step = first; step <= last; ++step, decision += 2 * rise) {
        const std::int64_t major = line.majorStart + step * line.direction;
        if (pattern << ((phase + step) & 31) >> 31) {
            if (line.steep)
                PlotThick(minor, major);
            else
                PlotThick(major, minor);
        }
        if (decision <= 0) continue;
        minor += side;
        decision -= 2 * line.length;
    }
}

void DrawSurface::DrawTickedLine(Pixel from, Pixel to) {
    constexpr int kPeriod = 7, kTickLength = 2;
    const int margin = pen.width + kTickLength;
    if (Misses(from, to, margin)) return;
    const Stepping line(from, to);
    const double slope = line.length == 0 ? 0 : static_cast<double>(line.rise) / static_cast<double>(line.length);
    const auto [first, last] = line.StepsWithin(width_, height_, margin, line.length);
    for (std::int64_t step = first; step <= last; ++step) {
        const std::int64_t place = step % kPeriod;
        if (place == 3 || place == 4) continue;
        const std::int64_t major = line.majorStart + step * line.direction;
        const std::int64_t minor = line.minorStart + std::llround(std::floor(static_cast<double>(step) * slope + 0.5));
        if (line.steep)
            PlotThick(minor, major);
        else
            PlotThick(major, minor);
        for (int out = -kTickLength; place == 0 && out <= kTickLength; ++out) {
            const std::int64_t along = major - line.direction * std::llround(out * slope);
            if (line.steep)
                PlotPixel(minor + out, along);
            else
                PlotPixel(along, minor + out);
        }
    }
}

void DrawSurface::DrawPolyline(std::span<const Pixel> points) {
    dashPhase_ = 0;
    if (pen.kind == PenKind::Solid && pen.width == 1) return DrawThinPolyline(points);
    for (std::size_t i = 1; i < points.size(); ++i) {
        if (pen.kind == PenKind::Wavy)
            DrawWave(points[i - 1], points[i]);
        else
            DrawLine(points[i - 1], points[i]);
    }
}

void DrawSurface::DrawWave(Pixel from, Pixel to) {
    constexpr int kPeriod = 8, kMargin = 2 * kPeriod;
    /// Along and across, for one period; and how many of them a last part of 0 to 7 pixels gets.
    constexpr Pixel kWave[] = {{0, 0}, {0, 1},  {1, 2},  {2, 2},  {3, 2},  {4, 1},
                               {4, 0}, {4, -1}, {5, -2}, {6, -2}, {7, -2}, {8, -1}};
    constexpr int kPartialCounts[kPeriod] = {0, 3, 4, 5, 6, 9, 10, 11};
    if (from == to) return PlotPixel(from.x, from.y);
    if (Misses(from, to, kMargin)) return;

    const std::int64_t dx = std::int64_t{to.x} - from.x, dy = std::int64_t{to.y} - from.y;
    const std::int64_t eighths = 4 + static_cast<std::int64_t>(std::hypot(dx, dy) * 8);
    const std::int64_t pixels = eighths / 8 + 1;
    // The direction in 2048ths; a line far longer than any screen would drift off its course with so few digits.
    const int bits = pixels > 4096 ? 28 : 11;
    const std::int64_t cosine = (dx << (bits + 3)) / eighths, sine = (dy << (bits + 3)) / eighths;

    // The periods that can touch the picture, from its centre's place along the line.
    const double middle = std::ldexp((width_ / 2.0 - from.x) * cosine + (height_ / 2.0 - from.y) * sine, bits) /
                          static_cast<double>(cosine * cosine + sine * sine);
    const double reach = width_ + height_ + kMargin;
    const auto first = static_cast<std::int64_t>(std::max((middle - reach) / kPeriod, 0.0));
    const auto last = std::min(static_cast<std::int64_t>((middle + reach) / kPeriod), pixels / kPeriod);
    for (std::int64_t period = first; period <= last; ++period) {
        const std::size_t count = period < pixels / kPeriod ? std::size(kWave) : kPartialCounts[pixels % kPeriod];
        for (const Pixel point : std::span(kWave, count)) {
            const std::int64_t along = period * kPeriod + point.x;
            PlotPixel(from.x + ((cosine * along - sine * point.y) >> bits),
                      from.y + ((cosine * point.y + sine * along) >> bits));
        }
    }
}

void DrawSurface::DrawArrow(Pixel from, Pixel to, int headLength, int headWidth, ArrowStyle style) {
    const double dx = static_cast<double>(to.x) - from.x, dy = static_cast<double>(to.y) - from.y;
    const double length = std::floor(std::hypot(dx, dy) + 0.5), angle = std::atan2(dy, dx);
    if (headLength > length + 1) return;
    const auto at = [&](int aside) {
        const double along = length - headLength + 1;
        return Pixel{Nearest(from.x + along * std::cos(angle) - aside * std::sin(angle)),
                     Nearest(from.y + along * std::sin(angle) + aside * std::cos(angle))};
    };
    const Pixel left = at(headWidth / 2), right = at(-headWidth / 2);
    if (style == HeadOnly) return FillTriangle(left, right, to);
    if (style == ShaftOnly) return DrawPolyline(std::array{from, at(0)});
    for (const Pixel start : {from, left, right}) DrawPolyline(std::array{start, to});
    PlotThick(to.x, to.y);
}

void DrawSurface::FillTriangle(Pixel a, Pixel b, Pixel c) {
    std::array corners{a, b, c};
    std::sort(corners.begin(), corners.end(), [](Pixel one, Pixel other) { return one.y < other.y; });
    const auto column = [](Pixel from, Pixel to, int y) {
        const double slope = to.y == from.y ? 0 : (static_cast<double>(to.x) - from.x) / (to.y - from.y);
        return from.x + Nearest((y - from.y) * slope);
    };
    for (int y = std::max(corners[0].y, 0); y <= std::min(corners[2].y, height_ - 1); ++y) {
        const int onLong = column(corners[0], corners[2], y);
        const int onShort = y < corners[1].y ? column(corners[0], corners[1], y) : column(corners[1], corners[2], y);
        FillArea(std::min(onLong, onShort), y, std::max(onLong, onShort) + 1, y + 1, pen.colour);
    }
}

}  // namespace zarvo::engine
