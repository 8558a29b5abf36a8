// The three chart fonts, as bitmaps for `Canvas::DrawText`. The chart and the pilot book write with them.
#pragma once

#include <string_view>

#include "platform/core/bitmap_font.h"

namespace zarvo::symbols {

/// "Pelagrim06x11", "Pelagrim09x15" or "Pelagrim06x09"; null for any other face.
const BitmapFont* FindChartFont(std::string_view face);

/// The same three by the symbol library's font index 0, 1, 2. Any other index gives font 0.
const BitmapFont& ChartFont(int index);

}  // namespace zarvo::symbols
