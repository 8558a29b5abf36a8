/*
 * Builds controls from small text tables and drives them as a user would, with presses, moves and
 * keys, then checks focus, layout, handlers and pixels. Handlers mostly just count in clicks,
 * which a test compares after each step. Input handed to Controls takes effect within the call,
 * but painting goes through Qt's event loop; tests that look at the screen therefore wait with
 * ComesTrue until Shown, the window system's picture, agrees with Grab, that of the controls
 * themselves.
 */
#include "platform/ui/controls.h"

#include <gtest/gtest.h>

#include <QClipboard>
#include <QDeadlineTimer>
#include <QGuiApplication>
#include <QScreen>
#include <QSet>
#include <QWheelEvent>
#include <QWindow>

#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {
namespace {

// A heading, then one line per element with fields parted by tabs: window, array, index, kind,
// parent, name, caption, place and options. Trailing fields may be left out, but an empty one in
// between still needs its tab.
constexpr std::string_view kTable =
    "heading\n"
    "FormMain\t\t\twindow\t\tWindow\n"
    "FormMain\t\t\tframe\tWindow\tPanel\t\te10,20,200,*\tcolumn pad=5 gap=2\n"
    "FormMain\tCom\t3\tbutton\tPanel\tButton\tGo\n"
    "FormMain\t\t\tscroll\tPanel\tBar\t\t\trange=3,30\n"
    "FormMain\t\t\ttext\tPanel\tField\t\t\tmax=3\n"
    "FormMain\t\t\tlist\tPanel\tList\ta|b\t-,-,-,*\n"
    "FormMain\t\t\tlabel\tWindow\tLabel\tText\t10,10,50,20\n"
    "FormMain\t\t\tpicture\tWindow\tChart\t\t300,0,200,200\n"
    "FormMain\t\t\tframe\tWindow\tBar of tools\t\t10,100,60,40\tstanding\n"
    "FormMain\t\t\tbutton\tBar of tools\tTool\n"
    "FormMain\t\t\tframe\tWindow\tDrawer\t\t10,200,200,200\thidden\n"
    "FormMain\t\t\ttabs\tDrawer\tTabs\t\t0,0,*,*\n"
    "FormMain\tPage\t0\tpage\tTabs\tOne\n"
    "FormMain\tPage\t1\tpage\tTabs\tTwo\t\t\tdisabled\n"
    "FormMain\tPage\t2\tpage\tTabs\tThree\n"
    "FormPop\t\t\twindow\t\tWindow\t\t0,0,100,100\n"
    "FormPop\t\t\tbutton\tWindow\tClose\tX\t0,0,50,50\n"
    "FormPop\t\t\tcheck\tWindow\tBox\t\t0,60,50,20\n";

struct ControlsTest : testing::Test {
    // Runs while ui is being initialised, so the application exists before the first control does.
    static Screen Ready() {
        NeedApplication();
        return {.size = {800, 600}};
    }
    // Full screen gives the layout its 800 x 600; the layout test switches to a normal window
    // itself.
    ControlsTest() { ui.SetState(WindowState::FullScreen); }

    void Click(QPoint screen) {
        ui.MouseDown({.button = MouseButton::Left, .screen = screen});
        ui.MouseUp({.button = MouseButton::Left, .screen = screen});
    }

    // Painting waits for the window system.
    static bool ComesTrue(const std::function<bool()>& condition) {
        const QDeadlineTimer deadline(1000);
        while (!condition() && !deadline.hasExpired()) QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
        // Asks once more after the loop, so a condition has to give the same answer twice and
        // mustn't change anything.
        return condition();
    }

    // Tests that build a second Controls count on its window being the last in Qt's list.
    static QWindow& LastWindow() { return *QGuiApplication::topLevelWindows().last(); }
    /// What the window system has of it.
    static QImage Shown(QRect place) {
        const QImage screen = LastWindow().screen()->grabWindow(LastWindow().winId()).toImage();
        return screen.copy(place).convertToFormat(QImage::Format_RGB32);
    }

    // The order of these members matters: ui is given the clock, and the references below are
    // looked up in ui.
    ManualClock clock;
    Controls ui{std::span(&kTable, 1), Ready(), false, clock};
    Control &button = ui.Named("Button"), &close = ui.Named("FormPop.Close");
    int clicks = 0;
};

}  // namespace

