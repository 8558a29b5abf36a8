// Marks (waypoints) on the chart and on disk, their editor, the manager panel with the waypoint
// search, and man overboard. Points are pixels of the chart picture.
#pragma once

#include <optional>

#include "program/model/common/import_count.h"
#include "program/model/marks/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::marks {

void Connect(Program& p);

// Start and end of the program.
void LoadMarkTypeNames(Program& p);
bool SaveMarkTypeNames(Program& p);
// Reads "WpSearch.rek" and lists the searches.
void LoadSavedSearches(Program& p);
// Reads the keyword file into the three keyword boxes.
void LoadKeywords(Program& p);
// Converts the older mark databases and reads every mark file, with a progress text when they are many.
void LoadMarksAtStart(Program& p);
// Writes the demo mark when its file is missing, and sets the editor's radius unit to metres.
void AddDemoMark(Program& p);

// The store.
// Writes one mark to the GPX folder. Says nothing; false when it was not written.
bool ExportWaypointGpx(const Program& p, int markIndex);
// Stores the waypoints of `name`.gpx that are not here yet; nothing after a failure, which it has told the user.
std::optional<common::ImportCount> ImportGpxWaypoints(Program& p, const QString& name);

// Also ticks or unticks the type's box on the settings tab.
void ShowMarkType(Program& p, int type, bool shown);
// As the user reads it.
QString MarkTypeName(const Program& p, int type);
// Also captions the type's two boxes.
void RenameMarkType(Program& p, int type, const QString& name);
// Shows or hides all marks with the sound of a shutter, gives the chart the focus and redraws.
void ShowMarks(Program& p, bool shown);

// Before mark currentMark is changed: takes what its file holds by now, if somebody else has changed that, under the
// name that the mark has here. One that the disk has refused stays, and so does one whose file is gone or can't be
// read.
void RenewCurrentMark(Program& p);
// For each minute's save and the program's end: the marks that the disk has refused before.
bool SaveRefusedMarks(Program& p);

// On the chart.
// Draws mark `index` at a point.
void DrawMark(Program& p, int index, int x, int y, bool symbolOnly);
// Whether a mark lies within 15 pixels; the first one becomes currentMark.
bool FindMark(Program& p, int x, int y);

enum class WaypointOperation {
    Enter = 1,    // start waypoint mode
    New = 2,      // open the editor for a new mark at (x, y)
    DrawAll = 3,  // draw the marks in view
    Delete = 5,   // ask, then delete the mark at (x, y)
    Save = 8,     // write mark currentMark to its file
};
void WaypointMode(Program& p, WaypointOperation operation, int x = 0, int y = 0);
// As WaypointOperation::New, at an exact position. Hidden marks are shown first.
void NewMarkAt(Program& p, Position position);
// As WaypointOperation::Delete, for one given mark.
void DeleteMark(Program& p, int index);

// Centres on mark currentMark and offers a direct route to it.
void GoToCurrentMark(Program& p);

// The editor. While it is open, the chart makes, opens, moves and deletes no mark.
bool IsMarkPanelOpen(const Program& p);
// Beside the manager or the data boxes, wherever the window has them.
void PlaceMarkPanel(Program& p);
// Opens the editor on mark currentMark.
void OpenMarkPanel(Program& p);
// Opens the editor on its position page, for a new mark.
void OpenTypedPositionForNewMark(Program& p);
// Closes the editor as its Cancel does; nothing when it is closed. The way to hide it from outside.
void CancelMarkPanel(Program& p);
// The same for whoever needs its place: what is not saved yet is offered to be. False when the user has more to do
// there, has pressed Esc, or searches for a person overboard since.
bool SettleMarkPanel(Program& p);

void ShowManagerTab(Program& p, ManagerTab tab);
// Adds the search that the waypoint tab shows to the saved ones.
void SaveSearchAs(Program& p, const QString& name);

// Man overboard.
// For the shutdown: ends a running search unasked, writes its file and puts the kept route back.
void AbandonSearch(Program& p);
// For each minute's save: writes where a running search reckons the person to be, as the route that leads there after a
// power cut.
void SavePlaceOfPerson(Program& p);

}  // namespace zarvo::marks
