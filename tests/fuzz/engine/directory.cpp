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
    Done(klListPorts(&count));
    const std::vector<int> ports = Codes([&](int first, int* code) {
        Walk([&](int firstBerth) { return klNextPortSubEntry(firstBerth, a, b, c, d, e, 0); });
        return klNextPort(first, code, a, b, nullptr, nullptr);
    });
    for (const int port : ports) {
        Done(klGetPort(port, a, nullptr, nullptr, b));
        Done(klFindPort(a.Start(), nullptr, nullptr));
        Done(klListPortServices(port));
        Walk([&](int first) { return klNextPortService(first, a, &item, &isService, service, &match); });
        Walk([&](int first) { return klNextPortProvider(first, service.Start(), a, b, c, d, e, f); });
        for (int field = klCountPortDetails(); field-- > 0;) Done(klGetPortDetail(port, field, a, b));
        if (Done(klListPortPhotos(port))) Done(klGetPortPhotoName(0, a));
        if (Done(klListPortPilotPages(port))) Done(klGetPortPilotPageName(0, a));
    }
    Done(klListSitesAt(kMiddle, kMiddle, 0));
    Walk([&](int first) { return klNextSiteAsText(first, a, b, c, d, e); });
    Done(klListServiceTypes());
    Walk([&](int first) { return klNextServiceType(first, &item, &isService, a); });
    Done(klListNearestPorts(kMiddle, kMiddle, item, isService));
    Walk([&](int first) { return klNextNearestPort(first, nullptr, a, b, nullptr, nullptr); });
}

void AskOutdoorPlaces() {
    Text a, b;
    int count = 0;
    Done(klListOutdoorPlaces(kOutdoorKind, &count));
    for (const int place :
         Codes([&](int first, int* code) { return klNextOutdoorPlace(first, kOutdoorKind, code, a, {}, {}); })) {
        Done(klListOutdoorServices(place, kOutdoorKind));
        for (int field = klCountOutdoorDetails(); field-- > 0;)
            Done(klGetOutdoorDetail(place, kOutdoorKind, field, a, b));
        Done(klListOutdoorPhotos(place, kOutdoorKind));
        Done(klListOutdoorPilotPages(place, kOutdoorKind));
    }
    Done(klListOutdoorSitesAt(kMiddle, kMiddle, 0));
}

void PredictStations(int kind) {
    Text a, b, c, d, e;
    double value = 0;
    const bool tide = kind == KL_SITE_TIDE_STATION;
    Done(klListStations(179, 79, -179, -79, 0, kind));
    for (const int station : Codes([&](int first, int* code) { return klNextStation(first, code, a, {}, {}, {}); })) {
        for (const int hours : {0, 24}) {
            if (!Done((tide ? klPredictTide : klPredictCurrent)(station, Text("21 06 24"), Text("000000"), hours, 20)))
                continue;
            Walk([&](int first) {
                const int result =
                    tide ? klNextTideSample(first, a, b, &value) : klNextCurrentSample(first, a, b, nullptr, c, &value);
                Require(std::isfinite(value), "a prediction is a number");
                return result;
            });
            Done(tide ? klGetHighOrLowWater(1, 1, a, b, &value)
                      : klGetStrongestCurrent(1, 1, a, b, nullptr, c, &value));
            Done(klGetSunAndMoonTimes(a, b, c, d, e));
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
    const int opened = klOpenChart(NativePath(chart).c_str(), nullptr, 0);
    if (!Done(opened) || opened != KL_OK) return;

    constexpr int kFrench = 35;
    Canvas canvas({FreshEngine::kSide, FreshEngine::kSide});
    klSetLanguage(file.ways[0] ? kFrench : 0);
    klSetAllLayers(1);
    klSetPresentation(outdoor);
    Done(klCentreAtRange(kCentre.lon, kCentre.lat, 1));
    Done(klDrawView(&canvas));
    if (outdoor)
        AskOutdoorPlaces();
    else
        AskPorts();
    if (!embedded) return;
    PredictStations(KL_SITE_TIDE_STATION);
    PredictStations(KL_SITE_CURRENT_STATION);
}

}  // namespace zarvo::fuzz
