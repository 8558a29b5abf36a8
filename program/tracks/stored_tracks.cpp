// Loading, listing, naming and deleting the stored tracks.
#include <algorithm>

#include "program/common/shorthands.h"
#include "program/tracks/internal.h"
#include "program/tracks/store/labels.h"

namespace zarvo::tracks {
namespace {

std::vector<QString> FileNames(const QStringList& stems, const char* extension) {
    std::vector<QString> names;
    for (const QString& stem : stems) names.push_back(stem + extension);
    return names;
}

void FindReplayed(State& tracks, const QString& file) {
    const auto& files = tracks.trackFileNames;
    if (const auto found = std::ranges::find(files, file); found != files.end())
        tracks.replayedTrackIndex = int(found - files.begin());
}

QStringList LabelsOf(const QStringList& stems) {
    QStringList labels;
    for (const QString& stem : stems) labels << TrackDateLabel(stem, true).simplified();
    return labels;
}

// Of the one being recorded the file may lack the newest points.
TrackPoints ReadTrack(const Program& p, const QString& stem) {
    if (!IsBeingRecorded(p, stem)) return Voyages(p).ReadTrack(stem, kLongTrackCapacity);
    const auto points = std::span(p.tracks.trackPoints).subspan(1, p.tracks.pointCount);
    return {points.begin(), points.end()};
}

}  // namespace

bool HasTrackPoints(const Program& p, const QString& stem) {
    const TrackPoints points = ReadTrack(p, stem);
    return std::any_of(points.begin(), points.end(),
                       [](const TrackPointRecord& point) { return point.Place() != Position{}; });
}

void LoadOldTrack(Program& p, const QString& stem) {
    State& tracks = p.tracks;
    tracks.oldTrackPoints = ReadTrack(p, stem);
    tracks.replayedPointIndex = 0;
    tracks.trackCapacity = std::ssize(tracks.oldTrackPoints) > kTrackCapacity ? kLongTrackCapacity : kTrackCapacity;
    ListTrackAndLogFiles(p);
    tracks.lastTrackFile = stem + kTrackExtension;
    FindReplayed(tracks, tracks.lastTrackFile);
    tracks.oldTrackName = IsRecordedName(stem) ? stem.left(kDateLength) : stem;
    tracks.oldTrackNumber = TripNumber(stem);
    tracks.oldTrackLabel = DateLabel(tracks.oldTrackName);
    tracks.showOldTrack = true;
    tracks.oldTrackIsOfRecording = IsBeingRecorded(p, stem);
}

void ListTrackAndLogFiles(Program& p) {
    State& tracks = p.tracks;
    const std::vector<QString> before =
        std::exchange(tracks.trackFileNames, FileNames(Voyages(p).TrackStems(), kTrackExtension));
    if (tracks.replayedTrackIndex < std::ssize(before)) FindReplayed(tracks, before[tracks.replayedTrackIndex]);

    std::vector<QString>& logbooks = tracks.logFileNames = FileNames(Voyages(p).LogStems(), kLogExtension);
    if (tracks.recording) {
        std::erase(logbooks, tracks.logFile);
        logbooks.push_back(tracks.logFile);
    }
    tracks.lastLogIndex = tracks.recording && logbooks.size() == 1 ? -1 : int(logbooks.size()) - 1;
}

QString TrackDateLabel(const QString& stem, bool full) { return ListLabel(stem, full); }

QString ReplayTitle(Program& p) {
    State& tracks = p.tracks;
    tracks.oldTrackLabel = DateLabel(tracks.oldTrackName);
    if (tracks.oldTrackNumber == 0) return WithoutSources(tracks.oldTrackLabel);
    return tracks.oldTrackLabel + ' ' + QString::number(tracks.oldTrackNumber);
}

QString RouteFromTrackQuestion() { return tr("Do you want to create\r\na route from the track of"); }

QString LostForeverText() { return tr("Are you sure? The file(s) will be lost forever!"); }

QString NoPointsText() { return tr("The track has no points."); }

QString NoTracksText() { return tr("You have no tracks stored in the database."); }

bool DeleteVoyages(Program& p, QStringList stems) {
    const QString question = stems.size() == 1 ? tr("Do you want to delete this track file and logbook?")
                                               : tr("Do you want to delete these track files and logbooks?");
    if (!common::Ask(p, question, common::WithNames(LabelsOf(stems), LostForeverText()))) return false;
    const bool metActive = stems.removeIf([&p](const QString& stem) { return IsBeingRecorded(p, stem); }) > 0;
    for (const QString& stem : stems) DiscardVoyage(p, stem);
    stems = Voyages(p).Remove(std::move(stems));
    if (metActive) common::Tell(p, tr("You cannot delete the active track."));
    if (!stems.isEmpty()) common::TellNotDeleted(p, stems);
    return true;
}

}  // namespace zarvo::tracks
