// NMEA lines for the tests of navigation.
#pragma once

#include <QString>

#include "tests/driver/doubles.h"

namespace zarvo::navigation {

/// "$", the body, its checksum and CR LF.
inline QString Line(const QString& body) { return QString::fromLatin1(test::Sentence(body.toLatin1())); }

/// A fix by its latitude field, on 10 degrees 30 minutes east, at 5 knots on course 123.
inline QString Rmc(const QString& latitude = "5900.0000") {
    return Line("GPRMC,120000,A," + latitude + ",N,01030.0000,E,5.0,123.4,010625,,");
}

inline QString AllInstruments() {
    return Line("IIMWV,045.0,R,10.0,N,A") + Line("IIHDG,101.0,,,,") + Line("IIVHW,,T,,M,4.5,N,,K") +
           Line("SDDPT,14.2,0.0,");
}

}  // namespace zarvo::navigation
