#include "engine/drawing/drawers/point_layer.h"

#include "engine/core/errors.h"
#include "engine/drawing/drawers/light_sectors.h"
#include "engine/drawing/drawers/soundings.h"

namespace zarvo::engine {
namespace {

constexpr int kLastZoomWithRedTexts = 4;

/// False when the text feature has no value there. A layer without the attribute is given up.
bool FindTextAttribute(const FeatureRecord& feature, int code, AttributeValue& value) {
    const Status result = FindFeatureAttribute(feature, code, value);
    const bool name = code == attr::OBJNAM;
    if (result == status::kAttributeNotPresent)
        throw PelagrimException(name ? 8701 : 8702, "Internal Warning  - Attribute Not Present");
    if (result == status::kAttributeWithoutSize)
        throw PelagrimException(name ? 9745 : 9749, "Internal Error - No Size Details For The Attribute");
    return result == status::kOk;
}

}  // namespace

void PointLayer::Draw() {
    if (GetLayerKind() == layercode::kAids) return DrawChainedGroups();
    while (const FeatureRecord* feature = NextFeature()) {
        if (GetLayerKind() == layercode::kTexts)
            DrawTextFeature(*feature);
        else if (GetLayerKind() == layercode::kSoundings)
            DrawSounding(scene_, *feature, TextColour());
        else
            DrawPointSymbols({feature, 1});
    }
}

void PointLayer::DrawChainedGroups() {
    std::array<FeatureRecord, kLargestGroup> group;
    std::size_t count = 0;
    while (const FeatureRecord* feature = NextFeature()) {
        group[count++] = *feature;
        if (!feature->chained || count == kLargestGroup) DrawPointSymbols({group.data(), std::exchange(count, 0)});
    }
}

void PointLayer::DrawPointSymbols(std::span<const FeatureRecord> group, Pixel offset) {
    const auto placeOf = [&](const FeatureRecord& feature) {
        const Pixel at = scene_.transform.Apply(feature.pixel);
        return Pixel{at.x + offset.x, at.y + offset.y};
    };
    std::size_t sectorCount = 0;
    Pixel at = placeOf(group.front());
    for (const FeatureRecord& feature : group) {
        if (feature.objectClass == cls::DISMAR && scene_.settings.presentationOption != 0) continue;
        scene_.rules.FillRuleAttributeGroups(feature);
        std::optional<PointRule> rule =
            scene_.rules.Point(group.front().objectClass, scene_.record.zoomIndex, &sectors_[sectorCount]);
        sectorCount += sectors_[sectorCount].hasSector != 0 && sectors_[sectorCount].arcWidth != 0;
        if (!rule) continue;

        // These two point in a compass direction, so they turn with the chart.
        float& orientation = rule->symbol.orientation;
        if ((feature.objectClass == cls::panpho && orientation >= 0) ||
            (feature.objectClass == cls::RDOCAL && scene_.rules.HasOrientation()))
            orientation =
                static_cast<float>(NormalizeAngle360(static_cast<double>(orientation) - scene_.settings.rotation));
        at = placeOf(feature);
        scene_.DrawPointSymbol(rule->symbol, at);
        DrawLabelText(*rule, at);
    }
    if (sectorCount > 0 && scene_.settings.lightSectors != 0)
        DrawLightSectors(scene_.surface.Picture(), scene_.transform.FlipRow(at), {sectors_.data(), sectorCount},
                         scene_.settings.rotation);
}

void PointLayer::DrawLabelText(const PointRule& rule, Pixel at) {
    if (rule.label.empty() || rule.label.front() == ' ') return;
    const symbols::PointSymbolRecord& style = rule.symbol;
    const Pixel topLeft = scene_.PlaceText(at, rule.label.size(), style.justification, style.font);
    scene_.WriteText(scene_.transform.FlipRow(topLeft), rule.label, style.font, style.textColour.Argb());
}

void PointLayer::DrawTextFeature(const FeatureRecord& feature) {
    AttributeValue value;
    scene_.name.clear();
    if (FindTextAttribute(feature, attr::OBJNAM, value))
        feature.file->texts.LookUpText(value.GetTextId().value_or(0), scene_.name);
    if (!FindTextAttribute(feature, attr::dspcnt, value)) return;
    // An over-zoomed cell keeps the entry of its own scale.
    const MapRecord& record = scene_.record;
    const std::optional<DisplayControlEntry> entry =
        value.GetDisplayControl(feature.maxZoom - record.zoomIndex + std::min(record.levelOffset, 0));
    if (!entry) return;

    Colour colour = TextColour();
    if (layer_.objectClass == cls::roaedg) {
        const ChartFont& font = scene_.Font(symbols::kNormalFont);
        DrawPointSymbols({&feature, 1}, {static_cast<int>(scene_.name.size()) * font.width / 2 + entry->offset.x,
                                         font.height / 2 + entry->offset.y});
        const std::optional<PointRule> rule = scene_.rules.Point(feature.objectClass, record.zoomIndex);
        colour = rule ? rule->symbol.textColour.Argb() : colours::kBlack;
    }
    if (!entry->hidden) DrawPlacedText(feature, *entry, colour);
}

void PointLayer::DrawPlacedText(const FeatureRecord& feature, const DisplayControlEntry& entry, Colour colour) {
    const Pixel at = scene_.transform.Apply(feature.pixel);
    const Pixel topLeft = scene_.PlaceText({at.x + entry.offset.x, at.y + entry.offset.y}, scene_.name.size(),
                                           entry.justification, entry.font);
    scene_.WriteText(scene_.transform.FlipRow(topLeft), scene_.name, entry.font, colour);
}

Colour PointLayer::TextColour() const {
    const bool onPicture =
        scene_.settings.unitMode == UnitMode::PicturesOverAreas && scene_.record.zoomIndex <= kLastZoomWithRedTexts;
    return onPicture ? colours::kRed : colours::kBlack;
}

}  // namespace zarvo::engine
