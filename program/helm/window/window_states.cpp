// Full screen is the working mode. The normal window is a reduced one, for looking at other
// programs: the floating windows are closed, the screen is not dimmed, and one button leads back.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/mode_panel.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/tracks/tracks.h"

namespace zarvo::helm {
namespace {

// In the normal window the column ends with the last box that is seen whole.
int ColumnHeight(const Program& p, int room) {
    if (common::IsFullScreen(p)) return room;
    for (int box = 0; box < instruments::kDataBoxes; ++box)
        if (p.ui[ctl::DataBoxValues[box]].Bottom() > room) return p.ui[ctl::DataBoxBars[box]].Top();
    return room;
}

// The chart, the data-box column and what hangs on the column's edge.
void FitChartToWindow(Program& p, int height) {
    const int width = p.ui.Main().Width();
    p.ui[ctl::ChartPicture].SetHeight(height);
    const int column =
        p.ui[ctl::DataBoxColumn].SetLeft(width - common::kColumnWidth).SetHeight(ColumnHeight(p, height)).Left();
    p.ui[ctl::EscapeFrame].SetLeft(column + common::kColumnPanelInset);
    if (!p.common.fullChart || !common::IsFullScreen(p)) common::CentreRightButton(p);
}

void ClosePanelsForNormalWindow(Program& p) {
    p.ui.Hide({ctl::DeadReckoningPanel, ctl::TitleStrip, ctl::SmallCursorPosition, ctl::RangeTextFrame, ctl::RangeBar,
               ctl::AisWatchPanel, ctl::SettingsPanel, ctl::SettingsNotice, ctl::LogbookPanel, ctl::MenuPanel,
               ctl::TidePredictionPanel, ctl::RestoreWindowButton, ctl::SimulatorSpeedHelpButton});
    p.ais.Deselect();
    p.instruments.DropBearings();
    panels::CloseViewer(p);
    CloseMenus(p);
    common::CloseInformationWindows(p);
    p.ui[ctl::FormPortList::Window].Unload();
    for (const ControlId panel : {ctl::TutorialPanel, ctl::ManagerPanel}) p.ui[panel].PutAside();
    common::PutFloatingWindowsAside(p, common::kNormalWindow);
    chart::PutMagnifierAside(p);
}

// What waits for an answer must not be left outside the smaller window.
void KeepDialogsInWindow(Program& p) {
    for (const ControlId id : {ctl::FormYesNo::Window, ctl::FormInputBox::Window, ctl::FormDimmer::Window}) {
        Control& dialog = p.ui[id];
        if (!dialog.Visible()) continue;
        const QSize room = p.ui.Main().Size() - dialog.Size();
        dialog.Move(std::min(dialog.Left(), room.width()), std::min(dialog.Top(), room.height()));
    }
}

// They keep their places, unless the window is so narrow that they would run into Esc.
void ShowButtonsOfNormalWindow(Program& p) {
    Control& find = p.ui[ctl::FindBoatFrame].Show();
    Control& zoom = p.ui[ctl::ZoomButtonFrame].SetLeft(find.Right() - common::kZoomButtonOverlap).Show();
    Control& fullScreen = p.ui[ctl::FullScreenFrame].SetLeft(zoom.Right() - 1).Show();
    const int room = p.ui.Main().Width() - common::kColumnWidth - fullScreen.Right();
    const int shift = std::min(room, p.ui[ctl::ToolStrip].Right() - find.Left());
    for (Control* frame : {&find, &zoom, &fullScreen}) frame->SetLeft(frame->Left() + shift);
}

void EnterNormalWindow(Program& p) {
    ++p.common.normalStateCount;
    p.pointer.Release();
    LockTaskSwitch(p, false);
    ClosePanelsForNormalWindow(p);
    ShowButtonsOfNormalWindow(p);
    if (!p.common.savedAlpha) p.common.savedAlpha = p.common.mainAlpha;
    SetMainAlpha(p, common::kOpaque);
    KeepDialogsInWindow(p);

    FitChartToWindow(p, p.ui.Main().Height() - common::kTitleStripHeight);
    if (p.common.fullChart) {
        p.ui[ctl::DataBoxColumn].Hide();
    } else if (!p.shell.searchAndRescueOn) {
        instruments::ShowDataBoxes(p);
    }
    const QRect place = p.ui.WindowPlace();
    p.shell.windowRect = {place.x() * kTwipsPerPixel, place.y() * kTwipsPerPixel, place.width() * kTwipsPerPixel,
                          place.height() * kTwipsPerPixel};
    p.chart.InvalidatePicture();
}

void EnterFullScreen(Program& p) {
    p.ui.Show({ctl::TitleStrip, ctl::RestoreWindowButton});
    if (!p.shell.searchAndRescueOn) p.common.fullChart = false;
    p.ui.Hide({ctl::SettingsPanel, ctl::SettingsNotice, ctl::FullScreenFrame});
    FitChartToWindow(p, p.common.screenHeight);
    p.ui[ctl::ChartPicture].Show();
    p.ui[ctl::DataBoxColumn].Show(!p.common.fullChart);

    if (const auto alpha = std::exchange(p.common.savedAlpha, std::nullopt)) SetMainAlpha(p, *alpha);
    common::BringFloatingWindowsBack(p, common::kNormalWindow);
    chart::BringMagnifierBack(p);
    p.ui[ctl::ManagerPanel].BringBack();
    if (p.ui[ctl::TutorialPanel].BringBack().Visible()) help::ShowTutorialPage(p);
    p.ui[ctl::EscapeFrame].Show().Raise();
    LockTaskSwitch(p, true);
    chart::FindBoat(p);
    chart::ArrangeLeft(p);
}

void PlaceOnColumnEdge(Program& p) {
    const int edge = p.ui[ctl::DataBoxColumn].Left();
    p.ui[ctl::DeadReckoningPanel].SetLeft(edge + common::kColumnPanelInset);
    common::ShowDeadReckoningPanelIfOn(p);
    if (p.ui[ctl::TrackReplayPanel].Visible()) tracks::RaiseReplayPanel(p);
    common::PlaceModePanel(p);
    marks::PlaceMarkPanel(p);
    common::KeepMessageOnScreen(p);
    common::PlaceLeftOf(p.ui[ctl::GpsCheckFrame], edge + 1);
}

void KeepWarningsInWindow(Program& p) {
    Control& search = p.ui[ctl::MobPanel];
    search.SetTop(std::max(common::BottomRowTop(p) - search.Height(), 0));
}

bool NeedsFullScreen(const Program& p) { return !p.shell.startupDone || p.navigation.placingBoat; }

void Form_Resize(Program& p) {
    if (p.waiter.Ended()) return;
    if (p.ui.State() == WindowState::Minimised) {
        if (p.common.normalStateCount < 1) p.ui.SetState(WindowState::Normal);
        return;
    }
    if (common::IsFullScreen(p) && !IsScreenMeasured(p)) return FollowScreen(p);
    if (NeedsFullScreen(p)) {
        if (!common::IsFullScreen(p)) p.ui.SetState(WindowState::FullScreen);
        return;
    }
    if (common::IsFullScreen(p))
        EnterFullScreen(p);
    else
        EnterNormalWindow(p);
    PlaceOnColumnEdge(p);
    KeepWarningsInWindow(p);
}

}  // namespace

void FollowScreen(Program& p) {
    if (!common::IsFullScreen(p) || IsScreenMeasured(p)) return;
    if (!p.shell.startupDone || p.navigation.gpsSetupOpen) return;  // the display's next tick asks again
    if (p.common.mouseParked) p.ui[ctl::ChartPicture].SetFocus();   // ends the full chart view
    // What is open was placed for the old screen, so it closes or makes way as for a normal window.
    ClosePanelsForNormalWindow(p);
    MeasureScreen(p);
    LayOutScreen(p);
    instruments::ShowDataBoxes(p);
    instruments::RefreshDataBoxes(p);  // their number follows the screen's height
    if (p.shell.searchAndRescueOn) LayOutForSarMode(p);
    KeepDialogsInWindow(p);
    EnterFullScreen(p);
    PlaceOnColumnEdge(p);
    KeepWarningsInWindow(p);
}

void ConnectWindowStates(Program& p) {
    p.ui.Main().OnResize([&p] { Form_Resize(p); });
    // In full screen the title strip stands for the desktop's caption, and so has its restore button.
    p.ui[ctl::RestoreWindowButton].OnClick([&p] {
        if (!NeedsFullScreen(p)) p.ui.SetState(WindowState::Normal);
    });
}

}  // namespace zarvo::helm
