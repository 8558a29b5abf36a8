#include "program/model/navigation/fix_trail.h"

#include <cmath>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::navigation {

void FixTrail::Add(Stamp time, Position place, std::optional<Motion> told) {
    if (!fixes_.empty() && fixes_.back().time == time) fixes_.pop_back();
    while (!fixes_.empty() && time - fixes_.front().time > kFixTrailSpan) fixes_.pop_front();
    fixes_.push_back({time, place, told});
}

std::optional<Motion> FixTrail::Way() const {
    constexpr double kWander = 10 / common::kMetresPerNm;
    if (fixes_.empty()) return std::nullopt;
    const common::Leg leg = common::CourseDistance(fixes_.front().place, fixes_.back().place);
    const double seconds = Seconds(fixes_.back().time - fixes_.front().time).count();
    if (leg.distance <= kWander || seconds <= 0) return std::nullopt;
    return Motion{leg.WholeCourse(), float(leg.distance * common::kSecondsPerHour / seconds)};
}

std::optional<Motion> FixTrail::MeanWay() const {
    constexpr std::chrono::seconds kSpan{10};
    double north = 0, east = 0;
    int count = 0;
    for (const Fix& fix : fixes_) {
        if (!fix.told || fixes_.back().time - fix.time >= kSpan) continue;
        north += fix.told->speed * std::cos(fix.told->course * common::kDegreesToRadians);
        east += fix.told->speed * std::sin(fix.told->course * common::kDegreesToRadians);
        ++count;
    }
    if (count == 0) return std::nullopt;
    const int course = text::RoundToInt(std::atan2(east, north) * common::kRadiansToDegrees);
    return Motion{common::NormaliseAngle(course), float(std::hypot(north, east) / count)};
}

std::optional<float> FixTrail::MeanSpeed() const {
    float sum = 0;
    int count = 0;
    for (const Fix& fix : fixes_) {
        if (!fix.told) continue;
        sum += fix.told->speed;
        ++count;
    }
    if (count == 0) return std::nullopt;
    return sum / float(count);
}

}  // namespace zarvo::navigation
