// The header of a chart file and its checks. The layout is in docs/chart-format.md.
#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "engine/catalogue/file_format.h"
#include "engine/core/files/data_file.h"
#include "engine/core/geo/box.h"

namespace zarvo::engine {

/// Codes and numbers mean nothing to the engine, which hands them on as stored. Texts are given by id.
struct ChartHeaderRecord {
    int informationCode = 0;
    std::int32_t informationNumber = 0;
    std::array<int, 5> informationTexts{};
    std::array<int, 2> chartNumbers{};
    std::array<std::string, 2> chartNames;
    Box extents;
    std::array<int, kNoteCount> notes{};  ///< 0: no note.
    int horizontalDatum = 0;
    std::array<int, 2> horizontalDatumValues{};
    int verticalDatum = 0;
    int soundingDatum = 0;
    int projection = 0;
    std::array<std::int32_t, 7> projectionParameters{};
    int positionalAccuracy = 0;
};

/// -1 stands for an invalid value.
struct HeaderFlags {
    int chartClass = 0;
    int flag = 0;
    int contentForm = 0;
};

/// The stretch of the file that holds the cell list, bounds included.
struct AddressBlock {
    std::uint32_t first = 0, last = 0;
};

Status CheckChartMagic(const DataFile& file);
Status ReadHeaderFlags(const DataFile& file, HeaderFlags& flags);
Status ReadChartHeader(const DataFile& file, ChartHeaderRecord& header);
AddressBlock ReadAddressBlock(const DataFile& file);
std::uint32_t ReadStoredCrc(const DataFile& file);
std::uint32_t ComputeChartCrc(const DataFile& file);

}  // namespace zarvo::engine
