// Where the boat stands to the active leg, which runs to point nextPoint from ownLegStart, or else from the
// point before. With next point 1 and no start of its own there is no leg. Points that follow each other on one spot
// count as one. Distances are nautical miles.
#pragma once

#include <QString>

#include "program/model/routes/records.h"

namespace zarvo::routes {

bool HasLeg(const ActiveRoute& route);
// The next point's own place when there is no leg.
Position LegStart(const ActiveRoute& route);
// The point to steer to after the next one; above pointCount when the route ends there.
int FollowingPoint(const ActiveRoute& route);

// The distance from the leg's great circle: positive right of it, seen along the leg. 0 without a
// leg.
float SignedCrossTrack(const ActiveRoute& route, Position boat);
// The same, but past the next point the distance to that point.
float CrossTrackError(const ActiveRoute& route, Position boat);
// "93 Meter" in the distance unit setting; empty for a unit that does not exist.
QString OffCourseText(float error, int unit);

// Nearer to the next point than `radius`; the circle itself lies outside.
bool IsInArrivalCircle(const ActiveRoute& route, Position boat, float radius);
// `place` lies behind the boat, seen along the leg under way.
bool IsPastOnLeg(const ActiveRoute& route, Position place, Position boat);
// The next point lies ahead of the boat along the leg, and not well aside.
bool LiesAheadOnLeg(const ActiveRoute& route, Position boat);
// She steers to the next point, and is close to it.
bool HeadsForNext(const ActiveRoute& route, const Sighting& boat);
// The next point lies behind the boat, seen along the leg, or she has turned away after heading for it. One fix that
// lies far from the others doesn't tell that.
bool HasPassedNextPoint(const ActiveRoute& route, const Boat& boat);
// She heads for the point after the next one, and has the next one astern.
bool CutsCorner(const ActiveRoute& route, const Sighting& boat);
// She sails off the planned leg by more than `margin`, and away from its end.
bool HasLeftRoute(const ActiveRoute& route, const Sighting& boat, float margin);
// From the line itself, not from its extension.
double MilesOffLine(Position from, Position to, Position boat);

// The turn from the course over ground to the next point: degrees, positive to port, never 0.
int TurnToNextPoint(const ActiveRoute& route, Position boat, int cog);
// Of a boat on this course.
bool LiesAstern(Position place, Position boat, int cog);
// She isn't adrift, so that her course tells something.
bool MakesWay(const Sighting& boat);
// From `first` to `last`; of several on one spot the first.
int NearestPoint(const ActiveRoute& route, Position boat, int first, int last);

}  // namespace zarvo::routes
