// The pop-up of the collision alarm. Any key presses its first button.
#include "program/ais/panels/panels.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/ending.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/model/ais/texts.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

namespace form = ctl::FormAISalarm;

struct Popup {
    int vessels = 0;  // that its button counts
    Stamp changedAt;  // when another one has joined them
};

void Silence(Program& p) {
    SilenceAlarms(p.ais);
    ShowAisToolStates(p);
}

void OfferToSwitchAlarmOff(Program& p) {
    Silence(p);
    if (common::AskToEnd(p, {.title = tr("Do you want to turn off the AIS sound alarm function?"),
                             .text = tr("You can turn it on again in AIS tool panel.")})) {
        p.ais.soundAlarmOn = false;
        ShowAisToolStates(p);
    }
}

void ConnectPress(Program& p, ControlId pressed, void (*act)(Program&)) {
    p.ui[pressed].OnClick([&p, act] {
        if (p.clock.SecondsSince(p.Local<Popup>().changedAt) >= common::kUnreadSeconds) act(p);
    });
}

// With her closest approach, for the window may lie over what the chart tells of her.
QString TextOf(const Program& p, const AisTargetRecord& vessel) {
    const QString name = vessel.PlainName();
    const QString place = (name.isEmpty() ? "MMSI " + QString::number(vessel.mmsi) : name) + u'\n' +
                          AisDistanceText(p, vessel.distance, true) + "  " + DirectionText(p, vessel.bearing);
    if (vessel.approach.minutes <= 0) return place;
    return place + "\nCPA: " + AisDistanceText(p, vessel.approach.metres / common::kMetresPerNm, true) + "/ " +
           TimeSpanText(vessel.approach.minutes, true);
}

void PutHome(const Program& p, Control& window) {
    window.Move(0, std::max(common::BottomRowTop(p) - window.Height(), 0));
}

}  // namespace

// From its home it gives way to what stands in red. It doesn't come back, for a hand may be on its way to it.
void ShowAisAlarm(Program& p, const CollisionAlarm& alarm) {
    if (alarm.vessels == 0) return CloseAisAlarm(p);
    Popup& popup = p.Local<Popup>();
    Control& window = p.ui[form::Window];
    if (!window.Visible()) {
        PutHome(p, window);
        p.common.InterruptTyping();
        popup.vessels = 0;
        p.pointer.Release();
        window.Show().Lower();  // under a question, but still above all else
    }
    window.GiveWay();
    if (alarm.vessels > std::exchange(popup.vessels, alarm.vessels)) popup.changedAt = p.clock.Now();
    p.ui[form::NearestVessel].SetCaption(TextOf(p, *alarm.nearest));
    const QString count = QString::number(alarm.vessels);
    p.ui[form::SilenceButton].SetCaption(alarm.vessels == 1 ? tr("Silence this\nAIS target")
                                                            : tr("Silence these\n%1 AIS targets").arg(count));
}

void CloseAisAlarm(Program& p) { p.ui[form::Window].Unload(); }

void PlayAlarmSound(Program& p) { p.sound.Play(p.ais.alarmIsStrong ? SoundName::Alarm : SoundName::Notify); }

void ConnectAlarmWindow(Program& p) {
    p.ui.Main().OnResize([&p] {
        if (Control& window = p.ui[form::Window]; window.Visible()) PutHome(p, window);
    });
    for (const ControlId pressed : {form::SilenceButton, form::NearestVessel, form::KeyHint})
        ConnectPress(p, pressed, Silence);
    ConnectPress(p, form::AlarmOffButton, OfferToSwitchAlarmOff);
    for (const ControlId button : {form::SilenceButton, form::AlarmOffButton}) common::FocusOnHover(p.ui[button]);
}

}  // namespace zarvo::ais
