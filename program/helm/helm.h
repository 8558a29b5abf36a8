// The user's hand on the whole program: keys, Esc, the tools round the chart, the main window and the display's timer.
#pragma once

#include "program/common/common.h"

namespace zarvo {
class Program;
}

namespace zarvo::helm {

void Connect(Program& p);

// ---- For the start and the shutdown

// Measures the screen. On one that the program can't run on, says so and returns false.
bool PrepareScreen(Program& p);
// Places what depends on the measured screen.
void LayOutScreen(Program& p);
// On top of that: the chart has the whole width.
void LayOutForSarMode(Program& p);
// Takes Alt+Tab from the desktop where it allows that, or gives it back.
void LockTaskSwitch(Program& p, bool locked);

// ---- For the rooms below, through Upstairs

// Ends every mode, question and panel and returns to the plain chart.
void EscapeAll(Program& p);
// Turns a display switch, keeps its check box in step and redraws.
void ToggleSwitch(Program& p, common::Switch which);

}  // namespace zarvo::helm
