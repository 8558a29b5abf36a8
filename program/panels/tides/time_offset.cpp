#include "program/panels/tides/time_offset.h"

#include <algorithm>
#include <cstdlib>

#include "platform/core/text.h"

namespace zarvo::panels {
namespace {

// A box holds two characters; a longer line is a damaged file.
int ValueOf(const QString& box) { return text::RoundToInt(std::clamp(text::LeadingNumber(box), -99.0, 99.0)); }

QString Accepted(const QString& typed, int largest, const char* twoCharacterZero) {
    const int value = ValueOf(typed);
    if (typed.size() == 2 && (value <= 0 || value > largest)) return twoCharacterZero;
    if (typed.size() == 1 && value == 0) return "0";
    return typed;
}

}  // namespace

int OffsetSeconds(const OffsetTexts& texts) {
    const int seconds = ValueOf(texts.hours) * 3600 + ValueOf(texts.minutes) * 60;
    return texts.sign == "-" ? -seconds : seconds;
}

OffsetTexts OffsetTextsOf(int seconds) {
    const int minutes = std::abs(seconds) / 60;
    return {seconds < 0 ? "-" : "+", QString::number(minutes / 60), text::Format(minutes % 60, "00")};
}

QString AcceptedSign(const QString& typed) { return typed == "+" || typed == "-" ? typed : ""; }
QString AcceptedHours(const QString& typed) { return Accepted(typed, 14, "0"); }
QString AcceptedMinutes(const QString& typed) { return Accepted(typed, 30, "00"); }

}  // namespace zarvo::panels
