#include "program/helm/display/menu_use.h"

#include "program/chart/chart.h"
#include "program/menu/menu.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

struct Menu {
    ControlId id;
    void (*close)(Program&);
};
constexpr auto kCloseToolPanels = [](Program& p) { chart::CloseToolPanels(p, true); };
constexpr Menu kMenus[] = {{ctl::FormIconMenu::Window, menu::CloseFloatingMenus},
                           {ctl::FormFloatMenu::Window, menu::CloseFloatingMenus},
                           {ctl::ScalePresetPanel, kCloseToolPanels},
                           {ctl::ShowToolsPanel, kCloseToolPanels},
                           {ctl::FindToolsPanel, kCloseToolPanels},
                           {ctl::AisToolsPanel, kCloseToolPanels}};

struct MenuUse {
    Stamp last;
};

bool IsOnMenu(Program& p, const Control& control) {
    return std::ranges::any_of(kMenus, [&](const Menu& menu) { return control.IsInside(p.ui[menu.id]); });
}

}  // namespace

void NoteMenuUse(Program& p) { p.Local<MenuUse>().last = p.clock.Now(); }

void CloseForgottenMenus(Program& p) {
    constexpr double kForgottenSeconds = 10;
    const auto coversRed = [&p](const Menu& menu) {
        const Control& panel = p.ui[menu.id];
        return panel.Visible() && p.ui.ClearOfRed(panel.Place()) != panel.Place().topLeft();
    };
    const auto menu = std::ranges::find_if(kMenus, coversRed);
    if (menu == std::end(kMenus)) return NoteMenuUse(p);  // the time counts from when one comes up
    if (p.clock.SecondsSince(p.Local<MenuUse>().last) >= kForgottenSeconds) menu->close(p);
}

void ConnectMenuUse(Program& p) {
    p.ui.OnHover([&p](Control& under) {
        if (IsOnMenu(p, under)) NoteMenuUse(p);
    });
    for (const auto& control : p.ui.All())
        if (control->Kind() == ControlKind::Button && IsOnMenu(p, *control))
            control->OnMouseDown([&p](const PointerState&) { NoteMenuUse(p); });
}

}  // namespace zarvo::helm
