// Labels on the chart that answer the press itself.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/menu/menu.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

// In search-and-rescue mode the label "Move boat" is the way to the settings and to the AIS log.
void PressMoveBoatLabel(Program& p) {
    if (!p.shell.searchAndRescueOn) return;
    if (std::exchange(p.common.shiftDown, false)) {
        constexpr QPoint kPointerOnChart{250, 250};
        p.pointer.MoveTo(kPointerOnChart);
        ais::AskToLogRawInput(p);
    } else {
        p.ui[ctl::SettingsTabs].SetValue(ctl::OtherSettingsTab.index);
        menu::DoCommand(p, menu::Command::OpenSettings);
    }
}

}  // namespace

void ConnectLabelPresses(Program& p) {
    p.ui[ctl::BearingNoticeText].OnMouseDown([&p](const PointerState&) {
        p.ui[ctl::BearingNotice].Hide();
        chart::RedrawInFull(p);
    });
    p.ui[ctl::MoveBoatLabel].OnMouseDown([&p](const PointerState&) { PressMoveBoatLabel(p); });
}

}  // namespace zarvo::helm
