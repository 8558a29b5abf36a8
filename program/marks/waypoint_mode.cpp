// What the chart's gestures and the menus do with marks: make, draw, delete, save and go to them.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/questions/mode_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/marks/drawing/draw_marks.h"
#include "program/marks/editor/mark_editor.h"
#include "program/marks/internal.h"
#include "program/marks/store/mark_store.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::marks {
namespace {

void LeaveWaypointMode(Program& p) {
    common::CloseModePanel(p);
    chart::RedrawInFull(p);
    SettleMarkPanel(p);
    p.marks.waypointMode = false;
    p.ui[ctl::EditPositionButton].Show();
}

void EnterWaypointMode(Program& p) {
    p.marks.waypointMode = true;
    RevealMarks(p);
    p.ui[ctl::ModeBadgeText].SetCaption(tr("WP Mode"));
    common::ShowModePanel(p, {.title = tr("Create, edit, move, or delete waypoints"),
                              .text = tr("NEW:  Left Click anywhere on the chart to create new WP\n\n"
                                         "EDIT: Left Click existing WP to open edit panel\n\n"
                                         "MOVE WP: LeftDrag WP to new position\n\n"
                                         "MOVE NAME LABEL: RightDrag from WP center\n\n"
                                         "DELETE: Right Click WP"),
                              .button = tr("EXIT\nWaypoint Mode"),
                              .end = LeaveWaypointMode});
    p.ui[ctl::EditPositionButton].Hide();
    chart::RedrawInFull(p);
}

void SaveCurrentMark(Program& p) {
    MarkRecord* mark = p.marks.CurrentMark();
    if (!mark || (mark->Name.isEmpty() && mark->File.isEmpty())) return;
    if (!FolderOf(p).Save(*mark)) common::TellNotSaved(p, mark->Name);
}

void RingMarkToDelete(Program& p, const MarkRecord& mark) {
    constexpr int kRadiusWithoutZone = 20;
    constexpr Pen kPen{colours::kGrey, 10};
    const double scale = p.chart.pixelsPerMile;
    const int radius = mark.AlarmRadius == 0 ? kRadiusWithoutZone : text::RoundToInt(mark.AlarmRadius * scale);
    chart::DrawCircle(p, chart::PositionToPixel(p, mark.Place()), radius, kPen, MixMode::NotXor);
}

}  // namespace

void WaypointMode(Program& p, WaypointOperation operation, int x, int y) {
    using enum WaypointOperation;
    if (operation == Save) return SaveCurrentMark(p);
    if (operation != Enter && !p.marks.showMarks) return;
    switch (operation) {
        case Enter: return EnterWaypointMode(p);
        case New: return NewMarkAt(p, chart::PixelToPosition(p, {x, y}));
        case DrawAll: return DrawAllMarks(p);
        case Delete: return DeleteMark(p, MarkAt(p, {x, y}));
        case Save: return;
    }
}

void NewMarkAt(Program& p, Position position) {
    if (!IsMarkPanelOpen(p)) EditNewMark(p, position);
}

void DeleteMark(Program& p, int index) {
    if (IsMarkPanelOpen(p) || !p.marks.IsMark(index)) return;
    const MarkRecord mark = p.marks.markRecords[index];
    if (!common::AskOnChart(
            p, [&p, mark] { RingMarkToDelete(p, mark); }, tr("Do you want to delete '%1'?").arg(mark.Name))) {
        return;
    }

    if (!DeleteStoredMark(p, mark)) common::TellNotDeleted(p, {mark.Name});
    chart::RedrawInFull(p);
}

void GoToCurrentMark(Program& p) {
    const int index = p.marks.currentMark;
    if (!p.marks.IsMark(index)) return;
    RenewCurrentMark(p);
    const MarkRecord mark = p.marks.markRecords[index];
    chart::CentreChart(p, mark.Place());
    p.marks.currentMark = index;
    routes::GoToMark(p, mark);
}

}  // namespace zarvo::marks
