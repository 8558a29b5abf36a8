/*
 * Keeps the fixes of the last half minute and works out a course and speed in two ways: Way from
 * the places alone, MeanWay and MeanSpeed from the motion told with each fix. Add drops what is
 * too old, so the other methods ask for no clock and measure age against the newest fix. Fixes
 * must be added in order of time.
 */
#include "program/model/navigation/fix_trail.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::navigation {
namespace {

// The list must not be empty. Of an even count this is the upper of the two middle values.
double Median(std::vector<double> values) {
    const auto middle = values.begin() + std::ptrdiff_t(values.size() / 2);
    std::ranges::nth_element(values, middle);
    return *middle;
}

// East goes first, so that the angle counts clockwise from north: 0 north and 1 east give 90.
int CourseOf(double north, double east) {
    return common::NormaliseAngle(text::RoundToInt(std::atan2(east, north) * common::kRadiansToDegrees));
}

}  // namespace

void FixTrail::Add(Stamp time, Position place, std::optional<Motion> told) {
    // This also keeps the time between two fixes from being zero, by which Way divides.
    if (!fixes_.empty() && fixes_.back().time == time) fixes_.pop_back();
    while (!fixes_.empty() && time - fixes_.front().time > kFixTrailSpan) fixes_.pop_front();
    fixes_.push_back({time, place, told});
}

std::optional<Motion> FixTrail::Way() const {
    constexpr double kWander = 10 / common::kMetresPerNm;
    if (fixes_.size() < 2) return std::nullopt;
    // From each fix of the older half to its fellow in the newer one: a single second says little.
    const std::size_t half = fixes_.size() / 2;
    std::vector<double> north, east;  // knots
    // With five fixes the pairs are 0-2, 1-3 and 2-4. One wild place spoils two pairs at most, and
    // the median passes over them.
    for (std::size_t i = 0; i + half < fixes_.size(); ++i) {
        const Fix &from = fixes_[i], &to = fixes_[i + half];
        const double knotsPerDegree =
            common::kMinutesPerDegree * common::kSecondsPerHour / Seconds(to.time - from.time).count();
        // Across the date line, from 179.9 to -179.9, the plain difference is -359.8 degrees; the
        // remainder makes it 0.2.
        const double degreesEast = std::remainder(ToDegrees(to.place.lon - from.place.lon), common::kFullCircle);
        north.push_back(knotsPerDegree * ToDegrees(to.place.lat - from.place.lat));
        east.push_back(knotsPerDegree * degreesEast * std::cos(ToDegrees(to.place.lat) * common::kDegreesToRadians));
    }
    const double northward = Median(std::move(north)), eastward = Median(std::move(east));
    const double knots = std::hypot(northward, eastward);
    const double hours = Seconds(fixes_.back().time - fixes_.front().time).count() / common::kSecondsPerHour;
    // Knots times hours is the way made over the whole trail. Over 30 seconds, 10 metres come to
    // about 0.65 knots.
    if (knots * hours <= kWander) return std::nullopt;
    return Motion{CourseOf(northward, eastward), float(knots)};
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
    // Velocities are added, so opposite ones cancel out: 5 knots north and 5 knots south give
    // about 0 here, but 5 in MeanSpeed.
    return Motion{CourseOf(north, east), float(std::hypot(north, east) / count)};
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
