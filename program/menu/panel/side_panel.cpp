// The data-box column and the main menu come when the pointer reaches the right edge of the screen.
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kEdgeWidth = 40;
constexpr int kEdgeWidthOnPanel = 2;  // its buttons and scroll bars stay within reach
constexpr int kTopLimit = 30;
constexpr int kDeadReckoningRoom = 182;
constexpr int kReplayButtonsTop = 48;
constexpr QPoint kPointerBackOntoMenu{-60, 0};

bool IsBlocked(const Program& p) {
    return p.pointer.Held() != MouseButton::None || p.tracks.replayRunning || p.navigation.gpsSetupOpen ||
           common::IsPopupShown(p) || common::IsEditorOpen(p) || !common::IsFullScreen(p) ||
           common::AnyVisible(
               p, {ctl::ModePanel, ctl::ManagerPanel, ctl::SettingsPanel, ctl::LogbookPanel, ctl::DataBoxEditor,
                   ctl::MenuPanel, ctl::FileListPanel, ctl::FormFloatMenu::Window, ctl::FormIconMenu::Window});
}

void SlideOverFullChart(Program& p, QPoint at) {
    const Control* under = p.ui.At(at);
    const bool onChart =
        under == &p.ui[ctl::ChartPicture] || (under && under->IsInside(p.ui[ctl::CursorPositionPanel]));
    if (at.x() <= p.common.screenWidth - (onChart ? kEdgeWidth : kEdgeWidthOnPanel)) return;
    p.ui[ctl::DataBoxColumn].Show().Raise();
    instruments::HideDataBoxes(p);
    SwitchToMenu(p, MenuState::Main);
    p.ui[ctl::MenuPanel].Show().Raise();
    p.pointer.MoveTo(at + kPointerBackOntoMenu);
}

void OpenMenuInColumn(Program& p, QPoint at) {
    Control& column = p.ui[ctl::DataBoxColumn];
    if (at.x() <= column.Right() - kEdgeWidth) return;
    column.Show();
    if (!p.navigation.Reckons()) column.Raise();
    if (Control& replay = p.ui[ctl::TrackReplayPanel]; replay.Visible()) {
        replay.Raise();
        if (at.y() >= kReplayButtonsTop) return;
    }
    OpenMainMenu(p);
}

}  // namespace

void SlideInSidePanel(Program& p) {
    const QPoint at = p.pointer.Position();
    const int topLimit = p.navigation.Reckons() ? p.ui[ctl::DeadReckoningPanel].Top() + kDeadReckoningRoom : kTopLimit;
    if (at.y() <= topLimit || IsBlocked(p)) return;
    if (p.common.fullChart) {
        SlideOverFullChart(p, at);
    } else {
        OpenMenuInColumn(p, at);
    }
}

}  // namespace zarvo::menu
