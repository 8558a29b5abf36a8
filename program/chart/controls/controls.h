// The handlers of the chart's own buttons and windows, each file's registered by one function.
#pragma once

#include "platform/core/types.h"

namespace zarvo {
class Program;
}

namespace zarvo::chart {

inline constexpr Colour kChosenColour = colours::kLightOrange;

void ConnectViewButtons(Program& p);
void ConnectNorthIndicator(Program& p);
void ConnectMagnifier(Program& p);
void ConnectDisplayOptions(Program& p);
void ConnectLayerButtons(Program& p);
void ConnectLayerWindow(Program& p);
void ConnectChartChoice(Program& p);

}  // namespace zarvo::chart
