// The files of the voyages. A track and its logbook share one stem, "2017_03_05_1": the date on
// which the recording began and its number on that day.
//
// ".ntr": one 21-byte slot a point (longitude, latitude, time 5, speed, wind). ".nlo": one 252-byte
// slot an entry. A file converted from an older format has a marker, "Security\<stem>.txt" in its
// folder: such a track has slots of 128 bytes, and such a logbook may be longer.
#pragma once

#include <QByteArray>
#include <QStringList>
#include <span>
#include <vector>

#include "program/model/tracks/records.h"

namespace zarvo::tracks {

inline constexpr int kTrackSlotBytes = 21;
inline constexpr int kLogSlotBytes = 252;
inline constexpr const char* kTrackExtension = ".ntr";
inline constexpr const char* kLogExtension = ".nlo";

using TrackPoints = std::vector<TrackPointRecord>;
using LogEntries = std::vector<LogbookRecord>;

// The folder's files with this extension, without it, as lists show them.
QStringList StemsIn(const QString& folder, const QString& extension);

QByteArray EncodeTrack(std::span<const TrackPointRecord> points);
QByteArray EncodeLogbook(std::span<const LogbookRecord> entries);

struct VoyageStore {
    QString trackFolder;  // both end in a backslash
    QString logFolder;

    QString TrackPath(const QString& stem) const { return trackFolder + stem + kTrackExtension; }
    QString LogPath(const QString& stem) const { return logFolder + stem + kLogExtension; }
    QStringList TrackStems() const;
    QStringList LogStems() const;

    // The first `most` points. A point at 0, 0 repeats the one before it, except in a converted
    // track. A file that can't be read has no points.
    TrackPoints ReadTrack(const QString& stem, int most) const;
    LogEntries ReadLogbook(const QString& stem) const;
    // Replaces the remark of an entry, counted from 1.
    [[nodiscard]] bool WriteRemark(const QString& stem, int entry, const QString& remark) const;

    // Deletes tracks and logbooks in both formats, and their markers. Gives the stems of which a file is left.
    [[nodiscard]] QStringList Remove(QStringList stems) const;
};

}  // namespace zarvo::tracks
