// The look-ups for lines and areas. Both try every combination of the values of groups 1 to 5.
#include "symbols/library/presentation.h"

namespace zarvo::symbols {
namespace {

/// Calls `visit` with each combination, group 5 turning fastest, until it returns false. A group of numbers or
/// texts gives `notInteger`.
template <std::size_t Group = 0, class Visit>
bool ForCombinations(const RuleAttributeGroup groups[], int notInteger, Visit visit, ShapeValues values = {}) {
    if constexpr (Group == std::tuple_size_v<ShapeValues>) {
        return visit(values);
    } else {
        const RuleAttributeGroup& group = groups[Group];
        for (int slot = 0; slot < group.count && slot < RuleAttributeGroup::kSlotCount; ++slot) {
            values[Group] = group.kind == RuleAttributeGroup::Integer ? group.IntegerAt(slot) : notInteger;
            if (!ForCombinations<Group + 1>(groups, notInteger, visit, values)) return false;
        }
        return true;
    }
}

struct LineResults {
    LineRuleResult* results;
    int count = 0;

    void Add(const LineRule& rule) {
        if (count < kMaxLineResults)
            results[count++] = {ColourAt(rule.colour), static_cast<std::uint16_t>(rule.width), PenOf(rule.pen)};
    }
};

/// Consecutive matching rows draw together; rows made for the key replace the defaults.
void FindInternationalLines(std::span<const LineRule> rules, const RuleAttributeGroup groups[], LineResults& lines,
                            int zoom, int key, int* status) {
    bool keyed = false;
    ForCombinations(groups, kPresent, [&](const ShapeValues& values) {
        for (const LineRule& rule : rules) {
            const bool keyFits = rule.key == kAny ? !keyed : rule.key == key;
            if (!keyFits || !rule.zoom.Holds(zoom) || !PassesFullTest(rule.values, values)) {
                if (keyed) return false;
                if (lines.count > 0) break;
                continue;
            }
            if (!keyed && rule.key != kAny) {
                keyed = true;
                lines.count = 0;
                *status = 0;
            }
            lines.Add(rule);
        }
        return true;
    });
}

/// Every matching row draws; a catch-all row only when nothing has before it.
void FindUsLines(std::span<const LineRule> rules, const RuleAttributeGroup groups[], LineResults& lines) {
    ForCombinations(groups, kAny, [&](const ShapeValues& values) {
        for (const LineRule& rule : rules) {
            if (!PassesPlainTest(rule.values, values)) continue;
            if (IsCatchAll(rule.values) && lines.count > 0) return false;
            lines.Add(rule);
        }
        return true;
    });
}

/// True when the rule is the last one for this combination of values.
bool Apply(const AreaRule& rule, AreaRuleResult& area, LineRuleResult& outline) {
    if (rule.fill > 0) area.fill = 1;
    if (rule.fillColour != kAny) area.colour = ColourAt(rule.fillColour);
    if (rule.pattern != 0 && area.patternCount < kMaxAreaPatterns) area.patterns[area.patternCount++] = rule.pattern;
    if (rule.outlineColour == kAny) return rule.pattern == 0 && rule.fill == 1;
    area.outline = 1;
    outline = {ColourAt(rule.outlineColour), 1, PenOf(rule.outlinePen)};
    return true;
}

}  // namespace

int GetDrawingDataLine(int classCode, const RuleAttributeGroup groups[], LineRuleResult results[], int zoom, int key,
                       int* status) {
    const auto rules = RowsOf(kSet.lines, classCode);
    LineResults lines{results};
    if (kSet.international) {
        FindInternationalLines(rules, groups, lines, zoom, key, status);
    } else {
        FindUsLines(rules, groups, lines);
    }
    return lines.count;
}

bool GetDrawingDataArea(int classCode, const RuleAttributeGroup groups[], AreaRuleResult* area,
                        LineRuleResult* outline) {
    area->fill = area->outline = 0;
    area->patternCount = 0;
    const auto rules = RowsOf(kSet.areas, classCode);
    bool matched = false;
    ForCombinations(groups, kAny, [&](const ShapeValues& values) {
        for (const AreaRule& rule : rules) {
            if (!PassesPlainTest(rule.values, values)) continue;
            matched = true;
            if (Apply(rule, *area, *outline)) break;
        }
        return true;
    });
    return matched;
}

}  // namespace zarvo::symbols
