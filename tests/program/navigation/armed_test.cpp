// What is armed ends only by the command that names it. All that the menus, the buttons and the chart open is opened
// and left in each way that means no. What is new is found by itself.
#include <QRegularExpression>
#include <set>

#include "program/menu/menu.h"
#include "tests/program/navigation/every_watch.h"
#include "tests/program/navigation/guards.h"

namespace zarvo::test {
namespace {

using Names = std::set<QString>;

// Towards something that opens, or out again.
struct Step {
    QString name;
    std::function<void()> take;
};
using Way = std::vector<Step>;

// These change something at once, as they say; the unit only until the set-up is left by Cancel or Esc.
const Names kCommands{"FormMain.AnchorUnitButton Meter / Feet", "FormMain.MenuButton4 Hide A&IS"};

enum class Voyaging { UnderAutopilot, AtAnchor, InASearch };

class Armed : public EveryWatch, public testing::WithParamInterface<Voyaging> {
protected:
    Armed() { Arm(); }

    void Arm() {
        Program& p = d.P();
        VesselSteers(180);
        d.Run(2);
        d.Click(ctl::FormAISalarm::SilenceButton);
        if (GetParam() != Voyaging::UnderAutopilot) d.Do([&p] { routes::StopAutopilotOutput(p); });
        if (GetParam() == Voyaging::InASearch) {
            d.Click(ctl::MobCornerLabel);
            d.Answer(true);
        }
        if (GetParam() == Voyaging::AtAnchor) {  // in shallow water and off course, with the warnings up
            feet = "16.4";
            p.routes.xteMargin = 0.01F;
            BoatAt("5903.000,N,01000.030,E");
        }
        d.Run(4);
        armed_ = ReadGuards(p);
    }

    // Gives what has changed, and arms it anew.
    QString Lost() {
        d.Run(1);
        QStringList lost;
        if (d.Ended()) lost << "the program";
        for (const Guard& guard : ReadGuards(d.P()))
            if (std::ranges::find(armed_, guard) == armed_.end()) lost << guard.name + ": " + guard.how;
        if (lost.isEmpty()) return {};
        d.Reboot();
        Begin();
        Arm();
        return lost.join(", ");
    }

    bool IsReached(const Control& control) {
        return control.Shown() && control.Enabled() && d.P().ui.At(control.ScreenPlace().center()) == &control;
    }
    // Menus reuse their buttons, so the caption belongs to the name.
    Names Reached(std::initializer_list<ControlKind> kinds = {ControlKind::Button}) {
        Names names;
        for (const auto& control : d.P().ui.All()) {
            if (control->Kind() == ControlKind::Tabs && control->Shown())
                for (int tab = 0; tab < std::ssize(control->Children()); ++tab)
                    names.insert(control->Name() + ' ' + QString::number(tab));
            else if (std::ranges::find(kinds, control->Kind()) != kinds.end() && IsReached(*control))
                names.insert(control->Name() + ' ' + control->Caption().simplified());
        }
        return names;
    }
    // Many buttons act on the row that is chosen.
    void ChooseRows() {
        for (const auto& list : d.P().ui.All())
            if (list->Kind() == ControlKind::List && list->Count() > 0 && list->Index() < 0 && IsReached(*list))
                d.ClickRow(list->Id(), 0);
    }
    Step Click(const QString& name) {
        return {name, [this, name] {
                    ChooseRows();
                    Control& control = d.P().ui.Named(name.section(' ', 0, 0));
                    if (control.Kind() == ControlKind::Tabs)
                        d.Do([&] { control.SetValue(name.section(' ', 1).toInt()); });
                    else if (IsReached(control))
                        d.ClickAt(control.ScreenPlace().center());
                }};
    }

    void Take(const Way& way) {
        d.Key(key::kEscape);
        for (const Step& step : way) step.take();
    }

    Way WaysOut(const Names& opened) {
        static const QRegularExpression kNo(" &?(x|exit|no|cancel.*|close.*)$",
                                            QRegularExpression::CaseInsensitiveOption);
        Way ways{{"Esc", [this] { d.Key(key::kEscape); }}};
        ways.push_back({"the second press of a double one", [this] {
                            d.Do([this] {
                                const PointerState at{.button = MouseButton::Left, .screen = d.P().pointer.Position()};
                                d.P().ui.DoubleClick(at);
                                d.P().ui.MouseUp(at);
                            });
                        }});
        if (d.QuestionOpen()) {
            ways.push_back({"no answer", [this] {
                                d.Time().Advance(std::chrono::minutes(1));
                                d.Run(1);
                            }});
            ways.push_back({"No", [this] {
                                if (d.QuestionOpen()) d.Answer(false);  // a second time it may not be asked
                            }});
            return ways;
        }
        static constexpr QPoint kBeside{300, 250};
        if (!d[ctl::ModePanel].Visible() && d.P().ui.At(kBeside) == &d[ctl::ChartPicture])
            ways.push_back({"a click beside it", [this] { d.ClickAt(kBeside); }});
        for (const QString& name : opened)
            if (kNo.match(name).hasMatch()) ways.push_back(Click(name));
        return ways;
    }

    void Explore(const Way& way, const Names& before) {
        QStringList names;
        for (const Step& step : way) names << step.name;
        const QString path = names.join(" > ");
        Take(way);
        if (d.P().navigation.gpsSetupOpen) return (void)Lost();  // it goes over to the simulator
        const QString question = d.Question();
        const Names screen = Reached();
        Names opened;
        std::ranges::set_difference(screen, before, std::inserter(opened, opened.end()));
        if (const QString lost = Lost(); !lost.isEmpty()) {
            commands_.insert(way.back().name);
            return;
        }
        if (question.isEmpty() && opened.empty()) return;
        Take(way);
        const Way out = WaysOut(opened);
        for (const Step& step : out) {
            SCOPED_TRACE((path + ", left by " + step.name).toStdString());
            Take(way);
            step.take();
            if (const QString lost = Lost(); !lost.isEmpty())
                ADD_FAILURE() << question.toStdString() << "\nchanges " << lost.toStdString();
        }
        if (!question.isEmpty()) return;
        for (const QString& name : opened) {
            if (std::ranges::find(out, name, &Step::name) != out.end() || !tried_.insert(name).second) continue;
            Way on = way;
            on.push_back(Click(name));
            Explore(on, screen);
        }
    }

    QPoint At(Position place) { return d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), place)); }

    std::vector<Guard> armed_;
    Names tried_, commands_;
};

TEST_P(Armed, NoWayOutEndsIt) {
    d.Key(key::kEscape);
    const Names plain = Reached();
    Explore({{"the menu", [this] { d.Key({.code = 'M', .shift = true}); }}}, plain);
    for (const Position& place :
         {Nav().Boat(), kZoneMark, Position{10'000'000, 59'066'000}, d.P().routes.PlaceOf(2), {10'030'000, 59'060'000}})
        for (const MouseButton button : {MouseButton::Left, MouseButton::Right})
            Explore({{"the chart", [=, this] { d.ClickAt(At(place), button); }}}, plain);
    d.Key(key::kEscape);
    for (const QString& name : Reached({ControlKind::Button, ControlKind::Label, ControlKind::Picture}))
        Explore({Click(name)}, plain);
    EXPECT_EQ(commands_, kCommands);
}
INSTANTIATE_TEST_SUITE_P(, Armed, testing::Values(Voyaging::UnderAutopilot, Voyaging::AtAnchor, Voyaging::InASearch));

}  // namespace
}  // namespace zarvo::test
