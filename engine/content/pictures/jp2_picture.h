// A JPEG 2000 file (JP2), held in memory and decoded by OpenJPEG a rectangle at a time.
#pragma once

#include <optional>
#include <string>

#include "engine/content/pictures/picture_bitmap.h"

namespace zarvo::engine {

struct Jp2Properties {
    PictureSize size;
    PictureSize tile;  ///< The whole picture when it has no tiles.
    int components = 0;
    int resolutions = 1;
    /// Eight unsigned bits a sample, sRGB or grey, and tiles of a size that can be decoded.
    bool supported = false;
};

class Jp2Picture {
public:
    /// Nothing for a file that can't be read, has more than 3 MiB or is no JP2 file.
    static std::optional<Jp2Picture> OpenJp2File(const std::string& path);

    std::optional<Jp2Properties> ReadJp2Properties() const;
    /// The rectangle is in pixels of the picture halved `level` times, and has the size of the bitmap, which gets
    /// red, green and blue.
    bool DecodeJp2Region(PictureBitmap& region, const PictureRect& rect, int level) const;

private:
    std::vector<std::uint8_t> bytes_;
};

}  // namespace zarvo::engine
