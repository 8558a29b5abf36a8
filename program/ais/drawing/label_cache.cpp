#include "program/ais/drawing/label_cache.h"

#include "program/chart/drawing/primitives.h"
#include "program/model/ais/state.h"

namespace zarvo::ais {
namespace {

constexpr QPoint kMargin{3, 2};                     // room for the halo
constexpr int kLookupsAGeneration = 8 * kCapacity;  // more than one redraw of a full table makes
constexpr int kFull = 255;
constexpr int kColourBits = 24;

// Without the empty rows above and below, which are a quarter of most labels. Its offset says where it lay.
QImage Trimmed(const QImage& picture) {
    const auto isEmpty = [&](int y) {
        const auto* row = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
        return std::all_of(row, row + picture.width(), [](QRgb pixel) { return pixel == 0; });
    };
    QRect ink = picture.rect();
    while (ink.height() > 1 && isEmpty(ink.top())) ink.setTop(ink.top() + 1);
    while (ink.height() > 1 && isEmpty(ink.bottom())) ink.setBottom(ink.bottom() - 1);
    QImage trimmed = picture.copy(ink);
    trimmed.setOffset(ink.topLeft());
    return trimmed;
}

// Drawn once on black and once on white: the first is the colour, and the difference what shines through.
QImage Render(const QString& text, Colour colour, const Font& font) {
    Canvas onBlack;
    onBlack.font = font;
    onBlack.Resize(onBlack.TextSize(text) + 2 * QSize(kMargin.x(), kMargin.y()), colours::kBlack);
    Canvas onWhite(onBlack.Size(), colours::kWhite);
    chart::DrawHaloText(onBlack, text, kMargin, colour, font);
    chart::DrawHaloText(onWhite, text, kMargin, colour, font);

    QImage picture(onBlack.Size(), QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            const Colour ink = onBlack.Pixel({x, y});
            const int alpha = std::max({kFull - qGreen(onWhite.Pixel({x, y})) + qGreen(ink), qRed(ink), qBlue(ink)});
            picture.setPixel(x, y, qRgba(qRed(ink), qGreen(ink), qBlue(ink), std::min(alpha, kFull)));
        }
    }
    return Trimmed(picture);
}

}  // namespace

Font LabelFont(int size) { return {.size = double(size), .bold = true}; }

const QImage& LabelCache::PictureOf(const QString& text, Colour colour, int size) {
    if (++lookups_ > kLookupsAGeneration) {
        older_ = std::exchange(pictures_, {});
        lookups_ = 0;
    }
    const std::pair key(text, quint32(size) << kColourBits | (colour & RGB_MASK));
    QImage& picture = pictures_[key];
    if (picture.isNull()) picture = older_.take(key);
    if (picture.isNull()) picture = Render(text, colour, LabelFont(size));
    return picture;
}

void LabelCache::Draw(Canvas& canvas, const QString& text, QPoint topLeft, Colour colour, int size) {
    if (text.isEmpty()) return;
    const QImage& picture = PictureOf(text, colour, size);
    canvas.DrawImage(topLeft - kMargin + picture.offset(), picture);
}

int LabelCache::Width(const QString& text, Colour colour, int size) {
    return text.isEmpty() ? 0 : PictureOf(text, colour, size).width() - 2 * kMargin.x();
}

}  // namespace zarvo::ais
