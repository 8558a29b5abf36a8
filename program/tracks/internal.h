// What the parts of the tracks that work with windows share. Not for other rooms.
#pragma once

#include <optional>

#include "program/program.h"
#include "program/tracks/recording/recorder.h"
#include "program/tracks/tracks.h"

namespace zarvo::tracks {

void ConnectLogbookTable(Program& p);
void ConnectLogbookButtons(Program& p);
void ConnectTrackManager(Program& p);
void ConnectReplayPanel(Program& p);

Recorder RecorderOf(Program& p);

// UpdateLogbook, with an entry that the user typed.
void RecordStep(Program& p, const std::optional<ManualEntry>& manual);
// Adds the row of the newest entry, if the panel shows the logbook being written.
void ShowNewLogEntry(Program& p);
// Chooses a row, from 0, in all columns and spells its entry out.
void SelectLogRow(Program& p, int row);
// Whether the box below the table holds another remark than the chosen entry.
bool IsRemarkUnsaved(Program& p);
// Copies of the stored logbook that the panel shows.
void ExportShownLogbook(Program& p);
void PrintShownLogbook(Program& p);
TextPair LogbookNotSavedText();

void ConnectRouteDraft(Program& p);

}  // namespace zarvo::tracks
