// What is open over the chart, and the room that it leaves.
#include "program/common/layout/chart_area.h"

#include "program/common/layout/layout.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr int kQuestionEdgeGap = 50;

}  // namespace

bool AnyVisible(const Program& p, std::initializer_list<ControlId> ids) {
    return std::any_of(ids.begin(), ids.end(), [&p](ControlId id) { return p.ui[id].Visible(); });
}

bool IsEditorOpen(const Program& p) {
    return AnyVisible(p, {ctl::MarkEditor, ctl::ManagerPanel, ctl::ManualLogEntry, ctl::FormInputBox::Window});
}

bool IsTyping(const Program& p) {
    const Control* focus = p.ui.Focus();
    return (focus && focus->CanBeTypedIn()) || IsEditorOpen(p);
}

bool IsUnderPanel(const Program& p, const Control& control) {
    constexpr ControlId kPanels[] = {ctl::DataBoxEditor, ctl::LogbookPanel,  ctl::AisWatchPanel,
                                     ctl::TutorialPanel, ctl::PictureViewer, ctl::MarkEditor};
    return std::ranges::any_of(
        kPanels, [&](ControlId id) { return p.ui[id].Visible() && p.ui[id].Place().intersects(control.Place()); });
}

ChartArea ChartAreaOf(const Program& p) { return {p.ui[ctl::DataBoxColumn].Left(), p.common.screenHeight}; }

ChartArea QuestionArea(const Program& p) {
    ChartArea area = ChartAreaOf(p);
    area.screenHeight = std::min(area.screenHeight, p.ui.Main().Height());
    area.columnLeft = std::min(area.columnLeft, p.ui.Main().Width() - kQuestionEdgeGap);
    return area;
}

// The row's lowest line lies below the window's edge.
int BottomRowTop(const Program& p) { return p.ui.Main().Height() + 1 - kBottomRowHeight; }

void ShowNoStationsNoticeIfDue(Program& p) {
    p.ui[ctl::NoStationsNotice].Show(p.panels.currentStationsInView == 0 && p.panels.tideStationsInView == 0);
}

void PlaceFloatingWindow(Program& p, ControlId window, QPoint point) {
    p.ui[window].Move(PlaceAtChartPoint(point, p.ui[window].Size(), ChartAreaOf(p)));
}

bool PointNearScreenEdge(const Program& p, QPoint point) {
    constexpr int kMargin = 150, kEditorGap = 100;
    return point.x() < kMargin || point.y() < kMargin || point.y() > p.common.screenHeight - kMargin ||
           point.x() > p.ui[ctl::MarkEditor].Left() - kEditorGap;
}

}  // namespace zarvo::common
