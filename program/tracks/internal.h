// What the parts of the tracks that work with windows share. Not for other rooms.
#pragma once

#include <optional>

#include "program/program.h"
#include "program/tracks/recording/recorder.h"
#include "program/tracks/tracks.h"

namespace zarvo::tracks {

void ConnectLogbookTable(Program& p);
void ConnectLogbookButtons(Program& p);
void ConnectRemark(Program& p);
void ConnectTrackManager(Program& p);
void ConnectReplayPanel(Program& p);

Recorder RecorderOf(Program& p);

// Whether the stored track can be read and has a position.
bool HasTrackPoints(const Program& p, const QString& stem);
// Makes it the old track, and has it drawn.
void LoadOldTrack(Program& p, const QString& stem);
// The replay panel's title for the old track: its date and number, or "Merge_1".
QString ReplayTitle(Program& p);
// Replays the old track and those after it; returns when the replay has ended.
void ReplayTrack(Program& p);

void HideLogbook(Program& p);

// RecordTrackPoint, with an entry that the user typed.
void RecordStep(Program& p, const std::optional<ManualEntry>& manual);
// A manual entry has a text, and is not logged yet.
bool IsEntryBegun(const Program& p);
// Logs it, if there is one, before its logbook ends, and closes its panel.
void LogTypedEntry(Program& p);
// Adds the row of the newest entry, if the panel shows the logbook being written.
void ShowNewLogEntry(Program& p);
// ShowLogBook, whatever is typed in the box for the remark.
void FillLogbook(Program& p, const QString& name);
// Chooses a row, from 0, in all columns and spells its entry out.
void SelectLogRow(Program& p, int row);

// Puts the remark of a row of the logbook shown into the box; the row is -1 without one.
void ShowRemark(Program& p, int row, const QString& remark);
// The row whose remark the user has changed in the box, but not yet saved.
std::optional<int> RowOfTypedRemark(const Program& p);
// Such a remark belongs to the logbook being written.
bool IsRemarkBegun(const Program& p);
// False, after a notice, if it can't be saved. The typed text then stays.
bool SaveRemark(Program& p);
// Deletes the files of a recording, and drops the remark that is still to be saved there.
void DiscardVoyage(Program& p, const QString& stem);
// Asks first, as nothing brings the text back.
void DeleteRemark(Program& p);
// The text of a box, as a record holds it.
QString TypedText(const Program& p, ControlId box);
// Nothing is left to save.
void EndTyping(Program& p);

// Copies of the stored logbook that the panel shows.
void ExportShownLogbook(Program& p);
void PrintShownLogbook(Program& p);
QString LogbookNotSavedText();

void ConnectRouteDraft(Program& p);

}  // namespace zarvo::tracks
