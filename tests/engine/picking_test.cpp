// What lies at a pixel, and the texts and pictures that tell of it.
#include <numbers>
#include <set>

#include "engine/query/words/vocabulary.h"
#include "platform/core/text.h"
#include "tests/engine/engine_fixture.h"

namespace zarvo::test {
namespace {

using chartmaker::Object;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

class Picking : public EngineTest {
protected:
    static int CountAt(int x, int y) {
        int count = -1;
        const int result = klPickObjectsAt(x, y, &count);
        EXPECT_EQ(result, count > 0);
        return count;
    }
    /// In UTF-8; the result when it is not 1.
    std::string Page(int direction) {
        Text out;
        symbol.Clear(colours::kWhite);
        const int result = klDescribeObject(direction, &symbol, out);
        return result == 1 ? text::Decode(out.Start()).toStdString() : std::to_string(result);
    }
    static std::vector<std::string> Acronyms() {
        std::vector<std::string> found;
        Text acronym;
        for (int step = 1; klStepToFeature(step, nullptr, acronym, nullptr) == 1; step = 0) found.push_back(*acronym);
        return found;
    }
    std::string Sentence(const std::vector<Object>& objects, int language = 0, int depthUnit = 0) {
        Chart chart = Harbour();
        chart.AddChain(At(0, 0), objects);
        Show(chart);
        klToggleSentences();
        klSetLanguage(language);
        klSetDepthUnit(depthUnit);
        CountAt(400, 299);
        return Page(1);
    }

