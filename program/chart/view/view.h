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
std::optional<Degrees> ViewCentre(Program& p);
// Takes the position of the picture's centre as the centre of the next zoom.
bool TakeZoomCentre(Program& p);
// Not in a man-overboard search: the person lies behind the boat.
bool LooksAhead(const Program& p);
// The centre that shows the boat at its point for the view ahead. The engine's view must be
// centred on the boat.
Position ViewAheadCentre(Program& p);
// Centres the engine's view on the boat without drawing; false when it refuses.
bool AimAtBoat(Program& p);

}  // namespace zarvo::chart
