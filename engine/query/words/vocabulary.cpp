#include "engine/query/words/vocabulary.h"

#include <QStringList>
#include <array>
#include <memory>

#include "engine/catalogue/catalogue.h"
#include "engine/core/chart_engine.h"
#include "engine/core/errors.h"
#include "platform/core/text.h"

namespace zarvo::engine {
namespace {

/// By `Vocabulary::Language`.
constexpr std::string_view kFiles[] = {
#include "engine/query/words/english.inc"
    ,
#include "engine/query/words/french.inc"
    ,
#include "engine/query/words/spanish.inc"
    ,
#include "engine/query/words/german.inc"
    ,
#include "engine/query/words/italian.inc"
};

struct Vocabularies {
    std::array<std::unique_ptr<Vocabulary>, std::size(kFiles)> read;
};

}  // namespace

const Vocabulary& Vocabulary::Of(int language) {
    if (language < English || language > Italian) language = English;
    std::unique_ptr<Vocabulary>& vocabulary = Root().Store<Vocabularies>().read[language];
    if (!vocabulary) vocabulary.reset(new Vocabulary(language));
    return *vocabulary;
}

Vocabulary::Vocabulary(int language) : nounFirst_(language == Italian) {
    for (int index = 0; index < static_cast<int>(valueItems_.size()); ++index)
        if (ItemOf(index) != valueitem::Empty) Set("value", ItemOf(index), catalogue::GetNameText(index));
    Read(kFiles[English]);
    if (language != English) Read(kFiles[language]);
}

void Vocabulary::Read(std::string_view file) {
    std::string list;
    int number = 0;
    for (QString line : QString::fromUtf8(file.data(), static_cast<qsizetype>(file.size())).split('\n')) {
        if (line.trimmed().isEmpty() || line.startsWith('#')) continue;
        if (!line.startsWith(' ')) {
            list = line.section(' ', 0, 0).toStdString();
            number = line.section(':', 0, 0).section(' ', 1).toInt();
            line = line.section(':', 1);
        }
        for (const QString& item : line.split('|')) Set(list, number++, text::Encode(item.trimmed()).toStdString());
    }
}

void Vocabulary::Set(const std::string& list, int number, std::string text) {
    List& items = list == "word" ? words_ : list == "attribute" ? attributes_ : values_;
    if (list == "attribute")
        ++number;
    else if (list == "class")
        number = ItemOf(catalogue::GetClassIndex(number));
    else if (list != "word" && list != "value")
        number = ItemOf(catalogue::GetValueIndex(catalogue::FindAttributeCode(list), number));
    if (text.empty() || (&items == &values_ && number == valueitem::Empty)) return;
    items.resize(std::max<std::size_t>(items.size(), number + 1));
    items[number] = std::move(text);
}

std::string Vocabulary::CopyWord(const List& list, int item, std::size_t limit) {
    if (item < 1 || item >= static_cast<int>(list.size())) return {};
    if (list[item].size() > limit) throw PelagrimException(8750, "Warning: unable to null end the string");
    return list[item];
}

int Vocabulary::ItemOf(int valueIndex) const {
    return valueIndex >= 0 && valueIndex < static_cast<int>(valueItems_.size()) ? valueItems_[valueIndex]
                                                                                : valueitem::Empty;
}

std::string Vocabulary::GetWord(word::Block block, int value) const {
    const bool named = value >= block.firstValue && value <= block.lastValue;
    return named ? GetWord(block.firstItem + value - block.firstValue) : std::string();
}

std::string Vocabulary::EnumValueText(int attribute, int value) const {
    const int index = catalogue::GetValueIndex(attribute, value);
    return index != 0 ? ValueText(index) : std::string();
}

}  // namespace zarvo::engine
