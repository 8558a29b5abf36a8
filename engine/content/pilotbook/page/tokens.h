// A pilot-book page as a flat list of tokens, each with its style. Texts are code page 1252.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

#include "platform/core/bitmap_font.h"

namespace zarvo::engine::pilotbook {

enum class Alignment : std::uint8_t { Left, Centre, Right };

inline constexpr int kSmallestSize = 1, kDefaultSize = 3, kHeadlineSize = 4, kLargestSize = 6;

struct Style {
    std::uint8_t size = kDefaultSize;  ///< Unmatched end tags can take it outside 1 to 6.
    Alignment alignment = Alignment::Left;
    bool bold = false, italic = false;  ///< Read, but the fonts have one face.
    bool underline = false, strike = false, link = false;

    int Size() const { return std::clamp<int>(size, kSmallestSize, kLargestSize); }
};

/// Only `kHeadlineSize` is larger than plain text; 5 and 6 are smaller.
const BitmapFont& GetStyleFont(const Style& style);

struct PageToken {
    enum Kind { Text, NewLine, Link, NamedAnchor, Image, Title, Comment };

    Kind kind = Text;
    Style style = {};
    std::string text = {};      ///< For a link, its target.
    int width = 0, height = 0;  ///< Of an image.
};

}  // namespace zarvo::engine::pilotbook
