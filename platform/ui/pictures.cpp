#include "platform/ui/pictures.h"

#include <QPainter>
#include <QRegularExpression>
#include <QSvgRenderer>

#include "platform/core/files.h"
#include "platform/core/log.h"
#include "platform/core/paths.h"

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
    // A cursor names its hot spot as data-hotspot="x,y".
    const auto hot = QRegularExpression(R"re(data-hotspot="(\d+)[, ](\d+)")re").match(QString::fromUtf8(source));
    if (hot.hasMatch()) picture.setText("hotspot", hot.captured(1) + ',' + hot.captured(2));
    return picture;
}

}  // namespace

const QImage& Pictures::Get(const QString& name, QSize size) {
    const auto [entry, isNew] = loaded_.try_emplace({name.toLower(), size.width(), size.height()});
    if (isNew) entry->second = Load(name, size);
    return entry->second;
}

QImage Pictures::Load(const QString& name, QSize size) {
    QString folder = paths::FolderOf(name);
    if (folder.isEmpty()) folder = name.endsWith(".cur", Qt::CaseInsensitive) ? "Cursors/" : "Images/";
    const QString stem = folder + paths::StemOf(name);
    for (const QString& file : {folder + paths::FileNameOf(name), stem + ".svg", stem + ".png"}) {
        const auto bytes = files::Read(file);
        if (!bytes) continue;
        if (file.endsWith(".svg")) return RenderSvg(*bytes, size);
        const QImage picture = QImage::fromData(*bytes);
        return size.isValid() && !picture.isNull() ? picture.scaled(size, Qt::KeepAspectRatio, Qt::SmoothTransformation)
                                                   : picture;
    }
    Log("no picture " + name);
    return {};
}

}  // namespace zarvo
