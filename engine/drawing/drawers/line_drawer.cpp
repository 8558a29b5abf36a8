#include "engine/drawing/drawers/line_drawer.h"

#include <algorithm>
#include <cmath>

namespace zarvo::engine {
namespace {

constexpr int kShortestLabelledRun = 50;
constexpr int kFirstZoomWithoutArrows = 4;
constexpr int kArrowColour = 1;
constexpr int kArrowLength = 7, kArrowWidth = 4;
constexpr int kNameGroup = 5;

Pixel Between(Pixel a, Pixel b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }

/// The middle of a run, unless its ends lie too close together.
std::optional<Pixel> FindLabelPoint(std::span<const Pixel> run) {
    if (std::trunc(std::hypot(run.back().x - run.front().x, run.back().y - run.front().y)) <= kShortestLabelledRun)
        return std::nullopt;
    return Between(run[(run.size() - 1) / 2], run[run.size() / 2]);
}

void DrawDirectionArrows(Scene& scene, std::span<const Pixel> run) {
    scene.surface.pen = {scene.library.Colour(kArrowColour).Argb()};
    for (std::size_t i = 1; i < run.size(); ++i)
        scene.surface.DrawArrow(run[i - 1], Between(run[i - 1], run[i]), kArrowLength, kArrowWidth,
                                CDrawSurface::HeadOnly);
}

void DrawLineLabel(Scene& scene, Pixel centre, std::string_view name, Colour border) {
    const int halfWidth = static_cast<int>(name.size()) * scene.Font(0).width / 2,
              halfHeight = scene.Font(0).height / 2;
    Canvas& canvas = scene.surface.Picture();
    canvas.pen = {border};
    canvas.brush = SolidBrush(colours::kWhite);
    canvas.Rectangle({centre.x - halfWidth - 2, centre.y - halfHeight - 2, 2 * halfWidth + 4, 2 * halfHeight + 4});
    scene.WriteText({centre.x - halfWidth + 1, centre.y - halfHeight - 1}, name, 0, colours::kBlack);
}

void DrawLineFeature(Scene& scene, const FeatureRecord& feature, const LineRules& rules) {
    const int zoom = scene.record.zoomIndex;
    const symbols::RuleAttributeGroup& nameGroup = scene.rules.Group(kNameGroup);
    const std::string_view name = rules.nameBox && nameGroup.kind == nameGroup.Text ? nameGroup.TextAt(0) : "";
    const LineSymbols symbols =
        rules.symbols ? scene.rules.SymbolsOfLine(zoom, scene.settings.presentationOption) : LineSymbols();
    const bool labelled = !name.empty() || std::any_of(symbols.begin(), symbols.end(),
                                                       [](const LineSymbol& symbol) { return symbol.bitmap; });

    ShapeReader shape(scene.record, feature);
    for (auto run = scene.NextRun(shape); !run.empty(); run = scene.NextRun(shape)) {
        if (!shape.IsHidden())
            for (const symbols::LineRuleResult& line : rules.Lines()) scene.DrawStyledPolyline(run, line);
        if (rules.arrows && zoom < kFirstZoomWithoutArrows) DrawDirectionArrows(scene, run);
        const std::optional<Pixel> middle = labelled ? FindLabelPoint(run) : std::nullopt;
        if (!middle) continue;
        const Pixel at = scene.transform.FlipRow(*middle);
        for (const LineSymbol& symbol : symbols)
            if (symbol.bitmap)
                TransparentBlit(scene.surface.Picture(), {at.x + symbol.offset.x, at.y + symbol.offset.y},
                                *symbol.bitmap, scene.transparent);
        if (!name.empty()) DrawLineLabel(scene, at, name, rules.results[0].colour.Argb());
    }
}

}  // namespace

void DrawLineLayer(Scene& scene, const LayerRecord& layer) {
    FeatureReader reader = scene.ReadLayer(layer);
    while (const FeatureRecord* feature = reader.NextLayerFeature()) {
        scene.rules.FillRuleAttributeGroups(*feature);
        const LineRules rules = scene.rules.Line(scene.record.zoomIndex, scene.settings.presentationOption);
        if (rules.count > 0) DrawLineFeature(scene, *feature, rules);
    }
}

}  // namespace zarvo::engine
