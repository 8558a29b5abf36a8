#include "magvar/field.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace zarvo::magvar {
namespace {

constexpr double kSemiMajorKm = 6378.137;
constexpr double kSemiMinorKm = 6356.7523142;
constexpr double kReferenceRadiusKm = 6371.2;
constexpr double kRadiansPerDegree = std::numbers::pi / 180;

constexpr double Square(double x) { return x * x; }

double RecursionFactor(int n, int m) { return (Square(n - 1) - Square(m)) / ((2 * n - 1) * (2 * n - 3)); }

}  // namespace

double Field::Horizontal() const { return std::hypot(north, east); }
double Field::Total() const { return std::hypot(north, east, down); }
double Field::Declination() const { return std::atan2(east, north) / kRadiansPerDegree; }
double Field::Inclination() const { return std::atan2(down, Horizontal()) / kRadiansPerDegree; }

Site::Site(double heightKm, double latitude, double longitude) {
    ToSpherical(heightKm, latitude);
    ComputeLegendre();
    for (int m = 0; m <= kMaxDegree; ++m) {
        sinLongitude_[m] = std::sin(m * longitude * kRadiansPerDegree);
        cosLongitude_[m] = std::cos(m * longitude * kRadiansPerDegree);
    }
}

void Site::ToSpherical(double heightKm, double latitude) {
    constexpr double a2 = Square(kSemiMajorKm);
    constexpr double b2 = Square(kSemiMinorKm);
    const double sinLat = std::sin(latitude * kRadiansPerDegree);
    const double cosLat = std::cos(latitude * kRadiansPerDegree);
    const double q = std::sqrt(a2 - (a2 - b2) * Square(sinLat));
    const double flattening = Square((heightKm * q + a2) / (heightKm * q + b2));

    cosTheta_ = sinLat / std::sqrt(flattening * Square(cosLat) + Square(sinLat));
    sinTheta_ = std::sqrt(std::max(0.0, 1 - Square(cosTheta_)));
    radius_ = std::sqrt(Square(heightKm) + 2 * heightKm * q +
                        (Square(a2) - (Square(a2) - Square(b2)) * Square(sinLat)) / Square(q));
    cosTilt_ = (heightKm + q) / radius_;
    sinTilt_ = (a2 - b2) * cosLat * sinLat / (radius_ * q);
}

void Site::ComputeLegendre() {
    auto& p = legendre_;
    auto& dp = derivative_;
    auto& ps = overSinTheta_;
    p[0][0] = 1;
    for (int n = 1; n <= kMaxDegree; ++n) {
        p[n][n] = sinTheta_ * p[n - 1][n - 1];
        dp[n][n] = sinTheta_ * dp[n - 1][n - 1] + cosTheta_ * p[n - 1][n - 1];
        ps[n][n] = p[n - 1][n - 1];
        for (int m = 0; m < n; ++m) {
            p[n][m] = cosTheta_ * p[n - 1][m];
            dp[n][m] = cosTheta_ * dp[n - 1][m] - sinTheta_ * p[n - 1][m];
            ps[n][m] = cosTheta_ * ps[n - 1][m];
            if (m > n - 2) continue;
            const double k = RecursionFactor(n, m);
            p[n][m] -= k * p[n - 2][m];
            dp[n][m] -= k * dp[n - 2][m];
            ps[n][m] -= k * ps[n - 2][m];
        }
    }
}

Field Site::Evaluate(const MagneticModel& model, double year) const {
    const double years = year - model.epoch;
    const double ratio = kReferenceRadiusKm / radius_;
    double power = Square(ratio);
    double outward = 0;
    double south = 0;
    double east = 0;
    for (int n = 1; n <= kMaxDegree; ++n) {
        power *= ratio;
        for (int m = 0; m <= n; ++m) {
            const GaussCoefficient& c = model.coefficients[n][m];
            const double g = c.g + years * c.gChange;
            const double h = c.h + years * c.hChange;
            const double inPhase = g * cosLongitude_[m] + h * sinLongitude_[m];
            const double quadrature = g * sinLongitude_[m] - h * cosLongitude_[m];
            outward += (n + 1) * power * inPhase * legendre_[n][m];
            south -= power * inPhase * derivative_[n][m];
            east += m * power * quadrature * overSinTheta_[n][m];
        }
    }
    return {
        .north = -south * cosTilt_ - outward * sinTilt_, .east = east, .down = south * sinTilt_ - outward * cosTilt_};
}

}  // namespace zarvo::magvar
