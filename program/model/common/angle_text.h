// Courses and bearings as texts.
#pragma once

#include "platform/core/text.h"
#include "program/model/common/units.h"

namespace zarvo::common {

// "045"
inline QString ThreeDigits(double degrees) { return text::Fixed(degrees, 0, 3); }
// "045º"
inline QString DegreesText(double degrees) { return ThreeDigits(degrees) + kDegreeSign; }
// Behind a bearing: the north from which it counts.
inline QString NorthMark(bool magnetic) { return magnetic ? " M" : " T"; }

}  // namespace zarvo::common
