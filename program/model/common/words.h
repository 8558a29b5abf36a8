// A text for the user: the same in both languages, or a Norwegian and English pair.
#pragma once

#include <QString>
#include <utility>

#include "platform/core/types.h"

namespace zarvo::common {

// A row of a constant table of texts.
struct Wording {
    const char* norwegian;
    const char* english;

    TextPair Pair() const { return {norwegian, english}; }
    QString operator[](Language language) const { return language == Language::Norwegian ? norwegian : english; }
};

// Made from {}, "text", a QString, a TextPair or {"norsk", "English"}.
class Words {
public:
    Words() = default;
    Words(const char* text) : Words(QString(text)) {}
    Words(const QString& text) : pair_{text, text} {}
    Words(TextPair pair) : pair_(std::move(pair)) {}
    Words(QString norwegian, QString english) : pair_{std::move(norwegian), std::move(english)} {}

    const TextPair& Pair() const { return pair_; }

private:
    TextPair pair_;
};

}  // namespace zarvo::common
