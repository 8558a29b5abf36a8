// The sites under a pixel, and the sites nearest to a point over all charts.
#include <algorithm>

#include "engine/content/directory/errors.h"
#include "engine/content/directory/file/nearest.h"
#include "engine/content/directory/ports_directory.h"
#include "engine/content/text_order.h"
#include "engine/core/view/chart_view.h"

namespace zarvo::engine {

using namespace directory;

namespace {

constexpr std::size_t kSitesPerLayer = 5;
constexpr std::size_t kPortsAround = 3;

std::vector<int> NearestOfKind(const DirectoryTable& table, Category kind, MercatorPoint point) {
    try {
        return FindNearestEntries(table, {kind}, point, kSitesPerLayer);
    } catch (const ContentError& error) {
        if (error.fault == Fault::BadCategory) kBadCategory.Throw();
        return {};
    }
}

std::vector<int> NearestOffering(const DirectoryTable& table, ServiceId service, MercatorPoint point) {
    try {
        return FindNearestOffering(table, Category::Port, point, service, kPortsAround);
    } catch (const ContentError& error) {
        if (error.fault == Fault::BadLatitude) kBadLatitude.Throw();
        if (error.fault == Fault::BadLongitude) kBadLongitude.Throw();
        return {};
    }
}

std::optional<Pixel> PixelOf(const ChartView& view, MercatorPoint position) {
    try {
        return view.PositionToPixel(GeoPosition(position));
    } catch (const PelagrimException& error) {
        if (error.GetCode() != ChartView::kTooFarForPixels && error.GetCode() != ChartView::kNoPixelAtLatitude) throw;
        return std::nullopt;
    }
}

}  // namespace

/// The nearest sites so far, nearest first; of equal ones the later comes first.
class PortsDirectory::CandidateList {
public:
    /// What makes a site the same as one from another chart.
    enum class Same { Never, ByName, ByNameAndPosition };

    CandidateList(MercatorPoint point, std::size_t room, Same same) : point_(point), room_(room), same_(same) {}

    /// Passes over what cannot be read.
    void Offer(const DirectoryTable& table, std::size_t chart, const std::vector<int>& entryCodes) {
        for (const int code : entryCodes) {
            const std::optional<Candidate> candidate = Attempt([&] {
                const DirectoryRecord record = ReadDirectoryRecord(table, code);
                return Candidate{record, chart, RhumbDistanceNm(point_, record.position)};
            });
            if (!candidate || Holds(candidate->record)) continue;
            const auto nearer = [&](const Candidate& other) { return other.distance < candidate->distance; };
            kept_.insert(std::find_if_not(kept_.begin(), kept_.end(), nearer), *candidate);
            if (kept_.size() > room_) kept_.pop_back();
        }
    }

    /// The records with their ids; one that has none is left out.
    template <class FindId>
    Records WithIds(FindId findId) const {
        Records records;
        for (const Candidate& candidate : kept_) {
            if (const std::optional<int> id = findId(candidate)) records.emplace_back(candidate.record).code = *id;
        }
        return records;
    }

private:
    bool Holds(const DirectoryRecord& record) const {
        return same_ != Same::Never && std::any_of(kept_.begin(), kept_.end(), [&](const Candidate& other) {
                   return CompareTextNoCase(other.record.name, record.name) == 0 &&
                          (same_ == Same::ByName || other.record.position == record.position);
               });
    }

