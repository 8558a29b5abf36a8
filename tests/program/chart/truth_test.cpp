// What the chart shows is true, or the chart says that it is not.
#include <QFile>

#include "program/helm/helm.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/shell/shell.h"
#include "tests/driver/menus.h"
#include "tests/program/chart/fixture.h"

namespace zarvo::test {
namespace {

constexpr Position kBergen{5300000, 60400000};
constexpr char kBergenFile[] = "SampleCard/Pelagrim/Charts/bergen.kl2";
constexpr int kRockLayer = 92;

class TrueChart : public ChartFixture {
protected:
    void RedrawInFull() {
        d.Do([this] { chart::RedrawInFull(P()); });
    }
    bool Warns(int left = 0) {
        const QImage corner = Picture().copy(left, 60, 500, 40);
        int red = 0;
        for (int y = 0; y < corner.height(); ++y)
            for (int x = 0; x < corner.width(); ++x) red += corner.pixel(x, y) == qRgb(255, 0, 0);
        return red > 500;
    }
    // A file of its own, so that the shipped one is never written to.
    void Replace(const QString& file, const QByteArray& bytes) {
        QFile::remove(d.base.Path(file));
        d.base.Write(file, bytes);
    }
};

TEST_F(TrueChart, AFileCutShortUnderWayIsWarnedOfUntilItIsWholeAgain) {
    const QByteArray whole = d.base.Read(kBergenFile);
    Replace(kBergenFile, whole);
    d.InsertSampleCard();
    Start();
    View(kBergen, 1);
    const QImage sound = Picture();
    EXPECT_FALSE(Warns());

    ASSERT_TRUE(QFile::resize(d.base.Path(kBergenFile), 100'000));
    RedrawInFull();
    EXPECT_TRUE(Warns());
    View({5100000, 60300000}, 0.5);
    EXPECT_TRUE(Warns());

    Replace(kBergenFile, whole);
    RedrawInFull();
    EXPECT_FALSE(Warns());
    View(kBergen, 1);
    EXPECT_EQ(Picture(), sound);
}

TEST_F(TrueChart, AFailedDrawWarnsAndLeavesNeitherTheOldChartNorATrailOfBoats) {
    Start();
    View(kDemoPlace, 1);
    const auto draw = std::exchange(Exports().klDrawView, [](Canvas*) { return -2; });
    RedrawInFull();
    EXPECT_TRUE(Warns());
    const QImage first = Picture();
    for (const Position boat : {PlaceAt({300, 300}), kDemoPlace}) {
        P().navigation.SetBoat(boat);
        Redraw();
        EXPECT_EQ(Picture() == first, boat == kDemoPlace);
    }
    Exports().klDrawView = draw;
    d.Run(2);
    EXPECT_FALSE(Warns());

    const auto isIncomplete = std::exchange(Exports().klIsDrawIncomplete, [] { return 1; });
    RedrawInFull();
    EXPECT_TRUE(Warns());
    test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch");
    d.Click(ctl::AnchorStartButton);
    RedrawInFull();
    EXPECT_TRUE(Warns(d[ctl::AnchorWatchPanel].Right())) << "beside the panel";
    Exports().klIsDrawIncomplete = isIncomplete;
    d.Run(2);
    EXPECT_FALSE(Warns());
}

TEST_F(TrueChart, InSearchAndRescueAMarkUnderThePointerShowsItsOwnName) {
    d.base.Write("aus.lib", "x");
    d.Launch();
    d.Key('Y');
    Start();
    ASSERT_TRUE(P().shell.searchAndRescueOn);
    View(kDemoPlace, 1);
    const QPoint at{400, 300};
    const Position place = PlaceAt(at);
    d.Do([&] { marks::StoreNewMark(P(), {.Lon = place.lon, .Lat = place.lat, .Name = "Wreck"}); });
    View(kDemoPlace, 1);
    // The info panel, which has the same texts, is an option.
    QImage labels[2];
    for (const bool panel : {false, true}) {
        P().routes.infoPanelOn = panel;
        d.MouseMove(Screen({600, 500}));
        Redraw();
        const QImage without = Picture();
        d.MouseMove(Screen(at));
        Redraw();
        labels[panel] = Picture();
        EXPECT_NE(labels[panel], without);
    }
    EXPECT_EQ(labels[false], labels[true]);

    P().marks.markRecords.back().AlarmRadius = 1;
    d.Key({.code = 'W', .shift = true});
    EXPECT_FALSE(P().marks.showMarks || d.QuestionOpen()) << "no zone gives an alarm here, hidden or not";
}

TEST_F(TrueChart, ACardWithoutOneGoodChartIsAFailedLoad) {
    Replace(kBergenFile, "damaged");
    Replace("SampleCard/Pelagrim/Charts/goteborg.kl2", "damaged");
    d.InsertSampleCard();
    d.Do([this] { shell::Start(P()); });
    while (d.RunUntil([this] { return d.QuestionOpen() || d[ctl::ChartChoicePanel].Visible(); }) && d.QuestionOpen())
        d.Answer(true);
    d.ClickRow(ctl::CardList, 0);
    d.Click(ctl::LoadChartButton);
    EXPECT_TRUE(d.RunUntil([this] { return Asks("The charts on the card could not be read."); }, 10));
}

TEST_F(TrueChart, ALayerSetWithoutAFileShowsTheLayersOfAFreshStartAndIsEditedAsShown) {
    Start();
    d.Press(ctl::BarLayerSet2);
    d.Do([this] { helm::ToggleSwitch(P(), common::Switch::LightSectors); });
    d.Press(ctl::BarEditLayerSet);
    d.Click(ctl::FormLayersOnOff::ObstructionRockLayer);
    d.Click(ctl::FormLayersOnOff::SaveButton);
    EXPECT_FALSE(chart::TheEngine(P()).IsLayerOn(kRockLayer));
    EXPECT_TRUE(chart::TheEngine(P()).LightSectorsShown());
    d.Key(key::kEscape);
    EXPECT_TRUE(chart::TheEngine(P()).IsLayerOn(kRockLayer));
}

TEST_F(TrueChart, EscapeLeavesWhatTheFunctionKeysHaveSwitched) {
    Start();
    using enum common::Switch;
    for (const common::Switch key : {TidesAndCurrents, AnnotationText, LightSectors, ChartBoundaries})
        d.Do([&] { helm::ToggleSwitch(P(), key); });
    d.Key(key::kEscape);
    const chart::Engine& engine = chart::TheEngine(P());
    EXPECT_TRUE(P().chart.tidesOn && engine.IsLayerOn(chart::kTideStationLayer));
    EXPECT_TRUE(d[ctl::TidePredictionPanel].Visible());
    EXPECT_TRUE(engine.LightSectorsShown());
    EXPECT_FALSE(engine.IsLayerOn(chart::kAnnotationLayer));
    EXPECT_FALSE(engine.ChartBoundariesShown());  // the world scale switches them on by itself
}

TEST_F(TrueChart, NamesTheUnitOfItsSoundingsBesideTheScaleUnlessTheyAreMetres) {
    Start();
    View(kDemoPlace, 512);  // without soundings
    const QRect beside(d[ctl::RangeTextFrame].ScreenPlace().right(), 20, 180, 30);
    const auto shown = [&](chart::DepthUnit unit) {
        P().chart.depthUnit = unit;
        RedrawInFull();
        return Picture().copy(beside);
    };
    using enum chart::DepthUnit;
    const QImage metres = shown(Metres);
    const auto length = [&](const QImage& text) {
        int last = text.width() - 1;
        while (last >= 0 && text.copy(last, 0, 1, text.height()) == metres.copy(last, 0, 1, text.height())) --last;
        return last;
    };
    EXPECT_GT(length(shown(Feet)), 50);
    P().chart.showRangeIndicator = false;
    EXPECT_GT(length(shown(Fathoms)), length(shown(Feet))) << "the longer word";
}

TEST_F(TrueChart, UnitAndColoursChangeExactlyWhenTheirTicksDo) {
    Start();
    test::PressInMenu(d, menu::MenuState::Chart, "Chart Settings");
    for (const ControlId option : {ctl::DepthFeet, ctl::UsSymbols}) d.Click(option, MouseButton::Right);
    EXPECT_EQ(P().chart.depthUnit, chart::DepthUnit::Metres);
    EXPECT_EQ(P().chart.symbolSet, chart::SymbolSet::International);
    for (const ControlId option : {ctl::DepthFathoms, ctl::UsSymbols}) {
        d.Do([&] { d[option].SetFocus(); });
        d.Key(key::kSpace);
    }
    EXPECT_EQ(P().chart.depthUnit, chart::DepthUnit::Fathoms);
    EXPECT_EQ(P().chart.symbolSet, chart::SymbolSet::Us);
}

}  // namespace
}  // namespace zarvo::test
