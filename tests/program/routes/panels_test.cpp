#include "program/menu/menu.h"
#include "program/tracks/tracks.h"
#include "tests/driver/menus.h"
#include "tests/program/routes/aboard.h"

namespace zarvo::routes {
namespace {

TEST_F(Aboard, TheTablePagesThroughALongRouteAndPrintsItWhole) {
    d.P().displayTimer.SetGate(false);
    Activate("Long", Northwards(100), 1);
    const auto cells = [this](ControlId column) { return d[column].Caption().split('\n', Qt::SkipEmptyParts); };
    for (int opening = 0; opening < 2; ++opening) {  // the second starts afresh, though a page is pending
        d.Do([this] { ShowRouteTable(d.P(), false, 6); });
    }
    QStringList numbers = cells(ctl::RouteColumnNumber);
    while (Caption(ctl::RouteNextOrExitButton) == "NEXT") {
        d.Click(ctl::RouteSpeedDownButton);  // it counts from the next calculation on
        EXPECT_LE(d[ctl::RouteTable].Bottom(), d[ctl::MobCornerLabel].ScreenPlace().top());
        d.Click(ctl::RouteNextOrExitButton);
        numbers += cells(ctl::RouteColumnNumber);
    }
    ASSERT_EQ(numbers.size(), 100);
    EXPECT_EQ(numbers.front() + numbers.back(), "1100");
    EXPECT_EQ(cells(ctl::RouteColumnTotalHours).back() + cells(ctl::RouteColumnTotalMinutes).back(), "9:54");

    d.Click(ctl::RouteSpeedUpButton, MouseButton::Right);
    d.Click(ctl::PrintRouteButton);
    EXPECT_THAT(Question(), HasSubstr("boat speed 6.1 knots?"));
    d.Answer(true);
    d.Answer(true);
    ASSERT_EQ(d.recorded.prints.size(), 1u);
    EXPECT_EQ(d.recorded.prints[0].size(), 3u);

    d.recorded.printerWorks = false;
    d.Do([this] { ShowRouteTable(d.P(), false, 6); });
    d.Click(ctl::PrintRouteButton);
    d.Answer(true);
    d.Answer(true);
    EXPECT_THAT(Question(), HasSubstr("Could not save\nPrint_1.pdf"));
}

TEST_F(Aboard, TheWidestNameLeavesTheOthersOfTheTableInTheirRows) {
    const auto firstRows = [this](const QString& lastName) {
        RoutePoints route = Northwards(20);
        route[9].Name = "Here";
        route.back().Name = lastName;
        Activate("Named", route, 1);
        d.Do([this] { ShowRouteTable(d.P(), false, 6); });
        QRect rows = d[ctl::RouteColumnName].ScreenPlace();
        rows.setHeight(rows.height() * 3 / 4);
        return d.P().ui.Grab(rows);
    };
    EXPECT_EQ(firstRows(QString(20, 'W')), firstRows("A"));
}

TEST_F(Aboard, TheTableHasTheNameUnderWhichItsRouteWasSavedLast) {
    Activate("Long", Northwards(5), 1);
    d.Do([this] { ShowRouteTable(d.P(), false, 6); });
    d.Do([this] { AskToSaveRoute(d.P()); });
    d[ctl::FormInputBox::InputText].SetText("Home");
    AcceptName();
    EXPECT_TRUE(d[ctl::RouteTable].Visible());
    EXPECT_EQ(Caption(ctl::RouteTableName), "Home");

    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
    d.ClickRow(ctl::RouteList, d[ctl::RouteList].Texts().indexOf("Home"));
    d.Click(ctl::RenameRouteButton);
    d.Type("Harbour");
    d.Key(key::kEnter);
    EXPECT_TRUE(d[ctl::RouteTable].Visible());
    EXPECT_EQ(Caption(ctl::RouteTableName), "Harbour");
}

TEST_F(Aboard, NoWordOfTheTopStripSticksOutBesideTheTable) {
    d.Do([this] { tracks::StartRecording(d.P()); });
    Activate("Long", Northwards(5), 1);
    d.Do([this] { ShowRouteTable(d.P(), false, 6); });
    EXPECT_FALSE(d[ctl::LogbookMenu].Visible());
    d.Click(ctl::CloseRouteTableButton);
    EXPECT_TRUE(d[ctl::LogbookMenu].Visible());
}

TEST_F(Aboard, NoTableStaysOpenBesideAChangedRoute) {
    const auto choose = [this](const char* button) { test::PressInMenu(d, menu::MenuState::RoutePointPopup, button); };
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"go-to", [this] { d.Do([this] { GoToPoint(d.P(), {700, 300}); }); }},
        {"go to this point", [&] { choose("Go to RP"); }},
        {"select as next", [&] { choose("next RP"); }},
        {"delete", [&] { choose("Delete RP"); }}};
    for (const auto& [what, change] : changes) {
        Activate("Long", Northwards(5), 2);
        Route().selectedPoint = 3;
        d.Do([this] { ShowRouteTable(d.P(), false, 6); });
        ASSERT_TRUE(d[ctl::RouteTable].Visible());
        change();
        d.Answer(true);
        EXPECT_FALSE(d[ctl::RouteTable].Visible()) << what;
        EXPECT_TRUE(d[ctl::ZoomButtonFrame].Visible()) << what;
        d.Key(key::kEscape);
    }
}

