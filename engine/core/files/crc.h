// The bit-reflected cyclic redundancy check, a byte at a time and without a table: a header has only a few to check.
#pragma once

#include <cstdint>

namespace zarvo::engine {

/// CRC-32 of ISO 3309, which starts from 0xFFFFFFFF and is complemented at the end.
inline constexpr std::uint32_t kCrc32Polynomial = 0xEDB88320;

/// Only the low 8 bits of `byte` count.
constexpr std::uint32_t CrcUpdateByte(std::uint32_t byte, std::uint32_t polynomial, std::uint32_t check) {
    for (int bit = 0; bit < 8; ++bit, byte >>= 1)
        check = ((byte ^ check) & 1) != 0 ? check >> 1 ^ polynomial : check >> 1;
    return check;
}

}  // namespace zarvo::engine
