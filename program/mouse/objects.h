// What a release does to the things on the chart. Points are pixels of the chart picture.
#pragma once

#include <QPoint>

#include "platform/ui/input.h"

namespace zarvo {
class Program;
}

namespace zarvo::mouse {

// In full screen only.
void OpenIconMenu(Program& p, QPoint at);

// placing.cpp
void ReleaseToPlaceBoat(Program& p, QPoint at, MouseButton button);
// False for a drag that began on open chart.
bool ReleaseInWaypointMode(Program& p, QPoint at, MouseButton button);
void DropRoutePoint(Program& p, QPoint at);

// bearings.cpp
void ReleaseWithBearingTool(Program& p, QPoint at);
void RemoveBearingAt(Program& p, QPoint at);

// ais_targets.cpp
void ReleaseOnAisTarget(Program& p, int mmsi, QPoint at, MouseButton button);
void OfferToHideAisTrack(Program& p);
void ConnectAisTrackButton(Program& p);

// point_actions.cpp
// What the chart knows about the place of the last press.
void ShowInfoAtPressPoint(Program& p);
void ConnectPointActions(Program& p);

}  // namespace zarvo::mouse
