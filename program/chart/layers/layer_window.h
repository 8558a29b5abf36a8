// What the layer-set buttons need of the layer-set window.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::chart {

// 1 to 5.
int CurrentLayerSet(const Program& p);
bool HasLayerFile(const Program& p);
// Gives the engine the current set as its file has it; the window closes and the chart is redrawn.
void ApplyLayerFile(Program& p);
// In the bottom left corner.
void ShowLayerWindow(Program& p);

}  // namespace zarvo::chart
