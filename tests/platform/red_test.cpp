// What stands in red, and the windows beside it.
#include <gtest/gtest.h>

#include "platform/ui/controls.h"
#include "platform/ui/giving_way.h"
#include "tests/driver/doubles.h"

namespace zarvo::test {
namespace {

constexpr std::string_view kTable =
    "heading\n"
    "FormMain\t\t\twindow\t\tWindow\n"
    "FormMain\t\t\tframe\tWindow\tStop\t\t0,500,200,100\thidden red\n"
    "FormMain\t\t\tframe\tWindow\tMob\t\t0,100,150,300\thidden red\n"
    "FormMain\t\t\tframe\tWindow\tAnchor\t\t0,500,200,100\thidden\n"
    "FormMain\t\t\tframe\tWindow\tMessage\t\t0,500,200,100\thidden notice\n"
    "FormMain\t\t\tframe\tWindow\tTools\t\t0,500,200,100\thidden fleeting\n"
    "FormMain\t\t\tframe\tWindow\tQuestion\t\t0,500,200,100\thidden topmost\n"
    "FormMain\t\t\tframe\tWindow\tBoxes\t\t600,0,200,600\tuncovered\n"
    "FormPorts\t\t\twindow\t\tWindow\t\t0,450,200,100\n"
    "FormPorts\t\t\tbutton\tWindow\tGo\t\t10,10,50,30\n"
    "FormWind\t\t\twindow\t\tWindow\t\t0,450,200,100\tmovable\n"
    "FormAsk\t\t\twindow\t\tWindow\t\t0,450,200,100\ttopmost\n"
    "FormMenu\t\t\twindow\t\tWindow\t\t0,450,200,100\tfleeting\n";

struct RedTest : testing::Test {
    static Screen Ready() {
        NeedApplication();
        return {.size = {800, 600}};
    }
    RedTest() { ui.SetState(WindowState::FullScreen); }
    Control& Window(const char* form) { return ui.Named(QString(form) + ".Window"); }
    bool Click(QPoint at) {
        const PointerState press{.button = MouseButton::Left, .screen = at};
        const bool taken = ui.MouseDown(press);
        ui.MouseUp(press);
        return taken;
    }
    void Paint() { ui.Grab({0, 0, 1, 1}); }

