#include "program/panels/tides/time_offset.h"

#include <algorithm>
#include <cstdlib>

#include "platform/core/text.h"
#include "program/model/common/units.h"

namespace zarvo::panels {
namespace {

constexpr double kMostInBox = 99;
constexpr int kMostHours = 14, kMostMinutes = 59;

// A box holds two characters; a longer line is a damaged file.
int ValueOf(const QString& box) {
    return text::RoundToInt(std::clamp(text::LeadingNumber(box), -kMostInBox, kMostInBox));
}

QString Accepted(const QString& typed, int largest, const char* twoCharacterZero) {
    const int value = ValueOf(typed);
    if (typed.size() == 2 && (value <= 0 || value > largest)) return twoCharacterZero;
    if (typed.size() == 1 && value == 0) return "0";
    return typed;
}

}  // namespace

int OffsetSeconds(const OffsetTexts& texts) {
    const int seconds =
        ValueOf(texts.hours) * common::kSecondsPerHour + ValueOf(texts.minutes) * common::kSecondsPerMinute;
    return texts.sign == "-" ? -seconds : seconds;
}

OffsetTexts OffsetTextsOf(int seconds) {
    const int minutes = std::abs(seconds) / common::kSecondsPerMinute;
    return {seconds < 0 ? "-" : "+", QString::number(minutes / common::kMinutesPerHour),
            QString::asprintf("%02d", minutes % common::kMinutesPerHour)};
}

QString ZoneText(int seconds) {
    const OffsetTexts texts = OffsetTextsOf(seconds);
    return seconds == 0 ? "UTC" : "UTC " + texts.sign + texts.hours + ":" + texts.minutes;
}

QString AcceptedSign(const QString& typed) { return typed == "+" || typed == "-" ? typed : ""; }
QString AcceptedHours(const QString& typed) { return Accepted(typed, kMostHours, "0"); }
QString AcceptedMinutes(const QString& typed) { return Accepted(typed, kMostMinutes, "00"); }

}  // namespace zarvo::panels