    MercatorPoint point_;
    std::size_t room_;
    Same same_;
    std::vector<Candidate> kept_;
};

template <class Search>
PortsDirectory::Records PortsDirectory::SearchPorts(CandidateList candidates, Search search) {
    for (std::size_t chart = 0; chart < contents_->charts.size(); ++chart) {
        if (const DirectoryTable* table = SelectDirectory(chart, contents_->charts[chart].PortSet())) {
            candidates.Offer(*table, chart, search(*table));
        }
    }
    return candidates.WithIds([this](const Candidate& port) { return FindPortByName(port.record.name); });
}

PortsDirectory::Records PortsDirectory::FindNearestPorts(MercatorPoint point) {
    return SearchPorts({point, kSitesPerLayer, CandidateList::Same::ByName},
                       [point](const DirectoryTable& table) { return NearestOfKind(table, Category::Port, point); });
}

PortsDirectory::Records PortsDirectory::FindPortsAround(ServiceId service, MercatorPoint point) {
    return SearchPorts({point, kPortsAround, CandidateList::Same::ByNameAndPosition},
                       [=](const DirectoryTable& table) { return NearestOffering(table, service, point); });
}

PortsDirectory::Records PortsDirectory::FindStationsNear(MercatorPoint point, Category kind) {
    CandidateList candidates(point, kSitesPerLayer, CandidateList::Same::Never);
    for (std::size_t chart = 0; chart < contents_->charts.size(); ++chart) {
        if (const DirectoryTable* table = SelectDirectory(chart, kEmbedded)) {
            candidates.Offer(*table, chart, NearestOfKind(*table, kind, point));
        }
    }
    return candidates.WithIds([this](const Candidate& station) {
        const auto& ids = contents_->stations.known->ids;
        const auto found = ids.find({contents_->charts[station.chart].path, kEmbedded, station.record.code});
        return found == ids.end() ? std::nullopt : std::optional(found->second);
    });
}

// Only on a card: its chart 0 is the base chart.
PortsDirectory::Records PortsDirectory::FindPoisAround(MercatorPoint point, Category kind) {
    CandidateList candidates(point, kSitesPerLayer, CandidateList::Same::ByNameAndPosition);
    for (std::size_t chart = 0; chart < contents_->charts.size(); ++chart) {
        const DirectoryTable* table = SelectDirectory(chart, kOutdoor);
        if (table && contents_->charts[chart].chartIndex > 0) {
            candidates.Offer(*table, chart, NearestOfKind(*table, kind, point));
        }
    }
    return candidates.WithIds([this](const Candidate& place) { return FindPoiByName(place.record.name); });
}

PortsDirectory::Records PortsDirectory::SearchLayers(Pixel pixel, const ChartView& view) {
    constexpr std::pair<int, Category> kLayers[] = {{layerswitch::Ports, Category::Port},
                                                    {layerswitch::TideStations, Category::TideStation},
                                                    {layerswitch::CurrentStations, Category::CurrentStation},
                                                    {layerswitch::Outdoor9, Category::Outdoor9},
                                                    {layerswitch::Outdoor7, Category::Outdoor7},
                                                    {layerswitch::Outdoor10, Category::Outdoor10}};
    Records sites;
    for (const auto& [layer, kind] : kLayers) {
        if (!view.Settings().IsLayerOn(layer)) continue;
        try {
            const MercatorPoint point = DegreesToMercatorPoint(view.PixelToPosition(pixel));
            const Records found = kind == Category::Port ? FindNearestPorts(point)
                                  : IsStation(kind)      ? FindStationsNear(point, kind)
                                                         : FindPoisAround(point, kind);
            sites.insert(sites.end(), found.begin(), found.end());
        } catch (const PelagrimException& error) {
            if (!error.IsWarning()) throw;
        }
    }
    return sites;
}

std::optional<MercatorPoint> PortsDirectory::ShownPosition(const DirectoryRecord& site, double scale) const {
    if (site.kind == Category::Port && IsPortVisibleAtScale(site.code, scale)) return GetPortPosition(site.code);
    if (IsStation(site.kind) && IsStationVisibleAtScale(site.code, scale)) return GetStationPosition(site.code);
    if (IsOutdoor(site.kind) && IsPoiVisibleAtScale(site.code, scale)) return GetPoiPosition(site.code);
    return std::nullopt;
}

PortsDirectory::Records PortsDirectory::FindNear(Pixel pixel, const ChartView& view) {
    Records hits;
    for (const DirectoryRecord& site : view.Sites().empty() ? SearchLayers(pixel, view) : view.Sites()) {
        const BluePageIcon* icon = icons_.FindBluePageIcon(site.kind);
        const std::optional<MercatorPoint> position = ShownPosition(site, view.ShownScale());
        if (!icon || !position) continue;
        const std::optional<Pixel> at = PixelOf(view, *position);
        if (at && icon->IsHit(*at, pixel)) hits.emplace_back(site).position = *position;
    }
    return hits;
}

}  // namespace zarvo::engine
