// The list of outdoor places, and the places under a pixel.

#include "engine/content/exports/site_frame.h"

using namespace zarvo::engine;

namespace {

struct OutdoorWalk : EntryWalk {};
struct NearPlaces : WalkList<DirectoryRecord> {};

}  // namespace

int klHasOutdoorPlaces() {
    return WithMap([](ChartMap& map) { return map.HasOutdoorDirectoryData(); });
}

int klListOutdoorPlaces(int kind, int* count) {
    return WithSites(Sites::Outdoor, [&](ChartMap& map) {
        Root().Store<OutdoorWalk>().Select(map.Directory().OutdoorList());
        return Put(count, map.Directory().GetCategoryCount(kind));
    });
}

int klNextOutdoorPlace(unsigned char first, int kind, int* code, char** name, int* x, int* y) {
    return Guarded([&] {
        OutdoorWalk& walk = Root().Store<OutdoorWalk>();
        const DirectoryEntry* place = walk.Step(first != 0);
        while (place && place->kind != static_cast<Category>(kind)) place = walk.Step(false);
        return PutSite(place, code, name, x, y);
    });
}

int klCountOutdoorSubEntries(int* count) {
    return WithSites(Sites::Outdoor, [&](ChartMap&) { return Root().Store<OutdoorWalk>().PutSubRecordCount(count); });
}

int klNextOutdoorSubEntry(unsigned char first, int* code, char** name, int* x, int* y) {
    return Guarded([&] { return PutSite(Root().Store<OutdoorWalk>().StepSubRecord(first != 0), code, name, x, y); });
}

int klGetOutdoorPlace(int code, int kind, double* latitude, double* longitude, double* scale) {
    return WithSites(Sites::Outdoor, [&](ChartMap& map) {
        if (!PutDegrees(map.Directory().GetPoiPosition(code), latitude, longitude)) return KL_NOTHING;
        klGetSiteScale(code, kind, scale);
        return KL_OK;
    });
}

int klListOutdoorSitesAt(int x, int y, int) { return ListSitesAt<NearPlaces>(Sites::Outdoor, {x, y}, IsOutdoor); }

int klNextOutdoorSite(int first, int* code, char** name, int* kind, int* x, int* y, double* scale) {
    return Guarded([&] {
        const DirectoryRecord* site = Root().Store<NearPlaces>().Step(first == kFirstStep);
        return PutSite(site, code, name, x, y) && Put(kind, site->kind) && PutSiteScale(site, scale);
    });
}
