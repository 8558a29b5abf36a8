#include "program/model/routes/thinning.h"

#include <algorithm>
#include <array>
#include <utility>

#include "program/model/common/arithmetic.h"

namespace zarvo::routes {
namespace {

// Room that is left below each limit, for the ends of the track.
constexpr int kSpareInTrack = 3, kSpareInRoute = 2;

struct Filter {
    int step;        // only every step-th track point is looked at
    int every;       // every one of these is kept also on a straight course
    int firstTurn;   // degrees that a turn must exceed in the first pass
    int secondTurn;  // and in the second
    float spacing;   // nautical miles that kept points must exceed
};
constexpr std::array<Filter, kCoarsestFilter> kFilters{{
    {2, 10, 3, 2, 0.05f},
    {2, 10, 3, 2, 0.10f},
    {4, 20, 4, 2, 0.15f},
    {6, 30, 5, 2, 0.20f},
    {6, 60, 10, 3, 0.25f},
    {12, 90, 20, 5, 0.30f},
}};

int TurnAt(Position before, Position corner, Position after) {
    return common::AngleDifference(common::CourseDistance(corner, after).WholeCourse(),
                                   common::CourseDistance(before, corner).WholeCourse());
}

ThinnedTrack FirstPass(std::span<const Position> track, const Filter& filter, int most) {
    ThinnedTrack kept;
    const int count = int(track.size());
    int beforeLast = 1;
    int last = 1;
    for (int number = filter.step; number <= count && !kept.cut; number += filter.step) {
        const Position point = track[number - 1];
        const bool turns = TurnAt(track[beforeLast - 1], track[last - 1], point) > filter.firstTurn;
        const bool far = float(common::MilesBetween(track[last - 1], point)) > filter.spacing;
        if (!far || (!turns && number % filter.every != 0)) continue;
        beforeLast = std::exchange(last, number);
        kept.points.push_back(point);
        kept.cut = std::ssize(kept.points) >= most;
    }
    if (last != count || kept.points.empty()) kept.points.push_back(track.back());
    return kept;
}

}  // namespace

ThinnedTrack ThinTrack(std::span<const Position> track, int filter, int trackCapacity, int pointLimit) {
    const Filter& setting = kFilters[std::clamp(filter, kFinestFilter, kCoarsestFilter) - 1];
    const ThinnedTrack kept = FirstPass(track, setting, trackCapacity - kSpareInTrack);

    ThinnedTrack route{{track.front()}, kept.cut};
    for (size_t k = 1; k + 1 < kept.points.size(); ++k) {
        if (TurnAt(kept.points[k - 1], kept.points[k], kept.points[k + 1]) <= setting.secondTurn) continue;
        route.points.push_back(kept.points[k]);
        if (std::ssize(route.points) >= pointLimit - kSpareInRoute) {
            route.cut = true;
            break;
        }
    }
    route.points.push_back(track.back());
    return route;
}

}  // namespace zarvo::routes
