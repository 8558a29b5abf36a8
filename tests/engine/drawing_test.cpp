// What the drawers make of a chart.
#include <random>

#include "symbols/fonts/chart_fonts.h"
#include "tests/engine/engine_fixture.h"

namespace zarvo::test {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Drawing : public EngineTest {
protected:
    /// The colours of the bands that `AddBand` has laid side by side.
    static std::vector<Colour> Bands(int count) {
        const Canvas canvas = Draw();
        std::vector<Colour> found;
        for (int band = 0; band < count; ++band) found.push_back(canvas.Pixel({425 + 50 * band, 280}));
        return found;
    }
    static chartmaker::Feature& AddBand(Chart& chart, int band, double shallow, double deep) {
        return chart.AddDepthArea(shallow, deep, Square(50 * band, 0, 50 * band + 50, 50));
    }
    /// `share` of the pixels may differ.
    static void ExpectPicture(const QString& name, double share = 0) {
        const QString path = Shipped("../tests/engine/pictures/" + name);
        const QImage picture = Draw().Image(), reference = QImage(path + ".png").convertToFormat(picture.format());
        int different = 0;
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x)
                different += !reference.valid(x, y) || picture.pixel(x, y) != reference.pixel(x, y);
        if (different <= share * picture.width() * picture.height()) return;
        picture.save(path + ".new.png");
        ADD_FAILURE() << "Look at " << qPrintable(path) << ".new.png; when it is right, it replaces the reference.";
    }
    static bool IsWritten(const Canvas& canvas, QPoint topLeft, std::string_view text, int font) {
        Canvas written = canvas;
        written.DrawText(topLeft, text, symbols::ChartFont(font));
        return written.Image() == canvas.Image();
    }
};

TEST_F(Drawing, DepthAreasAreShadedByTheSafetyDepth) {
    Chart chart = Harbour();
    const double limits[] = {-1, 0, 2, 10, 20};
    for (int band = 0; band < 4; ++band) AddBand(chart, band, limits[band], limits[band + 1]);
    Show(chart);
    const Colour drying = Rgb(172, 196, 100);
    klSetDepthShadeCount(3);
    klSetSafetyDepthShading(1);
    EXPECT_THAT(Bands(4), ElementsAre(drying, kShallow, kMiddling, kDeep));
    klSetSafetyDepth(10);  // A band that begins at the safety depth is safe.
    EXPECT_THAT(Bands(4), ElementsAre(drying, kShallow, kMiddling, kDeep));
    klSetSafetyDepth(15);
    EXPECT_THAT(Bands(4), ElementsAre(drying, kShallow, kShallow, kMiddling));
    klSetDepthShadeCount(2);
    klSetSafetyDepth(5);
    EXPECT_THAT(Bands(4), ElementsAre(drying, kShallow, kShallow, kDeep));

    klSetDepthShadeCount(7);
    EXPECT_THAT(Bands(1), ElementsAre(colours::kGrey));
    EXPECT_THAT(messages, ElementsAre(HasSubstr("9630")));
    EXPECT_EQ(fatalErrors, 0);
}

TEST_F(Drawing, BandsInFeetGetTheirOwnShades) {
    Chart chart = Harbour();
    const int feet[] = {0, 6, 18, 30, 60};
    for (int band = 0; band < 4; ++band)
        AddBand(chart, band, 0, 1).layer = {38, 10 * feet[band], 10 * feet[band + 1], chartmaker::DepthUnit::Feet};
    Show(chart);
    const int shades[] = {20, 19, 18, 17};
    klSetDepthShadeColours(4, shades);
    EXPECT_THAT(Bands(4), ElementsAre(kShallow, Rgb(140, 220, 225), kMiddling, kDeep));
}

TEST_F(Drawing, LandCannotBeSwitchedOff) {
    Chart chart = Harbour();
    chart.AddLand(Square(0, 0, 50, 50));
    AddBand(chart, 1, 0, 2);
    Show(chart);
    klSetAllLayers(0);
    EXPECT_THAT(Bands(2), ElementsAre(kLand, colours::kWhite));
}

