// Putting things on the chart: the boat, a mark and its label, a route point.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/model/shell/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/objects.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

using marks::WaypointOperation;
constexpr double kZoomsInFrom = 16;
constexpr double kZoomSteps[] = {8, 4, 2};
constexpr int kNearCentre = 120, kClickWithin = 10;  // pixels

bool ConfirmBoatPlace(Program& p, QPoint at) {
    chart::RingBoatTarget(p, at);
    return common::AskWithViewHeld(
        p,
        p.shell.searchAndRescueOn ? TextPair{"Vil du plassere 'HJEM' her?", "Do you want to place 'HOME' here?"}
                                  : TextPair{"Vil du plassere båten her?", "Do you want to place the boat here?"},
        {"Klikk NEI om du vil velge et annet sted.", "Click NO if you want to select another location."});
}

void ZoomInOnBoat(Program& p) {
    if (chart::RefreshChartRange(p) <= kZoomsInFrom) return;
    for (const double range : kZoomSteps) {
        p.chart.chartRange = range;
        if (!chart::TheEngine(p).CentreOn(chart::InDegrees(p.navigation.Boat()), range)) return;
    }
}

void OfferSimulatorRoute(Program& p) {
    if (!common::AskYesNo(p, {.title = {"Vil du lage en ny simulator rute på dette kartet?",
                                        "Do you want to create a new simulator route on this chart?"},
                              .text = routes::UnsavedRouteWarning(p),
                              .place = common::HighPlaceForQuestion(p)}) ||
        !routes::MayReplaceRoute(p)) {
        return;
    }
    routes::ClearActiveRoute(p);
    menu::DoCommand(p, menu::Command::EditRoute);
}

void PlaceBoat(Program& p, Position place) {
    p.navigation.placingBoat = false;
    p.mouse.overBoat = false;
    p.common.AllowChartClicks();
    p.ui.Hide({ctl::ModePanel, ctl::ModeBadge});
    instruments::ShowDataBoxes(p);
    if (!p.navigation.InGpsMode()) navigation::PlaceBoat(p, place);  // a GPS that has come back meanwhile knows better
    ZoomInOnBoat(p);
    p.chart.InvalidatePicture();
    chart::FindBoat(p);
    if (!p.shell.searchAndRescueOn && std::exchange(p.mouse.offerSimulatorRoute, false)) OfferSimulatorRoute(p);
    RestoreCornersAndTopStrip(p);
    common::ShowDeadReckoningPanelIfOn(p);
    chart::DrawTheChart(p);
}

// Asks, and on yes changes and saves the mark, if it is still there.
void ChangeMark(Program& p, const TextPair& question, const std::function<void(marks::MarkRecord&)>& change) {
    const int index = p.marks.currentMark;
    const QString name = p.marks.markRecords[index].Name;
    if (common::AskWithViewHeld(p, question) && p.marks.IsMark(index) && p.marks.markRecords[index].Name == name) {
        p.marks.currentMark = index;
        change(p.marks.markRecords[index]);
        marks::WaypointMode(p, WaypointOperation::Save);
    }
    chart::RedrawInFull(p);
}

void MoveMark(Program& p, const marks::MarkRecord& mark, QPoint to) {
    const Position place = chart::PixelToPosition(p, to);
    constexpr Pen kMovePen{colours::kBlue, 2};
    chart::DrawLine(p, chart::PositionToPixel(p, mark.Place()), to, kMovePen);
    marks::DrawMark(p, p.marks.currentMark, to.x(), to.y(), false);
    ChangeMark(p, TextPair{"Flytte '", "Move '"} + mark.Name + TextPair{"' hit?", "' to this position?"},
               [place](marks::MarkRecord& moved) {
                   moved.Lon = place.lon;
                   moved.Lat = place.lat;
               });
}

