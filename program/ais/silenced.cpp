// The collision alarm raises nothing while its sound is off or the vessels are hidden. The crew hears of that when it
// may have forgotten: at the start, and when the boat sails after a long rest.
#include "program/ais/ais.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

constexpr float kSpeedToSetSail = 2;  // knots
constexpr std::chrono::minutes kShortestWay{1};
constexpr std::chrono::hours kLongRest{6};

struct Voyage {
    Stamp restedAt, madeWayAt;
    QString reminder;  // as it was last shown
};

QString HiddenText() {
    return tr("All AIS vessels are hidden. They give no collision alarm until you show them again (AIS menu).");
}

// Empty while vessels raise alarms.
QString ReminderText(const State& ais) {
    QString text;
    if (!ais.showOnChart) text += tr("\nAIS vessels are hidden (AIS menu).");
    if (!ais.soundAlarmOn) text += tr("\nAIS sound alarm is OFF (AIS tool panel).");
    return text.isEmpty() ? text : tr("No vessel raises an alarm:") + text;
}

// She has made way for a while, for the first time after a long rest.
bool HasSailed(Program& p) {
    Voyage& voyage = p.Local<Voyage>();
    const Stamp now = p.clock.Now();
    const navigation::State& nav = p.navigation;
    if (!nav.InGpsMode() || nav.MeanWay().speed < kSpeedToSetSail) voyage.restedAt = now;
    return now - voyage.restedAt >= kShortestWay && now - std::exchange(voyage.madeWayAt, now) > kLongRest;
}

}  // namespace

void ShowAisTargets(Program& p, bool shown) {
    p.ais.showOnChart = shown;
    if (shown)
        common::WithdrawMessage(p, HiddenText());
    else if (!p.shell.searchAndRescueOn)  // that mode has no such alarm
        common::ShowMessage(p, HiddenText());
}

void TellOfSilencedAis(Program& p) {
    const auto isOn = [&p] { return p.ais.soundAlarmOn; };
    if (!p.ais.ReceiverOn() || p.shell.searchAndRescueOn) return;  // that mode has no such alarm
    if (isOn()) return common::WarnIfAlarmsAreSilent(p);
    common::AskYesNo(p, {.title = tr("The AIS sound alarm is OFF: no vessel raises an alarm."),
                         .text = tr("You can turn it on again in AIS tool panel."),
                         .buttons = common::Buttons::Ok,
                         .automatic = common::AutomaticYes::After20Seconds,
                         .asked = common::Asked::ByItself,
                         .settled = isOn,
                         .place = common::kUsualQuestionPlace});
}

void RemindOfSilencedAis(Program& p) {
    QString& shown = p.Local<Voyage>().reminder;
    const QString text = ReminderText(p.ais);
    Control& message = p.ui[ctl::MessageText];
    if (text.isEmpty())
        common::WithdrawMessage(p, shown);
    else if (!shown.isEmpty() && message.Caption() == shown)
        message.SetCaption(shown = text);  // of two reasons one may be gone
    if (!HasSailed(p) || !p.ais.ReceiverOn() || p.shell.searchAndRescueOn || text.isEmpty()) return;
    common::ShowMessage(p, shown = text);
}

}  // namespace zarvo::ais
