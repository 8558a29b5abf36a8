/*
 * Two inferred constituent sets, one semidiurnal and one diurnal, are built from the station's
 * main terms and summed by two curves that share one nodal memo. The semidiurnal sum also drives
 * the shallow-water terms. The extreme search walks over the resulting level in coarse steps until
 * it turns, then hands the last three readings to RefineThreePoint.
 */
#include "engine/content/tides/core/four_constituent.h"

#include <algorithm>
#include <span>

namespace zarvo::engine::tides {
namespace {

// One inferred constituent: the phase is that of `from` plus addedPhase, the amplitude that of
// `from` times ratio.
struct Inference {
    MainTerm from;
    std::uint16_t row;
    TurnAngle addedPhase;
    Fixed16 ratio;
};

// A ratio of 65536 copies the main term itself. With M2 at 1000 mm, N2 gets 1000 * 12548 / 65536,
// rounded to 191 mm, and its added phase of 62805 acts as 2731 backwards.
constexpr Inference kSemidiurnal[] = {
    {kM2, 0, 0, 65536},       // M2
    {kM2, 16, 60075, 1661},   // 2N2
    {kM2, 17, 60075, 2003},   // mu2
    {kM2, 12, 62805, 12548},  // N2
    {kM2, 13, 62805, 2383},   // nu2
    {kM2, 32, 2731, 484},     // lambda2
    {kM2, 15, 2731, 1853},    // L2
    {kS2, 1, 0, 65536},       // S2
    {kS2, 18, 0, 3841},       // T2
    {kS2, 14, 0, 17836},      // K2
};

constexpr Inference kDiurnal[] = {
    {kK1, 2, 0, 65536},   // K1
    {kK1, 40, 0, 1271},   // pi1
    {kK1, 11, 0, 21688},  // P1
    {kK1, 42, 0, 933},    // phi1
    {kK1, 22, 0, 3664},   // J1
    {kO1, 3, 0, 65536},   // O1
    {kO1, 28, 0, 1661},   // 2Q1
    {kO1, 38, 0, 2003},   // sigma1
    {kO1, 10, 0, 12548},  // Q1
    {kO1, 33, 0, 2384},   // rho1
};

ConstituentSet BuildInferredSet(const FourConstituentStation& station, std::span<const Inference> inferences,
                                int datum) {
    ConstituentSet set{static_cast<std::int16_t>(datum), {}, station.zoneOffset};
    for (const Inference& inference : inferences) {
        const FourConstituentStation::Term& term = station.terms[inference.from];
        // At ratio one an amplitude of 32768 or more wraps to a negative product, and the cast to
        // 16 bits brings it back.
        set.constituents.push_back({WrapAdd(term.phase, inference.addedPhase),
                                    static_cast<std::uint16_t>(RoundFix(WrapMul(term.amplitude, inference.ratio))),
                                    inference.row});
    }
    return set;
}

// Narrows three readings whose middle one is the most extreme, then fits a parabola.
HarmonicTime RefineThreePoint(PortCurve& curve, Reading first, Reading middle, Reading last, Kind kind) {
    constexpr std::int32_t kCloseEnough = 180;
    const auto midpoint = [&curve](Reading a, Reading b) { return curve.Read(a.time + (b.time - a.time) / 2); };
    const auto outdoes = [kind](Reading probe, Reading a, Reading b) {
        return kind == Kind::HighWater ? probe.value >= std::max(a.value, b.value)
                                       : probe.value <= std::min(a.value, b.value);
    };
    // Every pass keeps a middle reading that is at least as extreme as both ends. The early half
    // is probed first, so on a tie the earlier time wins.
    while (last.time - first.time > kCloseEnough) {
        const Reading early = midpoint(first, middle);
        if (outdoes(early, first, middle)) {
            last = middle;
            middle = early;
            continue;
        }
        first = early;
        const Reading late = midpoint(middle, last);
        if (outdoes(late, middle, last)) {
            first = middle;
            middle = late;
        } else {
            // Neither probe beat the middle, so both become the new ends around it.
            last = late;
        }
    }
    // The vertex lies half a spacing times lean from the middle. Readings 4, 10 and 8 give bend -8
    // and lean 0.5, a quarter of a spacing later. A bend of 0 makes FixDiv return 0, which keeps
    // the middle time.
    const Fixed16 bend = WrapSub(WrapAdd(first.value, last.value), WrapMul(2, middle.value));
    const Fixed16 lean = FixDiv(WrapSub(first.value, last.value), bend);
    return std::clamp(middle.time + RoundFix(WrapMul((middle.time - first.time) / 2, lean)), first.time, last.time);
}

}  // namespace

// Only the diurnal set carries the datum, so the level includes it once and the semidiurnal sum
// stays a pure wave.
PortCurve::PortCurve(const FourConstituentStation& station)
    : station_(station),
      semidiurnalSet_(BuildInferredSet(station, kSemidiurnal, 0)),
      diurnalSet_(BuildInferredSet(station, kDiurnal, station.meanLevel + station.seasonalChange)) {}

Fixed16 PortCurve::Overtide(MainTerm which, Fixed16 power, TurnAngle angle) const {
    const FourConstituentStation::Term& term = station_.terms[which];
    return FixMul(WrapMul(power, term.amplitude), FixCos(WrapAdd(term.phase, angle)));
}

Fixed16 PortCurve::FourConstituentLevel(HarmonicTime t) {
    const Fixed16 semidiurnal = semidiurnal_.ConstituentSum(t);
    // The sine sum is negated, so the angle runs against the wave's argument. Adding a term's
    // phase to 2 or 3 times that angle therefore makes the phase a lag, as cosine is even.
    const Polar wave = FixToPolar(semidiurnal, WrapSub(0, semidiurnal_.SineSum(t)));
    // Millimetres become metres because the shallow-water amplitudes are per square or cubic
    // metre: a 2 m wave multiplies them by 4 and 8.
    const Fixed16 metres = DivRound(wave.length, 1000);
    const Fixed16 squared = FixSquare(metres);
    const Fixed16 shallow = WrapAdd(Overtide(kQuadratic, squared, 2 * wave.angle),
                                    Overtide(kCubic, FixMul(metres, squared), 3 * wave.angle));
    return WrapAdd(WrapAdd(diurnal_.LevelAt(t), semidiurnal), shallow);
}

Event NextFourConstituentExtreme(PortCurve& curve, HarmonicTime t) {
    const HarmonicTime end = t + kSearchWindow;
    Reading first = curve.Read(t);
    Reading middle = first;
    // Equal readings do not tell which way the tide runs, so small steps are taken until the level
    // differs.
    while (middle.value == first.value && middle.time < end) {
        middle = curve.Read(middle.time + kCreepStep);
    }
    const bool falling = first.value >= middle.value;
    for (;;) {
        const Reading last = curve.Read(middle.time + kCoarseStep);
        if (last.time >= end) return {Kind::NoTide, last.time};
        // An equal reading also counts as the turn, so a flat top or bottom is not walked past.
        if (falling ? last.value >= middle.value : last.value <= middle.value) {
            const Kind kind = falling ? Kind::LowWater : Kind::HighWater;
            const HarmonicTime time = RefineThreePoint(curve, first, middle, last, kind);
            return {kind, time, curve.FourConstituentHeightAt(time)};
        }
        first = middle;
        middle = last;
    }
}

}  // namespace zarvo::engine::tides
