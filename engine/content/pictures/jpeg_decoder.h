// JPEG through libjpeg. Pixels come out as red, green, blue, a grey picture's too, in rows from the top. A picture
// that is cut short is decoded as far as it goes; one that can't be decoded gives false.
#pragma once

#include <optional>
#include <span>
#include <string>

#include "engine/content/pictures/picture_bitmap.h"

namespace zarvo::engine {

struct PictureInfo {
    PictureSize size;
    int components = 0;  ///< In the file: 3 for colour, 1 for grey.
    bool operator==(const PictureInfo&) const = default;
};

std::optional<PictureInfo> ReadJpegFileHeader(const std::string& path);
std::optional<PictureInfo> ReadJpegMemoryHeader(std::span<const std::uint8_t> data);

/// False, with nothing written, when the picture is not the one expected or doesn't fit.
bool DecodeJpegFile(const std::string& path, const PictureInfo& expected, std::span<std::uint8_t> pixels);
/// Reduced by 1, 2, 4 or 8, with the size rounded up. False, with nothing written, when the picture has other
/// components or doesn't fit.
bool DecodeJpegMemory(std::span<const std::uint8_t> data, int components, int reduction,
                      std::span<std::uint8_t> pixels);

}  // namespace zarvo::engine
