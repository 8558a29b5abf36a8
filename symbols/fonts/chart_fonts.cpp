/*
 * Keeps the rows of the chart glyphs in a constant table and hands out pointers into it, by face
 * or by index; kFonts must stay in ChartFontIndex order, because ChartFont subscripts it.
 */
#include "symbols/fonts/chart_fonts.h"

namespace zarvo::symbols {
namespace {

#include "glyphs.inc"

constexpr struct {
    std::string_view face;
    BitmapFont font;
} kFonts[] = {
    {"Pelagrim06x11", {6, 11, kRows6x11}},
    {"Pelagrim09x15", {9, 15, kRows9x15}},
    {"Pelagrim06x09", {6, 9, kRows6x9}},
};

}  // namespace

const BitmapFont* FindChartFont(std::string_view face) {
    for (const auto& entry : kFonts) {
        if (entry.face == face) return &entry.font;
    }
    return nullptr;
}

const BitmapFont& ChartFont(int index) {
    return kFonts[index == kLargeFont || index == kSmallFont ? index : kNormalFont].font;
}

}  // namespace zarvo::symbols
