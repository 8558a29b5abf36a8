#include "program/model/ais/static_cache.h"

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "platform/core/text.h"

namespace zarvo::ais {
namespace {

constexpr qsizetype kTextLength = 32;
constexpr qsizetype kTypeOffset = 50;
constexpr qsizetype kUsedLength = 94;
constexpr qsizetype kFileLength = 130;
constexpr int kMostMetres = 511;  // that a vessel can report

}  // namespace

bool StaticCache::LoadAisStatic(AisTargetRecord& target) const {
    const QString file = FileOf(target.mmsi);
    if (files::Size(file) < kUsedLength) return false;
    RecordReader record(files::Read(file, 0, kUsedLength).value_or(QByteArray()));
    if (record.Remaining() < kUsedLength) return false;
    const int mmsi = record.Int32();
    if (mmsi == 0) return false;  // a power cut can leave a file of zeros
    target.mmsi = mmsi;
    target.imo = record.Int32();
    target.name = text::DecodeField(record.Bytes(kTextLength));
    record.Seek(kTypeOffset);
    target.shipType = text::DecodeField(record.Bytes(kTextLength));
    for (int* metres : {&target.toBow, &target.toStern, &target.beam}) {
        *metres = std::clamp(record.Int32(), 0, kMostMetres);
    }
    return true;
}

void StaticCache::SaveAisStatic(const AisTargetRecord& target) const {
    if (target.latitude == 0 || target.longitude == 0) return;
    if (target.name.isEmpty() || target.name.front() == u' ' || target.name.front().isNull()) return;
    RecordWriter record;
    record.Int32(target.mmsi).Int32(target.imo).FixedText(target.name, kTextLength).PadTo(kTypeOffset);
    record.FixedText(target.shipType, kTextLength).Int32(target.toBow).Int32(target.toStern).Int32(target.beam);
    record.PadTo(kFileLength);

    // Most vessels are as they were.
    const QString file = FileOf(target.mmsi);
    if (files::Exists(file) && files::Read(file) == record.Data()) return;
    if (files::FolderExists(folder_)) files::SaveUnflushed(file, record.Data());
}

}  // namespace zarvo::ais
