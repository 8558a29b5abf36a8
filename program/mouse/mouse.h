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

// The own ship's pixel, when the point lies within 24 pixels of it on both axes.
std::optional<QPoint> SnapToBoat(Program& p, QPoint point);
// Sets the gbOver... flags and the hand cursor for what lies under the point.
void FindObjectUnderPointer(Program& p, QPoint point);

// The actions at a point of the chart.
void ShowInfoAtPressPoint(Program& p);
bool OfferNewWaypoint(Program& p);
// Opens the mark editor for a new mark; a pixel near an edge is first brought to the centre.
void NewWaypointAt(Program& p, QPoint pixel);

/// The help and the info boxes of the chart object under the pointer, whose hover flags are set already.
void ShowChartMouseHelp(Program& p, QPoint at);

// Closes menus, tool panels and information panels, for the full chart view.
void ClearChartArea(Program& p);

}  // namespace zarvo::mouse
