// The panels of the anchor watch: what it guards changes only by START, OK and STOP.
#include <QGuiApplication>
#include <QWheelEvent>
#include <QWindow>

#include "program/chart/chart.h"
#include "program/common/questions/questions.h"
#include "program/helm/helm.h"
#include "program/menu/menu.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/voyage.h"

QT_BEGIN_NAMESPACE
Q_GUI_EXPORT void qt_handleMouseEvent(QWindow*, const QPointF& local, const QPointF& global, Qt::MouseButtons,
                                      Qt::MouseButton, QEvent::Type, Qt::KeyboardModifiers, int timestamp);
QT_END_NAMESPACE

namespace zarvo::test {
namespace {

struct AnchorPanels : Voyage {
    AnchorPanels() {
        StartWithGps();
        OpenFromMenu();
    }

    void OpenFromMenu() { test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch"); }
    auto Guarded() {
        const navigation::State& nav = Nav();
        return std::tuple(nav.anchorWatchOn, nav.anchorRadius, nav.anchorFilter, nav.anchorLon, nav.anchorLat,
                          d[ctl::AnchorWatchPanel].Visible(), d[ctl::AnchorSetupPanel].Visible());
    }
    void Type(ControlId box, const QString& text) {
        d.Click(box);
        d.Key({.code = 'A', .ctrl = true});
        d.Type(text);
    }
    // By the window system, to which presses that follow each other this fast are a double one.
    static constexpr int kDoublePress = 50, kNextPress = 5000;  // milliseconds
    void Press(ControlId id, int later = kNextPress) {
        const QPoint at = d[id].ScreenPlace().center();
        Drag(at, at, later);
    }
    void Drag(QPoint from, QPoint to, int later = kNextPress) {
        time_ += later;
        using enum QEvent::Type;
        for (const auto& [type, at] : {std::pair(MouseButtonPress, from), {MouseMove, to}, {MouseButtonRelease, to}})
            d.Do([&, type = type, at = at] {
                const Qt::MouseButton held = type == MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
                const Qt::MouseButton changed = type == MouseMove ? Qt::NoButton : Qt::LeftButton;
                QWindow* window = QGuiApplication::topLevelWindows().at(0);
                qt_handleMouseEvent(window, at, window->mapToGlobal(at), held, changed, type, {}, time_);
            });
    }

private:
    int time_ = 0;
};

TEST_F(AnchorPanels, ADoublePressOnStartLeavesItRunning) {
    Press(ctl::AnchorStartButton);
    Press(ctl::AnchorStartButton, kDoublePress);
    EXPECT_TRUE(Nav().anchorWatchOn && d[ctl::AnchorWatchPanel].Visible());
}

TEST_F(AnchorPanels, AFigureIsTypedOverTheOldOneAfterAClickAndCorrectedAfterAnother) {
    for (const bool hoveredFirst : {false, true}) {
        d[ctl::AnchorFilter].SetText("20");
        d[ctl::AnchorStartButton].SetFocus();
        if (hoveredFirst) d.MouseMove(d[ctl::AnchorFilter].ScreenPlace().center());
        Press(ctl::AnchorFilter);
        d.Type("30");
        EXPECT_EQ(Nav().anchorFilter, 30);
    }
    d[ctl::AnchorStartButton].SetFocus();
    Press(ctl::AnchorFilter);
    Press(ctl::AnchorFilter);
    d.Key(key::kBackspace);
    EXPECT_EQ(d[ctl::AnchorFilter].Text().size(), 1);

    d[ctl::AnchorFilter].SetText("20");
    d[ctl::AnchorStartButton].SetFocus();
    const QRect box = d[ctl::AnchorFilter].ScreenPlace();
    Drag(box.center() + QPoint(2, 0), {box.left() + 1, box.center().y()});
    d.Type("3");
    EXPECT_EQ(d[ctl::AnchorFilter].Text(), "30") << "only what was drawn over is replaced";

    d[ctl::AnchorStartButton].SetFocus();
    d[ctl::AnchorFilter].SetFocus();
    d.Type("1");
    Press(ctl::AnchorFilter);
    d.Type("5");
    EXPECT_EQ(d[ctl::AnchorFilter].Text().size(), 2) << "what has just been typed is corrected";
}

TEST_F(AnchorPanels, ItsReopenedSettingsCountOnlyByOk) {
    d.Click(ctl::AnchorStartButton);
    const auto before = Guarded();
    for (const auto& leave :
         {std::function([&] { d.Click(ctl::AnchorCancelButton); }), std::function([&] { d.Key(key::kEscape); }),
          std::function([&] { d.Click(ctl::AnchorStartButton); })}) {
        EXPECT_EQ(Guarded(), before);
        d.Click(ctl::AnchorSettingsButton);
        d.Click(ctl::AnchorUnitButton);
        d[ctl::AnchorRadius].SetValue(270);
        Type(ctl::AnchorFilter, "3");
        leave();
    }
    EXPECT_TRUE(Nav().anchorWatchOn);
    EXPECT_NEAR(Nav().anchorRadius, 0.0444, 0.0001);
    EXPECT_EQ(Nav().anchorFilter, 3);
    d.Click(ctl::AnchorSettingsButton);
    OpenFromMenu();
    d.Answer(true);
    EXPECT_FALSE(Nav().anchorWatchOn || d[ctl::AnchorWatchPanel].Visible() || d[ctl::AnchorSetupPanel].Visible());
    for (const bool open : {true, false}) {
        OpenFromMenu();
        EXPECT_EQ(d[ctl::AnchorSetupPanel].Visible(), open);
    }
}

TEST_F(AnchorPanels, TheMouseHelpDoesNotCoverItsSettings) {
    const Control& help = d[ctl::FormMouseHelp::Window];
    d.Click(ctl::AnchorCancelButton);
    if (!help.Visible()) d.Do([this] { helm::ToggleSwitch(d.P(), common::Switch::MouseHelp); });
    for (const ControlId leave : {ctl::AnchorCancelButton, ctl::AnchorStartButton}) {
        OpenFromMenu();
        EXPECT_FALSE(help.Visible());
        d.Click(leave);
        EXPECT_TRUE(help.Visible());
    }
}

TEST_F(AnchorPanels, ARunningWatchEndsOnlyByAYes) {
    d.Click(ctl::AnchorStartButton);
    const auto before = Guarded();
    for (const auto& slip :
         {std::function([&] { d.Click(ctl::AnchorStopButton); }), std::function([&] { OpenFromMenu(); })}) {
        slip();
        d.Press(ctl::AnchorStopButton);
        d.Answer(false);
        EXPECT_EQ(Guarded(), before);
        EXPECT_FALSE(d.QuestionOpen()) << "a second press asks no second time";
    }
}

TEST_F(AnchorPanels, StopSilencesTheAlarmWhileItAsks) {
    d.Click(ctl::AnchorStartButton);
    GpsSays("5900.5000");
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }));
    for (const auto& refuse : {std::function([&] { d.Answer(false); }), std::function([&] { d.Run(26); })}) {
        d.Run(2);
        EXPECT_GT(Heard(SoundName::Alarm), 0);
        d.Click(ctl::AnchorStopButton);
        d.Run(5);
        EXPECT_EQ(Heard(SoundName::Alarm), 0);
        refuse();
        EXPECT_TRUE(Nav().anchorWatchOn && !d.QuestionOpen());
    }
    d.Run(2);
    EXPECT_GT(Heard(SoundName::Alarm), 0);
    d.Click(ctl::AnchorSettingsButton);
    d.Run(3);  // it gives way to them
    const QPoint stop = d[ctl::AnchorStopButton].ScreenPlace().center();
    EXPECT_EQ(d.P().ui.At(stop), &d[ctl::AnchorStopButton]) << "beside the settings";
    d.Click(ctl::AnchorStopButton);
    d.Answer(true);
    EXPECT_FALSE(Nav().anchorWatchOn);
    EXPECT_GT(Heard(SoundName::Notify), 0) << "it may have been a drop of water";
    EXPECT_TRUE(Message().contains("not watched any more"));
}

