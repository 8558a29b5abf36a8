// A whole program on a GPS, for the measurements of the navigation cycle.
#pragma once

#include "tests/driver/driver.h"

namespace zarvo {

constexpr int kGpsPort = 1;
constexpr int kAisPort = 2;

inline void StartWithGps(test::Driver& d) {
    d.serial[kGpsPort].repeated = test::Sentence("GPRMC,120000,A,6024.0000,N,00515.0000,E,6.0,290.0,010625,,");
    d.StartOnGps(kGpsPort);
}

}  // namespace zarvo
