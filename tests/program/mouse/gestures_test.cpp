#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/model/chart/claims.h"
#include "program/mouse/hold_range.h"
#include "program/mouse/hover.h"
#include "program/mouse/mouse.h"
#include "program/navigation/navigation.h"
#include "tests/driver/menus.h"
#include "tests/program/chart/fixture.h"

namespace zarvo::test {
namespace {

using testing::HasSubstr;
constexpr auto kRight = MouseButton::Right;

TEST(HoldZoom, GoesToTheRangeOfItsTable) {
    const std::pair<double, std::optional<double>> cases[] = {
        {40, {}}, {32, 2}, {16, 1}, {8, 1}, {6, 0.5}, {3, 0.25}, {1, 0.125}, {0.5, 0.125}, {0.3, 0.0625}, {0.125, 1}};
    for (const auto& [from, to] : cases) EXPECT_EQ(mouse::HoldZoomRange(from), to) << from;
}

class Gestures : public ChartFixture {
protected:
    void SetUp() override {
        Start();
        P().routes.Replace({});
        View(kDemoPlace, 1);
    }

    void Click(QPoint pixel, MouseButton button = MouseButton::Left) { d.ClickAt(Screen(pixel), button); }
    void ShiftDrag(QPoint from, QPoint to) {
        d.Do([&] { P().ui.MouseDown({.button = MouseButton::Left, .shift = true, .screen = Screen(from)}); });
        d.MouseMove(Screen(to));
        d.MouseUp(Screen(to));
    }
    void ShiftClick(QPoint pixel) { ShiftDrag(pixel, pixel); }
    void Drag(QPoint from, QPoint to, MouseButton button = MouseButton::Left) {
        d.Drag(Screen(from), Screen(to), button);
    }
    void Hold(QPoint pixel, MouseButton button) {
        d.MouseMove(Screen(pixel));
        d.MouseDown(Screen(pixel), button);
        d.Run(1);
    }
    bool IsAt(Position place, QPoint pixel) { return (PixelOf(place) - pixel).manhattanLength() <= 2; }

    /// A vessel at anchor.
    void PutTarget(QPoint pixel) {
        const chart::Degrees place = chart::InDegrees(PlaceAt(pixel));
        d.serial[kAisPort].repeated =
            QByteArray::fromStdString(aisdemo::PositionReport({.mmsi = kMmsi}, {place.lat, place.lon}));
        d.Do([this] { ais::CheckAisPort(P(), kAisPort); });
        d.Run(3);
        d.Do([this] { ais::ReadAisInput(P()); });  // the simulator reads no receiver by itself
        ASSERT_NE(P().ais.FindSlot(kMmsi), 0);
        d.Press(ctl::CloseMessageButton);
        Redraw();
    }
    int PutMark(Position place, const QString& name = "Buoy") {
        d.Do([&] { marks::StoreNewMark(P(), {.Lon = place.lon, .Lat = place.lat, .Name = name}); });
        View(kDemoPlace, P().chart.chartRange);
        return P().marks.Count();
    }