TEST_F(AnchorPanels, StopStaysWhereItIsWhenAnAlarmZoneIsEnteredBesideAQuestion) {
    d.Press(ctl::AnchorStartButton);
    GpsSays("5900.5000", "0.2");
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }));
    const QRect stop = d[ctl::AnchorStopButton].ScreenPlace();
    d.Do([this] { common::AskYesNo(d.P(), {.title = "Save it?"}); });
    d.P().marks.Append({.Lon = Nav().boatLon, .Lat = Nav().boatLat, .AlarmRadius = 0.5F});
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AlarmZonePanel].Visible(); }));
    EXPECT_EQ(d[ctl::AnchorStopButton].ScreenPlace(), stop);
}

TEST_F(AnchorPanels, WhereRainFallsBesideTheQuestionTheWatchGoesOn) {
    d.Click(ctl::AnchorStartButton);
    d.Click(ctl::AnchorStopButton);
    for (const double seconds : {0.3, 1.0}) {
        d.Run(seconds);
        EXPECT_TRUE(d.QuestionOpen()) << "the finger that has asked may press twice";
        d.MouseDown({600, 500});
        d.MouseUp({600, 500});
    }
    EXPECT_TRUE(!d.QuestionOpen() && Nav().anchorWatchOn);
}

TEST_F(AnchorPanels, AnAlarmThatComesWhileStopAsksIsHeard) {
    d.Click(ctl::AnchorStartButton);
    GpsSays("5900.5000");
    d.Run(18);
    d.Click(ctl::AnchorStopButton);  // a drop of water
    const auto alarms = [this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); };
    ASSERT_TRUE(d.RunUntil(alarms, 5));
    d.Run(2);
    EXPECT_GT(Heard(SoundName::Alarm), 0);
    d.Answer(false);
    d.Run(2);
    d.Click(ctl::AnchorStopButton);  // which silences this one
    GpsSays("5900.0000");
    ASSERT_TRUE(d.RunUntil([&] { return !alarms(); }, 3));
    Heard(SoundName::Alarm);
    GpsSays("5900.5000");
    ASSERT_TRUE(d.RunUntil(alarms, 25));
    d.Run(2);
    EXPECT_GT(Heard(SoundName::Alarm), 0) << "the next one";
}

