// How boats and ships really go, by the second: under way, drifting, or round an anchor that holds or drags. In a high
// sea a yacht yaws by 15 degrees and surfs from 5 to 11 knots, or is swung to and fro where she lies.
#pragma once

#include <functional>
#include <optional>
#include <random>
#include <vector>

#include "tests/encounters/plane.h"

namespace zarvo::encounters {

using Random = std::mt19937;
double Between(double least, double most, Random& random);
bool Chance(double probability, Random& random);

enum class Sea { Flat, High };

/// In metres; the aerial's place is the vessel's.
struct Hull {
    int toBow, toStern, beam;

    bool operator==(const Hull&) const = default;
};
inline constexpr Hull kYacht{8, 4, 4}, kShip{155, 25, 28};

/// Round an anchor: how far, and how quickly.
struct Swing {
    double cable;    ///< metres
    double degrees;  ///< to either side
    double period;   ///< seconds
};

struct Plan {
    using Steering = std::function<Way(int second)>;

    Steering way = [](int) { return Way{}; };
    std::optional<Swing> swing = {};
    double leeward = 0;                  ///< where wind and sea go
    std::optional<double> heading = {};  ///< of one that drifts
};

struct Moment {
    QPointF place;     ///< of the aerial
    QPointF velocity;  ///< metres in the last second
    double heading = 0;
};
using Track = std::vector<Moment>;

/// From the place where she begins, or has her anchor.
Track Sail(const Hull& hull, const Plan& plan, Sea sea, int seconds, Random& random);
void Shift(Track& track, QPointF by);

/// A point of the keel, so many metres before the aerial.
QPointF OnKeel(const Moment& moment, double ahead);
bool Touch(const Moment& a, const Hull& hullA, const Moment& b, const Hull& hullB);

}  // namespace zarvo::encounters