TEST_F(Drawing, ACoastOfTwelveThousandPointsKeepsLandAndSeaApart) {
    chartmaker::Path ring;
    for (int i = 0; i < 3000; ++i) ring.push_back(At(1500 - i, -1500 + i % 2));
    for (int i = 0; i < 3000; ++i) ring.push_back(At(-1500 + i % 2, -1500 + i));
    for (int i = 0; i < 3000; ++i) ring.push_back(At(-1500 + i, 1500 - i % 2));
    for (int i = 0; i < 3000; ++i) ring.push_back(At(1500 - i % 2, 1500 - i));
    Chart chart = Harbour();
    chart.AddArea(layer::Land, cls::LNDARE, {ring});
    Show(chart);
    klCentreAtRange(10.199789, 59.808776, kHarbourRange);
    const Canvas canvas = Draw();
    for (int y = 0; y < 600; ++y) ASSERT_TRUE(canvas.Pixel({0, y}) == kLand && canvas.Pixel({397, y}) == kLand) << y;
    EXPECT_TRUE(Ink(canvas, {404, 0, 396, 600}).isEmpty());
}

TEST_F(Drawing, AFarOverZoomedCellIsStillLand) {
    Chart chart = OneCell({{-5'242'880, 0, 5'242'880, 10'485'760}, 4096});
    const chartmaker::Rings land = chartmaker::Rectangle(
        {chartmaker::Unproject({-3'932'160, 1'310'720}), chartmaker::Unproject({3'932'160, 9'175'040})});
    chart.AddArea(layer::Land, cls::LNDARE, land);
    chart.AddLine(layer::Culture, cls::CONVYR, land.front());
    klSetViewSize(800, 600);
    ASSERT_EQ(Open(chart), 1);
    klSetOverZoom(1);
    ASSERT_EQ(klCentreAtRange(0.5, 40, 0.03125), 1);
    EXPECT_EQ(Draw().Image(), Canvas({800, 600}, kLand).Image());
}

TEST_F(Drawing, SoundingsAndNamesStandWhereTheyBelong) {
    Chart chart = Harbour();
    chart.AddSounding(At(-100, 100), 12.3);
    chart.AddSounding(At(0, 100), 35.6);
    chart.AddName(At(0, 0), "Left", {.justify = chartmaker::Justify::TopLeft, .right = 5, .up = -7});
    chart.AddName(At(0, -100), "Near").styles = {{0, {.font = 1}}, {4, {.hidden = true}}};
    Show(chart);
    const Canvas canvas = Draw();
    EXPECT_TRUE(IsWritten(canvas, {288, 190}, "12", 0));
    EXPECT_TRUE(IsWritten(canvas, {300, 196}, "3", 2));
    EXPECT_TRUE(IsWritten(canvas, {393, 194}, "35", 0));
    EXPECT_TRUE(IsWritten(canvas, {405, 306}, "Left", 0));
    EXPECT_TRUE(IsWritten(canvas, {380, 393}, "Near", 1));
    klZoomOut(2);
    EXPECT_TRUE(Ink(Draw(), Around(PixelOf(At(0, -100)), 4)).isEmpty());
}

TEST_F(Drawing, AFlawedNameKeepsNoHazardOffTheChart) {
    Chart chart = Harbour();
    chart.AddName(At(-100, 0), "Lost");
    chart.AddName(At(0, 0), "Sound");
    chart.AddPoint(layer::Obstructions, cls::WRECKS, At(100, 0));
    const QByteArray sound = BytesOf(chart);
    const auto drawn = [&](const QByteArray& bytes) {
        Show(bytes);
        const Canvas canvas = Draw();
        return std::vector{!Ink(canvas, Around({300, 299}, 9)).isEmpty(), !Ink(canvas, Around({400, 299}, 9)).isEmpty(),
                           !Ink(canvas, Around({500, 299}, 9)).isEmpty()};
    };
    // The record of the first name: class, zoom, the length of the attributes, and its text id.
    const qsizetype textId = sound.indexOf(QByteArray::fromHex("C9 0F 16")) + 3;
    EXPECT_THAT(drawn(QByteArray(sound).replace(textId, 2, "\xE7\x03")), ElementsAre(false, true, true));
    // The layer's mask, without the display control.
    EXPECT_THAT(
        drawn(QByteArray(sound).replace(QByteArray::fromHex("C9 00000050"), QByteArray::fromHex("C9 00000040"))),
        ElementsAre(false, false, true));
    EXPECT_THAT(messages, ElementsAre());
}

