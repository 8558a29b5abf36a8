// By keys alone, on a desktop that refuses to move the pointer.
#include <QGuiApplication>
#include <QMouseEvent>
#include <QWindow>

#include "program/chart/chart.h"
#include "program/common/questions/questions.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"

namespace zarvo::test {
namespace {

class KeysAlone : public testing::Test {
protected:
    static constexpr QPoint kMouse{400, 300};

    void SetUp() override {
        d.Start();
        Desktop(QEvent::MouseMove, kMouse);
    }

    void Desktop(QEvent::Type type, QPoint at, Qt::MouseButton button = Qt::NoButton) {
        d.Do([=] {
            QWindow* window = QGuiApplication::topLevelWindows().at(0);
            QMouseEvent event(type, at, window->mapToGlobal(at), button, button, {});
            QGuiApplication::sendEvent(window, &event);
        });
    }
    // Qt marks only some of the repeats as such. The others have their release and their press at one moment.
    void Hold(Qt::Key held, int repeats) {
        const auto send = [=, this](QEvent::Type type, bool marked) {
            QKeyEvent event(type, held, {}, {}, marked);
            event.setTimestamp(keyTime_);
            QGuiApplication::sendEvent(QGuiApplication::topLevelWindows().at(0), &event);
        };
        ++keyTime_;
        d.Do([=] { send(QEvent::KeyPress, false); });
        for (; repeats > 0; --repeats) {
            d.Run(0.04);
            ++keyTime_;
            for (const QEvent::Type type : {QEvent::KeyRelease, QEvent::KeyPress})
                d.Do([=] { send(type, repeats % 2 == 0); });
        }
        ++keyTime_;
        d.Do([=] { send(QEvent::KeyRelease, false); });
    }
    // So fast, or while the program is so busy, that all of it waits at once.
    void TypeAtOnce(const std::vector<int>& keys) {
        for (const int key : keys)
            for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease})
                QCoreApplication::postEvent(QGuiApplication::topLevelWindows().at(0), new QKeyEvent(type, key, {}));
        d.Run(1);
    }
    // A dead key or an input method: `shown` is being composed, `typed` has come of it.
    void Compose(const QString& shown, const QString& typed, QObject* field = QGuiApplication::focusObject(),
                 int replaced = 0) {
        d.Do([=] {
            QInputMethodEvent event(shown, {});
            event.setCommitString(typed, -replaced, replaced);
            QGuiApplication::sendEvent(field, &event);
        });
    }
    void Repeat(int times, int code) {
        while (times-- > 0) d.Key(code);
    }
    void LeadPointerTo(ControlId id) {
        const QPoint way = d[id].ScreenPlace().center() - p.pointer.Position();
        Repeat(std::abs(way.y()) / 10, way.y() < 0 ? key::kUp : key::kDown);
        Repeat(std::abs(way.x()) / 10, way.x() < 0 ? key::kLeft : key::kRight);
    }
    QPoint NewMarkOnScreen() {
        d.Key({.code = 'Q', .shift = true});
        EXPECT_TRUE(d[ctl::MarkEditor].Visible());
        d.Key(key::kEnter);
        EXPECT_FALSE(d[ctl::MarkEditor].Visible());
        return d.On(ctl::ChartPicture, chart::PositionToPixel(p, p.marks.markRecords[p.marks.Count()].Place()));
    }

    Driver d;
    Program& p = d.P();
    quint64 keyTime_ = 0;
};

TEST_F(KeysAlone, AfterTwoIdleMinutesTheyZoomAndWalkTheMenu) {
    d.Run(120);
    ASSERT_FALSE(d[ctl::ToolStrip].Visible());
    d.Key(key::kPageUp);
    EXPECT_TRUE(d[ctl::ToolStrip].Visible() && d[ctl::EscapeFrame].Visible());
    const QString range = d[ctl::RangeText].Caption();
    Repeat(2, key::kPageUp);
    d.Run(1);
    EXPECT_NE(d[ctl::RangeText].Caption(), range);

    for (int time = 0; time < 2; ++time) {  // the second time, the pointer is there already
        d.Key(key::kEscape);
        d.Key({.code = 'M', .shift = true});
        ASSERT_TRUE(p.ui.Focus() && ctl::MenuButtons.Holds(p.ui.Focus()->Id()));
    }
    for (int presses = 0; presses < 30 && !d[ctl::MenuButton7].HasFocus(); ++presses) d.Key(key::kDown);
    d.Key(key::kEnter);
    EXPECT_TRUE(d[ctl::SettingsPanel].Visible());
}

