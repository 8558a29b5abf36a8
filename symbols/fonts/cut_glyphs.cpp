// Build tool: cut_glyphs FONT-FOLDER OUTPUT writes the rows of the chart fonts' glyphs as C++ arrays.
#include <ft2build.h>
#include FT_FREETYPE_H

#include <fstream>
#include <iostream>
#include <vector>

#include "platform/core/text.h"

namespace {

struct Cut {
    const char* file;
    int width, height;
    int baseline;  // Rows above it. The drawers underline a sounding in row 10 of the first font.
};

// The size names the array, so the first entry yields kRows6x11, which chart_fonts.cpp lists. Its
// 11 rows, with the baseline at 9, leave row 10 for the underline.
constexpr Cut kCuts[] = {{"6x10.pcf.gz", 6, 11, 9}, {"9x15B.pcf.gz", 9, 15, 12}, {"6x9.pcf.gz", 6, 9, 7}};

// Each row becomes one number whose bit 0 is the leftmost column. An unprintable character gives
// blank rows, so that it still takes its place in the table.
std::vector<unsigned> GlyphRows(FT_Face face, const Cut& cut, int code) {
    std::vector<unsigned> rows(cut.height);
    const QChar character = zarvo::text::Decode(QByteArray(1, static_cast<char>(code))).at(0);
    if (!character.isPrint() || FT_Load_Char(face, character.unicode(), FT_LOAD_RENDER | FT_LOAD_TARGET_MONO) != 0)
        return rows;
    const FT_GlyphSlot glyph = face->glyph;
    for (unsigned y = 0; y < glyph->bitmap.rows; ++y) {
        for (unsigned x = 0; x < glyph->bitmap.width; ++x) {
            // FreeType measures bitmap_top upwards from the baseline: with a baseline of 9 and a
            // top of 7, the bitmap starts in row 2.
            const int row = cut.baseline - glyph->bitmap_top + static_cast<int>(y);
            const int column = glyph->bitmap_left + static_cast<int>(x);
            const bool set = glyph->bitmap.buffer[y * glyph->bitmap.pitch + x / 8] & (0x80 >> x % 8);
            if (set && row >= 0 && row < cut.height && column >= 0 && column < cut.width) rows[row] |= 1u << column;
        }
    }
    return rows;
}

}  // namespace

int main(int argc, char** argv) {
    FT_Library library = nullptr;
    if (argc != 3 || FT_Init_FreeType(&library) != 0) return 2;
    std::ofstream out(argv[2]);
    for (const Cut& cut : kCuts) {
        const std::string path = std::string(argv[1]) + '/' + cut.file;
        FT_Face face = nullptr;
        if (FT_New_Face(library, path.c_str(), 0, &face) != 0 || FT_Select_Size(face, 0) != 0) {
            std::cerr << "cannot read " << path << '\n';
            return 1;
        }
        out << "constexpr std::uint16_t kRows" << cut.width << 'x' << cut.height << "[] = {\n";
        // Every code gets a full cell, so glyph 65 of a font 11 rows high starts at element 715.
        for (int code = 0; code < 256; ++code) {
            for (const unsigned row : GlyphRows(face, cut, code)) out << row << ',';
            out << '\n';
        }
        out << "};\n";
    }
    FT_Done_FreeType(library);
    // Flushing before the test lets a late write error reach the exit code.
    return out.flush() ? 0 : 1;
}
