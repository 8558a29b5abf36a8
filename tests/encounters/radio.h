// What reaches the boat's aerials: her own GPS's sentences, and those of the others' AIS.
#pragma once

#include <string>

#include "aisdemo/encoder.h"
#include "tests/encounters/vessel.h"

namespace zarvo::encounters {

/// How far a place wanders, in metres.
inline constexpr double kGoodReception = 2.5, kPoorReception = 8;

/// A GPS receiver. At rest it makes some tenths of a knot of its noise.
class Gps {
public:
    Gps(double metres, Random& random) : metres_(metres), random_(random) {}

    aisdemo::Fix Read(const Moment& moment);

private:
    double metres_;
    QPointF wander_;
    Random& random_;
};

/// The second is that of the receiver's clock.
std::string GpsSentence(const aisdemo::Fix& fix, int second);

inline constexpr int kSlowInterval = 180;  ///< seconds between the reports of one at rest

/// Ships send as class A, yachts as class B. Some are heard well, and of some half the reports are lost.
class Transponder {
public:
    Transponder(int mmsi, const Hull& hull, Random& random);

    /// What is heard of it in this second, which is mostly nothing.
    std::string Says(int second, const Moment& moment);

private:
    int Interval(double knots) const;
    void KeepInterval(int second, double knots);

    aisdemo::Vessel vessel_;
    bool isShip_;
    bool saysAnchored_;  ///< also when her anchor drags
    double loss_;
    int lastSent_;
    int interval_ = kSlowInterval, intervalFitAt_ = 0;
    bool heard_ = false;
    Gps gps_;
    Random& random_;
};

}  // namespace zarvo::encounters
