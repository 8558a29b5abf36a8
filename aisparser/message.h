// The bits of one AIS message, held as the six-bit values of its payload characters.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string_view>

namespace zarvo::aisparser {

class Message {
public:
    static constexpr int kBitsPerCharacter = 6, kWidestField = 31;

    int BitCount() const { return bitCount_; }
    void Clear() { bitCount_ = 0; }

    // Adds the characters of a checked payload; false when there is no room for them.
    bool Append(std::string_view payload);
    void DropFillBits(int count);

    // `width` (1 to 31) bits from bit `first` on, the highest first. Bits past the end are 0.
    std::int32_t Unsigned(int first, int width) const;
    std::int32_t Signed(int first, int width) const;

    // Fills all of `text` but its last byte with six-bit characters from bit `first` on.
    template <std::size_t Size>
    void Text(int first, char (&text)[Size]) const {
        for (std::size_t i = 0; i + 1 < Size; ++i, first += kBitsPerCharacter) {
            const std::int32_t value = Unsigned(first, kBitsPerCharacter);
            text[i] = static_cast<char>(value < ' ' ? value + '@' : value);
        }
    }

    static bool IsPayloadCharacter(char c) { return (c >= '0' && c <= 'W') || (c >= '`' && c <= 'w'); }

private:
    static constexpr std::size_t kCapacity = 9 * 82;  // nine sentences of the standard's length

    std::size_t CharacterCount() const {
        return static_cast<std::size_t>((bitCount_ + kBitsPerCharacter - 1) / kBitsPerCharacter);
    }

    std::array<std::uint8_t, kCapacity> values_{};
    int bitCount_ = 0;
};

}  // namespace zarvo::aisparser
