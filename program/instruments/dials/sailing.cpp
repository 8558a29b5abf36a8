#include "program/instruments/dials/sailing.h"

#include <numeric>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::instruments {

TrueWindValue TrueWindOf(int apparentAngle, float apparentSpeed, float boatSpeed) {
    constexpr float kCalm = 0.1F, kLeastSpeed = 0.01F;
    const int offBow = std::abs(apparentAngle);
    const bool fromPort = apparentAngle < 0;
    const double wind = apparentSpeed, boat = boatSpeed;
    auto speed = float(std::sqrt(std::max(
        wind * wind + boat * boat - 2 * boat * wind * std::cos(float(offBow * common::kDegreesToRadians)), 0.0)));
    if (apparentSpeed < kCalm || speed == 0) speed = kLeastSpeed;

    int angle = apparentAngle;
    if (boat != 0) {
        // By the law of cosines, counted the long way round: from 180 (astern) to 360 (ahead).
        const auto cosine = float((double(speed) * speed + boat * boat - wind * wind) / (2 * boat * speed));
        int around = text::RoundToInt(common::kHalfCircle + common::ArcCos(cosine) * common::kRadiansToDegrees);
        if (offBow > common::kHalfCircle) around = common::kFullCircle - around;
        angle = fromPort ? around : -around;
    }
    if (angle > common::kHalfCircle) angle -= common::kFullCircle;
    if (angle < -common::kHalfCircle) angle += common::kFullCircle;
    return {angle, speed};
}

VmgMeans AddVmgSample(std::span<float> samples, int course, double bearing, float speed) {
    std::shift_right(samples.begin(), samples.end(), 1);
    samples.front() =
        float(speed * std::cos(common::SignedAngleDifference(course, bearing) * common::kDegreesToRadians));
    const auto mean = [](std::span<float> half) {
        return std::accumulate(half.begin(), half.end(), 0.0F) / float(half.size());
    };
    return {mean(samples.first(samples.size() / 2)), mean(samples.last(samples.size() / 2))};
}

}  // namespace zarvo::instruments
