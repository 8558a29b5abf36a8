// Packed times (HHMMSS) and dates (DDMMYY) to and from texts.
#include <algorithm>
#include <cstring>

#include "engine/core/exports/frame.h"
#include "engine/core/text/plain_text.h"

using namespace zarvo::engine;

namespace {

/// The first three pairs of characters with a separator between them.
std::string InPairs(const std::string& digits, char separator) {
    return digits.substr(0, 2) + separator + digits.substr(2, 2) + separator + digits.substr(4, 2);
}

int PutOddText(char** out, std::string_view text) {
    PutText(out, text);
    return KL_NOTHING;
}

/// The numbers of a text's last two characters, of the two from `middle` before its end, and of all before the last
/// four.
struct Groups {
    int high, middle, low;

    Groups(std::string_view text, std::size_t middleFromEnd)
        : high(LeadingInteger(text.substr(0, text.size() - 4))),
          middle(LeadingInteger(text.substr(text.size() - middleFromEnd, 2))),
          low(LeadingInteger(text.substr(text.size() - 2))) {}
    std::int64_t Packed() const { return std::int64_t{high} * 10000 + middle * 100 + low; }
};

}  // namespace

int ConvertTimeToString(unsigned time, char** text) {
    constexpr unsigned kHour = 10000, kDay = 24 * kHour;
    return Guarded([&] {
        if (time == 0) return PutOddText(text, "No Set");
        if (time < 100) return PutOddText(text, std::to_string(time));
        if (time >= 100 * kHour) return PutOddText(text, InPairs(std::to_string(time), ':'));
        const std::string digits = std::to_string(time % kDay);
        return PutText(text, InPairs(std::string(6 - digits.size(), '0') + digits, ':'));
    });
}

int ConvertDateToString(const char* digits, char** text) {
    return Guarded([&] {
        const std::string date(TextIn(digits));
        if (date.empty() || date == "0") return PutOddText(text, "Not Set");
        if (date.size() < 4 || std::count(date.begin(), date.end(), '/') > 0) return PutOddText(text, date);
        return PutText(text, InPairs(date.size() == 5 ? '0' + date : date, '/'));
    });
}

int ConvertStringInDate(const char* text, int* date) {
    return TextIn(text).size() < 5 ? KL_NOTHING : Put(date, Groups(text, 5).Packed());
}

int ConvertStringInTime(const char* text, int* time) {
    if (TextIn(text).size() < 4) return KL_NOTHING;
    const Groups groups(text, 4);
    return groups.high <= 23 && groups.middle < 60 && groups.low < 60 ? Put(time, groups.Packed()) : KL_NOTHING;
}

int TrimStandardString(char* text) {
    const std::string_view trimmed = WithoutOuterBlanks(TextIn(text));
    if (trimmed.empty() || trimmed.front() == ' ') return KL_NOTHING;
    std::memmove(text, trimmed.data(), trimmed.size());
    text[trimmed.size()] = '\0';
    return KL_OK;
}
