// The constant tables of a symbol set, which the build makes from the folders "rules" and "art".
// The rows of each table are sorted by class; within a class they keep the order of their file.
#pragma once

#include <algorithm>
#include <array>
#include <span>

#include "symbols/krelo2ss.h"

namespace zarvo::symbols {

/// In a rule: the object has some value, or has none.
inline constexpr int kPresent = 9998;
inline constexpr int kAbsent = 9999;
inline constexpr int kPaletteSize = 31;

/// The number of the first text symbol.
inline constexpr int kFirstText = 40016;

/// Of a class code only the low 8 bits count.
constexpr int ClassOf(int code) { return code & 0xFF; }

/// Lines and areas are chosen by the first five groups. Points have four, and then three of their colours.
using ShapeValues = std::array<int, 5>;
inline constexpr int kColourGroup = 4, kRuleColours = 3;
using PointValues = std::array<int, kColourGroup + kRuleColours>;

struct ZoomRange {
    int min, max;
    bool Holds(int zoom) const { return zoom >= min && zoom <= max; }
};

struct SelectorRow {
    int classCode;
    std::array<std::uint16_t, kRuleGroupCount> codes;
};

struct LineRule {
    int classCode;
    ShapeValues values;
    int colour, width, pen;
    ZoomRange zoom;
    int key;  ///< `kAny`: the default for every presentation option.
};

struct AreaRule {
    int classCode;
    ShapeValues values;
    int outlineColour;  ///< `kAny`: no outline.
    int outlinePen;
    int fill, fillColour;  ///< The colour may be `kAny`.
    int pattern;           ///< 0: none.
};

struct LightRule {
    std::array<int, 3> values;  ///< Category, visibility, colour.
    int rangeClass;
    int key;  ///< The class of the light's structure, or `kAny`.
    int bitmap;
    ZoomRange zoom;
    int penPair = 0, sectorColour = 0;  ///< Of a sector light.
};

struct PointRule {
    int classCode;
    PointValues values;
    int bitmap, text;
    ZoomRange zoom;
};

struct ServiceRule {
    int category, bitmap;
    ZoomRange zoom;
};

struct OutdoorRule {
    int classCode;
    std::array<int, 3> values;
    int bitmap;
    ZoomRange zoom;
};

struct Artwork {
    SymbolBitmap bitmap;
    int anchorX, anchorY;
};

struct SymbolSet {
    bool international;
    std::span<const PaletteColour> palette;
    std::span<const SelectorRow> selectors;
    std::span<const LineRule> lines;
    std::span<const AreaRule> areas;
    std::span<const LightRule> lights, sectors;
    std::span<const PointRule> points;
    std::span<const ServiceRule> services;
    std::span<const OutdoorRule> outdoor;
    std::span<const Artwork* const> artwork;  ///< By bitmap number; null where there is none.
};

/// The one set of this library.
extern const SymbolSet kSet;

template <class Row>
std::span<const Row> RowsOf(std::span<const Row> table, int classCode) {
    const auto first = std::ranges::lower_bound(table, ClassOf(classCode), {}, &Row::classCode);
    return {first, std::ranges::upper_bound(first, table.end(), ClassOf(classCode), {}, &Row::classCode)};
}

inline const Artwork* FindArtwork(int number) {
    return number >= 0 && number < std::ssize(kSet.artwork) ? kSet.artwork[number] : nullptr;
}

}  // namespace zarvo::symbols
