// The foot of the data-box column: the pointer's panel, the depth warning and VMG share it.
#include "program/common/layout/layout.h"
#include "program/model/common/placement.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr int kWidthOnFullChart = 151;

bool ColumnIsTaken(const Program& p) {
    return AnyVisible(p, {ctl::ModePanel, ctl::ManagerPanel, ctl::TrackReplayPanel, ctl::DataBoxEditor}) ||
           IsMenuInColumn(p);
}

bool IsDepthWarningWanted(const Program& p) {
    return p.navigation.WarnsOfDepth() && !p.shell.searchAndRescueOn;  // that is a station ashore
}

// Beside the logbook and the settings nobody works on the chart, and the data boxes are read.
bool IsCursorPanelWanted(const Program& p) {
    if (AnyVisible(p, {ctl::LogbookPanel, ctl::SettingsPanel})) return false;
    const bool hasRoom = !p.common.fullChart || p.common.screenWidth >= kLeastScreenForCursorPanel;
    return p.common.cursorPanelWanted && hasRoom && IsFullScreen(p);
}

bool IsVmgWanted(const Program& p) {
    return p.instruments.showVmg && p.routes.pointCount > 0 && IsFullScreen(p) && !p.shell.searchAndRescueOn;
}

std::optional<ControlId> PanelAtFoot(const Program& p) {
    if (ColumnIsTaken(p)) return std::nullopt;
    if (IsCursorPanelWanted(p)) return ctl::CursorPositionPanel;
    if (IsDepthWarningWanted(p)) return ctl::DepthWarningPanel;
    if (IsVmgWanted(p)) return ctl::VmgPanel;
    return std::nullopt;
}

QPoint PlaceBesideColumn(const Program& p, const Control& panel) {
    std::vector<QRect> others;
    for (const Control* other : p.ui.Main().Children()) {
        if (other->Visible() && other != &panel && other != &p.ui[ctl::ChartPicture]) others.push_back(other->Place());
    }
    const QRect room(0, 0, p.ui[ctl::DataBoxColumn].Left(), BottomRowTop(p));
    return FreePlace(panel.Size(), room, others);
}

void ShowAt(Control& panel, QPoint place) {
    if (!panel.Visible() || panel.Place().topLeft() != place) panel.Move(place).Show().Raise();
}

// On a low screen the foot lies over one of the data boxes. Their editor shows them all.
void ShowCoveredDataBox(Program& p, bool shown) {
    const int box = p.instruments.coveredDataBox;
    if (box == instruments::kNoCoveredBox || p.ui[ctl::DataBoxEditor].Visible()) return;
    const bool empty = p.ui[ctl::DataBoxTitles[box]].Caption().isEmpty();
    p.ui.Show({ctl::DataBoxBars[box], ctl::DataBoxValues[box], ctl::DataBoxUnits[box]},
              shown && !empty && !IsMenuInColumn(p));
}

}  // namespace

void PlaceColumnFoot(Program& p) {
    const std::optional<ControlId> shown = PanelAtFoot(p);
    const int left = p.ui[ctl::DataBoxColumn].Left() + kCursorPanelInset;
    const int bottom = BottomRowTop(p) + kBottomRowHeight;
    for (const ControlId id : {ctl::CursorPositionPanel, ctl::DepthWarningPanel, ctl::VmgPanel}) {
        Control& panel = p.ui[id];
        panel.SetWidth(p.common.fullChart ? kWidthOnFullChart : kCursorPanelWidth);
        if (id == shown)
            ShowAt(panel, {left, bottom - panel.Height()});
        else
            panel.Hide();
    }
    Control& small = p.ui[ctl::SmallDepthPanel];
    if (!IsDepthWarningWanted(p) || shown == ctl::DepthWarningPanel)
        small.Hide();
    else if (shown)
        ShowAt(small, {left, p.ui[*shown].Top() - small.Height()});
    else
        ShowAt(small, PlaceBesideColumn(p, small));
    ShowCoveredDataBox(p, !shown);
}

void ShowCursorPanel(Program& p, bool shown) {
    // The chart gets the focus already while a panel is closing, and the pointer is still there.
    p.common.cursorPanelWanted = shown && !ColumnIsTaken(p) && !p.shell.searchAndRescueOn;
    PlaceColumnFoot(p);  // at once: what it covers may be pressed next
}

void HideMousePanel(Program& p) {
    if (!p.common.cursorPanelWanted) return;
    p.chart.PauseMagnifier();
    p.ui[ctl::InfoPanel].Hide();
    ShowCursorPanel(p, false);
}

}  // namespace zarvo::common
