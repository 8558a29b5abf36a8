#include "program/navigation/pages/port_page.h"

#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/help/help.h"

namespace zarvo::navigation {

QString SerialSettingsOf(const Program& p, const SerialBoxes& boxes) {
    const auto [baud, parity, dataBits, stopBits] = boxes;
    const auto text = [&p](ControlId box) { return p.ui[box].Text().trimmed(); };
    return QStringList{text(baud), p.ui[parity].Text().left(1).trimmed(), text(dataBits), text(stopBits)}.join(',');
}

QString ChooseStandardSettings(Program& p, const SerialBoxes& boxes) {
    constexpr const char* kStandard[] = {"4800", "NONE", "8", "1"};
    for (std::size_t i = 0; i < boxes.size(); ++i) MarkAsUsual(p.ui[boxes[i]].SetText(kStandard[i]));
    return SerialSettingsOf(p, boxes);
}

void MarkAsUsual(Control& box) { box.ResetFore(); }

int NumberIn(const Program& p, ControlId box) { return text::RoundToInt(text::LeadingNumber(p.ui[box].Text())); }

void RunPageAction(Program& p, Outcome (*action)(Program&)) {
    if (action(p) == Outcome::Done) common::PlaySound(p, SoundName::Shutter);
}

void ConnectPageButton(Program& p, ControlId button, Outcome (*action)(Program&),
                       const std::function<QString()>& help) {
    p.ui[button].OnClick([&p, action] { RunPageAction(p, action); });
    p.ui[button].OnHover([&p, button, help] {
        p.ui[button].SetFocus();
        help::ShowHint(p, help());
    });
}

QString StandardSettingsHelp() { return tr("Click to use standard NMEA settings"); }
QString SaveSettingsHelp() { return tr("Click to save settings"); }

}  // namespace zarvo::navigation
