// The recording as the user meets it: its start, its steps, the change of day and its end.
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/state.h"
#include "program/model/settings/state.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {
namespace {

constexpr int kMostPointsDroppedUnasked = 30;
constexpr float kSpeedAtRest = 0.01f;

// A full disk is said once for each stretch of failures.
struct FailuresTold {
    bool track = false;
    bool logbook = false;
};

bool IsNewFailure(bool& told, bool saved) { return !std::exchange(told, !saved) && !saved; }

Observation Observe(Program& p) {
    navigation::State& boat = p.navigation;
    if (boat.boatSog == 0) boat.boatSog = kSpeedAtRest;
    if (boat.windReceived) {
        // The boxes follow the picture, which may be held or not yet drawn.
        instruments::TrueWind(p);
        instruments::ComputeDataBoxes(p);
    }
    return {.place = boat.InGpsMode() ? Position{boat.fixLon, boat.fixLat} : boat.Boat(),
            .sog = boat.boatSog,
            .cog = boat.boatCog,
            .windSpeed = boat.windReceived ? std::optional(p.instruments.trueWindSpeed) : std::nullopt,
            .windText = p.instruments.dataBoxTypes[instruments::kBeaufort].value,
            .windInMs = p.settings.windInMs};
}

void TellTrackNotSaved(Program& p) {
    common::ShowMessage(p, {"Sporloggen kunne ikke lagres.", "The track could not be saved."});
}

// The recording is over, and safe on the disk, before anything is asked. Gives its stem.
QString EndRecording(Program& p) {
    State& tracks = p.tracks;
    Recorder recorder = RecorderOf(p);
    QString stem = recorder.Stem();
    recorder.KeepFiles();
    tracks.recording = tracks.showTrack = tracks.worthKeeping = false;
    tracks.trackFile.clear();
    p.ui[ctl::LogbookMenu].Hide();
    return stem;
}

void AskToKeepFiles(Program& p) {
    const bool saved = RecorderOf(p).FlushTrack();
    const QString stem = EndRecording(p);
    const bool keep = common::AskYesNo(
        p, {.title = {"Lagre sporlogg og loggbok i databasen?", "Save this track and logbook in the database?"},
            .automatic = common::AutomaticYes::UnlessRefused});
    if (!keep)
        RecorderOf(p).Discard(stem);
    else if (!saved)
        TellTrackNotSaved(p);
}

void ShowPreviousTrack(Program& p) {
    if (p.tracks.lastTrackFile.isEmpty() || p.tracks.replayRunning) return;
    LoadOldTrack(p, paths::StemOf(p.tracks.lastTrackFile));
    p.chart.InvalidatePicture();
    if (p.ui[ctl::LogbookPanel].Visible()) HideLogbook(p);
}

void ShowNewFiles(Program& p) {
    State& tracks = p.tracks;
    tracks.measuredToLon = p.navigation.boatLon;
    tracks.measuredToLat = p.navigation.boatLat;
    ListTrackAndLogFiles(p);
    p.ui[ctl::LogbookMenu].Show().Raise();
    if (p.ui[ctl::LogbookPanel].Visible()) {
        p.ui[ctl::LogbookPanel].Raise();
    } else {
        tracks.shownLogIndex = tracks.lastLogIndex + 1;
        common::ArrangeToolPanels(p);
    }
}

// Writes the entries that the logbook file lacks.
void WriteLogRecord(Program& p) {
    if (IsNewFailure(p.Local<FailuresTold>().logbook, RecorderOf(p).FlushLogbook()))
        common::ShowMessage(p, LogbookNotSavedText());
}

// The change of day closes the logbook panel. It waits for a note there, as long as the track has room.
bool IsNoteBeingTyped(Program& p) {
    if (!p.ui[ctl::LogbookPanel].Visible() || p.tracks.pointCount >= kTrackCapacity) return false;
    return p.ui[ctl::ManualLogEntry].Visible() || p.ui[ctl::RemarkText].HasFocus() || RowOfTypedRemark(p);
}

void ChangeDay(Program& p) {
    WriteLogRecord(p);
    SaveRecording(p, false, false);
    p.marks.NoteTrackRestart(p.tracks.pointCount);
    p.tracks.worthKeeping = true;
    RecorderOf(p).KeepFiles();
    RecordTrackPoint(p);
    p.navigation.lastTrackPointAt = p.clock.Now();  // or this cycle would record the point twice
}

}  // namespace

TextPair LogbookNotSavedText() { return {"Loggboken kunne ikke lagres.", "The logbook could not be saved."}; }

void StartRecording(Program& p) {
    State& tracks = p.tracks;
    if (tracks.recording) return;
    tracks.lastTrackFile.clear();
    tracks.trackFile.clear();
    tracks.recording = tracks.showTrack = true;
    tracks.pointCount = 0;
    p.chart.trackPointsDrawn = 0;
    p.Local<FailuresTold>() = {};
    RecordTrackPoint(p);
}

void StopRecording(Program& p) {
    State& tracks = p.tracks;
    if (!tracks.recording) return;
    LogTypedEntry(p);
    tracks.showOldTrack = false;
    tracks.lastTrackFile.clear();
    if (tracks.pointCount > kMostPointsDroppedUnasked || tracks.worthKeeping) {
        WriteLogRecord(p);
        SaveRecording(p, true, false);
    } else {
        Recorder recorder = RecorderOf(p);
        recorder.Discard(EndRecording(p));
        if (!recorder.FlushTrack()) TellTrackNotSaved(p);  // for what earlier days still lack
    }
}

void SuspendRecording(Program& p) {
    if (!p.tracks.recording) return;
    LogTypedEntry(p);
    WriteLogRecord(p);
    SaveRecording(p, false, false);
    EndRecording(p);
}

void DropFalseStart(Program& p) { RecorderOf(p).DropFalseStart(); }

void RecordTrackPoint(Program& p) { RecordStep(p, std::nullopt); }

void RecordStep(Program& p, const std::optional<ManualEntry>& manual) {
    State& tracks = p.tracks;
    if (!tracks.recording) return;
    Recorder recorder = RecorderOf(p);
    const Observation now = Observe(p);
    const bool first = tracks.pointCount == 0;
    if (first) tracks.lastTrackFile = tracks.trackFile;
    if (recorder.AddPoint(now)) SaveRecording(p, false, first);
    if (recorder.AddEntry(now, manual)) {
        WriteLogRecord(p);
        ShowNewLogEntry(p);
    }
    if (first) ShowNewFiles(p);
    if (manual && p.ui[ctl::LogbookPanel].Visible()) chart::CentreOnBoat(p);
}

void MeasureVoyage(Program& p) {
    if (!p.tracks.recording || p.tracks.pointCount <= 1) return;
    Recorder recorder = RecorderOf(p);
    recorder.Measure(p.navigation.Boat());
    if (recorder.IsDayOver() && !IsNoteBeingTyped(p)) ChangeDay(p);
}

void SaveRecording(Program& p, bool ask, bool showOld) {
    if (ask) return AskToKeepFiles(p);
    if (IsNewFailure(p.Local<FailuresTold>().track, RecorderOf(p).FlushTrack())) TellTrackNotSaved(p);
    if (showOld) ShowPreviousTrack(p);
}

}  // namespace zarvo::tracks