    ManualClock clock;
    Controls ui{std::span(&kTable, 1), Ready(), false, clock};
    Control &ports = Window("FormPorts"), &stop = ui.Named("Stop");
    int clicks = 0;
};

}  // namespace

TEST_F(RedTest, LiesOverAllButWhatGoesWithThePointerAndQuestions) {
    const char* const highestFirst[] = {"Question", "Tools", "Stop", "Message", "FormPorts.Window", "Anchor"};
    for (const char* name : highestFirst) ui.Named(name).Show().Raise();
    ports.Move(0, 500);
    const auto on = [this] { return ui.At({100, 590})->Name().toStdString(); };
    for (const char* name : highestFirst) {
        EXPECT_TRUE(on().ends_with(name)) << on() << " instead of " << name;
        ui.Named(name).Hide();
    }
    ui.Named("Anchor").Show().SetRed();
    ports.Show().Move(0, 500);
    EXPECT_EQ(on(), "FormMain.Anchor");
    ui.Named("Anchor").SetRed(false);
    EXPECT_EQ(on(), "FormPorts.Window");
}

TEST_F(RedTest, OpenWindowsGiveWayBeforeTheNextPainting) {
    const QPoint own(0, 450), above(0, 400);
    const std::pair<const char*, QPoint> windows[] = {
        {"FormPorts", above}, {"FormWind", own}, {"FormAsk", own}, {"FormMenu", own}};
    for (const auto& [form, wanted] : windows) Window(form).Show();
    Paint();
    stop.Show();
    EXPECT_EQ(ports.Place().topLeft(), own) << "the warning may not have its place yet";
    Paint();
    for (const auto& [form, wanted] : windows) EXPECT_EQ(Window(form).Place().topLeft(), wanted) << form;
    EXPECT_TRUE(Window("FormAsk").GiveWay());
    for (const auto& [form, wanted] : windows) {
        Window(form).Unload();
        Window(form).Show();
        EXPECT_EQ(Window(form).Place().topLeft(),
                  QString(form) == "FormMenu" || QString(form) == "FormWind" ? own : above)
            << form << " opens";
    }
}

TEST_F(RedTest, AWindowStaysUnderTheHandHoweverOftenAnAlarmComesAndGoes) {
    ports.Show();
    for (const bool alarms : {true, false, true, false}) {
        stop.Show(alarms);
        Paint();
        EXPECT_EQ(ports.Place().topLeft(), QPoint(0, 400)) << alarms;
    }
}

TEST_F(RedTest, AWindowThatHasGivenWayTakesNoPressForASecond) {
    Control& go = ui.Named("FormPorts.Go").OnClick([this] { ++clicks; });
    ports.Show();
    Paint();
    const QPoint before = go.ScreenPlace().center();
    ui.MouseDown({.button = MouseButton::Left, .screen = before});
    stop.Show();
    Paint();
    EXPECT_EQ(go.ScreenPlace().center(), before) << "as long as it is held";
    ui.MouseUp({.button = MouseButton::Left, .screen = before});
    EXPECT_EQ(clicks, 1);
    Paint();
    EXPECT_FALSE(Click(go.ScreenPlace().center()));
    clock.Advance(std::chrono::milliseconds(900));
    ports.Move(0, 450);  // as a panel that is placed again in each cycle
    Paint();
    EXPECT_FALSE(Click(go.ScreenPlace().center()));
    clock.Advance(std::chrono::milliseconds(100));
    EXPECT_TRUE(Click(go.ScreenPlace().center()));
    EXPECT_EQ(clicks, 2);
    ports.Unload();
    ports.Move(50, 450).Show();
    EXPECT_TRUE(Click(go.ScreenPlace().center())) << "it has been opened there, as the next question is";
}

TEST_F(RedTest, AWindowKeepsClearOfOtherPlacesAsFarAsThereIsRoom) {
    Control& ask = Window("FormAsk").Show();
    stop.Show();
    const QRect line(0, 300, 500, 150), everything(0, 0, 800, 600);
    ASSERT_TRUE(GiveWay(ask, {line}));
    EXPECT_EQ(ask.Place().topLeft(), QPoint(0, 200));
    EXPECT_FALSE(GiveWay(ask, {line}));
    ask.Move(0, 450);
    ui.MouseDown({.button = MouseButton::Left, .screen = {50, 460}});
    EXPECT_FALSE(GiveWay(ask, {line})) << "as long as it is held";
    ui.LoseGrab();
    ASSERT_TRUE(GiveWay(ask, {everything}));
    EXPECT_EQ(ask.Place().topLeft(), QPoint(0, 400)) << "what stands in red comes first";
}

TEST_F(RedTest, TheNearestClearPlaceIsRatherUpOrDownThanAside) {
    stop.Show();
    ui.Named("Mob").Show();
    const struct {
        const char* what;
        QRect place;
        QPoint clear;
    } cases[] = {{"already clear", {300, 100, 100, 100}, {300, 100}},
                 {"up", {50, 450, 60, 60}, {50, 440}},
                 {"aside, when it is far up or down", {100, 150, 100, 200}, {150, 150}},
                 {"too high for the room above and below", {20, 10, 300, 580}, {200, 10}},
                 {"not over the data boxes, though it is near", {190, 20, 405, 560}, {190, 20}},
                 {"unless it stands over them", {190, 20, 415, 560}, {200, 20}},
                 {"nowhere", {0, 0, 790, 590}, {0, 0}}};
    for (const auto& c : cases) EXPECT_EQ(ui.ClearOfRed(c.place), c.clear) << c.what;
}

}  // namespace zarvo::test
