// Several fingers, and presses that follow each other fast, as the window system tells of them.
#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QMouseEvent>
#include <QWindow>

#include "platform/ui/controls.h"
#include "tests/driver/doubles.h"
#include "tests/driver/touch_screen.h"

namespace zarvo::test {
namespace {

constexpr std::string_view kTable =
    "heading\n"
    "FormMain\t\t\twindow\t\tWindow\n"
    "FormMain\t\t\tpicture\tWindow\tChart\t\t0,0,*,*\n"
    "FormMain\t\t\tlist\tWindow\tPorts\ta|b\t0,300,100,40\n"
    "FormMain\t\t\tbutton\tWindow\tAsk\t?\t400,300,50,50\n"
    "FormMain\t\t\ttext\tWindow\tName\t\t500,300,100,30\n"
    "FormMain\t\t\tframe\tWindow\tWarning\t\t100,0,200,100\tred\n"
    "FormMain\t\t\tbutton\tWarning\tX\tX\t0,0,50,50\n"
    "FormMain\t\t\tlabel\tWarning\tRest\tDepth\t0,60,200,40\n"
    "FormMain\t\t\tbutton\tWarning\tSilence\tSilence\t60,0,50,50\tanyfinger\n"
    "FormMain\t\t\tframe\tWindow\tPilot\t\t400,0,200,100\tred anyfinger\n"
    "FormMain\t\t\tbutton\tPilot\tStop\tSTOP\t0,0,50,50\n"
    "FormAsk\t\t\twindow\t\tWindow\t\t0,200,100,100\ttopmost\n"
    "FormAsk\t\t\tbutton\tWindow\tYes\tYes\t0,0,50,50\tanyfinger\n";

struct FingersTest : testing::Test {
    FingersTest() {
        ui.SetState(WindowState::FullScreen);
        window = QGuiApplication::topLevelWindows().last();
        for (const auto& control : ui.All()) {
            control->OnClick([this, &control] { clicked << control->Name().section('.', 1); });
            control->OnMouseDown([this](const PointerState&) { ++presses; });
            control->OnPressEnd([this](const PointerState& pointer) { takenBack += pointer.lost; });
        }
        QCoreApplication::processEvents();
    }

    QPoint Middle(const char* name) { return ui.Named(name).ScreenPlace().center(); }
    void Press(const char* name, int finger) {
        touch.Press(*window, Middle(name), finger);
        QCoreApplication::processEvents();
    }
    void Lift(int finger) {
        touch.Lift(*window, finger);
        QCoreApplication::processEvents();
    }
    void Tap(const char* name, int finger) {
        Press(name, finger);
        Lift(finger);
    }

