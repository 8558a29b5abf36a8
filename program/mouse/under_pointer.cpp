// What lies under the pointer: an object, the search-and-rescue cross, or just a place.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/help/help.h"
#include "program/instruments/bearings/texts.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/common/angle_text.h"
#include "program/model/routes/state.h"
#include "program/model/settings/state.h"
#include "program/model/shell/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/hover.h"
#include "program/mouse/mouse.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

using chart::HitType;

constexpr int kAlongWithin = 5;  // degrees

// Whether the pointer lies along the cross bearing that starts at this point.
bool LiesOnBearing(Program& p, QPoint at, int start) {
    const auto& points = p.instruments.gaBearingPoints;
    const auto bearingFrom = [&](Position place) { return common::CourseDistance(place, points[start]).course; };
    return common::GradDiff(bearingFrom(chart::XYtoLonLat(p, at)), bearingFrom(points[start + 1])) < kAlongWithin;
}

}  // namespace

// The first kind of object that is found hides the others; the boat counts beside them.
void FindObjectUnderPointer(Program& p, QPoint point) {
    State& over = p.mouse;
    bool found = false;
    const auto look = [&](HitType type, bool& flag, bool shown = true) {
        const auto index = found || !shown ? std::nullopt : chart::FindHitBox(p, type, point);
        flag = index.has_value();
        found |= flag;
        return index;
    };
    look(HitType::AisTrackEnd, over.gbOverAisTrackEnd);
    look(HitType::MobAlarm, over.gbOverBoatInMob);
    look(HitType::MobPosition, over.gbOverHomeInMob);
    look(HitType::BearingPoint, over.gbOverBearingPoint);
    look(HitType::BearingLeg, over.gbOverBearingLeg);
    over.gnHoverMmsi = look(HitType::AisTarget, over.gbOverAisTarget).value_or(-1);
    const auto mark = look(HitType::Mark, over.gbOverMark, p.marks.gbShowMarks);
    // A menu or the editor may be open on the current mark.
    if (mark && !p.common.gbFloatMenuOpen && !marks::IsMarkPanelOpen(p)) p.marks.gnCurrentMark = *mark;
    if (const auto number = look(HitType::RoutePoint, over.gbOverRoutePoint, p.routes.gbShowRouteLine))
        over.gnOverRoutePoint = *number;
    over.gbOverBoat = SnapToBoat(p, point) && !p.ui[ctl::ModePanel].Visible() && !navigation::IsAdjustingAnchor(p);
    common::CursorChange(p, found || over.gbOverBoat ? common::kHandBlack : common::kCrossCursor);
}

bool TestSarCross(Program& p, QPoint at) {
    if (!p.shell.gbSarMode || !p.instruments.gbCrossBearings || p.instruments.gnLastBearingPoint != kEndOfSecondCross)
        return false;
    p.mouse.gbCrossHit = LiesOnBearing(p, at, 0) && LiesOnBearing(p, at, 2);
    if (!p.mouse.gbCrossHit) return false;
    common::CursorChange(p, common::kHandBlack);
    help::ShowMouseHelp(p, "Create New WP", "RIGHT CLICK THE CROSS\nto create a new waypoint");
    return true;
}

void ShowCursorReadout(Program& p, QPoint at) {
    if (!p.ui[ctl::CursorPositionPanel].Visible() || !p.common.gbMousePosPanel || p.shell.gbSarMode) return;
    const Position place = chart::XYtoLonLat(p, at);
    const float speed = p.navigation.gnBoatSog;
    const common::TimedLeg leg = common::CourseDistanceTime(p.navigation.Boat(), place, speed);
    const int bearing = instruments::ShownBearing(p, leg.course, place);

    const bool near = leg.distance < instruments::kLongestTwoWayBearing;
    p.ui[ctl::CursorDistanceCaption].ResetCaption();
    p.ui[ctl::CursorDistance].SetCaption(common::DistanceString(p, leg.distance));
    p.ui[ctl::CursorTime].SetCaption(instruments::TimeToCursorText(p, text::RoundToInt(leg.minutes), speed, false));
    p.ui[ctl::CursorBearingCaption].SetCaption(near ? TextPair{"Peilekurs fra / til båt", "Bearing from / to boat"}
                                                    : TextPair{"Peilekurs fra båten", "Bearing from  boat"});
    p.ui[ctl::CursorBearing].SetCaption(
        instruments::BothWaysText(bearing, leg.distance, common::NorthMark(p.settings.gbMagneticBearings)));
    if (speed >= 1) {
        p.ui[ctl::CursorBoatSpeed].SetCaption(TextPair{"ved båtfart  ", "Boat speed  "} + text::Format(speed, "#0.0") +
                                              TextPair{" Kt", " Kts"});
    }
}

}  // namespace zarvo::mouse
