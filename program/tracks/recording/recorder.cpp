#include "program/tracks/recording/recorder.h"

#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/units.h"
#include "program/tracks/store/labels.h"

namespace zarvo::tracks {
namespace {

constexpr std::chrono::minutes kDayOfFiles{common::kMinutesPerDay - 1};
constexpr double kLeastStretch = 20 / common::kMetresPerNm;  // the fix of a moored boat wanders less

// The records of `all`, numbered from 1, from the first one that the file lacks. The file's size is
// asked too, since somebody may have deleted it.
template <class Record, class Encode>
UnsavedPart Missing(const QString& path, const std::vector<Record>& all, int count, int written, int slotBytes,
                    Encode encode) {
    const int end = std::min(count, int(all.size()) - 1);
    const int stored = int(std::clamp<qint64>(files::Size(path) / slotBytes, 0, std::min(written, end)));
    return {path, qint64(stored) * slotBytes, encode(std::span(all).subspan(stored + 1, end - stored))};
}

bool Store(const UnsavedPart& part) {
    return part.bytes.isEmpty() ||
           (files::MakeFolder(paths::FolderOf(part.path)) && files::WriteAt(part.path, part.offset, part.bytes));
}

// Without a known direction the text is the force alone.
QString WindDirectionOf(const QString& windText) {
    const qsizetype dash = windText.indexOf('-');
    return dash > 0 ? windText.left(dash).left(kWindDirectionLength).trimmed() : kNoWindDirection;
}

}  // namespace

QString Recorder::Stem() const { return paths::StemOf(r_.gsTrackFile); }

bool Recorder::AddPoint(const Observation& now) {
    if (r_.gnTrackCount == 0) BeginFiles();
    if (r_.gnTrackCount >= kTrackCapacity) return false;
    r_.gaTrackPoints[++r_.gnTrackCount] = {now.place.lon, now.place.lat, clock_.LocalTime().time().toString("HH:mm"),
                                           now.sog, now.windSpeed.value_or(kNoWindSpeed)};
    // A file with one point counts as a false start.
    return r_.gnTrackCount == 1 || r_.gnTrackCount % r_.gnTrackFlushEvery == 0 ||
           (r_.gbWorthKeeping && r_.gnTrackWritten < 2);
}

bool Recorder::AddEntry(const Observation& now, const std::optional<ManualEntry>& manual) {
    const bool dueMinute = clock_.LocalTime().time().minute() % std::max(r_.gnLogInterval, 1) == 0;
    if (!dueMinute) r_.gbLogDone = false;
    if (r_.gnTrackCount != 1 && !manual && (!dueMinute || r_.gbLogDone)) return false;
    r_.gbLogDone = true;
    if (manual) r_.gbWorthKeeping = true;
    if (++r_.gnLogIndex <= kLogCapacity) r_.gaLogRecords[r_.gnLogIndex] = EntryOf(now, manual);
    r_.gnLegDistance = 0;
    return true;
}

void Recorder::Measure(Position boat) {
    const Position last{r_.gnDistRefLon, r_.gnDistRefLat};
    const double distance = common::DistanceNM(last, boat);
    if (distance < kLeastStretch) return;
    r_.gnTotalDistance += distance;
    r_.gnLegDistance += distance;
    r_.gnDistRefLon = boat.lon;
    r_.gnDistRefLat = boat.lat;
}

bool Recorder::FlushTrack() {
    std::erase_if(r_.gaUnsavedParts, Store);
    if (!r_.gsTrackFile.isEmpty() && !Store(MissingPoints())) return false;
    r_.gnTrackWritten = r_.gnTrackCount;
    return r_.gaUnsavedParts.empty();
}

bool Recorder::FlushLogbook() {
    if (!r_.gsLogFile.isEmpty() && !Store(MissingEntries())) return false;
    r_.gnLogWritten = r_.gnLogIndex;
    return true;
}

bool Recorder::SetRemark(int entry, const QString& remark) {
    if (entry < 1 || entry > std::min(r_.gnLogIndex, kLogCapacity)) return false;
    r_.gaLogRecords[entry].Remark = remark.left(kRemarkLength);
    r_.gbWorthKeeping = true;
    r_.gnLogWritten = std::min(r_.gnLogWritten, entry - 1);
    return FlushLogbook();
}

bool Recorder::IsDayOver() const {
    return clock_.Now() - r_.gnStartMinute >= kDayOfFiles || r_.gnTrackCount >= kTrackCapacity;
}

void Recorder::KeepFiles() {
    if (r_.gnTrackCount > 0) {
        for (const UnsavedPart& part : {MissingPoints(), MissingEntries()}) {
            if (!part.bytes.isEmpty()) r_.gaUnsavedParts.push_back(part);
        }
    }
    Reset();
}

void Recorder::Discard(const QString& stem) {
    for (const QString& path : {store_.TrackPath(stem), store_.LogPath(stem)}) {
        std::erase_if(r_.gaUnsavedParts, [&](const UnsavedPart& part) { return part.path == path; });
        files::Remove(path);
    }
}

void Recorder::DropFalseStart() {
    QStringList stems = store_.TrackStems();
    stems.removeIf([](const QString& stem) { return !IsRecordedName(stem); });
    if (stems.isEmpty() || store_.ReadTrack(stems.back(), 2).size() != 1) return;
    const LogEntries entries = store_.ReadLogbook(stems.back());
    if (entries.size() == 1 && entries.front().Remark.trimmed().isEmpty()) Discard(stems.back());
}

void Recorder::BeginFiles() {
    Reset();
    const QDateTime now = clock_.LocalTime();
    r_.gnStartMinute = clock_.Now() - Milliseconds(now.time().msecsSinceStartOfDay()) % std::chrono::minutes(1);

    const auto isTaken = [this](const QString& path) {
        const auto waits = [&](const UnsavedPart& part) { return part.path == path; };
        return files::Exists(path) || std::any_of(r_.gaUnsavedParts.begin(), r_.gaUnsavedParts.end(), waits);
    };
    QString stem;
    int number = 0;
    do {
        stem = now.date().toString("yyyy_MM_dd_") + QString::number(++number);
    } while (isTaken(store_.TrackPath(stem)));
    store_.SetLogbookAside(stem);
    r_.gsTrackFile = stem + kTrackExtension;
    r_.gsLogFile = stem + kLogExtension;
}

void Recorder::Reset() {
    r_.gnTrackCount = r_.gnTrackWritten = 0;
    r_.gnLogIndex = r_.gnLogWritten = 0;
    r_.gnTotalDistance = r_.gnLegDistance = 0;
}

LogbookRecord Recorder::EntryOf(const Observation& now, const std::optional<ManualEntry>& manual) const {
    LogbookRecord entry{.EntryTime = clock_.LocalTime(),
                        .Latitude = now.place.lat,
                        .Longitude = now.place.lon,
                        .Remark = manual ? manual->remark.left(kRemarkLength) : QString(),
                        .Cog = now.cog,
                        .Sog = now.sog,
                        .WindDirection = kNoWindDirection,
                        .WindSpeed = kNoWindSpeed,
                        .LegDistance = float(r_.gnLegDistance),
                        .TotalDistance = float(r_.gnTotalDistance),
                        .WindInMs = now.windInMs};
    if (now.windSpeed) {
        const float knots = *now.windSpeed == 0 ? kNoWindSpeed : *now.windSpeed;
        entry.WindDirection = WindDirectionOf(now.windText);
        entry.WindSpeed = now.windInMs ? float(knots * common::kMsPerKnot) : knots;
    } else if (manual) {
        entry.WindDirection = manual->windDirection.toUpper().left(kWindDirectionLength);
        entry.WindSpeed = manual->windSpeed;
    }
    return entry;
}

UnsavedPart Recorder::MissingPoints() const {
    return Missing(store_.trackFolder + r_.gsTrackFile, r_.gaTrackPoints, r_.gnTrackCount, r_.gnTrackWritten,
                   kTrackSlotBytes, EncodeTrack);
}

UnsavedPart Recorder::MissingEntries() const {
    return Missing(store_.logFolder + r_.gsLogFile, r_.gaLogRecords, r_.gnLogIndex, r_.gnLogWritten, kLogSlotBytes,
                   EncodeLogbook);
}

}  // namespace zarvo::tracks