void MoveMarkLabel(Program& p, const marks::MarkRecord& mark, QPoint to) {
    static constexpr QPoint kHalfLabel{50, 8};
    const QPoint from = chart::PositionToPixel(p, mark.Place());
    instruments::DrawBearingLine(p, from, to, colours::kBlue, false);
    marks::DrawMark(p, p.marks.currentMark, from.x(), from.y(), false);
    chart::DrawLabelBox(p, {}, to - kHalfLabel, to + kHalfLabel, {.frame = {colours::kWhite, 2}});
    ChangeMark(
        p, TextPair{"Plassere navn-feltet for ", "Place the name label for "} + mark.Name + TextPair{" her?", " here?"},
        [offset = to - from](marks::MarkRecord& moved) {
            moved.LabelDx = offset.x() - kHalfLabel.x();
            moved.LabelDy = offset.y();
        });
}

void EditMark(Program& p, const marks::MarkRecord& mark, QPoint at) {
    common::PlaySound(p, SoundName::Arrow);
    if (!common::IsWithin(at, {p.chart.viewCentreX[kChartView], p.chart.viewCentreY[kChartView]}, kNearCentre))
        chart::CentreChart(p, mark.Place());
    marks::OpenMarkPanel(p);
}

}  // namespace

void OfferToMoveBoat(Program& p, QPoint pixel, Colour ring) {
    const Position place = chart::PixelToPosition(p, pixel);
    chart::RingBoatTarget(p, pixel, ring);
    const bool yes = common::AskWithViewHeld(p, navigation::MoveBoatQuestion(p));
    p.common.shiftDown = false;
    if (!yes || p.navigation.InGpsMode()) return;
    navigation::PlaceBoat(p, place);
    p.mouse.SetPressPoint(chart::PositionToPixel(p, place));
    if (!p.navigation.deadReckoning) navigation::AimAtNextRoutePoint(p);
    routes::DrawActiveRoute(p);
    instruments::RenewDataBoxes(p);
}

void ReleaseToPlaceBoat(Program& p, QPoint at, MouseButton button) {
    const Position place = chart::PixelToPosition(p, p.mouse.PressPoint());
    if (button == MouseButton::Right) {
        OpenIconMenu(p, at);
    } else if (button != MouseButton::Left || ConfirmBoatPlace(p, at)) {
        PlaceBoat(p, place);
    } else {
        chart::DrawTheChart(p);
    }
}

bool ReleaseInWaypointMode(Program& p, QPoint at, MouseButton button) {
    const bool left = button == MouseButton::Left;
    const bool click = !p.mouse.HasMoved(at, kClickWithin);
    if (button == MouseButton::Middle) return true;
    if (!p.mouse.markPressed || !p.marks.CurrentMark()) {
        if (click && !marks::IsMarkPanelOpen(p)) {
            if (left)
                NewWaypointAt(p, at);
            else
                OpenIconMenu(p, at);
        }
        return click;
    }
    if (marks::IsMarkPanelOpen(p)) return true;
    const marks::MarkRecord mark = *p.marks.CurrentMark();
    if (p.mouse.markDragged) {
        if (left) MoveMark(p, mark, at);
    } else if (!click) {
        MoveMarkLabel(p, mark, at);
    } else if (left) {
        EditMark(p, mark, at);
    } else if (p.instruments.lastBearingPoint == 0) {
        marks::DeleteMark(p, p.marks.currentMark);
    }
    return true;
}

void DropRoutePoint(Program& p, QPoint at) {
    routes::State& route = p.routes;
    const int number = route.selectedPoint;
    if (!std::exchange(route.pointGrabbed, false) || !route.HasPoint(number)) return;
    if (p.mouse.HasMoved(at)) routes::LetGoOfRoutePoint(p, chart::PixelToPosition(p, at));
    route.DropPoint();
    p.chart.InvalidatePicture();
    if (marks::FindMark(p, at.x(), at.y())) {
        const marks::MarkRecord mark = *p.marks.CurrentMark();
        p.pointer.MoveTo(ChartToScreen(p, chart::PositionToPixel(p, mark.Place())));
        const TextPair question =
            TextPair{"Vil du gi RutePunkt - ", "Do you want Route Point - "} + QString::number(number) +
            TextPair{" samme egenskaper som '", " to inherit the properties of '"} + (mark.Name + "'?");
        if (common::Ask(p, question) && route.HasPoint(number)) {
            route.routePoints[number] = routes::PointAt(mark.Place(), mark.Name, mark.Notes());
        }
    }
    chart::RedrawInFull(p);
}

}  // namespace zarvo::mouse