TEST_F(AnchorPanels, RainOnTheScreenDoesNotKeepTheAlarmSilent) {
    d.Click(ctl::AnchorStartButton);
    GpsSays("5900.5000");
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }));
    d.Click(ctl::AnchorStopButton);
    d.Run(1);
    d.Click(ctl::MobCornerLabel);
    Heard(SoundName::Alarm);
    for (int drop = 0; drop < 10; ++drop) {
        d.Run(12);
        d.Click(ctl::AnchorStopButton);
    }
    EXPECT_GT(Heard(SoundName::Alarm), 30);
}

TEST_F(AnchorPanels, TheWheelTurnsNoLimitThatItPasses) {
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::AisSettings); });
    const ais::State& ais = d.P().ais;
    const auto limits = [&] { return std::tuple(Nav().anchorRadius, ais.movingCpaMetres, ais.movingTcpaMinutes); };
    const auto before = limits();
    for (const ControlId id : {ctl::AnchorRadius, ctl::MovingCpaLimit, ctl::MovingTcpaLimit}) {
        ASSERT_TRUE(d[id].Shown());
        d.Do([at = QPointF(d[id].ScreenPlace().center())] {
            QWindow* window = QGuiApplication::topLevelWindows().at(0);
            QWheelEvent turn(at, window->mapToGlobal(at), {}, {0, -120}, {}, {}, Qt::NoScrollPhase, false);
            QGuiApplication::sendEvent(window, &turn);
        });
    }
    EXPECT_EQ(limits(), before);
}

TEST_F(AnchorPanels, TheQuestionAtTheProgramsEndNamesARunningWatch) {
    const auto question = [this] {
        d.Do([this] { d.P().ui.RequestClose(); });
        const QString text = d.Question();
        d.Answer(false);
        return text;
    };
    EXPECT_FALSE(Has(question(), "anchor watch"));
    d.Click(ctl::AnchorStartButton);
    EXPECT_TRUE(Has(question(), "anchor watch"));
    d.P().routes.autopilotOn = true;
    EXPECT_TRUE(Has(question(), "stops steering")) << "which comes first";
}

TEST_F(AnchorPanels, ItsAlarmStandsAboveTheRouteTableButLeavesTheToolsInReach) {
    d.Click(ctl::AnchorStartButton);
    GpsSays("5900.5000");
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }));
    for (const int x : {0, 1}) d.MouseMove(d[ctl::ChartToolsTab].ScreenPlace().center() + QPoint(x, 0));
    d.Run(2);
    d.Click(ctl::Scale8);
    for (const int x : {800, 801}) d.MouseMove({x, 500});

    d.P().routes.Replace(routes::Northwards(20), 1);
    d.Do([this] { routes::ShowRouteTable(d.P(), false, 5); });
    d.Run(2);
    d.MouseMove(d[ctl::RouteColumnCourse].ScreenPlace().center());  // which brings the table to the front
    d.Click(ctl::AnchorStopButton);
    EXPECT_TRUE(d.QuestionOpen() || !Nav().anchorWatchOn);
}

TEST_F(AnchorPanels, AnAdjustedPlaceCountsOnlyByOk) {
    d.Click(ctl::AnchorStartButton);
    const auto before = Guarded();
    const auto chooseBesideAnchor = [&](bool byKey = false) {
        d.P().chart.chartRange = 1.0 / 16;
        d.Do([this] { chart::CentreOnBoat(d.P()); });
        const QPoint anchor = chart::PositionToPixel(d.P(), {Nav().anchorLon, Nav().anchorLat});
        const QPoint beside = d.On(ctl::ChartPicture, anchor + QPoint(12, 0));
        if (!byKey) return d.ClickAt(beside);
        d.MouseMove(beside);
        d.Key(key::kEnter);
    };
    const std::vector<ControlId> byOk{ctl::AcceptAnchorButton};
    for (const auto& buttons : {{}, {ctl::AnchorSettingsButton, ctl::AnchorStartButton}, byOk}) {
        d.Click(ctl::AdjustAnchorButton);
        chooseBesideAnchor(buttons.empty());
        EXPECT_NE(Guarded(), before);
        for (const ControlId button : buttons) d.Click(button);
        if (buttons.size() < 2) d.Key(key::kEscape);
        EXPECT_EQ(Guarded() == before, buttons != byOk);
        const auto left = Guarded();
        chooseBesideAnchor();
        EXPECT_EQ(Guarded(), left) << "the chart still waits for the anchor's place";
        d.Key(key::kEscape);
    }
}

}  // namespace
}  // namespace zarvo::test
