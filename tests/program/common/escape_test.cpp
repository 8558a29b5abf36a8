// Esc at a question ends what asked it: nothing opens afterwards.
#include "program/chart/chart.h"
#include "program/menu/menu.h"
#include "program/panels/panels.h"
#include "program/routes/routes.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"

namespace zarvo::common {
namespace {

struct Escape : test::ProgramTest {
    Escape() { d.Start(); }

    void Command(menu::Command command) {
        d.Do([=, this] { menu::DoCommand(p, command); });
    }
    // Says yes up to the question with these words, and presses Esc there.
    void EscapeAt(const QString& words) {
        SCOPED_TRACE(words.toStdString());
        while (d.RunUntil([this] { return d.QuestionOpen(); }, 2) && !Asks(words)) d.Answer(true);
        ASSERT_TRUE(Asks(words));
        d.Key(key::kEscape);
        d.Run(1);
        EXPECT_EQ(Question(), "");
        EXPECT_FALSE(p.routes.routeMode);
        for (const ControlId panel : {ctl::ModePanel, ctl::RouteTable, ctl::SettingsPanel})
            EXPECT_FALSE(d[panel].Visible());
        d.Key(key::kEscape);
    }

    Program& p = d.P();
};

TEST_F(Escape, AtAQuestionLeavesThePlainChart) {
    Command(menu::Command::RouteTable);
    EscapeAt("calculate the route");
    test::PressInMenu(d, menu::MenuState::Autopilot, "Start");
    EscapeAt("first check your autopilot settings");

    d.Do([this] { chart::CentreChart(p, p.routes.PlaceOf(2)); });
    Command(menu::Command::EditRoute);
    d.ClickAt(d.On(ctl::ChartPicture, chart::PositionToPixel(p, p.routes.PlaceOf(2))), MouseButton::Right);
    EscapeAt("delete route point no.2");

    p.routes.SetNext(1);
    d.Do([this] { routes::StartAutopilot(p); });
    EscapeAt("Is the direct line");

    p.routes.selectedPoint = 3;
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Go to RP");
    EscapeAt("Is the new route line safe");
}

TEST_F(Escape, ClosesThePortList) {
    d.Do([this] { panels::ShowPortList(p); });
    ASSERT_TRUE(d[ctl::FormPortList::Window].Visible());
    d.Click(ctl::FormPortList::PortTree);  // which has the keys from now on
    d.Key(key::kEscape);
    EXPECT_FALSE(d[ctl::FormPortList::Window].Visible());
}

}  // namespace
}  // namespace zarvo::common
