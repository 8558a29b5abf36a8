// The closest point of approach, and what the collision alarm makes of it.
#pragma once

#include <optional>

#include "program/model/ais/state.h"

namespace zarvo::navigation {
struct State;
}

namespace zarvo::ais {

// The place after that many seconds on a great circle.
Position SailedOn(Position from, Motion motion, double seconds);
// Where the target is reckoned to be at `moment`; nothing when its report is fresh or it is slower than that.
inline constexpr float kLeastPredictedSpeed = 1;
std::optional<Position> PredictedPlace(const AisTargetRecord& target, Stamp moment,
                                       float leastKnots = kLeastPredictedSpeed);
// Where it is drawn: there if the user has that on, or else where it was reported.
Position DrawnPlace(const State& ais, const AisTargetRecord& target, Stamp now);

struct OwnShip {
    Position place;
    Motion motion;
    bool liesStill = false;
    bool searching = false;  // and so keeps close to others

    // What counts of her motion beside that of a target. Two that swing at their anchors would always be coming closer
    // or drawing apart.
    Motion MotionBeside(Motion target) const;
};

// As the GPS tells of her.
OwnShip OwnShipOf(const navigation::State& nav);

// Where the alarm takes the target to be. It goes by slower ones too beside an own ship that lies still: in the three
// minutes between their reports they come down on her.
Position PlaceNow(const AisTargetRecord& target, const OwnShip& own, Stamp now);

// On a plane that touches the earth at the own ship. Two that keep their distance give 0 minutes and that distance.
Approach ClosestApproach(Position own, Motion ownMotion, Position target, Motion targetMotion);

// From the target's aerial.
struct AlarmLimits {
    int metres = 0;
    float minutes = 0;
};
// The user's limits for still or for moving targets, by the speed. An own ship that lies still has none for a target
// that does so too: what their GPS receivers make of them is no approach. For one that drifts down on her, the limits
// for still targets count from the hull: the bow of a long one is farther from the aerial than they reach.
AlarmLimits LimitsFor(const State& ais, const AisTargetRecord& target, const OwnShip& own);
// `Clear` when the approach is now or past, or no nearer than the limit; else `Danger` when it comes sooner than the
// limit, and `Near` when later. Never `Silenced`.
AlarmState Evaluate(Approach approach, AlarmLimits limits);

struct CollisionAlarm {
    int vessels = 0;                           // that call for it
    const AisTargetRecord* nearest = nullptr;  // of those, in time
};
// Judges every target, and keeps what the record holds of that. A target calls for the alarm until it is silenced, or
// has been out of danger for five seconds. A silenced one that is out of danger becomes `Silenced`, and its
// acknowledgement lapses after five minutes.
CollisionAlarm JudgeTargets(State& ais, const OwnShip& own, Stamp now);

// Acknowledges every target that calls for the alarm.
void SilenceAlarms(State& ais);
// Withdraws every acknowledgement.
void ResetAlarms(State& ais);
// Brings silencedCount in step with the table.
void CountSilencedAlarms(State& ais);

}  // namespace zarvo::ais
