// Encounters that end in a collision, and hours in which nobody need be called. A seed always gives the same one,
// whatever the program makes of it.
#pragma once

#include "tests/encounters/vessel.h"

namespace zarvo::encounters {

enum class OwnBoat { AtAnchor, Adrift, Slow, Sailing, Fast };  // at 2, 6 and 20 knots

enum class Approach {
    HeadOn,
    Crossing,
    Overtaking,   // or being overtaken
    TurningLate,  // one and a half to three minutes before the touch
    OwnBoatTurnsLate,
    StartingFromRest,
    DriftingDown,  // at 1 to 2 knots
};

enum class Weather { Breeze, Gale, Squall };  // in which the own anchor drags at about 0.5, 1.5 and 2.5 knots

/// The seconds between the alarm, be it of a collision or of the anchor, and the touch; 0 when none came. What was
/// called before there was a danger counts only if it is still called then.
int Warning(Approach approach, const Hull& vessel, OwnBoat own, Sea sea, unsigned seed);
/// Onto a yacht that lies 50 to 80 metres to leeward.
int WarningOfNeighbour(Weather weather, Sea sea, unsigned seed);
/// Onto a shore 100 metres to leeward.
int WarningOfShore(Weather weather, Sea sea, unsigned seed);

enum class Place {
    Anchorage,   // among six yachts
    AmongShips,  // at anchor near five
    Marina,
    Strait,  // thirty vessels an hour pass, at more than the distance that the crew has set
};
/// In an hour there. The crew answers each after some seconds.
int NeedlessCalls(Place place, Sea sea, unsigned seed);

}  // namespace zarvo::encounters
