#include "platform/ui/pictures.h"

#include <QPainter>
#include <QSvgRenderer>

#include "platform/core/files.h"
#include "platform/core/log.h"
#include "platform/core/paths.h"
#include "platform/core/records.h"

namespace zarvo {
namespace {

QImage RenderSvg(const QByteArray& source, QSize size) {
    QSvgRenderer svg(source);
    if (!svg.isValid()) return {};
    QImage picture(size.isValid() ? svg.defaultSize().scaled(size, Qt::KeepAspectRatio) : svg.defaultSize(),
                   QImage::Format_ARGB32_Premultiplied);
    if (picture.isNull()) return {};
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    svg.render(&painter);
    painter.end();
    return picture;
}

// Qt reads only the picture of a pointer.
QPoint HotSpot(const QByteArray& pointer) {
    constexpr int kHotSpot = 10;
    RecordReader in(pointer, kHotSpot);
    return {in.Int16(), in.Int16()};
}

}  // namespace

const QImage& Pictures::Get(const QString& name, QSize size) {
    const auto [entry, isNew] = loaded_.try_emplace({name.toLower(), size.width(), size.height()});
    if (isNew) entry->second = Load(name, size);
    return entry->second;
}

QImage Pictures::Load(const QString& name, QSize size) {
    const bool isCursor = name.endsWith(".cur");
    QString folder = paths::FolderOf(name);
    if (folder.isEmpty()) folder = isCursor ? "Cursors/" : "Images/";
    const auto bytes = files::Read(folder + paths::FileNameOf(name));
    if (!bytes) {
        Log("no picture " + name);
        return {};
    }
    if (name.endsWith(".svg")) return RenderSvg(*bytes, size);
    QImage picture = QImage::fromData(*bytes);
    if (isCursor) picture.setOffset(HotSpot(*bytes));
    return size.isValid() && !picture.isNull() ? picture.scaled(size, Qt::KeepAspectRatio, Qt::SmoothTransformation)
                                               : picture;
}

}  // namespace zarvo
