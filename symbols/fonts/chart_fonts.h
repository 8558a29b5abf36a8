// The three chart fonts, as bitmaps for `Canvas::DrawText`. The chart and the pilot book write with them.
#pragma once

#include <string_view>

#include "platform/core/bitmap_font.h"

namespace zarvo::symbols {

/// "Pelagrim06x11", "Pelagrim09x15" or "Pelagrim06x09"; null for any other face.
const BitmapFont* FindChartFont(std::string_view face);

enum ChartFontIndex : int { kNormalFont = 0, kLargeFont = 1, kSmallFont = 2 };

/// The same three by the symbol library's font index. Any other index gives the normal font.
const BitmapFont& ChartFont(int index);

}  // namespace zarvo::symbols
