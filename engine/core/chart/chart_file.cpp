#include "engine/core/chart/chart_file.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/chart/chart_header.h"
#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

void CheckHeader(const DataFile& file) {
    HeaderFlags flags;
    switch (ReadHeaderFlags(file, flags)) {
        case status::kNoHeaderForFlags: throw PelagrimException(9906, "Error - The File Has No Chart Header");
        case status::kHeaderTooShort: throw PelagrimException(9907, "Error - The Chart Header Is Too Short");
        case status::kBadHeaderFlags: throw PelagrimException(9905, "Error - The Chart Header Has Invalid Flags");
        default: break;
    }
    if (ComputeChartCrc(file) != ReadStoredCrc(file)) throw PelagrimException(8902, "Warning - CheckSum Failure");
}

/// Checks the address block and brings it into the cache.
void LoadAddressBlock(const DataFile& file) {
    const AddressBlock block = ReadAddressBlock(file);
    if (block.first >= block.last) throw PelagrimException(9917, "Error - The Address Block Is Empty");
    if (block.last >= file.Size()) throw PelagrimException(9918, "Error - The Address Block Lies Outside The File");
    const std::uint32_t length = block.last - block.first + 1;
    if (length > kLongestAddressBlock) throw PelagrimException(9919, "Error - The Address Block Is Too Long");
    const auto got = static_cast<std::uint32_t>(FileCursor(file, block.first).ReadBytes(length).size());
    if (got < length) throw PelagrimException(9048, "Fatal Error - Not Enough Characters Read From The File", got);
}

void MeasureCell(MapDirectoryEntry& cell) {
    const Box world{-kMercatorXLimit, -kMercatorYLimit - 1, kMercatorXLimit, kMercatorYLimit + 1};
    if (RectRelation(world, cell.bounds) != Contained || cell.width <= 0 || cell.height <= 0) return;

    cell.level = static_cast<int>(
        std::floor(std::log(cell.height / double{kReferencePixels}) / kLn2 + std::numeric_limits<double>::epsilon()));
    const double band = (cell.bounds.y1 - cell.bounds.y0) / (static_cast<double>(cell.height) / cell.width);
    const double top = std::clamp(cell.bounds.y0 + std::trunc(band), -1.0 * kWorldWidth, 1.0 * kWorldWidth);
    double metres = 0;
    if (MeridianMetres(cell.bounds.y0, static_cast<std::int32_t>(top), metres) == status::kOk)
        cell.referenceMetres = static_cast<float>(std::ldexp(metres, -cell.level));
    cell.groundMetres = static_cast<float>(metres);
}

MapDirectoryEntry ReadMapDirectoryEntry(const DataFile& file, std::uint32_t position, int index) {
    RecordCursor cursor(file, position);
    if (cursor.ReadRecordHeader() != tag::Cell)
        throw PelagrimException(9052, "Fatal Error - Unexpected Attribute Type Encountered INVALIDMAPHEADER");
    MapDirectoryEntry cell;
    cell.index = index;
    cursor.Skip(4);
    cell.bounds = cursor.ReadBox();
    cursor.Skip(4);
    cell.width = static_cast<std::int32_t>(cursor.ReadU32() << kNativeShift);
    cell.height = static_cast<std::int32_t>(cursor.ReadU32() << kNativeShift);
    cursor.Skip(4);
    cell.maximumLevel = cursor.ReadI32();
    cell.minimumLevel = cursor.ReadI32();
    cursor.Skip(4);
    cell.layerTree = cursor.ReadU32();
    MeasureCell(cell);
    return cell;
}

std::vector<MapDirectoryEntry> ReadMapDirectory(const DataFile& file) {
    if (CheckChartMagic(file) != status::kOk)
        throw PelagrimException(8054, "Warning - Unexpected Attribute Type Encountered WRN_CH2_CHARTNOTPRESENT");
    RecordCursor cursor(file);
    if (cursor.FindRecord(tag::CellList) != tag::CellList)
        throw PelagrimException(9051, "Fatal Error - Unexpected Attribute Type Encountered INVALIDCHARTDIR");
    std::vector<MapDirectoryEntry> cells;
    const std::size_t count = std::min<std::size_t>(cursor.Length() / sizeof(std::uint32_t), kMaxCells);
    while (cells.size() < count)
        cells.push_back(ReadMapDirectoryEntry(file, cursor.ReadU32(), static_cast<int>(cells.size())));
    return cells;
}

}  // namespace

std::shared_ptr<ChartFile> ReadChartFile(std::unique_ptr<DataFile> data, const std::string& path, FileKind kind) {
    CheckHeader(*data);
    LoadAddressBlock(*data);
    auto file = std::make_shared<ChartFile>();
    file->path = path;
    file->kind = kind;
    file->data = std::move(data);
    file->cells = ReadMapDirectory(*file->data);
    file->texts.Load(*file->data);
    return file;
}

}  // namespace zarvo::engine
