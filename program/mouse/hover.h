// The pointer over the chart with no button held.
#pragma once

#include <QPoint>
#include <optional>

namespace zarvo {
class Program;
}

namespace zarvo::mouse {

// Takes the hover highlights off the controls round the chart; for every move.
void RestSurroundings(Program& p);
// Closes the panels that the pointer has left. True when that took a redraw.
bool ClosePanelsLeftBehind(Program& p);
// The own ship's pixel, when the point lies within 24 pixels of it on both axes.
std::optional<QPoint> SnapToBoat(const Program& p, QPoint point);
// Notes what lies under the point, and shows it by the hand.
void FindObjectUnderPointer(Program& p, QPoint point);
// Menus, cursor, help, the windows that come back, and the read-out.
void Hover(Program& p, QPoint at, QPoint previous);
// Whether the pointer lies on the crossing of two search-and-rescue bearings; for every move.
bool FindBearingCrossing(Program& p, QPoint at);
// Distance, bearing and time from the boat, into the cursor-position panel if it is up.
void ShowCursorReadout(Program& p, QPoint at);

void OnChartFocus(Program& p);
void OnChartFocusLost(Program& p);
// The mode panel shows the pointer's position, or its note alone.
void ShowModePosition(Program& p, bool shown);

}  // namespace zarvo::mouse
