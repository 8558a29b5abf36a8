/*
 * Takes course and speed from a single leg, between the oldest and the newest fix of the last half
 * minute; the fixes between them have no say.
 */
#include "program/model/navigation/nmea/fix_trail.h"

#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::navigation {

void FixTrail::Add(Stamp time, Position place) {
    while (!fixes_.empty() && time - fixes_.front().time > kFixTrailSpan) fixes_.pop_front();
    fixes_.push_back({time, place});
}

std::optional<Motion> FixTrail::Way() const {
    constexpr double kWander = 10 / common::kMetresPerNm;
    if (fixes_.empty()) return std::nullopt;
    const common::Leg leg = common::CourseDistance(fixes_.front().place, fixes_.back().place);
    const double seconds = Seconds(fixes_.back().time - fixes_.front().time).count();
    if (leg.distance <= kWander || seconds <= 0) return std::nullopt;
    // 0.05 miles in 30 seconds give 0.05 * 3600 / 30 = 6 knots. The test above has ruled out a
    // division by zero.
    return Motion{leg.WholeCourse(), float(leg.distance * common::kSecondsPerHour / seconds)};
}

}  // namespace zarvo::navigation
