#include <gtest/gtest.h>

#include "engine/content/fault.h"
#include "engine/content/tides/core/constituents.h"
#include "engine/content/tides/core/events.h"
#include "engine/content/tides/sky/moon_phases.h"

namespace zarvo::engine::tides {
namespace {

constexpr Fixed16 Fix(double value) { return static_cast<Fixed16>(value * kFixedOne); }

TEST(FixedPoint, RoundsBitForBit) {
    const std::pair<std::int32_t, std::int32_t> cases[] = {
        {FixMul(Fix(3), Fix(2.5)), Fix(7.5)},
        {FixMul(-200, 300), -1},
        {FixMul(255, 255), 0},  // the low bytes' product is left out
        {FixSquare(Fix(-1.5)), Fix(2.25)},
        {FixFraction(1, 3), 21845},
        {FixFraction(2, 3), 43691},
        {FixDiv(Fix(-7), Fix(2)), Fix(-3.5)},
        {RoundFix(Fix(-0.5)), -1},
        {FixSqrt(1), 256},
        {FixSqrt(Fix(2)), 92682},
        {FixSqrt(Fix(100)), Fix(10)},
        {FixSqrt(Fix(16384)), Fix(128)},
        {FixSin(0x12000), 46341},
        {FixHypotFactor(Fix(0.5)), 73271},
        {FixToPolar(Fix(3), Fix(4)).angle, 9672},
        {FixToPolar(Fix(-3), Fix(-4)).angle, 42440},
        {FixToPolar(Fix(-3), Fix(-4)).length, Fix(5)},
        {ArcminLerp(kFixedHalf, 21500, 100), 10800},
        {ArcminLerp(kFixedHalf, 100, 21500), 21600},
    };
    for (const auto& entry : cases) EXPECT_EQ(entry.first, entry.second) << "case " << &entry - cases;
}

TEST(PackedTimes, KeepTheirSignAndTheirLimits) {
    EXPECT_EQ(SecondsToPackedTime(-3661), -10101);
    EXPECT_EQ(SecondsToPackedTime(35'999'999), 99995959);
    EXPECT_EQ(SecondsToPackedTime(36'000'000), 0);
    EXPECT_EQ(PackedTimeToSeconds(-13001), -5401);
    EXPECT_EQ(AddPackedTimes(235959, 10), 240009);
    EXPECT_EQ(DaysBetween(36 * kHour, 0), 2);
    EXPECT_EQ(DaysBetween(0, 36 * kHour), -1);
    EXPECT_EQ(SecondsToDateTime(0, DateTimeToSeconds(0, 311299, 250000)), (DateTimePair{10100, 10000}));
    for (const DateTimePair bad : {DateTimePair{290201, 0}, {311104, 0}, {101, 0}, {200138, 0}, {10117, 6000}}) {
        EXPECT_THROW(DateTimeToSeconds(0, bad.date, bad.time), ContentError) << bad.date;
    }
}

TEST(Constituents, HaveTheirPublishedPeriodsAndArguments) {
    const struct {
        int row;
        std::uint32_t period;
        TurnAngle argument;
    } cases[] = {{0, 183149217, 24847},
                 {1, 176947200, 0},
                 {2, 88232029, 1816},
                 {4, 31556925, 50968},
                 {7, 5102886, 40689},
                 {15, 179772755, 15459},
                 {18, 177189753, 540},
                 {23, 91545287, 43972},
                 {59, 238403054, 61247},
                 {65, 1, 0},
                 {149, 1, 0}};
    for (const auto& expected : cases) {
        EXPECT_EQ(ConstituentOfRow(expected.row).scaledPeriod, expected.period) << expected.row;
        EXPECT_EQ(ConstituentOfRow(expected.row).argumentAtEpoch, expected.argument) << expected.row;
    }
}

TEST(NodalState, BeginsWithThePublishedSamples) {
    constexpr HarmonicTime kCoarse = 1 << 21, kFine = 1 << 19;
    const struct {
        std::size_t slot;
        HarmonicTime step;
        Fixed16 first, second;
    } cases[] = {{1, kCoarse, 70395, 70235},  {3, kCoarse, 59495, 59762},  {4, kCoarse, 60547, 60797},
                 {5, kCoarse, 46970, 47671},  {6, kCoarse, 66959, 66913},  {7, kCoarse, 53293, 53810},
                 {8, kCoarse, 67682, 67613},  {9, kFine, 64325, 63873},    {10, kFine, 78481, 78649},
                 {11, kCoarse, 61833, 61997}, {12, kCoarse, 56045, 56370}, {37, kCoarse, 2005, 2025},
                 {38, kCoarse, 2163, 2186},   {39, kFine, 60542, 60606},   {40, kCoarse, 64096, 64078},
                 {41, kFine, 64166, 64198},   {42, kCoarse, 2760, 2800}};
    for (const auto& expected : cases) {
        EXPECT_EQ(ComputeNodalState(0).factor[expected.slot], expected.first) << expected.slot;
        EXPECT_EQ(ComputeNodalState(expected.step).factor[expected.slot], expected.second) << expected.slot;
    }
}

TEST(MoonPhases, FollowOneAnotherToTheSecond) {
    const DateTimePair january2000[] = {{60100, 181408}, {140100, 133405}, {210100, 44056}, {280100, 75646}};
    MoonQuarter quarter{kYear2000};
    for (const DateTimePair& expected : january2000) {
        const MoonQuarter next = NextMoonPhase(quarter.instant);
        EXPECT_EQ(SecondsToDateTime(0, next.instant), expected);
        EXPECT_EQ(static_cast<int>(next.phase), &expected - january2000);
        if (&expected != january2000) {
            EXPECT_EQ(PreviousMoonPhase(next.instant).instant, quarter.instant);
        }
        quarter = next;
    }
    // The last one known, in 2051, is 1470 seconds later than its mean time and the moon's anomaly make it.
    constexpr int kLast = 2523;
    const Instant estimate =
        kYear2000 + 483638 + Instant{637861} * kLast - 24 * RoundFix(FixMul(122055819, FixSin(36694 + 17559 * kLast)));
    EXPECT_EQ(NextMoonPhase(estimate - kDay).instant - estimate, 1470);
    // The eclipse of 8 April 2024.
    const LocalMoonPhase eclipse = NextMoonPhase(0, {50424, 0});
    EXPECT_EQ(eclipse.when.date, 80424);
    EXPECT_NEAR(PackedTimeToSeconds(eclipse.when.time), PackedTimeToSeconds(182051), 120);
}

// A crossing that lay before its search's start made the prediction of a damaged station go round for ever.
TEST(Crossings, StayBetweenReadingsWhoseDifferenceWraps) {
    for (const Fixed16 size : {Fix(1), Fix(20000), Fix(32700)}) {
        const HarmonicTime found = RefineCrossing({1000, size}, {1060, -size}, {});
        EXPECT_TRUE(found >= 1000 && found <= 1060) << size << " gives " << found;
    }
}

}  // namespace
}  // namespace zarvo::engine::tides
