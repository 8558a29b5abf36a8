// The marks that show which route point an edit is about.
#pragma once

#include <QPoint>

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// A red ring.
void HighlightRoutePoint(Program& p, QPoint at);
// Belongs above each picture: the carried point, ringed if it was picked up with a key, and its rubber
// band.
void DrawCarriedPoint(Program& p);

}  // namespace zarvo::routes
