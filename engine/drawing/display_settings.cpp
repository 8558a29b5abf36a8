#include "engine/drawing/display_settings.h"

#include "engine/core/errors.h"
#include "engine/drawing/symbol_library.h"

namespace zarvo::engine {
namespace {

constexpr int kPrimaryPenEntry = 15;
constexpr int kSecondaryPenEntry = 11;

}  // namespace

DisplaySettings::DisplaySettings(std::shared_ptr<SymbolLibrary> library, std::string libraryName)
    : library_(std::move(library)), libraryName_(std::move(libraryName)) {
    SetAllLayers(true);
    SetDepthShades(kDefaultShades);
}

void DisplaySettings::Assign(const DisplaySettings& other) {
    const int own = magnification;
    *this = other;
    magnification = own;
    BindLibrary();
}

SymbolLibrary& DisplaySettings::GetLibraryHandle() const {
    if (!library_) throw PelagrimException(9810, "Fatal Error - DLL not found");
    return *library_;
}

void DisplaySettings::ReloadLibrary(std::shared_ptr<SymbolLibrary> library, std::string name) {
    library_ = std::move(library);
    libraryName_ = std::move(name);
    GetLibraryHandle();
    BindLibrary();
}

void DisplaySettings::BindLibrary() const {
    if (!library_) return;
    const char sectors[] = {lightSectors == 1, 0};
    library_->Setup(sectors);
    const symbols::PaletteColour transparent = library_->Colour(symbols::kTransparentEntry);
    if ((transparent.red | transparent.green | transparent.blue) > 255)
        throw PelagrimException(8153, "Warning- Invalid colour");
}

bool DisplaySettings::SetLayer(int position, bool on) {
    if (IsSwitch(position)) layers_[position] = on;
    return IsSwitch(position);
}

void DisplaySettings::SetDepthShades(std::span<const int> colours) {
    if (colours.empty() || colours.size() > kMaxDepthShades) return;
    depthShadeCount_ = static_cast<int>(colours.size());
    if (library_) library_->SetColoursForDepth(depthShadeCount_, colours.data());
}

void DisplaySettings::SetStarLight(char on) { GetLibraryHandle().SetStarLightPresentation(on); }

symbols::FontRecord DisplaySettings::GetFont(int index) const {
    symbols::FontRecord font;
    GetLibraryHandle().GetUnicodeFontFromDLL(&font, index >= 0 && index < kFontCount ? index : 0, dataLanguage_);
    return font;
}

void DisplaySettings::SetPalette(std::span<const symbols::PaletteColour> colours) {
    if (colours.size() > kPaletteTransferCount)
        throw PelagrimException(9930, "Fatal Error - Vector Size is greater than the allowed!");
    SymbolLibrary& library = GetLibraryHandle();
    for (std::size_t i = 0; i < colours.size(); ++i) library.SetColourInPalette(static_cast<int>(i), colours[i]);
}

std::vector<symbols::PaletteColour> DisplaySettings::GetPalette() const {
    std::vector<symbols::PaletteColour> colours;
    colours.reserve(kPaletteTransferCount);
    for (int i = 0; i < kPaletteTransferCount; ++i) colours.push_back(GetLibraryHandle().Colour(i));
    return colours;
}

std::uint32_t DisplaySettings::GetTransparentColour() const {
    return GetLibraryHandle().Colour(symbols::kTransparentEntry).Argb();
}

std::uint32_t DisplaySettings::GetPrimaryPenColour() const {
    return GetLibraryHandle().Colour(kPrimaryPenEntry).Argb();
}

std::uint32_t DisplaySettings::GetSecondaryPenColour() const {
    return GetLibraryHandle().Colour(kSecondaryPenEntry).Argb();
}

}  // namespace zarvo::engine
