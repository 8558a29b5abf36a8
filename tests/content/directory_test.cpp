#include "engine/content/directory/file/details.h"
#include "engine/content/directory/file/entries.h"
#include "tests/content/fixture.h"

namespace zarvo::test {
namespace {

using namespace chartmaker;
using testing::ElementsAre;

constexpr LonLat kBay{-1.1, 50.8};

class Ports : public ContentTest {
protected:
    static Names SitesAt(QPoint pixel) {
        Names names;
        Text name;
        klListSitesAt(pixel.x(), pixel.y(), 0);
        while (klNextSite(names.empty(), nullptr, name, nullptr, nullptr, nullptr) == KL_OK) names.push_back(*name);
        return names;
    }

    /// A port's icon stands up and to the right of it.
    static QPoint IconOf(LonLat port) { return PixelOf(port) + QPoint(12, -12); }

    static void Show(LonLat centre, double range) {
        klSetViewSize(512, 512);
        for (int sites = engine::layerswitch::Ports; sites < engine::kLayerSwitchCount; ++sites) klSetLayer(sites, 1);
        ASSERT_GT(klCentreAtRange(centre.lon, centre.lat, range), 0);
    }

    engine::directory::DirectoryTable Table(const Bytes& bytes) const {
        const std::string path = base.Path("table.bp2").toStdString();
        WriteFile(path, bytes);
        auto table = engine::directory::DirectoryTable::LoadDirectoryHeader(engine::DataFile::Open(path));
        table.SelectDirectoryLanguage(1);
        return table;
    }
};

TEST_F(Ports, AreReadFromBytesWrittenByHand) {
    const QByteArray bytes = QByteArray::fromHex(
        "00000000ab73120800000b00380000004a00000056000000620000006e0000008000000098000000bc000000ed0000002e0100003e01"
        "000012000000020000000600010001008c0100000c00000003000000040000000c00000004000000040000000c000000050000000400"
        "000012000000060000000600010000000100000018000000070000000600020000000200010000000300000024000000080000000c00"
        "0200a821feff8dfd63000c0000004f1dfeffb1f663001800000031000000090000000c00020024000000000000000c00000028000000"
        "000000001800000042617900426179205069657200410000000a0000000c000200240000000c0000000c000000320000001800000018"
        "0000000a000000000001000100000000002a0200000000010002000c00000000100000000b000000040001000d0002004e0000000d00"
        "000006000100000012000000000000000000340000000000000000000000000000000000ffffffffffffffffffffffffffffffff0000"
        "004000000000000000000000803f0000b442300000000000000002000300120023002a004675656c20616e6420726570616972730044"
        "696573656c00546964657300");
    Chart chart("Test", kRegion);
    chart.directory.assign(bytes.begin(), bytes.end());
    ASSERT_EQ(Open(chart), KL_OK);
    EXPECT_THAT(PortNames(), ElementsAre("Bay"));
    int code = 0, x = 0, y = 0;
    double scale = 0;
    ASSERT_EQ(klFindPort("Bay", &code, &scale), KL_OK);
    ASSERT_EQ(klGetPortPositionInMercator(code, &x, &y), KL_OK);
    EXPECT_EQ(std::tuple(code, x, y, scale), std::tuple(1, -122456, 6552973, 64.0));
    EXPECT_EQ(klFindPort("bay", &code, &scale), KL_NOTHING);
    EXPECT_EQ(klListPortServices(1), 1);
    EXPECT_THAT(ServiceRows(), ElementsAre("Fuel and repairs/Fuel and repairs", "Fuel and repairs/Diesel"));
    ASSERT_EQ(PredictTide(StationCodes(KL_SITE_TIDE_STATION).at("Bay Pier"), "21 06 24"), KL_OK);
    EXPECT_EQ(TideEvents().at(0).minute, 180);
}

TEST_F(Ports, OfACardShareOneListInTheOrderOfTheirNames) {
    Directory first, second, stations;
    for (const char* name : {"Delta", "alpha", "Øst", "PORT A"}) first.Add(name, PlaceKind::Port, kBay);
    first.Add("Basin", PlaceKind::Port, kBay).parent = "Delta";
    for (const char* name : {"charlie", "Port a"}) second.Add(name, PlaceKind::Port, kBay);
    second.Add("Pier", PlaceKind::TideStation, kBay);
    Chart beside("B", kRegion);
    beside.files[".bp2"] = EncodeDirectory(first);
    Write(ChartWith(second), "card/1.kl2");
    Write(Chart("Bare", kRegion), "card/2.kl2");
    Write(beside, "card/3.kl2");
    klSetBaseChart(Write(Chart("World"), "world.kl2").c_str());
    ASSERT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);

