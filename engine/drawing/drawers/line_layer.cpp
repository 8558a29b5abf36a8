#include "engine/drawing/drawers/line_layer.h"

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

}  // namespace

void LineLayer::DrawDirectionArrows(std::span<const Pixel> run) {
    scene_.surface.pen = {scene_.library.Colour(kArrowColour).Argb()};
    for (std::size_t i = 1; i < run.size(); ++i)
        scene_.surface.DrawArrow(run[i - 1], Between(run[i - 1], run[i]), kArrowLength, kArrowWidth,
                                 DrawSurface::HeadOnly);
}

void LineLayer::DrawLineSymbol(const LineSymbol& symbol, Pixel at) {
    if (symbol.bitmap)
        TransparentBlitToDC(scene_.surface.Picture(), {at.x + symbol.offset.x, at.y + symbol.offset.y}, *symbol.bitmap,
                            scene_.transparent);
}

void LineLayer::DrawLineLabel(Pixel centre, std::string_view name, Colour border) {
    const int halfWidth = static_cast<int>(name.size()) * scene_.Font(symbols::kNormalFont).width / 2,
              halfHeight = scene_.Font(symbols::kNormalFont).height / 2;
    Canvas& canvas = scene_.surface.Picture();
    canvas.pen = {border};
    canvas.brush = SolidBrush(colours::kWhite);
    canvas.Rectangle({centre.x - halfWidth - 2, centre.y - halfHeight - 2, 2 * halfWidth + 4, 2 * halfHeight + 4});
    scene_.WriteText({centre.x - halfWidth + 1, centre.y - halfHeight - 1}, name, symbols::kNormalFont,
                     colours::kBlack);
}

void LineLayer::DrawFeature(const FeatureRecord& feature, const LineRules& rules) {
    const int zoom = scene_.record.zoomIndex;
    const symbols::RuleAttributeGroup& nameGroup = scene_.rules.Group(kNameGroup);
    const std::string_view name = rules.nameBox && nameGroup.kind == nameGroup.Text ? nameGroup.TextAt(0) : "";
    const LineSymbols symbols =
        rules.symbols ? scene_.rules.SymbolsOfLine(zoom, scene_.settings.presentationOption) : LineSymbols();
    const bool labelled = !name.empty() || std::any_of(symbols.begin(), symbols.end(),
                                                       [](const LineSymbol& symbol) { return symbol.bitmap; });

    ShapeReader shape(scene_.record, feature);
    for (auto run = scene_.NextRun(shape); !run.empty(); run = scene_.NextRun(shape)) {
        if (!shape.IsHidden())
            for (const symbols::LineRuleResult& line : rules.Lines()) scene_.DrawStyledPolyline(feature, run, line);
        if (rules.arrows && zoom < kFirstZoomWithoutArrows) DrawDirectionArrows(run);
        const std::optional<Pixel> middle = labelled ? FindLabelPoint(run) : std::nullopt;
        if (!middle) continue;
        const Pixel at = scene_.transform.FlipRow(*middle);
        for (const LineSymbol& symbol : symbols) DrawLineSymbol(symbol, at);
        if (!name.empty()) DrawLineLabel(at, name, rules.results[0].colour.Argb());
    }
}

void LineLayer::Draw() {
    while (const FeatureRecord* feature = NextFeature()) {
        scene_.rules.FillRuleAttributeGroups(*feature);
        const LineRules rules = scene_.rules.Line(scene_.record.zoomIndex, scene_.settings.presentationOption);
        if (rules.count > 0) DrawFeature(*feature, rules);
    }
}

}  // namespace zarvo::engine
