// Texts, waits, sounds, cursors and check boxes.
#include "platform/core/text.h"
#include "platform/ui/sounds.h"
#include "program/common/common.h"
#include "program/model/common/last_input.h"
#include "program/model/shell/lifecycle.h"
#include "program/program.h"

namespace zarvo::common {

void WaitSeconds(Program& p, double seconds) { p.waiter.For(seconds); }

void PlaySound(Program& p, SoundName sound, bool force) {
    const bool alarms = kSounds[int(sound)].isAlarm;
    if (alarms) p.ui.Main().Raise();  // behind another program nobody would see what it is about
    const bool wanted = force || alarms || p.common.soundEffectsOn;
    if (wanted && !IsUnattended(p)) p.sound.Play(sound);
}

void SetPointerShape(Program& p, const QString& name) {
    const QString wanted = p.ui[ctl::FormDimmer::Window].Visible() ? kArrowCursor : name;
    if (wanted == p.common.cursorName || p.pictures.Get(wanted).isNull()) return;
    p.pointer.SetShape(wanted);
    p.common.cursorName = wanted;
}

void NoteActivity(Program& p) {
    constexpr int kTremor = 3;  // pixels
    p.common.lastActivity = p.clock.Now();
    LastInput& input = p.Local<LastInput>();
    const QPoint at = p.pointer.Position();
    const auto isAt = [at](QPoint place) { return IsWithin(at, place, kTremor); };
    const bool liesStill = p.pointer.Held() == MouseButton::None && (isAt(input.pointer) || isAt(p.pointer.PutAt()));
    input.noted = p.clock.Now();
    if (!liesStill) input = {input.noted, input.noted, at};
}

void Tick(Program& p, ControlId box, bool on) { p.ui[box].Quietly()->SetChecked(on); }

void SetOption(Program& p, bool& option, ControlId box, bool on) {
    option = on;
    Tick(p, box, on);
}

void ShowNumber(Program& p, ControlId combo, int number, const QString& unit) {
    const auto quiet = p.ui[combo].Quietly();
    for (int row = 0; row < quiet->Count(); ++row) {
        if (text::LeadingNumber(quiet->Item(row)) == number && quiet->SetIndex(row)) return;
    }
    quiet->SetText(QString::number(number) + unit);
}

QString DistanceString(const Program& p, double distance, bool nauticalMiles) {
    return DistanceString(distance, nauticalMiles ? kNauticalMiles : p.settings.distanceUnit);
}

QString DistanceStringShort(const Program& p, double distance) {
    return DistanceStringShort(distance, p.settings.distanceUnit);
}

bool HasEnded(const Program& p) { return p.waiter.Ended(); }

bool IsUnattended(const Program& p) { return p.Local<shell::Lifecycle>().unattended; }

}  // namespace zarvo::common
