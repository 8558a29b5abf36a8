// A chart map's ports, tide and current stations and outdoor places, from the directories of all its charts.
//
// Loading a chart lists its sites and gives each an id; everything else is read from the files when it is asked for.
// Failures are thrown as `PelagrimException`. The bodies lie in one file for each subject: ports_directory.cpp
// (loading), port_table.cpp, stations.cpp, outdoor_sites.cpp, site_data.cpp and site_search.cpp.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <string_view>
#include <tuple>
#include <vector>

#include "engine/content/directory/blue_page_icons.h"
#include "engine/content/directory/file/details.h"
#include "engine/content/directory/file/item_data.h"
#include "engine/content/tides/prediction.h"
#include "engine/core/geo/box.h"

namespace zarvo::engine {

class ChartMap;
class ChartView;
struct ChartFile;

/// Names a port or an outdoor place, which have services, details and labels alike.
struct SiteKey {
    static SiteKey Port(int id) { return {id, Category::Port, false}; }
    static SiteKey Outdoor(int id, Category category) { return {id, category, true}; }

    int id;
    Category category;
    bool outdoor;
};

/// The codes of the chart features that a site links to, and the place of its chart among the open charts.
struct FeatureLinks {
    std::size_t chartIndex = 0;
    std::vector<std::uint32_t> codes;
};

class PortsDirectory {
public:
    using Records = std::vector<DirectoryRecord>;
    using Entries = std::vector<DirectoryEntry>;

    /// Adds the directories of the chart that the map opened last: the one embedded in it, and ".bp2" and ".bp3".
    /// One that cannot be read is logged and counts as missing.
    void Load(ChartMap& map, const std::shared_ptr<ChartFile>& chart);
    /// A card closes and reopens charts as the view moves. The sites keep their ids, and their records can be had.
    void CloseAll();
    /// Also forgets the ids, the records, the language and the local time offset.
    void Clear() { contents_ = std::make_shared<Contents>(); }
    /// Throws 8070 when the ports' directory lacks it; outdoor places that have it speak it all the same.
    void SetLanguage(int code);
    int GetCategoryCount(int category) const;
    /// The largest range at which a site is shown. Throws 8150 for a kind without icons.
    double GetSiteScale(int id, Category kind) const;

    // Ports. The lists are in the order of their names, and expire with `CloseAll`.
    std::weak_ptr<const Entries> PortList() const { return ListOf(contents_->ports); }
    std::optional<int> FindPortByName(std::string_view name) const;
    const DirectoryRecord* GetPortRecord(int id) const;
    /// Where the icon stands.
    std::optional<MercatorPoint> GetPortPosition(int id) const;
    bool IsPortVisibleAtScale(int id, double scale) const;
    /// Appends.
    void FindPortsInArea(const Box& area, Records& found) const;

    // Tide and current stations.
    const DirectoryRecord* FindStationRecord(int id, Category kind) const;
    std::optional<MercatorPoint> GetStationPosition(int id) const;
    bool IsStationVisibleAtScale(int id, double scale) const;
    /// Appends; throws 8151 when the list is empty afterwards.
    void FindStationsInArea(const Box& area, Records& found, Category kind) const;
    /// Seconds of the user's time ahead of universal time; all dates and times below are the user's.
    void SetLocalTimeOffset(std::int32_t seconds) { contents_->timeOffset = seconds; }
    /// Both throw 9133 for a date, a time or a record that cannot be used, and 8152 when the station lacks data.
    /// Nothing of an earlier prediction stays in the result.
    void PredictTide(int id, const tides::Query& query, tides::TideResult& result);
    void PredictCurrent(int id, const tides::Query& query, tides::CurrentResult& result);
    tides::SunMoonResult GetSunAndMoonTimes(int id, Category kind, tides::DateTimePair when);

    // Outdoor places.
    std::weak_ptr<const Entries> OutdoorList() const { return ListOf(contents_->outdoor); }
    std::optional<MercatorPoint> GetPoiPosition(int id) const;
    bool IsPoiVisibleAtScale(int id, double scale) const;
    /// Appends.
    void FindPoisInArea(const Box& area, Records& found, Category kind) const;

    // What a port or an outdoor place offers. An unknown site has nothing; 9132 and 9138 tell of damaged entries.
    /// The top-level groups and services that some port offers.
    const std::vector<ServiceRecord>& ServiceTypes() const { return contents_->serviceTypes; }
    std::vector<ServiceGroup> GetServices(SiteKey site);
    std::optional<directory::DetailResult> GetDetail(SiteKey site, std::string_view fieldName);
    /// The labels, which name pilot-book pages.
    std::vector<std::string> GetServiceCategories(SiteKey site);
    FeatureLinks ReadFeatureLinks(SiteKey site, directory::GroupKind kind);
    /// That of its record, around which linked features are looked for.
    std::optional<MercatorPoint> GetRecordPosition(SiteKey site) const;

