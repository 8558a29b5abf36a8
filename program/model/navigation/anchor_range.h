// The radii that the anchor watch offers, in each of its two units. The four whole numbers are in that unit.
#pragma once

#include "program/model/common/units.h"

namespace zarvo::navigation {

struct AnchorRange {
    double perNm;  // units in a nautical mile
    const char* name;
    int least;
    int most;
    int usual;
    int largeStep;
};

inline constexpr AnchorRange kAnchorMetres{common::kMetresPerNm, " m", 15, 100, 20, 5};
inline constexpr AnchorRange kAnchorFeet{common::kFeetPerNm, " ft", 45, 300, 60, 15};

}  // namespace zarvo::navigation
