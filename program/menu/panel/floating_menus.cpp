// The floating copies of the menu and of the icon menu. They do no work of their own: a choice goes
// to the main window's menu or button.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/menu/menu.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPanRepeatMilliseconds = 300;
constexpr int kMenuFootMargin = 8;

namespace floating = ctl::FormFloatMenu;
namespace icons = ctl::FormIconMenu;

// Keeps the menu that it copies: another one may open in the column meanwhile.
struct FloatMenu {
    MenuState copied{};
};

void UnloadFloatMenu(Program& p) {
    p.common.floatMenuOpen = false;
    p.ui[ctl::ChartPicture].SetFocus();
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

struct Icon {
    ControlId button;
    ControlId presses;
    common::Wording help;
    bool repeats = false;
};

constexpr common::Wording kPanHelp{"Flytt kartet", "Pan the chart"};
constexpr Icon kIcons[] = {
    {icons::FindBoat, ctl::IconFindBoat, {"Finn båten", "Find boat"}},
    {icons::PanUp, ctl::IconPanUp, kPanHelp, true},
    {icons::PanRight, ctl::IconPanRight, kPanHelp, true},
    {icons::PanDown, ctl::IconPanDown, kPanHelp, true},
    {icons::PanLeft, ctl::IconPanLeft, kPanHelp, true},
    {icons::ZoomIn, ctl::IconZoomIn, {"Zoom INN", "Zoom IN"}},
    {icons::ZoomOut, ctl::IconZoomOut, {"Zoom UT", "Zoom OUT"}},
    {icons::NewMark,
     ctl::IconNewMark,
     {"Lag et nytt merke der du klikket på kartet", "Create a new waypoint where you clicked"}},
    {icons::Info,
     ctl::IconInfo,
     {"Informasjon om kartobjekter musen peker på", "Get object information from the chart"}},
};

struct PanRepeat {
    explicit PanRepeat(Program& p) : timer(p.waiter, kPanRepeatMilliseconds) {}
    Timer timer;
};

void RunIcon(Program& p, const Icon& icon) {
    p.chart.scaleButton = icon.presses.index;
    p.ui[icon.presses].Press();
}

void IconPressed(Program& p, const Icon& icon) {
    Timer& repeat = p.Local<PanRepeat>().timer;
    repeat.Stop();
    repeat.OnTick([&p, &icon] { RunIcon(p, icon); });
    repeat.Enable(icon.repeats);
}

void UnloadIconMenu(Program& p) {
    p.Local<PanRepeat>().timer.Stop();
    p.chart.zoomAboutPoint = false;
    p.common.iconMenuOpen = false;
    p.ui[ctl::ChartPicture].SetFocus();
}

void ConnectIconMenu(Program& p) {
    Control& window = p.ui[icons::Window];
    window.OnLoad([&p] { p.common.iconMenuOpen = true; });
    window.OnUnload([&p] { UnloadIconMenu(p); });
    for (const Icon& icon : kIcons) {
        Control& button = p.ui[icon.button];
        common::FocusOnHover(p, button);
        button.OnGotFocus([&p, &icon] { help::ShowMouseHelp(p, {"KartVerktøy", "Chart Tool"}, icon.help.Pair()); });
        button.OnMouseDown(common::AnyMouse([&p, &icon] { IconPressed(p, icon); }));
        button.OnPressEnd(common::AnyMouse([&p] { p.Local<PanRepeat>().timer.Stop(); }));
        button.OnMouseUp(common::AnyMouse([&p, &icon] { RunIcon(p, icon); }));
    }
}

void ConnectIconMenuStrips(Program& p) {
    for (Control* strip : p.ui.Elements(ctl::IconMenuStrips)) {
        strip->OnHover([&p] {
            p.ui[ctl::ChartPicture].SetFocus();
            help::ShowPanelMouseHelp(p);
        });
        strip->OnMouseUp(common::RightButton([&p] { chart::DrawTheChart(p); }));
    }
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
    p.ui[icons::Window].Unload();
    p.ui[floating::Window].Unload();
}

void ConnectFloatingMenus(Program& p) {
    ConnectFloatMenu(p);
    ConnectIconMenu(p);
    ConnectIconMenuStrips(p);
}

}  // namespace zarvo::menu