    EXPECT_THAT(PortNames(), ElementsAre("alpha", "charlie", "Delta", "Port a", "\xD8st"));
    EXPECT_EQ(klListStations(0, 51, -2, 50, 0, KL_SITE_TIDE_STATION), 1);
    EXPECT_EQ(klListStations(0, 51, -2, 50, 0, KL_SITE_CURRENT_STATION), -8151);

    Text name, kind, latitude;
    int berths = -1;
    for (int step = 0; step < 3; ++step) klNextPort(step == 0, nullptr, nullptr, nullptr, nullptr, nullptr);
    klCountPortSubEntries(&berths);
    EXPECT_EQ(berths, 1);
    ASSERT_EQ(klNextPortSubEntry(1, nullptr, name, kind, latitude, nullptr, 0), KL_OK);
    EXPECT_EQ(*name + ' ' + *kind + ' ' + (*latitude).substr(0, 2), "Basin PORT 50");
    EXPECT_EQ(klNextPortSubEntry(0, nullptr, name, nullptr, nullptr, nullptr, 0), KL_NOTHING);
}

TEST_F(Ports, OfOverlappingChartsHaveEachBerthOnce) {
    Directory directory;
    directory.Add("Bay", PlaceKind::Port, kBay);
    for (const char* name : {"Bay", "Fuel"}) directory.Add(name, PlaceKind::Port, kBay).parent = "Bay";
    Write(ChartWith(directory), "card/1.kl2");
    directory.Add("Fuel", PlaceKind::Port, {-1.11, 50.8}).parent = "Bay";
    Write(ChartWith(directory), "card/2.kl2");
    klSetBaseChart(Write(Chart("World"), "world.kl2").c_str());
    ASSERT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);
    ASSERT_THAT(PortNames(), ElementsAre("Bay"));
    ASSERT_EQ(klNextPort(1, nullptr, nullptr, nullptr, nullptr, nullptr), KL_OK);
    int berths = 0;
    klCountPortSubEntries(&berths);
    EXPECT_EQ(berths, 3);
}

TEST_F(Ports, OnACardShowEachStationUpToTheRangeOfItsOwnChart) {
    Directory coast, harbour;
    const LonLat quay{-1.2, 50.75};
    coast.Add("Head", PlaceKind::TideStation, kBay).station = EncodeStation(TideConstants{{1, {}}});
    harbour.Add("Quay", PlaceKind::TideStation, quay).station = EncodeStation(TideConstants{{2, {}}});
    harbour.places.back().level = 4;
    Write(ChartWith(coast), "card/1.kl2");
    Write(ChartWith(harbour), "card/2.kl2");
    klSetBaseChart(Write(Chart("World"), "world.kl2").c_str());
    ASSERT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);
    Show({-1.15, 50.78}, 8);
    for (const auto& [name, code] : StationCodes(KL_SITE_TIDE_STATION)) {
        ASSERT_EQ(PredictTide(code, "21 06 24"), KL_OK);
        const auto isShown = [](LonLat at) {
            int station = 0;
            return klPredictTideAt(PixelOf(at).x(), PixelOf(at).y(), 0, 0, Text("21 06 24"), Text("120000"),
                                   &station) == KL_OK;
        };
        EXPECT_EQ(std::pair(isShown(kBay), isShown(quay)), std::pair(true, false)) << "after " << name;
    }
}

