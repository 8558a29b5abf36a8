#include "program/navigation/logic/watches.h"

#include <array>

#include "platform/core/text.h"
#include "program/common/logic/arithmetic.h"
#include "program/common/logic/distance_text.h"

namespace zarvo::navigation {
namespace {

constexpr int kDeepCyclesToClear = 4;
constexpr double kShortDistance = 0.2501;

struct Unit {
    double perNm;
    const char* pattern;
    const char* name;
};
struct UnitPair {
    Unit small;
    Unit large;
};

constexpr Unit kMetres{common::kMetresPerNm, "#0", " Meter"};
constexpr Unit kYards{common::kYardsPerNm, "#0", " Yards"};
constexpr Unit kFeet{common::kFeetPerNm, "#0", " Feet"};
constexpr Unit kKilometres{common::kKilometresPerNm, "#0.0", " Km"};
constexpr Unit kMiles{common::kMilesPerNm, "#0.0", " Miles"};
constexpr Unit kNautical{1, "#0.0", " N.m"};

// In the order of common::DistanceUnit.
constexpr std::array<UnitPair, 8> kUnits{{{kMetres, kKilometres},
                                          {kYards, kMiles},
                                          {kFeet, kMiles},
                                          {kMetres, kMiles},
                                          {{1, "#0.00", " N.m"}, kNautical},
                                          {kMetres, kNautical},
                                          {kYards, kNautical},
                                          {kFeet, kNautical}}};

}  // namespace

AnchorVerdict WatchAnchor(State& nav) {
    if (!nav.gbAnchorWatchOn) {
        nav.gnAnchorOutCount = 0;
        return AnchorVerdict::Off;
    }
    if (nav.gbDeadReckoning) return AnchorVerdict::NoFix;
    const bool outside = common::DistanceNM(nav.Boat(), {nav.gnAnchorLon, nav.gnAnchorLat}) > nav.gdAnchorRadius;
    nav.gnAnchorOutCount = outside ? nav.gnAnchorOutCount + 1 : 0;
    return outside && nav.gnAnchorOutCount > nav.gnAnchorFilter ? AnchorVerdict::Dragging : AnchorVerdict::Holding;
}

DepthVerdict WatchDepth(State& nav) {
    if (nav.gnDepth <= float(nav.gnWarningDepth)) return DepthVerdict::Shallow;
    if (++nav.gnDepthOkCount < kDeepCyclesToClear) return DepthVerdict::Unchanged;
    nav.gnDepthOkCount = 0;
    return DepthVerdict::Deep;
}

QString MobDistanceText(double distance, int unit) {
    if (unit < common::kKilometresMetres || unit > common::kNauticalFeet) return {};
    const UnitPair& pair = kUnits[unit - common::kKilometresMetres];
    const Unit& chosen = distance < kShortDistance ? pair.small : pair.large;
    return text::Format(distance * chosen.perNm, chosen.pattern) + chosen.name;
}

}  // namespace zarvo::navigation
