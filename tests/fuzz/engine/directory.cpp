// The directories of ports, stations and outdoor places: listed, drawn, searched, and every station predicted.
#include "platform/core/canvas.h"
#include "tests/content/one_of_everything.h"
#include "tests/fuzz/engine/fresh_engine.h"

namespace zarvo::fuzz {
namespace {

using namespace chartmaker;

constexpr LonLat kCentre{-1.1, 50.8};
constexpr int kMiddle = FreshEngine::kSide / 2;
constexpr int kOutdoorKind = 7;
constexpr std::size_t kMostAsked = 12;

Chart ChartWith(const Bytes& directory) {
    Chart chart("Fuzz");
    chart.cells = {CellAround(kCentre, kHarbourStep)};
    chart.directory = directory;
    return chart;
}

/// The first codes that a walk gives.
template <class Step>
std::vector<int> Codes(Step step) {
    std::vector<int> codes;
    for (int code = 0; Done(step(codes.empty(), &code));) codes.push_back(code);
    codes.resize(std::min(codes.size(), kMostAsked));
    return codes;
}

void AskPorts() {
    Text a, b, c, d, e, f, service;
    int count = 0, item = 0, isService = 0;
    short match = 0;
    Done(kl2140(&count));
    const std::vector<int> ports = Codes([&](int first, int* code) {
        Walk([&](int firstBerth) { return kl2147(firstBerth, a, b, c, d, e, 0); });
        return kl2141(first, code, a, b, nullptr, nullptr);
    });
    for (const int port : ports) {
        Done(kl2352(port, a, nullptr, nullptr, b));
        Done(kl2346(a.Start(), nullptr, nullptr));
        Done(kl2358(port));
        Walk([&](int first) { return kl2359(first, a, &item, &isService, service, &match); });
        Walk([&](int first) { return kl2388(first, service.Start(), a, b, c, d, e, f); });
        for (int field = kl2381(); field-- > 0;) Done(kl2382(port, field, a, b));
        if (Done(kl2383(port))) Done(kl2384(0, a));
        if (Done(kl2385(port))) Done(kl2386(0, a));
    }
    Done(kl2143(kMiddle, kMiddle, 0));
    Walk([&](int first) { return kl2145(first, a, b, c, d, e); });
    Done(kl2356());
    Walk([&](int first) { return kl2357(first, &item, &isService, a); });
    Done(kl2400(kMiddle, kMiddle, item, isService));
    Walk([&](int first) { return kl2401(first, nullptr, a, b, nullptr, nullptr); });
}

void AskOutdoorPlaces() {
    Text a, b;
    int count = 0;
    Done(kl2417(kOutdoorKind, &count));
    for (const int place : Codes([&](int first, int* code) { return kl2418(first, kOutdoorKind, code, a, {}, {}); })) {
        Done(kl2424(place, kOutdoorKind));
        for (int field = kl2426(); field-- > 0;) Done(kl2427(place, kOutdoorKind, field, a, b));
        Done(kl2428(place, kOutdoorKind));
        Done(kl2430(place, kOutdoorKind));
    }
    Done(kl2422(kMiddle, kMiddle, 0));
}

void PredictStations(int kind) {
    Text a, b, c, d, e;
    double value = 0;
    const bool tide = kind == KL_SITE_TIDE_STATION;
    Done(kl2435(179, 79, -179, -79, 0, kind));
    for (const int station : Codes([&](int first, int* code) { return kl2411(first, code, a, {}, {}, {}); })) {
        for (const int hours : {0, 24}) {
            if (!Done((tide ? kl2366 : kl2367)(station, Text("21 06 24"), Text("000000"), hours, 20))) continue;
            Walk([&](int first) {
                const int result = tide ? kl2360(first, a, b, &value) : kl2368(first, a, b, nullptr, c, &value);
                Require(std::isfinite(value), "a prediction is a number");
                return result;
            });
            Done(tide ? kl2361(1, 1, a, b, &value) : kl2369(1, 1, a, b, nullptr, c, &value));
            Done(kl2362(a, b, c, d, e));
        }
    }
}

}  // namespace

std::vector<File> SoundFiles() {
    Directory directory = test::OneOfEverything();
    directory.translations[2] = {{"Diesel", "Gazole"}};
    const Bytes bytes = EncodeDirectory(directory);
    Chart chart = ChartWith(bytes);
    chart.AddPoint(layer::Services, cls::psgiio, kCentre, {{"uniqid", 1}, {"catser", 21}, {"OBJNAM", "Pump"}});
    chart.AddPoint(layer::Photos, cls::panpho, kCentre, {{"uniqid", 1}});
    WriteChart(chart, NativePath("embedded.kl2"));
    WriteChart(chart, NativePath("ports.kl2"));
    WriteChart(chart, NativePath("outdoor.kl2"));
    return {FileOf("embedded.directory", bytes), FileOf("ports.bp2", bytes), FileOf("outdoor.bp3", bytes)};
}

void Try(const File& file) {
    const QString chart = file.name.section('.', 0, 0) + ".kl2";
    const bool embedded = file.name.endsWith(".directory"), outdoor = file.name.endsWith(".bp3");
    if (embedded) Put(FileOf(chart, EncodeChart(ChartWith(Bytes(file.bytes.begin(), file.bytes.end())))));
    const FreshEngine engine;
    const int opened = kl2110(NativePath(chart).c_str(), nullptr, 0);
    if (!Done(opened) || opened != KL_OK) return;

    constexpr int kFrench = 35;
    Canvas canvas({FreshEngine::kSide, FreshEngine::kSide});
    kl2407(file.ways[0] ? kFrench : 0);
    kl2370(1);
    kl2416(outdoor);
    Done(kl2343(kCentre.lon, kCentre.lat, 1));
    Done(kl2303(&canvas));
    if (outdoor)
        AskOutdoorPlaces();
    else
        AskPorts();
    if (!embedded) return;
    PredictStations(KL_SITE_TIDE_STATION);
    PredictStations(KL_SITE_CURRENT_STATION);
}

}  // namespace zarvo::fuzz
