// How many dangers the alarms call, how soon, and how often they call for nothing. Run it before and after a change of
// a limit: the encounters are the same each time.
#include <algorithm>
#include <cstdio>
#include <functional>

#include "tests/encounters/encounters.h"

namespace zarvo::encounters {
namespace {

constexpr int kEncounters = 50, kHours = 30;  // of each kind

template <typename Kind>
struct Named {
    const char* name;
    Kind kind;
};

constexpr Named<Sea> kSeas[] = {{"Flat water", Sea::Flat}, {"A sea of 3 m", Sea::High}};
constexpr Named<Hull> kHulls[] = {{"Yacht", kYacht}, {"Ship", kShip}};
constexpr Named<OwnBoat> kOwnBoats[] = {{"At anchor", OwnBoat::AtAnchor},
                                        {"Adrift", OwnBoat::Adrift},
                                        {"2 knots", OwnBoat::Slow},
                                        {"6 knots", OwnBoat::Sailing},
                                        {"20 knots", OwnBoat::Fast}};
constexpr Named<Approach> kApproaches[] = {{"head-on", Approach::HeadOn},
                                           {"crossing", Approach::Crossing},
                                           {"overtaking", Approach::Overtaking},
                                           {"turning late", Approach::TurningLate},
                                           {"as the own boat turns late", Approach::OwnBoatTurnsLate},
                                           {"starting from rest", Approach::StartingFromRest},
                                           {"drifting down", Approach::DriftingDown}};
constexpr Named<Weather> kWeathers[] = {
    {"breeze", Weather::Breeze}, {"gale", Weather::Gale}, {"squall", Weather::Squall}};
constexpr Named<int (*)(Weather, Sea, unsigned)> kLeeward[] = {{"neighbour", WarningOfNeighbour},
                                                               {"shore", WarningOfShore}};
constexpr Named<Place> kPlaces[] = {{"At anchor among yachts", Place::Anchorage},
                                    {"At anchor among ships", Place::AmongShips},
                                    {"In a marina", Place::Marina},
                                    {"In a busy strait", Place::Strait}};

// The share called 60 and 30 seconds before the touch, and the mean warning.
struct Score {
    int soon = 0, late = 0;
    double seconds = 0;
};

// What comes earlier than the limits of time ask for is no merit.
Score Of(const std::function<int(unsigned seed)>& warning) {
    constexpr int kSoon = 60, kLate = 30, kEnough = 300;
    Score score;
    for (unsigned seed = 1; seed <= kEncounters; ++seed) {
        const int seconds = warning(seed);
        score.soon += seconds >= kSoon;
        score.late += seconds >= kLate;
        score.seconds += double(std::min(seconds, kEnough)) / kEncounters;
    }
    return score;
}

void Print(const Score& score) {
    constexpr int kPerCent = 100 / kEncounters;
    std::printf(" %d, %d, %.0f s |", score.soon * kPerCent, score.late * kPerCent, score.seconds);
    std::fflush(stdout);
}

template <typename Columns>
void PrintHead(const char* title, const Columns& columns) {
    std::printf("\n| %s |", title);
    for (const auto& column : columns) std::printf(" %s |", column.name);
    std::printf("\n|---|");
    for (std::size_t i = 0; i < std::size(columns); ++i) std::printf("---|");
    std::printf("\n");
}

void PrintMeetings(const Named<Sea>& sea) {
    PrintHead(sea.name, kOwnBoats);
    for (const auto& approach : kApproaches) {
        for (const auto& hull : kHulls) {
            std::printf("| %s, %s |", hull.name, approach.name);
            for (const auto& own : kOwnBoats) {
                Print(Of([&](unsigned seed) { return Warning(approach.kind, hull.kind, own.kind, sea.kind, seed); }));
            }
            std::printf("\n");
        }
    }
}

void PrintDragging() {
    PrintHead("The own anchor drags", kSeas);
    for (const auto& leeward : kLeeward) {
        for (const auto& weather : kWeathers) {
            std::printf("| Towards a %s, in a %s |", leeward.name, weather.name);
            for (const auto& sea : kSeas)
                Print(Of([&](unsigned seed) { return leeward.kind(weather.kind, sea.kind, seed); }));
            std::printf("\n");
        }
    }
}

void PrintNeedless() {
    PrintHead("Needless calls an hour", kSeas);
    for (const auto& place : kPlaces) {
        std::printf("| %s |", place.name);
        for (const auto& sea : kSeas) {
            int calls = 0;
            for (unsigned seed = 1; seed <= kHours; ++seed) calls += NeedlessCalls(place.kind, sea.kind, seed);
            std::printf(" %.1f |", double(calls) / kHours);
            std::fflush(stdout);
        }
        std::printf("\n");
    }
}

}  // namespace
}  // namespace zarvo::encounters

int main() {
    using namespace zarvo::encounters;
    PrintNeedless();
    PrintDragging();
    for (const auto& sea : kSeas) PrintMeetings(sea);
}
