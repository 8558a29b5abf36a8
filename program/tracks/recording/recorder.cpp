#include "program/tracks/recording/recorder.h"

#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::tracks {
namespace {

constexpr std::chrono::minutes kDayOfFiles{common::kMinutesPerDay - 1};
constexpr double kMostOfTopSpeed = 1.5;
constexpr double kLeastStretch = 20 / common::kMetresPerNm;  // the fix of a moored boat wanders less

// Without a known direction the text is the force alone.
QString WindDirectionOf(const QString& windText) {
    const qsizetype dash = windText.indexOf('-');
    return dash > 0 ? windText.left(dash).left(kWindDirectionLength).trimmed() : kNoWindDirection;
}

}  // namespace

QString Recorder::Stem() const { return paths::StemOf(r_.trackFile); }

void Recorder::AddPoint(const Observation& now) {
    if (r_.pointCount == 0) BeginFiles();
    if (r_.pointCount >= kTrackCapacity) return;
    r_.trackPoints[++r_.pointCount] = {now.place.lon, now.place.lat, clock_.LocalTime().time().toString("HH:mm"),
                                       now.sog, now.windSpeed.value_or(kNoWindSpeed)};
    if (r_.pointCount == 1 || r_.pointCount % r_.pointsPerFlush == 0) FlushTrack();
}

bool Recorder::AddEntry(const Observation& now, const std::optional<ManualEntry>& manual) {
    const bool dueMinute = clock_.LocalTime().time().minute() % std::max(r_.logIntervalMinutes, 1) == 0;
    if (!dueMinute) r_.dueEntryMade = false;
    if (r_.pointCount != 1 && !manual && (!dueMinute || r_.dueEntryMade)) return false;
    r_.dueEntryMade = true;
    if (manual) r_.worthKeeping = true;
    if (++r_.logEntryCount <= kLogCapacity) {
        r_.logRecords[r_.logEntryCount] = EntryOf(now, manual);
        FlushEntry(r_.logEntryCount);
    }
    r_.legDistance = 0;
    return true;
}

void Recorder::Measure(Position boat, std::optional<float> knots) {
    r_.topSpeed = std::max(r_.topSpeed, knots);
    double distance = common::MilesBetween(r_.measuredTo, boat);
    if (distance < kLeastStretch) return;
    if (r_.topSpeed) {
        const double hours = clock_.SecondsSince(r_.measuredAt) / common::kSecondsPerHour;
        distance = std::min(distance, kMostOfTopSpeed * *r_.topSpeed * hours);
    }
    r_.totalDistance += distance;
    r_.legDistance += distance;
    r_.MeasureFrom(boat, clock_.Now(), knots);
}

void Recorder::FlushTrack() {
    const auto due = std::span(r_.trackPoints).subspan(1, r_.pointCount).subspan(r_.pointsFlushed);
    r_.files.Write(store_.TrackPath(Stem()), qint64(r_.pointsFlushed) * kTrackSlotBytes, EncodeTrack(due),
                   clock_.Now());
    r_.pointsFlushed = r_.pointCount;
}

void Recorder::FlushEntry(int number) {
    r_.files.Write(store_.LogPath(Stem()), qint64(number - 1) * kLogSlotBytes,
                   EncodeLogbook({&r_.logRecords[number], 1}), clock_.Now());
}

void Recorder::SetRemark(int entry, const QString& remark) {
    if (entry < 1 || entry > std::min(r_.logEntryCount, kLogCapacity)) return;
    r_.logRecords[entry].Remark = text::FitField(remark, kRemarkLength);
    r_.worthKeeping = true;
    FlushEntry(entry);
}

bool Recorder::IsDayOver() const {
    return clock_.Now() - r_.startMinute >= kDayOfFiles || r_.pointCount >= kTrackCapacity ||
           r_.logEntryCount >= kLogCapacity;
}

void Recorder::KeepFiles() {
    if (r_.pointCount > 0) FlushTrack();
    r_.files.Close();
    Reset();
}

void Recorder::KeepTimeOfChange(Stamp began) {
    constexpr std::chrono::hours kDay{24};
    const auto sinceThen = clock_.Now() - began + kDay - kDayOfFiles;
    r_.startMinute = began + sinceThen / kDay * kDay;
}

void Recorder::Discard(const QString& stem) {
    if (stem == Stem()) Reset();
    for (const QString& path : {store_.TrackPath(stem), store_.LogPath(stem)}) r_.files.Delete(path);
}

void Recorder::BeginFiles() {
    Reset();
    const QDateTime now = clock_.LocalTime();
    r_.startMinute = clock_.Now() - Milliseconds(now.time().msecsSinceStartOfDay()) % std::chrono::minutes(1);

    const auto isTaken = [this](const QString& path) { return files::Exists(path) || r_.files.Has(path); };
    QString stem;
    int number = 0;
    do {
        stem = now.date().toString("yyyy_MM_dd_") + QString::number(++number);
    } while (isTaken(store_.TrackPath(stem)) || isTaken(store_.LogPath(stem)));
    r_.trackFile = stem + kTrackExtension;
    r_.logFile = stem + kLogExtension;
}

void Recorder::Reset() {
    r_.pointCount = r_.pointsFlushed = r_.logEntryCount = 0;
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
                        .WindInMs = now.windInMs,
                        .Source = now.source};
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

}  // namespace zarvo::tracks