TEST_F(ControlsTest, APressFromCodeRunsAtOnceEvenWhenHidden) {
    // Press ignores that the button is hidden and disabled, whereas the mouse click below at the
    // same place does nothing.
    button.OnClick([&] { ++clicks; }).Hide().Enable(false).Press();
    EXPECT_EQ(clicks, 1);
    Click(button.ScreenPlace().center());
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, WhatWasPutAsideComesBackWhenNoReasonIsLeft) {
    enum { kHelp, kMenu };
    // Each reason is kept by itself, so taking back kHelp alone leaves the button away because of
    // kMenu.
    button.PutAside(kHelp);
    button.PutAside(kMenu);
    EXPECT_FALSE(button.BringBack(kHelp).Visible());
    EXPECT_TRUE(button.BringBack(kMenu).Visible());
    button.PutAside();
    EXPECT_FALSE(button.Hide().BringBack().Visible()) << "hidden for good meanwhile";
    // The button is hidden by now: putting it aside reports false, and bringing it back mustn't
    // show it.
    EXPECT_FALSE(button.PutAside() || button.BringBack().Visible());
    // Nor may putting a window aside load one that wasn't loaded.
    close.Window().PutAside();
    EXPECT_FALSE(close.Loaded());
}

TEST_F(ControlsTest, AMissingElementIsHarmless) {
    // The table has index 3 of this array but no 4. What comes back still takes a whole chain of
    // calls and a drawing, without showing anything or running the handler.
    Control& missing = ui[ControlArray("FormMain.Com")[4]];
    missing.OnClick([&] { ++clicks; }).SetCaption("x").Show().Move(1, 2).Raise().Press();
    missing.Surface().Line({0, 0}, {5, 5});
    EXPECT_FALSE(missing.Visible());
    EXPECT_EQ(clicks, 0);
}

TEST_F(ControlsTest, AValueOutOfRangeIsRefused) {
    // The table gives this bar the range 3 to 30. Setting 30 again succeeds but isn't a change, so
    // the handler runs once; 31 is refused and leaves the value alone.
    Control& bar = ui.Named("Bar").OnChange([&] { ++clicks; });
    EXPECT_TRUE(bar.SetValue(30));
    EXPECT_TRUE(bar.SetValue(30));
    EXPECT_FALSE(bar.SetValue(31));
    EXPECT_EQ(bar.Value(), 30);
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, AWindowMayUnloadItselfAndForgetsItsState) {
    // The handler is set before the window is loaded and has to survive the loading. It unloads
    // the window in the middle of its own click, so nothing may touch the control's loaded state
    // afterwards.
    close.OnClick([&] { close.SetCaption("changed").Window().Unload(); });
    EXPECT_FALSE(close.Loaded());
    close.Window().Show();
    Click({10, 10});
    EXPECT_FALSE(close.Loaded());
    EXPECT_EQ(ui.Focus(), nullptr);
    // The caption is the table's again, since "changed" went with the unloaded window.
    EXPECT_EQ(close.Caption(), "X");
}

TEST_F(ControlsTest, AModalWindowKeepsTheMouseFromTheRest) {
    button.OnClick([&] { ++clicks; });
    close.Window().ShowModal();
    // The button lies outside the small modal window, so this press reaches neither.
    Click(button.ScreenPlace().center());
    EXPECT_EQ(clicks, 0);
}

TEST_F(ControlsTest, APressThatSlidesOffEndsButPressesNothing) {
    int ends = 0;
    // Counts releases over the button apart from ended presses. Every press has to end exactly
    // once, even if its release is never reported.
    button.OnMouseUp([&](const PointerState&) { ++clicks; }).OnPressEnd([&](const PointerState&) { ++ends; });
    const PointerState press{.button = MouseButton::Left, .screen = button.ScreenPlace().center()};
    ui.MouseDown(press);
    ui.MouseUp({.button = MouseButton::Left, .screen = {5, 5}});
    ui.MouseDown(press);
    ui.MouseMove({});  // the release was never seen
    ui.MouseDown(press);
    // The press of this click, elsewhere, is what ends the one before it.
    Click({5, 5});  // nor was this one, and a finger comes without a move
    EXPECT_EQ(std::pair(clicks, ends), std::pair(0, 3));
    // A press that began beside the button and was never released mustn't swallow the next click
    // on it.
    ui.MouseDown({.button = MouseButton::Left, .screen = {5, 5}});
    Click(press.screen);
    EXPECT_EQ(std::pair(clicks, ends), std::pair(1, 4));
}

