// The tide and current stations of all charts, and the way from a station's id to its predictions.
#include "engine/content/directory/errors.h"
#include "engine/content/directory/ports_directory.h"
#include "engine/content/tides/stations/station_records.h"

namespace zarvo::engine {

using namespace directory;

void PortsDirectory::BuildStationTable(Category kind) {
    const DirectoryTable& table = Loading(kEmbedded);
    const int count = CountEntries(table, {kind}).count;
    if (count == 0) return;
    contents_->counts[kind] += count;
    for (const int code : ReadOr(kCannotListStations, [&] { return ListEntriesByName(table, {kind}); })) {
        contents_->stations.entries.push_back({AddSite(contents_->stations, kEmbedded, code), {}});
    }
}

const DirectoryRecord* PortsDirectory::FindStationRecord(int id, Category kind) const {
    const DirectoryRecord* station = contents_->stations.FindRecord(id);
    return station && station->kind == kind ? station : nullptr;
}

std::optional<MercatorPoint> PortsDirectory::GetStationPosition(int id) const {
    const SiteLocation* station = contents_->stations.Locate(id);
    return station ? std::optional(station->position) : std::nullopt;
}

bool PortsDirectory::IsStationVisibleAtScale(int id, double scale) const {
    constexpr double kTolerance = 0.001;
    return GetSiteScale(id, Category::TideStation) + kTolerance >= scale;
}

void PortsDirectory::FindStationsInArea(const Box& area, Records& found, Category kind) const {
    for (const DirectoryRecord& station : contents_->stations.entries) {
        if (station.kind == kind && BoxOutcode(station.position.x, station.position.y, area) == Inside) {
            found.push_back(station);
        }
    }
    if (found.empty()) kNothingInArea.Throw();
}

template <class Result, class Predict>
void PortsDirectory::PredictAt(int id, const tides::Query& query, Result& result, Predict predict) {
    result = {};
    const SiteLocation* station = contents_->stations.Locate(id);
    if (!station) kNoDataAvailable.Throw();
    const DirectoryTable& table = *SelectDirectory(station->chart, kEmbedded);
    try {
        predict(table, station->entryCode, query, result);
    } catch (const ContentError& error) {
        if (error.fault != Fault::NoData) {
            result = {};
            kBadDateOrTime.Throw();
        }
        if (result.series.empty()) result.series.resize(static_cast<std::size_t>(query.SampleCount()));
        kNoDataAvailable.Throw();
    }
}

void PortsDirectory::PredictTide(int id, const tides::Query& query, tides::TideResult& result) {
    PredictAt(id, query, result, tides::PredictTide);
}

void PortsDirectory::PredictCurrent(int id, const tides::Query& query, tides::CurrentResult& result) {
    PredictAt(id, query, result, tides::PredictCurrent);
}

tides::SunMoonResult PortsDirectory::GetSunAndMoonTimes(int id, Category kind, tides::DateTimePair when) {
    const DirectoryRecord* record = FindStationRecord(id, kind);
    const SiteLocation* station = contents_->stations.Locate(id);
    if (!record || !station) kNoStationData.Throw();
    const DirectoryTable& table = *SelectDirectory(station->chart, kEmbedded);
    if (!tides::OpenStationService(table, station->entryCode, kind == Category::CurrentStation)) kNoStationData.Throw();
    GeoPosition position;
    if (IsFailure(MercatorToDegrees(record->position, position))) kBadStationPosition.Throw();
    return ReadOr(kBadDateOrTime, [&] {
        return tides::PredictSunAndMoon(table.timeOffset, when, {position.latitude, position.longitude});
    });
}

}  // namespace zarvo::engine
