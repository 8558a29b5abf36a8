#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/helm/helm.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"
#include "tests/support/held_disk.h"

namespace zarvo::marks {
namespace {

struct ManOverboardSearch : testing::Test {
    ManOverboardSearch() {
        d.Start();
        const Position boat = p.navigation.Boat();
        for (Micro north : {5'000, 10'000, 15'000}) home.push_back(routes::PointAt({boat.lon, boat.lat + north}));
        p.routes.Begin(home, 3);
    }

    void Press() {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    }
    void PressAndConfirm() {
        Press();
        d.Answer(true);
    }
    Position RecordPoints(int count) {
        d.Do([this] { tracks::StartRecording(p); });
        p.tracks.pointCount = count;
        for (int point = 1; point <= count; ++point) {
            p.tracks.trackPoints[point].Lon = p.navigation.boatLon;
            p.tracks.trackPoints[point].Lat = p.navigation.boatLat - 1'000 + point;
        }
        return p.tracks.trackPoints[count].Place();
    }
    bool IsHomeRoute() { return std::ranges::equal(p.routes.Points(), home) && p.routes.nextPoint == 3; }

    test::Driver d;
    Program& p = d.P();
    routes::RoutePoints home;
};

TEST_F(ManOverboardSearch, RunsBeforeTheAutopilotNoticeIsReadAndPutsTheRouteBack) {
    d.Do([this] { routes::SaveRouteAs(p, "Hjem"); });
    const Position fell = RecordPoints(100);
    p.routes.autopilotOn = true;
    p.routes.showLine = false;
    Press();
    for (int press = 0; press < 2; ++press) d.Key(key::kEnter);  // in a hurry
    d.Do([this] { common::AskYesNo(p, {.title = "Another question"}); });
    d.Run(1);
    d.Key(key::kEscape);
    EXPECT_TRUE(d.Question().contains("Take manual helm control"));
    EXPECT_EQ(d.Pixel(d.On(ctl::FormYesNo::TopStrip, {2, 2})), 0xD00000);
    EXPECT_TRUE(p.routes.showLine) << "the line leads to the person";
    EXPECT_FALSE(d[ctl::FormYesNo::Window].ScreenPlace().intersects(d[ctl::MobPanel].ScreenPlace()));
    d.Run(60);
    EXPECT_FALSE(p.routes.autopilotOn);
    EXPECT_TRUE(p.marks.mobActive && p.navigation.Reckons());
    EXPECT_EQ(p.routes.PlaceOf(1), fell);
    d.Answer(true);

    files::Remove("Routes/Hjem.rou");
    d.Click(ctl::MobCloseLabel);
    d.Answer(true);
    EXPECT_EQ(d.base.Read("Routes/MOB_2026_06_15_1.rou").size(), 185);
    EXPECT_EQ(p.routes.routeName, "Hjem");
    EXPECT_TRUE(IsHomeRoute());
    EXPECT_TRUE(p.navigation.Simulates());
}

TEST_F(ManOverboardSearch, TheFirstCourseAndDistanceShownAreThoseToThePerson) {
    d.Run(2);  // the cycle has measured the way to the route's next point, which lies to the north
    p.settings.distanceUnit = common::kNauticalMetres;
    RecordPoints(100);
    PressAndConfirm();
    EXPECT_EQ(d[ctl::MobCourse].Caption(), "180º");
    EXPECT_EQ(d[ctl::MobDistance].Caption(), "100 Meter");
    d.Key(key::kEscape);
    EXPECT_TRUE(d[ctl::MobDistance].Shown());
}

TEST_F(ManOverboardSearch, MarksWhereTheButtonWasLastPressedUnlessTheQuestionHasBeenForgotten) {
    for (const auto& [seconds, isOfPress] : {std::pair{60, true}, {600, false}}) {
        Press();  // a drop of water
        d.Run(50);
        const Position pressed = p.navigation.Boat();
        Press();
        d.Run(seconds);
        const Position answered = p.navigation.Boat();
        d.Answer(true);
        EXPECT_LT(common::MilesBetween(p.routes.PlaceOf(1), isOfPress ? pressed : answered), 0.03) << seconds;
        PressAndConfirm();
    }
}

TEST_F(ManOverboardSearch, APracticeGivesTheBoatBackToTheSimulatorAsItWas) {
    p.navigation.simulatedSpeed = p.navigation.boatSog = 8;
    p.navigation.reckonedSpeed = 3;
    PressAndConfirm();
    EXPECT_EQ(p.navigation.boatSog, 3);
    EXPECT_EQ(d[ctl::StopDeadReckoningLabel].Caption(), "Stop DR ?");
    PressAndConfirm();
    EXPECT_EQ(p.navigation.boatSog, 8);
    EXPECT_EQ(d[ctl::UseDeadReckoningLabel].Caption(), "Use DR ?");
}

TEST_F(ManOverboardSearch, HasTheWholeChartWhenItBeginsInTheSettings) {
    d.Do([this] { menu::DoCommand(p, menu::Command::OpenSettings); });
    ASSERT_TRUE(d[ctl::SettingsPanel].Visible());
    const QPoint under = d.On(ctl::SettingsPanel, {200, 300});
    PressAndConfirm();
    EXPECT_NE(d.Pixel(under), colours::kBlack);
}

TEST_F(ManOverboardSearch, ClosesWhatWouldCoverTheCourseToThePerson) {
    d.Click(ctl::BarEditLayerSet);
    d.Do([this] { common::ShowMessage(p, "Check the port list"); });
    ASSERT_TRUE(d[ctl::FormLayersOnOff::Window].Visible() && d[ctl::MessagePanel].Visible());
    PressAndConfirm();
    EXPECT_TRUE(d[ctl::MobPanel].Visible());
    EXPECT_FALSE(d[ctl::FormLayersOnOff::Window].Visible() || d[ctl::MessagePanel].Visible());
}

TEST_F(ManOverboardSearch, KeepsTheBoatInThePictureBesideAnOpenEditor) {
    d.MouseMove(d.On(ctl::ChartPicture, {400, 300}));
    d.Key({.code = 'Q', .shift = true});
    PressAndConfirm();
    ASSERT_TRUE(d[ctl::MarkEditor].Visible());
    p.navigation.SetBoat(home[2].Place());
    ASSERT_FALSE(chart::IsInPicture(p, chart::BoatPixel(p)));
    d.Run(2);
    EXPECT_TRUE(chart::IsInPicture(p, chart::BoatPixel(p)));
}

TEST(ManOverboardOnASmallScreen, NothingThatWasOpenCoversTheBoatAndNothingTypedIsLost) {
    test::Driver d({800, 600});
    d.Start();
    Program& p = d.P();
    const std::pair<const char*, std::function<void()>> open[] = {
        {"the layer editor", [&] { d.Click(ctl::BarEditLayerSet); }},
        {"the dimmer", [&] { d.Do([&p] { helm::ToggleSwitch(p, common::Switch::Dimmer); }); }},
        {"the time offset", [&] { d.Do([&p] { panels::ShowLocalTimeOffset(p); }); }},
        {"the logbook",
         [&] {
             d.Do([&p] { tracks::ShowLogBook(p, {}); });
             d[ctl::RemarkText].SetText("Reefed");
         }},
        {"an entry for it",
         [&] {
             d.Do([&p] { tracks::OpenManualEntry(p); });
             d[ctl::ManualLogText].SetText("Kari steers");
         }},
        {"a new waypoint", [&] { d.Do([&p] { menu::DoCommand(p, menu::Command::NewWaypoint); }); }},
        {"the tutorial", [&] { d.Do([&p] { menu::DoCommand(p, menu::Command::Tutorial); }); }},
        {"the pictures", [&] { d.Do([&p] { panels::ShowPictureBrowser(p, true, true); }); }},
        {"the anchor's settings", [&] { d.Do([&p] { navigation::OpenAnchorSetup(p); }); }},
        {"the tools",
         [&] {
             d.MouseMove(d[ctl::ShowToolsTab].ScreenPlace().center());
             d.Click(ctl::ShowToolsTab);
         }},
        {"the boat's menu",
         [&] {
             const QPoint boat = chart::BoatPixel(p);
             d.Do([&] { menu::OpenPopupMenu(p, menu::MenuState::BoatPopup, boat - QPoint(20, 20)); });
         }},
        {"the icon menu",
         [&] {
             const QPoint boat = chart::BoatPixel(p);
             d.Do([&] { menu::ShowIconMenuAt(p, boat.x(), boat.y()); });
         }},
    };
    d.Do([&p] { tracks::StartRecording(p); });
    const auto press = [&] {
        d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        d.Run(2);
    };
    const auto seen = [&] { return p.ui.At(d.On(ctl::ChartPicture, chart::BoatPixel(p))); };
    for (const auto& [name, openIt] : open) {
        openIt();
        press();
        ASSERT_TRUE(p.marks.mobActive);
        EXPECT_EQ(seen(), &d[ctl::ChartPicture]) << name << ": " << (seen() ? seen()->Name().toStdString() : "");
        EXPECT_EQ(p.ui.At(d[ctl::MobCourse].ScreenPlace().center()), &d[ctl::MobCourse]) << name;
        press();
    }
    for (const char* typed : {"Reefed", "Kari steers"})
        EXPECT_EQ(std::ranges::count(p.tracks.logRecords, QString(typed), &tracks::LogbookRecord::Remark), 1) << typed;
}

TEST_F(ManOverboardSearch, GivesTheMouseHelpBackAtItsEnd) {
    const Control& help = d[ctl::FormMouseHelp::Window];
    if (!help.Visible()) d.Do([this] { helm::ToggleSwitch(p, common::Switch::MouseHelp); });
    PressAndConfirm();
    EXPECT_FALSE(help.Visible());
    PressAndConfirm();
    EXPECT_TRUE(help.Visible());
}

TEST_F(ManOverboardSearch, ShowsAsMuchBehindTheBoatAsAhead) {
    const auto fromMiddle = [this] { return (chart::BoatPixel(p) - chart::ChartCentre(p)).manhattanLength(); };
    p.chart.viewAheadOn = true;
    d.Do([this] { chart::FindBoat(p); });
    ASSERT_GT(fromMiddle(), 100);
    PressAndConfirm();
    EXPECT_LE(fromMiddle(), 3);
    d.Do([this] { chart::CentreOnBoat(p); });
    EXPECT_LE(fromMiddle(), 3);
}

TEST_F(ManOverboardSearch, ItsPanelLiesInsideASmallerWindow) {
    PressAndConfirm();
    d.Do([this] { p.ui.SetState(WindowState::Normal); });
    d.Run(1);
    EXPECT_LE(d[ctl::MobPanel].Bottom(), p.ui.Main().Height());
}

TEST_F(ManOverboardSearch, NeitherASecondPressNorAFailingDiskLosesTheRoute) {
    const files::FailingDisk disk("Routes");
    Press();
    PressAndConfirm();
    EXPECT_TRUE(p.marks.mobActive && p.tracks.recording);
    d.Run(2);
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_EQ(d[ctl::MessageText].Caption(), "Could not save: MOB_2026_06_15_1, Saved_Route");
    PressAndConfirm();
    EXPECT_TRUE(IsHomeRoute() && p.routes.needsSaving);
}

TEST_F(ManOverboardSearch, CallsTheCrewToTheHelmWhateverTheDiskIsDoing) {
    p.routes.autopilotOn = true;
    test::HeldDisk disk("");
    d.diskIsSlow = true;
    PressAndConfirm();
    EXPECT_TRUE(d.Question().contains("Take manual helm control"));
    d.Run(12);
    EXPECT_NE(p.routes.NextPlace(), home[2].Place());
    d.Answer(true);
    disk.Free();
    d.diskIsSlow = false;
    EXPECT_TRUE(routes::RouteStore("C:\\Routes\\").Holds("Saved_Route", home));
    PressAndConfirm();
    EXPECT_TRUE(IsHomeRoute() && p.routes.IsStoredAs("Saved_Route") && !p.routes.needsSaving);
}

TEST_F(ManOverboardSearch, KeepsAnUnsavedRouteBesideThatOfAnEarlierSearch) {
    const routes::RouteStore store("C:\\Routes\\");
    for (const char* file : {"Saved_Route", "Saved_Route 2"}) {
        home.pop_back();
        p.routes.Begin(home);
        PressAndConfirm();
        PressAndConfirm();
        EXPECT_TRUE(store.Holds(file, home)) << file;
    }
    EXPECT_FALSE(store.Holds("Saved_Route", home));
}

TEST_F(ManOverboardSearch, NoMenuLeadsTheRouteAwayFromThePerson) {
    using enum menu::MenuState;
    const Position fell = RecordPoints(100);
    PressAndConfirm();
    const std::pair<menu::MenuState, const char*> buttons[] = {{Route, "New Route"},
                                                               {Route, "Find Routes"},
                                                               {Route, "Edit Route"},
                                                               {Route, "Cancel Route"},
                                                               {MarkPopup, "GoTo WP"}};
    for (const auto& [menu, caption] : buttons) {
        p.marks.currentMark = 1;
        test::PressInMenu(d, menu, caption);
        EXPECT_TRUE(d.Question().contains("during a M.O.B. search")) << caption;
        d.Answer(true);
        EXPECT_EQ(p.routes.NextPlace(), fell);
    }
}

TEST_F(ManOverboardSearch, AQuestionLeftOpenAtTheAlarmCannotTakeThePersonAway) {
    const auto goTo = [this] { d.Do([this] { routes::GoToPoint(p, {700, 300}); }); };
    const auto activate = [this] {
        d.Do([this] { menu::DoCommand(p, menu::Command::FindRoutes); });
        d.ClickRow(ctl::RouteList, 0);
        d.Click(ctl::ActivateRouteButton);
    };
    const auto makeOfBearings = [this] {
        p.instruments.bearingPoints[1] = home[1].Place();
        p.instruments.lastBearingPoint = 1;
        d.Press(ctl::CreateRouteEntry);
    };
    const std::pair<const char*, std::function<void()>> questions[] = {
        {"Create\nnew route?", [this] { test::PressInMenu(d, menu::MenuState::Route, "New Route"); }},
        {"Do you want to activate", activate},
        {"from this bearing line?", makeOfBearings},
        {"stop navigating in route", [this] { test::PressInMenu(d, menu::MenuState::Route, "Cancel Route"); }},
        {"course information to the autopilot?", [this] { d.Do([this] { routes::StartAutopilot(p); }); }},
        {"create a direct route", goTo},
        {"steering data to the autopilot?", [&] { goTo(), d.Answer(true); }}};
    for (const auto& [title, ask] : questions) {
        ask();
        PressAndConfirm();
        EXPECT_TRUE(d.Question().contains(title)) << d.Question().toStdString();
        const Position person = p.routes.NextPlace();
        for (; d.QuestionOpen(); d.Answer(true)) EXPECT_EQ(p.routes.pointCount, 1) << d.Question().toStdString();
        EXPECT_EQ(p.routes.pointCount, 1);
        EXPECT_EQ(p.routes.NextPlace(), person);
        PressAndConfirm();  // the search ends
    }
}

TEST_F(ManOverboardSearch, AMergeAskedForBeforeTheAlarmDoesNotBegin) {
    d.Do([this] { menu::DoCommand(p, menu::Command::FindRoutes); });
    d.Click(ctl::MergeRoutesButton);
    PressAndConfirm();
    ASSERT_TRUE(d.Question().contains("merge two routes?"));
    d.Answer(true);
    EXPECT_FALSE(d[ctl::MergeRoutesFrame].Visible());
}

TEST_F(ManOverboardSearch, EndsRouteMode) {
    d.Do([this] { menu::DoCommand(p, menu::Command::EditRoute); });
    PressAndConfirm();
    EXPECT_FALSE(p.routes.routeMode || d[ctl::ModePanel].Visible());
    EXPECT_TRUE(d[ctl::LeftCornerHotSpot].Visible());
    PressAndConfirm();
    EXPECT_TRUE(IsHomeRoute());
}

TEST_F(ManOverboardSearch, ThePositionOutlastsARestartOfTheTrack) {
    const Position fell = RecordPoints(100);
    PressAndConfirm();
    p.tracks.startMinute -= std::chrono::hours(24);
    d.Run(35);
    ASSERT_LT(p.tracks.pointCount, 10);
    EXPECT_EQ(p.routes.PlaceOf(1), fell);
}

TEST_F(ManOverboardSearch, ALateAlarmFindsThePlaceOfTheFallWithoutARecordedTrack) {
    const auto delayBy5Minutes = [this] {
        for (int press = 0; press < 5; ++press) d.Do([this] { d[ctl::MobDelayPlus].SendMouseUp(); });
        return d[ctl::MobDelayText].Caption();
    };
    p.routes.Clear();  // she sails straight on
    d.Run(60);
    const Position fell = p.navigation.Boat();
    d.Run(5 * 60);
    const Position alarm = p.navigation.Boat();
    ASSERT_GT(common::MilesBetween(fell, alarm), 0.5);
    PressAndConfirm();
    EXPECT_LT(common::MilesBetween(p.routes.NextPlace(), alarm), 0.01);
    EXPECT_EQ(delayBy5Minutes(), "5 min.");
    EXPECT_LT(common::MilesBetween(p.routes.NextPlace(), fell), 0.04);  // a point every 10 seconds
    d.Do([this] { d[ctl::MobDriftSpeed].SetValue(60); });               // 6 knots
    d.Run(1);
    EXPECT_NEAR(common::MilesBetween(p.routes.NextPlace(), fell), 0.5, 0.04) << "she has drifted since the fall";
    PressAndConfirm();
    PressAndConfirm();
    EXPECT_EQ(delayBy5Minutes(), "5 min.") << "the first search has forgotten nothing";
    PressAndConfirm();

    const auto placeByHand = [this] {
        d.MouseMove({300, 200});
        d.Key({.code = 'P', .shift = true});
        d.Answer(true);
    };
    const auto sleep = [this] { d.Time().Advance(std::chrono::minutes(20)); };  // the PC
    for (const auto& [what, breakOff] : {std::pair("by hand", std::function(placeByHand)), {"asleep", sleep}}) {
        breakOff();
        d.Run(130);
        PressAndConfirm();
        EXPECT_EQ(delayBy5Minutes(), "2 min.") << what;
        PressAndConfirm();
    }
    p.tracks.pointIntervalSeconds = 1;  // half an hour has as many points as now three minutes
    d.Run(200);
    PressAndConfirm();
    EXPECT_GT(p.marks.mobAlarmPoint, 200) << "the recorded track goes further back";
}

TEST_F(ManOverboardSearch, ThePersonDriftsOnBehindAQuestion) {
    const Position fell = RecordPoints(100);
    PressAndConfirm();
    d.ClickAt(d.On(ctl::ChartPicture, {300, 200}), MouseButton::Right);
    d.Click(ctl::FormIconMenu::NewMark);
    ASSERT_TRUE(d.Question().contains("create a waypoint here?"));
    d.Do([this] {
        d[ctl::MobDriftSpeed].SetValue(30);  // 3 knots
        d[ctl::MobDriftDirection].SetValue(90);
    });
    d.Run(12 * 60);
    EXPECT_NEAR(common::MilesBetween(p.routes.NextPlace(), fell), 0.6, 0.01);
    EXPECT_EQ(d[ctl::MobDistance].Caption(), p.navigation.mobDistanceText);
}

TEST_F(ManOverboardSearch, TheDriftSaysThatItIsTrueWhileCoursesAreMagnetic) {
    PressAndConfirm();
    d.Do([this] { d[ctl::MobDriftDirection].SetValue(90); });
    EXPECT_EQ(d[ctl::MobDriftDirectionText].Caption(), "90º");
    p.settings.bearingsAreMagnetic = true;
    d.Run(1);
    EXPECT_EQ(d[ctl::MobDriftDirectionText].Caption(), "090º T");
}

TEST(ManOverboardSearchAtSea, TheTutorialMakesWayUntilTheEndButNotInThePracticeThatItTeaches) {
    constexpr int kGpsPort = 1;
    for (const bool atSea : {false, true}) {
        test::Driver d({800, 600});
        d.serial[kGpsPort].repeated = test::Sentence("GPRMC,120000,A,6024.000,N,00515.000,E,6.0,0.0,150626,,");
        atSea ? d.StartOnGps(kGpsPort) : d.Start();
        d.Do([&] { menu::DoCommand(d.P(), menu::Command::Tutorial); });
        const Control& tutorial = d[ctl::TutorialPanel];
        ASSERT_TRUE(tutorial.Visible());
        for (const bool searching : {true, false}) {
            d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
            d.Answer(true);
            ASSERT_EQ(d.P().marks.mobActive, searching);
            EXPECT_EQ(tutorial.Visible(), !searching || !atSea);
            EXPECT_EQ(d[ctl::ChartPicture].Width(),
                      d[tutorial.Visible() ? ctl::TutorialPanel : ctl::DataBoxColumn].Left());
        }
    }
}

TEST(ManOverboardSearchAtSea, ABoatThatHasLostItsGpsStaysInDeadReckoningUntilItIsBack) {
    constexpr int kGpsPort = 1;
    const QByteArray fix = test::Sentence("GPRMC,120000,A,6024.000,N,00515.000,E,6.0,0.0,150626,,");
    test::Driver d;
    const navigation::State& boat = d.P().navigation;
    d.serial[kGpsPort].repeated = fix;
    d.StartOnGps(kGpsPort);
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([&] { return boat.Reckons(); }));
    for (const bool searching : {true, false}) {
        d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
        EXPECT_FALSE(d.Question().contains("test"));
        d.Answer(true);
        ASSERT_EQ(d.P().marks.mobActive, searching);
        EXPECT_FALSE(d[ctl::MobSimulatorHint].Visible());
        EXPECT_TRUE(boat.Reckons() && boat.lookingForGps && !boat.Simulates());
    }
    d.serial[kGpsPort].repeated = fix;
    EXPECT_TRUE(d.RunUntil([&] { return boat.InGpsMode(); }, 3));
}

}  // namespace
}  // namespace zarvo::marks
