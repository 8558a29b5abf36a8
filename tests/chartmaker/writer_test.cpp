#include <gmock/gmock.h>

#include <QByteArray>
#include <cmath>

#include "chartmaker/writer/cell_writer.h"
#include "engine/catalogue/catalogue.h"
#include "tests/support/engine.h"

namespace zarvo::chartmaker {
namespace {

/// What has been written since the last call, as in the format's description.
std::string TakeHex(ByteWriter& out) {
    const QByteArray bytes = test::ToByteArray(out.bytes);
    out = {};
    return bytes.toHex(' ').toUpper().toStdString();
}

Stored Store(const Feature& feature, TextTable& texts) {
    const Object& object = feature.objects[0];
    return {object.classCode, {}, EncodeAttributes(object, feature, SlotsOf(object, feature), {}, texts)};
}

TEST(Catalogue, NamesValuesAndClasses) {
    EXPECT_STREQ(catalogue::GetValueName(attr::BOYSHP, 2), "Can (cylindrical)");
    EXPECT_STREQ(catalogue::GetValueName(attr::catmrk, 3), "Intermediate point");
    EXPECT_STREQ(catalogue::GetValueName(attr::BOYSHP, 254), "Data not available");
    EXPECT_EQ(catalogue::GetValueName(attr::DRVAL1, 1), nullptr);
    EXPECT_EQ(catalogue::GetValueName(attr::CATREA, 28), nullptr) << "another attribute's";
    EXPECT_EQ(catalogue::GetValueName(attr::catmrk, 4), nullptr) << "a class's";
    EXPECT_STREQ(catalogue::GetClassName(cls::panpho), "Panoramic Photo");
    for (int code = 1; code < 256; ++code)
        EXPECT_EQ(catalogue::GetClassName(code) == std::string("Unknown code"),
                  catalogue::GetClassAcronym(code) == std::string("undef "))
            << code;
    EXPECT_EQ(catalogue::FindClassSlot(cls::WATFAL, attr::HUNITS), 2);
}

TEST(Records, AreThoseOfTheFormatsExamples) {
    Chart chart("");
    TextTable texts;
    ByteWriter out;
    const Point at{1'121'480, 8'320'980};

    const Feature& buoy = chart.AddPoint(layer::Aids, cls::BOYLAT, {}, {{"BOYSHP", 2}, {"COLOUR", List{3}}});
    WriteLayer(out, buoy.layer, 0x2000, {{cls::BOYLAT, SlotsOf(buoy.objects[0], buoy)}});
    EXPECT_EQ(TakeHex(out),
              "12 80 1C 58 00 00 00 20 00 00 0E 00 00 00 FE FF FF 7F FE FF FF 7F 0E 00 00 00 50 00 00 00 00");
    WritePoint(out, Store(buoy, texts), at, true);
    EXPECT_EQ(TakeHex(out), "28 C0 0E 0E 0F 03 02 01 03 C8 1C 11 00 D4 F7 7E 00");

    texts.Id("10"), texts.Id("11");
    WritePoint(out, Store(chart.AddName({}, "12"), texts), at, false);
    EXPECT_EQ(TakeHex(out),
              "28 80 21 C9 0F 16 0C 00 04 00 00 00 00 FF FF FF FF FF FF FF FF FF FF FF FF FF FF FF "
              "C8 1C 11 00 D4 F7 7E 00");

    WriteShape(out, {cls::DEPARE}, {100, 100, 300, 300}, std::array{0x4000u, 0x4020u | partword::kNewRing});
    EXPECT_EQ(TakeHex(out), "20 80 14 64 00 64 00 2C 01 2C 01 29 0F 00 02 00 40 00 00 20 40 00 80");

    const Point origin{1'120'480, 8'320'480};
    const Sounding soundings[] = {{{origin.x, origin.y + 500}, EncodeDepth(12.3)},
                                  {{origin.x + 1000, origin.y + 500}, EncodeDepth(-1.2)},
                                  {{origin.x + 2500, origin.y}, EncodeDepth(1250)}};
    WriteSoundings(out, {cls::SOUNDG}, soundings, origin);
    EXPECT_EQ(TakeHex(out),
              "2D 80 21 E0 18 11 00 E0 F5 7E 00 C4 09 F4 01 88 0F 00 7B 00 00 00 F4 01 F4 3F E8 03 F4 01 "
              "E2 44 C4 09 00 00");

    const Point outline[] = {{100, 200}, {103, 198}, {163, 198}, {163, 260}, {1000, 1000}, {900, 1000}, {895, 900}};
    WriteOutline(out, outline);
    EXPECT_EQ(TakeHex(out), "64 00 C8 00 3E 80 3C 08 3E 88 E8 03 E8 03 80 9C B8 9C 00");
}

TEST(Cells, FollowTheLadder) {
    const LonLat start{-1.156598, 50.747811};
    EXPECT_EQ(ToMercator(start), (Point{-128'756, 6'543'811}));
    for (const auto& [step, y0, side] : {std::tuple{kHarbourStep, 6'520'416, 46'791},
                                         {kCoastStep, 6'356'654, 374'314},
                                         {kSeaStep, 5'049'323, 2'988'976}}) {
        const Box box = CellAround(start, step).box;
        EXPECT_EQ(box.y0, y0);
        EXPECT_EQ(box.y1 - box.y0, side);
    }
    EXPECT_EQ(WorldCells()[2].box, (Box{8'496'717, -7'649'969, -8'496'716, 15'433'198}));
}

TEST(Cutting, KeepsAHoleAndDrawsNothingAlongTheCellsEdge) {
    const Cell cell{.box = {0, 0, 512, 512}, .size = 512};
    const auto square = [](double low, double high) {
        return Trace({{low, low}, {high, low}, {high, high}, {low, high}, {low, low}});
    };
    const std::vector<Shape> shapes = CutArea({square(100, 200), square(-50, 300)}, cell);
    ASSERT_EQ(shapes.size(), 1u);
    EXPECT_EQ(shapes[0].box, (Box{0, 0, 300, 300}));
    int holes = 0;
    for (const Part& part : shapes[0].parts) {
        holes += part.startsHole;
        for (std::size_t i = 1; i < part.points.size(); ++i) {
            const Point a = part.points[i - 1], b = part.points[i];
            EXPECT_EQ(part.drawn, a.x + b.x != 0 && a.y + b.y != 0);
        }
    }
    EXPECT_EQ(holes, 1);
}

TEST(Cutting, SplitsAnAreaThatTheEngineCouldNotFillAtOnce) {
    std::vector<XY> comb{{0, 0}};
    for (int x = 0; x < 12'000; ++x) comb.push_back({1.0 * x, 5000.0 + 50 * (x % 2)});
    comb.push_back({12'000, 0});
    double area = 0;
    for (const Shape& shape : CutArea({Trace(comb)}, {.box = {0, 0, 16384, 16384}})) {
        std::size_t points = 0;
        for (const Part& part : shape.parts) {
            points += part.points.size();
            for (std::size_t i = 1; i < part.points.size(); ++i)
                area += (part.points[i - 1].x - part.points[i].x) * (part.points[i - 1].y + part.points[i].y) / 2.0;
        }
        EXPECT_LT(points, 9999u);
    }
    EXPECT_NEAR(std::abs(area), 12'000.0 * 5025, 5000);
}

TEST(Writer, RefusesWhatDoesNotFitAndNamesTheFeature) {
    const std::pair<Attributes, const char*> cases[] = {
        {{{"BOYSHP", 300}}, "BOYSHP: is out of range"},
        {{{"DRVAL1", 1.0}}, "no attribute DRVAL1"},
        {{{"BOYSHP", "can"}}, "must be a number"},
        {{{"INFORM", "Ω"}}, "code page 1252"},
        {{{"INFORM", std::string(1024, 'x')}}, "longer than"},
    };
    for (const auto& [attributes, complaint] : cases) {
        Chart chart("");
        chart.AddPoint(layer::Aids, cls::BOYLAT, {1, 50}, attributes).objects[0].attributes["OBJNAM"] = "Spit";
        EXPECT_THAT([&] { EncodeChart(chart); },
                    testing::ThrowsMessage<ChartError>(
                        testing::AllOf(testing::HasSubstr("BOYLAT \"Spit\""), testing::HasSubstr(complaint))));
    }
    Chart chart("");
    chart.AddSounding({1, 85}, 10);
    EXPECT_THROW(EncodeChart(chart), ChartError);
    EXPECT_THROW(WriteChart(Chart(""), "/dev/null/a.kl2"), std::runtime_error);
}

}  // namespace
}  // namespace zarvo::chartmaker
