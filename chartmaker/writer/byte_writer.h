// Little-endian bytes, appended field by field, with room for positions that are only known later.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace zarvo::chartmaker {

class ByteWriter {
public:
    /// The low `width` bytes of the value.
    ByteWriter& Put(std::int64_t value, int width) {
        for (int i = 0; i < width; ++i) bytes.push_back(static_cast<std::uint8_t>(value >> (8 * i)));
        return *this;
    }
    ByteWriter& U8(std::int64_t value) { return Put(value, 1); }
    ByteWriter& U16(std::int64_t value) { return Put(value, 2); }
    ByteWriter& U32(std::int64_t value) { return Put(value, 4); }
    ByteWriter& Zeros(std::size_t count) {
        bytes.resize(bytes.size() + count);
        return *this;
    }
    template <class Range>
    ByteWriter& Append(const Range& range) {
        bytes.insert(bytes.end(), std::begin(range), std::end(range));
        return *this;
    }
    void PatchU32(std::uint32_t position, std::uint32_t value) {
        for (int i = 0; i < 4; ++i) bytes.at(position + i) = static_cast<std::uint8_t>(value >> (8 * i));
    }
    std::uint32_t Position() const { return static_cast<std::uint32_t>(bytes.size()); }

    std::vector<std::uint8_t> bytes;
};

}  // namespace zarvo::chartmaker