TEST_F(KeysAlone, AnArrowGoesOneEntryOnInTheMenuAndWorksWhatOpens) {
    d.Key({.code = 'M', .shift = true});
    for (const auto& [arrow, entry] : {std::pair(key::kDown, ctl::MenuButton3),
                                       {key::kDown, ctl::MenuButton4},
                                       {key::kUp, ctl::MenuButton3},
                                       {key::kUp, ctl::MenuButton2},
                                       {key::kUp, ctl::MenuButton1},
                                       {key::kUp, ctl::MenuButton10}}) {
        d.Key(arrow);
        EXPECT_TRUE(d[entry].HasFocus()) << entry.index;
    }
    Repeat(3, key::kDown);
    d.Key(key::kEnter);
    ASSERT_EQ(d[ctl::MenuTitle].Caption(), "Route Menu");
    d.Key(key::kDown);
    d.Key(key::kEnter);
    EXPECT_TRUE(d[ctl::RouteList].HasFocus()) << "Find Routes";

    d.Key(key::kEscape);
    d.Key({.code = 'M', .shift = true});
    d.Key('S');
    EXPECT_EQ(d[ctl::SettingsTabs].Value(), 0);
    d.Key(key::kRight);
    EXPECT_EQ(d[ctl::SettingsTabs].Value(), 1);
}

TEST_F(KeysAlone, TheDimmerIsSetAndLeft) {
    d.Key(key::F(10));
    for (const ControlId label : {ctl::FormDimmer::Level5, ctl::FormDimmer::ExitLabel}) {
        LeadPointerTo(label);
        d.Key(key::kEnter);
        EXPECT_EQ(p.ui.Brightness(), 48);
    }
    EXPECT_FALSE(d[ctl::FormDimmer::Window].Visible());
    for (const bool open : {true, false}) {
        d.Key(key::F(10));
        EXPECT_EQ(d[ctl::FormDimmer::Window].Visible(), open);
    }
    EXPECT_EQ(p.ui.Brightness(), 48);
}

TEST_F(KeysAlone, DeadReckoningAndASearchEndByALabel) {
    LeadPointerTo(ctl::UseDeadReckoningLabel);
    d.Key(key::kEnter);
    d.Key('Y');
    ASSERT_TRUE(p.navigation.Reckons());
    LeadPointerTo(ctl::StopDeadReckoningLabel);
    d.Key(key::kEnter);
    d.Key(key::kEnter);
    EXPECT_TRUE(p.navigation.Reckons()) << "a double press has answered what it asked";
    d.Key('Y');
    EXPECT_FALSE(p.navigation.Reckons());

    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    ASSERT_TRUE(p.marks.mobActive);
    LeadPointerTo(ctl::MobCloseLabel);
    d.Key(key::kEnter);
    d.Key(key::kEnter);
    EXPECT_TRUE(p.marks.mobActive) << "a double press has answered unread";
    d.Run(1);
    d.Key(key::kEnter);
    EXPECT_FALSE(p.marks.mobActive);
}

TEST_F(KeysAlone, EnterPressesThePictureThatTheArrowsHaveReached) {
    const double range = p.chart.chartRange;
    LeadPointerTo(ctl::ZoomInPicture);
    d.Key(key::kEnter);
    EXPECT_EQ(p.chart.chartRange, range / 2);
}

