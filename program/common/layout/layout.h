// Where the panels round and on the chart stand, which of them show, and which are put aside for a while.
#pragma once

#include <QPoint>
#include <QRect>
#include <initializer_list>

#include "platform/core/types.h"
#include "platform/ui/control_id.h"
#include "program/common/layout/measures.h"
#include "program/model/common/state.h"

namespace zarvo {
class Control;
class Program;
}  // namespace zarvo

namespace zarvo::common {

// ---- The window and the pointer

bool IsFullScreen(const Program& p);
// Moves the pointer sideways to x, or to just left of the data-box column.
void MovePointerToColumn(Program& p, int x);
void PointBesideColumn(Program& p);

// ---- What is open over the chart, and the room that it leaves

bool AnyVisible(const Program& p, std::initializer_list<ControlId> ids);
// The top of the bottom row of panels, in a window of any size.
int BottomRowTop(const Program& p);
// Where the chart ends when no side panel is open.
int ChartRightEdge(const Program& p);
// Centres a floating window on a point of the chart, clear of the edges and the data boxes.
void PlaceFloatingWindow(Program& p, ControlId window, QPoint point);
// Whether a chart point is too near an edge for the mark editor to open beside it.
bool PointNearScreenEdge(const Program& p, QPoint point);

// ---- The data-box column

// The menu and its file list stand over the data boxes; a pop-up menu opens at what was clicked.
bool IsMenuInColumn(const Program& p);

// Its foot: the cursor panel, or else the depth warning, or else VMG. The warning is small while it has to stand above
// the cursor panel, or on the chart because something else has the column.
void PlaceColumnFoot(Program& p);
void ShowCursorPanel(Program& p, bool shown);
// The pointer has left the chart: the cursor panel gives way to what it covered.
void HideMousePanel(Program& p);
// The pointer is on a panel: the mouse-position panel and the info panel give way.
void MakeWayForPanel(Program& p);

// ---- The strips and buttons round the chart

void PlaceMoveBoatButton(Program& p, MoveBoatButton place);
void UnfoldLogbookMenu(Program& p);
void FoldLogbookMenu(Program& p);
// Shows "Stop DR ?" in dead reckoning, else "Use DR ?", in the GPS-check frame.
void ShowModeSwitch(Program& p, bool deadReckoning);
// While the menu or a mode has the place of the data boxes, it waits for them to come back.
void ShowDeadReckoningPanelIfOn(Program& p);
void ShowNoStationsNoticeIfDue(Program& p);
// Puts the touch-screen RIGHT button at the middle of the chart's height.
void CentreRightButton(Program& p);
// Moves the touch-screen RIGHT button above the middle, as the full-width chart has it.
void RaiseRightButton(Program& p);
// Presses the touch screen's "RIGHT" button in, or releases it.
void SetTouchRightButton(Program& p, bool in);

// ---- On the chart

// The texts on the chart picture, while the start has not drawn a chart yet.
inline constexpr int kStartTextLeft = 70, kStartTextTop = 70;
inline constexpr double kStartTextPoints = 18;
inline constexpr Colour kStartTextColour = colours::kLightGrey;

// The progress bar on the chart: shown one step wide, widened step by step, hidden.
void StartProgressBar(Program& p, int steps);
void StepProgressBar(Program& p);
void HideProgressBar(Program& p);

// ---- Closing panels, putting them aside and bringing them back

// What else than a view of the whole chart, or a mode of it, a control is put aside for.
enum AsideFor : int { kSidePanel = 1, kNormalWindow, kGpsSetup, kManOverboard, kAnchorSetup };

// One of those that the tabs of the tool strip open.
bool IsToolPanelOpen(const Program& p);
// Tides, ports, photos, layers and the like.
bool IsInformationWindowOpen(const Program& p);
void CloseInformationWindows(Program& p);
// Closes the AIS watch panel and drops its selection.
void CloseAisWatch(Program& p);
void PutMouseHelpAside(Program& p);
void PutPortListAside(Program& p);
// The wind instrument and the help windows.
void PutFloatingWindowsAside(Program& p, AsideFor reason);
void BringFloatingWindowsBack(Program& p, AsideFor reason);

}  // namespace zarvo::common
