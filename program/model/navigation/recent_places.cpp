#include "program/model/navigation/recent_places.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace zarvo::navigation {
namespace {

constexpr std::size_t kMostPlaces = 180;
constexpr Seconds kLongestGap{60};  // after which the places no longer tell the time

}  // namespace

void RecentPlaces::FollowBoat(bool simulated) {
    if (std::exchange(simulated_, simulated) != simulated) Forget();
}

void RecentPlaces::Note(Position place, Stamp now) {
    if (now - std::exchange(notedAt_, now) > kLongestGap) Forget();
    places_.push_back(place);
    if (places_.size() <= kMostPlaces) return;
    places_.erase(places_.begin());
    forgotten_ = false;
}

void RecentPlaces::Forget() {
    forgotten_ = forgotten_ || !places_.empty();
    places_.clear();
}

std::vector<Position> RecentPlaces::WayUntil(std::vector<Position> track) const {
    std::vector<Position> way = places_;
    if (way.empty()) way.emplace_back();
    way.back() = track.back();
    if (forgotten_ || way.size() > track.size()) return way;
    // With notes in the logbook the track has more points for the same time.
    const auto joint = std::find(track.rbegin() + std::ssize(way) - 1, track.rend(), way.front());
    if (joint != track.rend()) way.insert(way.begin(), track.begin(), joint.base() - 1);
    return way;
}

}  // namespace zarvo::navigation
