// Where the boat has been in the last half hour, for whoever is missed late: the track may not be recorded.
#pragma once

#include <vector>

#include "platform/core/clock.h"
#include "platform/core/types.h"

namespace zarvo::navigation {

class RecentPlaces {
public:
    // The simulated boat and the real one have nothing to do with each other.
    void FollowBoat(bool simulated);
    // To be called each time that a track point is due.
    void Note(Position place, Stamp now);
    // The boat has been put elsewhere.
    void Forget();

    // The way up to the last point of `track`, which ends now: that track, or these places when they go further back or
    // the track began before the boat was put elsewhere.
    std::vector<Position> WayUntil(std::vector<Position> track) const;

private:
    std::vector<Position> places_;
    bool simulated_ = true;
    bool forgotten_ = false;  // places of less than half an hour ago
    Stamp notedAt_;
};

}  // namespace zarvo::navigation
