// Reads the values of station data from memory. Past the end it gives zeros and says so.
#pragma once

#include <bit>
#include <cstdint>
#include <cstdlib>
#include <span>

namespace zarvo::engine {

class MemoryReader {
public:
    /// What `TakeFloat32` gives for a value that the data leave out.
    static constexpr std::uint32_t kMissingFloatBits = 0xFFFFFFFF;

    explicit MemoryReader(std::span<const std::uint8_t> bytes) : bytes_(bytes) {}

    std::size_t Position() const { return position_; }
    /// True once a read or a skip has gone past the end.
    bool Ended() const { return position_ > bytes_.size(); }
    void Skip(std::size_t count) { position_ += count; }

    int TakeUnsignedByte() { return position_++ < bytes_.size() ? bytes_[position_ - 1] : 0; }
    int TakeByte() { return static_cast<std::int8_t>(TakeUnsignedByte()); }
    int TakeInt16() {
        const int low = TakeUnsignedByte();
        return low + TakeByte() * 256;
    }
    /// Both halves are signed, so a value with bit 15 set comes out 65,536 below its plain reading.
    std::int32_t TakeInt32() {
        const std::int64_t low = TakeInt16();
        return static_cast<std::int32_t>(low + std::int64_t{TakeInt16()} * 65536);
    }
    /// An exponent more than 32 from the bias gives 0 when it is 0, else the missing pattern.
    float TakeFloat32() {
        std::uint32_t bits = 0;
        for (int shift = 0; shift < 32; shift += 8) bits |= static_cast<std::uint32_t>(TakeUnsignedByte()) << shift;
        const int exponent = static_cast<int>(bits >> 23 & 0xFF);
        if (std::abs(exponent - 127) > 32) bits = exponent == 0 ? 0 : kMissingFloatBits;
        return std::bit_cast<float>(bits);
    }

private:
    std::span<const std::uint8_t> bytes_;
    std::size_t position_ = 0;
};

}  // namespace zarvo::engine
