// The user's side of the alarm-zone, the off-course and the depth warning.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/ending.h"
#include "program/help/help.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/watch/alarms.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

void OfferToDisableXteWarning(Program& p) {
    if (!common::AskToEnd(p, {.title = tr("Do you want to disable cross track error warning?"),
                              .text = tr("You can enable it again any time in the Route Settings panel"),
                              .once = true})) {
        return;
    }
    common::SetOption(p, p.routes.xteWarningOn, ctl::CrossTrackOption, false);
    p.ui[ctl::OffCoursePanel].Hide();
    chart::RedrawInFull(p);
}

void SilenceAlarmZone(Program& p) {
    if (IsZoneAlarmUnread(p)) return;
    p.navigation.zoneAlarmSoundOn = false;
    p.ui[ctl::AlarmSoundOffButton].Hide();
}

void OfferToDisableDepthWarning(Program& p) {
    if (!common::AskToEnd(p, {.title = tr("Do you want to close the depth panel?"),
                              .text = tr("To enable it again later, go to Main menu/ Settings/ Instrument/ Other")})) {
        return;
    }
    common::SetOption(p, p.navigation.depthWarningOn, ctl::DepthWarningOption, false);
}

help::HelpText NameAlarmZones(const Program& p) {
    QStringList marks;
    for (const AlarmZone& zone : p.navigation.alarmZones) marks << zone.mark.trimmed();
    return {tr("Alarm Zone"), tr("The boat is in the alarm zone of:\n") + marks.join(u'\n')};
}

void Hover(Program& p) {
    if (common::IsPopupShown(p)) return;
    common::HideMousePanel(p);
    p.ui[ctl::PointerParkArea].Hide();
    p.ui[ctl::ChartPicture].SetFocus();
}

}  // namespace

void ConnectWarningPanels(Program& p) {
    p.ui[ctl::OffCourseText].OnClick([&p] { OfferToDisableXteWarning(p); });
    p.ui[ctl::AlarmSoundOffButton].OnClick([&p] { SilenceAlarmZone(p); });
    p.ui[ctl::CloseDepthButton].OnClick([&p] { chart::ClosePanel(p, OfferToDisableDepthWarning); });
    for (const ControlId label : {ctl::AlarmZoneText, ctl::OffCourseText}) p.ui[label].OnHover([&p] { Hover(p); });
    help::TellHelp(p, ctl::AlarmZoneText, [&p] { return NameAlarmZones(p); });
}

}  // namespace zarvo::navigation
