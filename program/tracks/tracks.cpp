#include "program/common/layout/layout.h"
#include "program/model/shell/state.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {

void Connect(Program& p) {
    ConnectRouteDraft(p);
    ConnectLogbookTable(p);
    ConnectLogbookButtons(p);
    ConnectTrackManager(p);
    ConnectReplayPanel(p);
}

VoyageStore Voyages(const Program& p) { return {p.shell.gsTrackFolder, p.shell.gsLogFolder}; }

Recorder RecorderOf(Program& p) { return {p.tracks, Voyages(p), p.clock}; }

bool IsBeingRecorded(const Program& p, const QString& stem) {
    return p.tracks.gbTracking && stem + kTrackExtension == p.tracks.gsTrackFile;
}

void HideCornerPanels(Program& p) {
    p.ui.Hide({ctl::LeftCornerHotSpot, ctl::RightCornerHotSpot});
    common::HideTopStrip(p);
}

}  // namespace zarvo::tracks
