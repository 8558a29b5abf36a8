#include "program/model/common/distance_text.h"

#include <array>

#include "platform/core/text.h"

namespace zarvo::common {
namespace {

// Nautical miles from which fewer decimals are shown.
constexpr double kLongDistance = 10, kVeryLongDistance = 100;

struct Unit {
    double perNm;
    const char* name;
    const char* shortName;
};

constexpr Unit kKilometres{kKilometresPerNm, " Km", " km"};
constexpr Unit kMiles{kStatuteMilesPerNm, " Miles", " miles"};
constexpr Unit kNautical{1, " N.m.", " Nm"};
constexpr Unit kMetres{kMetresPerNm, " Meter", " m"};
constexpr Unit kYards{kYardsPerNm, " Yards", " yrd"};
constexpr Unit kFeet{kFeetPerNm, " Feet", " ft"};

struct UnitPair {
    const Unit* large;
    const Unit* small;  // none for plain nautical miles
};

constexpr std::array<UnitPair, kNauticalFeet> kUnitPairs{{
    {&kKilometres, &kMetres},
    {&kMiles, &kYards},
    {&kMiles, &kFeet},
    {&kMiles, &kMetres},
    {&kNautical, nullptr},
    {&kNautical, &kMetres},
    {&kNautical, &kYards},
    {&kNautical, &kFeet},
}};

const UnitPair* FindPair(int unit) {
    return unit >= kKilometresMetres && unit <= kNauticalFeet ? &kUnitPairs[unit - 1] : nullptr;
}

}  // namespace

int DistanceDecimals(double distance) { return distance < kLongDistance ? 2 : distance < kVeryLongDistance ? 1 : 0; }

QString DistanceString(double distance, int unit) {
    const UnitPair* pair = FindPair(unit);
    if (pair == nullptr) return {};
    if (pair->small != nullptr && distance < kSmallUnitBelow) {
        return text::Fixed(distance * pair->small->perNm, 0) + pair->small->name;
    }
    return text::Fixed(distance * pair->large->perNm, DistanceDecimals(distance)) + pair->large->name;
}

QString DistanceStringShort(double distance, int unit) {
    const UnitPair* pair = FindPair(unit);
    if (pair == nullptr) return {};
    if (pair->small != nullptr && distance < kSmallUnitBelow) {
        return text::Fixed(distance * pair->small->perNm, 0) + pair->small->shortName;
    }
    const bool underOneMile = pair->large == &kNautical && distance < 1;
    const int decimals = underOneMile ? 2 : distance < kLongDistance ? 1 : 0;
    return text::Fixed(distance * pair->large->perNm, decimals) + pair->large->shortName;
}

QString DistanceStringRough(double distance, int unit, double largeUnitFrom) {
    const UnitPair* pair = FindPair(unit);
    if (pair == nullptr) return {};
    const bool small = distance < largeUnitFrom;
    if (small && pair->small != nullptr) return text::Fixed(distance * pair->small->perNm, 0) + pair->small->name;
    const char* name = pair->large == &kNautical ? " N.m" : pair->large->name;
    return text::Fixed(distance * pair->large->perNm, small ? 2 : 1) + name;
}

}  // namespace zarvo::common
