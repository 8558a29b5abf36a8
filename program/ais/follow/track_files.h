// The saved track of a followed vessel: two files of 128-byte slots, named "yyyy_mm_dd_NN" by the day of saving.
//
// ".aix" has a point in the first 16 bytes of each slot: 0, MMSI, longitude, latitude. ".axx" has three texts: the
// time stamps of the start and of the last point, and the vessel's name.
#pragma once

#include <QDate>
#include <array>
#include <optional>
#include <span>
#include <vector>

#include "program/model/ais/records.h"

namespace zarvo::ais {

struct AisTrackTexts {
    QString start;
    QString end;
    QString name;
};

// Writes a new pair into the folder, without the last two points. After false there is neither file.
[[nodiscard]] bool WriteAisTrack(const QString& folder, QDate day, std::span<const AisTrackPoint> points,
                                 const AisTrackTexts& texts);

// `stem` is the folder and the name without its extension. Nothing when the ".axx" file is missing.
std::optional<AisTrackTexts> ReadAisTrackTexts(const QString& stem);

struct LoadedAisTrack {
    std::vector<AisTrackPoint> points;
    std::array<AisTrackInfo, 2> ends;  // the first point with the texts, and the last
};
// At most `mostPoints`. Nothing when the ".aix" file can't be read.
std::optional<LoadedAisTrack> ReadAisTrack(const QString& stem, int mostPoints);

}  // namespace zarvo::ais
