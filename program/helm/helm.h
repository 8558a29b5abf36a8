// The user's hand on the whole program: keys, Esc, the tools round the chart, the main window and the display's timer.
#pragma once

#include "program/common/common.h"

namespace zarvo {
class Program;
}

namespace zarvo::helm {

// Ends every mode, question and panel and returns to the plain chart.
void EscapeAll(Program& p);

// What function key F1 to F12 does.
void ButtonBarAction(Program& p, int number);

// The shortcut keys and what they do, for the key help.
std::vector<common::KeyHelpLine> KeyHelpLines();

// Turns a display switch, keeps its check box in step and redraws.
void ActOnVirtualKey(Program& p, common::Switch which);

// Puts the pointer and the focus on the park area, which begins the full chart view.
void FocusParkArea(Program& p);

// The full chart view with the pointer parked: what the tool strip's close button does.
void CloseToolStrip(Program& p);

// Registers the handlers of keys, questions, tool panels, close buttons and the main window.
void Connect(Program& p);
// Takes Alt+Tab from the desktop where it allows that, or gives it back.
void LockTaskSwitch(Program& p, bool locked);
void LayoutFunctionKeyBar(Program& p);
// Measures the screen. On one that the program can't run on, says so and returns false.
bool SetupScreenSize(Program& p);
void InitToolPanelStates(Program& p);
void SetToolPanelCaptions(Program& p);

}  // namespace zarvo::helm