// The system reports the second press of a quick pair as a double click. It counts as another
// click only if the first one has left the button as it was; otherwise the user would answer
// something not yet seen.
TEST_F(ControlsTest, TheSecondPressOfADoubleOneCountsOnlyOnWhatGotTheFirst) {
    const PointerState press{.button = MouseButton::Left, .screen = button.ScreenPlace().center()};
    const struct {
        const char* firstPress;
        std::function<void()> does;
        int clicks;
    } cases[] = {{"steps a value", [] {}, 2},
                 {"gives the button another name", [&] { button.SetCaption("Stop"); }, 1},
                 {"closes the panel, which asks the next question", [&] { button.Parent()->Hide().Show(); }, 1},
                 {"opens a window under the finger", [&] { close.Window().Move(press.screen).Show(); }, 1}};
    std::function<void()> first;
    // Both buttons count, so a second press that falls through to the newly opened window would
    // show up as 2.
    for (Control* control : {&button, &close})
        control->OnClick([&] {
            // Only the first click acts, or the second would change the scene again.
            if (++clicks == 1) first();
        });
    // The order matters: the last case leaves its window open over the button, where it would
    // catch the presses of any case after it.
    for (const auto& c : cases) {
        clicks = 0;
        first = c.does;
        ui.MouseDown(press);
        ui.MouseUp(press);
        ui.DoubleClick(press);
        ui.MouseUp(press);
        EXPECT_EQ(clicks, c.clicks) << c.firstPress;
    }
}

TEST_F(ControlsTest, EnterPressesAsAClickDoes) {
    Control& label = ui.Named("Label");
    // Listens for the release and not for the click, to show that Enter takes the whole way of a
    // mouse press.
    for (Control* control : {&button, &label}) control->OnMouseUp([&](const PointerState&) { ++clicks; });
    button.SetFocus();
    ui.KeyDown({.code = key::kEnter});
    EXPECT_EQ(clicks, 1);

    // The window's handler moves the pointer to the label while the focus stays with the button.
    // The next Enter must go to where the pointer is.
    ui.Main().OnKeyDown([&](KeyEvent& key) {
        if (key.code == key::kUp) ui.GetPointer().MoveTo(label.ScreenPlace().center());
    });
    ui.KeyDown({.code = key::kUp});
    button.OnClick([] { ADD_FAILURE() << "the arrows have gone on to the label"; });
    ui.KeyDown({.code = key::kEnter});
    EXPECT_EQ(clicks, 2);
}

TEST_F(ControlsTest, TabEntersWhatWasOpenedLastAndTheArrowsTurnItsPages) {
    Control& tabs = ui.Named("Tabs");
    // Starts from the chart each time, so that the result depends on what is open and not on where
    // the focus was.
    const auto tabFromChart = [&] {
        ui.Named("Chart").SetFocus();
        ui.KeyDown({.code = key::kTab});
    };
    tabFromChart();
    EXPECT_TRUE(button.HasFocus()) << "and not the bar, which always stands there";
    // The drawer is hidden in the table. Once shown, it comes before the panel that was there all
    // along.
    ui.Named("Drawer").Show();
    tabFromChart();
    EXPECT_TRUE(tabs.HasFocus());
    ui.KeyDown({.code = key::kTab});
    EXPECT_TRUE(button.HasFocus()) << "the next panel follows";
    ui.KeyDown({.code = key::kTab, .shift = true});
    EXPECT_TRUE(tabs.HasFocus());
    // Page 1 is disabled, so the first step goes from 0 to 2. The second finds no further page and
    // stays there instead of turning back to 0.
    for (const int page : {2, 2}) {
        ui.KeyDown({.code = key::kRight});
        EXPECT_EQ(tabs.Value(), page);
    }
}

TEST_F(ControlsTest, SpaceBelongsToTheBoxOfAFloatingWindow) {
    // Any key that reached the main window would count here; the floating window's box has to keep
    // the space for itself.
    ui.Main().OnKeyDown([&](KeyEvent&) { ++clicks; });
    Control& box = ui.Named("FormPop.Box");
    box.Window().Show();
    box.SetFocus();
    ui.KeyDown({.code = key::kSpace});
    EXPECT_TRUE(box.Checked());
    EXPECT_EQ(clicks, 0);
}

