#include "program/model/navigation/watches.h"

#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"

namespace zarvo::navigation {
namespace {

constexpr int kDeepCyclesToClear = 4;
constexpr double kShortDistance = 0.2501;

}  // namespace

AnchorVerdict WatchAnchor(State& nav) {
    if (!nav.gbAnchorWatchOn) {
        nav.gnAnchorOutCount = 0;
        return AnchorVerdict::Off;
    }
    if (nav.gbDeadReckoning) return AnchorVerdict::NoFix;
    const bool outside = common::DistanceNM(nav.Boat(), {nav.gnAnchorLon, nav.gnAnchorLat}) > nav.gdAnchorRadius;
    nav.gnAnchorOutCount = outside ? nav.gnAnchorOutCount + 1 : 0;
    return AnchorAlarms(nav) ? AnchorVerdict::Dragging : AnchorVerdict::Holding;
}

bool AnchorAlarms(const State& nav) {
    return nav.gbAnchorWatchOn && (nav.gbDeadReckoning || nav.gnAnchorOutCount > std::max(nav.gnAnchorFilter, 0));
}

DepthVerdict WatchDepth(State& nav) {
    if (!nav.gbDepthReceived) return DepthVerdict::Deep;
    if (nav.TooShallow()) return DepthVerdict::Shallow;
    if (++nav.gnDepthOkCount < kDeepCyclesToClear) return DepthVerdict::Unchanged;
    nav.gnDepthOkCount = 0;
    return DepthVerdict::Deep;
}

QString MobDistanceText(double distance, int unit) {
    return common::DistanceStringRough(distance, unit, kShortDistance);
}

}  // namespace zarvo::navigation
