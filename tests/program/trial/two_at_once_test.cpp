// On the smallest screen, what warns, tells and asks at the same time leaves each other readable and in reach.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"
#include "tests/program/routes/fixtures.h"
#include "tests/program/trial/sea.h"

namespace zarvo::test {
namespace {

class TwoAtOnce : public ProgramTest {
protected:
    TwoAtOnce() : ProgramTest({800, 600}) {
        d.eachSecond = [this] { sea.Advance(); };
        d.StartOnGps(kGpsPort);
    }

    void DragTheAnchor() {
        d.Do([this] { navigation::StartAnchorWatch(p, {5'000'000, 60'000'000}); });
        ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }));
    }
    void ExpectInReach(ControlId id) {
        const Control* top = p.ui.At(d[id].ScreenPlace().center());
        EXPECT_TRUE(top && top->IsInside(d[id]))
            << d[id].Name().toStdString() << " lies under " << (top ? top->Name().toStdString() : "nothing");
    }

    Sea sea{d.serial};
    Program& p = d.P();
};

TEST_F(TwoAtOnce, AMessageIsReadBesideTheCollisionAlarmAndTheAnchors) {
    d.Do([this] { ais::CheckAisPort(p, kAisPort); });
    p.ais.soundAlarmOn = false;
    DragTheAnchor();
    ClickInMenu(d, {"WAYPOINT", "Find waypoints"});
    d.Do([this] { common::ShowMessage(p, "Could not save"); });
    d.Run(1);
    d.Click(ctl::WaypointManagerExitButton);
    p.ais.soundAlarmOn = true;
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::FormAISalarm::Window].Visible(); }, 25));
    d.Run(2);
    ASSERT_TRUE(d[ctl::MessagePanel].Visible() && d[ctl::FormAISalarm::Window].Visible());
    EXPECT_FALSE(d[ctl::MessagePanel].Place().intersects(d[ctl::FormAISalarm::Window].Place()));
}

TEST_F(TwoAtOnce, TheCollisionAlarmStaysUnderTheHandWhenASearchEnds) {
    constexpr double kRead = 1.2;  // seconds
    const auto callManOverboard = [this] {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
    };
    d.Do([this] { ais::CheckAisPort(p, kAisPort); });
    callManOverboard();
    d.RunUntil([this] { return !d[ctl::FormAISalarm::Window].Visible(); });
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::FormAISalarm::Window].Visible(); }));
    d.Run(kRead);
    const QPoint silence = d[ctl::FormAISalarm::SilenceButton].ScreenPlace().center();
    callManOverboard();
    d.Run(kRead);
    ASSERT_TRUE(d[ctl::FormAISalarm::Window].Visible() && !p.marks.mobActive);
    d.MouseDown(silence);
    d.MouseUp(silence);
    d.Run(kRead);
    EXPECT_FALSE(d[ctl::FormAISalarm::Window].Visible()) << "it has leapt from under the finger";
}

TEST_F(TwoAtOnce, AMessageThatHasGivenWayGoesBackWithAPressOnTheChart) {
    d.Do([this] { common::ShowMessage(p, "Could not save"); });
    const QRect own = d[ctl::MessagePanel].Place();
    d.Do([this, &own] { d[ctl::MessagePanel].SetTop(own.bottom()); });
    d.ClickAt({100, 400});
    EXPECT_EQ(d[ctl::MessagePanel].Place(), own);
}

TEST_F(TwoAtOnce, EscAtAQuestionThatCameByItselfLeavesTheNameThatIsTyped) {
    d.Key({.code = 'Q', .shift = true});
    d.Type("Quay");
    d.Do([this] { common::AskYesNo(p, {.title = "Still there?", .asked = common::Asked::ByItself}); });
    d.Run(2);
    d.Key(key::kEscape);
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_EQ(d[ctl::MarkName].Text(), "Quay");
    EXPECT_TRUE(d[ctl::MarkEditor].Visible());
    d.Key(key::kEscape);
    EXPECT_FALSE(d[ctl::MarkEditor].Visible());
}

TEST_F(TwoAtOnce, EscAtAQuestionThatCameByItselfAnswersNoneThatItCovers) {
    d.Key({.code = 'Q', .shift = true});
    d.Type("Quay");
    d.Do([this] { menu::DoCommand(p, menu::Command::FindRoutes); });
    ASSERT_TRUE(Asks("save 'Quay'")) << Question();
    d.Do([this] { common::AskYesNo(p, {.title = "Still there?", .asked = common::Asked::ByItself}); });
    d.Run(2);
    d.Key(key::kEscape);
    EXPECT_TRUE(Asks("save 'Quay'")) << Question();
}

TEST_F(TwoAtOnce, AnAlarmStaysUnderTheHandWhenAWarningComesUpElsewhere) {
    const auto expectStays = [this](ControlId alarm) {
        d.Run(1);
        const QRect before = d[alarm].Place();
        d[ctl::OffCoursePanel].Move(before.topLeft());  // where it last stood, in a window of another size
        p.routes.xteWarningOn = true;
        ASSERT_TRUE(d.RunUntil([this] { return d[ctl::OffCoursePanel].Visible(); }, 5));
        d.Run(1);
        EXPECT_EQ(d[alarm].Place(), before) << d[alarm].Name().toStdString();
        p.routes.xteWarningOn = false;
        d.Do([this] { d[ctl::OffCoursePanel].Hide(); });
    };
    p.routes.Replace(routes::PointsAt({routes::At(60, 5), routes::At(61, 5)}), 2);
    d.Do([this] { ais::CheckAisPort(p, kAisPort); });
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::FormAISalarm::Window].Visible(); }));
    expectStays(ctl::FormAISalarm::Window);
    p.ais.soundAlarmOn = false;
    DragTheAnchor();
    expectStays(ctl::AnchorWatchPanel);
}

