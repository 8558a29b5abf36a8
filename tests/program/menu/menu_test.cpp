#include "program/menu/menu.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QWindow>

#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/helm/helm.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/panel/menu_panel.h"
#include "program/routes/routes.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"

namespace zarvo::menu {
namespace {

struct Menus : test::ProgramTest {
    Menus() { d.Start(); }

    void Press(MenuState menu, const char* caption) { test::PressInMenu(d, menu, caption); }
    void ReachRightEdge() {
        d.MouseMove({d.P().screen.size.width() - 25, 180});
        d.Run(1);
        ASSERT_TRUE(d[ctl::MenuPanel].Visible());
    }
    void MakeRoute(int points) {
        routes::RoutePoints route;
        for (int n = 1; n <= points; ++n)
            route.push_back(routes::PointAt({p.navigation.boatLon + 5'000 * n, p.navigation.boatLat}));
        p.routes.Replace(route);
        p.routes.routeName.clear();
    }
    void AddMark(const QString& name) {
        marks::MarkRecord mark;
        mark.Lon = p.navigation.boatLon;
        mark.Lat = p.navigation.boatLat + 5'000;
        mark.Name = name;
        marks::StoreNewMark(p, mark);
        p.marks.currentMark = p.marks.Count();
    }
    void GiveName(const QString& name) {
        d[ctl::FormInputBox::InputText].SetText(name);
        d.Click(ctl::FormInputBox::OkButton);
    }

    Program& p = d.P();
};

TEST_F(Menus, TheMenuComesAtTheEdgeAlsoWhenASpeedHasBeenTypedWithoutEnter) {
    MakeRoute(3);
    d.Do([this] { routes::ShowRouteTable(p, true, 5); });
    d.Click(ctl::RouteTableSpeed);
    d.Type("7");
    ReachRightEdge();
}

TEST_F(Menus, TheLogMenuOffersToStopOnceTheRecordingRuns) {
    ReachRightEdge();
    d.Do([this] { p.menu.menuState = MenuState::Log, BuildMenu(p); });
    Press(MenuState::Log, "Track / Log");
    d.Key('Y');
    ASSERT_TRUE(p.tracks.recording);
    EXPECT_EQ(Caption(ctl::MenuButton1), "&Stop Track / Log");
}

TEST_F(Menus, ACommandThatClosesTheMenuLeavesTheDataBoxesFree) {
    p.common.showMousePanel = true;
    for (const MenuState menu : {MenuState::Ais, MenuState::Autopilot}) {
        ReachRightEdge();
        d.Do([&] { p.menu.menuState = menu, BuildMenu(p); });
        const auto buttons = p.ui.Elements(ctl::MenuButtons);
        const auto settings =
            std::ranges::find_if(buttons, [](Control* button) { return button->Caption() == "Se&ttings"; });
        ASSERT_NE(settings, buttons.end());
        d.Click((*settings)->Id());
        EXPECT_FALSE(d[ctl::CursorPositionPanel].Visible());
        d.Press(ctl::CloseSettingsButton);
        for (const ControlId value : {ctl::DataBoxValue3, ctl::DataBoxValue4, ctl::DataBoxValue5}) {
            d.Click(value, MouseButton::Right);
            d.Answer(false);
        }
    }
}

TEST_F(Menus, TheLogbookLeavesTheDataBoxesFreeUntilItCloses) {
    p.common.showMousePanel = true;
    Press(MenuState::Log, "Track / Log");
    d.Key('Y');
    for (const int x : {600, 603}) d.MouseMove({x, 300});
    ASSERT_TRUE(d[ctl::CursorPositionPanel].Visible());
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::ShowLogbookLabel);
    d.Run(1);
    ASSERT_TRUE(d[ctl::LogbookPanel].Visible());
    EXPECT_FALSE(d[ctl::CursorPositionPanel].Visible());
    d.Click(ctl::HideLogbookButton);
    for (const int x : {600, 603}) d.MouseMove({x, 300});
    EXPECT_TRUE(d[ctl::CursorPositionPanel].Visible());
}

TEST_F(Menus, APrintedChartHasItsScaleAndItsNorth) {
    p.navigation.simulatedSpeed = p.navigation.boatSog = 0;
    d.Do([this] { p.upstairs.ToggleSwitch(p, common::Switch::CourseUp); });
    d.Run(1);
    Press(MenuState::Chart, "Print Chart");
    d.Answer(true);
    ASSERT_EQ(d.recorded.prints.size(), 1u);
    const QImage printed = d.recorded.prints[0].at(0).pictures.at(0).image;
    const QPoint corner = d[ctl::ChartPicture].ScreenPlace().topLeft();
    for (const ControlId indicator : {ctl::NorthIndicator, ctl::RangeBar}) {
        const QRect place = d[indicator].ScreenPlace().adjusted(1, 0, 0, 0);  // the next panel lies on its edge
        EXPECT_EQ(printed.copy(place.translated(-corner)), p.ui.Grab(place));
    }
    const QRect range = d[ctl::RangeTextFrame].ScreenPlace().translated(-corner);
    EXPECT_NE(printed.copy(range), chart::ChartCanvas(p).Image().copy(range));
}

TEST_F(Menus, InSearchAndRescueModeTheButtonsCloseUp) {
    p.shell.searchAndRescueOn = true;
    ReachRightEdge();
    EXPECT_EQ(d[ctl::MenuPanel].Top(), 188);
    EXPECT_EQ(d[ctl::MenuPanel].Height(), 238);
    d.ClickAt(d.On(ctl::MenuPanel, {70, 34 * 4 + 15}));
    EXPECT_TRUE(d[ctl::SettingsPanel].Visible());
}

TEST_F(Menus, TheIconMenuStaysOnTheScreenInTheCorners) {
    for (const QPoint corner : {QPoint(5, 25), QPoint(5, d[ctl::ChartPicture].Height() - 5)}) {
        d.Do([&] { ShowIconMenuAt(p, corner.x(), corner.y()); });
        EXPECT_TRUE(p.ui.Main().ScreenPlace().contains(d[ctl::FormIconMenu::Window].ScreenPlace()));
    }
}

TEST_F(Menus, APopUpAtTheRightEdgeIsWholeAndKeepsTheMainMenuAway) {
    const QPoint at(p.screen.size.width() - 60, 300);
    d.Do([&] {
        helm::ToggleSwitch(p, common::Switch::FullChart);
        p.routes.Move(3, chart::PixelToPosition(p, at));
        chart::RedrawInFull(p);
    });
    d.ClickAt(d.On(ctl::ChartPicture, at));
    d.MouseMove(d.On(ctl::FormFloatMenu::MenuButton1, {130, 15}));
    d.Run(1);
    EXPECT_TRUE(p.ui.Main().ScreenPlace().contains(d[ctl::FormFloatMenu::Window].ScreenPlace()));
    EXPECT_FALSE(d[ctl::MenuPanel].Visible());
}

TEST_F(Menus, OnTheFullChartAPanelAtTheRightEdgeKeepsItsButtons) {
    d.Do([&] {
        helm::ToggleSwitch(p, common::Switch::FullChart);
        DoCommand(p, Command::Tutorial);
    });
    d.MouseMove(d[ctl::CloseTutorialButton].ScreenPlace().center());
    d.Run(1);
    d.Click(ctl::CloseTutorialButton);
    EXPECT_FALSE(d[ctl::TutorialPanel].Visible());

    p.common.showMousePanel = true;
    for (const int x : {600, 610}) d.MouseMove({x, 300});
    d.MouseMove(d[ctl::CursorDistance].ScreenPlace().bottomRight());
    d.Run(1);
    EXPECT_TRUE(d[ctl::MenuPanel].Visible()) << "the cursor's panel has none";
}

TEST_F(Menus, LettersAndBackspaceWorkTheMenuWithoutTheMouse) {
    ReachRightEdge();
    d.MouseMove(d.On(ctl::MenuButton2, {60, 15}));
    EXPECT_EQ(d[ctl::MenuHelpLine].Caption(), "Open Waypoint Menu");
    d.Key('R');
    EXPECT_EQ(d[ctl::MenuTitle].Caption(), "Route Menu");
    d.Key(key::kBackspace);
    d.Key({.code = 'C', .alt = true});
    EXPECT_EQ(p.menu.menuState, MenuState::Chart);
    d.Key('A');
    EXPECT_TRUE(d[ctl::AnchorSetupPanel].Visible());

    d.Key(key::kEscape);
    ReachRightEdge();
    d.MouseMove(d.On(ctl::MenuButton2, {60, 15}));
    for (int menuThenEntry = 0; menuThenEntry < 2; ++menuThenEntry) d.Key('R');
    ASSERT_TRUE(d.QuestionOpen());
    EXPECT_EQ(d[ctl::MenuHelpLine].Caption(), "Reverse the route points in the active route.");
}

TEST_F(Menus, ACommandOfTheTopStripLeavesNeitherAWrongMenuNorAnEmptyColumn) {
    const auto openRouteMenu = [this] {
        ReachRightEdge();
        d.MouseMove(d.On(ctl::MenuButton2, {60, 15}));
        d.Key('R');
    };
    openRouteMenu();
    d.Click(ctl::MoveBoatLabel);
    d.Answer(false);
    EXPECT_TRUE(d[ctl::DataBoxSetFrame].Visible());
    openRouteMenu();
    d.Click(ctl::GpsCheckLabel);
    d.Answer(true);
    EXPECT_EQ(p.menu.menuState, MenuState::Route);
}

TEST_F(Menus, NoButtonDoesHarmWhenWhatItWorksOnIsGone) {
    using enum MenuState;
    for (MenuState menu :
         {Chart, Waypoint, Route, Log, Autopilot, Ais, Help, RoutePointPopup, MarkPopup, Picture, BoatPopup}) {
        for (int index = 0; index < int(MenuFor(menu, GatherFacts(p)).buttons.size()); ++index) {
            SCOPED_TRACE(testing::Message() << "menu " << int(menu) << ", index " << index);
            p.routes.Replace({});
            p.routes.selectedPoint = 7;
            p.marks.currentMark = 99;
            p.tracks.showOldTrack = true;
            d.Do([&] { PressButton(p, menu, index); });
            for (int asked = 0; asked < 3 && d.QuestionOpen(); ++asked) d.Answer(true);
            if (d[ctl::FormLocalTimeOffset::Window].Visible())
                d.Do([this] { d[ctl::FormLocalTimeOffset::Window].Unload(); });
            d.Do([this] { helm::EscapeAll(p); });
            ASSERT_FALSE(d.Ended() || d.QuestionOpen() || common::IsPopupShown(p));
            ASSERT_TRUE(p.displayTimer.Running());
            ASSERT_EQ(p.marks.Count(), 1);
        }
    }
}

TEST_F(Menus, GoToARoutePointRestartsTheRouteAtTheBoat) {
    p.navigation.simulatedSpeed = p.navigation.boatSog = 0;
    p.navigation.SetBoat({10'500'000, 59'000'000});
    MakeRoute(5);
    p.routes.selectedPoint = 3;
    Press(MenuState::RoutePointPopup, "Go to RP");
    d.Answer(true);
    d.Answer(true);
    GiveName("Trip");
    EXPECT_EQ(p.routes.nextPoint, 2);
    EXPECT_EQ(d.base.Read("Routes/Trip.rou").size(), 740);
    EXPECT_EQ(d.base.Read("Routes/Trip.rou").mid(33, 8).toHex(), "a037a000c0448403");
}

TEST_F(Menus, AFullRouteHasNoRoomForANewStart) {
    MakeRoute(p.routes.pointLimit);
    p.routes.selectedPoint = 1;
    Press(MenuState::RoutePointPopup, "Go to RP");
    EXPECT_TRUE(Asks("The route is full."));
    d.Answer(true);
    EXPECT_EQ(p.routes.pointCount, routes::kStartPointLimit);
}

TEST_F(Menus, AFailedExportOfAMarkIsTold) {
    AddMark("Buoy");
    const files::FailingDisk disk("GpxWaypoints");
    Press(MenuState::MarkPopup, "Convert to GPX");
    d.Answer(true);
    EXPECT_TRUE(Asks("Could not save") && Asks("Buoy"));
}

TEST_F(Menus, ATypedNameIsCheckedAndReplacesNoRouteUnasked) {
    d.base.Write("Routes/Bergen.rou", "old");
    MakeRoute(2);
    Press(MenuState::Route, "Save Route as");
    const std::pair<const char*, const char*> refusals[] = {
        {"a?b:c", "The character ' : ' is not allowed. Please correct the name."},
        {"../x", "The character ' / ' is not allowed. Please correct the name."},
        {"  ", "The name field is empty. Try again."}};
    for (const auto& [name, prompt] : refusals) {
        GiveName(name);
        EXPECT_EQ(d[ctl::FormInputBox::InputPrompt].Caption(), prompt);
        EXPECT_EQ(d[ctl::FormInputBox::InputText].Text(), QString(name).trimmed());
    }
    for (const bool yes : {false, true}) {
        GiveName("bergen ");
        EXPECT_TRUE(Asks("Replace the route 'bergen'?"));
        d.Answer(yes);
        EXPECT_EQ(d[ctl::FormInputBox::Window].Visible(), !yes);
        EXPECT_EQ(common::IsTyping(p), !yes);
        EXPECT_EQ(d.base.Read("Routes/Bergen.rou").size(), yes ? 370 : 3);
    }
    Press(MenuState::Route, "Save Route as");
    d.Click(ctl::FormInputBox::OkButton);
    EXPECT_FALSE(d.QuestionOpen());
}

TEST_F(Menus, ThePopUpActsOnTheClickedMarkNotItsNeighbour) {
    AddMark("First");
    AddMark("Second");
    d.Do([this] { OpenPopupMenu(p, MenuState::MarkPopup, {300, 300}); });
    d.MouseMove(d.On(ctl::FormFloatMenu::MenuButton2, {20, 10}));
    d.Key('D');
    EXPECT_TRUE(Asks("Do you want to delete 'Second'?"));
    d.Answer(true);
    EXPECT_TRUE(files::Exists("WpMarks/First.mxx") && !files::Exists("WpMarks/Second.mxx"));
}

TEST_F(Menus, TheBoatsPopUpEndsNoAnchorWatchWhenTheChartMenuHasOpenedBesideIt) {
    d.Press(ctl::AnchorStartButton);
    d.ClickAt(d.On(ctl::ChartPicture, chart::PositionToPixel(p, p.navigation.Boat())));
    ASSERT_TRUE(d[ctl::FormFloatMenu::Window].Visible());
    ASSERT_EQ(d[ctl::FormFloatMenu::MenuButton2].Caption(), "Colors/Lines");
    d.Key({.code = 'M', .shift = true});
    d.Press(ctl::MenuButton1);
    ASSERT_EQ(p.menu.menuState, MenuState::Chart);
    d.Press(ctl::FormFloatMenu::MenuButton2);
    EXPECT_TRUE(p.navigation.anchorWatchOn);
    EXPECT_TRUE(d[ctl::SettingsPanel].Visible());
}

TEST_F(Menus, ThePopUpsOnTheChartSettleAnOpenMarkFirst) {
    AddMark("Buoy");
    const int buoy = p.marks.currentMark;
    d.Do([this] { marks::NewMarkAt(p, p.navigation.Boat()); });
    p.marks.currentMark = buoy;
    Press(MenuState::MarkPopup, "Edit WP");
    EXPECT_TRUE(Asks("The waypoint is not saved yet."));
    d.Answer(true);
    EXPECT_EQ(d[ctl::MarkName].Text(), "Buoy");
    d.Click(ctl::MarkCancelButton);

    d.Do([this] { marks::NewMarkAt(p, p.navigation.Boat()); });
    d.ClickAt(d.On(ctl::ChartPicture, {300, 200}), MouseButton::Right);
    d.Click(ctl::FormIconMenu::NewMark);
    EXPECT_TRUE(Asks("The waypoint is not saved yet."));
    d.Answer(true);
    EXPECT_TRUE(Asks("create a waypoint here?"));
    d.Answer(false);

    for (const char* button : {"Drop a WP", "Colors/Lines"}) {
        const bool drops = button == QString("Drop a WP");
        d.Do([this] { marks::NewMarkAt(p, p.navigation.Boat()); });
        const int marks = p.marks.Count();
        Press(MenuState::BoatPopup, button);
        EXPECT_TRUE(Asks("The waypoint is not saved yet."));
        d.Answer(true);
        if (drops) {
            EXPECT_TRUE(Asks("create a Waypoint at boat position?"));
            d.Answer(true);
            EXPECT_EQ(p.marks.Count(), marks + 1);
            d.Click(ctl::MarkCancelButton);
        }
        EXPECT_EQ(p.marks.Count(), marks);
        EXPECT_EQ(d[ctl::SettingsPanel].Visible(), !drops);
        EXPECT_FALSE(d[ctl::MarkEditor].Visible());
    }
}

TEST_F(Menus, ThePopUpGreysWhatCannotBeUsed) {
    p.navigation.windReceived = false;
    for (const bool simulated : {true, false}) {
        if (!simulated) p.navigation.RunOnDeadReckoning();
        d.Do([this] { OpenPopupMenu(p, MenuState::BoatPopup, {300, 300}); });
        EXPECT_EQ(d[ctl::FormFloatMenu::MenuButton4].Enabled(), simulated) << "the simulator makes wind";
    }
}

TEST_F(Menus, AGoToCannotBeStoppedUnderTheAutopilot) {
    AddMark("Buoy");
    Press(MenuState::MarkPopup, "GoTo");
    d.Answer(true);
    while (d.QuestionOpen()) d.Answer(false);
    p.routes.autopilotOn = true;
    Press(MenuState::MarkPopup, "GoTo");
    EXPECT_TRUE(Asks("You need to stop autopilot communicating before cancelling the route."));
    d.Answer(true);
    EXPECT_EQ(p.routes.pointCount, 2);

    p.routes.autopilotOn = false;
    Press(MenuState::MarkPopup, "GoTo");
    d.Answer(true);
    EXPECT_EQ(p.routes.pointCount, 0);
}

TEST_F(Menus, AMarkIsDroppedExactlyAtTheBoat) {
    const Position boat = p.navigation.Boat();
    Press(MenuState::BoatPopup, "Drop a WP");
    d.Run(5);
    d.Answer(true);
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(p.marks.markRecords.back().Place(), boat);
}

TEST_F(Menus, TheAisSimulatorAsksBeforeItDropsAnUnsavedRoute) {
    MakeRoute(2);
    p.routes.needsSaving = true;
    for (const bool yes : {false, true}) {
        d.Do([this] { DoCommand(p, Command::AisSimulator); });
        EXPECT_TRUE(Asks("Start simulator?"));
        d.Answer(yes);
        EXPECT_EQ(p.ais.demoFeedOn, yes);
        EXPECT_EQ(p.routes.pointCount, yes ? 5 : 2);
    }
}

// The desktop reports each move of the pointer a little later, as if the mouse had made it.
TEST(MenuPointer, ComesToRestWhenTwoOfItsMovesAreUnderWay) {
    constexpr int kMostMoves = 20;
    test::Driver d({1024, 768}, test::PointerMoves::Granted);
    d.Start();
    d.Key({.code = 'M', .shift = true});
    d.Run(1);
    ASSERT_TRUE(d[ctl::MenuPanel].Visible()) << "a move on the way into the menu has closed it";
    int moves = 0;
    d.P().ui.OnHover([&](Control&) {
        if (++moves == kMostMoves) d[ctl::MenuPanel].Hide();  // or the test would never end
    });
    d.Do([&d] {
        for (const int button : {3, 5}) d[ctl::MenuButtons[button]].SetFocus();
    });
    d.Run(1);
    EXPECT_LT(moves, kMostMoves);
    EXPECT_EQ(d.P().ui.Focus(), &d[ctl::MenuButtons[5]]);
}

TEST(MenuPointer, ABouncingButtonChoosesNothingInTheMenuThatOpens) {
    constexpr quint64 kBounce = 50, kPause = 2000;  // milliseconds
    test::Driver d({1024, 768}, test::PointerMoves::Granted);
    d.Start();
    quint64 now = 1;
    const auto click = [&](quint64 after) {
        now += after;
        for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
            d.Do([&] {
                const QPoint at = d.P().pointer.Position();
                QWindow* window = QGuiApplication::topLevelWindows().at(0);
                QMouseEvent event(type, at, window->mapToGlobal(at), Qt::LeftButton, Qt::LeftButton, {});
                event.setTimestamp(now);
                QGuiApplication::sendEvent(window, &event);
            });
        }
    };
    for (const ControlId entry : {ctl::MenuButton1, ctl::MenuButton4, ctl::MenuButton5, ctl::MenuButton6}) {
        d.Key(key::kEscape);
        d.Do([&] { OpenMainMenu(d.P()); });
        d.MouseMove(d[entry].ScreenPlace().center());
        click(kPause);
        const QString menu = d[ctl::MenuTitle].Caption();
        ASSERT_NE(menu, "Main Menu");
        click(kBounce);
        EXPECT_TRUE(d[ctl::MenuPanel].Visible() && !d.QuestionOpen()) << menu.toStdString();
        click(kPause);
        const QString question = d.Question();
        EXPECT_TRUE(!d[ctl::MenuPanel].Visible() || !question.isEmpty()) << menu.toStdString();
        click(kBounce);
        EXPECT_EQ(d.Question(), question) << "answered unread";
    }
}

}  // namespace
}  // namespace zarvo::menu
