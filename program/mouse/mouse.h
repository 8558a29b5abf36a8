// Mouse and touch on the chart: press, drag, hold, release and hover, in every mouse mode.
#pragma once

#include <QPoint>
#include <optional>

#include "program/mouse/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::mouse {

void Connect(Program& p);

void SetMouseMode(Program& p, MouseMode mode);
// Presses the touch screen's "RIGHT" button in, or releases it.
void SetTouchRightButton(Program& p, bool in);
// The point of the last press on the chart.
QPoint PressPoint(Program& p);
void SetPressPoint(Program& p, QPoint point);
// The own ship's pixel, when the point lies within 24 pixels of it on both axes.
std::optional<QPoint> SnapToBoat(Program& p, QPoint point);
// Sets the gbOver... flags and the hand cursor for what lies under the point.
void FindObjectUnderPointer(Program& p, QPoint point);

// Takes the hover highlight off the labels of the top strip, and folds the logbook menu.
void RestTopStrip(Program& p);

// Acts as a release of the right button at the point, in the present mouse mode.
void RightReleaseAt(Program& p, QPoint point);

// A press on a mark-type icon or on the data boxes' title: held for a second, it asks for a new
// name. The release ends the hold.
void StartMarkTypeHold(Program& p);
void StartFrameSetHold(Program& p);
void EndRenameHold(Program& p);

}  // namespace zarvo::mouse
