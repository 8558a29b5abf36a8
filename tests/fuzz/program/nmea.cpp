// The text of the GPS port, in cycles that an empty line ends: first in check mode, then under way.
#include <cmath>

#include "program/model/navigation/nmea/reader.h"
#include "tests/fuzz/program/checksums.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {

std::vector<File> SoundFiles() {
    const QByteArray best =
        "$GPRMC,123519,A,4807.038,N,01131.000,E,022.4,084.4,230394,003.1,W*\n$IIMWV,045.0,R,10.0,N,A*\n"
        "$IIHDG,101.0,1.5,E,2.0,W*\n$IIVHW,100,T,101,M,4.5,N,8.3,K*\n$SDDPT,14.2,0.5,*\n\n";
    const QByteArray older =
        "$GPGLL,5900.00,S,17959.99,W,120000,A*\n$GPVTG,054.7,T,034.4,M,005.5,N,010.2,K*\n"
        "$IIVWR,045.0,L,10.0,N,5.1,M,18.5,K*\n$IIHDM,101.0,M*\n$SDDBT,46.6,f,14.2,M,7.8,F*\n\n";
    const QByteArray unchecked =
        "$GPGGA,123519,4807.038,N,01131.000,E,1,08,0.9,545.4,M,46.9,M,,\r\n$GPVTG,,T,,M,,N,,K\r\n$IIHDT,359.9,T\r\n\n";
    return {{"best", best + best}, {"older", older + older}, {"unchecked", unchecked + unchecked}};
}

void Try(const File& file) {
    enum Way { kGpsOnly };
    navigation::State nav;
    navigation::NmeaReader reader;
    ManualClock clock;
    nav.gpsOnly = file.ways[kGpsOnly];
    auto mode = navigation::ReaderMode::Check;
    QString received;
    for (const QString& line : LinesWithChecksums(file.bytes)) {
        received += line;
        if (line.size() > 1) continue;
        clock.Advance(Milliseconds(1000));
        reader.Read(std::exchange(received, {}).chopped(1), std::exchange(mode, navigation::ReaderMode::UnderWay), nav,
                    clock.Now());

        const Position boat = nav.Boat();
        Require(std::abs(ToDegrees(boat.lon)) <= 180 && std::abs(ToDegrees(boat.lat)) <= 90, "the boat is on earth");
        Require(nav.boatCog >= 0 && nav.boatCog <= 360, "the course is one");
        Require(std::isfinite(nav.boatSog) && std::isfinite(nav.waterSpeed), "the speeds are numbers");
    }
}

}  // namespace zarvo::fuzz
