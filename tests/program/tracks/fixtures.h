// Stored voyages for tests.
#pragma once

#include <QTimeZone>

#include "platform/core/files.h"
#include "program/tracks/store/voyage_store.h"

namespace zarvo::tracks {

inline VoyageStore TestStore() { return {"C:\\Tracks\\", "C:\\LogBook\\"}; }

// Due north in the Solent, a point a minute from 10:01 on.
inline TrackPoints TrackOf(int count, Micro lon = -1'156'598) {
    TrackPoints points;
    for (int i = 1; i <= count; ++i) {
        points.push_back({lon, 50'740'000 + 100 * i, QTime(10, 0).addSecs(60 * i).toString("HH:mm"), 5, kNoWindSpeed});
    }
    return points;
}

inline LogbookRecord FoggyEntry() {
    return {QDateTime({2005, 1, 1}, {14, 30}, QTimeZone::utc()),
            57'907'500,
            10'838'300,
            "Fog, light",
            45,
            5.5f,
            "SW",
            10,
            0,
            0,
            false};
}

inline bool StoreTrack(const QString& stem, const TrackPoints& points) {
    return files::MakeFolder(TestStore().trackFolder) && files::Save(TestStore().TrackPath(stem), EncodeTrack(points));
}

inline bool StoreLogbook(const QString& stem, const LogEntries& entries) {
    return files::MakeFolder(TestStore().logFolder) && files::Save(TestStore().LogPath(stem), EncodeLogbook(entries));
}

}  // namespace zarvo::tracks
