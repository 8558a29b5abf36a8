#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "tests/driver/menus.h"
#include "tests/program/routes/aboard.h"

namespace zarvo::routes {
namespace {

// Route mode, on a saved route of three points.
class Editing : public Aboard {
protected:
    Editing() {
        d.P().displayTimer.SetGate(false);  // the simulated boat stays where it is
        RoutePoints points;
        for (const QPoint at : {QPoint(200, 200), QPoint(400, 200), QPoint(400, 500)}) {
            points.push_back(PointAt(chart::PixelToPosition(d.P(), at)));
        }
        Activate("Three", points, 2);
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::EditRoute); });
    }

    QPoint On(int x, int y) { return d.On(ctl::ChartPicture, {x, y}); }
    bool IsAt(int point, QPoint at) {
        return (chart::PositionToPixel(d.P(), Route().PlaceOf(point)) - at).manhattanLength() <= 2;
    }
};

TEST_F(Editing, AClickOnALegInsertsAPointThatIsOfferedForSaving) {
    const auto boatAt = [this](QPoint at) { d.P().navigation.SetBoat(chart::PixelToPosition(d.P(), at)); };
    boatAt({450, 200});
    d.ClickAt(On(400, 350));
    EXPECT_EQ(Route().nextPoint, 2) << "a later leg's point is not passed";
    boatAt({250, 200});
    d.ClickAt(On(300, 200));
    EXPECT_TRUE(IsAt(2, {300, 200}));
    EXPECT_EQ(Route().nextPoint, 2) << "the boat comes to it first";
    d.Drag(On(300, 200), On(220, 260));
    EXPECT_EQ(Route().nextPoint, 2) << "it is no longer new, so she goes where it is moved";
    d.Click(ctl::ModeConfirmButton);
    while (d.QuestionOpen()) d.Answer(true);
    AcceptName();
    EXPECT_EQ(d.base.Read("Routes/Three.rou").size(), 925);
    EXPECT_FALSE(Route().needsSaving);
}

TEST_F(Editing, ALegThatRunsStraightUpTheScreenTakesAPoint) {
    Route().TurnRound({.place = Route().PlaceOf(1)});
    d.ClickAt(On(402, 350));
    EXPECT_TRUE(IsAt(2, {402, 350}));
}

TEST_F(Editing, DraggingMovesAPointOrAppendsToTheLast) {
    d.Drag(On(400, 200), On(450, 150));
    d.Drag(On(400, 500), On(600, 550));
    ASSERT_EQ(Route().pointCount, 4);
    EXPECT_TRUE(IsAt(2, {450, 150}) && IsAt(3, {400, 500}) && IsAt(4, {600, 550}));
}

TEST_F(Editing, APointDroppedOnAMarkTakesItsPlaceAlsoOnceTheSimulatorHasTurnedRound) {
    const Position buoy = chart::PixelToPosition(d.P(), {600, 300}), last = Route().PlaceOf(3);
    d.Do([&] { marks::StoreNewMark(d.P(), {.Lon = buoy.lon, .Lat = buoy.lat, .Name = "Buoy"}); });
    d.Drag(On(200, 200), On(600, 300));
    Route().SetNext(3);
    d.P().navigation.SetBoat(last);
    d.P().displayTimer.SetGate(true);
    d.P().displayTimer.Start();
    ASSERT_TRUE(d.RunUntil([this] { return Route().turnedRound; }));
    d.Answer(true);
    EXPECT_EQ(Route().PlaceOf(1), last);
    EXPECT_EQ(Route().routePoints[3].Name, "Buoy");
}

TEST_F(Editing, KeysPickUpMoveAndDelete) {
    d.MouseMove(On(400, 200));
    d.Key(key::kEnter);
    d.Key(key::kRight);
    d.Key({.code = key::kDown, .shift = true});
    d.Key(key::kEnter);
    EXPECT_TRUE(IsAt(2, {410, 201}));

    d.Key(key::kBackspace);
    EXPECT_THAT(Question(), StartsWith("Do you want to delete route point no.2?"));
    d.Answer(true);
    EXPECT_EQ(Route().pointCount, 2);
    EXPECT_TRUE(IsAt(Route().nextPoint, {400, 500}));
}

