// The text of one object, by its class: which attribute stands in for the class's name, and which follow in brackets.
#include "engine/query/describer/describer.h"

namespace zarvo::engine {
namespace {

using namespace attr;
using catalogue::Unit;

struct ClassAttribute {
    int objectClass, attribute;
};

// clang-format off
/// The category is written in place of the class's name.
constexpr ClassAttribute kCategoryFirst[] = {
    {cls::AIRARE, CATAIR}, {cls::BUAARE, CATBUA}, {cls::CONVYR, CATCON}, {cls::DAMCON, CATDAM}, {cls::DISMAR, CATDIS},
    {cls::DMPGRD, CATDPG}, {cls::FSHFAC, CATFIF}, {cls::GATCON, CATGAT}, {cls::HRBFAC, CATHAF}, {cls::HULKES, CATHLK},
    {cls::ICEARE, CATICE}, {cls::LNDMRK, CATLMK}, {cls::MORFAC, CATMOR}, {cls::OFSPLF, CATOFP}, {cls::PRDARE, CATPRA},
    {cls::PYLONS, CATPYL}, {cls::RADSTA, CATRAS}, {cls::RSCSTA, CATRSC}, {cls::RTPBCN, CATRTB}, {cls::RUNWAY, CATRUN},
    {cls::SILTNK, CATSIL}, {cls::SISTAT, CATSIT}, {cls::SISTAW, CATSIW}, {cls::SMCFAC, CATSCF}, {cls::rutmrk, catmrk},
};

constexpr ClassAttribute kCategoryInBrackets[] = {
    {cls::ACHBRT, CATACH}, {cls::ADMARE, JRSDTN}, {cls::BUISGL, FUNCTN}, {cls::CANALS, CATCAN}, {cls::CBLARE, RESTRN},
    {cls::CHKPNT, CATCHP}, {cls::COALNE, CATCOA}, {cls::CRANES, CATCRN}, {cls::CTRPNT, CATCTR}, {cls::DOCARE, CATDOC},
    {cls::FAIRWY, RESTRN}, {cls::ICNARE, RESTRN}, {cls::ISTZNE, RESTRN}, {cls::LNDMRK, FUNCTN}, {cls::LNDRGN, CATLND},
    {cls::NAVLNE, CATNAV}, {cls::OILBAR, CATOLB}, {cls::PILBOP, CATPIL}, {cls::PILPNT, CATPLE}, {cls::PIPARE, RESTRN},
    {cls::PRCARE, RESTRN}, {cls::RDOSTA, CALSGN}, {cls::SBDARE, NATSUR}, {cls::SEAARE, CATSEA}, {cls::SLCONS, CATSLC},
    {cls::SLOGRD, CATSLO}, {cls::SLOTOP, CATSLO}, {cls::SPLARE, RESTRN}, {cls::TS_FEB, CAT_TS}, {cls::TSSCRS, RESTRN},
    {cls::TSSLPT, RESTRN}, {cls::TSSRON, RESTRN}, {cls::VEGATN, CATVEG}, {cls::WATTUR, CATWAT}, {cls::WEDKLP, CATWED},
};

/// The restriction stands in brackets, and the category behind it.
constexpr ClassAttribute kRestrictedAreas[] = {
    {cls::ACHARE, CATACH}, {cls::MARCUL, CATMFA}, {cls::MIPARE, CATMPA}, {cls::OSPARE, CATPRA}, {cls::RESARE, CATREA},
};

/// By `catalogue::Unit`.
constexpr const char* kUnitTexts[] = {"", "'", "m", "ft", "fms", "\xB0", "", "NM", "kt", "t", "s", "mm", "Hz"};
// clang-format on

/// From metres, feet and fathoms (rows) to the same (columns).
constexpr float kLengthFactors[3][3] = {{1, 3.28084f, 0.54702f}, {0.3048f, 1, 0.16667f}, {1.8288f, 6, 1}};

constexpr int kTrail = 8;
constexpr int kAlwaysUnderWater = 3, kAwash = 5;
/// The attribute whose name is the word for a route.
constexpr int kRouteWord = onsnos;

/// 0 when the table lacks the class.
int AttributeFor(std::span<const ClassAttribute> table, int objectClass) {
    for (const ClassAttribute& row : table)
        if (row.objectClass == objectClass) return row.attribute;
    return 0;
}

std::string LowerFirst(std::string text) {
    if (text[0] >= 'A' && text[0] <= 'Z') text[0] += 'a' - 'A';
    return text;
}

std::string InBrackets(const std::string& details) { return details.empty() ? details : " (" + details + ')'; }

}  // namespace

std::string FeatureDescriber::DescribeObject(const SummaryObject& object) const {
    const int objectClass = object.objectClass;
    if (std::string phrase = composer_.Compose(object); !phrase.empty()) return phrase;
    if (objectClass >= cls::M_ACCY && objectClass <= cls::M_VDAT) return {};
    if (objectClass == cls::psgiio) return DescribeService(object);
    if (objectClass == cls::RCRTCL) return words_.AttributeName(kRouteWord) + object.QuotedName();
    if (objectClass == cls::UWTROC) {
        const bool told = object.Value(WATLEV) >= kAlwaysUnderWater && object.Value(WATLEV) <= kAwash;
        return words_.GetValueWord(valueitem::Rocks) + (told ? InBrackets(FormatEntryValue(object, WATLEV)) : "");
    }
    const bool trail = objectClass == cls::roaedg && object.Value(catroa) == kTrail;
    const std::string category = FormatEntryValue(object, trail ? onstrt : AttributeFor(kCategoryFirst, objectClass));
    return (category.empty() ? words_.ClassName(objectClass) : category) + object.QuotedName() +
           InBrackets(Details(object));
}

std::string FeatureDescriber::Details(const SummaryObject& object) const {
    // What follows the deciding attribute is told only with it.
    const auto told = [](const std::string& deciding, const std::string& further) {
        return deciding.empty() ? deciding : deciding + further;
    };
    switch (object.objectClass) {
        case cls::BRIDGE:
        case cls::CBLOHD:
        case cls::PIPOHD: return told(NamedMeasure(object, VERCLR), NamedMeasure(object, HORCLR, ", "));
        case cls::CBLSUB:
        case cls::DEPARE:
        case cls::DRGARE:
        case cls::PIPSOL: return Extent(object, DRVAL1, DRVAL2, DUNITS);
        case cls::DEPCNT: return Extent(object, VALDCO, 0, DUNITS);
        case cls::LNDELV: return Extent(object, ELEVAT, 0, HUNITS);
        case cls::SWPARE: return Extent(object, DRVAL1, 0, DUNITS);
        case cls::OBSTRN:
        case cls::WRECKS:
            return told(FormatEntryValue(object, object.objectClass == cls::WRECKS ? CATWRK : CATOBS),
                        NamedMeasure(object, VALSOU, ", ") + FormatEntryValue(object, WATLEV, ", "));
        default: break;
    }
    if (const int category = AttributeFor(kRestrictedAreas, object.objectClass))
        return told(FormatEntryValue(object, RESTRN), FormatEntryValue(object, category, ", "));
    return FormatEntryValue(object, AttributeFor(kCategoryInBrackets, object.objectClass));
}

std::string FeatureDescriber::DescribeService(const SummaryObject& service) const {
    const SummaryEntry* name = service.FindAttribute(OBJNAM);
    std::string text = (name ? name->text : "") + ' ' + FormatEntryValue(service, telnum, "", " - ");
    for (const int part : {strnam, citynm, stanam, county, NATION}) text += FormatEntryValue(service, part, "", " ");
    return text + FormatEntryValue(service, zipcde);
}

std::string FeatureDescriber::FormatEntryValue(const SummaryObject& object, int attribute, const char* before,
                                               const char* after) const {
    const SummaryEntry* entry = object.FindAttribute(attribute);
    if (!entry) return {};
    const AttributeValue& value = entry->value;
    std::string text = entry->text;
    if (value.GetEnum()) text = words_.EnumValueText(attribute, *value.GetEnum());
    if (!value.GetList().empty()) text = words_.EnumValueText(attribute, value.GetList().front());
    if (value.GetFloat()) text = ShortNumber(*value.GetFloat(), 2);
    if (value.GetSigned()) text = std::to_string(*value.GetSigned());
    if (value.GetUnsigned()) text = std::to_string(*value.GetUnsigned());
    return text.empty() ? text : before + LowerFirst(text) + after;
}

FeatureDescriber::Measure FeatureDescriber::ValueWithUnit(const SummaryEntry& entry) const {
    float value = entry.value.GetFloat().value_or(0);
    auto unit = static_cast<int>(entry.value.GetUnit());
    const int metres = static_cast<int>(Unit::Metres), wanted = static_cast<int>(depthUnit_);
    if (unit >= metres && unit <= static_cast<int>(Unit::Fathoms)) {
        value *= kLengthFactors[unit - metres][wanted];
        unit = metres + wanted;
    }
    return {ShortNumber(value, 2), kUnitTexts[unit]};
}

std::string FeatureDescriber::NamedMeasure(const SummaryObject& object, int attribute, const char* before) const {
    const SummaryEntry* entry = object.FindAttribute(attribute);
    if (!entry) return {};
    const Measure measure = ValueWithUnit(*entry);
    return before + words_.AttributeName(attribute) + ':' + measure.number + ' ' + measure.unit;
}

std::string FeatureDescriber::Extent(const SummaryObject& object, int from, int to, int units) const {
    const SummaryEntry *first = object.FindAttribute(from), *last = object.FindAttribute(to);
    if (!first) return {};
    const Measure measure = ValueWithUnit(*first);
    return measure.number + (last ? '-' + ValueWithUnit(*last).number : "") + FormatEntryValue(object, units, " ") +
           ' ' + measure.unit;
}

}  // namespace zarvo::engine
