// Opening the directories of a chart, and what all kinds of site share.
#include "engine/content/directory/ports_directory.h"

#include <algorithm>

#include "engine/content/directory/errors.h"
#include "engine/content/text_order.h"
#include "engine/core/chart/chart_map.h"
#include "engine/core/files/chart_paths.h"

namespace zarvo::engine {

using namespace directory;

namespace {

DirectoryTable WithLanguage(DirectoryTable table, int language) {
    ReadOr(kCannotSetLanguage, [&] { return table.SelectDirectoryLanguage(language); });
    return table;
}

std::optional<DirectoryTable> LoadEmbeddedDirectory(const std::shared_ptr<ChartFile>& chart, int language) {
    const std::optional<std::uint32_t> address = ReadOr(kNoAddress, [&] { return FindDirectoryAddress(*chart->data); });
    if (!address) return std::nullopt;
    const std::shared_ptr<const DataFile> file(chart, chart->data.get());
    return WithLanguage(ReadOr(kNoTableAtAddress, [&] { return DirectoryTable::LoadDirectoryHeader(file, address); }),
                        language);
}

std::optional<DirectoryTable> LoadDirectoryFile(const ChartFile& chart, std::string_view extension, int language) {
    const std::shared_ptr<const DataFile> file = DataFile::Open(CompanionPath(chart.path, extension));
    if (!file) return std::nullopt;
    return WithLanguage(ReadOr(kCannotLoad, [&] { return DirectoryTable::LoadDirectoryHeader(file); }), language);
}

}  // namespace

void CPortsDirectory::Load(CChartMap& map, const std::shared_ptr<ChartFile>& chart) {
    icons_.LoadBluePageIcons(map.Settings());
    LoadedChart loaded;
    loaded.chartIndex = map.OpenCharts().size() - 1;
    loaded.tables = {LoadEmbeddedDirectory(chart, contents_->language),
                     LoadDirectoryFile(*chart, "bp2", contents_->language),
                     LoadDirectoryFile(*chart, "bp3", contents_->language)};
    if (loaded.tables[kEmbedded]) {
        loaded.maxSiteRange = ReadOr(kNoMaxSiteRange, [&] { return GetMaxSiteRange(*loaded.tables[kEmbedded]); });
    }
    contents_->charts.push_back(loaded);
    const std::size_t place = contents_->charts.size() - 1;

    if (SelectDirectory(place, kOutdoor)) {
        for (const Category kind : {Category::Outdoor9, Category::Outdoor7, Category::Outdoor10}) LoadPoiCategory(kind);
    }
    if (SelectDirectory(place, kEmbedded)) {
        for (const Category kind : {Category::TideStation, Category::CurrentStation}) BuildStationTable(kind);
    }
    if (SelectDirectory(place, loaded.PortSet())) {
        BuildPortTable(loaded.PortSet());
        BuildServiceTypeList(loaded.PortSet());
    }
}

const DirectoryTable* CPortsDirectory::SelectDirectory(std::size_t chart, DirectorySet set) {
    LoadedChart& loaded = contents_->charts.at(chart);
    std::optional<DirectoryTable>& table = loaded.tables[set];
    if (!table) return nullptr;
    table->timeOffset = tides::PackedTimeToSeconds(tides::SecondsToPackedTime(contents_->timeOffset));
    if (set == kEmbedded) contents_->maxSiteRange = loaded.maxSiteRange;
    if (set == loaded.PortSet()) contents_->portChart = chart;
    return &*table;
}

void CPortsDirectory::SelectLanguageWherePresent(DirectorySet set, int code) {
    for (LoadedChart& chart : contents_->charts) {
        if (chart.tables[set]) Attempt([&] { return chart.tables[set]->SelectDirectoryLanguage(code); });
    }
}

void CPortsDirectory::SetLanguage(int code) {
    SelectLanguageWherePresent(kOutdoor, code);
    if (contents_->portChart) {
        LoadedChart& chart = contents_->charts[*contents_->portChart];
        DirectoryTable& ports = *chart.tables[chart.PortSet()];
        if (!ReadOr(kCannotSetLanguage, [&] { return ports.SelectDirectoryLanguage(code); })) {
            kLanguageNotSupported.Throw();
        }
    }
    contents_->language = code;
    for (const DirectorySet set : {kEmbedded, kMarine}) SelectLanguageWherePresent(set, code);
}

int CPortsDirectory::GetCategoryCount(int category) const {
    const auto found = contents_->counts.find(static_cast<Category>(category));
    return found == contents_->counts.end() ? 0 : found->second;
}

double CPortsDirectory::GetSiteScale(int id, Category kind) const {
    if (IsStation(kind)) return contents_->maxSiteRange;
    if (kind != Category::Port && !IsOutdoor(kind)) kBadSiteKind.Throw();
    const SiteLocation* site = (kind == Category::Port ? contents_->ports : contents_->outdoor).Locate(id);
    return site && site->level != 0 ? SiteRange(site->level) : contents_->maxSiteRange;
}

DirectoryRecord CPortsDirectory::AddSite(SiteTable& sites, DirectorySet set, int entryCode) {
    const DirectoryTable& table = Loading(set);
    DirectoryRecord record = ReadOr(kBadEntry, [&] { return ReadDirectoryRecord(table, entryCode); });
    sites.index.push_back(ReadOr(set == kOutdoor ? kBadOutdoorEntry : kBadEntry, [&] {
        return SiteLocation{GetEntryPosition(table, entryCode), GetEntryLevel(table, entryCode),
                            contents_->charts.size() - 1, set, entryCode};
    }));
    record.code = static_cast<int>(sites.index.size());
    return record;
}

const CPortsDirectory::SiteLocation* CPortsDirectory::SiteTable::Locate(int id) const {
    return id >= 1 && id <= std::ssize(index) ? &index[static_cast<std::size_t>(id - 1)] : nullptr;
}

const DirectoryRecord* CPortsDirectory::SiteTable::FindRecord(int id) const {
    for (const DirectoryEntry& entry : entries) {
        if (entry.code == id) return &entry;
        for (const DirectoryRecord& record : entry.subRecords) {
            if (record.code == id) return &record;
        }
    }
    return nullptr;
}

CPortsDirectory::Entries::iterator CPortsDirectory::SiteTable::PlaceOf(std::string_view name) {
    return std::partition_point(entries.begin(), entries.end(), [name](const DirectoryEntry& entry) {
        return CompareTextNoCase(entry.name, name) < 0;
    });
}

bool CPortsDirectory::SiteTable::IsVisibleAtScale(int id, double scale) const {
    constexpr double kTolerance = 0.0005;
    const SiteLocation* site = Locate(id);
    return site && SiteRange(site->level) + kTolerance > scale;
}

void CPortsDirectory::SiteTable::FindInArea(const Box& area, std::optional<Category> kind, Records& found) const {
    const std::int32_t west = WrapMercatorX(area.x0), east = WrapMercatorX(area.x1);
    const bool roundTheWorld = std::int64_t{area.x1} - area.x0 >= kWorldWidth;
    const auto take = [&](const DirectoryRecord& record) {
        const std::int32_t x = WrapMercatorX(record.position.x);
        const bool inside = roundTheWorld || (west <= east ? x >= west && x <= east : x >= west || x <= east);
        if (inside && record.position.y >= area.y0 && record.position.y <= area.y1) found.push_back(record);
    };
    for (const DirectoryEntry& entry : entries) {
        if (kind && entry.kind != *kind) continue;
        take(entry);
        std::for_each(entry.subRecords.begin(), entry.subRecords.end(), take);
    }
}

}  // namespace zarvo::engine
