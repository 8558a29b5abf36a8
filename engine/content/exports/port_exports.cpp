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
    CGeoPosition(port->position).FormatText(longitudeText, latitudeText, form);
    return PutText(code, std::to_string(port->code)) && PutText(name, port->name) && PutKindText(port, kind) &&
           PutText(latitude, latitudeText) && PutText(longitude, longitudeText);
}

std::string TenDigits(double value) {
    char text[32];
    std::to_chars(std::begin(text), std::end(text), std::abs(value), std::chars_format::scientific, 9);
    return text[0] + std::string(text + 2, 9);
}

}  // namespace

int kl2302() {
    return WithMap([](CChartMap& map) { return map.HasMarineDirectoryData(); });
}

int kl2354(int code, int kind, double* scale) {
    Put(scale, 1.0);
    return WithDirectory([&](CPortsDirectory& sites) {
        Guarded([&] { return Put(scale, sites.GetSiteScale(code, static_cast<Category>(kind))); });
        return KL_OK;
    });
}

int kl2140(int* count) {
    return WithDirectory([&](CPortsDirectory& sites) {
        Root().Store<PortWalk>().Select(sites.PortList());
        return Put(count, sites.PortList().lock()->size());
    });
}

int kl2141(int first, int* code, char** name, char** kind, double* latitude, double* longitude) {
    return Guarded([&] {
        return PutPort(Root().Store<PortWalk>().Step(first == kFirstStep), code, name, kind, latitude, longitude);
    });
}

int kl2142(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form) {
    return Guarded([&] {
        return PutPortTexts(Root().Store<PortWalk>().Step(first == kFirstStep), code, name, kind, latitude, longitude,
                            form);
    });
}

int kl2146(int* count) {
    return WithDirectory([&](CPortsDirectory&) { return Root().Store<PortWalk>().PutSubRecordCount(count); });
}

int kl2147(int first, char** code, char** name, char** kind, char** latitude, char** longitude, int form) {
    return Guarded([&] {
        return PutPortTexts(Root().Store<PortWalk>().StepSubRecord(first == kFirstStep), code, name, kind, latitude,
                            longitude, form);
    });
}

int kl2143(int x, int y, int) {
    return ListSitesAt<NearSites>(Sites::Marine, {x, y}, [](Category kind) { return kind == Category::Port; });
}

int kl2144(int first, int* code, char** name, int* x, int* y, double* scale) {
    return Guarded([&] {
        const DirectoryRecord* site = Root().Store<NearSites>().Step(first == kFirstStep);
        return PutSite(site, code, name, x, y) && PutSiteScale(site, scale);
    });
}

int kl2145(int first, char** code, char** name, char** x, char** y, char** scale) {
    int id = 0, east = 0, north = 0;
    double range = 0;
    if (const int result = kl2144(first, &id, name, &east, &north, &range); result != KL_OK) return result;
    return Guarded([&] {
        return PutText(code, std::to_string(id)) && PutText(x, std::to_string(east)) &&
               PutText(y, std::to_string(north)) && PutText(scale, TenDigits(range));
    });
}

int kl2346(const char* name, int* code, double* scale) {
    return WithDirectory([&](CPortsDirectory& sites) -> int {
        if (TextIn(name).empty()) return KL_REFUSED;
        const std::optional<int> id = sites.FindPortByName(name);
        return id && Put(code, *id) && Put(scale, sites.GetSiteScale(*id, Category::Port));
    });
}

int kl2347(int code, int* x, int* y) {
    return WithDirectory([&](CPortsDirectory& sites) { return PutMercator(sites.GetPortPosition(code), x, y); });
}

int kl2348(int code, double* latitude, double* longitude) {
    return WithDirectory(
        [&](CPortsDirectory& sites) { return PutDegrees(sites.GetPortPosition(code), latitude, longitude); });
}

int kl2349(int code, char** name, int* x, int* y, char** kind) {
    return WithDirectory([&](CPortsDirectory& sites) {
        const DirectoryRecord* port = sites.GetPortRecord(code);
        return PutSite(port, nullptr, name, x, y) && PutKindText(port, kind);
    });
}

int kl2352(int code, char** name, double* latitude, double* longitude, char** kind) {
    return WithDirectory([&](CPortsDirectory& sites) {
        return PutPort(sites.GetPortRecord(code), nullptr, name, kind, latitude, longitude);
    });
}

int kl2400(int x, int y, int item, int isService) {
    const auto search = [&](CChartView& view) {
        std::vector<DirectoryRecord>& ports = Root().Store<PortsAround>().Refill();
        if (!view.Map().HasMarineDirectoryData()) return 0;
        ports = view.Map().PortsDirectory().FindPortsAround(
            {isService == 1 ? ServiceKind::Service : ServiceKind::Group, item},
            DegreesToMercatorPoint(view.PixelToPosition({x, y})));
        return static_cast<int>(ports.size());
    };
    return FailureAsNothing(WithView(search, KL_NOTHING));
}

int kl2401(int first, int* code, char** name, char** kind, double* latitude, double* longitude) {
    return FailureAsNothing(Guarded(
        [&] { return PutPort(Root().Store<PortsAround>().Step(first != 0), code, name, kind, latitude, longitude); }));
}

int kl2387(void* parent, const char* portName, int left, int top, int width, int height) {
    return WithMap([&](CChartMap& map) {
        const std::optional<int> port = map.PortsDirectory().FindPortByName(TextIn(portName));
        if (!parent || !port) return false;
        std::vector<std::string> pages;
        try {
            pages = map.PortsDirectory().GetServiceCategories(SiteKey::Port(*port));
        } catch (const CPelagrimException&) {
            return false;
        }
        return !pages.empty() && map.PilotBookWindow().Open(*static_cast<WindowHost*>(parent),
                                                            {left, top, width, height}, TextIn(portName), pages);
    });
}