TEST_F(KeysAlone, WhatIsTypedWithoutAPauseDoesWhatWasTyped) {
    const struct {
        std::vector<int> keys;  // in the main menu
        std::string opens;
    } kCases[] = {
        {{Qt::Key_H, Qt::Key_A}, "Zarvo Pelagrim Mirel"},
        {{Qt::Key_R, Qt::Key_R}, "Reverse\nroute?"},
        {{Qt::Key_R, Qt::Key_R, Qt::Key_Return, Qt::Key_Return}, "the chart"},  // yes, and the proposed name
        {{Qt::Key_R, Qt::Key_E, Qt::Key_Return}, "route points"},
        {{Qt::Key_R, Qt::Key_Return}, "the manager"},
        {{Qt::Key_Return, Qt::Key_Return}, "waypoints"},
    };
    const auto open = [this] {
        for (const ControlId title : {ctl::FormYesNo::QuestionTitle, ctl::ModeTitle, ctl::MenuTitle})
            if (d[title].Shown()) return d[title].Caption().toStdString();
        return std::string(d[ctl::ManagerPanel].Visible() ? "the manager" : "the chart");
    };
    const int marks = p.marks.Count(), points = p.routes.pointCount;
    for (const auto& [keys, opens] : kCases) {
        SCOPED_TRACE(opens);
        d.Key({.code = 'M', .shift = true});
        TypeAtOnce(keys);
        EXPECT_THAT(open(), testing::HasSubstr(opens));
        d.Key(key::kEscape);

        d.Key({.code = 'M', .shift = true});
        std::vector<int> andEscape = keys;
        andEscape.push_back(Qt::Key_Escape);
        TypeAtOnce(andEscape);
        EXPECT_EQ(open(), "the chart");
        d.ClickAt({300, 600});
        EXPECT_EQ(std::pair(p.marks.Count(), p.routes.pointCount), std::pair(marks, points));
        d.Key(key::kEscape);
    }
}