// A card of more charts than can be open at once closes them all to make room. The tide window and the port list then
// ask by the codes that they have.
TEST_F(Ports, OnALargeCardKeepTheirCodesWhileTheViewMoves) {
    constexpr int kCharts = 42;
    const auto placeOf = [](int chart) { return LonLat{chart - 20.0, 50}; };
    for (int i = 1; i <= kCharts; ++i) {
        Directory directory;
        directory.Add("Pier " + std::to_string(i), PlaceKind::TideStation, placeOf(i)).station =
            EncodeStation(TideConstants{{i / 10.0, {}}});
        directory.Add("Port " + std::to_string(i), PlaceKind::Port, placeOf(i));
        Chart chart("Test");
        chart.cells = {CellAround(placeOf(i), kHarbourStep)};
        chart.directory = EncodeDirectory(directory);
        Write(chart, ("card/" + std::to_string(100 + i) + ".kl2").c_str());
    }
    klSetBaseChart(Write(Chart("World"), "world.kl2").c_str());
    ASSERT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);
    const int pier = StationCodes(KL_SITE_TIDE_STATION).at("Pier 1"), port = PortCode("Port 1");
    constexpr double kClosed = -1;
    double height = 0, latitude = 0, longitude = 0;
    for (const int chart : {kCharts, 2, 1}) {
        SCOPED_TRACE(chart);
        Show(placeOf(chart), 1);
        height = PredictTide(pier, "21 06 24", "000000", 0, 0) == KL_OK ? TideSeries().at(0).value : kClosed;
        EXPECT_THAT(height, testing::AnyOf(kClosed, testing::DoubleNear(0.1, 0.001)));
        EXPECT_EQ(klGetPort(port, nullptr, &latitude, &longitude, nullptr), KL_OK);
        EXPECT_NEAR(longitude, placeOf(1).lon, 0.001);
    }
    EXPECT_NE(height, kClosed);
}

TEST_F(Ports, AreNoLongerWalkedOnceTheirChartIsClosed) {
    Directory directory;
    directory.Add("Bay", PlaceKind::Port, kBay);
    ASSERT_EQ(Open(ChartWith(directory)), KL_OK);
    ASSERT_EQ(PortNames().size(), 1u);
    ASSERT_EQ(Open(ChartWith(directory)), KL_OK);
    EXPECT_EQ(klNextPort(1, nullptr, nullptr, nullptr, nullptr, nullptr), KL_NOTHING);
}

TEST_F(Ports, AreDrawnAndClickedOnBothSidesOfGreenwich) {
    Directory directory;
    const LonLat west{-0.5, 50.8}, east{0.5, 50.8};
    directory.Add("West", PlaceKind::Port, west);
    directory.Add("East", PlaceKind::Port, east);
    directory.Add("Small", PlaceKind::Port, {0, 50.8}).level = 5;
    const Region region{{-1, 50.4}, {1, 51.2}};
    Canvas bare({512, 512}), drawn({512, 512});
    ASSERT_EQ(Open(Chart("Bare", region)), KL_OK);
    Show({0, 50.8}, 32);
    klDrawView(&bare);
    ASSERT_EQ(Open(ChartWith(directory, region)), KL_OK);
    Show({0, 50.8}, 32);
    for (const bool afterDrawing : {false, true}) {
        if (afterDrawing) klDrawView(&drawn);
        EXPECT_THAT(SitesAt(IconOf(west)), ElementsAre("West"));
        EXPECT_THAT(SitesAt(IconOf(east)), ElementsAre("East"));
        EXPECT_THAT(SitesAt(IconOf({0, 50.8})), ElementsAre()) << "not shown at this range";
        EXPECT_THAT(SitesAt(IconOf(east) + QPoint(40, 0)), ElementsAre());
    }
    for (const LonLat at : {west, east}) {
        const QRect icon(IconOf(at) - QPoint(8, 8), QSize(16, 16));
        EXPECT_NE(drawn.Image().copy(icon), bare.Image().copy(icon));
    }
    Show({0, 50.8}, 2);
    EXPECT_THAT(SitesAt(IconOf({0, 50.8})), ElementsAre("Small"));
    klUseEnlargedInternationalSymbols();
    Show({0, 50.8}, 4);
    EXPECT_THAT(SitesAt(IconOf({0, 50.8})), ElementsAre("Small")) << "doubled, it is range 2 on the screen";
}

