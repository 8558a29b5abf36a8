#include "program/common/questions/questions.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/name_box.h"
#include "program/common/shorthands.h"
#include "program/menu/menu.h"
#include "program/model/chart/claims.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "tests/driver/driver.h"

namespace zarvo::common {
namespace {

using testing::HasSubstr;

class Asking : public testing::Test {
protected:
    void SetUp() override { d.Start(); }

    // The answer arrives in `answer` when the call returns.
    void Ask(std::optional<bool>& answer, const QString& title, AutomaticYes automatic = AutomaticYes::No) {
        d.Do([=, this, &answer] { answer = AskYesNo(d.P(), {.title = title, .automatic = automatic}); });
    }
    QPoint Place() { return d[ctl::FormYesNo::Window].Place().topLeft(); }

    std::optional<bool> outer, inner;
    test::Driver d{{1024, 749}};
};

TEST_F(Asking, AQuestionInsideAnotherGetsItsOwnAnswer) {
    d.MouseMove({400, 300});
    const Position pointed = chart::PixelToPosition(d.P(), {400, 280});
    d.Key({.code = 'P', .shift = true});
    const QPoint place = Place();

    d.Do([this] { d.P().ui.RequestClose(); });
    EXPECT_THAT(d.Question().toStdString(), HasSubstr("Do you want to close Zarvo?"));
    d.Click(ctl::FormYesNo::NoButton);

    EXPECT_THAT(d.Question().toStdString(), HasSubstr("Move the boat to this position?"));
    EXPECT_EQ(Place(), place);
    EXPECT_TRUE(common::IsPopupShown(d.P()) && d.P().Local<chart::Claims>().Any());
    d.Click(ctl::FormYesNo::YesButton);
    EXPECT_LT(MilesBetween(d.P().navigation.Boat(), pointed), 0.01);
    EXPECT_FALSE(d.Ended() || d.QuestionOpen() || common::IsPopupShown(d.P()) || d.P().Local<chart::Claims>().Any());
}

TEST_F(Asking, TheBoatSailsOnUnderAQuestionAboutAPlace) {
    const Program& p = d.P();
    const auto boatIsShown = [&p] { return QPoint(p.chart.boatScreenX, p.chart.boatScreenY); };
    const QPoint place(400, 300), before = boatIsShown();
    const auto ring = [&] { return d.P().ui.Grab({place - QPoint(15, 15), QSize(30, 30)}); };
    const QImage sea = ring();
    d.MouseMove(place);
    d.Key({.code = 'P', .shift = true});
    const QImage rung = ring();
    EXPECT_NE(rung, sea);

    d.Run(120);
    EXPECT_TRUE(d.QuestionOpen());
    EXPECT_GT((boatIsShown() - before).manhattanLength(), 5);
    EXPECT_LE((boatIsShown() - chart::PositionToPixel(d.P(), p.navigation.Boat())).manhattanLength(), 2);
    EXPECT_EQ(ring(), rung);
    d.Answer(false);
    d.Run(1);
    EXPECT_NE(ring(), rung);
}

TEST_F(Asking, TheWayToAPlaceIsMeasuredFromTheBoatAsSheSailsOn) {
    const QPoint boat = d.On(ctl::ChartPicture, chart::BoatPixel(d.P()));
    d.Drag(boat, boat - QPoint(150, 150));
    ASSERT_THAT(d.Question().toStdString(), HasSubstr("direct route to this position"));
    const auto distance = [this] { return d[ctl::FormBearing::DistanceText].Caption(); };
    const QString before = distance();
    d.Run(60);
    EXPECT_NE(distance(), before);
}

TEST_F(Asking, OpensAtThePointerUnlessItFollowsAnother) {
    d[ctl::DataBoxColumn].SetLeft(859);
    const auto askAt = [this](QPoint pointer, double pause) {
        d.Run(pause);
        d.P().pointer.MoveTo(pointer);
        Ask(outer, "Where?");
        const QPoint place = Place();
        d.Answer(true);
        return place;
    };
    EXPECT_EQ(askAt({900, 600}, 2), QPoint(617, 460)) << "the boat is seen beside it";
    EXPECT_EQ(askAt({200, 300}, 0.5), QPoint(617, 460));
    EXPECT_EQ(askAt({200, 300}, 2), QPoint(220, 160));

    d.Run(2);
    d.P().pointer.MoveTo({500, 740});
    d.Do([this] { common::Ask(d.P(), "Delete?", WithNames(QStringList(200, "a name"), "For good!")); });
    EXPECT_THAT(d.Question().toStdString(), HasSubstr("a name\r\n... (200)\r\nFor good!"));
    EXPECT_TRUE(d.P().ui.Main().ScreenPlace().contains(d[ctl::FormYesNo::Window].ScreenPlace()));
}

TEST_F(Asking, TheNameBoxLeavesTheBoatInSight) {
    d.Run(2);  // else it takes the last question's place
    const QPoint boat = d.On(ctl::ChartPicture, chart::BoatPixel(d.P()));
    d.P().pointer.MoveTo(boat - QPoint(100, 0));
    d.Do([this] { AskForName(d.P(), {.prompt = "Name", .proposal = "Home"}); });
    ASSERT_TRUE(d[ctl::FormInputBox::Window].Visible());
    EXPECT_FALSE(d[ctl::FormInputBox::Window].ScreenPlace().contains(boat));
}

TEST_F(Asking, EnterAndSpacePressTheButtonThatHasTheFocusAndLettersStandForTheAnswers) {
    const std::pair<int, bool> keys[] = {{key::kEnter, false}, {key::kSpace, false},     {'Y', true},
                                         {'N', false},         {key::kBackspace, false}, {key::kEscape, false}};
    for (const auto& [code, yes] : keys) {
        outer.reset();
        Ask(outer, "Which key?");
        d.Key(code == key::kSpace ? key::kRight : key::kTab);  // to "NO"
        d.Key(code);
        EXPECT_EQ(outer, yes) << code;
    }
}

TEST_F(Asking, AlarmAndAutomaticYesBelongToTheirQuestion) {
    d.Do([this] { outer = AskYesNo(d.P(), {.title = "Anchor is dragging", .asked = Asked::AsAlarm}); });
    d.Run(4);
    EXPECT_EQ(d.recorded.sounds.count(SoundName::Alarm), 2);

    Ask(inner, "Save?", AutomaticYes::After20Seconds);
    d.Run(19);
    EXPECT_GE(d.recorded.sounds.count(SoundName::Alarm), 9) << "a later question doesn't silence it";
    EXPECT_FALSE(inner);
    d.Run(30);
    EXPECT_EQ(inner, true);
    EXPECT_FALSE(outer);

    d.recorded.sounds.clear();
    d.Run(10);
    EXPECT_GE(d.recorded.sounds.count(SoundName::Alarm), 3);
    d.Answer(true);
    d.recorded.sounds.clear();
    d.Run(10);
    EXPECT_EQ(d.recorded.sounds.count(SoundName::Alarm), 0);
}

TEST_F(Asking, AnAutomaticYesNeedsItsTimeOnTheScreen) {
    Ask(outer, "Save?", AutomaticYes::After20Seconds);
    Ask(inner, "Covers it");
    d.Run(60);
    d.Answer(true);
    d.Run(15);
    EXPECT_FALSE(outer);
    d.Run(10);
    EXPECT_EQ(outer, true);
}

TEST_F(Asking, EscDeclinesEveryOpenQuestion) {
    d.Do([this] { outer = AskAtStart(d.P(), {.title = "Outer"}); });
    Ask(inner, "Inner");
    d.Key(key::kEscape);
    EXPECT_EQ(inner, false);
    EXPECT_EQ(outer, false);
    EXPECT_FALSE(d.QuestionOpen() || common::IsPopupShown(d.P()));
}

TEST_F(Asking, TheEndOfTheProgramDoesNotTurnAnAutomaticYesIntoANo) {
    Ask(outer, "Delete?");
    Ask(inner, "Keep the track?", AutomaticYes::After20Seconds);
    d.Do([this] { shell::CloseProgram(d.P(), shell::Close::Unattended); });
    EXPECT_EQ(inner, true);
    EXPECT_EQ(outer, false);
}

TEST_F(Asking, TheInputBoxKeepsTheKeysAlsoAfterAnAlarm) {
    d.Do([this] { routes::AskToSaveRoute(d.P()); });
    d.Type("W");
    EXPECT_TRUE(d.P().marks.showMarks) << "Shift+W is no shortcut here";
    Ask(inner, "No GPS");
    d.Answer(true);
    EXPECT_TRUE(common::IsTyping(d.P()));
    d.Type("ight");
    d.Key(key::kEnter);
    EXPECT_FALSE(d.base.Read("Routes/Wight.rou").isEmpty());
    EXPECT_FALSE(d[ctl::FormInputBox::Window].Visible() || common::IsTyping(d.P()));
}

TEST_F(Asking, TheAnswerThatAnArrowHasChosenIsKeptWhileAnotherQuestionCoversIt) {
    Ask(outer, "Delete the waypoint?");
    for (const int arrow : {key::kRight, key::kLeft, key::kRight}) {
        d.Key(arrow);
        Ask(inner, "No GPS");
        d.Key(key::kEnter);
        d.Run(1);
        EXPECT_EQ(d[ctl::FormYesNo::NoButton].HasFocus(), arrow == key::kRight);
    }
    d.Key(key::kEnter);
    EXPECT_EQ(std::pair(inner, outer), std::pair(std::optional(true), std::optional(false)));
}

TEST_F(Asking, ANoThatTheMouseHasTouchedDeletesNoTrackAfterAnotherQuestion) {
    Ask(outer, "Save the track?", AutomaticYes::UnlessRefused);
    d.MouseMove(d[ctl::FormYesNo::NoButton].ScreenPlace().center());
    Ask(inner, "No GPS");
    for (int question = 0; question < 2; ++question, d.Run(1)) d.Key(key::kEnter);
    EXPECT_EQ(outer, true);
}

TEST_F(Asking, ANumberIsTypedToItsEndAlsoAfterAnAnswerByEnter) {
    d.Press(ctl::BarEditLayerSet);
    d.Click(ctl::FormLayersOnOff::SafetyDepth);
    d.Type("1");
    Ask(inner, "No GPS");
    d.Key(key::kEnter);
    d.Type("2");
    EXPECT_EQ(d[ctl::FormLayersOnOff::SafetyDepth].Text(), "12");
}

TEST_F(Asking, LeavingRouteModeWithOnePointMakesARouteFromTheBoat) {
    Program& p = d.P();
    d.Do([&p] { menu::DoCommand(p, menu::Command::EditRoute); });
    ASSERT_TRUE(d[ctl::ModePanel].Visible());
    const routes::RoutePointRecord goal = routes::PointAt({-1200000, 50760000});
    p.routes.Replace({&goal, 1});

    Ask(inner, "In the way");
    d.Press(ctl::ModeConfirmButton);
    EXPECT_FALSE(inner) << "the mode panel's button must not answer a question";
    d.Answer(false);

    d.Click(ctl::ModeConfirmButton);
    if (d[ctl::FormInputBox::Window].Visible()) d.Click(ctl::FormInputBox::CancelButton);
    EXPECT_EQ(p.routes.pointCount, 2);
    EXPECT_EQ(p.routes.NextPlace(), goal.Place());
    EXPECT_FALSE(p.routes.routeMode || d[ctl::ModePanel].Visible());
    EXPECT_TRUE(d[ctl::ToolStrip].Visible());
}

TEST_F(Asking, AButtonPressedAgainLaysNoMessageTwiceButLosesNone) {
    const std::pair<const char*, const char*> told[] = {
        {"Not saved", "A"}, {"Select one", ""}, {"Not saved", "A"}, {"Select one", ""}, {"Not saved", "B"}};
    for (const auto& message : told) d.Do([&] { Tell(d.P(), message.first, message.second); });
    std::vector<std::string> read;
    for (; d.QuestionOpen(); d.Answer(true)) read.push_back(d.Question().simplified().toStdString());
    EXPECT_THAT(read, testing::ElementsAre("Not saved B", "Select one", "Not saved A"));
}

TEST_F(Asking, ASecondMessageOnlyChangesTheText) {
    d.Do([this] { ShowMessage(d.P(), "One"); });
    d.Do([this] { ShowMessage(d.P(), "Two"); });
    EXPECT_EQ(d.recorded.sounds, QList{SoundName::Notify});
    EXPECT_EQ(d[ctl::MessageText].Caption(), "Two");
    EXPECT_EQ(d[ctl::MessagePanel].Right(), d[ctl::DataBoxColumn].Left());
    d.Click(ctl::MessageText);
    EXPECT_FALSE(d[ctl::MessagePanel].Visible());
}

}  // namespace
}  // namespace zarvo::common
