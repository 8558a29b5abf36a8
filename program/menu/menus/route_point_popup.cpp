// The pop-up menu of route point selectedPoint. The route may change while a question is
// open, so the point is looked up again after each.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"
#include "program/chart/view/line_in_view.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/name_box.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

constexpr int kTargetRadius = 20;
constexpr QPoint kPointerInInfo{240, 175};

bool MayEditRoute(Program& p) { return routes::MayChangeRoute(p, routes::RouteChange::ChangeRoute); }

void DrawNewLeg(Program& p, Position to) {
    const QPoint target = chart::PositionToPixel(p, to);
    const Pen pen{colours::kRed, p.routes.highlightWidth};
    chart::DrawCircle(p, target, kTargetRadius, pen);
    chart::DrawLine(p, target, chart::BoatPixel(p), pen);
}

// False also when that point is gone afterwards.
bool AskToGoDirectly(const Program& p, chart::LineInView& line, int point, const QString& ending, const QString& text) {
    const Position place = p.routes.PlaceOf(point);
    const QString title = tr("Do you want to go directly to RP no.%1").arg(point);
    return line.Ask(title + ending, text) && p.routes.HasPoint(point) && p.routes.PlaceOf(point) == place;
}

void ShowChangedRoute(Program& p) {
    routes::DropRouteTable(p);
    routes::DrawActiveRoute(p);
    p.instruments.InvalidateDataBoxes();
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
}

// The route now runs from the boat to the point, and on from there.
void RestartRouteAt(Program& p, int point) {
    const auto kept = p.routes.Points().subspan(point - 1);
    routes::RoutePoints points{routes::PointAt(p.navigation.Boat())};
    points.insert(points.end(), kept.begin(), kept.end());
    p.routes.Begin(points, 2);
}

Flow GoToRoutePoint(Program& p) {
    const int point = p.routes.selectedPoint;
    if (point == 1 && p.routes.IsFull()) {
        Tell(p, tr("The route is full."));
        return Flow::GoOn;
    }
    if (!MayEditRoute(p)) return Flow::Leave;
    if (!p.routes.HasPoint(point)) return Flow::GoOn;
    const Position place = p.routes.PlaceOf(point);
    chart::LineInView line(p, place, DrawNewLeg);
    if (!AskToGoDirectly(
            p, line, point, tr("\nand create a new start point at boat position?"),
            tr("Route points before RP %1 will be skipped. The rest of the route will be kept.").arg(point))) {
        return Flow::GoOn;
    }
    const bool wasUnsaved = p.routes.needsSaving;
    RestartRouteAt(p, point);
    ShowChangedRoute(p);
    const common::EscapeWatch escape(p);
    if (line.Ask(tr("Is the new route line safe for navigation."), tr("If not, click NO and edit the route."))) {
        line.End();
        (wasUnsaved ? routes::AskToSaveRoute : routes::OfferToSaveRoute)(p);
    } else if (!escape.Pressed()) {
        line.Keep();
        DoCommand(p, Command::EditRoute);
    }
    return Flow::GoOn;
}

Flow SelectNextRoutePoint(Program& p) {
    const int point = p.routes.selectedPoint;
    p.ui[ctl::MenuPanel].Hide();
    if (!MayEditRoute(p)) return Flow::Leave;
    if (!p.routes.HasPoint(point)) return Flow::GoOn;
    chart::LineInView line(p, p.routes.PlaceOf(point), DrawNewLeg);
    if (AskToGoDirectly(p, line, point, tr("\nbut keep the route unchanged?"),
                        tr("Check the line to the next route point for safe passage."))) {
        p.routes.SteerFrom(p.navigation.Boat(), point);
        ShowChangedRoute(p);
    }
    return Flow::GoOn;
}

void EditRoute(Program& p) {
    common::HideMousePanel(p);
    p.ui[ctl::MenuPanel].Hide();
    DoCommand(p, Command::EditRoute);
}

