// The level of a constituent set as time goes by, and its high and low waters.
#pragma once

#include <optional>
#include <vector>

#include "engine/content/tides/core/constituents.h"
#include "engine/content/tides/core/events.h"

namespace zarvo::engine::tides {

/// Evaluates a set, which must outlive it. The nodal corrections are the expensive part; they are
/// renewed only when the time has moved more than half an hour from the last preparation.
class HarmonicCurve {
public:
    explicit HarmonicCurve(const ConstituentSet& set, NodalMemo* shared = nullptr)
        : HarmonicCurve(set, FastestRow(set), shared) {}
    /// Rates are relative to the speed of the given row.
    HarmonicCurve(const ConstituentSet& set, int fastestRow, NodalMemo* shared);

    /// The sum of the cosine waves, without and with the datum.
    Fixed16 ConstituentSum(HarmonicTime t);
    Fixed16 LevelAt(HarmonicTime t);
    /// The same waves as sines.
    Fixed16 SineSum(HarmonicTime t);
    /// Positive while the level falls, zero at a turning point.
    Fixed16 ConstituentRate(HarmonicTime t);

private:
    struct PreparedConstituent {
        const Constituent* constituent;
        Fixed16 speedRatio;
        Fixed16 amplitude = 0;
        Fixed16 rateAmplitude = 0;
        TurnAngle angle = 0;
        TurnAngle argument = 0;  // at `readAt_`
    };

    void PrepareConstituents(HarmonicTime t);
    void MoveTo(HarmonicTime t);
    Fixed16 Sum(HarmonicTime t, Fixed16 PreparedConstituent::* amplitude, TurnAngle lead);

    const ConstituentSet& set_;
    NodalMemo* shared_;
    std::vector<PreparedConstituent> prepared_;
    std::optional<HarmonicTime> preparedAt_, readAt_;
    Sine sine_;
};

/// The function's value at each of the times.
template <typename Function>
auto SampleSeries(const SampleTimes& times, Function valueAt) {
    std::vector<decltype(valueAt(HarmonicTime{}))> values;
    values.reserve(static_cast<std::size_t>(times.count));
    for (int i = 0; i < times.count; ++i) values.push_back(valueAt(times.At(i)));
    return values;
}

std::int32_t HeightAt(const ConstituentSet& set, HarmonicTime t);
std::vector<std::int32_t> HeightSeries(const ConstituentSet& set, const SampleTimes& times);

/// The steps in which the strongest flows of a current are sought, and the tides of a port with four constituents.
inline constexpr std::int32_t kCoarseStep = 3 * 3600;

/// The nearest high or low water within 40 hours, with its height; else Kind::NoTide. Two that follow each other within
/// a step may be passed over.
Event NextExtreme(const ConstituentSet& set, HarmonicTime t, std::int32_t step = kCoarseStep);
Event PreviousExtreme(const ConstituentSet& set, HarmonicTime t, std::int32_t step = kCoarseStep);

}  // namespace zarvo::engine::tides
