// Draws the points of a layer: symbols with their labels and light sectors, soundings, and names.
#pragma once

#include "engine/drawing/drawers/feature_layer.h"

namespace zarvo::engine {

/// The most features of a chained group that are drawn together.
inline constexpr std::size_t kLargestGroup = 30;

class PointLayer : public FeatureLayer {
public:
    using FeatureLayer::FeatureLayer;
    void Draw();

private:
    void DrawChainedGroups();
    /// A structure and what it carries, or one feature.
    void DrawPointSymbols(std::span<const FeatureRecord> group, Pixel offset = {});
    void DrawLabelText(const PointRule& rule, Pixel at);
    void DrawTextFeature(const FeatureRecord& feature);
    void DrawPlacedText(const FeatureRecord& feature, const DisplayControlEntry& entry, Colour colour);
    /// Of soundings and names: red where they lie on a top-down picture.
    Colour TextColour() const;

    std::array<symbols::LightSectorRecord, kLargestGroup> sectors_;
};

}  // namespace zarvo::engine
