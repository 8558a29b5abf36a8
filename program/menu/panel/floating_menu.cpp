// The floating copy of the menu. It does no work of its own: a choice goes to the main window's menu.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kMenuFootMargin = 8;

namespace floating = ctl::FormFloatMenu;

// Keeps the menu that it copies: another one may open in the column meanwhile.
struct FloatMenu {
    MenuState copied{};
};

void UnloadFloatMenu(Program& p) {
    p.common.floatMenuOpen = false;
    p.ui[ctl::ChartPicture].SetFocus();
}

}  // namespace

void ShowFloatMenu(Program& p, bool closeInformationWindows) {
    if (p.ui.State() == WindowState::Normal) return;
    if (closeInformationWindows) common::CloseInformationWindows(p);
    p.Local<FloatMenu>().copied = p.menu.menuState;
    p.ui[floating::MenuTitle].SetCaption(p.ui[ctl::MenuTitle].Caption());
    int bottom = 0;
    for (Control* button : p.ui.Elements(floating::MenuButtons)) {
        const int index = button->Id().index;
        button->SetCaption(p.ui[ctl::MenuButtons[index]].Caption()).Show(index < p.menu.menuButtonEnd);
        if (button->Visible()) bottom = button->Bottom();
    }
    const QRect menu = p.ui[ctl::MenuPanel].Place();
    p.ui[floating::Window]
        .Move(menu.topLeft())
        .Resize(menu.width(), std::max(menu.height(), bottom) + kMenuFootMargin)
        .Show()
        .Raise();
}

void CloseFloatingMenus(Program& p) {
    p.ui[ctl::FormIconMenu::Window].Unload();
    p.ui[floating::Window].Unload();
}

void ConnectFloatMenu(Program& p) {
    Control& window = p.ui[floating::Window];
    window.OnLoad([&p] { p.common.floatMenuOpen = true; });
    window.OnUnload([&p] { UnloadFloatMenu(p); });
    for (Control* button : p.ui.Elements(floating::MenuButtons)) {
        common::FocusOnHover(p, *button);
        button->OnMouseUp(common::RightButton([&window] { window.Unload(); }));
        button->OnClick([&p, &window, button] {
            window.Unload();
            RunMenuAction(p, {p.Local<FloatMenu>().copied, button->Id().index - 1});
        });
    }
}

}  // namespace zarvo::menu