TEST_F(Drawing, SectorsLieOppositeTheirLimitsAndTheShorterOutside) {
    const auto light = [](int colour, int from, int to) {
        return chartmaker::Object{cls::LIGHTS, {{"COLOUR", List{colour}}, {"SECTR1", from}, {"SECTR2", to}}};
    };
    Chart chart = Harbour();
    chart.AddChain(At(0, 0), {light(3, 10, 120), light(4, 80, 100)});
    Show(chart);
    const Colour red = Rgb(245, 30, 30), green = Rgb(34, 180, 34);
    Canvas canvas = Draw();
    EXPECT_EQ(canvas.Pixel({327, 333}), red);
    EXPECT_EQ(canvas.Pixel({473, 265}), colours::kWhite);
    EXPECT_EQ(canvas.Pixel({300, 299}), green);
    EXPECT_THAT(Ink(canvas, {380, 360, 20, 40}).bottomRight(), IsNear(388, 379, 2));
    klSetRotation(90);
    EXPECT_EQ(Draw().Pixel({400, 399}), green);
    klSetLightSectors(0);
    EXPECT_EQ(Draw().Pixel({400, 399}), colours::kWhite);
}

TEST_F(Drawing, ANarrowSectorAndAnAlmostWholeOneStayHoweverTheChartIsTurned) {
    const auto light = [](int colour, double from, double to) {
        return chartmaker::Object{cls::LIGHTS, {{"COLOUR", List{colour}}, {"SECTR1", from}, {"SECTR2", to}}};
    };
    Chart chart = Harbour();
    chart.AddChain(At(0, 0), {light(4, 45, 45.5), light(3, 45.5, 45)});
    Show(chart);
    for (int rotation = 0; rotation < 10; ++rotation) {
        klSetRotation(rotation);
        const Canvas canvas = Draw();
        int green = 0, red = 0;
        for (int y = 190; y < 410; ++y) {
            for (int x = 290; x < 510; ++x) {
                if (std::hypot(x - 400, y - 299) < 70) continue;
                green += canvas.Pixel({x, y}) == Rgb(34, 180, 34);
                red += canvas.Pixel({x, y}) == Rgb(245, 30, 30);
            }
        }
        EXPECT_GT(green, 0) << rotation;
        EXPECT_GT(red, 450) << rotation;
    }
}

TEST_F(Drawing, DirectedSymbolsTurnWithTheChart) {
    const auto picture = [&](int orientation, int rotation) {
        Chart chart = Harbour();
        chart.AddPoint(layer::Tracks, cls::RDOCAL, At(0, 0), {{"TRAFIC", 3}, {"ORIENT", orientation}});
        Show(chart);
        klSetRotation(rotation);
        return Draw().Image().copy(Around({400, 299}, 40));
    };
    EXPECT_EQ(picture(30, 40), picture(350, 0));
    EXPECT_EQ(picture(0, 40), picture(320, 0));
    EXPECT_NE(picture(30, 0), picture(350, 0));
}

TEST_F(Drawing, ThePresentationGivesATrailItsSymbolOrItsName) {
    Chart chart = Harbour();
    chart.AddLine(layer::Roads, cls::roaedg, {At(-100, 0), At(100, 0)},
                  {{"catroa", 8}, {"onstrt", List{7}}, {"onstrn", "Bridle way"}});
    chart.AddSounding(At(0, 100), 5);
    Show(chart);
    const QRect aboveTheLine(280, 270, 240, 26), sounding = Around({400, 199}, 9);
    const Canvas sea = Draw();
    EXPECT_THAT(Ink(sea, aboveTheLine).width(), testing::AllOf(testing::Gt(5), testing::Lt(30)));
    EXPECT_FALSE(Ink(sea, sounding).isEmpty());
    klSetPresentation(4);
    const Canvas riding = Draw();
    EXPECT_GT(Ink(riding, aboveTheLine).width(), 60);
    EXPECT_TRUE(Ink(riding, sounding).isEmpty());
}

TEST_F(Drawing, ACompanionsSymbolsStandOnTheirPlaceNearTheCellsEdge) {
    Chart chart = Harbour();
    const LonLat place = At(2000, 2000);
    chart.AddPoint(layer::Photos, cls::panpho, place, {{"imgfil", 4711}, {"flpath", "4711.jpg"}});
    Show(chart);
    klCentreOnPosition(place.lon, place.lat);
    EXPECT_FALSE(Ink(Draw(), Around({400, 299}, 3)).isEmpty());
}

