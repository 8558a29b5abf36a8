// The handlers of the chart's own buttons and windows, each file's registered by one function.
#pragma once

#include <functional>

#include "platform/core/types.h"
#include "platform/ui/control_id.h"

namespace zarvo {
class Program;
}

namespace zarvo::chart {

inline constexpr Colour kChosenColour = colours::kLightOrange;

void ConnectIconMenu(Program& p);
void ConnectMagnifier(Program& p);
void ConnectDisplayOptions(Program& p);
void ConnectLayerButtons(Program& p);
void ConnectLayerWindow(Program& p);
void ConnectChartChoice(Program& p);

// Makes an action the click of an icon-menu button. It runs with the navigation timer stopped and
// the zoom centre taken; when it gives true, the steps that follow every change of view run too.
void OnIconPress(Program& p, ControlId button, std::function<bool()> action);
// The same, for a button that is lit while it has the focus.
void OnViewPress(Program& p, ControlId button, std::function<bool()> action);

}  // namespace zarvo::chart
