// The steps of the redraw that have files of their own.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::scene {

// Asks for a full redraw when what the man-overboard display shows has changed.
void WatchMobDisplay(Program& p);
// The way to where the person should be, with its labels.
void DrawMobDisplay(Program& p);

// The info panel of the mark or route point under the pointer.
void ShowHoveredObjectInfo(Program& p);
// In search-and-rescue mode the mark under the pointer is labelled on the chart.
void LabelHoveredMark(Program& p);

}  // namespace zarvo::scene
