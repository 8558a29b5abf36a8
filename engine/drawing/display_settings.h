// The choices with which a chart is drawn, bound to one symbol library. The root holds the master copy, every chart
// map a copy of that, and every view a copy of its map's. The palette and the depth tints live in the library itself.
#pragma once

#include <array>
#include <bitset>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/core/view/screen_transform.h"
#include "symbols/krelo2ss.h"

namespace zarvo::engine {

class SymbolLibrary;

/// What happens when no cell is fine enough for a scale.
enum class ZoomMode { Native = 0, OverZoom = 1, LimitedOverZoom = 2 };
enum class DepthUnit { Metres = 0, Feet = 1, Fathoms = 2 };
/// Where the top-down pictures go.
enum class UnitMode { NoPictures = 0, PicturesOverAreas = 1, PicturesUnderDeepWater = 2 };
enum class Boundaries { None = 0, All = 1, Coarse = 2, Fine = 3, AllAgain = 4 };

/// The switches behind those of the 256 layer codes.
namespace layerswitch {
enum Switch : int {
    Ports = 256,
    TideStations = 257,
    CurrentStations = 258,
    Outdoor7 = 259,
    Outdoor9 = 261,
    Outdoor10 = 262
};
}
inline constexpr int kLayerSwitchCount = 263;
inline constexpr int kFontCount = 3;
inline constexpr int kPaletteTransferCount = 29;
inline constexpr int kMaxDepthShades = 7;
/// Palette indexes, the shallowest first.
inline constexpr int kDefaultShades[kMaxDepthShades] = {20, 20, 18, 18, 18, 17, 17};

class DisplaySettings {
public:
    /// Also sends the default depth shades to the library, which may be null.
    DisplaySettings(std::shared_ptr<SymbolLibrary> library, std::string libraryName);
    DisplaySettings(const DisplaySettings&) = default;

    /// Copies everything but the magnification.
    void Assign(const DisplaySettings& other);

    bool HasLibrary() const { return library_ != nullptr; }
    /// Throws 9810 when there is none.
    SymbolLibrary& GetLibraryHandle() const;
    const std::string& GetLibraryName() const { return libraryName_; }
    /// Throws 9810 for a null library.
    void ReloadLibrary(std::shared_ptr<SymbolLibrary> library, std::string name);
    /// Tells the library whether sectors are shown. Throws 8153 when its transparent colour is no colour.
    void BindLibrary() const;

    bool IsLayerOn(int position) const { return IsSwitch(position) && layers_[position]; }
    /// False for a position that is no switch.
    bool SetLayer(int position, bool on);
    void SetAllLayers(bool on) {
        if (on)
            layers_.set();
        else
            layers_.reset();
    }

    int DepthShadeCount() const { return depthShadeCount_; }
    /// Palette indexes, the shallowest first. A count outside 1 to 7 changes nothing.
    void SetDepthShades(std::span<const int> colours);
    void SetStarLight(char on);
    void SetFontLanguage(int number) { dataLanguage_ = number; }
    /// An index outside 0 to 2 gives font 0.
    symbols::FontRecord GetFont(int index) const;

    /// Throws 9930 for more than 29 entries.
    void SetPalette(std::span<const symbols::PaletteColour> colours);
    std::vector<symbols::PaletteColour> GetPalette() const;
    /// These three as 0xFFRRGGBB.
    std::uint32_t GetTransparentColour() const;
    std::uint32_t GetPrimaryPenColour() const;
    std::uint32_t GetSecondaryPenColour() const;

    ZoomMode zoomMode = ZoomMode::Native;
    bool showAllFeatures = false;  ///< Also those outside the view and outside their zoom range.
    int lightSectors = 1;
    Boundaries chartBoundaries = Boundaries::All;
    DepthUnit depthUnit = DepthUnit::Metres;
    UnitMode unitMode = UnitMode::NoPictures;
    std::uint8_t pictureOverlay = 0;  ///< Not 0: pictures are blended over the chart with `pictureWeight`.
    float pictureWeight = 0.5f;
    bool safetyDepthOn = false;
    double safetyDepth = 5.0;          ///< Metres.
    int rotation = 0;                  ///< Degrees.
    int magnification = kUnmagnified;  ///< Tenths.
    int presentationOption = 0;

private:
    DisplaySettings& operator=(const DisplaySettings&) = default;
    static bool IsSwitch(int position) { return position >= 0 && position < kLayerSwitchCount; }

    std::shared_ptr<SymbolLibrary> library_;
    std::string libraryName_;
    std::bitset<kLayerSwitchCount> layers_;
    int depthShadeCount_ = kMaxDepthShades;
    int dataLanguage_ = symbols::kDefaultFontLanguage;
};

}  // namespace zarvo::engine
