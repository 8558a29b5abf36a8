// One gesture on the chart, from the press over its moves and its hold to the release.
//
// The press (press.cpp) holds the picture and chooses the mouse mode; moves (drag.cpp) and the hold timer (hold.cpp)
// act by that mode; the release (release.cpp) does what the gesture meant and hands the modes' own work to objects.h.
// Every way out ends in Finish, also Esc and a lost pointer, and Finish lets the picture go on.
// A press that was refused, or has done its work, is no gesture: its moves and its release mean nothing.
#pragma once

#include <QPoint>
#include <optional>

#include "platform/ui/input.h"
#include "program/common/layout/layout.h"
#include "program/model/chart/state.h"
#include "program/mouse/mouse.h"

namespace zarvo::mouse {

// The cross bearings are the pairs of points (0, 1), (2, 3) and (4, 5).
inline constexpr int kEndOfFirstCross = 1, kEndOfSecondCross = 3, kEndOfThirdCross = 5;

class Gesture {
public:
    explicit Gesture(Program& program);

    void Press(const PointerState& pointer);
    void Move(const PointerState& pointer);
    void RenewReadout(QPoint at);
    void HoldTick();
    void Release(const PointerState& pointer);

private:
    // What the hold zoom must put back.
    struct HoldZoom {
        Position centre;
        double range = 0;
        bool zoomsOut = false;  // and has no use for the magnifier
    };

    // press.cpp
    bool MoveAnchor(QPoint at);
    bool IsBlocked(MouseButton button) const;
    bool UnderWay() const { return pressButton_ != MouseButton::None; }
    void Begin(QPoint at, MouseButton button);
    void RecordPress(QPoint at, MouseButton button);
    void SnapPressTo(Position place);
    void StartChartHold(QPoint at);
    bool PressInNormalMode(QPoint at, MouseButton button);
    bool PressOnRoute(QPoint at, MouseButton button);
    void PressWithBearingTool(QPoint at);
    void PressOnOpenChartWithBearings(QPoint at);

    // drag.cpp
    void FollowWithMagnifier(QPoint at, MouseButton button);
    void DrawLine(QPoint from, QPoint to, Colour colour, bool withCircle);
    bool DragFromBoat(QPoint at);
    void DragByMode(QPoint at, MouseButton button);
    void DragRoutePoint(QPoint at);
    void DragBearing(QPoint at);
    void PanStep(QPoint at);

    // hold.cpp
    void ShowInfoByHold();
    void StartHoldZoom();
    void EndHoldZoom();

    // release.cpp
    void ActOnRelease(QPoint at, MouseButton button);
    void ReleaseFromBoat(QPoint at, MouseButton button);
    bool OpenPopUp(QPoint at, MouseButton button);
    void ReleaseByMode(QPoint at, MouseButton button);
    bool IsPanning() const;
    void EndPan(QPoint at);
    void Abandon();
    void Finish();

    Program& p;
    State& state;
    MouseButton pressButton_ = MouseButton::None;  // of the gesture under way
    bool dragged_ = false;                         // by more than a slip, if only for a moment
    bool opensNoMenu_ = false;                     // the press or a drag belongs to the bearings
    bool picksRoutePoint_ = false;                 // once it is dragged
    bool addedRoutePoint_ = false;                 // a drag from the last point
    bool readsLine_ = false;                       // the cursor panel tells of a line, until the pointer moves
    bool addedBearingPoint_ = false;
    bool offBearingChain_ = false;
    std::optional<QPoint> panAnchor_;
    QPoint lastMove_;
    HoldZoom zoom_;
};

using chart::kChartView;
using common::IsFullScreen;
QPoint ChartToScreen(Program& p, QPoint pixel);
void RestoreCornersAndTopStrip(Program& p);

}  // namespace zarvo::mouse
