// The press on a route point: its menu, and in route mode moving it, deleting it, and adding one to the last.
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/gestures/gesture.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

void OfferPropertiesOfMark(Program& p, QPoint at) {
    if (!marks::FindMark(p, at.x(), at.y())) return;
    marks::RenewCurrentMark(p);
    const marks::MarkRecord mark = *p.marks.CurrentMark();
    p.pointer.MoveTo(ChartToScreen(p, chart::PositionToPixel(p, mark.Place())));
    const int& number = p.routes.selectedPoint;  // the simulator may turn the route round while the question is up
    const QString question =
        tr("Do you want Route Point - %1 to inherit the properties of '%2'?").arg(QString::number(number), mark.Name);
    if (common::Ask(p, question) && p.routes.HasPoint(number))
        p.routes.routePoints[number] = routes::PointAt(mark.Place(), mark.Name, mark.Notes());
}

class RoutePointDrag : public Gesture {
public:
    using Gesture::Gesture;

    bool Drag(QPoint at) override {
        p.holdTimer.Stop();
        if (!p.routes.pointGrabbed) Grab();
        if (!p.routes.pointGrabbed) return false;
        routes::DrawRouteRubberBand(p, at.x(), at.y(), p.routes.selectedPoint);
        chart::PanAtChartEdge(p);
        return false;
    }

    void Release(QPoint at) override {
        routes::State& route = p.routes;
        const int number = route.selectedPoint;
        if (!std::exchange(route.pointGrabbed, false) || !route.HasPoint(number)) return;
        const bool moved = p.mouse.HasMoved(at);
        if (added_ && !moved) {
            Abandon();
            return chart::RedrawInFull(p);
        }
        if (moved) routes::LetGoOfRoutePoint(p, chart::PixelToPosition(p, at));
        route.DropPoint();
        p.chart.InvalidatePicture();
        OfferPropertiesOfMark(p, at);
        chart::RedrawInFull(p);
    }

    void Abandon() override {
        const routes::State& route = p.routes;
        if (added_ || (route.pointIsNew && !route.pickedUpWithKey)) p.routes.Remove(route.selectedPoint);
        p.routes.DropPoint();
    }

private:
    void Grab() {
        const int count = p.routes.pointCount;
        const QPoint point = p.mouse.pressPoint;
        routes::EditRouteAt(p, point.x(), point.y(), routes::EditButton::Left);
        added_ = p.routes.pointCount > count;
    }

    bool added_ = false;  // by a drag from the last point
};

}  // namespace

bool OpenRoutePointMenu(Program& p, int number, QPoint at) {
    if (!p.routes.HasPoint(number) || !p.routes.showLine || p.marks.mobActive || p.routes.draftedFromTrack)
        return false;
    p.routes.selectedPoint = number;
    menu::OpenPopupMenu(p, menu::MenuState::RoutePointPopup, at + kPopUpFromPoint);
    return true;
}

bool DeleteRoutePointAt(Program& p, QPoint at) {
    return routes::FindRoutePoint(p, at) != 0 &&
           routes::EditRouteAt(p, at.x(), at.y(), routes::EditButton::Right).found;
}

// A press on a leg puts a point there, and a point that was put there with a key is still carried.
std::shared_ptr<Gesture> PressOnRoute(Program& p, MouseButton button) {
    const QPoint at = p.mouse.pressPoint;
    if (button != MouseButton::Left || !p.routes.routeMode || !p.routes.showLine) return nullptr;
    if (!p.routes.pointGrabbed && routes::FindRoutePoint(p, at) == 0 &&
        !routes::EditRouteAt(p, at.x(), at.y(), routes::EditButton::Left).inserted) {
        return nullptr;
    }
    return std::make_shared<RoutePointDrag>(p, button);
}

}  // namespace zarvo::mouse
