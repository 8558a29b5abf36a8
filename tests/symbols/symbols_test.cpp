#include <gmock/gmock.h>

#include <set>
#include <variant>

#include "engine/catalogue/catalogue.h"
#include "platform/core/library.h"
#include "symbols/fonts/chart_fonts.h"
#include "symbols/krelo2ss.h"

namespace zarvo::symbols {
namespace {

using testing::ElementsAre;
using Value = std::variant<int, double, std::vector<int>, std::string>;
using Values = std::map<int, Value>;

#define CALL(set, function) (set).library.Find<decltype(function)>(#function)

/// One loaded set, asked as the engine asks it.
struct Set {
    explicit Set(const char* name) : library(name) {}

    const RuleAttributeGroup* Groups(int classCode, const Values& values) {
        CALL(*this, GetAttributesIdForFeature)(classCode, groups);
        for (RuleAttributeGroup& group : groups) {
            const auto found = values.find(group.code);
            group.count = 1;
            group.kind = RuleAttributeGroup::Integer;
            group.SetInteger(0, kAny);
            if (found == values.end()) {
                group.code = 0xFFFF;
            } else if (const auto* number = std::get_if<double>(&found->second)) {
                group.kind = RuleAttributeGroup::Number;
                group.SetNumber(0, *number);
            } else if (const auto* text = std::get_if<std::string>(&found->second)) {
                group.kind = RuleAttributeGroup::Text;
                std::strcpy(group.slots[0], text->c_str());
            } else {
                const auto* one = std::get_if<int>(&found->second);
                const std::vector<int> list = one ? std::vector{*one} : std::get<std::vector<int>>(found->second);
                group.count = list.size();
                for (std::size_t i = 0; i < 7; ++i) group.SetInteger(i, i < list.size() ? list[i] : kAny);
            }
        }
        return groups;
    }

    /// As "rrggbb/width/pen".
    std::vector<std::string> Lines(int classCode, const Values& values, int zoom, int key = 0) {
        LineRuleResult results[kMaxLineResults];
        status = 1;
        const int count =
            CALL(*this, GetDrawingDataLine)(classCode, Groups(classCode, values), results, zoom, key, &status);
        std::vector<std::string> lines;
        for (const LineRuleResult& line : std::span(results, count)) {
            lines.push_back(QString::asprintf("%06x/%d/%u", line.colour.Argb() & 0xFFFFFF, line.width, line.pen.style)
                                .toStdString());
        }
        return lines;
    }

    /// The bitmap's number, or -1 without a rule.
    int Point(int classCode, const Values& values, int zoom, int key = 0) {
        return CALL(*this, GetDrawingDataPoint)(classCode, key, Groups(classCode, values), &symbol, &sector, zoom)
                   ? symbol.bitmap
                   : -1;
    }

    bool Area(int classCode, const Values& values) {
        return CALL(*this, GetDrawingDataArea)(classCode, Groups(classCode, values), &area, &outline);
    }

