// The shared state of the tracks: the running recording, the old track and its replay, the logbook
// panel and the loaded AIS track. Points and entries are numbered from 1, files from 0.
#pragma once

#include <QByteArray>
#include <QString>
#include <array>
#include <vector>

#include "platform/core/clock.h"
#include "program/model/ais/records.h"
#include "program/model/common/units.h"
#include "program/model/tracks/records.h"

namespace zarvo::tracks {

// What a file of an ended day or recording still lacks, because the disk would not take it.
struct UnsavedPart {
    QString path;
    qint64 offset = 0;
    QByteArray bytes;
};

// The track and logbook being written.
struct Recording {
    bool gbTracking = false;
    std::vector<TrackPointRecord> gaTrackPoints = std::vector<TrackPointRecord>(kTrackCapacity + 1);
    int gnTrackCount = 0;
    int gnTrackWritten = 0;      // points that the file holds
    int gnTrackInterval = 10;    // seconds between two points
    int gnTrackFlushEvery = 30;  // points are written in blocks of this many
    QString gsTrackFile;         // names without folder
    QString gsLogFile;
    bool gbWorthKeeping = false;  // however few its points: it has had an earlier day, a typed text or a search
    Stamp gnStartMinute;          // the beginning of the minute in which the files began

    Micro gnDistRefLon = 0;  // the position up to which the distances are counted
    Micro gnDistRefLat = 0;
    double gnTotalDistance = 0;  // nautical miles since the files began
    double gnLegDistance = 0;    // and since the last entry

    std::vector<LogbookRecord> gaLogRecords = std::vector<LogbookRecord>(kLogCapacity + 1);
    int gnLogIndex = 0;      // the latest entry; may count beyond the capacity
    int gnLogWritten = 0;    // entries that the file holds
    int gnLogInterval = 10;  // minutes between automatic entries
    bool gbLogDone = false;  // the entry of this due minute has been made

    std::vector<UnsavedPart> gaUnsavedParts;  // tried again at every flush

    int PointsPerMinute() const { return common::kSecondsPerMinute / gnTrackInterval; }
};

struct State : Recording {
    bool gbShowTrack = false;
    bool gbTrackAtStart = false;  // the next start begins a recording by itself

    // The old track.
    QString gsTrackName;  // its file name, kept in "SistePos.pos"
    std::vector<TrackPointRecord> gaLoadedTrack = std::vector<TrackPointRecord>(1);  // slot 0 unused
    int gnLoadedTrackCount = 0;
    int gnTrackCapacity = kTrackCapacity;  // 18000 while a longer track is loaded
    bool gbOldTrackLoaded = false;
    bool gbShowOldTrack = false;
    QString gsOldTrackName;  // its stem without the trip number
    QString gsOldTrackLabel;
    int gnOldTrackNumber = 0;

    // Replay.
    bool gbReplayRunning = false;  // the panel is open; chart input stands still
    bool gbReplayPaused = false;
    bool gbReplayExit = false;
    int gnReplaySpeed = 3;      // points a step
    int gnReplayDirection = 1;  // -1 is backwards
    int gnReplayPausedIndex = 0;
    int gnTrackFileShown = 0;  // the entry of gaTrackFileNames that is replayed

    // The stored files, with extension. While recording, the logbook being written comes last.
    std::vector<QString> gaTrackFileNames;
    std::vector<QString> gaLogFileNames;
    int gnLogFileLast = -1;  // -1 also when the only logbook is the one being written

    // The logbook panel.
    std::vector<LogbookRecord> gaLogShown;  // the stored logbook shown; slot 0 unused
    int gnLogFileShown = 0;                 // gnLogFileLast + 1 is the logbook being written
    bool gbLogActiveShown = false;
    QString gsLogBaseName;

    // The loaded track of a followed vessel.
    std::vector<ais::AisTrackPoint> gaLoadedAisTrack;  // slot 0 unused
    int gnLoadedAisTrackCount = 0;
    bool gbLoadedAisTrackShown = false;
    std::array<ais::AisTrackInfo, 2> gaLoadedAisTrackInfo{};  // texts and first point; last point

    // Puts a track that has been read on the chart, in place of the one before.
    void ShowAisTrack(std::vector<ais::AisTrackPoint> points, int count, const std::array<ais::AisTrackInfo, 2>& ends) {
        gaLoadedAisTrack = std::move(points);
        gnLoadedAisTrackCount = count;
        gaLoadedAisTrackInfo = ends;
        gbLoadedAisTrackShown = true;
    }
    // Takes it off the chart and forgets its points.
    void UnloadAisTrack() {
        gbLoadedAisTrackShown = false;
        gaLoadedAisTrack.assign(1, {});
        gnLoadedAisTrackCount = 0;
    }

    // Esc: a replay stops and leaves its panel.
    void Abandon() {
        gbReplayRunning = false;
        gbReplayExit = true;
    }
};

}  // namespace zarvo::tracks
