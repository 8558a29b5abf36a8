// Opening the directories of a chart, and what all kinds of site share.
#include "engine/content/directory/ports_directory.h"

#include <algorithm>

#include "engine/content/directory/errors.h"
#include "engine/content/text_order.h"
#include "engine/core/chart/chart_map.h"
#include "engine/core/files/chart_paths.h"
#include "platform/core/log.h"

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

std::optional<DirectoryTable> LoadDirectoryFile(const std::string& path, int language) {
    const std::shared_ptr<const DataFile> file = DataFile::Open(path);
    if (!file) return std::nullopt;
    return WithLanguage(ReadOr(kCannotLoad, [&] { return DirectoryTable::LoadDirectoryHeader(file); }), language);
}

}  // namespace

void PortsDirectory::Load(ChartMap& map, const std::shared_ptr<ChartFile>& chart) {
    icons_.LoadBluePageIcons(map.Settings());
    contents_->charts.push_back({chart->path, map.OpenCharts().size() - 1, {}});
    // The marine directory before the embedded one, whose ports count only without it.
    for (const DirectorySet set : {kOutdoor, kMarine, kEmbedded}) {
        const std::string path =
            set == kEmbedded ? chart->path : CompanionPath(chart->path, set == kMarine ? "bp2" : "bp3");
        // Not a copy of the sites, which are many on a large card.
        Contents& contents = *contents_;
        const auto giveUp = [&, loaded = contents.charts.back(), serviceTypes = contents.serviceTypes,
                             counts = contents.counts, portChart = contents.portChart](const std::exception& error) {
            Log(QString("The directory of %1 was left out: %2").arg(path.c_str(), error.what()));
            contents.charts.back() = loaded;
            contents.serviceTypes = serviceTypes;
            contents.counts = counts;
            contents.portChart = portChart;
            for (SiteTable* sites : {&contents.ports, &contents.stations, &contents.outdoor})
                sites->TakeBack(contents.charts.size() - 1, set);
        };
        try {
            std::optional<DirectoryTable> table = set == kEmbedded ? LoadEmbeddedDirectory(chart, contents.language)
                                                                   : LoadDirectoryFile(path, contents.language);
            if (!table) continue;
            contents.charts.back().tables[set] = std::move(table);
            ListSites(set);
        } catch (const PelagrimException& error) {
            giveUp(error);
        } catch (const ContentError& error) {
            giveUp(error);
        }
    }
}

void PortsDirectory::CloseAll() {
    Contents empty;
    empty.language = contents_->language;
    empty.timeOffset = contents_->timeOffset;
    for (SiteTable Contents::* sites : {&Contents::ports, &Contents::stations, &Contents::outdoor})
        (empty.*sites).known = ((*contents_).*sites).known;
    contents_ = std::make_shared<Contents>(std::move(empty));
}

void PortsDirectory::ListSites(DirectorySet set) {
    LoadedChart& loaded = contents_->charts.back();
    const DirectoryTable& table = *SelectDirectory(contents_->charts.size() - 1, set);
    if (set == kOutdoor) {
        for (const Category kind : {Category::Outdoor9, Category::Outdoor7, Category::Outdoor10}) LoadPoiCategory(kind);
    }
    if (set == kEmbedded) {
        loaded.maxSiteRange = ReadOr(kNoMaxSiteRange, [&] { return GetMaxSiteRange(table); });
        for (const Category kind : {Category::TideStation, Category::CurrentStation}) BuildStationTable(kind);
    }
    if (set == loaded.PortSet()) {
        BuildPortTable(set);
        BuildServiceTypeList(set);
    }
}

const DirectoryTable* PortsDirectory::SelectDirectory(std::size_t chart, DirectorySet set) {
    LoadedChart& loaded = contents_->charts.at(chart);
    std::optional<DirectoryTable>& table = loaded.tables[set];
    if (!table) return nullptr;
    table->timeOffset = tides::PackedTimeToSeconds(tides::SecondsToPackedTime(contents_->timeOffset));
    if (set == loaded.PortSet()) contents_->portChart = chart;
    return &*table;
}

