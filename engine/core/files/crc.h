// The CRC-32 that guards a chart's header.
#pragma once

#include <zlib.h>

#include <cstdint>

namespace zarvo::engine {

/// The running check after one more byte. It starts at 0xFFFFFFFF, and is inverted at the end.
inline std::uint32_t CrcUpdateByte(std::uint8_t byte, std::uint32_t check) {
    return ~std::uint32_t(crc32(~check, &byte, 1));
}

}  // namespace zarvo::engine
