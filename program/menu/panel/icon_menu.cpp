// The icon menu: opens round a point of the chart, which it notes for its buttons.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/menu/menu.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

namespace icons = ctl::FormIconMenu;

constexpr int kPanRepeatMilliseconds = 300;
constexpr double kWidestRangeForMarks = 32;  // nautical miles, excluded
constexpr int kPointerBelowMiddle = 10;

void NotePoint(Program& p, QPoint pixel, chart::Degrees degrees) {
    p.chart.zoomAboutPoint = true;
    p.chart.zoomPointLon = degrees.lon;
    p.chart.zoomPointLat = degrees.lat;
    p.mouse.iconMenuPlace = chart::PixelToPosition(p, pixel);
}

bool OffersMarkAndInfo(const Program& p) {
    return p.chart.chartRange < kWidestRangeForMarks && !p.ui[ctl::ModePanel].Visible() &&
           !p.ui[ctl::ManagerPanel].Visible() && !p.ui[ctl::SettingsPanel].Visible() &&
           p.ui.State() != WindowState::Normal;
}

struct Icon {
    ControlId button;
    void (*act)(Program&) = nullptr;  // else a higher room's handler acts
    bool repeats = false;
};

template <const QPoint& direction>
void Pan(Program& p) {
    chart::Pan(p, direction);
}

constexpr Icon kIcons[] = {
    {icons::FindBoat, chart::FindBoat},
    {icons::PanUp, Pan<chart::kPanUp>, true},
    {icons::PanRight, Pan<chart::kPanRight>, true},
    {icons::PanDown, Pan<chart::kPanDown>, true},
    {icons::PanLeft, Pan<chart::kPanLeft>, true},
    {icons::ZoomIn, chart::ZoomIn},
    {icons::ZoomOut, chart::ZoomOut},
    {icons::NewMark},
    {icons::Info},
};

struct PanRepeat {
    explicit PanRepeat(Program& p) : timer(p.waiter, kPanRepeatMilliseconds) {}
    Timer timer;
};

void ConnectRepeat(Program& p, const Icon& icon) {
    p.ui[icon.button]
        .OnMouseDown(common::AnyMouse([&p, &icon] {
            Timer& repeat = p.Local<PanRepeat>().timer;
            repeat.OnTick([&p, &icon] { icon.act(p); });
            repeat.Start();
        }))
        .OnPressEnd(common::AnyMouse([&p] { p.Local<PanRepeat>().timer.Stop(); }));
}

void UnloadIconMenu(Program& p) {
    p.Local<PanRepeat>().timer.Stop();
    p.chart.zoomAboutPoint = false;
    p.ui[ctl::ChartPicture].SetFocus();
}

}  // namespace

void ShowIconMenuAt(Program& p, int x, int y) {
    common::CloseInformationWindows(p);
    const chart::Engine& engine = chart::TheEngine(p);
    const auto degrees = engine.HasChart() ? engine.PositionAt({x, y}) : std::nullopt;
    if (!degrees) return;
    NotePoint(p, {x, y}, *degrees);

    // Chart pixels begin below the title strip.
    const QPoint onScreen = p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + QPoint(x, y);
    Control& window = p.ui[icons::Window];
    common::MoveInside(p, window, onScreen - QPoint(window.Width() / 2, window.Height() / 2)).Show();
    for (const ControlId atPoint : {icons::NewMark, icons::Info}) p.ui[atPoint].Enable(OffersMarkAndInfo(p));
    p.pointer.MoveTo(window.Place().topLeft() + QPoint(window.Width() / 2, window.Height() / 2 + kPointerBelowMiddle));
}

void CloseFloatingMenus(Program& p) {
    p.ui[icons::Window].Unload();
    p.ui[ctl::FormFloatMenu::Window].Unload();
}

void ConnectIconMenu(Program& p) {
    Control& window = p.ui[icons::Window];
    window.OnUnload([&p] { UnloadIconMenu(p); });
    for (const Icon& icon : kIcons) {
        Control& button = p.ui[icon.button];
        common::FocusOnHover(button);
        if (icon.repeats) ConnectRepeat(p, icon);
        if (icon.act) button.OnMouseUp(common::AnyMouse([&p, &icon] { icon.act(p); }));
    }
}

}  // namespace zarvo::menu