TEST_F(KeysAlone, AFieldThatIsTypedInHasAllKeysButThoseThatZoom) {
    const std::pair<ControlId, std::function<void()>> cases[] = {
        {ctl::AnchorFilter, [this] { test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch"); }},
        {ctl::RouteTableSpeed, [this] { d.Do([this] { routes::ShowRouteTable(p, true, 5); }); }},
    };
    for (const auto& [field, open] : cases) {
        open();
        d[field].SetFocus();
        const QPoint pointer = p.pointer.Position();
        const Position centre = chart::PixelToPosition(p, {300, 300});
        d.Type("7 ");
        for (const int code : {key::kBackspace, key::kLeft, key::kUp}) d.Key(code);
        EXPECT_TRUE(d[field].HasFocus() && d[field].Text() == "7") << d[field].Text().toStdString();
        EXPECT_TRUE(d[ctl::ToolStrip].Visible() && p.pointer.Position() == pointer);
        EXPECT_EQ(chart::PixelToPosition(p, {300, 300}), centre);
        d.Key(key::kPageUp);
        EXPECT_NE(chart::PixelToPosition(p, {300, 300}), centre);
        d.Type("5");
        EXPECT_EQ(d[field].Text(), "57");
        d.Key(key::kEscape);
    }
}

TEST_F(KeysAlone, ATextThatIsOnlyReadScrolls) {
    test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch");
    Control& text = d[ctl::AnchorInstructions];
    const QImage beginning = p.ui.Grab(text.ScreenPlace());
    text.SetFocus();
    Repeat(13, key::kDown);
    EXPECT_NE(p.ui.Grab(text.ScreenPlace()), beginning);
}

TEST_F(KeysAlone, WhatIsTypedOnAfterAnotherQuestionEndsNoWatch) {
    d.Do([this] { navigation::StartAnchorWatch(p, p.navigation.Boat()); });
    d.Do([this] { tracks::StartRecording(p); });
    d.Do([this] { tracks::ShowLogBook(p, {}); });
    d.Click(ctl::RemarkText);
    d.Type("Reef");
    d.Click(ctl::AnchorStopButton);
    d.Key(key::kTab);
    d.Type("SW yes 5");  // the first blank asks whether to delete the note
    EXPECT_TRUE(d.QuestionOpen() && p.navigation.anchorWatchOn);
    d.Run(1);
    d.Type("y");
    EXPECT_FALSE(p.navigation.anchorWatchOn);
}

TEST_F(KeysAlone, TabLeadsFromNoEditorToTheButtonThatEndsAWatch) {
    d.Do([this] { navigation::StartAnchorWatch(p, p.navigation.Boat()); });
    d.Key({.code = 'Q', .shift = true});
    const auto tab = [this](int times) {
        for (; times > 0; --times) d.Key(key::kTab);
    };
    tab(2);
    d.Type("Big rock");
    tab(12);
    d.Key(key::kEnter);
    EXPECT_FALSE(d.base.Read("WpMarks/Big rock.mxx").isEmpty());
    EXPECT_FALSE(d.QuestionOpen());
}

TEST_F(KeysAlone, WhatADeadKeyOrAnInputMethodMakesIsTyped) {
    d.Key({.code = 'Q', .shift = true});
    d.Click(ctl::MarkComment1);
    d.Click(ctl::MarkName);
    d[ctl::MarkName].SelectAll();
    d.Type("Nazar");
    Compose("´", "");
    EXPECT_EQ(d[ctl::MarkName].Text(), "Nazar");
    Compose("", "é");
    EXPECT_EQ(d[ctl::MarkName].Text(), "Nazaré");
    Compose("", "", QGuiApplication::focusObject(), 1);
    EXPECT_EQ(d[ctl::MarkName].Text(), "Nazar") << "it takes letters back, too";
    Compose("", "é");
    d.Do([] {
        QKeyEvent release(QEvent::KeyRelease, Qt::Key_Return, {});
        QGuiApplication::sendEvent(QGuiApplication::focusObject(), &release);
    });
    EXPECT_TRUE(d[ctl::MarkName].HasFocus()) << "an Enter that the input method has used";
    d.Type(" ");
    QObject* field = QGuiApplication::focusObject();
    Compose("島", "");
    d.Do([this] { d[ctl::MarkOkButton].SetFocus(); });
    Compose("", "島", field);  // the desktop ends it so when the focus goes
    d.Key(key::kEnter);
    EXPECT_FALSE(d.base.Read("WpMarks/Nazaré 島.mxx").isEmpty());

    d.Do([this] { menu::DoCommand(p, menu::Command::FindWaypoints); });
    d.Click(ctl::AdvancedSearchButton);
    for (const ControlId box : {ctl::Keyword1, ctl::KeywordText}) {
        if (!d[box].Shown()) d.Click(ctl::EditKeywordsButton);
        d.Click(box);
        d[box].SelectAll();
        Compose("", "泥");
        EXPECT_EQ(d[box].Text().trimmed(), "泥");
    }
}

TEST_F(KeysAlone, WhoeverThinksForMinutesGoesOnTypingWhereHeWas) {
    d.Do([this] { marks::NewMarkAt(p, p.navigation.Boat()); });
    d[ctl::MarkComment1].SetFocus();
    for (const char* word : {"sand", " and", " mud"}) {
        d.Type(word);
        d.Run(130);
    }
    EXPECT_EQ(d[ctl::MarkComment1].Text(), "sand and mud");
}

TEST_F(KeysAlone, TheArrowsLeadFromTheModePanelToTheChart) {
    d.Key({.code = 'M', .shift = true});
    d.Key('R');
    d.Key('N');
    if (d.QuestionOpen()) d.Answer(true);
    ASSERT_TRUE(d[ctl::ModePanel].Visible());
    Desktop(QEvent::MouseMove, d[ctl::ModePanelBack].ScreenPlace().center());  // where the menu was
    for (int point = 0; point < 2; ++point) {
        Repeat(10, key::kLeft);
        d.Key(key::kEnter);
    }
    EXPECT_GE(p.routes.pointCount, 2);
}

TEST_F(KeysAlone, TheBoatIsPlacedInTheSimulator) {
    d.Do([this] { navigation::BeginPlacingBoat(p); });
    Repeat(10, key::kRight);
    const Position place = chart::PixelToPosition(p, p.pointer.Position() - d.On(ctl::ChartPicture, {}));
    d.Key(key::kEnter);
    ASSERT_TRUE(d.Question().contains("place the boat here")) << d.Question().toStdString();
    d.Run(1);
    d.Key(key::kEnter);
    EXPECT_FALSE(p.navigation.placingBoat);
    EXPECT_NEAR(p.navigation.boatLon, place.lon, 1e-4);
}

TEST_F(KeysAlone, ArrowsHeldToTheEdgesReachManOverboard) {
    const QPoint corner(0, p.ui.Main().Size().height() - 1);
    p.pointer.Release();  // as a collision alarm does
    Repeat(100, key::kLeft);
    Repeat(100, key::kDown);
    EXPECT_EQ(p.pointer.Position(), corner);
    EXPECT_EQ(p.ui.At(corner), &d[ctl::MobCornerLabel]);
    d.Key(key::kEnter);
    EXPECT_TRUE(d.Question().contains("Man over board"));
}

TEST_F(KeysAlone, TheAnchorWatchIsStartedByEnterAndNotEndedByAnother) {
    d.Key({.code = 'M', .shift = true});
    d.Key('C');
    const QPoint mouse = d[ctl::MenuButton2].ScreenPlace().center();
    Desktop(QEvent::MouseMove, mouse);
    d.Key('A');
    for (int time = 0; time < 3; ++time) {
        Desktop(QEvent::MouseMove, mouse);  // as Qt reports when a widget comes or goes
        d.Key(key::kEnter);
        EXPECT_TRUE(p.navigation.anchorWatchOn);
    }
    d.Key(key::F(10));
    EXPECT_TRUE(d[ctl::FormDimmer::Window].Visible());
}

// A drop of water may have asked.
TEST_F(KeysAlone, WhetherAWatchEndsIsAnsweredByNoTextThatIsBeingTyped) {
    d.Do([this] { navigation::StartAnchorWatch(p, p.navigation.Boat()); });
    d.Do([this] { tracks::StartRecording(p); });
    d.Do([this] { tracks::OpenManualEntry(p); });
    d.Type("Anchored, ");
    d.Click(ctl::AnchorStopButton);
    ASSERT_TRUE(d.QuestionOpen());
    d.Run(2);
    d.Type("by engine");
    EXPECT_TRUE(p.navigation.anchorWatchOn);
    EXPECT_EQ(d[ctl::ManualLogText].Text(), "Anchored, by engine");
    d.Key(key::kTab);
    d.Key(key::kEnter);  // logs it
    EXPECT_TRUE(p.navigation.anchorWatchOn && !d.QuestionOpen()) << "no button of the question has the keys";

    d.Do([this] { tracks::OpenManualEntry(p); });
    d.Click(ctl::AnchorStopButton);
    d.Click(ctl::FormYesNo::YesButton);
    EXPECT_FALSE(p.navigation.anchorWatchOn);
}

TEST_F(KeysAlone, AWatchIsEndedAtOnceAlsoBesideAnOpenEditor) {
    d.Do([this] { navigation::StartAnchorWatch(p, p.navigation.Boat()); });
    d.Do([this] { marks::NewMarkAt(p, p.navigation.Boat()); });
    d.Do([this] { d[ctl::AnchorStopButton].SetFocus(); });
    d.Key(key::kEnter);
    d.Run(0.5);
    d.Key('Y');
    EXPECT_FALSE(p.navigation.anchorWatchOn);
}

TEST_F(KeysAlone, TypingGoesOnWhereTheUserHasPutIt) {
    const auto jostle = [this](ControlId id) { Desktop(QEvent::MouseMove, d[id].ScreenPlace().center()); };
    d.Do([this] { marks::NewMarkAt(p, p.navigation.Boat()); });
    d.Click(ctl::MarkComment1);
    for (const ControlId under : {ctl::MarkOkButton, ctl::MarkComment2, ctl::ChartPicture}) {
        jostle(under);
        d.Type("mud ");
    }
    EXPECT_EQ(d[ctl::MarkComment1].Text(), "mud mud mud ");
    d.Click(ctl::MarkComment2);
    d.Type("sand");
    EXPECT_EQ(d[ctl::MarkComment2].Text(), "sand");
    d.Key(key::kEscape);

    test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch");
    jostle(ctl::AnchorFilter);
    ASSERT_TRUE(d[ctl::AnchorFilter].HasFocus());
    jostle(ctl::ChartPicture);
    EXPECT_TRUE(d[ctl::ChartPicture].HasFocus()) << "nobody has typed there";
    jostle(ctl::AnchorFilter);
    Compose("´", "");
    jostle(ctl::ChartPicture);
    EXPECT_TRUE(d[ctl::AnchorFilter].HasFocus()) << "the input method composes there";

    d.Do([this] { routes::ShowRouteTable(p, true, 5); });
    d.Click(ctl::RouteTableSpeed);
    d.Type("7");
    jostle(ctl::ChartPicture);
    EXPECT_TRUE(d[ctl::RouteTableSpeed].HasFocus());
    d.Key(key::kEnter);
    jostle(ctl::ChartPicture);
    jostle(ctl::RouteTable);
    jostle(ctl::ChartPicture);
    EXPECT_TRUE(d[ctl::ChartPicture].HasFocus()) << "Enter ends the typing";
}

TEST_F(KeysAlone, AButtonThatComesUnderTheMouseHasTheFocusOnceTheMouseMoves) {
    const auto openUnderMouse = [this](ControlId button, const std::function<void()>& open) {
        const QPoint mouse = d[button].ScreenPlace().center();
        Desktop(QEvent::MouseMove, mouse);
        open();
        ASSERT_TRUE(d[button].Shown());
        Desktop(QEvent::MouseMove, mouse);  // as Qt reports when a widget comes or goes
        EXPECT_FALSE(d[button].HasFocus());
        Desktop(QEvent::MouseMove, mouse + QPoint(1, 0));
        EXPECT_TRUE(d[button].HasFocus()) << button.index;
        d.Key(key::kEscape);
        Desktop(QEvent::MouseMove, kMouse);
    };
    openUnderMouse(ctl::MenuButton6, [this] { d.Do([this] { menu::OpenMainMenu(p); }); });
    openUnderMouse(ctl::ModeConfirmButton, [this] { d.Key({.code = 'E', .shift = true}); });
}

TEST_F(KeysAlone, AHeldKeyAnswersOnlyWhatStoodWhenItWasPressed) {
    std::optional<bool> first, second;
    d.Do([&] {
        first = common::AskYesNo(p, {.title = "Stop the search?"});
        second = common::AskYesNo(p, {.title = "Delete the route?"});
    });
    Hold(Qt::Key_Return, 50);
    EXPECT_EQ(first, true);
    EXPECT_EQ(second, std::nullopt);
    Hold(Qt::Key_Return, 0);
    EXPECT_EQ(second, true);

    const QPoint before = p.pointer.Position();
    Hold(Qt::Key_Right, 9);
    EXPECT_EQ(p.pointer.Position(), before + QPoint(100, 0));
}

TEST_F(KeysAlone, TheArrowsMoveThePointerThatIsShown) {
    p.common.showMousePanel = true;
    d.Key(key::kUp);
    d.Key(key::kDown);
    const QString longitude = d[ctl::CursorLongitude].Caption();
    Repeat(10, key::kRight);
    EXPECT_NE(d[ctl::CursorLongitude].Caption(), longitude);
    Desktop(QEvent::MouseMove, kMouse);  // as Qt reports when a widget comes or goes
    EXPECT_LE((NewMarkOnScreen() - kMouse - QPoint(100, 0)).manhattanLength(), 2);

    Desktop(QEvent::MouseMove, kMouse + QPoint(1, 0));
    EXPECT_EQ(p.pointer.Position(), kMouse + QPoint(1, 0));
}

TEST_F(KeysAlone, APressAndItsDragStartAtThePointerThatIsShown) {
    Repeat(10, key::kRight);
    Desktop(QEvent::MouseButtonPress, kMouse, Qt::LeftButton);
    Desktop(QEvent::MouseMove, kMouse + QPoint(0, 1), Qt::LeftButton);
    EXPECT_EQ(p.pointer.Position(), kMouse + QPoint(100, 1));
}

TEST_F(KeysAlone, AMoveThatNobodySawDoesNotCount) {
    d.Do([this] { p.pointer.MoveTo({600, 500}); });
    EXPECT_LE((NewMarkOnScreen() - kMouse).manhattanLength(), 2);
}

}  // namespace
}  // namespace zarvo::test
