// One layer of a cell while it is drawn: what the layers of points, lines and areas have in common.
#pragma once

#include "engine/drawing/drawers/scene.h"

namespace zarvo::engine {

/// A layer is drawn once, and does not outlive its record or its scene.
class FeatureLayer {
public:
    FeatureLayer(Scene& scene, const LayerRecord& layer)
        : scene_(scene),
          layer_(layer),
          reader_(scene.record, layer, scene.settings.showAllFeatures ? ReadAll : ViewReadMode(scene.record)) {}

protected:
    int GetLayerKind() const { return layer_.code; }
    /// The next feature to draw; null at the layer's end.
    const FeatureRecord* NextFeature() {
        const FeatureRecord* feature = reader_.NextLayerFeature();
        while (feature && feature->tag == tag::BareText) feature = reader_.NextLayerFeature();
        return feature;
    }

    Scene& scene_;
    const LayerRecord& layer_;

private:
    FeatureReader reader_;
};

}  // namespace zarvo::engine
