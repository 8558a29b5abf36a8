// The picture into which a view draws, with pixel routines for the pens of the symbol libraries. Rows count from the
// bottom here. Coordinates may lie far outside: only the stretch of a line that can touch the picture is stepped.
#pragma once

#include <cstdint>
#include <cwchar>
#include <span>

#include "engine/core/geo/box.h"
#include "platform/core/canvas.h"

namespace zarvo::engine {

enum class PenKind { Solid = 0, Dotted = 1, ShortDashes = 2, LongDashes = 3, Wavy = 4, Invisible = 5, Ticked = 6 };

struct SurfacePen {
    std::uint32_t colour = 0xFF000000;  ///< 0xFFRRGGBB.
    PenKind kind = PenKind::Solid;
    int width = 1;
};

/// Compilers leave a plain loop unvectorised at our optimisation level; the C library's fill is the fast one.
inline void FillPixels(std::uint32_t* first, int count, std::uint32_t colour) {
    static_assert(sizeof(wchar_t) == sizeof colour);
    std::wmemset(reinterpret_cast<wchar_t*>(first), static_cast<wchar_t>(colour), static_cast<std::size_t>(count));
}

class DrawSurface {
public:
    enum ArrowStyle { ShaftAndHead = 0, ShaftOnly = 1, HeadOnly = 2 };

    DrawSurface(int width, int height);
    DrawSurface(const DrawSurface&) = delete;
    DrawSurface& operator=(const DrawSurface&) = delete;

    int Width() const { return width_; }
    int Height() const { return height_; }
    /// The same pixels with rows from the top, for symbols and texts. Its image must not be copied or resized.
    Canvas& Picture() { return picture_; }
    std::uint32_t* Row(int y) { return bottomRow_ - std::ptrdiff_t{y} * width_; }

    /// Gives the picture away in exchange for the pixels of a canvas of the same size, which is quicker than a copy.
    /// False, and nothing changed, for any other canvas.
    bool SwapWith(Canvas& other);

    void ClearToWhite();
    /// Right and top edges excluded.
    void FillArea(int x0, int y0, int x1, int y1, std::uint32_t colour);
    /// A square of the pen's width.
    void PlotThick(std::int64_t x, std::int64_t y);
    /// The end is not drawn, but by the ticked pen. Dashes run on from the line before.
    void DrawLine(Pixel from, Pixel to);
    /// Starts the dashes afresh. The wavy pen draws waves.
    void DrawPolyline(std::span<const Pixel> points);
    void DrawWave(Pixel from, Pixel to);
    void DrawArrow(Pixel from, Pixel to, int headLength, int headWidth, ArrowStyle style);
    void FillTriangle(Pixel a, Pixel b, Pixel c);

    SurfacePen pen;

private:
    bool Contains(std::int64_t x, std::int64_t y) const { return x >= 0 && x < width_ && y >= 0 && y < height_; }
    bool Misses(Pixel from, Pixel to, int margin) const;
    void PlotPixel(std::int64_t x, std::int64_t y) {
        if (Contains(x, y)) Row(static_cast<int>(y))[x] = pen.colour;
    }
    /// The common case, with the same pixels as the general routine.
    void DrawThinPolyline(std::span<const Pixel> points);
    void DrawDashedLine(Pixel from, Pixel to, std::uint32_t pattern);
    void DrawTickedLine(Pixel from, Pixel to);

    int width_, height_;
    Canvas picture_;
    std::uint32_t* bottomRow_ = nullptr;
    std::uint32_t dashPhase_ = 0;  ///< Steps since the dashes were started.
};

}  // namespace zarvo::engine
