// The user's side of the alarm-zone, the off-course and the depth warning.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/ending.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/model/routes/state.h"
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
    common::ArrangeTopPanels(p);
    chart::RedrawInFull(p);
}

void SilenceAlarmZone(Program& p) {
    if (IsZoneAlarmUnread(p)) return;
    p.navigation.zoneAlarmSoundOn = false;
    p.ui[ctl::AlarmSoundOffButton].Hide();
}

void OfferToDisableDepthWarning(Program& p) {
    if (!common::AskToEnd(p, {.title = tr("Do you want to close the depth panel?"),
                              .text = tr("To enable it again later, go to Main menu/ Settings/ Instrument/ Depth")})) {
        return;
    }
    common::SetOption(p, p.navigation.depthWarningOn, ctl::DepthWarningOption, false);
    common::ArrangeColumnFoot(p);
}

void NameAlarmZones(Program& p) {
    QStringList marks;
    for (const AlarmZone& zone : p.navigation.alarmZones) marks << zone.mark.trimmed();
    help::ShowMouseHelp(p, tr("Alarm Zone"), tr("The boat is in the alarm zone of:\n") + marks.join(u'\n'));
}

void Hover(Program& p, ControlId label) {
    if (common::IsPopupShown(p)) return;
    common::HideMousePanel(p);
    p.ui[ctl::PointerParkArea].Hide();
    if (label == ctl::AlarmZoneText) {
        NameAlarmZones(p);
    } else {
        help::ShowMouseHelp(p, "XTE", tr("LEFT CLICK\nDisable cross track error warning"));
    }
    p.ui[ctl::ChartPicture].SetFocus();
}

}  // namespace

void ConnectWarningPanels(Program& p) {
    p.ui[ctl::OffCourseText].OnClick([&p] { OfferToDisableXteWarning(p); });
    p.ui[ctl::AlarmSoundOffButton].OnClick([&p] { SilenceAlarmZone(p); });
    help::HelpOnFocus(p, ctl::AlarmSoundOffButton, "Alarm", tr("LEFT CLICK\nTurn off alarm sound"));
    p.ui[ctl::CloseDepthButton].OnClick([&p] { chart::ClosePanel(p, OfferToDisableDepthWarning); });
    p.ui[ctl::DepthGraph].OnHover([&p] { help::ShowPanelMouseHelp(p); });
    for (const ControlId label : {ctl::AlarmZoneText, ctl::OffCourseText}) {
        p.ui[label].OnHover([&p, label] { Hover(p, label); });
    }
}

}  // namespace zarvo::navigation
