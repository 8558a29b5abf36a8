// Moving the view, converting between pixels and positions, and the display settings.
#include <QtEndian>

#include "tests/engine/engine_fixture.h"

namespace zarvo::test {
namespace {

constexpr LonLat kSolent{-1.156598, 50.747811}, kEastOfIt{-1.136055, 50.747811};

class View : public EngineTest {
protected:
    void OpenSolent(int width, int height) const {
        klSetViewSize(width, height);
        ASSERT_EQ(Open(OneCell({{-315'913, 6'356'654, 58'401, 6'730'968}})), 1);
    }
    static int Centre(LonLat at, double range) { return klCentreAtRange(at.lon, at.lat, range); }
};

TEST_F(View, OpensAtTheCellsLevelAndCentres) {
    OpenSolent(800, 600);
    EXPECT_EQ(Range(), 8.0);
    EXPECT_EQ(Centre(kSolent, 4.0), 1);
    EXPECT_EQ(Range(), 4.0);
    EXPECT_EQ(Ask(klGetZoomIndex), 5);
    EXPECT_EQ(PixelOf(kSolent), QPoint(400, 299));
    EXPECT_EQ(klDrawView(nullptr), -2);
    EXPECT_EQ(Centre(kSolent, 0.02), -9372);
    EXPECT_EQ(klPositionToPixel(0, 79.95, nullptr, nullptr), -9316);
    EXPECT_EQ(klPositionToPixel(0, 85, nullptr, nullptr), -9317);
    EXPECT_EQ(klPositionToPixel(120, 50, nullptr, nullptr), -8000);
}

TEST_F(View, KeepsItsCentreThroughAChangeOfSize) {
    OpenSolent(800, 600);
    Centre(kSolent, 2.0);
    for (const auto& [asked, got] : {std::pair(QSize(641, 480), QSize(644, 480)), {{3000, 9000}, {3000, 8192}}}) {
        QSize size;
        EXPECT_EQ(klSetViewSize(asked.width(), asked.height()), 1);
        klGetViewSize(&size.rwidth(), &size.rheight());
        EXPECT_EQ(size, got);
        EXPECT_THAT(PixelOf(kSolent), IsNear(got.width() / 2, got.height() / 2, 3));
        EXPECT_EQ(Range(), 2.0);
    }
}

TEST_F(View, TakesItsSizeAlsoAtTheChartsSouthernEnd) {
    klSetViewSize(800, 600);
    ASSERT_EQ(Open(Chart("World")), 1);
    ASSERT_EQ(Centre({10, -79.89}, 1024), 1);
    EXPECT_EQ(klSetViewSize(1920, 1080), 1);
    EXPECT_THAT(PixelOf({10, -79.89}), IsNear(960, 540, 3));
}

TEST_F(View, TheEnlargedSetIsMissingButDoublesThePicture) {
    OpenSolent(1024, 768);
    Centre(kSolent, 2.0);
    EXPECT_THAT(PixelOf(kEastOfIt), IsNear(612, 383, 1));
    EXPECT_EQ(klUseEnlargedInternationalSymbols(), -1);
    EXPECT_THAT(PixelOf(kEastOfIt), IsNear(712, 383, 1));
    EXPECT_EQ(klPan(1, 0), 1);
    EXPECT_THAT(PixelOf(kEastOfIt), IsNear(612, 383, 1));
    EXPECT_EQ(klUseInternationalSymbols(), 1);
    EXPECT_THAT(PixelOf(kEastOfIt), IsNear(612, 383, 1));
}

TEST_F(View, ADoubledPicturePansWithoutAJumpAndCentresAgain) {
    OpenSolent(1920, 1080);
    klUseEnlargedInternationalSymbols();
    for (const int rotation : {0, 100}) {
        klSetRotation(rotation);
        for (const QPoint way : {QPoint(1, 0), QPoint(0, 1), QPoint(-1, -1)}) {
            Centre(kSolent, 2.0);
            for (int step = 0; step < 25; ++step) {
                const LonLat ahead = PositionOf(QPoint(960, 540) + 100 * way);
                ASSERT_EQ(klPan(way.x(), way.y()), 1);
                klSetLightSectors(step % 2);  // Another choice of layers shows the same place.
                ASSERT_THAT(PixelOf(ahead), IsNear(960, 540, 6)) << rotation << ' ' << step;
            }
        }
        Centre(kSolent, 2.0);
        klPan(1, 0);
        klSetLightSectors(0);
        EXPECT_THAT(PixelOf(kSolent), IsNear(860, 539, 1)) << "the layers move nothing";
        Centre(kSolent, 2.0);
        EXPECT_THAT(PixelOf(kSolent), IsNear(960, 539, 1));
        Centre(kSolent, 64.0);  // The screen shows more than the cell.
        for (const int way : {1, 1, 1, 1, -1, -1, -1, -1}) ASSERT_EQ(klPan(way, 0), 1);
        EXPECT_THAT(PixelOf(kSolent), IsNear(960, 539, 3)) << rotation;
    }
}

TEST_F(View, PixelsAndPositionsAgreeTurnedAndDoubled) {
    OpenSolent(1024, 768);
    Centre(kSolent, 2.0);
    klSetRotation(90);
    EXPECT_THAT(PixelOf(kEastOfIt), IsNear(512, 283, 1));
    for (const bool doubled : {false, true}) {
        if (doubled) klUseEnlargedInternationalSymbols();
        for (const int rotation : {0, 37, 180, -200, 450}) {
            klSetRotation(rotation);
            EXPECT_THAT(PixelOf(PositionOf({100, 700})), IsNear(100, 700, doubled ? 5 : 3)) << rotation;
        }
    }
}

TEST_F(View, ZoomsByStepsAndToARectangle) {
    OpenSolent(1024, 768);
    klSetOverZoom(1);
    Centre(kSolent, 2.0);
    EXPECT_EQ(klZoomOut(2), 1);
    EXPECT_EQ(Range(), 8.0);
    EXPECT_EQ(klZoomOut(17), 0);
    EXPECT_EQ(klZoomOut(16), -8320);
    EXPECT_EQ(klZoomOut(-2), 1);
    const int rectangle[] = {562, 333, 662, 433};
    EXPECT_EQ(klZoomToRectangle(rectangle), 1);
    EXPECT_EQ(Range(), 0.5);
    EXPECT_EQ(klIsOverZoomed(), 1);
    EXPECT_THAT(PixelOf(kEastOfIt), IsNear(512, 383, 2));
    const int point[] = {512, 383, 512, 383};
    EXPECT_EQ(klZoomToRectangle(point), 1);
    EXPECT_EQ(Range(), 0.03125);
}

TEST_F(View, TheZoomModeDecidesOnOverZoom) {
    klSetViewSize(1024, 768);
    ASSERT_EQ(Open(Chart("World")), 1);
    const std::tuple<int, double, double> cases[] = {{0, 1024, 1024}, {0, 128, 128}, {0, 0.5, 128},
                                                     {1, 0.5, 0.5},   {2, 64, 64},   {2, 0.5, 32}};
    for (const auto& [mode, asked, got] : cases) {
        klSetOverZoom(mode);
        EXPECT_EQ(Centre({10.7, 59.9}, asked), 1);
        EXPECT_EQ(Range(), got) << mode << ' ' << asked;
    }
    klSetOverZoom(0);
    Centre({10.7, 59.9}, 128);
    EXPECT_EQ(klZoomOut(-1), -8321);
}

TEST_F(View, ARefusedMoveChangesNothing) {
    ASSERT_EQ(Open(Chart("World")), 1);
    ASSERT_EQ(Centre({10.7, 59.9}, 128), 1);
    const LonLat before = PositionOf({256, 256});
    for (const double latitude : {79.95, 80.5, 95.0, std::nan("")}) {
        EXPECT_EQ(Centre({20, latitude}, 128), -8320);
        EXPECT_EQ(PositionOf({256, 256}), before);
    }
}

TEST_F(View, CrossesTheDateLine) {
    Chart world("World");
    world.AddPoint(layer::Obstructions, cls::WRECKS, {-179, 10});
    ASSERT_EQ(Open(world), 1);
    klSetCellBoundaries(0);
    ASSERT_EQ(Centre({179, 10}, 256), 1);
    const QPoint wreck = PixelOf({-179, 10});
    EXPECT_THAT(wreck, IsNear(335, 255, 2));
    EXPECT_NEAR(PositionOf(wreck).lon, -179, 0.03);
    EXPECT_FALSE(Ink(Draw(), Around(wreck, 5)).isEmpty());
}

TEST_F(View, ACellWithoutWidthIsNeverChosen) {
    QByteArray bytes = BytesOf(Harbour());
    const quint32 cell = qFromLittleEndian<quint32>(bytes.constData() + 153);
    qToLittleEndian<quint32>(0, bytes.data() + cell + 3 + 24);
    EXPECT_EQ(Open(bytes), 1);
    EXPECT_EQ(Centre(At(0, 0), 2.0), -8320);
}

TEST_F(View, SettingsTakeAndReportTheirOwnCodes) {
    struct Case {
        int (*set)(int);
        int value, result;
        int (*get)(int*);
        int reported;
    };
    const Case cases[] = {
        {klSetDepthUnit, 3, 1, klGetDepthUnit, 2},
        {klSetDepthUnit, 5, 0, klGetDepthUnit, 2},
        {klSetDepthUnit, 4, 1, klGetDepthUnit, 3},
        {klSetDepthUnit, 2, 1, klGetDepthUnit, 1},
        {klSetDepthShadeCount, 3, 1, klGetDepthShadeCount, 3},
        {klSetDepthShadeCount, 0, 1, klGetDepthShadeCount, 3},
        {klSetDepthShadeCount, 8, 1, klGetDepthShadeCount, 3},
        {klSetCellBoundaries, 4, 1, klGetCellBoundaries, 1},
        {klSetCellBoundaries, 3, 1, klGetCellBoundaries, 3},
        {klSetCellBoundaries, 7, 1, klGetCellBoundaries, 1},
        {klSetOverZoom, 3, 0, klGetOverZoom, 0},
        {klSetAllLayers, 2, 1, klGetLightSectors, 0},
    };
    OpenSolent(800, 600);
    for (const Case& each : cases) {
        EXPECT_EQ(each.set(each.value), each.result) << &each - cases;
        EXPECT_EQ(Ask(each.get), each.reported) << &each - cases;
    }
    EXPECT_EQ(klSetLayer(engine::kLayerSwitchCount, 1), 0);
}

TEST_F(View, LayerSwitchesOutliveTheViewButNotWhatWasSetAfterThem) {
    OpenSolent(800, 600);
    klSetLayer(engine::layerswitch::CurrentStations, 0);
    klSetSafetyDepth(12);
    OpenSolent(800, 600);
    int on = 1;
    klGetLayer(engine::layerswitch::CurrentStations, &on);
    EXPECT_EQ(on, 0);
    EXPECT_EQ(Ask(klGetSafetyDepth), 5.0);
}

TEST_F(View, SwitchesSymbolSetsAndWalksThePalette) {
    OpenSolent(800, 600);
    EXPECT_EQ(klSetSymbolLibrary("KRELO2SSUS.DLL"), 1);
    EXPECT_EQ(std::pair(klHasInternationalSymbols(), klHasUsSymbols()), std::pair(0, 1));
    EXPECT_EQ(klSetSymbolLibrary("other"), -5);
    EXPECT_EQ(klSetSymbolLibrary("other.dll"), 1);
    EXPECT_EQ(klHasInternationalSymbols(), 1);

    EXPECT_EQ(klSetPaletteColour(29, 1, 2, 3), 0);
    EXPECT_EQ(klSetPaletteColour(28, 1, 2, 3), 1);
    int count = 0, blue = 0, steps = 0;
    for (int first = 1; klNextPaletteColour(first, &count, nullptr, nullptr, &blue) == 1; first = 0) ++steps;
    EXPECT_EQ(std::tuple(count, steps, blue), std::tuple(29, 29, 3));
    const klColour tooMany[30] = {};
    EXPECT_EQ(klSetPalette(tooMany, 30), -9930);
}

TEST_F(View, TheSavedPictureIsDrawnShifted) {
    Canvas canvas({640, 480}, colours::kBlue);
    canvas.SetPixel({0, 0}, colours::kRed);
    ASSERT_EQ(qsiCreateBitmap(&canvas, 640, 480), 1);
    EXPECT_EQ(qsiDrawSavedBitmapAtSpecifcCoords(&canvas, 640, 480, 30, 0), 1);
    EXPECT_EQ(Ink(canvas, {0, 0, 640, 480}), QRect(30, 0, 610, 480));
    EXPECT_EQ(canvas.Pixel({30, 0}), colours::kRed);
    EXPECT_EQ(qsiDrawSavedBitmapAtSpecifcCoords(&canvas, 640, 480, -30, -20), 1);
    EXPECT_EQ(Ink(canvas, {0, 0, 640, 480}), QRect(0, 0, 610, 460));
    qsiDestroyBitmap();
    EXPECT_EQ(qsiDrawSavedBitmapAtSpecifcCoords(&canvas, 640, 480, 0, 0), 0);
}

}  // namespace
}  // namespace zarvo::test
