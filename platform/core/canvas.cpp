// The canvas's pixels, copies and texts. Its figures are in canvas_figures.cpp.
#include "platform/core/canvas.h"

#include <QFont>
#include <QFontMetrics>
#include <QPainter>

#include "platform/core/text_layouts.h"

namespace zarvo {
namespace {

// Asks the image only once, since it checks at every question whether it is shared.
class Rows {
public:
    explicit Rows(QImage& image) : first_(image.bits()), stride_(image.bytesPerLine()) {}
    QRgb* operator[](int y) const { return reinterpret_cast<QRgb*>(first_ + y * stride_); }

private:
    uchar* first_;
    qsizetype stride_;
};

QRect SourceOf(const QImage& picture, QRect source) { return source.isNull() ? picture.rect() : source; }

QString FamilyFor(const QString& name) {
    if (name.startsWith("Verdana", Qt::CaseInsensitive)) return "DejaVu Sans";
    if (name.startsWith("Times", Qt::CaseInsensitive)) return "Liberation Serif";
    if (name.startsWith("Courier", Qt::CaseInsensitive)) return "Liberation Mono";
    return "Liberation Sans";
}

}  // namespace

QFont Font::ToQt() const {
    QFont font(FamilyFor(name));
    font.setPixelSize(std::max(1, qRound(size * kPixelsPerPoint)));
    font.setBold(bold);
    font.setItalic(italic);
    font.setStyleStrategy(QFont::NoSubpixelAntialias);
    return font;
}

void Canvas::Resize(QSize size, Colour background) {
    size = size.expandedTo({0, 0});
    if (size != Size()) {
        const QImage old = std::exchange(Pixels(), QImage(size, QImage::Format_RGB32));
        ResetClip();
        Clear(background);
        DrawImage({0, 0}, old);
    }
    ResetClip();
}

QImage& Canvas::Pixels() {
    if (!std::exchange(dirty_, true) && changed_) changed_();
    return image_;
}

Colour Canvas::Pixel(QPoint point) const {
    return Image().valid(point) ? Image().pixel(point) & ~kOpaqueByte : colours::kBlack;
}

void Canvas::SetPixel(QPoint point, Colour colour) {
    if (clip_.contains(point)) Paint(std::array{Run{point.y(), point.x(), point.x() + 1}}, colour);
}

void Canvas::Clear(Colour colour) { Pixels().fill(colour | kOpaqueByte); }

void Canvas::FillRect(QRect rect, Colour colour) {
    rect &= clip_;
    for (int y = rect.top(); y <= rect.bottom(); ++y) fill_.push_back({y, rect.left(), rect.right() + 1});
    Paint(fill_, colour);
    fill_.clear();
}

void Canvas::Paint(std::span<const Run> runs, Colour colour) {
    if (runs.empty()) return;
    // Every mix mode is (pixel & keep) ^ flip.
    QRgb keep = 0, flip = colour;
    switch (mix) {
        case MixMode::Copy: break;
        case MixMode::Black: flip = 0; break;
        case MixMode::White: flip = ~0U; break;
        case MixMode::Invert: keep = flip = ~0U; break;
        case MixMode::Xor: keep = ~0U; break;
        case MixMode::NotXor: keep = ~0U, flip = ~colour; break;
        case MixMode::And: keep = colour, flip = 0; break;
        case MixMode::Or: keep = ~colour; break;
        case MixMode::Nop: return;
    }
    const Rows rows(Pixels());
    for (const auto [y, left, right] : runs) {
        QRgb* const row = rows[y];
        if (keep == 0)
            std::fill(row + left, row + right, flip | kOpaqueByte);
        else
            for (int x = left; x < right; ++x) row[x] = ((row[x] & keep) ^ flip) | kOpaqueByte;
    }
}

void Canvas::DrawText(QPoint topLeft, const QString& text) {
    if (clip_.isEmpty() || text.isEmpty() || topLeft.x() > clip_.right() || topLeft.y() > clip_.bottom()) return;
    if (!layouts_) layouts_ = std::make_shared<TextLayouts>();
    const QTextLayout& layout = layouts_->Of(text, font);
    // Accents and slanted letters stand out of a text's box.
    const int margin = qRound(2 * font.size * kPixelsPerPoint);
    const QRect box = layout.boundingRect().toAlignedRect().translated(topLeft);
    const QRect shown = box.adjusted(-margin, -margin, margin, margin) & clip_;
    if (shown.isEmpty()) return;
    QPainter painter(&Pixels());
    painter.setClipRect(shown);
    painter.setPen(QColor(textColour));
    layout.draw(&painter, topLeft);
}

QSize Canvas::TextSize(const QString& text) const {
    return QFontMetrics(font.ToQt()).size(Qt::TextExpandTabs, QString(text).remove(u'\r'));
}

void Canvas::DrawText(QPoint topLeft, std::string_view text, const BitmapFont& bitmapFont) {
    if (bitmapFont.rows.size() < BitmapFont::kGlyphCount * std::size_t(bitmapFont.height)) return;
    const Rows rows(Pixels());
    QRect cell(topLeft, QSize(bitmapFont.width, bitmapFont.height));
    for (const unsigned char glyph : text) {
        const QRect shown = cell & clip_;
        for (int y = shown.top(); y <= shown.bottom(); ++y) {
            const unsigned bits = bitmapFont.rows[glyph * bitmapFont.height + y - cell.top()];
            if (bits == 0) continue;
            QRgb* const row = rows[y];
            for (int x = shown.left(); x <= shown.right(); ++x)
                if (bits >> (x - cell.left()) & 1) row[x] = textColour | kOpaqueByte;
        }
        cell.translate(bitmapFont.width, 0);
    }
}

void Canvas::DrawImage(QPoint to, const QImage& picture, QRect source) {
    source = SourceOf(picture, source);
    const QPoint shift = to - source.topLeft();
    const QRect shown = (source & picture.rect()).translated(shift) & clip_;
    if (shown.isEmpty()) return;
    const QImage held = picture;  // it may be this canvas's own
    QPainter(&Pixels()).drawImage(shown.topLeft(), held, shown.translated(-shift));
}

void Canvas::DrawStretched(QRect to, const QImage& picture, QRect source, bool smooth) {
    if (clip_.isEmpty() || picture.isNull()) return;
    const QImage held = picture;
    QPainter painter(&Pixels());
    painter.setClipRect(clip_);
    painter.setRenderHint(QPainter::SmoothPixmapTransform, smooth);
    painter.drawImage(to, held, SourceOf(held, source));
}

}  // namespace zarvo
