// The texts of bearings and of times to go.
#pragma once

#include "platform/core/types.h"

namespace zarvo::instruments {

// Nautical miles; further out the reciprocal is no longer the way back.
constexpr double kLongestTwoWayBearing = 400;

// "045º - 225º T"; from 400 nautical miles on, where the way back is another, only "045º T".
QString BothWaysText(int bearing, double distance, const QString& suffix);
// "045 - 225º T"
QString LineOfPositionText(int bearing, const QString& suffix);
// "2 hr 05 min", or with the speed in knots "2:05 min. at 6.5 kt". Empty for a negative time.
QString TimeToGoText(int minutes, double speed, bool withSpeed);

}  // namespace zarvo::instruments