TEST_F(Drawing, ATurnedChartIsSilverPastItsCellsEdge) {
    Show(Harbour());
    klCentreOnPosition(At(2040, 0).lon, At(2040, 0).lat);
    klSetRotation(30);
    const Canvas canvas = Draw();
    EXPECT_EQ(canvas.Pixel({400, 299}), colours::kWhite);
    EXPECT_EQ(canvas.Pixel({420, 299}), colours::kSilver);
    EXPECT_EQ(canvas.Pixel({600, 299}), colours::kSilver);
    EXPECT_EQ(canvas.Pixel({0, 0}), colours::kGrey);
}

TEST_F(Drawing, NoScreenShowsDeepWaterWhereAllIsLand) {
    const chartmaker::Region region{{4.6, 59.9}, {5.8, 60.8}};
    Chart chart("Land");
    for (const chartmaker::Cell& cell : chartmaker::LadderCells(region, {5.2, 60.39}, chartmaker::kLargestCell))
        chart.cells.push_back(cell);
    chart.AddArea(layer::Land, cls::LNDARE, chartmaker::Rectangle({{-180, -85}, {180, 85}}));
    ASSERT_EQ(Open(chart), 1);
    klSetOverZoom(1);
    klSetCellBoundaries(0);
    std::mt19937 random;
    const auto between = [&random](double low, double high) {
        return std::uniform_real_distribution(low, high)(random);
    };
    for (const QSize screen : {QSize(1920, 1080), QSize(2560, 1440), QSize(3840, 2160)}) {
        const Canvas land(screen, kLand);
        klSetViewSize(screen.width(), screen.height());
        for (const double range : {1, 8, 64, 512, 4096}) {  // the widest of each step of cells
            const LonLat at{between(region.southWest.lon, region.northEast.lon),
                            between(region.southWest.lat, region.northEast.lat)};
            ASSERT_EQ(klCentreAtRange(at.lon, at.lat, range), 1);
            const QImage picture = Draw().Image();
            if (picture == land.Image()) continue;
            // Only the world ends before the screen does.
            EXPECT_GE(range, 128) << at.lon << ' ' << at.lat << " on " << screen.width();
            const auto* pixels = reinterpret_cast<const QRgb*>(picture.constBits());
            EXPECT_EQ(std::count(pixels, pixels + picture.width() * picture.height(), colours::kWhite | kOpaqueByte), 0)
                << range;
        }
    }
}

TEST_F(Drawing, NothingThatAVesselCanStrikeIsTooSmallForAnyRange) {
    // In pixels of the closest range, which are the units of the cell.
    const struct {
        const char* name;
        void (*add)(Chart&, const chartmaker::Rings&);
    } kinds[] = {
        {"land", [](Chart& chart, const auto& rings) { chart.AddLand(rings); }},
        {"rock", [](Chart& chart, const auto& rings) { chart.AddArea(layer::Rocks, cls::UWTROC, rings); }},
        {"wreck", [](Chart& chart, const auto& rings) { chart.AddArea(layer::Wrecks, cls::WRECKS, rings); }},
        {"foul", [](Chart& chart, const auto& rings) { chart.AddArea(layer::Obstructions, cls::OBSTRN, rings); }},
    };
    const std::tuple<double, double, double> shapes[] = {{0, 0.2, 0.2}, {0.4, 0.2, 0.2}, {0.7, 1, 1},
                                                         {0.4, 3, 0.1}, {0.9, 0.1, 3},   {0.3, 2.4, 2.4}};
    for (const auto& kind : kinds) {
        Chart chart = Harbour();
        double right = -280;
        for (const auto& [at, width, height] : shapes) {
            kind.add(chart, Square(right + at, at, right + at + width, at + height));
            right += 100;
        }
        Show(chart);
        for (const int times : {1, 2, 4, 8}) {
            ASSERT_EQ(klCentreAtRange(At(0, 0).lon, At(0, 0).lat, kHarbourRange * times), 1);
            const Canvas canvas = Draw();
            for (int i = 0; i < std::ssize(shapes); ++i)
                EXPECT_FALSE(Ink(canvas, Around(PixelOf(At(100 * i - 280, 0)), 4)).isEmpty())
                    << kind.name << ' ' << i << " at " << times << " times the range";
        }
    }
}

