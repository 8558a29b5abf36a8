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

const char* DistancePattern(double distance) {
    return distance < kLongDistance ? "#0.00" : distance < kVeryLongDistance ? "#0.0" : "#0";
}

QString DistanceString(double distance, int unit) {
    const UnitPair* pair = FindPair(unit);
    if (pair == nullptr) return {};
    if (pair->small != nullptr && distance < kSmallUnitBelow) {
        return text::Format(distance * pair->small->perNm, "#0") + pair->small->name;
    }
    return text::Format(distance * pair->large->perNm, DistancePattern(distance)) + pair->large->name;
}

QString DistanceStringShort(double distance, int unit) {
    const UnitPair* pair = FindPair(unit);
    if (pair == nullptr) return {};
    if (pair->small != nullptr && distance < kSmallUnitBelow) {
        return text::Format(distance * pair->small->perNm, "#0") + pair->small->shortName;
    }
    const bool underOneMile = pair->large == &kNautical && distance < 1;
    const char* pattern = underOneMile ? "#0.00" : distance < kLongDistance ? "#0.0" : "#0";
    return text::Format(distance * pair->large->perNm, pattern) + pair->large->shortName;
}

QString DistanceStringRough(double distance, int unit, double largeUnitFrom) {
    const UnitPair* pair = FindPair(unit);
    if (pair == nullptr) return {};
    const bool small = distance < largeUnitFrom;
    if (small && pair->small != nullptr) return text::Format(distance * pair->small->perNm, "#0") + pair->small->name;
    const char* name = pair->large == &kNautical ? " N.m" : pair->large->name;
    return text::Format(distance * pair->large->perNm, small ? "#0.00" : "#0.0") + name;
}

}  // namespace zarvo::common
