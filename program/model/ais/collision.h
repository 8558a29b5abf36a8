// The closest point of approach, and what the collision alarm makes of it.
#pragma once

#include <optional>

#include "program/model/ais/state.h"

namespace zarvo::ais {

// The place after that many seconds on a great circle.
Position SailedOn(Position from, Motion motion, double seconds);
// Where the target is reckoned to be at `moment`; nothing when its report is fresh or it hardly moves.
std::optional<Position> PredictedPlace(const AisTargetRecord& target, Stamp moment);

// Where the target is taken to be: as predicted if the user has that on, or else as reported.
Position PlaceNow(const State& ais, const AisTargetRecord& target, Stamp now);

// On a plane that touches the earth at the own ship. Two that keep their distance give 0 minutes and that distance.
Approach ClosestApproach(Position own, Motion ownMotion, Position target, Motion targetMotion);

struct AlarmLimits {
    int metres = 0;
    float minutes = 0;
};
// Those for moving targets from 0.3 knots on.
AlarmLimits LimitsFor(const State& ais, double knots);
// `Clear` when the approach is now or past, or no nearer than the limit; else `Danger` when it comes sooner than the
// limit, and `Near` when later. Never `Silenced`.
AlarmState Evaluate(Approach approach, AlarmLimits limits);

// Keeps a target's alarm fields. True when it calls for the alarm. An acknowledged target that is out of danger
// becomes `Silenced`, and its acknowledgement lapses after five minutes.
bool ActOnAlarm(State& ais, AisTargetRecord& target, Stamp now);

// Acknowledges every target that is in danger now.
void SilenceAlarms(State& ais);
// Withdraws every acknowledgement.
void ResetAlarms(State& ais);
// Brings silencedCount in step with the table.
void CountSilencedAlarms(State& ais);

}  // namespace zarvo::ais
