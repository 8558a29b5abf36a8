#include "engine/content/tides/stations/derived_curve.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>
#include <utility>

#include "engine/content/fault.h"

namespace zarvo::engine::tides {
namespace {

/// Metres. Of a smaller rise or fall the reference's millimetres tell too coarsely how far it has come.
constexpr float kLeastRange = 0.1f;

}  // namespace

DerivedCurve::DerivedCurve(std::vector<MovedExtreme> extremes, Heights reference)
    : extremes_(std::move(extremes)), byOwnTime_(extremes_.size()), reference_(std::move(reference)) {
    std::iota(byOwnTime_.begin(), byOwnTime_.end(), 0);
    std::ranges::stable_sort(byOwnTime_, {}, [this](std::size_t i) { return extremes_[i].own.time; });
}

float DerivedCurve::HeightAt(std::int32_t time) const {
    const auto next =
        std::ranges::upper_bound(byOwnTime_, time, {}, [this](std::size_t i) { return extremes_[i].own.time; });
    Require(next != byOwnTime_.begin() && next != byOwnTime_.end(), Fault::NoData);
    const MovedExtreme &from = extremes_[next[-1]], &to = extremes_[*next];
    const float elapsed = static_cast<float>(time - from.own.time) / static_cast<float>(to.own.time - from.own.time);
    float share = (1 - std::cos(std::numbers::pi_v<float> * elapsed)) / 2;
    // Very unequal time differences change the order of the extremes; the reference has no curve between such two.
    if (*next != next[-1] + 1) return std::lerp(from.own.height, to.own.height, share);

    const auto duration = static_cast<float>(to.reference.time - from.reference.time);
    const float height = reference_(from.reference.time + static_cast<std::int32_t>(elapsed * duration));
    const float range = to.reference.height - from.reference.height;
    if (std::abs(range) >= kLeastRange) share = std::clamp((height - from.reference.height) / range, 0.0f, 1.0f);
    const float beyond = height - (from.reference.height + share * range);
    return std::lerp(from.own.height, to.own.height, share) + beyond * std::lerp(from.ratio, to.ratio, share);
}

}  // namespace zarvo::engine::tides