TEST_F(Ports, StandAllOverADoubledAndTurnedChartAfterSteps) {
    Directory directory;
    const Region region{{-1.6, 50.4}, {-0.6, 51.2}};
    std::vector<LonLat> ports;
    for (double lon = region.southWest.lon; lon < region.northEast.lon; lon += 0.1)
        for (double lat = region.southWest.lat; lat < region.northEast.lat; lat += 0.06) ports.push_back({lon, lat});
    for (const LonLat port : ports)
        directory.Add("Port " + std::to_string(port.lat + 100 * port.lon), PlaceKind::Port, port);
    Canvas bare({800, 600}), drawn({800, 600});
    for (Canvas* canvas : {&bare, &drawn}) {
        ASSERT_EQ(Open(canvas == &bare ? Chart("Bare", region) : ChartWith(directory, region)), KL_OK);
        Show(kBay, 16);
        klSetViewSize(800, 600);
        klUseEnlargedInternationalSymbols();
        klSetRotation(30);
        for (int step = 0; step < 3; ++step) ASSERT_EQ(klPan(0, 1), 1);
        klDrawView(canvas);
    }
    int inView = 0;
    for (const LonLat port : ports) {
        const QRect around(PixelOf(port) - QPoint(30, 30), QSize(60, 60));
        if (!drawn.Image().rect().contains(around)) continue;
        ++inView;
        EXPECT_NE(drawn.Image().copy(around), bare.Image().copy(around)) << port.lon << ' ' << port.lat;
    }
    EXPECT_GT(inView, 10);
}

TEST_F(Ports, UnderAPixelIncludeTheRightOneOfTwoStationsWithOneName) {
    Directory embedded, beside;
    const LonLat other{-1.2, 50.75};
    embedded.Add("Pier", PlaceKind::TideStation, kBay).station = EncodeStation(TideConstants{{1, {}}});
    embedded.Add("Pier", PlaceKind::TideStation, other).station = EncodeStation(TideConstants{{2, {}}});
    beside.Add("Bay", PlaceKind::Port, {-1.05, 50.85});
    Chart chart = ChartWith(embedded);
    chart.files[".bp2"] = EncodeDirectory(beside);
    ASSERT_EQ(Open(chart), KL_OK);
    Show({-1.15, 50.78}, 8);
    const QPoint pixel = PixelOf(other);
    int station = 0;
    ASSERT_EQ(klPredictTideAt(pixel.x(), pixel.y(), 24, 2, Text("21 06 24"), Text("120000"), &station), KL_OK);
    EXPECT_EQ(TideSeries().at(0).value, 2);
    EXPECT_EQ(klListSitesAt(pixel.x(), pixel.y(), 0), 0) << "a station is no port";
    EXPECT_EQ(klPredictTideAt(5, 5, 24, 2, Text("21 06 24"), Text("120000"), &station), KL_NOTHING);
}

TEST_F(Ports, ListTheirServicesWithTheLinkedProviders) {
    Directory directory;
    Chart chart("Test", kRegion);
    Place& bay = directory.Add("Bay", PlaceKind::Port, kBay);
    bay.services = {{"Fuel and repairs", "Diesel"}, {"Fuel and repairs", "Sail"}, {"Ashore", "Taxi"}};
    bay.details = {{"vhf", 12}, {"Tel.", "000 1"}};
    for (int id = 1; id <= 12; ++id) {
        chart.AddPoint(layer::Services, cls::psgiio, kBay,
                       {{"uniqid", id},
                        {"catser", 21},
                        {"OBJNAM", "Pump " + std::to_string(id)},
                        {"telnum", std::string(30, '0')}});
        if (id != 5) bay.providers.push_back(static_cast<std::uint32_t>(id));
    }
    directory.Add("Cove", PlaceKind::Port, {-1.2, 50.75}).services = {{"Ashore", "Taxi"}};
    directory.Add("Creek", PlaceKind::Port, {-1.15, 50.78}).services = {{"Fuel and repairs", "Sail"}};
    directory.translations[3] = {{"Ashore", "À terre"}};
    chart.directory = EncodeDirectory(directory);
    ASSERT_EQ(Open(chart), KL_OK);

    ASSERT_EQ(klListPortServices(PortCode("Bay")), 2);
    EXPECT_THAT(ServiceRows(), ElementsAre("Fuel and repairs/Fuel and repairs", "Fuel and repairs/Diesel*",
                                           "Fuel and repairs/Sail", "Ashore/Ashore", "Ashore/Taxi"));
    Names providers;
    Text name, telephone, value;
    while (klNextPortProvider(providers.empty(), "Diesel", name, telephone, nullptr, nullptr, nullptr, nullptr) ==
           KL_OK) {
        providers.push_back(*name);
    }
    EXPECT_THAT(providers, testing::AllOf(testing::SizeIs(11), testing::Contains("Pump 12"),
                                          testing::Not(testing::Contains("Pump 5"))));
    EXPECT_EQ((*telephone).size(), 23u);
    EXPECT_EQ(klNextPortProvider(1, "diesel", name, nullptr, nullptr, nullptr, nullptr, nullptr), KL_NOTHING);

    ASSERT_EQ(klGetPortDetail(PortCode("Bay"), 0, name, value), KL_OK);
    EXPECT_EQ(*name + *value, "Tel.000 1");
    EXPECT_EQ(klGetPortDetail(PortCode("Bay"), 1, name, value), KL_NOTHING);
    EXPECT_EQ(klGetPortDetail(PortCode("Bay"), 14, name, value), -2);

    // The ports around a pixel that offer anything of the group "Ashore".
    int item = 0, isService = 0;
    ASSERT_EQ(klListServiceTypes(), 2);
    for (int first = 1; klNextServiceType(first, &item, &isService, name) == KL_OK && *name != "Ashore";) first = 0;
    Show({-1.19, 50.76}, 8);
    ASSERT_EQ(klListNearestPorts(256, 256, item, isService), 2);
    klNextNearestPort(1, nullptr, name, nullptr, nullptr, nullptr);
    EXPECT_EQ(*name, "Cove");

    klSetLanguage(35);
    klListPortServices(PortCode("Cove"));
    EXPECT_EQ(ServiceRows().at(1), "\xC0 terre/Taxi");
}

