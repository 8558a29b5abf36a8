// What the files of the helm share among themselves.
#pragma once

#include "platform/ui/control.h"
#include "program/helm/helm.h"
#include "program/program.h"

namespace zarvo::helm {

void ConnectAnswerButtons(Program& p);
void ConnectMessagePanel(Program& p);
void ConnectWindowStates(Program& p);
void ConnectTaskSwitch(Program& p);
void ConnectDimmer(Program& p);
void ConnectFullChartView(Program& p);
void ConnectShortcuts(Program& p);
void ConnectInterruptions(Program& p);
void ConnectFunctionKeyBar(Program& p);
void ConnectQuickTools(Program& p);
// Until the mouse moves, the help would still tell of what was there before.
void ShowHelpUnderPointer(Program& p);
// Switches between course up and north up, and renews the tool's caption.
void UseCourseUpTool(Program& p);
// Shows all tools as their switches stand. Keys, menus and settings work the same switches.
void RestQuickTools(Program& p);
void ConnectToolStrip(Program& p);
void ConnectTopStrip(Program& p);
void ConnectControlKinds(Program& p);
void ConnectModeKeys(Program& p);
void ConnectNavigationTimer(Program& p);
void ConnectKeyHelp(Program& p);

// ---- keys/

inline constexpr int kFunctionKeyCount = 12;

// A switch as the action of a table's row.
template <common::Switch which>
void Toggle(Program& p) {
    ToggleSwitch(p, which);
}

struct KeyHelpLine {
    QString keys;  // "Shift+B"
    QString action;
};

// What function key F1 to F12 does.
void ActOnFunctionKey(Program& p, int number);
// The shortcut keys and what they do, for the key help.
std::vector<KeyHelpLine> KeyHelpLines();
// Whether the function keys are held back by a pop-up, a route draft or the GPS set-up.
bool SwitchesBlocked(const Program& p);

// ---- tools/

// Colours the scale preset with that index, and no other.
void MarkScalePreset(Program& p, int button);

// ---- window/

// Puts the pointer and the focus on the park area, which begins the full chart view.
void FocusParkArea(Program& p);
// The full chart view with the pointer parked: what the tool strip's close button does.
void CloseToolStrip(Program& p);
// The full chart view, by the Space key.
void ParkPointer(Program& p);
bool CanParkPointer(const Program& p);
// Whether the screen still has the size that was measured.
bool IsScreenMeasured(const Program& p);
void MeasureScreen(Program& p);
// Measures and lays out again when the screen has changed since.
void FollowScreen(Program& p);
void LayoutFunctionKeyBar(Program& p);
// Sets mainAlpha and dims the screen to it.
void SetMainAlpha(Program& p, int alpha);

// ---- display/

// Moves the simulated boat, keeps the chart following the own ship, and renews the displays.
void NavigationTick(Program& p);
// Those at the pointer and of the tool strip may lie over what stands in red. A finger never leaves them.
void CloseMenus(Program& p);
// After a minute without input, whatever else keeps the screen awake.
void CloseIdleMenus(Program& p);
// Parks the pointer after a minute without input. True when it has.
bool HandleIdleUser(Program& p);
void ShowTitleBar(Program& p);
void PrepareCanvas(Program& p);
// Closes the AIS watch panel when it has lost its target.
void CloseIdleAisList(Program& p);
void KeepPanels(Program& p);

}  // namespace zarvo::helm
