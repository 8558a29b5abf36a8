// The integer arithmetic of the tide core.
//
// A Fixed16 n stands for n / 65536. A TurnAngle counts 1/65536 of a turn, and only its low 16 bits
// matter. Overflow wraps. Predictions are reproducible to the last bit on every machine, so the
// small inexactitudes of these operations are part of their contract.
#pragma once

#include <cstdint>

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

/// Zero counts as positive.
constexpr bool SignsDiffer(std::int32_t a, std::int32_t b) { return (a < 0) != (b < 0); }

/// The next three round halves away from zero.
std::int32_t DivRound(std::int32_t n, std::uint32_t d);
std::int32_t RoundFix(Fixed16 v);
Fixed16 ToFixed16(float value);

/// a at weight 0, b at weight 1.
std::int32_t FixLerp(Fixed16 weight, std::int32_t a, std::int32_t b);
/// From a towards b, always through decreasing directions.
Arcminutes ArcminLerp(Fixed16 weight, Arcminutes a, Arcminutes b);

/// Leaves out the product of the two low bytes.
Fixed16 FixMul(Fixed16 a, Fixed16 b);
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

struct Polar {
    TurnAngle angle = 0;  // from +x towards +y
    Fixed16 length = 0;
};
Polar FixToPolar(Fixed16 x, Fixed16 y);

}  // namespace zarvo::engine::tides
