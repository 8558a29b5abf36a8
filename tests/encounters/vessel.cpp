#include "tests/encounters/vessel.h"

#include <algorithm>

namespace zarvo::encounters {
namespace {

constexpr double kLeastSurfing = 4;  // knots; a slower one is only swung to and fro

// Of 3 metres, as one boat meets them.
struct Waves {
    explicit Waves(Random& random) : period(Between(7, 10, random)), phase(Between(0, 2 * common::kPi, random)) {}

    double Wave(double second, double periods = 1) const {
        return std::sin(2 * common::kPi * second / (periods * period) + phase);
    }
    Way OnTheWave(Way mean, int second) const {
        constexpr double kYaw = 15, kSlower = 1, kFaster = 5;
        const double push = std::pow(std::max(Wave(second), 0.0), 4);
        return {mean.course + kYaw * Wave(second, 1.4), mean.knots - kSlower + (kSlower + kFaster) * push};
    }
    QPointF Orbit(double leeward, int second) const {
        constexpr double kRadius = 1.5;
        return Towards(leeward) * kRadius * Wave(second);
    }

    double period, phase;
};

double DistanceToKeel(QPointF point, QPointF stern, QPointF bow) {
    const QPointF keel = bow - stern;
    const double along = QPointF::dotProduct(point - stern, keel) / QPointF::dotProduct(keel, keel);
    return Length(point - stern - keel * std::clamp(along, 0.0, 1.0));
}

}  // namespace

double Between(double least, double most, Random& random) {
    return least + (most - least) * (random() / double(Random::max()));
}

bool Chance(double probability, Random& random) { return Between(0, 1, random) < probability; }

Track Sail(const Hull& hull, const Plan& plan, Sea sea, int seconds, Random& random) {
    const Waves waves(random);
    const double swingBegan = Between(0, 2 * common::kPi, random);
    const bool tossed = sea == Sea::High && hull == kYacht;
    Track track;
    QPointF sailed, before;
    for (int second = -1; second <= seconds; ++second) {
        Way way = plan.way(std::max(second, 0));
        const bool surfs = tossed && way.knots >= kLeastSurfing;
        if (surfs) way = waves.OnTheWave(way, second);
        sailed += Velocity(way);

        QPointF place = sailed;
        double heading = plan.heading.value_or(way.course);
        if (plan.swing) {
            const double angle =
                plan.swing->degrees * std::sin(2 * common::kPi * second / plan.swing->period + swingBegan);
            place += Towards(plan.leeward + angle) * plan.swing->cable;
            heading = plan.leeward + angle + common::kHalfCircle;
        }
        if (tossed && !surfs) place += waves.Orbit(plan.leeward, second);
        if (second >= 0) track.push_back({place, place - before, heading});
        before = place;
    }
    return track;
}

void Shift(Track& track, QPointF by) {
    for (Moment& moment : track) moment.place += by;
}

QPointF OnKeel(const Moment& moment, double ahead) { return moment.place + Towards(moment.heading) * ahead; }

// The ends of the shorter keel tell, as long as it is not much longer than the other's beam.
bool Touch(const Moment& a, const Hull& hullA, const Moment& b, const Hull& hullB) {
    const QPointF sternA = OnKeel(a, -hullA.toStern), bowA = OnKeel(a, hullA.toBow);
    const QPointF sternB = OnKeel(b, -hullB.toStern), bowB = OnKeel(b, hullB.toBow);
    const double apart = std::min({DistanceToKeel(sternA, sternB, bowB), DistanceToKeel(bowA, sternB, bowB),
                                   DistanceToKeel(sternB, sternA, bowA), DistanceToKeel(bowB, sternA, bowA)});
    return apart < (hullA.beam + hullB.beam) / 2.0;
}

}  // namespace zarvo::encounters
