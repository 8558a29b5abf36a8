// Opens the floating icon menu round a point of the chart, and notes that point for its buttons.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/menu/menu.h"
#include "program/model/mouse/state.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kIconMenuWidth = 170;
constexpr double kWidestRangeForMarks = 32;  // nautical miles, excluded
constexpr int kPointerBelowMiddle = 10;

void NotePoint(Program& p, QPoint pixel, chart::Degrees degrees) {
    p.chart.zoomAboutPoint = true;
    p.chart.zoomPointLon = degrees.lon;
    p.chart.zoomPointLat = degrees.lat;
    p.mouse.NotePress(chart::kIconMenuView, pixel, chart::PixelToPosition(p, pixel));
}

bool OffersMarkAndInfo(Program& p) {
    return p.chart.chartRange < kWidestRangeForMarks && !p.ui[ctl::ModePanel].Visible() &&
           !p.ui[ctl::ManagerPanel].Visible() && !p.ui[ctl::SettingsPanel].Visible() &&
           p.ui.State() != WindowState::Normal;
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
    Control& frame = p.ui[ctl::IconMenuFrame];
    frame.SetWidth(kIconMenuWidth);
    common::MoveInside(p, frame, onScreen - QPoint(frame.Width() / 2, frame.Height() / 2));
    Control& window = p.ui[ctl::FormIconMenu::Window];
    window.Move(frame.Place().topLeft()).SetWidth(frame.Width()).Show();

    if (p.ui[ctl::FormIconMenu::NewMark].Visible()) {
        p.ui[ctl::FormIconMenu::NewMark].Enable(OffersMarkAndInfo(p));
        p.ui[ctl::FormIconMenu::Info].Enable(OffersMarkAndInfo(p));
    }
    p.pointer.MoveTo(window.Place().topLeft() + QPoint(window.Width() / 2, window.Height() / 2 + kPointerBelowMiddle));
}

}  // namespace zarvo::menu
