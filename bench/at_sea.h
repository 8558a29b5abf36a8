// A whole program on a GPS, for the measurements of the navigation cycle.
#pragma once

#include "program/chart/chart.h"
#include "program/navigation/navigation.h"
#include "tests/driver/driver.h"

namespace zarvo {

constexpr int kGpsPort = 1;
constexpr int kAisPort = 2;

inline void StartWithGps(test::Driver& d) {
    d.Start();
    d.serial[kGpsPort].repeated = test::Sentence("GPRMC,120000,A,5045.6000,N,00111.0000,W,6.0,290.0,010625,,");
    d.Do([&p = d.P()] {
        p.navigation.gnGpsPort = kGpsPort;
        p.navigation.gbGpsOnly = true;
        p.navigation.gbSimulator = false;
        navigation::CheckGpsAndInstruments(p);
    });
    d.Run(5);
    d.Do([&p = d.P()] { chart::CenterOnBoat(p); });
}

}  // namespace zarvo
