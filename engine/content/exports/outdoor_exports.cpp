// The list of outdoor places, and the places under a pixel.

#include "engine/content/exports/site_frame.h"

using namespace zarvo::engine;

namespace {

struct OutdoorWalk : EntryWalk {};
struct NearPlaces : WalkList<DirectoryRecord> {};

}  // namespace

int kl2433() {
    return WithMap([](CChartMap& map) { return map.HasOutdoorDirectoryData(); });
}

int kl2417(int kind, int* count) {
    return WithSites(Sites::Outdoor, [&](CChartMap& map) {
        Root().Store<OutdoorWalk>().Select(map.PortsDirectory().OutdoorList());
        return Put(count, map.PortsDirectory().GetCategoryCount(kind));
    });
}

int kl2418(unsigned char first, int kind, int* code, char** name, int* x, int* y) {
    return Guarded([&] {
        OutdoorWalk& walk = Root().Store<OutdoorWalk>();
        const DirectoryEntry* place = walk.Step(first != 0);
        while (place && place->kind != static_cast<Category>(kind)) place = walk.Step(false);
        return PutSite(place, code, name, x, y);
    });
}

int kl2419(int* count) {
    return WithSites(Sites::Outdoor, [&](CChartMap&) { return Root().Store<OutdoorWalk>().PutSubRecordCount(count); });
}

int kl2420(unsigned char first, int* code, char** name, int* x, int* y) {
    return Guarded([&] { return PutSite(Root().Store<OutdoorWalk>().StepSubRecord(first != 0), code, name, x, y); });
}

int kl2421(int code, int kind, double* latitude, double* longitude, double* scale) {
    return WithSites(Sites::Outdoor, [&](CChartMap& map) {
        if (!PutDegrees(map.PortsDirectory().GetPoiPosition(code), latitude, longitude)) return KL_NOTHING;
        kl2354(code, kind, scale);
        return KL_OK;
    });
}

int kl2422(int x, int y, int) { return ListSitesAt<NearPlaces>(Sites::Outdoor, {x, y}, IsOutdoor); }

int kl2423(int first, int* code, char** name, int* kind, int* x, int* y, double* scale) {
    return Guarded([&] {
        const DirectoryRecord* site = Root().Store<NearPlaces>().Step(first == kFirstStep);
        return PutSite(site, code, name, x, y) && Put(kind, site->kind) && PutSiteScale(site, scale);
    });
}
