#include "tests/encounters/radio.h"

#include "program/model/navigation/nmea/checksum.h"

namespace zarvo::encounters {
namespace {

constexpr int kFirstReport = -kSlowInterval;

double DegreesAndMinutes(double degrees) {
    const double whole = std::floor(degrees);
    return whole * 100 + (degrees - whole) * common::kMinutesPerDegree;
}

}  // namespace

aisdemo::Fix Gps::Read(const Moment& moment) {
    constexpr double kForgets = 1 / 60.0;  // in a second
    std::normal_distribution noise;
    const auto spread = [&](double width) {
        const double north = noise(random_), east = noise(random_);  // in this order with every compiler
        return QPointF(east, north) * width;
    };
    wander_ = wander_ * (1 - kForgets) + spread(metres_ * std::sqrt(2 * kForgets));
    const QPointF place = moment.place + wander_;
    const QPointF knots = moment.velocity / kKnot + spread(0.08);
    return {
        .latitude = Latitude(place), .longitude = Longitude(place), .course = Course(knots), .speed = Length(knots)};
}

std::string GpsSentence(const aisdemo::Fix& fix, int second) {
    const int minute = second / common::kSecondsPerMinute;
    const QString body =
        QString::asprintf("GPRMC,%02d%02d%02d,A,%09.4f,N,%010.4f,E,%.1f,%.1f,150626,,",
                          minute / common::kMinutesPerHour % common::kHoursPerDay, minute % common::kMinutesPerHour,
                          second % common::kSecondsPerMinute, DegreesAndMinutes(fix.latitude),
                          DegreesAndMinutes(fix.longitude), fix.speed, fix.course);
    return QString::asprintf("$%s*%02X\r\n", qPrintable(body), navigation::Checksum(body)).toStdString();
}

Transponder::Transponder(int mmsi, const Hull& hull, Random& random)
    : vessel_{.mmsi = mmsi, .toBow = hull.toBow, .toStern = hull.toStern, .halfBeam = hull.beam / 2},
      isShip_(hull == kShip),
      saysAnchored_(Chance(0.5, random)),
      loss_(Chance(0.5, random) ? 0.1 : 0.5),
      lastSent_(kFirstReport + int(Between(0, kSlowInterval, random))),
      gps_(Chance(0.5, random) ? kGoodReception : kPoorReception, random),
      random_(random) {}

int Transponder::Interval(double knots) const {
    if (!isShip_) return knots > 2 ? 30 : kSlowInterval;
    if (knots < 3) return saysAnchored_ ? kSlowInterval : 10;
    return knots < 14 ? 10 : knots < 23 ? 6 : 2;
}

// At once more often when she gains speed, but less often only once she has been slow for a while: one that is tossed
// doesn't wait for the top of a wave.
void Transponder::KeepInterval(int second, double knots) {
    const int interval = Interval(knots);
    if (interval > interval_ && second - intervalFitAt_ <= kSlowInterval) return;
    interval_ = interval;
    intervalFitAt_ = second;
}

std::string Transponder::Says(int second, const Moment& moment) {
    aisdemo::Fix fix = gps_.Read(moment);
    KeepInterval(second, fix.speed);
    const bool first = !std::exchange(heard_, true);  // she has been heard for long
    if (!first && second - lastSent_ < interval_) return {};
    if (!first) lastSent_ = second;
    if (!first && Chance(loss_, random_)) return {};
    if (!isShip_) return (first ? aisdemo::StaticDataReport(vessel_) : "") + aisdemo::ClassBReport(vessel_, fix);
    fix.heading = int(moment.heading + 2 * common::kFullCircle) % common::kFullCircle;
    return (first ? aisdemo::VoyageReport(vessel_) : "") + aisdemo::PositionReport(vessel_, fix);
}

}  // namespace zarvo::encounters
