// The magnetic field of a model at one place.
//
// The place is turned from geodetic (WGS-84) into spherical coordinates, the series is summed over
// unnormalised associated Legendre functions, and the sum is rotated back to geodetic axes. All
// that depends on the place alone is worked out once, so that a second year costs only the sum.
#pragma once

#include "magvar/model.h"

namespace zarvo::magvar {

// The components in nanotesla; the angles derived from them in degrees.
struct Field {
    double north = 0;
    double east = 0;
    double down = 0;

    double Horizontal() const;
    double Total() const;
    double Declination() const;  // east positive, -180 to 180
    double Inclination() const;  // down positive, -90 to 90
};

class Site {
public:
    Site(double heightKm, double latitude, double longitude);

    Field Evaluate(const MagneticModel& model, double year) const;

private:
    void ToSpherical(double heightKm, double latitude);
    void ComputeLegendre();

    double radius_ = 0;    // km from the earth's centre
    double cosTheta_ = 0;  // theta is the spherical colatitude
    double sinTheta_ = 0;
    double cosTilt_ = 0;  // the angle between the geodetic and the spherical vertical
    double sinTilt_ = 0;
    std::array<double, kMaxDegree + 1> sinLongitude_{};  // of m times the longitude
    std::array<double, kMaxDegree + 1> cosLongitude_{};
    ByDegreeAndOrder<double> legendre_{};
    ByDegreeAndOrder<double> derivative_{};
    // P(n, m) / sin(theta), by a recursion of its own, which also holds at the poles.
    ByDegreeAndOrder<double> overSinTheta_{};
};

}  // namespace zarvo::magvar
