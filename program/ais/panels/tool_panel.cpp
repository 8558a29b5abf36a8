// The AIS tool panel. A switch names its state, and under the mouse what a click will do.
#include "platform/core/text.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/model/ais/collision.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

constexpr int kShortFilterButton = 132;
constexpr double kSecondsBetweenSounds = 0.6;

// The captions are for the flag clear and set.
struct Switch {
    ControlId button;
    bool State::* flag;
    common::Wording state[2];
    common::Wording action[2];
    void (*after)(Program&);
};

void PlaySoundTwice(Program& p) {
    PlayAlarmSound(p);
    common::WaitSeconds(p, kSecondsBetweenSounds);
    PlayAlarmSound(p);
}

void CheckSound(Program& p) {
    if (p.ais.soundAlarmOn) common::WarnIfAlarmsAreSilent(p);
}

constexpr Switch kSwitches[] = {
    {ctl::AisSoundButton,
     &State::soundAlarmOn,
     {QT_TR_NOOP("Sound alarm is OFF"), QT_TR_NOOP("Sound alarm is ON")},
     {QT_TR_NOOP("Turn sound alarm ON"), QT_TR_NOOP("Turn sound alarm OFF")},
     CheckSound},
    {ctl::AisNamesButton,
     &State::showNames,
     {QT_TR_NOOP("Vessel names are hidden"), QT_TR_NOOP("Vessel names are displayed")},
     {QT_TR_NOOP("SHOW vessel names"), QT_TR_NOOP("HIDE vessel names")},
     chart::RedrawInFull},
    {ctl::AisAlarmTypeButton,
     &State::alarmIsStrong,
     {QT_TR_NOOP("Type of alarm: Demo"), QT_TR_NOOP("Type of alarm: STRONG")},
     {QT_TR_NOOP("Use strong alarm"), QT_TR_NOOP("Use demo sound")},
     PlaySoundTwice},
    {ctl::AisFilterButton,
     &State::showAll,
     {QT_TR_NOOP("AIS filter is ON"), QT_TR_NOOP("All vessels are displayed")},
     {QT_TR_NOOP("Turn filter OFF"), QT_TR_NOOP("Turn on AIS filter")},
     chart::RedrawInFull},
};

void ShowCaption(Program& p, const Switch& which, const common::Wording (&captions)[2]) {
    p.ui[which.button].SetCaption(captions[p.ais.*which.flag]);
}

QString SilencedText(int count) {
    if (count == 0) return tr("No alarms silenced");
    if (count == 1) return tr("One alarm is silenced");
    return tr("%1 alarms are silenced").arg(count);
}

void ShapeButtons(Program& p) {
    const State& ais = p.ais;
    p.ui[ctl::AisAlarmTypeButton].Enable(ais.soundAlarmOn);
    p.ui[ctl::AisResetAlarmsButton].Enable(ais.silencedCount != 0);
    p.ui[ctl::AisFilterButton].SetWidth(ais.showAll ? p.ui[ctl::AisAlarmTypeButton].Width() : kShortFilterButton);
    p.ui[ctl::AisEditFilterButton].Show(!ais.showAll);
}

void ConnectSwitch(Program& p, const Switch& which) {
    p.ui[which.button]
        .OnGotFocus([&p, &which] { ShowCaption(p, which, which.action); })
        .OnLostFocus([&p, &which] { ShowCaption(p, which, which.state); })
        .OnClick([&p, &which] {
            p.ais.*which.flag = !(p.ais.*which.flag);
            ShowCaption(p, which, which.state);
            ShapeButtons(p);
            if (which.after) which.after(p);
        });
}

void ConnectResetButton(Program& p) {
    Control& button = p.ui[ctl::AisResetAlarmsButton];
    button.OnGotFocus([&] { button.SetCaption(p.ais.silencedCount == 0 ? SilencedText(0) : tr("Reset all alarms")); })
        .OnLostFocus([&] { button.SetCaption(SilencedText(p.ais.silencedCount)); })
        .OnClick([&] {
            ResetAlarms(p.ais);
            ShapeButtons(p);
            button.SetCaption(tr("All alarms have been reset"));
        });
}

}  // namespace

void ShowAisToolStates(Program& p) {
    for (const Switch& which : kSwitches) ShowCaption(p, which, which.state);
    p.ui[ctl::AisResetAlarmsButton].SetCaption(SilencedText(p.ais.silencedCount));
    ShapeButtons(p);
}

void ConnectToolPanel(Program& p) {
    for (Control* button : p.ui.Elements(ctl::AisToolButtons)) {
        button->OnGotFocus([&p] { ShapeButtons(p); });
        common::FocusOnHover(*button);
    }
    for (const Switch& which : kSwitches) ConnectSwitch(p, which);
    ConnectResetButton(p);
    p.ui[ctl::AisEditFilterButton].OnClick([&p] { p.ui[ctl::AisFilterEditor].Show().Raise(); });
    p.ui[ctl::AisFilterRadius].OnClick([&p] {
        p.ais.filterRadius = text::LeadingNumber(p.ui[ctl::AisFilterRadius].Text());
        chart::RedrawInFull(p);
    });
    p.ui[ctl::HideStationaryTargets].OnClick([&p] {
        p.ais.hideStationary = p.ui[ctl::HideStationaryTargets].Checked();
        chart::RedrawInFull(p);
    });
    p.ui[ctl::AisFilterExitButton].OnClick([&p] { p.ui[ctl::AisFilterEditor].Hide(); });
    p.ui[ctl::AisAlarmSettingsButton].OnClick([&p] {
        p.ui[ctl::AisFilterEditor].Hide();
        chart::CloseToolPanels(p, false);
        p.upstairs.DoCommand(p, menu::Command::AisSettings);
    });
}

}  // namespace zarvo::ais
