#include "tests/encounters/encounters.h"
#include "tests/encounters/plane.h"
#include "tests/encounters/plans.h"
#include "tests/encounters/plotter.h"
#include "tests/encounters/radio.h"

namespace zarvo::encounters {
namespace {

struct Neighbour {
    Hull hull;
    Plan plan;
    QPointF at;  // where she begins
};

Neighbour AtRest(const Hull& hull, std::optional<Swing> swing, double leeward, double metres, Random& random) {
    const Plan plan{.swing = swing, .leeward = leeward + Between(-10, 10, random)};
    return {hull, plan, Towards(Between(0, common::kFullCircle, random)) * metres};
}

// Some time in the hour she is as near as she comes.
Neighbour Passing(Way own, Random& random) {
    const Hull hull = Chance(0.5, random) ? kShip : kYacht;
    const Way way{Between(0, common::kFullCircle, random),
                  hull == kShip ? Between(10, 16, random) : Between(5, 8, random)};
    const QPointF relative = Velocity(way) - Velocity(own);
    const double abeam = Course(relative) + (Chance(0.5, random) ? 1 : -1) * common::kRightAngle;
    return {hull,
            {.way = Steadily(way)},
            Towards(abeam) * Between(450, 1500, random) - relative * Between(0, common::kSecondsPerHour, random)};
}

struct Scene {
    Plan own;
    std::vector<Neighbour> neighbours = {};
};

Scene Draw(Place place, Random& random) {
    const double leeward = Between(0, common::kFullCircle, random);
    const Way sailing{leeward, 6};
    Scene scene{{.leeward = leeward}};
    const auto add = [&](int count, const std::function<Neighbour()>& draw) {
        while (count-- > 0) scene.neighbours.push_back(draw());
    };
    switch (place) {
        case Place::Anchorage:
            scene.own.swing = YachtSwing(random);
            add(6, [&] { return AtRest(kYacht, YachtSwing(random), leeward, Between(120, 250, random), random); });
            break;
        case Place::AmongShips:
            scene.own.swing = YachtSwing(random);
            add(5, [&] { return AtRest(kShip, ShipSwing(random), leeward, Between(450, 800, random), random); });
            break;
        case Place::Marina:
            add(30, [&] { return AtRest(kYacht, {}, leeward, Between(8, 200, random), random); });
            break;
        case Place::Strait:
            scene.own.way = Steadily(sailing);
            add(30, [&] { return Passing(sailing, random); });
            break;
    }
    return scene;
}

}  // namespace

int NeedlessCalls(Place place, Sea sea, unsigned seed) {
    constexpr int kHour = common::kSecondsPerHour, kSecondsToAnswer = 8;
    Random random(seed);
    const Scene scene = Draw(place, random);
    const Track own = Sail(kYacht, scene.own, sea, kHour, random);
    std::vector<Track> tracks;
    std::vector<Transponder> transponders;
    for (const Neighbour& neighbour : scene.neighbours) {
        tracks.push_back(Sail(neighbour.hull, neighbour.plan, sea, kHour, random));
        Shift(tracks.back(), neighbour.at);
        transponders.emplace_back(int(tracks.size()), neighbour.hull, random);
    }

    Gps gps(place == Place::Marina ? kPoorReception : kGoodReception, random);
    Plotter plotter;
    if (scene.own.swing) plotter.WatchAnchor({}, WatchedRadius(*scene.own.swing));
    int calls = 0, stands = 0;
    for (int second = 0; second < kHour; ++second) {
        std::string heard;
        for (std::size_t i = 0; i < tracks.size(); ++i) heard += transponders[i].Says(second, tracks[i][second]);
        stands = plotter.Hear(GpsSentence(gps.Read(own[second]), second), heard) ? stands + 1 : 0;
        if (stands == 1) ++calls;
        if (stands == kSecondsToAnswer) plotter.Silence();
    }
    return calls;
}

}  // namespace zarvo::encounters