void PortsDirectory::SelectLanguageWherePresent(DirectorySet set, int code) {
    for (LoadedChart& chart : contents_->charts) {
        if (chart.tables[set]) Attempt([&] { return chart.tables[set]->SelectDirectoryLanguage(code); });
    }
}

void PortsDirectory::SetLanguage(int code) {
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

int PortsDirectory::GetCategoryCount(int category) const {
    const auto found = contents_->counts.find(static_cast<Category>(category));
    return found == contents_->counts.end() ? 0 : found->second;
}

double PortsDirectory::GetSiteScale(int id, Category kind) const {
    if (kind != Category::Port && !IsStation(kind) && !IsOutdoor(kind)) kBadSiteKind.Throw();
    const SiteTable& sites = IsStation(kind)   ? contents_->stations
                             : IsOutdoor(kind) ? contents_->outdoor
                                               : contents_->ports;
    const SiteLocation* site = sites.Locate(id);
    constexpr double kUnknownRange = 1;
    if (!site) return kUnknownRange;
    return IsStation(kind) || site->level == 0 ? contents_->charts[site->chart].maxSiteRange : SiteRange(site->level);
}

DirectoryRecord PortsDirectory::AddSite(SiteTable& sites, DirectorySet set, int entryCode) {
    const DirectoryTable& table = Loading(set);
    DirectoryRecord record = ReadOr(kBadEntry, [&] { return ReadDirectoryRecord(table, entryCode); });
    const SiteLocation location = ReadOr(set == kOutdoor ? kBadOutdoorEntry : kBadEntry, [&] {
        return SiteLocation{GetEntryPosition(table, entryCode), GetEntryLevel(table, entryCode),
                            contents_->charts.size() - 1, set, entryCode};
    });
    KnownSites& known = *sites.known;
    const auto [id, isNew] = known.ids.try_emplace({contents_->charts.back().path, set, entryCode},
                                                   static_cast<int>(known.records.size()) + 1);
    record.code = id->second;
    if (isNew) known.records.push_back(record);
    sites.index.emplace(record.code, location);
    return record;
}

const PortsDirectory::SiteLocation* PortsDirectory::SiteTable::Locate(int id) const {
    const auto found = index.find(id);
    return found == index.end() ? nullptr : &found->second;
}

const DirectoryRecord* PortsDirectory::SiteTable::FindRecord(int id) const {
    return id >= 1 && id <= std::ssize(known->records) ? &known->records[static_cast<std::size_t>(id - 1)] : nullptr;
}

PortsDirectory::Entries::iterator PortsDirectory::PlaceOf(Entries& entries, std::string_view name) {
    return std::partition_point(entries.begin(), entries.end(), [name](const DirectoryEntry& entry) {
        return CompareTextNoCase(entry.name, name) < 0;
    });
}

void PortsDirectory::SiteTable::Merge(Entries added) {
    Entries merged;
    merged.reserve(entries.size() + added.size());
    const auto moved = [](Entries& from) {
        return std::pair(std::move_iterator(from.begin()), std::move_iterator(from.end()));
    };
    const auto [first, last] = moved(added);
    const auto [firstOld, lastOld] = moved(entries);
    std::merge(first, last, firstOld, lastOld, std::back_inserter(merged),
               [](const DirectoryEntry& a, const DirectoryEntry& b) { return CompareTextNoCase(a.name, b.name) < 0; });
    entries = std::move(merged);
}

void PortsDirectory::SiteTable::TakeBack(std::size_t chart, DirectorySet set) {
    std::erase_if(index, [=](const auto& site) { return site.second.chart == chart && site.second.set == set; });
    const auto isUnknown = [this](const DirectoryRecord& site) { return !index.contains(site.code); };
    std::erase_if(entries, isUnknown);
    for (DirectoryEntry& entry : entries) std::erase_if(entry.subRecords, isUnknown);
}

bool PortsDirectory::SiteTable::IsVisibleAtScale(int id, double scale) const {
    constexpr double kTolerance = 0.0005;
    const SiteLocation* site = Locate(id);
    return site && SiteRange(site->level) + kTolerance > scale;
}

void PortsDirectory::SiteTable::FindInArea(const Box& area, std::optional<Category> kind, Records& found) const {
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
