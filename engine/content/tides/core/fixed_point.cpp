/*
 * Integer arithmetic replaces floating point here except while tables are built. Tabulate fills
 * each table once from the maths library, and the roots, sines and arc tangents then read it
 * through Interpolate. FixDiv builds on FixFraction, and FixToPolar combines the fraction, arc
 * tangent and hypotenuse steps.
 */
#include "engine/content/tides/core/fixed_point.h"

#include <array>
#include <cmath>
#include <numbers>

namespace zarvo::engine::tides {
namespace {

constexpr double kTurnInRadians = 2 * std::numbers::pi;

// Interpolate also reads the entry after the one it lands on, so N must count one entry beyond the
// last that x can reach.
template <std::size_t N, typename Function>
std::array<std::int32_t, N> Tabulate(Function function) {
    std::array<std::int32_t, N> table{};
    for (std::size_t k = 0; k < N; ++k) {
        table[k] = static_cast<std::int32_t>(std::lround(function(static_cast<double>(k)) * kFixedOne));
    }
    return table;
}

// For x from 1 to below 4.
Fixed16 TableRoot(std::uint32_t x) {
    static const auto table = Tabulate<257>([](double k) { return std::sqrt(k / 64); });
    return Interpolate(table, x, 10);
}

}  // namespace

Fixed16 ToFixed16(float value) { return static_cast<Fixed16>(std::llround(static_cast<double>(value) * kFixedOne)); }

// The product is kept to 32 bits before it is rounded, so at weight one the difference has to stay
// below 32768.
std::int32_t FixLerp(Fixed16 weight, std::int32_t a, std::int32_t b) {
    return WrapAdd(a, RoundFix(WrapMul(weight, WrapSub(b, a))));
}

Arcminutes ArcminLerp(Fixed16 weight, Arcminutes a, Arcminutes b) {
    // One more circle on a makes the way down to b positive. From 600 to 21000 at weight a half,
    // 22200 less 600 gives 21600, which is returned as it is and not as 0.
    if (a < b) a += kFullCircle;
    const Arcminutes result = a - RoundFix(WrapMul(weight, a - b));
    return result > kFullCircle ? result - kFullCircle : result;
}

// Gives what FixMul(a, a) would: both cross products are equal, so one is shifted by 7 instead of
// two by 8.
Fixed16 FixSquare(Fixed16 a) {
    const std::uint32_t high = Magnitude(a) >> 8;
    const std::uint32_t low = Magnitude(a) & 255;
    return static_cast<Fixed16>(high * high + ((high * low + 64) >> 7));
}

Fixed16 FixFraction(std::uint32_t n, std::uint32_t d) {
    // Also catches d = 0, which therefore yields one.
    if (n >= d) return kFixedOne;
    // Sixteen quotient bits and a seventeenth that rounds them.
    return static_cast<Fixed16>((((std::uint64_t{n} << 17) / d) + 1) >> 1);
}

Fixed16 FixDiv(Fixed16 a, Fixed16 b) {
    if (b == 0) return 0;
    const std::uint32_t n = Magnitude(a);
    const std::uint32_t d = Magnitude(b);
    // The whole quotient and the remainder are divided apart: 7 / 2 is 3 whole plus FixFraction(1,
    // 2). A quotient of 32768 or more does not fit.
    return WithSign(((n / d) << 16) + static_cast<std::uint32_t>(FixFraction(n % d, d)), SignsDiffer(a, b));
}

Fixed16 FixSqrt(Fixed16 x) {
    if (x <= 0) return 0;
    auto scaled = static_cast<std::uint32_t>(x);
    int shift = 0;
    if (scaled < 0x40000) {
        // Each factor of 4 doubles the root, which the division by 1 << shift undoes: a quarter
        // becomes one, and its root one becomes a half.
        for (; scaled < 0x10000; ++shift) scaled <<= 2;
        return DivRound(TableRoot(scaled), 1u << shift);
    }
    for (; scaled >= 0x100000; shift += 2) scaled = (scaled + 8) >> 4;
    for (; scaled >= 0x40000; ++shift) scaled = (scaled + 2) >> 2;
    // For 100 the loops leave 1.5625 and a shift of 3, so the root 1.25 becomes 10. The shift
    // enlarges the table's error as well, hence the Newton step.
    const Fixed16 estimate = TableRoot(scaled) << shift;
    return DivRound(estimate + FixDiv(x, estimate), 2);  // one Newton step
}

// The table is static, so every Sine views the same one and copies stay valid.
Sine::Sine() {
    static const auto table = Tabulate<513>([](double k) { return std::sin(kTurnInRadians * k / 512); });
    table_ = table;
}

Fixed16 FixSin(TurnAngle angle) { return Sine()(angle); }

Fixed16 FixCos(TurnAngle angle) { return FixSin(WrapAdd(angle, kQuarterTurn)); }

Fixed16 FixHypotFactor(Fixed16 r) {
    // At r = 1 the index is 128 and entry 129 is read too, hence 130 entries.
    static const auto table = Tabulate<130>([](double k) { return std::hypot(1.0, k / 128); });
    return Interpolate(table, static_cast<std::uint32_t>(r), 9);
}

TurnAngle FixAtanRatio(Fixed16 r) {
    static const auto table = Tabulate<130>([](double k) { return std::atan(k / 128) / kTurnInRadians; });
    return Interpolate(table, static_cast<std::uint32_t>(r), 9);
}

// The ratio of the shorter to the longer side keeps the arc tangent within an eighth of a turn;
// swapping and mirroring restore the rest. For (-1, -1) the angle goes from 0x2000 to 0x6000 to
// 0xA000.
Polar FixToPolar(Fixed16 x, Fixed16 y) {
    if (x == 0 && y == 0) return {};
    const bool flat = Magnitude(y) < Magnitude(x);
    const std::uint32_t longer = Magnitude(flat ? x : y);
    const Fixed16 ratio = FixFraction(Magnitude(flat ? y : x), longer);
    TurnAngle angle = flat ? FixAtanRatio(ratio) : kQuarterTurn - FixAtanRatio(ratio);
    if (x < 0) angle = kHalfTurn - angle;
    // An angle that rounded to 0 stays 0 instead of becoming a full turn.
    if (y < 0 && angle != 0) angle = kFullTurn - angle;
    return {angle, FixMul(static_cast<Fixed16>(longer), FixHypotFactor(ratio))};
}

}  // namespace zarvo::engine::tides
