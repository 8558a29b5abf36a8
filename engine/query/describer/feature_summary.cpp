#include "engine/query/describer/feature_summary.h"

namespace zarvo::engine {
namespace {

constexpr std::size_t kMostEntries = 60;
constexpr int kUnnamedSystemOfMarks = 11;

bool IsCollected(const AttributeValue& value, std::size_t entries) {
    if (!value.IsValid() || value.GetKind() == AttributeValue::TwoByteCode ||
        value.GetKind() == AttributeValue::DisplayControl)
        return false;
    if (value.GetCode() == attr::MARSYS && value.GetEnum() == kUnnamedSystemOfMarks) return false;
    return entries + value.GetList().size() < kMostEntries;
}

}  // namespace

const SummaryEntry* SummaryObject::FindAttribute(int attribute) const {
    for (const SummaryEntry& entry : entries)
        if (entry.value.GetCode() == attribute) return &entry;
    return nullptr;
}

int SummaryObject::Value(int attribute) const {
    const SummaryEntry* entry = FindAttribute(attribute);
    return entry ? entry->value.GetEnum().value_or(0) : 0;
}

std::span<const std::uint8_t> SummaryObject::Colours() const {
    const SummaryEntry* entry = FindAttribute(attr::COLOUR);
    return entry ? entry->value.GetList() : std::span<const std::uint8_t>();
}

std::string SummaryObject::QuotedName() const {
    const SummaryEntry* entry = FindAttribute(attr::OBJNAM);
    return entry ? " \"" + entry->text + '"' : std::string();
}

FeatureSummary CollectFeatures(std::span<const PickedFeature> features) {
    FeatureSummary summary;
    std::size_t entries = 0;
    for (const PickedFeature& feature : features) {
        if (entries++ == kMostEntries) break;
        summary.push_back({feature.GetClassCode()});
        AttributeReader attributes = feature.Attributes();
        while (const std::optional<AttributeValue> value = attributes.Next()) {
            if (!IsCollected(*value, entries)) continue;
            summary.back().entries.push_back({*value, feature.TextOf(*value)});
            ++entries;
        }
    }
    return summary;
}

}  // namespace zarvo::engine
