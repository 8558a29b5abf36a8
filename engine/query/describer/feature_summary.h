// The valid attribute values of a group of picked features, copied out for the describer.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/drawing/features/picked_feature.h"

namespace zarvo::engine {

struct SummaryEntry {
    AttributeValue value;
    std::string text;  ///< Of a text or a text id.
};

struct SummaryObject {
    int objectClass = 0;
    std::vector<SummaryEntry> entries;

    /// Null when the object has no value for the attribute.
    const SummaryEntry* FindAttribute(int attribute) const;
    /// Of an enumeration; 0 when there is none.
    int Value(int attribute) const;
    std::span<const std::uint8_t> Colours() const;
    /// `OBJNAM` in quotation marks after a blank; empty when there is none.
    std::string QuotedName() const;
};

using FeatureSummary = std::vector<SummaryObject>;

/// Stops at 60 objects and attributes together.
FeatureSummary CollectFeatures(std::span<const PickedFeature> features);

}  // namespace zarvo::engine
