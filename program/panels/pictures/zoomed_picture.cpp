#include "program/panels/pictures/zoomed_picture.h"

#include <QImageReader>
#include <QPainter>

#include "platform/core/canvas.h"
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/panels/pictures/picture_header.h"

namespace zarvo::panels {
namespace {

QByteArray FormatOf(PictureType type) {
    switch (type) {
        case PictureType::Gif: return "gif";
        case PictureType::Png: return "png";
        case PictureType::Bmp: return "bmp";
        default: return "jpeg";
    }
}

}  // namespace

bool ZoomedPicture::Load(const QString& path) {
    constexpr qint64 kMostPixels = 1 << 25;  // as many as Qt decodes at once
    *this = {};
    const PictureHeader header = ReadPictureHeader(files::Read(path, 0, kPictureHeaderBytes).value_or(QByteArray()));
    if (header.size.isEmpty()) return false;

    // Nothing but what the header tells: a drawing under a photo's name can keep a decoder busy for minutes.
    QImageReader reader(paths::Resolve(path), FormatOf(header.type));
    reader.setAutoDetectImageFormat(false);
    reader.setAutoTransform(true);  // a phone that was held upright says so
    for (QSize decoded = reader.size(); qint64{decoded.width()} * decoded.height() > kMostPixels;)
        reader.setScaledSize(decoded /= 2);
    if (!reader.read(&image)) return false;
    const bool lies = reader.transformation() & QImageIOHandler::TransformationRotate90;
    size = lies ? header.size.transposed() : header.size;
    return true;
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