    TouchScreen touch;
    ManualClock clock;
    Controls ui{std::span(&kTable, 1), {.size = {800, 600}}, false, clock};
    QWindow* window = nullptr;
    QStringList clicked;
    int presses = 0, takenBack = 0;
};

}  // namespace

TEST_F(FingersTest, AFurtherOnePressesOnlyWhatAnswersAny) {
    ui.Named("FormAsk.Window").Show();
    const struct {
        const char *thumbOn, *pressed;
        bool answers;
    } cases[] = {{"Chart", "Silence", true}, {"Chart", "Stop", true},  {"Chart", "FormAsk.Yes", true},
                 {"Ports", "Stop", true},    {"X", "Stop", true},      {"Stop", "Silence", true},
                 {"Chart", "X", false},      {"Chart", "Rest", false}, {"Chart", "Ports", false},
                 {"Ports", "Chart", false}};
    for (const auto& c : cases) {
        clicked.clear();
        takenBack = 0;
        const QString pressed = QString(c.pressed).section('.', -1);
        Press(c.thumbOn, 0);
        touch.Wait();
        Tap(c.pressed, 1);
        EXPECT_EQ(clicked, c.answers ? QStringList(pressed) : QStringList()) << c.thumbOn << ", " << c.pressed;
        EXPECT_EQ(takenBack, c.answers);
        Lift(0);
        EXPECT_EQ(clicked, QStringList(c.answers ? pressed : c.thumbOn)) << c.thumbOn << " lifted, " << c.pressed;
        touch.WaitForNextPress();
    }
}

TEST_F(FingersTest, OfAPalmOnlyTheFirstTouchCounts) {
    Press("Chart", 0);
    Tap("Silence", 1);
    EXPECT_EQ(clicked, QStringList());
    touch.Wait();
    Press("Silence", 1);
    Tap("Stop", 2);
    Lift(1);
    EXPECT_EQ(clicked, QStringList("Silence"));
}

TEST_F(FingersTest, TheFirstMayBeLiftedWhileAnotherPresses) {
    Press("Chart", 0);
    touch.Wait();
    Press("Stop", 1);
    Lift(0);
    EXPECT_EQ(clicked, QStringList());
    Lift(1);
    EXPECT_EQ(clicked, QStringList("Stop"));
}

// Qt would make another press of a touch during whose delivery the first finger is lifted.
TEST_F(FingersTest, AFurtherOnePressesOnceItsTouchHasBeenDeliveredForThePressMayAsk) {
    Press("Chart", 0);
    touch.Wait();
    presses = 0;
    touch.Press(*window, Middle("Stop"), 1);
    touch.Lift(*window, 1);
    EXPECT_EQ(presses, 0);
    EXPECT_EQ(clicked, QStringList());
    QCoreApplication::processEvents();
    EXPECT_EQ(clicked, QStringList("Stop"));
}

TEST_F(FingersTest, ATouchThatTheDesktopTakesAwayEndsItsPress) {
    Press("Stop", 0);
    touch.Cancel(*window);
    QCoreApplication::processEvents();
    EXPECT_EQ(takenBack, 1);
    EXPECT_EQ(clicked, QStringList());
}

TEST_F(FingersTest, OneThatStaysWhenTheFirstIsLiftedDoesNothing) {
    Press("Ports", 0);
    Press("Chart", 1);
    Lift(0);
    touch.Slide(*window, Middle("Stop"), 1);
    Lift(1);
    EXPECT_EQ(clicked, QStringList("Ports"));
    Tap("Stop", 0);
    EXPECT_EQ(clicked, QStringList({"Ports", "Stop"}));
}

// A new name is to replace the old one, which is marked.
TEST_F(FingersTest, WhoeverTypesGoesOnAfterATapElsewhere) {
    Control &name = ui.Named("Name"), &yes = ui.Named("FormAsk.Yes");
    ui.Named("X").OnClick([this] { ui.Named("Warning").Hide(); });
    ui.Named("Stop").OnClick([this] { ui.Named("Chart").SetFocus(); });
    yes.OnClick([&yes] { yes.Window().Hide(); });
    const struct {
        const char* tapped;
        QString name;
    } cases[] = {{"Silence", "N"}, {"X", "N"}, {"Stop", "N"}, {"FormAsk.Yes", "N"}, {"Chart", "Old"}, {"Ports", "Old"}};
    for (const auto& c : cases) {
        name.SetText("Old").SelectAll().SetFocus();
        QCoreApplication::processEvents();
        if (yes.Name() == c.tapped) yes.Window().Show().SetFocus();
        QCoreApplication::processEvents();
        Tap(c.tapped, 0);
        ui.TypeKey({.code = 'N', .text = "N"});
        EXPECT_EQ(name.Text(), c.name) << c.tapped;
    }
}

// The first press asks, and the question's button comes up under the finger.
TEST_F(FingersTest, APressCountsAgainSoonAfterTheLastThatWasNotHeldBack) {
    const QPoint at = Middle("Ask");
    const auto left = Qt::LeftButton, right = Qt::RightButton;
    const struct {
        const char* name;
        std::vector<std::pair<int, Qt::MouseButton>> presses;  // the time in milliseconds
        std::vector<int> count;
    } cases[] = {{"a double press", {{0, left}, {250, left}}, {0}},
                 {"four presses a second", {{0, left}, {250, left}, {500, left}}, {0, 500}},
                 {"a bouncing button", {{0, left}, {30, left}, {60, left}, {90, left}, {350, left}}, {0}},
                 {"the right button, then the left", {{0, right}, {200, left}}, {0, 200}}};
    quint64 start = 0;
    for (const auto& c : cases) {
        start += 10000;
        ui.Named("FormAsk.Window").Hide();
        std::vector<int> counted;
        for (const auto& [time, button] : c.presses) {
            clicked.clear();
            for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
                QMouseEvent event(type, at, window->mapToGlobal(at), button,
                                  type == QEvent::MouseButtonPress ? button : Qt::NoButton, {});
                event.setTimestamp(start + time);
                QCoreApplication::sendEvent(window, &event);
            }
            if (!clicked.empty() || button == right) counted.push_back(time);
            ui.Named("FormAsk.Window").Move(at - QPoint(20, 20)).Show();
        }
        EXPECT_EQ(counted, c.count) << c.name;
    }
}

}  // namespace zarvo::test
