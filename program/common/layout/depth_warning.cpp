// Which of the two panels of the depth warning is shown, and where.
#include "program/common/layout/layout.h"
#include "program/model/common/placement.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

bool ColumnIsTaken(Program& p) {
    return AnyVisible(
               p, {ctl::ModePanel, ctl::ManagerPanel, ctl::TrackReplayPanel, ctl::FileListPanel, ctl::DataBoxEditor}) ||
           IsMenuInColumn(p);
}

QPoint PlaceBesideColumn(Program& p, const Control& panel) {
    std::vector<QRect> others;
    for (const Control* other : p.ui.Main().Children()) {
        if (other->Visible() && other != &panel && other != &p.ui[ctl::ChartPicture]) others.push_back(other->Place());
    }
    const QRect room(0, 0, p.ui[ctl::DataBoxColumn].Left(), BottomRowTop(p));
    return FreePlace(panel.Size(), room, others);
}

}  // namespace

void ShowDepthWarning(Program& p) {
    if (p.shell.searchAndRescueOn) {  // a station ashore
        p.ui.Hide({ctl::SmallDepthPanel, ctl::DepthWarningPanel});
        return;
    }
    const Control& cursorPanel = p.ui[ctl::CursorPositionPanel];
    Control& small = p.ui[ctl::SmallDepthPanel];
    Control& large = p.ui[ctl::DepthWarningPanel];
    const auto showOnly = [&](Control& panel, QPoint place) {
        (&panel == &small ? large : small).Hide();
        if (!panel.Visible() || panel.Place().topLeft() != place) panel.Move(place).Show().Raise();
    };
    const int left = p.ui[ctl::DataBoxColumn].Left() + kCursorPanelInset;
    if (ColumnIsTaken(p)) {
        showOnly(small, PlaceBesideColumn(p, small));
    } else if (cursorPanel.Visible() && IsFullScreen(p)) {
        showOnly(small, {left, cursorPanel.Top() - small.Height()});
    } else {
        showOnly(large, {left, BottomRowTop(p) + kBottomRowHeight - large.Height()});
    }
}

}  // namespace zarvo::common