    static constexpr int kAisPort = 5, kMmsi = 257123456;
};

TEST_F(Gestures, ADragShiftsTheSavedPictureAndTheGrabbedPointEndsUnderThePointer) {
    const Position grabbed = PlaceAt({300, 200});
    const QImage before = Picture();
    int draws = 0;
    Count(Exports().klDrawView, draws);
    d.MouseDown(Screen({300, 200}));
    for (const QPoint at : {QPoint(310, 203), QPoint(340, 210)}) d.MouseMove(Screen(at));
    EXPECT_EQ(draws, 0);
    EXPECT_EQ(Picture().copy(140, 110, 200, 100), before.copy(100, 100, 200, 100));
    d.MouseUp(Screen({340, 210}));
    EXPECT_TRUE(IsAt(grabbed, {340, 210}));
    Redraw();
    EXPECT_EQ(draws, 1);
    EXPECT_TRUE(P().displayTimer.Running());
}

TEST_F(Gestures, ADragFromATargetLeavesNoAnchorForTheNextDrag) {
    PutTarget({300, 300});
    Drag({300, 300}, {340, 300});
    const Position grabbed = PlaceAt({700, 200});
    Drag({700, 200}, {720, 200});
    EXPECT_TRUE(IsAt(grabbed, {720, 200}));
}

TEST_F(Gestures, ALostPointerEndsTheGestureWithoutItsAction) {
    const QImage before = Picture();
    const std::function<void()> toQuestion = [this] {
        d.Do([this] { common::Tell(P(), "Look out!"); });
        d.Answer(true);
    };
    const std::function<void()> toDesktop = [this] { d.Do([this] { P().ui.LoseGrab(); }); };
    for (const auto& [button, lose] : {std::pair(MouseButton::Left, toDesktop),
                                       {kRight, toDesktop},
                                       {MouseButton::Left, toQuestion},
                                       {kRight, toQuestion}}) {
        d.MouseDown(Screen({300, 200}), button);
        for (const QPoint at : {QPoint(330, 230), QPoint(400, 260)}) d.MouseMove(Screen(at));
        ASSERT_NE(Picture(), before);
        lose();
        for (const QPoint at : {QPoint(430, 280), QPoint(460, 300)})
            d.Do([&, held = button] { P().ui.MouseMove({.button = held, .screen = Screen(at)}); });
        EXPECT_EQ(Picture(), before);
        EXPECT_EQ(P().instruments.lastBearingPoint, 0);
        EXPECT_TRUE(P().displayTimer.Running());
    }
}

TEST_F(Gestures, ALostPressOnALegLeavesNoPointInTheRoute) {
    const QPoint from(300, 200), to(500, 300), middle = (from + to) / 2;
    P().routes.Replace(std::vector{routes::PointAt(PlaceAt(from)), routes::PointAt(PlaceAt(to))});
    P().routes.routeMode = true;
    for (const bool lost : {true, false}) {
        d.MouseDown(Screen(middle), MouseButton::Left);
        EXPECT_EQ(P().routes.pointCount, 3);
        if (lost) d.Do([this] { P().ui.LoseGrab(); });
        d.MouseUp(Screen(middle));
        EXPECT_EQ(P().routes.pointCount, lost ? 2 : 3);
    }
}

TEST_F(Gestures, ARightHoldZoomsInAndMagnifiesUntilItsRelease) {
    const auto magnifies = [this] { return d[ctl::FormMagnify::LivePicture].Shown(); };
    View(kDemoPlace, 16);
    const QPoint boat = PixelOf(kDemoPlace);
    Hold(boat + QPoint(-40, -40), kRight);
    EXPECT_EQ(P().chart.chartRange, 1);
    d.Run(1);
    d.MouseMove(P().pointer.Position() + QPoint(20, 0));
    EXPECT_TRUE(magnifies());
    d.MouseUp(P().pointer.Position());
    EXPECT_FALSE(magnifies());
    EXPECT_EQ(P().chart.chartRange, 16);
    EXPECT_TRUE(IsAt(kDemoPlace, boat));
    EXPECT_TRUE(d[ctl::ToolStrip].Visible());

    View(kDemoPlace, 1.0 / 32);
    for (int hold = 0; hold < 5; ++hold) {
        Hold(boat + QPoint(-40, -40), kRight);
        ASSERT_EQ(P().chart.chartRange, 1);
        d.MouseUp(P().pointer.Position());
    }
    EXPECT_TRUE(IsAt(kDemoPlace, boat)) << "the view creeps away";

    View(kDemoPlace, 16);
    for (const bool on : {true, false}) {
        d.Do([&, on] { chart::SwitchMagnifier(P(), on); });
        Hold(boat + QPoint(-40, -40), kRight);
        d.Run(1);
        d.MouseMove(P().pointer.Position() + QPoint(20, 0));
        EXPECT_EQ(d[ctl::TitleStripText].Caption().contains("magnify"), on);
        d.MouseUp(P().pointer.Position());
    }
}

TEST_F(Gestures, EscEndsAGestureAndItsReleaseMeansNothing) {
    const QPoint boat = PixelOf(kDemoPlace), goal = boat + QPoint(150, -150);
    const auto letGo = [&](const char* gesture) {
        d.Key(key::kEscape);
        d.MouseMove(Screen(goal));
        d.MouseUp(Screen(goal));
        EXPECT_FALSE(d.QuestionOpen() || d[ctl::FormIconMenu::Window].Visible()) << gesture;
        EXPECT_FALSE(d[ctl::FormBearing::Window].Visible()) << gesture;
        EXPECT_EQ(P().chart.chartRange, 1) << gesture;
        EXPECT_TRUE(P().displayTimer.Running()) << gesture;
    };
    for (const MouseButton button : {MouseButton::Left, kRight}) {
        d.MouseDown(Screen(boat), button);
        d.MouseMove(Screen(boat + QPoint(60, -60)));
        letGo(button == kRight ? "bearing" : "go-to");
    }
    View(kDemoPlace, 16);
    Hold({300, 300}, kRight);
    letGo("hold zoom");
}

TEST_F(Gestures, AHoldFromTooFarOutCostsNoBearing) {
    View(kDemoPlace, 64);
    Drag({200, 200}, {350, 200}, kRight);
    ASSERT_EQ(P().instruments.lastBearingPoint, 1);
    Hold({700, 500}, kRight);
    d.MouseUp(Screen({700, 500}));
    EXPECT_EQ(P().chart.chartRange, 64);
    EXPECT_EQ(P().instruments.lastBearingPoint, 1);
}

TEST_F(Gestures, ARightClickRemovesTheCrossBearingWhoseLabelItHits) {
    for (const int y : {150, 300, 550}) Drag({200, y}, {350, y + 20}, kRight);
    ASSERT_EQ(P().instruments.lastBearingPoint, 5);
    Click({230, 275}, kRight);
    EXPECT_EQ(P().instruments.lastBearingPoint, 3);
    EXPECT_TRUE(IsAt(P().instruments.bearingPoints[2], {200, 550}));
    EXPECT_EQ(d[ctl::CrossBearingCount].Caption(), "You have 2\nactive cross bearings");
}

TEST_F(Gestures, InSearchAndRescueTheCrossingOfTwoBearingsMakesAWaypoint) {
    P().shell.searchAndRescueOn = true;
    Drag({200, 200}, {500, 500}, kRight);
    Drag({600, 200}, {400, 400}, kRight);  // until it meets the first
    Drag({400, 400}, {300, 500}, kRight);
    EXPECT_FALSE(marks::IsMarkPanelOpen(P()));
    for (const QPoint end : {QPoint(300, 500), QPoint(400, 400)}) {
        Drag({300, 500}, end, kRight);
        Click({400, 400}, kRight);
        EXPECT_TRUE(marks::IsMarkPanelOpen(P())) << end.x();
        d.Do([this] { marks::CancelMarkPanel(P()); });
    }
}

TEST_F(Gestures, TheBoatIsPlacedWhereItWasMarkedWhateverIsTappedMeanwhile) {
    P().mouse.offerSimulatorRoute = false;
    const Position first = PlaceAt({300, 200});
    ShiftClick({300, 200});
    d.Answer(true);
    EXPECT_EQ(P().navigation.Boat(), first);

    d.Do([this] { navigation::BeginPlacingBoat(P()); });
    const Position second = PlaceAt({700, 300});
    Click({700, 300});
    EXPECT_THAT(Question(), HasSubstr("place the boat here?"));
    Click({200, 600});
    d.Answer(true);
    EXPECT_EQ(P().navigation.Boat(), second);
    EXPECT_FALSE(P().Local<chart::Claims>().Any());
}

TEST_F(Gestures, ClicksSelectAndDeselectATarget) {
    PutTarget({300, 300});
    Click({300, 300});
    EXPECT_EQ(P().ais.selectedTarget, 1);
    EXPECT_EQ(d[ctl::AisTargetList].Index(), 0);
    Click(PixelOf(P().ais.targets[1].Where()));
    EXPECT_EQ(P().ais.selectedTarget, 0);
    P().routes.routeMode = true;
    Click(PixelOf(P().ais.targets[1].Where()));
    EXPECT_EQ(P().routes.pointCount, 1) << "a route may begin beside a moored vessel";
}

TEST_F(Gestures, AFingerNeedsNoHoverAndTheRightButtonMakesItARightClick) {
    PutTarget({300, 300});
    d.Press(ctl::RightClickButton);
    d.MouseDown(Screen({300, 300}));
    d.MouseUp(Screen({300, 300}));
    EXPECT_THAT(Question(), HasSubstr("Do you want to track \nMMSI no.257123456 ?"));
}

TEST_F(Gestures, TheBoatOpensItsMenuAndADragFromItOffersAGoTo) {
    const QPoint boat = PixelOf(kDemoPlace);
    Drag(boat, boat + QPoint(150, -100));
    EXPECT_TRUE(d.QuestionOpen());
    d.Answer(false);
    Drag(PixelOf(kDemoPlace), PixelOf(kDemoPlace) + QPoint(70, -70));  // too short for a go-to
    EXPECT_FALSE(d.QuestionOpen() || d[ctl::FormBearing::Window].Visible());
    Click(PixelOf(kDemoPlace) + QPoint(5, 5));
    EXPECT_EQ(P().menu.popup, menu::MenuState::BoatPopup);
    EXPECT_TRUE(d[ctl::FormFloatMenu::Window].Visible());
}

TEST_F(Gestures, ALineIsDrawnWhicheverWayTheHandGoesAndItsWindowClosesWithIt) {
    const QPoint boat = PixelOf(kDemoPlace), open(300, 200);
    for (const auto& [from, button] : {std::pair(boat, MouseButton::Left), {open, kRight}}) {
        const QImage before = Picture();
        d.MouseDown(Screen(from), button);
        d.MouseMove(Screen(from + QPoint(100, 0)));
        EXPECT_NE(Picture(), before);
        EXPECT_TRUE(d[ctl::FormBearing::Window].Visible());
        d.MouseMove(Screen(from));
        d.MouseUp(Screen(from));
        EXPECT_FALSE(d[ctl::FormBearing::Window].Visible());
        d.Key(key::kEscape);
        View(kDemoPlace, 1);
    }
}

TEST_F(Gestures, ATapDuringTheGoToQuestionDoesNotChangeTheGoTo) {
    const QPoint goal = PixelOf(kDemoPlace) + QPoint(150, -100);
    const Position place = PlaceAt(goal);
    Drag(PixelOf(kDemoPlace), goal);
    Click({60, 600});
    d.Answer(true);
    EXPECT_EQ(P().routes.PlaceOf(P().routes.pointCount), place);
}

TEST_F(Gestures, AChainOfBearingsGrowsFromItsEndAndIsCutAtAClickedPoint) {
    Drag({200, 200}, {350, 200}, kRight);
    Click({700, 500}, kRight);  // for the icon menu
    Drag({350, 200}, {350, 550}, kRight);
    Drag({350, 550}, {700, 600}, kRight);
    ASSERT_EQ(P().instruments.lastBearingPoint, 3);
    EXPECT_FALSE(P().instruments.crossBearings);
    Drag({350, 550}, {300, 500}, kRight);
    EXPECT_TRUE(IsAt(P().instruments.bearingPoints[2], {300, 500}));
    Click({350, 200}, kRight);
    EXPECT_EQ(P().instruments.lastBearingPoint, 1);
    EXPECT_TRUE(P().displayTimer.Running());
}

TEST_F(Gestures, InWaypointModeAMarkAndItsLabelAreMoved) {
    const int mark = PutMark(PlaceAt({300, 200}));
    P().marks.waypointMode = true;
    Drag({300, 200}, {400, 250});
    EXPECT_THAT(Question(), HasSubstr("Move 'Buoy' to this position?"));
    d.Answer(true);
    EXPECT_TRUE(IsAt(P().marks.markRecords[mark].Place(), {400, 250}));

    const QPoint at = PixelOf(P().marks.markRecords[mark].Place());
    Drag(at, at + QPoint(200, 30), kRight);
    d.Answer(true);
    d.Do([&] { marks::OpenMarkPanel(P()); });
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(P().marks.markRecords[mark].LabelDx, 150);
    EXPECT_EQ(P().marks.markRecords[mark].LabelDy, 30);

    const Position rock = PlaceAt({300, 600});
    PutMark(rock, "Rock");
    Drag(PixelOf(P().marks.markRecords[mark].Place()), {600, 300});
    P().marks.Remove(mark);
    d.Answer(true);
    EXPECT_EQ(P().marks.markRecords[mark].Place(), rock) << "it has the number now";
}

TEST_F(Gestures, ABoatThatGoesToAMarkWhichIsMovedIsSaidToGoToTheOldPlace) {
    const std::function<void(QPoint)> byHand = [this](QPoint from) {
        ClickInMenu(d, {"WAYPOINT", "Waypoint Mode"});
        Drag(from, from + QPoint(100, 50));
        d.Answer(true);
        d.Click(ctl::ModeConfirmButton);
    };
    const std::function<void(QPoint)> byTypedPosition = [this](QPoint) {
        d.Do([this] { marks::OpenMarkPanel(P()); });
        d.Click(ctl::EditPositionButton);
        d.Click(ctl::LatDegree1);
        d.Type("5045000001100");
        d.Click(ctl::TypedPositionOkButton);
        d.Click(ctl::MarkOkButton);
    };
    for (const auto& move : {byHand, byTypedPosition}) {
        const int mark = PutMark(PlaceAt({300, 200}));
        const Position place = P().marks.markRecords[mark].Place();
        Click(PixelOf(place));
        d.Click(ctl::FormFloatMenu::MenuButton2);
        while (d.QuestionOpen()) d.Answer(true);
        P().marks.currentMark = mark;
        move(PixelOf(place));
        EXPECT_THAT(Caption(ctl::MessageText), HasSubstr("still goes to the old place of 'Buoy'"));
        Click(PixelOf(P().marks.markRecords[mark].Place()));
        EXPECT_EQ(Caption(ctl::FormFloatMenu::MenuButton2), "&GoTo WP");
        d.Key(key::kEscape);
        P().routes.Replace({});
        P().marks.Remove(mark);
        View(kDemoPlace, 1);
    }
}

TEST_F(Gestures, ARoutePointDroppedOnAMarkTakesItsExactPosition) {
    View(kDemoPlace, 32);
    const Position place{-1701234, 50901234};
    P().routes.Replace(std::vector{routes::PointAt(PlaceAt({800, 200})), routes::PointAt(PlaceAt({800, 600}))});
    P().routes.routeMode = true;
    PutMark(place);
    const QPoint beside = PixelOf(place) + QPoint(5, 5);
    P().marks.showMarks = false;
    Drag({800, 200}, beside);
    EXPECT_FALSE(d.QuestionOpen()) << "about a mark that is not shown";
    P().marks.showMarks = true;
    marks::MarkRecord corrected = P().marks.markRecords.back();
    corrected.Lat += 1'000;
    d.base.Write("WpMarks/Buoy.mxx", marks::EncodeMark(corrected));  // by another PC
    Drag(beside, PixelOf(place) - QPoint(5, 5));
    EXPECT_THAT(Question(), HasSubstr("Route Point - 1 to inherit the properties of 'Buoy'?"));
    d.Answer(true);
    EXPECT_EQ(P().routes.PlaceOf(1), corrected.Place());
    EXPECT_EQ(P().routes.routePoints[1].Name, "Buoy");
}

TEST_F(Gestures, ANewMarkStandsWhereItWasAskedForAlthoughTheWindowHasChanged) {
    const Position place = PlaceAt({300, 200});
    Click({300, 200}, kRight);
    d.Click(ctl::FormIconMenu::NewMark);
    d.Do([this] { P().ui.SetState(WindowState::Normal); });
    d.Answer(true);
    ASSERT_TRUE(marks::IsMarkPanelOpen(P()));
    EXPECT_TRUE(IsAt(P().marks.CurrentMark()->Place(), PixelOf(place)));
}

TEST_F(Gestures, AMovedMarkLeavesNoLine) {
    PutMark(PlaceAt({300, 200}));
    PutMark(PlaceAt({300, 600}), "Last");
    P().marks.waypointMode = true;
    View(kDemoPlace, 1);
    const QRect between(250, 300, 100, 200);
    const QImage before = Picture().copy(between);
    Drag({300, 200}, {400, 250});
    d.Answer(false);
    EXPECT_EQ(Picture().copy(between), before);
}

TEST_F(Gestures, AMarkAnswersAClickWhereverTheHandShows) {
    PutMark(PlaceAt({300, 200}));
    Click({320, 200});
    EXPECT_EQ(P().menu.popup, menu::MenuState::MarkPopup);
    EXPECT_TRUE(chart::FindHitBox(P(), chart::HitType::Mark, {300, 200}));
}

TEST_F(Gestures, WithoutAHoverAMarksMenuIsThatOfTheMarkThatWasTapped) {
    PutMark(PlaceAt({300, 200}), "First");
    PutMark(PlaceAt({300, 600}), "Second");
    for (const QPoint at : {QPoint(300, 200), QPoint(300, 600)}) {
        d.MouseDown(Screen(at));
        d.MouseUp(Screen(at));
        ASSERT_TRUE(d[ctl::FormFloatMenu::Window].Visible());
        EXPECT_TRUE(IsAt(P().marks.CurrentMark()->Place(), at));
    }
}

TEST_F(Gestures, ASecondButtonTakesBackWhatTheFirstHasBegun) {
    P().routes.Replace(std::vector{routes::PointAt(PlaceAt({200, 200})), routes::PointAt(PlaceAt({200, 500}))});
    d.Do([this] { menu::DoCommand(P(), menu::Command::EditRoute); });
    d.MouseDown(Screen({200, 500}));
    d.MouseMove(Screen({300, 500}));
    ASSERT_EQ(P().routes.pointCount, 3);
    d.MouseDown(Screen({300, 500}), kRight);
    d.MouseUp(Screen({300, 500}));
    EXPECT_EQ(P().routes.pointCount, 2);
}

TEST_F(Gestures, ALongPressIsForgottenAtItsRelease) {
    PutTarget({300, 300});
    Click({300, 300});
    Hold({200, 550}, MouseButton::Left);
    d.MouseUp(Screen({200, 550}));
    d.Press(ctl::AisTrackButton);
    EXPECT_THAT(Question(), HasSubstr("Do you want to track"));
}

TEST_F(Gestures, InformationOpenedByARestingHandUncoversTheBoatAfterAMinute) {
    P().navigation.simulatedSpeed = P().navigation.boatSog = 0;
    d.Do([this] { chart::CentreOnBoat(P()); });
    const QPoint beside = chart::BoatPixel(P()) + QPoint(40, 40);
    Hold(beside, MouseButton::Left);
    d.MouseUp(Screen(beside));
    const Control& information = d[ctl::FormServiceInfo::Window];
    ASSERT_TRUE(common::CoversBoat(P(), information));
    d.Run(50);
    EXPECT_TRUE(information.Visible());
    d.Run(15);
    EXPECT_FALSE(information.Visible());
}

TEST_F(Gestures, AfterAShiftClickTheChartFollowsThePointerAgain) {
    d[ctl::CursorPanelOption].SetChecked();
    ShiftClick({300, 300});
    d.Answer(true);
    const QString before = d[ctl::CursorBearing].Caption();
    for (const QPoint at : {QPoint(200, 500), QPoint(210, 510)}) d.MouseMove(Screen(at));
    EXPECT_NE(d[ctl::CursorBearing].Caption(), before);
}

TEST_F(Gestures, AShiftThatWasLetGoOfUnseenMovesNoBoat) {
    d.Do([this] { P().ui.TypeKey({.code = 'O', .shift = true}); });
    Click({300, 300});
    EXPECT_FALSE(d.QuestionOpen());
}

// Every kind of object on the chart, in every mode of the mouse.
class Clicks : public Gestures {
protected:
    struct Mode {
        const char* name;
        std::function<void()> enter;
    };
    struct Object {
        const char* name;
        QPoint at;  // off its middle, but under the hand
    };
    enum class Hand { Still, SlipsDown, SlipsUp, Touches };

