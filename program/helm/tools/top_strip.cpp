// The label buttons of the top strip, and Esc.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/menu/menu.h"

namespace zarvo::helm {
namespace {

// In search-and-rescue mode the label "Move boat" is the way to the settings and to the AIS log.
void PressMoveBoatLabel(Program& p, const PointerState& pointer) {
    if (!p.shell.searchAndRescueOn) return;
    if (pointer.shift) {
        constexpr QPoint kPointerOnChart{250, 250};
        p.pointer.MoveTo(kPointerOnChart);
        ais::AskToLogRawInput(p);
    } else {
        p.ui[ctl::SettingsTabs].SetValue(ctl::OtherSettingsTab.index);
        menu::DoCommand(p, menu::Command::OpenSettings);
    }
}

void PointerOnEscape(Program& p) {
    p.ui[ctl::EscapeLabel].Light();
    if (common::IsPopupShown(p)) return;
    common::MakeWayForPanel(p);
    p.ui[ctl::PointerParkArea].Hide();
    common::SetPointerShape(p, common::kHandBlack);
}

void ConnectEscape(Program& p) {
    Control& escape = p.ui[ctl::EscapeLabel];
    escape.OnHover([&p] { PointerOnEscape(p); });
    escape.OnMouseDown(common::AnyMouse([&p] {
        if (p.shell.inputReady && !common::IsUnread(p)) EscapeAll(p);
    }));
}

}  // namespace

void ConnectTopStrip(Program& p) {
    p.ui[ctl::TitleStripText].OnHover([&p] { p.chart.PauseMagnifier(); }).OnMouseDown(common::AnyMouse([&p] {
        // It stands where the labels do. A finger presses one of them without crossing the chart.
        if (p.common.mouseParked) p.ui[ctl::ChartPicture].SetFocus();  // which ends the full chart view
    }));
    p.ui[ctl::FindBoatLabel].OnMouseUp(common::AnyMouse([&p] { chart::FindBoat(p); }));
    p.ui[ctl::MoveBoatLabel]
        .OnMouseDown([&p](const PointerState& pointer) { PressMoveBoatLabel(p, pointer); })
        .OnMouseUp(common::AnyMouse([&p] {
            if (!p.shell.searchAndRescueOn) menu::DoCommand(p, menu::Command::MoveBoat);
        }));
    p.ui[ctl::FullScreenLabel].OnMouseUp(common::AnyMouse([&p] {
        if (p.ui.State() == WindowState::Normal) p.ui.SetState(WindowState::FullScreen);
    }));
    ConnectEscape(p);
}

}  // namespace zarvo::helm
