// The phrases for aids to navigation, in the word order of a language: "red lateral buoy", "boa laterale rossa".
#pragma once

#include <initializer_list>

#include "engine/query/describer/feature_summary.h"
#include "engine/query/words/vocabulary.h"

namespace zarvo::engine {

/// The parts that are not empty, with a blank between them.
std::string JoinWords(std::initializer_list<std::string> parts);
/// A whole number without decimals.
std::string ShortNumber(float value, int decimals);

class DescriptionComposer {
public:
    explicit DescriptionComposer(const Vocabulary& words) : words_(words) {}

    /// Empty when the object is no aid, or lacks what its phrase is made of.
    std::string Compose(const SummaryObject& object) const;
    /// What joins a structure to its lights and fog signal.
    std::string WordHaving() const { return Word(words_.IsNounFirst() ? word::With : word::Having); }

private:
    std::string Word(word::Item item) const { return words_.GetWord(item); }
    std::string Colours(const SummaryObject& object, word::Block block) const;
    /// An adjective on the language's side of its noun.
    std::string Qualified(const std::string& noun, const std::string& adjective) const;
    std::string ComposeMark(const SummaryObject& object, word::Block kinds, word::Block shapes, int shapeAttribute,
                            word::Block colours) const;
    std::string ComposeCardinalMark(const SummaryObject& object, word::Block kinds) const;
    std::string ComposeFogSignal(const SummaryObject& signal) const;
    std::string ComposeDaymark(const SummaryObject& mark) const;
    std::string ComposeTopmark(const SummaryObject& mark) const;
    std::string ComposeLight(const SummaryObject& light) const;

    const Vocabulary& words_;
};

}  // namespace zarvo::engine
