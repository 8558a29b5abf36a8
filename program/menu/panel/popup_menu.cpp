// The pop-up menu of the boat, mark or route point that was clicked. Another menu may stand in the column meanwhile.
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/menu/menus/letters.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

namespace form = ctl::FormFloatMenu;

void FillWindow(Program& p, const Menu& menu) {
    constexpr int kFootMargin = 8;
    p.ui[form::MenuTitle].SetCaption(menu.title);
    for (Control* button : p.ui.Elements(form::MenuButtons)) {
        const int index = button->Id().index - 1;
        if (!button->Show(index < int(menu.buttons.size()) && menu.buttons[index].IsShown()).Visible()) continue;
        button->SetCaption(menu.buttons[index].caption).Enable(menu.buttons[index].offer != Offer::Greyed);
        p.ui[form::Window].SetHeight(button->Bottom() + kFootMargin);
    }
}

void PressByKey(Program& p, KeyEvent& event) {
    if (event.code == key::kEscape) return p.upstairs.EscapeAll(p);
    if (const int step = key::Direction(event.code).y(); step != 0) {
        event.handled = true;
        return StepFrom(p, form::MenuButtons, step);
    }
    const auto index = ButtonOfLetter(MenuFor(p.menu.popup, GatherFacts(p)), event.code);
    if (!index && event.code != key::kBackspace) return;
    event.handled = true;
    if (!index) return p.ui[form::Window].Unload();
    if (Control& button = p.ui[form::MenuButtons[*index + 1]]; button.Enabled()) button.Press();
}

}  // namespace

void OpenPopupMenu(Program& p, MenuState which, QPoint corner) {
    if (p.ui.State() == WindowState::Normal) return;
    common::CloseInformationWindows(p);
    p.menu.popup = which;
    FillWindow(p, MenuFor(which, GatherFacts(p)));
    Control& window = p.ui[form::Window];
    window
        .Move(std::min(corner.x(), p.common.screenWidth - window.Width()),
              std::min(corner.y(), p.common.screenHeight - window.Height()))
        .Show()
        .Raise();
    if (which != MenuState::BoatPopup) {
        p.ui[ctl::InfoPanel].Hide();
        common::PlaySound(p, SoundName::Shutter);
    }
    p.ui[form::MenuButton1].SetFocus();  // for the letters, also where the pointer can't be moved
    constexpr QPoint kPointerInMenu{80, 60};
    p.pointer.MoveTo(window.Place().topLeft() + kPointerInMenu);
}

void ConnectPopupMenu(Program& p) {
    Control& window = p.ui[form::Window];
    window.OnUnload([&p] { p.ui[ctl::ChartPicture].SetFocus(); });
    window.OnKeyDown([&p](KeyEvent& event) { PressByKey(p, event); });
    for (Control* button : p.ui.Elements(form::MenuButtons)) {
        common::FocusOnHover(*button);
        button->OnMouseUp(common::RightButton([&window] { window.Unload(); }));
        button->OnClick([&p, &window, button] {
            window.Unload();
            PressButton(p, p.menu.popup, button->Id().index - 1);
        });
    }
}

}  // namespace zarvo::menu
