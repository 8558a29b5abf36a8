// What the rooms of the common layer share among themselves.
#pragma once

#include "platform/ui/control.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::common {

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
void ConnectToolTabs(Program& p);
void ConnectFloatingMenus(Program& p);
void ConnectCloseButtons(Program& p);
void ConnectLabelButtons(Program& p);
void ConnectMenuPanel(Program& p);
void ConnectPanelHover(Program& p);

// A handler for events whose place and button don't matter.
template <class Action>
Control::MouseHandler AnyMouse(Action action) {
    return [action](const PointerState&) { action(); };
}
template <class Action>
Control::MouseHandler RightButton(Action action) {
    return [action](const PointerState& pointer) {
        if (pointer.Right()) action();
    };
}

inline constexpr int kFunctionKeyCount = 12;

// A switch as the action of a table's row.
template <Switch which>
void Toggle(Program& p) {
    ActOnVirtualKey(p, which);
}

// The key that answers yes.
inline char YesLetter(const Program& p) { return p.ui.GetLanguage() == Language::Norwegian ? 'J' : 'Y'; }

// If one of these label buttons is lit, all get their resting look.
void RestLabels(Program& p, std::initializer_list<ControlId> labels);

// Whether a question was answered so lately that the next dialog takes its place.
bool FollowsQuestion(const Program& p);

// Keeps the pointer above that line, and the other edges of its confinement.
void LimitPointerBelow(Program& p, int bottom);
// Where the chart ends when no side panel is open.
int ChartRightEdge(Program& p);
// Gives the cursor panel and the VMG panel their place at the foot of the column.
void FitMousePanelToColumn(Program& p);
void PlaceRightHotSpot(Program& p);
// Puts the mode panel over the data boxes, with its badge beside it.
void PlaceModePanel(Program& p);
// For a floating window that takes the keys: Esc still does what it does in the main window.
void ShareEscape(Program& p, Control& window);
void CloseFloatingMenus(Program& p);
// The full chart view, by the Space key.
void ParkPointer(Program& p);
bool CanParkPointer(Program& p);
// Whether the function keys are held back by a pop-up, a route draft or the GPS set-up.
bool SwitchesBlocked(const Program& p);
void PlaceTutorialAtEdge(Program& p);
// Colours the scale preset with that index, and no other.
void MarkScalePreset(Program& p, int button);

}  // namespace zarvo::common
