#include "engine/query/words/vocabulary.h"

#include <QStringList>
#include <array>
#include <memory>

#include "engine/catalogue/catalogue.h"
#include "engine/core/chart_engine.h"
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

constexpr int kLastStandardClass = 159, kFirstOwnClass = 200, kUnknownClass = 218;

int ValueIndexOfClass(int code) {
    if (code >= 0 && code <= kLastStandardClass) return 2 * code + 2419;
    return 2 * (code >= kFirstOwnClass && code < kUnknownClass ? code : kUnknownClass) + 2339;
}

}  // namespace

const Vocabulary& Vocabulary::Of(int language) {
    if (language < English || language > Italian) language = English;
    std::unique_ptr<Vocabulary>& vocabulary = Root().Store<Vocabularies>().read[language];
    if (!vocabulary) vocabulary.reset(new Vocabulary(language));
    return *vocabulary;
}

Vocabulary::Vocabulary(int language) : nounFirst_(language == Italian) {
    for (int index = 0; index < catalogue::kNameCount - 1; ++index) {
        const char* name = catalogue::GetNameText(index);
        values_.emplace_back(name ? name : "");
    }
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
    if (text.empty()) return;
    List& items = list == "word" ? words_ : list == "attribute" ? attributes_ : values_;
    if (list == "class")
        number = ValueIndexOfClass(number);
    else if (&items == &values_)
        number = catalogue::GetValueIndex(catalogue::FindAttributeCode(list), number);
    items.resize(std::max<std::size_t>(items.size(), number + 1));
    items[number] = std::move(text);
}

std::string Vocabulary::At(const List& list, int index) {
    return index > 0 && index < static_cast<int>(list.size()) ? list[index] : std::string();
}

std::string Vocabulary::GetWord(word::Block block, int value) const {
    const bool named = value >= block.firstValue && value <= block.lastValue;
    return named ? GetWord(block.firstItem + value - block.firstValue) : std::string();
}

std::string Vocabulary::ClassName(int code) const { return At(values_, ValueIndexOfClass(code)); }

std::string Vocabulary::EnumValueText(int attribute, int value) const {
    return At(values_, catalogue::GetValueIndex(attribute, value));
}

}  // namespace zarvo::engine
