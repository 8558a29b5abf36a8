// The look-ups for points: lights, all other classes, directory icons and outdoor symbols. The first matching row wins.
#include <string.h>

#include "symbols/library/presentation.h"

namespace zarvo::symbols {
namespace {

using Groups = std::span<const RuleAttributeGroup, kRuleGroupCount>;

constexpr int kLightClass = 71;
constexpr int kOrientation = 110, kFirstLimit = 122, kSecondLimit = 123, kNominalRange = 142;

enum RangeClass { kMajorLight = 1, kMinorLight = 2, kStarLight = 3 };
constexpr double kMajorRange = 15;

struct SectorPens {
    int number, arcStyle;
    std::uint16_t arcWidth;
    int legColour, legStyle;
    std::uint16_t legWidth;
};
// Matched by number with a rule's penPair. Pair 1 gives a solid arc 3 wide, pair 2 a dotted one 1
// wide, and any other number the default, solid and 2 wide.
constexpr SectorPens kSectorPens[] = {{1, 0, 3, 0, 0, 1}, {2, 1, 1, 0, 0, 1}};
constexpr SectorPens kDefaultSectorPens{0, 0, 2, 0, 0, 1};

/// Texts 40016 to 40031 but one have a style: centred, in font 0, black or for the last one white.
constexpr int kUnstyledText = 40027, kWhiteText = 40031;
constexpr int kCentred = 4, kBlack = 0, kWhite = 1;
constexpr std::size_t kMaxTextCopy = 254;

// Table order is precedence: a general row placed above a special one hides it. The result points
// into the constant table, so it outlives the span.
template <class Row, class Test>
const Row* FirstRow(std::span<const Row> rows, int zoom, Test test) {
    const auto found = std::ranges::find_if(rows, [&](const Row& row) { return row.zoom.Holds(zoom) && test(row); });
    return found == rows.end() ? nullptr : &*found;
}

const RuleAttributeGroup* GroupWithCode(Groups groups, int code) {
    const auto found = std::ranges::find(groups, code, &RuleAttributeGroup::code);
    return found == groups.end() ? nullptr : &*found;
}

/// `kAny` without a value. An attribute that the object lacks arrives as an integer, whatever its own kind.
double NumberOf(const RuleAttributeGroup* group) {
    if (!group) return kAny;
    return group->kind == RuleAttributeGroup::Number ? group->NumberAt(0) : group->IntegerAt(0);
}

// A list means more than one value. The callers then give up matching by value and accept just the
// rows that are open throughout.
bool HasList(std::span<const RuleAttributeGroup> groups) {
    return std::ranges::any_of(groups, [](const RuleAttributeGroup& group) { return group.count > 1; });
}

// A number without artwork is kept, with its anchor at 0, 0. Leaving out textId clears the label
// number of an earlier use.
void SetBitmap(PointSymbolRecord& symbol, int bitmap, int textId = 0) {
    const Artwork* artwork = FindArtwork(bitmap);
    symbol.bitmap = bitmap;
    symbol.anchorX = artwork ? artwork->anchorX : 0;
    symbol.anchorY = artwork ? artwork->anchorY : 0;
    symbol.textId = textId;
}

// A result of kAny fits only the rows that leave the range open. Star presentation overrides the
// range; a light whose range has no value counts as major, as does one of exactly 15.
int RangeClassOf(Groups groups) {
    const RuleAttributeGroup* group = GroupWithCode(groups, kNominalRange);
    if (!group || !kSet.international) return kAny;
    if (ThePresentation().starLights != 0) return kStarLight;
    const double range = NumberOf(group);
    return range == kAny || range >= kMajorRange ? kMajorLight : kMinorLight;
}

LightSectorRecord MakeSector(const LightRule& rule, double limit1, double limit2) {
    const auto found = std::ranges::find(kSectorPens, rule.penPair, &SectorPens::number);
    const SectorPens& pens = found == std::end(kSectorPens) ? kDefaultSectorPens : *found;
    return {1,      ColourAt(rule.sectorColour), PenOf(pens.arcStyle), pens.arcWidth, limit1,
            limit2, ColourAt(pens.legColour),    PenOf(pens.legStyle), pens.legWidth};
}

bool FindLight(int key, Groups groups, PointSymbolRecord& symbol, LightSectorRecord& sector, int zoom) {
    const double limit1 = NumberOf(GroupWithCode(groups, kFirstLimit));
    const double limit2 = NumberOf(GroupWithCode(groups, kSecondLimit));
    // A missing limit is kAny, -65536, and so fails the test against 0: a sector needs both
    // bearings. The flag also picks the rule table below.
    sector.hasSector = (kSet.international || ThePresentation().setupFlag == 1) && limit1 >= 0 && limit2 >= 0;

    const bool catchAll = HasList(kSet.international ? groups.subspan(1, 3) : groups.subspan(0, 4));
    const std::array values{groups[0].IntegerAt(0), groups[1].IntegerAt(0), groups[kColourGroup].IntegerAt(0)};
    const int rangeClass = RangeClassOf(groups);
    const LightRule* rule = FirstRow(sector.hasSector ? kSet.sectors : kSet.lights, zoom, [&](const LightRule& row) {
        // The range class is not asked here, unlike in the match by value, but the row's key must
        // be open too.
        if (catchAll) return IsCatchAll(row.values) && row.key == kAny;
        return PassesPlainTest(row.values, values) && (row.rangeClass == kAny || row.rangeClass == rangeClass) &&
               (row.key == kAny || row.key == ClassOf(key));
    });
    if (!rule) return false;
    SetBitmap(symbol, rule->bitmap);
    if (sector.hasSector) sector = MakeSector(*rule, limit1, limit2);
    return true;
}

// The rules hold integers only, so a number or a text counts as kPresent, whatever it says. It
// then meets rules that ask for kPresent or kAny, but not kAbsent.
PointValues ValuesOf(Groups groups) {
    PointValues values{};
    for (int i = 0; i < kColourGroup; ++i) {
        values[i] = groups[i].kind == RuleAttributeGroup::Integer ? groups[i].IntegerAt(0) : kPresent;
    }
    // Without colours only the first slot is filled; the others still hold an earlier object's.
    const RuleAttributeGroup& colours = groups[kColourGroup];
    for (int i = 0; i < kRuleColours; ++i)
        values[kColourGroup + i] = colours.IntegerAt(0) == kAny ? kAny : colours.IntegerAt(i);
    return values;
}

void SetLabel(PointSymbolRecord& symbol, Groups groups) {
    // Text numbers outside the styled range, 0 among them, leave the label fields as they were.
    if (symbol.textId < kFirstText || symbol.textId > kWhiteText || symbol.textId == kUnstyledText) return;
    symbol.styleFlag1 = symbol.styleFlag2 = 0;
    symbol.styleValue1 = symbol.styleValue2 = symbol.styleValue3 = symbol.styleValue4 = 0;
    symbol.justification = kCentred;
    symbol.font = 0;
    symbol.textColour = ColourAt(symbol.textId == kWhiteText ? kWhite : kBlack);
    // Searches from group 3 down to 0, so the last non-empty text supplies the label. The loop
    // runs only while text is null, which is why FindPoint clears it first; otherwise an earlier
    // object's pointer would stay.
    for (int i = kColourGroup - 1; i >= 0 && !symbol.text; --i) {
        if (groups[i].kind == RuleAttributeGroup::Text && groups[i].TextAt(0)[0] != '\0') {
            symbol.text = strndup(groups[i].TextAt(0), kMaxTextCopy);
        }
    }
}

bool FindPoint(int classCode, Groups groups, PointSymbolRecord& symbol, int zoom) {
    // Several colours do not make a list here, because a point rule can match three of them.
    const bool catchAll = HasList(groups.first(kColourGroup));
    const PointValues values = ValuesOf(groups);
    const PointRule* rule = FirstRow(RowsOf(kSet.points, classCode), zoom, [&](const PointRule& row) {
        return catchAll ? IsCatchAll(row.values) : PassesFullTest(row.values, values);
    });
    if (!rule) return false;
    symbol.text = nullptr;
    SetBitmap(symbol, rule->bitmap, rule->text);
    SetLabel(symbol, groups);
    const RuleAttributeGroup* orientation = GroupWithCode(groups, kOrientation);
    // A class without this attribute gets 0 in place of the -1 that GetDrawingDataPoint set.
    symbol.orientation = orientation ? static_cast<float>(NumberOf(orientation)) : 0.0f;
    return true;
}

}  // namespace

bool GetDrawingDataPoint(int classCode, int key, const RuleAttributeGroup groups[], PointSymbolRecord* symbol,
                         LightSectorRecord* sector, int zoom) {
    // Both defaults are set before a rule is tried, as FindPoint never writes to the sector and
    // FindLight never to the orientation.
    symbol->orientation = -1.0f;
    sector->hasSector = 0;
    const Groups all(groups, kRuleGroupCount);
    return ClassOf(classCode) == kLightClass ? FindLight(key, all, *symbol, *sector, zoom)
                                             : FindPoint(classCode, all, *symbol, zoom);
}

// On a miss the symbol stays untouched. On a hit text is overwritten without being freed, so the
// caller must release an earlier copy first.
bool GetDrawingBluePage(int category, PointSymbolRecord* symbol, int zoom) {
    const ServiceRule* rule =
        FirstRow(kSet.services, zoom, [category](const ServiceRule& row) { return row.category == category; });
    if (!rule) return false;
    SetBitmap(*symbol, rule->bitmap);
    symbol->text = nullptr;
    return true;
}

// A match writes the bitmap, its anchor and a zero text number; the other fields, text among them,
// keep what the caller put there.
bool GetSkiHikeBitmaps(int classCode, const RuleAttributeGroup groups[], PointSymbolRecord* symbol, int, int zoom) {
    const std::array values{groups[0].IntegerAt(0), groups[1].IntegerAt(0), groups[2].IntegerAt(0)};
    const OutdoorRule* rule = FirstRow(RowsOf(kSet.outdoor, classCode), zoom, [&values](const OutdoorRule& row) {
        return PassesPlainTest(row.values, values);
    });
    if (rule) SetBitmap(*symbol, rule->bitmap);
    return rule != nullptr;
}

}  // namespace zarvo::symbols
