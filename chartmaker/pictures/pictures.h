// Pictures that go with a chart: panoramic photos, and pictures from above that are drawn under or over it.
#pragma once

#include <QImage>

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

/// The engine shows a JPEG of up to 1,048,576 pixels.
Bytes EncodeJpeg(const QImage& picture, int quality = 88);
/// Lossless JPEG 2000, in tiles of 256 pixels with four resolutions.
Bytes EncodeJp2(const QImage& picture);
/// A ".tpg" file: square tiles, each a whole JPEG.
Bytes EncodeTiledPicture(const QImage& picture, int edge = 256);

struct Photo {
    int number = 0;  ///< Also the feature's `uniqid`.
    std::string title;
    LonLat at;
    double bearing = 0;
    Bytes file;
    /// Or ".jp2", ".G1". Without a ".G1" on the card the port window shows neither contacts nor photos.
    std::string extension = ".jpg";
    Zoom zoom = {};
};

/// The feature in the ".pp" companion, and the file in the picture folder.
void AddPhoto(Chart& chart, Photo photo, const std::string& folder = "Image");

struct TopDownPicture {
    std::string name;  ///< Of its file in "TOPDOWN"; the extension tells the kind.
    Region region;
    QSize size;
    Bytes file;                                            ///< Empty: only listed.
    int minLevel = kFinestViewZoom, maxLevel = kLastZoom;  ///< Zoom indexes.
};

/// The index ".ap" and the files. The first picture lies on top.
void SetTopDownPictures(Chart& chart, const std::vector<TopDownPicture>& pictures);

}  // namespace zarvo::chartmaker
