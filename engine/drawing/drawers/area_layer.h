// Fills and outlines the areas of a layer. Depth areas take their colour from their layer's limits.
#pragma once

#include "engine/drawing/drawers/feature_layer.h"

namespace zarvo::engine {

enum class AreaPass {
    Ordinary,
    OverPictures,     ///< Leaves shallow water open, and covers unsurveyed areas in white.
    DredgedOutlines,  ///< They come last, so that no neighbour's fill covers them.
};

class AreaLayer : public FeatureLayer {
public:
    using FeatureLayer::FeatureLayer;
    void Draw(AreaPass pass);

private:
    /// 0 is the shallowest shade.
    int Shade() const;
    /// A palette index.
    int GetDepthAreaTint() const;
    void Fill(const FeatureRecord& feature, const symbols::AreaRuleResult& area);
    void Outline(const FeatureRecord& feature, const symbols::LineRuleResult& pen);
};

}  // namespace zarvo::engine
