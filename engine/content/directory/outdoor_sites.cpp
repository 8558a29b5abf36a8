// The outdoor places of all charts in one list.
#include "engine/content/directory/errors.h"
#include "engine/content/directory/ports_directory.h"
#include "engine/content/text_order.h"

namespace zarvo::engine {

using namespace directory;

void PortsDirectory::LoadPoiCategory(Category kind) {
    const DirectoryTable& table = Loading(kOutdoor);
    const EntryFilter filter{kind, EntryMode::MainEntries};
    const int count = CountEntries(table, filter).count;
    if (count == 0) return;
    contents_->counts[kind] += count;
    std::map<int, std::vector<int>> subEntries = ReadOr(kCannotListSites, [&] { return ListSubEntries(table, kind); });
    Entries added;
    for (const int code : ReadOr(kCannotListSites, [&] { return ListEntriesByName(table, filter); })) {
        AddPoiEntry(code, subEntries[code], added);
    }
    contents_->outdoor.Merge(std::move(added));
}

void PortsDirectory::AddPoiEntry(int entryCode, const std::vector<int>& subEntries, Entries& added) {
    SiteTable& places = contents_->outdoor;
    const std::string name = ReadOr(kBadEntry, [&] { return GetEntryName(Loading(kOutdoor), entryCode); });
    for (Entries* entries : {&places.entries, &added}) {
        for (auto other = PlaceOf(*entries, name); other != entries->end() && CompareTextNoCase(other->name, name) == 0;
             ++other) {
            if (other->name == name) return;
        }
    }
    DirectoryEntry entry{AddSite(places, kOutdoor, entryCode), {}};
    for (const int code : subEntries) entry.subRecords.push_back(AddSite(places, kOutdoor, code));
    added.insert(PlaceOf(added, name), std::move(entry));
}

std::optional<int> PortsDirectory::FindPoiByName(std::string_view name) const {
    std::optional<int> last;
    for (const DirectoryEntry& entry : contents_->outdoor.entries) {
        for (const DirectoryRecord& record : entry.subRecords) {
            if (record.name == name) last = record.code;
        }
        if (entry.name == name) last = entry.code;
    }
    return last;
}

std::optional<MercatorPoint> PortsDirectory::GetPoiPosition(int id) const {
    const DirectoryRecord* place = contents_->outdoor.FindRecord(id);
    return place ? std::optional(place->position) : std::nullopt;
}

bool PortsDirectory::IsPoiVisibleAtScale(int id, double scale) const {
    return contents_->outdoor.IsVisibleAtScale(id, scale);
}

void PortsDirectory::FindPoisInArea(const Box& area, Records& found, Category kind) const {
    contents_->outdoor.FindInArea(area, kind, found);
}

}  // namespace zarvo::engine
