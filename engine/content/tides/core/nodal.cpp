/*
 * Slow changes in the moon's orbit alter the strength and phase of the constituents. SampleAt
 * computes the basic factors and angles in floating point, and two tables keep them at fixed
 * spacings. ComputeNodalState interpolates both tables at a time, then derives the remaining
 * factors as products and the corrections as sums, all in integers. The tables are built once, and
 * later calls only read them.
 */
#include "engine/content/tides/core/nodal.h"

#include <algorithm>
#include <cmath>

#include "engine/content/tides/degrees.h"

namespace zarvo::engine::tides {
namespace {

// Indices into NodalState::factor. Slots from 37 on hold angles in 1/65536 of a turn rather than
// factors. The correction array has a numbering of its own.
enum SampledSlot {
    kMm = 1,
    kO1 = 3,
    kJ1 = 4,
    kOO1 = 5,
    kM2 = 6,
    kMfUnscaled = 7,
    kM3 = 8,
    kM1 = 9,
    kL2 = 10,
    kK1 = 11,
    kK2 = 12,
    kXi = 37,
    kNu = 38,
    kM1Angle = 39,
    kK1Angle = 40,
    kL2Angle = 41,
    kK2Angle = 42,
};
using Factors = decltype(NodalState::factor);

constexpr int kCoarseBits = 21;  // samples 24 days apart
constexpr int kFineBits = 19;    // 6 days, for what also follows the moon's perigee
// About 51 years: 768 coarse steps or 3072 fine ones. As seconds the span still fits in 31 bits.
constexpr HarmonicTime kSampledSpan = 768 << kCoarseBits;
constexpr std::array kCoarseSlots = {kMm, kO1, kJ1, kOO1, kM2,      kMfUnscaled, kM3,
                                     kK1, kK2, kXi, kNu,  kK1Angle, kK2Angle};
constexpr std::array kFineSlots = {kM1, kL2, kM1Angle, kL2Angle};

constexpr double Squared(double x) { return x * x; }

// The symbols are Schureman's.
Factors SampleAt(HarmonicTime time) {
    constexpr double w = 23.4393;  // obliquity of the ecliptic
    constexpr double i = 5.1454;   // inclination of the moon's orbit
    const double centuries = (time / 86400.0 - 0.5) / kDaysPerCentury;
    // Folded to between -180 and 180, the node lets xi pass smoothly through the fold: at 180 both
    // a1 and a2 are 90, at -180 both are -90, and xi is 0 either way. A jump between two samples
    // would be smeared by the interpolation.
    const double node = std::remainder(125.0445479 + (-1934.1362891 + 0.0020754 * centuries) * centuries, 360);
    const double perigee = 83.3532465 + (4069.0137287 - 0.01032 * centuries) * centuries;

    const double c4 = std::pow(Cos(i / 2), 4);
    const double s2 = 1 - 1.5 * Squared(Sin(i));
    // The inclination of the moon's orbit to the equator, from the spherical law of cosines. It
    // runs from w - i, about 18.3 degrees, at node 180 to w + i, about 28.6, at node 0.
    const double I = Acos(Cos(i) * Cos(w) - Sin(i) * Sin(w) * Cos(node));
    const double g = I / 2;
    const double t2 = Squared(Sin(g) / Cos(g));
    const double a1 = Atan2(Cos((w - i) / 2) / Cos((w + i) / 2) * Sin(node / 2), Cos(node / 2));
    const double a2 = Atan2(Sin((w - i) / 2) / Sin((w + i) / 2) * Sin(node / 2), Cos(node / 2));
    const double nu = a1 - a2;
    const double xi = node - a1 - a2;
    const double P = perigee - xi;
    const double Q = Atan2((5 * Cos(I) - 1) * Sin(P), (7 * Cos(I) + 1) * Cos(P));
    constexpr double lunar = 0.5 + 0.75 * Squared(0.0549);
    constexpr double solar = 0.4611 * (0.5 + 0.75 * Squared(0.0167));
    const double l1 = lunar * Sin(2 * I);
    const double m1 = solar * Sin(2 * w);
    const double l2 = lunar * Squared(Sin(I));
    const double m2 = solar * Squared(Sin(w));
    const double o1 = Sin(I) * Squared(Cos(g)) / (Sin(w) * Squared(Cos(w / 2)) * c4);
    const double semidiurnal = std::pow(Cos(g) / Cos(w / 2), 4) / c4;
    const double tilt = Cos(I) / Squared(Cos(g));

    Factors sample{};
    const auto factor = [&sample](SampledSlot slot, double value) {
        sample[slot] = static_cast<Fixed16>(std::lround(value * kFixedOne));
    };
    // Scaled by kFixedOne, a fraction of a turn becomes a TurnAngle: 90 degrees is stored as
    // 16384.
    const auto angle = [&factor](SampledSlot slot, double degrees) { factor(slot, degrees / 360); };
    factor(kMm, (2.0 / 3 - Squared(Sin(I))) / ((2.0 / 3 - Squared(Sin(w))) * s2));
    factor(kO1, o1);
    factor(kJ1, Sin(2 * I) / (Sin(2 * w) * s2));
    factor(kOO1, Sin(I) * Squared(Sin(g)) / (Sin(w) * Squared(Sin(w / 2)) * c4));
    factor(kM2, semidiurnal);
    factor(kMfUnscaled, Squared(Sin(I) / Sin(w)) / s2);
    factor(kM3, std::pow(semidiurnal, 1.5));
    factor(kM1, o1 * std::sqrt(0.25 + 1.5 * tilt * Cos(2 * P) + 2.25 * Squared(tilt)));
    factor(kL2, semidiurnal * std::sqrt(1 - 12 * t2 * Cos(2 * P) + 36 * Squared(t2)));
    factor(kK1, std::sqrt(l1 * l1 + 2 * l1 * m1 * Cos(nu) + m1 * m1) / (lunar * Sin(2 * w) * s2 + m1));
    factor(kK2, std::sqrt(l2 * l2 + 2 * l2 * m2 * Cos(2 * nu) + m2 * m2) / (lunar * Squared(Sin(w)) * s2 + m2));
    angle(kXi, xi);
    angle(kNu, nu);
    // P runs on through many turns while Q wraps, so their difference is folded to near zero
    // before a turn is added. That keeps neighbouring samples close enough to interpolate.
    angle(kM1Angle, 360 + std::remainder(Q - P - nu, 360));
    angle(kK1Angle, 360 - Atan2(l1 * Sin(nu), l1 * Cos(nu) + m1));
    angle(kL2Angle, 360 + 2 * xi - 2 * nu - Atan2(Sin(2 * P), 1 / (6 * t2) - Cos(2 * P)));
    angle(kK2Angle, Atan2(l2 * Sin(2 * nu), l2 * Cos(2 * nu) + m2));
    return sample;
}

// Samples of some slots, 2^Bits seconds apart.
template <const auto& Slots, int Bits>
class SampleTable {
public:
    // The last row lies at the very end of the span, so that the final interval has a sample on
    // both sides.
    SampleTable() {
        for (std::size_t row = 0; row < rows_.size(); ++row) {
            const Factors sample = SampleAt(static_cast<HarmonicTime>(row << Bits));
            for (std::size_t k = 0; k < Slots.size(); ++k) rows_[row][k] = sample[Slots[k]];
        }
    }

