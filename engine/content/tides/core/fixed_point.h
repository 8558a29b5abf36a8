// The integer arithmetic of the tide core.
//
// A Fixed16 n stands for n / 65536. A TurnAngle counts 1/65536 of a turn, and only its low 16 bits
// matter. Overflow wraps. Predictions are reproducible to the last bit on every machine, so the
// small inexactitudes of these operations are part of their contract.
#pragma once

#include <cstdint>
#include <span>

namespace zarvo::engine::tides {

using Fixed16 = std::int32_t;
using TurnAngle = std::int32_t;
using Arcminutes = std::int32_t;  // a direction, 0 to 21600

inline constexpr Fixed16 kFixedOne = 0x10000;
inline constexpr Fixed16 kFixedHalf = 0x8000;
inline constexpr TurnAngle kFullTurn = 0x10000;
inline constexpr TurnAngle kHalfTurn = 0x8000;
inline constexpr TurnAngle kQuarterTurn = 0x4000;
inline constexpr Arcminutes kFullCircle = 21600;
inline constexpr Arcminutes kHalfCircle = 10800;

constexpr std::int32_t WrapAdd(std::int32_t a, std::int32_t b) {
    return static_cast<std::int32_t>(std::int64_t{a} + b);
}
constexpr std::int32_t WrapSub(std::int32_t a, std::int32_t b) {
    return static_cast<std::int32_t>(std::int64_t{a} - b);
}
constexpr std::int32_t WrapMul(std::int32_t a, std::int32_t b) {
    return static_cast<std::int32_t>(std::int64_t{a} * b);
}
constexpr Fixed16 WholeToFixed(std::int32_t n) { return WrapMul(n, kFixedOne); }

constexpr std::uint32_t Magnitude(std::int32_t v) {
    return v < 0 ? 0u - static_cast<std::uint32_t>(v) : static_cast<std::uint32_t>(v);
}
constexpr std::int32_t WithSign(std::uint32_t magnitude, bool negative) {
    return static_cast<std::int32_t>(negative ? 0u - magnitude : magnitude);
}

/// Zero counts as positive.
constexpr bool SignsDiffer(std::int32_t a, std::int32_t b) { return (a < 0) != (b < 0); }

/// The next three round halves away from zero.
constexpr std::int32_t DivRound(std::int32_t n, std::uint32_t d) { return WithSign((Magnitude(n) + d / 2) / d, n < 0); }
constexpr std::int32_t RoundFix(Fixed16 v) { return DivRound(v, kFixedOne); }
Fixed16 ToFixed16(float value);

/// Reads a table whose entries lie 2^bits apart.
constexpr std::int32_t Interpolate(std::span<const std::int32_t> table, std::uint32_t x, int bits) {
    const std::uint32_t k = x >> bits;
    const auto part = static_cast<std::int32_t>(x - (k << bits));
    return table[k] + DivRound((table[k + 1] - table[k]) * part, 1u << bits);
}

/// a at weight 0, b at weight 1.
std::int32_t FixLerp(Fixed16 weight, std::int32_t a, std::int32_t b);
/// From a towards b, always through decreasing directions.
Arcminutes ArcminLerp(Fixed16 weight, Arcminutes a, Arcminutes b);

/// Leaves out the product of the two low bytes.
constexpr Fixed16 FixMul(Fixed16 a, Fixed16 b) {
    const std::uint32_t aHigh = Magnitude(a) >> 8;
    const std::uint32_t aLow = Magnitude(a) & 255;
    const std::uint32_t bHigh = Magnitude(b) >> 8;
    const std::uint32_t bLow = Magnitude(b) & 255;
    return WithSign(aHigh * bHigh + ((aHigh * bLow + aLow * bHigh + 128) >> 8), SignsDiffer(a, b));
}
Fixed16 FixSquare(Fixed16 a);
/// n / d, at most 1.
Fixed16 FixFraction(std::uint32_t n, std::uint32_t d);
/// 0 when b is 0.
Fixed16 FixDiv(Fixed16 a, Fixed16 b);
Fixed16 FixSqrt(Fixed16 x);
Fixed16 FixSin(TurnAngle angle);
Fixed16 FixCos(TurnAngle angle);
/// sqrt(1 + r²) and atan(r), for r from 0 to 1.
Fixed16 FixHypotFactor(Fixed16 r);
TurnAngle FixAtanRatio(Fixed16 r);

/// `FixSin` with its table at hand, for inner loops.
class Sine {
public:
    Sine();
    Fixed16 operator()(TurnAngle angle) const {
        return Interpolate(table_, static_cast<std::uint32_t>(angle) & 0xFFFF, 7);
    }

private:
    std::span<const std::int32_t> table_;
};

struct Polar {
    TurnAngle angle = 0;  // from +x towards +y
    Fixed16 length = 0;
};
Polar FixToPolar(Fixed16 x, Fixed16 y);

}  // namespace zarvo::engine::tides