    const std::vector<Mode> modes_ = {
        {"plain", [] {}},
        {"route mode", [this] { menu::DoCommand(P(), menu::Command::EditRoute); }},
        {"waypoint mode", [this] { marks::WaypointMode(P(), marks::WaypointOperation::Enter); }},
        {"placing the boat", [this] { navigation::BeginPlacingBoat(P()); }},
        {"adjusting the anchor",
         [this] {
             P().ui[ctl::AnchorStartButton].Press();
             P().ui[ctl::AdjustAnchorButton].Press();
         }},
        {"after a bearing", [this] { P().instruments.lastBearingPoint = 1; }},
    };

    void SetUp() override {
        Gestures::SetUp();
        PutMark(PlaceAt({400, 200}));
        PutTarget({700, 200});
    }

    void LayOut(const Mode& mode) {
        d.Key(key::kEscape);
        P().common.soundEffectsOn = false;
        P().navigation.SetBoat(kDemoPlace);
        P().navigation.anchorWatchOn = P().instruments.crossBearings = false;
        P().navigation.anchorRadius = 0.15;
        P().ais.Deselect();
        View(kDemoPlace, 1);
        P().routes.Replace(std::vector{routes::PointAt(PlaceAt({200, 200})), routes::PointAt(PlaceAt({200, 500}))});
        P().instruments.bearingPoints[0] = PlaceAt({500, 600});
        P().instruments.bearingPoints[1] = PlaceAt({700, 600});
        d.Do(mode.enter);
        View(kDemoPlace, 1);
    }

