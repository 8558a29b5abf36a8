// The presses on the chart. A press begins a gesture, and the view stands under it; every way out of that ends in
// Finish, also Esc, another button and a lost pointer.
// A press that was refused, or has done its work, begins none: its moves and its release mean nothing.
#pragma once

#include "platform/ui/waiter.h"
#include "program/mouse/gestures/gesture.h"

namespace zarvo::mouse {

class ChartPointer {
public:
    explicit ChartPointer(Program& program);

    void Press(const PointerState& pointer);
    void Move(const PointerState& pointer);
    void RenewReadout(QPoint at);
    void HoldTick();
    void Release(const PointerState& pointer);

private:
    bool IsBlocked(MouseButton button) const;
    void NotePress(QPoint at);
    void NoteMove(QPoint at);
    void StartHold();
    void EndForgotten();
    void Abandon();
    void Finish();

    Program& p;
    State& state;
    std::shared_ptr<Gesture> gesture_;  // a question may end it while its own handler runs
    std::shared_ptr<void> claim_;       // on the chart's view
    Timer restTimer_;                   // since the press has last moved
    QPoint lastDrag_;                   // where it was then
    MouseButton button_ = MouseButton::None;
    bool dragged_ = false;    // by more than a slip, if only for a moment
    bool readsLine_ = false;  // the cursor panel tells of a line, until the pointer moves
    QPoint lastMove_;
};

}  // namespace zarvo::mouse
