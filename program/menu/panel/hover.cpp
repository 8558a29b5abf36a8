// How the menu panel and its neighbours answer the pointer. The right button leads back.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

void PointerOnMenuButton(Program& p, Control& button) {
    if (common::IsPopupShown(p)) return;
    common::SetPointerShape(p, common::kHandBlack);
    if (button.HasFocus()) return;
    chart::HideIfVisibleAndRedraw(p, ctl::FileListPanel);
    button.SetFocus();
}

void BackFromMenu(Program& p) {
    if (p.menu.menuState == MenuState::Main) {
        instruments::ShowDataBoxes(p);
    } else {
        p.menu.menuState = MenuState::Main;
        BuildMenu(p);
    }
}

}  // namespace

void LeaveMenu(Program& p) {
    constexpr int kPointerGap = 20;
    common::MovePointerToColumn(p, p.ui[ctl::DataBoxColumn].Left() - kPointerGap);
    instruments::ShowDataBoxes(p);
}

void ConnectMenuPanel(Program& p) {
    const auto showDataBoxes = [&p] { instruments::ShowDataBoxes(p); };
    for (Control* button : p.ui.Elements(ctl::MenuButtons)) {
        button->OnHover([&p, button] { PointerOnMenuButton(p, *button); });
    }
    p.ui[ctl::MenuPanel].OnMouseDown(common::RightButton(showDataBoxes));
    p.ui[ctl::MenuTitle].OnMouseUp(common::RightButton([&p] { BackFromMenu(p); }));
    p.ui[ctl::MenuHelpLine].OnMouseUp(common::RightButton([&p] { LeaveMenu(p); }));

    for (Control* list : p.ui.Elements(ctl::ListPanels)) list->OnMouseUp(common::RightButton(showDataBoxes));
    for (Control* frame : p.ui.Elements(ctl::SimulatorFrames)) {
        frame->OnHover([&p] {
            if (p.ui[ctl::MenuPanel].Visible()) instruments::ShowDataBoxes(p);
        });
    }
}

}  // namespace zarvo::menu
