#include "engine/content/tides/core/constituents.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/content/tides/degrees.h"

namespace zarvo::engine::tides {
namespace {

constexpr int kRowCount = 133;
constexpr double kHoursPerCentury = kDaysPerCentury * 24;

struct MeanAngle {
    double atEpoch;  // degrees at 2000-01-01 00:00
    double perHour;
};

constexpr MeanAngle FromNoon(double degrees, double perCentury) {
    return {degrees - 12 * perCentury / kHoursPerCentury, perCentury / kHoursPerCentury};
}

constexpr std::array<MeanAngle, 5> kMeanAngles = {
    MeanAngle{180, 15},                      // hour angle of the mean sun
    FromNoon(218.3164477, 481267.88123421),  // longitude of the moon
    FromNoon(280.46646, 36000.76983),        // longitude of the sun
    FromNoon(83.3532465, 4069.0137287),      // perigee of the moon
    FromNoon(282.93735, 1.71946),            // perigee of the sun
};

struct Definition {
    std::size_t row;
    std::array<int, kMeanAngles.size()> multiples;
    int addedDegrees;
    int shift;
    std::uint8_t factorSlot;
    std::uint8_t correctionSlot;
};

constexpr Definition kDefinitions[] = {
    {0, {2, -2, 2, 0, 0}, 0, 12, 6, 13},      // M2
    {1, {2, 0, 0, 0, 0}, 0, 12, 0, 0},        // S2
    {2, {1, 0, 1, 0, 0}, -90, 10, 11, 4},     // K1
    {3, {1, -2, 1, 0, 0}, 90, 10, 3, 8},      // O1
    {4, {0, 0, 1, 0, 0}, 0, 0, 0, 0},         // Sa
    {5, {0, 0, 2, 0, 0}, 0, 0, 0, 0},         // Ssa
    {6, {0, 1, 0, -1, 0}, 0, 0, 1, 0},        // Mm
    {7, {0, 2, -2, 0, 0}, 0, 2, 6, 36},       // MSf
    {8, {0, 2, 0, 0, 0}, 0, 2, 2, 1},         // Mf
    {9, {1, 0, 0, 0, 0}, 0, 10, 0, 0},        // S1
    {10, {1, -3, 1, 1, 0}, 90, 10, 3, 8},     // Q1
    {11, {1, 0, -1, 0, 0}, 90, 10, 0, 0},     // P1
    {12, {2, -3, 2, 1, 0}, 0, 12, 6, 13},     // N2
    {13, {2, -3, 4, -1, 0}, 0, 12, 6, 13},    // nu2
    {14, {2, 0, 2, 0, 0}, 0, 12, 12, 6},      // K2
    {15, {2, -1, 2, -1, 0}, 180, 12, 10, 7},  // L2
    {16, {2, -4, 2, 2, 0}, 0, 12, 6, 13},     // 2N2
    {17, {2, -4, 4, 0, 0}, 0, 12, 6, 13},     // mu2
    {18, {2, 0, -1, 0, 1}, 0, 12, 0, 0},      // T2
    {19, {4, -4, 4, 0, 0}, 0, 13, 24, 19},    // M4
    {20, {4, -2, 2, 0, 0}, 0, 13, 6, 13},     // MS4
    {22, {1, 1, 1, -1, 0}, -90, 10, 4, 2},    // J1
    {23, {1, -1, 1, 1, 0}, -90, 10, 9, 3},    // M1
    {24, {3, -3, 3, 0, 0}, 0, 13, 8, 39},     // M3
    {25, {6, -6, 6, 0, 0}, 0, 14, 29, 26},    // M6
    {26, {8, -8, 8, 0, 0}, 0, 14, 33, 31},    // M8
    {27, {1, 2, 1, 0, 0}, -90, 10, 5, 12},    // OO1
    {28, {1, -4, 1, 2, 0}, 90, 10, 3, 8},     // 2Q1
    {29, {2, 0, 1, 0, -1}, 180, 12, 0, 0},    // R2
    {30, {4, 0, 0, 0, 0}, 0, 13, 0, 0},       // S4
    {31, {6, 0, 0, 0, 0}, 0, 14, 0, 0},       // S6
    {32, {2, -1, 0, 1, 0}, 180, 12, 6, 13},   // lambda2
    {33, {1, -3, 3, -1, 0}, 90, 10, 3, 8},    // rho1
    {34, {3, -2, 3, 0, 0}, -90, 13, 19, 14},  // MK3
    {35, {3, -4, 3, 0, 0}, 90, 13, 26, 40},   // 2MK3
    {36, {4, -5, 4, 1, 0}, 0, 13, 24, 19},    // MN4
    {37, {2, 2, -2, 0, 0}, 0, 12, 6, 36},     // 2SM2
    {38, {1, -4, 3, 0, 0}, 90, 10, 3, 8},     // sigma1
    {40, {1, 0, -2, 0, 1}, 90, 10, 0, 0},     // pi1
    {41, {1, 0, 2, 0, -1}, -90, 10, 0, 0},    // psi1
    {42, {1, 0, 3, 0, 0}, -90, 10, 0, 0},     // phi1
    {43, {1, 1, -1, 1, 0}, -90, 10, 4, 2},    // theta1
    {44, {1, 2, -1, 0, 0}, -90, 10, 3, 9},    // SO1
    {45, {3, -2, 1, 0, 0}, 90, 13, 3, 8},     // SO3
    {46, {3, 0, 1, 0, 0}, -90, 13, 11, 4},    // SK3
    {47, {4, -2, 4, 0, 0}, 0, 13, 20, 15},    // MK4
    {48, {6, -7, 6, 1, 0}, 0, 14, 29, 26},    // 2MN6
    {50, {6, -2, 2, 0, 0}, 0, 14, 6, 13},     // 2SM6
    {59, {6, -2, 4, 0, 0}, 0, 14, 20, 15},    // MSK6
};

// One more row than the table has: it stands for every row beyond.
std::array<Constituent, kRowCount + 1> ComputeTable() {
    std::array<Constituent, kRowCount + 1> table{};
    for (const Definition& definition : kDefinitions) {
        double argument = definition.addedDegrees;
        double speed = 0;
        for (std::size_t k = 0; k < kMeanAngles.size(); ++k) {
            argument += definition.multiples[k] * kMeanAngles[k].atEpoch;
            speed += definition.multiples[k] * kMeanAngles[k].perHour;
        }
        const double period = 360 * 3600 / speed;
        table[definition.row] = {
            static_cast<std::uint32_t>(std::llround(std::ldexp(period, definition.shift))), definition.shift,
            static_cast<TurnAngle>(std::lround(WrapDegrees(argument) / 360 * kFullTurn) % kFullTurn),
            definition.factorSlot, definition.correctionSlot};
    }
    return table;
}

// The row's period, rounded to the coarser of the two rows' scales.
std::uint32_t ComparablePeriod(int row, int otherRow) {
    const Constituent& constituent = ConstituentOfRow(row);
    const int excess = constituent.shift - ConstituentOfRow(otherRow).shift;
    if (excess <= 0) return constituent.scaledPeriod;
    return ((constituent.scaledPeriod >> (excess - 1)) + 1) >> 1;
}

}  // namespace

const Constituent& ConstituentOfRow(int row) {
    static const auto table = ComputeTable();
    return table[static_cast<std::size_t>(std::min(row, kRowCount))];
}

int FasterRow(int a, int b) {
    const std::uint32_t periodA = ComparablePeriod(a, b);
    const std::uint32_t periodB = ComparablePeriod(b, a);
    if (periodA != periodB) return periodA < periodB ? a : b;
    return ConstituentOfRow(a).shift > ConstituentOfRow(b).shift ? a : b;
}

int FastestRow(const ConstituentSet& set) {
    int fastest = set.constituents.empty() ? 0 : set.constituents.front().row;
    for (const StationConstituent& constituent : set.constituents) {
        fastest = FasterRow(fastest, constituent.row);
    }
    return fastest;
}

Fixed16 SpeedRatio(int row, int fastestRow) {
    return FixFraction(ComparablePeriod(fastestRow, row), ComparablePeriod(row, fastestRow));
}

}  // namespace zarvo::engine::tides
