// The interface of the symbol libraries Krelo2ssInt (international) and Krelo2ssUs: everything that decides how a
// chart object looks. The engine loads one by name and binds its functions by name; this header only declares them
// (`decltype(&GetDrawingDataLine)` is the type to bind) and the records that they fill.
//
// A library's palette, depth tints and flags are shared by all its users and are not guarded against threads.
// Of a class code only the low 8 bits count. A zoom is the view's zoom index, -2 to 15.
#pragma once

#include <cstdint>
#include <cstring>

namespace zarvo::symbols {

/// In a rule: any value. In an attribute group: the object has no value.
inline constexpr int kAny = -65536;
inline constexpr int kRuleGroupCount = 6;
inline constexpr int kMaxLineResults = 3;
inline constexpr int kMaxAreaPatterns = 20;
/// The language whose fonts every language without fonts of its own gets.
inline constexpr int kDefaultFontLanguage = 29;
/// The palette entry (192, 192, 192) that bitmaps use for their background.
inline constexpr int kTransparentEntry = 16;

struct PaletteColour {
    std::uint16_t red = 0, green = 0, blue = 0;

    /// As 0xFFRRGGBB, from the low byte of each component.
    constexpr std::uint32_t Argb() const {
        return 0xFF000000u | (red & 0xFFu) << 16 | (green & 0xFFu) << 8 | (blue & 0xFFu);
    }
    bool operator==(const PaletteColour&) const = default;
};

/// Styles: 0 solid, 1 dotted, 2 and 3 dashed, 4 wavy, 5 invisible, 6 ticked.
struct PenStyleRecord {
    std::uint32_t style = 0;
    std::uint16_t dashCount = 0;
    const std::uint32_t* dashes = nullptr;  ///< Held by the library.
    std::uint8_t flag = 0;
};

/// Describes a chart font. The drawers place labels by the absolute `width` and `height`; the glyphs of a face are
/// in "symbols/fonts/chart_fonts.h".
struct FontRecord {
    std::int32_t height = 0, width = 0, weight = 0;
    std::uint8_t characterSet = 0, outputPrecision = 0, quality = 0, pitchAndFamily = 0;
    char face[32] = {};
};

/// The values of one attribute of a chart object. The library names the attribute, the engine fills in the rest.
struct RuleAttributeGroup {
    enum Kind : std::int32_t { Integer = 0, Number = 1, Text = 2 };
    static constexpr int kSlotCount = 7;
    static constexpr int kSlotSize = 256;

    std::uint16_t code;
    std::uint16_t count;
    std::int32_t kind;
    alignas(double) char slots[kSlotCount][kSlotSize];

