#include "program/model/navigation/watches.h"

#include <algorithm>
#include <utility>

#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"

namespace zarvo::navigation {
namespace {

constexpr int kDeepCyclesToClear = 4;
constexpr double kShownAsEqual = 0.015;  // metres: half a tenth of a foot
constexpr std::chrono::minutes kLongestWithoutBottom{5};
constexpr double kShortDistance = 0.2501;
constexpr float kSpeedToLeaveBerth = 0.5F;  // knots
constexpr float kFastestSwing = 1.5F;       // round an anchor that holds
constexpr double kSoonOutside = 30;         // seconds
constexpr float kClearOfZone = 0.02F;       // nautical miles
constexpr std::chrono::minutes kLongestSwing{10};

// One that is watched again only now, after its mark has been hidden for long, is entered anew.
const AlarmZone* FindZone(const std::vector<AlarmZone>& zones, const QString& mark, Stamp now) {
    const auto zone = std::ranges::find(zones, mark, &AlarmZone::mark);
    return zone == zones.end() || now - zone->lastInside >= kLongestSwing ? nullptr : &*zone;
}

bool HasLostBottom(const State& nav, Stamp now) {
    return now - nav.sounderHeardAt < kLongestSilence && nav.lastDepthAt &&
           now - *nav.lastDepthAt < kLongestWithoutBottom;
}

bool IsInAnchorCircle(const State& nav, Position place) {
    return common::MilesBetween(place, {nav.anchorLon, nav.anchorLat}) <= nav.anchorRadius;
}

// Within her circle she swings; one that is about to leave it drags.
bool IsHeldByAnchor(const State& nav) {
    if (!nav.anchorWatchOn || AnchorAlarms(nav)) return false;
    const Motion way = nav.MeanWay();
    const double miles = way.speed * kSoonOutside / common::kSecondsPerHour;
    return IsInAnchorCircle(nav, common::DestinationPoint(nav.Boat(), way.course, miles));
}

}  // namespace

AnchorVerdict WatchAnchor(State& nav) {
    if (!nav.anchorWatchOn) {
        nav.cyclesOutsideAnchorCircle = 0;
        return AnchorVerdict::Off;
    }
    if (nav.Reckons()) return AnchorVerdict::NoFix;
    nav.cyclesOutsideAnchorCircle = IsInAnchorCircle(nav, nav.Boat()) ? 0 : nav.cyclesOutsideAnchorCircle + 1;
    return AnchorAlarms(nav) ? AnchorVerdict::Dragging : AnchorVerdict::Holding;
}

bool AnchorAlarms(const State& nav) {
    return nav.anchorWatchOn && (nav.Reckons() || nav.cyclesOutsideAnchorCircle > std::max(nav.anchorFilter, 0));
}

bool LiesStill(const State& nav) {
    return nav.MeanWay().speed < (IsHeldByAnchor(nav) ? kFastestSwing : kSpeedToLeaveBerth);
}

void WatchDepth(State& nav, Stamp now) {
    if (nav.depthReceived && nav.depth <= nav.warningDepth + kShownAsEqual) {
        nav.shallow = true;
    } else if (nav.depthReceived ? ++nav.deepCycles >= kDeepCyclesToClear : !HasLostBottom(nav, now)) {
        nav.deepCycles = 0;
        nav.shallow = false;
    }
}

ZoneVerdict WatchZones(State& nav, std::span<const marks::MarkRecord> marks, Stamp now) {
    const std::vector<AlarmZone> before = std::exchange(nav.alarmZones, {});
    bool entered = false;
    for (const marks::MarkRecord& mark : marks) {
        if (mark.AlarmRadius <= 0) continue;
        const float outside = float(common::MilesBetween(nav.Boat(), mark.Place())) - mark.AlarmRadius;
        const AlarmZone* known = FindZone(before, mark.Name, now);
        if (outside <= 0) {
            nav.alarmZones.push_back({mark.Name, now});
            entered |= !known;
        } else if (known && outside <= kClearOfZone) {
            nav.alarmZones.push_back(*known);
        }
    }
    if (nav.alarmZones.empty()) return ZoneVerdict::Outside;
    return entered || nav.alarmZones[0].mark != before[0].mark ? ZoneVerdict::Entered : ZoneVerdict::Inside;
}

QString MobDistanceText(double distance, int unit) {
    return common::DistanceStringRough(distance, unit, kShortDistance);
}

}  // namespace zarvo::navigation
