// The steps of the display's cycle. Its timer ticks four times a second, and runs `NavigationTick` after each tick of
// the watch; in the simulator, on every fourth of its own.
#pragma once

#include "program/navigation/navigation.h"

namespace zarvo::navigation {

// timer.cpp
void ConnectNavigationTimer(Program& p);

// update.cpp
/// Moves the simulated boat, keeps the chart following the own ship, and renews the displays.
void NavigationTick(Program& p);

// simulator.cpp
/// Sails on the held course when `straight`, else along the route, which is reversed at its end.
void SimulatorStep(Program& p, bool straight);

// idle.cpp
/// Parks the pointer after a minute without input, and brings the boat back into view after five. True when it has
/// parked the pointer.
bool HandleIdleUser(Program& p);
void ReleaseEdgeCursor(Program& p);
void ShowTitleBar(Program& p);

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
