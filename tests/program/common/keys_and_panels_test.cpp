#include <QKeyEvent>

#include "platform/ui/views/keys.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/name_box.h"
#include "program/common/questions/questions.h"
#include "program/helm/helm.h"
#include "program/helm/internal.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"

namespace zarvo::common {
namespace {

class Working : public testing::Test {
protected:
    void SetUp() override {
        d.Start();
        d.MouseMove({400, 300});
    }

    void SetState(WindowState state) {
        d.Do([this, state] { p.ui.SetState(state); });
    }
    QPoint PixelOf(Position position) { return chart::PositionToPixel(p, position); }

    test::Driver d;
    Program& p = d.P();
};

TEST_F(Working, KeysTurnTheirSwitchAndItsBox) {
    const struct {
        KeyEvent key;
        const bool& option;
        ControlId box;
    } cases[] = {
        {{.code = key::F(2)}, p.chart.viewAheadOn, ctl::MaxViewAheadOption},
        {{.code = 'R', .shift = true}, p.routes.showNumbers, ctl::RouteNumbersOption},
        {{.code = 'R', .ctrl = true}, p.routes.showLine, ctl::RouteLineOption},
        {{.code = 'O', .shift = true}, p.chart.showRangeRings, ctl::RangeRingsOption},
        {{.code = key::F(11)}, p.common.soundEffectsOn, ctl::SoundEffectsOption},
    };
    for (const auto& c : cases) {
        const bool before = c.option;
        d.Key(c.key);
        EXPECT_EQ(c.option, !before) << c.key.code;
        EXPECT_EQ(d[c.box].Checked(), !before) << c.key.code;
        EXPECT_TRUE(p.displayTimer.Running());
    }
    d.Key({.code = 'R', .shift = true});
    EXPECT_TRUE(p.routes.showLine && d[ctl::RouteLineOption].Checked()) << "numbers need the line";
    p.common.shortcutKeysOn = false;
    d.Key({.code = 'W', .shift = true});
    EXPECT_TRUE(p.marks.showMarks);
}

TEST_F(Working, RouteKeysStepAndCtrlWins) {
    routes::RoutePoints points;
    for (int i = 0; i < 9; ++i) points.push_back(routes::PointAt({-1170000 - 10000 * i, 50760000}));
    p.routes.Replace(points, 5);
    d.Key({.code = 'N', .shift = true});
    d.Answer(true);
    EXPECT_EQ(p.routes.nextPoint, 6);
    d.Key({.code = 'N', .shift = true, .ctrl = true});
    d.Answer(true);
    EXPECT_EQ(p.routes.nextPoint, 5);
}

TEST_F(Working, AListTakesANumberInPlaceOfItsOwnAndNoShortcut) {
    d.Do([this] { menu::DoCommand(p, menu::Command::FindWaypoints); });
    d[ctl::SearchRadius].SetFocus();
    d.Type("50");
    EXPECT_EQ(d[ctl::SearchRadius].Text(), "50");
    d.Key(key::kEscape);

    d.Do([this] { menu::DoCommand(p, menu::Command::Tutorial); });
    d[ctl::TutorialChapter].SetFocus();
    const QString range = d[ctl::RangeText].Caption();
    d.Key(key::kPageDown);
    EXPECT_NE(d[ctl::RangeText].Caption(), range);
    EXPECT_EQ(d[ctl::TutorialChapter].Index(), 0);
}

TEST_F(Working, AKeyForTheChartOrThePointerLeavesTheBarWithTheFocusAsItIs) {
    d.Do([this] { navigation::OpenAnchorSetup(p); });
    const int radius = d[ctl::AnchorRadius].Value();
    for (const int code : {key::kPageUp, key::kDown}) {
        d[ctl::AnchorRadius].SetFocus();
        d.Key(code);
        EXPECT_EQ(d[ctl::AnchorRadius].Value(), radius) << code;
    }
}

TEST_F(Working, AHeldArrowPansTenTimesASecond) {
    d.Key({.code = key::kDown, .ctrl = true});
    d.Run(0.2);
    const Position spot = chart::PixelToPosition(p, {500, 300});
    d.Key({.code = key::kRight, .ctrl = true});
    d.Run(0.05);
    d.Key({.code = key::kRight, .ctrl = true});
    EXPECT_NEAR(PixelOf(spot).x(), 420, 1);
}

TEST_F(Working, KeysActAtThePointerDownToTheLowestEdge) {
    const QPoint lowest{400, d[ctl::ChartPicture].Height() - 5};
    const Position spot = chart::PixelToPosition(p, lowest);
    d.MouseMove(d.On(ctl::ChartPicture, lowest));
    d.Key({.code = 'C', .ctrl = true});
    EXPECT_LE((PixelOf(spot) - chart::ChartCentre(p)).manhattanLength(), 2);
}

TEST_F(Working, CourseUpDoublesTheRangeAndComesBack) {
    const double range = chart::RefreshChartRange(p);
    d.Key(key::F(3));
    EXPECT_EQ(p.chart.symbolSet, chart::SymbolSet::InternationalCourseUp);
    EXPECT_DOUBLE_EQ(p.chart.chartRange, 2 * range);
    EXPECT_EQ(p.chart.chartRotation, p.navigation.boatCog);
    d.Key(key::F(3));
    EXPECT_EQ(p.chart.symbolSet, chart::SymbolSet::International);
    EXPECT_DOUBLE_EQ(p.chart.chartRange, range);
    EXPECT_EQ(p.chart.chartRotation, 0);
}

TEST_F(Working, TheModePanelRefusesSwitchesInWords) {
    d.Do([this] { menu::DoCommand(p, menu::Command::EditRoute); });
    d.Key(key::F(3));
    EXPECT_FALSE(p.chart.courseUp);
    EXPECT_TRUE(d[ctl::MessageText].Caption().contains("close the rightside panel"));
    const bool helpOn = p.help.mouseHelpOn;
    d.Key(key::F(1));
    EXPECT_NE(p.help.mouseHelpOn, helpOn);  // it may lie over the next point
    const double range = p.chart.chartRange;
    d.Key(key::kPageUp);
    EXPECT_EQ(p.chart.chartRange, range / 2) << "a route is longer than the view";
}

TEST_F(Working, TheFunctionKeysComeBackOnlyWithTheModePanelsEnd) {
    d.Do([this] { menu::DoCommand(p, menu::Command::EditRoute); });
    for (const WindowState state : {WindowState::Normal, WindowState::FullScreen}) {
        SetState(state);
        EXPECT_TRUE(d[ctl::ModePanel].Visible());
        EXPECT_FALSE(d[ctl::RightCornerHotSpot].Visible());
        d.MouseMove(d[ctl::LeftCornerHotSpot].ScreenPlace().center());
        EXPECT_FALSE(d[ctl::FunctionKeyBar].Visible());
    }
    d.Click(ctl::ModeConfirmButton);
    EXPECT_TRUE(d[ctl::LeftCornerHotSpot].Visible() && d[ctl::RightCornerHotSpot].Visible());
}

TEST_F(Working, EscLeadsBackToThePlainChart) {
    d.Key(key::F(3));
    d.Key(key::F(12));
    EXPECT_EQ(d[ctl::ChartPicture].Width(), 1280);
    d.Key({.code = 'E', .shift = true});
    bool named = false;
    d.Do([&] {
        AskForName(p, {.prompt = "Name", .proposal = "Unused", .onOk = [&](const QString&) { named = true; }});
    });
    d.Key(key::kEscape);

    EXPECT_FALSE(p.chart.courseUp || p.common.fullChart || p.routes.routeMode || common::IsTyping(p));
    EXPECT_FALSE(d[ctl::FormInputBox::Window].Loaded() || d[ctl::ModePanel].Visible());
    EXPECT_TRUE(d[ctl::DataBoxColumn].Visible() && d[ctl::ToolStrip].Visible());
    EXPECT_EQ(d[ctl::ChartPicture].Width(), d[ctl::DataBoxColumn].Left());
    EXPECT_DOUBLE_EQ(p.chart.chartRange, 1);
    EXPECT_FALSE(named);
}

TEST_F(Working, EscClosesTheFileListWhichHoldsTheKeys) {
    d.Do([this] { menu::DoCommand(p, menu::Command::ToggleRecording); });
    d.Answer(true);
    d.Do([this] { menu::DoCommand(p, menu::Command::ShowLogBooks); });
    ASSERT_TRUE(d[ctl::FileListPanel].Visible());
    d.Key(key::kEscape);
    EXPECT_FALSE(d[ctl::FileListPanel].Visible());
    EXPECT_TRUE(d.RunUntil([this] { return p.displayTimer.Running(); }, 5));
}

TEST_F(Working, ANormalWindowIsBrightAndFullScreenBringsAllBack) {
    p.ui.Main().Hide();  // or a state that it has already would be passed over
    SetState(WindowState::FullScreen);
    EXPECT_EQ(p.ui.Brightness(), 255);
    d.Key(key::F(10));
    d.Click(ctl::FormDimmer::Level3);
    d.Click(ctl::FormDimmer::ExitLabel);
    ASSERT_TRUE(p.chart.IsMagnifierOpen());

    d.Click(ctl::RestoreWindowButton);
    EXPECT_EQ(p.ui.Brightness(), 255);
    EXPECT_FALSE(p.chart.IsMagnifierOpen() || p.common.taskSwitchLocked);
    EXPECT_EQ(d[ctl::ChartPicture].Right(), p.ui.Main().Width() - 165);

    d.Click(ctl::FullScreenLabel);
    EXPECT_EQ(p.ui.Brightness(), 96);
    EXPECT_TRUE(p.chart.IsMagnifierOpen() && p.common.taskSwitchLocked && d[ctl::ToolStrip].Visible());
    EXPECT_FALSE(d.recorded.keysLocked);
}

TEST_F(Working, MenusAndAlarmsAreDimmedLessThanTheChartAndItsQuestions) {
    const auto brightnessOf = [this](ControlId window) { return p.ui.BrightnessAt(d[window].Place().center()); };
    d.Key(key::F(10));
    d.Click(ctl::FormDimmer::Level5);
    d.Click(ctl::FormDimmer::ExitLabel);
    d.Do([this] { menu::ShowIconMenuAt(p, 500, 400); });
    EXPECT_EQ(brightnessOf(ctl::FormIconMenu::Window), 128);
    EXPECT_EQ(p.ui.BrightnessAt({800, 600}), 48);

    d.Do([this] { AskYesNo(p, {.title = "Over the menu", .buttons = Buttons::Ok, .place = QPoint(400, 300)}); });
    EXPECT_EQ(brightnessOf(ctl::FormIconMenu::Window), 48);
    d.Key(key::kEscape);
    EXPECT_EQ(p.ui.Brightness(), 255);
}

TEST_F(Working, ShiftWithADigitWorksWhateverSignTheKeyTypes) {
    constexpr quint32 kScanCodeOf3 = 12;
    d.Key(FromQt(QKeyEvent(QEvent::KeyPress, Qt::Key_NumberSign, Qt::ShiftModifier, kScanCodeOf3, 0, 0, "#")));
    EXPECT_EQ(p.chart.layerSet, 22);
}

TEST_F(Working, AKeyOfAnotherAlphabetCountsAsTheLatinOneOnItsPlace) {
    constexpr quint32 kPlaceOfQ = 24, kPlaceOfA = 38, kPlaceOfM = 58;
    const auto pressed = [](quint32 place, int key, const QString& typed) {
        return FromQt(QKeyEvent(QEvent::KeyPress, key, Qt::ShiftModifier, place, 0, 0, typed));
    };
    for (const QString letter : {"Ь", "Μ", "ة", "ั"})
        EXPECT_EQ(pressed(kPlaceOfM, letter[0].unicode(), letter).code, 'M');
    EXPECT_EQ(FromQt(QKeyEvent(QEvent::KeyPress, 0x42C, {}, kPlaceOfM, 0, 0, "ь")).code, 'M');
    EXPECT_EQ(pressed(kPlaceOfQ, 0x419, "Й").code, 'Q');
    EXPECT_EQ(pressed(kPlaceOfA, 0x424, "Ф").code, 'A');
    EXPECT_EQ(pressed(kPlaceOfM, Qt::Key_Comma, ",").code, key::kComma);
    EXPECT_EQ(pressed(kPlaceOfM, Qt::Key_Question, "?").code, 0);
    d.Key(pressed(kPlaceOfM, 0x42C, "Ь"));
    EXPECT_TRUE(d[ctl::MenuPanel].Visible());
}

TEST_F(Working, TheSmallestWindowStillHasItsWayBack) {
    d.Key(key::F(12));
    d.Do([this] { p.ui.SetNormalPlace({0, 0, 100, 100}); });
    SetState(WindowState::Minimised);
    ASSERT_EQ(p.ui.State(), WindowState::Normal) << "the first minimising gives a normal window";
    EXPECT_EQ(p.ui.Main().Size(), QSize(500, 400));
    EXPECT_GE(d[ctl::FindBoatFrame].Left(), 0);
    EXPECT_LE(d[ctl::FullScreenFrame].Right(), d[ctl::EscapeFrame].Left());
    d.Click(ctl::EscapeLabel);
    EXPECT_TRUE(IsFullScreen(p));
    EXPECT_EQ(d[ctl::FindBoatFrame].Left(), d[ctl::ToolStrip].Right());
}

TEST_F(Working, AManagerWaitsWhileTheWindowHasNoRoomForIt) {
    d.Do([this] { menu::DoCommand(p, menu::Command::FindRoutes); });
    for (const WindowState state : {WindowState::Normal, WindowState::Minimised, WindowState::FullScreen}) {
        SetState(state);
        d.Run(1);
        EXPECT_EQ(d[ctl::ManagerPanel].Visible(), state == WindowState::FullScreen);
        EXPECT_FALSE(d[ctl::MenuPanel].Visible()) << "the pointer was at the edge";
    }
}

TEST_F(Working, AManagerCoversNeitherWhereToPutTheBoatNorASearchAlsoWhereItWaited) {
    for (const WindowState state : {WindowState::FullScreen, WindowState::Normal}) {
        for (const bool search : {false, true}) {
            d.Do([this] { menu::DoCommand(p, menu::Command::FindRoutes); });
            SetState(state);
            if (search)
                d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
            else
                d.Do([this] { menu::DoCommand(p, menu::Command::MoveBoat); });
            d.Answer(true);
            SetState(WindowState::FullScreen);
            EXPECT_TRUE(d[search ? ctl::MobPanel : ctl::ModePanel].Visible());
            EXPECT_FALSE(d[ctl::ManagerPanel].Visible()) << "search: " << search;
            d.Key(key::kEscape);
        }
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
    }
}

TEST_F(Working, OverTheLogbookTheSettingsStandBesideTheDataBoxes) {
    const std::function<void()> before[] = {[] {},
                                            [this] {  // on the full-width chart
                                                d.Key(key::F(12));
                                                d.Do([this] { menu::DoCommand(p, menu::Command::OpenSettings); });
                                            },
                                            [this] { d.Do([this] { navigation::OpenGpsSetup(p); }); }};
    d.Do([this] { tracks::StartRecording(p); });
    d.Run(2);
    for (const auto& open : before) {
        open();
        d.Key(key::kEscape);
        d.Do([this] { tracks::ShowLogBook(p, {}); });
        for (const QPoint at : {QPoint(200, 300), d[ctl::DataBoxValue2].ScreenPlace().center()}) d.MouseMove(at);
        d.Click(ctl::SimulatorSpeedHelpButton);
        EXPECT_EQ(d[ctl::SettingsPanel].Right(), d[ctl::DataBoxColumn].Left());
        d.Key(key::kEscape);
    }
}

TEST_F(Working, TheDimmersLevelOutlastsMinimisingAndTheNormalWindow) {
    constexpr int kNight = 60;
    for (const WindowState state : {WindowState::Normal, WindowState::FullScreen}) SetState(state);
    helm::SetMainAlpha(p, kNight);
    for (const WindowState away : {WindowState::Minimised, WindowState::Normal}) {
        SetState(away);
        SetState(WindowState::FullScreen);
        EXPECT_EQ(p.common.mainAlpha, kNight);
    }
}

TEST_F(Working, TheKeysFindThePointsOfAShorterRoute) {
    d.Key({.code = '9', .shift = true});
    p.routes.Replace(std::vector{p.routes.routePoints[1], p.routes.routePoints[2]});
    d.Key({.code = 'V', .ctrl = true});
    EXPECT_LE((PixelOf(p.routes.PlaceOf(2)) - chart::ChartCentre(p)).manhattanLength(), 4);
}

TEST_F(Working, AQuestionStaysInsideASmallerWindow) {
    d.MouseMove({1000, 700});
    d.Run(2);
    d.Do([this] { AskYesNo(p, {.title = "Still there?", .buttons = Buttons::Ok}); });
    SetState(WindowState::Normal);
    EXPECT_TRUE(QRect(QPoint(), p.ui.Main().Size()).contains(d[ctl::FormYesNo::Window].Place()));
    d.Click(ctl::FormYesNo::YesButton);
}

struct ChangeOfTheScreen : testing::TestWithParam<bool> {
    using Places = std::map<std::string, std::array<int, 4>>;

