// What the layer-set buttons need of the layer-set window.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::chart {

// 1 to 5.
int CurrentLayerSet(const Program& p);
// At the start: what the engine shows now is what a set without a file shows.
void NoteFreshLayers(Program& p);
enum class Chosen { Anew, Again };
// Gives the engine the current set; the window closes and the chart is redrawn. A set without a file that is chosen
// again leaves what the function keys have switched as it is.
void ApplyLayerSet(Program& p, Chosen chosen = Chosen::Anew);
// In the bottom left corner.
void ShowLayerWindow(Program& p);

}  // namespace zarvo::chart
