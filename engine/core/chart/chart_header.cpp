#include "engine/core/chart/chart_header.h"

#include <algorithm>

#include "engine/catalogue/file_format.h"
#include "engine/core/files/crc.h"
#include "engine/core/files/record_cursor.h"

namespace zarvo::engine {
namespace {

constexpr std::uint32_t kMagicPosition = 4;
constexpr std::uint32_t kAddressBlockPosition = 132;
constexpr std::uint32_t kFlagsPosition = 144;
constexpr std::uint32_t kShortestHeaderForFlags = 127;
constexpr std::uint32_t kShortestHeader = 130;
constexpr int kLastChartClass = 5, kLastContentForm = 2;

bool FindHeader(RecordCursor& cursor) {
    const int first = cursor.ReadRecordHeader();
    return (cursor.IsMarked() ? first : cursor.FindRecord(tag::Header)) == tag::Header;
}

std::string ReadName(FileCursor& cursor) {
    const std::string name = cursor.ReadBytes(kChartNameLength);
    return name.substr(0, name.find('\0'));
}

/// The checksum covers this many bytes less two, from the length word on, and is stored right behind them.
std::uint32_t CheckedLength(const DataFile& file) { return FileCursor(file, kIntegrityPosition).ReadU16(); }

}  // namespace

Status CheckChartMagic(const DataFile& file) {
    return FileCursor(file, kMagicPosition).ReadU32() == kChartMagic ? status::kOk : status::kNotAChart;
}

Status ReadHeaderFlags(const DataFile& file, HeaderFlags& flags) {
    flags = {};
    RecordCursor cursor(file);
    if (!FindHeader(cursor)) return status::kNoHeaderForFlags;
    if (cursor.Length() < kShortestHeaderForFlags) return status::kHeaderTooShort;

    const int bits = FileCursor(file, kFlagsPosition).ReadU16();
    const int chartClass = bits & 7, contentForm = bits >> 6 & 7;
    flags = {chartClass <= kLastChartClass ? chartClass : -1, bits >> 12 & 1,
             contentForm <= kLastContentForm ? contentForm : -1};
    return flags.chartClass < 0 || flags.contentForm < 0 ? status::kBadHeaderFlags : status::kOk;
}

Status ReadChartHeader(const DataFile& file, ChartHeaderRecord& header) {
    if (CheckChartMagic(file) != status::kOk) return status::kNotAChart;
    RecordCursor cursor(file);
    if (!FindHeader(cursor)) return status::kNoHeader;
    if (cursor.Length() < kShortestHeader) return status::kHeaderTooShort;

    cursor.Skip(sizeof kChartMagic);
    header.informationCode = cursor.ReadByte();
    header.informationTexts[0] = cursor.ReadU16();
    header.informationNumber = cursor.ReadI32();
    header.informationTexts[1] = cursor.ReadU16();
    header.informationTexts[2] = cursor.ReadU16();
    for (int& number : header.chartNumbers) number = cursor.ReadU16();
    header.informationTexts[3] = cursor.ReadU16();
    header.informationTexts[4] = cursor.ReadU16();
    cursor.Skip(2);
    for (std::string& name : header.chartNames) name = ReadName(cursor);
    header.extents = cursor.ReadBox();
    cursor.Skip(2);
    for (int& note : header.notes) note = cursor.ReadU16();
    header.horizontalDatum = cursor.ReadByte();
    for (int& value : header.horizontalDatumValues) value = cursor.ReadU16();
    header.verticalDatum = cursor.ReadByte();
    header.soundingDatum = cursor.ReadByte();
    header.projection = cursor.ReadU16();
    for (std::int32_t& parameter : header.projectionParameters) parameter = cursor.ReadI32();
    cursor.Skip(6);
    header.positionalAccuracy = cursor.ReadU16();
    return status::kOk;
}

AddressBlock ReadAddressBlock(const DataFile& file) {
    FileCursor cursor(file, kAddressBlockPosition);
    return {cursor.ReadU32(), cursor.ReadU32()};
}

std::uint32_t ReadStoredCrc(const DataFile& file) {
    return FileCursor(file, kIntegrityPosition - 2 + CheckedLength(file)).ReadU32();
}

std::uint32_t ComputeChartCrc(const DataFile& file) {
    std::string bytes(std::max(CheckedLength(file), 2u) - 2, '\0');
    FileCursor(file, kIntegrityPosition).ReadBlock(bytes.data(), bytes.size());
    std::uint32_t check = 0xFFFFFFFF;
    for (const unsigned char byte : bytes) check = CrcUpdateByte(byte, check);
    return ~check;
}

}  // namespace zarvo::engine
