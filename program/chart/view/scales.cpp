#include "program/chart/view/scales.h"

#include <algorithm>
#include <cmath>

#include "platform/core/text.h"
#include "program/model/chart/state.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_units.h"

namespace zarvo::chart {
namespace {

constexpr double kRangeFromWorld = 16;  // zooming in from beyond the widest range leads here
constexpr double kSecondPresetReach = 0.063;
constexpr double kLongestRangeBar = 512;

// The first preset whose range is not below the wanted one. The engine's rounding lets the
// second preset reach a little further, to 0.063.
int PresetAtOrAbove(double range) {
    for (int button = kFirstScaleButton; button <= kLastScaleButton; ++button) {
        if (range <= PresetRange(button)) return button;
    }
    return kNoScaleButton;
}

double SnappedToSecondPreset(double range) {
    const double second = PresetRange(kFirstScaleButton + 1);
    return range > second && range <= kSecondPresetReach ? second : range;
}

QString StepText(double miles, int distanceUnit) {
    if (miles >= 1) return QString("%1 N.m.").arg(static_cast<int>(miles));
    if (miles == 0.5) return "1/2 N.m.";
    const common::UnitPair* units = common::UnitsOf(distanceUnit);
    if (units == nullptr) return {};
    const int part = static_cast<int>(1 / miles);
    if (units->small == nullptr) return QString("1/%1 N.m.").arg(part);
    return QString::number(std::lround(units->small->perNm / part)) + units->small->onRangeBar;
}

}  // namespace

double PresetRange(int scaleButton) { return std::ldexp(kClosestRange, scaleButton - kFirstScaleButton); }

double NamedRange(double engineRange, bool courseUp) { return courseUp ? engineRange / 2 : engineRange; }

int PresetOfRange(double range) { return PresetAtOrAbove(SnappedToSecondPreset(range)); }

std::optional<ZoomStep> ZoomInFrom(double range) {
    if (range <= kClosestRange) return std::nullopt;
    if (range > kWidestRange) return ZoomStep{kRangeFromWorld, PresetAtOrAbove(kRangeFromWorld)};
    return ZoomStep{range / 2, PresetAtOrAbove(SnappedToSecondPreset(range) / 2)};
}

std::optional<ZoomStep> ZoomOutFrom(double range) {
    if (range > kWidestRange / 2) return std::nullopt;
    const double reached = std::max(SnappedToSecondPreset(range), kClosestRange) * 2;
    return ZoomStep{range * 2, PresetAtOrAbove(reached)};
}

RangeBar ChooseRangeBar(double pixelsPerMile, int chartHeight, int distanceUnit) {
    for (double miles = kLongestRangeBar; miles >= kClosestRange; miles /= 2) {
        const double length = pixelsPerMile * miles;
        if (static_cast<float>(length) < static_cast<float>(chartHeight)) {
            return {text::RoundToInt(length), StepText(miles, distanceUnit)};
        }
    }
    return {};
}

std::optional<int> RingRadius(double pixelsPerMile, int spacing) {
    constexpr int kOneMile = 4, kLastSpacing = 8;
    if (spacing < 0 || spacing > kLastSpacing) return std::nullopt;
    if (spacing <= kOneMile) return text::RoundToInt(pixelsPerMile) / (1 << (kOneMile - spacing));
    return text::RoundToInt(pixelsPerMile * (spacing - kOneMile + 1));
}

QPoint ViewAheadPoint(QSize chart, int screenCourse, bool courseUp) {
    constexpr int kInsideCircle = 20;
    constexpr int kMargin = 100, kBottomMargin = 150, kCourseUpMargin = 50;
    const int distance = std::min(chart.width(), chart.height()) / 2 - kInsideCircle;
    const QPoint point =
        QPoint(chart.width() / 2, chart.height() / 2) + common::PolarOffset(common::Reciprocal(screenCourse), distance);
    if (courseUp) return {point.x(), std::min(point.y(), chart.height() - kCourseUpMargin)};
    const int side = std::min(kMargin, chart.width() / 2);
    return {std::max(std::min(point.x(), chart.width() - side), side),
            std::max(std::min(point.y(), chart.height() - kBottomMargin), kMargin)};
}

}  // namespace zarvo::chart
