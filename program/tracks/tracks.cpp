#include "program/tracks/internal.h"

namespace zarvo::tracks {

void Connect(Program& p) {
    ConnectRouteDraft(p);
    ConnectLogbookTable(p);
    ConnectLogbookButtons(p);
    ConnectRemark(p);
    ConnectTrackManager(p);
    ConnectReplayPanel(p);
}

VoyageStore Voyages(const Program& p) { return {p.shell.trackFolder, p.shell.logFolder}; }

Recorder RecorderOf(Program& p) { return {p.tracks, Voyages(p), p.clock}; }

bool IsBeingRecorded(const Program& p, const QString& stem) {
    return p.tracks.recording && stem + kTrackExtension == p.tracks.trackFile;
}

}  // namespace zarvo::tracks
