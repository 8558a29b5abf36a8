#include "engine/content/directory/linked_features.h"

#include <algorithm>

#include "engine/core/chart/chart_map.h"
#include "engine/drawing/features/picked_feature.h"

namespace zarvo::engine {
namespace {

constexpr std::size_t kCodesPerSearch = 10;
constexpr std::size_t kMaxPhotoNames = 100;
constexpr double kServiceReach = 1.0 / 15;  // degrees
constexpr double kPhotoReach = 2.0 / 15;

/// A feature whose `catser` is one of the categories provides the service of that name.
struct ProvidedService {
    std::string_view name;
    std::array<int, 4> categories;
};

// clang-format off
constexpr ProvidedService kProvidedServices[] = {
    {"Fuel", {21}}, {"Diesel", {21}}, {"Gasoline", {21}},
    {"Boatyard", {1, 2}}, {"Diesel", {41}}, {"Electrics", {40}},
    {"Electronics", {41}}, {"Fiberglass", {1, 2}}, {"Gas", {41}},
    {"Propellor", {41}}, {"Rigging", {41}}, {"Sail", {41}},
    {"Wood", {1, 2}}, {"Laundry", {33}}, {"Towing", {11}},
    {"Weather", {49}}, {"Fishing-Diving", {25, 26}}, {"Stores", {20, 19}},
    {"Marine Shops", {26, 22, 3}}, {"Beauty Shops", {34, 35}}, {"First Aid", {45, 46, 57}},
    {"Restaurants-Bars", {23, 24}}, {"Taxi", {6}}, {"Airport", {14}},
    {"Banks", {27, 28, 29, 30}}, {"Campsites", {32}}, {"Car Services", {37, 38, 39}},
    {"Fitness", {42}}, {"Golf", {43}}, {"Ground Transportation", {17, 4, 5}},
    {"Hotels", {31}}, {"House & Babysitting", {36}}, {"Museums", {48}},
    {"Police", {50, 52}}, {"Post Office", {7, 18}}, {"Regulating Agencies", {53}},
    {"Travel Agencies", {16, 15}}, {"Water Transportation", {8, 9, 13, 10}}, {"Yacht Clubs", {44}},
    {"Hospital", {47}}, {"Mountain Rescue", {60}}, {"Bivouac", {55}},
    {"Fire Brigade", {51}}, {"Ski Pass", {56}}, {"Ski School", {58}},
    {"Snow Park", {61}}, {"Baby Area", {44}},
};
// clang-format on

Box BoxAround(MercatorPoint point, double reach) {
    const GeoPosition centre(point);
    const auto corner = [&](double offset) {
        return DegreesToMercatorPoint({centre.latitude + offset, NormalizeAngle180(centre.longitude + offset)});
    };
    return {corner(-reach).x, corner(-reach).y, corner(reach).x, corner(reach).y};
}

/// Appends, in the file's order, one feature for each code. The box picks the cells; a feature may lie outside it.
void FindLinkedFeatures(const std::shared_ptr<ChartFile>& file, const Box& box, std::vector<std::uint32_t> codes,
                        std::vector<PickedFeature>& found) {
    for (const MapDirectoryEntry& cell : file->cells) {
        if (!cell.IsUsable() || RectRelation(box, cell.bounds) == Apart) continue;
        const MapRecord record(MapCell{file, cell});
        LayerWalk layers(record);
        for (LayerRecord layer; layers.NextLayerRecord(layer);) {
            FeatureReader reader(record, layer, ReadAll);
            while (const FeatureRecord* feature = reader.NextLayerFeature()) {
                const std::optional<AttributeValue> id = AttributeReader(*feature).Next(attr::uniqid);
                if (!id || !id->GetUnsigned()) continue;
                found.insert(found.end(), std::erase(codes, *id->GetUnsigned()), PickedFeature(*feature, record));
                if (codes.empty()) return;
            }
        }
    }
}

std::vector<PickedFeature> LinkedFeatures(ChartMap& map, SiteKey site, directory::GroupKind kind) {
    const bool photos = kind == directory::GroupKind::Photos;
    std::vector<PickedFeature> found;
    const std::optional<MercatorPoint> position = map.Directory().GetRecordPosition(site);
    const FeatureLinks links = map.Directory().ReadFeatureLinks(site, kind);
    if (!position || links.codes.empty()) return found;
    const std::shared_ptr<ChartFile>& file = map.OpenCharts().at(links.chartIndex)[photos ? PhotoFile : ServiceFile];
    const Box box = BoxAround(*position, photos ? kPhotoReach : kServiceReach);
    for (std::span<const std::uint32_t> rest = links.codes; file && !rest.empty();) {
        const auto page = rest.first(std::min(kCodesPerSearch, rest.size()));
        FindLinkedFeatures(file, box, {page.begin(), page.end()}, found);
        rest = rest.subspan(page.size());
    }
    return found;
}

ServiceFeature DescribeProvider(const PickedFeature& feature) {
    const auto text = [&feature](int code, std::size_t limit) {
        const std::optional<AttributeValue> value = feature.GetAttribute(code);
        return value ? feature.TextOf(*value).substr(0, limit) : std::string();
    };
    return {text(attr::OBJNAM, 49), text(attr::telnum, 24), text(attr::strnam, 24),
            text(attr::citynm, 24), text(attr::zipcde, 24), text(attr::stanam, 21)};
}

void Attach(const ServiceFeature& provider, std::optional<int> category, ServiceRecord& service) {
    for (const ProvidedService& row : kProvidedServices) {
        if (row.name != service.name) continue;
        service.match = std::max(service.match, ServiceMatch::KnownName);
        for (const int provided : row.categories) {
            if (!category || provided != (*category & 0xFF)) continue;
            service.match = ServiceMatch::HasProviders;
            service.features.push_back(provider);
        }
    }
}

}  // namespace

void FindServicesNear(ChartMap& map, SiteKey site, std::vector<ServiceGroup>& services) {
    for (const PickedFeature& feature : LinkedFeatures(map, site, directory::GroupKind::Services)) {
        const ServiceFeature provider = DescribeProvider(feature);
        const std::optional<AttributeValue> value = feature.GetAttribute(attr::catser);
        const std::optional<int> category = value ? value->GetEnum() : std::nullopt;
        for (ServiceGroup& group : services) {
            for (ServiceRecord& service : group.subRecords) Attach(provider, category, service);
        }
    }
}

std::vector<std::string> GetPhotoNames(ChartMap& map, SiteKey site) {
    std::vector<std::string> names;
    for (const PickedFeature& feature : LinkedFeatures(map, site, directory::GroupKind::Photos)) {
        const std::optional<AttributeValue> value = feature.GetAttribute(attr::imgfil);
        if (value && value->GetUnsigned() && names.size() < kMaxPhotoNames) {
            names.push_back(std::to_string(*value->GetUnsigned()));
        }
    }
    return names;
}

}  // namespace zarvo::engine
