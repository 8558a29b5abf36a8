#include "program/model/navigation/watches.h"

#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"

namespace zarvo::navigation {
namespace {

constexpr int kDeepCyclesToClear = 4;
constexpr std::chrono::minutes kLongestWithoutBottom{5};
constexpr double kShortDistance = 0.2501;

bool HasLostBottom(const State& nav, Stamp now) {
    return now - nav.sounderHeardAt < kLongestSilence && nav.lastDepthAt &&
           now - *nav.lastDepthAt < kLongestWithoutBottom;
}

}  // namespace

AnchorVerdict WatchAnchor(State& nav) {
    if (!nav.anchorWatchOn) {
        nav.cyclesOutsideAnchorCircle = 0;
        return AnchorVerdict::Off;
    }
    if (nav.deadReckoning) return AnchorVerdict::NoFix;
    const bool outside = common::MilesBetween(nav.Boat(), {nav.anchorLon, nav.anchorLat}) > nav.anchorRadius;
    nav.cyclesOutsideAnchorCircle = outside ? nav.cyclesOutsideAnchorCircle + 1 : 0;
    return AnchorAlarms(nav) ? AnchorVerdict::Dragging : AnchorVerdict::Holding;
}

bool AnchorAlarms(const State& nav) {
    return nav.anchorWatchOn && (nav.deadReckoning || nav.cyclesOutsideAnchorCircle > std::max(nav.anchorFilter, 0));
}

void WatchDepth(State& nav, Stamp now) {
    if (nav.depthReceived && nav.depth <= float(nav.warningDepth)) {
        nav.shallow = true;
    } else if (nav.depthReceived ? ++nav.deepCycles >= kDeepCyclesToClear : !HasLostBottom(nav, now)) {
        nav.deepCycles = 0;
        nav.shallow = false;
    }
}

QString MobDistanceText(double distance, int unit) {
    return common::DistanceStringRough(distance, unit, kShortDistance);
}

}  // namespace zarvo::navigation
