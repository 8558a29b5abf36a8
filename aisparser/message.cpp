/*
 * Stores payload characters as six-bit values and cuts fields out of them across character
 * borders. Parts are appended whole, and the fill bits are dropped after the last. Reads change
 * nothing and may come in any order.
 */
#include "aisparser/message.h"

namespace zarvo::aisparser {

bool Message::Append(std::string_view payload) {
    std::size_t count = CharacterCount();
    if (payload.size() > kCapacity - count) return false;
    for (const char c : payload) {
        values_[count++] = static_cast<std::uint8_t>(c <= 'W' ? c - '0' : c - '`' + 40);
    }
    bitCount_ = static_cast<int>(count) * kBitsPerCharacter;
    return true;
}

void Message::DropFillBits(int count) {
    if (bitCount_ == 0) return;
    // Clears the dropped bits, since bits past the end must read as 0.
    values_[CharacterCount() - 1] &= static_cast<std::uint8_t>(0xFF << count);
    bitCount_ -= count;
}

std::int32_t Message::Unsigned(int first, int width) const {
    const auto begin = static_cast<std::size_t>(first / kBitsPerCharacter);
    const int end = (first + width + kBitsPerCharacter - 1) / kBitsPerCharacter;
    const std::size_t count = CharacterCount();
    std::uint64_t bits = 0;
    // For 30 bits from bit 8 this gathers characters 1 to 6, 36 bits, and the shift below drops
    // the last 4.
    for (std::size_t i = begin; i < static_cast<std::size_t>(end); ++i) {
        bits = bits << kBitsPerCharacter | (i < count ? values_[i] : 0U);
    }
    bits >>= end * kBitsPerCharacter - (first + width);
    return static_cast<std::int32_t>(bits & ((std::uint64_t{1} << width) - 1));
}

std::int32_t Message::Signed(int first, int width) const {
    const std::int32_t sign = 1 << (width - 1);
    // Extends the sign: 255 in 8 bits gives 127 - 128 = -1.
    return (Unsigned(first, width) ^ sign) - sign;
}

}  // namespace zarvo::aisparser
