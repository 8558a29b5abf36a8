#include "engine/content/exports/site_frame.h"

namespace zarvo::engine {

const DirectoryEntry* EntryWalk::Step(bool first) {
    if (first || Current()) entry_ = first ? 0 : entry_ + 1;
    return Current();
}

const DirectoryEntry* EntryWalk::Current() const {
    const std::shared_ptr<const PortsDirectory::Entries> list = list_.lock();
    return list && entry_ < list->size() ? &(*list)[entry_] : nullptr;
}

const DirectoryRecord* EntryWalk::StepSubRecord(bool first) {
    const DirectoryEntry* entry = Current();
    if (!entry) return nullptr;
    const std::vector<DirectoryRecord>& records = entry->subRecords;
    if (first || subRecord_ < records.size()) subRecord_ = first ? 0 : subRecord_ + 1;
    return subRecord_ < records.size() ? &records[subRecord_] : nullptr;
}

int EntryWalk::PutSubRecordCount(int* count) const {
    const DirectoryEntry* entry = Current();
    return entry ? Put(count, entry->subRecords.size()) : KL_OK;
}

int PutMercator(std::optional<MercatorPoint> position, int* x, int* y) {
    return position && Put(x, position->x) && Put(y, position->y);
}

int PutDegrees(std::optional<MercatorPoint> position, double* latitude, double* longitude) {
    if (!position) return KL_NOTHING;
    const GeoPosition degrees(*position);
    return Put(latitude, degrees.latitude) && Put(longitude, degrees.longitude);
}

int PutSite(const DirectoryRecord* site, int* code, char** name, int* x, int* y) {
    return site && Put(code, site->code) && PutText(name, site->name) && PutMercator(site->position, x, y);
}

int PutSite(const DirectoryRecord* site, int* code, char** name, double* latitude, double* longitude) {
    return site && Put(code, site->code) && PutText(name, site->name) &&
           PutDegrees(site->position, latitude, longitude);
}

int PutKindText(const DirectoryRecord* site, char** kind) {
    if (!site) return KL_NOTHING;
    switch (site->kind) {
        case Category::Port: return PutText(kind, "PORT");
        case Category::PointOfInterest: return PutText(kind, "POINT OF INTEREST");
        case Category::Lake: return PutText(kind, "LAKE_POND");
        case Category::Town: return PutText(kind, "TOWN");
        case Category::TideStation:
        case Category::CurrentStation:
        case Category::Outdoor7: return PutText(kind, "TIDE_STATION");
        default: return KL_OK;
    }
}

int PutSiteScale(const DirectoryRecord* site, double* scale) {
    if (site) klGetSiteScale(site->code, static_cast<int>(site->kind), scale);
    return site != nullptr;
}

}  // namespace zarvo::engine
