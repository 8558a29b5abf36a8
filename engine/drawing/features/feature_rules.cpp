#include "engine/drawing/features/feature_rules.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

using symbols::kAny;
using symbols::RuleAttributeGroup;

constexpr std::uint16_t kAbsentCode = 0xFFFF;
constexpr std::size_t kLongestRuleText = 254;
constexpr std::size_t kLongestAttributeLabel = 4;
constexpr std::size_t kLongestLabel = 19;

// Values of the road and route attributes.
constexpr int kTrail = 8;
constexpr int kOneWay = 3;
constexpr int kAlpineSki = 1, kCrossCountrySki = 2, kSnowboard = 20;
constexpr int kFirstDiamondGrade = 11, kLastDiamondGrade = 13;

constexpr int kSkiPresentation = 1;
constexpr int kIndexContourInterval = 200;
constexpr int kIndexContourColour = 2;

/// The trails whose symbols the other outdoor presentations leave out.
struct TrailPresentation {
    int option;
    std::array<int, 3> trails;
    bool nameBox;
};
constexpr TrailPresentation kTrailPresentations[] = {
    {2, {3, 6, 18}, true}, {3, {8, 10, 10}, false}, {4, {7, 7, 7}, true}, {5, {4, 4, 4}, true}, {6, {5, 9, 17}, true},
};

void SetAbsent(RuleAttributeGroup& group) {
    group.count = 1;
    group.kind = RuleAttributeGroup::Integer;
    for (int slot = 0; slot < RuleAttributeGroup::kSlotCount; ++slot) group.SetInteger(slot, kAny);
}

}  // namespace

void FeatureRules::FillRuleAttributeGroups(const FeatureRecord& feature) {
    objectClass_ = feature.objectClass;
    const bool known = library_.GetAttributesIdForFeature(objectClass_, groups_.data());
    std::array<int, symbols::kRuleGroupCount> wanted{};
    int left = 0;
    for (std::size_t i = 0; i < groups_.size(); ++i) {
        wanted[i] = known ? groups_[i].code : 0;
        left += wanted[i] != 0;
        groups_[i].code = kAbsentCode;
        SetAbsent(groups_[i]);
    }

    // Of two groups with one code, the second takes the feature's second attribute of that code.
    AttributeReader reader(feature);
    AttributeValue value;
    for (int code = 0; left > 0 && (code = reader.NextCode()) != 0;) {
        const auto found = std::find(wanted.begin(), wanted.end(), code);
        if (found == wanted.end() || !reader.Read(value)) continue;
        FillGroup(groups_[found - wanted.begin()], feature, value);
        *found = 0;
        --left;
    }
}

void FeatureRules::FillGroup(RuleAttributeGroup& group, const FeatureRecord& feature, const AttributeValue& value) {
    group.code = static_cast<std::uint16_t>(value.GetCode());
    switch (value.GetKind()) {
        case AttributeValue::Number:
            group.kind = RuleAttributeGroup::Number;
            return group.SetNumber(0, value.GetFloat().value_or(kAny));
        case AttributeValue::Signed: return group.SetInteger(0, value.GetSigned().value_or(kAny));
        case AttributeValue::Unsigned:
            return group.SetInteger(0, static_cast<std::int32_t>(value.GetUnsigned().value_or(kAny)));
        case AttributeValue::Enumeration: return group.SetInteger(0, value.GetEnum().value_or(kAny));
        case AttributeValue::List:
            if (!value.IsValid()) return;
            group.count = static_cast<std::uint16_t>(std::min<std::size_t>(value.GetList().size(), group.kSlotCount));
            for (int slot = 0; slot < group.count; ++slot) group.SetInteger(slot, value.GetList()[slot]);
            return;
        case AttributeValue::Text:
        case AttributeValue::TextId:
            group.kind = RuleAttributeGroup::Text;
            ReadAttributeText(feature, value, text_);
            group.slots[0][text_.copy(group.slots[0], kLongestRuleText)] = '\0';
            return;
        default: throw PelagrimException(9753, "Fatal Error - Unexpected Attribute Type Encountered");
    }
}

bool FeatureRules::HasOrientation() const {
    return std::any_of(groups_.begin(), groups_.end(), [](const RuleAttributeGroup& group) {
        return group.code == attr::ORIENT && group.NumberAt(0) >= 0;
    });
}

std::optional<PointRule> FeatureRules::Point(int leaderClass, int zoom, symbols::LightSectorRecord* sector) const {
    PointRule rule;
    symbols::LightSectorRecord found;
    const bool hasRule =
        library_.GetDrawingDataPoint(objectClass_, leaderClass, groups_.data(), &rule.symbol, &found, zoom);
    if (sector) *sector = found;
    const std::unique_ptr<char, decltype(&std::free)> text(std::exchange(rule.symbol.text, nullptr), &std::free);
    if (!hasRule) return std::nullopt;
    if (rule.symbol.textId == 0) return rule;
    if (text)
        rule.label = std::string_view(text.get()).substr(0, kLongestAttributeLabel);
    else if (const char* own = library_.Krelo2ssLoadString(rule.symbol.textId))
        rule.label = std::string_view(own).substr(0, kLongestLabel);
    return rule;
}

