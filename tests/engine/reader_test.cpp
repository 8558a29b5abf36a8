// The readers of records, features, outlines and attributes, on bytes written by hand: also the forms that our chart
// maker never writes.
#include "engine/core/errors.h"
#include "engine/drawing/features/feature_rules.h"
#include "tests/engine/engine_fixture.h"

namespace zarvo::engine {
namespace {

using testing::ElementsAre;

constexpr const char* kEnd = "00 80 04 FF FF FF FF";

/// A cell of 4,096 units and as many metres, of which the 512 pixels at its south-west corner are in view.
class Reading : public testing::Test {
protected:
    void UseBytes(const std::string& hex, int shift = kNativeShift) {
        base.Write("bytes", QByteArray::fromHex(hex.c_str()));
        MapCell cell{std::make_shared<ChartFile>(), {0, {0, 0, 4096, 4096}, 4096 << 14, 4096 << 14}};
        cell.entry.level = 17;
        cell.file->data = DataFile::Open(base.Path("bytes").toStdString());
        record = MapRecord(cell);
        record.SetZoomShift(shift, 512, 512);
        record.SetViewOrigin({0, 0});
        record.zoomIndex = 5;
    }
    /// Class, and place or number of parts, of each feature.
    std::vector<std::string> Features(const std::string& hex) {
        UseBytes(hex);
        std::vector<std::string> found;
        FeatureReader reader(record, {}, ReadInView | ReadInZoom);
        while (const FeatureRecord* f = reader.NextLayerFeature()) {
            const QString text = f->tag < tag::Point ? QString::asprintf("%d: %u parts", f->objectClass, f->partCount)
                                                     : QString::asprintf("%d: %d %d %g", f->objectClass, f->pixel.x,
                                                                         f->pixel.y, static_cast<double>(f->depth));
            found.push_back(text.toStdString());
        }
        return found;
    }
    /// A feature whose attribute block, or whose part words, begin the file.
    FeatureRecord Feature(int objectClass, std::initializer_list<int> codes, std::uint32_t parts = 0) const {
        FeatureRecord feature{.file = record.file.get(), .tag = tag::Shape, .objectClass = objectClass};
        for (const int code : codes)
            feature.attributeMask |= 1ull << (63 - catalogue::FindClassSlot(objectClass, code));
        feature.attributesLength = record.file->data->Size();
        feature.partCount = parts;
        return feature;
    }

