// Whatever a menu opens can be worked and left without the mouse.
#include <QRegularExpression>
#include <set>

#include "platform/ui/controls/control_data.h"
#include "program/common/common.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"

namespace zarvo::test {
namespace {

struct WorkedByKeys : ProgramTest {
    using Controls = std::set<Control*>;

    WorkedByKeys() { d.Start(); }

    static bool IsStop(const Control& control) {
        using enum ControlKind;
        constexpr ControlKind kStops[] = {Button, Check, Option, Text, Combo, List, Tree, Scroll};
        return std::ranges::count(kStops, control.Kind()) != 0 && control.Shown() && IsUsable(control);
    }
    static bool IsUsable(const Control& control) {
        return control.Enabled() && (!control.Parent() || IsUsable(*control.Parent()));
    }
    Controls StopsIn(const Control& panel) {
        Controls stops;
        for (const auto& control : p.ui.All())
            if (control->IsInside(panel) && control->Loaded() && IsStop(*control)) stops.insert(control.get());
        return stops;
    }
    // The panels and windows that have something to be worked, without the menu and what always stands by.
    Controls OpenPanels() {
        Controls panels;
        for (Control* panel : p.ui.Main().Children())
            if (panel->Visible() && !panel->Data().design.aside && !StopsIn(*panel).empty()) panels.insert(panel);
        return panels;
    }
    std::string NamesOf(const Controls& controls) {
        QStringList names;
        for (const Control* control : controls) names << control->Name();
        return names.join(' ').toStdString();
    }
    Controls ReachedByTab() {
        Controls reached;
        do d.Key(key::kTab);
        while (p.ui.Focus() && reached.insert(p.ui.Focus()).second);
        return reached;
    }

    void LeaveByItsButton(const Control& panel) {
        static const QRegularExpression exit("Close|Cancel|Exit|Confirm");
        for (Control* button : StopsIn(panel)) {
            if (button->Kind() != ControlKind::Button || !button->Name().contains(exit)) continue;
            for (auto stop = ReachedByTab().size(); stop > 0 && !button->HasFocus(); --stop) d.Key(key::kTab);
            d.Key(key::kEnter);
            return d.Run(1);
        }
        ADD_FAILURE() << "has no button to leave it";
    }

    Program& p = d.P();
};

TEST_F(WorkedByKeys, EveryPanelThatAMenuOpens) {
    d.Key(key::kEscape);
    const Controls before = OpenPanels();
    const auto route = p.routes.Points();
    const routes::RoutePoints points(route.begin(), route.end());
    Controls seen;
    WalkMenus(d, [&](const QStringList& way) {
        for (int question = 0; question < 3 && d.QuestionOpen() && !Asks("close Zarvo"); ++question) {
            d.Key(key::kEnter);
            d.Run(1);
        }
        for (Control* panel : OpenPanels()) {
            const bool waits = common::IsPopupShown(p) && !(p.ui.Focus() && p.ui.Focus()->IsInside(*panel));
            if (before.contains(panel) || waits || d.QuestionOpen() || !seen.insert(panel).second) continue;
            SCOPED_TRACE(way.join(" > ").toStdString() + ": " + panel->Name().toStdString());
            Controls missed = StopsIn(*panel);
            for (Control* reached : ReachedByTab()) missed.erase(reached);
            EXPECT_EQ(NamesOf(missed), "");
            LeaveByItsButton(*panel);
            EXPECT_FALSE(panel->Visible());
        }
        p.routes.Replace(points);
    });
    for (const ControlId panel : {ctl::SettingsPanel, ctl::ManagerPanel, ctl::RouteTable, ctl::AnchorSetupPanel,
                                  ctl::FormLocalTimeOffset::Window})
        EXPECT_TRUE(seen.contains(&d[panel])) << d[panel].Name().toStdString();
}

}  // namespace
}  // namespace zarvo::test
