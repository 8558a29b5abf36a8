// A number with the word for what it counts.
#pragma once

#include <QString>

namespace zarvo::common {

// "1 hour", "2 hours".
inline QString Counted(int count, const char* englishNoun) {
    return QString::number(count) + " " + englishNoun + (count == 1 ? "" : "s");
}

}  // namespace zarvo::common
