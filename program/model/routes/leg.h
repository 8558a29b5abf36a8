// Where the boat stands to the active leg, which runs to point nextPoint from ownLegStart, or else from the
// point before. With next point 1 and no start of its own there is no leg. Points that follow each other on one spot
// count as one. Distances are nautical miles.
#pragma once

#include <QString>

#include "program/model/routes/records.h"

namespace zarvo::routes {

bool HasLeg(const RoutePlan& plan, const Way& way);
inline bool HasLeg(const ActiveRoute& route) { return HasLeg(route, route); }
// The next point's own place when there is no leg.
Position LegStart(const RoutePlan& plan, const Way& way);
inline Position LegStart(const ActiveRoute& route) { return LegStart(route, route); }
// The leg's ends lie apart.
bool HasCourse(const ActiveRoute& route);
// The point to steer to after the next one; above pointCount when the route ends there.
int FollowingPoint(const ActiveRoute& route);

// The distance from the leg's great circle: positive right of it, seen along the leg. 0 without a
// leg.
float SignedCrossTrack(const ActiveRoute& route, Position boat);
// The same, but past the next point the distance to that point.
float CrossTrackError(const ActiveRoute& route, Position boat);
// "93 Meter" in the distance unit setting; empty for a unit that does not exist.
QString OffCourseText(float error, int unit);

// `place` lies behind the boat, seen along the leg under way.
bool IsPastOnLeg(const ActiveRoute& route, Position place, Position boat);
// She steers to the next point, and is close to it.
bool HeadsForNext(const ActiveRoute& route, const Sighting& boat);
// She sails off the planned leg by more than `margin`, and away from its end.
bool HasLeftRoute(const ActiveRoute& route, const Sighting& boat, float margin);

// The turn from the course over ground to the next point: degrees, positive to port, never 0.
int TurnToNextPoint(const ActiveRoute& route, Position boat, int cog);
// Of a boat on this course.
bool LiesAstern(Position place, Position boat, int cog);
// She isn't adrift, so that her course tells something.
bool MakesWay(const Sighting& boat);

// How far she may be off her leg, and off another one that may be hers.
inline constexpr double kOffHerLeg = 0.1, kOnAnotherLeg = 0.3;
// No farther off the leg under way than that, and sailing the way it leads.
bool IsOnLeg(const ActiveRoute& route, const Sighting& boat, double aside = kOffHerLeg);
// How badly a leg suits her, in miles: by her distance from it, and by how far she sails from its course. Where two
// legs cross, she is on both.
double Misfit(Position from, Position to, const Sighting& boat);
// Of the planned legs that lead the way she sails, the one that suits her best, if better than `misfit`. A leg's number
// is that of its end.
std::optional<int> BestLeg(const RoutePlan& plan, const Sighting& boat, std::pair<int, int> legs, double misfit);

}  // namespace zarvo::routes