    // Searches.
    /// Where a site's icon stands; nothing when it is not shown at that scale.
    std::optional<MercatorPoint> ShownPosition(const DirectoryRecord& site, double scale) const;
    /// The sites whose icon lies under a pixel of the view, each with the position of its icon.
    Records FindNear(Pixel pixel, const ChartView& view);
    /// The three nearest ports that offer a service or one of a group, nearest first.
    Records FindPortsAround(ServiceId service, MercatorPoint point);

private:
    enum DirectorySet { kEmbedded, kMarine, kOutdoor, kSetCount };

    struct LoadedChart {
        std::string path;
        std::size_t chartIndex = 0;  ///< Among the map's open charts.
        std::array<std::optional<directory::DirectoryTable>, kSetCount> tables;
        double maxSiteRange = 0;  ///< Of the embedded directory.

        DirectorySet PortSet() const { return tables[kMarine] ? kMarine : kEmbedded; }
    };

    struct SiteLocation {
        MercatorPoint position;  ///< Of the icon.
        int level = 0;
        std::size_t chart = 0;  ///< In `Contents::charts`.
        DirectorySet set = kEmbedded;
        int entryCode = 0;
    };

    /// All sites since `Clear`, also those of charts that are closed now.
    struct KnownSites {
        std::map<std::tuple<std::string, DirectorySet, int>, int> ids;  ///< By chart, directory and entry code.
        std::deque<DirectoryRecord> records;                            ///< By id, from 1.
    };

    struct SiteTable {
        const SiteLocation* Locate(int id) const;
        const DirectoryRecord* FindRecord(int id) const;
        /// Takes the new entries of a chart at once: the table of a large card is long. They are in their names' order.
        void Merge(Entries added);
        /// All that a directory has listed.
        void TakeBack(std::size_t chart, DirectorySet set);
        bool IsVisibleAtScale(int id, double scale) const;
        /// Of the entries of that kind, or of all, with their sub-records.
        void FindInArea(const Box& area, std::optional<Category> kind, Records& found) const;

        Entries entries;
        std::map<int, SiteLocation> index;  ///< By id.
        std::shared_ptr<KnownSites> known = std::make_shared<KnownSites>();
    };

    /// Where the name stands, or would stand, among entries in the order of their names.
    static Entries::iterator PlaceOf(Entries& entries, std::string_view name);

    struct Contents {
        std::vector<LoadedChart> charts;
        SiteTable ports, stations, outdoor;
        std::vector<ServiceRecord> serviceTypes;
        std::map<Category, int> counts;
        std::optional<std::size_t> portChart;  ///< The chart whose ports were read last.
        int language = directory::kEnglish;
        std::int32_t timeOffset = 0;
    };

    /// A site of one directory that a search found, before it is known by an id.
    struct Candidate {
        DirectoryRecord record;  ///< With its entry code.
        std::size_t chart = 0;
        float distance = 0;
    };
    class CandidateList;

    std::weak_ptr<const Entries> ListOf(const SiteTable& table) const {
        return std::shared_ptr<const Entries>(contents_, &table.entries);
    }
    /// Null when the chart has no such directory.
    const directory::DirectoryTable* SelectDirectory(std::size_t chart, DirectorySet set);
    void SelectLanguageWherePresent(DirectorySet set, int code);
    /// Reads an entry of the chart being loaded and hands out its id.
    DirectoryRecord AddSite(SiteTable& sites, DirectorySet set, int entryCode);
    const directory::DirectoryTable& Loading(DirectorySet set) const { return *contents_->charts.back().tables[set]; }

    void ListSites(DirectorySet set);
    void BuildPortTable(DirectorySet set);
    void AddPort(DirectorySet set, int entryCode, Entries& added);
    void BuildServiceTypeList(DirectorySet set);
    void BuildStationTable(Category kind);
    void LoadPoiCategory(Category kind);
    void AddPoiEntry(int entryCode, const std::vector<int>& subEntries, Entries& added);
    std::optional<int> FindPoiByName(std::string_view name) const;

    template <class Read>
    auto ReadSite(SiteKey site, Read read);
    template <class Result, class Predict>
    void PredictAt(int id, const tides::Query& query, Result& result, Predict predict);

    template <class Search>
    Records SearchPorts(CandidateList candidates, Search search);
    Records FindNearestPorts(MercatorPoint point);
    Records FindStationsNear(MercatorPoint point, Category kind);
    Records FindPoisAround(MercatorPoint point, Category kind);
    Records SearchLayers(Pixel pixel, const ChartView& view);

    std::shared_ptr<Contents> contents_ = std::make_shared<Contents>();
    BluePageIcons icons_;
};

}  // namespace zarvo::engine
