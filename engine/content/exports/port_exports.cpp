// The list of ports, the sites under a pixel, and ports by name, by code and by service.
#include <charconv>

#include "engine/content/exports/site_frame.h"
#include "engine/content/pilotbook/pilot_book_window.h"

using namespace zarvo;
using namespace zarvo::engine;

namespace {

struct PortWalk : EntryWalk {};
struct PortsAround : WalkList<DirectoryRecord> {};

int PutPort(const DirectoryRecord* port, int* code, char** name, char** kind, double* latitude, double* longitude) {
    return PutSite(port, code, name, latitude, longitude) && PutKindText(port, kind);
}

int PutPortTexts(const DirectoryRecord* port, char** code, char** name, char** kind, char** latitude, char** longitude,
                 int form) {
    if (!port) return KL_NOTHING;
    std::string longitudeText, latitudeText;
    GeoPosition(port->position).FormatText(longitudeText, latitudeText, form);
    return PutText(code, std::to_string(port->code)) && PutText(name, port->name) && PutKindText(port, kind) &&
           PutText(latitude, latitudeText) && PutText(longitude, longitudeText);
}

std::string TenDigits(double value) {
    char text[32];
    std::to_chars(std::begin(text), std::end(text), std::abs(value), std::chars_format::scientific, 9);
    return text[0] + std::string(text + 2, 9);
}

}  // namespace

int klHasPortsOrStations() {
    return WithMap([](ChartMap& map) { return map.HasMarineDirectoryData(); });
}

int klGetSiteScale(int code, int kind, double* scale) {
    Put(scale, 1.0);
    return WithDirectory([&](PortsDirectory& sites) {
        Guarded([&] { return Put(scale, sites.GetSiteScale(code, static_cast<Category>(kind))); });
        return KL_OK;
    });
}

int klListPorts(int* count) {
    return WithDirectory([&](PortsDirectory& sites) {
        Root().Store<PortWalk>().Select(sites.PortList());
        return Put(count, sites.PortList().lock()->size());
    });
}

int klNextPort(int first, int* code, char** name, char** kind, double* latitude, double* longitude) {
    return Guarded([&] {
        return PutPort(Root().Store<PortWalk>().Step(first == kFirstStep), code, name, kind, latitude, longitude);
    });
}

int klNextPortAsText(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form) {
    return Guarded([&] {
        return PutPortTexts(Root().Store<PortWalk>().Step(first == kFirstStep), code, name, kind, latitude, longitude,
                            form);
    });
}

int klCountPortSubEntries(int* count) {
    return WithDirectory([&](PortsDirectory&) { return Root().Store<PortWalk>().PutSubRecordCount(count); });
}

int klNextPortSubEntry(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form) {
    return Guarded([&] {
        return PutPortTexts(Root().Store<PortWalk>().StepSubRecord(first == kFirstStep), code, name, kind, latitude,
                            longitude, form);
    });
}

int klListSitesAt(int x, int y, int) {
    return ListSitesAt<NearSites>(Sites::Marine, {x, y}, [](Category kind) { return kind == Category::Port; });
}

int klNextSite(int first, int* code, char** name, int* x, int* y, double* scale) {
    return Guarded([&] {
        const DirectoryRecord* site = Root().Store<NearSites>().Step(first == kFirstStep);
        return PutSite(site, code, name, x, y) && PutSiteScale(site, scale);
    });
}

int klNextSiteAsText(int first, char** code, char** name, char** x, char** y, char** scale) {
    int id = 0, east = 0, north = 0;
    double range = 0;
    if (const int result = klNextSite(first, &id, name, &east, &north, &range); result != KL_OK) return result;
    return Guarded([&] {
        return PutText(code, std::to_string(id)) && PutText(x, std::to_string(east)) &&
               PutText(y, std::to_string(north)) && PutText(scale, TenDigits(range));
    });
}

int klFindPort(const char* name, int* code, double* scale) {
    return WithDirectory([&](PortsDirectory& sites) -> int {
        if (TextIn(name).empty()) return KL_REFUSED;
        const std::optional<int> id = sites.FindPortByName(name);
        return id && Put(code, *id) && Put(scale, sites.GetSiteScale(*id, Category::Port));
    });
}

int klGetPortPositionInMercator(int code, int* x, int* y) {
    return WithDirectory([&](PortsDirectory& sites) { return PutMercator(sites.GetPortPosition(code), x, y); });
}

int klGetPortPosition(int code, double* latitude, double* longitude) {
    return WithDirectory(
        [&](PortsDirectory& sites) { return PutDegrees(sites.GetPortPosition(code), latitude, longitude); });
}

int klGetPortInMercator(int code, char** name, int* x, int* y, char** kind) {
    return WithDirectory([&](PortsDirectory& sites) {
        const DirectoryRecord* port = sites.GetPortRecord(code);
        return PutSite(port, nullptr, name, x, y) && PutKindText(port, kind);
    });
}

int klGetPort(int code, char** name, double* latitude, double* longitude, char** kind) {
    return WithDirectory([&](PortsDirectory& sites) {
        return PutPort(sites.GetPortRecord(code), nullptr, name, kind, latitude, longitude);
    });
}

int klListNearestPorts(int x, int y, int item, int isService) {
    const auto search = [&](ChartView& view) {
        std::vector<DirectoryRecord>& ports = Root().Store<PortsAround>().Refill();
        if (!view.Map().HasMarineDirectoryData()) return 0;
        ports =
            view.Map().Directory().FindPortsAround({isService == 1 ? ServiceKind::Service : ServiceKind::Group, item},
                                                   DegreesToMercatorPoint(view.PixelToPosition({x, y})));
        return static_cast<int>(ports.size());
    };
    return FailureAsNothing(WithView(search, KL_NOTHING));
}

int klNextNearestPort(int first, int* code, char** name, char** kind, double* latitude, double* longitude) {
    return FailureAsNothing(Guarded(
        [&] { return PutPort(Root().Store<PortsAround>().Step(first != 0), code, name, kind, latitude, longitude); }));
}

int klOpenPilotBook(void* parent, const char* portName, int left, int top, int width, int height) {
    return WithMap([&](ChartMap& map) {
        const std::optional<int> port = map.Directory().FindPortByName(TextIn(portName));
        if (!parent || !port) return false;
        std::vector<std::string> pages;
        try {
            pages = map.Directory().GetServiceCategories(SiteKey::Port(*port));
        } catch (const PelagrimException&) {
            return false;
        }
        return !pages.empty() && map.BookWindow().Open(*static_cast<WindowHost*>(parent), {left, top, width, height},
                                                       TextIn(portName), pages);
    });
}