TEST_F(Drawing, ADangerLiesOnTheAreasRoundItWhicheverIsListedFirst) {
    const auto picture = [this](bool dangerFirst) {
        Chart chart = Harbour();
        if (dangerFirst) chart.AddArea(layer::Obstructions, cls::OBSTRN, Square(-20, -20, 20, 20));
        chart.AddArea(layer::Culture, cls::PONTON, Square(-100, -100, 100, 100));
        if (!dangerFirst) chart.AddArea(layer::Obstructions, cls::OBSTRN, Square(-20, -20, 20, 20));
        Show(chart);
        return Draw().Image();
    };
    EXPECT_EQ(picture(true), picture(false));
}

TEST_F(Drawing, ADoubledChartFillsAWideScreenHoweverItIsTurned) {
    Chart chart = Harbour();
    for (int x = -600; x < 600; x += 40)
        for (int y = -600; y < 600; y += 40)
            chart.AddArea(layer::Land, cls::LNDARE, Square(x - 2, y - 2, x + 42, y + 42));
    Show(chart);
    klSetViewSize(1280, 540);
    klUseEnlargedInternationalSymbols();
    for (const int rotation : {90, 65, 200}) {
        klSetRotation(rotation);
        klPan(0, 1);
        EXPECT_EQ(Draw().Image(), Canvas({1280, 540}, kLand).Image()) << rotation;
        EXPECT_EQ(klPickObjectsAt(3, 3, nullptr), 1) << rotation;
    }
}

TEST_F(Drawing, ADoubledChartShowsWhatItsScaleOnTheScreenCallsFor) {
    constexpr int kZoomOfRangeOne = 3;
    Chart chart("Steps");
    for (const auto step : {chartmaker::kHarbourStep, chartmaker::kCoastStep})
        chart.cells.push_back(chartmaker::CellAround({5.2, 60.39}, step));
    chart.AddSounding({5.2, 60.39}, 12, {0, kZoomOfRangeOne});  // in the harbour's cell alone
    chart.AddSounding({5.22, 60.39}, 12, {0, kZoomOfRangeOne + 1});
    ASSERT_EQ(Open(chart), 1);
    const auto shown = [](double range) {
        EXPECT_EQ(klCentreAtRange(5.2, 60.39, range), 1);
        const Canvas canvas = Draw();
        return std::pair(!Ink(canvas, Around(PixelOf({5.2, 60.39}), 8)).isEmpty(),
                         !Ink(canvas, Around(PixelOf({5.22, 60.39}), 8)).isEmpty());
    };
    for (const int times : {1, 2}) {
        EXPECT_EQ(shown(1 * times), std::pair(true, true)) << times;
        EXPECT_EQ(shown(2 * times), std::pair(false, true)) << times;
        EXPECT_EQ(shown(4 * times), std::pair(false, false)) << times;
        klUseEnlargedInternationalSymbols();
    }
    for (double range = 1; range <= 4096; range *= 2) {
        EXPECT_EQ(klCentreAtRange(5.2, 60.39, range), 1);
        EXPECT_EQ(Range(), range) << "no cell is shown beyond its own coarsest scale";
    }
    klSetOverZoom(1);
    const auto firstOverZoomed = [](int times) {
        double range = 4;
        while (klCentreAtRange(5.2, 60.39, range * times) == 1 && klIsOverZoomed() != 1) range /= 2;
        return range;
    };
    const double doubled = firstOverZoomed(2);
    klUseInternationalSymbols();
    EXPECT_EQ(doubled, firstOverZoomed(1));
}

TEST_F(Drawing, ADoubledChartIsPannedIntoTheNextCell) {
    const chartmaker::Cell harbour = chartmaker::CellAround({5.2, 60.39}, chartmaker::kHarbourStep);
    Chart chart("Steps");
    chart.cells = {harbour, chartmaker::CellAround({5.2, 60.39}, chartmaker::kCoastStep)};
    klSetViewSize(1920, 1080);
    ASSERT_EQ(Open(chart), 1);
    klUseEnlargedInternationalSymbols();
    const double side = harbour.box.x1 - harbour.box.x0;  // 4,096 pixels of range 1
    const LonLat nearEdge = chartmaker::Unproject({harbour.box.x1 - side / 16, harbour.box.y0 + side / 2});
    ASSERT_EQ(klCentreAtRange(nearEdge.lon, nearEdge.lat, 2), 1);
    for (int pan = 0; pan < 4; ++pan) EXPECT_EQ(klPan(1, 0), 1);
    EXPECT_EQ(Draw().Pixel({960, 540}), colours::kWhite) << "grey, as if there were no chart";
}

