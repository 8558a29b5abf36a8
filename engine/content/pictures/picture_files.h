// The engine's one entry for picture files: JPEG, JPEG 2000 and tiled pictures, told by their extension. Paths are
// native. What has been decoded is kept in the cache, and a picture shown smaller is decoded at a lower resolution.
#pragma once

#include "engine/content/pictures/jpeg_decoder.h"
#include "engine/content/pictures/picture_cache.h"

namespace zarvo::engine {

enum class PictureType { Unrecognised = 0, Jpeg = 1, Jpeg2000 = 2, Tiled = 3 };

PictureType GetPictureType(const std::string& path);

PictureResult GetPictureInfo(const std::string& path, PictureInfo& info);

/// Draws a rectangle of the picture, in its own pixels, scaled into a rectangle of the target.
PictureResult DrawPictureFile(PictureCache& cache, const std::string& path, PictureBitmap& target,
                              const PictureRect& from, const PictureRect& to);

/// How often a picture is halved in decoding: until it is shown at 0.65 of its pixels or more.
int ChoosePictureLevel(const PictureRect& from, const PictureRect& to, int maxLevel);

}  // namespace zarvo::engine
