#include "tests/encounters/encounters.h"
#include "tests/encounters/plane.h"
#include "tests/encounters/plans.h"
#include "tests/encounters/plotter.h"
#include "tests/encounters/radio.h"

namespace zarvo::encounters {
namespace {

constexpr int kEnd = 900;  // seconds; then the two are in one place

struct Danger {
    Plan own;
    std::optional<Hull> hull;  // nothing when a shore is in the way
    Plan vessel;
    int begins = 0;
};

double KnotsOf(OwnBoat own, Random& random) {
    switch (own) {
        case OwnBoat::AtAnchor: break;
        case OwnBoat::Adrift: return Between(0.2, 0.8, random);
        case OwnBoat::Slow: return 2;
        case OwnBoat::Sailing: return 6;
        case OwnBoat::Fast: return 20;
    }
    return 0;
}

double DragKnots(Weather weather, Random& random) {
    switch (weather) {
        case Weather::Breeze: return Between(0.3, 0.7, random);
        case Weather::Gale: return Between(1, 1.8, random);
        case Weather::Squall: return Between(2, 3, random);
    }
    return 0;
}

double EitherSide(double least, double most, Random& random) {
    return Between(least, most, random) * (Chance(0.5, random) ? 1 : -1);
}

Danger Draw(Approach approach, const Hull& hull, OwnBoat boat, Random& random) {
    const bool isShip = hull == kShip;
    const double leeward = Between(0, common::kFullCircle, random);
    const double offTheWind = boat == OwnBoat::AtAnchor || boat == OwnBoat::Adrift ? 0 : Between(60, 300, random);
    const Way own{leeward + offTheWind, KnotsOf(boat, random)};
    Way vessel{own.course, isShip ? Between(10, 16, random) : Between(5, 8, random)};

    Danger danger{.own = {.way = Steadily(own), .leeward = leeward}, .hull = hull, .vessel = {.leeward = leeward}};
    if (boat == OwnBoat::AtAnchor) danger.own.swing = YachtSwing(random);
    const int late = kEnd - int(Between(90, 180, random));
    const double turn = EitherSide(30, 90, random);
    switch (approach) {
        case Approach::HeadOn:
            vessel.course += common::kHalfCircle + EitherSide(0, 10, random);
            danger.vessel.way = Steadily(vessel);
            break;
        case Approach::Crossing:
            vessel.course += EitherSide(60, 120, random);
            danger.vessel.way = Steadily(vessel);
            break;
        case Approach::Overtaking:
            vessel.course += EitherSide(0, 10, random);
            if (std::abs(vessel.knots - own.knots) < 3) vessel.knots = own.knots + 3;
            danger.vessel.way = Steadily(vessel);
            break;
        case Approach::TurningLate:
            danger.begins = late;
            vessel.course += EitherSide(40, 180, random);
            danger.vessel.way = Turning(vessel, turn, isShip ? 0.8 : 5, late);
            break;
        case Approach::OwnBoatTurnsLate:
            danger.begins = late;
            vessel.course += EitherSide(60, 180, random);
            danger.own.way = Turning(own, turn, 5, late);
            danger.vessel.way = Steadily(vessel);
            break;
        case Approach::StartingFromRest:
            danger.begins = late;
            vessel.course += EitherSide(40, 180, random);
            danger.vessel.way = Starting(vessel, isShip ? 0.05 : 0.3, late);
            break;
        case Approach::DriftingDown:
            // Without her engine she lies across the wind, and with her anchor down head to it.
            danger.vessel.heading = leeward + (Chance(0.5, random) ? common::kRightAngle : common::kHalfCircle);
            danger.vessel.way = Steadily({leeward, Between(1, 2, random)});
            break;
    }
    return danger;
}

// The own anchor breaks out so many metres before the touch.
Danger Drag(Weather weather, double metres, Random& random) {
    const Way drag{Between(0, common::kFullCircle, random), DragKnots(weather, random)};
    const int begins = kEnd - int(metres / drag.knots / kKnot);
    const Plan own{.way = Starting(drag, 0.2, begins), .swing = YachtSwing(random), .leeward = drag.course};
    return {.own = own, .hull = {}, .vessel = {}, .begins = begins};
}

QPointF SomewhereOn(const Moment& moment, const Hull& hull, Random& random) {
    return OnKeel(moment, Between(-hull.toStern, hull.toBow, random));
}

int FirstTouch(const Track& own, const Track& vessel, const Danger& danger) {
    int second = danger.begins;
    while (second < kEnd && !Touch(own[second], kYacht, vessel[second], *danger.hull)) ++second;
    return second;
}

int Warning(const Danger& danger, Sea sea, Random& random) {
    const Track own = Sail(kYacht, danger.own, sea, kEnd, random);
    Track vessel;
    int touch = kEnd;
    if (danger.hull) {
        vessel = Sail(*danger.hull, danger.vessel, sea, kEnd, random);
        Shift(vessel, SomewhereOn(own.back(), kYacht, random) - SomewhereOn(vessel.back(), *danger.hull, random));
        touch = FirstTouch(own, vessel, danger);
    }

    Gps gps(kGoodReception, random);
    Transponder transponder(1, danger.hull.value_or(kYacht), random);
    Plotter plotter;
    if (danger.own.swing) plotter.WatchAnchor({}, WatchedRadius(*danger.own.swing));
    for (int second = 0; second < touch; ++second) {
        const std::string heard = danger.hull ? transponder.Says(second, vessel[second]) : "";
        const bool calls = plotter.Hear(GpsSentence(gps.Read(own[second]), second), heard);
        if (calls && second >= danger.begins) return touch - second;
    }
    return 0;
}

}  // namespace

int Warning(Approach approach, const Hull& vessel, OwnBoat own, Sea sea, unsigned seed) {
    Random random(seed);
    return Warning(Draw(approach, vessel, own, random), sea, random);
}

int WarningOfNeighbour(Weather weather, Sea sea, unsigned seed) {
    Random random(seed);
    Danger danger = Drag(weather, Between(50, 80, random), random);
    danger.hull = kYacht;
    danger.vessel = {.swing = YachtSwing(random), .leeward = danger.own.leeward};
    return Warning(danger, sea, random);
}

int WarningOfShore(Weather weather, Sea sea, unsigned seed) {
    Random random(seed);
    return Warning(Drag(weather, 100, random), sea, random);
}

}  // namespace zarvo::encounters
