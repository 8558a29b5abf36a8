#include "tests/program/trial/sea.h"

#include <QPointF>
#include <QtMath>

#include "aisdemo/encoder.h"

namespace zarvo::test {
namespace {

// Places are miles east and north of the circle's middle, which lies on the sample card; velocities are knots.
constexpr double kMiddleLatitude = 60.38, kMiddleLongitude = 5.25, kRadius = 1, kBoatKnots = 6, kHour = 3600;
constexpr int kFirstMmsi = 257'000'000, kVesselSeconds = 30, kComingSeconds = 12, kSecondsToCollision = 60;
constexpr double kClosingKnots = 20, kDegreesToNextVessel = 77;

QPointF Towards(double degrees) { return {qSin(qDegreesToRadians(degrees)), qCos(qDegreesToRadians(degrees))}; }

aisdemo::Fix FixOf(QPointF place, QPointF velocity) {
    return {kMiddleLatitude + place.y() / 60,
            kMiddleLongitude + place.x() / 60 / qCos(qDegreesToRadians(kMiddleLatitude)),
            std::fmod(qRadiansToDegrees(std::atan2(velocity.x(), velocity.y())) + 360, 360),
            std::hypot(velocity.x(), velocity.y())};
}

double DegreesAndMinutes(double degrees) { return int(degrees) * 100 + (degrees - int(degrees)) * 60; }

}  // namespace

void Sea::Advance() {
    const double round = qRadiansToDegrees(++second_ * kBoatKnots / kHour / kRadius);
    const QPointF place = Towards(round) * kRadius, velocity = Towards(round + 90) * kBoatKnots;
    const aisdemo::Fix boat = FixOf(place, velocity);
    boat_ = {Micro(std::lround(boat.longitude * 1e6)), Micro(std::lround(boat.latitude * 1e6))};
    const QString fix =
        QString::asprintf("GPRMC,120000,A,%09.4f,N,%010.4f,E,%.1f,%.1f,150626,,", DegreesAndMinutes(boat.latitude),
                          DegreesAndMinutes(boat.longitude), boat.speed, boat.course);
    serial_[kGpsPort].repeated =
        Sentence(fix.toLatin1()) + Sentence("SDDPT," + QByteArray::number(5 + second_ / 10 % 20) + ",0");

    // The bearing stands and the range closes, until the vessel turns away.
    const int number = second_ / kVesselSeconds, age = second_ % kVesselSeconds;
    coming_ = age < kComingSeconds ? std::optional(kFirstMmsi + number) : std::nullopt;
    const QPointF away = Towards(number * kDegreesToNextVessel) * kClosingKnots;
    const double hoursOff = (kSecondsToCollision - kComingSeconds + std::abs(age - kComingSeconds)) / kHour;
    serial_[kAisPort].repeated = QByteArray::fromStdString(aisdemo::PositionReport(
        {.mmsi = kFirstMmsi + number}, FixOf(place + away * hoursOff, coming_ ? velocity - away : velocity + away)));
}

}  // namespace zarvo::test
