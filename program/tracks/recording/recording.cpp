// The recording as the user meets it: its start, its steps, the change of day and its end.
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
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

bool IsNewFailure(bool& told, bool refused) { return !std::exchange(told, refused) && refused; }

Observation Observe(Program& p) {
    navigation::State& boat = p.navigation;
    if (boat.boatSog == 0) boat.boatSog = kSpeedAtRest;
    if (boat.windReceived) {
        // The boxes follow the picture, which may be held or not yet drawn.
        instruments::TrueWind(p);
        instruments::ComputeDataBoxes(p);
    }
    return {.place = boat.InGpsMode() ? boat.fix.place : boat.Boat(),
            .sog = boat.boatSog,
            .cog = boat.boatCog,
            .windSpeed = boat.windReceived ? std::optional(p.instruments.trueWindSpeed) : std::nullopt,
            .windText = p.instruments.dataBoxTypes[instruments::kBeaufort].value,
            .windInMs = p.settings.windInMs,
            .source = boat.source};
}

// A GPS may tell none.
std::optional<float> KnownSpeed(const navigation::State& boat) {
    return boat.cogSogReceived || !boat.InGpsMode() ? std::optional(boat.boatSog) : std::nullopt;
}

QString TrackNotSavedText() { return tr("The track could not be saved."); }

// The recording is over, and on its way to the disk, before anything is asked. Gives its stem.
QString EndRecording(Program& p) {
    State& tracks = p.tracks;
    Recorder recorder = RecorderOf(p);
    QString stem = recorder.Stem();
    recorder.KeepFiles();
    tracks.recording = tracks.showTrack = tracks.worthKeeping = false;
    tracks.trackFile.clear();
    return stem;
}

void AskToKeepFiles(Program& p) {
    const QString stem = EndRecording(p);
    const bool keep = common::AskYesNo(p, {.title = tr("Save this track and logbook in the database?"),
                                           .automatic = common::AutomaticYes::UnlessRefused});
    if (!keep)
        DiscardVoyage(p, stem);
    else if (p.tracks.files.IsRefused(kTrackExtension))
        common::ShowMessage(p, TrackNotSavedText());
}

// A track that the user has put there stays: the boat may be following it back.
void ShowEndedDay(Program& p) {
    State& tracks = p.tracks;
    if (tracks.showOldTrack && !tracks.oldTrackIsOfRecording) return;
    LoadOldTrack(p, RecorderOf(p).Stem());
    p.chart.InvalidatePicture();
}

void ShowNewFiles(Program& p) {
    State& tracks = p.tracks;
    tracks.MeasureFrom(p.navigation.Boat(), p.clock.Now(), KnownSpeed(p.navigation));
    ListTrackAndLogFiles(p);
    p.ui[ctl::LogbookMenu].Raise();
    if (p.ui[ctl::LogbookPanel].Visible())
        p.ui[ctl::LogbookPanel].Raise();
    else
        tracks.shownLogIndex = tracks.lastLogIndex + 1;
}

// The change of day closes the logbook panel. It waits for a note there, as long as the files have room for that.
bool IsNoteBeingTyped(const Program& p) {
    if (!p.ui[ctl::LogbookPanel].Visible() || p.tracks.pointCount >= kTrackCapacity) return false;
    const bool takesEntries = p.tracks.logEntryCount < kLogCapacity;
    return RowOfTypedRemark(p) ||
           (takesEntries && (p.ui[ctl::ManualLogEntry].Visible() || p.ui[ctl::RemarkText].HasFocus()));
}

void ChangeDay(Program& p) {
    p.tracks.lastTrackFile = p.tracks.trackFile;
    if (!p.tracks.replayRunning) {
        ShowEndedDay(p);
        if (p.ui[ctl::LogbookPanel].Visible()) HideLogbook(p);
    }
    p.tracks.worthKeeping = true;
    const Stamp began = p.tracks.startMinute;
    RecorderOf(p).KeepFiles();
    RecordTrackPoint(p);
    RecorderOf(p).KeepTimeOfChange(began);
    p.navigation.lastTrackPointAt = p.clock.Now();  // or this cycle would record the point twice
}

}  // namespace

QString LogbookNotSavedText() { return tr("The logbook could not be saved."); }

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

bool IsWorthKeeping(const Program& p) {
    return p.tracks.pointCount > kMostPointsDroppedUnasked || p.tracks.worthKeeping || IsEntryBegun(p) ||
           IsRemarkBegun(p);
}

void StopRecording(Program& p) {
    State& tracks = p.tracks;
    if (!tracks.recording) return;
    LogTypedEntry(p);
    if (tracks.oldTrackIsOfRecording) tracks.showOldTrack = false;
    tracks.lastTrackFile.clear();
    if (IsWorthKeeping(p)) {
        AskToKeepFiles(p);
    } else {
        DiscardVoyage(p, RecorderOf(p).Stem());
        EndRecording(p);
    }
}

void SuspendRecording(Program& p) {
    if (!p.tracks.recording) return;
    LogTypedEntry(p);
    EndRecording(p);
}

void RecordTrackPoint(Program& p) { RecordStep(p, std::nullopt); }

void RecordStep(Program& p, const std::optional<ManualEntry>& manual) {
    State& tracks = p.tracks;
    if (!tracks.recording) return;
    Recorder recorder = RecorderOf(p);
    const Observation now = Observe(p);
    const bool first = tracks.pointCount == 0;
    recorder.AddPoint(now);
    if (recorder.AddEntry(now, manual)) ShowNewLogEntry(p);
    if (first) ShowNewFiles(p);
    if (manual && p.ui[ctl::LogbookPanel].Visible()) chart::CentreOnBoat(p);
}

void MeasureVoyage(Program& p) {
    if (!p.tracks.recording || p.tracks.pointCount <= 1) return;
    Recorder recorder = RecorderOf(p);
    recorder.Measure(p.navigation.Boat(), KnownSpeed(p.navigation));
    if (recorder.IsDayOver() && !IsNoteBeingTyped(p)) ChangeDay(p);
}

void SaveRecording(Program& p) {
    RecorderOf(p).FlushTrack();
    p.tracks.files.Finish(p.clock.Now());
}

void TendFiles(Program& p) {
    GrowingFiles& files = p.tracks.files;
    files.Tend(p.clock.Now());
    FailuresTold& told = p.Local<FailuresTold>();
    if (IsNewFailure(told.track, files.IsRefused(kTrackExtension))) common::ShowMessage(p, TrackNotSavedText());
    if (IsNewFailure(told.logbook, files.IsRefused(kLogExtension))) common::ShowMessage(p, LogbookNotSavedText());
}

void FinishFiles(Program& p) {
    if (p.tracks.files.Finish(p.clock.Now())) return;
    const bool track = p.tracks.files.IsRefused(kTrackExtension);
    common::TellBriefly(p, track ? TrackNotSavedText() : LogbookNotSavedText());
}

}  // namespace zarvo::tracks