TEST_F(Editing, ARightClickLeavesTheCarriedPointInHandUnlessItDeletesThatOne) {
    const auto remove = [this](QPoint at) {
        d.ClickAt(at, MouseButton::Right);
        d.Answer(true);
    };
    d.MouseMove(On(400, 350));
    d.Key(key::kEnter);
    remove(On(200, 200));
    d.MouseMove(On(500, 300));
    d.Key(key::kEnter);
    EXPECT_TRUE(IsAt(1, {400, 200}) && IsAt(2, {500, 300}) && IsAt(3, {400, 500}));

    d.MouseMove(On(450, 400));
    d.Key(key::kEnter);
    remove(On(450, 400));
    EXPECT_EQ(Route().pointCount, 3);
    EXPECT_FALSE(Route().pointGrabbed || Route().pickedUpWithKey);
}

TEST_F(Editing, KeysGoOnDrawingOnceThePointInfoIsClosed) {
    Route().selectedPoint = 3;
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "dist/time");
    d.Click(ctl::InfoExitButton);
    for (int step = 0; step < 6; ++step) d.Key(key::kLeft);
    d.Key(key::kEnter);
    EXPECT_EQ(Route().pointCount, 4);

    Route().pointLimit = 4;
    d.MouseMove(On(200, 400));  // off the line
    d.Key(key::kEnter);
    EXPECT_THAT(Caption(ctl::ModeTitle), StartsWith("Max 4 route points"));
}

TEST_F(Editing, APointThatEnterPutsInMovesTheNumbersBehindItAtOnce) {
    const auto lastPoint = [this] { return chart::ChartCanvas(d.P()).Image().copy(370, 470, 60, 60); };
    d.MouseMove(On(300, 200));
    d.Key(key::kEnter);
    const QImage shown = lastPoint();
    d.Do([this] { chart::RedrawInFull(d.P()); });
    EXPECT_EQ(shown, lastPoint());
}

TEST_F(Editing, LeavingRouteModeLetsGoOfAPickedPoint) {
    d.MouseMove(On(300, 200));  // on the first leg
    d.Key(key::kEnter);
    ASSERT_TRUE(Route().pickedUpWithKey && Route().pointGrabbed);
    d.Key({.code = 'E', .ctrl = true});
    AcceptName();
    EXPECT_FALSE(Route().pickedUpWithKey || Route().pointGrabbed);
}

TEST_F(Editing, TheRubberBandLeavesNoTrace) {
    const auto bandAt = [this](int x, int y) {
        DrawRouteRubberBand(d.P(), x, y, 2);
        return chart::ChartCanvas(d.P()).Image().copy();
    };
    const QImage first = bandAt(500, 300);
    EXPECT_NE(bandAt(520, 100), first);
    EXPECT_EQ(bandAt(500, 300), first);
}

TEST_F(Editing, AFailedSaveKeepsTheFileAndTheChanges) {
    const QByteArray before = d.base.Read("Routes/Three.rou");
    Route().Remove(3);
    const files::FailingDisk full(QString(".rou"));
    d.Do([this] { OfferToSaveRoute(d.P()); });
    AcceptName();
    EXPECT_THAT(Question(), testing::AllOf(StartsWith("Could not save"), HasSubstr("Three.rou")));
    d.Answer(true);
    EXPECT_EQ(d.base.Read("Routes/Three.rou"), before);
    EXPECT_TRUE(Route().needsSaving);
}

