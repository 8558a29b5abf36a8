// The decisions of the anchor watch, the depth warning and the marks' alarm zones, each taken once a second, and the
// distance text of a man-overboard search.
#pragma once

#include <span>

#include "program/model/marks/records.h"
#include "program/model/navigation/state.h"

namespace zarvo::navigation {

enum class AnchorVerdict {
    Off,
    Holding,
    NoFix,     // dead reckoning can't tell whether the anchor holds
    Dragging,  // outside the circle for more cycles in a row than the filter allows
};
// On the circle itself the anchor holds.
AnchorVerdict WatchAnchor(State& nav);
// Whether its last verdict gave the alarm.
bool AnchorAlarms(const State& nav);
// The boat makes no way: what speed is left is that of the GPS, or of her swing round the anchor.
bool LiesStill(const State& nav);

// Sets State::shallow. It ends with the fourth deep cycle since it last ended, or when the sounder falls silent. One
// that goes on without a depth has lost the bottom, perhaps in too little water: then it ends after 5 minutes.
void WatchDepth(State& nav, Stamp now);

enum class ZoneVerdict {
    Outside,
    Inside,
    Entered,  // also from one into another, and into one that lies within another: it may be silenced there
};
// A boat at the edge of a zone swings out and in again. She has left it once she is well clear, or has been outside for
// a while.
ZoneVerdict WatchZones(State& nav, std::span<const marks::MarkRecord> marks, Stamp now);

// Nautical miles as "463 Meter" or "0.3 N.m"; empty for a distance unit that does not exist.
QString MobDistanceText(double distance, int unit);

}  // namespace zarvo::navigation
