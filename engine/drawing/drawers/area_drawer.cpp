#include "engine/drawing/drawers/area_drawer.h"

#include <algorithm>
#include <cmath>

#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

constexpr symbols::PaletteColour kWhite{255, 255, 255};
constexpr int kDryingColour = 3;
/// Tenths of a metre, as are all depths here. Pictures never show through deeper water.
constexpr double kDeepestUnderPictures = 50;

double SafetyTenths(const CDisplaySettings& settings) { return std::trunc(settings.safetyDepth * 10); }

/// 0 is the shallowest shade.
int ShadeOf(const Scene& scene, const LayerRecord& layer) {
    const double shallow = layer.InMetres(layer.shallow), deep = layer.InMetres(layer.deep);
    const double safety = SafetyTenths(scene.settings);
    const int shades = scene.settings.DepthShadeCount();
    if (shallow == kDepthNotGiven) return 0;
    if (!scene.settings.safetyDepthOn) return std::min(scene.record.GetDepthValueIndex(layer.BandValue()), shades - 1);
    if (safety < 0) return 0;
    if (shallow >= safety) return shades - 1;
    return shades == 3 && shallow != 0 && deep != kDepthNotGiven && deep >= safety ? 1 : 0;
}

/// A palette index.
int GetDepthAreaTint(const Scene& scene, const LayerRecord& layer) {
    const int shades = scene.settings.DepthShadeCount();
    if (scene.settings.safetyDepthOn && shades != 2 && shades != 3)
        throw CPelagrimException(9630, "Error - Depth area fill mode not auto and wrong number of colors");
    return layer.deep <= 0 ? kDryingColour : scene.library.GetDepthTint(ShadeOf(scene, layer));
}

void Fill(Scene& scene, const FeatureRecord& feature, const symbols::AreaRuleResult& area) {
    const std::optional<symbols::SymbolBitmap> pattern = scene.rules.LoadAreaPattern(area, scene.transparent);
    // Deep water comes first, is white, and is most of many a picture.
    if (scene.blank && !pattern && area.colour == kWhite) return;
    scene.blank = false;
    ShapeReader shape(scene.record, feature);
    for (auto run = scene.NextRun(shape); !run.empty(); run = scene.NextRun(shape)) scene.mask.AddPolygon(run);
    if (pattern)
        scene.mask.DrawPattern(scene.surface, *pattern, scene.transparent);
    else
        scene.mask.DrawSolid(scene.surface, area.colour.Argb());
}

void Outline(Scene& scene, const FeatureRecord& feature, const symbols::LineRuleResult& pen) {
    scene.blank = false;
    ShapeReader shape(scene.record, feature);
    for (auto run = scene.NextRun(shape); !run.empty(); run = scene.NextRun(shape))
        if (!shape.IsHidden()) scene.DrawStyledPolyline(run, pen);
}

}  // namespace

void DrawAreaLayer(Scene& scene, const LayerRecord& layer, AreaPass pass) {
    const bool depths = layer.code == layercode::kDepthAreas, lastPass = pass == AreaPass::DredgedOutlines;
    if (depths && pass == AreaPass::OverPictures &&
        layer.InMetres(layer.shallow) < std::min(SafetyTenths(scene.settings), kDeepestUnderPictures))
        return;

    FeatureReader reader = scene.ReadLayer(layer);
    while (const FeatureRecord* feature = reader.NextLayerFeature()) {
        const bool dredged = feature->objectClass == cls::DRGARE;
        if (lastPass && !dredged) continue;
        scene.rules.FillRuleAttributeGroups(*feature);
        std::optional<AreaRule> rule = scene.rules.Area();
        if (!rule) continue;
        if (depths) rule->area.colour = scene.library.Colour(GetDepthAreaTint(scene, layer));
        if (pass == AreaPass::OverPictures && layer.code == layercode::kUnsurveyed) {
            rule->area.fill = true;
            rule->area.colour = kWhite;
        }
        if (rule->area.fill && !lastPass) Fill(scene, *feature, rule->area);
        if (rule->area.outline && dredged == lastPass) Outline(scene, *feature, rule->outline);
    }
}

}  // namespace zarvo::engine
