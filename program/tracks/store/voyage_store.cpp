#include "program/tracks/store/voyage_store.h"

#include <QSet>
#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/records.h"
#include "program/model/common/name_order.h"

namespace zarvo::tracks {
namespace {

using navigation::PositionSource;

constexpr int kTimeLength = 5;
constexpr int kLogRecordBytes = 246;  // what every entry has; the last slot of a file may end here
constexpr int kRemarkOffset = 18;
constexpr int kLatitudeOffset = 10;

// In the last bytes of an entry's slot, where older files hold zeros or chance.
constexpr int kSourceMarkLength = 6;
constexpr std::pair<PositionSource, const char*> kSourceMarks[] = {{PositionSource::Estimate, "ESTPOS"},
                                                                   {PositionSource::Simulator, "SIMPOS"}};

constexpr char kMarkerFolder[] = "Security\\", kMarkerExtension[] = ".txt";

QString MarkerPath(const QString& folder, const QString& stem) {
    return folder + kMarkerFolder + stem + kMarkerExtension;
}

// The files of a kind that few voyages have, listed once: to look for each would list the folder each time.
class RareFiles {
public:
    RareFiles(QString folder, QString extension) : folder_(std::move(folder)), extension_(std::move(extension)) {
        for (const QString& name : files::List(folder_, '*' + extension_)) names_ << name.toLower();
    }

    bool Remove(const QString& stem) const {
        const QString name = stem + extension_;
        return !names_.contains(name.toLower()) || files::Remove(folder_ + name);
    }

private:
    QString folder_, extension_;
    QSet<QString> names_;
};

QByteArray ReadSlots(const QString& path, const QString& stem, qint64 bytes) {
    if (!paths::IsPlainName(stem)) return {};
    return files::Read(path, 0, bytes).value_or(QByteArray());
}

// A zero byte ends a text.
QString ReadText(RecordReader& record, int length) { return record.FixedText(length).section(QChar(0), 0, 0); }

TrackPointRecord ReadPoint(RecordReader record) {
    TrackPointRecord point;
    point.Lon = record.Int32();
    point.Lat = record.Int32();
    point.Time = ReadText(record, kTimeLength);
    point.Sog = record.Single();
    point.WindSpeed = record.Single();
    return point;
}

LogbookRecord ReadEntry(RecordReader record) {
    LogbookRecord entry;
    entry.EntryTime = record.VariantDate();
    record.Seek(kLatitudeOffset);
    entry.Latitude = record.Int32();
    entry.Longitude = record.Int32();
    entry.Remark = ReadText(record, kRemarkLength);
    entry.Cog = record.Int32();
    entry.Sog = record.Single();
    entry.WindDirection = ReadText(record, kWindDirectionLength);
    entry.WindSpeed = record.Single();
    entry.LegDistance = record.Single();
    entry.TotalDistance = record.Single();
    entry.WindInMs = record.Flag();
    const QByteArrayView mark = record.Bytes(kSourceMarkLength);
    for (const auto& [source, text] : kSourceMarks)
        if (mark == text) entry.Source = source;
    return entry;
}

}  // namespace

QStringList StemsIn(const QString& folder, const QString& extension) {
    QStringList names = files::List(folder, '*' + extension);
    for (QString& name : names) name.chop(extension.size());
    return common::InNumberOrder(std::move(names));
}

QByteArray EncodeTrack(std::span<const TrackPointRecord> points) {
    RecordWriter records;
    for (const TrackPointRecord& point : points) {
        records.Int32(point.Lon).Int32(point.Lat).FixedText(point.Time, kTimeLength);
        records.Single(point.Sog).Single(point.WindSpeed);
    }
    return records.Data();
}

QByteArray EncodeLogbook(std::span<const LogbookRecord> entries) {
    QByteArray bytes;
    for (const LogbookRecord& entry : entries) {
        RecordWriter record;
        record.VariantDate(entry.EntryTime).PadTo(kLatitudeOffset);
        record.Int32(entry.Latitude).Int32(entry.Longitude).FixedText(entry.Remark, kRemarkLength);
        record.Int32(entry.Cog).Single(entry.Sog);
        record.FixedText(entry.WindDirection, kWindDirectionLength).Single(entry.WindSpeed);
        record.Single(entry.LegDistance).Single(entry.TotalDistance).Flag(entry.WindInMs);
        for (const auto& [source, mark] : kSourceMarks)
            if (source == entry.Source) record.Bytes(mark);
        bytes += record.PadTo(kLogSlotBytes).Data();
    }
    return bytes;
}

QStringList VoyageStore::TrackStems() const { return StemsIn(trackFolder, kTrackExtension); }
QStringList VoyageStore::LogStems() const { return StemsIn(logFolder, kLogExtension); }

TrackPoints VoyageStore::ReadTrack(const QString& stem, int most) const {
    const bool converted = files::Exists(MarkerPath(trackFolder, stem));
    const int slot = converted ? kRecordSlot : kTrackSlotBytes;
    const QByteArray bytes = ReadSlots(TrackPath(stem), stem, qint64(most) * slot);
    TrackPoints points;
    for (qsizetype offset = 0; offset + kTrackSlotBytes <= bytes.size(); offset += slot) {
        TrackPointRecord point = ReadPoint(RecordReader(bytes, offset));
        if (!converted && point.Place() == Position{}) {
            point = points.empty() ? TrackPointRecord{} : points.back();
        }
        points.push_back(std::move(point));
    }
    return points;
}

LogEntries VoyageStore::ReadLogbook(const QString& stem) const {
    const int most = files::Exists(MarkerPath(logFolder, stem)) ? kConvertedLogCapacity : kLogCapacity;
    const QByteArray bytes = ReadSlots(LogPath(stem), stem, qint64(most) * kLogSlotBytes);
    LogEntries entries;
    for (qsizetype offset = 0; offset + kLogRecordBytes <= bytes.size(); offset += kLogSlotBytes) {
        entries.push_back(ReadEntry(RecordReader(bytes.mid(offset, kLogSlotBytes))));
    }
    return entries;
}

bool VoyageStore::WriteRemark(const QString& stem, int entry, const QString& remark) const {
    auto bytes = files::Read(LogPath(stem));
    const qsizetype slot = qsizetype(entry - 1) * kLogSlotBytes;
    if (!bytes || entry < 1 || slot + kLogRecordBytes > bytes->size()) return false;
    bytes->replace(slot + kRemarkOffset, kRemarkLength, RecordWriter().FixedText(remark, kRemarkLength).Data());
    return files::Save(LogPath(stem), *bytes);
}

QStringList VoyageStore::Remove(QStringList stems) const {
    const RareFiles oldFiles[] = {{trackFolder, ".trx"}, {logFolder, ".lgg"}};
    const RareFiles markers[] = {{trackFolder + kMarkerFolder, kMarkerExtension},
                                 {logFolder + kMarkerFolder, kMarkerExtension}};
    stems.removeIf([&](const QString& stem) {
        if (!paths::IsPlainName(stem)) return false;
        bool gone = true;
        for (const QString& path : {TrackPath(stem), LogPath(stem)}) gone &= files::Remove(path);
        for (const RareFiles& kind : oldFiles) gone &= kind.Remove(stem);
        // A file that stays can't be read without its marker.
        return gone && std::ranges::all_of(markers, [&](const RareFiles& kind) { return kind.Remove(stem); });
    });
    return stems;
}

}  // namespace zarvo::tracks
