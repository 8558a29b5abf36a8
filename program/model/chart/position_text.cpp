#include "program/model/chart/position_text.h"

#include <cstdint>
#include <cstdlib>

namespace zarvo::chart {
namespace {

constexpr int kLatitudeDigits = 2, kLongitudeDigits = 3;
constexpr std::int64_t kHundredthsPerMinute = 100, kHundredthsPerDegree = 6000;
constexpr auto kMicro = static_cast<std::int64_t>(kMicroPerDegree);

QString Digits(std::int64_t value, int count) { return QString::number(value).rightJustified(count, '0'); }

QString CoordinateText(Micro value, int degreeDigits, QChar hemisphere, PositionForm form) {
    // Whole hundredths of a minute, so that 59.996' carries into the degrees by itself.
    const std::int64_t hundredths = (std::abs(std::int64_t{value}) * kHundredthsPerDegree + kMicro / 2) / kMicro;
    const QString degrees = Digits(hundredths / kHundredthsPerDegree, degreeDigits);
    const QString minutes = Digits(hundredths % kHundredthsPerDegree / kHundredthsPerMinute, 2) + "." +
                            Digits(hundredths % kHundredthsPerMinute, 2);
    if (form == PositionForm::Nmea) return degrees + minutes + "," + hemisphere;
    return degrees + "º" + minutes + "' " + hemisphere;
}

}  // namespace

PositionTexts LatLonText(Position position, PositionForm form) {
    return {CoordinateText(position.lon, kLongitudeDigits, position.lon > 0 ? 'E' : 'W', form),
            CoordinateText(position.lat, kLatitudeDigits, position.lat > 0 ? 'N' : 'S', form)};
}

}  // namespace zarvo::chart
