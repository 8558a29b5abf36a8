// The records of a voyage: a track point and a logbook entry.
#pragma once

#include <QDateTime>
#include <QString>
#include <array>

#include "platform/core/types.h"
#include "program/model/navigation/position_source.h"

namespace zarvo::tracks {

inline constexpr int kTrackCapacity = 9000;       // points of a recording
inline constexpr int kLongTrackCapacity = 18000;  // points of a merged track
inline constexpr int kLogCapacity = 300;          // entries of a logbook
inline constexpr int kConvertedLogCapacity = 720;
inline constexpr std::array kLogIntervals{5, 10, 15, 30, 60};  // minutes between automatic entries, as offered
inline constexpr int kRemarkLength = 200;
inline constexpr int kWindDirectionLength = 6;

inline constexpr float kNoWindSpeed = 0.001f;  // stored when no wind speed is known
inline constexpr const char* kNoWindDirection = "---";

struct TrackPointRecord {
    Micro Lon = 0;
    Micro Lat = 0;
    QString Time;         // "hh:mm", local
    float Sog = 0;        // knots
    float WindSpeed = 0;  // true wind, knots

    Position Place() const { return {Lon, Lat}; }
    bool operator==(const TrackPointRecord&) const = default;
};

struct LogbookRecord {
    QDateTime EntryTime;  // as the computer's clock showed it
    Micro Latitude = 0;
    Micro Longitude = 0;
    QString Remark;  // without the blanks that pad it in a file
    int Cog = 0;
    float Sog = 0;
    QString WindDirection;  // likewise
    float WindSpeed = 0;
    float LegDistance = 0;    // nautical miles since the entry before
    float TotalDistance = 0;  // and since the recording began
    bool WindInMs = false;    // else knots
    navigation::PositionSource Source = navigation::PositionSource::Gps;

    Position Place() const { return {Longitude, Latitude}; }
    bool operator==(const LogbookRecord&) const = default;
};

}  // namespace zarvo::tracks
