// Top-down pictures and photos, through the engine's exports.
#include "chartmaker/writer/records.h"
#include "engine/content/pictures/raster_tiles.h"
#include "tests/pictures/support.h"
#include "tests/support/chart_test.h"

namespace zarvo::engine {
namespace {

namespace maker = chartmaker;

constexpr maker::Region kRegion{{9.9, 49.9}, {10.1, 50.1}};
constexpr QRgb kLand = 0x646464, kOrange = 0xC86400, kBlue = 0x0000C8;

class OnTheChart : public test::ChartTest {
protected:
    OnTheChart() { chart.AddLand(maker::Rectangle({{9, 49}, {11, 51}})); }

    void Open() {
        DestroyRoot();
        klSetViewSize(200, 200);
        ASSERT_EQ(klOpenChart(Write(chart, "test.kl2").c_str(), nullptr, 0), KL_OK);
        klSetCellBoundaries(0);
        klSetPaletteColour(4, 100, 100, 100);
        klSetTopDownPictures(1);
    }
    Colour PixelAtRange(double range, QPoint at = {100, 100}) {
        EXPECT_EQ(klCentreAtRange(10, 50, range), KL_OK);
        EXPECT_EQ(klDrawView(&canvas), KL_OK);
        return canvas.Pixel(at);
    }
    static maker::TopDownPicture Tile(const char* name, QRgb colour, maker::Region region = kRegion) {
        return {name, region, {512, 512}, maker::EncodeJpeg(Flat({512, 512}, colour))};
    }