    const Object buoy{cls::BOYLAT, {{"BOYSHP", 4}, {"COLOUR", List{3, 4}}}};
    const Object light{cls::LIGHTS, {{"COLOUR", List{1}}, {"LITCHR", 2}, {"SIGPER", 10}, {"VALNMR", 12.5}}};
    const Object topmark{cls::TOPMAR, {{"COLOUR", List{2}}, {"TOPSHP", 11}}};
    const Object horn{cls::FOGSIG, {{"CATFOG", 10}}};
    Canvas symbol{QSize(105, 105)};
};

TEST_F(Picking, AHoleIsNotPartOfItsArea) {
    chartmaker::Rings rings(2);
    for (int step = 0; step < 200; ++step)
        for (const int ring : {0, 1}) {
            const double radius = ring == 0 ? 150 : 30, angle = step * std::numbers::pi / 100;
            rings[ring].push_back(At(radius * std::cos(angle), radius * std::sin(angle)));
        }
    Chart chart = Harbour();
    chart.AddArea(layer::Land, cls::LNDARE, rings);
    Show(chart);
    EXPECT_EQ(std::tuple(CountAt(400, 299), CountAt(400, 239), CountAt(540, 160)), std::tuple(0, 1, 0));
    klSetOverZoom(1);
    klCentreAtRange(At(0, 100).lon, At(0, 100).lat, 0.04);
    EXPECT_EQ(CountAt(400, 299), 1);
}

TEST_F(Picking, PointsComeBeforeLinesAndAreasTheNearestFirst) {
    Chart chart = Harbour();
    chart.AddArea(layer::Anchorages, cls::ACHARE, Square(-50, -50, 50, 50));
    chart.AddArea(layer::Restricted, cls::M_COVR, Square(-50, -50, 50, 50));
    chart.AddLine(layer::Cables, cls::CBLSUB, {At(-100, -94), At(100, 106)});
    chart.AddLine(layer::Pipelines, cls::PIPSOL, {At(-100, -98), At(100, 102)});
    chart.AddPoint(layer::Obstructions, cls::WRECKS, At(9, 9));
    chart.AddPoint(layer::Obstructions, cls::OBSTRN, At(11, 0));
    chart.AddPoint(layer::Rocks, cls::UWTROC, At(-3, 0));
    chart.AddSounding(At(0, 0), 5);
    Show(chart);
    klSetRotation(37);
    EXPECT_EQ(klPickObjectsAt(PixelOf(At(19, 0)).x(), PixelOf(At(19, 0)).y(), nullptr), 1);
    EXPECT_EQ(Acronyms().front(), "OBSTRN");
    klSetRotation(0);
    EXPECT_EQ(CountAt(400, 299), 5);
    EXPECT_THAT(Acronyms(), ElementsAre("UWTROC", "WRECKS", "PIPSOL", "CBLSUB", "ACHARE"));
    klSetLayer(layer::Obstructions, 0);
    EXPECT_EQ(klPickFeaturesAt(400, 299), 1);
    EXPECT_THAT(Acronyms(), ElementsAre("UWTROC", "PIPSOL", "CBLSUB", "ACHARE", "M_COVR"));
}

TEST_F(Picking, ALineThatRunsEastOrNorthIsFoundFromBesideIt) {
    Chart chart = Harbour();
    chart.AddLine(layer::Cables, cls::CBLSUB, {At(-100, 0), At(100, 0)});
    chart.AddLine(layer::Cables, cls::CBLSUB, {At(200, -100), At(200, 100)});
    Show(chart);
    EXPECT_EQ(std::tuple(CountAt(400, 291), CountAt(400, 307), CountAt(400, 311)), std::tuple(1, 1, 0));
    EXPECT_EQ(std::tuple(CountAt(592, 250), CountAt(608, 250), CountAt(612, 250)), std::tuple(1, 1, 0));
}

TEST_F(Picking, OnlyAPixelFarOutsideTheViewIsFatal) {
    klSetViewSize(800, 600);
    ASSERT_EQ(Open(OneCell({{19'997'340, 0, 20'038'300, 40'960}, 4096})), 1);
    ASSERT_EQ(klCentreAtRange(179.99, 0.1, 1), 1);
    EXPECT_EQ(CountAt(790, 300), 0);  // Past the date line.
    EXPECT_EQ(fatalErrors, 0);
    EXPECT_EQ(klPickObjectsAt(-1'000'000, 300, nullptr), -9407);
    EXPECT_EQ(fatalErrors, 1);
}

TEST_F(Picking, PagesOfAnEarlierPickStayWithinTheNewList) {
    Chart chart = Harbour();
    chart.AddChain(At(0, 0), {buoy, light, topmark});
    for (const int x : {6, 100}) chart.AddPoint(layer::Obstructions, cls::WRECKS, At(x, 0));
    Show(chart);
    ASSERT_EQ(CountAt(400, 299), 2);
    ASSERT_EQ(klPickFeaturesAt(500, 299), 1);
    EXPECT_THAT((std::vector{Page(1), Page(0)}), ElementsAre("Wreck\r\n\r\n\r\n", "0"));
}

TEST_F(Picking, AChainedGroupIsOnePage) {
    Chart chart = Harbour();
    chart.AddChain(At(0, 0), {buoy, light, topmark});
    chart.AddPoint(layer::Obstructions, cls::WRECKS, At(6, 0), {{"uniqid", 7}, {"CATWRK", 2}, {"VALSOU", 3.2}});
    Show(chart);
    const std::string wreck =
        "Wreck\r\n\r\nType of wreck : Dangerous wreck\r\nValue of sounding :   3.2  Meters\r\n\r\n";
    EXPECT_EQ(CountAt(400, 299), 2);
    EXPECT_EQ(klCountPickedObjects(), 2);
    EXPECT_THAT(Page(1), AllOf(HasSubstr("Lateral buoy\r\n"), HasSubstr("Colour : Red;Green\r\n"),
                               HasSubstr("Light\r\n"), HasSubstr("Topmark\r\n")));
    EXPECT_TRUE(Ink(symbol, {0, 0, 105, 105}).contains(52, 52));
    EXPECT_THAT((std::vector{Page(0), Page(2), Page(0), Page(0), Page(-1)}),
                ElementsAre(wreck, wreck, "0", "0", wreck));

    Text text;
    EXPECT_EQ(klNextSentence(1, text), 0);
    klToggleSentences();
    EXPECT_EQ(klNextSentence(0, text), 0);
    EXPECT_THAT((std::vector{klNextSentence(1, text), klNextSentence(0, text)}), ElementsAre(1, 1));
    EXPECT_EQ(*text, "Wreck (dangerous wreck, Value of sounding:3.20 m).");
    EXPECT_EQ(klNextSentence(0, text), 0);
}

TEST_F(Picking, WalksTheAttributesOfAPhoto) {
    Chart chart = Harbour();
    chart.AddPoint(layer::Photos, cls::panpho, At(0, 0),
                   {{"uniqid", 1}, {"ORIENT", chartmaker::Unknown()}, {"imgfil", 4711}, {"flpath", "4711.jpg"}});
    Show(chart);
    ASSERT_EQ(klPickFeaturesAt(400, 299), 1);
    Text name, value;
    int objectClass = 0;
    EXPECT_EQ(klNextAttribute(1, &objectClass, name, value), 0);
    ASSERT_EQ(klStepToFeature(1, &objectClass, nullptr, nullptr), 1);
    std::vector<std::string> lines;
    for (int first = 1; klNextAttribute(first, &objectClass, name, value) == 1; first = 0)
        lines.push_back(*name + '=' + *value);
    EXPECT_THAT(lines, ElementsAre("=", "Orientation=  Unknown", "Photo number=4711", "photo file name=4711.jpg"));
    EXPECT_EQ(klGetFeaturePhoto(0, &objectClass, name, value), 1);
    EXPECT_EQ(*name + ' ' + *value, "4711 4711.jpg");
}

TEST_F(Picking, TheDemoChartTellsOfItsObjectsNorthUpAndTurned) {
    klSetViewSize(800, 600);
    ASSERT_EQ(qsiLoadChart(qPrintable(Shipped("DataEN/5G166T32.kl2"))), 1);
    for (const int rotation : {0, 37}) {
        klSetRotation(rotation);
        std::set<std::string> wanted{"BOYLAT", "LIGHTS", "WRECKS", "CBLSUB", "ACHARE"};
        ASSERT_EQ(klCentreAtRange(-1.16, 50.76, 2), 1);
        for (int step = 0; step < 80 * 60 && !wanted.empty(); ++step) {
            if (CountAt(step % 80 * 10, step / 80 * 10) == 0) continue;
            const std::string first = Acronyms().front();
            if (std::ranges::count_if(Acronyms(), [&](const std::string& each) { return wanted.erase(each); }) == 0)
                continue;
            EXPECT_GT(Page(1).size(), 8u) << first;
            EXPECT_FALSE(Ink(symbol, {0, 0, 105, 105}).isEmpty()) << first;
        }
        EXPECT_THAT(wanted, ElementsAre());
    }
}

TEST_F(Picking, AListThatOutlivesItsChartIsEmpty) {
    Chart chart = Harbour();
    chart.AddChain(At(0, 0), {buoy});
    Show(chart);
    ASSERT_EQ(CountAt(400, 299), 1);
    Show(chart);
    EXPECT_EQ(Page(1), "0");
    EXPECT_EQ(klStepToFeature(1, nullptr, nullptr, nullptr), 0);
    EXPECT_EQ(klCountPickedObjects(), 0);
}

TEST_F(Picking, ALongPageIsCutAndEnded) {
    Chart chart = Harbour();
    chart.AddChain(At(0, 0), std::vector<Object>(6, {cls::WRECKS, {{"OBJNAM", std::string(1000, 'x')}}}));
    Show(chart);
    CountAt(400, 299);
    EXPECT_EQ(Page(1).size(), 4095u);
    klToggleSentences();
    EXPECT_EQ(Page(1).size(), 4095u);
}

TEST_F(Picking, StructuresAreDescribedWithWhatTheyCarry) {
    const std::string structure = "Red-green lateral buoy (shape: pillar)";
    const std::string flashing = "white flashing light with a period of 10 seconds and a range of 12.5 miles";
    const Object fixed{cls::LIGHTS, {{"COLOUR", List{3}}, {"LITCHR", 1}, {"SIGPER", 3}, {"VALNMR", 4}}};
    const std::pair<std::vector<Object>, std::string> cases[] = {
        {{buoy}, structure + "."},
        {{buoy, light}, structure + " having: " + flashing + " ."},
        {{buoy, light, fixed, horn},
         structure + " having: " + flashing +
             "  and red fixed light with a range of 4 miles and a horn as fog signal."},
        {{buoy, horn, topmark},
         structure + " having a horn as fog signal. Black topmark; shape: two cones, base to base."},
        {{buoy, {cls::TOPMAR, {{"COLOUR", List{2, 99}}, {"TOPSHP", 33}}}}, structure + ". Black topmark."},
        {{buoy, horn, horn}, ""},
        {{horn, buoy}, "A horn as fog signal red-green lateral buoy (shape: pillar)."},
        {{{cls::BOYCAR, {{"CATCAM", 1}, {"OBJNAM", "Bar"}}}, {cls::LIGHTS, {{"LITCHR", 26}}}},
         "North cardinal buoy \"Bar\" having: very quick-flashing plus long-flashing light ."},
        {{{cls::LNDMRK, {{"CATLMK", List{3}}, {"FUNCTN", List{16}}}}}, "Chimney (factory)."},
        {{{cls::BRIDGE, {{"VERCLR", 12.5}, {"HORCLR", 30}}}},
         "Bridge (Vertical clearance:12.50 m, Horizontal clearance:30 m)."},
        {{{cls::DEPARE, {{"DRVAL1", 5}, {"DRVAL2", 10}}}, {cls::UWTROC, {{"WATLEV", 5}}}},
         "Depth area (5-10 m) Rocks (awash)."},
        {{{cls::ACHARE, {{"CATACH", List{2}}}}, {cls::RESARE, {{"CATREA", List{4}}, {"RESTRN", List{1, 3}}}}},
         "Anchorage area Restricted area (anchoring prohibited, nature reserve)."},
    };
    for (const auto& [objects, sentence] : cases) EXPECT_EQ(Sentence(objects), sentence);
}

TEST_F(Picking, SentencesFollowTheLanguageAndTheDepthUnit) {
    EXPECT_EQ(
        Sentence({buoy, light}, 55),
        "Boa laterale (forma a fuso) rossa-verde con: luce lampeggiante bianca di periodo 10 secondi e portata 12.5 "
        "miglia .");
    const Object wreck{cls::WRECKS, {{"CATWRK", 2}, {"VALSOU", 3}}};
    EXPECT_EQ(Sentence({wreck}, 35), "Épave (Épave dangereuse, Valeur de la sonde:3 m).");
    EXPECT_EQ(Sentence({{cls::BUISGL, {{"FUNCTN", List{157}}}}}, 39), "Gebäude (sonstiges).");
    EXPECT_EQ(Sentence({wreck}, 109, 3), "Wreck (dangerous wreck, Value of sounding:9.84 ft).");
}

TEST_F(Picking, ValueNamesHaveTheSameItemsInEveryLanguage) {
    using engine::Vocabulary;
    const std::tuple<int, const char*, const char*> items[] = {
        {3, "Unknown", "Inconnu"},
        {1215, "Lateral buoy", "Bouée latérale"},
        {1375, "Unknown code", "Code inconnu"},
        {1376, "", ""},
        {1408, "Rocks", "Rochers"},
        {1511, "Port Service Guide", "Guide des services portuaires"},
        {2511, "Valley Bottom", "Fond de vallée"},
    };
    for (const auto& [item, english, french] : items) {
        EXPECT_EQ(Vocabulary::Of(Vocabulary::English).GetValueWord(item), english);
        EXPECT_EQ(text::Decode(Vocabulary::Of(Vocabulary::French).GetValueWord(item).c_str()), french);
    }
    EXPECT_EQ(Vocabulary::Of(Vocabulary::English).EnumValueText(attr::catmrk, 3), "Intermediate point");
    EXPECT_EQ(Vocabulary::Of(Vocabulary::Italian).EnumValueText(attr::HORDAT, 2), "WGS 84");
}

TEST_F(Picking, EveryLanguageHasItsWordsAndTheProgramCanSplitItsLines) {
    for (int language = 0; language < 5; ++language) {
        const engine::Vocabulary& words = engine::Vocabulary::Of(language);
        for (int item = 1; item <= engine::word::Last; ++item)
            EXPECT_THAT(words.GetWord(item).size(), AllOf(testing::Gt(0u), testing::Le(50u)))
                << language << ' ' << item;
        EXPECT_EQ(words.GetWord(engine::word::kTopmarkShapes, 28).substr(0, 1), ",") << language;
        for (int item = 1; item <= 2600; ++item)
            EXPECT_LE(words.GetValueWord(item).size(), 50u) << language << ' ' << item;
        for (int code = 1; code <= 257; ++code) {
            const std::string name = words.AttributeName(code);
            EXPECT_TRUE(!name.empty() && name.find(": ") == std::string::npos) << code;
            EXPECT_EQ(name.ends_with("file name"), code == attr::flpath) << code;
        }
    }
}

}  // namespace
}  // namespace zarvo::test
