// The palette, depth tints, pens, fonts, selectors and resources.
#include "symbols/library/presentation.h"

#include <iterator>
#include <string_view>

namespace zarvo::symbols {
namespace {

constexpr std::uint32_t kDots[] = {1, 1}, kShortDashes[] = {3, 3}, kLongDashes[] = {5, 5};
// The position is the style number, so the rows must not be reordered. The dash arrays are static,
// so copies of a record can go on pointing at them.
constexpr PenStyleRecord kPens[] = {
    {0}, {1, 2, kDots}, {2, 2, kShortDashes}, {3, 2, kLongDashes}, {4, 0, nullptr, 1}, {5}, {6},
};

struct FontSize {
    int height, width;
};

struct FontVariant {
    int language;
    std::array<FontSize, 3> sizes;
    std::uint8_t characterSet;
};

// In the order of ChartFontIndex, as are the three sizes of each variant.
constexpr std::string_view kFaces[] = {"Pelagrim06x11", "Pelagrim09x15", "Pelagrim06x09"};
constexpr FontVariant kDefaultFonts{kDefaultFontLanguage, {{{-8, 6}, {-12, 10}, {-6, 6}}}, 0};
constexpr FontVariant kFontVariants[] = {
    {23, {{{-12, 6}, {-16, 10}, {-10, 6}}}, 134},   // Chinese
    {56, {{{-12, 6}, {-16, 10}, {-10, 6}}}, 128},   // Japanese
    {93, {{{-18, 11}, {-31, 18}, {-15, 9}}}, 204},  // Russian
};

// Number 40016 is the first, so 40024 gives "Cb" and 40032 is the last.
constexpr const char* kTexts[] = {"M",  "R",  "Cy",     "Si", "S", "St", "G", "P", "Cb",
                                  "Co", "Sh", "ROAEDG", "Wd", " ", " ",  " ", " "};

constexpr int kLastClass = 218;  ///< Of those that are known without rules of their own.
constexpr int kInternationalVersion = 40403, kUsVersion = 40402;

bool InPalette(int index) { return index >= 0 && index < kPaletteSize; }

}  // namespace

// Made at the first call, when the constructor copies the set's palette. The setters change this
// one object, so a change shows in the next look-up by any user of the library.
Presentation& ThePresentation() {
    static Presentation presentation;
    return presentation;
}

PaletteColour ColourAt(int index) { return ThePresentation().palette[InPalette(index) ? index : kPaletteSize - 1]; }

// Relies on GetPenStyle leaving the record alone for an unknown style: the pen then keeps its
// defaults, solid and without dashes.
PenStyleRecord PenOf(int style) {
    PenStyleRecord pen;
    GetPenStyle(style, &pen);
    return pen;
}

int Krelo2ssGetVersionNumber() { return kSet.international ? kInternationalVersion : kUsVersion; }

bool DllMain(void* module, unsigned, void*) {
    ThePresentation().module = module;
    return true;
}

PaletteColour* GetColourInPalette(PaletteColour* out, int index) { return &(*out = ColourAt(index)); }

void SetColourInPalette(int index, PaletteColour colour) {
    if (InPalette(index)) ThePresentation().palette[index] = colour;
}

int GetDepthTint(int index) {
    const auto& tints = ThePresentation().depthTints;
    // An index outside the table is clamped: -1 reads the first tint and 9 the last.
    return tints[std::clamp<int>(index, 0, std::ssize(tints) - 1)];
}

bool SetColoursForDepth(int count, const int colours[]) {
    auto& tints = ThePresentation().depthTints;
    if (count < 1 || count > std::ssize(tints)) return false;
    for (int i = 0; i < count; ++i) {
        // A rejected entry does not stop the rest: with 5, 0, 7 the first and third tints change
        // and the second stays.
        if (colours[i] >= 1 && colours[i] < kPaletteSize - 1) tints[i] = colours[i];
    }
    return true;
}

bool Setup(const char* text) {
    // The character is kept as it is and FindLight compares it with the number 1, so the digit
    // '1', which is 49, does not turn sectors on. The international set shows them regardless.
    ThePresentation().setupFlag = text[0];
    return true;
}

char SetStarLightPresentation(char value) {
    // The swap leaves the old value in the parameter.
    std::swap(ThePresentation().starLights, value);
    return value;
}

bool GetPenStyle(int style, PenStyleRecord* out) {
    if (style < 0 || style >= std::ssize(kPens)) return false;
    *out = kPens[style];
    return true;
}

PenStyleRecord* SetDefaultPen(PenStyleRecord* out) { return &(*out = {}); }

FontRecord* GetFontFromDLL(FontRecord* out, int index) {
    return GetUnicodeFontFromDLL(out, index, kDefaultFonts.language);
}

FontRecord* GetUnicodeFontFromDLL(FontRecord* out, int index, int language) {
    index = std::clamp<int>(index, 0, std::ssize(kFaces) - 1);
    const auto found = std::ranges::find(kFontVariants, language, &FontVariant::language);
    const bool isDefault = found == std::end(kFontVariants);
    const FontVariant& variant = isDefault ? kDefaultFonts : *found;
    *out = {.height = variant.sizes[index].height,
            .width = variant.sizes[index].width,
            .weight = 100,
            .characterSet = variant.characterSet,
            .outputPrecision = 5,
            .quality = 2,
            .pitchAndFamily = 1};
    // The assignment above zeroed the face, so the 13 characters copied here end in a null. The
    // variants for single languages leave the face empty.
    if (isDefault) std::ranges::copy(kFaces[index], out->face);
    return out;
}

bool GetAttributesIdForFeature(int classCode, RuleAttributeGroup groups[]) {
    const auto rows = RowsOf(kSet.selectors, classCode);
    // A class from 1 to 218 without a row still succeeds, with six zero codes. Where there are
    // rows, the first alone supplies the codes.
    if (rows.empty() && (ClassOf(classCode) < 1 || ClassOf(classCode) > kLastClass)) return false;
    for (int i = 0; i < kRuleGroupCount; ++i) {
        groups[i].code = rows.empty() ? 0 : rows[0].codes[i];
        groups[i].count = 0;
    }
    return true;
}

const SymbolBitmap* Krelo2ssLoadBitmap(int number) {
    const Artwork* artwork = FindArtwork(number);
    return artwork ? &artwork->bitmap : nullptr;
}

const char* Krelo2ssLoadString(int number) {
    return number >= kFirstText && number < kFirstText + std::ssize(kTexts) ? kTexts[number - kFirstText] : nullptr;
}

}  // namespace zarvo::symbols