    std::int32_t IntegerAt(int slot) const { return Read<std::int32_t>(slot); }
    double NumberAt(int slot) const { return Read<double>(slot); }
    const char* TextAt(int slot) const { return slots[slot]; }
    void SetInteger(int slot, std::int32_t value) { std::memcpy(slots[slot], &value, sizeof value); }
    void SetNumber(int slot, double value) { std::memcpy(slots[slot], &value, sizeof value); }

private:
    template <class T>
    T Read(int slot) const {
        T value;
        std::memcpy(&value, slots[slot], sizeof value);
        return value;
    }
};

struct LineRuleResult {
    PaletteColour colour;
    std::uint16_t width = 0;
    PenStyleRecord pen;
};

struct AreaRuleResult {
    std::uint8_t fill = 0;
    std::uint8_t outline = 0;
    PaletteColour colour;
    std::int32_t patternCount = 0;
    std::int32_t patterns[kMaxAreaPatterns + 1] = {};  ///< Bitmap numbers, the first lowest.
};

struct PointSymbolRecord {
    std::int32_t bitmap = 0;                ///< 0: none.
    std::int32_t anchorX = 0, anchorY = 0;  ///< The pixel, from the top left, that lies on the object.
    char* text = nullptr;                   ///< A copy of a text attribute; the caller releases it with `free`.
    std::int32_t textId = 0;                ///< For `Krelo2ssLoadString`; 0: no label.
    std::uint8_t styleFlag1 = 0;
    std::int32_t styleValue1 = 0;
    std::uint8_t styleFlag2 = 0;
    std::int32_t justification = 0;
    std::int32_t font = 0;
    PaletteColour textColour;
    std::int32_t styleValue2 = 0;
    std::int32_t labelX = 0, labelY = 0;  ///< For the drawer's use.
    std::int32_t styleValue3 = 0, styleValue4 = 0;
    float orientation = -1.0f;  ///< Degrees clockwise; -1: none.
};

struct LightSectorRecord {
    std::uint8_t hasSector = 0;
    PaletteColour arcColour;
    PenStyleRecord arcPen;
    std::uint16_t arcWidth = 0;
    double limit1 = 0, limit2 = 0;  ///< Bearings towards the light.
    PaletteColour legColour;
    PenStyleRecord legPen;
    std::uint16_t legWidth = 0;
};

/// Pixels are 0xFFRRGGBB, row by row from the top, without padding. They live as long as the library is loaded.
struct SymbolBitmap {
    std::int32_t width = 0, height = 0;
    const std::uint32_t* pixels = nullptr;
};

#pragma GCC visibility push(default)
extern "C" {

/// 40403 for the international set, 40402 for the US set.
int Krelo2ssGetVersionNumber();
/// Remembers the library's own handle; always true. Nothing depends on its being called.
bool DllMain(void* module, unsigned reason, void* reserved);

/// Entries 0 to 30; any other index reads entry 30. Returns `out`.
PaletteColour* GetColourInPalette(PaletteColour* out, int index);
void SetColourInPalette(int index, PaletteColour colour);
/// The palette index of depth tint 0 to 6.
int GetDepthTint(int index);
/// Sets the first `count` (1 to 7) tints; an index outside 1 to 29 leaves its tint as it is.
bool SetColoursForDepth(int count, const int colours[]);
/// The first character is 1 while light sectors are shown.
bool Setup(const char* text);
/// Nonzero draws lights as stars. Returns the previous value.
char SetStarLightPresentation(char value);

/// Styles 0 to 6; false for others.
bool GetPenStyle(int style, PenStyleRecord* out);
PenStyleRecord* SetDefaultPen(PenStyleRecord* out);
/// Fonts 0 to 2. Both return `out`.
FontRecord* GetFontFromDLL(FontRecord* out, int index);
FontRecord* GetUnicodeFontFromDLL(FontRecord* out, int index, int language);

/// Writes the codes of the six attributes that select the class's rules, and zero counts. False for 0, and for a
/// class past 218 without rules.
bool GetAttributesIdForFeature(int classCode, RuleAttributeGroup groups[]);
/// Writes up to `kMaxLineResults` lines, to be drawn in order, and returns their number. `key` is the presentation
/// option; `*status` becomes 0 when a rule made for that key answers.
int GetDrawingDataLine(int classCode, const RuleAttributeGroup groups[], LineRuleResult results[], int zoom, int key,
                       int* status);
bool GetDrawingDataArea(int classCode, const RuleAttributeGroup groups[], AreaRuleResult* area,
                        LineRuleResult* outline);
/// `key` is the class of the first object of the chained group.
bool GetDrawingDataPoint(int classCode, int key, const RuleAttributeGroup groups[], PointSymbolRecord* symbol,
                         LightSectorRecord* sector, int zoom);
/// The icon of a directory category, 250 to 262.
bool GetDrawingBluePage(int category, PointSymbolRecord* symbol, int zoom);
/// The symbol on a trail or a lift.
bool GetSkiHikeBitmaps(int classCode, const RuleAttributeGroup groups[], PointSymbolRecord* symbol, int unused,
                       int zoom);

/// The bitmap that a rule names; null when the set has none of that number. Costs an array access.
const SymbolBitmap* Krelo2ssLoadBitmap(int number);
/// The text symbol that a rule names; null when there is none of that number.
const char* Krelo2ssLoadString(int number);

}  // extern "C"
#pragma GCC visibility pop

}  // namespace zarvo::symbols
