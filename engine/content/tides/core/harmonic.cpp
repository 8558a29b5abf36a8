/*
 * A curve splits its work by how fast things change: PrepareConstituents renews amplitudes and
 * angles now and then, MoveTo renews the arguments for each new time, and Sum adds the waves up.
 * Heights, series and extremes are thin layers over such curves. The searches look for a zero of
 * ConstituentRate, not for the level's own peak.
 */
#include "engine/content/tides/core/harmonic.h"

#include <cstdlib>

namespace zarvo::engine::tides {
namespace {

constexpr std::int64_t kPreparationLifetime = 1800;

Event FindExtreme(const ConstituentSet& set, HarmonicTime from, std::int32_t step) {
    HarmonicCurve curve(set);
    const TurningPoint point = FindTurningPoint([&curve](HarmonicTime t) { return curve.ConstituentRate(t); }, from,
                                                {step, kSearchWindow, kSearchWindow});
    Kind kind = Kind::NoTide;
    if (point.turn != Turn::None) kind = point.turn == Turn::Maximum ? Kind::HighWater : Kind::LowWater;
    // HeightAt builds a fresh curve, prepared for exactly this time, so the height does not depend
    // on the path of the search.
    return {kind, point.time, HeightAt(set, point.time)};
}

}  // namespace

HarmonicCurve::HarmonicCurve(const ConstituentSet& set, int fastestRow, NodalMemo* shared)
    : set_(set), shared_(shared) {
    prepared_.reserve(set.constituents.size());
    // prepared_ keeps the order of set.constituents, since PrepareConstituents pairs the two by
    // index.
    for (const StationConstituent& own : set.constituents) {
        prepared_.push_back({&ConstituentOfRow(own.row), SpeedRatio(own.row, fastestRow)});
    }
}

void HarmonicCurve::PrepareConstituents(HarmonicTime t) {
    // Nodal values go by universal time, whereas the arguments in MoveTo take the station's own
    // time.
    const HarmonicTime universal = WrapSub(t, set_.zoneOffset);
    const NodalState nodal = shared_ ? shared_->At(universal) : ComputeNodalState(universal);
    for (std::size_t i = 0; i < prepared_.size(); ++i) {
        const StationConstituent& own = set_.constituents[i];
        PreparedConstituent& wave = prepared_[i];
        const Constituent& constituent = *wave.constituent;
        // A whole amplitude times a fixed-point factor is already a Fixed16, so nothing is shifted
        // back.
        wave.amplitude = WrapMul(own.amplitude, nodal.factor[constituent.factorSlot]);
        wave.rateAmplitude = FixMul(wave.amplitude, wave.speedRatio);
        wave.angle = WrapSub(constituent.argumentAtEpoch + nodal.correction[constituent.correctionSlot], own.phase);
    }
    preparedAt_ = t;
}

void HarmonicCurve::MoveTo(HarmonicTime t) {
    // The difference is taken in 64 bits, as two distant times could overflow 32. Within the
    // lifetime the old nodal values stay in use, so a reading can depend slightly on which times
    // were read before.
    if (!preparedAt_ || std::abs(std::int64_t{t} - *preparedAt_) > kPreparationLifetime) {
        PrepareConstituents(t);
    }
    for (PreparedConstituent& wave : prepared_) wave.argument = ConstituentArgument(*wave.constituent, wave.angle, t);
    readAt_ = t;
}

Fixed16 HarmonicCurve::Sum(HarmonicTime t, Fixed16 PreparedConstituent::* amplitude, TurnAngle lead) {
    // Sums at the same time share their arguments, as when a level needs both the cosine and the
    // sine sum.
    if (readAt_ != t) MoveTo(t);
    Fixed16 sum = 0;
    for (const PreparedConstituent& wave : prepared_) {
        sum = WrapAdd(sum, FixMul(wave.*amplitude, sine_(WrapAdd(wave.argument, lead))));
    }
    return sum;
}

Fixed16 HarmonicCurve::ConstituentSum(HarmonicTime t) { return Sum(t, &PreparedConstituent::amplitude, kQuarterTurn); }

Fixed16 HarmonicCurve::LevelAt(HarmonicTime t) { return WrapAdd(ConstituentSum(t), WholeToFixed(set_.datum)); }

Fixed16 HarmonicCurve::SineSum(HarmonicTime t) { return Sum(t, &PreparedConstituent::amplitude, 0); }

// The slope of a cosine is minus its sine times its speed; the minus is left out, so the sign is
// opposite to the slope's.
Fixed16 HarmonicCurve::ConstituentRate(HarmonicTime t) { return Sum(t, &PreparedConstituent::rateAmplitude, 0); }

std::int32_t HeightAt(const ConstituentSet& set, HarmonicTime t) { return RoundFix(HarmonicCurve(set).LevelAt(t)); }

// One curve serves the whole series, so close samples share a preparation.
std::vector<std::int32_t> HeightSeries(const ConstituentSet& set, const SampleTimes& times) {
    HarmonicCurve curve(set);
    return SampleSeries(times, [&curve](HarmonicTime t) { return RoundFix(curve.LevelAt(t)); });
}

Event NextExtreme(const ConstituentSet& set, HarmonicTime t, std::int32_t step) { return FindExtreme(set, t, step); }

Event PreviousExtreme(const ConstituentSet& set, HarmonicTime t, std::int32_t step) {
    return FindExtreme(set, t, -step);
}

}  // namespace zarvo::engine::tides
