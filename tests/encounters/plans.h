// Ways to go, and to lie at anchor.
#pragma once

#include <algorithm>
#include <cmath>

#include "tests/encounters/vessel.h"

namespace zarvo::encounters {

inline Plan::Steering Steadily(Way way) {
    return [=](int) { return way; };
}

/// Turns by so many degrees, at a rate a second.
inline Plan::Steering Turning(Way way, double by, double rate, int begins) {
    return [=](int second) {
        const double turned = std::min(std::max(second - begins, 0) * rate, std::abs(by));
        return Way{way.course + std::copysign(turned, by), way.knots};
    };
}

/// From rest, gaining so many knots a second.
inline Plan::Steering Starting(Way way, double gain, int begins) {
    return [=](int second) { return Way{way.course, std::min(std::max(second - begins, 0) * gain, way.knots)}; };
}

inline Swing YachtSwing(Random& random) {
    return {Between(25, 45, random), Between(15, 30, random), Between(150, 330, random)};
}
inline Swing ShipSwing(Random& random) {
    return {Between(150, 250, random), Between(5, 15, random), Between(900, 1500, random)};
}

/// The radius that the crew gives the anchor watch: the cable, the boat and a margin for the GPS.
inline double WatchedRadius(const Swing& swing) {
    constexpr double kMargin = 10;
    return swing.cable + kYacht.toBow + kYacht.toStern + kMargin;
}

}  // namespace zarvo::encounters
