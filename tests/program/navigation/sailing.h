// A boat that sails north from 59 N 10 E, and what receivers send of her.
#pragma once

#include <cmath>
#include <functional>

#include "program/model/common/units.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {

inline constexpr double kMetresASecond = 10 * common::kMetresPerNm / common::kSecondsPerHour;
inline const double kMetresPerNmEast = common::kMetresPerNm * std::cos(59 * std::numbers::pi / 180);

// By seconds since noon, and metres from 59 N 10 E.
struct At {
    double second;
    double north = second * kMetresASecond;
    double east = 0;

    QByteArray Time() const {
        const QTime time = QTime(12, 0).addMSecs(int(second * 1000));
        return time.toString("hhmmss").toLatin1();
    }
    QByteArray Place() const {
        const auto minutes = [](double value) { return QByteArray::number(value, 'f', 4).rightJustified(7, '0'); };
        return "59" + minutes(north / common::kMetresPerNm) + ",N,010" + minutes(east / kMetresPerNmEast) + ",E";
    }
};
inline At AtTime(double t) { return {t}; }

struct Told {
    QByteArray time, place, motion = "10.0,0.0", status = "A", mode = "";
};
inline Told By(const At& at) { return {at.Time(), at.Place()}; }
inline QByteArray Rmc(const Told& told) {
    return Sentence("GPRMC," + told.time + "," + told.status + "," + told.place + "," + told.motion +
                    ",010625,001.5,E" + told.mode);
}
inline QByteArray Rmc(const At& at) { return Rmc(By(at)); }
inline QByteArray Gga(const At& at, const QByteArray& quality = "1") {
    return Sentence("GPGGA," + at.Time() + "," + at.Place() + "," + quality + ",08,1.0,0.0,M,0.0,M,,");
}
inline QByteArray Gll(const At& at, const QByteArray& mode = "") {
    return Sentence("GPGLL," + at.Place() + "," + at.Time() + ",A" + mode);
}
inline QByteArray Vtg(const QByteArray& knots) { return Sentence("GPVTG,0.0,T,,M," + knots + ",N,,K"); }
inline QByteArray WithoutSum(const QByteArray& line) { return line.left(line.indexOf('*')) + "\r\n"; }

// What is sent in second `t`. The trouble has begun `since` seconds ago; before, that is negative.
using Line = std::function<QByteArray(int t, int since)>;

class Sailing : public Voyage {
protected:
    void Hear(const Line& line) {
        d.eachSecond = [this, line] {
            ++t_;
            if (since_ >= 0) ++since_;
            d.serial[kGpsPort].repeated = line(t_, since_);
        };
        d.eachSecond();
    }
    void Sail(const Line& line) {
        Hear(line);
        d.StartOnGps(kGpsPort);
        d.Run(40);
        d.recorded.sounds.clear();
        since_ = 0;
    }
    ~Sailing() override { d.eachSecond = nullptr; }

    double MetresEast() { return (Nav().boatLon - 10e6) / 1e6 * common::kMinutesPerDegree * kMetresPerNmEast; }
    double MetresOff() {
        const double north = (Nav().boatLat - 59e6) / 1e6 * common::kMinutesPerDegree * common::kMetresPerNm;
        return std::hypot(north - t_ * kMetresASecond, MetresEast());
    }
    std::string Status() { return Caption(ctl::GpsMessage); }
    bool Alarmed() { return d.recorded.sounds.contains(SoundName::Alarm); }

    int t_ = 0, since_ = -1;
};

}  // namespace zarvo::test
