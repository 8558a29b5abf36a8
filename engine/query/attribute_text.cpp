#include "engine/query/attribute_text.h"

#include <charconv>

namespace zarvo::engine {
namespace {

/// By `catalogue::Unit`.
constexpr const char* kUnitNames[] = {"",     "Minutes",        "Meters", "Feets", "Fathoms", "Degrees",
                                      "",     "Nautical Miles", "Knots",  "Tonne", "Seconds", "Millimeters",
                                      "Hertz"};

/// "%5.1f" with a decimal point in every locale.
std::string NumberText(float number) {
    constexpr std::size_t kWidth = 5;
    char digits[64];
    const std::string text(digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed, 1).ptr);
    return std::string(kWidth - std::min(text.size(), kWidth), ' ') + text;
}

std::string NameOfValue(int code, int value) {
    const char* name = catalogue::GetValueName(code, value);
    return name ? name : "";
}

std::string ListText(const AttributeValue& value) {
    std::string text;
    for (const int item : value.GetList()) text += NameOfValue(value.GetCode(), item) + ';';
    if (!text.empty()) text.pop_back();
    return text;
}

std::string MissingText(const AttributeValue& value) {
    if (value.GetKind() == AttributeValue::Text) return "Data not available";
    if (value.GetState() == AttributeValue::NotSet) return "Not Set";
    return value.GetKind() == AttributeValue::Number ? "  Unknown" : "Unknown";
}

std::string ValueText(const PickedFeature& feature, const AttributeValue& value) {
    const AttributeValue::Kind kind = value.GetKind();
    if (kind == AttributeValue::TextId) return feature.TextOf(value);
    if (kind == AttributeValue::TwoByteCode || kind == AttributeValue::DisplayControl) return {};
    if (!value.IsValid()) return MissingText(value);
    const char* unit = kUnitNames[static_cast<int>(value.GetUnit())];
    switch (kind) {
        case AttributeValue::Number: return NumberText(*value.GetFloat()) + "  " + unit;
        case AttributeValue::Signed: return std::to_string(*value.GetSigned()) + unit;
        case AttributeValue::Unsigned: return std::to_string(*value.GetUnsigned()) + unit;
        case AttributeValue::Enumeration: return NameOfValue(value.GetCode(), *value.GetEnum()) + unit;
        case AttributeValue::List: return ListText(value) + unit;
        default: return feature.TextOf(value) + unit;
    }
}

}  // namespace

AttributeLine DescribeAttribute(const PickedFeature& feature, const AttributeValue& value, const Vocabulary& words) {
    if (value.GetCode() == attr::uniqid) return {};
    return {words.AttributeName(value.GetCode()), ValueText(feature, value)};
}

}  // namespace zarvo::engine
