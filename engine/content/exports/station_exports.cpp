// Tide and current stations under a pixel, by code, and in a rectangle.
#include "engine/content/exports/site_frame.h"

using namespace zarvo::engine;

namespace {

constexpr int kNoStationDirectory = -3;

struct StationList : WalkList<DirectoryRecord> {};

}  // namespace

int klFindStationAt(int x, int y, int kind, int* station, char** name, int* mercatorX, int* mercatorY) {
    return WithSitesAt(
        Sites::Marine, {x, y}, [&](PortsDirectory& sites, const std::vector<DirectoryRecord>& near) -> int {
            for (const DirectoryRecord& site : near) {
                if (site.kind != static_cast<Category>(kind)) continue;
                return PutSite(sites.FindStationRecord(site.code, site.kind), station, name, mercatorX, mercatorY);
            }
            return KL_NOTHING;
        });
}

int klGetStationInMercator(int station, int kind, char** name, int* x, int* y) {
    return WithDirectory([&](PortsDirectory& sites) {
        return PutSite(sites.FindStationRecord(station, static_cast<Category>(kind)), nullptr, name, x, y);
    });
}

int klGetStation(int station, int kind, char** name, double* latitude, double* longitude) {
    return WithDirectory([&](PortsDirectory& sites) {
        return PutSite(sites.FindStationRecord(station, static_cast<Category>(kind)), nullptr, name, latitude,
                       longitude);
    });
}

int klGetViewInMercator(int* x0, int* y0, int* x1, int* y1) {
    return WithView([&](ChartView& view) {
        const Box& visible = view.Record().visible;
        return x0 && y0 && x1 && y1 && PutMercator(visible.Low(), x0, y0) && PutMercator(visible.High(), x1, y1);
    });
}

int klListStationsInMercator(int x0, int y0, int x1, int y1, int, int kind) {
    const auto list = [&](ChartMap& map) -> int {
        if (!map.FirstView()) return KL_NO_VIEW;
        StationList& stations = Root().Store<StationList>();
        map.Directory().FindStationsInArea({x0, y0, x1, y1}, stations.Refill(), static_cast<Category>(kind));
        return stations.Count();
    };
    return Guarded([&] {
        Root().Store<NearSites>().Refill();
        return WithSites(Sites::Marine, list, kNoStationDirectory);
    });
}

int klListStations(double eastLongitude, double northLatitude, double westLongitude, double southLatitude, int unused,
                   int kind) {
    const MercatorPoint low = DegreesToMercatorPoint({southLatitude, westLongitude});
    const MercatorPoint high = DegreesToMercatorPoint({northLatitude, eastLongitude});
    return klListStationsInMercator(low.x, low.y, high.x, high.y, unused, kind);
}

int klNextStation(int first, int* station, char** name, int* x, int* y, double* scale) {
    return Guarded([&] {
        StationList& stations = Root().Store<StationList>();
        const bool walking = stations.Current() != nullptr;
        const DirectoryRecord* record = stations.Step(first == kFirstStep);
        if (walking && !record) stations.Refill();
        return PutSite(record, station, name, x, y) && PutSiteScale(record, scale);
    });
}
