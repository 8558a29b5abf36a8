// The head of the data-box column: the set's name, the clock and the own ship's position.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/rename_hold.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/boxes/column.h"

namespace zarvo::instruments {
namespace {

constexpr double kLongPressSeconds = 1;

bool NameReacts(const Program& p) { return p.ui.State() != WindowState::Normal && !common::IsPopupShown(p); }

void RefreshInFull(Program& p) {
    p.instruments.InvalidateDataBoxes();
    RefreshDataBoxes(p);
}

void ReleaseSetName(Program& p, const PointerState& pointer) {
    if (!NameReacts(p)) return;
    RefreshInFull(p);
    if (p.clock.SecondsSince(p.mouse.holdStartedAt) > kLongPressSeconds) return;
    if (p.ui[ctl::MenuPanel].Visible() || !(pointer.Left() || pointer.Right())) return;
    StepDataBoxSet(p, pointer.Left() ? 1 : -1);
}

void HoverOverSetName(Program& p) {
    if (p.ui.State() == WindowState::Normal) return;
    p.ui[ctl::DataBoxSetFrame].Light();
    if (common::IsPopupShown(p) || EditorOpen(p)) return;
    common::SetPointerShape(p, common::kHandBlack);
    common::MakeWayForPanel(p);
}

void SwitchClock(Program& p) {
    if (common::IsPopupShown(p)) return;
    p.instruments.showUtc = !p.instruments.showUtc;
    p.ui[ctl::ClockLabel].SetCaption(ClockText(p));
}

help::HelpText ClockHelp(const Program& p) {
    return {tr("Time", "clock"),
            common::ClickText(p.instruments.showUtc ? tr("Change to local time (PC time)") : tr("Change to UTC"))};
}

void HoverOverPosition(Program& p) {
    if (common::IsPopupShown(p) || EditorOpen(p)) return;
    common::HideMousePanel(p);
    p.ui[ctl::InfoPanel].Hide();
}

help::HelpText PositionHelp(const Program& p, ControlId id) {
    QString text =
        tr("If the GPS-signal is OK, the position numbers are blue\r\n\r\nIn addition there is a blinking green "
           "square.\r\n\r\n"
           "If the numbers are red, you are not getting valid GPS signals.");
    if (p.navigation.Simulates())
        text += QString("\r\n").repeated(2) + tr("The GPS-signal is simulated in Zarvo DEMO") +
                (id == ctl::BoatLatitude ? "." : "");
    return {"GPS Info", text};
}

}  // namespace

void StepDataBoxSet(Program& p, int step) {
    int& set = p.instruments.dataBoxSet;
    set = (CurrentSet(p.instruments) - 1 + step + kDataBoxSets) % kDataBoxSets + 1;
    RefreshInFull(p);
}

void RenameDataBoxSet(Program& p, const QString& name) {
    p.ui[ctl::DataBoxSetName].SetCaption(name.toUpper());
    if (const int set = p.instruments.dataBoxSet; set >= 1 && set <= kDataBoxSets)
        p.instruments.dataBoxSetNames[int(GetLanguage())][set] = name.toUpper();
    if (!SaveDataBoxConfig(p).isEmpty()) common::TellNotSaved(p, name);
}

QString ClockText(const Program& p) {
    if (p.instruments.showUtc)
        return p.navigation.InGpsMode() ? p.navigation.fix.UtcText() : tr("GPS is required for UTC");
    const char* pattern = GetLanguage() == Language::Norwegian ? "dddd d.MM - H:mm.ss"
                          : p.settings.use12HourClock          ? "d.MM - h:mm.ss AP"
                                                               : "d.MM - H:mm.ss";
    return text::Locale().toString(p.clock.LocalTime(), pattern);
}

void ConnectHeader(Program& p) {
    p.ui[ctl::DataBoxSetName]
        .OnMouseDown([&p](const PointerState&) {
            if (!NameReacts(p)) return;
            common::StartDataBoxSetHold(p);
            common::PlaySound(p, SoundName::Shutter);
        })
        .OnPressEnd([&p](const PointerState&) { common::EndRenameHold(p); })
        .OnMouseUp([&p](const PointerState& pointer) { ReleaseSetName(p, pointer); })
        .OnHover([&p] { HoverOverSetName(p); });
    p.ui[ctl::ClockLabel].OnMouseDown([&p](const PointerState&) { SwitchClock(p); });
    help::TellHelp(p, ctl::ClockLabel, [&p] { return ClockHelp(p); });
    for (const ControlId id : {ctl::BoatLatitude, ctl::BoatLongitude}) {
        p.ui[id].OnHover([&p] { HoverOverPosition(p); });
        help::TellHelp(p, id, [&p, id] { return PositionHelp(p, id); });
    }
}

}  // namespace zarvo::instruments
