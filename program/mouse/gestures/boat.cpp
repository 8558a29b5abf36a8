// The press on the own boat: its menu, and the line of a go-to.
#include "program/chart/chart.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/mouse/gestures/gesture.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

constexpr int kClickOnBoat = 12, kLeastForLine = 50, kLeastGoTo = 100;  // pixels between press and release

class LineFromBoat : public Gesture {
public:
    using Gesture::Gesture;

    bool Drag(QPoint at) override {
        chart::PanAtChartEdge(p);
        help::ShowMouseHelp(p, tr("Create Goto"), tr("Drag mouse to where you want to go and release button"));
        Draw(at);
        return p.mouse.HasMoved(at, kLeastForLine);
    }

    void Draw(QPoint at) override {
        if (!p.mouse.HasMoved(at, kLeastForLine)) return;
        instruments::DrawBearingLine(p, chart::PositionToPixel(p, p.mouse.pressPlace), at, colours::kBlue, false);
    }

    void Release(QPoint at) override {
        p.mouse.overBoat = false;
        if (!p.mouse.HasMoved(at, kClickOnBoat))
            OpenBoatMenu(p);
        else if (p.mouse.HasMoved(at, kLeastGoTo) && IsFullScreen(p))
            routes::GoToPoint(p, at);
        chart::DrawTheChart(p);
    }
};

}  // namespace

void OpenBoatMenu(Program& p) {
    if (p.shell.searchAndRescueOn)
        menu::DoCommand(p, menu::Command::MoveBoat);
    else
        menu::OpenPopupMenu(p, menu::MenuState::BoatPopup, p.mouse.pressPoint);
}

std::shared_ptr<Gesture> PressOnBoat(Program& p, MouseButton button) {
    if (p.navigation.placingBoat) return PressOnOpenChart(p, button);
    if (!p.mouse.overBoat || button != MouseButton::Left || p.routes.routeMode || p.shell.searchAndRescueOn ||
        p.marks.mobActive) {
        return nullptr;
    }
    return std::make_shared<LineFromBoat>(p, button);
}

}  // namespace zarvo::mouse