void RenameRoutePoint(Program& p) {
    p.ui[ctl::MenuPanel].Hide();
    const int point = p.routes.selectedPoint;
    if (!p.routes.HasPoint(point)) return;
    const QString number = QString::number(point);
    common::AskForName(p, {.prompt = tr("Rename\nRoute Point No.%1").arg(number),
                           .proposal = p.routes.routePoints[point].Name,
                           .bytes = routes::kPointNameLength,
                           .onOk = [&p](const QString& name) { routes::RenameRoutePoint(p, name); }});
}

Flow DeleteRoutePoint(Program& p) {
    const int point = p.routes.selectedPoint;
    p.ui[ctl::MenuPanel].Hide();
    if (!MayEditRoute(p)) return Flow::Leave;
    if (p.routes.HasPoint(point)) routes::DeleteRoutePoint(p, point, true);
    return Flow::GoOn;
}

Flow CancelRoute(Program& p) {
    p.ui[ctl::MenuPanel].Hide();
    if (!routes::MayChangeRoute(p, routes::RouteChange::CancelRoute)) return Flow::Leave;
    AskToCancelRoute(p, tr("Do you want to stop navigating in route"), tr("All Route Points will be removed."));
    return Flow::GoOn;
}

void PlaceInfoAtPointer(const Program& p, Control& panel) {
    constexpr int kReachIntoColumn = 50, kGap = 20, kAbovePointer = 160;
    const QPoint at = p.pointer.Position();
    int left = at.x();
    if (left + panel.Width() > p.ui[ctl::DataBoxColumn].Left() + kReachIntoColumn) left = at.x() - panel.Width() - kGap;
    panel.Move(left, std::max(common::kTitleStripHeight,
                              std::min(at.y() - kAbovePointer, p.common.screenHeight - panel.Height())));
}

void ShowDistanceAndTime(Program& p) {
    p.ui[ctl::RouteTable].Hide();
    p.ui[ctl::MenuPanel].Hide();
    const int point = p.routes.selectedPoint;
    if (!p.routes.HasPoint(point) || point < p.routes.nextPoint) return;

    const float speed = p.navigation.MeanSpeed();
    routes::FillPointInfoPanel(p, point, speed);
    p.ui[ctl::InfoSpeed].SetText(text::Fixed(speed, 1));

    Control& panel = p.ui[ctl::RoutePointInfo];
    PlaceInfoAtPointer(p, panel);
    chart::RedrawInFull(p);
    panel.Show().Raise();
    p.pointer.MoveTo(panel.Place().topLeft() + kPointerInInfo);
}

}  // namespace

Menu RoutePointMenu(const MenuFacts& f) {
    const QString number = QString::number(f.selectedRoutePoint);
    return {.title = tr("Route Menu"),
            .buttons = {
                {.caption = tr("&Go to RP no.") + number,
                 .help = tr("Go directly to this route point"),
                 .action = GoToRoutePoint},
                {.caption = tr("Select &next RP"),
                 .help = tr("Select this route point as next"),
                 .action = SelectNextRoutePoint,
                 .command = Command::SelectNextRoutePoint},
                {.caption = tr("&Edit route"), .help = tr("Move, delete, add route points."), .action = EditRoute},
                {.caption = tr("&Rename RP ") + number, .help = tr("Rename route point"), .action = RenameRoutePoint},
                {.caption = tr("&Delete RP ") + number, .help = tr("Delete route point"), .action = DeleteRoutePoint},
                {.caption = tr("&Cancel route"), .help = tr("Navigate with no route"), .action = CancelRoute},
                {.caption = tr("C&alc.dist/time"),
                 .help = tr("Calc distance/time to this RP"),
                 .action = ShowDistanceAndTime,
                 .offer = When(f.selectedRoutePoint >= f.nextRoutePoint)}}};
}

}  // namespace zarvo::menu
