// Describes a group of picked features in a sentence: a structure with the lights, fog signal and topmark that it
// carries (describer.cpp), or loose objects one after another, each in the way of its class (object_texts.cpp).
#pragma once

#include "engine/drawing/display_settings.h"
#include "engine/query/describer/aid_phrases.h"

namespace zarvo::engine {

class FeatureDescriber {
public:
    /// Depths, heights and clearances are given in `depthUnit`.
    FeatureDescriber(const Vocabulary& words, DepthUnit depthUnit)
        : words_(words), composer_(words), depthUnit_(depthUnit) {}

    /// Objects are looked up by their class, so of two of one class (lights on a structure aside) the first is
    /// described twice. An unlit structure with two fog signals or two topmarks gets no text.
    std::string DescribeFeatures(std::span<const PickedFeature> features) const;

private:
    struct Measure {
        std::string number, unit;
    };

    std::string ComposePlain(const FeatureSummary& summary) const;
    std::string ComposeStructure(const FeatureSummary& summary) const;
    std::string DescribeObject(const SummaryObject& object) const;
    /// What follows the class and the name in brackets; empty for nothing.
    std::string Details(const SummaryObject& object) const;
    std::string DescribeService(const SummaryObject& service) const;
    /// The value (of a list, its first) with a small first letter, between two texts; empty when there is none.
    std::string FormatEntryValue(const SummaryObject& object, int attribute, const char* before = "",
                                 const char* after = "") const;
    Measure ValueWithUnit(const SummaryEntry& entry) const;
    /// "Vertical clearance:12.50 m" after `before`; empty when there is none.
    std::string NamedMeasure(const SummaryObject& object, int attribute, const char* before = "") const;
    /// "5-10 m"; empty without the first value. An attribute code of 0 is never found.
    std::string Extent(const SummaryObject& object, int from, int to, int units) const;

    const Vocabulary& words_;
    DescriptionComposer composer_;
    DepthUnit depthUnit_;
};

}  // namespace zarvo::engine
