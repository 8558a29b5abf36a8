#include "platform/ui/controls.h"

#include <gtest/gtest.h>

#include "tests/driver/doubles.h"
#include "tests/support/support.h"

namespace zarvo::test {
namespace {

constexpr std::string_view kTable =
    "heading\n"
    "FormMain\t\t\twindow\t\tWindow\n"
    "FormMain\t\t\tframe\tWindow\tPanel\t\t\te10,20,200,*\tcolumn pad=5 gap=2\n"
    "FormMain\tCom\t3\tbutton\tPanel\tButton\tGo\tKjør\n"
    "FormMain\t\t\tscroll\tPanel\tBar\t\t\t\trange=3,30\n"
    "FormMain\t\t\ttext\tPanel\tField\t\t\t\tmax=3\n"
    "FormMain\t\t\tlist\tPanel\tList\ta|b\t\t-,-,-,*\n"
    "FormPop\t\t\twindow\t\tWindow\t\t\t0,0,100,100\n"
    "FormPop\t\t\tbutton\tWindow\tClose\tX\t\t0,0,50,50\n";

struct ControlsTest : testing::Test {
    static Screen Ready() {
        NeedApplication();
        return {.size = {800, 600}};
    }
    ControlsTest() { ui.SetState(WindowState::FullScreen); }

    void Click(QPoint screen) {
        ui.MouseDown({.button = MouseButton::Left, .screen = screen});
        ui.MouseUp({.button = MouseButton::Left, .screen = screen});
    }

    Controls ui{std::span(&kTable, 1), Ready(), false};
    Control &button = ui.Named("Button"), &close = ui.Named("FormPop.Close");
    int clicks = 0;
};

}  // namespace

TEST_F(ControlsTest, APressFromCodeRunsAtOnceEvenWhenHidden) {
    button.OnClick([&] { ++clicks; }).Hide().Enable(false).Press();
    EXPECT_EQ(clicks, 1);
    Click(button.ScreenPlace().center());
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, AMissingElementIsHarmless) {
    Control& missing = ui[ControlArray("FormMain.Com")[4]];
    missing.OnClick([&] { ++clicks; }).SetCaption("x").Show().Move(1, 2).Raise().Press();
    missing.Surface().Line({0, 0}, {5, 5});
    EXPECT_FALSE(missing.Visible());
    EXPECT_EQ(clicks, 0);
}

TEST_F(ControlsTest, AValueOutOfRangeIsRefused) {
    Control& bar = ui.Named("Bar").OnChange([&] { ++clicks; });
    EXPECT_TRUE(bar.SetValue(30));
    EXPECT_TRUE(bar.SetValue(30));
    EXPECT_FALSE(bar.SetValue(31));
    EXPECT_EQ(bar.Value(), 30);
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, AWindowMayUnloadItselfAndForgetsItsState) {
    close.OnClick([&] { close.SetCaption("changed").Window().Unload(); });
    EXPECT_FALSE(close.Loaded());
    close.Window().Show();
    Click({10, 10});
    EXPECT_FALSE(close.Loaded());
    EXPECT_EQ(ui.Focus(), nullptr);
    EXPECT_EQ(close.Caption(), "X");
}

TEST_F(ControlsTest, AModalWindowKeepsTheMouseFromTheRest) {
    button.OnClick([&] { ++clicks; });
    close.Window().ShowModal();
    Click(button.ScreenPlace().center());
    EXPECT_EQ(clicks, 0);
}

TEST_F(ControlsTest, ALostGrabCountsAsARelease) {
    button.OnMouseUp([&](const PointerState&) { ++clicks; });
    ui.MouseDown({.button = MouseButton::Left, .screen = button.ScreenPlace().center()});
    ui.MouseMove({});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, LayoutFollowsTheWindow) {
    ui.SetNormalPlace({0, 0, 500, 400});
    ui.SetState(WindowState::Normal);
    EXPECT_EQ(button.ScreenPlace(), QRect(295, 25, 190, 30));
    EXPECT_EQ(ui.Named("List").ScreenPlace().bottom(), 394);
}

TEST_F(ControlsTest, KeysPassTheWindowFirstAndThenEdit) {
    Control& field = ui.Named("Field");
    ui.Main().OnKeyDown([](KeyEvent& key) { key.handled = key.code == 'X'; });
    field.SetFocus();
    for (const char c : std::string("AXBCD")) ui.TypeKey({.code = c, .text = QChar(c)});
    EXPECT_EQ(field.Text(), "ABC");
}

TEST_F(ControlsTest, CaptionsFollowTheLanguage) {
    ui.SetLanguage(Language::Norwegian);
    EXPECT_EQ(button.Caption(), "Kjør");
    EXPECT_EQ(close.Caption(), "X");
}

}  // namespace zarvo::test
