// The constant catalogues that give a chart's numbers their meaning: object classes with their attribute slots,
// attributes with their stored type and unit, and the English names of both. Shared by the engine and the chart maker.
#pragma once

#include <cstdint>
#include <string_view>

#include "engine/catalogue/codes.h"

namespace zarvo::catalogue {

inline constexpr int kSlotCount = 64;
inline constexpr int kAttributeCount = 257;
/// No class ever has this code. Its name, "Unknown code", is the last one in the name table.
inline constexpr int kUnknownClass = 255;

enum class Unit : std::uint8_t {
    None = 0,
    Minutes = 1,
    Metres = 2,
    Feet = 3,
    Fathoms = 4,
    Degrees = 5,
    NauticalMiles = 7,
    Knots = 8,
    Tonnes = 9,
    Seconds = 10,
    Millimetres = 11,
    Hertz = 12,
};

// Of a class code only the low 8 bits count.

/// "undef " for a code without a class.
const char* GetClassAcronym(int classCode);
/// "Unknown code" for a code without a class.
const char* GetClassName(int classCode);
/// The attribute in a slot; 0 past the end of the class's list.
int GetClassSlotCode(int classCode, int slot);
/// The first slot that holds the attribute, or -1.
int FindClassSlot(int classCode, int attributeCode);
/// The class with this acronym, or 0.
int FindClassCode(std::string_view acronym);

/// The row of the attribute catalogue (0 to 257), or -1.
int GetAttributeRow(int code);
/// The letter that says how a value is stored; 0 for an unknown code.
char GetAttributeType(int code);
/// 0, with the divisor (for the letters E and L the base of the value names) and the `Unit`; -1 for an unknown code.
int GetAttributeUnit(int code, int& divisor, int& unit);
/// Null for an unknown code.
const char* GetAttributeAcronym(int code);
/// The attribute with this acronym, or 0.
int FindAttributeCode(std::string_view acronym);

/// The name of a value of an enumeration or list; null when it has none.
const char* GetValueName(int code, int value);
/// The value's index for `GetNameText` and for the word lists of other languages; 0 when it has no name.
int GetValueIndex(int code, int value);
/// The same for the name of a class; that of "Unknown code" for a code without a class.
int GetClassIndex(int classCode);
/// An entry of the name table; null outside it and for an entry without a text.
const char* GetNameEntry(int entry);
inline const char* GetNameText(int index) { return GetNameEntry(index + 1); }

/// A `layer::Geometry`.
constexpr int GetLayerGeometry(int layerCode) { return layerCode & 3; }
constexpr int GetLayerGroup(int layerCode) { return layerCode & 252; }

/// Rocks, wrecks and obstructions.
constexpr bool IsDangerLayer(int layerCode) {
    const int group = GetLayerGroup(layerCode);
    return group == layer::Rocks || group == layer::Wrecks || group == layer::Obstructions;
}
/// What a vessel can run onto. However small it is at some range, it is on the chart.
constexpr bool IsSolidLayer(int layerCode) {
    return GetLayerGroup(layerCode) == layer::Land || IsDangerLayer(layerCode);
}

}  // namespace zarvo::catalogue
