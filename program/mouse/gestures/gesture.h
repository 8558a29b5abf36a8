// What a press on the chart has begun, from there to the release. Each kind has a file, with what a click does there.
#pragma once

#include <QPoint>
#include <memory>

#include "platform/ui/input.h"
#include "program/model/mouse/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::mouse {

class Gesture {
public:
    Gesture(Program& program, MouseButton held) : p(program), button(held) {}
    virtual ~Gesture() = default;

    // The hand has moved by more than a slip. True when the cursor panel now tells of a line.
    virtual bool Drag(QPoint) { return false; }
    // Puts its line on a new picture, as it was drawn for the hand at that point.
    virtual void Draw(QPoint) {}
    virtual void Release(QPoint at) = 0;
    // In place of the release: takes back what it has changed.
    virtual void Abandon() {}

protected:
    Program& p;
    const MouseButton button;
};

// The gesture of a press at the noted point, or null where it is none of this kind. The open chart takes every press.
std::shared_ptr<Gesture> PressOnBoat(Program& p, MouseButton button);
std::shared_ptr<Gesture> PressOnRoute(Program& p, MouseButton button);
std::shared_ptr<Gesture> PressOnMark(Program& p, MouseButton button);
std::shared_ptr<Gesture> PressForBearing(Program& p, MouseButton button);
std::shared_ptr<Gesture> PressOnOpenChart(Program& p, MouseButton button);

// The hold zoom takes the place of the gesture, except from far out.
void ZoomByHold(Program& p, std::shared_ptr<Gesture>& gesture);

}  // namespace zarvo::mouse
