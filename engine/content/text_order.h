// Comparisons of single-byte texts in which A to Z count as a to z and nothing else is folded.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace zarvo::engine {

constexpr char FoldLetter(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }

inline std::string Folded(std::string text) {
    std::transform(text.begin(), text.end(), text.begin(), FoldLetter);
    return text;
}

/// The difference of the first unequal bytes, read as `Byte`; the end of a text counts as a zero byte.
template <class Byte>
int CompareFolded(std::string_view a, std::string_view b) {
    const auto at = [](std::string_view text, std::size_t i) {
        return i < text.size() ? static_cast<int>(static_cast<Byte>(FoldLetter(text[i]))) : 0;
    };
    for (std::size_t i = 0; i < std::max(a.size(), b.size()); ++i) {
        if (const int difference = at(a, i) - at(b, i)) return difference;
    }
    return 0;
}

/// The order of the lists that the engine hands out: "Ø" comes after "z".
inline int CompareTextNoCase(std::string_view a, std::string_view b) { return CompareFolded<unsigned char>(a, b); }

/// The order of a directory's name index, over the first `count` characters: "Ø" comes before "a".
inline int CompareIndexNames(std::string_view a, std::string_view b, std::size_t count) {
    return CompareFolded<signed char>(a.substr(0, count), b.substr(0, count));
}

}  // namespace zarvo::engine
