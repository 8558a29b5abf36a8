// The shared state of the tracks: the running recording, the old track and its replay, the logbook
// panel and the loaded AIS track. Points and entries are numbered from 1, files from 0.
#pragma once

#include <QString>
#include <array>
#include <optional>
#include <vector>

#include "platform/core/clock.h"
#include "program/model/ais/records.h"
#include "program/model/common/units.h"
#include "program/model/tracks/growing_files.h"
#include "program/model/tracks/records.h"

namespace zarvo::tracks {

// The track and logbook being written.
struct Recording {
    bool recording = false;
    std::vector<TrackPointRecord> trackPoints = std::vector<TrackPointRecord>(kTrackCapacity + 1);
    int pointCount = 0;
    int pointsFlushed = 0;          // points that the file is to hold
    int pointIntervalSeconds = 10;  // seconds between two points
    int pointsPerFlush = 30;        // points are written in blocks of this many
    QString trackFile;              // names without folder
    QString logFile;
    bool worthKeeping = false;  // however few its points: it has had an earlier day, a typed text or a search
    Stamp startMinute;          // the beginning of the minute in which the files began, or would have without a delay

    Position measuredTo;            // up to where the distances are counted
    Stamp measuredAt;               // when the boat was there
    std::optional<float> topSpeed;  // knots, then and since
    double totalDistance = 0;       // nautical miles since the files began
    double legDistance = 0;         // and since the last entry

    std::vector<LogbookRecord> logRecords = std::vector<LogbookRecord>(kLogCapacity + 1);
    int logEntryCount = 0;        // the latest entry; may count beyond the capacity
    int logIntervalMinutes = 10;  // minutes between automatic entries
    bool dueEntryMade = false;    // the entry of this due minute has been made

    GrowingFiles files;  // also those of earlier days and recordings that the disk has not taken

    int PointsPerMinute() const { return common::kSecondsPerMinute / pointIntervalSeconds; }
    // The boat has come here, whatever way; the distances are counted on from here.
    void MeasureFrom(Position place, Stamp now, std::optional<float> knots) {
        measuredTo = place;
        measuredAt = now;
        topSpeed = knots;
    }
};

struct State : Recording {
    bool showTrack = false;
    bool trackAtStart = false;  // the next start begins a recording by itself

    // The old track.
    QString lastTrackFile;  // its file name, kept in "SistePos.pos"
    std::vector<TrackPointRecord> oldTrackPoints;
    int trackCapacity = kTrackCapacity;  // 18000 while a longer track is loaded
    bool showOldTrack = false;
    bool oldTrackIsOfRecording = false;  // its ended day, or what a route was made of; else the user's choice
    QString oldTrackName;                // its stem without the trip number
    QString oldTrackLabel;
    int oldTrackNumber = 0;

    // Replay.
    bool replayRunning = false;  // the panel is open; chart input stands still
    bool replayPaused = false;
    bool replayOver = false;
    int replaySpeed = 3;      // points a step
    int replayDirection = 1;  // -1 is backwards
    int replayedPointIndex = 0;
    int replayedTrackIndex = 0;  // the entry of trackFileNames that is replayed

    // The stored files, with extension. While recording, the logbook being written comes last.
    std::vector<QString> trackFileNames;
    std::vector<QString> logFileNames;
    int lastLogIndex = -1;  // -1 also when the only logbook is the one being written

    // The logbook panel.
    std::vector<LogbookRecord> shownLogRecords;  // the stored logbook shown; slot 0 unused
    int shownLogIndex = 0;                       // lastLogIndex + 1 is the logbook being written
    bool activeLogShown = false;
    QString shownLogName;

    // The loaded track of a followed vessel.
    std::vector<ais::AisTrackPoint> loadedAisTrack;
    bool loadedAisTrackShown = false;
    std::array<ais::AisTrackInfo, 2> loadedAisTrackEnds{};  // texts and first point; last point

    // Puts a track that has been read on the chart, in place of the one before.
    void ShowAisTrack(std::vector<ais::AisTrackPoint> points, const std::array<ais::AisTrackInfo, 2>& ends) {
        loadedAisTrack = std::move(points);
        loadedAisTrackEnds = ends;
        loadedAisTrackShown = true;
    }
    // Takes it off the chart and forgets its points.
    void UnloadAisTrack() {
        loadedAisTrackShown = false;
        loadedAisTrack.clear();
    }

    // Esc: a replay stops and leaves its panel.
    void Abandon() {
        replayRunning = false;
        replayOver = true;
    }
};

}  // namespace zarvo::tracks
