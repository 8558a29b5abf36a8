#include "program/marks/editor/alarm_radius.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/text_checks.h"
#include "program/model/marks/records.h"

namespace zarvo::marks {
namespace {

constexpr double kUnitsPerMile[] = {common::kFeetPerNm, common::kYardsPerNm, common::kMetresPerNm, 1};
constexpr double kLargestRadius = 1;

}  // namespace

bool IsRadiusUnit(int unit) { return unit >= Feet && unit <= NauticalMiles; }

QString RadiusText(float radius, int unit) {
    if (!IsRadiusUnit(unit)) return "0";
    return text::Fixed(float(radius * kUnitsPerMile[unit]), unit == NauticalMiles ? 2 : 0);
}

float TypedRadius(const QString& typed, int unit) {
    if (!IsRadiusUnit(unit)) return 0;
    return float(std::min(common::TypedNumber(typed) / kUnitsPerMile[unit], kLargestRadius));
}

bool IsRadiusCut(const QString& typed, int unit) {
    return IsRadiusUnit(unit) && common::TypedNumber(typed) / kUnitsPerMile[unit] > kLargestRadius;
}

}  // namespace zarvo::marks
