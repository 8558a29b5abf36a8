#include "program/mouse/mouse.h"

#include "program/common/layout/layout.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/mouse/chart_pointer.h"
#include "program/mouse/hover.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

constexpr int kBoatReach = 24;

void ConnectCursorPanel(Program& p) {
    const auto giveWay = [&p](const PointerState&) {
        if (p.ui[ctl::DataBoxColumn].Visible()) common::HideMousePanel(p);
    };
    p.ui[ctl::CursorPositionPanel].OnMouseMove(giveWay);
    for (Control* label : p.ui.Elements(ctl::CursorLabels)) label->OnMouseMove(giveWay);
}

}  // namespace

QPoint ChartToScreen(const Program& p, QPoint pixel) { return p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + pixel; }

void RenewCursorReadout(Program& p, QPoint at) { p.Local<ChartPointer>().RenewReadout(at); }

void OpenIconMenu(Program& p, QPoint at) {
    if (IsFullScreen(p)) menu::ShowIconMenuAt(p, at.x(), at.y());
}

std::optional<QPoint> SnapToBoat(const Program& p, QPoint point) {
    const QPoint boat(p.chart.boatScreenX, p.chart.boatScreenY);
    if (!common::IsWithin(point, boat, kBoatReach)) return std::nullopt;
    return boat;
}

void Connect(Program& p) {
    p.ui[ctl::ChartPicture]
        .OnMouseDown([&p](const PointerState& pointer) { p.Local<ChartPointer>().Press(pointer); })
        .OnMouseMove([&p](const PointerState& pointer) { p.Local<ChartPointer>().Move(pointer); })
        .OnPressEnd([&p](const PointerState& pointer) { p.Local<ChartPointer>().Release(pointer); })
        .OnGotFocus([&p] { OnChartFocus(p); })
        .OnLostFocus([&p] { OnChartFocusLost(p); });
    p.holdTimer.OnTick([&p] { p.Local<ChartPointer>().HoldTick(); });
    ConnectCursorPanel(p);
    ConnectPointActions(p);
    ConnectAisTrackButton(p);
    p.ui[ctl::RightClickButton].OnClick([&p] { common::SetTouchRightButton(p, !p.mouse.touchCountsAsRight); });
    p.ui[ctl::RightClickButton].OnGotFocus([&p] {
        p.ui[ctl::SettingsHelpText].SetCaption("");
        common::HideMousePanel(p);
    });
}

}  // namespace zarvo::mouse