    maker::Chart chart{"Test", kRegion};
    Canvas canvas{QSize(657, 513), 0x808080};
};

TEST(RasterTiles, SnapToThePresetsAndReckonAcrossTheDateLine) {
    for (const auto& [scale, snapped] : {std::pair{0.26f, 0.25f}, {0.35f, 0}, {0.9f, 1}, {3.2f, 3}, {0.04f, 0.03125f}})
        EXPECT_EQ(SnapPictureScale(scale), snapped);
    const RasterTile tile{"", {20'000'000, 0, -20'000'000, 10'000'000}, {76'600, 100'000}};
    EXPECT_EQ(TilePixel(tile, {-20'010'000, 5'000'000}), (Pixel{66'600, 50'000}));
}

TEST_F(OnTheChart, APictureIsLaidOrBlendedOverTheChart) {
    maker::SetTopDownPictures(chart, {Tile("a.jpg", kOrange)});
    Open();
    klSetPictureBlending(1, 0.5);
    EXPECT_THAT(PixelAtRange(1), IsColour(0x966432));
    klSetPictureBlending(0, 0.5);
    EXPECT_THAT(PixelAtRange(1), IsColour(kOrange));
}

TEST_F(OnTheChart, TheFirstPictureOfTheRightLevelIsOnTopAndTurnsWithTheChart) {
    maker::TopDownPicture north = Tile("north.jpg", kBlue, {{9.9, 50}, {10.1, 50.1}});
    north.minLevel = 2;
    maker::SetTopDownPictures(chart, {north, Tile("all.jpg", kOrange)});
    Open();
    klSetPictureBlending(0, 0.5);
    EXPECT_THAT(PixelAtRange(0.25, {100, 40}), IsColour(kOrange));
    EXPECT_THAT(PixelAtRange(1, {100, 40}), IsColour(kBlue));
    EXPECT_THAT(PixelAtRange(1, {100, 160}), IsColour(kOrange));
    klSetRotation(90);
    EXPECT_THAT(PixelAtRange(1, {40, 100}), IsColour(kBlue));
    EXPECT_THAT(PixelAtRange(1, {160, 100}), IsColour(kOrange));
}

TEST_F(OnTheChart, AnIndexCanNeitherLeaveItsFolderNorLoop) {
    maker::SetTopDownPictures(chart,
                              {Tile("../outside.jpg", kBlue), Tile("flat.jpg", kBlue, {{10, 49.9}, {10, 50.1}})});
    maker::ByteWriter index{chart.files[".ap"]};
    index.bytes.resize(index.bytes.size() - 7);
    const std::uint32_t box = index.Position();
    index.PatchU32(maker::WriteSkipBox(index, {0, 0, 1, 1}, true), box);
    chart.files[".ap"] = index.bytes;
    Open();
    EXPECT_THAT(PixelAtRange(1), IsColour(kLand));
}

TEST_F(OnTheChart, APhotoScrollsToItsEdgeAndLeavesNoRemains) {
    constexpr int kRight = 2, kDown = 4;
    QImage marked = Flat({1000, 600}, kBlue);
    for (int y = 0; y < 600; ++y)
        std::fill_n(reinterpret_cast<QRgb*>(marked.scanLine(y)) + 336, 1, 0xFF000000 | kOrange);
    maker::AddPhoto(chart, {1, "White", {10, 50}, 0, maker::EncodeJpeg(Flat({1024, 768}, 0xFFFFFF))});
    maker::AddPhoto(chart, {2, "Red", {10, 50}, 0, maker::EncodeJpeg(Flat({600, 600}, 0xFF0000)), ".G1"});
    maker::AddPhoto(chart, {3, "Marked", {10, 50}, 0, maker::EncodeJp2(marked), ".jp2"});
    chart.files["4.jpg"] = chart.files["Image/1.jpg"];
    EXPECT_EQ(klDrawPhoto(&canvas, "1", 0, 0, 657, 513), -1);
    Open();
    EXPECT_EQ(klScrollPhoto(&canvas, kDown), 1);
    EXPECT_EQ(klDrawPhoto(&canvas, "9", 0, 0, 657, 513), -1);
    EXPECT_EQ(klDrawPhoto(&canvas, "../4", 0, 0, 657, 513), -1);
    EXPECT_EQ(canvas.Pixel({0, 0}), 0x808080u);

    ASSERT_EQ(klDrawPhoto(&canvas, "1", 0, 0, 657, 513), 1);
    ASSERT_EQ(klDrawPhoto(&canvas, "2", 0, 0, 657, 513), 1);
    klScrollPhoto(&canvas, kDown);
    EXPECT_THAT(canvas.Pixel({599, 500}), IsColour(0xFF0000));
    for (int x = 600; x < 657; ++x) EXPECT_EQ(canvas.Pixel({x, 500}), 0u);

    ASSERT_EQ(klDrawPhoto(&canvas, "3", 0, 0, 657, 513), 1);
    for (int i = 0; i < 17; ++i) klScrollPhoto(&canvas, kRight);
    EXPECT_EQ(canvas.Pixel({0, 100}), kOrange);
    EXPECT_EQ(canvas.Pixel({1, 100}), kBlue);
}

TEST_F(OnTheChart, APhotoOfTheNextCardReplacesOneOfTheSameName) {
    for (const QRgb colour : {0xFFFFFFu, 0xFF0000u}) {
        maker::AddPhoto(chart, {1, "View", {10, 50}, 0, maker::EncodeJpeg(Flat({600, 600}, colour))});
        ASSERT_EQ(klOpenChart(Write(chart, "test.kl2").c_str(), nullptr, 0), KL_OK);
        ASSERT_EQ(klDrawPhoto(&canvas, "1", 0, 0, 400, 300), 1);
        EXPECT_THAT(canvas.Pixel({200, 150}), IsColour(colour));
    }
}

TEST_F(OnTheChart, APhotoOfALargeCardIsFoundWhereverTheViewHasBeen) {
    constexpr int kCharts = 42;
    const auto placeOf = [](int number) { return maker::LonLat{number - 20.0, 50}; };
    maker::Chart harbour("Harbour");
    maker::AddPhoto(harbour, {1, "View", {10, 50}, 0, maker::EncodeJpeg(Flat({600, 600}, kOrange))});
    for (int i = 0; i < kCharts; ++i) {
        harbour.cells = {maker::CellAround(placeOf(i), maker::kHarbourStep)};
        Write(harbour, QString("card/%1.kl2").arg(100 + i));
    }
    klSetBaseChart(Write(maker::Chart("World"), "world.kl2").c_str());
    ASSERT_EQ(qsiLoadCartridge(qPrintable(base.Path("card/"))), KL_OK);
    for (const int place : {0, kCharts - 1, 0}) {
        ASSERT_EQ(klCentreAtRange(placeOf(place).lon, placeOf(place).lat, 1), KL_OK);
        EXPECT_EQ(klDrawPhoto(&canvas, "1", 0, 0, 400, 300), KL_OK) << place;
    }
}

}  // namespace
}  // namespace zarvo::engine
