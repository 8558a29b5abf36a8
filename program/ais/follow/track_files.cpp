#include "program/ais/follow/track_files.h"

#include "platform/core/files.h"
#include "program/ais/text_slots.h"

namespace zarvo::ais {
namespace {

constexpr qsizetype kPointLength = 16;
constexpr std::size_t kPointsLeftOut = 2;
constexpr qsizetype kInfoTextLength = 19;
constexpr qsizetype kMmsiOffset = 4;
enum TextSlot { kStartSlot, kEndSlot, kNameSlot, kTextSlots };

QString FreeStem(const QString& folder, QDate day) {
    for (int number = 1;; ++number) {
        QString stem = folder + day.toString("yyyy_MM_dd_") + QString::asprintf("%02d", number);
        if (!files::Exists(stem + ".aix")) return stem;
    }
}

}  // namespace

bool WriteAisTrack(const QString& folder, QDate day, std::span<const AisTrackPoint> points,
                   const AisTrackTexts& texts) {
    RecordWriter positions;
    for (std::size_t i = 0; i + kPointsLeftOut < points.size(); ++i) {
        positions.PadTo(qsizetype(i) * kRecordSlot)
            .Int32(0)
            .Int32(points[i].mmsi)
            .Int32(points[i].lon)
            .Int32(points[i].lat);
    }
    files::MakeFolder(folder);
    const QString stem = FreeStem(folder, day);
    // The ".aix" file makes the pair show in the lists, so it comes last.
    if (!files::Save(stem + ".axx", WithTextSlots({texts.start, texts.end, texts.name}))) return false;
    if (files::Save(stem + ".aix", positions.Data())) return true;
    files::Remove(stem + ".axx");
    return false;
}

std::optional<AisTrackTexts> ReadAisTrackTexts(const QString& stem) {
    if (!files::Exists(stem + ".axx")) return std::nullopt;
    const QByteArray file = files::Read(stem + ".axx", 0, kTextSlots * kRecordSlot).value_or(QByteArray());
    return AisTrackTexts{ReadTextSlot(file, kStartSlot), ReadTextSlot(file, kEndSlot), ReadTextSlot(file, kNameSlot)};
}

std::optional<LoadedAisTrack> ReadAisTrack(const QString& stem, int mostPoints) {
    const std::optional<QByteArray> file = files::Read(stem + ".aix", 0, mostPoints * kRecordSlot);
    if (!file) return std::nullopt;
    LoadedAisTrack track;
    for (qsizetype offset = 0; offset + kPointLength <= file->size(); offset += kRecordSlot) {
        RecordReader record(*file, offset + kMmsiOffset);
        track.points.push_back({record.Int32(), record.Int32(), record.Int32()});
    }
    const AisTrackTexts texts = ReadAisTrackTexts(stem).value_or(AisTrackTexts{});
    const AisTrackPoint first = track.points.empty() ? AisTrackPoint{} : track.points.front();
    const AisTrackPoint last = track.points.empty() ? AisTrackPoint{} : track.points.back();
    track.ends[0] = {first.lon, first.lat, texts.start.trimmed().left(kInfoTextLength),
                     texts.name.left(kInfoTextLength), last.mmsi};
    track.ends[1].lon = last.lon;
    track.ends[1].lat = last.lat;
    return track;
}

}  // namespace zarvo::ais
