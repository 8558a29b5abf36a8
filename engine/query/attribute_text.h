// An attribute as a line of the list that describes a picked object. Callers read these texts, so their spelling and
// their blanks stay as they are. Numbers are in the chart's own unit.
#pragma once

#include <string>

#include "engine/drawing/features/picked_feature.h"
#include "engine/query/words/vocabulary.h"

namespace zarvo::engine {

struct AttributeLine {
    std::string name, value;  ///< Both empty for the feature's identifier.
};

/// The name is in the vocabulary's language; the value always in English.
AttributeLine DescribeAttribute(const PickedFeature& feature, const AttributeValue& value, const Vocabulary& words);

}  // namespace zarvo::engine