    test::TemporaryBase base;
    MapRecord record;
};

TEST_F(Reading, ASearchFollowsJumpsButNotRoundALoop) {
    const std::pair<const char*, int> cases[] = {
        {"00 80 04 0A 00 00 00  05 80 00  05 00 00  05 80 00", tag::Languages},
        {"04 80 00  00 80 04 00 00 00 00", tag::End},
        {"04 80 FF", tag::End},
        {"", tag::End},
    };
    for (const auto& [hex, found] : cases) {
        UseBytes(hex);
        EXPECT_EQ(RecordCursor(*record.file->data).FindRecord(tag::Languages), found) << hex;
    }
}

TEST_F(Reading, TextsAreFoundBeyondTheIndexAndInSixteenBits) {
    // "RU" has 16-bit characters and text 10 alone; "EN" has a record for each of the ids 10 to 4609.
    std::string hex =
        "10 80 05 00 AB731208  05 80 0E 454E 00 2D000000 5255 01 19000000"
        "30 80 0A 0A00 0A00 0A00 0200 1604" +
        std::string(kEnd);
    for (int id = 10; id < 4610; ++id) {
        const std::string word = QString::asprintf("%02X%02X", id & 0xFF, id >> 8).toStdString();
        hex += "30 80 09" + word + word + word + "0100" + (id == 4609 ? "42" : "41");
    }
    UseBytes(hex + kEnd);
    TextResourceTable texts;
    ASSERT_EQ(texts.Load(*record.file->data), 2);
    EXPECT_EQ(texts.GetText(2000) + texts.GetText(4609), "AB");
    EXPECT_THROW(texts.GetText(4610), PelagrimException);
    EXPECT_FALSE(texts.SetLanguage("DE"));
    ASSERT_TRUE(texts.SetLanguage("RU"));
    EXPECT_EQ(texts.GetTextW(10) + texts.GetTextW(11), u"\u0416A");
    EXPECT_EQ(texts.GetText(10), "A");
}

TEST_F(Reading, EveryFormOfShapeIsFilteredByZoomAndView) {
    const std::string box = "0A00 0A00 1400 1400", far = "000A 000A 100A 100A", part = " 01 00000000 ";
    EXPECT_THAT(Features("18 80 10" + box + "01 37 00" + part +                                        //
                         "20 80 10" + box + "02 67 00" + part +                                        // other zoom
                         "20 80 10" + far + "03 0F 00" + part +                                        // out of view
                         "20 00 10" + box + "04 0F 00" + part +                                        // unmarked
                         "21 80 1C" + box + "05  67 00" + part + "0F 01 AA 02 00000000 00000000" +     //
                         "22 80 16" + box + "06 0F  00" + part + "00" + part +                         //
                         "19 80 1D" + box + "07  0F 00" + part + "01 FFFFFFFF  67 00" + part + "00" +  //
                         "5A 80 1400" + box + "08 0F  0000 0100 00000000 0000" + kEnd),
                ElementsAre("1: 1 parts", "5: 2 parts", "6: 1 parts", "6: 1 parts", "7: 1 parts", "8: 1 parts"));
}

TEST_F(Reading, EveryFormOfPointIsPlaced) {
    const std::string frame = "64000000 C8000000 E803 0A00";
    EXPECT_THAT(Features("28 80 0B  01 0F 00 05000000 06000000"  //
                         "29 80 1F" +
                         frame + "0F  02 00 0100 0200  03 00 8403 0000  04 00 0100 0000" +  // ends at 03
                         "2A 80 13" + frame + "05 0F  00 0300 0400" +                       //
                         "2C 80 0D  88 0F 00 F43F 07000000 08000000" +                      //
                         "2D 80 1B" + frame + "88 0F 00  7B00 0000 0000  E244 0100 0000" + kEnd),
                ElementsAre("1: 5 6 0", "2: 101 202 0", "5: 103 204 0", "136: 7 8 -1.2", "136: 100 200 12.3",
                            "136: 101 200 1250"));
}

TEST_F(Reading, ABareTextPassesEveryTest) {
    UseBytes(std::string("36 80 06 C9 01 AA 414243") + kEnd);
    FeatureReader reader(record, {}, ReadInView | ReadInZoom);
    const FeatureRecord* text = reader.NextLayerFeature();
    ASSERT_TRUE(text);
    EXPECT_EQ(std::tuple(text->objectClass, text->attributesLength), std::tuple(201, 1u));
    EXPECT_FALSE(reader.NextLayerFeature());
}

TEST_F(Reading, ASkipBoxIsFollowedOnlyForward) {
    const std::string point = "28 80 0B 01 0F 00 05000000 06000000", box = "13 80 0C 000A 000A 100A 100A";
    EXPECT_EQ(Features(point + box + "2B000000" + point + point + kEnd).size(), 2u);
    EXPECT_EQ(Features(point + box + "0E000000" + point + kEnd).size(), 1u);
    EXPECT_EQ(Features(point + "28 80 FF 01 0F 00 05000000 06000000").size(), 1u);
}

TEST_F(Reading, OutlinesComeInRunsAndRings) {
    const std::string words = "0C000000 21000040 21000080 ";
    const std::string everyStep = "6400 C800 3E 803C 083E 88E803E803 899C05 B89C 00 ";
    UseBytes(words + everyStep + "00 0000 0000" + std::string(2 * 99, '1') + "00");
    const auto runs = [&] {
        std::vector<std::tuple<std::size_t, Pixel, bool, bool>> found;
        ShapeReader shape(record, Feature(cls::LNDARE, {}, 3));
        for (auto run = shape.NextShapePoint(); !run.empty(); run = shape.NextShapePoint())
            found.emplace_back(run.size(), run.back(), shape.IsHidden(), shape.EndsRing());
        return found;
    };
    using Run = decltype(runs())::value_type;
    EXPECT_THAT(runs(), ElementsAre(Run{7, {895, 905}, false, false}, Run{64, {63, 63}, true, false},
                                    Run{37, {99, 99}, true, true}, Run{64, {63, 63}, false, false},
                                    Run{37, {99, 99}, false, true}));
    record.SetZoomShift(kNativeShift + 1, 512, 512);
    EXPECT_EQ(runs().back(), (Run{50, {49, 49}, false, true}));
}

TEST_F(Reading, AttributesHaveSignsAndMarkers) {
    UseBytes("FE  FBFF  FF7F");
    AttributeReader variation(Feature(cls::MAGVAR, {attr::RYRMGV, attr::VALACM, attr::VALMAG}));
    EXPECT_EQ(variation.Next()->GetState(), AttributeValue::Unknown);
    EXPECT_EQ(variation.Next()->GetFloat(), -0.5f);
    EXPECT_EQ(variation.Next()->GetState(), AttributeValue::NotSet);
    EXPECT_FALSE(variation.Next());

    // The size of a road's real length is not known, so nothing behind it can be read.
    const FeatureRecord road = Feature(cls::roaedg, {attr::catroa, attr::realen, attr::spdlim});
    AttributeValue value;
    EXPECT_EQ(FindFeatureAttribute(road, attr::catroa, value), status::kValueUnknown);
    EXPECT_EQ(FindFeatureAttribute(road, attr::spdlim, value), status::kAttributeWithoutSize);
    EXPECT_EQ(FindFeatureAttribute(road, attr::OBJNAM, value), status::kAttributeNotPresent);
}

TEST_F(Reading, NothingOfOneFeatureChoosesTheSymbolOfTheNext) {
    const auto library = SymbolLibrary::Load(kInternationalSymbols);
    FeatureRules rules(*library);
    UseBytes("01  09 03 04 03 01 01 01 01 01 01");
    rules.FillRuleAttributeGroups(Feature(cls::BOYLAT, {attr::BOYSHP, attr::COLOUR}));
    EXPECT_EQ(rules.Group(4).count, 7);
    EXPECT_EQ(rules.Point(cls::BOYLAT, 4)->symbol.bitmap, 754);
    rules.FillRuleAttributeGroups(Feature(cls::BCNCAR, {attr::BCNSHP}));
    EXPECT_EQ(rules.Point(cls::BCNCAR, 4)->symbol.bitmap, 572);
}

}  // namespace
}  // namespace zarvo::engine
