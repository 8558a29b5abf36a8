// The press on the open chart, or on what only answers a click there: the left button pans.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/mouse/gestures/gesture.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

using chart::HitType;

constexpr int kClickInWaypointMode = 10;  // pixels between press and release

void AddFirstRoutePoint(Program& p, QPoint at) {
    routes::AddRoutePoint(p, at.x(), at.y());
    p.routes.SetNext(1);
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
}

class OpenChart : public Gesture {
public:
    using Gesture::Gesture;

    // The chart is not drawn anew until the release: its saved picture goes with the hand, and what moves is on top.
    bool Drag(QPoint at) override {
        if (button != MouseButton::Left && !p.navigation.placingBoat) return false;
        p.holdTimer.Stop();
        ShiftTo(at);
        chart::DrawTheChart(p);
        return false;
    }

    void Release(QPoint at) override {
        if (hand_) {
            if (!StillClicks(at)) return EndPan(at);
            Abandon();
            chart::DrawTheChart(p);
        }
        if (p.navigation.placingBoat)
            ChooseBoatPlace(p, at, button);
        else if (p.marks.waypointMode)
            ClickInWaypointMode(at);
        else if (IsOnVessel())
            ClickVessel(p, p.mouse.objectUnder->number, button);
        else if (button == MouseButton::Left)
            ClickLeft(at);
        else if (button == MouseButton::Right && MenusAreOn())
            OpenIconMenu(p, at);
    }

    void Abandon() override { chart::TheEngine(p).SetShift({}); }

private:
    bool MenusAreOn() const {
        return p.routes.routeMode || !common::AnyVisible(p, {ctl::ModePanel, ctl::DataBoxEditor});
    }
    bool IsOnVessel() const {
        const bool beginsRoute = p.routes.routeMode && p.routes.pointCount == 0 && button == MouseButton::Left;
        if (p.navigation.placingBoat || p.marks.waypointMode || beginsRoute) return false;
        return IsFullScreen(p) && p.mouse.IsOver(HitType::AisTarget) &&
               !(p.mouse.overBoat && button == MouseButton::Left);
    }

    // A vessel allows for more than a slip.
    bool StillClicks(QPoint at) const {
        return IsOnVessel() && chart::FindHitBox(p, HitType::AisTarget, at) == p.mouse.objectUnder->number;
    }

    // From where the hand was last, as a command may have set the view meanwhile.
    void ShiftTo(QPoint at) {
        chart::Engine& engine = chart::TheEngine(p);
        engine.SetShift(engine.Shift() + at - hand_.value_or(p.mouse.gestureStart));
        hand_ = at;
    }

    void EndPan(QPoint at) {
        ShiftTo(at);
        const QSize size = chart::ChartSize(p);
        const QPoint middle(text::RoundToInt(size.width() / 2.0), text::RoundToInt(size.height() / 2.0));
        chart::TheEngine(p).CentreOnPixel(middle);
        // Before the drawing, so that the saved picture is that of the view which stays.
        if (!p.marks.waypointMode) chart::ReapplyViewScale(p);
        chart::DrawTheChart(p);
    }

    void ClickInWaypointMode(QPoint at) {
        if (p.mouse.HasMoved(at, kClickInWaypointMode) || marks::IsMarkPanelOpen(p)) return;
        if (button == MouseButton::Left)
            NewWaypointAt(p, at);
        else if (button == MouseButton::Right)
            OpenIconMenu(p, at);
    }

    void ClickLeft(QPoint at) {
        const State& over = p.mouse;
        if (p.routes.routeMode) {
            if (p.routes.pointCount == 0) return AddFirstRoutePoint(p, at);
        } else if (MenusAreOn()) {
            if (over.overBoat) return OpenBoatMenu(p);
            if (over.IsOver(HitType::RoutePoint) && OpenRoutePointMenu(p, over.objectUnder->number, at)) return;
            if (over.IsOver(HitType::Mark)) return OpenMarkMenu(p);
        }
        // A click that misses the layer editor must not cost what has been ticked there.
        const bool editsLayers = p.ui[ctl::FormLayersOnOff::Window].Visible();
        if (IsFullScreen(p) && over.IsOver(HitType::AisTrackEnd)) {
            OfferToHideAisTrack(p);
        } else if (chart::TheEngine(p).HasChart() && !editsLayers) {
            common::CloseInformationWindows(p);
            common::ReturnMessage(p);
            p.ui[ctl::FunctionKeyBar].Hide();
        }
    }

    std::optional<QPoint> hand_;  // once it has dragged the chart
};

}  // namespace

std::shared_ptr<Gesture> PressOnOpenChart(Program& p, MouseButton button) {
    return std::make_shared<OpenChart>(p, button);
}

}  // namespace zarvo::mouse
