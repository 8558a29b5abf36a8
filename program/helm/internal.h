// What the rooms of the common layer share among themselves.
#pragma once

#include "platform/ui/control.h"
#include "program/helm/helm.h"
#include "program/program.h"

namespace zarvo::helm {

void ConnectAnswerButtons(Program& p);
void ConnectInputBox(Program& p);
void ConnectMessagePanel(Program& p);
void ConnectWindowStates(Program& p);
void ConnectTaskSwitch(Program& p);
void ConnectDimmer(Program& p);
void ConnectFullChartView(Program& p);
void ConnectShortcuts(Program& p);
void ConnectInterruptions(Program& p);
void ConnectFunctionKeyBar(Program& p);
void ConnectQuickTools(Program& p);
// Switches between course up and north up, and renews the tool's caption.
void UseCourseUpTool(Program& p);
void ConnectToolTabs(Program& p);
void ConnectCloseButtons(Program& p);
void ConnectLabelButtons(Program& p);
void ConnectPanelHover(Program& p);

inline constexpr int kFunctionKeyCount = 12;

// A switch as the action of a table's row.
template <common::Switch which>
void Toggle(Program& p) {
    ActOnVirtualKey(p, which);
}

// Keeps the pointer above that line, and the other edges of its confinement.
void LimitPointerBelow(Program& p, int bottom);
// For a floating window that takes the keys: Esc still does what it does in the main window.
void ShareEscape(Program& p, Control& window);
// The full chart view, by the Space key.
void ParkPointer(Program& p);
bool CanParkPointer(Program& p);
// Whether the function keys are held back by a pop-up, a route draft or the GPS set-up.
bool SwitchesBlocked(const Program& p);
// Colours the scale preset with that index, and no other.
void MarkScalePreset(Program& p, int button);

// Sets gnMainAlpha and dims the screen to it.
void SetMainAlpha(Program& p, int alpha);

void ConnectPictureButtons(Program& p);

void ConnectChartKeys(Program& p);

// timer.cpp
void ConnectNavigationTimer(Program& p);

// update.cpp
/// Moves the simulated boat, keeps the chart following the own ship, and renews the displays.
void NavigationTick(Program& p);

// idle.cpp
/// Parks the pointer after a minute without input, and brings the boat back into view after five. True when it has
/// parked the pointer.
bool HandleIdleUser(Program& p);
void ReleaseEdgeCursor(Program& p);
void ShowTitleBar(Program& p);
void ConnectKeyHelp(Program& p);
void ConnectLabelPresses(Program& p);

}  // namespace zarvo::helm
