// What is drawn on the chart, in which order, and which of it can be clicked.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::scene {

// Places all that stands on and round the chart, from what is visible now.
void SettleLayout(Program& p);

// Redraws from the saved picture when it still holds, else through the engine. Rooms call chart::DrawTheChart.
void DrawTheChart(Program& p);

// Notes where the objects that can be clicked are drawn. A quick rebuild keeps the rows of marks, route points and
// man-overboard markers.
void BuildHitTable(Program& p, bool quick);

}  // namespace zarvo::scene
