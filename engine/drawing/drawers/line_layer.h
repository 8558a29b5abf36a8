// Draws the lines of a layer and, on the trails of the outdoor presentations, their symbols, arrows and names.
#pragma once

#include "engine/drawing/drawers/feature_layer.h"

namespace zarvo::engine {

class LineLayer : public FeatureLayer {
public:
    using FeatureLayer::FeatureLayer;
    void Draw();

private:
    void DrawFeature(const FeatureRecord& feature, const LineRules& rules);
    void DrawDirectionArrows(std::span<const Pixel> run);
    /// These two take screen pixels.
    void DrawLineSymbol(const LineSymbol& symbol, Pixel at);
    void DrawLineLabel(Pixel centre, std::string_view name, Colour border);
};

}  // namespace zarvo::engine
