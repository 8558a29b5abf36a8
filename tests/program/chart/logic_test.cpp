#include <gtest/gtest.h>

#include "program/chart/drawing/boat_symbol.h"
#include "program/chart/view/scales.h"
#include "program/model/chart/position_text.h"
#include "program/model/chart/state.h"
#include "tests/support/support.h"

namespace zarvo::chart {
namespace {

TEST(PositionText, BothFormsRoundAndCarry) {
    const struct {
        Position position;
        const char *lon, *lat, *nmeaLon, *nmeaLat;
    } cases[] = {
        {{10508333, -33999940}, "010º30.50' E", "34º00.00' S", "01030.50,E", "3400.00,S"},
        {{0, 0}, "000º00.00' W", "00º00.00' S", "00000.00,W", "0000.00,S"},
        {{-179999999, 5083333}, "180º00.00' W", "05º05.00' N", "18000.00,W", "0505.00,N"},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(LatLonText(c.position).lon, c.lon);
        EXPECT_EQ(LatLonText(c.position).lat, c.lat);
        EXPECT_EQ(LatLonText(c.position, PositionForm::Nmea).lon, c.nmeaLon);
        EXPECT_EQ(LatLonText(c.position, PositionForm::Nmea).lat, c.nmeaLat);
    }
}

TEST(Scales, ZoomStepsNameTheirPreset) {
    const struct {
        bool in;
        double from, to;
        int button;
    } cases[] = {{true, 0.063, 0.0315, 60}, {true, 0.065, 0.0325, 61}, {true, 512, 256, 73},
                 {true, 1024, 512, 100},    {true, 5000, 16, 69},      {false, 0.03125, 0.0625, 61},
                 {false, 0.063, 0.126, 62}, {false, 128, 256, 73},     {false, 2048, 4096, 100}};
    for (const auto& c : cases) {
        const auto step = c.in ? ZoomInFrom(c.from) : ZoomOutFrom(c.from);
        ASSERT_TRUE(step) << c.from;
        EXPECT_DOUBLE_EQ(step->range, c.to);
        EXPECT_EQ(step->scaleButton, c.button) << c.from;
    }
}

TEST(Scales, RangeBarIsTheLongestRoundDistanceThatFits) {
    const struct {
        double pixelsPerMile;
        int height, unit, length;
        const char* text;
    } cases[] = {{10, 800, 5, 640, "64 N.m."}, {1000, 600, 1, 500, "1/2 N.m."}, {4000, 600, 3, 500, "760 F"},
                 {4000, 600, 1, 500, "232 M"}, {16000, 600, 2, 500, "63 Yrd"},  {8000, 600, 5, 500, "1/16 N.m."},
                 {20000, 600, 5, 0, ""}};
    for (const auto& c : cases) {
        const RangeBar bar = ChooseRangeBar(c.pixelsPerMile, c.height, c.unit);
        EXPECT_EQ(bar.length, c.length);
        EXPECT_EQ(bar.text, c.text);
    }
}

TEST(Scales, TheBoatStandsBehindTheCentreAndClearOfTheEdges) {
    EXPECT_EQ(ViewAheadPoint({800, 600}, 0, false), QPoint(400, 450));
    EXPECT_EQ(ViewAheadPoint({800, 600}, 0, true), QPoint(400, 550));
    EXPECT_EQ(ViewAheadPoint({800, 600}, 90, false), QPoint(120, 300));
    EXPECT_EQ(ViewAheadPoint({800, 600}, -180, false), QPoint(400, 100));
}

TEST(HitTable, TheNearestBoxWinsAndMovingRowsDoNotPileUp) {
    HitTable table;
    table.Add(HitType::Mark, 1, BoxAround({100, 100}));
    table.Add(HitType::Mark, 2, BoxAround({110, 100}));
    table.KeepRows();
    for (int rebuild = 0; rebuild < 3; ++rebuild) {
        table.DropMovingRows();
        table.Add(HitType::AisTarget, 257123456, BoxAround({100 + 100 * rebuild, 100}));
    }
    EXPECT_EQ(table.Count(), 3);
    EXPECT_EQ(table.Find(HitType::Mark, {76, 100}), 1);
    EXPECT_EQ(table.Find(HitType::Mark, {75, 100}), std::nullopt);
    EXPECT_EQ(table.Find(HitType::Mark, {105, 100}), 1);
    EXPECT_EQ(table.Find(HitType::Mark, {106, 100}), 2);
    EXPECT_EQ(table.Find(HitType::AisTarget, {100, 100}), std::nullopt);
    EXPECT_EQ(table.Find(HitType::AisTarget, {300, 100}), 257123456);
}

TEST(BoatSymbol, RingsAndTheThickVectorHaveTheirLengths) {
    Canvas canvas({1000, 1000});
    BoatSymbol boat;
    boat.pen = {colours::kRed, 6};
    boat.course = 90;
    boat.ringRadius = *RingRadius(401.6, 2);
    boat.rings = {{colours::kGrey, 2}, 4};
    boat.vectorLength = 80;
    DrawBoatSymbol(canvas, {500, 500}, boat);
    for (const int radius : {100, 200, 300, 400})
        EXPECT_EQ(canvas.Pixel({500, 500 - radius}), colours::kGrey) << radius;
    for (const int x : {18, 77}) EXPECT_EQ(canvas.Pixel({500 + x, 498}), colours::kRed) << x;
    for (const int x : {12, 83}) EXPECT_EQ(canvas.Pixel({500 + x, 498}), colours::kWhite) << x;
    EXPECT_EQ(canvas.Pixel({950, 500}), colours::kRed);
}

TEST(BoatSymbol, CourseAndHeadingLinesReachTheEdgeOfEveryScreen) {
    Canvas canvas({3840, 2160});
    BoatSymbol boat;
    boat.pen = {colours::kRed, 6};
    boat.course = 90;
    boat.vectorLength = 80;
    boat.ringRadius = 100;
    boat.heading = {{colours::kBlue, 2}, 180};
    DrawBoatSymbol(canvas, {-400, -400}, boat);
    DrawBoatSymbol(canvas, {100, 100}, boat);
    EXPECT_EQ(canvas.Pixel({3839, 100}), colours::kRed);
    EXPECT_EQ(canvas.Pixel({100, 2159}), colours::kBlue);
}

}  // namespace
}  // namespace zarvo::chart
