// What the redraw shows about the object under the pointer.
#include "program/chart/chart.h"
#include "program/chart/drawing/overlays.h"
#include "program/common/state.h"
#include "program/marks/state.h"
#include "program/mouse/state.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/shell/state.h"

namespace zarvo::chart {
namespace {

void OpenMarkInfo(Program& p, const marks::MarkRecord& mark) {
    constexpr int kLowestScreenForPicture = 550;
    constexpr int kLongestShortName = 15;
    if (!mark.HasPicture()) {
        routes::PlaceInfoPanel(p, false, false, mark.Notes().isEmpty() && mark.Name.size() <= kLongestShortName);
    } else if (p.common.gnScreenHeight < kLowestScreenForPicture) {
        p.ui[ctl::InfoPicture].Hide();
        routes::PlaceInfoPanel(p, false, false, false);
    } else {
        routes::PlaceInfoPanel(p, true, false, false);
        panels::JPGshowInFull(p, p.ui[ctl::InfoPicture].Surface(), mark.Pictures[0]);
    }
}

// Without texts of its own the panel would stand empty, or tell of the mark that was last under the pointer.
void ShowRoutePointInfo(Program& p, int number) {
    if (!p.routes.HasPoint(number)) return;
    const routes::RoutePointRecord& point = p.routes.gaRoute[number];
    p.ui[ctl::InfoHeading].SetCaption("RP " + QString::number(number));
    p.ui[ctl::InfoName].SetCaption(point.Name);
    p.ui[ctl::InfoNotes].SetCaption(point.Comment);
    routes::PlaceInfoPanel(p, false, false, point.Comment.isEmpty());
}

}  // namespace

void ShowHoveredObjectInfo(Program& p) {
    const bool sar = p.shell.gbSarMode;
    if (!p.routes.gbInfoPanelOn || (p.common.gbFullChart && !sar)) return;
    if (p.mouse.gbOverMark) {
        if (!p.marks.CurrentMark()) return;
        const marks::MarkRecord mark = *p.marks.CurrentMark();
        const bool alreadyShown = p.ui[ctl::InfoPanel].Visible() && p.ui[ctl::InfoName].Caption() == mark.Name;
        if (!alreadyShown && !sar) OpenMarkInfo(p, mark);
        p.ui[ctl::InfoHeading].SetCaption(TextPair{"  MERKE", "  WP"});
        p.ui[ctl::InfoName].SetCaption(mark.Name);
        p.ui[ctl::InfoNotes].SetCaption(mark.Notes().left(routes::kPointCommentLength));
    } else if (p.mouse.gbOverRoutePoint && !p.mouse.gbOverBoat && !sar && !p.ui[ctl::ModePanel].Visible() &&
               !p.ui[ctl::RouteTable].Visible()) {
        ShowRoutePointInfo(p, p.mouse.gnOverRoutePoint);
    }
}

void LabelHoveredMark(Program& p) {
    const marks::MarkRecord* mark = p.marks.CurrentMark();
    if (!p.shell.gbSarMode || !p.mouse.gbOverMark || !mark || p.ui[ctl::ModePanel].Visible()) return;
    const QPoint at = LonLatToXY(p, mark->Place());
    const QString notes = p.ui[ctl::InfoNotes].Caption();
    const int room = ChartSize(p).width() - 12 * static_cast<int>(notes.size());
    const int x = at.x() < 70 ? 20 : at.x() - 50 <= room ? at.x() - 50 : room + 60;
    const QPoint first(std::max(x, 10), at.y() < 100 ? at.y() + 40 : at.y() - 60);
    const Font font{.size = 13, .bold = true};
    DrawHaloText(p, p.ui[ctl::InfoName].Caption().toUpper(), first, colours::kPurple, font);
    DrawHaloText(p, notes.toUpper(), first + QPoint(0, 20), colours::kPurple, font);
}

}  // namespace zarvo::chart
