// The projection, and positions, times and numbers as texts.
#include "engine/core/files/memory_reader.h"
#include "engine/core/text/plain_text.h"
#include "engine/core/view/cell_choice.h"
#include "engine/drawing/drawers/soundings.h"
#include "tests/engine/engine_fixture.h"

namespace zarvo::engine {
namespace {

TEST(Mercator, HasItsLimits) {
    MercatorPoint point;
    EXPECT_EQ(DegreesToMercator({80, 180}, point), status::kOk);
    EXPECT_EQ(point, (MercatorPoint{20038296, 15496980}));
    EXPECT_EQ(DegreesToMercator({80.000001, 0}, point), status::kLatitudeOutOfRange);
    GeoPosition position;
    EXPECT_EQ(MercatorToDegrees({20038300, 15433198}, position), status::kOk);
    EXPECT_NEAR(position.latitude, 79.899997, 1e-6);
    EXPECT_EQ(position.longitude, 180.0);
    EXPECT_EQ(MercatorToDegrees({0, 15433199}, position), status::kLatitudeOutOfRange);
}

TEST(Mercator, MeasuresAcrossTheDateLine) {
    float bearing = 0, distance = 0;
    EXPECT_EQ(MercatorBearing({20000000, 0}, {-20000000, 0}, bearing), status::kOk);
    EXPECT_EQ(bearing, 90);
    EXPECT_EQ(RhumbDistance({20000000, 0}, {-20000000, 0}, distance), status::kOk);
    EXPECT_NEAR(distance, 41.28, 0.01);
    RhumbDistance(DegreesToMercatorPoint({60, 1}), DegreesToMercatorPoint({59, 0}), distance);
    EXPECT_NEAR(distance, 67.3, 0.1);
    GeoPosition middle;
    MidPointDegrees({0, 170}, {0, -170}, middle);
    EXPECT_EQ(middle.longitude, 180);
    EXPECT_EQ(RectRelation({20000000, 0, -20000000, 9}, {20010000, 1, -20010000, 2}), Contained);
}

TEST(Mercator, ARectangleGetsARangeThatFitsTheScreen) {
    const MercatorPoint a = DegreesToMercatorPoint({0, 0}), b = DegreesToMercatorPoint({1 / 60.0, 3 / 60.0});
    EXPECT_EQ(RangeForRectangle(a, b, 0.03125, 512), 2);
    EXPECT_EQ(RangeForRectangle(a, b, 0.03125, 300), 4);
}

TEST(Texts, PositionsCarryTheirRounding) {
    const std::tuple<GeoPosition, int, std::string> cases[] = {
        {{10.2499933, -10.25}, 0, "10\xB0 15'.000N 010\xB0 15'.000W"},
        {{59.999995, 5.5}, 0, "60\xB0 00'.000N 005\xB0 30'.000E"},
        {{-59.99999, 0}, 0, "59\xB0 59'.999S 000\xB0 00'.000E"},
        {{5.5, -110.25}, 1, "  5.50000 -110.25000"},
        {{90, 180}, 0, " "},
    };
    for (const auto& [position, form, expected] : cases) {
        std::string longitude, latitude;
        position.FormatText(longitude, latitude, form);
        EXPECT_EQ(latitude + ' ' + longitude, expected);
    }
}

TEST(Texts, TimesAndDates) {
    test::Text out;
    const std::tuple<unsigned, std::string, int> times[] = {{0, "No Set", 0},        {5, "5", 0},
                                                            {130, "00:01:30", 1},    {93015, "09:30:15", 1},
                                                            {250000, "01:00:00", 1}, {1234567, "12:34:56", 0}};
    for (const auto& [time, text, result] : times) {
        EXPECT_EQ(ConvertTimeToString(time, out), result);
        EXPECT_EQ(*out, text);
    }
    const std::tuple<const char*, std::string, int> dates[] = {{"0", "Not Set", 0},
                                                               {"30117", "03/01/17", 1},
                                                               {"3/1/17", "3/1/17", 0},
                                                               {"123", "123", 0},
                                                               {"1234", "12/34/", 1}};
    for (const auto& [digits, text, result] : dates) {
        EXPECT_EQ(ConvertDateToString(digits, out), result);
        EXPECT_EQ(*out, text);
    }
    const std::tuple<decltype(&ConvertStringInDate), const char*, int> packed[] = {
        {ConvertStringInDate, "05 07 17", 50717}, {ConvertStringInDate, "1/02/17", 10217},
        {ConvertStringInDate, "17", -1},          {ConvertStringInTime, "93015", 93015},
        {ConvertStringInTime, "246000", -1},      {ConvertStringInTime, "12", -1}};
    for (const auto& [convert, text, expected] : packed) {
        int value = -1;
        EXPECT_EQ(convert(text, &value), expected >= 0) << text;
        EXPECT_EQ(value, expected) << text;
    }
    char padded[] = "  A B  ", blanks[] = "   ";
    EXPECT_EQ(std::pair(TrimStandardString(padded), TrimStandardString(blanks)), std::pair(1, 0));
    EXPECT_EQ(std::string(padded) + blanks, "A B   ");
}

TEST(Texts, Numbers) {
    EXPECT_EQ(FormatFixed(99.996, 4, 2) + FormatFixed(-1.5, 6, 2) + FormatFixed(0.25, 4, 1), "100.00 -1.50 0.3");
    EXPECT_EQ(std::tuple(ParseInteger("-+12"), ParseInteger("12a"), ParseInteger("")), std::tuple(-12, 0, 0));
    using enum DepthUnit;
    EXPECT_EQ(FormatSounding(12.34, Metres, Metres), (SoundingText{12, 3}));
    EXPECT_EQ(FormatSounding(30.5, Metres, Metres), (SoundingText{30, 0}));
    EXPECT_EQ(FormatSounding(-1.2f, Metres, Metres), (SoundingText{1, 2, true}));
    EXPECT_EQ(FormatSounding(10, Metres, Feet), (SoundingText{32, 8}));
    EXPECT_EQ(FormatSounding(10, Fathoms, Metres), (SoundingText{18, 2}));
}

TEST(MemoryReading, HasSignedHalvesAndAMissingPattern) {
    const std::uint8_t bytes[] = {0xFF, 0xFF, 0, 0, 0, 0, 0x80, 0x3F, 0, 0, 0, 0x7F};
    MemoryReader reader(bytes);
    EXPECT_EQ(reader.TakeInt32(), -1);
    EXPECT_EQ(reader.TakeFloat32(), 1.0f);
    EXPECT_EQ(std::bit_cast<std::uint32_t>(reader.TakeFloat32()), MemoryReader::kMissingFloatBits);
    EXPECT_FALSE(reader.Ended());
    EXPECT_EQ(reader.TakeByte(), 0);
    EXPECT_TRUE(reader.Ended());
}

}  // namespace
}  // namespace zarvo::engine
