// The words in which picked objects are described, in code page 1252. What a language lacks is taken from English, and
// English takes its value and class names from the catalogue.
//
// Each language is a file "<language>.inc" beside this one, in UTF-8. A line gives items from a number on,
//
//     LIST number: item | item | item
//
// and an indented line goes on with the next number. LIST is "word" (see `word::Item`), "value" (see
// `valueitem::Item`), "attribute" or "class" (by their codes), or the acronym of an attribute (its values). An empty
// item changes nothing; "#" begins a comment.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/query/words/value_items.h"

namespace zarvo::engine {

namespace word {
enum Item : int {
    FullStop = 1,
    Light = 3,
    PeriodOf = 4,
    Seconds = 5,
    RangeOf = 6,
    Miles = 7,
    FixedLight = 8,
    FogSignal = 9,
    Daymark = 10,
    Topmark = 11,
    Having = 12,
    With = 13,
    And = 14,
    Of = 15,
    Last = 198,
};

/// Items that stand for the values `firstValue` to `lastValue` of an attribute, or for a run of classes.
struct Block {
    int firstItem, firstValue, lastValue;
};

/// The colours, in the forms that agree with each of the nouns.
inline constexpr Block kFixedLightColours{16, 1, 13}, kRhythmicLightColours{29, 1, 13}, kBuoyColours{42, 1, 13},
    kBeaconColours{55, 1, 13}, kTopmarkColours{68, 1, 13}, kDaymarkColours{81, 1, 13};
inline constexpr Block kLightCharacters{94, 2, 20}, kFurtherLightCharacters{113, 25, 29};
inline constexpr Block kFogSignals{118, 1, 10}, kBuoyKinds{128, 11, 16}, kBeaconKinds{134, 5, 9}, kQuarters{139, 1, 4};
/// A topmark's shape begins with its own separator.
inline constexpr Block kBuoyShapes{150, 1, 8}, kBeaconShapes{158, 1, 7}, kTopmarkShapes{165, 1, 32};
}  // namespace word

/// Every lookup gives the empty text for what has no name.
class Vocabulary {
public:
    enum Language : int { English = 0, French = 1, Spanish = 2, German = 3, Italian = 4 };

    /// Read at its first use. Any other number is English.
    static const Vocabulary& Of(int language);

    /// Whether adjectives follow their noun.
    bool IsNounFirst() const { return nounFirst_; }
    /// These three by item number. They throw 8750 for a word that is too long.
    std::string GetWord(int item) const { return CopyWord(words_, item, kLongestWord); }
    std::string GetAttributeWord(int item) const { return CopyWord(attributes_, item, kLongestName); }
    std::string GetValueWord(int item) const { return CopyWord(values_, item, kLongestName); }

    std::string GetWord(word::Block block, int value) const;
    std::string AttributeName(int code) const { return GetAttributeWord(code + 1); }
    /// By the catalogue's value index.
    std::string ValueText(int index) const { return GetValueWord(ItemOf(index)); }
    std::string ClassName(int code) const { return ValueText(catalogue::GetClassIndex(code)); }
    std::string EnumValueText(int attribute, int value) const;

private:
    using List = std::vector<std::string>;  ///< By item number, from 1.
    static constexpr std::size_t kLongestWord = 50, kLongestName = 256;

    explicit Vocabulary(int language);
    static std::string CopyWord(const List& list, int item, std::size_t limit);
    int ItemOf(int valueIndex) const;
    void Read(std::string_view file);
    void Set(const std::string& list, int number, std::string text);

    bool nounFirst_;
    const ValueNameIndexTable valueItems_ = MakeValueNameIndexTable();
    List words_, attributes_, values_;
};

}  // namespace zarvo::engine
