#include "program/tracks/recording/recorder.h"

#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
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

QString Recorder::Stem() const { return paths::StemOf(r_.trackFile); }

bool Recorder::AddPoint(const Observation& now) {
    if (r_.pointCount == 0) BeginFiles();
    if (r_.pointCount >= kTrackCapacity) return false;
    r_.trackPoints[++r_.pointCount] = {now.place.lon, now.place.lat, clock_.LocalTime().time().toString("HH:mm"),
                                       now.sog, now.windSpeed.value_or(kNoWindSpeed)};
    // A file with one point counts as a false start.
    return r_.pointCount == 1 || r_.pointCount % r_.pointsPerFlush == 0 || (r_.worthKeeping && r_.pointsWritten < 2);
}

bool Recorder::AddEntry(const Observation& now, const std::optional<ManualEntry>& manual) {
    const bool dueMinute = clock_.LocalTime().time().minute() % std::max(r_.logIntervalMinutes, 1) == 0;
    if (!dueMinute) r_.dueEntryMade = false;
    if (r_.pointCount != 1 && !manual && (!dueMinute || r_.dueEntryMade)) return false;
    r_.dueEntryMade = true;
    if (manual) r_.worthKeeping = true;
    if (++r_.logEntryCount <= kLogCapacity) r_.logRecords[r_.logEntryCount] = EntryOf(now, manual);
    r_.legDistance = 0;
    return true;
}

void Recorder::Measure(Position boat) {
    const Position last{r_.measuredToLon, r_.measuredToLat};
    const double distance = common::MilesBetween(last, boat);
    if (distance < kLeastStretch) return;
    r_.totalDistance += distance;
    r_.legDistance += distance;
    r_.measuredToLon = boat.lon;
    r_.measuredToLat = boat.lat;
}

bool Recorder::FlushTrack() {
    std::erase_if(r_.unsavedParts, Store);
    if (!r_.trackFile.isEmpty() && !Store(MissingPoints())) return false;
    r_.pointsWritten = r_.pointCount;
    return r_.unsavedParts.empty();
}

bool Recorder::FlushLogbook() {
    if (!r_.logFile.isEmpty() && !Store(MissingEntries())) return false;
    r_.logEntriesWritten = r_.logEntryCount;
    return true;
}

bool Recorder::SetRemark(int entry, const QString& remark) {
    if (entry < 1 || entry > std::min(r_.logEntryCount, kLogCapacity)) return false;
    r_.logRecords[entry].Remark = text::FitField(remark, kRemarkLength);
    r_.worthKeeping = true;
    r_.logEntriesWritten = std::min(r_.logEntriesWritten, entry - 1);
    return FlushLogbook();
}

bool Recorder::IsDayOver() const {
    return clock_.Now() - r_.startMinute >= kDayOfFiles || r_.pointCount >= kTrackCapacity;
}

void Recorder::KeepFiles() {
    if (r_.pointCount > 0) {
        for (const UnsavedPart& part : {MissingPoints(), MissingEntries()}) {
            if (!part.bytes.isEmpty()) r_.unsavedParts.push_back(part);
        }
    }
    Reset();
}

void Recorder::Discard(const QString& stem) {
    for (const QString& path : {store_.TrackPath(stem), store_.LogPath(stem)}) {
        std::erase_if(r_.unsavedParts, [&](const UnsavedPart& part) { return part.path == path; });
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
    r_.startMinute = clock_.Now() - Milliseconds(now.time().msecsSinceStartOfDay()) % std::chrono::minutes(1);

    const auto isTaken = [this](const QString& path) {
        const auto waits = [&](const UnsavedPart& part) { return part.path == path; };
        return files::Exists(path) || std::any_of(r_.unsavedParts.begin(), r_.unsavedParts.end(), waits);
    };
    QString stem;
    int number = 0;
    do {
        stem = now.date().toString("yyyy_MM_dd_") + QString::number(++number);
    } while (isTaken(store_.TrackPath(stem)));
    store_.SetLogbookAside(stem);
    r_.trackFile = stem + kTrackExtension;
    r_.logFile = stem + kLogExtension;
}

void Recorder::Reset() {
    r_.pointCount = r_.pointsWritten = 0;
    r_.logEntryCount = r_.logEntriesWritten = 0;
    r_.totalDistance = r_.legDistance = 0;
}

LogbookRecord Recorder::EntryOf(const Observation& now, const std::optional<ManualEntry>& manual) const {
    LogbookRecord entry{.EntryTime = clock_.LocalTime(),
                        .Latitude = now.place.lat,
                        .Longitude = now.place.lon,
                        .Remark = manual ? text::FitField(manual->remark, kRemarkLength) : QString(),
                        .Cog = now.cog,
                        .Sog = now.sog,
                        .WindDirection = kNoWindDirection,
                        .WindSpeed = kNoWindSpeed,
                        .LegDistance = float(r_.legDistance),
                        .TotalDistance = float(r_.totalDistance),
                        .WindInMs = now.windInMs};
    if (now.windSpeed) {
        const float knots = *now.windSpeed == 0 ? kNoWindSpeed : *now.windSpeed;
        entry.WindDirection = WindDirectionOf(now.windText);
        entry.WindSpeed = now.windInMs ? float(knots * common::kMsPerKnot) : knots;
    } else if (manual) {
        entry.WindDirection = text::FitField(manual->windDirection.toUpper(), kWindDirectionLength);
        entry.WindSpeed = manual->windSpeed;
    }
    return entry;
}

UnsavedPart Recorder::MissingPoints() const {
    return Missing(store_.trackFolder + r_.trackFile, r_.trackPoints, r_.pointCount, r_.pointsWritten, kTrackSlotBytes,
                   EncodeTrack);
}

UnsavedPart Recorder::MissingEntries() const {
    return Missing(store_.logFolder + r_.logFile, r_.logRecords, r_.logEntryCount, r_.logEntriesWritten, kLogSlotBytes,
                   EncodeLogbook);
}

}  // namespace zarvo::tracks
