// What a chart says about itself: the header queries of a plain map, read afresh from its main file.
#include <algorithm>

#include "engine/core/chart/chart_map.h"
#include "engine/core/errors.h"

namespace zarvo::engine {
namespace {

struct HeaderFailures {
    int tooShort, noHeader, noMagic;
    const char* unable;  ///< What the error says could not be done.
    const char* cannot;  ///< The same for the two warnings.
};

/// In the order of `ChartMap::Query`.
constexpr HeaderFailures kHeaderFailures[] = {
    {9042, 8040, 8307, "", ""},
    {9301, 8043, 8308, "Unable To Chart Get Notes - ", "Cannot Get Chart Notes - "},
    {9302, 8044, 8309, "Unable To Get Vertical Datum Code - ", "Cannot Get Vertical Datum Code - "},
    {9303, 8045, 8310, "Unable To Get Soundings Datum Code - ", "Cannot Get Sounding Datum Code - "},
    {9304, 8046, 8311, "Unable To Get Horizontal Datum Code - ", "Unable To Get Horizontal Datum Code - "},
    {9305, 8047, 8312, "Unable To Get The Cartographic Projection Code - ",
     "Cannot Get The Cartographic Projection Code - "},
    {9306, 8048, 8313, "Unable To Get The Charts Indication Of Positional Accurracy - ",
     "Cannot Get The Indication Of Positional Accurracy - "},
    {9307, 8049, 8314, "Unable To Get The Chart Information - ", "Cannot Get The Chart Information - "},
    {9308, 8050, 8315, "Unable To Get Chart Extents - ", "Cannot Get The Chart Extents - "},
};

[[noreturn]] void RefuseHeader(const HeaderFailures& failures, Status result) {
    const std::string warning = std::string("Internal Warning - ") + failures.cannot;
    if (result == status::kNoHeader)
        throw PelagrimException(failures.noHeader, warning + "No Chart Information Available");
    if (result == status::kNotAChart) throw PelagrimException(failures.noMagic, warning + "No Chart Found");
    throw PelagrimException(failures.tooShort,
                            std::string("Internal Error - ") + failures.unable + "Bad Header Length In Chart Header");
}

GeoPosition ConvertCorner(MercatorPoint corner, int latitudeCode, int longitudeCode) {
    const std::string unable = "Internal Error - Unable To Convert From Mercator Meters To Degrees - ";
    GeoPosition position;
    const Status result = MercatorToDegrees(corner, position);
    if (result == status::kLatitudeOutOfRange) throw PelagrimException(latitudeCode, unable + "Unacceptable Lat Value");
    if (IsFailure(result)) throw PelagrimException(longitudeCode, unable + "Unacceptable Lon Value");
    return position;
}

[[noreturn]] void RefuseNote() {
    throw PelagrimException(8301, "Warning - CEChart Note Out Of Range", std::uint32_t{kNoteCount + 1});
}

}  // namespace

void ChartMap::CheckNoteIndex(int index) {
    if (index < 0 || index >= kNoteCount) RefuseNote();
}

ChartExtents ChartMap::ConvertExtents(const Box& extents) {
    return {ConvertCorner(extents.Low(), 9348, 9349), ConvertCorner(extents.High(), 9352, 9353)};
}

void ChartMap::ReadInformation(const ChartHeaderRecord& header, const TextResourceTable& texts,
                               ChartInformation& information) {
    information.texts[1] = texts.GetText(header.informationTexts[1]);
    information.code = header.informationCode;
    information.number = header.informationNumber;
    for (const int text : {0, 2, 3, 4}) information.texts[text] = texts.GetText(header.informationTexts[text]);
}

std::optional<ChartHeaderRecord> ChartMap::GetHeader(Query query, int) const {
    ChartHeaderRecord header;
    const Status result =
        charts_.empty() ? status::kNotAChart : ReadChartHeader(*charts_.front()[MainFile]->data, header);
    if (result != status::kOk) RefuseHeader(kHeaderFailures[static_cast<int>(query)], result);
    return header;
}

std::optional<ChartInfo> ChartMap::GetChartInfo(int chart) const {
    const std::optional<ChartHeaderRecord> header = GetHeader(Query::ChartInfo, chart);
    return header ? std::optional(ChartInfo{header->chartNumbers, header->chartNames}) : std::nullopt;
}

int ChartMap::GetHorizontalDatum(std::array<int, 2>& values, int chart) const {
    const ChartHeaderRecord header = Header(Query::HorizontalDatum, chart);
    values = header.horizontalDatumValues;
    return header.horizontalDatum;
}

int ChartMap::GetProjection(std::array<std::int32_t, 4>& parameters, int chart) const {
    const ChartHeaderRecord header = Header(Query::Projection, chart);
    std::copy_n(header.projectionParameters.begin(), parameters.size(), parameters.begin());
    return header.projection;
}

std::optional<std::string> ChartMap::GetNote(int index, int chart) const {
    CheckNoteIndex(index);
    const int id = GetHeader(Query::Note, chart)->notes[index];
    return id == 0 ? std::nullopt : std::optional(GetResourceText(id, MainFile));
}

std::optional<ChartInformation> ChartMap::GetChartInformation(int chart) const {
    ChartInformation information;
    try {
        ReadInformation(*GetHeader(Query::ChartInformation, chart), Texts(MainFile), information);
    } catch (const PelagrimException& error) {
        if (error.IsFatal()) EndAfterFatalError(error);
    }
    return information;
}

std::optional<ChartExtents> ChartMap::GetExtents(int chart) const {
    return ConvertExtents(GetHeader(Query::Extents, chart)->extents);
}

}  // namespace zarvo::engine
