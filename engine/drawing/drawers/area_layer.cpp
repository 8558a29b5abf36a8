#include "engine/drawing/drawers/area_layer.h"

#include <algorithm>
#include <cmath>

#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

constexpr symbols::PaletteColour kWhite{255, 255, 255};
constexpr int kDryingColour = 3;
/// Tenths of a metre, as are all depths here. Pictures never show through deeper water.
constexpr double kDeepestUnderPictures = 50;

double SafetyTenths(const DisplaySettings& settings) { return std::trunc(settings.safetyDepth * 10); }

/// An annotated area's pattern is words. They stand once, clear of the picture's middle and of its edges.
Pixel PlaceOfWords(const DrawSurface& surface) {
    constexpr Pixel kFromMiddle{-200, -90};
    return {surface.Width() / 2 + kFromMiddle.x, surface.Height() / 2 + kFromMiddle.y};
}

}  // namespace

int AreaLayer::Shade() const {
    const double shallow = layer_.InMetres(layer_.shallow), deep = layer_.InMetres(layer_.deep);
    const double safety = SafetyTenths(scene_.settings);
    const int shades = scene_.settings.DepthShadeCount();
    if (shallow == kDepthNotGiven) return 0;
    if (!scene_.settings.safetyDepthOn)
        return std::min(scene_.record.GetDepthValueIndex(layer_.BandValue()), shades - 1);
    if (safety < 0) return 0;
    if (shallow >= safety) return shades - 1;
    return shades == 3 && shallow != 0 && deep != kDepthNotGiven && deep >= safety ? 1 : 0;
}

int AreaLayer::GetDepthAreaTint() const {
    const int shades = scene_.settings.DepthShadeCount();
    if (scene_.settings.safetyDepthOn && shades != 2 && shades != 3)
        throw PelagrimException(9630, "Error - Depth area fill mode not auto and wrong number of colors");
    return layer_.deep <= 0 ? kDryingColour : scene_.library.GetDepthTint(Shade());
}

void AreaLayer::Fill(const FeatureRecord& feature, const symbols::AreaRuleResult& area) {
    const std::optional<symbols::SymbolBitmap> pattern = scene_.rules.LoadAreaPattern(area, scene_.transparent);
    // Deep water comes first, is white, and is most of many a picture.
    if (scene_.blank && !pattern && area.colour == kWhite) return;
    scene_.blank = false;
    ShapeReader shape(scene_.record, feature);
    for (auto run = scene_.NextRun(shape); !run.empty(); run = scene_.NextRun(shape)) scene_.mask.AddPolygon(run);
    if (pattern && feature.objectClass == cls::annota)
        scene_.mask.DrawPatternOnce(scene_.surface, *pattern, PlaceOfWords(scene_.surface), scene_.transparent);
    else if (pattern)
        scene_.mask.DrawPattern(scene_.surface, *pattern, scene_.transparent);
    else
        scene_.mask.DrawSolid(scene_.surface, area.colour.Argb());
}

void AreaLayer::Outline(const FeatureRecord& feature, const symbols::LineRuleResult& pen) {
    scene_.blank = false;
    ShapeReader shape(scene_.record, feature);
    for (auto run = scene_.NextRun(shape); !run.empty(); run = scene_.NextRun(shape))
        if (!shape.IsHidden()) scene_.DrawStyledPolyline(feature, run, pen);
}

void AreaLayer::Draw(AreaPass pass) {
    const bool depths = GetLayerKind() == layercode::kDepthAreas, lastPass = pass == AreaPass::DredgedOutlines;
    if (depths && pass == AreaPass::OverPictures &&
        layer_.InMetres(layer_.shallow) < std::min(SafetyTenths(scene_.settings), kDeepestUnderPictures))
        return;

    while (const FeatureRecord* feature = NextFeature()) {
        const bool dredged = feature->objectClass == cls::DRGARE;
        if (lastPass && !dredged) continue;
        scene_.rules.FillRuleAttributeGroups(*feature);
        std::optional<AreaRule> rule = scene_.rules.Area();
        if (!rule) continue;
        if (depths) rule->area.colour = scene_.library.Colour(GetDepthAreaTint());
        if (pass == AreaPass::OverPictures && GetLayerKind() == layercode::kUnsurveyed) {
            rule->area.fill = true;
            rule->area.colour = kWhite;
        }
        if (rule->area.fill && !lastPass) Fill(*feature, rule->area);
        if (rule->area.outline && dredged == lastPass) Outline(*feature, rule->outline);
    }
}

}  // namespace zarvo::engine
