// A picture that keeps its pen, brush, font, text colour, clip and mix mode between calls.
//
// One 32-bit image, origin at the top left. Figures have no antialiasing; right and bottom edges are excluded; a
// line's last pixel is not drawn; text is placed by its top left corner. Each figure touches a pixel once, so Xor and
// NotXor drawn twice restore the picture. Coordinates may lie far outside. Only `DrawText` and `TextSize` need an
// application object.
#pragma once

#include <QImage>
#include <QRect>
#include <QString>
#include <functional>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "platform/core/bitmap_font.h"
#include "platform/core/types.h"

class QFont;

namespace zarvo {

/// The top byte of every pixel.
inline constexpr QRgb kOpaqueByte = 0xFF000000;

/// How a figure's colour meets the picture. Texts and copies always use Copy.
enum class MixMode { Black = 1, Invert = 6, Xor = 7, And = 9, NotXor = 10, Nop = 11, Copy = 13, Or = 15, White = 16 };

/// A pen wider than one pixel is always solid, with round ends.
enum class LineStyle { Solid = 0, Dash = 1, Dot = 2, DashDot = 3, DashDotDot = 4, None = 5, InsideSolid = 6 };

enum class FillStyle {
    Solid = 0,
    None = 1,
    Horizontal = 2,
    Vertical = 3,
    UpDiagonal = 4,
    DownDiagonal = 5,
    Cross = 6,
    DiagonalCross = 7
};

struct Pen {
    Colour colour = colours::kBlack;
    int width = 1;
    LineStyle style = LineStyle::Solid;
};

struct Brush {
    Colour colour = colours::kBlack;
    FillStyle style = FillStyle::None;
};
constexpr Brush SolidBrush(Colour colour) { return {colour, FillStyle::Solid}; }

/// Logical pixels, whatever the desktop says.
inline constexpr int kPixelsPerInch = 96;
inline constexpr double kPointsPerInch = 72, kPixelsPerPoint = kPixelsPerInch / kPointsPerInch;

struct Font {
    QString name = "Arial";  ///< "Verdana", "Times..." and "Courier..." have stand-ins; all others are drawn as Arial
    double size = 9.75;      ///< points
    bool bold = false;
    bool italic = false;

    bool operator==(const Font&) const = default;
    QFont ToQt() const;
};

class TextLayouts;

class Canvas {
public:
    Canvas() = default;
    explicit Canvas(QSize size, Colour background = colours::kWhite) { Resize(size, background); }

    Pen pen;
    Brush brush;
    Font font;
    Colour textColour = colours::kBlack;
    MixMode mix = MixMode::Copy;

    int Width() const { return Image().width(); }
    int Height() const { return Image().height(); }
    QSize Size() const { return Image().size(); }
    /// Keeps what fits, fills the rest, and ends the clip.
    void Resize(QSize size, Colour background = colours::kWhite);

    /// Format_RGB32: pixels are 0xFFRRGGBB.
    const QImage& Image() const { return image_; }
    /// For drawing straight into the pixels (the top byte must stay 0xFF), or with a QPainter. Ask again for each
    /// drawing.
    QImage& Pixels();
    /// Called at the first change after `ChangesShown`, so that a window can ask to be painted.
    void OnChange(std::function<void()> changed) { changed_ = std::move(changed); }
    void ChangesShown() { dirty_ = false; }

    QRect Clip() const { return clip_; }
    void SetClip(QRect clip) { clip_ = clip & Image().rect(); }
    void ResetClip() { clip_ = Image().rect(); }

    /// Black outside the picture.
    Colour Pixel(QPoint point) const;
    void SetPixel(QPoint point, Colour colour);
    /// The whole picture, whatever the clip and the mix mode.
    void Clear(Colour colour);
    void FillRect(QRect rect, Colour colour);

    // Outlined with the pen; closed figures are filled with the brush.
    void Line(QPoint from, QPoint to);
    void Polyline(std::span<const QPoint> points);
    void Polygon(std::span<const QPoint> points);  ///< even-odd
    void Rectangle(QRect rect);
    void Ellipse(QRect bounds);
    void Circle(QPoint centre, int radius);

    /// In `font` and `textColour`, on a transparent ground. A line break starts a new line.
    void DrawText(QPoint topLeft, const QString& text);
    QSize TextSize(const QString& text) const;
    /// Single bytes in a bitmap font, in `textColour`.
    void DrawText(QPoint topLeft, std::string_view text, const BitmapFont& bitmapFont);

    /// Copies `source` (the whole picture when null); an alpha channel is blended.
    void DrawImage(QPoint to, const QImage& picture, QRect source = {});
    void DrawStretched(QRect to, const QImage& picture, QRect source = {}, bool smooth = true);

private:
    struct Run {
        int y, left, right;  // right is excluded
    };

    void Paint(std::span<const Run> runs, Colour colour);  // inside the clip
    void AddFill(int y, int left, int right);
    void PaintFill();
    void PaintRuns();
    void Outline(std::span<const QPoint> points, bool closed);
    void ThinLine(QPoint from, QPoint to, int& dashStep);
    void WideLine(QPoint from, QPoint to);
    void AddRun(int y, double left, double right);

    QImage image_;
    QRect clip_;
    std::function<void()> changed_;
    bool dirty_ = false;
    std::vector<Run> runs_, fill_;  // the outline and the inside of the figure being drawn; kept to spare allocations
    std::vector<double> crossings_;
    std::vector<QPoint> points_;
    std::shared_ptr<TextLayouts> layouts_;  // made for the first text
};

}  // namespace zarvo
