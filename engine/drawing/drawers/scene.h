// What the drawers of one draw share: where they draw, with which settings, rules and fonts, and how a level pixel
// reaches the screen. Inside the drawers rows count upward; they are flipped just before a bitmap or a text is placed.
#pragma once

#include <array>
#include <string_view>

#include "engine/core/view/screen_transform.h"
#include "engine/drawing/display_settings.h"
#include "engine/drawing/features/feature_rules.h"
#include "engine/drawing/raster/polygon_mask.h"
#include "symbols/fonts/chart_fonts.h"

namespace zarvo::engine {

/// Texts are placed by the nominal size of a character, which is smaller than its cell.
struct ChartFont {
    int width = 0, height = 0;
    const BitmapFont* glyphs = nullptr;
};

struct Scene {
    Scene(const DisplaySettings& viewSettings, const ScreenTransform& viewTransform, DrawSurface& drawSurface,
          PolygonMask& polygonMask);

    /// An index outside 0 to 2 gives font 0.
    const ChartFont& Font(int index) const { return fonts[index >= 0 && index < kFontCount ? index : 0]; }
    /// The next run of an outline, turned and magnified; empty at its end.
    std::span<const Pixel> NextRun(ShapeReader& shape) const;
    /// A run of the feature's outline. Land or a danger that has shrunk to one pixel still plots it.
    void DrawStyledPolyline(const FeatureRecord& feature, std::span<const Pixel> run,
                            const symbols::LineRuleResult& rule);

    /// The top left corner, rows upward, of a text that is justified (0 to 11) on a point.
    Pixel PlaceText(Pixel anchor, std::size_t length, int justification, int font) const;
    /// `topLeft` is a screen pixel.
    void WriteText(Pixel topLeft, std::string_view text, int font, Colour colour);
    void WriteText(Pixel topLeft, std::u16string_view text, int font, Colour colour);
    /// Turned by its orientation. `at` has its rows upward.
    void DrawPointSymbol(const symbols::PointSymbolRecord& symbol, Pixel at);

    const DisplaySettings& settings;
    const SymbolLibrary& library;
    const ScreenTransform transform;
    const std::uint32_t transparent;
    DrawSurface& surface;
    PolygonMask& mask;
    std::array<ChartFont, kFontCount> fonts;
    FeatureRules rules;
    MapRecord record;     ///< Of the file being drawn, aligned to the view.
    bool blank = true;    ///< The areas have left the surface white so far.
    std::u16string name;  ///< Of the text feature being drawn; kept for its storage.

private:
    std::string narrowed_;
    OwnBitmap turned_;
};

}  // namespace zarvo::engine
