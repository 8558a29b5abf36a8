// What the files of the chart view share among themselves about the view.
#pragma once

#include "program/chart/chart.h"

namespace zarvo::chart {

// The pixel whose position tells whether the view has moved.
inline constexpr QPoint kReferencePixel{0, 20};

// Stores what IsPositionInView needs: the view's edges and, in course-up, the circle round it.
void StoreViewBounds(Program& p);
void ComputePixelsPerMile(Program& p);
// Nothing where the chart has no position.
std::optional<Degrees> ViewCentre(const Program& p);
// Takes the position of the picture's centre as the centre of the next zoom.
bool TakeZoomCentre(Program& p);
// Draws the boat in her place: the middle, or where most is seen ahead, if the crew has chosen that and it
// `mayLookAhead`. False, and nothing is drawn, where the chart doesn't reach her.
bool ShowBoat(Program& p, bool mayLookAhead);

}  // namespace zarvo::chart
