// The pointer coming onto the chart and moving over it: the panels that give way or come back.
#include "program/mouse/hover.h"

#include <QMargins>

#include "program/chart/chart.h"
#include "program/chart/controls/tool_panels.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/common/arithmetic.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::mouse {
namespace {

// How far the pointer may be from a floating menu before it closes.
constexpr QMargins kNearIconMenu{25, 70, 25, -10}, kNearFloatMenu{25, 75, 25, -25};
constexpr int kLowestScreenForModeNote = 700;

// True when it was visible.
bool Close(Control& panel) {
    const bool visible = panel.Visible();
    panel.Hide();
    return visible;
}

bool CloseToolPanel(Program& p) {
    for (const chart::ToolTab& tab : chart::kToolTabs) common::WhiteOnBlack(p.ui[tab.label]);
    if (!common::IsToolPanelOpen(p)) return false;
    chart::CloseToolPanels(p, false);
    p.ui[ctl::AisFilterEditor].Hide();
    return true;
}

bool IsNear(const Control& menu, QPoint at, QMargins near) {
    return at.x() > menu.Left() - near.left() && at.x() < menu.Right() + near.right() &&
           at.y() > menu.Top() - near.top() && at.y() < menu.Bottom() + near.bottom();
}

void CloseWhenLeft(Program& p, Control& menu, QPoint at, QMargins near) {
    if (IsNear(menu, at, near)) return;
    menu.Unload();
    scene::BuildHitTable(p, false);
}

void CloseMenusLeftBehind(Program& p, QPoint at) {
    if (Control& icons = p.ui[ctl::FormIconMenu::Window]; icons.Loaded()) {
        CloseWhenLeft(p, icons, at, kNearIconMenu);
    } else if (Control& menu = p.ui[ctl::FormFloatMenu::Window]; menu.Loaded()) {
        CloseWhenLeft(p, menu, at, kNearFloatMenu);
    } else if (p.panels.infoOpenedByHold) {
        for (const ControlId window : {ctl::FormServiceInfo::Window, ctl::FormPortEnquiry::Window})
            p.ui[window].Unload();
    }
    if (p.ui[ctl::MenuPanel].Visible()) instruments::ShowDataBoxes(p);
}

void BringWindowsBack(Program& p) {
    p.ui[ctl::FormMouseHelp::Window].BringBack();
    p.ui[ctl::FormPortList::Window].BringBack();
    chart::BringMagnifierBack(p);
}

}  // namespace

void RestSurroundings(Program& p) {
    p.ui.Hide({ctl::MenuTab, ctl::BearingSpeedFrame, ctl::SimulatorSpeedHelpButton});
    p.common.mouseParked = false;
}

bool ClosePanelsLeftBehind(Program& p) {
    p.ui[ctl::ChartPicture].SetFocus();

    bool closed = CloseToolPanel(p);
    closed |= Close(p.ui[ctl::FunctionKeyBar]);
    closed |= panels::FoldPredictionPanel(p);
    if (p.shell.searchAndRescueOn || p.common.fullChart) closed |= Close(p.ui[ctl::DataBoxColumn]);
    if (!closed) return false;
    chart::DrawTheChart(p);
    return true;
}

void Hover(Program& p, QPoint at, QPoint previous) {
    CloseMenusLeftBehind(p, at);
    FindObjectUnderPointer(p, at);
    ShowChartMouseHelp(p, at);
    const bool modePanel = p.ui[ctl::ModePanel].Visible();
    if (!modePanel && p.ui[ctl::DataBoxEditor].Visible()) return;
    if (!common::AnyVisible(p, {ctl::LogbookPanel, ctl::SettingsPanel}) && !common::IsWithin(at, previous, 1))
        chart::ShowMousePanel(p);
    if (IsFullScreen(p)) BringWindowsBack(p);
    if (modePanel)
        ShowModePosition(p, true);
    else
        ShowCursorReadout(p, at);
}

void ShowModePosition(Program& p, bool shown) {
    p.ui.Show({ctl::ModeLatitude, ctl::ModeLongitude}, shown);
    p.ui[ctl::ModeNote].Show(p.common.screenHeight > kLowestScreenForModeNote);
}

void OnChartFocus(Program& p) {
    p.ui[ctl::SimulatorSpeedHelpButton].Hide();
    if (!p.common.showMousePanel) {
        common::HideMousePanel(p);
    } else if (!p.ui[ctl::CursorPositionPanel].Visible() && !p.ui[ctl::ModePanel].Visible() && !p.shell.starting &&
               p.ui.At(p.pointer.Position()) == &p.ui[ctl::ChartPicture]) {
        chart::ShowMousePanel(p);
        // Nothing else fills it before the mouse moves.
        RenewCursorReadout(p, p.pointer.Position() - p.ui[ctl::ChartPicture].ScreenPlace().topLeft());
    }
    for (const ControlId id :
         {ctl::DrNewPositionBack, ctl::DrCourseMinus, ctl::DrCoursePlus, ctl::DrSpeedMinus, ctl::DrSpeedPlus})
        p.ui[id].ResetBack();
    p.ui[ctl::ShowMouseHelpFrame].Hide();
    if (p.ui[ctl::PictureViewer].Visible()) p.ui[ctl::PictureListPanel].Hide();
}

void OnChartFocusLost(Program& p) {
    if (p.ui[ctl::ModePanel].Visible()) ShowModePosition(p, false);
    p.chart.PauseMagnifier();
    if (p.common.showMousePanel) common::ShowCursorPanel(p, false);
}

}  // namespace zarvo::mouse
