// Asks the symbol library how a feature looks: fills the attribute groups that select its rules, and looks them up.
// The drawers and the symbol pictures share it, so both show the same.
#pragma once

#include <array>
#include <optional>
#include <string>

#include "engine/drawing/features/attributes.h"
#include "engine/drawing/raster/bitmaps.h"
#include "engine/drawing/symbol_library.h"

namespace zarvo::engine {

struct PointRule {
    symbols::PointSymbolRecord symbol;  ///< Without its `text`.
    std::string label;                  ///< Empty for none.
};

struct LineRules {
    std::array<symbols::LineRuleResult, symbols::kMaxLineResults> results;
    int count = 0;
    bool symbols = true, nameBox = false, arrows = false;  ///< What goes with the line.

    std::span<const symbols::LineRuleResult> Lines() const { return std::span(results).first(count); }
};

/// A trail's symbol with its top left corner, seen from the line's middle with rows downward.
struct LineSymbol {
    const symbols::SymbolBitmap* bitmap = nullptr;
    Pixel offset;
};
using LineSymbols = std::array<LineSymbol, 4>;

struct AreaRule {
    symbols::AreaRuleResult area;
    symbols::LineRuleResult outline;
};

class FeatureRules {
public:
    explicit FeatureRules(const SymbolLibrary& library) : library_(library) {}

    /// Reads the selecting attributes of a feature, for the lookups below. What it lacks is `symbols::kAny`.
    void FillRuleAttributeGroups(const FeatureRecord& feature);
    const symbols::RuleAttributeGroup& Group(int index) const { return groups_[index]; }
    /// Whether the feature has a selecting `ORIENT` with a value.
    bool HasOrientation() const;

    /// `leaderClass` is the class of the first feature of the chained group. A light may have a sector without a rule.
    std::optional<PointRule> Point(int leaderClass, int zoom, symbols::LightSectorRecord* sector = nullptr) const;
    LineRules Line(int zoom, int presentationOption) const;
    /// Up to four; the unused ones have no bitmap.
    LineSymbols SymbolsOfLine(int zoom, int presentationOption);
    std::optional<AreaRule> Area() const;
    /// The rule's patterns laid over each other. Nothing when it has none, or one of them is missing.
    std::optional<symbols::SymbolBitmap> LoadAreaPattern(const symbols::AreaRuleResult& area,
                                                         std::uint32_t transparent);

private:
    void FillGroup(symbols::RuleAttributeGroup& group, const FeatureRecord& feature, const AttributeValue& value);
    void ApplyPresentation(int option, LineRules& rules) const;
    void ApplySkiTrails(int trailGroup, int gradeGroup, LineRules& rules) const;

    const SymbolLibrary& library_;
    int objectClass_ = 0;
    std::array<symbols::RuleAttributeGroup, symbols::kRuleGroupCount> groups_{};
    std::string text_;
    OwnBitmap pattern_;
};

}  // namespace zarvo::engine
