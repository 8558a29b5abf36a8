// A text for the user in a constant table, where QT_TR_NOOP marks it, or QT_TRANSLATE_NOOP3 with a meaning. It is
// translated when it is read.
#pragma once

#include "platform/core/types.h"

namespace zarvo::common {

struct Wording {
    const char *english, *meaning;

    constexpr Wording(const char* text = nullptr, const char* itsMeaning = nullptr)
        : english(text), meaning(itsMeaning) {}
    operator QString() const { return tr(english, meaning); }
};

}  // namespace zarvo::common