TEST_F(TwoAtOnce, ASearchAtAnchorShowsTheWayToThePersonAndTheAnchorsStop) {
    DragTheAnchor();
    d.Click(ctl::MobCornerLabel);
    d.Answer(true);
    d.Run(2);
    for (const ControlId id : {ctl::AnchorStopButton, ctl::MobTitle, ctl::MobCloseLabel, ctl::MobCourse})
        ExpectInReach(id);
    EXPECT_FALSE(d[ctl::AnchorWatchPanel].Place().intersects(d[ctl::MobPanel].Place()));
}

TEST_F(TwoAtOnce, TheBoatIsSeenWhileTheAnchorsLimitsAreChangedInItsAlarm) {
    DragTheAnchor();
    d.Click(ctl::AnchorSettingsButton);
    d.Run(2);
    for (const ControlId id : {ctl::AnchorStopButton, ctl::AnchorStartButton}) ExpectInReach(id);
    EXPECT_EQ(p.ui.At(d.On(ctl::ChartPicture, chart::BoatPixel(p))), &d[ctl::ChartPicture]);
}

TEST_F(TwoAtOnce, ALineStandsWholeBesideTheQuestionWhetherItIsSafe) {
    constexpr QPoint kMiddleOfChart{300, 300};
    constexpr int kParts = 100;
    for (const Position way : {Position{160'000, 0}, Position{-160'000, 0}, Position{110'000, 55'000}}) {
        d.Key(key::kEscape);
        d.MouseMove(kMiddleOfChart);
        const Position goal{sea.Boat().lon + way.lon, sea.Boat().lat + way.lat};
        p.marks.currentMark = p.marks.Append({.Lon = goal.lon, .Lat = goal.lat, .Name = "Goal"});
        d.Do([this] { marks::GoToCurrentMark(p); });
        ASSERT_TRUE(Asks("safe passage")) << Question();
        const QPoint boat = d.On(ctl::ChartPicture, chart::BoatPixel(p));
        const QPoint line = d.On(ctl::ChartPicture, chart::PositionToPixel(p, goal)) - boat;
        int covered = 0;  // percent
        for (int part = 0; part < kParts; ++part)
            for (const ControlId window : {ctl::FormYesNo::Window, ctl::FormBearing::Window})
                covered += d[window].Place().contains(boat + line * part / kParts);
        EXPECT_EQ(covered, 0) << "towards " << line.x() << ", " << line.y();
    }
}

TEST_F(TwoAtOnce, AHeldZoomLeavesManOverboardToAnotherFinger) {
    constexpr QPoint kOpenSea{300, 250};
    d.MouseMove(kOpenSea);
    d.MouseDown(kOpenSea, MouseButton::Right);
    d.Run(2);
    ASSERT_TRUE(p.mouse.holdZoomActive);
    ASSERT_TRUE(d[ctl::LeftCornerHotSpot].Visible());
    const QPoint corner = d[ctl::LeftCornerHotSpot].ScreenPlace().center();
    d.MouseDown(corner);
    d.MouseUp(corner);
    EXPECT_TRUE(Asks("Man over board")) << Question();
}

TEST_F(TwoAtOnce, AThumbThatHoldsOnToTheScreenKeepsNoQuestionOverAnAlarmsButton) {
    constexpr QPoint kThumb{600, 300};
    d.MouseMove({10, 520});
    d.Key({.code = 'G', .shift = true});
    ASSERT_TRUE(d.QuestionOpen());
    d.MouseDown(kThumb);
    p.marks.Append({.Lon = sea.Boat().lon, .Lat = sea.Boat().lat, .AlarmRadius = 0.5F});
    d.Run(5);
    ASSERT_TRUE(d[ctl::AlarmSoundOffButton].Shown());
    ExpectInReach(ctl::AlarmSoundOffButton);
}

TEST_F(TwoAtOnce, WhatTheUserWorksOnLiesOverWhatComesUpBesideIt) {
    d.MouseMove({100, 200});
    d.Key({.code = 'Q', .shift = true});
    d.Drag({100, 300}, {200, 400}, MouseButton::Right);
    ASSERT_TRUE(d[ctl::BearingsPanel].Visible());
    ExpectInReach(ctl::MarkCancelButton);

    d.Key(key::kEscape);
    d.Do([this] {
        tracks::StartRecording(p);
        tracks::OpenManualEntry(p);
    });
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::ShowLogbookLabel);
    ASSERT_TRUE(d[ctl::LogbookPanel].Visible());
    ExpectInReach(ctl::ManualLogText);

    d.Key(key::kEscape);
    ClickInMenu(d, {"WAYPOINT", "Find waypoints"});
    d.eachSecond = {};
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::DeadReckoningPanel].Visible(); }));
    for (const ControlId id : {ctl::GoToMarkButton, ctl::CentreOnMarkButton}) ExpectInReach(id);
}

}  // namespace
}  // namespace zarvo::test
