// The ports of all charts in one table, and the services that occur among them.
#include <algorithm>

#include "engine/content/directory/errors.h"
#include "engine/content/directory/file/services.h"
#include "engine/content/directory/ports_directory.h"
#include "engine/content/text_order.h"

namespace zarvo::engine {

using namespace directory;

void PortsDirectory::BuildPortTable(DirectorySet set) {
    const DirectoryTable& table = Loading(set);
    const EntryCount ports = CountEntries(table, {Category::Port});
    if (!ports.complete || ports.count == 0) return;
    Entries added;
    for (const int code : ReadOr(kCannotListSites, [&] { return ListEntriesByName(table, {Category::Port}); })) {
        AddPort(set, code, added);
    }
    contents_->ports.Merge(std::move(added));
    contents_->counts[Category::Port] = static_cast<int>(contents_->ports.index.size());
}

// Overlapping charts list the same ports: a name that is known already is not taken again, nor is a
// sub-entry of the same name at the same place.
void PortsDirectory::AddPort(DirectorySet set, int entryCode, Entries& added) {
    const DirectoryTable& table = Loading(set);
    SiteTable& ports = contents_->ports;
    const std::optional<int> parent = ReadOr(kBadEntry, [&] { return GetEntryParent(table, entryCode); });
    const int mainCode = parent.value_or(entryCode);
    const std::string name = ReadOr(kBadEntry, [&] { return GetEntryName(table, mainCode); });

    const auto find = [&name](Entries& entries) {
        const auto place = PlaceOf(entries, name);
        return place != entries.end() && CompareTextNoCase(place->name, name) == 0 ? &*place : nullptr;
    };
    DirectoryEntry* port = find(ports.entries);
    if (!port) port = find(added);
    if (!port) port = &*added.insert(PlaceOf(added, name), {AddSite(ports, set, mainCode), {}});
    if (!parent) return;
    const DirectoryRecord entry = ReadOr(kBadEntry, [&] { return ReadDirectoryRecord(table, entryCode); });
    const auto isSame = [&entry](const DirectoryRecord& known) {
        return known.position == entry.position && CompareTextNoCase(known.name, entry.name) == 0;
    };
    if (std::ranges::none_of(port->subRecords, isSame)) port->subRecords.push_back(AddSite(ports, set, entryCode));
}

void PortsDirectory::BuildServiceTypeList(DirectorySet set) {
    const DirectoryTable& table = Loading(set);
    std::vector<ServiceRecord>& types = contents_->serviceTypes;
    for (const ServiceId id : Attempt([&] { return ListTopLevelServices(table); }).value_or(std::vector<ServiceId>())) {
        const bool known = std::any_of(types.begin(), types.end(),
                                       [id](const ServiceRecord& type) { return type.id.item == id.item; });
        if (known || IsHiddenService(id)) continue;
        if (Attempt([&] { return IsServiceOffered(table, Category::Port, id); }).value_or(true)) {
            types.push_back({id, GetServiceName(table, id)});
        }
    }
}

std::optional<int> PortsDirectory::FindPortByName(std::string_view name) const {
    for (const DirectoryEntry& port : contents_->ports.entries) {
        if (port.name == name) return port.code;
        for (const DirectoryRecord& record : port.subRecords) {
            if (record.name == name) return record.code;
        }
    }
    return std::nullopt;
}

const DirectoryRecord* PortsDirectory::GetPortRecord(int id) const { return contents_->ports.FindRecord(id); }

std::optional<MercatorPoint> PortsDirectory::GetPortPosition(int id) const {
    const SiteLocation* port = contents_->ports.Locate(id);
    return port ? std::optional(port->position) : std::nullopt;
}

bool PortsDirectory::IsPortVisibleAtScale(int id, double scale) const {
    return contents_->ports.IsVisibleAtScale(id, scale);
}

void PortsDirectory::FindPortsInArea(const Box& area, Records& found) const {
    contents_->ports.FindInArea(area, std::nullopt, found);
}

}  // namespace zarvo::engine
