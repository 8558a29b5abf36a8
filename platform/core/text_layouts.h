// The texts that a canvas drew last, ready to be drawn again. Choosing the font and setting a text cost far more than
// drawing it, and a label is drawn on every redraw, with a halo five times over.
#pragma once

#include <QHash>
#include <QTextLayout>
#include <memory>

#include "platform/core/canvas.h"

namespace zarvo {

class TextLayouts {
public:
    /// With its top left corner at the origin, a line for each line break, and tab stops. Good until the next call.
    const QTextLayout& Of(const QString& text, const Font& font);

private:
    struct Entry {
        Font font;
        std::shared_ptr<QTextLayout> layout;
    };

    QHash<QString, Entry> byText_;
};

}  // namespace zarvo
