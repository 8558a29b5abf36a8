// The panels and sounds of the anchor watch, the depth warning and the marks' alarm zones.
#include "program/navigation/watch/alarms.h"

#include "platform/core/text.h"
#include "platform/ui/giving_way.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/questions/question_stack.h"
#include "program/model/navigation/watches.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr double kWarningDepthPixels = 150, kDeepestPixels = 1500;
constexpr int kDepthBars = ctl::DepthBar31.index - ctl::DepthBar1.index + 1;

constexpr double kAlarmIsSilentFor = 30;  // seconds

struct AnchorAlarm {
    std::optional<Stamp> since, silencedAt;
};

struct ZoneAlarm {
    Stamp since{};
};

struct DepthHistory {
    QList<double> metres;  // one a second, the newest last
};

// The newest at the right; the warning depth is the red line.
void DrawDepthBars(Program& p, const QList<double>& depths, double warningMetres) {
    if (warningMetres == 0) return;
    int bar = ctl::DepthBar31.index + 1 - int(depths.size());
    for (const double metres : depths) {
        const double top = metres / warningMetres * kWarningDepthPixels;
        p.ui[ctl::DepthBars[bar++]].SetTop(text::RoundToInt(std::min(top, kDeepestPixels)));
    }
}

void AddDepthBar(Program& p) {
    QList<double>& depths = p.Local<DepthHistory>().metres;
    depths.append(p.navigation.depth);
    if (depths.size() > kDepthBars) depths.removeFirst();
    DrawDepthBars(p, depths, p.navigation.warningDepth);
}

void ShowZonePanel(Program& p, bool shown) {
    if (p.ui[ctl::AlarmZonePanel].Visible() == shown) return;
    p.ui[ctl::AlarmZonePanel].Show(shown);
    chart::RedrawInFull(p);
}

}  // namespace

void CheckMarkAlarmZones(Program& p) {
    State& nav = p.navigation;
    if (!p.marks.showMarks || p.shell.searchAndRescueOn) return ShowZonePanel(p, false);
    const ZoneVerdict verdict = WatchZones(nav, p.marks.Marks(), p.clock.Now());
    ShowZonePanel(p, verdict != ZoneVerdict::Outside);
    if (verdict == ZoneVerdict::Outside) return;

    const bool entered = verdict == ZoneVerdict::Entered;
    if (entered) {
        nav.zoneAlarmSoundOn = true;
        p.Local<ZoneAlarm>().since = p.clock.Now();
    }
    if (!nav.zoneAlarmSoundOn) return;
    p.ui[ctl::AlarmSoundOffButton].Show();
    common::PlaySound(p, SoundName::Notify, true);
    // Beside the button: a click that is on its way to something else must not silence it.
    if (!entered || p.pointer.Held() != MouseButton::None || common::IsQuestionShown(p)) return;
    p.upstairs.SettleLayout(p);
    p.pointer.MoveTo(p.ui[ctl::AlarmZoneText].ScreenPlace().center());
}

bool IsZoneAlarmUnread(const Program& p) {
    return p.clock.SecondsSince(p.Local<ZoneAlarm>().since) < common::kUnreadSeconds;
}

void UpdateDepthHistory(Program& p) {
    const State& nav = p.navigation;
    if (nav.depthReceived) AddDepthBar(p);
    const QString depth = nav.depthReceived ? text::Fixed(nav.depth * p.settings.DepthPerMetre(), 1) +
                                                  (p.settings.depthInMetres ? " m" : " f")
                                            : "---";
    p.ui[ctl::DepthGraphValue].SetCaption(depth);
    p.ui[ctl::SmallDepthValue].SetCaption(depth);
}

void ShowAnchorState(Program& p) {
    const QString watch = tr("Anchor Watch");
    const QString simulated = p.navigation.Simulates() ? tr("\nSimulation only") : QString();
    Control& state = p.ui[ctl::AnchorWatchState];
    if (AnchorAlarms(p.navigation)) {
        state.SetCaption("ALARM!\n" + watch + simulated).SetFore(colours::kRed);
    } else if (p.navigation.Simulates()) {
        state.SetCaption(watch + simulated).ResetFore();
    } else {
        state.ResetCaption().ResetFore();
    }
}

void SilenceAnchorAlarm(Program& p) {
    AnchorAlarm& alarm = p.Local<AnchorAlarm>();
    const bool read = alarm.since && p.clock.SecondsSince(*alarm.since) >= common::kUnreadSeconds;
    if (read && !alarm.silencedAt) alarm.silencedAt = p.clock.Now();
}

bool IsAnchorSilenced(const Program& p) {
    const std::optional<Stamp> since = p.Local<AnchorAlarm>().silencedAt;
    return since && p.clock.SecondsSince(*since) <= kAlarmIsSilentFor;
}

void EndAnchorSilence(Program& p) { p.Local<AnchorAlarm>().silencedAt.reset(); }

void UpdateAnchorWatch(Program& p) {
    const AnchorVerdict verdict = WatchAnchor(p.navigation);
    const bool alarms = AnchorAlarms(p.navigation);
    AnchorAlarm& alarm = p.Local<AnchorAlarm>();
    Control& panel = p.ui[ctl::AnchorWatchPanel].SetRed(alarms);
    if (!alarms) alarm = {};  // the next alarm is another one
    if (alarms && !alarm.since) alarm.since = p.clock.Now();
    if (verdict == AnchorVerdict::Off) return;
    ShowAnchorState(p);
    if (!alarms) return;
    std::vector<QRect> beside{p.ui[ctl::TitleStrip].Place()};  // a search has the place below it
    if (const Control& setup = p.ui[ctl::AnchorSetupPanel]; setup.Visible()) beside.push_back(setup.Place());
    // It moves for these alone: STOP must not leap from under a hand whenever she drifts there.
    if (GiveWay(panel.Show(), beside)) common::LeaveBoatInSight(p, panel, beside);
    if (!IsAnchorSilenced(p)) common::PlaySound(p, SoundName::Alarm);
}

void UpdateDepthWarning(Program& p) { WatchDepth(p.navigation, p.clock.Now()); }

}  // namespace zarvo::navigation