LineRules FeatureRules::Line(int zoom, int presentationOption) const {
    LineRules rules;
    int symbolsOn = 1;
    const int count = library_.GetDrawingDataLine(objectClass_, groups_.data(), rules.results.data(), zoom,
                                                  presentationOption, &symbolsOn);
    rules.count = std::clamp(count, 0, symbols::kMaxLineResults);
    rules.symbols = symbolsOn != 0;
    if (rules.count > 0) ApplyPresentation(presentationOption, rules);
    return rules;
}

void FeatureRules::ApplyPresentation(int option, LineRules& rules) const {
    if (objectClass_ == cls::LNDELV && groups_[0].kind == RuleAttributeGroup::Number) {
        if (static_cast<std::int64_t>(groups_[0].NumberAt(0)) % kIndexContourInterval == 0)
            rules.results[0].colour = library_.Colour(kIndexContourColour);
    } else if (objectClass_ == cls::RCRTCL) {
        if (option == kSkiPresentation) ApplySkiTrails(0, 1, rules);
    } else if (objectClass_ == cls::roaedg && groups_[0].IntegerAt(0) == kTrail) {
        if (option == kSkiPresentation) ApplySkiTrails(1, 3, rules);
        for (const TrailPresentation& each : kTrailPresentations) {
            if (each.option != option || !std::count(each.trails.begin(), each.trails.end(), groups_[1].IntegerAt(0)))
                continue;
            rules.symbols = false;
            rules.nameBox = each.nameBox;
        }
    }
}

/// The hardest pistes get their symbols; on a road the others get their name.
void FeatureRules::ApplySkiTrails(int trailGroup, int gradeGroup, LineRules& rules) const {
    const bool road = objectClass_ == cls::roaedg;
    for (int i = 0; i < groups_[trailGroup].count; ++i) {
        const int trail = groups_[trailGroup].IntegerAt(i), grade = groups_[gradeGroup].IntegerAt(i);
        if (trail != kAlpineSki && trail != kSnowboard && !(road && trail == kCrossCountrySki)) continue;
        rules.arrows = groups_[2].IntegerAt(0) == kOneWay;
        rules.symbols = grade >= kFirstDiamondGrade && grade <= kLastDiamondGrade;
        rules.nameBox = road && !rules.symbols;
    }
}

LineSymbols FeatureRules::SymbolsOfLine(int zoom, int presentationOption) {
    LineSymbols found;
    if (!library_.GetSkiHikeBitmaps) return found;
    const int count = std::min<int>(groups_[1].count, found.size());
    RuleAttributeGroup& trails = groups_[objectClass_ == cls::RCRTCL ? 0 : 1];
    const int firstTrail = trails.IntegerAt(0);
    for (int i = 0; i < count; ++i) {
        if (i > 0 && (objectClass_ == cls::RCRTCL || objectClass_ == cls::roaedg))
            trails.SetInteger(0, trails.IntegerAt(i));
        symbols::PointSymbolRecord symbol;
        if (!library_.GetSkiHikeBitmaps(objectClass_, groups_.data(), &symbol, presentationOption, zoom)) continue;
        const symbols::SymbolBitmap* bitmap = library_.Bitmap(symbol.bitmap);
        if (!bitmap) continue;
        // One symbol stands on its anchor; several share the four quarters round the point.
        found[i] = {bitmap, count == 1 ? Pixel{-symbol.anchorX, -symbol.anchorY}
                                       : Pixel{i % 2 == 0 ? -bitmap->width : 0, i < 2 ? -bitmap->height : 0}};
    }
    trails.SetInteger(0, firstTrail);
    return found;
}

std::optional<AreaRule> FeatureRules::Area() const {
    AreaRule rule;
    rule.area.colour = {255, 255, 255};  // For a fill that names no colour.
    if (!library_.GetDrawingDataArea(objectClass_, groups_.data(), &rule.area, &rule.outline)) return std::nullopt;
    rule.area.patternCount = std::clamp(rule.area.patternCount, 0, symbols::kMaxAreaPatterns);
    return rule;
}

std::optional<symbols::SymbolBitmap> FeatureRules::LoadAreaPattern(const symbols::AreaRuleResult& area,
                                                                   std::uint32_t transparent) {
    pattern_.pixels.clear();
    for (const int number : std::span(area.patterns, area.patternCount)) {
        const symbols::SymbolBitmap* layer = library_.Bitmap(number);
        if (!layer || layer->width < 1 || layer->height < 1) return std::nullopt;
        if (area.patternCount == 1) return *layer;
        OverlayBitmaps(pattern_, *layer, transparent);
    }
    return pattern_.pixels.empty() ? std::nullopt : std::optional(pattern_.View());
}

}  // namespace zarvo::engine
