// The pop-up of the collision alarm. Its buttons press those of the main window.
#include "program/ais/panels/panels.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

namespace form = ctl::FormAISalarm;

void ConnectButton(Program& p, ControlId button, ControlId mirrored) {
    p.ui[button].OnClick([&p, mirrored] { p.ui[mirrored].Press(); }).OnKeyDown([&p](KeyEvent& key) {
        key.handled = true;
        p.ui[ctl::AisSilenceButton].Press();
    });
    common::FocusOnHover(p, p.ui[button]);
}

}  // namespace

void ShowAisAlarm(Program& p, int targets) {
    if (targets == 0) return CloseAisAlarm(p);
    Control& window = p.ui[form::Window];
    if (!window.Visible()) window.Move(0, p.ui.Main().Height() - window.Height()).Show();
    const QString count = QString::number(targets);
    p.ui[form::SilenceButton].SetCaption(
        targets == 1
            ? TextPair{"Stopp lydalarm for dette fartøyet", "Silence this\nAIS target"}
            : TextPair{"Stopp alarm for\ndisse " + count + " fartøyene", "Silence these\n" + count + " AIS targets"});
}

void CloseAisAlarm(Program& p) { p.ui[form::Window].Unload(); }

void PlayAlarmSound(Program& p) { p.sound.Play(p.ais.gbAisStrongAlarm ? "alarm" : "NOTIFY"); }

void ConnectAlarmWindow(Program& p) {
    p.ui[form::Window].OnLoad([&p] { p.ais.gbAisAlarmFormShown = true; }).OnUnload([&p] {
        p.ais.gbAisAlarmFormShown = false;
        p.ui[ctl::ChartPicture].SetFocus();
    });
    ConnectButton(p, form::SilenceButton, ctl::AisSilenceButton);
    ConnectButton(p, form::AlarmOffButton, ctl::AisAlarmOffButton);
}

}  // namespace zarvo::ais
