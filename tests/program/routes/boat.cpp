#include "tests/program/routes/boat.h"

#include <QStringList>
#include <algorithm>
#include <cmath>

#include "program/model/common/arithmetic.h"
#include "tests/driver/doubles.h"

namespace zarvo::test {
namespace {

using common::kDegreesToRadians;

constexpr double kSecondsPerHour = 3600, kNorth = 59, kEast = 10, kMilesPerDegree = 60;
const double kMilesPerDegreeEast = kMilesPerDegree * std::cos(kNorth * kDegreesToRadians);
constexpr double kDegreesPerMileOff = 400, kMostOff = 60, kQuickestTurn = 6;

double LatitudeOf(Place place) { return kNorth + place.north / kMilesPerDegree; }
double LongitudeOf(Place place) { return kEast + place.east / kMilesPerDegreeEast; }

QByteArray DegreesAndMinutes(double degrees, int width) {
    const double whole = std::floor(degrees);
    return QString::asprintf("%0*.4f", width, whole * 100 + (degrees - whole) * 60).toLatin1();
}

}  // namespace

Position Place::OnEarth() const { return {ToMicro(LongitudeOf(*this)), ToMicro(LatitudeOf(*this))}; }

double Place::To(Place other) const { return std::hypot(other.east - east, other.north - north); }

double Place::CourseTo(Place other) const {
    return std::fmod(std::atan2(other.east - east, other.north - north) / kDegreesToRadians + 360, 360);
}

double Place::Off(Place from, Place to) const {
    const double across = (to.east - from.east) * (north - from.north) - (to.north - from.north) * (east - from.east);
    return std::abs(across) / from.To(to);
}

Place Place::Towards(double course, double miles) const {
    return {east + miles * std::sin(course * kDegreesToRadians), north + miles * std::cos(course * kDegreesToRadians)};
}

QByteArray Rmc(const Fix& fix, const QByteArray& time) {
    return Sentence("GPRMC," + time + ",A," + DegreesAndMinutes(LatitudeOf(fix.place), 9) + ",N," +
                    DegreesAndMinutes(LongitudeOf(fix.place), 10) + ",E," + QByteArray::number(fix.knots, 'f', 1) +
                    ',' + QByteArray::number(fix.course, 'f', 1) + ",150626,,");
}

void Boat::Hear(const QByteArray& sentences) {
    const QStringList lines = QString::fromLatin1(sentences).split("\r\n");
    const QStringList tracks = lines.filter("$ECAPB"), bearings = lines.filter("$ECHSC");
    if (tracks.isEmpty() || bearings.isEmpty()) return;
    const QStringList track = tracks.back().split(','), bearing = bearings.back().split(',');
    const double variation = bearing[1].toDouble() - bearing[3].section('*', 0, 0).toDouble();
    const double right = track[3].toDouble() * (track[4] == "L" ? 1 : -1);
    TurnTowards(track[8].toDouble() + variation - std::clamp(right * kDegreesPerMileOff, -kMostOff, kMostOff));
}

void Boat::TurnTowards(double course) {
    heading += std::clamp(std::remainder(course - heading, 360), -kQuickestTurn, kQuickestTurn);
}

Fix Boat::Sail() {
    const Place before = place;
    place = place.Towards(heading, knots / kSecondsPerHour);
    place.east += currentKnots / kSecondsPerHour;
    return {place, before.CourseTo(place), before.To(place) * kSecondsPerHour};
}

}  // namespace zarvo::test
