#include "program/settings/settings.h"

#include "program/common/common.h"
#include "program/menu/menu.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"

namespace zarvo::test {
namespace {

using settings::Tab;

struct Settings : testing::Test {
    Settings() { d.Start(); }

    void Open(Tab tab) {
        d.Do([&] {
            settings::ShowTab(d.P(), tab);
            menu::DoCommand(d.P(), menu::Command::OpenSettings);
        });
    }
    void Restart() {
        d.Do([&] { d.P().ui.RequestClose(); });
        d.Answer(true);
        ASSERT_TRUE(d.RunUntil([&] { return d.Ended(); }));
        d.Reboot();
        d.Start();
    }

    Driver d{{1024, 768}};
};

}  // namespace

TEST_F(Settings, EveryTickTakesEffectAtOnceAndComesBack) {
    const struct {
        Tab tab;
        ControlId box;
        bool (*state)(Program&);
    } options[] = {
        {Tab::Chart, ctl::MaxViewAheadOption, [](Program& p) { return p.chart.viewAheadOn; }},
        {Tab::Chart, ctl::NorthArrowOption, [](Program& p) { return p.chart.showNorthArrow; }},
        {Tab::Chart, ctl::RangeIndicatorOption, [](Program& p) { return p.chart.showRangeIndicator; }},
        {Tab::Chart, ctl::LayerToolOnChart, [](Program& p) { return p.common.showLayerBar; }},
        {Tab::Route, ctl::SteeringCompassOption, [](Program& p) { return p.instruments.showSteeringCompass; }},
        {Tab::Route, ctl::SafetyMarginsOption, [](Program& p) { return p.routes.showXteCorridor; }},
        {Tab::Route, ctl::CrossTrackOption, [](Program& p) { return p.routes.xteWarningOn; }},
        {Tab::Instrument, ctl::AutopilotMessages, [](Program& p) { return p.routes.showAutopilotMessages; }},
        {Tab::Graphics, ctl::RangeRingsOption, [](Program& p) { return p.chart.showRangeRings; }},
        {Tab::Graphics, ctl::BeamLineOption, [](Program& p) { return p.chart.showBeamLine; }},
        {Tab::Other, ctl::TwelveHourClock, [](Program& p) { return p.settings.use12HourClock; }},
        {Tab::Other, ctl::SoundEffectsOption, [](Program& p) { return p.common.soundEffectsOn; }},
        {Tab::Other, ctl::InfoPanelOption, [](Program& p) { return p.routes.infoPanelOn; }},
        {Tab::Other, ctl::VmgOption, [](Program& p) { return p.instruments.showVmg; }},
        {Tab::Other, ctl::WindInMetres, [](Program& p) { return p.settings.windInMs; }},
        {Tab::Other, ctl::TouchRightClickOption, [](Program& p) { return p.common.showTouchRightButton; }},
        {Tab::Gps, ctl::GpsOnlyOption, [](Program& p) { return p.navigation.gpsOnly; }},
        {Tab::Track, ctl::TrackAtStartOption, [](Program& p) { return p.tracks.trackAtStart; }},
        {Tab::Waypoint, ctl::ShowMarina, [](Program& p) { return p.marks.IsTypeShown(marks::Marina); }},
        {Tab::Waypoint, ctl::ShowAllMarkNames, [](Program& p) { return p.marks.showAllMarkNames; }},
    };
    d.Press(ctl::AutopilotPageButton);
    std::map<ControlId, bool> chosen;
    for (const auto& option : options) {
        chosen[option.box] = !option.state(d.P());
        Open(option.tab);
        d.Click(option.box);
        EXPECT_EQ(option.state(d.P()), chosen[option.box]) << d[option.box].Name().toStdString();
    }
    Restart();
    for (const auto& option : options) {
        EXPECT_EQ(option.state(d.P()), chosen[option.box]) << d[option.box].Name().toStdString();
        EXPECT_EQ(d[option.box].Checked(), chosen[option.box]) << d[option.box].Name().toStdString();
    }
    EXPECT_EQ(d[ctl::LayerSetBar].Visible(), chosen[ctl::LayerToolOnChart]);
}

TEST_F(Settings, TheUnitOfTheAlarmDistancesOutlastsAPowerCutAtSeaAndASimulator) {
    constexpr int kGpsPort = 3;
    d.serial[kGpsPort].repeated = Sentence("GPRMC,120000,A,5900.000,N,01000.000,E,6.0,0.0,150626,,");
    d.Reboot();
    d.StartOnGps(kGpsPort);
    Open(Tab::Instrument);
    d.Click(ctl::AisPageButton);
    d.Click(ctl::CpaInNauticalMiles);
    EXPECT_EQ(d[ctl::MovingCpaText].Caption(), "0.20 N.m.");
    for (const bool gps : {true, false, false}) {
        d.Run(61);
        d.Reboot();
        if (!gps) d.serial[kGpsPort].repeated.clear();
        d.Start();
        EXPECT_EQ(d[ctl::MovingCpaText].Caption(), "0.20 N.m.");
        EXPECT_TRUE(d[ctl::CpaInNauticalMiles].Checked());
    }
    Open(Tab::Instrument);
    d.Click(ctl::AisPageButton);
    d.Click(ctl::CpaInMeters);
    Restart();
    EXPECT_EQ(d[ctl::MovingCpaText].Caption(), "370 METER") << "chosen in the simulator";
}

TEST_F(Settings, APortThatWasOnlyChosenIsNotShownAsTheOneInUse) {
    constexpr std::pair<ControlId, const char*> kInUse[] = {
        {ctl::AutopilotPortNumber, "1"}, {ctl::AutopilotParity, "NONE"}, {ctl::AisPortNumber, "0"}};
    Open(Tab::Instrument);
    for (const auto& [box, inUse] : kInUse) d.Do([&, id = box] { d[id].SetIndex(2); });
    d.Press(ctl::SettingsExitButton);
    Open(Tab::Instrument);
    for (const auto& [box, inUse] : kInUse) EXPECT_EQ(d[box].Text(), inUse);
    Restart();
    d.Press(ctl::AutopilotOnGpsPortButton);
    EXPECT_EQ(d[ctl::AutopilotPortNumber].Text(), "1") << "no GPS has been used yet";
}

TEST_F(Settings, ThePointersShapeDoesNotDependOnWhereItComesFrom) {
    for (Control* page : d.P().ui.Elements(ctl::SettingsPages)) {
        Open(static_cast<Tab>(page->Id().index));
        for (const auto& control : d.P().ui.All()) {
            if (!control->IsInside(*page)) continue;
            const QPoint at = control->ScreenPlace().center();
            if (d.P().ui.At(at) != control.get()) continue;
            std::set<QString> shapes;
            for (const char* before : {common::kArrowCursor, common::kHandBlack, common::kHandWhite}) {
                d.MouseMove(d.On(ctl::SettingsPanel, {3, 3}));
                d.Do([&] { common::SetPointerShape(d.P(), before); });
                d.MouseMove(at);
                shapes.insert(d.P().pointer.Shape());
            }
            EXPECT_EQ(shapes.size(), 1) << control->Name().toStdString();
        }
    }
}

TEST_F(Settings, ColourAndUnitComeBack) {
    Open(Tab::Graphics);
    d.Click(ctl::CourseColourButton);
    d.Click(ctl::Swatch14);
    d.Do([&] { d[ctl::DistanceUnit].SetIndex(2); });
    Open(Tab::Instrument);
    d.Click(ctl::AisPageButton);
    d.Click(ctl::CpaInMeters);
    Restart();
    EXPECT_TRUE(d[ctl::CpaInMeters].Checked());
    EXPECT_EQ(d.P().chart.boatColour, colours::kBlue);
    EXPECT_EQ(d[ctl::DistanceUnit].Text(), "Miles - Feet");
    EXPECT_EQ(d[ctl::CrossTrackSmallUnit].Caption(), "243 Feet");
}

TEST_F(Settings, BothBoxesOfTheWindArrowFollowTheBoatsMenu) {
    test::PressInMenu(d, menu::MenuState::BoatPopup, "Wind Graphics");
    ASSERT_TRUE(d.P().instruments.showWindArrow);
    for (const auto& [tab, box] :
         {std::pair(Tab::Graphics, ctl::WindArrowOption), {Tab::Simulator, ctl::SimWindArrowOption}}) {
        Open(tab);
        EXPECT_TRUE(d[box].Checked());
    }
}

TEST_F(Settings, MagneticBearingsNeedAYes) {
    Open(Tab::Other);
    for (const bool yes : {false, true}) {
        d.Click(ctl::MagneticBearings);
        d.Answer(yes);
        EXPECT_EQ(d.P().settings.bearingsAreMagnetic, yes);
        EXPECT_EQ(d[ctl::TrueBearings].Checked(), !yes);
    }
}

TEST_F(Settings, TheWarningDepthKeepsItsMeaningInAnotherUnit) {
    Open(Tab::Instrument);
    d.Click(ctl::OtherInstrumentsButton);
    d.Do([&] { d[ctl::WarningDepth].SetValue(5); });
    d.Click(ctl::InstrumentDepthFeet);
    EXPECT_EQ(d[ctl::WarningDepthText].Caption(), "16 F");
    d.Do([&] { d[ctl::WarningDepth].SetValue(12); });
    d.Click(ctl::InstrumentDepthMeters);
    EXPECT_EQ(d[ctl::WarningDepthText].Caption(), "3 m");
    EXPECT_NEAR(d.P().navigation.warningDepth, 3.66, 0.01);
    d.Click(ctl::InstrumentDepthFeet);
    EXPECT_EQ(d[ctl::WarningDepthText].Caption(), "12 F");
}

// What the watch makes of these limits is tested with them set.
TEST_F(Settings, TheLimitsOfTheWarningsAreTakenAtOnceAndComeBack) {
    constexpr int kGpsPort = 3;
    const struct {
        ControlId control;
        int choice;  // a bar's value, or a list's row
        double (*limit)(const Program&);
        double wanted;
    } limits[] = {
        {ctl::MovingCpaLimit, 905, [](const Program& p) { return double(p.ais.movingCpaMetres); }, 905},
        {ctl::MovingTcpaLimit, 9, [](const Program& p) { return double(p.ais.movingTcpaMinutes); }, 15},
        {ctl::StationaryCpaLimit, 250, [](const Program& p) { return double(p.ais.stationaryCpaMetres); }, 250},
        {ctl::StationaryTcpaLimit, 3, [](const Program& p) { return double(p.ais.stationaryTcpaMinutes); }, 4},
        {ctl::WarningDepth, 7, [](const Program& p) { return p.navigation.warningDepth; }, 7},
        {ctl::CrossTrackMargin, 25, [](const Program& p) { return double(p.routes.xteMargin); }, 0.25},
    };
    d.serial[kGpsPort].repeated =
        Sentence("GPRMC,120000,A,5900.000,N,01000.000,E,6.0,0.0,150626,,") + Sentence("SDDPT,20,0");
    d.Reboot();
    d.StartOnGps(kGpsPort);
    Open(Tab::Instrument);
    d.Click(ctl::OtherInstrumentsButton);
    d.Click(ctl::DepthWarningOption);
    for (const auto& limit : limits) {
        Control& control = d[limit.control];
        d.Do([&] {
            if (control.Kind() == ControlKind::Combo)
                control.SetIndex(limit.choice);
            else
                control.SetValue(limit.choice);
        });
    }
    const auto expectAll = [&](const char* when) {
        EXPECT_TRUE(d.P().navigation.depthWarningOn) << when;
        for (const auto& limit : limits)
            EXPECT_NEAR(limit.limit(d.P()), limit.wanted, 0.001) << d[limit.control].Name().toStdString() << when;
    };
    expectAll(" when set");
    d.Run(61);
    d.Reboot();
    d.Start();
    expectAll(" after a power cut");
}

TEST_F(Settings, AnUnusualPortValueIsRedUntilTheStandardIsBack) {
    Open(Tab::Gps);
    d.Do([&] { d[ctl::GpsParity].SetIndex(1); });
    EXPECT_EQ(d[ctl::GpsParity].Fore(), colours::kDarkRed);
    d.Click(ctl::GpsStandardButton);
    EXPECT_EQ(d[ctl::GpsParity].Fore(), colours::kNavy);
}

TEST_F(Settings, AnMmsiThatIsNoNumberIsRefusedInWords) {
    d[ctl::OwnMmsi].SetText("2570O0111");
    d.Press(ctl::SaveAisSettingsButton);
    EXPECT_TRUE(d.Question().contains("only digits"));
}

}  // namespace zarvo::test
