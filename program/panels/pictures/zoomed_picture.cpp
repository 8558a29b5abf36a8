#include "program/panels/pictures/zoomed_picture.h"

#include <QImageReader>
#include <QPainter>

#include "platform/core/canvas.h"
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"

namespace zarvo::panels {
namespace {

// By the file's contents, whatever its name says. No other decoder is asked: a drawing can keep one busy for minutes.
bool FindDecoder(QImageReader& reader, const QString& file) {
    reader.setAutoDetectImageFormat(false);
    const auto decodes = [&](const char* format) {
        reader.setFormat(format);
        reader.setFileName(file);
        return reader.canRead();
    };
    return decodes("jpeg") || decodes("png") || decodes("gif") || decodes("bmp");
}

}  // namespace

bool ZoomedPicture::Load(const QString& path) {
    constexpr qint64 kMostPixels = 1 << 25;  // as many as Qt decodes at once
    *this = {};
    QImageReader reader;
    if (!files::Exists(path) || !FindDecoder(reader, paths::Resolve(path))) return false;
    reader.setAutoTransform(true);  // a phone that was held upright says so
    int shrink = 1;  // by halves that are rounded down: for a little more, Qt first decodes a much larger one
    for (QSize decoded = reader.size(); qint64{decoded.width()} * decoded.height() > kMostPixels; shrink *= 2)
        reader.setScaledSize(decoded = {decoded.width() / 2, decoded.height() / 2});
    image = reader.read();
    size = image.size() * shrink;
    return !image.isNull();
}

float ZoomedPicture::ZoomToFit(QSize box) const {
    return size.isEmpty() ? 1 : float(FittedSize(size, box).width() / size.width());
}

void ZoomedPicture::Recentre(QSize box, float zoom, QPoint point) {
    if (!(zoom > 0)) return;
    const auto moved = [zoom](int offset, int at, int extent) {
        return text::RoundToInt((at - extent / 2.0) / zoom + offset);
    };
    pan = {moved(pan.x(), point.x(), box.width()), moved(pan.y(), point.y(), box.height())};
}

void ZoomedPicture::Paint(Canvas& box, float zoom) const {
    box.Clear(colours::kBlack);
    if (image.isNull() || size.isEmpty()) return;
    const auto scaled = [zoom](int pixels) { return text::RoundToInt(double{zoom} * pixels); };
    QPainter painter(&box.Pixels());
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(QRect(scaled(-pan.x()), scaled(-pan.y()), scaled(size.width()), scaled(size.height())), image);
}

QSizeF FittedSize(QSizeF picture, QSizeF page) { return picture.scaled(page, Qt::KeepAspectRatio); }

}  // namespace zarvo::panels
