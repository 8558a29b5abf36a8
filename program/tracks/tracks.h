// The voyage's track and logbook: recording, drawing, replay, the logbook panel with its copies and
// prints, the track manager and routes from tracks.
#pragma once

#include <QStringList>

#include "program/model/tracks/state.h"
#include "program/tracks/store/voyage_store.h"

namespace zarvo {
class Program;
}

namespace zarvo::tracks {

void Connect(Program& p);

// ---- Recording

// Begins a recording with its first point and entry, and shows the logbook menu.
void StartRecording(Program& p);
// True for more than 30 points, and for fewer with something to keep.
bool IsWorthKeeping(const Program& p);
// Ends the recording, and deletes it unless it is worth keeping; else the user is asked whether to keep it, and only a
// no deletes it. Hides the logbook menu; does not redraw the chart.
void StopRecording(Program& p);
// Ends the recording without a question and keeps its files, for search-and-rescue mode and for a
// shutdown during a search.
void SuspendRecording(Program& p);
// Adds a track point and, when one is due, a logbook entry.
void RecordTrackPoint(Program& p);
// The navigation cycle's step: adds the way since the last call to the distances and begins new
// files when the change of day is due. Nothing unless a recording of two or more points runs.
void MeasureVoyage(Program& p);
// For whoever is going to read its track: writes all points, and waits for the disk.
void SaveRecording(Program& p);
// Each second: tells what the disk has refused, and tries it again a minute later.
void TendFiles(Program& p);
// At the program's end: waits for the disk, and says what could not be saved.
void FinishFiles(Program& p);

// ---- Stored tracks

VoyageStore Voyages(const Program& p);
QString NoPointsText();
QString NoTracksText();
bool IsBeingRecorded(const Program& p, const QString& stem);
// Asks, then deletes the tracks with their logbooks, except the one being recorded. False after a no.
bool DeleteVoyages(Program& p, QStringList stems);
QString LostForeverText();
// The whole recorded track, or the points since the last full drawing.
void DrawTrack(Program& p, bool full);
void DrawLoadedTrack(Program& p);
// Renews trackFileNames and logFileNames.
void ListTrackAndLogFiles(Program& p);
// Fills the track manager's lists, or says that there is no track.
void ListTracks(Program& p);
// "11.May 2017   1", with full or short month names.
QString TrackDateLabel(const QString& stem, bool full);
// Titles the replay panel and puts it over the data boxes.
void RaiseReplayPanel(Program& p);
// A thick ring that is gone when it is drawn again.
void RingReplayPlace(Program& p, Position place);
// Ends the replay, closes its panel and finds the boat.
void ExitReplay(Program& p);

// ---- Logbook

// Opens the logbook panel on a file of the logbook folder; the empty name is the one being written.
void ShowLogBook(Program& p, const QString& name);
// To be called before something else takes the box's place: a remark that the user has typed is saved, after a question
// if it would replace another. False if it could not be saved, or on Esc.
bool SettleRemark(Program& p);
// Drops what is typed there.
void CancelRemark(Program& p);
// Clears the chart of the logbook at once. An entry that the user has begun is logged, a remark stays in its box, to be
// settled later.
void PutLogbookAway(Program& p);
// Opens the panel for an entry by hand; does nothing unless a track is being recorded.
void OpenManualEntry(Program& p);

// ---- Routes from tracks

// Thins a stored track into the active route, with filter 1 to 6, and opens the panel in which the user makes the draft
// finer or coarser.
void OpenRouteDraft(Program& p, const QString& trackStem, int filter);
QString RouteFromTrackQuestion();  // the track's label follows

}  // namespace zarvo::tracks
