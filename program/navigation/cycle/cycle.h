// The steps of the display's cycle. Its timer ticks four times a second, and runs `NavigationTick` after each tick of
// the watch; in the simulator, on every fourth of its own.
#pragma once

#include "program/navigation/navigation.h"

namespace zarvo::navigation {

// simulator.cpp
/// Sails on the held course when `straight`, else along the route, which is reversed at its end.
void SimulatorStep(Program& p, bool straight);

// displays.cpp
void ShowTickClock(Program& p);
void RefreshRouteTimes(Program& p);
void RefreshNavigationDisplays(Program& p);
/// Renews the data boxes now, or when the menu that hides them has closed.
void RefreshDataBoxesWhenShown(Program& p);
void HideDataBox(Program& p, int index);
void PrepareChartPanels(Program& p);
void CloseIdleAisList(Program& p);
void RestackPanels(Program& p);
void RaiseDialogPanels(Program& p);

}  // namespace zarvo::navigation
