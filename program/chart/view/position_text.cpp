#include "program/chart/view/position_text.h"

#include <cstdint>
#include <cstdlib>

namespace zarvo::chart {
namespace {

QString Digits(std::int64_t value, int count) { return QString("%1").arg(value, count, 10, QChar('0')); }

QString CoordinateText(Micro value, int degreeDigits, QChar hemisphere, PositionForm form) {
    // Whole hundredths of a minute, so that 59.996' carries into the degrees by itself.
    const std::int64_t hundredths = (std::abs(std::int64_t{value}) * 6 + 500) / 1000;
    const QString degrees = Digits(hundredths / 6000, degreeDigits);
    const QString minutes = Digits(hundredths % 6000 / 100, 2) + "." + Digits(hundredths % 100, 2);
    if (form == PositionForm::Nmea) return degrees + minutes + "," + hemisphere;
    return degrees + "º" + minutes + "' " + hemisphere;
}

}  // namespace

PositionTexts LatLonText(Position position, PositionForm form) {
    return {CoordinateText(position.lon, 3, position.lon > 0 ? 'E' : 'W', form),
            CoordinateText(position.lat, 2, position.lat > 0 ? 'N' : 'S', form)};
}

}  // namespace zarvo::chart
