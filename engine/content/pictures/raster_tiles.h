// The top-down pictures that a view shows: found in the chart's picture index, scaled, turned and magnified with the
// chart, and laid or blended over it.
#pragma once

#include "engine/content/pictures/picture_cache.h"
#include "engine/core/chart/picture_file_table.h"
#include "engine/core/view/map_record.h"
#include "engine/drawing/display_settings.h"
#include "platform/core/canvas.h"

namespace zarvo::engine {

struct RasterTile {
    std::string path;
    Box box;  ///< Mercator metres.
    PictureSize size;
};

/// The nearest of the preset ranges; 0 between those below 1/2, where no picture is shown.
float SnapPictureScale(float scale);

/// The picture's pixel at a position, rows counted upward.
Pixel TilePixel(const RasterTile& tile, MercatorPoint point);

/// The first ten tiles that meet the view, are meant for its scale and have their file.
std::vector<RasterTile> FindRasterTiles(const PictureFile& file, const Box& view, float scale);

class RasterTiles {
public:
    /// Draws within the canvas's clip. The record is aligned to the view; `stale` says that the view has moved since
    /// the last call that gave true. False when there is no tile, or one can't be drawn.
    bool Draw(const PictureFile& file, const MapRecord& record, const DisplaySettings& settings, Pixel magnifyOffset,
              bool stale, Canvas& canvas);

private:
    std::vector<RasterTile> tiles_;
    PictureBitmap screen_, turned_;
};

}  // namespace zarvo::engine
