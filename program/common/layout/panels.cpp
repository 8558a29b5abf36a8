// Showing and hiding the panels that many features have to make way for, or bring back.
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr ControlId kFloatingWindows[] = {ctl::FormWind::Window, ctl::FormMouseHelp::Window, ctl::FormKeyHelp::Window};

constexpr std::initializer_list<ControlId> kInformationWindows = {
    ctl::FormServiceInfo::Window, ctl::FormPanoPhoto::Window, ctl::FormPilotBooks::Window, ctl::FormPortEnquiry::Window,
    ctl::FormCurrent::Window,     ctl::FormTidal::Window,     ctl::FormLayersOnOff::Window};

}  // namespace

bool IsFullScreen(const Program& p) { return p.ui.State() == WindowState::FullScreen; }

bool IsMenuInColumn(const Program& p) { return AnyVisible(p, {ctl::FileListPanel, ctl::MenuPanel}); }

int ChartRightEdge(const Program& p) {
    return p.common.fullChart ? p.ui.Main().Width() : p.ui[ctl::DataBoxColumn].Left();
}

void MovePointerToColumn(Program& p, int x) { p.pointer.MoveTo({x, p.pointer.Position().y()}); }

void PointBesideColumn(Program& p) {
    constexpr int kGap = 30;
    MovePointerToColumn(p, p.ui[ctl::DataBoxColumn].Left() - kGap);
}

void MakeWayForPanel(Program& p) {
    HideMousePanel(p);
    p.ui[ctl::InfoPanel].Hide();
}

bool IsToolPanelOpen(const Program& p) {
    return AnyVisible(p, {ctl::ScalePresetPanel, ctl::ShowToolsPanel, ctl::FindToolsPanel, ctl::AisToolsPanel});
}

bool IsInformationWindowOpen(const Program& p) {
    return p.ui[ctl::FormLocalTimeOffset::Window].Visible() || AnyVisible(p, kInformationWindows);
}

void CloseInformationWindows(Program& p) {
    for (const ControlId window : kInformationWindows) p.ui[window].Unload();
}

void CloseAisWatch(Program& p) {
    p.ui[ctl::AisWatchPanel].Hide();
    p.ais.Deselect();
}

void ShowDeadReckoningPanelIfOn(Program& p) {
    const bool boxesShown = p.ui[ctl::DataBoxSetFrame].Visible() && !p.ui[ctl::ModePanel].Visible();
    Control& panel = p.ui[ctl::DeadReckoningPanel];
    if (p.navigation.Reckons() && boxesShown && !panel.Visible()) panel.Show().Raise();
}

void CentreRightButton(Program& p) {
    Control& frame = p.ui[ctl::RightButtonFrame];
    frame.SetTop(p.ui[ctl::ChartPicture].Height() / 2 - frame.Height() / 2);
}

void RaiseRightButton(Program& p) {
    CentreRightButton(p);
    Control& frame = p.ui[ctl::RightButtonFrame];
    frame.SetTop(frame.Top() - frame.Height() - kRightButtonGap);
}

void PutMouseHelpAside(Program& p) { p.ui[ctl::FormMouseHelp::Window].PutAside(); }
void PutPortListAside(Program& p) { p.ui[ctl::FormPortList::Window].PutAside(); }

void PutFloatingWindowsAside(Program& p, AsideFor reason) {
    for (const ControlId id : kFloatingWindows) p.ui[id].PutAside(reason);
}

void BringFloatingWindowsBack(Program& p, AsideFor reason) {
    for (const ControlId id : kFloatingWindows) {
        Control& window = p.ui[id].BringBack(reason);
        if (window.Visible()) MoveInside(p, window, window.Place().topLeft());  // the screen may be another one
    }
}

void ShowModeSwitch(Program& p, bool deadReckoning) {
    p.ui[ctl::UseDeadReckoningLabel].Show(!deadReckoning);
    p.ui[ctl::StopDeadReckoningLabel].Show(deadReckoning);
    p.ui[deadReckoning ? ctl::StopDeadReckoningLabel : ctl::UseDeadReckoningLabel].ResetCaption();
}

void PlaceMoveBoatButton(Program& p, MoveBoatButton place) {
    constexpr int kTopInStrip = 1, kTopOutOfSight = -40;
    p.common.moveBoatButton = place;
    p.ui[ctl::MoveBoatFrame].SetTop(place == MoveBoatButton::InStrip ? kTopInStrip : kTopOutOfSight);
}

void UnfoldLogbookMenu(Program& p) {
    constexpr QSize kOpenLogbookMenu{148, 100};
    if (!std::exchange(p.common.logbookMenuUnfolded, true)) Resize(p.ui[ctl::LogbookMenu], kOpenLogbookMenu).Raise();
}

void FoldLogbookMenu(Program& p) {
    if (std::exchange(p.common.logbookMenuUnfolded, false)) Resize(p.ui[ctl::LogbookMenu], kFoldedLogbookMenu);
}

void SetTouchRightButton(Program& p, bool in) {
    p.mouse.touchCountsAsRight = in;
    p.ui[ctl::RightClickButton].SetBack(in ? colours::kYellow : colours::kSilver);
}

}  // namespace zarvo::common