TEST_F(Ports, HaveOutdoorPlacesBesideThem) {
    Directory places;
    places.Add("Birch", PlaceKind::Outdoor9, kBay).details = {{"Elevation", 120}};
    places.Add("Alder", PlaceKind::Outdoor7, {-1.2, 50.75}).services = {{"Outdoors", "Footpath"}};
    places.Add("Top", PlaceKind::Outdoor7, {-1.25, 50.72}).parent = "Alder";
    places.Add("Birch", PlaceKind::Outdoor10, kBay);
    Chart chart("Test", kRegion);
    chart.files[".bp3"] = EncodeDirectory(places);
    ASSERT_EQ(Open(chart), KL_OK);
    EXPECT_EQ(std::pair(klHasPortsOrStations(), klHasOutdoorPlaces()), std::pair(0, 1));

    Text name, value;
    int count = 0, code = 0, kind = 0;
    ASSERT_EQ(klListOutdoorPlaces(7, &count), KL_OK);
    ASSERT_EQ(klNextOutdoorPlace(1, 7, &code, name, nullptr, nullptr), KL_OK);
    ASSERT_EQ(klNextOutdoorSubEntry(1, nullptr, value, nullptr, nullptr), KL_OK);
    EXPECT_EQ(std::to_string(count) + *name + *value, "1AlderTop");
    EXPECT_EQ(klNextOutdoorPlace(1, 10, nullptr, name, nullptr, nullptr), KL_NOTHING) << "its name was taken";
    EXPECT_EQ(klListOutdoorServices(code, 7), 1);
    EXPECT_THAT(ServiceRows(klNextOutdoorService), ElementsAre("Outdoors/Outdoors", "Outdoors/Footpath"));

    Show({-1.15, 50.78}, 8);
    Canvas canvas({512, 512});
    klDrawView(&canvas);
    ASSERT_EQ(klListOutdoorSitesAt(PixelOf(kBay).x(), PixelOf(kBay).y(), 0), 1);
    ASSERT_EQ(klNextOutdoorSite(1, &code, name, &kind, nullptr, nullptr, nullptr), KL_OK);
    ASSERT_EQ(klGetOutdoorDetail(code, kind, 19, name, value), KL_OK);
    EXPECT_EQ(*name + *value, "Elevation120");
}

