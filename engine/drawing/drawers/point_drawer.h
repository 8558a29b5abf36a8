// Draws the points of a layer: symbols with their labels and light sectors, soundings, and names.
#pragma once

#include <string>

#include "engine/drawing/drawers/scene.h"

namespace zarvo::engine {

/// The most features of a chained group that are drawn together.
inline constexpr std::size_t kLargestGroup = 30;

class PointDrawer {
public:
    explicit PointDrawer(Scene& scene) : scene_(scene) {}

    void DrawLayer(const LayerRecord& layer);
    /// `at` has its rows upward.
    void DrawPointSymbol(const symbols::PointSymbolRecord& symbol, Pixel at);

private:
    void DrawChainedGroups(FeatureReader& reader);
    /// A structure and what it carries, or one feature.
    void DrawPointSymbols(std::span<const FeatureRecord> group, Pixel offset = {});
    void DrawLabel(const PointRule& rule, Pixel at);
    void DrawTextFeature(const FeatureRecord& feature, bool onRoad);
    /// Of soundings and names: red where they lie on a top-down picture.
    Colour TextColour() const;

    Scene& scene_;
    std::array<FeatureRecord, kLargestGroup> group_;
    std::array<symbols::LightSectorRecord, kLargestGroup> sectors_;
    OwnBitmap turned_;
    std::u16string name_;
};

}  // namespace zarvo::engine