TEST_F(ControlsTest, LayoutFollowsTheWindow) {
    ui.SetNormalPlace({0, 0, 500, 400});
    ui.SetState(WindowState::Normal);
    // In a window 500 wide the panel of 200 ends 10 before the right edge, so it begins at 290.
    // Its padding of 5 makes that 295 and leaves 190 for the button.
    EXPECT_EQ(button.ScreenPlace(), QRect(295, 25, 190, 30));
    // The star stretches list and panel down: 400 less the padding is 395, and the bottom of a
    // QRect is its last row, 394.
    EXPECT_EQ(ui.Named("List").ScreenPlace().bottom(), 394);
}

TEST_F(ControlsTest, TheFullScreenBeginsInItsCorner) {
    ui.SetNormalPlace({200, 100, 500, 400});
    // The window first stands at 200, 100, so that an offset left over from there would be
    // noticed.
    for (const WindowState state : {WindowState::Normal, WindowState::FullScreen}) ui.SetState(state);
    for (const QWindow* window : QGuiApplication::topLevelWindows()) EXPECT_EQ(window->framePosition(), QPoint());
}

TEST_F(ControlsTest, APictureThatTheDesktopHasLostIsPaintedAnew) {
    struct : QObject {
        bool eventFilter(QObject* widget, QEvent* event) override {
            // Notes who is painted and, by returning false, lets the event go on.
            if (event->type() == QEvent::Paint) painted.insert(widget);
            return false;
        }
        QSet<QObject*> painted;
    } eye;
    const QRect place = button.ScreenPlace();
    // The first painting has to be over, or it would be taken for the repeated one.
    ASSERT_TRUE(ComesTrue([&] { return Shown(place) == ui.Grab(place); }));
    QCoreApplication::instance()->installEventFilter(&eye);
    QEvent lost(QEvent::UpdateRequest);
    // Stands for the window system asking for the picture again.
    QCoreApplication::sendEvent(&LastWindow(), &lost);
    EXPECT_TRUE(ComesTrue([&eye] { return eye.painted.size() > 1; })) << "not the window's own widget alone";
}

TEST_F(ControlsTest, APackedColumnSharesItsRoomAmongWhatShows) {
    constexpr std::string_view kColumn =
        "heading\n"
        "FormMain\t\t\twindow\t\tWindow\n"
        "FormMain\t\t\tframe\tWindow\tPanel\t\t0,0,200,150\tcolumn pack pad=0,30,0,0 gap=0\n"
        "FormMain\t\t\tlabel\tPanel\tTitle\t\t0,0\ttitle\n"
        "FormMain\t\t\tbutton\tPanel\tClose\tX\t\tclose\n"
        "FormMain\t\t\tbutton\tPanel\tFirst\t\t-,-,-,*50\n"
        "FormMain\t\t\tgroup\tPanel\trow\t\t-,-,-,*50\trow pack\n"
        "FormMain\t\t\tbutton\trow\tInRow\n"
        "FormMain\t\t\tbutton\tPanel\tLast\t\t-,-,-,*50\n";
    Controls column{std::span(&kColumn, 1), Ready(), false, clock};
    column.SetState(WindowState::FullScreen);
    EXPECT_EQ(column.Named("Title").Place(), QRect(0, 0, 200, 26));
    EXPECT_EQ(column.Named("Close").Place(), QRect(168, 1, 30, 24));
    // Of 150 rows the padding takes 30 at the top. Three elements share the remaining 120, 40
    // each, so the last begins at 30 + 80 = 110.
    EXPECT_EQ(column.Named("Last").Place(), QRect(0, 110, 200, 40));
    // With its one button hidden the group takes no room either. Two elements could now have 60
    // each, but *50 sets their limit, so the last begins at 30 + 50 = 80.
    column.Named("InRow").Hide();
    EXPECT_EQ(column.Named("Last").Place(), QRect(0, 80, 200, 50));
}

// A text box and a list, too low for their nine lines.
struct NineLines {
    explicit NineLines(const Screen& screen) : boxes(std::span(&kTable, 1), screen, false, clock) {
        boxes.SetState(WindowState::FullScreen);
        // One letter per line gives each line a single unbroken band of dark rows, which the test
        // below can measure.
        const QStringList lines(9, "H");
        boxes.Named("Text").SetText(lines.join("\r\n"));
        boxes.Named("List").SetItems(lines);
    }

