// The active route: its files, editing, drawing and following, the autopilot output, the route
// table, the route manager and GPX. Points are pixels of the chart picture.
#pragma once

#include <QPoint>
#include <QStringList>
#include <optional>

#include "program/model/common/import_count.h"
#include "program/model/marks/records.h"
#include "program/model/routes/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::routes {

void Connect(Program& p);

// ---- Route files

// Makes the named file the active route; an empty name or a missing file gives the empty route.
// So does a file of one point, unless that is the place of a man overboard.
void LoadRoute(Program& p, const QString& name);
// Names the active route and writes it.
bool SaveRouteAs(Program& p, const QString& name);
// The same without telling the user of a failure.
bool StoreRouteAs(Program& p, const QString& name);
// Asks for a name, and after a merge also whether the route is to stay active. After a Cancel it is still unsaved.
void AskToSaveRoute(Program& p);
// The same after an edit and at the program's end, where Cancel declines saving, and nobody asks again.
void OfferToSaveRoute(Program& p);
// Names the selected point. The file gets the name too, unless the user has left more unsaved.
void RenameRoutePoint(Program& p, const QString& name);
// Empties the active route and its panels. During a man-overboard search it does nothing.
void ClearActiveRoute(Program& p);
// False when the active route must stay; else a merge that has put it aside is dropped first.
bool MayReplaceRoute(Program& p);
// The second line of a question whose yes ends the active route: empty, unless something would be lost.
QString UnsavedRouteWarning(const Program& p);
// Turns the ".rut" files of the route folder into ".rou" files.
void ConvertOldRouteFiles(const Program& p);

// ---- Editing

// The number of the point within 15 pixels, or 25 in route mode; 0 without one.
int FindRoutePoint(const Program& p, QPoint at);
// The leg through (x, y), or 0; leg i runs from point i to point i + 1.
int FindRouteLegAt(Program& p, int x, int y);
// Appends a point, or refuses at the limit.
void AddRoutePoint(Program& p, int x, int y);

enum class EditButton { Left = 1, Right = 2 };
struct RoutePress {
    bool found = false;     // the press hit a point or a leg
    int index = 0;          // the number of that point or leg
    bool inserted = false;  // a point was put into the leg
};
// A press on the route: the left button picks up, appends or inserts a point, the right deletes.
RoutePress EditRouteAt(Program& p, int x, int y, EditButton button);
// The carried point stays here. One that was just put into the leg under way is the next if it lies ahead, else passed.
// A boat that would now count as past the next point, or under autopilot well aside of its leg, goes there directly.
void LetGoOfRoutePoint(Program& p, Position place);
// Asks, then deletes. Unless `quiet`, goes on in route mode.
void DeleteRoutePoint(Program& p, int index, bool quiet);
// Moves the rubber band of route point `index` to (x, y).
void DrawRouteRubberBand(Program& p, int x, int y, int index);
// The mode panel of route mode: how to edit, or for the empty route how to place the first point.
void ShowRouteModePanel(Program& p);
void DrawActiveRoute(Program& p);
void SwitchRouteLineOn(Program& p);

// ---- Following

Sighting BoatNow(const Program& p);
// Moves on at a route point and announces the route's end.
void FollowRoute(Program& p);
// Steers to the point nearest the boat, or to the following one when that lies astern.
void SteerToNearestRoutePoint(Program& p);
// Keeps xte, the steering indicator and the off-course warning.
void ComputeXte(Program& p);
// Renews the progress values for the boat's position at this speed in knots.
void RefreshRouteProgress(Program& p, float speed);
// Asks, then makes a direct route to that place or mark.
void GoToPoint(Program& p, QPoint at);
void GoToMark(Program& p, const marks::MarkRecord& mark);
QString RouteWillBeLostText();

// ---- Autopilot

void LoadAutopilotSettings(Program& p);
// On the settings page. What was chosen there without an OK is dropped.
void ShowAutopilotSettings(Program& p);
void SaveAutopilotSettings(Program& p);
// Checks and questions; engages at once or when the route check ends.
void StartAutopilot(Program& p);
// Engages, unless there is a reason to refuse. Clears autopilotStartPending in any case.
void TryToEngageAutopilot(Program& p);
// The autopilot is on the port of the GPS.
bool SharesGpsPort(const Program& p);
// Sends one block of sentences; ends the output with an alarm when that can't be done.
void SendAutopilotSentences(Program& p);
// Ends the engagement, also one that waits for the route check, and takes its panel and its warning away.
void StopAutopilotOutput(Program& p);
void AskToStopAutopilot(Program& p);
// For a question that may end the program: the steering or the anchor watch that would end with it.
QString NoteOnClosing(const Program& p);
// The GPS's sentences that went on to the autopilot in the last 10 seconds. A multiplexer may hand them back.
QStringList RecentlyForwarded(Program& p);
// The two lines of the notice that the output has ended by itself.
QString TakeTheHelmText();
QString DisengagedText();
// An OK notice with the alarm sounding. It is put up after the present tick of the watch, which goes on while the
// crew is at the helm.
void CallCrewToHelm(Program& p, const QString& title, const QString& text);

enum class RouteChange { NewRoute = 0, Reverse = 1, ChangeRoute = 2, CancelRoute = 3 };
// False, after saying why, while a man-overboard search or the autopilot steers by the route.
bool MayChangeRoute(Program& p, RouteChange kind);

// ---- Route table and information

// Opens the table on its first page: from the boat, or the full route. Speed in knots.
void ShowRouteTable(Program& p, bool fromBoat, float speed);
// Fills that panel with the way from the boat to a point at or after the next one; too slow for times, it has dashes.
void FillPointInfoPanel(Program& p, int point, float speed);
// Closes the table if it is open, since the route has changed under it.
void DropRouteTable(Program& p);
// Places, sizes and shows or hides the chart's info panel.
void PlaceInfoPanel(Program& p, bool withPicture, bool atTop, bool compact, int mark = 0);

// ---- Route manager and GPX

// Fills the manager's list with all routes or those in view, by listAllRoutes.
void ListRoutes(Program& p);
// Closes the manager panel, on whichever tab it is.
void CloseManager(Program& p);
// It may also wait for full screen.
void CloseManagerIfOpen(Program& p);
// Drops a merge whose dialog is open, and brings the route from before it back. For whoever closes
// the manager by other means than its EXIT button.
void CancelRouteMerge(Program& p);
// The route that a merge has put aside, until the user has taken the merged one; else null.
const ActiveRoute* RouteKeptByMerge(const Program& p);
// The manager's dialog for merging two tracks: at step 1 or 2, and back in its closed state.
void ShowTrackMergeStep(Program& p, int step);
void ResetTrackMerge(Program& p);

// Stores the routes of `name`.gpx in the GPX folder: a single one by the file's name, several by their own. Nothing
// when it can't be read, which it has told the user.
std::optional<common::ImportCount> ImportGpxRoutes(Program& p, const QString& name);

}  // namespace zarvo::routes
