// The symbols' drawing descriptions, and their rendering to bitmaps. The language is explained in art/README.md.
#pragma once

#include <QImage>
#include <QStringList>
#include <map>

namespace zarvo::symbols {

inline constexpr QRgb kKeyColour = qRgb(192, 192, 192);

struct Picture {
    QImage image;
    QPoint anchor;
};

struct Art {
    struct Drawing {
        int number = 0;  ///< 0 for a part that only other drawings use.
        bool pattern = false;
        QString commands;
    };

    /// Reads every ".txt" file of the folder.
    explicit Art(const QString& folder);
    const Drawing& Find(const QString& name) const;

    std::map<QString, QColor> colours;
    std::map<QString, Drawing> drawings;
};

/// Every pixel is either the key colour or wholly the symbol's: smoothing happens only inside it.
Picture Render(const Art& art, const QString& name);

}  // namespace zarvo::symbols