    void Click(QPoint at, MouseButton button, Hand hand) {
        const QPoint slip = hand == Hand::SlipsDown ? QPoint(5, 5) : hand == Hand::SlipsUp ? QPoint(-4, -5) : QPoint();
        if (hand == Hand::Touches) {  // without a hover, and with the RIGHT button in place of the mouse's
            d.MouseMove(Screen({900, 500}));
            if (button == kRight) d.Press(ctl::RightClickButton);
            button = MouseButton::Left;
        } else {
            d.MouseMove(Screen(at));
        }
        d.MouseDown(Screen(at), button);
        if (!slip.isNull()) {
            d.MouseMove(Screen(at + slip / 4));
            d.MouseMove(Screen(at + slip));
        }
        d.MouseUp(Screen(at + slip));
    }

    // All that a click can have done.
    std::string Outcome() {
        QStringList done;
        const auto place = [&](const char* what, Position at) {
            done << QString("%1 %2 %3").arg(what).arg(at.lon).arg(at.lat);
        };
        done << d.Question().simplified() << QString("vessel %1").arg(P().ais.selectedTarget);
        for (const ControlId panel : {ctl::FormFloatMenu::Window, ctl::FormIconMenu::Window, ctl::MarkEditor,
                                      ctl::FormServiceInfo::Window, ctl::ModePanel})
            if (d[panel].Visible()) done << d[panel].Name();
        if (d[ctl::FormFloatMenu::Window].Visible()) done << QString("menu %1").arg(int(P().menu.popup));
        if (marks::IsMarkPanelOpen(P())) place("editing", P().marks.CurrentMark()->Place());
        place("view", PlaceAt({400, 400}));
        place("boat", P().navigation.Boat());
        place("anchor", {P().navigation.anchorLon, P().navigation.anchorLat});
        for (int i = 1; i <= P().routes.pointCount; ++i) place("route point", P().routes.PlaceOf(i));
        for (int i = 0; i <= P().instruments.lastBearingPoint; ++i)
            place("bearing point", P().instruments.bearingPoints[i]);
        return done.join("\n").toStdString();
    }
};

TEST_F(Clicks, AreTheSameWithAHandThatSlipsAndWithAFinger) {
    const Object objects[] = {
        {"open chart", {150, 600}},    {"boat", PixelOf(kDemoPlace) + QPoint(-17, 16)},
        {"route point", {218, 216}},   {"last route point", {183, 484}},
        {"route leg", {200, 350}},     {"mark", {418, 183}},
        {"vessel", {682, 217}},        {"bearing point", {507, 596}},
        {"bearing label", {600, 600}},
    };
    for (const Mode& mode : modes_)
        for (const Object& object : objects)
            for (const MouseButton button : {MouseButton::Left, kRight}) {
                std::string still;
                for (const Hand hand : {Hand::Still, Hand::SlipsDown, Hand::SlipsUp, Hand::Touches}) {
                    LayOut(mode);
                    Click(object.at, button, hand);
                    const std::string outcome = Outcome();
                    if (hand == Hand::Still) still = outcome;
                    EXPECT_EQ(outcome, still)
                        << mode.name << ", " << object.name << ", button " << int(button) << ", hand " << int(hand);
                }
            }
}

TEST_F(Gestures, OnlyADragMovesARoutePointOrAddsOneToTheLast) {
    const QPoint first{200, 200}, last{200, 500}, off{15, -12};
    P().routes.Replace(std::vector{routes::PointAt(PlaceAt(first)), routes::PointAt(PlaceAt(last))});
    d.Do([this] { menu::DoCommand(P(), menu::Command::EditRoute); });
    const auto points = [this] { return std::vector(P().routes.Points().begin(), P().routes.Points().end()); };
    const auto route = points();
    for (const QPoint point : {first, last}) {
        Click(point + off);
        EXPECT_TRUE(points() == route);
        d.MouseDown(Screen(point + off));  // a drag that is taken back
        for (const QPoint at : {point + QPoint(90, 30), point + off}) d.MouseMove(Screen(at));
        d.MouseUp(Screen(point + off));
        EXPECT_TRUE(points() == route);
    }
    Drag(first + off, {300, 250});
    EXPECT_TRUE(IsAt(P().routes.PlaceOf(1), {300, 250}));
    Drag(last + off, {400, 550});
    ASSERT_EQ(P().routes.pointCount, 3);
    EXPECT_TRUE(IsAt(P().routes.PlaceOf(2), last));
    EXPECT_TRUE(IsAt(P().routes.PlaceOf(3), {400, 550}));
}

TEST_F(Gestures, APressThatDidItsWorkOrWasRefusedHasNoDrag) {
    P().navigation.anchorRadius = 0.2;
    d.Press(ctl::AnchorStartButton);
    d.Press(ctl::AdjustAnchorButton);
    Click(PixelOf(kDemoPlace));  // brings the boat to the middle
    const Position centre = PlaceAt({400, 400});
    const QPoint beside = PixelOf(kDemoPlace) + QPoint(20, 0);
    Drag(beside, {300, 300});
    EXPECT_EQ(PlaceAt({400, 400}), centre);
    EXPECT_TRUE(IsAt({P().navigation.anchorLon, P().navigation.anchorLat}, beside));

    P().navigation.Leave(navigation::PositionSource::Simulator);
    ShiftDrag({200, 200}, {300, 300});
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_EQ(PlaceAt({400, 400}), centre);
}

TEST_F(Gestures, ADragThatBeginsOnAVesselMovesTheChartLikeAnyOther) {
    PutTarget({300, 300});
    const Position grabbed = PlaceAt({310, 290});
    Drag({310, 290}, {500, 350});
    EXPECT_TRUE(IsAt(grabbed, {500, 350}));
    EXPECT_EQ(P().ais.selectedTarget, 0);
}

TEST_F(Gestures, ABearingMayEndAtTheChartsEdge) {
    const Position start = PlaceAt({300, 300});
    d.MouseDown(Screen({300, 300}), kRight);
    for (const int x : {200, 100, 15, 10}) d.MouseMove(Screen({x, 300}));
    d.MouseUp(Screen({10, 300}));
    ASSERT_EQ(P().instruments.lastBearingPoint, 1);
    EXPECT_EQ(P().instruments.bearingPoints[0], start);
    EXPECT_FALSE(d[ctl::FormIconMenu::Window].Visible());
    EXPECT_TRUE(d[ctl::BearingsPanel].Visible());
    Click(PixelOf(P().instruments.bearingPoints[1]), kRight);
    EXPECT_EQ(P().instruments.lastBearingPoint, 0);
    EXPECT_FALSE(d[ctl::BearingsPanel].Visible());
}

TEST_F(Gestures, KeysActAtThePointerOnlyWhereTheChartItselfLiesUnderIt) {
    d[ctl::LayerToolOnChart].SetChecked();
    d.MouseMove(Screen({300, 300}));
    d.MouseMove(d[ctl::BarLayerSet3].ScreenPlace().center());
    d.Key({.code = 'Q', .shift = true});
    EXPECT_FALSE(marks::IsMarkPanelOpen(P()));
    d.MouseMove(Screen({300, 300}));
    d.Key({.code = 'Q', .shift = true});
    ASSERT_TRUE(marks::IsMarkPanelOpen(P()));
    EXPECT_TRUE(IsAt(P().marks.CurrentMark()->Place(), {300, 300}));
}

TEST_F(Gestures, HidingTheRightButtonReleasesIt) {
    d[ctl::TouchRightClickOption].SetChecked();
    d.Press(ctl::RightClickButton);
    d.Do([this] { d[ctl::TouchRightClickOption].SetChecked(false); });
    const Position grabbed = PlaceAt({300, 200});
    Drag({300, 200}, {400, 250});
    EXPECT_TRUE(IsAt(grabbed, {400, 250}));
}

TEST_F(Gestures, APointerAtRestIsReadEachSecondButADraggedLineStaysAsItWas) {
    const QPoint rest(400, 250), from(300, 300);
    const auto shown = [this] {
        return QStringList{d[ctl::CursorLatitude].Caption(), d[ctl::CursorLongitude].Caption(),
                           d[ctl::CursorDistance].Caption()};
    };
    const auto atRest = [&] {
        const chart::PositionTexts place = chart::LatLonText(PlaceAt(rest));
        const double distance = common::MilesBetween(P().navigation.Boat(), PlaceAt(rest));
        return QStringList{place.lat, place.lon, common::DistanceString(P(), distance)};
    };
    d[ctl::CursorPanelOption].SetChecked();
    P().navigation.simulatedSpeed = 20;
    d.MouseMove(Screen(rest));
    const QStringList first = shown();
    EXPECT_EQ(first, atRest());
    d.Run(50);
    EXPECT_NE(shown()[0], first[0]);
    EXPECT_EQ(shown(), atRest());

    Drag(from, rest, kRight);
    const QStringList line = shown();
    d.Run(5);
    EXPECT_EQ(shown(), line);
    d.MouseMove(Screen(from));
    d.MouseMove(Screen(rest));
    EXPECT_EQ(shown(), atRest());
}

TEST_F(Gestures, TheReadoutGivesDistanceAndBothBearings) {
    d[ctl::CursorPanelOption].SetChecked();
    P().navigation.SetBoat({10000000, 59000000});
    Exports().klPixelToPosition = [](int, int, double* lon, double* lat) { return *lon = 10.2, *lat = 59.1, 1; };
    d.Do([this] { mouse::ShowCursorReadout(P(), {}); });
    EXPECT_THAT(d[ctl::CursorDistance].Caption().toStdString(), HasSubstr("8.61"));
    EXPECT_EQ(d[ctl::CursorBearing].Caption(), "046º - 226º T");

    P().settings.bearingsAreMagnetic = true;
    d.Do([this] { mouse::ShowCursorReadout(P(), {}); });
    const int variation = instruments::VariationAtPosition(P(), {10200000, 59100000}).degrees;
    EXPECT_GT(variation, 0);
    EXPECT_EQ(d[ctl::CursorBearing].Caption(), QString("0%1º - %2º M").arg(46 - variation).arg(226 - variation));
}

}  // namespace
}  // namespace zarvo::test
