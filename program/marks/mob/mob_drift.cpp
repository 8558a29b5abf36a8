// The drift page of the man-overboard panel: where and how fast the person drifts, and how late the alarm was given.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/marks/internal.h"
#include "program/marks/marks.h"
#include "program/marks/mob/mob_panel.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

constexpr int kNeedleInset = 4;
constexpr double kStepsPerKnot = 10;

void TellDrift(Program& p, double speed, int direction) {
    p.marks.mobDrift.Tell(speed, direction, p.clock.Now());
    navigation::FollowPerson(p);
}

void TakeDirection(Program& p) {
    Control& bar = p.ui[ctl::MobDriftDirection];
    if (bar.Value() == common::kFullCircle) bar.SetValue(0);
    const int direction = bar.Value();
    TellDrift(p, p.marks.mobDrift.Speed(), direction);
    const QSize dial = p.ui[ctl::MobDriftDial].Size();
    Control& needle = p.ui[ctl::MobDriftNeedle];
    const QPoint centre = needle.Ends().p2();
    needle.SetEnds(
        centre + common::PolarOffset(direction,
                                     std::min({centre.x(), centre.y(), dial.height() - centre.y()}) - kNeedleInset),
        centre);
}

void TakeSpeed(Program& p) {
    const double speed = p.ui[ctl::MobDriftSpeed].Value() / kStepsPerKnot;
    TellDrift(p, speed, p.marks.mobDrift.Direction());
    p.ui[ctl::MobDriftSpeedText].SetCaption(text::Fixed(speed, 1));
}

void ShowPage(Program& p, bool drift) {
    p.ui[ctl::MobInfoPage].Show(!drift);
    p.ui[ctl::MobDriftPage].Show(drift);
    chart::RedrawInFull(p);
}

// The moment of the fall must still lie within the track that was recorded up to the alarm.
void ChangeDelay(Program& p, int change) {
    const int minutes = text::TruncateToInt(p.marks.mobDelayMinutes) + change;
    if (change > 0 && p.marks.mobAlarmPoint - p.tracks.PointsPerMinute() * minutes < 1) return;
    p.marks.mobDelayMinutes = minutes < 1 ? kNoMobDelay : minutes;
    p.ui[ctl::MobDelayText].SetCaption(text::Fixed(p.marks.mobDelayMinutes, 0) + " min.");
    navigation::FollowPerson(p);
    chart::DrawTheChart(p);
}

}  // namespace

void ConnectMobDriftPanel(Program& p) {
    p.ui[ctl::MobDriftDirection].OnChange([&p] { TakeDirection(p); });
    p.ui[ctl::MobDriftSpeed].OnChange([&p] { TakeSpeed(p); });
    p.ui[ctl::MobSettingsLabel].OnMouseUp([&p](const PointerState&) { ShowPage(p, true); });
    p.ui[ctl::MobShowLabel].OnMouseUp([&p](const PointerState&) { ShowPage(p, false); });
    p.ui[ctl::MobDelayMinus].OnMouseUp([&p](const PointerState&) { ChangeDelay(p, -1); });
    p.ui[ctl::MobDelayPlus].OnMouseUp([&p](const PointerState&) { ChangeDelay(p, 1); });
    p.ui[ctl::MobCloseLabel].OnMouseUp([&p](const PointerState&) { ManOverboard(p); });

    for (const ControlId label : {ctl::MobSettingsLabel, ctl::MobShowLabel, ctl::MobCloseLabel})
        p.ui[label].OnHover([&p, label] { p.ui[label].Light(); });
}

}  // namespace zarvo::marks
