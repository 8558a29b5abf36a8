// Opening charts and cards, sound and damaged, and what their headers say.
#include <QDir>
#include <QFile>
#include <QtEndian>

#include "engine/core/chart/chart_map.h"
#include "engine/core/errors.h"
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "tests/engine/engine_fixture.h"

namespace zarvo::test {
namespace {

using testing::ElementsAre;

class Opening : public EngineTest {
protected:
    static std::string NameOf(int chart) {
        Text name;
        return klGetNumbersAndNamesOfChart(nullptr, nullptr, name, nullptr, chart) == 1 ? *name : "none";
    }
    void SetBaseChart() const {
        Chart world("World");
        world.header.name1 = "WORLD";
        klSetBaseChart(Write(world, "plani.kl2").c_str());
    }
};

TEST_F(Opening, AFreshEngineHasNoChart) {
    EXPECT_EQ(klGetInterfaceVersion(), 50103);
    EXPECT_EQ(klGetSymbolLibraryVersion(), 40403);
    EXPECT_EQ(klHasChart(), 0);
    EXPECT_EQ(klSetViewSize(1024, 768), -1);
    EXPECT_EQ(klGetExtents(nullptr, nullptr, nullptr, nullptr), -1);
    EXPECT_EQ(klGetInformationTexts(nullptr, nullptr, nullptr, nullptr, nullptr), 0);
    EXPECT_EQ(klDrawCellBoundaries(nullptr, 1), -2);
    EXPECT_EQ(klUseUsSymbols(), -2);
    EXPECT_EQ(klHasInternationalSymbols(), 0);
}

TEST_F(Opening, AFailedFileGivesItsCodeWithoutAMessage) {
    const QByteArray sound = BytesOf(Harbour());
    const auto with = [&](int position, char byte) { return QByteArray(sound).replace(position, 1, &byte, 1); };
    const std::pair<QByteArray, int> cases[] = {
        {"", 9906},           {sound.left(150), 9918}, {with(2, 126), 9907},
        {with(144, 6), 9905}, {with(140, 1), 8902},    {with(4, 0), 8054},
    };
    for (const auto& [bytes, code] : cases) {
        EXPECT_EQ(Open(bytes), code);
        EXPECT_EQ(klHasChart(), 0);
        EXPECT_EQ(klHasCellInView(), 0);
    }
    EXPECT_EQ(qsiLoadChart("C:\\missing.kl2"), 9040);
    EXPECT_EQ(qsiLoadChart(""), -5);
    EXPECT_THAT(messages, ElementsAre());
}

TEST_F(Opening, ABadCellListIsShownAndLeavesNoCellsBehind) {
    Chart twoCells = Harbour();
    twoCells.cells.push_back(twoCells.cells.front());
    QByteArray bytes = BytesOf(twoCells);
    const int secondPosition = 150 + 3 + 4;
    qToLittleEndian<quint32>(0, bytes.data() + secondPosition);

    EXPECT_EQ(Open(bytes), -5);
    EXPECT_THAT(messages, ElementsAre("Application General  exception : 9052\n"
                                      "Fatal Error - Unexpected Attribute Type Encountered INVALIDMAPHEADER\n"));
    EXPECT_EQ(Open(Harbour()), 1);
    EXPECT_EQ(klCountCells(), 1);
}

TEST_F(Opening, AFatalErrorEndsThroughTheHandler) {
    const engine::PelagrimException error(9307, "Broken", std::uint32_t{1054}, engine::PelagrimException::File);
    EXPECT_THROW(engine::EndAfterFatalError(error), engine::PelagrimException);
    EXPECT_THAT(messages, ElementsAre("Application File  exception : 9307\nBroken\nHint: 1054(41e)\n"));
    EXPECT_EQ(fatalErrors, 1);
    EXPECT_EQ(klGetExceptionResult(&error), -9307);
}

TEST_F(Opening, TheHeaderAnswersInTheChosenLanguage) {
    Chart chart = Harbour();
    chart.header = {"ONE", "TWO", {"a", "b", "c", "d", "e"}, {"Note", "Other"}, 0, 0, 11, 22};
    chart.languages.push_back({"IT", false, {{"Note", "Nota"}}});
    ASSERT_EQ(Open(chart), 1);

    int first = 0, second = 0;
    Text a, b, c, d, e;
    EXPECT_EQ(klGetNumbersAndNames(&first, &second, a, b), 1);
    EXPECT_EQ(std::tuple(first, second, *a, *b), std::tuple(11, 22, "ONE     ", "TWO     "));
    EXPECT_EQ(klGetInformationTexts(a, b, c, d, e), 1);
    EXPECT_EQ(*a + *b + *c + *d + *e, "bacde");
    EXPECT_EQ(klGetCellExtentTexts(a, b, c, d), 1);
    EXPECT_EQ(*a + *c, "010\xB0 14'.941E009\xB0 52'.865E");
    double east = 0, north = 0, west = 0, south = 0;
    EXPECT_EQ(klGetExtents(&east, &north, &west, &south), 1);
    EXPECT_TRUE(east > west && north > south && south > 59);

    EXPECT_EQ(klSetLanguage(55), 1);
    const std::tuple<int, int, std::string> notes[] = {{0, 4, "Nota"}, {1, 5, "Other"}, {2, -2, ""}, {10, -8301, ""}};
    for (const auto& [index, result, text] : notes) {
        EXPECT_EQ(klGetNote(index, a.Start()), result);
        EXPECT_EQ(*a, text);
    }
}

TEST_F(Opening, DatumsProjectionAndAccuracyAreHandedOnAsStored) {
    QByteArray bytes = BytesOf(Harbour());
    bytes.replace(83, 25, QByteArray::fromHex("01 0200 0300 04 05 0600 07000000 08000000 09000000 0A000000"));
    bytes[126] = 11;
    ASSERT_EQ(Open(bytes), 1);
    const engine::ChartMap& map = *engine::Root().FirstMap();
    std::array<int, 2> values{};
    std::array<int, 4> parameters{};
    EXPECT_THAT((std::vector{map.GetHorizontalDatum(values, 0), map.GetVerticalDatum(0), map.GetSoundingDatum(0),
                             map.GetProjection(parameters, 0), map.GetPositionalAccuracy(0)}),
                ElementsAre(1, 4, 5, 6, 11));
    EXPECT_THAT(values, ElementsAre(2, 3));
    EXPECT_THAT(parameters, ElementsAre(7, 8, 9, 10));
}

TEST_F(Opening, APathMayBeInEitherEncoding) {
    base.Write("Sørlandet/a.kl2", BytesOf(Harbour()));
    EXPECT_EQ(qsiLoadChart("C:\\Sørlandet\\a.kl2"), 1);
    EXPECT_EQ(qsiLoadChart("C:\\S\xF8rlandet\\a.kl2"), 1);
}

TEST_F(Opening, ACardHasItsBaseChartTwiceAndPassesOverABadFile) {
    SetBaseChart();
    Write(OneCell(chartmaker::CellAround({5, 60}, chartmaker::kHarbourStep), "FIRST"), "Card/a.KL2");
    base.Write("Card/b.kl2", "");
    Write(OneCell(chartmaker::CellAround({15, 40}, chartmaker::kCoastStep), "SECOND"), "Card/c.kl2");

    EXPECT_EQ(qsiLoadCartridge("C:Card"), -7);
    EXPECT_EQ(qsiLoadCartridge("C:\\Card"), -6);
    EXPECT_EQ(qsiLoadCartridge("\\Card\\"), -8);
    testing::internal::CaptureStderr();
    ASSERT_EQ(qsiLoadCartridge("  C:\\card\\ "), 1);
    EXPECT_THAT(testing::internal::GetCapturedStderr(),
                testing::HasSubstr("b.kl2 was left out: Error - The File Has No"));
    EXPECT_EQ(klCountOpenCharts(), 4);
    EXPECT_THAT((std::vector{NameOf(0), NameOf(1), NameOf(2), NameOf(3), NameOf(4)}),
                ElementsAre("WORLD   ", "WORLD   ", "FIRST   ", "SECOND  ", "none"));

    klSetOverZoom(1);
    for (const double longitude : {5.0, 100.0}) {
        klCentreAtRange(longitude, 60, 0.125);
        Draw();
        EXPECT_EQ(klIsOverZoomed(), 1);
        EXPECT_EQ(klIsDrawIncomplete(), longitude == 100.0) << "where only the bad file may have a chart";
    }
}

TEST_F(Opening, AChartOpensAfterACardHasFailed) {
    klSetBaseChart("C:\\missing.kl2");
    Write(Harbour(), "Card/a.kl2");
    EXPECT_EQ(qsiLoadCartridge(qPrintable(base.Path("Card"))), 9040);
    EXPECT_EQ(Open(OneCell(Harbour().cells[0], "DEMO")), 1);
    EXPECT_EQ(klHasChart(), 1);
    EXPECT_EQ(NameOf(0), "DEMO    ");
}

TEST_F(Opening, ACardWithMoreChartsThanPlacesShowsEach) {
    constexpr int kCharts = 45;
    SetBaseChart();
    for (const bool oneCoast : {false, true}) {
        const auto placeOf = [&](int chart) { return LonLat{180 - (oneCoast ? 0.5 : 7.0) * chart, 30}; };
        const QString card = oneCoast ? "Coast" : "World";
        for (int i = 0; i < kCharts; ++i) {
            const LonLat at = placeOf(i), west{at.lon - 0.5, at.lat};
            Chart chart("Harbour");  // with cells of the whole world
            if (!oneCoast) chart.cells.clear();
            for (const LonLat centre : {at, west})
                chart.cells.push_back(chartmaker::CellAround(centre, chartmaker::kHarbourStep));
            if (oneCoast) chart.cells.push_back(chartmaker::CellAround(at, chartmaker::kSeaStep));
            Write(chart, QString("%1/%2.kl2").arg(card).arg(100 + i));
        }
        ASSERT_EQ(qsiLoadCartridge(qPrintable("C:\\" + card + "\\")), 1);
        EXPECT_EQ(klCountOpenCharts(), 39);
        for (int i = 0; i < 2 * kCharts; ++i) {
            EXPECT_EQ(klCentreAtRange(placeOf(i % kCharts).lon, placeOf(i % kCharts).lat, 0.5), 1);
            EXPECT_EQ(Range(), 0.5) << card.toStdString() << ' ' << i;
        }
    }
}

TEST_F(Opening, ADoubledViewOpensTheChartsOfItsScaleOnTheScreen) {
    constexpr int kCharts = 45;
    SetBaseChart();
    const auto placeOf = [](int chart) { return LonLat{170 - 7.0 * chart, 30}; };
    for (int i = 0; i < kCharts; ++i)
        Write(OneCell(chartmaker::CellAround(placeOf(i), chartmaker::kSeaStep)), QString("Card/%1.kl2").arg(100 + i));
    ASSERT_EQ(qsiLoadCartridge("C:\\Card\\"), 1);
    klUseEnlargedInternationalSymbols();
    for (int i = 0; i < kCharts; ++i) {
        EXPECT_EQ(klCentreAtRange(placeOf(i).lon, placeOf(i).lat, 128), 1);
        int level = 0;
        EXPECT_EQ(klGetCellLevels(&level, nullptr), 1);
        EXPECT_LT(level, 10) << "the base chart in place of chart " << i;
    }
}

TEST_F(Opening, ACardShowsAllCellsOfALargeChart) {
    SetBaseChart();
    const chartmaker::Cell coast = chartmaker::CellAround({5, 60}, chartmaker::kCoastStep);
    Chart chart("Large");
    chart.cells.assign(engine::kMaxCells, coast);
    chart.cells.back() = chartmaker::CellAround({5, 60}, chartmaker::kHarbourStep);
    Write(chart, "Card/large.kl2");
    ASSERT_EQ(qsiLoadCartridge("C:\\Card\\"), 1);
    EXPECT_EQ(klCentreAtRange(5, 60, 0.5), 1);
    EXPECT_EQ(Range(), 0.5);
}

class Damage : public EngineTest {
protected:
    static Chart Furnished() {
        Chart chart = Harbour();
        chart.header.notes = {"Note"};
        chart.AddDepthArea(0, 5, Square(-50, -50, 50, 50));
        chart.AddLand(Square(10, 10, 40, 300));
        chart.AddArea(layer::Restricted, cls::RESARE, Square(-9, -9, 30, 30), {{"RESTRN", List{1}}});
        chart.AddLine(layer::Cables, cls::CBLSUB, {At(-90, -80), At(0, 0), At(700, 5)});
        chart.AddChain(At(0, 0), {{cls::BOYLAT, {{"BOYSHP", 2}, {"COLOUR", List{3}}, {"OBJNAM", "Buoy"}}},
                                  {cls::LIGHTS, {{"COLOUR", List{3}}, {"SECTR1", 10}, {"SECTR2", 50}, {"LITCHR", 2}}}});
        for (const int x : {-20, 20}) chart.AddSounding(At(x, -20), 4.2);
        chart.AddName(At(0, 30), "Name");
        return chart;
    }

