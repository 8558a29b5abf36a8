// The top-down pictures that a view shows.
#pragma once

#include "engine/core/chart/picture_file_table.h"
#include "engine/core/view/map_record.h"
#include "engine/drawing/display_settings.h"
#include "platform/core/canvas.h"

namespace zarvo::engine {

class RasterTiles {
public:
    /// Draws within the canvas's clip. The record is aligned to the view; `stale` says that the view has moved since
    /// the last call that gave true.
    bool Draw(const PictureFile&, const MapRecord&, const CDisplaySettings&, Pixel /*magnifyOffset*/, bool /*stale*/,
              Canvas&) {
        return true;
    }
};

}  // namespace zarvo::engine
