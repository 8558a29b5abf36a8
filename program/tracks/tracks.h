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
// Ends the recording. Up to 30 points are deleted, unless gbWorthKeeping; else the user is asked
// whether to keep them, and only a no deletes them. Hides the logbook menu; does not redraw the chart.
void StopRecording(Program& p);
// Ends the recording without a question and keeps its files, for search-and-rescue mode and for a
// shutdown during a search.
void SuspendRecording(Program& p);
// At the program's start: deletes the files of a recording that the main switch ended as it began.
void DropFalseStart(Program& p);
// Adds a track point and, when one is due, a logbook entry.
void UpdateLogbook(Program& p);
// The navigation cycle's step: adds the way since the last call to the distances and begins new
// files when the change of day is due. Nothing unless a recording of two or more points runs.
void MeasureVoyage(Program& p);
// Writes the entries that the logbook file lacks.
void WriteLogRecord(Program& p);
// Writes the points that the track file lacks. With `ask` the recording ends, and the user says
// whether its files are kept. With `showOld`, track gsTrackName becomes the old track.
void TrackFileNames(Program& p, bool ask, bool showOld);

// ---- Stored tracks

VoyageStore Voyages(const Program& p);
// Reads a stored track as the old track; gives the new gnTrackCapacity.
int LoadTrack(Program& p, const QString& stem);
// LoadTrack, and all that names the track and has it drawn.
void LoadOldTrack(Program& p, const QString& stem);
// Whether the stored track can be read and has a position.
bool HasTrackPoints(const Program& p, const QString& stem);
TextPair NoPointsText();
TextPair NoTracksText();
bool IsBeingRecorded(const Program& p, const QString& stem);
// Asks, then deletes the tracks with their logbooks, except the one being recorded.
void DeleteVoyages(Program& p, QStringList stems);
TextPair LostForeverText();
// The whole recorded track, or the points since the last full drawing.
void DrawTrack(Program& p, bool full);
void DrawLoadedTrack(Program& p);
// Renews gaTrackFileNames and gaLogFileNames.
void ListTrackAndLogFiles(Program& p);
// Fills the track manager's lists, or says that there is no track.
void ListTracks(Program& p);
// Joins two stored tracks into a new one and reports the outcome.
void MergeTracks(Program& p, const QString& first, const QString& second);
// "May 11. 2017" for a stem; a merged track's name comes back as it is.
QString FileNameToDateLabel(const Program& p, const QString& stem);
// "11.May 2017   1", with full or short month names.
QString FullMonthDateLabel(const Program& p, const QString& stem, bool full);
// The replay panel's title for the old track: its date and number, or "Merge_1".
QString ReplayTitle(Program& p);
// Titles the replay panel and puts it over the data boxes.
void RaiseReplayPanel(Program& p);
// A thick ring that is gone when it is drawn again.
void RingReplayPlace(Program& p, Position place);
// Replays the old track and those after it; returns when the replay has ended.
void ReplayTrack(Program& p);

// ---- Logbook

// Opens the logbook panel on a file of the logbook folder; the empty name is the one being written.
void ShowLogBook(Program& p, const QString& name);
void HideLogbook(Program& p);
// To be called before something else takes the box's place: a remark that the user has typed is saved, after a question
// if it would replace another. False if it could not be saved, or on Esc.
bool SettleRemark(Program& p);
// Opens the panel for an entry by hand; does nothing unless a track is being recorded.
void OpenManualEntry(Program& p);

// ---- Room on the screen

// Hides the tool strip, the buttons beside it, the logbook menu and the corner hot spots.
void HideCornerPanels(Program& p);

// ---- Routes from tracks

// Thins a stored track into the active route, with filter 1 to 6. False for a track without points.
bool RouteFromTrack(Program& p, const QString& trackStem, int filter);
// RouteFromTrack, and the panel in which the user makes the draft finer or coarser.
bool OpenRouteDraft(Program& p, const QString& trackStem, int filter);
TextPair RouteFromTrackQuestion();  // the track's label follows

}  // namespace zarvo::tracks