    /// Every road that reads from the file.
    void UseEverything() {
        Text text;
        klCentreAtRange(At(0, 0).lon, At(0, 0).lat, kHarbourRange);
        klDrawView(&canvas);
        klGetInformationTexts(text, text, text, text, text);
        klGetNote(0, text.Start());
        klGetExtents(nullptr, nullptr, nullptr, nullptr);
        klPickObjectsAt(64, 63, nullptr);
        for (int pass = 0; pass < 2; ++pass, klToggleSentences())
            for (int step = 1; klDescribeObject(step, &canvas, text) == 1;) step = 0;
        klSetOverZoom(1);
        klSetRotation(37);
        klZoomOut(-8);
        klDrawView(&canvas);
    }

    Canvas canvas{QSize(128, 128)};
};

TEST_F(Damage, NoChangedByteAndNoCutCrashesOrHangs) {
    const QByteArray sound = BytesOf(Furnished());
    klSetViewSize(128, 128);
    ASSERT_EQ(Open(sound), 1);
    UseEverything();
    const QImage before = canvas.Image().copy();

    for (int position = 0; position < sound.size(); ++position) {
        const char original = sound[position];
        for (const int byte : {0, 0xFF, (original ^ 0x80) & 0xFF, (original + 1) & 0xFF, -1}) {
            QByteArray bytes = byte < 0 ? sound.left(position) : sound;
            if (byte >= 0) bytes[position] = static_cast<char>(byte);
            const std::clock_t start = std::clock();
            EXPECT_NE(Open(bytes), KL_EXCEPTION);
            UseEverything();
            ASSERT_LT(std::clock() - start, CLOCKS_PER_SEC) << position << ": " << byte;
        }
    }
    ASSERT_EQ(Open(sound), 1);
    UseEverything();
    EXPECT_EQ(canvas.Image(), before);
}

TEST_F(Damage, ACardThatComesBackAtAnotherPlaceIsReadThere) {
    const auto mount = [this](const QString& place) {
        base.Write(place + "/chart.kl2", files::Read(Shipped("DataEN/5G166T32.kl2")).value());
        base.Write("DataEN/cards.txt", place.toUtf8());
        paths::ScanCards();
    };
    const auto harbour = [this] {
        EXPECT_EQ(klCentreAtRange(-1.12, 50.775, 0.25), 1);
        EXPECT_EQ(klDrawView(&canvas), 1);
        return canvas.Image().copy();
    };
    mount("first");
    ASSERT_EQ(qsiLoadChart("D:\\chart.kl2"), 1);
    const QImage sound = harbour();
    ASSERT_EQ(qsiLoadChart("D:\\chart.kl2"), 1);  // which forgets what was read
    ASSERT_TRUE(QFile::resize(base.Path("first/chart.kl2"), 0) && QDir(base.Path("first")).removeRecursively());
    EXPECT_NE(harbour(), sound);
    mount("second");
    EXPECT_EQ(harbour(), sound);
}

TEST_F(Damage, AChartThatWasCutShortBeforeItWasOpenedIsNotTakenForWhole) {
    const QByteArray sound = BytesOf(Furnished());
    klSetViewSize(128, 128);
    const auto draw = [this](const QByteArray& bytes) {
        if (Open(bytes) != 1) return QImage();
        klCentreAtRange(At(0, 0).lon, At(0, 0).lat, kHarbourRange);
        klDrawView(&canvas);
        return canvas.Image().copy();
    };
    const QImage whole = draw(sound);
    EXPECT_EQ(klIsDrawIncomplete(), 0);
    int opened = 0;
    for (int size = 0; size < sound.size(); ++size) {
        const QImage picture = draw(sound.left(size));
        if (picture.isNull()) continue;
        ++opened;
        EXPECT_TRUE(picture == whole || klIsDrawIncomplete() == 1) << size << " of " << sound.size();
    }
    EXPECT_GT(opened, 0);
}

// Tides, ports and the index of the photos are read outside any draw.
TEST_F(Damage, AnyFileOfACardThatIsPutBackIsReadAgain) {
    const QByteArray bytes(engine::DataFile::kPageSize, 'a');
    base.Write("tides.bp3", bytes);
    const auto file = engine::DataFile::Open(base.Path("tides.bp3").toStdString());
    ASSERT_TRUE(QFile::resize(base.Path("tides.bp3"), 0) && QFile::remove(base.Path("tides.bp3")));
    EXPECT_FALSE(file->PageAt(0));
    base.Write("tides.bp3", QByteArray(bytes.size(), 'b'));
    EXPECT_FALSE(file->PageAt(0)) << "another file";
    base.Write("tides.bp3", bytes);
    EXPECT_TRUE(file->PageAt(0));
}

TEST_F(Damage, ACardThatIsPulledOutGivesCodes) {
    ASSERT_TRUE(QFile::copy(Shipped("DataEN/5G166T32.kl2"), base.Path("card.kl2")));
    ASSERT_EQ(qsiLoadChart("card.kl2"), 1);
    ASSERT_TRUE(QFile::resize(base.Path("card.kl2"), 0));
    for (const double range : {0.25, 2.0, 16.0, 1024.0}) {
        EXPECT_EQ(klCentreAtRange(-1.12, 50.775, range), 1);
        EXPECT_EQ(klDrawView(&canvas), 1);
        EXPECT_GE(klPickObjectsAt(256, 256, nullptr), 0);
    }
}

}  // namespace
}  // namespace zarvo::test
