// What lies under the pointer: an object, the search-and-rescue cross, or just a place.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/help/help.h"
#include "program/instruments/bearings/texts.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/common/angle_text.h"
#include "program/mouse/hover.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

using chart::HitType;

constexpr int kAlongWithin = 5;  // degrees

// Whether the pointer lies along the cross bearing that starts at this point.
bool LiesOnBearing(const Program& p, QPoint at, int start) {
    const auto& points = p.instruments.bearingPoints;
    const auto bearingFrom = [&](Position place) { return common::CourseDistance(place, points[start]).course; };
    return common::AngleDifference(bearingFrom(chart::PixelToPosition(p, at)), bearingFrom(points[start + 1])) <
           kAlongWithin;
}

// The first kind that is found hides the others.
std::optional<ChartObject> FindObject(const Program& p, QPoint point) {
    for (const HitType kind : {HitType::AisTrackEnd, HitType::MobAlarm, HitType::MobPosition, HitType::BearingPoint,
                               HitType::BearingLeg, HitType::AisTarget, HitType::Mark, HitType::RoutePoint}) {
        if ((kind == HitType::Mark && !p.marks.showMarks) || (kind == HitType::RoutePoint && !p.routes.showLine))
            continue;
        if (const auto number = chart::FindHitBox(p, kind, point)) return ChartObject{kind, *number};
    }
    return std::nullopt;
}

}  // namespace

void FindObjectUnderPointer(Program& p, QPoint point) {
    State& over = p.mouse;
    over.objectUnder = FindObject(p, point);
    // A menu or the editor may be open on the current mark.
    if (over.IsOver(HitType::Mark) && !p.ui[ctl::FormFloatMenu::Window].Loaded() && !marks::IsMarkPanelOpen(p))
        p.marks.currentMark = over.objectUnder->number;
    over.overBoat = SnapToBoat(p, point) && !p.ui[ctl::ModePanel].Visible() && !navigation::IsAdjustingAnchor(p);
    common::SetPointerShape(p, over.objectUnder || over.overBoat ? common::kHandBlack : common::kCrossCursor);
}

bool FindBearingCrossing(Program& p, QPoint at) {
    if (!p.shell.searchAndRescueOn || !p.instruments.crossBearings ||
        p.instruments.lastBearingPoint != kEndOfSecondCross)
        return false;
    p.mouse.overCrossing = LiesOnBearing(p, at, 0) && LiesOnBearing(p, at, 2);
    if (!p.mouse.overCrossing) return false;
    common::SetPointerShape(p, common::kHandBlack);
    help::ShowMouseHelp(p, "Create New WP", "RIGHT CLICK THE CROSS\nto create a new waypoint");
    return true;
}

void ShowCursorReadout(Program& p, QPoint at) {
    if (!p.ui[ctl::CursorPositionPanel].Visible() || !p.common.showMousePanel || p.shell.searchAndRescueOn) return;
    const Position place = chart::PixelToPosition(p, at);
    const float speed = p.navigation.MeanSpeed();
    const common::TimedLeg leg = common::CourseDistanceTime(p.navigation.Boat(), place, speed);
    const int bearing = instruments::ShownBearing(p, leg.course, place);

    const bool near = leg.distance < instruments::kLongestTwoWayBearing;
    p.ui[ctl::CursorDistanceCaption].ResetCaption();
    p.ui[ctl::CursorDistance].SetCaption(common::DistanceString(p, leg.distance));
    p.ui[ctl::CursorTime].SetCaption(instruments::TimeToCursorText(p, text::RoundToInt(leg.minutes), speed, false));
    p.ui[ctl::CursorBearingCaption].SetCaption(near ? tr("Bearing from / to boat") : tr("Bearing from  boat"));
    p.ui[ctl::CursorBearing].SetCaption(
        instruments::BothWaysText(bearing, leg.distance, common::NorthMark(p.settings.bearingsAreMagnetic)));
    if (speed >= 1) p.ui[ctl::CursorBoatSpeed].SetCaption(tr("Mean speed  %1 Kts").arg(text::Fixed(speed, 1)));
}

}  // namespace zarvo::mouse
