// Mouse and touch on the chart: press, drag, hold, release and hover, in every mouse mode.
#pragma once

#include <QPoint>

#include "program/model/mouse/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::mouse {

void Connect(Program& p);

// The chart and the boat move on while the pointer rests on the open chart. The reading of a dragged line stays.
void RenewCursorReadout(Program& p, QPoint at);

// Asks, and moves the boat there unless a GPS has come back meanwhile.
void OfferToMoveBoat(Program& p, QPoint pixel, Colour ring = colours::kRed);

// While the chart waits to be told where the boat or its anchor is, does what a click there does; otherwise false.
bool ChoosePlace(Program& p, QPoint pixel);

// Opens the mark editor for a new mark; a pixel near an edge is first brought to the centre.
void NewWaypointAt(Program& p, QPoint pixel);

// The help and the info boxes of the chart object under the pointer, whose hover flags are set already.
void ShowChartMouseHelp(Program& p, QPoint at);

// Closes menus, tool panels and information panels, for the full chart view.
void ClearChartArea(Program& p);

}  // namespace zarvo::mouse