TEST_F(Ports, OnACardAreFoundWithTheirNeighboursThoughAnotherChartHasNone) {
    const Region region{{-1, 50.4}, {1, 51.2}};
    const LonLat port{0.3, 50.6}, station{-0.3, 50.6}, west{-0.5, 50.8}, east{0.5, 50.8};
    Directory marine, outdoor, other;
    marine.Add("Bay", PlaceKind::Port, port);
    marine.Add("Pier", PlaceKind::TideStation, station);
    outdoor.Add("West", PlaceKind::Outdoor7, west);
    Place& camp = outdoor.Add("East", PlaceKind::Outdoor7, east);
    camp.services = {{"Ashore", "Taxi"}};
    camp.providers = {7};
    outdoor.translations[3] = {{"Ashore", "À terre"}};
    other.Add("Race", PlaceKind::CurrentStation, {0, 51});
    Chart full = ChartWith(marine, region), poor = ChartWith(other, region);
    full.files[".bp3"] = EncodeDirectory(outdoor);
    full.AddPoint(layer::Services, cls::psgiio, east, {{"uniqid", 7}, {"catser", 6}, {"OBJNAM", "Cab"}});
    poor.files[".bp3"] = poor.directory;
    Write(full, "card/1.kl2");
    Write(poor, "card/2.kl2");
    klSetBaseChart(Write(Chart("World"), "world.kl2").c_str());
    ASSERT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);
    Show({0, 50.8}, 32);

    Text name;
    int code = 0;
    for (const bool afterDrawing : {false, true}) {
        Canvas canvas({512, 512});
        if (afterDrawing) klDrawView(&canvas);
        EXPECT_THAT(SitesAt(IconOf(port)), ElementsAre("Bay"));
        EXPECT_THAT(SitesAt(PixelOf(station)), ElementsAre("Pier"));
        EXPECT_THAT(SitesAt(PixelOf(west)), ElementsAre("West"));
        EXPECT_THAT(SitesAt(PixelOf(east)), ElementsAre("East"));
    }

    klSetLanguage(35);  // which only the outdoor places speak
    ASSERT_EQ(klListOutdoorPlaces(7, nullptr), KL_OK);
    ASSERT_EQ(klNextOutdoorPlace(1, 7, &code, name, nullptr, nullptr), KL_OK);
    ASSERT_EQ(klListOutdoorServices(code, 7), 1);
    EXPECT_EQ(ServiceRows(klNextOutdoorService).at(1), "\xC0 terre/Taxi*");
    ASSERT_EQ(klNextOutdoorProvider(1, "Taxi", name, nullptr, nullptr, nullptr, nullptr, nullptr), KL_OK);
    EXPECT_EQ(*name, "Cab");

    ASSERT_EQ(qsiLoadCartridge(base.Path("card/").toUtf8()), KL_OK);
    EXPECT_EQ(klNextOutdoorPlace(1, 7, &code, name, nullptr, nullptr), KL_NOTHING) << "the list went with its charts";
}

TEST_F(Ports, AreFoundByTheBeginningOfTheirNamesInEitherCase) {
    Directory directory;
    for (const char* name : {"Bergvik", "Øre", "BERGEN", "Be", "berlevåg", "Bodø", "Ålesund"})
        directory.Add(name, PlaceKind::Port, kBay);
    const auto table = Table(EncodeDirectory(directory));
    EXPECT_THAT(ListEntriesByName(table, {}, "ber"), ElementsAre(3, 1, 5));
    EXPECT_THAT(ListEntriesByName(table, {}, "\xD8"), ElementsAre(2));
    EXPECT_THAT(ListEntriesByName(table, {}, "bez"), ElementsAre());
}

// The writer knows texts and whole numbers only, so the other forms are patched into what it wrote.
TEST_F(Ports, HaveDetailsOfEveryForm) {
    using engine::directory::DetailValue;
    const struct {
        std::uint8_t type, form;
        std::int32_t bytes;  // of the first field; the second follows after four
        std::optional<std::vector<DetailValue>> values;
    } cases[] = {{2, 4, -5, {{std::int64_t{-5}}}},
                 {2, 4, 0x7FFFFFFE, std::nullopt},
                 {2, 2, -1, std::nullopt},
                 {2, 0x22, 25, {{2.5f}}},
                 {4, 2, 7, {{engine::directory::DetailCode{7}}}},
                 {1, 6, 0x63626103, {{std::string("abc")}}},
                 {2, 0x83, 0x00FFFE01, {{std::int64_t{-2}}}},
                 {1, 1, 2, {{std::string("Second")}}}};
    for (const auto& field : cases) {
        Directory directory;
        directory.Add("Bay", PlaceKind::Port, kBay).details = {{"First", field.bytes}, {"Second", "x"}};
        Bytes bytes = EncodeDirectory(directory);
        const Bytes written = {2, 4, 1, 0, 0, 1, 0, 2, 0, 0};
        const auto schema = std::search(bytes.begin(), bytes.end(), written.begin(), written.end());
        schema[0] = field.type;
        schema[1] = field.form;
        const auto detail = GetEntryDetail(Table(bytes), 1, "First");
        EXPECT_EQ(detail ? std::optional(detail->values) : std::nullopt, field.values) << &field - cases;
    }
}

}  // namespace
}  // namespace zarvo::test
