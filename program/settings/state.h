// The language and the units in which everything is shown.
#pragma once

#include <QString>

#include "platform/core/types.h"

namespace zarvo::settings {

struct State {
    Language gnLanguage = Language::English;
    int gnDistanceUnit = 5;  ///< a common::DistanceUnit
    bool gbMagneticBearings = false;
    bool gb12HourClock = false;
    bool gbWindInMs = false;
    bool gbDepthInMetres = true;  ///< of the sounder
    QString gsDepthUnit = " m";
    bool gbIgnoreSliderChange = false;  ///< the depth slider only refreshes its label

    // Words that go into names, set with the captions.
    QString gsNewRouteCaption = "New route";
    QString gsNewMarkBase = "New Waypoint";
    QString gsMergePrefix = "Merge_";
};

}  // namespace zarvo::settings
