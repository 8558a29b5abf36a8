// The units of distance, one row each, with what they are called wherever the user meets them.
#pragma once

#include <iterator>

#include "program/model/common/units.h"

namespace zarvo::common {

struct LargeUnit {
    double perNm;
    const char *name, *onChart, *inWarning;
    const char *inBox, *inPointBox;  // a data box, and that of the next route point
    const char *inPrint, *inFull;    // the route table
};
struct SmallUnit {
    double perNm, perMetre;
    const char *name, *onChart, *onRangeBar, *inBox;
    const char *toVessel, *inFull;  // AIS
    const LargeUnit* large;         // shown beside nautical miles
};
struct UnitPair {
    const LargeUnit* large;
    const SmallUnit* small;  // none for plain nautical miles
};

// clang-format off
inline constexpr LargeUnit
    kKilometres{kKilometresPerNm, " Km",    " km",    " Km",    "Km",  "km",  "  Km", QT_TR_NOOP(" Kilometer")},
    kMiles{kStatuteMilesPerNm,    " Miles", " miles", " Miles", "M i", "M i", "  Mi", QT_TR_NOOP(" Miles")},
    kNautical{1,                  " N.m.",  " Nm",    " N.m",   "Nm",  "Nm",  "  Nm", QT_TR_NOOP(" Nautical Miles")};
inline constexpr SmallUnit
    kMetres{kMetresPerNm, 1,          " Meter", " m",   " M",   " M", " m", QT_TR_NOOP(" Meters"), &kKilometres},
    kYards{kYardsPerNm, 1.0936,       " Yards", " yrd", " Yrd", " Y", " y", QT_TR_NOOP(" Yards"),  &kMiles},
    kFeet{kFeetPerNm, kFeetPerMetre,  " Feet",  " ft",  " F",   " F", " F", QT_TR_NOOP(" Feet"),   &kMiles};
inline constexpr UnitPair kUnitPairs[] = {  // in the order of DistanceUnit
    {&kKilometres, &kMetres}, {&kMiles, &kYards}, {&kMiles, &kFeet}, {&kMiles, &kMetres},
    {&kNautical, nullptr}, {&kNautical, &kMetres}, {&kNautical, &kYards}, {&kNautical, &kFeet}};
// clang-format on

// None for a setting that does not exist.
inline const UnitPair* UnitsOf(int setting) {
    return setting >= 1 && setting <= int(std::size(kUnitPairs)) ? &kUnitPairs[setting - 1] : nullptr;
}

}  // namespace zarvo::common
