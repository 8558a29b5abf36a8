// Pictures from the base folder.
#pragma once

#include <QImage>
#include <QString>
#include <map>
#include <tuple>

namespace zarvo {

class Pictures {
public:
    /// A shipped picture, read once. A name without a folder is looked for in "Images", a ".cur" in "Cursors"; its
    /// offset is the hot spot. Null, and logged, when missing. With a size, the picture is made to fit it.
    const QImage& Get(const QString& name, QSize size = {});
    /// The same without remembering it: for the user's own pictures.
    static QImage Load(const QString& name, QSize size = {});

private:
    std::map<std::tuple<QString, int, int>, QImage> loaded_;
};

}  // namespace zarvo