    static constexpr std::string_view kTable =
        "heading\n"
        "FormMain\t\t\twindow\t\tWindow\n"
        "FormMain\t\t\ttext\tWindow\tText\t\t0,0,100,68\tmultiline\n"
        "FormMain\t\t\tlist\tWindow\tList\t\t100,0,100,68\n";
    // Declared before boxes, whose constructor is given it.
    ManualClock clock;
    Controls boxes;
};

TEST_F(ControlsTest, NoLineIsCutByTheLowerEdge) {
    NineLines nineLines{Ready()};
    Controls& boxes = nineLines.boxes;
    for (Control* box : {&boxes.Named("Text"), &boxes.Named("List")}) {
        // Twenty heights in a row, so that the lower edge would fall on different parts of a line.
        for (int height = 60; height < 80; ++height) {
            // Leaves out the frame and the right side, so that the letters are the dark pixels
            // that remain.
            const QImage inside = boxes.Grab(box->SetHeight(height).ScreenPlace().adjusted(3, 2, -60, -2));
            std::vector<int> letters;  // their heights
            bool wasBlank = true;
            for (int y = 0; y < inside.height(); ++y) {
                bool blank = true;
                for (int x = 0; x < inside.width(); ++x) blank &= qGray(inside.pixel(x, y)) > 128;
                // The first dark row after a blank one begins another letter; the rows after it
                // add to its height.
                if (!blank && wasBlank) letters.push_back(0);
                if (!blank) ++letters.back();
                wasBlank = blank;
            }
            // Makes front and back safe to read, and makes sure that they are different letters.
            ASSERT_GE(letters.size(), 3);
            // A line cut by the edge would show fewer rows than the first one.
            EXPECT_EQ(letters.back(), letters.front()) << box->Name().toStdString() << ' ' << height;
        }
    }
}

TEST_F(ControlsTest, ScrollingBringsTheLineThatTheLowerEdgeHadCut) {
    NineLines nineLines{Ready()};
    Controls& boxes = nineLines.boxes;
    for (const char* box : {"Text", "List"}) {
        const QRect place = boxes.Named(box).ScreenPlace();
        // Waits for the first painting, so that the later change can come from the wheel alone.
        EXPECT_TRUE(ComesTrue([&] { return Shown(place) == boxes.Grab(place); })) << box;
        const QImage before = Shown(place);
        // An angle of -120 is one notch towards the end of the text.
        QWheelEvent wheel(place.center(), place.center(), {}, {0, -120}, Qt::NoButton, Qt::NoModifier,
                          Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&LastWindow(), &wheel);
        // A changed picture isn't enough: the row at the lower edge might still hold old pixels,
        // so the screen has to agree with a fresh grab as well.
        EXPECT_TRUE(ComesTrue([&] { return Shown(place) != before && Shown(place) == boxes.Grab(place); })) << box;
    }
}

TEST_F(ControlsTest, ALongNameGoesOnInTheNextLineAndStaysReadable) {
    Control& label = ui.Named("Label").SetWidth(70).SetHeight(90);
    // Counts the rows that differ from the topmost one, which is taken to be blank. More lines of
    // text give more such rows.
    const auto inkedRows = [&](const char* caption) {
        const QImage shown = ui.Grab(label.SetCaption(QString(caption)).ScreenPlace());
        int rows = 0;
        for (int y = 0; y < shown.height(); ++y)
            rows += shown.copy(0, y, shown.width(), 1) != shown.copy(0, 0, shown.width(), 1);
        return rows;
    };
    // Without blanks there is no easy place to break. A name cut off after one line would fill
    // fewer rows than the one that wraps.
    EXPECT_GE(inkedRows("Round_all_the_islands"), inkedRows("Round all the islands"));
}

TEST_F(ControlsTest, OfALongTextThatCanOnlyBeReadTheBeginningShows) {
    constexpr std::string_view kBox =
        "heading\n"
        "FormMain\t\t\twindow\t\tWindow\n"
        "FormMain\t\t\ttext\tWindow\tText\t\t0,0,100,26\treadonly\n";
    Controls boxes{std::span(&kBox, 1), Ready(), false, clock};
    boxes.SetState(WindowState::FullScreen);
    const auto leftHalf = [&boxes](const char* text) {
        // Cuts off the right half of the box, where the two texts differ.
        return boxes.Grab(boxes.Named("Text").SetText(text).ScreenPlace().adjusted(0, 0, -50, 0));
    };
    const QImage beginning = leftHalf("Round the");
    // If the box had scrolled to the end of the long text, other words would stand at its left.
    EXPECT_EQ(leftHalf("Round the islands and home again"), beginning);
}

