// What a loaded symbol library remembers, and the look-ups that the rules share.
#pragma once

#include "symbols/library/tables.h"

namespace zarvo::symbols {

struct Presentation {
    Presentation() { std::ranges::copy(kSet.palette, palette.begin()); }

    std::array<PaletteColour, kPaletteSize> palette;
    std::array<int, 7> depthTints{23, 22, 21, 20, 19, 18, 17};
    char starLights = 0;
    char setupFlag = 0;
    void* module = nullptr;
};

/// The library's root object.
Presentation& ThePresentation();

PaletteColour ColourAt(int index);
/// The default pen for a style that the table lacks.
PenStyleRecord PenOf(int style);

/// Whether each of a rule's values admits the object's: the same value or any.
template <std::size_t N>
bool PassesPlainTest(const std::array<int, N>& rule, const std::array<int, N>& values) {
    return std::ranges::equal(rule, values, [](int r, int v) { return r == v || r == kAny; });
}

/// As the plain test, and a rule may ask that a value be present or absent.
template <std::size_t N>
bool PassesFullTest(const std::array<int, N>& rule, const std::array<int, N>& values) {
    return std::ranges::equal(
        rule, values, [](int r, int v) { return r == v || r == kAny || r == (v == kAny ? kAbsent : kPresent); });
}

template <std::size_t N>
bool IsCatchAll(const std::array<int, N>& rule) {
    return std::ranges::all_of(rule, [](int r) { return r == kAny; });
}

}  // namespace zarvo::symbols
