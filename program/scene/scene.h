// What is drawn on the chart, in which order, and which of it can be clicked.
#pragma once

#include <QPoint>
#include <optional>

namespace zarvo {
class Program;
}

namespace zarvo::scene {

// Redraws from the saved picture when it still holds, else through the engine.
void DrawTheChart(Program& p);

// A quick rebuild keeps the rows of marks, route points and man-overboard markers.
void BuildHitTable(Program& p, bool quick);

}  // namespace zarvo::scene