    // Needs a time from 0 to kSampledSpan - 1, because the row after the one it falls in is read
    // as well.
    void Interpolate(HarmonicTime time, Factors& factors) const {
        const auto& before = rows_[static_cast<std::size_t>(time >> Bits)];
        const auto& after = rows_[static_cast<std::size_t>(time >> Bits) + 1];
        const HarmonicTime part = time & ((1 << Bits) - 1);
#pragma GCC unroll 16
        for (std::size_t k = 0; k < Slots.size(); ++k) {
            // The product must fit 32 bits: neighbouring samples may differ by no more than 1024
            // in the coarse table and 4096 in the fine one.
            factors[Slots[k]] = before[k] + DivRound(WrapMul(after[k] - before[k], part), 1u << Bits);
        }
    }

private:
    std::array<std::array<std::int32_t, Slots.size()>, (kSampledSpan >> Bits) + 1> rows_;
};

// A slot that is the product or the sum of two earlier ones.
struct Derived {
    std::uint8_t slot, a, b;
};

// Builds higher powers from lower ones: slot 24 is kM2 squared, 29 its cube, 33 its fourth power
// and 36, as 29 times 24, its fifth. Since FixMul is inexact, pairing the factors differently
// could change the last bits.
void DeriveFactors(Factors& f) {
    static constexpr Derived kProducts[] = {{14, 3, 6},   {15, 14, 6},  {16, 14, 12}, {17, 15, 6},  {18, 6, 10},
                                            {19, 6, 11},  {20, 6, 12},  {21, 20, 12}, {22, 18, 12}, {25, 24, 10},
                                            {26, 24, 11}, {27, 24, 12}, {29, 24, 6},  {30, 29, 10}, {31, 29, 11},
                                            {32, 29, 12}, {34, 33, 10}, {35, 33, 11}, {36, 29, 24}};
    constexpr Fixed16 kMfScale = 65007;
    f[0] = kFixedOne;
    f[2] = FixMul(kMfScale, f[kMfUnscaled]);
    f[13] = FixSquare(f[kO1]);
    f[24] = FixSquare(f[kM2]);
    f[33] = FixSquare(f[24]);
#pragma GCC unroll 32
    // The table is in dependency order: 15 needs 14, and 21 needs 20. Slots 13, 24 and 33 must be
    // set before the loop, while 23 and 28 use its results.
    for (const Derived& product : kProducts) f[product.slot] = FixMul(f[product.a], f[product.b]);
    f[23] = FixMul(f[19], FixSquare(f[kK1]));
    f[28] = FixSquare(f[20]);
}

// Whole turns are added to keep the corrections positive.
void DeriveCorrections(NodalState& state) {
    // Each sum may use only slots 1 to 9, set below, or slots that stand earlier in this list.
    static constexpr Derived kSums[] = {
        {10, 2, 2},   {11, 6, 6},   {12, 1, 2},   {13, 8, 2},   {14, 13, 4}, {15, 13, 6},  {16, 15, 6},
        {17, 8, 8},   {18, 13, 8},  {19, 13, 13}, {20, 18, 6},  {21, 13, 7}, {22, 19, 4},  {23, 15, 13},
        {24, 7, 15},  {25, 19, 8},  {26, 19, 13}, {27, 19, 7},  {28, 26, 4}, {29, 19, 15}, {30, 26, 8},
        {31, 19, 19}, {32, 26, 14}, {33, 26, 7},  {34, 31, 13}, {35, 31, 7}};
    const Factors& f = state.factor;
    auto& u = state.correction;
    // The sampled angles already count 1/65536 of a turn, so they are used as they are. A whole
    // turn leaves the low 16 bits, and with them the sine, unchanged.
    u[1] = kFullTurn - 2 * f[kXi];
    u[2] = kFullTurn - f[kNu];
    u[3] = f[kM1Angle];
    u[4] = f[kK1Angle];
    u[5] = kFullTurn + f[kK2Angle];
    u[6] = kFullTurn - f[kK2Angle];
    u[7] = f[kL2Angle];
    u[8] = kFullTurn + 2 * f[kXi] - f[kNu];
    u[9] = kFullTurn + f[kNu] - 2 * f[kXi];
#pragma GCC unroll 32
    for (const Derived& sum : kSums) u[sum.slot] = u[sum.a] + u[sum.b];
    // Slot 13 holds two turns plus 2 xi - 2 nu, so taking it from three turns leaves one turn
    // minus that difference, still positive.
    u[36] = 3 * kFullTurn - u[13];
    u[37] = 3 * kFullTurn + u[6] - u[13];
    u[38] = u[14] + 2 * u[4];
    u[39] = u[13] + f[kXi] - f[kNu];
    u[40] = 2 * kFullTurn + u[19] - u[4];
    u[41] = kFullTurn + u[19] - u[11];
}

}  // namespace

NodalState ComputeNodalState(HarmonicTime universalTime) {
    // The first call pays for 769 coarse and 3073 fine samples. Initialisation of a static local
    // is thread-safe, and the tables are constant afterwards.
    static const SampleTable<kCoarseSlots, kCoarseBits> coarse;
    static const SampleTable<kFineSlots, kFineBits> fine;
    // Times outside the sampled span get the values of its nearest end. The -1 keeps the following
    // row within the table.
    const HarmonicTime time = std::clamp(universalTime, 0, kSampledSpan - 1);
    NodalState state;
    coarse.Interpolate(time, state.factor);
    fine.Interpolate(time, state.factor);
    // Both tables must have been read by now, since the products and sums draw on slots from each.
    DeriveFactors(state.factor);
    DeriveCorrections(state);
    return state;
}

}  // namespace zarvo::engine::tides