TEST_F(Drawing, ABoundaryAtGreenwichDoesNotCrossThePacific) {
    Chart chart("World");
    chart.cells.push_back(chartmaker::CellAround({0, 50}, chartmaker::kCoastStep));
    ASSERT_EQ(Open(chart), 1);
    klSetCellBoundaries(0);
    const auto boundariesAt = [](double longitude) {
        klCentreAtRange(longitude, 50, 512);
        Canvas canvas({512, 512});
        klDrawCellBoundaries(&canvas, 3);
        return !Ink(canvas, Around({256, 256}, 60)).isEmpty();
    };
    EXPECT_TRUE(boundariesAt(0));
    EXPECT_FALSE(boundariesAt(170));
}

TEST_F(Drawing, WhatLiesBeyondAChartsRegionIsNoClearWater) {
    klSetViewSize(100, 100);
    ASSERT_EQ(Open(Chart("Fiji", {{177, -19}, {181, -15}})), 1);
    klSetCellBoundaries(0);
    for (const auto& [longitude, surveyed] :
         {std::pair{176.5, false}, {177.5, true}, {-179.5, true}, {-178.5, false}}) {
        ASSERT_EQ(klCentreAtRange(longitude, -17, 8), 1);
        EXPECT_EQ(Ink(Draw(), {0, 0, 100, 100}).isEmpty(), surveyed) << longitude;
    }
}

/// The reference pictures hold only what the engine draws with its own pens.
TEST_F(Drawing, LooksLikeTheReferencePictures) {
    Chart chart = Harbour();
    chart.AddDepthArea(0, 2, {{At(-150, -60), At(-20, 20), At(40, 110), At(-150, 110)}});
    chart.AddDepthArea(2, 10, {{At(-150, -60), At(-20, 20), At(40, 110), At(120, 110), At(10, -40), At(-150, -110)}});
    chart.AddLand({{At(-150, 0), At(-70, 30), At(-30, 110), At(-150, 110)}, Square(-130, 50, -100, 80).front()});
    chart.AddLine(layer::Cables, cls::CBLSUB, {At(-60, 20), At(30, -70), At(150, -60)});
    chart.AddLine(layer::Culture, cls::CONVYR, {At(-140, 20), At(-60, 100)});
    chart.AddArea(layer::Restricted, cls::ADMARE, Square(70, -30, 140, 40), {{"JRSDTN", 2}});
    for (const double depth : {-1.2, 7.5, 42.0}) chart.AddSounding(At(4 * depth - 50, -30 - depth), depth);
    chart.AddName(At(90, 80), "Fjærøy", {.font = 1});
    Show(chart);
    klSetDepthShadeCount(3);
    klSetSafetyDepthShading(1);
    klSetViewSize(320, 240);
    for (const char* name : {"north-up", "turned", "over-zoomed"}) {
        klSetRotation(name[0] == 't' ? 37 : 0);
        klSetOverZoom(1);
        klCentreAtRange(At(0, 0).lon, At(0, 0).lat, name[0] == 'o' ? kHarbourRange / 4 : kHarbourRange);
        ExpectPicture(name);
    }
}

/// A redrawn symbol or a moved sounding stays within the share; a lost layer or a wrong shade does not.
TEST_F(Drawing, TheDemoChartLooksLikeItsReferencePictures) {
    constexpr double kShare = 0.01;
    klSetViewSize(320, 240);
    ASSERT_EQ(qsiLoadChart(qPrintable(Shipped("DataEN/5G166T32.kl2"))), 1);
    klSetCellBoundaries(0);
    klSetOverZoom(1);
    const std::tuple<const char*, double, int, int (*)()> cases[] = {
        {"demo-harbour", 1, 0, klUseInternationalSymbols},
        {"demo-turned-us", 8, 37, klUseUsSymbols},
        {"demo-world", 1024, 0, klUseInternationalSymbols}};
    for (const auto& [name, range, rotation, useSymbols] : cases) {
        useSymbols();
        klSetDepthShadeCount(3);
        klSetSafetyDepthShading(1);
        klSetRotation(rotation);
        ASSERT_EQ(klCentreAtRange(-1.156598, 50.74, range), 1);
        ExpectPicture(name, kShare);
    }
}

}  // namespace
}  // namespace zarvo::test
