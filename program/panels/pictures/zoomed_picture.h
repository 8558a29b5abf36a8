// A picture in a box, zoomed and panned, on black.
#pragma once

#include <QImage>
#include <QPoint>
#include <QSize>
#include <QString>

namespace zarvo {
class Canvas;
}

namespace zarvo::panels {

struct ZoomedPicture {
    QImage image;      // of a very large picture a smaller one
    QSize size{0, 0};  // of the whole picture, turned as the image is
    QPoint pan;        // the picture pixel at the box's top left corner; not limited

    // Turned as the file says. False, and empty, when it is no picture.
    bool Load(const QString& path);
    // The zoom at which all of it fits the box.
    float ZoomToFit(QSize box) const;
    // Moves the pan so that a point of the box, measured at this zoom, comes to its middle.
    void Recentre(QSize box, float zoom, QPoint point);
    // The zoom is box pixels per picture pixel.
    void Paint(Canvas& box, float zoom) const;
};

// The largest size in the picture's proportions that fits the page.
QSizeF FittedSize(QSizeF picture, QSizeF page);

}  // namespace zarvo::panels
