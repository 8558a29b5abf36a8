// What is read about one port or outdoor place on demand: services, details, labels and links.
#include <algorithm>

#include "engine/content/directory/errors.h"
#include "engine/content/directory/file/services.h"
#include "engine/content/directory/ports_directory.h"

namespace zarvo::engine {

using namespace directory;

namespace {

constexpr int kMaxTreeNodes = 200;
constexpr std::size_t kLongestEndLabel = 4;

std::vector<ServiceGroup> ListServiceGroups(const DirectoryTable& table, int entryCode) {
    const auto record = [&table](const ServiceNode& node) {
        return ServiceRecord{node.id, GetServiceName(table, node.id)};
    };
    std::vector<ServiceGroup> groups;
    for (const ServiceNode& top : BuildServiceTree(table, entryCode, kMaxTreeNodes).children) {
        if (IsHiddenService(top.id)) continue;
        ServiceGroup& group = groups.emplace_back(ServiceGroup{record(top), {}});
        for (const ServiceNode& child : top.children) group.subRecords.push_back(record(child));
    }
    return groups;
}

}  // namespace

/// An unknown site and a fault that has no message of its own give the empty result.
template <class Read>
auto PortsDirectory::ReadSite(SiteKey site, Read read) {
    const SiteLocation* location = (site.outdoor ? contents_->outdoor : contents_->ports).Locate(site.id);
    using Result = decltype(read(std::declval<const DirectoryTable&>(), *location));
    try {
        if (location) return read(*SelectDirectory(location->chart, location->set), *location);
    } catch (const ContentError& error) {
        if (error.fault == Fault::EntryOutOfRange) kBadEntry.Throw();
        if (error.fault == Fault::ItemListOverrun) kBadItemList.Throw();
    }
    return Result{};
}

std::vector<ServiceGroup> PortsDirectory::GetServices(SiteKey site) {
    return ReadSite(site, [](const DirectoryTable& table, const SiteLocation& location) {
        return ListServiceGroups(table, location.entryCode);
    });
}

std::optional<DetailResult> PortsDirectory::GetDetail(SiteKey site, std::string_view fieldName) {
    return ReadSite(site, [fieldName](const DirectoryTable& table, const SiteLocation& location) {
        return GetEntryDetail(table, location.entryCode, fieldName);
    });
}

std::vector<std::string> PortsDirectory::GetServiceCategories(SiteKey site) {
    std::vector<std::string> labels = ReadSite(site, [](const DirectoryTable& table, const SiteLocation& location) {
        return GetEntryCategoryLabels(table, location.entryCode);
    });
    const auto endsList = [](const std::string& label) { return label.size() <= kLongestEndLabel; };
    labels.erase(std::find_if(labels.begin(), labels.end(), endsList), labels.end());
    return labels;
}

FeatureLinks PortsDirectory::ReadFeatureLinks(SiteKey site, GroupKind kind) {
    return ReadSite(site, [&](const DirectoryTable& table, const SiteLocation& location) {
        FeatureLinks links{contents_->charts[location.chart].chartIndex, {}};
        for (const GroupElement& element : ReadEntryGroup(table, location.entryCode, kind, site.category)) {
            links.codes.push_back(element.value);
        }
        return links;
    });
}

std::optional<MercatorPoint> PortsDirectory::GetRecordPosition(SiteKey site) const {
    if (site.outdoor) return GetPoiPosition(site.id);
    const DirectoryRecord* port = GetPortRecord(site.id);
    return port ? std::optional(port->position) : std::nullopt;
}

}  // namespace zarvo::engine
