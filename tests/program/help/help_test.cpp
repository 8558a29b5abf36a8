#include "program/help/help.h"

#include <QGuiApplication>
#include <QWindow>

#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/help/texts.h"
#include "program/menu/menu.h"
#include "program/settings/settings.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"

namespace zarvo::test {
namespace {

using testing::HasSubstr;

// It is never shown.
bool IsOutOfReach(Controls& ui, const Control& control) {
    return control.IsInside(ui.Named("FormLayersOnOff.TidesLayer"));
}

struct Help : testing::Test {
    Help() { d.Start(); }

    std::string HelpAt(QPoint screen) {
        d.MouseMove(screen);
        return d[ctl::FormMouseHelp::HelpText].Text().toStdString();
    }
    std::string HelpOn(ControlId id) { return HelpAt(d[id].ScreenPlace().center()); }

    Driver d{{1024, 768}};
    Program& p = d.P();
};

}  // namespace

TEST_F(Help, FollowsThePointerAlsoBackToTheControlThatHasTheFocus) {
    d.Key(key::F(1));
    d.Do([&] { menu::DoCommand(p, menu::Command::OpenSettings), settings::ShowTab(p, settings::Tab::Other); });
    d.Click(ctl::TwelveHourClock);
    EXPECT_THAT(HelpOn(ctl::WindInKnots), HasSubstr("wind"));
    EXPECT_THAT(HelpOn(ctl::TwelveHourClock), HasSubstr("AM and PM"));
}

TEST_F(Help, ThePointerIsAHandAndTheLabelUnderItIsLit) {
    const auto ground = [&](ControlId label) { return d.Pixel(d.On(label, {3, 3})); };
    const Colour atRest = ground(ctl::GpsCheckLabel);
    for (const auto& [under, shape, lit] : {std::tuple(ctl::GpsCheckLabel, common::kHandBlack, colours::kYellow),
                                            {ctl::ZoomInPicture, common::kHandWhite, atRest},
                                            {ctl::BoatLatitude, common::kArrowCursor, atRest}}) {
        d.MouseMove(d[under].ScreenPlace().center());
        EXPECT_EQ(p.pointer.Shape(), shape);
        EXPECT_EQ(ground(ctl::GpsCheckLabel), lit);
    }
}

TEST_F(Help, ThePointerClicksWithItsTip) {
    const std::pair<const char*, QPoint> cases[] = {
        {common::kArrowCursor, {1, 1}}, {common::kHandBlack, {7, 1}}, {common::kCrossCursor, {15, 15}}};
    for (const auto& [shape, tip] : cases) {
        d.Do([&] { common::SetPointerShape(p, shape); });
        EXPECT_EQ(QGuiApplication::topLevelWindows().last()->cursor().hotSpot(), tip) << shape;
    }
}

TEST_F(Help, OpensWithTheTextOfWhatLiesUnderARestingPointer) {
    for (const auto& [place, text] : {std::pair(QPoint(600, 450), "Move the chart"),
                                      {d[ctl::FindBoatLabel].ScreenPlace().center(), "to your boat"}}) {
        d.MouseMove(place);
        d.Key(key::F(1));
        EXPECT_THAT(d[ctl::FormMouseHelp::HelpText].Text().toStdString(), HasSubstr(text));
        d.Key(key::F(1));
    }
}

TEST_F(Help, OnTheChartItDependsOnTheMode) {
    d.Key(key::F(1));
    const auto atPoint3 = [&] {
        return HelpAt(d.On(ctl::ChartPicture, chart::PositionToPixel(p, p.routes.PlaceOf(3))));
    };
    EXPECT_THAT(HelpAt({600, 450}), HasSubstr("RIGHT CLICK  Icon menu"));
    EXPECT_THAT(atPoint3(), HasSubstr("Route menu"));
    d.Key({.code = 'E', .shift = true});
    HelpAt({600, 450});
    EXPECT_THAT(atPoint3(), HasSubstr("Delete the point"));
    d.Key(key::kEscape);
    EXPECT_THAT(d[ctl::FormMouseHelp::HelpText].Text().toStdString(), HasSubstr("RIGHT CLICK  Icon menu"));
}

TEST_F(Help, FollowsTheTabKey) {
    d.Key(key::F(1));
    test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch");
    d.Click(ctl::AnchorStartButton);
    HelpAt({600, 450});
    for (const auto& [button, text] : {std::pair(ctl::AnchorStopButton, "Ends"), {ctl::AdjustAnchorButton, "anchor"}}) {
        for (int presses = 0; presses < 9 && !d[button].HasFocus(); ++presses) d.Key(key::kTab);
        EXPECT_THAT(d[ctl::FormMouseHelp::HelpText].Text().toStdString(), HasSubstr(text));
    }
}

TEST_F(Help, ForgetsWhatHasGoneFromUnderARestingPointer) {
    const auto text = [&] {
        d.Run(1);
        return d[ctl::FormMouseHelp::HelpText].Text().toStdString();
    };
    d.Key(key::F(1));
    HelpAt({600, 450});
    d.Key({.code = 'D', .ctrl = true});
    ASSERT_TRUE(d.QuestionOpen());
    d.Key('N');
    EXPECT_THAT(text(), HasSubstr("Move the chart"));

    d.Do([&] { menu::DoCommand(p, menu::Command::OpenSettings); });
    d.Click(ctl::CloseSettingsButton);
    EXPECT_THAT(text(), HasSubstr("set up Zarvo for your GPS"));
}

TEST_F(Help, FollowsTheMomentUnderARestingPointer) {
    d.Key(key::F(1));
    EXPECT_THAT(HelpOn(ctl::ClockLabel), HasSubstr("Change to UTC"));
    d.Click(ctl::ClockLabel);
    d.Run(1);
    EXPECT_THAT(d[ctl::FormMouseHelp::HelpText].Text().toStdString(), HasSubstr("Change to local time"));
}

TEST_F(Help, TheKeyHelpAndTheLayerEditorAreNotCoveredWhicheverOpensFirst) {
    const std::pair<ControlId, std::function<void()>> windows[] = {
        {ctl::FormKeyHelp::Window, [&] { d.Do([&] { help::ShowKeyHelp(p); }); }},
        {ctl::FormLayersOnOff::Window, [&] { d.Click(ctl::BarEditLayerSet); }},
    };
    for (const auto& [window, open] : windows) {
        SCOPED_TRACE(d[window].Name().toStdString());
        const auto readable = [&, id = window] {
            return d[id].Visible() && d[ctl::FormMouseHelp::Window].Visible() &&
                   !d[id].Place().intersects(d[ctl::FormMouseHelp::Window].Place());
        };
        open();
        d.Key(key::F(1));
        EXPECT_TRUE(readable());
        d.Do([&, id = window] { d[id].SetLeft(0).Unload(); });
        open();
        for (const int x : {600, 603}) d.MouseMove({x, 300});  // which brings the help back
        EXPECT_TRUE(readable());
        d.Do([&, id = window] { d[id].Unload(); });
        d.Key(key::F(1));
    }
}

TEST_F(Help, AfterTheTutorialASimulatorRouteIsOfferedAgain) {
    p.mouse.offerSimulatorRoute = false;
    d.Do([&] { menu::DoCommand(p, menu::Command::Tutorial); });
    d.Do([&] { menu::DoCommand(p, menu::Command::WaypointMode); });
    EXPECT_FALSE(d[ctl::TutorialPanel].Visible());
    d.Click(ctl::ModeConfirmButton);
    d.Click(ctl::TutorialPage);
    d.Click(ctl::TutorialForwardButton);
    EXPECT_EQ(d[ctl::TutorialChapter].Text(), "Menus");
    d.Click(ctl::CloseTutorialButton);
    EXPECT_TRUE(p.mouse.offerSimulatorRoute);
}

TEST_F(Help, EveryControlThatAUserWorksHasAText) {
    for (const auto& control : p.ui.All()) {
        using enum ControlKind;
        constexpr ControlKind kWorked[] = {Button, Check, Option, Combo, Scroll, List, Tree};
        if (std::ranges::count(kWorked, control->Kind()) == 0 || IsOutOfReach(p.ui, *control)) continue;
        EXPECT_TRUE(help::HelpOf(p, *control)) << control->Name().toStdString();
    }
    for (const QString& name : help::ReadControlHelp("Help/").keys())
        EXPECT_TRUE(p.ui.Named(name).Exists()) << name.toStdString();
}

TEST(Tutorial, EveryPageIsThere) {
    const Driver d;
    const auto pages = help::ReadTutorial("Help/");
    EXPECT_EQ(pages.size(), help::kLastTutorialPage + 1);
    for (const help::TutorialPage& page : pages) {
        EXPECT_FALSE(page.text.isEmpty());
        EXPECT_TRUE(files::Exists("Help/" + page.picture)) << page.picture.toStdString();
    }
}

}  // namespace zarvo::test
