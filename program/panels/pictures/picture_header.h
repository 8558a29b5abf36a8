// A picture's size, read from the header of its file without decoding it.
#pragma once

#include <QByteArray>
#include <QSize>

namespace zarvo::panels {

// No more of a file is looked at.
inline constexpr int kPictureHeaderBytes = 1 << 20;

enum class PictureType { Unknown, Gif, Jpeg, Png, Bmp };

struct PictureHeader {
    PictureType type = PictureType::Unknown;
    QSize size{0, 0};  // the low 16 bits of each
};

PictureHeader ReadPictureHeader(const QByteArray& fileStart);

}  // namespace zarvo::panels
