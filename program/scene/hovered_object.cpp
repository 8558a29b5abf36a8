// What the redraw shows about the object under the pointer.
#include "program/chart/chart.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/scene/overlays.h"

namespace zarvo::scene {
namespace {

constexpr double kLabelPoints = 13;
constexpr int kLabelLineStep = 20;

// Above the mark and a little to its left, unless an edge of the chart is in the way.
QPoint LabelCorner(QPoint mark, int characters, int chartWidth) {
    constexpr int kCharacterWidth = 12;
    constexpr int kLead = 50, kAbove = 60, kBelow = 40;
    constexpr int kNearLeft = 70, kNearTop = 100;
    constexpr int kAtLeftEdge = 20, kLeastLeft = 10, kPastRoom = 60;
    const int room = chartWidth - kCharacterWidth * characters;
    const int x = mark.x() < kNearLeft ? kAtLeftEdge : mark.x() - kLead <= room ? mark.x() - kLead : room + kPastRoom;
    return {std::max(x, kLeastLeft), mark.y() < kNearTop ? mark.y() + kBelow : mark.y() - kAbove};
}

QString ShownNotes(const marks::MarkRecord& mark) { return mark.Notes().left(routes::kPointCommentLength); }

void OpenMarkInfo(Program& p, const marks::MarkRecord& mark) {
    constexpr int kLowestScreenForPicture = 550;
    constexpr int kLongestShortName = 15;
    const int number = p.marks.currentMark;
    if (!mark.HasPicture()) {
        const bool compact = mark.Notes().isEmpty() && mark.Name.size() <= kLongestShortName;
        routes::PlaceInfoPanel(p, false, false, compact, number);
    } else if (p.common.screenHeight < kLowestScreenForPicture) {
        p.ui[ctl::InfoPicture].Hide();
        routes::PlaceInfoPanel(p, false, false, false, number);
    } else {
        routes::PlaceInfoPanel(p, true, false, false, number);
        panels::ShowPreview(p, p.ui[ctl::InfoPicture].Surface(), mark.Pictures[0]);
    }
}

bool IsLaidOutForCurrentMark(const Program& p) {
    const Control& panel = p.ui[ctl::InfoPanel];
    const Control& reckoning = p.ui[ctl::DeadReckoningPanel];
    const bool inTheWay = reckoning.Visible() && panel.Place().intersects(reckoning.Place());
    return panel.Visible() && !inTheWay && p.routes.infoPanelMark == p.marks.currentMark;
}

// Without texts of its own the panel would stand empty, or tell of the mark that was last under the pointer.
void ShowRoutePointInfo(Program& p, int number) {
    if (!p.routes.HasPoint(number)) return;
    const routes::RoutePointRecord& point = p.routes.routePoints[number];
    p.ui[ctl::InfoHeading].SetCaption("RP " + QString::number(number));
    p.ui[ctl::InfoName].SetCaption(point.Name);
    p.ui[ctl::InfoNotes].SetCaption(point.Comment);
    routes::PlaceInfoPanel(p, false, false, point.Comment.isEmpty());
    if (point.Name.isEmpty() && point.Comment.isEmpty())
        p.ui[ctl::InfoPanel].SetHeight(p.ui[ctl::InfoHeading].Bottom() + 1);
}

}  // namespace

void ShowHoveredObjectInfo(Program& p) {
    const bool sar = p.shell.searchAndRescueOn;
    if (!p.routes.infoPanelOn || (p.common.fullChart && !sar)) return;
    if (p.mouse.IsOver(chart::HitType::Mark)) {
        if (!p.marks.CurrentMark()) return;
        const marks::MarkRecord mark = *p.marks.CurrentMark();
        if (!sar && !IsLaidOutForCurrentMark(p)) OpenMarkInfo(p, mark);
        p.ui[ctl::InfoHeading].SetCaption(tr("  WP"));
        p.ui[ctl::InfoName].SetCaption(mark.Name);
        p.ui[ctl::InfoNotes].SetCaption(ShownNotes(mark));
    } else if (p.mouse.IsOver(chart::HitType::RoutePoint) && !p.mouse.overBoat && !sar &&
               !p.ui[ctl::ModePanel].Visible() && !p.ui[ctl::RouteTable].Visible()) {
        ShowRoutePointInfo(p, p.mouse.objectUnder->number);
    }
}

void LabelHoveredMark(Program& p) {
    const marks::MarkRecord* mark = p.marks.CurrentMark();
    if (!p.shell.searchAndRescueOn || !p.mouse.IsOver(chart::HitType::Mark) || !mark || p.ui[ctl::ModePanel].Visible())
        return;
    const QPoint at = chart::PositionToPixel(p, mark->Place());
    const QString notes = ShownNotes(*mark);
    const QPoint first = LabelCorner(at, int(notes.size()), chart::ChartSize(p).width());
    const Font font{.size = kLabelPoints, .bold = true};
    chart::DrawHaloText(p, mark->Name.toUpper(), first, colours::kPurple, font);
    chart::DrawHaloText(p, notes.toUpper(), first + QPoint(0, kLabelLineStep), colours::kPurple, font);
}

}  // namespace zarvo::scene