TEST_F(ControlsTest, KeysPassTheWindowFirstAndThenEdit) {
    Control& field = ui.Named("Field");
    // The window sees each key first; marking X as handled keeps it from the field. Of the rest,
    // max=3 in the table stops the D.
    ui.Main().OnKeyDown([](KeyEvent& key) { key.handled = key.code == 'X'; });
    field.SetFocus();
    for (const char c : std::string("AXBCD")) ui.TypeKey({.code = c, .text = QChar(c)});
    EXPECT_EQ(field.Text(), "ABC");
}

struct TypingTest : ControlsTest {
    static constexpr std::string_view kBoxes =
        "heading\n"
        "FormMain\t\t\twindow\t\tWindow\n"
        "FormMain\t\t\ttext\tWindow\tName\t\t0,0,100,26\n"
        "FormMain\t\t\tcombo\tWindow\tKeyword\t\t0,30,100,26\teditable\n"
        "FormMain\t\t\ttext\tWindow\tNote\t\t0,60,100,90\tmultiline\n";
    TypingTest() { boxes.SetState(WindowState::FullScreen); }

    // Carries no text, so the letter can act only as a shortcut.
    void PressCtrl(char key) { boxes.TypeKey({.code = key, .ctrl = true}); }

    Controls boxes{std::span(&kBoxes, 1), Ready(), false, clock};
};

TEST_F(TypingTest, APastedTabOrLinesEndBecomesABlankWhereOneLineIsTyped) {
    QGuiApplication::clipboard()->setText("Pier\t7\n");
    for (const char* name : {"Name", "Keyword"}) {
        // Puts the caret between the brackets. The pasted tab becomes the blank before 7 and the
        // line's end the one after it, and the typed letter shows that the caret follows the
        // pasted text.
        Control& box = boxes.Named(name).SetText("()").Select(1);
        box.SetFocus();
        PressCtrl('V');
        boxes.TypeKey({.code = 'A', .text = "a"});
        EXPECT_EQ(box.Text(), "(Pier 7 a)") << name;
    }
}

TEST_F(TypingTest, UndoBringsBackASlipButNothingOfAnotherNote) {
    // Waits until the window is active, since the test depends on the focus really moving from one
    // box to the other.
    ASSERT_TRUE(ComesTrue([] { return LastWindow().isActive(); }));
    Control &note = boxes.Named("Note"), &name = boxes.Named("Name");
    note.SetFocus();
    boxes.TypeKey({.code = 'A', .text = "a"});
    boxes.TypeKey({.code = key::kBackspace});
    PressCtrl('Z');
    EXPECT_EQ(note.Text(), "a");
    boxes.TypeKey({.code = key::kBackspace});
    // Leaving the note must end its history: the undo after coming back would otherwise restore
    // the a that was deleted before.
    name.SetFocus();
    boxes.TypeKey({.code = 'A', .text = "a"});
    note.SetFocus();
    PressCtrl('Z');
    EXPECT_EQ(note.Text(), "");
}

// The button takes the focus when the pointer moves over it. Enter moves the pointer a pixel away
// and back, which is no move in the end, so the list keeps the keys. The right arrow leaves it one
// pixel further, and the button gets them.
TEST_F(ControlsTest, WhatAKeyOpensUnderTheStandInGetsTheKeysOnlyOnceThatHasMoved) {
    Control& list = ui.Named("List");
    list.SetFocus();
    const QPoint middle = button.ScreenPlace().center();
    button.OnMouseMove([&](const PointerState&) { button.SetFocus(); }).Hide();
    ui.MouseMove({.screen = middle});
    ui.Main().OnKeyDown([&](const KeyEvent& key) {
        button.Show();
        ui.GetPointer().MoveTo(middle + QPoint(1, 0));
        if (key.code == key::kEnter) ui.GetPointer().MoveTo(middle);
    });
    for (const auto& [code, focus] : {std::pair(key::kEnter, &list), std::pair(key::kRight, &button)}) {
        ui.TypeKey({.code = code});
        // The focus is judged only after waiting events have run, so a late change of it is seen
        // as well.
        QCoreApplication::processEvents();
        EXPECT_EQ(ui.Focus(), focus) << code;
    }
}

}  // namespace zarvo::test
