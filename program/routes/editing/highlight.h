// The marks that show which route point an edit is about. They last until the chart is redrawn.
#pragma once

#include <QPoint>

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// A red ring.
void HighlightRoutePoint(Program& p, QPoint at);
// The ring with the point's number in it.
void MarkPickedPoint(Program& p, QPoint at, int number);

}  // namespace zarvo::routes
