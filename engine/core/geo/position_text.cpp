// Positions as texts. Callers read degrees, minutes and hemisphere by character place.
#include <cmath>
#include <cstdio>

#include "engine/core/geo/mercator.h"
#include "engine/core/text/plain_text.h"

namespace zarvo::engine {
namespace {

std::string MinutesText(double value, int degreeDigits, char positive, char negative) {
    const long thousandths = std::lround(std::abs(value) * 60000.0);
    char text[64];
    std::snprintf(text, sizeof text, "%0*ld\xB0 %02ld'.%03ld%c", degreeDigits, thousandths / 60000,
                  thousandths / 1000 % 60, thousandths % 1000, value < 0 ? negative : positive);
    return text;
}

}  // namespace

void GeoPosition::FormatText(std::string& longitudeText, std::string& latitudeText, int form) const {
    if (*this == Nowhere()) {
        longitudeText.clear();
        latitudeText.clear();
    } else if (form == DegreesAndMinutes) {
        longitudeText = MinutesText(longitude, 3, 'E', 'W');
        latitudeText = MinutesText(latitude, 2, 'N', 'S');
    } else if (form == DecimalDegrees) {
        longitudeText = FormatFixed(longitude, 9, 5);
        latitudeText = FormatFixed(latitude, 9, 5);
    }
}

}  // namespace zarvo::engine
