// Where a man-overboard search reckons the person to be.
#pragma once

#include "program/model/marks/state.h"

namespace zarvo::marks {

// Finds the track's point of the fall, by the delay of the alarm, and gives it moved by the drift since then.
Position ReckonPerson(State& search, int trackPointsPerMinute, Stamp now);

}  // namespace zarvo::marks