    Library library;
    RuleAttributeGroup groups[kRuleGroupCount]{};
    int status = 1;
    PointSymbolRecord symbol;
    LightSectorRecord sector;
    AreaRuleResult area;
    LineRuleResult outline;
};

class Symbols : public testing::Test {
protected:
    Set international{"Krelo2ssInt"}, us{"Krelo2ssUs"};
};

TEST_F(Symbols, EachSetKeepsItsOwnPaletteAndTints) {
    EXPECT_EQ(CALL(international, Krelo2ssGetVersionNumber)(), 40403);
    EXPECT_EQ(CALL(us, Krelo2ssGetVersionNumber)(), 40402);
    PaletteColour colour;
    EXPECT_EQ(*CALL(us, GetColourInPalette)(&colour, 4), (PaletteColour{233, 221, 182}));

    CALL(international, SetColourInPalette)(30, {1, 2, 3});
    CALL(international, SetColourInPalette)(31, {4, 5, 6});
    EXPECT_EQ(*CALL(international, GetColourInPalette)(&colour, 31), (PaletteColour{1, 2, 3}));
    EXPECT_EQ(*CALL(us, GetColourInPalette)(&colour, 31), (PaletteColour{1000, 1000, 1000}));

    const int tints[] = {20, 0, 30};
    EXPECT_FALSE(CALL(us, SetColoursForDepth)(8, tints));
    EXPECT_TRUE(CALL(us, SetColoursForDepth)(3, tints));
    const auto tint = CALL(us, GetDepthTint);
    EXPECT_THAT((std::array{tint(0), tint(1), tint(2)}), ElementsAre(20, 22, 21));
}

TEST_F(Symbols, FontsFollowTheLanguageAndHaveTheirGlyphs) {
    FontRecord font;
    CALL(international, GetUnicodeFontFromDLL)(&font, 1, 93);
    EXPECT_THAT((std::array<int, 4>{font.height, font.width, font.characterSet, font.face[0]}),
                ElementsAre(-31, 18, 204, 0));
    for (int index = 0; index < 3; ++index) {
        const BitmapFont* glyphs = FindChartFont(CALL(international, GetFontFromDLL)(&font, index)->face);
        ASSERT_NE(glyphs, nullptr);
        for (const unsigned char letter : std::string("Ag0\x80\xC5\xF8")) {
            EXPECT_THAT(glyphs->rows.subspan(letter * glyphs->height, glyphs->height),
                        testing::Contains(testing::Ne(0)));
        }
    }
}

TEST_F(Symbols, LinesComeFromConsecutiveRowsAndAKeyReplacesThem) {
    EXPECT_THAT(international.Lines(cls::roaedg, {{attr::catroa, 1}}, 5), ElementsAre("1e1ef5/7/0", "ffffff/3/0"));
    EXPECT_THAT(international.Lines(cls::roaedg, {{attr::catroa, 1}}, 12), ElementsAre("1e1ef5/3/0"));
    EXPECT_THAT(international.Lines(cls::RCRTCL, {{attr::onstrt, 3}}, 5), ElementsAre("000000/1/2"));
    EXPECT_EQ(international.status, 1);
    EXPECT_THAT(international.Lines(cls::RCRTCL, {{attr::onstrt, 3}}, 5, 2), ElementsAre("00c5ff/3/0"));
    EXPECT_EQ(international.status, 0);
    // Two rows for each of three values are more than the caller has room for.
    EXPECT_EQ(international.Lines(cls::roaedg, {{attr::catroa, 1}, {attr::onstrt, std::vector{1, 2, 3}}}, 5).size(),
              3u);

    EXPECT_THAT(us.Lines(cls::SLCONS, {{attr::CATSLC, 2}}, 5), ElementsAre("000000/1/0"));
    EXPECT_THAT(us.Lines(cls::SLCONS, {{attr::CATSLC, 1}}, 5), ElementsAre("000000/2/0"));
}

TEST_F(Symbols, AreasCollectPatterns) {
    const AreaRuleResult& area = international.area;
    ASSERT_TRUE(international.Area(cls::ACHARE, {{attr::CATACH, 4}}));
    EXPECT_THAT(std::vector(area.patterns, area.patterns + area.patternCount), ElementsAre(414, 400, 400));
    EXPECT_EQ(international.outline.colour, (PaletteColour{34, 180, 34}));
    EXPECT_EQ(international.outline.pen.style, 3u);

    international.Area(cls::ACHARE, {{attr::CATACH, std::vector(7, 4)}, {attr::RESTRN, std::vector(7, 1)}});
    EXPECT_EQ(area.patternCount, kMaxAreaPatterns);

    ASSERT_TRUE(international.Area(cls::DEPARE, {}));
    EXPECT_THAT((std::array<int, 3>{area.fill, area.outline, area.patternCount}), ElementsAre(1, 0, 0));
}

TEST_F(Symbols, PointsTakeTheFirstRowThatMatches) {
    const Values banded{{attr::BOYSHP, 1}, {attr::COLOUR, std::vector{3, 4, 3}}};
    const struct {
        int classCode;
        Values values;
        int zoom, key, bitmap;
    } cases[] = {
        {cls::ACHARE + 256, {}, 3, 0, 500},
        {cls::BOYLAT, banded, 4, 0, 754},
        {cls::BOYLAT, banded, 5, 0, 756},
        {cls::BCNCAR, {{attr::BCNSHP, 5}, {attr::CATCAM, 1}, {attr::COLOUR, std::vector{2, 6}}}, 3, 0, 536},
        {cls::BCNCAR, {{attr::BCNSHP, 1}}, 3, 0, 572},
        {cls::TOPMAR, {{attr::TOPSHP, 1}, {attr::COLOUR, 3}}, 3, 0, 1273},
        {cls::LIGHTS, {{attr::CATLIT, 8}}, 3, 0, 1176},
        {cls::LIGHTS, {{attr::COLOUR, 3}}, 3, cls::BCNISD, 1184},
        {cls::LIGHTS, {{attr::COLOUR, 3}, {attr::VALNMR, 15.0}}, 3, 0, 963},
        {cls::LIGHTS, {{attr::VALNMR, 20.0}}, 5, 0, 1082},
        {cls::LIGHTS, {{attr::COLOUR, 3}, {attr::LITVIS, std::vector{1, 2}}}, 3, 0, 967},
        {cls::LIGHTS, {{attr::LITVIS, 3}, {attr::SECTR1, 0.0}, {attr::SECTR2, 9.0}}, 5, 0, 969},
        {cls::SBDARE, {{attr::NATSUR, std::vector{1, 4}}}, 3, 0, -1},
    };
    for (const auto& c : cases) EXPECT_EQ(international.Point(c.classCode, c.values, c.zoom, c.key), c.bitmap);

    EXPECT_EQ(CALL(international, SetStarLightPresentation)(1), 0);
    EXPECT_EQ(international.Point(cls::LIGHTS, {{attr::VALNMR, 20.0}}, 3), 1190);
    EXPECT_EQ(CALL(international, SetStarLightPresentation)(0), 1);
}

TEST_F(Symbols, APointCarriesItsLabelAndOrientation) {
    const PointSymbolRecord& symbol = international.symbol;
    EXPECT_EQ(international.Point(cls::SBDARE, {{attr::NATSUR, 1}}, 3), 0);
    EXPECT_STREQ(CALL(international, Krelo2ssLoadString)(symbol.textId), "M");
    EXPECT_EQ(symbol.justification, 4);

    EXPECT_EQ(international.Point(cls::RDOCAL, {{attr::ORIENT, 45.5}, {attr::TRAFIC, 3}, {attr::COMCHA, "12"}}, 3),
              1231);
    EXPECT_EQ(symbol.orientation, 45.5f);
    EXPECT_STREQ(symbol.text, "12");
    std::free(symbol.text);
}

TEST_F(Symbols, ASectorNeedsBothLimitsAndInTheUsSetItsSwitch) {
    Values light{{attr::COLOUR, 1}, {attr::SECTR1, 120.0}, {attr::SECTR2, 240.0}};
    EXPECT_EQ(international.Point(cls::LIGHTS, light, 3, 5), 1243);
    const LightSectorRecord& sector = international.sector;
    EXPECT_EQ(sector.arcColour, (PaletteColour{248, 251, 5}));
    EXPECT_THAT((std::array<double, 5>{1.0 * sector.hasSector, 1.0 * sector.arcWidth, 1.0 * sector.legWidth,
                                       sector.limit1, sector.limit2}),
                ElementsAre(1, 3, 1, 120, 240));
    for (const char on : {1, 0}) {
        us.library.Find<decltype(symbols::Setup)>("Setup")(&on);
        us.Point(cls::LIGHTS, light, 3);
        EXPECT_EQ(us.sector.hasSector, on);
    }
    light.erase(attr::SECTR1);
    international.Point(cls::LIGHTS, light, 3, 5);
    EXPECT_EQ(sector.hasSector, 0);
}

TEST_F(Symbols, NoMarkOrDangerVanishes) {
    std::vector<int> classes{cls::LIGHTS, cls::LITFLT, cls::LITVES, cls::DAYMAR, cls::OBSTRN, cls::UWTROC, cls::WRECKS};
    for (int mark = cls::BCNCAR; mark <= cls::BOYSPP; ++mark) classes.push_back(mark);
    std::erase(classes, cls::BERTHS);
    for (Set* set : {&international, &us}) {
        for (const int classCode : classes) {
            for (const Value& value :
                 {Value(kAny), Value(1), Value(3), Value(5), Value(99), Value(std::vector{4, 6})}) {
                Values values;
                for (const int code :
                     {attr::BOYSHP, attr::BCNSHP, attr::CATCAM, attr::COLOUR, attr::CATWRK, attr::WATLEV, attr::CATOBS})
                    values[code] = value;
                for (const int zoom : {-2, 4, 15}) {
                    EXPECT_NE(CALL(*set, Krelo2ssLoadBitmap)(set->Point(classCode, values, zoom)), nullptr)
                        << classCode;
                }
            }
        }
    }
}

TEST_F(Symbols, TheFourCardinalsDiffer) {
    std::set<int> bitmaps;
    for (int quadrant = 1; quadrant <= 4; ++quadrant)
        bitmaps.insert(international.Point(cls::BOYCAR, {{attr::CATCAM, quadrant}}, 3));
    EXPECT_EQ(bitmaps.size(), 4u);
}

TEST_F(Symbols, NoMarkPassesForOneOfAnotherMeaning) {
    const Values south{{attr::COLOUR, std::vector{6, 2}}}, striped{{attr::COLOUR, std::vector{3, 1}}};
    for (const int cardinal : {cls::BOYCAR, cls::BCNCAR})
        EXPECT_EQ(international.Point(cardinal, south, 3), international.Point(cardinal, {{attr::CATCAM, 3}}, 3));
    for (Set* set : {&international, &us})
        EXPECT_NE(set->Point(cls::BCNSAW, striped, 3), set->Point(cls::BCNLAT, {{attr::COLOUR, 3}}, 3));
}

TEST_F(Symbols, IconsAndTrailsAreInternationalOnlyWhereTheyAreOutdoors) {
    PointSymbolRecord symbol;
    EXPECT_FALSE(CALL(international, GetDrawingBluePage)(249, &symbol, 3));
    EXPECT_FALSE(CALL(us, GetDrawingBluePage)(260, &symbol, 3));
    ASSERT_TRUE(CALL(international, GetDrawingBluePage)(260, &symbol, 3));
    EXPECT_EQ(symbol.bitmap, 1414);

    const RuleAttributeGroup* lift = international.Groups(cls::CONVYR, {{attr::CATCON, 3}});
    EXPECT_FALSE(CALL(us, GetSkiHikeBitmaps)(cls::CONVYR, lift, &symbol, 0, 3));
    EXPECT_FALSE(CALL(international, GetSkiHikeBitmaps)(cls::CONVYR, lift, &symbol, 0, 4));
    ASSERT_TRUE(CALL(international, GetSkiHikeBitmaps)(cls::CONVYR, lift, &symbol, 0, 3));
    EXPECT_EQ(symbol.bitmap, 1388);
}

TEST_F(Symbols, TheAnchorageHasItsSizeAnchorAndKeyColour) {
    const SymbolBitmap* bitmap = CALL(international, Krelo2ssLoadBitmap)(international.Point(cls::ACHARE, {}, 3));
    EXPECT_THAT((std::array{bitmap->width, bitmap->height, international.symbol.anchorX, international.symbol.anchorY}),
                ElementsAre(16, 15, 8, 12));
    // One ink and no fringe.
    EXPECT_THAT(std::set(bitmap->pixels, bitmap->pixels + 16 * 15), ElementsAre(0xFFC0C0C0, 0xFFC800B4));
}

}  // namespace
}  // namespace zarvo::symbols