    static void Start(test::Driver& d) {
        if (GetParam()) {
            d.base.Write("aus.lib", "x");
            d.Launch();
            d.Answer(true);  // the SAR mode
        }
        d.Start();
    }
    static Places PanelsOf(test::Driver& d) {
        for (int x = 380; x <= 400; x += 5) d.MouseMove({x, 300});  // as a hand does
        d.Run(3);
        Places places;
        std::vector<Control*> panels = d.P().ui.Elements(ctl::DataBoxBars);
        std::ranges::copy(d.P().ui.Main().Children(), std::back_inserter(panels));
        for (const Control* panel : panels)
            if (panel->Visible())
                places[panel->Name().toStdString()] = {panel->Left(), panel->Top(), panel->Right(), panel->Bottom()};
        return places;
    }
};

TEST_P(ChangeOfTheScreen, LeavesThePanelsAsAFreshStartPlacesThem) {
    constexpr std::array kScreens{QSize(1920, 1080), QSize(800, 600), QSize(1280, 800)};
    std::vector<Places> fresh;
    for (const QSize screen : kScreens) {
        test::Driver d(screen);
        Start(d);
        // The start leaves the column a pixel more to the right than any change of the window.
        for (const WindowState state : {WindowState::Normal, WindowState::FullScreen})
            d.Do([&] { d.P().ui.SetState(state); });
        fresh.push_back(PanelsOf(d));
    }
    test::Driver d;
    Start(d);
    for (size_t i = 0; i < kScreens.size(); ++i) {
        d.Key({.code = 'M', .shift = true});  // the menu takes the place of the data boxes
        d.Do([&] { d.P().ui.WindowChanged(WindowState::FullScreen, {{}, kScreens[i]}); });
        EXPECT_EQ(PanelsOf(d), fresh[i]);
    }
}

INSTANTIATE_TEST_SUITE_P(WithAndWithoutSar, ChangeOfTheScreen, testing::Bool());

TEST_F(Working, AChangeOfTheScreenWaitsForTheEndOfTheGpsSetup) {
    d.Do([this] { navigation::OpenGpsSetup(p); });
    d.Do([this] { p.ui.WindowChanged(WindowState::FullScreen, {0, 0, 1024, 768}); });
    EXPECT_TRUE(d[ctl::GpsPortFinder].Visible());
    d.Do([this] { navigation::CloseGpsSetup(p); });
    d.Run(2);
    EXPECT_EQ(d[ctl::DataBoxColumn].Right(), 1024);
}

TEST_F(Working, AHeldPanButtonRepeatsAndEndsTheMenusPoint) {
    const auto boat = [this] { return chart::PositionToPixel(p, p.navigation.Boat()).x(); };
    const int atFirst = boat();
    d.Do([this] { chart::Pan(p, chart::kPanRight); });
    const int pan = boat() - atFirst;
    d.Do([this] { menu::ShowIconMenuAt(p, 500, 400); });
    const QPoint button = d[ctl::FormIconMenu::PanRight].ScreenPlace().center();
    d.MouseDown(button);
    d.Run(1);
    d.MouseUp(button);
    EXPECT_NEAR(boat() - atFirst, 5 * pan, 5);
    EXPECT_FALSE(d[ctl::FormIconMenu::NewMark].Enabled() || d[ctl::FormIconMenu::Info].Enabled());

    d.Key(key::kEscape);
    d.Do([this] { menu::ShowIconMenuAt(p, 500, 400); });
    EXPECT_TRUE(d[ctl::FormIconMenu::NewMark].Enabled() && d[ctl::FormIconMenu::Info].Enabled());
}

TEST_F(Working, ToolPanelsOpenUnderThePointerAndCloseOnTheChart) {
    const QPoint tab = d[ctl::ShowToolsTab].ScreenPlace().center();
    d.MouseMove(tab);
    d.MouseMove(tab + QPoint(1, 0));
    d.MouseMove(d[ctl::RouteToolLabel].ScreenPlace().center());
    EXPECT_EQ(d[ctl::RouteToolLabel].Caption(), "Hide Route");
    d.Click(ctl::RouteToolLabel);
    EXPECT_FALSE(p.routes.showLine || d[ctl::RouteNumbersToolButton].Enabled());
    d.MouseMove({600, 300});
    EXPECT_FALSE(d[ctl::ShowToolsPanel].Visible());

    d.MouseMove(d[ctl::WaypointTab].ScreenPlace().center());  // it has no panel
    d.MouseMove(d[ctl::WaypointTab].ScreenPlace().center() + QPoint(1, 0));
    d.Run(5);
    d.MouseMove({600, 300});
    EXPECT_TRUE(d[ctl::ToolStripTitle].Visible());
}

TEST_F(Working, TheToolsShowSwitchesThatKeysHaveTurned) {
    const auto isLit = [this](ControlId frame) {
        d.MouseMove({600, 300});
        d.MouseMove(d[ctl::ShowToolsTab].ScreenPlace().center());
        d.MouseMove(d[ctl::ShowToolsTab].ScreenPlace().center() + QPoint(1, 0));
        return d[ctl::ShowToolsPanel].Visible() && d[frame].Back() == colours::kLightOrange;
    };
    EXPECT_TRUE(isLit(ctl::WaypointsToolFrame) && isLit(ctl::RouteNumbersToolFrame));
    d.Key(key::F(8));
    d.Key(key::F(7));
    EXPECT_FALSE(isLit(ctl::WaypointsToolFrame) || isLit(ctl::RouteNumbersToolFrame));
    EXPECT_FALSE(d[ctl::RouteNumbersToolButton].Enabled());

    p.common.showMousePanel = false;
    d[ctl::CursorPanelOption].Quietly()->SetChecked(false);
    EXPECT_FALSE(isLit(ctl::CursorPositionToolFrame));
    d.Key(key::kEscape);
    EXPECT_TRUE(isLit(ctl::CursorPositionToolFrame) && d[ctl::CursorPanelOption].Checked());
}

TEST_F(Working, TheCornerOpensTheFunctionKeyBar) {
    d.MouseMove(d[ctl::LeftCornerHotSpot].ScreenPlace().center());
    d.MouseMove(d[ctl::KeyF12].ScreenPlace().center());
    EXPECT_EQ(d[ctl::FunctionKeyText].Caption(), "Full screen On");
    EXPECT_LE(d[ctl::KeyF12].Right(), d[ctl::FunctionKeyBar].Width());
    d.Click(ctl::FunctionKeyText);
    EXPECT_TRUE(p.common.fullChart);
}

TEST_F(Working, SpaceClearsTheChartUntilThePointerMoves) {
    d.Key(key::kSpace);
    EXPECT_TRUE(p.common.mouseParked);
    EXPECT_FALSE(d[ctl::ToolStrip].Visible() || d[ctl::EscapeFrame].Visible() || d[ctl::LayerSetBar].Visible());
    d.MouseMove({500, 300});
    d.MouseMove({520, 320});
    EXPECT_FALSE(p.common.mouseParked);
    EXPECT_TRUE(d[ctl::ToolStrip].Visible() && d[ctl::EscapeFrame].Visible() && d[ctl::LayerSetBar].Visible());
}

TEST_F(Working, AFingerOnTheTopLineEndsTheIdleView) {
    d.Key(key::kSpace);
    const QPoint at = d[ctl::FindBoatLabel].ScreenPlace().center();
    d.MouseDown(at);
    d.MouseUp(at);
    EXPECT_FALSE(p.common.mouseParked);
    EXPECT_TRUE(d[ctl::EscapeFrame].Visible());
}

TEST_F(Working, SidePanelsStackAndGiveTheChartItsRoomBack) {
    d.Do([this] { menu::DoCommand(p, menu::Command::Tutorial); });
    d.Do([this] { menu::DoCommand(p, menu::Command::OpenSettings); });
    EXPECT_FALSE(d[ctl::TutorialPanel].Visible());
    EXPECT_EQ(d[ctl::ChartPicture].Width(), d[ctl::SettingsPanel].Left());
    d.Click(ctl::CloseSettingsButton);
    EXPECT_EQ(d[ctl::ChartPicture].Width(), d[ctl::TutorialPanel].Left());
    d.Click(ctl::CloseTutorialButton);
    EXPECT_EQ(d[ctl::ChartPicture].Width(), d[ctl::DataBoxColumn].Left());
}

TEST_F(Working, ClosingDeadReckoningAsksFirst) {
    p.navigation.RunOnDeadReckoning();
    d.Press(ctl::CloseDeadReckoningButton);
    d.Answer(false);
    EXPECT_TRUE(p.navigation.Reckons());
    d.Press(ctl::CloseDeadReckoningButton);
    d.Answer(true);
    EXPECT_FALSE(p.navigation.Reckons() || d[ctl::DeadReckoningPanel].Visible());
    EXPECT_EQ(d[ctl::SimSpeedBar].Value(), 20);
}

}  // namespace
}  // namespace zarvo::common