TEST_F(Editing, ARouteThatIsEmptiedTakesItsNameWithIt) {
    using menu::MenuState;
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"the last point deleted",
         [&] {
             while (Route().pointCount > 0) {
                 Route().selectedPoint = 1;
                 test::PressInMenu(d, MenuState::RoutePointPopup, "Delete RP");
                 d.Answer(true);
             }
         }},
        {"a go-to stopped",
         [&] {
             d.Do([this] { marks::StoreNewMark(d.P(), {.Lon = 10'800'000, .Lat = 59'100'000, .Name = "Buoy"}); });
             d.P().marks.currentMark = marks::FindMarkByName(d.P(), "Buoy");
             d.Do([this] { marks::GoToCurrentMark(d.P()); });
             for (const bool yes : {true, false}) d.Answer(yes);
             test::PressInMenu(d, MenuState::MarkPopup, "GoTo");
             EXPECT_THAT(Question(), StartsWith("Do you want to stop navigating to 'Buoy'?"));
             d.Answer(true);
         }},
        {"a simulator route begun", [&] {
             d.P().mouse.offerSimulatorRoute = true;
             d.Do([this] { menu::DoCommand(d.P(), menu::Command::MoveBoat); });
             d.Answer(true);
             d.ClickAt(On(600, 400));
             d.Answer(true);
             EXPECT_THAT(Question(), StartsWith("Do you want to create a new simulator route"));
             d.Answer(true);
         }}};
    for (const auto& [way, empty] : ways) {
        SCOPED_TRACE(way);
        d.Key(key::kEscape);
        Activate("Three", Northwards(3), 1);
        empty();
        ASSERT_EQ(Route().pointCount, 0);
        Route().Insert(1, PointAt(At(59, 10), "Buoy"));
        d.Do([this] { AskToSaveRoute(d.P()); });
        EXPECT_EQ(d[ctl::FormInputBox::InputText].Text(), "New route 1");
    }
}

TEST_F(Editing, OnlyTheNameBoxOfRouteModeTakesACancelForAnAnswer) {
    Route().Remove(3);
    test::PressInMenu(d, menu::MenuState::Route, "Save Route as");
    d.Click(ctl::FormInputBox::CancelButton);
    EXPECT_TRUE(Route().IsUnsaved());
    d.Click(ctl::ModeConfirmButton);
    d.Key(key::kEscape);
    EXPECT_TRUE(Route().IsUnsaved()) << "Esc is no answer";
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::EditRoute); });
    d.Click(ctl::ModeConfirmButton);
    d.Click(ctl::FormInputBox::CancelButton);
    EXPECT_FALSE(Route().IsUnsaved());
}

TEST_F(Aboard, ARouteThatNobodyHasNamedIsNotDroppedWithoutAWarning) {
    d.Do([this] {
        Route().Begin(Northwards(3));
        OfferToSaveRoute(d.P());
    });
    d.Click(ctl::FormInputBox::CancelButton);
    d.Do([this] { GoToPoint(d.P(), {300, 300}); });
    EXPECT_THAT(Question(), HasSubstr("it will be lost"));
}

TEST_F(Aboard, WhatWasUnsavedStaysSoWhenTheRouteIsTurnedRoundOrEnteredOnItsWay) {
    d.P().displayTimer.SetGate(false);
    const std::function<void()> changes[] = {[this] { test::PressInMenu(d, menu::MenuState::Route, "Reverse"); },
                                             [this] {
                                                 Route().selectedPoint = 2;
                                                 test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Go to RP");
                                                 d.Answer(true);
                                             }};
    for (const auto& change : changes) {
        for (const bool unsaved : {false, true}) {
            Activate("Four", Northwards(4), 1);
            if (unsaved) {
                Route().selectedPoint = 4;
                test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Delete RP");
                d.Answer(true);
            }
            change();
            d.Answer(true);
            d.Click(ctl::FormInputBox::CancelButton);
            EXPECT_EQ(Route().needsSaving, unsaved);
        }
    }
}

TEST_F(Aboard, ARouteThatTheSimulatorSailsBackKeepsItsOrder) {
    const RoutePoints points = Northwards(2);
    Activate("Short", points, 2);
    d.P().navigation.SetBoat(At(59.009, 10));
    ASSERT_TRUE(d.RunUntil([&] { return Route().PlaceOf(1) == points.back().Place(); }, 600));
    Route().selectedPoint = 1;
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Rename RP");
    d.Type("Quay");
    d.Key(key::kEnter);
    const RoutePoints stored = store.Read("Short").value();
    EXPECT_EQ(stored.front(), points.front());
    EXPECT_EQ(stored.back().Name, "Quay");
}

}  // namespace
}  // namespace zarvo::routes
