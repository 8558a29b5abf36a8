#include "program/model/common/distance_text.h"

#include "platform/core/text.h"
#include "program/model/common/distance_units.h"

namespace zarvo::common {
namespace {

// Nautical miles from which fewer decimals are shown.
constexpr double kLongDistance = 10, kVeryLongDistance = 100;

}  // namespace

int DistanceDecimals(double distance) { return distance < kLongDistance ? 2 : distance < kVeryLongDistance ? 1 : 0; }

QString DistanceString(double distance, int unit) {
    const UnitPair* pair = UnitsOf(unit);
    if (pair == nullptr) return {};
    if (pair->small != nullptr && distance < kSmallUnitBelow) {
        return text::Fixed(distance * pair->small->perNm, 0) + pair->small->name;
    }
    return text::Fixed(distance * pair->large->perNm, DistanceDecimals(distance)) + pair->large->name;
}

QString DistanceStringShort(double distance, int unit) {
    const UnitPair* pair = UnitsOf(unit);
    if (pair == nullptr) return {};
    if (pair->small != nullptr && distance < kSmallUnitBelow) {
        return text::Fixed(distance * pair->small->perNm, 0) + pair->small->onChart;
    }
    const bool underOneMile = pair->large == &kNautical && distance < 1;
    const int decimals = underOneMile ? 2 : distance < kLongDistance ? 1 : 0;
    return text::Fixed(distance * pair->large->perNm, decimals) + pair->large->onChart;
}

QString DistanceStringRough(double distance, int unit, double largeUnitFrom) {
    const UnitPair* pair = UnitsOf(unit);
    if (pair == nullptr) return {};
    const bool small = distance < largeUnitFrom;
    if (small && pair->small != nullptr) return text::Fixed(distance * pair->small->perNm, 0) + pair->small->name;
    return text::Fixed(distance * pair->large->perNm, small ? 2 : 1) + pair->large->inWarning;
}

}  // namespace zarvo::common
