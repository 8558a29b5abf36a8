// The one projection of all charts: Mercator metres on a sphere of radius 6,378,388 m with a latitude correction,
// and the bearings, distances and mid points built on it. Angles are degrees, distances nautical miles.
#pragma once

#include <cstdint>
#include <string>

#include "engine/catalogue/projection.h"
#include "engine/core/status.h"

namespace zarvo::engine {

inline constexpr double kMilesPerDegree = 60;
inline constexpr double kFeetPerMetre = 3.280839895;
inline constexpr double kFathomsPerMetre = 0.54701999;

/// Metres east of the prime meridian and north of the equator.
struct MercatorPoint {
    std::int32_t x = 0, y = 0;
    bool operator==(const MercatorPoint&) const = default;
};

/// Decimal degrees, north and east positive.
struct GeoPosition {
    enum TextForm : int { DegreesAndMinutes = 0, DecimalDegrees = 1 };

    double latitude = 0, longitude = 0;

    GeoPosition() = default;
    GeoPosition(double latitudeDegrees, double longitudeDegrees)
        : latitude(latitudeDegrees), longitude(longitudeDegrees) {}
    explicit GeoPosition(MercatorPoint point);
    /// Stands for no position; its texts are empty.
    static GeoPosition Nowhere() { return {90, 180}; }
    bool operator==(const GeoPosition&) const = default;

    /// In code page 1252: "010° 15'.000W" and "59° 30'.000N", or "%9.5f". Another form changes neither text.
    void FormatText(std::string& longitudeText, std::string& latitudeText, int form = DegreesAndMinutes) const;
};

/// Fails beyond latitude 80 or longitude 180; the component that failed is then 0.
Status DegreesToMercator(GeoPosition position, MercatorPoint& point);
/// Fails beyond the Mercator limits; the component that failed is then 0.
Status MercatorToDegrees(MercatorPoint point, GeoPosition& position);
/// `DegreesToMercator` with 0 for success.
int PositionToMercator(GeoPosition position, MercatorPoint& point);
/// `DegreesToMercator` without its status.
MercatorPoint DegreesToMercatorPoint(GeoPosition position);

/// Into 0 to `kWorldWidth`, so that x values on both sides of the date line can be compared.
std::int32_t WrapMercatorX(std::int32_t x);
/// Into 0 (included) to 360.
double NormalizeAngle360(double angle);
/// Into -180 to 180.
double NormalizeAngle180(double angle);

/// The rhumb-line course, the short way round. Equal points give 0 and the notice `kSamePoint`.
Status MercatorBearing(MercatorPoint from, MercatorPoint to, float& bearing);
/// In nautical miles along the rhumb line; 0 when it fails.
Status RhumbDistance(MercatorPoint from, MercatorPoint to, float& distance);

/// Both work across the date line and leave `middle` alone when they fail.
Status MidPointDegrees(GeoPosition a, GeoPosition b, GeoPosition& middle);
Status MidPointMercator(MercatorPoint a, MercatorPoint b, MercatorPoint& middle);

/// The ground distance in metres between two Mercator y values.
Status MeridianMetres(std::int32_t y1, std::int32_t y2, double& metres);

constexpr double MetresToFeet(double value, bool inverse = false) {
    return inverse ? value / kFeetPerMetre : value * kFeetPerMetre;
}
constexpr double MetresToFathoms(double value, bool inverse = false) {
    return inverse ? value / kFathomsPerMetre : value * kFathomsPerMetre;
}

}  // namespace zarvo::engine
