// The names and types of vessels as ready pictures. Setting a text with its halo costs some twenty times as much as
// copying it, and a full table has two thousand of them on every redraw.
#pragma once

#include <QHash>
#include <QImage>

#include "platform/core/canvas.h"

namespace zarvo::ais {

Font LabelFont(int size);

class LabelCache {
public:
    // Looks as `chart::DrawHaloText` with `LabelFont(size)`.
    void Draw(Canvas& canvas, const QString& text, QPoint topLeft, Colour colour, int size);
    int Width(const QString& text, Colour colour, int size);

private:
    const QImage& PictureOf(const QString& text, Colour colour, int size);

    // By text, and size and colour. A picture that a whole generation has not asked for is dropped.
    QHash<std::pair<QString, quint32>, QImage> pictures_, older_;
    int lookups_ = 0;
};

}  // namespace zarvo::ais
