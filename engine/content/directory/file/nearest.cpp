#include "engine/content/directory/file/nearest.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/content/directory/file/services.h"

namespace zarvo::engine::directory {
namespace {

constexpr double kHalfRoundTheWorld = 10800;  // nautical miles

using Candidates = std::vector<std::pair<double, int>>;  // distance, code

std::vector<int> Nearest(Candidates candidates, std::size_t count) {
    std::stable_sort(candidates.begin(), candidates.end(),
                     [](const auto& a, const auto& b) { return a.first < b.first; });
    std::vector<int> codes;
    for (std::size_t i = 0; i < std::min(count, candidates.size()); ++i) codes.push_back(candidates[i].second);
    return codes;
}

}  // namespace

std::vector<int> FindNearestEntries(const DirectoryTable& table, EntryFilter filter, MercatorPoint point,
                                    std::size_t count) {
    Candidates candidates;
    for (const PlacedEntry& entry : ListPlacedEntries(table, filter)) {
        double dx = std::abs(static_cast<double>(point.x) - entry.position.x);
        if ((point.x < 0) != (entry.position.x < 0) && dx > kMercatorXLimit) dx = kWorldWidth - dx;
        const double distance = std::hypot(dx, static_cast<double>(point.y) - entry.position.y);
        if (distance < kWorldWidth) candidates.emplace_back(distance, entry.code);
    }
    return Nearest(std::move(candidates), count);
}

std::vector<int> FindNearestOffering(const DirectoryTable& table, Category category, MercatorPoint point,
                                     ServiceId service, std::size_t count) {
    Candidates candidates;
    for (const PlacedEntry& entry : ListPlacedEntries(table, {category})) {
        if (!EntryOffers(table, entry.code, service)) continue;
        const double distance = RhumbDistanceNm(point, entry.position);
        if (distance < kHalfRoundTheWorld) candidates.emplace_back(distance, entry.code);
    }
    return Nearest(std::move(candidates), count);
}

float RhumbDistanceNm(MercatorPoint from, MercatorPoint to) {
    float distance = 0;
    const Status result = RhumbDistance(from, to, distance);
    Require(!IsFailure(result), static_cast<Fault>(result));
    return distance;
}

}  // namespace zarvo::engine::directory
