#include "engine/query/describer/describer.h"

#include <algorithm>

namespace zarvo::engine {
namespace {

constexpr int kAidStructureClasses[] = {
    cls::BOYINB, cls::BOYISD, cls::BOYLAT, cls::BOYSPP, cls::BOYSAW, cls::BOYCAR, cls::BCNISD,
    cls::BCNLAT, cls::BCNSPP, cls::BCNSAW, cls::BCNCAR, cls::DAYMAR, cls::LNDMRK, cls::BUISGL,
    cls::PILPNT, cls::SLCONS, cls::BRIDGE, cls::MORFAC, cls::OFSPLF, cls::LITFLT, cls::LITVES,
};

bool IsStructureClass(int objectClass) {
    return std::count(std::begin(kAidStructureClasses), std::end(kAidStructureClasses), objectClass) != 0;
}

std::vector<const SummaryObject*> ObjectsOf(const FeatureSummary& summary, int objectClass) {
    std::vector<const SummaryObject*> objects;
    for (const SummaryObject& object : summary)
        if (object.objectClass == objectClass) objects.push_back(&object);
    return objects;
}

/// Also the accented letters of code page 1252.
std::string Capitalise(std::string text) {
    const int first = text.empty() ? 0 : static_cast<unsigned char>(text.front());
    if ((first >= 'a' && first <= 'z') || (first >= 0xE0 && first <= 0xFE && first != 0xF7))
        text.front() = static_cast<char>(first - ('a' - 'A'));
    return text;
}

}  // namespace

std::string FeatureDescriber::DescribeFeatures(std::span<const PickedFeature> features) const {
    const FeatureSummary summary = CollectFeatures(features);
    if (summary.empty()) return {};
    const bool structure = IsStructureClass(summary.front().objectClass);
    return Capitalise(structure ? ComposeStructure(summary) : ComposePlain(summary));
}

std::string FeatureDescriber::ComposePlain(const FeatureSummary& summary) const {
    std::string text;
    for (const SummaryObject& object : summary)
        text +=
            (&object == &summary.front() ? "" : " ") + DescribeObject(*ObjectsOf(summary, object.objectClass).front());
    return text + words_.GetWord(word::FullStop);
}

std::string FeatureDescriber::ComposeStructure(const FeatureSummary& summary) const {
    const auto lights = ObjectsOf(summary, cls::LIGHTS), fogSignals = ObjectsOf(summary, cls::FOGSIG),
               topmarks = ObjectsOf(summary, cls::TOPMAR);
    if (lights.empty() && (fogSignals.size() > 1 || topmarks.size() > 1)) return {};

    const std::string andWord = words_.GetWord(word::And);
    std::string text = DescribeObject(summary.front());
    if (!lights.empty() || !fogSignals.empty()) text += ' ' + composer_.WordHaving();
    for (const SummaryObject* light : lights)
        text += (light == lights.front() ? ": " : ' ' + andWord + ' ') + DescribeObject(*light) + ' ';
    if (!fogSignals.empty()) text += (lights.empty() ? "" : andWord) + ' ' + DescribeObject(*fogSignals.front());
    text += words_.GetWord(word::FullStop);
    if (!topmarks.empty()) text += ' ' + Capitalise(DescribeObject(*topmarks.front()));
    return text;
}

}  // namespace zarvo::engine
