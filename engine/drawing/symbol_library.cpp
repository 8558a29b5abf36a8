#include "engine/drawing/symbol_library.h"

#include <type_traits>

namespace zarvo::engine {

std::shared_ptr<SymbolLibrary> SymbolLibrary::Load(const std::string& name) {
    std::shared_ptr<SymbolLibrary> library(new SymbolLibrary(name));
    return library->BindFunctions() ? library : nullptr;
}

bool SymbolLibrary::BindFunctions() {
#define BIND(function) (((function) = module_.Find<std::remove_pointer_t<decltype(function)>>(#function)) != nullptr)
    static_cast<void>(BIND(GetSkiHikeBitmaps));
    return BIND(Krelo2ssGetVersionNumber) && BIND(Krelo2ssLoadBitmap) && BIND(Krelo2ssLoadString) &&
           BIND(GetColourInPalette) && BIND(SetColourInPalette) && BIND(GetDepthTint) && BIND(SetColoursForDepth) &&
           BIND(Setup) && BIND(SetStarLightPresentation) && BIND(GetUnicodeFontFromDLL) &&
           BIND(GetAttributesIdForFeature) && BIND(GetDrawingDataLine) && BIND(GetDrawingDataArea) &&
           BIND(GetDrawingDataPoint) && BIND(GetDrawingBluePage);
#undef BIND
}

}  // namespace zarvo::engine