TEST_F(Aboard, ThePointInfoIsRecalculatedUntilThePointIsPassed) {
    d.P().displayTimer.SetGate(false);
    d.P().settings.distanceUnit = 5;
    d.P().navigation.SetBoat(At(59, 10));
    d.P().navigation.boatSog = 6;
    Activate("Long", Northwards(20), 2);
    Route().selectedPoint = 11;
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "dist/time");
    EXPECT_EQ(d[ctl::InfoPointDistance].Text() + ' ' + d[ctl::InfoPointTime].Text(), "6.0 N.m. 1:00");

    d.Click(ctl::InfoSpeedDownButton);
    d.Key(key::kEnter);
    d.Click(ctl::InfoSpeedUpButton);
    d.Click(ctl::InfoSpeedUpButton, MouseButton::Right);
    d.Click(ctl::InfoRecalculateButton);
    EXPECT_EQ(d[ctl::InfoSpeed].Text() + ' ' + d[ctl::InfoPointTime].Text(), "5.1 1:11");

    Route().SetNext(12);
    d.Click(ctl::InfoRecalculateButton);
    EXPECT_FALSE(d[ctl::RoutePointInfo].Visible());
}

TEST_F(Aboard, ThePointInfoGoesWithItsPointAndWithItsRoute) {
    for (const bool passed : {true, false}) {
        Activate("Long", Northwards(20), 2);
        Route().selectedPoint = 11;
        test::PressInMenu(d, menu::MenuState::RoutePointPopup, "dist/time");
        Route().selectedPoint = 12;  // another one's menu
        d.Run(2);
        EXPECT_EQ(d[ctl::InfoPointNumber].Text(), "11");
        d.Key({.code = 'Q', .shift = true});
        d[ctl::MarkName].SetFocus();
        if (passed)
            Route().SetNext(12);
        else
            d.Do([this] { ClearActiveRoute(d.P()); });
        d.Run(2);
        EXPECT_FALSE(d[ctl::RoutePointInfo].Visible());
        EXPECT_TRUE(d[ctl::MarkName].HasFocus()) << "somebody types a name";
    }
}

TEST_F(Aboard, ThePointInfoStaysWithItsPointWhenTheNumbersChange) {
    const std::tuple<const char*, std::function<void()>, std::string> changes[] = {
        {"a point before it is deleted", [this] { Route().Remove(5); }, "10"},
        {"one is put in", [this] { Route().Insert(5, PointAt(At(59.035, 10.1))); }, "12"},
        {"it is moved", [this] { Route().Move(11, At(59.1, 10.1)); }, "11"},
        {"the route is turned round at its end", [this] { Route().SailBack(); }, "10"},
        {"it is deleted itself", [this] { Route().Remove(11); }, ""},
        {"another route is as long", [this] { Route().Begin(std::vector(20, PointAt(At(58, 10))), 2); }, ""}};
    for (const auto& [what, change, number] : changes) {
        Activate("Long", Northwards(20), 2);
        Route().selectedPoint = 11;
        test::PressInMenu(d, menu::MenuState::RoutePointPopup, "dist/time");
        d.Do(change);
        d.Run(2);
        EXPECT_EQ(d[ctl::RoutePointInfo].Visible() ? d[ctl::InfoPointNumber].Text().toStdString() : "", number) << what;
    }
}

TEST_F(Aboard, EnterReckonsWithTheTypedSpeed) {
    const auto type3Knots = [this](ControlId box) {
        d.Click(box);
        for (const char* knots : {"7.5", "3"}) {
            d.Type(knots);
            d.Key(key::kEnter);
        }
    };
    d.P().displayTimer.SetGate(false);
    d.P().navigation.SetBoat(At(59, 10));
    Activate("Long", Northwards(11), 2);
    for (const bool fromBoat : {true, false}) {
        d.Do([=, this] { ShowRouteTable(d.P(), fromBoat, 6); });
        type3Knots(ctl::RouteTableSpeed);
        EXPECT_THAT(Caption(ctl::RouteColumnTotalHours), EndsWith("2:"));
        EXPECT_EQ(d[ctl::RouteColumnEta].Visible(), fromBoat);
    }
    d.Do([this] { DropRouteTable(d.P()); });

    Route().selectedPoint = 11;
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "dist/time");
    type3Knots(ctl::InfoSpeed);
    EXPECT_EQ(d[ctl::InfoPointTime].Text(), "2:00");
}

TEST_F(Aboard, ANameGoesToItsPointThoughTheSimulatorSailsTheRouteBackMeanwhile) {
    d.P().navigation.SetBoat(At(59.018, 10));
    Activate("Three", Northwards(3), 3);
    Route().selectedPoint = 1;
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Rename RP");
    ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 1; }, 300));
    EXPECT_FALSE(Route().needsSaving);
    d.Type("Hjem");
    d.Key(key::kEnter);
    EXPECT_EQ(Route().routePoints[3], PointAt(At(59, 10), "Hjem"));
}

TEST_F(Aboard, TheSpeedForBearingsCountsOnceItIsChosen) {
    const instruments::State& bearings = d.P().instruments;
    const float before = bearings.bearingSpeed;
    for (int step = 0; step < 20; ++step) d.Press(ctl::BearingSpeedMinus);
    EXPECT_EQ(Caption(ctl::BearingSpeed), " 1 kt");
    d.Press(ctl::BearingSpeedPlus);
    EXPECT_EQ(bearings.bearingSpeed, before);
    d.Press(ctl::UseSelectedSpeedButton);
    EXPECT_EQ(bearings.bearingSpeed, 1.5);
    EXPECT_FALSE(bearings.bearingUsesBoatSpeed);
}

}  // namespace
}  // namespace zarvo::routes
