// Courses and bearings as texts.
#pragma once

#include "platform/core/text.h"
#include "program/model/common/units.h"

namespace zarvo::common {

// "045"
inline QString ThreeDigits(double degrees) { return text::Format(degrees, "000"); }
// "045º"
inline QString DegreesText(double degrees) { return ThreeDigits(degrees) + kDegreeSign; }

}  // namespace zarvo::common
