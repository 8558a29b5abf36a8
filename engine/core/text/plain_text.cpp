#include "engine/core/text/plain_text.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace zarvo::engine {
namespace {

bool TakePrefix(std::string_view& text, char sign) {
    const bool found = text.starts_with(sign);
    if (found) text.remove_prefix(1);
    return found;
}

/// Takes a number off the front of the text; one that is too large wraps round.
int TakeInteger(std::string_view& text) {
    const bool negative = TakePrefix(text, '-');
    TakePrefix(text, '+');
    unsigned value = 0;
    for (; !text.empty() && text.front() >= '0' && text.front() <= '9'; text.remove_prefix(1))
        value = value * 10 + static_cast<unsigned>(text.front() - '0');
    return static_cast<int>(negative ? 0 - value : value);
}

}  // namespace

std::string_view WithoutOuterBlanks(std::string_view text) {
    const std::size_t first = text.find_first_not_of(' ');
    return first == std::string_view::npos ? text : text.substr(first, text.find_last_not_of(' ') + 1 - first);
}

int LeadingInteger(std::string_view text) {
    text = WithoutOuterBlanks(text);
    return TakeInteger(text);
}

int ParseInteger(std::string_view text) {
    const int value = TakeInteger(text);
    return text.empty() ? value : 0;
}

std::string FormatFixed(double value, int width, int decimals) {
    char digits[400];
    std::snprintf(digits, sizeof digits, "%0*.0f", decimals + 1,
                  std::floor(std::abs(value) * std::pow(10.0, decimals) + 0.5));
    std::string text = value < 0 ? std::string("-") + digits : digits;
    if (decimals > 0) text.insert(text.end() - decimals, '.');
    return text.insert(0, std::max(width - static_cast<int>(text.size()), 0), ' ');
}

}  // namespace zarvo::engine
