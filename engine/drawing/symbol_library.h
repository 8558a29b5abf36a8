// One loaded symbol library, with its functions bound by name once.
#pragma once

#include <memory>
#include <string>

#include "platform/core/library.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

class SymbolLibrary {
public:
    /// "krelo2ssInt.dll" is the module Krelo2ssInt beside the engine. Null when it is missing or lacks a function.
    static std::shared_ptr<SymbolLibrary> Load(const std::string& name);

    symbols::PaletteColour Colour(int index) const {
        symbols::PaletteColour colour;
        return *GetColourInPalette(&colour, index);
    }
    /// Only the low 16 bits of the number count. Null for 0 and for a number that the set lacks.
    const symbols::SymbolBitmap* Bitmap(int number) const {
        return (number & 0xFFFF) != 0 ? Krelo2ssLoadBitmap(number & 0xFFFF) : nullptr;
    }

    decltype(&symbols::Krelo2ssGetVersionNumber) Krelo2ssGetVersionNumber;
    decltype(&symbols::Krelo2ssLoadBitmap) Krelo2ssLoadBitmap;
    decltype(&symbols::Krelo2ssLoadString) Krelo2ssLoadString;
    decltype(&symbols::GetColourInPalette) GetColourInPalette;
    decltype(&symbols::SetColourInPalette) SetColourInPalette;
    decltype(&symbols::GetDepthTint) GetDepthTint;
    decltype(&symbols::SetColoursForDepth) SetColoursForDepth;
    decltype(&symbols::Setup) Setup;
    decltype(&symbols::SetStarLightPresentation) SetStarLightPresentation;
    decltype(&symbols::GetUnicodeFontFromDLL) GetUnicodeFontFromDLL;
    decltype(&symbols::GetAttributesIdForFeature) GetAttributesIdForFeature;
    decltype(&symbols::GetDrawingDataLine) GetDrawingDataLine;
    decltype(&symbols::GetDrawingDataArea) GetDrawingDataArea;
    decltype(&symbols::GetDrawingDataPoint) GetDrawingDataPoint;
    decltype(&symbols::GetDrawingBluePage) GetDrawingBluePage;
    decltype(&symbols::GetSkiHikeBitmaps) GetSkiHikeBitmaps;  ///< The only one that may be null.

private:
    explicit SymbolLibrary(const std::string& name) : module_(QString::fromStdString(name)) {}
    bool BindFunctions();

    Library module_;
};

}  // namespace zarvo::engine
